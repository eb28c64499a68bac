// Thatched roofs, steep ones seen from the gable and hipped ones under a heavy ridge, and the farmhouse that wears one.
import { hash } from '../../../art/kit';
import { line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { w21Farm } from '../details/farm';
import { unlit } from '../street/kit';
import type { StreetKit } from '../street/types';
import { vSeason } from './seasons';

const { max, round } = Math;

export type Thatch = 'gassho' | 'kaya';

/** A roof whose last row is `by` − 1. */
interface Roof {
  cx: number;
  top: number;
  w: number;
  h: number;
  base: string;
  snow: boolean;
}
const DARK = '#6a5a3e';
const LIGHT = '#b8a07a';
const MOSS = '#6a7a3e';

/** An A-frame: a slope on each side of its ridge, under snow a bright and a shaded one. */
function gassho(ctx: Ctx, { cx, top, w, h, base, snow }: Roof): void {
  for (let i = 0; i < h; i++) {
    const y = top + i;
    const hw = round(((w / 2) * (i + 1)) / h);
    const [left, right] = [round(cx - hw), round(cx + hw - 1)];
    R(ctx, left, y, 2 * hw, 1, i % 3 ? base : LIGHT);
    P(ctx, left, y, DARK);
    P(ctx, right, y, DARK);
    if (snow && i < h - 2) {
      R(ctx, left, y, max(1, hw - 2), 1, i % 2 ? '#ffffff' : '#eef4fa');
      R(ctx, round(cx + 2), y, max(1, hw - 2), 1, i % 2 ? '#dfe8f2' : '#e8eef6');
    }
    if (!snow && hash(3.1 * i + cx) < 0.3) P(ctx, round(cx - hw + 1 + hash(i + cx) * (2 * hw - 2)), y, MOSS);
  }
  R(ctx, round(cx - w / 2) - 1, top + h - 1, w + 2, 2, snow ? '#e8eef6' : DARK);
}

/** The ridge under its crossed timbers, a smoke hole below. */
function ridgeCap(ctx: Ctx, cx: number, top: number, ridge: number): void {
  R(ctx, round(cx - ridge / 2) - 1, top - 2, ridge + 2, 2, '#3a2e24');
  R(ctx, round(cx - 3), top + 1, 6, 3, '#4a3e2e');
  for (let j = 0; j < 3; j++) {
    const kx = round(cx - ridge / 2 + 2 + (j * (ridge - 4)) / 2);
    line(ctx, kx - 1, top - 4, kx + 1, top - 1, '#2a2420');
    line(ctx, kx + 1, top - 4, kx - 1, top - 1, '#2a2420');
  }
}

function hipped(ctx: Ctx, { cx, top, w, h, base, snow }: Roof): void {
  const ridge = round(0.45 * w);
  for (let i = 0; i < h; i++) {
    const y = top + i;
    const ww = round(ridge + ((w + 6 - ridge) * i) / (h - 1));
    const left = round(cx - ww / 2);
    R(ctx, left, y, ww, 1, i === h - 1 ? DARK : i % 3 === 1 ? LIGHT : base);
    if (snow && i < h - 3) R(ctx, left + 1, y, ww - 2, 1, i % 2 ? '#ffffff' : '#e8eef6');
    if (!snow && hash(2.3 * i + cx) < 0.35) P(ctx, round(cx - ww / 2 + 1 + hash(7 * i + cx) * (ww - 2)), y, MOSS);
  }
  ridgeCap(ctx, cx, top, ridge);
}

/** A thatched roof centred on `cx` over the rows `by` − h … `by` − 1; answers its top row. */
export function thatch(
  kit: Pick<StreetKit, 'season' | 'Sn'>,
  ctx: Ctx,
  cx: number,
  by: number,
  w: number,
  h: number,
  kind: Thatch,
): number {
  const base = vSeason(kit) === 'summer' ? '#8a7a56' : '#9a8460';
  const roof = { cx, top: by - h, w, h, base, snow: kit.Sn.snow === true };
  if (kind === 'gassho') gassho(ctx, roof);
  else hipped(ctx, roof);
  return roof.top;
}

/** A thatched farmhouse before the street, on row 200; answers its roof's top row. */
export function farmhouse(kit: StreetKit, X: number, w: number, wallH: number, roofH: number): number {
  const { fx, emx } = kit;
  const top = 200 - wallH;
  unlit(kit, X, top, w, wallH);
  R(fx, X, top, w, wallH, '#d8c8a4');
  for (let x = X; x < X + w; x += 9) R(fx, x, top, Math.min(2, X + w - x), wallH, '#4a3426');
  R(fx, X, top, w, 2, '#4a3426');
  for (let x = X + 4; x < X + w - 8; x += 14) {
    R(fx, x, top + 4, 8, 7, '#f2ead6');
    R(emx, x, top + 4, 8, 7, '#ffd8a0');
    R(fx, x + 4, top + 4, 1, 7, '#c8b090');
    emx.clearRect(x + 4, top + 4, 1, 7);
  }
  R(fx, X - 2, 197, w + 4, 3, '#6a4a32');
  R(fx, X - 2, 197, w + 4, 1, '#8a6a48');
  const roofTop = thatch(kit, fx, X + w / 2, top + 1, w + 8, roofH, 'kaya');
  w21Farm(kit, fx, X, top, w, roofTop);
  return roofTop;
}
