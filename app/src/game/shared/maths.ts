// Small arithmetic that every part of the simulation uses. Chance and time come from core/chance.ts.
import { rnd } from '../../core/chance';

/** Returned where there is nothing to give; never added to. */
export const EMPTY = Object.freeze([]) as never[];

export const clamp = (v: number, a: number, b: number) => Math.max(a, Math.min(b, v));
/** A random whole number from a to b, both included. */
export const rint = (a: number, b: number) => a + Math.floor(rnd() * (b - a + 1));
/** A random number within a range. */
export const between = ([from, to]: readonly [number, number]) => from + rnd() * (to - from);
export const pick = <T>(list: readonly T[]): T | undefined => list[Math.floor(rnd() * list.length)];
/** Draws an entry by its weight; the fallback when none weighs anything. */
export function weighted<T>(
  list: readonly T[],
  weightOf: (entry: T) => number,
  chance: () => number,
  fallback: T = list[0],
): T {
  const weights = list.map(weightOf);
  let x = chance() * weights.reduce((sum, w) => sum + w, 0);
  for (let i = 0; i < list.length; i++) {
    x -= weights[i];
    if (x <= 0 && weights[i] > 0) return list[i];
  }
  return fallback;
}
export const pad = (n: number) => (n < 10 ? `0${n}` : `${n}`);
/** A depth as the view carries it, to two decimals. */
export const zr = <T extends number | null | undefined>(z: T) => (z == null ? z : Math.round(z * 100) / 100) as T;

export const tenths = (v: number) => Math.round(v * 10) / 10;
export const hundredths = (v: number) => Math.round(v * 100) / 100;
export const thousandths = (v: number) => Math.round(v * 1000) / 1000;

/** How many entries a record has, without making a list of them. */
export function count(record: object): number {
  let n = 0;
  for (const _ in record) n++;
  return n;
}
