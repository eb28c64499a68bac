// Beside the home station the whole valley goes on: sky with its clouds, hills, hedge, platform, line and meadow, and the trains on it.
// What lies over the scene alone, as fog and the gloom of rain, is measured there and laid over the valley, too.
import { type Ctx, Surface } from '../../../art/surface';
import type { StationTrain, View } from '../../../core/records/view';
import { VISITOR_LENGTH } from '../../../data/station-scene';
import { env, layA, nightIn, SKY_ROWS } from '../../light/env';
import { type CachedLayer, copyInLight } from '../../light/tint';
import { V7S } from '../../shared/moments/festival/lanterns';
import { isRed, redSkyBeside } from '../../shared/moments/weather/washes';
import { ownLayout } from '../../shared/trains/layout';
import { drawTrain, trainLights } from '../../shared/trains/tall';
import { isOwn } from '../../shared/trains/whose';
import { skyBands } from '../../sky/gradient';
import { ridgesBeside } from '../../sky/mountains';
import { skyBeside } from '../../sky/tall';
import { buf, enterWide, leaveWide, TALL_H, TALL_W } from '../../surface';
import { refill } from '../../traces';
import { gradeLayer } from '../../weather/grade';
import { dropsBeside, weatherBeside, wetLook } from '../../weather/overlay';
import { WXS } from '../../weather/state';
import { floodBeside, lampsLit } from '../station/floodlight';
import { ensureStation } from '../station/layer';
import { sideShade, vignette } from './sides';
import { frontBeside } from './valley-front';
import { openGround, valleyPiece } from './valley-land';

const { ceil, max, min, round } = Math;

interface Piece extends CachedLayer {
  from: number;
  /** Hills and land in the light of the hour; empty where the sky shows. */
  lit: Surface;
}
const layer = (c: Surface): CachedLayer => ({ c, t: null, tk: '' });
const piece = (from: number): Piece => ({
  ...layer(new Surface(TALL_W, TALL_H)),
  from,
  lit: new Surface(TALL_W, TALL_H),
});

const land = {
  key: '',
  light: '',
  pieces: [] as Piece[],
  ground: layer(new Surface(1, 1)),
  litGround: new Surface(1, 1),
};

function growLand(view: View, before: number, after: number): void {
  const key = `${ensureStation(view).key}|${ceil(before / TALL_W)}|${ceil(after / TALL_W)}`;
  if (land.key === key) return;
  land.key = key;
  land.light = '';
  land.ground = layer(openGround(view.season || 'autumn'));
  land.pieces = [];
  for (let from = -TALL_W * ceil(before / TALL_W); from < after + TALL_W; from += TALL_W) {
    if (from === 0) continue;
    const one = piece(from);
    valleyPiece(one.c, land.ground.c, view, from);
    land.pieces.push(one);
  }
}

function lightLand(view: View): void {
  const lamps = lampsLit(view);
  const light = `${env.tintCss}|${layA?.key}|${lamps}`;
  if (land.light === light) return;
  land.light = light;
  land.litGround = copyInLight(land.ground, env.tint);
  for (const one of land.pieces) {
    const ctx = one.lit.getContext();
    ctx.clearRect(0, 0, TALL_W, TALL_H);
    ridgesBeside(ctx, env, view.season || 'autumn', one.from);
    const litByLamps = Math.abs(one.from) === TALL_W;
    if (litByLamps) one.tk = '';
    const copy = copyInLight(one, env.tint);
    if (litByLamps) floodBeside(one.c, copy, view.season || 'autumn', lamps, one.from);
    ctx.drawImage(copy, 0, 0);
  }
}

/** Rows around which the scene shows nothing but sky, or mostly grass: between line and garden, and below the nearest shrubs. */
const SKY = [8, 36, 64];
const GRASS = [219, 313];
/** From here down the land differs as the grass does: people, trains and lamps are in front of the platform. */
const PLATFORM = 160;
/** Down to here the hills differ as the lowest sky does. */
const HILLS = PLATFORM - 2;
const ROWS = [...SKY, HILLS, PLATFORM, ...GRASS];
const AROUND = 3;
/** Columns of grass that are compared at each end: the low sun lights them differently. */
const END = 24;
const found = new Int16Array((2 * AROUND + 1) * TALL_W);

