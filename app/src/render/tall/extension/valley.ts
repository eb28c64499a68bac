// Beside the home station the whole valley goes on: sky with its clouds, hills, hedge, platform, line and meadow, and the trains on it.
// Light, fog and wet air are laid over it as the scene lays them over its own.
import { type Ctx, Surface } from '../../../art/surface';
import type { StationTrain, View } from '../../../core/records/view';
import { VISITOR_LENGTH } from '../../../data/station-scene';
import { fog } from '../../light/damp';
import { env, layA, SKY_ROWS } from '../../light/env';
import { type CachedLayer, copyBeside, lightBeside } from '../../light/tint';
import { lightPlatform, workDark } from '../../night/light/work';
import { paint } from '../../paint';
import { redSkyBeside } from '../../shared/moments/weather/washes';
import { ownLayout } from '../../shared/trains/layout';
import { drawTrain, trainLights } from '../../shared/trains/tall';
import { isOwn } from '../../shared/trains/whose';
import { ridgesBeside } from '../../sky/mountains';
import { skyBeside } from '../../sky/tall';
import { besideScene, buf, enterWide, leaveWide, TALL_H, TALL_W } from '../../surface';
import { frame, refill, VR } from '../../traces';
import { gradeLayer } from '../../weather/grade';
import { dropsBeside, wetLook } from '../../weather/overlay';
import { WXS } from '../../weather/state';
import { floodBeside, lampsLit } from '../station/floodlight';
import { ensureStation } from '../station/layer';
import { sideShade, vignette } from './sides';
import { frontBeside } from './valley-front';
import { openGround, valleyPiece } from './valley-land';

const { ceil, max, min, round } = Math;

interface Piece extends CachedLayer {
  from: number;
  /** In the light of the hour, as the land before them is in `t`. */
  hills: Surface;
}
const layer = (c: Surface): CachedLayer => ({ c, t: null, tk: '' });
const piece = (from: number): Piece => ({
  ...layer(new Surface(TALL_W, TALL_H)),
  from,
  hills: new Surface(TALL_W, TALL_H),
});

const land = {
  key: '',
  light: '',
  pieces: [] as Piece[],
};

function growLand(view: View, before: number, after: number): void {
  const key = `${ensureStation(view).key}|${ceil(before / TALL_W)}|${ceil(after / TALL_W)}`;
  if (land.key === key) return;
  land.key = key;
  land.light = '';
  const ground = openGround(view.season || 'autumn');
  land.pieces = [];
  for (let from = -TALL_W * ceil(before / TALL_W); from < after + TALL_W; from += TALL_W) {
    if (from === 0) continue;
    const one = piece(from);
    valleyPiece(one.c, ground, view, from);
    land.pieces.push(one);
  }
}

function lightLand(view: View): void {
  const lamps = lampsLit(view);
  const light = `${lightBeside()}|${layA?.key}|${lamps}`;
  if (land.light === light) return;
  land.light = light;
  for (const one of land.pieces) {
    const ctx = one.hills.getContext();
    ctx.clearRect(0, 0, TALL_W, TALL_H);
    ridgesBeside(ctx, env, view.season || 'autumn', one.from);
    const litByLamps = Math.abs(one.from) === TALL_W;
    if (litByLamps) one.tk = '';
    const copy = copyBeside(one, one.from > 0);
    if (litByLamps) floodBeside(one.c, copy, view.season || 'autumn', lamps, one.from);
  }
}

const TOP = 132;
const TRAIN_ROWS = 70;
const WHEELS_END = 192;
/** Below this row nothing lies on the land that isn't its own. */
const FRONT_END = 232;
const train = { ...layer(new Surface(TALL_W, TRAIN_ROWS)), at: {} as StationTrain };

