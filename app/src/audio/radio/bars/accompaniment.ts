// Figures that carry the harmony: koto, picked and strummed guitar, surf guitar, music box.
import { mod, pk } from '../music/chance';
import type { Bar } from '../music/types';

const KOTO = [
  [0, 1, 2, 1],
  [0, 2, 1, 2],
  [0, 1, 2, 3],
  [2, 1, 0, 1],
  [0, 2, 3, 2],
];

/** The koto rolls over the strings of its scale that belong to the chord; a quick sweep may lead into a section. */
export function karp(bar: Bar): void {
  const { track, chord, r, band } = bar;
  const { scale, melBase, meter } = track;
  const n = scale.length;
  const strings = Array.from({ length: 2 * n + 1 }, (_, d) => melBase - 12 + 12 * Math.floor(d / n) + scale[d % n]);
  const ofChord = strings.filter((note) => chord.pcs.includes(mod(note, 12)));
  const rolled = ofChord.length < 3 ? strings.filter((_, d) => d % 2 === 0) : ofChord;
  const figure = pk(r, KOTO);
  for (let k = 0; k < 2 * meter; k++) {
    if (k % 2 && r() < 0.3) continue;
    const string = rolled[(figure[k % 4] + (k < 4 ? 0 : 1)) % rolled.length];
    band.koto(string, bar.bt(k / 2, 0.01), bar.vel(k ? 0.4 : 0.55), 0, 'karp');
  }
  if (bar.bi || r() >= 0.5) return;
  for (let s = 0; s < 6; s++) {
    const t = Math.max(bar.now, bar.tb - 0.32 + 0.055 * s);
    band.koto(strings[n + s], t, bar.vel(0.22 + 0.03 * s), 0, 'karp');
  }
}

const FINGERS = [
  [2, 1, 2, 0],
  [1, 2, 1, 0],
  [2, 0, 1, 2],
];
const OTHER_FINGERS = [2, 1, 0, 1];

/** Thumb on the beats, a finger between them. */
export function pick(bar: Bar): void {
  const { track, chord, r, band } = bar;
  const top = chord.notes.slice(-3);
  const higher = top[0] < 57 ? 12 : 0;
  const low = chord.bass + 12;
  const thumb = [low, low + (r() < 0.6 ? chord.fifth : 12)];
  const figure = bar.alt ? OTHER_FINGERS : pk(r, FINGERS);
  for (let k = 0; k < track.meter; k++) {
    band.agtr('agtr', thumb[k % 2], bar.bt(k, 0.008), bar.vel(k ? 0.55 : 0.7), false);
    if (r() >= 0.85) continue;
    const note = top[figure[k % 4] % top.length] + higher;
    band.agtr('agtr', note, bar.bt(k + 0.5, 0.01), bar.vel(0.45), false);
  }
}

const STROKES = [
  [0, 0.5],
  [1.5, 0.35],
  [2.5, 0.3],
];

/** One stroke down over all strings, then softer ones up. */
export function strum(bar: Bar): void {
  const { track, chord, r, band } = bar;
  const upper = chord.notes.slice(0, 4);
  for (const [beat, velocity] of STROKES) {
    if (beat >= track.meter || (beat && r() < 0.3)) continue;
    const strings = beat ? upper.toReversed() : [chord.bass + 12, ...upper];
    const t = bar.bt(beat, 0.006);
    strings.forEach((note, j) => {
      band.agtr('agtr', note, t + 0.014 * j, bar.vel(velocity), false);
    });
  }
}

/** Muted eighths on two low strings. */
export function chug(bar: Bar): void {
  const { track, chord, r, band } = bar;
  const low = chord.bass + 12;
  for (let k = 0; k < 2 * track.meter; k++) {
    if (!bar.alt && k % 4 === 3 && r() < 0.5) continue;
    const t = bar.bt(k / 2, 0.006);
    const v = bar.vel(k % 2 ? 0.42 : 0.6);
    band.agtr('chug', low, t, v, true);
    band.agtr('chug', low + chord.fifth, t + 0.008, 0.8 * v, true);
  }
}

/** Two high notes in quick turns. */
export function trem(bar: Bar): void {
  const { track, chord, r, band } = bar;
  const pair = chord.notes.slice(-2).map((note) => note + 12);
  for (let k = 0; k < 4 * track.meter; k++) {
    if (k % 4 === 3 && r() < 0.4) continue;
    band.sgtr(pair[k % 2], bar.bt(k / 4, 0.004), 0.3 * track.beat, bar.vel(k % 4 ? 0.24 : 0.35));
  }
}

/** A few tines, spread over the bar as if the spring were running down. */
export function boxArp({ track, chord, r, band, tb, vel }: Bar): void {
  const count = 2 + Math.floor(3 * r());
  for (let i = 0; i < count; i++) {
    const note = pk(r, chord.notes) + 24;
    const beat = (i * track.meter) / count + (r() < 0.3 ? 0.5 : 0);
    band.box(note > 86 ? note - 12 : note, tb + beat * track.beat, vel(0.8));
  }
}
