// Static layers that were painted in daylight colours: they are lit once for each light of the hour, and then only copied onto the frame.
import { overFaded } from '../../art/blend';
import { clamp, css, mix3, type Triple } from '../../art/kit';
import { Surface } from '../../art/surface';
import { layFaded, laySpans, opaque, veiled, veilOf } from '../layers/onto-frame';
import { type Spans, type Stacked, spansOf } from '../layers/spans';
import { seenAtEdge } from '../page/box';
import { env } from './env';
import {
  dryNight,
  flatLight,
  foggy,
  hazeColour,
  hazed,
  type Light,
  lightFor,
  lightInStreet,
  lightOnLand,
  litPixel,
  lowSun,
  nightfall,
} from './hour-light';
import { leftOfFormer, turn } from './turn';

/** A static picture in daylight colours; a new key says that it was painted anew. */
export interface StaticLayer {
  c: Surface;
  key: string;
}

/** A street's ground by lamplight, how far the lamps burn, from 0 to 1, and the first row whose light goes on beside the scene. */
interface LitGround {
  ground: Surface;
  burning: number;
  goesOn?: number;
}

/** A static picture in daylight colours with its copy in the light of the hour. */
export interface CachedLayer extends Stacked {
  t: Surface | null;
  /** The same picture as one sees it through the air before it, where that is more than the hour's haze: the light falls on this one. */
  afar?: Surface;
  /** The low sun and by night the moon draw a rim along the upper edges of what is painted on it. */
  moonlit?: boolean;
  /** The pixels of its open ground, which lies in the moonlight too: what stands on it shows before it. */
  turf?: readonly number[];
  /** Those of the wooded hill behind the houses: it is a step lighter, so that roofs stand out against it. */
  woods?: ReadonlySet<number>;
  /** What the lamps of a street don't reach lies deeper in the night than open land. */
  street?: LitGround;
  /** The light of the copy; empty it after painting `c` anew. */
  tk: string;
  /** Before people: the copy from before the light's last turn, and which that was. */
  former?: Surface | null;
  turn?: number;
}

/** Says that these layers lie on each other in this order in every frame: what a higher one hides is then never copied. */
export function stack(...layers: readonly (CachedLayer | undefined)[]): void {
  const present = layers.filter((layer) => layer !== undefined);
  present.forEach((layer, i) => {
    layer.above = present.slice(i + 1);
  });
}

/** Lights a piece of a row into another bitmap of the same width. */
function lightPiece(from: Uint32Array, to: Uint32Array, row: number, x0: number, x1: number, light: Light): void {
  const { times, plus } = light;
  const step = times.length > 1 ? 1 : 0;
  for (let i = row + x0, k = step * x0; i < row + x1; i++, k += step) to[i] = litPixel(from[i] | 0, times[k], plus[k]);
}

/** Lights rows of pixels into another bitmap of the same width; with spans, only what they name. */
function lightRows(
  from: Uint32Array,
  to: Uint32Array,
  w: number,
  y0: number,
  y1: number,
  light: Light,
  spans?: Spans,
): void {
  for (let y = y0; y < y1; y++) {
    if (!spans) {
      lightPiece(from, to, y * w, 0, w, light);
      continue;
    }
    const { rows, ends } = spans;
    for (let k = rows[y]; k < rows[y + 1]; k++) lightPiece(from, to, y * w, ends[2 * k], ends[2 * k + 1], light);
  }
}

/** Changes when the light on a static layer does: by a whole colour step, or a step of the low sun's. */
const tintKey = (): string => `${env.tintCss}|${Math.round(24 * lowSun())}`;

/**
 * The layer's copy in the light of the hour, redone only when that changes. `haze` (0..1) lies over the rows hy0..hy1 and alone
 * makes the copy depend on the horizon's colour, which moves all evening; `lift` (0..1) gives back the layer's own colours.
 */
export const tintedCopy = (layer: CachedLayer, haze = 0, hy0 = 0, hy1 = layer.c.height, lift = 0): Surface =>
  lit(layer, haze, hy0, hy1, lift);

/** The layer's copy in a light that is the same in all columns, redone only when that changes. */
function copyIn(layer: CachedLayer, light: Light): Surface {
  const { px, width, height, version } = layer.c;
  const key = `${light.times[0]}|${light.plus[0]}|${version}`;
  if (layer.tk === key && layer.t) return layer.t;
  layer.tk = key;
  if (layer.t?.width !== width || layer.t.height !== height) layer.t = new Surface(width, height);
  lightRows(px, layer.t.px, width, 0, height, light);
  layer.t.touch();
  return layer.t;
}