/** A train is longer than the scene, or comes from far. */
function trainBeside(ctx: Ctx, view: View, t: number, from: number): void {
  refill(train.at, view.train!);
  train.at.x -= from;
  const x = train.c.getContext();
  x.clearRect(0, 0, TALL_W, TRAIN_ROWS);
  x.save();
  x.translate(0, -TOP);
  drawTrain(x, train.at, t, view);
  x.restore();
  ctx.drawImage(copyBeside(train, from > 0, true), from, TOP);
  ctx.save();
  ctx.translate(from, 0);
  ctx.beginPath();
  ctx.rect(0, 0, TALL_W, TALL_H);
  ctx.clip();
  trainLights(ctx, train.at, t, view);
  ctx.restore();
}

const lengthOf = (view: View) => (isOwn(view.train) && ownLayout(view.trainState).len) || VISITOR_LENGTH;

/** Columns that its head lamp lights before it. */
const BEAM = 40;

const stands = ({ state }: StationTrain): boolean => state === 'park' || state === 'stop';

/** A train rolls beside the scene: then the valley has to be painted in every frame. */
export function rollsBeside({ train, trainState }: View, before: number, after: number): boolean {
  if (!train || stands(train)) return false;
  const end = train.x + lengthOf({ train, trainState } as View);
  return (train.x < 0 && end > -before) || (end > TALL_W && train.x < TALL_W + after);
}

let picture = new Surface(1, 1);
let shades = new Uint8Array(0);
let shadesFor = '';

/** How dark each column is in each of the four rows after which the dither comes again, in 256ths. */
function shadesOf(width: number, before: number): Uint8Array {
  const key = `${width}|${before}|${vignette.step}`;
  if (shadesFor === key) return shades;
  shadesFor = key;
  shades = new Uint8Array(4 * width);
  for (let y = 0; y < 4; y++) {
    for (let x = 0; x < width; x++) shades[y * width + x] = round(255 * sideShade(x, y, before));
  }
  return shades;
}

/** So many 256ths of a pixel, and the rest of the page's dark. */
const darkened = (p: number, k: number): number =>
  0xff000000 |
  (((Math.imul(p & 0xff00ff, k) + Math.imul(0x14000a, 256 - k)) >>> 8) & 0xff00ff) |
  (((Math.imul(p & 0xff00, k) + Math.imul(0x800, 256 - k)) >>> 8) & 0xff00);

const noVeils: readonly Float32Array[] = [new Float32Array(3 * TALL_H), new Float32Array(3 * TALL_H)];

/** Lays the veils over what lies beside the scene, and darkens it outward. */
export function finish(picture: Surface, before: number, veils = noVeils, fromRow = 0): void {
  const { px, width } = picture;
  const dark = shadesOf(width, before);
  for (let y = fromRow; y < TALL_H; y++) {
    for (let side = 0; side < 2; side++) {
      const veil = veils[side];
      const [r, g, b] = [veil[3 * y], veil[3 * y + 1], veil[3 * y + 2]];
      const clear = !r && !g && !b;
      for (let x = side ? before + TALL_W : 0, end = side ? width : before; x < end; x++) {
        const i = y * width + x;
        const p = px[i];
        const k = 256 - dark[(y & 3) * width + x];
        if (clear) {
          if (k < 256) px[i] = darkened(p, k);
          continue;
        }
        const red = max(0, min(255, (p & 255) + r));
        const green = max(0, min(255, ((p >>> 8) & 255) + g));
        const blue = max(0, min(255, ((p >>> 16) & 255) + b));
        px[i] =
          0xff000000 |
          (((blue * k + 20 * (256 - k)) >> 8) << 16) |
          (((green * k + 8 * (256 - k)) >> 8) << 8) |
          ((red * k + 10 * (256 - k)) >> 8);
      }
    }
  }
  picture.touch();
}

