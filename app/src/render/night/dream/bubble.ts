// The bubble over the sleeping robot, in which his dreams follow one another through the night.
import { clamp, mk, round } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { wrap } from '../../../core/wrap';
import { inWide, W } from '../../surface';
import { CAM, robotDraw } from '../../traces';
import { friend, garden, pax } from './friends';
import { bridge, city, DREAM_H, DREAM_W, type Dream, sea } from './places';

/** The dreams in the order of the list; a night goes backwards through it. */
export const N20D: Readonly<Record<string, Dream>> = { bridge, city, sea, friend, garden, pax };
/** The names of all dreams. */
export const N20DL = Object.keys(N20D);

/** A cloud in moonlight: the lanterns are the picture's brightest lights. */
const PALE = '#8490d0';
const SHADE = '#5662a6';
const DROP = '#98a4de';
const ASLEEP = 1.5;
/** The cloud's size, and where in it the dream's window lies. */
const [CLOUD_W, CLOUD_H, IN_X, IN_Y] = [36, 25, 4, 4];
/** Its puffs: middle and radius. */
const PUFFS = [
  [8, 6, 6],
  [17, 5.5, 5.5],
  [27, 6, 6],
  [4.5, 13, 4.5],
  [31.5, 12, 4.5],
  [8, 18.5, 6],
  [18, 19, 5.5],
  [28, 18.5, 6],
];
/** What the cloud hides of each corner of the window, row by row. */
const CORNER = [4, 2, 1, 1];
/** Columns and rows from his feet to the cloud's corner and to the first drop. */
const PLACE = { x: -40, y: -61, drop: [-5, -30] } as const;

/** The night's `k`-th dream. */
export const dreamOf = (k: number, seed: number): string => {
  const n = N20DL.length;
  return N20DL[wrap(5 * k + 5 * seed, n)];
};

const picture = mk(DREAM_W, DREAM_H);

function show(ctx: Ctx, id: string, t: number, x: number, y: number, strength: number): void {
  const inside = picture.getContext();
  N20D[id](inside, t);
  CORNER.forEach((n, row) => {
    for (const y of [row, DREAM_H - 1 - row]) for (const x of [0, DREAM_W - n]) inside.clearRect(x, y, n, 1);
  });
  ctx.globalAlpha = strength;
  ctx.drawImage(picture, x, y);
}

/** From his head up to the cloud, in a bow toward its middle: a small drop, and ever larger ones. */
function trail(ctx: Ctx, x: number, y: number, middle: number, cloudEnd: number, t: number): void {
  const bob = (0.5 * t) % 1 >= 0.5 ? 1 : 0;
  const [wide, high] = [middle - x, cloudEnd + 3 - y];
  const n = clamp(round(-high / 11), 1, 4);
  for (let i = 0; i <= n; i++) {
    const u = i / (n + 0.4);
    const size = i ? Math.min(5, 3 + i) : 2;
    const [X, Y] = [round(x + wide * u * u), round(y + high * u) - (i ? bob : 0)];
    const corner = i ? 1 : 0;
    R(ctx, X, Y + corner, size, size - 2 * corner, DROP);
    R(ctx, X + corner, Y, size - 2 * corner, size, DROP);
  }
}

const inPuff = (x: number, y: number) =>
  PUFFS.some(([px, py, r]) => (x + 0.5 - px) ** 2 + (y + 0.5 - py) ** 2 <= r * r);
/** Painted once and without overlaps, which would show through each other while it fades in. */
let cloud: Surface | null = null;
function paintCloud(): Surface {
  const whole = mk(CLOUD_W, CLOUD_H);
  const ctx = whole.getContext();
  for (let y = 0; y < CLOUD_H; y++) {
    for (let x = 0; x < CLOUD_W; x++) {
      const filled = inPuff(x, y) || (x > 5 && x < 30 && y > 5 && y < 19);
      if (filled) P(ctx, x, y, inPuff(x, y + 1) && y < 19 ? PALE : SHADE);
    }
  }
  return whole;
}

/** Draws the bubble with the dream of the hour. His last words before it have the place to themselves. */
export function n20Dream(ctx: Ctx, { n20, robot }: View, t: number): void {
  const { fx, fy } = robotDraw;
  if (!n20 || n20.sleep < ASLEEP || fx === null || fy === null || robot?.talk) return;
  const [P0, F] = [n20.dreamSec || 150, n20.dreamFade || 4];
  const k = Math.floor(n20.sleep / P0);
  const into = n20.sleep - k * P0;
  const strength = clamp((n20.sleep - ASLEEP) / 2, 0, 1);
  const mixed = k > 0 ? clamp(into / F, 0, 1) : 1;
  const [X, Y] = [round(fx), round(fy)];
  const high = Y + PLACE.y;
  // A near camera shows less above him: there the cloud hangs lower, and beside his head.
  const low = Math.max(0, (inWide ? Math.ceil(CAM.oy / CAM.k) + 2 : 2) - high);
  const L = clamp(X + PLACE.x - Math.min(8, low), 1, W - CLOUD_W - 1);
  const T = high + low + round(Math.sin(0.9 * t));
  ctx.globalAlpha = strength;
  trail(ctx, X + PLACE.drop[0], Y + PLACE.drop[1], L + CLOUD_W / 2, T + CLOUD_H, t);
  cloud ??= paintCloud();
  ctx.drawImage(cloud, L, T);
  if (mixed < 1) show(ctx, dreamOf(k - 1, n20.seed), t, L + IN_X, T + IN_Y, strength);
  show(ctx, dreamOf(k, n20.seed), t, L + IN_X, T + IN_Y, strength * mixed);
  ctx.globalAlpha = 1;
}
