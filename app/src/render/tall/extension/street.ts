// The street beside a town's scene in a wide window, or the land beside a landmark: painted ahead, and lit anew only with the hour.
import { Surface } from '../../../art/surface';
import { onNewGame } from '../../../core/new-game';
import { ahead } from '../../layers/ahead';
import { layA } from '../../light/env';
import { foggy, lightInStreet, litPixel } from '../../light/hour-light';
import { lightThrough } from '../../light/lay-lit';
import { lightBeside } from '../../light/still-layers';
import { TALL_H } from '../../surface';
import { townLit } from '../../town/wide/town';
import { growStreet, type Street, type StreetWish } from './street-land';

const { ceil, max, round } = Math;

/** A city's street, and its landmark from near. */
const streets = ahead(2, growStreet);
onNewGame(() => streets.clear());

/** It is painted in such steps: a window that is drawn wider mostly finds it long enough. */
const LENGTHS = 60;
const longEnough = (columns: number) => LENGTHS * ceil(columns / LENGTHS);

function wished({ id, season, near = false, ...sides }: StreetWish): [key: string, wish: StreetWish] {
  const [before, after] = [longEnough(sides.before), longEnough(sides.after)];
  return [`${id}|${season}|${before}|${after}|${near}`, { id, season, before, after, near }];
}

/** Lets the street grow before it is needed. */
export const streetAhead = (wish: StreetWish): void => void streets.soon(...wished(wish));
/** The street, at least as long as wished; whatever is still missing of it is painted at once. */
export const streetNow = (wish: StreetWish): Street => streets.now(...wished(wish));

/** A layer in the light that falls on the scene's ends. */
function inLight(layer: Surface, haze: number, before: number): Surface {
  const { width, px } = layer;
  const out = new Surface(width, TALL_H);
  const { times, plus } = haze ? lightThrough(haze) : lightInStreet();
  const end = times.length - 1;
  const sides = [0, end].map((column) => [times[column], plus[column]] as const);
  for (let i = 0; i < px.length; i++) {
    if (px[i] === 0) continue;
    const [k, add] = sides[i % width < before ? 0 : 1];
    out.px[i] = litPixel(px[i] | 0, k, add);
  }
  out.touch();
  return out;
}

/** Its planes in the light of the hour, empty where sky and water show. */
interface LitStreet extends Pick<Street, 'before'> {
  range?: Surface;
  back: Surface;
  front: Surface;
}
const last = { key: '', of: undefined as Street | undefined, lit: {} as LitStreet };

/** Changes with that light; fog and rain thicken the air before what is far. */
const streetLight = ({ haze }: Street): string =>
  `${lightBeside()}|${layA?.key}|${haze.map(foggy)}|${round(16 * townLit())}`;

export function streetBeside(wish: StreetWish): LitStreet {
  const street = streetNow(wish);
  const key = streetLight(street);
  if (last.of === street && last.key === key) return last.lit;
  const { before, haze } = street;
  const front = inLight(street.front, 0, before);
  const x = front.getContext();
  x.globalAlpha = max(0, townLit());
  x.drawImage(street.ground, 0, 0);
  x.globalAlpha = 0.85 * max(0, townLit());
  x.drawImage(street.lit, 0, 0);
  x.globalAlpha = 1;
  x.drawImage(inLight(street.near, 0, before), 0, 0);
  x.globalAlpha = 0.85 * max(0, townLit());
  x.drawImage(street.nearLit, 0, 0);
  x.globalAlpha = 1;
  const range = street.range && inLight(street.range, haze[0], before);
  const lit = { before, range, back: inLight(street.back, haze[1], before), front };
  return Object.assign(last, { key, of: street, lit }).lit;
}
