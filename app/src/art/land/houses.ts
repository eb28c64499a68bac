// The houses of the countryside under their sweeping roofs. They note their windows and roofs in the chunk they stand in.
import { hash } from '../kit';
import { P, R } from '../pixels';
import type { Ctx } from '../surface';
import { dk, floor, lt, max, min, mx, pick, round } from './brush';
import type { LandPalette } from './palette';
import type { Stretch } from './stretch';

type HouseKind = 'tile' | 'thatch' | 'kura';
type Lists = Pick<Stretch, 'lights' | 'roofs'>;

interface RoofStyle {
  thatch?: boolean;
  hip?: boolean;
  /** Snow lies on it, thick enough to hide all but its eaves. */
  snow?: boolean;
  L?: Lists;
}

/** One pixel every `step` columns. */
function dots(x: Ctx, from: number, end: number, step: number, Y: number, colour: string): void {
  for (let X = from; X < end; X += step) P(x, X, Y, colour);
}

function thatchRow(x: Ctx, r: number, Y: number, x0: number, x1: number, col: string, dark: string): void {
  R(x, x0, Y, x1 - x0, 1, (r + (x0 & 1)) % 3 === 0 ? dark : col);
  dots(x, x0 + 1 + (r % 2), x1 - 1, 3, Y, dark);
}

function tileRow(x: Ctx, r: number, hR: number, Y: number, x0: number, x1: number, even: boolean, col: string): void {
  const light = lt(col, 0.17);
  const odd = r % 2 === 1;
  R(x, x0, Y, x1 - x0, 1, odd ? light : col);
  if (hR < 3) {
    if (!odd) dots(x, x0 + 2 + (r % 4 ? 1 : 0), x1 - 1, 3, Y, dk(col, 0.12));
    return;
  }
  const channel = odd ? dk(light, 0.06) : dk(col, 0.08 + (0.06 * r) / (hR - 1));
  dots(x, x0 + (even ? 2 : 1), x1 - 1, 2, Y, channel);
  if (r === hR - 1) dots(x, x0 + 1, x1 - 1, 2, Y, lt(col, 0.32));
}

/** Snow in the light above, and in blue shade toward the eaves and the far side: white alone would be lost in a white field. */
function snowRow(x: Ctx, r: number, hR: number, Y: number, x0: number, x1: number): void {
  const shade = max(1, round((x1 - x0) * (0.16 + (0.2 * r) / hR)));
  R(x, x0, Y, x1 - x0, 1, r < 0.7 * hR ? '#fbfdff' : '#e2ebf5');
  R(x, x1 - shade, Y, shade, 1, r < 0.7 * hR ? '#cbd9ea' : '#b3c5db');
}

function ridge(
  x: Ctx,
  yTop: number,
  hR: number,
  rx0: number,
  rx1: number,
  col: string,
  thatch: boolean,
  snow: boolean,
): void {
  const dark = dk(col, 0.3);
  if (thatch) {
    R(x, rx0 + 1, yTop - 1, rx1 - rx0 - 2, 2, dk(col, 0.45));
    if (!snow) dots(x, rx0 + 2, rx1 - 2, 3, yTop - 2, dk(col, 0.5));
  } else if (hR >= 4) {
    R(x, rx0, yTop - 2, rx1 - rx0, 2, dark);
    R(x, rx0 + 1, yTop - 2, rx1 - rx0 - 2, 1, dk(col, 0.12));
    R(x, rx0 - 1, yTop - 3, 2, 3, dark);
    R(x, rx1 - 1, yTop - 3, 2, 3, dark);
    P(x, rx0 - 1, yTop - 3, lt(col, 0.1));
  } else {
    R(x, rx0, yTop - 1, rx1 - rx0, 1, dark);
    P(x, rx0 - 1, yTop - 2, dark);
    P(x, rx1, yTop - 2, dark);
  }
}

/** Half the ridge's width; a hipped roof has the shorter one. */
const ridgeHalf = (w: number, hR: number, hip: boolean): number => max(1, w / 2 - (hip ? hR + 1 : 2));

