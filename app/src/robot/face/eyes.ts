// The lamp eyes: shapes, shutter lids, glint and halo, in three-pixel masks for the coarse face and by formula for
// the fine ones.
import { mix } from '../../art/kit';
import type { Ctx } from '../../art/surface';
import { round } from '../maths';
import { EMBER, HEARTC, HEARTD, HEARTL } from '../paint/colours';
import type { RigPalette } from '../paint/palette';
import { Px, R } from '../paint/sprites';
import { EYE1, type EyeShape, eyeCol, NOLID } from './expressions';

/** What both eyes of a face share. */
export interface EyeSpot {
  p: RigPalette;
  /** The colour that the halo fades into, and the shutter's. */
  bg: string;
  lid: string;
  /** Glint, −1..1. */
  gx: number;
  gy: number;
  /** Halo level, 0..3. */
  halo: number;
  /** Size of the face in its own fine pixels. */
  w: number;
  h: number;
}

const HALO_1 = [0, 0.8, 0.68, 0.55];
const HALO_HI = [0, 0.82, 0.72, 0.6];

/** −1, 0 or 1. */
const step = (v: number, threshold: number) => (v > threshold ? 1 : v < -threshold ? -1 : 0);

/** An eye of the coarse face. Side 0 is the left one; `n` rows are covered by the shutter. */
export function eye1(ctx: Ctx, s: EyeSpot, shape: EyeShape, ex: number, row: number, side: number, n: number): void {
  const { p } = s;
  const mask = EYE1[shape] ?? EYE1.round;
  const rows = mask.length;
  const ey = rows === 4 ? row - 1 : row;
  const bare = NOLID.has(shape);
  const shut = bare ? 0 : rows === 4 ? round((n * 4) / 3) : n;
  if (shut >= rows) {
    R(ctx, ex, ey + rows - 1, 3, 1, shape === 'sleepy' ? p.eDim : p.eD);
    return;
  }
  if (s.halo > 0 && shape !== 'off') {
    const glow = mix(p.e, s.bg, HALO_1[s.halo]);
    const from = shut > 1 ? 2 : 1;
    R(ctx, ex - 1, ey + from, 1, rows - 1 - from, glow);
    R(ctx, ex + 3, ey + from, 1, rows - 1 - from, glow);
    if (shut === 0) R(ctx, ex, ey - 1, 3, 1, glow);
    R(ctx, ex, ey + rows, 3, 1, glow);
  }
  const glintX = 1 + step(s.gx, 0.25);
  const glintY = 1 + step(s.gy, 0.3);
  for (let i = 0; i < rows; i++) {
    for (let k = 0; k < 3; k++) {
      const colour = eyeCol(mask[i][side ? 2 - k : k], p);
      if (!colour) continue;
      if (i < shut) Px(ctx, ex + k, ey + i, i === shut - 1 ? mix(s.lid, '#ffffff', 0.12) : s.lid);
      else if (!bare && k === glintX && i === glintY) {
        Px(ctx, ex + k, ey + i, shape === 'surprised' ? '#ffffff' : p.eL);
      } else if (shape === 'heart' && i === 0 && k === (side ? 2 : 0)) Px(ctx, ex + k, ey, HEARTL);
      else Px(ctx, ex + k, ey + i, colour);
    }
  }
}

/** Whether a point of the eye's box (−1..1 each way, `io` growing toward the face's middle) lies in the shape. */
function inShape(shape: EyeShape, u: number, v: number, io: number): boolean {
  if (shape === 'happy') {
    const d = Math.sqrt(0.9 * u * u + (v - 0.95) ** 2);
    return d > 0.5 && d < 1.12 && v < 0.62;
  }
  if (shape === 'heart') {
    const [x, y] = [1.2 * u, 0.3 - 1.25 * v];
    return (x * x + y * y - 1) ** 3 - x * x * y ** 3 <= 0;
  }
  const [au, av] = [Math.abs(u), Math.abs(v)];
  if (shape === 'star') return au + av < 0.62 || (au < 0.26 && av < 1.05) || (av < 0.26 && au < 1.05);
  if (shape === 'sad' && v < -0.05 - (1.25 * (io + 1)) / 2) return false;
  if (shape === 'angry' && v < -1.3 + (1.25 * (io + 1)) / 2) return false;
  return au ** 2.4 + av ** 2.4 <= 1.02;
}

