// How the light of the hour falls on layers that were painted in daylight colours: the static ones once for each light, the
// dynamic layer as it is laid onto the frame.
//
// Why in typed arrays: lighting by the scene's tint, the golden gradient from the sun's side, the warm rim wash, haze and lift
// are all linear in a premultiplied pixel. They fold into two factors for each column and channel, so that a layer takes one
// pass whatever lies on it, where a browser's context needs a copy, a multiply, a mask and up to three washes.
import { behind, over, overFaded } from '../../art/blend';
import { type Colour, clamp, css, hex, mix, mix3, type Triple } from '../../art/kit';
import { goldAt } from '../../art/sky';
import { type Ctx, Surface } from '../../art/surface';
import { CONFIG } from '../../core/config';
import type { GoldenTones } from '../../core/config/light';
import { layFaded, laySpans, opaque, painted, veiled, veilOf } from '../layers/onto-frame';
import { type Spans, type Stacked, spansOf } from '../layers/spans';
import { seenAtEdge } from '../page/box';
import { sunPos } from '../sky/bodies';
import { buf, H, inWide, sceneFrom, TALL_W, W, wc } from '../surface';
import { frame } from '../traces';
import { WXS } from '../weather/state';
import { env, nightIn } from './env';
import { lookAtSpots } from './seen';
import { leftOfFormer, turn, turned } from './turn';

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

/** A lit channel is channel · times + alpha · plus. */
export interface Light {
  /** One entry a column, or one in all: the three factors in 256ths, ten bits each, red lowest. */
  times: Int32Array;
  /** The same for what is added to an opaque pixel, as a pixel. */
  plus: Int32Array;
}
const lightOf = (columns: number): Light => ({ times: new Int32Array(columns), plus: new Int32Array(columns) });
const flat = lightOf(1);
let golden = lightOf(0);
/** The same on a town's people, once it is asked for. */
let goldenPeople: Light | null = null;

/** Enters a channel of a column: its factor in 256ths, and what is added. Red comes first. */
function enter(light: Light, x: number, c: number, times: number, plus: number): void {
  light.times[x] = (c ? light.times[x] : 0) | (times << (10 * c));
  light.plus[x] = (c ? light.plus[x] : 0) | (plus << (8 * c));
}

const goldenFor = { gold: -1, sun: -1, tint: '', w: 0 };

/** How strongly the low sun colours one side. It sets in gently: the whole picture would show a step. */
export const lowSun = (gold = env.gold): number => Math.min(gold, Math.max(0, 1.6 * (gold - 0.15)));

/**
 * The low sun colours the scene's own light from one side; special lights, as in a carriage, stay flat. One that is given as a triple is
 * always special, even while it is no other than the scene's.
 */
const goldOn = (colour?: Colour): boolean =>
  env.gold > 0.15 && env.weather !== 'rain' && (!colour || colour === env.tintCss);

function flatLight(colour: Triple, air = 0): Light {
  for (let c = 0; c < 3; c++) enter(flat, 0, c, Math.round((colour[c] * 256) / 255), nightAir(colour, c, air));
  return flat;
}

/** What the night itself adds to everything outdoors: dark wood and bare earth stay deep blue, and are never black. */
const NIGHT_AIR: Triple = [7, 11, 30];
/** White in a bright light has no room for more: a channel would run over into the next. */
const nightAir = (colour: Triple, c: number, air: number): number =>
  Math.max(0, Math.min(Math.floor(255 - colour[c]), Math.round(NIGHT_AIR[c] * air)));
/** It comes once the low sun's own light has gone. */
const nightfall = (): number => nightIn(env);

/** Share of the way between the stops of a gradient of three. */
const along = (at: number, middle: number, a: number, b: number, c: number) =>
  at < middle ? a + ((b - a) * at) / middle : b + ((c - b) * (at - middle)) / (1 - middle);

/** In the strip, and away from home in both windows, a low sun leaves all that is dark violet. */
const violetShade = () => env.scene === 'town' || env.scene === 'ride' || (env.scene === 'station' && inWide);

function goldenTones(): GoldenTones {
  if (env.snow) return CONFIG.GOLDEN_SNOW;
  return inWide ? CONFIG.GOLDEN_STRIP : CONFIG.GOLDEN_HOUR;
}

