// The still land of the fields: the forest behind the terraces, the farm path through them, and the meadow before them that ends the
// picture.
import { hash, hash2, mix, round } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { SeasonPalette } from '../../../art/sky';
import type { Ctx } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import { TALL_H, TALL_W } from '../../surface';
import { softPatch, tuft } from '../grass';

const { floor, sin } = Math;

/** First row of the farm path, and its height; the robot walks along its middle. */
const PATH = 222;
const PATH_H = 16;
const FEET = CONFIG.LAYOUT.fieldsFeetY;
/** From here down the meadow shows below the last terrace. */
const MEADOW = 284;

export function forest(ctx: Ctx, { near }: SeasonPalette): void {
  for (let x = 0; x < TALL_W; x++) {
    const top = 140 + round(3 * sin(0.11 * x) + 2 * sin(0.37 * x)) - floor(4 * hash(floor(x / 6)));
    for (let y = top; y <= 155; y++) {
      const tone = near[floor(near.length * hash2(floor((x + 2 * (y % 2)) / 4), floor(y / 3)))];
      P(ctx, x, y, y === top ? mix(near[0], '#ffffff', 0.2) : tone);
    }
  }
}

export function path(ctx: Ctx, { snow, grass, grassD }: SeasonPalette): void {
  R(ctx, 0, PATH, TALL_W, PATH_H, '#b89a6a');
  R(ctx, 0, PATH, TALL_W, 2, snow ? '#ffffff' : grass);
  for (let i = 0; i < 120; i++) {
    const [x, y] = [floor(TALL_W * hash(5.5 * i)), 224 + floor(12 * hash(2.1 * i))];
    P(ctx, x, y, hash(i) > 0.5 ? '#a2845a' : '#cfb284');
  }
  for (const y of [FEET - 3, FEET + 3]) R(ctx, 0, y, TALL_W, 1, '#a88a5c');
  R(ctx, 0, PATH + PATH_H - 2, TALL_W, 2, snow ? '#ffffff' : grassD);
  if (!snow) return;
  for (let i = 0; i < 60; i++) R(ctx, floor(TALL_W * hash(9.9 * i)), 224 + floor(12 * hash(1.1 * i)), 2, 1, '#f4f8ff');
}

/** Grass under the path's lower edge, where the next terrace begins in a wave. */
export const verge = (ctx: Ctx, { snow, grassD }: SeasonPalette): void =>
  R(ctx, 0, PATH + PATH_H - 4, TALL_W, 8, snow ? '#ffffff' : grassD);

/** The viewer's own bank. Its last rows stay calm: in a tall window the ground runs on below them. */
export function meadow(ctx: Ctx, sn: SeasonPalette): void {
  const [light, dark] = [mix(sn.grass, sn.grassL, 0.45), mix(sn.grass, sn.grassD, 0.3)];
  R(ctx, 0, MEADOW, TALL_W, TALL_H - MEADOW, sn.grass);
  for (let i = 0; i < 30; i++) {
    const [x, y] = [floor(TALL_W * hash(5.7 * i + 1)), 293 + floor(24 * hash(7.9 * i))];
    const wide = 4 + floor(8 * hash(3.1 * i));
    const tone = hash(1.9 * i) > 0.5 ? light : dark;
    softPatch(ctx, x, y, wide, tone);
  }
  for (let i = 0; i < 44; i++) {
    const [x, y] = [floor(TALL_W * hash(6.37 * i + 0.3)), 294 + floor(24 * hash(9.7 * i))];
    tuft(ctx, x, y, i, sn);
  }
  const { flower } = sn;
  for (let i = 0; i < 18 && flower.length; i++) {
    const [x, y] = [floor(TALL_W * hash(8.3 * i + 2)), 294 + floor(18 * hash(4.9 * i))];
    P(ctx, x, y - 1, flower[i % flower.length]);
    P(ctx, x, y, sn.grassD);
  }
}