/** The lit colour of a cell of a fine eye. */
function lampColour(s: EyeSpot, shape: EyeShape, u: number, v: number, io: number): string {
  const { p } = s;
  switch (shape) {
    case 'heart':
      if ((u + 0.4) ** 2 + (v + 0.3) ** 2 < 0.07) return HEARTL;
      return v > 0.45 || (io < -0.2 && v > 0.1) ? HEARTD : HEARTC;
    case 'star': {
      const d = Math.abs(u) + Math.abs(v);
      return d < 0.4 ? '#ffffff' : d < 0.7 ? p.eL : p.e;
    }
    case 'happy':
      return v < 0.05 ? p.eL : v > 0.4 ? p.eD : p.e;
    case 'off':
      return u * u + v * v < 0.12 ? EMBER : p.eOff;
  }
  const wide = shape === 'surprised';
  const [dx, dy] = [u - 0.42 * s.gx, v - 0.42 * s.gy];
  if ((dx + 0.2) ** 2 + (dy + 0.22) ** 2 < (wide ? 0.03 : 0.045)) return '#ffffff';
  if (shape === 'sleepy' && v > 0.7) return p.eDim;
  if (dx * dx + dy * dy < (wide ? 0.3 : 0.44) ** 2) return p.eL;
  return v > 0.58 ? p.eD : p.e;
}

/** What the last fine eye painted, one cell wider than its box on every side: 1 covered by the lid, 2 lit. */
let EM = new Uint8Array(0);
const LID = 1;
const LIT = 2;

/** An eye of the fine faces, where each of the coarse face's pixels has r × r of its own. */
export function eyeHi(
  ctx: Ctx,
  s: EyeSpot,
  shape: EyeShape,
  ex: number,
  row: number,
  side: number,
  n: number,
  r: number,
): void {
  const tall = shape === 'surprised';
  const [w, h] = [3 * r, (tall ? 4 : 3) * r];
  const [x0, y0] = [ex * r, (tall ? row - 1 : row) * r];
  const lid = NOLID.has(shape) ? 0 : n / (3 * r);
  const closed = lid >= 0.97;
  const edge = 2 * lid - 1;
  const line = shape === 'sleepy' ? s.p.eDim : s.p.eD;
  if (EM.length < (w + 2) * (h + 2)) EM = new Uint8Array((w + 2) * (h + 2));
  EM.fill(0);
  for (let j = 0; j < h; j++) {
    for (let i = 0; i < w; i++) {
      const u = (2 * (i + 0.5)) / w - 1;
      const v = (2 * (j + 0.5)) / h - 1;
      const io = side ? -u : u;
      if (!inShape(shape, u, v, io)) continue;
      let colour: string;
      let mark = LIT;
      if (closed) {
        if (Math.abs(v - (0.25 + 0.42 * (1 - u * u))) >= 1.76 / h) continue;
        colour = line;
      } else if (v < edge) {
        colour = s.lid;
        mark = LID;
      } else if (lid > 0.04 && v < edge + 2.2 / h) {
        colour = mix(s.lid, '#ffffff', 0.14);
        mark = LID;
      } else colour = lampColour(s, shape, u, v, io);
      Px(ctx, x0 + i, y0 + j, colour);
      EM[(j + 1) * (w + 2) + i + 1] = mark;
    }
  }
  if (s.halo > 0 && !closed && shape !== 'off') halo(ctx, s, x0, y0, w, h);
}

const lit = (at: number, line: number) =>
  EM[at - line - 1] === LIT ||
  EM[at - line] === LIT ||
  EM[at - line + 1] === LIT ||
  EM[at - 1] === LIT ||
  EM[at + 1] === LIT ||
  EM[at + line - 1] === LIT ||
  EM[at + line] === LIT ||
  EM[at + line + 1] === LIT;

/** The soft light around the lit cells of the eye just painted. */
function halo(ctx: Ctx, s: EyeSpot, x0: number, y0: number, w: number, h: number): void {
  const colour = mix(s.p.e, s.bg, HALO_HI[s.halo]);
  const line = w + 2;
  for (let j = -1; j <= h; j++) {
    for (let i = -1; i <= w; i++) {
      const at = (j + 1) * line + i + 1;
      const [x, y] = [x0 + i, y0 + j];
      if (!EM[at] && x >= 0 && y >= 0 && x < s.w && y < s.h && lit(at, line)) Px(ctx, x, y, colour);
    }
  }
}
