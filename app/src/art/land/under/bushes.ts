// Undergrowth close by: round bushes in light and shade, in masses of one colour.
import { hash } from '../../kit';
import { ell, P } from '../../pixels';
import { drift, floor, max, min, pick } from '../brush';
import type { Stretch } from '../stretch';

/** Light, body and shade of each. Neighbours have one green, so that the undergrowth lies in masses. */
const shadesOf = (list: readonly string[]) => list.map((shades) => shades.split(' '));
const GREEN = shadesOf([
  '#7aac4e #679a42 #56883a',
  '#88b856 #5c943e #41742f',
  '#74a84c #4a8238 #30602a',
  '#5c9446 #3a7034 #264e28',
]);
/** In autumn each turns at its own time. */
const TURNED = shadesOf([
  '#a8a050 #949046 #80803e',
  '#a0984a #7e7c3c #5e5e30',
  '#ecbc5c #cc9438 #98662c',
  '#e49450 #c4603a #8e402c',
  '#d87048 #b04430 #7e3028',
]);
const SNOWED_ON = shadesOf(['#ffffff #f0f5fa #cbd8e8', '#fcfdff #e9f0f8 #c3d2e4']);

function shadesAt({ sp, season }: Stretch, X: number, y: number, own: number): readonly string[] {
  if (sp.snow) return pick(SNOWED_ON, own);
  const mass = drift(X, 2 * y, 6.3);
  const [list, at] =
    season === 'autumn' ? [TURNED, 1.5 * mass - 0.52 + 0.3 * own] : [GREEN, 1.8 * mass - 0.45 + 0.15 * own];
  return pick(list, min(0.99, max(0, at)));
}

/** With the sun on its upper left; `by` is its lowest row. */
export function bush(L: Stretch, cx: number, by: number, r: number, own: number): void {
  const { x } = L;
  const [light, body, shade] = shadesAt(L, cx, by, own);
  const high = max(1, floor(0.8 * r));
  ell(x, cx, by - high, r, high, shade);
  ell(x, cx, by - high - 1, r, max(1, high - 1), body);
  ell(x, cx - 1, by - high - 1 - (high >> 1), max(1, r - 2), max(0, (high >> 1) - 1), light);
  P(x, cx + r - 1, by - high - 1, body);
}

/** A slot's own chance. */
export const slotChance = (S: number): number => hash(2.71 * S + 9.1);

/** Rows of them in a slot from the row `top` on, wherever they can grow. */
export function shrubs(L: Stretch, S: number, top: number, growsAt?: (X: number, y: number) => boolean): void {
  const { h, sp } = L;
  const sx = 6 * S;
  for (let y = top + 4 + floor(3 * slotChance(S)), j = 0; y < h + 2; j++) {
    if (hash(7.1 * S + 3.3 * j) < 0.75 && (growsAt?.(sx, y) ?? true)) {
      const size = 2 + floor(2.6 * hash(3.9 * S + j)) + (y > h - 10 ? 1 : 0);
      // Low ones are buried in snow.
      if (!sp.snow || size > 3) bush(L, sx + floor(5 * hash(S + j)) - 2, y + 1, size, hash(2.7 * S + 5.9 * j));
    }
    y += 5 + floor(3 * hash(1.3 * S + j));
  }
}
