// Rain and fog on the ground of the tall view: puddles with their ripples, and the fog that thickens toward the distance. What falls
// from the sky is in weather/overlay.ts.
import { lerp, mix } from '../../art/kit';
import { ell, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import type { View } from '../../core/records/view';
import { sceneFrom } from '../surface';
import { frame } from '../traces';
import { fogBanks, hazeAt, layFog, wispsAt } from '../weather/fog-masks';
import { WXS } from '../weather/state';
import { dropRing } from '../weather/wet';
import { env } from './env';
import { turnedColour } from './turn';

/** Middle column, row, half width, and rows beyond the middle one: the last lies in the grass, nearer to the viewer. */
const PUDDLES = [
  [44, 171, 9, 1],
  [112, 168, 7, 1],
  [156, 172, 6, 1],
  [122, 216, 15, 3],
] as const;

/** The windows of the train, as the water shows them. */
function lampsIn(ctx: Ctx, x: number, y: number): void {
  ctx.globalAlpha = 0.7 * env.dark;
  for (const dx of [-8, -2, 5]) R(ctx, x + dx, y - 1, 2, 3, '#ffc878');
}

/** `share`: how far the puddles have come. */
export function rain(ctx: Ctx, view: View, t: number, share = 1): void {
  if (view.scene !== 'station' && view.scene !== 'night') return;
  // By night it is what has most of the sky's light.
  const water = mix(mix(turnedColour('mid'), '#3a4258', 0.35), '#7c92d0', 0.45 * env.dark);
  const sheen = mix(turnedColour('hor'), '#ffffff', 0.4);
  PUDDLES.forEach(([x, y, r, deep], i) => {
    ctx.globalAlpha = 0.55 * share;
    ell(ctx, x, y, r, deep, water);
    ctx.globalAlpha = (0.7 - 0.5 * env.dark) * share;
    R(ctx, x - r + 2, y, Math.max(2, r - 2), 1, sheen);
    if (deep > 1) {
      R(ctx, x - r + 5, y - 2, r - 2, 1, sheen);
      R(ctx, x - 1, y + 1, r - 4, 1, sheen);
    }
    if (share < 1) return;
    if (deep > 1 && view.train) lampsIn(ctx, x, y);
    if (!frame.low) dropRing(ctx, x, y, r, t, i);
  });
  ctx.globalAlpha = 1;
}

type Bands = readonly (readonly [top: number, speed: number, strength: number])[];
/** Banks before the far land and on its water: pixels a second, and how much they hide. */
const FAR: Bands = [
  [78, 3, 0.55],
  [106, 4, 0.8],
  [134, 6, 0.85],
  [164, 9, 0.7],
];
/** Over the nearer land a little hangs above the ground. */
const NEAR: Bands = [
  [150, 8, 0.7],
  [196, 11, 0.5],
  [248, 15, 0.42],
];
type Laid = [top: number, from: number, strength: number];
const slots = (n: number) => Array.from({ length: n }, (): Laid => [0, 0, 0]);
const laid = [slots(FAR.length), slots(NEAR.length)];
const BANK = 40;
const VEIL = 0.12;

/** Below the far mountains it is thickest; the ground in front stays readable. */
const hazeIn = (y: number, fog: number) => 1 - (1 - fog * (y < 60 ? 0 : hazeAt(y, 138, 90, 0.34))) * (1 - fog * VEIL);

/**
 * At home village and station are one picture: from the roofs down to the platform it fades, as the hills do in the strip, and the lamps of the
 * night shine through.
 */
const VILLAGE = { row: 108, spread: 66, day: 0.5, night: 0.6 };
const beforeVillage = (y: number) =>
  WXS.fogK * hazeAt(y, VILLAGE.row, VILLAGE.spread, lerp(VILLAGE.day, VILLAGE.night, env.dark));

function place(set: Bands, into: Laid[], t: number, strength: number): void {
  set.forEach(([top, speed, alpha], i) => {
    const bank = into[i];
    bank[0] = top;
    bank[1] = t * speed + 97 * i - sceneFrom;
    bank[2] = alpha * strength;
  });
}

/** Lies between the planes of a scene, before each a part of it. In quiet mode it doesn't drift. */
export function fog(t: number, full: number): void {
  const near = full < 0.5;
  const thin = full * WXS.fogK * wispsAt(env.dark);
  const bands = laid[near ? 1 : 0];
  place(near ? NEAR : FAR, bands, frame.low ? 0 : t, (near ? 1.3 : 1) * full * WXS.fogK);
  const hazed = (y: number) => (near ? beforeVillage(y) : hazeIn(y, thin));
  layFog(fogBanks(BANK), env.fog, bands, hazed, env.dark);
}
