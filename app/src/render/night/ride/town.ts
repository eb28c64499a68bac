// A town at night: its barrier is only a shimmer that rises from the paving, and three yokai watch the light from the picture's edge.
import { clamp, hash, round } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { shownPart } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { widerThanScene } from '../../page/box';
import { H, W } from '../../surface';
import { V8, VR } from '../../traces';
import { type YokaiDrawOptions, ykDraw } from '../../yokai/draw';

const { floor, min, PI, sin } = Math;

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

/** Tall: so far from the picture's edge they stand. Where the land goes on beside it, it would cut them in two. */
const AT_EDGE = 3;
const WHOLE = 13;

const known = { town: '', who: [] as readonly string[] };
const options: YokaiDrawOptions = { st: 'come', al: 0.55, dim: 0.25 };

function watchers(x: Ctx, town: string, ground: number, t: number, wide: boolean): void {
  if (known.town !== town) {
    known.town = town;
    known.who = watchersOf(town);
  }
  const edge = widerThanScene() ? WHOLE : AT_EDGE;
  for (let i = 0; i < known.who.length; i++) {
    const left = !wide && i === 1;
    const X = wide ? W + 2 - 9 * i : left ? edge : W - edge;
    // They wait at the street's far end, which the camera seldom shows.
    if (wide && X - 40 > shownPart().right) continue;
    options.t = 0.4 * t;
    options.i = i;
    options.dir = left ? 1 : -1;
    options.f = floor(1.5 * t + i) % 2;
    options.v = (0.7 * t + i) % 5 < 0.15 ? 'blink' : '';
    ykDraw(x, known.who[i], X, wide ? ground + 2 * (i % 2) : ground + 4 + 3 * i, options);
  }
}

/** The town's barrier and its three watchers. */
export function v8TownNight(x: Ctx, view: View, t: number, wide: boolean): void {
  const { town } = V8;
  if (!town || env.dark < 0.45) return;
  const strength = clamp((env.dark - 0.45) * 2.5, 0, 1);
  const ground = wide ? min(H - 3, town.base + 8) : town.base;
  const [from, to] = wide ? [town.x0 + 34, W - 40] : [22, W - 22];
  motes(x, from, to, ground, t, wide, strength);
  watchers(x, view.town?.id || 'x', ground, t, wide);
}
