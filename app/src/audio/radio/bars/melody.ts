// What all single lines share: the scale as a ladder of degrees, tones of the chord, and where an instrument sounds best.
import type { LeadName } from '../band/types';
import { mod } from '../music/chance';
import type { Bar, Composition } from '../music/types';

/** Degree 0 is the tonic at `melBase`; each further degree is the next note of the scale. */
export function degMidi({ melBase, scale }: Composition, degree: number, tr = 0): number {
  const n = scale.length;
  return melBase + 12 * Math.floor(degree / n) + scale[mod(degree, n)] + tr;
}

/** The degree itself or the nearest one that belongs to the bar's chord, at most two away. */
export function snap({ track, chord, tr }: Bar, degree: number): number {
  const fits = (d: number) => chord.pcs.includes(mod(degMidi(track, d, tr), 12));
  return [0, 1, -1, 2, -2].map((step) => degree + step).find(fits) ?? degree;
}

/** The candidate nearest to the degree, the first of them where two are as near. */
export const nearest = (degree: number, candidates: readonly number[]): number =>
  candidates.reduce((best, d) => (Math.abs(d - degree) < Math.abs(best - degree) ? d : best));

const RANGE: Partial<Record<LeadName, readonly [low: number, high: number]>> = {
  piano: [67, 81],
  flute: [64, 84],
  bell: [72, 84],
  koto: [62, 84],
  sgtr: [59, 79],
  sham: [62, 81],
  vib: [65, 84],
  box: [72, 86],
  agtr: [60, 77],
};
export const rangeOf = (lead: LeadName) => RANGE[lead] ?? [64, 79];

/** By how many semitones, in whole octaves, a phrase must move to lie well for its instrument. */
export function fitRange(notes: readonly number[], lead: LeadName): number {
  const [low, high] = rangeOf(lead);
  const bottom = Math.min(...notes);
  const top = Math.max(...notes);
  let shift = 0;
  while (bottom + shift < low) shift += 12;
  while (top + shift > high + 2 && bottom + shift - 12 >= low - 3) shift -= 12;
  return shift;
}

/** Loudest in the middle of a phrase. */
export const arch = (i: number, count: number) => 0.85 + 0.15 * Math.sin((Math.PI * (i + 0.5)) / count);
