// What stands before the sky of a ride, a town or the open fields: falling stars, lit clouds and the red sun pass behind it. The home
// station knows it from its own layers.
import { clamp } from '../../art/kit';
import type { CachedLayer } from '../light/tint';
import { buf, H, W } from '../surface';
import { shownPart } from './onto-frame';

/** A ride's sky as it was painted last, before any land hid it. */
export const sky = { px: new Uint32Array(0), top: 0, bottom: 0 };
/** The same rows once the land and all on it stood before them. */
let covered = new Uint32Array(0);

/** Once the sky stands on the frame, down to its horizon. */
export function rememberSky(horizon: number): void {
  const { top, bottom } = shownPart();
  sky.top = top;
  sky.bottom = Math.max(top, Math.min(bottom, horizon));
  if (sky.px.length < buf.px.length) sky.px = new Uint32Array(buf.px.length);
  sky.px.set(buf.px.subarray(sky.top * W, sky.bottom * W), sky.top * W);
}

const changed = (x: number, y: number): boolean =>
  y >= sky.bottom || (y >= sky.top && covered[y * W + x] !== sky.px[y * W + x]);

type Layers = readonly (CachedLayer | null)[];
let layers: Layers = [];
/** A waiting train, as a block: its windows need no sky. */
const train = { x: 0, top: 0, length: 0 };
const painted = (x: number, y: number): boolean =>
  (y >= train.top && x >= train.x && x < train.x + train.length) ||
  layers.some((layer) => !!layer && y < layer.c.height && layer.c.px[y * layer.c.width + x] >>> 24 > 127);

let hides = painted;

/** Before lamps and rays change the sky too. */
export function landStands(): void {
  if (covered.length !== sky.px.length) covered = new Uint32Array(sky.px.length);
  covered.set(buf.px.subarray(sky.top * W, sky.bottom * W), sky.top * W);
  hides = changed;
}

/** For places whose land lies in pictures of the frame's size. */
export function layersStand(pictures: Layers, trainX = 0, trainTop = 0, trainLength = 0): void {
  layers = pictures;
  train.x = trainX;
  train.top = trainTop;
  train.length = trainLength;
  hides = painted;
}

export const hidesSky = (x: number, y: number): boolean => y >= H || (y >= 0 && hides(clamp(x, 0, W - 1), y));
