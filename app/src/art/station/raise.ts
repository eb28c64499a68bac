// A building under construction, made from its finished picture: done below, raw timber above, scaffolding around it.
import { hash } from '../kit';
import { line, P, R } from '../pixels';
import type { Ctx, Surface } from '../surface';
import { WD } from './palettes';
import { crate } from './pieces';
import { round } from './walls';

interface Box {
  top: number;
  left: number;
  right: number;
}

function boxOf(picture: Surface): Box | null {
  const { width, height } = picture;
  const { data } = picture.getContext('2d').getImageData(0, 0, width, height);
  // These starting values lie outside the picture, so the first opaque pixel replaces them all. A
  // `top` still at -1 means that there was none.
  const box = { top: -1, left: width, right: -1 };
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      // Byte 3 of each RGBA pixel is its alpha; even a faint pixel counts. Rows are read
      // downwards, so the first hit fixes `top` for good.
      if (!data[(y * width + x) * 4 + 3]) continue;
      if (box.top < 0) box.top = y;
      box.left = Math.min(box.left, x);
      box.right = Math.max(box.right, x);
    }
  }
  return box.top < 0 ? null : box;
}

/** Columns between posts, and rows between the beams that join them. */
const [POSTS, BEAMS] = [11, 15];

function rawFrame(ctx: Ctx, top: number, x0: number, x1: number, cut: number): void {
  const high = cut - top - 3;
  // The loop ends 4 columns early because the last post is set separately, flush with `x1`. From 1
  // to 38 the posts start at 1, 12, 23 and 34, then 37.
  for (let x = x0; x <= x1 - 4; x += POSTS) {
    R(ctx, x, top + 3, 2, high, WD.raw);
    R(ctx, x + 1, top + 3, 1, high, WD.rawD);
  }
  R(ctx, x1 - 1, top + 3, 2, high, WD.raw);
  // Beams are counted upwards from the finished part: with top = 5 and cut = 50 they lie on rows
  // 35 and 20.
  for (let y = cut - BEAMS; y > top + 5; y -= BEAMS) R(ctx, x0, y, x1 - x0 + 1, 1, WD.rawD);
  const ridge = round((x0 + x1) / 2);
  R(ctx, x0, top + 3, x1 - x0 + 1, 2, WD.raw);
  line(ctx, x0, top + 3, ridge, top, WD.raw);
  line(ctx, x1, top + 3, ridge, top, WD.raw);
}

const STEEL = { pole: '#8a9098', brace: '#7a8088', plank: '#b08a58' };
/** Columns between its poles, and rows between its decks. */
const [POLES, DECKS] = [16, 14];

function scaffolding(ctx: Ctx, w: number, h: number, top: number): void {
  for (let x = 1; x < w - 1; x += POLES) R(ctx, x, top - 1, 1, h - top, STEEL.pole);
  // Decks are counted from the ground, so their spacing stays the same whatever the building's
  // height; h = 48 and top = 4 give rows 34, 20 and 6.
  for (let y = h - DECKS; y > top; y -= DECKS) {
    R(ctx, 0, y, w, 1, STEEL.pole);
    R(ctx, 1, y - 1, w - 2, 1, STEEL.plank);
  }
  for (let x = 1; x + 8 < w; x += POLES) line(ctx, x, h - 2, x + 8, Math.max(top, h - 16), STEEL.brace);
}

/** Face, fold and edge of the two tarps. */
const TARPS = [
  ['#4a8a5a', '#3a7a4a', '#6aaa78'],
  ['#3a6ab8', '#2a5aa0', '#5a8ad8'],
] as const;

function tarp(ctx: Ctx, top: number, x0: number, x1: number, cut: number, seed: number): void {
  const wide = Math.max(7, round(0.3 * (x1 - x0)));
  const left = x0 + Math.trunc(hash(seed) * (x1 - x0 - wide));
  const from = top + 3;
  // The tarp covers about 60% of the raw part, but at least 6 rows, and never hangs below `cut`.
  // With top = 4 and cut = 34 it runs from row 7 to just above row 23.
  const to = Math.min(cut, from + Math.max(6, round(0.6 * (cut - from))));
  // Too low a building leaves nothing to hang it on.
  if (to <= from) return;
  // `seed` has to be a whole number of 0 or more, or no tarp is found.
  const [face, fold, edge] = TARPS[seed % 2];
  for (let i = 0; i < wide; i++) {
    // Half a sine wave lets the upper edge sag between its two corners.
    const y = from + round(1.5 * Math.sin((Math.PI * i) / wide));
    if (y >= to) continue;
    R(ctx, left + i, y, 1, to - y, i % 4 === 2 ? fold : face);
    P(ctx, left + i, y, edge);
  }
  P(ctx, left, from, '#e8e8f0');
  P(ctx, left + wide - 1, from, '#e8e8f0');
}

function clutter(ctx: Ctx, w: number, h: number, top: number): void {
  crate(ctx, w - 9, h, 5, 4);
  crate(ctx, w - 14, h, 4, 3);
  R(ctx, 2, h - 2, 12, 1, '#c89c66');
  R(ctx, 3, h - 3, 10, 1, '#a87c4c');
  // The ladder leans one column to the right every four rows, has a rung on every third, and ends
  // below the building's top.
  for (let l = 0; l < 12 && h - 2 - l > top; l++) {
    const y = h - 2 - l;
    P(ctx, 6 + (l >> 2), y, '#a87c4c');
    P(ctx, 9 + (l >> 2), y, '#a87c4c');
    if (l % 3 === 0) R(ctx, 6 + (l >> 2), y, 4, 1, '#c89c66');
  }
}

/** Paints into `dst` how far the building of `src` has come; `pq` counts in quarters. */
export function buildify(dst: Surface, src: Surface, pq: number, seed: number): void {
  const { width: w, height: h } = src;
  const ctx = dst.getContext('2d');
  // `pq` works as a share of the height, so two quarters are 0.5: with h = 42 the cut is row 22
  // and the lower 20 rows are finished. Even at 0 some 15% is shown.
  const cut = round(h - Math.max(0.15, pq) * (h - 2));
  ctx.drawImage(src, 0, cut, w, h - cut, 0, cut, w, h - cut);
  // The box is measured on `src`, because `dst` has only the finished part so far. An empty
  // picture gets no frame or scaffolding.
  const box = boxOf(src);
  if (!box) return;
  const [x0, x1] = [box.left + 1, box.right - 1];
  rawFrame(ctx, box.top, x0, x1, cut);
  scaffolding(ctx, w, h, box.top);
  // The order is from back to front: the tarp hides timber and poles, and the clutter stands
  // before everything.
  if (pq < 0.6) tarp(ctx, box.top, x0, x1, cut, seed);
  clutter(ctx, w, h, box.top);
}