/** By how much a channel of the scene mostly differs from the valley's around a row: whatever stands there differs by all sorts of amounts. */
function differs(own: Surface, row: number, shift: number, from: number, to: number): number {
  let n = 0;
  for (let y = row - AROUND; y <= row + AROUND; y++) {
    for (let i = y * TALL_W + from; i < y * TALL_W + to; i += 2) {
      found[n++] = ((buf.px[i] >>> shift) & 255) - ((own.px[i] >>> shift) & 255);
    }
  }
  const sorted = found.subarray(0, n).sort();
  const part = n >> 2;
  let at = 0;
  for (let i = 1; i + part < n; i++) if (sorted[i + part] - sorted[i] < sorted[at + part] - sorted[at]) at = i;
  return sorted[at + (part >> 1)];
}

/** A cloud or the inside of a rainbow is more than half of one third at most. */
function skyDiffers(row: number, shift: number): number {
  const third = TALL_W / 3;
  const parts = [0, 1, 2].map((k) => differs(plainSky, row, shift, k * third, (k + 1) * third));
  return parts.sort((a, b) => a - b)[1];
}

/** The low sun makes no more of a difference between neighbouring columns; an animal or a person there does. */
const SUNLIGHT = 40;

/** By how much red, green and blue of the grass differ at one of the scene's edges. */
function groundDiffers(row: number, side: number): number[] {
  const among = (first: number, columns: number) => {
    const from = side ? TALL_W - first - columns : first;
    return [0, 8, 16].map((shift) => differs(openLand, max(row, GRASS[0]), shift, from, from + columns));
  };
  // By night lanterns shine there, and a few columns would show nothing but them.
  const edge = among(0, nightIn(env) > 0 ? END : END / 3);
  const next = among(END, END);
  return edge.some((light, c) => Math.abs(light - next[c]) > SUNLIGHT) ? next : edge;
}

/** The open ground in the light that falls on the scene's. */
let openLand = land.litGround;
const redLand = new Surface(TALL_W, TALL_H);

function lightOpenLand(view: View): void {
  openLand = land.litGround;
  if (!isRed(view)) return;
  redLand.px.set(openLand.px);
  redSkyBeside(redLand, view);
  openLand = redLand;
}

/** For each side and row, what is added to red, green and blue. */
const veils = [new Float32Array(3 * TALL_H), new Float32Array(3 * TALL_H)];

function measureVeils(view: View): void {
  skyAlone(plainSky, view);
  // Fog is laid over the valley itself, and what wet air does to the sky. Only by night does the ground differ by more.
  const [above, below] = WXS.fogK > 0 ? [0, env.dark] : [1, 1];
  veils.forEach((veil, side) => {
    const ground = ROWS.map((row) => (row < PLATFORM ? [] : groundDiffers(row, side)));
    for (let c = 0; c < 3; c++) {
      const at = ROWS.map((row, i) =>
        row < PLATFORM ? above * skyDiffers(min(row, SKY[2]), 8 * c) : below * ground[i][c],
      );
      for (let y = 0; y < TALL_H; y++) {
        let k = 0;
        while (k < ROWS.length - 2 && y > ROWS[k + 1]) k++;
        const part = max(0, min(1, (y - ROWS[k]) / (ROWS[k + 1] - ROWS[k])));
        veil[3 * y + c] = round(at[k] + (at[k + 1] - at[k]) * part);
      }
    }
  });
}

/** The line on its ballast: wet, it is darker than the grass tells. */
const LINE = [182, 196];
const BETWEEN = 189;

/** Whether a train, which reaches up to column `end`, stands at one of the scene's edges before any of so many columns. */
const hidesEdge = (train: StationTrain | null | undefined, end: number, side: number, columns: number): boolean =>
  !!train && (side ? end > TALL_W - columns && train.x < TALL_W : end > 0 && train.x < columns);

/** While no train hides it at the scene's edge. */
function measureLine(train: StationTrain | null | undefined, end: number): void {
  if (WXS.fogK > 0) return;
  veils.forEach((_, side) => {
    const from = side ? TALL_W - END : 0;
    if (hidesEdge(train, end, side, END)) return;
    for (let c = 0; c < 3; c++) lineDiffers[side][c] = differs(openLand, BETWEEN, 8 * c, from, from + END);
    lineKnown[side] = true;
  });
  // By night a lantern shines on one of its ends: what both have in common is the line's own colour.
  if (nightIn(env) > 0 && lineKnown.every(Boolean)) {
    for (let c = 0; c < 3; c++) lineDiffers[0][c] = lineDiffers[1][c] = min(lineDiffers[0][c], lineDiffers[1][c]);
  }
  veils.forEach((veil, side) => {
    if (!lineKnown[side]) return;
    for (let y = LINE[0]; y < LINE[1]; y++) veil.set(lineDiffers[side], 3 * y);
  });
}
const lineDiffers = [new Float32Array(3), new Float32Array(3)];
/** Each end of the line, once it was measured in a window of this width. */
const lineKnown = [false, false];

