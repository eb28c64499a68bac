// Writes one bar: every layer of its section plays its part, always in the same order. All chance comes from a generator of the bar's
// own, so that a bar's notes don't depend on how many draws the bars before it made. Bars are written in order, since each remembers.
import { rng } from '../../../core/chance';
import type { Band, LeadName } from '../band/types';
import { gauss, hash2, pk, rr } from '../music/chance';
import { chordAt } from '../music/harmony';
import type { Bar, Composition, RadioSection } from '../music/types';
import { boxArp, chug, karp, pick, strum, trem } from './accompaniment';
import { bass, nextBass, walk } from './bass';
import { drums, jazzKit } from './drums';
import { type PhraseKind, sparse } from './free-phrase';
import { arp, comping } from './keys';
import { pickup } from './pickup';
import { solo } from './solo';
import { melody } from './theme';
import { voicing } from './voicing';

/** Chances of what may lead into a new section. */
const FILL = 0.5;
const PICKUP = 0.4;
const RISER = 0.3;

/** Where in its beat a fraction falls once the off-beats swing. */
function swung(x: number, swing: number): number {
  const beat = Math.floor(x);
  const fraction = x - beat;
  const is = (value: number) => Math.abs(fraction - value) < 1e-6;
  if (is(0.5)) return beat + swing;
  if (is(0.25)) return beat + (swing - 0.5) * 0.5 + 0.25;
  return is(0.75) ? beat + 0.5 + swing * 0.5 : x;
}

function prepare(track: Composition, b: number, tb: number, now: number, band: Band): Bar {
  const section = track.sections[track.secOf[b]];
  const bi = b - section.start;
  const r = rng(hash2(track.seed, b + 1));
  const tr = section.lift ? 2 : 0;
  const fade = section.kind === 'outro' ? 1 - (0.5 * bi) / section.len : 1;
  const newChord = bi % track.D.cb === 0 || !track.chord;
  if (newChord) track.chord = voicing(track, chordAt(track, section, bi), tr);
  return {
    track,
    section,
    bi,
    tb,
    now,
    chord: track.chord!,
    newChord,
    tr,
    alt: section.kind === 'B' || section.kind === 'C',
    r,
    band,
    bt: (beat, sigma) => Math.max(now, tb + swung(beat, track.swing) * track.beat + gauss(r) * sigma),
    vel: (base) => Math.max(0.05, base * (1 + gauss(r) * 0.08)) * fade,
  };
}

/** The harmony's layers: held chords, single low and high notes, figures, the electric piano's chords. */
function harmony(bar: Bar): void {
  const { track, chord, bi, tb, band, section } = bar;
  const { D } = track;
  const { lay } = section;
  if (lay.has('pad') && bar.newChord)
    band.pad(chord.notes, tb, D.cb * track.bd, bar.vel(D.padK ?? 1), !!D.choir, !!D.free);
  if (lay.has('sparse') && bi % 2 === 0) band.piano(chord.notes[chord.notes.length - 1] + 12, tb + 0.05, bar.vel(0.5));
  if (lay.has('low') && bi % 4 === 0) band.piano(chord.bass + 12, tb + 0.1, bar.vel(0.45));
  const figures = { arp, karp, pick, strum, chug, trem, ep: comping };
  for (const [name, play] of Object.entries(figures)) if (lay.has(name)) play(bar);
}

function shaker({ track, r, band, bt, vel }: Bar): void {
  for (let i = 0; i < 2 * track.meter; i++)
    if (i % 2 || r() < 0.5) band.shaker(bt(i / 2, 0.008), vel(i % 2 ? 0.55 : 0.35));
}

/** Short plucks between the beats. */
function offBeatGuitar({ track, chord, r, band, bt, vel }: Bar): void {
  for (let i = 0; i < 4; i++) {
    if (r() < 0.2 || i + 0.5 >= track.meter) continue;
    const note = chord.notes[(i + 1) % chord.notes.length] + 12;
    band.gtr(note, bt(i + 0.5, 0.006), vel(0.6));
  }
}