/** It changes across the scene; the land beside that is lit as its edges are. */
function goldenLight(): Light {
  const across = inWide ? W : TALL_W;
  const at = sunPos(env.hour);
  const sun = at ? at[0] : sceneFrom + (env.hour < 12 ? 0 : across);
  const strength = lowSun();
  const [gold, place] = [Math.round(24 * strength), Math.round(sun / 8)];
  const known = goldenFor;
  if (known.gold === gold && known.sun === place && known.tint === env.tintCss && known.w === W) return golden;
  Object.assign(known, { gold, sun: place, tint: env.tintCss, w: W });
  goldenPeople = null;
  const { warm, warmK, cool, coolK, rim, shade } = goldenTones();
  const inShade = hex(shade);
  const near = mix3(env.tint, warm, strength * warmK);
  const far = mix3(env.tint, cool, strength * coolK);
  const middle = mix3(near, far, 0.3);
  const wash = strength * rim;
  const reach = (sun < sceneFrom + across / 2 ? 1.1 : -1.1) * across;
  if (golden.times.length !== W) golden = lightOf(W);
  for (let x = 0; x < W; x++) {
    const column = clamp(x, sceneFrom, sceneFrom + across - 1);
    const k = clamp((column + 0.5 - sun) / reach, 0, 1);
    const rimmed = along(k, 0.5, wash, 0.6 * wash, 0.25 * wash);
    for (let c = 0; c < 3; c++) {
      const tint = along(k, 0.55, near[c], middle[c], far[c]);
      const plus = env.rim[c] * rimmed + inShade[c] * strength;
      enter(golden, x, c, ((tint * (1 - rimmed) - inShade[c] * strength) * 256) / 255, plus);
    }
  }
  return golden;
}

/** What is left of the scene's own light. */
const dimmed = (kept: number): Triple => [env.tint[0] * kept, env.tint[1] * kept, env.tint[2] * kept];

/** On a dry night the station's land keeps the darks that rain gives it: lamps and windows need them. */
const DRY = { kept: 0.78, air: 0.6, grass: 0.2 };
const dryNight = (): boolean => !env.snow && (env.weather === 'clear' || env.weather === 'cloudy');

/** What lies farther back is a lighter blue in every night, unless snow makes it so: before it stand the dark things, and in it the lit windows. */
const AFAR = 1.4;

function lightOnLand(isAfar: boolean): Light {
  const night = nightfall();
  if (!night || goldOn()) return lightFor();
  if (isAfar && !env.snow) return flatLight(env.tint, night * AFAR);
  if (!dryNight()) return lightFor();
  return flatLight(dimmed(1 - night * (1 - DRY.kept)), night * DRY.air);
}

/** How much of the night's light falls between houses: bare ground, wet, and under snow. */
const IN_STREET = { dry: 0.7, wet: 0.86, snow: 0.62 };
const WET = new Set(['rain', 'heavy_rain', 'storm', 'typhoon']);

export function lightInStreet(): Light {
  const night = nightfall();
  if (!night || goldOn()) return lightFor();
  const share = env.snow ? IN_STREET.snow : WET.has(env.weather) ? IN_STREET.wet : IN_STREET.dry;
  return flatLight(dimmed(1 - night * (1 - share)), night * 0.8);
}

export const lightFor = (colour?: Colour): Light =>
  goldOn(colour)
    ? goldenLight()
    : colour && colour !== env.tintCss
      ? flatLight(hex(colour))
      : flatLight(env.tint, nightfall());

/** How much of their own colours people and trains keep in rain, in fog, by night and, in a town, under a low sun. */
const KEPT = { damp: 0.24, night: 0.34, tallRide: 0.62, town: 0.56, home: 0.7, gold: 0.4 };
/** The light of the lanterns among which they stand at home: in moonlight alone a face is grey. */
const LANTERNS = '#ffd298';

function onPeople(light: Light): Light {
  goldenPeople ??= hazed(light, 0, env.hor, KEPT.gold * lowSun());
  return goldenPeople;
}

/** In a street at night: how much lamplight falls on people in each column of the frame, and how far the lamps burn. */
export const underLamps = { columns: null as Float32Array | null, burning: 0 };
/** How much of their own colours people keep between the lamps, and under one. Between them it is a warm dusk: in white light a face is a skull's. */
const AMONG_LAMPS = { away: 0.42, dusk: '#ffc49a', near: 0.92, light: '#fff0d6', air: 0.5 };
let lamplight = lightOf(0);
const lamplightFor = { columns: null as Float32Array | null, key: '' };

