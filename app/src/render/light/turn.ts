// A new weather's or season's light doesn't come at a blow. What stands still fades as a picture (layers/turning.ts); whatever moves is lit by a
// mixture of the light before and the new one, which becomes less of the former in every frame.
import { mix3, type Triple } from '../../art/kit';
import type { SkyEnv } from '../../art/sky';
import { watchedSince } from '../shared/coming';
import { W } from '../surface';
import { frame } from '../traces';
import { WXS } from '../weather/state';
import { env } from './env';
import type { Light } from './hour-light';

/** Seconds until nothing is left of the light before. */
export const TURNING = 1.6;
/** The number of the last change, and how much of the light before it is left. */
export const turn = { n: 0, left: 0 };
const seen = { t: Number.NaN, place: '', weather: '', season: '', since: Number.NEGATIVE_INFINITY, env };
let formerEnv: SkyEnv = env;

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
    rememberWorn(t);
  }
  Object.assign(seen, { t, place, weather, season, env });
  turn.left = Math.max(0, 1 - (t - seen.since) / TURNING);
}

/** How much of the light before is left; a photo is taken in its own. */
export const leftOfFormer = (): number => (frame.stateless ? 0 : turn.left);

/** A colour of air or light, for what doesn't fade as a picture. */
export const turnedColour = (of: 'hor' | 'mid' | 'top' | 'tint'): Triple =>
  mix3(env[of], formerEnv[of], leftOfFormer());

/** The gold of a low sun, for what shines in it by itself. */
export const turnedGold = (): number => env.gold + (formerEnv.gold - env.gold) * leftOfFormer();

/** The light in which something was drawn last, and the one that it had before the last change. */
interface Worn {
  now: Light;
  former: Light | null;
  t: number;
}
const worn = new Map<string, Worn>();

const copyOf = ({ times, plus }: Light): Light => ({ times: times.slice(), plus: plus.slice() });

/** Called as the light changes. What wasn't seen of late, or in a window of another size, is forgotten. */
function rememberWorn(t: number): void {
  for (const [key, it] of worn) {
    if (watchedSince(it.t, t)) it.former = copyOf(it.now);
    else worn.delete(key);
  }
}

function keep(it: Worn, light: Light): void {
  if (it.now.times.length !== light.times.length) it.now = copyOf(light);
  else {
    it.now.times.set(light.times);
    it.now.plus.set(light.plus);
  }
  it.t = seen.t;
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
    it = { now: copyOf(light), former: null, t: seen.t };
    worn.set(key, it);
  }
  const lit = turn.left > 0 && it.former ? mixed(light, it.former, turn.left) : light;
  keep(it, lit);
  return lit;
}
