// Composes a track from a station and a seed: everything but the notes themselves, which each bar finds when its turn comes.
// The order of the draws is part of the music.
import { rng } from '../../../core/chance';
import type { WaveId } from '../../../data/radio';
import { pk, type Random, rr } from './chance';
import { buildForm } from './form';
import { parseProg, varyProg } from './harmony';
import { type RadioStation, ST } from './stations';
import { SC } from './theory';
import { makeTitle } from './titles';
import type { Composition, RadioMotif } from './types';

/** What a station played last: the next track takes another key and other chords. */
export interface History {
  lastKey: Partial<Record<WaveId, number>>;
  lastProg: Partial<Record<WaveId, number>>;
}

/** Semitones between two tonics, the shorter way round. */
function distance(a: number, b: number): number {
  const up = Math.abs(a - b) % 12;
  return Math.min(up, 12 - up);
}

export function pickKey(D: RadioStation, r: Random, last?: number): number {
  for (let i = 0; i < 8; i++) {
    const key = pk(r, D.keys);
    if (last === undefined || distance(key, last) >= 2) return key;
  }
  return pk(r, D.keys);
}

const LENGTHS = [1, 1, 0.5, 0.5, 1.5, 2, 0.5, 1];

/** Four to six notes over two bars that end on a long one. */
function motifRhythm(r: Random, total: number, count: number): RadioMotif['r'] {
  const rhythm: RadioMotif['r'] = [];
  let t = 0;
  for (let i = 0; i < count; i++) {
    const last = i === count - 1;
    let length = last ? (r() < 0.5 ? 3 : 2) : pk(r, LENGTHS);
    if (t + length > total - 0.5) {
      length = total - 0.5 - t;
      if (length < 0.5) break;
    }
    rhythm.push([t, length]);
    t += length;
    if (!last && r() < 0.18 && t < total - 2) t += 0.5;
  }
  return rhythm;
}

/** A small melody that tends to rise, then to fall, mostly step by step. */
function makeMotif(r: Random, meter: number): RadioMotif {
  const count = 4 + Math.floor(r() * 3);
  const rhythm = motifRhythm(r, 2 * meter, count);
  const steps = rhythm.map((_, i) => {
    if (i === 0) return 0;
    const x = r();
    const up = r() < (i < count / 2 ? 0.62 : 0.38);
    if (x >= 0.95) return 4;
    const size = x < 0.55 ? 1 : x < 0.65 ? 0 : x < 0.87 ? 2 : 3;
    return up ? size : -size;
  });
  return { r: rhythm, c: steps };
}

/** Three different places in the station's list of progressions, as far as it has so many. */
function pickProgressions(count: number, r: Random, last?: number): [a: number, b: number, c: number] {
  const another = (than: number) => (than + 1 + Math.floor(r() * (count - 1))) % count;
  let a = Math.floor(r() * count);
  if (a === last && count > 1) a = another(a);
  const b = another(a);
  let c = another(b);
  if (c === a && count > 2) c = (c + 1) % count;
  return [a, b, c];
}

export function compose(station: WaveId, seed: number, history: History): Composition {
  const D = ST[station];
  const r = rng(seed);
  const key = pickKey(D, r, history.lastKey[station]);
  history.lastKey[station] = key;
  const bpm = Math.round(rr(r, ...D.bpm));
  const meter = D.waltz !== undefined && r() < D.waltz ? 3 : 4;
  const beat = 60 / bpm;
  const bd = beat * meter;
  const bars = Math.max(16, Math.round(rr(r, 190, 290) / bd));
  const [a, b, c] = pickProgressions(D.progs.length, r, history.lastProg[station]);
  history.lastProg[station] = a;
  const vary = (index: number) => varyProg(parseProg(D.progs[index]), D, r, 1);
  const progA = vary(a);
  const swing = rr(r, ...D.swing);
  const scale = SC[pk(r, D.scales)];
  const progA2 = varyProg(progA, D, r, 0.8);
  const progB = vary(b);
  const progC = vary(c);
  const [motA, motB, motC] = [makeMotif(r, meter), makeMotif(r, meter), makeMotif(r, meter)];
  const title = makeTitle(station, r);
  const [groove, grooveB, bassI, bassIB, compSet] = [r(), r(), r(), r(), r()];
  const arpI = Math.floor(r() * 4);
  const epIdx = rr(r, 0.55, 0.85);
  const sections = buildForm(D, bars, r);
  const secOf = sections.flatMap(({ len }, index) => Array<number>(len).fill(index));
  // biome-ignore format: the same order as above
  return {
    station, D, seed, key, melBase: 60 + (key % 12), bpm, meter, beat, bd, swing, scale,
    progA, progA2, progB, progC, motA, motB, motC, title,
    groove, grooveB, bassI, bassIB, compSet, arpI, epIdx,
    sections, nBars: secOf.length, secOf,
    voicing: [], chord: null, lastPhr: [], soloRh: [], soloDeg: null, wPrev: null,
  };
}