function lightUnderLamps(columns: Float32Array, tint: Triple, damp: number): Light {
  const night = nightfall();
  const key = `${css(tint)}|${Math.round(24 * night)}|${Math.round(24 * underLamps.burning)}|${damp}`;
  if (lamplightFor.columns === columns && lamplightFor.key === key) return lamplight;
  Object.assign(lamplightFor, { columns, key });
  if (lamplight.times.length !== columns.length) lamplight = lightOf(columns.length);
  const { away, dusk, near, light, air: aired } = AMONG_LAMPS;
  const dim = mix3(tint, mix3('#ffffff', dusk, night), Math.max(damp, away * night));
  const bright = mix3(tint, light, near);
  for (let x = 0; x < columns.length; x++) {
    const share = columns[x] * underLamps.burning * night;
    const colour = mix3(dim, bright, share);
    const air = aired * night * (1 - share);
    for (let c = 0; c < 3; c++) enter(lamplight, x, c, Math.round((colour[c] * 256) / 255), nightAir(colour, c, air));
  }
  return lamplight;
}

/** What moves stands out against wet, pale and dark land. */
function figuresLight(): Light {
  const damp = WXS.sunny ? 0 : Math.max(Math.min(1, 4 * WXS.rainK), WXS.fogK);
  // In a town they walk between lit shops.
  const home = env.scene === 'station';
  const away = env.scene === 'ride' && !inWide ? KEPT.tallRide : KEPT.night;
  const night = env.scene === 'town' ? KEPT.town : home ? KEPT.home : away;
  const kept = Math.max(KEPT.damp * damp, night * nightfall());
  if (goldOn()) return violetShade() ? onPeople(goldenLight()) : goldenLight();
  if (!kept) return lightFor();
  const { columns } = underLamps;
  if (env.scene === 'town' && columns?.length === W && nightfall()) {
    return lightUnderLamps(columns, env.tint, KEPT.damp * damp);
  }
  const own = home ? mix3('#ffffff', LANTERNS, nightfall()) : '#ffffff';
  return flatLight(mix3(env.tint, own, kept), nightfall() * (home ? 0.5 : 1));
}

/** It takes on a new weather's light as slowly as the land. */
export const lightOnFigures = (): Light => turned(figuresLight(), 'figures');

