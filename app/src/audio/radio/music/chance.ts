// Draws of the radio's composer. Each takes a generator that gives numbers in [0, 1), so that a seed always plays the same music:
// the order and the number of draws belong to a track as much as its notes do.
export type Random = () => number;

/** Mixes two whole numbers into the seed of a generator. */
export function hash2(a: number, b: number): number {
  let h = Math.imul(a ^ 0x9e3779b1, 0x85ebca6b) ^ Math.imul(b + 0x632be5ab, 0xc2b2ae35);
  h ^= h >>> 13;
  h = Math.imul(h, 0x27d4eb2f);
  return (h ^ (h >>> 15)) >>> 0;
}

export const pk = <T>(r: Random, list: readonly T[]): T => list[Math.floor(r() * list.length)];
export const rr = (r: Random, a: number, b: number): number => a + r() * (b - a);
/** Bell-shaped around 0, never beyond ±1.725. */
export const gauss = (r: Random): number => (r() + r() + r() - 1.5) * 1.15;
/** The remainder, never negative. */
export const mod = (a: number, n: number): number => ((a % n) + n) % n;

/** Moves a note by whole octaves until it is no more than half an octave away from the other. */
export function near(note: number, other: number): number {
  let moved = note;
  while (moved - other > 6) moved -= 12;
  while (other - moved > 6) moved += 12;
  return moved;
}