/** A roof over the walls X..X + w: `hR` rows from `yTop` down, its sides sweeping out toward the eaves. */
export function roofShape(
  x: Ctx,
  X: number,
  w: number,
  yTop: number,
  hR: number,
  ov: number,
  col: string,
  { thatch = false, hip = false, snow = false, L }: RoofStyle = {},
): void {
  const cx = X + w / 2;
  const eave = w / 2 + ov;
  const top = ridgeHalf(w, hR, hip);
  const dark = dk(col, 0.3);
  const even = round(cx) % 2 === 0;
  for (let r = 0; r < hR; r++) {
    const f = hR === 1 ? 1 : r / (hR - 1);
    const half = top + (eave - top) * f ** 1.6;
    const [x0, x1, Y] = [round(cx - half), round(cx + half), yTop + r];
    if (snow && r < hR - 1) snowRow(x, r, hR, Y, x0, x1);
    else if (thatch) thatchRow(x, r, Y, x0, x1, col, dark);
    else tileRow(x, r, hR, Y, x0, x1, even, col);
    P(x, x0, Y, snow ? '#7d90aa' : dark);
    P(x, x1 - 1, Y, snow ? '#7d90aa' : dark);
  }
  R(x, X - ov, yTop + hR, w + 2 * ov, 1, snow ? '#64748e' : dark);
  ridge(x, yTop, hR, round(cx - top) - 1, round(cx + top) + 1, snow ? mx(col, '#c4d4e6', 0.55) : col, thatch, snow);
  // Snow settles on the ridge: as broad as the eaves, it would hang in the air. A roof of one row has no ridge.
  const crest = hR === 1 ? eave : top + 1;
  L?.roofs.push([round(cx - crest), yTop - (hR >= 4 && !thatch ? 2 : 1), round(2 * crest)]);
}

/** A sliding paper window in a dark frame. */
function shoji(x: Ctx, X: number, Y: number, w: number, h: number, L?: Lists): void {
  const bars = '#b8ac90';
  R(x, X - 1, Y - 1, w + 2, h + 2, '#4a3426');
  R(x, X, Y, w, h, '#e8e0c8');
  for (let bar = X + 2; bar < X + w; bar += 3) R(x, bar, Y, 1, h, bars);
  if (h > 3) R(x, X, Y + floor(h / 2), w, 1, bars);
  L?.lights.push([X, Y, w, h, 'win']);
}

function sash(x: Ctx, X: number, Y: number, w: number, h: number, L?: Lists): void {
  const frame = '#c8ccd0';
  R(x, X - 1, Y - 1, w + 2, h + 2, frame);
  R(x, X, Y, w, h, '#8aa8bc');
  R(x, X + floor(w / 2), Y, 1, h, frame);
  P(x, X, Y, '#c8dce8');
  L?.lights.push([X, Y, w, h, 'win']);
}

/** A storehouse's foot, tiled in a white lattice, and its one iron window. */
function kuraFront(x: Ctx, X: number, gy: number, w: number, hWall: number): void {
  R(x, X, gy - 3, w, 3, '#3a3a42');
  for (let i = 0; i < w; i++) {
    for (let j = 0; j < 3; j++) if ((i + j) % 4 === 0 || (i - j + 4) % 4 === 0) P(x, X + i, gy - 3 + j, '#e8e8ec');
  }
  const [mid, top] = [X + floor(w / 2), gy - hWall];
  R(x, mid - 1, top + 2, 3, 3, '#2e2e34');
  P(x, mid, top + 3, '#7a7a84');
  R(x, X + w - 1, top, 1, hWall - 3, '#cfcac0');
}

function entry(x: Ctx, X: number, gy: number, w: number, hWall: number, roofCol: string): void {
  const ex = X + floor(w / 2) + 2;
  const top = gy - hWall + 1;
  R(x, ex, top, 4, hWall - 2, '#3a2a20');
  for (let Y = top + 1; Y < gy - 1; Y += 2) R(x, ex, Y, 4, 1, '#a88a62');
  R(x, ex - 1, top - 1, 6, 1, dk(roofCol, 0.2));
  P(x, ex + 4, gy - 4, '#d8c890');
}

/** Posts, boards along the foot, windows and the door of a house where people live. */
function homeFront(
  x: Ctx,
  X: number,
  gy: number,
  w: number,
  hWall: number,
  roofCol: string,
  seed: number,
  L?: Lists,
): void {
  const yW = gy - hWall;
  R(x, X, gy - 1, w, 1, '#6a4a32');
  const boards = hWall >= 7 && hash(seed * 7.7) < 0.55 ? max(2, round(0.42 * hWall)) : 0;
  if (boards) {
    const top = gy - 1 - boards;
    R(x, X, top, w, boards, '#4a3a32');
    for (let joint = X + 1; joint < X + w; joint += 2) R(x, joint, top, 1, boards, '#3e3029');
    R(x, X, top, w, 1, '#6a5444');
  }
  R(x, X, yW, 1, hWall, '#5a3e2a');
  R(x, X + w - 1, yW, 1, hWall, '#5a3e2a');
  if (w > 12) R(x, X + floor(w / 2), yW, 1, hWall - boards, '#5a3e2a');
  if (hWall < 6) return;
  const ww = max(3, min(6, floor(w / 4) + 1));
  const wh = max(2, hWall - (boards ? boards + 3 : 4));
  const pane = hash(seed * 2.3) < 0.55 ? sash : shoji;
  for (const left of w > 15 ? [X + 2, X + w - 2 - ww] : [X + 2]) pane(x, left, yW + 2, ww, wh, L);
  if (w > 20) entry(x, X, gy, w, hWall, roofCol);
}

