// The strip's level crossing, in two passes around the train: the road beyond the line with who waits there, and the near side with its
// barrier. Crossings differ by their number along the line.
import { clamp, hash, mix, round } from '../../../art/kit';
import { pal } from '../../../art/land';
import { blob } from '../../../art/land/trees';
import { glow, R } from '../../../art/pixels';
import { recent } from '../../../art/recent';
import { type Ctx, Surface } from '../../../art/surface';
import { wrap } from '../../../core/wrap';
import { env } from '../../light/env';
import { H } from '../../surface';
import { frame } from '../../traces';
import { gateUnit, litLamp } from './gate';
import { XING } from './state';
import { carFront, carRear, cyclist, kidBack } from './waiting';

const ROAD = '#6a6a72';
const LIGHT = '#84848c';
const DARK = '#56565e';

/** Rows over which the far road is seen, and the bushes around its end: how far aside, how high, how large. */
const ROAD_ROWS = 14;
const THICKET = [
  [-13, 8, 3],
  [14, 8, 3],
  [-8, 13, 4],
  [10, 13, 4],
  [-3, 17, 5],
  [4, 16, 5],
] as const;

/** What shines before the train after dark: the gate's lamps, and the waiting car's. */
const XL = { gate: null as readonly [number, number] | null, tails: [] as (readonly [number, number])[] };

const kept = recent<Surface>(4);

/** The roads' middle columns in their pictures, and the row after the rails'. */
export const FAR_W = 40;
export const FAR_H = 26;

/** The road as it comes over the line and winds away between hedges; its last row but one is the rails'. Wheels run over it. */
export const farRoad = (left: boolean, season: string): Surface =>
  kept.get(`far|${left}|${season}`, () => {
    const picture = new Surface(2 * FAR_W, FAR_H + 1);
    const x = picture.getContext();
    const rail = FAR_H - 1;
    const { snow, g, gD } = pal(season);
    const body = snow ? '#dbe4ee' : mix(gD, '#3a6a3c', 0.45);
    const leaves = [body, mix(body, snow ? '#a9b8c8' : '#24402c', 0.3), mix(body, snow ? '#ffffff' : g, 0.5)];
    const bend = (k: number) => FAR_W + round((left ? -1 : 1) * 0.07 * k * k);
    for (let k = ROAD_ROWS; k >= 0; k--) {
      const half = round(8 - 0.34 * k);
      R(x, bend(k) - half - 2, rail - k, 2 * half + 4, 1, snow ? '#e4ebf2' : gD);
      R(x, bend(k) - half, rail - k, 2 * half, 1, snow ? '#b9c8de' : ROAD);
      R(x, bend(k) - half, rail - k, 1, 1, snow ? '#ffffff' : LIGHT);
      R(x, bend(k) + half - 1, rail - k, 1, 1, snow ? '#8fa2c0' : DARK);
    }
    // A thicket hides where it goes.
    for (const [dx, k, r] of THICKET)
      blob(x, bend(ROAD_ROWS) + (left ? -dx : dx), rail - k, r, leaves, 3 * dx + k, 0.8);
    R(x, FAR_W - 12, rail - 2, 24, 4, ROAD);
    // The rails lie in it.
    R(x, FAR_W - 12, rail - 1, 24, 1, '#d4d4dc');
    R(x, FAR_W - 12, rail, 24, 1, '#4a4a54');
    return picture;
  });

export const NEAR_W = 32;
/** Columns by which the near road grows on each side with every row. */
const WIDENS = 0.55;

/** The road before the line, wider and wider down to the picture's edge. */
export const nearRoad = (h: number, snow: boolean): Surface =>
  kept.get(`near|${h}|${snow}`, () => {
    const picture = new Surface(2 * NEAR_W, h);
    const x = picture.getContext();
    const [body, worn, line] = snow ? ['#d3dff0', '#9fb2d0', '#ffffff'] : ['#4c4a50', '#57555b', '#d8d4c4'];
    for (let Y = 0; Y < h; Y++) {
      const half = Math.min(NEAR_W, round(11 + WIDENS * Y));
      R(x, NEAR_W - half, Y, 2 * half, 1, body);
      // Wheels have polished two tracks.
      for (const side of [-1, 1]) R(x, NEAR_W + round(0.5 * side * half) - 1, Y, 3, 1, worn);
      if (Y % 6 > 1) for (const at of [NEAR_W - half + 1, NEAR_W + half - 2]) R(x, at, Y, 1, 1, line);
    }
    R(x, NEAR_W - 10, 3, 20, 1, line);
    return picture;
  });

