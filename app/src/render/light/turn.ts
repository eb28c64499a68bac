// A new weather's or season's light doesn't come at a blow. What stands still fades as a picture (layers/turning.ts); whatever moves is lit by a
// mixture of the light before and the new one, which becomes less of the former in every frame.
import { mix3, type Triple } from '../../art/kit';
import type { SkyEnv } from '../../art/sky';
import { onNewGame } from '../../core/new-game';
import { watchedSince } from '../shared/coming';
import { W } from '../surface';
import { frame } from '../traces';
import { WXS } from '../weather/state';
import { env } from './env';
import type { Light } from './tint';

/** Seconds until nothing is left of the light before. */
export const TURNING = 1.6;
/** The number of the last change, and how much of the light before it is left. */
export const turn = { n: 0, left: 0 };
const seen = { t: Number.NaN, place: '', weather: '', season: '', since: Number.NEGATIVE_INFINITY, env };
let formerEnv: SkyEnv = env;
onNewGame(() => {
  seen.t = Number.NaN;
});

/** Once a frame, before anything is lit. What nobody watched has turned already. */
export function turnLight(t: number): void {
  // Without time going on it is a photo or a new size that asks.
  if (t === seen.t) return;
  const { place, season } = frame;
  const weather = WXS.kind;
  if (place !== seen.place || !watchedSince(seen.t, t)) seen.since = Number.NEGATIVE_INFINITY;
  else if (weather !== seen.weather || season !== seen.season) {
    seen.since = seen.t;
    formerEnv = seen.env;
    turn.n++;
  }
  Object.assign(seen, { t, place, weather, season, env });
  turn.left = Math.max(0, 1 - (t - seen.since) / TURNING);
}

/** How much of the light before is left; a photo is taken in its own. */
export const leftOfFormer = (): number => (frame.stateless ? 0 : turn.left);

/** A colour of air or light, for what doesn't fade as a picture. */
export const turnedColour = (of: 'hor' | 'mid' | 'top' | 'tint'): Triple =>
  mix3(env[of], formerEnv[of], leftOfFormer());

/** The light in which something was drawn last, and the one that it had before the last change. */
interface Worn {
  now: Light;
  former: Light | null;
  turn: number;
  t: number;
}
const worn = new Map<string, Worn>();

function keep(light: Light, { times, plus }: Light): void {
  if (light.times.length !== times.length) {
    light.times = times.slice();
    light.plus = plus.slice();
  } else {
    light.times.set(times);
    light.plus.set(plus);
  }
}

/** `left` of the former light's factors, and the rest of the new one's; either may have one for all columns. */
function mixed(light: Light, former: Light, left: number): Light {
  const n = Math.max(light.times.length, former.times.length);
  const out: Light = { times: new Int32Array(n), plus: new Int32Array(n) };
  const [a, b] = [light.times.length > 1 ? 1 : 0, former.times.length > 1 ? 1 : 0];
  const part = (is: number, was: number, shift: number, mask: number) => {
    const now = (is >>> shift) & mask;
    return Math.round(now + (((was >>> shift) & mask) - now) * left) << shift;
  };
  for (let x = 0; x < n; x++) {
    const [is, was] = [light.times[a * x], former.times[b * x]];
    out.times[x] = part(is, was, 0, 1023) | part(is, was, 10, 1023) | part(is, was, 20, 1023);
    const [more, before] = [light.plus[a * x], former.plus[b * x]];
    out.plus[x] = part(more, before, 0, 255) | part(more, before, 8, 255) | part(more, before, 16, 255);
  }
  return out;
}

/** The light for what moves, by a name for all that is lit alike. */
export function turned(light: Light, name: string): Light {
  if (frame.stateless) return light;
  const key = `${name} ${W}`;
  let it = worn.get(key);
  if (!it) {
    it = { now: { times: new Int32Array(0), plus: new Int32Array(0) }, former: null, turn: turn.n, t: Number.NaN };
    worn.set(key, it);
  }
  if (it.turn !== turn.n) {
    it.former = watchedSince(it.t, seen.t) ? { times: it.now.times.slice(), plus: it.now.plus.slice() } : null;
    it.turn = turn.n;
  }
  const lit = turn.left > 0 && it.former ? mixed(light, it.former, turn.left) : light;
  keep(it.now, lit);
  it.t = seen.t;
  return lit;
}
