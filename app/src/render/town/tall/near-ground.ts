// The ground of the near pavement in the full window's streets: flagstones behind a kerb in cities and towns, a trodden path and its verge in
// villages, and snow in both. Towards the viewer it lies in the shade, so that the light is where people walk.
import { BAYER, hash, mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { SeasonId } from '../../../art/sky';
import type { Ctx } from '../../../art/surface';
import { darker, grassPal, lighter } from '../../scenery/shades';
import { pavingStones } from '../pieces/paving-stones';
import { styleOf } from '../wide/layout';

/** The kerb's first row: nobody walks so far down. */
export const KERB = 284;
const KERBSTONE = 20;
const FLAGS = { first: 6, last: 9 };

/** From this row on it grows darker, by so much at the picture's bottom, in so many steps. */
const SHADE = { from: 297, most: 0.3, steps: 3, colour: '#1c1a34' };

function shade(x: Ctx): void {
  const { width, height } = x.canvas;
  for (let step = 0; step < SHADE.steps; step++) {
    x.globalAlpha = SHADE.most / SHADE.steps;
    for (let y = SHADE.from; y < height; y++) {
      const deep = (SHADE.steps * (y - SHADE.from)) / (height - SHADE.from) - step;
      if (deep >= 1) R(x, 0, y, width, 1, SHADE.colour);
      else if (deep > 0) {
        for (let column = 0; column < width; column++) {
          if ((BAYER[4 * (y % 4) + (column % 4)] + 0.5) / 16 < deep) P(x, column, y, SHADE.colour);
        }
      }
    }
  }
  x.globalAlpha = 1;
}

/** It comes again and again beside the scene. */
export function nearFlags(x: Ctx, id: string): void {
  const { width, height } = x.canvas;
  const { pave, curb } = styleOf(id);
  const stone = lighter(pave, 0.07);
  R(x, 0, KERB - 1, width, 1, darker(curb, 0.34));
  R(x, 0, KERB, width, 2, lighter(curb, 0.22));
  R(x, 0, KERB + 2, width, 1, darker(curb, 0.12));
  for (let column = 9; column < width; column += KERBSTONE) R(x, column, KERB, 1, 3, darker(curb, 0.2));
  pavingStones(x, { x0: 0, x1: width, y0: KERB + 3, y1: height, ...FLAGS }, stone, darker(pave, 0.2));
  shade(x);
}

/** A worn patch of the path: columns from one to the next, its breadth, and how many rows of them there are. */
const WORN = { every: 23, w: 15, rows: 4 };
/** The first row of the verge, and how ragged it is. */
const VERGE = { from: 309, ragged: 4 };

const SNOW = { base: '#dde6f3', light: '#f2f6fd', crest: '#ffffff', shade: '#bccbe4' };
/** Half the breadth of a drift, and how many there are. */
const DRIFT = { half: 17, n: 9 };

/** From row `from` on: the bank along the kerb, and drifts behind it. It comes again beside the scene, too. */
export function nearSnow(x: Ctx, from: number): void {
  const { width, height } = x.canvas;
  R(x, 0, from, width, height - from, SNOW.base);
  for (let column = 0; column < width; column++) {
    const turn = (2 * Math.PI * column) / 180;
    const high = 2 + Math.round(Math.sin(4 * turn) + 0.8 * Math.sin(9 * turn + 1));
    R(x, column, from + 2 - high, 1, high + 2, SNOW.light);
    P(x, column, from + 2 - high, SNOW.crest);
    R(x, column, from + 4, 1, 1 + (high >> 1), SNOW.shade);
  }
  const wide = width - 2 * DRIFT.half;
  for (let i = 0; i < (DRIFT.n * width) / 180; i++) {
    const [cx, y] = [
      DRIFT.half + Math.floor(wide * hash(3.3 * i + 1)),
      from + 9 + Math.floor((height - from - 12) * hash(1.9 * i)),
    ];
    const half = Math.floor(DRIFT.half * (0.5 + 0.5 * hash(7.1 * i)));
    R(x, cx - half, y, 2 * half, 1, SNOW.light);
    R(x, cx - half + 4, y - 1, 2 * half - 9, 1, SNOW.crest);
    R(x, cx - half + 3, y + 1, 2 * half, 1, SNOW.shade);
  }
  shade(x);
}

/** From row `from` on. */
export function nearPath(x: Ctx, id: string, season: SeasonId, from: number): void {
  const { width, height } = x.canvas;
  const { pave } = styleOf(id);
  const earth = darker(pave, 0.08);
  const [dark, pale] = [darker(earth, 0.1), lighter(earth, 0.09)];
  R(x, 0, from, width, height - from, earth);
  R(x, 0, from, width, 1, darker(pave, 0.3));
  R(x, 0, from + 1, width, 1, dark);
  for (let row = 0; row < WORN.rows; row++) {
    for (let at = -WORN.w; at < width; at += WORN.every) {
      const h = hash(0.7 * at + 9.3 * row);
      const [left, y] = [at + Math.floor(14 * h), from + 5 + 8 * row + Math.floor(5 * hash(3.1 * at + row))];
      const w = WORN.w + Math.floor(12 * h);
      const tone = (row + Math.floor(9 * h)) % 3 ? pale : dark;
      R(x, left, y, w, 1, tone);
      R(x, left + 3, y + 1, w - 5, 1, tone);
    }
  }
  const grass = grassPal(season);
  const deep = mix(grass[1], SHADE.colour, 0.24);
  for (let column = 0; column < width; column++) {
    const wave = 1.6 * Math.sin(0.09 * column) + Math.sin(0.23 * column + 2);
    const top = VERGE.from + Math.round(wave + VERGE.ragged * hash(1.3 * column) * hash(0.4 * Math.floor(column / 3)));
    R(x, column, top, 1, height - top, grass[1]);
    P(x, column, top, hash(2.9 * column) < 0.5 ? grass[2] : grass[0]);
    if (hash(5.3 * column) < 0.3) P(x, column, top + 2 + Math.floor(6 * hash(column)), grass[0]);
    if (hash(7.9 * column) < 0.4) R(x, column, top + 3 + Math.floor(5 * hash(0.6 * column)), 1, 2, deep);
  }
  shade(x);
}