function back(ctx: Ctx, X: number, rail: number, t: number, n: number, r: number, small: boolean): void {
  const { g, flash, u } = XING;
  XL.gate = null;
  XL.tails.length = 0;
  ctx.drawImage(farRoad(r < 0.5, frame.season), X - FAR_W, rail - FAR_H + 1);
  gateUnit(ctx, X + 11, rail - 3, 20, g, flash, t, -1, small ? 0 : 18, false);
  // He watches trains: his way over the line would lead through the ditch.
  kidBack(ctx, X + 28, rail - 4, wrap(n + 1, 12), false);
  if (!u) fromBeyond(ctx, X, rail, n);
}

/** The road is too narrow for two: a car waits on one side of the line, at the next crossing on the other. */
const carBeyond = (n: number) => n % 2 === 0;

/** The car beyond the line: once the train is past it comes over it, nearer than the ground before it, and out of the picture. */
export function fromBeyond(ctx: Ctx, X: number, rail: number, n: number): void {
  if (!carBeyond(n)) return;
  const row = rail - 6 + round(XING.u * (H - rail + 16));
  carFront(ctx, X - 5, row, hash(3.3 * n) < 0.5 ? '#e8e8ec' : '#4a7aa8');
}

const CARS = ['#c8343e', '#e8e8ec', '#3a5a8a', '#e8c040'];

/** Rows beyond the line over which they are lost to sight. */
const FADES = 8;

/** Those on the near side; they cross upward once the train is past. */
function nearGroup(ctx: Ctx, X: number, rail: number, n: number, r: number): void {
  const { u } = XING;
  const ny = H - 1 - round(u * (H - rail + 14));
  const left = clamp((ny - rail + 6) / FADES, 0, 1);
  if (!left) return;
  ctx.globalAlpha = left;
  if (!carBeyond(n)) {
    carRear(ctx, X - 6, ny + 1, CARS[wrap(3 * n + 1, 4)]);
    if (env.dark > 0.3) XL.tails.push([X - 4, ny - 6], [X + 6, ny - 6]);
  }
  for (let i = 0; i < 3; i++) {
    kidBack(ctx, X + 12 + 4 * i, H - 3 - round(u * (H - rail + 10)) + (i % 2), wrap(n + i, 12), true);
  }
  if (r > 0.4) cyclist(ctx, X - 22, H - 4 - round(u * (H - rail)));
  ctx.globalAlpha = 1;
}

function front(ctx: Ctx, X: number, rail: number, t: number, n: number, r: number, small: boolean): void {
  ctx.drawImage(nearRoad(H - rail - 2, frame.season === 'winter'), X - NEAR_W, rail + 2);
  nearGroup(ctx, X, rail, n, r);
  const { g, flash } = XING;
  XL.gate = gateUnit(ctx, X - 17, H - 3, Math.min(30, H - rail + 12), g, flash, t, 1, small ? 0 : 28, true);
}

/** `back` before the train, `front` after it; X is the crossing's middle, n its number along the line. */
export function crossingDraw(ctx: Ctx, X: number, rail: number, t: number, pass: 'back' | 'front', n: number): void {
  const r = hash(3.3 * n);
  const small = hash(7.13 * n + 1.1) < 0.4;
  (pass === 'back' ? back : front)(ctx, X, rail, t, n, r, small);
}

/** Added to the lit picture. */
export function crossingLights(ctx: Ctx, t: number): void {
  const { dark } = env;
  if (!XING.flash && dark < 0.3) return;
  ctx.globalCompositeOperation = 'lighter';
  if (XL.gate && XING.flash) {
    const lamp = XL.gate[0] + (litLamp(t) ? 3 : -3);
    ctx.globalAlpha = 0.45 + 0.45 * dark;
    ctx.drawImage(glow(5, '#ff3a2a', 3), lamp - 5, XL.gate[1] - 5);
  }
  if (dark > 0.3) {
    ctx.globalAlpha = 0.6 * dark;
    for (const [x, y] of XL.tails) R(ctx, x, y, 2, 1, '#ff3a2a');
  }
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}
