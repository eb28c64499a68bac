// What stands before the sky of a ride, a town or the open fields: falling stars, lit clouds and the red sun pass behind it. The home
// station knows it from its own layers.
import { copyMixedRow, OVER } from '../../art/blend';
import { clamp } from '../../art/kit';
import type { Surface } from '../../art/surface';
import type { CachedLayer } from '../light/still-layers';
import { leftOfFormer, turn } from '../light/turn';
import { buf, H, W } from '../surface';
import { frame } from '../traces';
import { shownPart } from './onto-frame';

/** A ride's sky as it was painted last, before any land hid it, and as water mirrors it. */
export const sky = { px: new Uint32Array(0), mirrored: new Uint32Array(0) as Uint32Array, top: 0, bottom: 0 };
/** The same rows once the land and all on it stood before them. */
let covered = new Uint32Array(0);

/** What water mirrored last in a frame, and before the last change of weather, which comes out little by little. */
const waters = new WeakMap<Surface, { now: Uint32Array; former: Uint32Array; turn: number }>();

function mirroredSky(): Uint32Array {
  if (frame.stateless) return sky.px;
  const known = waters.get(buf) ?? { now: new Uint32Array(0), former: new Uint32Array(0), turn: turn.n };
  waters.set(buf, known);
  if (known.turn !== turn.n) Object.assign(known, { turn: turn.n, former: known.now.slice() });
  if (known.now.length !== sky.px.length) known.now = new Uint32Array(sky.px.length);
  const { now, former } = known;
  const [from, end] = [sky.top * W, sky.bottom * W];
  now.set(sky.px.subarray(from, end), from);
  const left = Math.round(255 * leftOfFormer());
  if (left && former.length === now.length) copyMixedRow(former, from, now, from, end - from, OVER, left);
  return now;
}

/** Once the sky stands on the frame, down to its horizon. */
export function rememberSky(horizon: number): void {
  const { top, bottom } = shownPart();
  sky.top = top;
  sky.bottom = Math.max(top, Math.min(bottom, horizon));
  if (sky.px.length < buf.px.length) sky.px = new Uint32Array(buf.px.length);
  sky.px.set(buf.px.subarray(sky.top * W, sky.bottom * W), sky.top * W);
  sky.mirrored = mirroredSky();
}

const changed = (x: number, y: number): boolean =>
  y >= sky.bottom || (y >= sky.top && covered[y * W + x] !== sky.px[y * W + x]);

type Layers = readonly (CachedLayer | null)[];
let layers: Layers = [];
/** A waiting train or a stall: what one sees through its windows is no sky. */
type Block = readonly [x: number, top: number, width: number];
let blocks: readonly Block[] = [];
const painted = (x: number, y: number): boolean =>
  blocks.some(([left, top, width]) => y >= top && x >= left && x < left + width) ||
  layers.some((layer) => !!layer && y < layer.c.height && layer.c.px[y * layer.c.width + x] >>> 24 > 127);

let hides = painted;

/** Before lamps and rays change the sky too. */
export function landStands(): void {
  if (covered.length !== sky.px.length) covered = new Uint32Array(sky.px.length);
  covered.set(buf.px.subarray(sky.top * W, sky.bottom * W), sky.top * W);
  hides = changed;
}

/** For places whose land lies in pictures of the frame's size. */
export function layersStand(pictures: Layers, ...standing: readonly Block[]): void {
  layers = pictures;
  blocks = standing;
  hides = painted;
}

export const hidesSky = (x: number, y: number): boolean => y >= H || (y >= 0 && hides(clamp(x, 0, W - 1), y));
