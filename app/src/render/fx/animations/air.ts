// Loops that fill the air of a wide scene. Their lowest rows are ground, which scenes with a ground of their own leave out. Every
// second copy is mirrored, so nothing may stand at the sides.
import { hash } from '../../../art/kit';
import { glow, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { Animation } from './library';

export const LOOP_W = 320;
export const LOOP_H = 180;
export const LOOP_GROUND = 24;
const SKY = LOOP_H - LOOP_GROUND;
const TURN = 2 * Math.PI;

/** Places from 0 to 1 that neither crowd nor leave gaps. */
const spread = (i: number, seed: number) => (0.618034 * i + hash(seed)) % 1;

/**
 * Flakes fall in short rows behind each other: when the loop is over, each stands where the one before it stood. The first comes into
 * sight and the last fades, so that no row shows.
 */
function flakes(ctx: Ctx, u: number, seed: number, rows: number, gap: number, big: boolean): void {
  for (let i = 0; i < rows; i++) {
    const n = 1 + Math.floor(3 * hash(2.9 * i + seed));
    const x = 10 + (LOOP_W - 20) * spread(i, seed);
    const from = -gap + (SKY + gap - (n - 1) * gap) * hash(3.3 * i + 2 * seed);
    const bend = TURN * hash(4.1 * i + seed);
    // Each row has its own beat, or all would come and go together.
    const beat = (u + hash(5.7 * i + seed)) % 1;
    for (let k = 0; k < n; k++) {
      const way = (k + beat) / n;
      const y = Math.floor(from + (k + beat) * gap);
      if (y >= SKY) continue;
      const side = 5 * Math.sin(y / 7.5 + bend);
      ctx.globalAlpha = Math.min(1, 4 * way, 4 * (1 - way)) * (big ? 1 : 0.75);
      R(ctx, Math.floor(x + side), y, big ? 2 : 1, big ? 2 : 1, '#ffffff');
    }
  }
  ctx.globalAlpha = 1;
}

const snow: Animation = {
  w: LOOP_W,
  h: LOOP_H,
  seconds: 1.4,
  paint(ctx, u, seed) {
    R(ctx, 0, SKY, LOOP_W, LOOP_GROUND, '#eef4fa');
    flakes(ctx, u, seed + 10, 44, 16, false);
    flakes(ctx, u, seed + 20, 9, 32, true);
  },
};

const INSECTS = 22;

/** Each glows up and dies away once in the loop, on its own little round. */
function insect(ctx: Ctx, u: number, i: number, seed: number): void {
  const [h1, h2, h3] = [hash(1.3 * i + seed), hash(2.7 * i + seed), hash(5.1 * i + seed)];
  const own = u + h3;
  const light = Math.max(0, Math.sin(TURN * own)) ** 1.3;
  if (light < 0.06) return;
  // Most keep low, over grass and water.
  const x = 12 + (LOOP_W - 24) * spread(i, seed) + 3.5 * Math.sin(TURN * (own + h2));
  const y = SKY - 8 - 88 * h2 ** 1.6 + 2.5 * Math.cos(TURN * (own + h1));
  const [cx, cy] = [Math.round(x), Math.round(y)];
  const r = i % 4 ? 3 : 4;
  ctx.globalAlpha = 0.6 * light;
  ctx.drawImage(glow(r, '#a8d848', 3), cx - r, cy - r);
  ctx.globalAlpha = light;
  P(ctx, cx, cy, '#f0ffa0');
  ctx.globalAlpha = 1;
}

const fireflies: Animation = {
  w: LOOP_W,
  h: LOOP_H,
  seconds: 3.6,
  paint(ctx, u, seed) {
    for (let i = 0; i < INSECTS; i++) insect(ctx, u, i, seed);
  },
};

export const airLoops: Readonly<Record<string, Animation>> = { 'weather/snow': snow, 'weather/fireflies': fireflies };
