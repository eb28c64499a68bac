// Tiled roofs, and the buildings that are mostly roof: pagodas, castle keeps and the great wooden temple hall.
import { mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { darker, lighter } from '../../scenery/shades';
import { centred, RR } from './brush';

const { round, max, abs } = Math;
const GOLD = '#d4af37';

/** A tiled roof that widens from its ridge to its eaves, with flared tips unless `noFlare` is set. */
export function roofBand(
  x: Ctx,
  cx: number,
  yTop: number,
  h: number,
  wTop: number,
  wBot: number,
  col: string,
  noFlare = false,
): void {
  const light = lighter(col, 0.2);
  const dark = darker(col, 0.38);
  const middle = mix(col, light, 0.35);
  for (let k = 0; k < h; k++) {
    const w = round(h > 1 ? wTop + ((wBot - wTop) * k) / (h - 1) : wBot);
    centred(x, cx, yTop + k, w, k === 0 ? light : k === h - 1 ? dark : k % 2 ? col : middle);
  }
  if (noFlare) return;
  const left = round(cx - wBot / 2);
  P(x, left - 1, yTop + h - 2, dark);
  P(x, left + round(wBot), yTop + h - 2, dark);
}

/** A pagoda of `n` storeys and a spire. */
export function pagoda(x: Ctx, cx: number, by: number, h: number, wall: string, roof: string, n = 5): void {
  const storey = (h - round(0.2 * h)) / n;
  // Far away its roofs are nearly all that one sees of it.
  const far = storey < 7;
  const widest = max(9, round((far ? 0.56 : 0.44) * h));
  const shade = darker(wall, 0.3);
  let bottom = by;
  for (let i = 0; i < n; i++) {
    const eaves = round(widest * (1 - 0.075 * i));
    const w = max(3, round(0.52 * eaves));
    const top = round(by - (i + 1) * storey);
    const left = round(cx - w / 2);
    R(x, left, top, w, bottom - top + 1, wall);
    R(x, left + w - 1, top, 1, bottom - top + 1, shade);
    if (storey >= 7) pagodaDoor(x, cx, left, top, w, storey, wall);
    const rows = far ? 3 : max(2, round(0.36 * storey));
    bottom = top - round(rows / 2);
    roofBand(x, cx, bottom, rows, max(3, w - 2), eaves, roof);
  }
  const top = round(by - h);
  const axis = round(cx);
  R(x, axis, top, 1, bottom - top, '#6a5a3a');
  for (let y = top + 2; y < bottom - 1; y += 2) R(x, axis - 1, y, 3, 1, '#9a8a4a');
  P(x, axis, top - 1, GOLD);
}

function pagodaDoor(x: Ctx, cx: number, left: number, top: number, w: number, storey: number, wall: string): void {
  const y = top + round(0.4 * storey);
  R(x, round(cx) - 1, y, 2, max(1, round(0.45 * storey)), darker(wall, 0.3));
  if (w >= 9) {
    const rows = max(1, round(0.3 * storey));
    R(x, left + 1, y, 2, rows, '#e8dcc4');
    R(x, left + w - 3, y, 2, rows, '#d8ccb4');
  }
  R(x, left - 1, top + round(0.32 * storey), w + 2, 1, darker(wall, 0.45));
}

/** A castle keep of four storeys on a battered stone base; without `gold` its eaves stay plain. */
export function castle(
  x: Ctx,
  cx: number,
  by: number,
  h: number,
  wall: string,
  roof: string,
  gold: string | null | undefined,
  stone: string,
): void {
  const base = max(3, round(0.22 * h));
  const scale = round(0.9 * h);
  castleBase(x, cx, by, base, scale, stone);
  const storey = (h - base) / 4.9;
  let bottom = by - base;
  for (let i = 0; i < 4; i++) {
    const w = max(4, round(scale * (0.62 - 0.11 * i)));
    const top = round(bottom - storey);
    const left = round(cx - w / 2);
    R(x, left, top, w, bottom - top, wall);
    R(x, left + w - 1, top, 1, bottom - top, darker(wall, 0.15));
    if (storey >= 5) {
      const rows = max(1, round(0.25 * storey));
      for (let at = left + 2; at < left + w - 2; at += 3) R(x, at, top + round(0.45 * storey), 1, rows, '#2a2a30');
    }
    const rows = max(2, round(0.45 * storey));
    const eaves = w + max(4, round(1.1 * storey));
    bottom = top - rows + 1;
    roofBand(x, cx, bottom, rows, max(2, w - 4), eaves, roof);
    if (gold) R(x, round(cx - eaves / 2) + 1, top + 1, eaves - 2, 1, gold);
    if ((i === 1 || i === 2) && rows >= 2) castleGable(x, cx, bottom, max(1, round(0.8 * rows)), wall, roof);
  }
  const cap = max(4, round(0.22 * scale));
  roofBand(x, cx, bottom - 3, 3, max(2, cap - 4), cap + 4, roof);
  for (const fish of [round(cx - cap / 2) - 1, round(cx + cap / 2) + 1]) R(x, fish, bottom - 5, 1, 2, gold || GOLD);
}

function castleBase(x: Ctx, cx: number, by: number, rows: number, scale: number, stone: string): void {
  const joint = darker(stone, 0.15);
  for (let k = 0; k < rows; k++) {
    centred(x, cx, by - rows + k, round(0.68 * scale + (0.24 * scale * k) / rows), k % 3 === 2 ? joint : stone);
  }
  const light = lighter(stone, 0.2);
  for (let s = 0; s < 0.8 * scale; s += 4) P(x, round(cx - 0.38 * scale + s), by - rows + 1 + (s % 8 ? 2 : 0), light);
}

function castleGable(x: Ctx, cx: number, roofTop: number, h: number, wall: string, roof: string): void {
  for (let g = 0; g <= h; g++) {
    R(x, round(cx) - g, roofTop - h + g, 2 * g + 1, 1, g === h ? darker(roof, 0.3) : roof);
  }
  if (h >= 2) P(x, round(cx), roofTop - 1, wall);
}

const WOOD = '#4e3424';
const POST = '#7a4a2e';
const PLASTER = '#d8ccb0';
const TILES = '#3e424c';

/** The great wooden temple hall: low and wide, half of it roof. `high` is its height without the horns of the ridge. */
export function bigHall(x: Ctx, cx: number, by: number, w: number, high = 0.56 * w): void {
  const h = round(high);
  const post = max(1, round(w / 60));
  R(x, round(cx - 0.52 * w), by - 3, round(1.04 * w), 3, '#a8a49a');
  R(x, round(cx - 0.52 * w), by - 3, round(1.04 * w), 1, '#c8c4ba');
  const wallTop = by - 3 - round(0.2 * h);
  hallWall(x, cx, wallTop, round(0.2 * h), w, post);
  const lowerRows = max(3, round(0.13 * h));
  const lowerTop = wallTop - lowerRows + 1;
  roofBand(x, cx, lowerTop, lowerRows, round(0.86 * w) - 2, round(1.04 * w), TILES);
  const storeyRows = max(3, round(0.12 * h));
  const storeyTop = lowerTop - storeyRows;
  const storeyW = round(0.66 * w);
  const left = round(cx - storeyW / 2);
  R(x, left, storeyTop, storeyW, storeyRows, WOOD);
  for (let i = 0; i <= 6; i++) R(x, left + round((i * (storeyW - post)) / 6), storeyTop, post, storeyRows, POST);
  R(x, left, storeyTop, storeyW, 1, PLASTER);
  cuspedGable(x, cx, lowerTop, max(7, round(0.22 * w)), max(3, round(0.1 * h)));
  hallRoof(x, cx, storeyTop, h, w);
}

function hallWall(x: Ctx, cx: number, top: number, rows: number, width: number, post: number): void {
  const w = round(0.86 * width);
  const left = round(cx - w / 2);
  R(x, left, top, w, rows, WOOD);
  for (let i = 0; i <= 10; i++) R(x, left + round((i * (w - post)) / 10), top, post, rows, POST);
  R(x, left, top + 1, w, 1, PLASTER);
  R(x, left, top + max(2, round(0.32 * rows)), w, 1, darker(WOOD, 0.3));
  const panel = max(1, round(w / 10) - post - 2);
  for (let i = 0; i < 10; i++) {
    // The two middle bays belong to the window and its gable.
    if (i !== 4 && i !== 5) R(x, round(left + (i * (w - post)) / 10) + post + 1, top + 3, panel, 1, PLASTER);
  }
  RR(x, cx - 0.06 * width, top + 0.4 * rows, 0.12 * width, 0.6 * rows, '#24160e');
}

/** The curved gable that breaks the lower roof over a bright window. */
function cuspedGable(x: Ctx, cx: number, y: number, w: number, h: number): void {
  const left = round(cx - 0.32 * w);
  const top = y - round(0.6 * h);
  const rows = round(0.9 * h);
  R(x, left, top, round(0.64 * w), rows, '#f0e8d4');
  for (let i = 1; i < 0.64 * w; i += 2) R(x, left + i, top + 1, 1, max(1, rows - 2), '#a87a3a');
  for (let i = 0; i < w; i++) {
    const u = (i - w / 2) / (w / 2);
    const droop = abs(u) > 0.7 ? (abs(u) - 0.7) * h : 0;
    const curve = round(y - 0.7 * h - 0.55 * h * Math.cos(1.3 * u) + droop);
    const at = round(cx - w / 2) + i;
    R(x, at, curve, 1, 2, TILES);
    P(x, at, curve + 2, i % 3 ? '#f0ece0' : GOLD);
  }
}

function hallRoof(x: Ctx, cx: number, storeyTop: number, h: number, w: number): void {
  const rows = max(6, round(0.42 * h));
  const top = storeyTop - rows + 2;
  const ridge = round(0.5 * w);
  const eaves = round(0.98 * w);
  roofBand(x, cx, top, rows, ridge, eaves, TILES);
  const rib = darker(TILES, 0.18);
  for (let X = round(cx - 0.45 * w); X < cx + 0.45 * w; X += 3) {
    for (let k = 2; k <= rows - 2; k++) {
      const wide = ridge + ((eaves - ridge) * k) / (rows - 1);
      if (abs(X - cx) < wide / 2 - 1 && (k + X) & 1) P(x, X, top + k, rib);
    }
  }
  const face = max(2, round(0.4 * rows));
  const lit = lighter(TILES, 0.1);
  for (let k = 0; k < face; k++) {
    R(x, round(cx - ridge / 2 + 3 + k), top + 1 + k, 1, face - k, lit);
    R(x, round(cx + ridge / 2 - 4 - k), top + 1 + k, 1, face - k, lit);
  }
  R(x, round(cx - ridge / 2) - 1, top - 1, ridge + 2, 2, darker(TILES, 0.35));
  ridgeHorns(x, cx, top, ridge, max(3, round(0.1 * h)));
}

function ridgeHorns(x: Ctx, cx: number, roofTop: number, ridge: number, h: number): void {
  const w = max(2, round(0.6 * h));
  const left = round(cx - ridge / 2) - 1;
  const right = round(cx + ridge / 2) + 1 - w;
  for (let k = 0; k < h; k++) {
    const wide = max(1, round(w * (0.5 + (0.5 * k) / h)));
    const y = roofTop - 1 - h + k;
    const colour = k ? GOLD : '#f4dc80';
    R(x, left + w - wide, y, wide, 1, colour);
    R(x, right, y, wide, 1, colour);
  }
  P(x, left - 1, roofTop - h, GOLD);
  P(x, right + w, roofTop - h, GOLD);
}