/** In a light of its own, as in a room. */
export const copyInLight = (layer: CachedLayer, colour: Triple): Surface => copyIn(layer, flatLight(colour));

/** The light that falls on the scene's first or last column. */
function atEdge({ times, plus }: Light, right: boolean): Light {
  const x = right ? times.length - 1 : 0;
  return { times: times.subarray(x, x + 1), plus: plus.subarray(x, x + 1) };
}

/** Changes with the light beside the scene. */
export const lightBeside = (): string => `${tintKey()}|${Math.round(24 * nightfall())}`;

/** For land that lies beside the scene: the light of the edge next to it goes on there. */
export const copyBeside = (layer: CachedLayer, right: boolean): Surface => copyIn(layer, atEdge(lightFor(), right));

function lit(layer: CachedLayer, thin: number, hy0: number, hy1: number, lift: number, spans?: Spans): Surface {
  const haze = foggy(thin);
  const air = haze ? css(hazeColour()) : '';
  const burning = Math.round(24 * (layer.street?.burning ?? 0)) / 24;
  const key = `${tintKey()}|${air}|${haze}|${Math.round(50 * lift)}|${spans ? layer.c.version : ''}|${burning}|${layer.street?.goesOn}`;
  if (layer.tk === key && layer.t) return layer.t;
  layer.tk = key;
  const { width, height } = layer.c;
  const { px } = layer.afar ?? layer.c;
  if (layer.t?.width !== width || layer.t.height !== height) layer.t = new Surface(width, height);
  const into = layer.t.px;
  const light = layer.moonlit ? lightOnLand(!!layer.afar) : layer.street ? lightInStreet() : lightFor();
  const lifted = lift > 0.01 ? lift : 0;
  const clear = lifted ? hazed(light, 0, env.hor, lifted) : light;
  if (haze) {
    const [from, to] = [clamp(hy0, 0, height), clamp(hy1, 0, height)];
    lightRows(px, into, width, 0, from, clear, spans);
    lightRows(px, into, width, from, to, hazed(light, haze, hazeColour(), lifted), spans);
    lightRows(px, into, width, to, height, clear, spans);
  } else lightRows(px, into, width, 0, height, clear, spans);
  if (layer.street && burning) lampsOn(into, layer.street, burning);
  if (layer.moonlit && lowSun() > 0) rim(layer.c, into, mix3(env.rim, '#fff0c0', 0.5), SUN_RIM * lowSun());
  if (layer.moonlit && nightfall()) {
    calm(layer.t);
    if (layer.turf) moonGround(layer, into, layer.turf);
    rim(layer.c, into, env.rim, moonlight());
  }
  layer.t.touch();
  return layer.t;
}

/** Beside a wide window's scene most light doesn't go on: it ends softly. */
function lampsOn(lit: Uint32Array, { ground, goesOn = Infinity }: LitGround, burning: number): void {
  const { px, width, fromY, toY } = ground;
  const whole = Math.round(255 * burning);
  const weights = Uint8Array.from({ length: width }, (_, x) => Math.round(whole * seenAtEdge(x, 0)));
  for (let i = fromY * width, end = toY * width; i < end; i++) {
    if (px[i] !== 0) lit[i] = overFaded(px[i] | 0, lit[i] | 0, i < goesOn * width ? weights[i % width] : whole);
  }
}

/** By how much a speck differs from all around it. */
const SPECK = 5;

/** In the dark nobody sees single leaves, tiles and splinters: a pixel that stands alone takes on the colour beside it. */
function calm({ px, width, height }: Surface): void {
  const kept = Math.round(256 * (1 - nightfall()));
  for (let i = width + 1, end = width * (height - 1) - 1; i < end; i++) {
    const left = px[i - 1] | 0;
    const right = px[i + 1] | 0;
    const up = px[i - width] | 0;
    const down = px[i + width] | 0;
    if ((px[i] & left & right & up & down) >>> 24 !== 255) continue;
    const green = (px[i] >>> 8) & 255;
    const [a, b] = [(left >>> 8) & 255, (right >>> 8) & 255];
    const [c, d] = [(up >>> 8) & 255, (down >>> 8) & 255];
    const alone = green > Math.max(a, b, c, d) + SPECK || green < Math.min(a, b, c, d) - SPECK;
    if (alone) px[i] = veiled(px[i] | 0, kept, veilOf(left, kept));
  }
}

