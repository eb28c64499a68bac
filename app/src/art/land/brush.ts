// What every painter of the land works with: its mixing of colours, its ellipse and its choices.
import { hash2, mix, round } from '../kit';
import { ell } from '../pixels';
import type { Ctx } from '../surface';

// `%` keeps the sign, which suits tests (nothing stands where it is negative) but no rows.
export { wrap } from '../../core/wrap';
export { round } from '../kit';

export const { abs, floor, max, min, sin, trunc: int } = Math;

/** Painters shade single pixels, so a mix is looked up rather than made; the colours and shares are few. */
const mixes = new Map<string, Map<string, Map<number, string>>>();

function inner<K, V>(map: Map<K, V>, key: K, make: () => V): V {
  let known = map.get(key);
  if (known === undefined) {
    known = make();
    map.set(key, known);
  }
  return known;
}

export const mx = (a: string, b: string, t: number): string => {
  const toward = inner(mixes, b, () => new Map<string, Map<number, string>>());
  const from = inner(toward, a, () => new Map<number, string>());
  return inner(from, t, () => mix(a, b, t));
};
export const dk = (colour: string, k = 0.25): string => mx(colour, '#141a24', k);
export const lt = (colour: string, k = 0.25): string => mx(colour, '#ffffff', k);

/** The entry that a hash (0..1) chooses. */
export const pick = <T>(list: readonly T[], h: number): T => list[min(list.length - 1, floor(h * list.length))];

/** An ellipse whose centre and radii fall on whole pixels. */
export const oval = (x: Ctx, cx: number, cy: number, rx: number, ry: number, colour: string): void =>
  ell(x, round(cx), round(cy), max(0, round(rx)), max(0, round(ry)), colour);

/** A value (0..1) that changes softly from place to place, over about 24 columns and 9 rows: what grows together has one colour. */
export function drift(X: number, y: number, seed = 0): number {
  // Its edges wander: between two values they would stand upright.
  const [u, v] = [X / 24 + 0.2 * sin(0.37 * y) + 0.12 * sin(0.9 * y + 1) + 17 * seed, y / 9];
  const [i, j] = [floor(u), floor(v)];
  const [a, b] = [(u - i) ** 2 * (3 - 2 * (u - i)), (v - j) ** 2 * (3 - 2 * (v - j))];
  const above = hash2(i, j) * (1 - a) + hash2(i + 1, j) * a;
  const below = hash2(i, j + 1) * (1 - a) + hash2(i + 1, j + 1) * a;
  return above * (1 - b) + below * b;
}
