// Which light the hour lets fall on land and streets, on people and trains, and what the air before them does to it.
//
// Lighting by the scene's tint, the golden gradient from the sun's side, the warm rim wash, haze and lift are all linear in a premultiplied
// pixel. They fold into two factors for each column and channel, so that a layer takes one pass whatever lies on it, where a browser's context
// needs a copy, a multiply, a mask and up to three washes.
import { behind } from '../../art/blend';
import { type Colour, clamp, css, hex, mix, mix3, type Triple } from '../../art/kit';
import { goldAt } from '../../art/sky';
import { CONFIG } from '../../core/config';
import type { GoldenTones } from '../../core/config/light';
import { sunPos } from '../sky/bodies';
import { inWide, sceneFrom, TALL_W, W } from '../surface';
import { WXS } from '../weather/state';
import { env, nightIn } from './env';
import { turned } from './turn';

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

export function flatLight(colour: Triple, air = 0): Light {
  for (let c = 0; c < 3; c++) enter(flat, 0, c, Math.round((colour[c] * 256) / 255), nightAir(colour, c, air));
  return flat;
}

/** What the night itself adds to everything outdoors: dark wood and bare earth stay deep blue, and are never black. */
const NIGHT_AIR: Triple = [7, 11, 30];
/** White in a bright light has no room for more: a channel would run over into the next. */
const nightAir = (colour: Triple, c: number, air: number): number =>
  Math.max(0, Math.min(Math.floor(255 - colour[c]), Math.round(NIGHT_AIR[c] * air)));
/** It comes once the low sun's own light has gone. */
export const nightfall = (): number => nightIn(env);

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
const DRY = { kept: 0.78, air: 0.6 };
export const dryNight = (): boolean => !env.snow && (env.weather === 'clear' || env.weather === 'cloudy');

/** What lies farther back is a lighter blue in every night, unless snow makes it so: before it stand the dark things, and in it the lit windows. */
const AFAR = 1.4;

export function lightOnLand(isAfar: boolean): Light {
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

/** A colour as distant hills show it. */
export const hillAir = (colour: Colour, k = 0.3): string => mix(mix3(colour, '#8a8f88', 0.18), '#b2c2d4', k);