function rhythm(bar: Bar, b: number, fillAllowed: boolean): void {
  const { track, section, bi } = bar;
  const { lay } = section;
  const next = nextBass(track, b);
  const drop = section.drop && bi === 0;
  if (lay.has('bass') && !(drop && track.D.drums)) bass(bar, next);
  if (lay.has('ubass')) walk(bar, next, false);
  if (lay.has('ubass2')) walk(bar, next, true);
  const fill = fillAllowed && bar.r() < FILL;
  if (lay.has('drums')) drums(bar, fill, drop);
  if (lay.has('ride') || lay.has('brush')) jazzKit(bar, lay.has('ride'), lay.has('brush'), fill);
  if (lay.has('shk')) shaker(bar);
  if (lay.has('gtr')) offBeatGuitar(bar);
}

/** The instrument that a layer names; the electric piano where it names none. */
const leadOf = (value: string | true | undefined) => (typeof value === 'string' ? value : 'ep') as LeadName;

function lines(bar: Bar): void {
  const { track, section, bi, tb, r, vel } = bar;
  const { lay } = section;
  if (!track.D.free) {
    if (lay.has('mel') && bi % 2 === 0) melody(bar, leadOf(lay.get('mel')), vel(1));
    if (lay.has('solo'))
      solo(bar, leadOf(lay.get('solo')), vel(1), lay.has('resp') ? leadOf(lay.get('resp')) : undefined);
  }
  if (lay.has('bell') && bi % 4 === 2 && r() < 0.7) {
    const note = track.melBase + 12 + pk(r, track.scale) + bar.tr;
    bar.band.bell(note, bar.bt(pk(r, [0, 1, 2]), 0.01), vel(0.8));
  }
  const phrase = lay.get('phrase') as PhraseKind | undefined;
  if (phrase && bi % 2 === 0 && (phrase === 'dialog' || r() < (phrase === 'shaku' ? 0.55 : 0.6)))
    sparse(bar, phrase, tb + r() * 0.5 * track.bd, vel(1));
}

/** The wind finds two to four tubes of the scale. */
function windChime({ track, r, band }: Bar, from: number, velocity: number): void {
  const count = 2 + Math.floor(3 * r());
  let t = from;
  for (let i = 0; i < count; i++) {
    band.chime(track.melBase + 12 + pk(r, track.scale), t, velocity);
    t += 0.15 + 0.5 * r();
  }
}

/** Single sounds that fall where they like. */
function sprinkles(bar: Bar): void {
  const { track, section, chord, bi, tb, r, vel, band } = bar;
  const { lay } = section;
  if (lay.has('chime') && r() < 0.28) windChime(bar, tb + r() * track.bd, vel(1));
  if (lay.has('bellp')) {
    const count = r() < 0.35 ? 2 : 1;
    for (let i = 0; i < count; i++) {
      const note = pk(r, chord.notes) + (r() < 0.4 ? 12 : 24);
      band.bell(note, tb + r() * track.bd, vel(0.9));
    }
  }
  if (lay.has('box')) boxArp(bar);
  if (lay.has('tsuzumi') && bi % 2 && r() < 0.5) {
    band.tsuzumi(tb + rr(r, 0, 0.7 * track.bd), vel(1));
    if (r() < 0.5) band.tsuzumi(tb + 0.8 * track.bd, vel(0.6));
  }
}

function leadOver(bar: Bar, next: RadioSection): void {
  const { track, section, tb, r, band } = bar;
  const { D, bd } = track;
  const bare = !section.lay.has('drums') && !section.lay.has('brush');
  if (bare && D.pickup && !D.free && r() < PICKUP) pickup(bar, next);
  if (D.riser && next.kind !== 'outro' && r() < RISER) band.riser(tb + 0.25 * bd, 0.75 * bd, bar.vel(1));
}

/** Plays bar `b` from the time `tb` on. */
export function playBar(track: Composition, b: number, tb: number, now: number, band: Band): void {
  const begins = !track.chord;
  const bar = prepare(track, b, tb, now, band);
  const { section, bi } = bar;
  const next = track.sections[track.secOf[b + 1]];
  const into = next && next !== section ? next : undefined;
  if (begins || bi === 0) band.beds(section.lay, tb);
  harmony(bar);
  rhythm(bar, b, !!into && into.kind !== 'outro');
  lines(bar);
  sprinkles(bar);
  if (into) leadOver(bar, into);
}