/** The same light seen through haze of a colour, and with part of the picture's own colours given back. */
export function hazed(light: Light, haze: number, colour: Triple, lift: number): Light {
  const out = lightOf(light.times.length);
  for (let x = 0; x < out.times.length; x++) {
    for (let c = 0; c < 3; c++) {
      const times = ((light.times[x] >> (10 * c)) & 1023) * (1 - haze);
      const plus = ((light.plus[x] >> (8 * c)) & 255) * (1 - haze) + colour[c] * haze;
      enter(out, x, c, times * (1 - lift) + 256 * lift, plus * (1 - lift));
    }
  }
  return out;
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

/**
 * Fog, and less the mist of heavy rain and the haze of evening, thickens the air before what is far: the farther, the more. It comes up in
 * steps, each of which lights the layers anew.
 */
export function foggy(haze: number): number {
  const damp = Math.max(WXS.fogK, WXS.sunny ? 0 : clamp(2 * (WXS.rainK - 0.35), 0, 0.7));
  // In the evening only what is farthest turns violet: nearer hills would be grey.
  const thick = Math.max(Math.min(0.62, 1.8 * haze) * damp, Math.min(0.5, 5 * haze * haze) * lowSun());
  return haze + (1 - haze) * (Math.round(24 * thick) / 24);
}

/** Behind a town the low sun's air is violet: in the horizon's orange hills, roofs and street would all be one brown. */
export function hazeColour(): Triple {
  // In fog what is far turns cool, and the banks before it are white.
  const air = env.weather === 'fog' ? mix3(env.mid, env.top, 0.3) : mix3(env.hor, env.mid, 0.25);
  // Under clouds the sun colours their gap alone.
  const evening = env.weather === 'cloudy' || env.weather === 'snow' ? goldAt(env.hour) : lowSun();
  return violetShade() ? mix3(air, mix3(env.top, '#7a4ab8', env.weather === 'clear' ? 0.5 : 0.2), 0.85 * evening) : air;
}

/** Changes when the light on a static layer does: by a whole colour step, or a step of the low sun's. */
const tintKey = (): string => `${env.tintCss}|${Math.round(24 * lowSun())}`;

/**
 * The layer's copy in the light of the hour, redone only when that changes. `haze` (0..1) lies over the rows hy0..hy1 and alone
 * makes the copy depend on the horizon's colour, which moves all evening; `lift` (0..1) gives back the layer's own colours.
 */
export const tintedCopy = (layer: CachedLayer, haze = 0, hy0 = 0, hy1 = layer.c.height, lift = 0): Surface =>
  lit(layer, haze, hy0, hy1, lift);

/** The layer's copy in a light of its own, as in a room, redone only when that changes by a whole colour step. */
export function copyInLight(layer: CachedLayer, colour: Triple): Surface {
  const { px, width, height, version } = layer.c;
  const key = `${css(colour)}|${version}`;
  if (layer.tk === key && layer.t) return layer.t;
  layer.tk = key;
  if (layer.t?.width !== width || layer.t.height !== height) layer.t = new Surface(width, height);
  lightRows(px, layer.t.px, width, 0, height, flatLight(colour));
  layer.t.touch();
  return layer.t;
}

/** The light that falls on the scene's first or last column. */
function atEdge({ times, plus }: Light, right: boolean): Light {
  const x = right ? times.length - 1 : 0;
  return { times: times.subarray(x, x + 1), plus: plus.subarray(x, x + 1) };
}

/** Changes with the light beside the scene. */
export const lightBeside = (): string => `${tintKey()}|${Math.round(24 * nightfall())}`;

/** A copy of land that lies beside the scene: the light of the edge next to it goes on there. */
export function copyBeside(layer: CachedLayer, right: boolean): Surface {
  const { px, width, height, version } = layer.c;
  const light = atEdge(lightFor(), right);
  const key = `${light.times[0]}|${light.plus[0]}|${version}`;
  if (layer.tk === key && layer.t) return layer.t;
  layer.tk = key;
  if (layer.t?.width !== width || layer.t.height !== height) layer.t = new Surface(width, height);
  lightRows(px, layer.t.px, width, 0, height, light);
  layer.t.touch();
  return layer.t;
}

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
const GRASS = 0.5;

/** And how much the woods. */
const WOODS = 0.7;

function moonGround({ c: { px }, woods }: CachedLayer, lit: Uint32Array, turf: readonly number[]): void {
  const moon = opaque(env.rim);
  const grass = Math.round(256 * (1 - (dryNight() ? DRY.grass : GRASS) * moonlight()));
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

/** Empties the dynamic layer. */
export function clearWx(): void {
  if (wc.toX === 0) return;
  wc.px.fill(0, wc.fromY * wc.width, wc.toY * wc.width);
  wc.emptied();
}

/**
 * Lays the dynamic layer onto a surface of the frame's size in the light of the hour, or in a colour of its own, `dy` rows
 * lower, and empties it: one pass over what the camera shows. An untouched layer costs nothing.
 */
export function flushTo(target: Surface, colour?: Colour, dy = 0): void {
  if (wc.toX === 0) return;
  lookAtSpots();
  const isLand = colour === env.tintCss;
  const light = isLand ? turned(lightFor(), 'land') : colour ? lightFor(colour) : lightOnFigures();
  const shaken = target === buf;
  const [dx, down] = [shaken ? frame.shake[0] : 0, dy + (shaken ? frame.shake[1] : 0)];
  lay(wc, target, wc.fromX | 0, wc.fromY | 0, wc.toX | 0, wc.toY | 0, dx | 0, down | 0, light);
  wc.emptied();
  target.touch();
}

/** A pixel's three colours, each times its own 256ths. */
export const shaded = (p: number, red: number, green: number, blue: number): number =>
  (Math.imul(p & 0xff, red) |
    (Math.imul(p & 0xff00, green) & 0xff0000) |
    (Math.imul(p & 0xff0000, blue) & 0xff000000)) >>>
  8;

/** A premultiplied pixel in a light. */
export function litPixel(p: number, times: number, plus: number): number {
  const lit = (p & 0xff000000) | shaded(p, times & 1023, (times >> 10) & 1023, times >> 20);
  return (lit + (p >> 24 === -1 ? plus : behind(plus, p >>> 24))) | 0;
}

/** Moves pixels from one surface onto another, lighting them on the way; the source is empty afterwards. */
function lay(
  from: Surface,
  onto: Surface,
  x0: number,
  y0: number,
  x1: number,
  y1: number,
  dx: number,
  dy: number,
  light: Light,
): void {
  const [src, dst, w, h] = [from.px, onto.px, onto.width, onto.height];
  const [left, right] = [Math.max(x0, -dx), Math.min(x1, w - dx)];
  const shift = dy * w + dx;
  const even = light.times.length === 1;
  for (let y = Math.max(y0, -dy); y < Math.min(y1, h - dy); y++) {
    const row = y * w;
    const end = row + right;
    for (let i = painted(src, row + left, end); i < end; i = painted(src, i, end)) {
      i = even ? layFlat(src, dst, i, end, shift, light) : layCurved(src, dst, i, end, shift, row, light);
    }
  }
  // What has been pushed out of the picture is only taken away.
  if (dx || dy) src.fill(0, y0 * w, y1 * w);
}

// Each moves a run of painted pixels and answers where it ends.

function layFlat(src: Uint32Array, dst: Uint32Array, from: number, end: number, shift: number, light: Light): number {
  const [times, plus] = [light.times[0], light.plus[0]];
  const red = times & 1023;
  const green = (times >> 10) & 1023;
  const blue = times >> 20;
  let i = from;
  for (; i < end; i++) {
    const p = src[i] | 0;
    if (p === 0) break;
    src[i] = 0;
    const lit = (p & 0xff000000) | shaded(p, red, green, blue);
    dst[i + shift] = p >> 24 === -1 ? lit + plus : over((lit + behind(plus, p >>> 24)) | 0, dst[i + shift] | 0);
  }
  return i;
}

function layCurved(
  src: Uint32Array,
  dst: Uint32Array,
  from: number,
  end: number,
  shift: number,
  row: number,
  { times, plus }: Light,
): number {
  let i = from;
  for (let x = from - row; i < end; i++, x++) {
    const p = src[i] | 0;
    if (p === 0) break;
    src[i] = 0;
    const k = times[x];
    if (p >> 24 === -1) dst[i + shift] = (0xff000000 | shaded(p, k & 1023, (k >> 10) & 1023, k >> 20)) + plus[x];
    else dst[i + shift] = over(litPixel(p, k, plus[x]), dst[i + shift] | 0);
  }
  return i;
}

/** The dynamic layer onto the frame in the scene's light. */
export const flushWx = (): void => flushTo(buf);

function turnRow(px: Uint32Array, from: number, end: number): void {
  for (let a = from | 0, b = (end - 1) | 0; a < b; a++, b--) {
    const p = px[a];
    px[a] = px[b];
    px[b] = p;
  }
}

/** The same with left and right exchanged: the light still falls from where the sun stands. */
export function flushMirrored(colour?: Colour, dy = 0): void {
  const { px, width, fromX, fromY, toX, toY } = wc;
  if (toX === 0) return;
  wc.fromX = width - toX;
  wc.toX = width - fromX;
  for (let y = fromY; y < toY; y++) {
    const [row, end] = [y * width, (y + 1) * width];
    const first = painted(px, row + fromX, row + toX);
    if (first === row + toX) continue;
    let last = row + toX - 1;
    while (px[last] === 0) last--;
    // What is empty on both sides stays so.
    const edge = Math.min(first - row, end - 1 - last);
    turnRow(px, row + edge, end - edge);
  }
  flushTo(buf, colour, dy);
}

/** Haze of the horizon's colour over what is drawn in these rows. */
export function hazeOn(ctx: Ctx, alpha: number, y0 = 0, y1 = 0): void {
  const bottom = y1 || H;
  ctx.globalCompositeOperation = 'source-atop';
  ctx.globalAlpha = alpha;
  ctx.fillStyle = css(hazeColour());
  ctx.fillRect(0, y0, W, bottom - y0);
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

/** A colour as distant hills show it. */
export const hillAir = (colour: Colour, k = 0.3): string => mix(mix3(colour, '#8a8f88', 0.18), '#b2c2d4', k);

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
