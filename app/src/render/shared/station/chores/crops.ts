// What grows in the vegetable beds, from the seed to the harvest: one plant at a time, on the row of the soil.
import { ell, P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';

/** `sway` moves its top by a pixel at most; `k` is the plant's place in its bed. */
type Plant = (x: Ctx, px: number, py: number, sway: number, k: number) => void;

/** Leaves fanning up from the ground, as roots have them. */
const rootLeaves: Plant = (x, px, py, sway) => {
  // Stems stand still and the outer tips take the sway, so the plant bends without leaving its
  // place.
  R(x, px, py - 4, 1, 4, '#3e8a3a');
  P(x, px + sway, py - 5, '#7ac058');
  R(x, px - 1, py - 3, 1, 2, '#4ea044');
  P(x, px - 2 + sway, py - 4, '#6ab850');
  P(x, px - 2 + sway, py - 5, '#3e8a3a');
  R(x, px + 1, py - 3, 1, 2, '#348038');
  P(x, px + 2 + sway, py - 4, '#4ea044');
  P(x, px + 2 + sway, py - 5, '#7ac058');
};

/**
 * A crop that is missing here is painted as an eggplant. Each painter goes from back to front, and
 * `py` is the row of the soil.
 */
const RIPE: Readonly<Record<string, Plant | undefined>> = {
  daikon(x, px, py, sway, k) {
    // Leaves first: the root is painted over their foot and looks out of the soil in front of
    // them.
    rootLeaves(x, px, py, sway, k);
    R(x, px - 1, py - 1, 3, 2, '#f6f4ea');
    P(x, px + 1, py, '#cfd4c4');
    P(x, px - 1, py - 1, '#cfe6b8');
  },
  kabu(x, px, py, sway, k) {
    rootLeaves(x, px, py, sway, k);
    R(x, px - 1, py - 2, 3, 3, '#f8f4ec');
    R(x, px - 2, py - 1, 5, 1, '#f8f4ec');
    P(x, px + 2, py - 1, '#d8c8d0');
    R(x, px, py, 2, 1, '#d8d0c8');
  },
  tomato(x, px, py, sway) {
    // The stake reaches from nine rows above the soil down into the soil's own row. Fruit and
    // stake keep still, and a single leaf tip sways.
    R(x, px, py - 9, 1, 10, '#a88458');
    R(x, px - 2, py - 6, 2, 1, '#4ea044');
    P(x, px - 2 + sway, py - 7, '#7ac058');
    R(x, px + 1, py - 8, 2, 1, '#3e8a3a');
    P(x, px + 2, py - 7, '#4ea044');
    R(x, px - 2, py - 4, 2, 2, '#d8342a');
    P(x, px - 2, py - 4, '#ff9a80');
    R(x, px + 1, py - 5, 2, 2, '#f0682a');
    P(x, px + 1, py - 5, '#ffc090');
  },
  cabbage(x, px, py) {
    ell(x, px, py - 2, 3, 2, '#5aa04a');
    R(x, px - 3, py, 7, 1, '#3e8040');
    ell(x, px, py - 2, 1, 1, '#b8dc90');
    P(x, px - 1, py - 3, '#d8f0b0');
    P(x, px + 2, py - 2, '#86c468');
  },
  negi(x, px, py, sway) {
    // Column beside the middle, and height. The middle leaf with 8 has its tip at `py - 8`, six
    // green rows below it, and two white ones at `py - 1` and `py`.
    for (const [dx, h] of [
      [-2, 6],
      [0, 8],
      [2, 6],
    ]) {
      const top = py - h;
      R(x, px + dx, top + 1, 1, h - 2, '#4aa05a');
      R(x, px + dx, py - 1, 1, 2, '#f4f4e8');
      // The middle tip keeps still while the outer two sway.
      P(x, px + dx + (dx ? sway : 0), top, '#a8e08a');
    }
  },
  shiso(x, px, py, sway) {
    R(x, px, py - 4, 1, 5, '#5a7a48');
    R(x, px - 2, py - 3, 5, 2, '#5a8a52');
    R(x, px - 2, py - 2, 2, 1, '#7a4a7e');
    P(x, px + 2, py - 3, '#8a5a8e');
    R(x, px - 1 + sway, py - 5, 3, 2, '#6a9a58');
    P(x, px + sway, py - 5, '#9a6a9e');
    P(x, px + 1 + sway, py - 6, '#8ab868');
  },
  tea(x, px, py, sway) {
    ell(x, px, py - 2, 3, 2, '#2e6a34');
    P(x, px - 2, py - 3, '#4a8a44');
    P(x, px + 1, py - 2, '#3e7a3c');
    R(x, px - 3, py, 7, 1, '#22502a');
    P(x, px - 1 + sway, py - 5, '#a8dc6a');
    P(x, px + 2 + sway, py - 4, '#c0e880');
  },
  imo(x, px, py, sway, k) {
    R(x, px - 3, py - 1, 7, 1, '#4a7a3a');
    for (const [dx, dy] of [
      [-3, 2],
      [0, 3],
      [2, 2],
    ]) {
      R(x, px + dx, py - dy, 2, 1, '#5aa04a');
      // Of the three leaves just the highest, with 3, moves its tip.
      P(x, px + dx + (dy > 2 ? sway : 0), py - dy - 1, '#86c468');
    }
    // Plants with an even place show their tuber, which reaches one row below the soil's; the
    // others end with the leaves.
    if (k % 2) return;
    R(x, px - 1, py, 4, 2, '#9a3a72');
    P(x, px - 1, py, '#c86a9e');
  },
};

/**
 * Also the painter for every ripe crop that `RIPE` does not list, so an unknown name still gives a
 * plant.
 */
const eggplant: Plant = (x, px, py, sway) => {
  R(x, px, py - 6, 1, 7, '#4a7a48');
  R(x, px - 2, py - 6, 3, 2, '#4a8a4a');
  P(x, px - 3 + sway, py - 6, '#6aa85a');
  R(x, px + 1, py - 7, 2, 1, '#5a9a50');
  P(x, px + 2 + sway, py - 8, '#7ab868');
  P(x, px + 1, py - 5, '#3e7a3c');
  R(x, px + 1, py - 4, 2, 3, '#4a2a72');
  P(x, px + 1, py - 4, '#8a6ab8');
};

function cropRipe(x: Ctx, crop: string, px: number, py: number, sway: number, k: number): void {
  // Asks for own keys, since a name such as `constructor` would otherwise find what each object
  // inherits, and that is no painter.
  const plant = Object.hasOwn(RIPE, crop) ? RIPE[crop]! : eggplant;
  plant(x, px, py, sway, k);
}

/** Leaves before they can be told apart, but for two. */
const YOUNG: Readonly<Record<string, readonly [string, string] | undefined>> = {
  shiso: ['#6a6a62', '#8a7a86'],
  negi: ['#5ac85a', '#a0e878'],
};
/**
 * Leaf and light tip for each crop without a pair in `YOUNG`.
 */
const GREEN = ['#4a9a44', '#7ac05a'] as const;

/** By the stage: seeds, a sprout, a leafy clump. */
const GROWING: readonly ((x: Ctx, crop: string, px: number, py: number, sway: number) => void)[] = [
  () => {},
  (x, _crop, px, py) => {
    P(x, px - 1, py, '#e0cc98');
    P(x, px + 1, py + 1, '#c8b07a');
  },
  (x, _crop, px, py, sway) => {
    P(x, px, py, '#4a9a44');
    P(x, px - 1 + sway, py - 1, '#8ad868');
    P(x, px + 1 + sway, py - 1, '#6ab850');
  },
  (x, crop, px, py, sway) => {
    // An unlisted crop gives `false` here, and so falls through to `GREEN`.
    const [leaf, light] = (Object.hasOwn(YOUNG, crop) && YOUNG[crop]) || GREEN;
    R(x, px - 1, py - 1, 3, 2, leaf);
    P(x, px - 2 + sway, py - 2, light);
    P(x, px + 2 + sway, py - 2, light);
    R(x, px, py - 3, 1, 2, leaf);
    P(x, px + sway, py - 4, light);
  },
];

/** A plant in any stage from 0, bare soil, to 4, ripe. */
export function plant(x: Ctx, crop: string, stage: number, px: number, py: number, sway: number, k: number): void {
  // Everything above 3 counts as ripe. Below that the stage is an index and must be whole, from 0
  // to 3: 2.6 would find no painter and throw, so the caller rounds first.
  if (stage > 3) cropRipe(x, crop, px, py, sway, k);
  else GROWING[stage](x, crop, px, py, sway);
}
