// The light of the frame: one record for hour, season and weather, the sun as it shines and casts shadows, and the cached sky
// pictures of the two light steps around the hour. How sky and mountains are painted is the matter of sky/; how the light
// falls on layers is in hour-light.ts.
import { clamp, mix3 } from '../../art/kit';
import { env as lightOf, type SkyEnv } from '../../art/sky';
import { Surface } from '../../art/surface';
import type { View } from '../../core/records/view';
import { wrap } from '../../core/wrap';
import { TALL_W } from '../surface';
import { WXS } from '../weather/state';

/** Game hours from one sky picture to the next; between them they are cross-faded. */
const STEP = 0.05;
const STEPS = Math.round(24 / STEP);
export const SKY_ROWS = 172;
const KEPT = 6;
/** Game hours in which the light changes too little to be seen; all that depends on it is kept as long. */
const MOMENT = 0.004;
/** A cross-fade weaker than this can't be seen. */
const FADE_FROM = 0.004;

type SceneClass = 'night' | 'fields' | 'station' | 'ride' | 'open';

/** The sky at one light step. Its pictures are painted when they are first shown: the strip needs only the light. */
export interface SkyLayer {
  key: string;
  /** The light of this step. */
  e: SkyEnv;
  cls: SceneClass;
  season: string;
  weather: string;
  sky: Surface;
  mtn: Surface | null;
  clouds: Surface[];
  /** Which of the pictures belong to this step already. */
  has: { sky: boolean; mtn: boolean; clouds: boolean };
}

/** The frame's light. It is replaced when the light changes, so read it afresh in every frame. */
export let env: SkyEnv = lightOf(12, 'autumn', 'clear', 'station');
let sceneCls: SceneClass = 'station';
/** The light step before the hour, the one after it, and how far the hour is on its way. */
export let layA: SkyLayer | null = null;
export let layB: SkyLayer | null = null;
export let layF = 0;

const made = { hour: 12, scene: 'station', season: 'autumn', weather: 'clear' };
let layers = new Map<string, SkyLayer>();

const classOf = (scene: string): SceneClass =>
  scene === 'night' || scene === 'fields' || scene === 'station' || scene === 'ride' ? scene : 'open';

/** In the strip the yokai's visit is a scene of its own, under the sky that the station has that evening. */
const litAs = ({ scene, nightAuto }: View): string => (scene === 'night' && nightAuto ? 'station' : scene || 'station');

const wrapHour = (hour: number | undefined) => wrap(hour ?? 12, 24) || 0;

function recycled(): SkyLayer | undefined {
  if (layers.size < KEPT) return;
  const [oldest] = layers.keys();
  const layer = layers.get(oldest);
  layers.delete(oldest);
  return layer;
}

/** The sky of a light step; the longest kept makes room for a new one. */
export function getLayer(cls: SceneClass, season: string, weather: string, step: number): SkyLayer {
  const key = `${cls}|${season}|${weather}|${step}`;
  const known = layers.get(key);
  if (known) return known;
  const e = lightOf(step * STEP, season, weather, cls);
  const old = recycled();
  const has = { sky: false, mtn: false, clouds: false };
  const layer: SkyLayer = old
    ? Object.assign(old, { key, e, cls, season, weather, has })
    : { key, e, cls, season, weather, has, sky: new Surface(TALL_W, SKY_ROWS), mtn: null, clouds: [] };
  layers.set(key, layer);
  return layer;
}

const CLOUDED = new Set(['cloudy', 'snow', 'heavy_rain', 'storm', 'typhoon']);
const skyWeather = (narrowed: string) => (WXS.sunny ? 'clear' : CLOUDED.has(WXS.kind) ? WXS.kind : narrowed);

/** Brings light and sky up to the view's moment. Once a frame, before a wide frame takes the buffers over. */
export function ensureEnv(view: View): void {
  const hour = wrapHour(view.hour);
  const scene = litAs(view);
  const season = view.season || 'autumn';
  const narrowed = view.weather || 'clear';
  sceneCls = classOf(scene);
  const at = hour / STEP;
  // A hair before a full step counts as the step: 12 / 0.05 must not leave a sliver of cross-fade.
  const step = Math.floor(at + 1e-9);
  layF = Math.max(0, at - step);
  const sky = skyWeather(narrowed);
  layA = getLayer(sceneCls, season, sky, step % STEPS);
  layB = getLayer(sceneCls, season, sky, (step + 1) % STEPS);

  const weather = WXS.sunny ? 'clear' : WXS.kind === 'fog' || !WXS.kind ? narrowed : WXS.kind;
  const sameMoment = Math.abs(hour - made.hour) < MOMENT;
  if (sameMoment && made.scene === scene && made.season === season && made.weather === weather) return;
  Object.assign(made, { hour, scene, season, weather });
  env = lightOf(hour, season, weather, scene);
  // Fog takes the moon's colour with the night; all of it would flash if it did so at a blow.
  const night = scene === 'night' ? 1 : clamp((env.dark - 0.5) / 0.3, 0, 1);
  if (night) env.fog = mix3(env.fog, mix3(env.hor, scene === 'night' ? '#9a9ade' : '#7aa0c4', 0.3), night);
}

/** Draws under another light. The live one, and the skies painted for it, stay as they are. */
export function underOwnLight<T>(draw: () => T): T {
  const live = { env, sceneCls, layA, layB, layF, layers };
  const moment = { ...made };
  layers = new Map();
  try {
    return draw();
  } finally {
    ({ env, sceneCls, layA, layB, layF, layers } = live);
    Object.assign(made, moment);
  }
}

/** Hours of the sun's first and last ray, and how long its light takes to reach the valley. */
const FIRST_RAY = 5.4;
const LAST_RAY = 19.2;
const RISING = 0.4;
/** How much of the sun's light has come: disc, glow, shafts and shadows all come and go by it, not at a blow. */
export const sunRisen = (hour: number): number => clamp(Math.min(hour - FIRST_RAY, LAST_RAY - hour) / RISING, 0, 1);

/** How far night itself has come: a storm is dark by day, but not blue. */
export const nightIn = ({ dark }: Pick<SkyEnv, 'dark'>): number => clamp((dark - 0.6) / 0.4, 0, 1);

/** How far the hour is from one step to the next, in eighths: finer shades can't be seen. */
export const layPart = (): number => (layF > FADE_FROM ? Math.round(8 * layF) / 8 : 0);
