// The ground of the near pavement in the full window's streets: a kerb before it in cities and towns, a trodden path with tufts of grass in
// villages, and snow in both.
import { hash, mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { SeasonId } from '../../../art/sky';
import type { Ctx } from '../../../art/surface';
import { darker, grassPal, lighter } from '../../scenery/shades';
import { styleOf } from '../wide/layout';

const { floor, max, round } = Math;

/** The first row of the streets' paving, right below the fronts. */
export const PAVING = 200;
/** The kerb's first row: nobody walks so far down. */
export const KERB = 284;
const KERBSTONE = 20;

const SHADE = '#1c1a34';

/** Here a crossing leads over the road. */
const CROSSING = 'tokyo';

/** The street's own paving goes on behind it. It comes again and again beside the scene. */
export function nearKerb(x: Ctx, id: string): void {
  if (id === CROSSING) return;
  const { width } = x.canvas;
  const { curb } = styleOf(id);
  R(x, 0, KERB - 1, width, 1, darker(curb, 0.34));
  R(x, 0, KERB, width, 2, lighter(curb, 0.22));
  R(x, 0, KERB + 2, width, 1, darker(curb, 0.12));
  for (let column = 9; column < width; column += KERBSTONE) R(x, column, KERB, 1, 3, darker(curb, 0.2));
}

const SNOW = { base: '#dde6f3', light: '#f2f6fd', crest: '#ffffff', shade: '#bccbe4' };
/** Half the breadth of a drift, and how many there are. */
const DRIFT = { half: 17, n: 9 };

/** From row `from` on: the bank along the kerb, and drifts behind it. It comes again beside the scene, too. */
export function nearSnow(x: Ctx, from: number): void {
  const { width, height } = x.canvas;
  R(x, 0, from, width, height - from, SNOW.base);
  for (let column = 0; column < width; column++) {
    const turn = (2 * Math.PI * column) / 180;
    const high = 2 + round(Math.sin(4 * turn) + 0.8 * Math.sin(9 * turn + 1));
    R(x, column, from + 2 - high, 1, high + 2, SNOW.light);
    P(x, column, from + 2 - high, SNOW.crest);
    R(x, column, from + 4, 1, 1 + (high >> 1), SNOW.shade);
  }
  const wide = width - 2 * DRIFT.half;
  for (let i = 0; i < (DRIFT.n * width) / 180; i++) {
    const [cx, y] = [
      DRIFT.half + floor(wide * hash(3.3 * i + 1)),
      from + 9 + floor((height - from - 12) * hash(1.9 * i)),
    ];
    const half = floor(DRIFT.half * (0.5 + 0.5 * hash(7.1 * i)));
    R(x, cx - half, y, 2 * half, 1, SNOW.light);
    R(x, cx - half + 4, y - 1, 2 * half - 9, 1, SNOW.crest);
    R(x, cx - half + 3, y + 1, 2 * half, 1, SNOW.shade);
  }
}

/** A worn patch of the path: columns from one to the next, its breadth, and how many rows of them there are. */
const WORN = { every: 23, w: 15, rows: 4 };
/** Grass grows at the path's near edge in tufts: columns from one to the next, and its breadth and height at most. */
const TUFT = { every: 17, half: 12, high: 8, share: 0.55 };

function tufts(x: Ctx, season: SeasonId): void {
  const { width, height } = x.canvas;
  const grass = grassPal(season);
  const deep = mix(grass[1], SHADE, 0.3);
  for (let at = 0; at < width + TUFT.half; at += TUFT.every) {
    if (hash(2.7 * at + 1) > TUFT.share) continue;
    const h = hash(0.37 * at + 5);
    const [middle, half, high] = [at + round(12 * h), TUFT.half * (0.5 + 0.5 * hash(at)), TUFT.high * (0.5 + 0.5 * h)];
    for (let column = round(middle - half); column <= middle + half; column++) {
      const blade = high * (1 - ((column - middle) / (half + 1)) ** 2) * (0.6 + 0.4 * hash(1.7 * column));
      const top = height - max(1, round(blade));
      R(x, column, top, 1, height - top, column % 3 ? grass[1] : grass[0]);
      P(x, column, top, hash(2.9 * column) < 0.5 ? grass[2] : grass[0]);
      if (column > middle) R(x, column, top + 2, 1, height - top, deep);
    }
  }
}

/** From row `from` on. */
export function nearPath(x: Ctx, id: string, season: SeasonId, from: number): void {
  const { width, height } = x.canvas;
  const { pave } = styleOf(id);
  const earth = darker(pave, 0.12);
  const [dark, pale] = [darker(earth, 0.08), lighter(earth, 0.08)];
  R(x, 0, from, width, height - from, earth);
  R(x, 0, from, width, 1, darker(pave, 0.3));
  R(x, 0, from + 1, width, 1, dark);
  for (let row = 0; row < WORN.rows; row++) {
    for (let at = -WORN.w; at < width; at += WORN.every) {
      const h = hash(0.7 * at + 9.3 * row);
      const [left, y] = [at + floor(14 * h), from + 5 + 8 * row + floor(5 * hash(3.1 * at + row))];
      const w = WORN.w + floor(12 * h);
      const tone = (row + floor(9 * h)) % 3 ? pale : dark;
      R(x, left, y, w, 1, tone);
      R(x, left + 3, y + 1, w - 5, 1, tone);
    }
  }
  tufts(x, season);
}
