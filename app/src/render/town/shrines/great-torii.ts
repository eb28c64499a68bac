// The great gate that stands in the sea on six legs, and the shrine's galleries on their stilts.
import { hash, mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { darker } from '../../scenery/shades';
import { roofBand } from '../landmarks';
import type { StreetKit } from '../street/types';

const { floor, round } = Math;

const VERMILION = '#e0452b';
const BLACK = '#3a3430';

function post(ctx: Ctx, p: number, foot: number, h: number, shade: string): void {
  const legs = round(0.46 * h);
  for (const [x, colour] of [
    [p - 4, VERMILION],
    [p + 5, shade],
  ] as const) {
    R(ctx, x, foot - legs, 2, legs, colour);
    R(ctx, x, foot - legs - 1, 2, 1, BLACK);
  }
  R(ctx, p - 4, foot - legs + 3, 11, 1, VERMILION);
  R(ctx, p - 4, foot - round(0.45 * legs), 11, 1, shade);
  R(ctx, p, foot - h + 4, 3, h - 4, VERMILION);
  R(ctx, p + 2, foot - h + 4, 1, h - 4, shade);
}

/** The gate on its six legs; `w` and `h` are its size. */
export function p20GreatTorii(ctx: Ctx, cx: number, foot: number, w: number, h: number): void {
  const shade = darker(VERMILION, 0.28);
  const left = round(cx - w / 2);
  const right = left + w - 3;
  const top = foot - h;
  for (const p of [left, right]) post(ctx, p, foot, h, shade);
  R(ctx, left - 5, top + 2, w + 10, 3, VERMILION);
  R(ctx, left - 5, top + 4, w + 10, 1, shade);
  R(ctx, left - 6, top, w + 12, 2, BLACK);
  R(ctx, left - 6, top, w + 12, 1, '#5a5048');
  R(ctx, left - 8, top - 1, 3, 1, BLACK);
  R(ctx, left + w + 5, top - 1, 3, 1, BLACK);
  R(ctx, left - 3, top + 9, w + 6, 2, VERMILION);
  R(ctx, left - 3, top + 10, w + 6, 1, shade);
  R(ctx, round(cx) - 2, top + 5, 4, 4, BLACK);
  R(ctx, round(cx) - 1, top + 6, 2, 2, '#d4af37');
  for (const p of [left, right]) R(ctx, p - 4, foot - 1, 11, 1, '#5a2a22');
}

const POSTS = '#b8341f';

/** The hall that rises out of the galleries. */
function hall(ctx: Ctx, hx: number, [roof, , ridge]: readonly string[]): void {
  R(ctx, hx - 19, 148, 38, 20, '#e8dcc4');
  for (let x = hx - 19; x <= hx + 17; x += 9) R(ctx, x, 148, 2, 20, VERMILION);
  roofBand(ctx, hx, 135, 13, 28, 52, roof);
  R(ctx, hx - 14, 135, 28, 1, ridge);
}

function galleryRoof(ctx: Ctx, a: number, e: number, [roof, joint, ridge]: readonly string[]): void {
  for (let x = a - 2; x <= e + 2; x++) {
    R(ctx, x, 152, 1, 4, x % 3 ? roof : joint);
    P(ctx, x, 152, ridge);
    P(ctx, x, 156, '#3a3028');
  }
}

/** Stilts with their broken image in the water. */
function stilts(ctx: Ctx, a: number, e: number): void {
  for (let x = a + 3; x < e - 1; x += 8) {
    R(ctx, x, 170, 2, 9, '#4a3228');
    for (const y of [181, 183, 185, 187]) P(ctx, y % 4 === 3 ? x + 1 : x, y, '#3a4a58');
  }
  const wet = mix(VERMILION, '#1a2a3a', 0.5);
  for (let x = a; x < e; x += 3) if (hash(0.7 * x) < 0.5) R(ctx, x, 181 + floor(5 * hash(x)), 2, 1, wet);
}

/** Galleries over the water on the far layer, in the columns a … e. */
export function p20Gallery(kit: StreetKit, a: number, e: number): void {
  if (e - a < 50) return;
  const { bx: ctx, behind, Sn } = kit;
  const roofs = Sn.snow ? ['#f4f8fc', '#dfe8f2', '#ffffff'] : ['#6a5a4a', '#5e5042', '#8a7a66'];
  hall(ctx, a + round(0.36 * (e - a)), roofs);
  galleryRoof(ctx, a, e, roofs);
  R(ctx, a + 1, 157, e - a - 2, 11, '#3a2620');
  for (let x = a + 1; x < e - 1; x += 10) {
    R(ctx, x, 157, 2, 11, VERMILION);
    R(ctx, x + 1, 157, 1, 11, POSTS);
  }
  for (let x = a + 6; x < e - 4; x += 20) {
    P(ctx, x, 157, '#2a2226');
    R(ctx, x, 158, 2, 3, '#c8a050');
    R(behind.emx, x, 158, 2, 3, '#ffd890');
    behind.lights.push([x + 1, 160, 6, '#ffc870']);
  }
  R(ctx, a - 1, 168, e - a + 2, 2, '#8a5a3a');
  R(ctx, a - 1, 168, e - a + 2, 1, '#b07a4e');
  for (let x = a; x < e; x += 4) R(ctx, x, 163, 1, 5, VERMILION);
  R(ctx, a - 1, 163, e - a + 2, 1, VERMILION);
  R(ctx, a - 1, 165, e - a + 2, 1, POSTS);
  stilts(ctx, a, e);
}