/** Even behind clouds there is moon enough to tell where a roof ends. */
const moonlight = () => nightfall() * (env.weather === 'clear' ? 0.55 : env.weather === 'cloudy' ? 0.45 : 0.34);

/** How much of the low sun's gold lies along the roofs. */
const SUN_RIM = 0.8;

/** Shorter edges stay dark: on every leaf and splinter of a ruin the moon would only flicker. */
const LEAST_EDGE = 4;

/** Lights the upper edges of what is painted. */
function rim({ px, width, height }: Surface, lit: Uint32Array, colour: Triple, strength: number): void {
  const kept = Math.round(256 * (1 - strength));
  const veil = veilOf(opaque(colour), kept);
  let from = width;
  for (let i = width; i < width * (height - 1); i++) {
    const edge = px[i] >>> 24 === 255 && px[i - width] >>> 24 < 128 && px[i + width] >>> 24 === 255;
    if (edge) continue;
    if (i - from >= LEAST_EDGE) for (let at = from; at < i; at++) lit[at] = veiled(lit[at] | 0, kept, veil);
    from = i + 1;
  }
}

/** How much of the moon's light the grass gives back, beside a roof's edge. */
const GRASS = { dryNight: 0.2, else: 0.5 };

/** And how much the woods. */
const WOODS = 0.7;

function moonGround({ c: { px }, woods }: CachedLayer, lit: Uint32Array, turf: readonly number[]): void {
  const moon = opaque(env.rim);
  const grass = Math.round(256 * (1 - (dryNight() ? GRASS.dryNight : GRASS.else) * moonlight()));
  const wood = Math.round(256 * (1 - WOODS * moonlight()));
  const [onGrass, onWoods] = [veilOf(moon, grass), veilOf(moon, wood)];
  let [last, isGrass, isWood] = [0, false, false];
  for (let i = 0; i < px.length; i++) {
    const p = px[i];
    if (!p) continue;
    // Most pixels are like their neighbour.
    if (p !== last) {
      last = p;
      isGrass = turf.includes(p);
      isWood = !isGrass && !!woods?.has(p);
    }
    if (isGrass) lit[i] = veiled(lit[i] | 0, grass, onGrass);
    else if (isWood) lit[i] = veiled(lit[i] | 0, wood, onWoods);
  }
}

/** Lays a static layer in the light of the hour onto the frame; several times faster than the context's own copy. */
export function showLayer(layer: CachedLayer, haze = 0, hy0 = 0, hy1 = layer.c.height, lift = 0, alpha = 1): void {
  if (alpha < 1) {
    layFaded(tintedCopy(layer, haze, hy0, hy1, lift), alpha);
    return;
  }
  const spans = spansOf(layer);
  laySpans(lit(layer, haze, hy0, hy1, lift, spans), spans);
}

let turning = new Surface(1, 1);

/** The same for one that stands before people: they would be seen twice if the picture faded into a new light, and so the layer does. */
export function showNearest(layer: CachedLayer, lift = 0): void {
  if (layer.turn !== turn.n) Object.assign(layer, { turn: turn.n, former: layer.t, t: null, tk: '' });
  if (!turn.left) layer.former = null;
  const left = Math.round(256 * leftOfFormer());
  if (!left || !layer.former) {
    showLayer(layer, 0, 0, layer.c.height, lift);
    return;
  }
  const spans = spansOf(layer);
  const [old, now] = [layer.former.px, lit(layer, 0, 0, 0, lift, spans)];
  if (turning.width !== now.width || turning.height !== now.height) turning = new Surface(now.width, now.height);
  for (let i = 0; i < old.length; i++) if (now.px[i]) turning.px[i] = between(old[i], now.px[i], left);
  laySpans(turning, spans);
}

/** Two channels at a time; `k` 256ths of the first pixel. */
const between = (a: number, b: number, k: number): number =>
  (((Math.imul(a & 0xff00ff, k) + Math.imul(b & 0xff00ff, 256 - k)) >>> 8) & 0xff00ff) |
  ((Math.imul((a >>> 8) & 0xff00ff, k) + Math.imul((b >>> 8) & 0xff00ff, 256 - k)) & 0xff00ff00);