/** No two roofs of a village have weathered alike: as laid, bleached by the sun, reddish or mossy. */
const WEATHERED = [
  ['#ffffff', 0],
  ['#ffffff', 0.12],
  ['#a8684a', 0.34],
  ['#4e8478', 0.3],
  ['#ffffff', 0.06],
] as const;
function weathered(col: string, seed: number): string {
  const [toward, share] = pick(WEATHERED, hash(seed * 9.7 + 0.4));
  return mx(col, toward, share);
}

/** A small gable looks out of the roof, with the plaster of the wall below it. */
function gable(x: Ctx, cx: number, yTop: number, rows: number, wall: string, roof: string, snowy: boolean): void {
  const edge = snowy ? '#fbfdff' : lt(roof, 0.26);
  for (let k = 0; k < rows; k++) {
    if (k > 1) R(x, cx - k + 1, yTop + k, 2 * k - 1, 1, dk(wall, k === 2 ? 0.3 : 0.08));
    for (const X of [cx - k, cx + k]) P(x, X, yTop + k, edge);
    if (k > 1) P(x, cx - k + 1, yTop + k, dk(roof, 0.2));
  }
  P(x, cx, yTop + 3, '#5a4636');
}

/** The ground in a house's own shade. */
export const shaded = ({ g, snow }: LandPalette): string => (snow ? '#b3c6de' : dk(g, 0.28));

const roofRows = (kind: HouseKind, w: number): number =>
  kind === 'thatch' ? max(5, round(0.42 * w)) : max(3, round(0.26 * w));

/** Rows that a ridge rises above its roof. */
const RIDGE = 3;

/** The row for a house that should stand on `gy`: farther down where the band's upper edge would cut its roof off. */
export const wholeOn = (gy: number, w: number, hWall: number, kind: HouseKind): number =>
  max(gy, hWall + roofRows(kind, w) + RIDGE);

/** A house on the row `gy`. Answers the top row of its roof, above which only the ridge rises. */
export function house(
  x: Ctx,
  X: number,
  gy: number,
  w: number,
  hWall: number,
  kind: HouseKind,
  roofCol: string,
  L: Lists | undefined,
  seed: number,
  snowy: boolean,
): number {
  const yW = gy - hWall;
  const hv = hash(seed * 3.1);
  const wall = kind === 'kura' ? '#f2eee4' : hv < 0.5 ? '#e8dcc0' : hv < 0.8 ? '#d8c8a4' : '#e4e0d6';
  R(x, X, yW, w, hWall, wall);
  if (kind === 'kura') kuraFront(x, X, gy, w, hWall);
  else homeFront(x, X, gy, w, hWall, roofCol, seed, L);

  const thatch = kind === 'thatch';
  const hR = roofRows(kind, w);
  const ov = thatch ? 1 : 2;
  const roof = thatch ? (snowy ? '#8a7656' : '#a8865a') : weathered(roofCol, seed);
  const hip = !thatch && hash(seed * 5.3) < 0.5;
  roofShape(x, X, w, yW - hR, hR, ov, roof, { thatch, hip, snow: snowy, L });
  if (hWall > 6) R(x, X + 1, yW + 1, w - 2, 1, dk(wall, 0.14));
  // The cap is as wide as the ridge.
  if (snowy)
    R(x, round(X + w / 2 - ridgeHalf(w, hR, hip)), yW - hR - 1, round(2 * ridgeHalf(w, hR, hip)), 2, '#ffffff');
  if (kind === 'tile' && w > 17 && hash(seed * 4.7) < 0.45) {
    const side = hash(seed * 6.1) < 0.5 ? 0.3 : 0.7;
    gable(x, X + round(side * w), yW - 4, 5, wall, roof, snowy);
  }
  return yW - hR;
}
