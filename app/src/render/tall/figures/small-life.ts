// Small life of the tall station: the cat, the wires in the wind with birds on them, dragonflies by day and fireflies at night.
import { hash, mix, round, smooth } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { SkyEnv } from '../../../art/sky';
import { cat } from '../../../art/small-things';
import type { Ctx } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import type { View } from '../../../core/records/view';
import { wrap } from '../../../core/wrap';
import { env } from '../../light/env';
import { type ActorOptions, acAnimal, acOk, robNear } from '../../shared/figures/people';
import { TALL_WIRES, tallWireRow } from '../../shared/station/small-props';
import { TALL_W } from '../../surface';
import { WXS } from '../../weather/state';
import { stationCovers } from '../station/layer';

const { floor, sin } = Math;

/** One record for all; the rigs read it at once. */
const pose: ActorOptions = { anim: 'idle', t: 0, dir: 1, id: '', variant: 0, shadow: true, react: 0 };

function animal(x: Ctx, kind: string, id: string, X: number, Y: number, anim: string, t: number, dir = 1): boolean {
  pose.anim = anim;
  pose.t = t;
  pose.dir = dir;
  pose.id = id;
  return !!acAnimal(x, X, Y, kind, pose);
}

function stationMasterCap(x: Ctx): void {
  R(x, 131, 162, 5, 2, '#2a3a6a');
  P(x, 131, 162, '#3c4c84');
  R(x, 131, 164, 5, 1, '#c83a3a');
  R(x, 134, 165, 3, 1, '#1a2448');
  P(x, 133, 162, '#f0c860');
}

export function drawCat(x: Ctx, t: number, cap: boolean): void {
  if (!cap) {
    const at = t % 40;
    pose.shadow = true;
    pose.react = robNear(131, 171, 18);
    const drawn = animal(x, 'cat', 'stcat', 131, 171, at < 26 ? 'sleep' : at < 34 ? 'sit' : 'groom', t);
    pose.react = 0;
    if (drawn) return;
  }
  x.globalAlpha = 0.25;
  R(x, 124, 171, 14, 1, '#1a1428');
  x.globalAlpha = 1;
  x.drawImage(cat((sin(1.4 * t) > 0 ? 1 : 0) + (t % 6 < 0.5 ? 2 : 0)), 124, 163);
  if (cap) stationMasterCap(x);
}

/** Up to here the house stands before them. */
const HOUSE_END = 70;

/** How much of them fog hides, as it does the poles between which they hang. */
const IN_FOG = 0.45;

/** They swing in six steps, so that no wire shivers. */
export function wires(x: Ctx, t: number): void {
  const sway = (floor((sin(0.9 * t) + 1) * 2.5) - 2.5) * 0.5;
  const colour = mix('#2a2430', env.fog, IN_FOG * WXS.fogK);
  for (const wire of TALL_WIRES) {
    for (let c = Math.max(0, wire[0]); c <= Math.min(TALL_W - 1, wire[2]); c++) {
      const row = tallWireRow(wire, c, sway);
      if (c > HOUSE_END || !stationCovers(c, row)) P(x, c, row, colour);
    }
  }
}

const PERCHES = [118, 124, 131];

export function birds(x: Ctx, t: number, env: SkyEnv): void {
  if (env.dark > 0.5) return;
  const hops = floor(0.7 * t) % 5;
  for (let i = 0; i < PERCHES.length; i++) {
    const c = PERCHES[i];
    const u = (c - 101) / 68;
    const row = round(99 + 24 * u * (1 - u)) - 2 - (i === hops ? 1 : 0);
    R(x, c, row, 2, 2, '#4a3a32');
    P(x, i === 1 ? c - 1 : c + 2, row, '#4a3a32');
    P(x, c, row + 2, '#d8c0a0');
  }
}

const names = (kind: string, n: number) => Array.from({ length: n }, (_, i) => kind + i);
const DRAGONFLIES = names('stbug', 4);
const FIREFLIES = names('stfly', 7);
const GROUND = CONFIG.LAYOUT.feetY;
const DRY = new Set(['clear', 'cloudy', 'fog']);

const spotX = (k: number, i: number) => 12 + hash(3.1 * k + 7.7 * i) * (TALL_W - 24);
const spotUp = (k: number, i: number) => hash(1.7 * k + 2.3 * i) * 16;

/** It hovers on one spot, then darts to the next. */
function dragonfly(x: Ctx, i: number, t: number): void {
  const at = 0.13 * t + 0.37 * i;
  const k = floor(at);
  const s = smooth((at - k - 0.72) / 0.28);
  const [x0, up0] = [spotX(k, i), spotUp(k, i)];
  const way = spotX(k + 1, i) - x0;
  const up = up0 + (spotUp(k + 1, i) - up0) * s;
  const Y = GROUND - 8 - up + 1.2 * sin(2.3 * t + 2 * i);
  animal(x, 'dragonfly', DRAGONFLIES[i], x0 + way * s, Y, 'fly', t + 0.4 * i, way < 0 ? -1 : 1);
}

function firefly(x: Ctx, i: number, t: number): void {
  const X = 10 + hash(5.3 * i + 0.2) * (TALL_W - 20) + 12 * sin(0.21 * t + 1.9 * i);
  const Y = GROUND - 6 - hash(2.9 * i) * 16 + 5 * sin(0.33 * t + 2.7 * i);
  animal(x, 'firefly', FIREFLIES[i], X, Y, 'fly', 0.6 * t + 1.3 * i);
}

const bugsFly = (view: View) => acOk('animal') && !view.night && DRY.has(WXS.kind);

/** Dragonflies, by day. */
export function stBugs21(x: Ctx, view: View, t: number): void {
  const hour = wrap(view.hour, 24);
  if (!bugsFly(view) || hour <= 7 || hour >= 17.5) return;
  const season = view.season || 'autumn';
  const n = season === 'autumn' ? 4 : season === 'summer' ? 2 : 0;
  pose.shadow = false;
  for (let i = 0; i < n; i++) dragonfly(x, i, t);
  pose.shadow = true;
}

/** Fireflies shine over the finished picture: in the light of the night they would be dark specks. */
export function fireflies(x: Ctx, view: View, t: number): void {
  const hour = wrap(view.hour, 24);
  if (!bugsFly(view) || (hour >= 3 && hour < 19)) return;
  if (view.season !== 'summer' && view.season !== 'rainy') return;
  pose.shadow = false;
  for (let i = 0; i < FIREFLIES.length; i++) firefly(x, i, t);
  pose.shadow = true;
}
