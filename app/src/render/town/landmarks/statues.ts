// The great Buddha in patina bronze, and the red-and-white broadcast mast.
import { line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { RR } from './brush';

const { round, floor, max } = Math;

const BRONZE = '#5b8c85';
const LIT = '#80b0a6';
const SHADE = '#3e6660';
const DEEP = '#2c4a46';

/** Places in fortieths of the height, right of the middle and above the foot. */
type Piece = readonly [x: number, y: number, w: number, h: number, colour: string];

const LAP_AND_BODY: readonly Piece[] = [
  [0, 7, 17, 5, BRONZE],
  [4, 6, 12, 3, SHADE],
  [-6, 8, 8, 2, LIT],
  [0, 17, 12, 10, BRONZE],
  [7, 16, 5, 9, SHADE],
];
const FOLDS = [
  [-9, 25, 2, 12],
  [9, 25, 3, 12],
  [-3, 26, 0, 21],
  [3, 26, 0, 21],
] as const;
const HANDS: readonly Piece[] = [
  [0, 11, 5, 2, SHADE],
  [-1, 11.5, 4, 1.2, BRONZE],
];
const HEAD: readonly Piece[] = [
  [0, 31.5, 6, 6.5, BRONZE],
  [-2, 32.5, 3, 4, LIT],
  [3, 30.5, 2, 4, SHADE],
  [0, 37.5, 4, 2.5, SHADE],
];

/** A seated great Buddha, pedestal included; details that would be mud at a small size are left out. */
export function buddha(x: Ctx, cx: number, by: number, h: number): void {
  const s = h / 40;
  const ovals = (pieces: readonly Piece[]) => {
    for (const [px, py, rx, ry, colour] of pieces) oval(x, cx + px * s, by - py * s, rx * s, ry * s, colour);
  };
  const box = (px: number, py: number, w: number, rows: number, colour: string) =>
    RR(x, cx + px * s, by - py * s, w * s, rows * s, colour);
  const at = (px: number, py: number) => [round(cx + px * s), round(by - py * s)] as const;

  ovals([[0, 2, 19, 2, '#8a8478']]);
  R(x, round(cx - 19 * s), by - 1, round(38 * s), 1, '#6a665c');
  ovals(LAP_AND_BODY);
  box(-11, 24, 1.2, 10, LIT);
  if (h >= 26) for (const [x0, y0, x1, y1] of FOLDS) line(x, ...at(x0, y0), ...at(x1, y1), SHADE);
  ovals(HANDS);
  box(-2, 12.5, 3, 0.6, LIT);
  box(-3, 28, 6, 3, BRONZE);
  ovals(HEAD);
  box(-7.5, 33, 1.5, 7, BRONZE);
  box(6, 33, 1.5, 7, SHADE);
  if (h < 30) return;
  for (let c = 0; c < 12; c++) {
    const [px, py] = [-5 + 2 * (c % 6), 37 - 1.8 * floor(c / 6)];
    // The outermost curls would float beside the head.
    if ((px / 6) ** 2 + ((py - 31.5) / 6.5) ** 2 < 1.05) P(x, ...at(px, py), c % 2 ? SHADE : LIT);
  }
  box(-3.5, 31, 2.5, 0.6, SHADE);
  // Half of this eye lies in the shade.
  box(1, 31, 2.5, 0.6, DEEP);
  P(x, ...at(0, 34), LIT);
  box(-1, 27.8, 2, 0.5, SHADE);
}

/** A lattice broadcast mast. Its lights are the caller's: it answers where the ring, the mast's top and the tip are. */
export function latTower(x: Ctx, cx: number, by: number, h: number): [x: number, y: number][] {
  const steel = '#c4c8d0';
  const shade = '#8a909c';
  const axis = round(cx);
  const top = by - h;
  const mastTop = top + round(0.26 * h);
  const base = max(3, round(0.085 * h));
  for (let y = mastTop; y < by; y++) {
    const half = round(1 + ((base - 1) * (y - mastTop)) / (by - mastTop));
    P(x, round(cx - half), y, steel);
    P(x, round(cx + half), y, steel);
    if (half <= 1) continue;
    const segment = max(4, round(1.6 * half));
    const k = (y - mastTop) % segment;
    const d = round((2 * half * k) / segment);
    P(x, round(cx - half + d), y, shade);
    P(x, round(cx + half - d), y, shade);
    if (k === 0) R(x, round(cx - half), y, 2 * half + 1, 1, shade);
  }
  const ring = round(mastTop + 0.38 * (by - mastTop));
  const rw = max(2, round(0.55 * base));
  R(x, axis - rw, ring, 2 * rw + 1, 2, '#9aa0aa');
  P(x, axis - rw, ring, '#dfe2e8');
  for (let y = top; y < mastTop; y++) P(x, axis, y, floor((y - top) / max(2, h / 16)) % 2 ? '#b4bac6' : '#d8583a');
  R(x, axis - 1, mastTop, 3, 1, shade);
  return [
    [axis, ring + 1],
    [axis, mastTop],
    [axis, top],
  ];
}
