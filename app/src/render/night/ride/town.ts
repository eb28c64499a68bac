// A town at night: its barrier is only a shimmer that rises from the paving, and three yokai watch the light.
import { clamp, hash, round } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { yokaiBox } from '../../../art/yokai';
import type { View } from '../../../core/records/view';
import { shownPart } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { hitAdd } from '../../shared/metrics';
import { H, W } from '../../surface';
import { F22H, robotDraw, V8, VR, WATCHING } from '../../traces';
import { type YokaiDrawOptions, ykDraw } from '../../yokai/draw';
import { hop } from '../watch/guests';

const { abs, floor, min, PI, sin } = Math;

const TOWN_YK = [
  ...['kodama', 'tanuki', 'kitsune', 'chochin', 'karakasa', 'hitotsume', 'kappa', 'nekomata', 'warashi'],
  'ittan_momen',
] as const;

function motes(x: Ctx, from: number, to: number, ground: number, t: number, wide: boolean, strength: number): void {
  x.globalCompositeOperation = 'lighter';
  for (let s = 0; s < (wide ? 14 : 6); s++) {
    const u = (t * (0.05 + 0.04 * hash(2.7 * s)) + hash(1.3 * s)) % 1;
    const X = round(from + hash(5.1 * s) * (to - from));
    if (VR.on && (X < VR.x - 2 || X > VR.x + VR.w + 2)) continue;
    const Y = round(ground - 2 - u * (wide ? 26 : 40));
    const light = strength * 0.32 * sin(PI * u);
    x.globalAlpha = light;
    P(x, X, Y, '#fff2c0');
    x.globalAlpha = light / 2;
    R(x, X - 1, Y, 3, 1, '#ffd890');
  }
  x.globalAlpha = 1;
  x.globalCompositeOperation = 'source-over';
}

/** The same three for a town, always. */
export function watchersOf(town: string): readonly string[] {
  let h = 0;
  for (let i = 0; i < town.length; i++) h = (h * 31 + town.charCodeAt(i)) % 997;
  return [0, 1, 2].map((i) => TOWN_YK[(h + 3 * i) % TOWN_YK.length]);
}

const known = { town: '', who: [] as readonly string[], shown: [0, 0, 0], t: Number.NaN };
const options: YokaiDrawOptions = { st: 'come' };
/** Columns from the full window's edge to the nearest of them, and from one to the next: each is seen whole, also in a narrow window. */
const FROM_EDGE = 22;
const APART = 21;
/** They vanish before the robot comes up to them, or would stand behind them in the full window: so near, and within so many seconds. */
const SHY = 32;
const HIDES = 19;
const FADES = 0.5;

function draw(x: Ctx, i: number, X: number, Y: number, dir: number, view: View, t: number): void {
  const id = known.who[i];
  options.t = 0.4 * t;
  options.i = i;
  options.dir = dir;
  options.f = floor(1.5 * t + i) % 2;
  options.v = (0.7 * t + i) % 5 < 0.15 ? 'blink' : '';
  options.lift = hop(id, view);
  ykDraw(x, id, X, Y, options);
  const { w, h } = yokaiBox(id);
  hitAdd('yokai', id, X - (w >> 1), Y - h, w, h);
  const here = WATCHING.at[WATCHING.count++];
  here.id = id;
  here.x = X;
  here.wy = Y;
}

/** Who of them stands at this point of the full window's scene. */
export const watcherAt = (x: number, y: number): string | undefined =>
  WATCHING.at.slice(0, WATCHING.count).findLast((one) => {
    const { w, h } = yokaiBox(one.id);
    return abs(x - one.x) <= w / 2 && y <= one.wy && y > one.wy - h;
  })?.id;

const robotAt = (): number => (robotDraw.x ?? -1e4) + 12;

/** The share of a fade that belongs to this frame. */
function fadeStep(t: number): number {
  const passed = t - known.t;
  known.t = t;
  return passed >= 0 && passed < 1 ? passed / FADES : 1;
}

/** What lies on the ground there wants to be seen. */
const FIND = 16;
const overFind = (X: number) => F22H.free !== null && abs(F22H.free - X) < FIND;

/** How much is seen of the one at column X while the robot stands at `him`. */
function seen(i: number, X: number, him: number, shy: number, step: number): number {
  const hides = abs(X - him) < shy || overFind(X);
  known.shown[i] = clamp(known.shown[i] + (hides ? -step : step), 0, 1);
  return known.shown[i];
}

function watchers(x: Ctx, view: View, ground: number, t: number, wide: boolean): void {
  const town = view.town?.id || 'x';
  if (known.town !== town) {
    known.town = town;
    known.who = watchersOf(town);
  }
  if (wide) {
    alongTheStreet(x, view, t);
    return;
  }
  const [him, step] = [robotAt(), fadeStep(t)];
  for (let i = 0; i < known.who.length; i++) {
    // On the right stands a lamp.
    const left = i > 0;
    const X = left ? FROM_EDGE + APART * (i - 1) : W - FROM_EDGE;
    options.al = seen(i, X, him, HIDES, step);
    if (options.al > 0) draw(x, i, X, ground + 4 + 3 * i, left ? 1 : -1, view, t);
  }
}

/** In the strip they stand far from each other, nearer to the viewer than everybody. */
function alongTheStreet(x: Ctx, view: View, t: number): void {
  const { near = 0, watchers: columns = [] } = V8.town!;
  const { left, right } = shownPart();
  const [him, step] = [robotAt(), fadeStep(t)];
  columns.forEach((X, i) => {
    const shown = seen(i, X, him, SHY, step);
    options.al = shown;
    if (shown > 0 && X > left - 20 && X < right + 20) draw(x, i, X, near, X < him ? 1 : -1, view, t);
  });
}

/** The town's barrier and its three watchers. */
export function v8TownNight(x: Ctx, view: View, t: number, wide: boolean): void {
  const { town } = V8;
  WATCHING.count = 0;
  if (!town || env.night < 0.45) return;
  const strength = clamp((env.night - 0.45) * 2.5, 0, 1);
  const ground = wide ? min(H - 3, town.base + 8) : town.base;
  const [from, to] = wide ? [town.x0 + 34, W - 40] : [22, W - 22];
  motes(x, from, to, ground, t, wide, strength);
  watchers(x, view, ground, t, wide);
}