/** The valley as high as the scene; the scene's own columns, `before` of which come first, are of no matter. */
export function paintValley(view: View, t: number, width: number, before: number): Surface {
  const after = width - before - TALL_W;
  if (picture.width !== width) picture = new Surface(width, TALL_H);
  inFog = WXS.fogK > 0;
  growLand(view, before, after);
  lightLand(view);
  const at = view.train;
  const end = at ? at.x + lengthOf(view) : 0;
  skyBeside(picture, view, t, -before);
  const ctx = picture.getContext();
  ctx.save();
  ctx.translate(before, 0);
  for (const one of land.pieces) ctx.drawImage(one.hills, one.from, 0);
  keep(0);
  for (const one of land.pieces) ctx.drawImage(one.t!, one.from, 0);
  keep(1);
  if (at) {
    for (const { from } of land.pieces) if (at.x < from + TALL_W && end + BEAM > from) trainBeside(ctx, view, t, from);
  }
  frontBeside(ctx, view);
  ctx.restore();
  redSkyBeside(picture, view);
  workLight = view.station ? workDark(view) : 0;
  if (!inFog) {
    if (workLight) {
      besideScene(width, before, () => {
        buf.px.set(picture.px);
        paint(lightPlatform, workLight);
        picture.px.set(buf.px);
      });
    }
    gradeLayer(picture, wetLook(), env.dark);
  }
  finish(picture, before);
  if (inFog) for (const plane of planes) finish(plane, before);
  return picture;
}

/** How much of the fog lies before the hills, and how much before the land. */
const [FAR_FOG, NEAR_FOG] = [0.9, 0.3];
/** The last picture was painted for fog, which lies between its planes: sky and hills, and the same with the land before them. */
let inFog = false;
/** How much of the light that he works in by night lies on the platform, over all that stands there. */
let workLight = 0;
const planes = [new Surface(1, 1), new Surface(1, 1)];

function keep(plane: 0 | 1): void {
  if (!inFog) return;
  if (planes[plane].width !== picture.width) planes[plane] = new Surface(picture.width, TALL_H);
  planes[plane].px.set(picture.px);
}

/** What a plane shows before the one behind it, in some of its rows. */
function layBefore({ px, width }: Surface, behind: Surface, fromRow: number, end: number): void {
  for (let i = fromRow * width; i < end * width; i++) if (px[i] !== behind.px[i]) buf.px[i] = px[i];
}

/** Before the rails lie only a train's shadow and the light of its windows: they change what the fog has left of the ground. */
function layLight({ px, width }: Surface, behind: Surface): void {
  for (let i = WHEELS_END * width; i < FRONT_END * width; i++) {
    const [lit, plain, seen] = [px[i], behind.px[i], buf.px[i]];
    if (lit === plain) continue;
    let out = 0xff000000;
    for (let c = 0; c < 24; c += 8) {
      out |= max(0, min(255, ((seen >>> c) & 255) + ((lit >>> c) & 255) - ((plain >>> c) & 255))) << c;
    }
    buf.px[i] = out;
  }
}

function layInFog(land: Surface, t: number, before: number): void {
  const [hills, ground] = planes;
  buf.px.set(ground.px);
  // In quiet mode the scene's land is one picture, too, and its fog doesn't drift.
  if (!frame.low) {
    const { width } = land;
    buf.px.set(hills.px.subarray(0, SKY_ROWS * width));
    Object.assign(VR, { on: true, x: 0, y: 0, w: width, h: SKY_ROWS });
    paint(fog, t, FAR_FOG, before);
    VR.on = false;
    layBefore(ground, hills, 0, SKY_ROWS);
  }
  paint(fog, frame.low ? 0 : t, NEAR_FOG, before);
  layBefore(land, ground, TOP, WHEELS_END);
  layLight(land, ground);
  if (workLight) paint(lightPlatform, workLight);
}

/** The land beside the scene with what falls from the sky now, in a buffer that the next wide picture takes over. */
export function besideInWeather(land: Surface, t: number, before: number, inValley: boolean): Surface {
  enterWide(land.width, TALL_H);
  if (inValley && inFog) layInFog(land, t, before);
  else buf.px.set(land.px);
  dropsBeside(t, before);
  if (inValley && inFog) gradeLayer(buf, wetLook(), env.dark);
  buf.touch();
  const whole = buf;
  leaveWide();
  return whole;
}
