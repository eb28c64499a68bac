// The parts of a building site: plot, sign, stakes, foundation stones, beams, posts, roof truss, frame and scaffold.
// Everything is in a stage's own coordinates, in which the finished picture lies at (OX, OY).
import { clamp, hash, lerp } from '../../kit';
import { line, P, R } from '../../pixels';
import type { Ctx } from '../../surface';
import { round } from '../walls';
import { W } from './kit';
import type { SiteRef } from './reference';

export const OX = 6;
export const OY = 8;

/** The columns of the posts. */
export function posts({ x0, x1 }: SiteRef): number[] {
  const n = Math.max(2, round((x1 - x0) / 9) + 1);
  return Array.from({ length: n }, (_, i) => OX + x0 + 1 + round((i * (x1 - x0 - 2)) / (n - 1)));
}

/** The cleared patch from column `a` to `b`. */
export function lot(x: Ctx, a: number, b: number, G: number): void {
  x.globalAlpha = 0.85;
  R(x, a - 1, G - 1, b - a + 3, 2, W.soil);
  R(x, a + 1, G - 2, b - a - 1, 1, W.soil);
  x.globalAlpha = 1;
  for (let c = a; c <= b; c++) {
    const v = hash(1.7 * c);
    if (v < 0.3) P(x, c, G - 1, W.soilD);
    else if (v < 0.42) P(x, c, G, W.soilD);
    else if (v > 0.93) P(x, c, G - 2, W.stoneL);
  }
}

/** The notice that something is being built here. */
export function sign(x: Ctx, X: number, G: number): void {
  R(x, X, G - 9, 1, 9, W.rawD);
  R(x, X - 3, G - 13, 8, 6, '#f4f0e4');
  R(x, X - 3, G - 13, 8, 1, '#d8402a');
  R(x, X - 3, G - 8, 8, 1, '#d8402a');
  for (const [c, r] of [
    [-2, 11],
    [-1, 11],
    [1, 11],
    [3, 11],
    [-2, 10],
    [1, 10],
    [2, 10],
  ]) {
    P(x, X + c, G - r, '#2a2228');
  }
}

export function stake(x: Ctx, X: number, Y: number): void {
  R(x, X, Y - 4, 1, 5, W.raw);
  P(x, X, Y - 4, '#ffffff');
  P(x, X, Y + 1, W.soilD);
}

export function stoneAt(x: Ctx, X: number, G: number): void {
  R(x, X - 1, G - 2, 3, 2, W.stone);
  R(x, X - 1, G - 2, 3, 1, W.stoneL);
  P(x, X + 1, G - 1, W.stoneD);
}

/** A beam from column `x0` to `x1`. */
export function beam(x: Ctx, x0: number, x1: number, Y: number, th: number): void {
  const w = x1 - x0 + 1;
  R(x, x0, Y, w, th, W.raw);
  if (th > 1) R(x, x0, Y + th - 1, w, 1, W.rawD);
  R(x, x0, Y, w, 1, W.rawL);
}

/** A post from row `top` down to the row above `bottom`. */
export function post(x: Ctx, X: number, top: number, bottom: number): void {
  if (bottom <= top) return;
  R(x, X, top, 1, bottom - top, W.raw);
  R(x, X + 1, top, 1, bottom - top, W.rawD);
  P(x, X, top, W.rawL);
}

/** The roof's timbers over the wall-top row `Y`, grown to the fraction `k`. */
export function truss(x: Ctx, ref: SiteRef, Y: number, k: number): void {
  if (k <= 0) return;
  const [a, b, c] = [OX + ref.x0 + 2, OX + ref.x1 - 2, OX + ref.ax];
  const r = OY + ref.y0 + 1;
  post(x, c, round(Y - (Y - r) * k), Y);
  for (const foot of [a, b]) line(x, foot, Y - 1, round(lerp(foot, c, k)), round(lerp(Y - 1, r, k)), W.rawD);
  if (k < 1) return;
  R(x, c - 1, r - 1, 3, 1, W.raw);
  for (const foot of [a, b]) post(x, round((foot + c) / 2), round((Y + r) / 2), Y);
}

/** How far a part has come that grows while the whole goes from `from` to `to`. */
const share = (k: number, from: number, to: number) => clamp((k - from) / (to - from), 0, 1);

/** The raw frame grown to the fraction `k`: posts on their sill from left to right, then the plate, then the roof. */
export function frameAll(x: Ctx, ref: SiteRef, G: number, Y: number, k: number, roof: boolean): void {
  const at = posts(ref);
  const [first, last] = [at[0], at[at.length - 1]];
  const foot = G - 3;
  const raised = roof ? 0.6 : 0.8;
  at.forEach((c, i) => {
    const begin = (raised / 3) * (i / (at.length - 1));
    post(x, c, round(lerp(foot, Y, share(k, begin, begin + (raised * 2) / 3))), foot);
  });
  beam(x, first - 1, last + 1, foot, 2);
  if (k >= raised && foot - Y > 14) R(x, first, round((foot + Y) / 2), last - first + 2, 1, W.rawD);
  const plate = share(k, raised, roof ? 0.76 : 1);
  if (plate) beam(x, first - 1, round(lerp(first, last + 1, plate)), Y, 2);
  if (roof) truss(x, ref, Y, share(k, 0.76, 1));
}

function pole(x: Ctx, X: number, top: number, G: number): void {
  R(x, X, top, 1, G - top + 1, W.bam);
  P(x, X, top, W.bamL);
  for (let y = top + 3; y <= G; y += 4) P(x, X, y, W.bamD);
}

/**
 * The bamboo scaffold: both decks from first to last, and its two end poles. Below a share of 1 some of the poles between them are missing.
 */
export function scaffold(x: Ctx, ref: SiteRef, G: number, deck: number, share: number): void {
  const [a, b] = [OX + ref.x0 - 3, OX + ref.x1 + 3];
  const all: number[] = [];
  for (let c = a; c < b - 6; c += 13) all.push(c);
  all.push(b);
  const poles = all.filter((_, i) => i === 0 || i === all.length - 1 || share >= 1 || hash(3.1 * i) < share);
  const [lower, upper] = [G - round(deck / 2), G - deck];
  for (const c of poles) pole(x, c, G - deck - 7, G);
  const last = poles.length - 1;
  line(x, poles[0], G, poles[1], lower, W.bamD);
  if (last > 1) line(x, poles[last], lower, poles[last - 1], upper, W.bamD);
  for (const level of [lower, upper]) {
    R(x, a - 1, level, b - a + 3, 1, W.bamD);
    R(x, a, level - 2, b - a + 1, 2, W.raw);
    R(x, a, level - 2, b - a + 1, 1, W.rawL);
    for (const c of poles) {
      P(x, c - 1, level - 1, W.rope);
      P(x, c + 1, level, W.ropeD);
    }
  }
}