const plainSky = new Surface(TALL_W, SKY_ROWS);
let plainFor = '';
function skyAlone(picture: Surface, view: View): void {
  const red = isRed(view);
  if (plainFor === layA?.key && !red) return;
  // A red one deepens slowly.
  plainFor = red ? '' : (layA?.key ?? '');
  skyBands(picture, 0, env, SKY_ROWS);
  redSkyBeside(picture, view);
}

const TOP = 132;
const TRAIN_ROWS = 70;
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
  ctx.drawImage(copyInLight(train, env.tint), from, TOP);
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

/** Rows on which the platform's lamps shine, and how many columns beside the scene their light still reaches. */
const LAMPLIT = [PLATFORM, 190];
const REACH = 40;
const PAVING = 170;
const EDGE = 12;
const MOST_LIGHT = 48;
/** Whoever walks past the edge shall not be taken for light: it comes and goes slowly. */
const EASE = 0.3;
const lamplight = [new Float32Array(3), new Float32Array(3)];

function measureLamplight(light: Float32Array, side: number): void {
  const brighter = (from: number, columns: number) =>
    light.map((_, c) => differs(openLand, PAVING, 8 * c, from, from + columns) - veils[side][3 * PAVING + c]);
  const edge = brighter(side ? TALL_W - EDGE : 0, EDGE);
  const next = brighter(side ? TALL_W - 3 * EDGE : EDGE, 2 * EDGE);
  // A cat that sits at the edge is brighter, too, but light falls on the columns next to it as well.
  const falls = max(...edge) > max(...next) ? next : edge;
  for (let c = 0; c < 3; c++) light[c] += (max(0, min(MOST_LIGHT, falls[c])) - light[c]) * EASE;
}

/**
 * Light that lies on the platform at the scene's edge doesn't end there. While a train hides the platform or lights it, or the
 * festival's stalls stand there, it stays as it was.
 */
function lightGoesOn({ px, width }: Surface, before: number, train: StationTrain | null, end: number): void {
  const lit = train && !stands(train) ? end + BEAM : end;
  lamplight.forEach((light, side) => {
    if (!V7S.share && !hidesEdge(train, lit, side, 3 * EDGE)) measureLamplight(light, side);

    if (max(...light) < 2) return;
    for (let far = 0; far < REACH; far++) {
      const x = side ? before + TALL_W + far : before - 1 - far;
      if (x < 0 || x >= width) break;
      const k = (1 - far / REACH) ** 2;
      for (let y = LAMPLIT[0]; y < LAMPLIT[1]; y++) {
        const part = k * min(1, (LAMPLIT[1] - y) / 8);
        const i = y * width + x;
        let out = 0xff000000;
        for (let c = 0; c < 3; c++) out |= min(255, ((px[i] >>> (8 * c)) & 255) + round(light[c] * part)) << (8 * c);
        px[i] = out;
      }
    }
  });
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

/** Lays the veils over what lies beside the scene, and darkens it outward. */
export function finish(picture: Surface, before: number, veils: readonly Float32Array[], fromRow = 0): void {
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
  if (picture.width !== width) {
    picture = new Surface(width, TALL_H);
    lineKnown.fill(false);
  }
  growLand(view, before, after);
  lightLand(view);
  const at = view.train;
  const end = at ? at.x + lengthOf(view) : 0;
  lightOpenLand(view);
  measureVeils(view);
  measureLine(at, end);
  skyBeside(picture, view, t, -before);
  const ctx = picture.getContext();
  ctx.save();
  ctx.translate(before, 0);
  for (const one of land.pieces) ctx.drawImage(one.lit, one.from, 0);
  if (at) {
    for (const { from } of land.pieces) if (at.x < from + TALL_W && end + BEAM > from) trainBeside(ctx, view, t, from);
  }
  frontBeside(ctx, view);
  ctx.restore();
  redSkyBeside(picture, view);
  lightGoesOn(picture, before, at, end);
  finish(picture, before, veils);
  return picture;
}

/** The land beside the scene with what falls from the sky now, in a buffer that the next wide picture takes over. */
export function besideInWeather(land: Surface, t: number, before: number, foggy: boolean): Surface {
  enterWide(land.width, TALL_H);
  buf.px.set(land.px);
  if (foggy) weatherBeside(t, before);
  else dropsBeside(t, before);
  if (foggy && WXS.fogK > 0) gradeLayer(buf, wetLook(), env.dark, 0, PLATFORM);
  buf.touch();
  const whole = buf;
  leaveWide();
  return whole;
}
