// The bore between two portals, cut open so that one looks in from the side: its lining, cables and niches, and the pools of light under
// its lamps.
import { hash, hex, mix, round } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import type { Ctx, Surface } from '../../../../art/surface';
import { type Bore, type Lining, WALLS } from './walls';

const { floor, max } = Math;

const LININGS: Readonly<Record<string, Lining | undefined>> & { readonly stone_arch: Lining } = {
  concrete_modern: ['#2a3040', '#3a4256', '#1c2130', '#4a5468'],
  brick_meiji: ['#33222a', '#46303a', '#1c1218', '#5a3a3a'],
  shrine_portal: ['#2c2e3c', '#3c3e50', '#1a1b24', '#4a4c5e'],
  stone_arch: ['#2e2c36', '#3e3c4a', '#1a1920', '#4c4a58'],
  coastal_rock: ['#24303a', '#33424e', '#151d24', '#5a6e7a'],
  timber: ['#261e1a', '#3a2c22', '#140f0c', '#4e3a2a'],
};

/** Rows from the vault to the rails. */
export const BORE_H = 52;

function rim(x: Ctx, b0: number, b1: number, vt: number, [cut, dark]: readonly string[], snow: boolean): void {
  for (let X = b0; X < b1; X++) {
    const top = vt - 2 - floor(3 * hash(0.71 * X));
    for (let Y = top; Y < vt; Y++) P(x, X, Y, (floor(X / 2) + Y) % 3 ? cut : dark);
    P(x, X, top, snow ? '#e8eef6' : '#a8a296');
  }
}

/** The wall curves away into shade at the crown, and lies in it at the floor. */
function shade(x: Ctx, b0: number, b1: number, vt: number, base: number, colour: string): void {
  for (let Y = vt; Y <= base; Y++) {
    const r = (Y - vt) / 53;
    const k = r < 0.17 ? 0.5 - 2.6 * r : r > 0.88 ? 0.3 : 0.18 * Math.abs(r - 0.5);
    R(x, b0, Y, b1 - b0, 1, mix(colour, '#05060a', k));
  }
}

function seeps({ x, b0, vt, lining }: Bore, b1: number, coast: boolean): void {
  const wet = mix(lining[0], '#080a10', 0.35);
  for (let X = b0 + 4; X < b1; X += 7 + floor(13 * hash(0.37 * X))) {
    const n = 6 + floor(26 * hash(1.3 * X));
    R(x, X, vt + 4, 1, n, wet);
    if (coast) P(x, X, vt + 4 + n, '#6a8494');
  }
}

function cables({ x, b0, bot, lining: [base, light] }: Bore, b1: number, rail: number, timber: boolean): void {
  const [upper, lower] = timber ? ['#1a1410', '#2a2018'] : ['#16181f', '#30303a'];
  const curb = mix(base, '#05060a', 0.15);
  for (let X = b0; X < b1; X++) {
    const at = (X - b0) % 12;
    const sag = round(1.4 * Math.sin((Math.PI * at) / 12));
    if (at === 0) R(x, X, rail - 31, 1, 3, '#14161e');
    P(x, X, rail - 30 + sag, upper);
    P(x, X, rail - 28 + sag, lower);
    if (timber) continue;
    P(x, X, bot, light);
    R(x, X, bot + 1, 1, 2, curb);
  }
}

const POOL = 18;
const BRIGHTER = new Float32Array((2 * POOL + 1) * (BORE_H + 1));
for (let dy = 0, i = 0; dy <= BORE_H; dy++) {
  for (let dx = -POOL; dx <= POOL; dx++, i++) {
    const e = Math.sqrt((dx * dx) / 324 + ((dy - 1) / 44) ** 2);
    const spot = dy > BORE_H - 3 ? 0.25 * max(0, 1 - Math.abs(dx) / 10) : 0;
    BRIGHTER[i] = e < 1 ? (1 - e) ** 1.7 * 0.42 + spot : 0;
  }
}

const toward = (v: number, to: number, share: number, plus: number) =>
  Math.min(255, round(v + (to - v) * share + plus));

/** Light on the wall below a lamp, its top row and column given in the picture's own pixels. */
function pool({ px, width }: Surface, X: number, Y: number, from: number, to: number, colour: string): void {
  const [r, g, b] = hex(colour);
  for (let dy = 0, i = 0; dy <= BORE_H; dy++) {
    for (let dx = -POOL; dx <= POOL; dx++, i++) {
      const k = BRIGHTER[i];
      if (!k || X + dx < from || X + dx >= to) continue;
      const at = (Y + dy) * width + X + dx;
      const p = px[at];
      const red = toward(p & 255, r, 0.55 * k, 6 * k);
      const green = toward((p >> 8) & 255, g, 0.5 * k, 4 * k);
      px[at] = 0xff000000 | (toward((p >> 16) & 255, b, 0.4 * k, 0) << 16) | (green << 8) | red;
    }
  }
}

/** Refuges in the wall, each under a green sign. */
function niches({ x, b0, lining }: Bore, b1: number, base: number): void {
  for (let X = b0 + 60; X < b1 - 20; X += 120) {
    R(x, X, base - 21, 8, 22, '#0e1016');
    R(x, X, base - 21, 8, 1, lining[1]);
    R(x, X + 2, base - 27, 3, 2, '#3ad87a');
  }
}

interface BoreWish {
  kind: string;
  /** The rock around it and its shade. */
  cut: readonly [string, string];
  snow: boolean;
  lamp: number;
  lc: string;
}

/** Paints columns b0 to b1 - 1. `left` and `top` are where the picture's own first pixel lies for `x`. */
export function* tunBore(
  x: Ctx,
  picture: Surface,
  [left, top]: readonly [number, number],
  b0: number,
  b1: number,
  base: number,
  { kind, cut, snow, lamp, lc }: BoreWish,
): Generator<void> {
  const [vt, bot] = [base - BORE_H, base - 7];
  rim(x, b0, b1, vt, cut, snow);
  if (b1 <= b0) return;
  const lining = LININGS[kind] ?? LININGS.stone_arch;
  const bore: Bore = { x, b0, vt, bot, lining };
  shade(x, b0, b1, vt, base, lining[0]);
  const wall = WALLS[kind];
  for (let X = b0; X < b1; X++) {
    wall?.(bore, X, X - b0);
    if ((X - b0) % 240 === 239) yield;
  }
  if (kind === 'stone_arch' || kind === 'coastal_rock') seeps(bore, b1, kind === 'coastal_rock');
  cables(bore, b1, base, kind === 'timber');
  yield;
  for (let X = b0 + 12; X < b1 - 8; X += lamp) pool(picture, X - left, vt - top, b0 - left, b1 - left, lc);
  picture.touch();
  if (kind === 'concrete_modern') niches(bore, b1, base);
}
