// The light of the frame: one record for hour, season and weather, the sun as it shines and casts shadows, and the cached sky
// pictures of the two light steps around the hour. How sky and mountains are painted is the matter of sky/; how the light
// falls on layers is in tint.ts.
import { clamp, mix3 } from '../art/kit';
import { env as lightOf, type SkyEnv } from '../art/sky';
import { type Ctx, Surface } from '../art/surface';
import { CONFIG } from '../core/config';
import type { View } from '../core/records/view';
import { layStill } from './onto-frame';
import { paint, painters } from './painters';
import { B, TALL_W } from './surface';
import { frame, SUN } from './traces';
import { WXS } from './weather';

/** Game hours from one sky picture to the next; between them they are cross-faded. */
const STEP = 0.05;
const STEPS = Math.round(24 / STEP);
export const SKY_ROWS = 172;
const KEPT = 6;
/** Game hours in which the light changes too little to be seen; all that depends on it is kept as long. */
const MOMENT = 0.004;
/** A cross-fade weaker than this can't be seen. */
const FADE_FROM = 0.004;

export type SceneClass = 'night' | 'fields' | 'station' | 'open';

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
export let sceneCls: SceneClass = 'station';
/** The light step before the hour, the one after it, and how far the hour is on its way. */
export let layA: SkyLayer | null = null;
export let layB: SkyLayer | null = null;
export let layF = 0;

const made = { hour: 12, scene: 'station', season: 'autumn', weather: 'clear' };
let layers = new Map<string, SkyLayer>();

const classOf = (scene: string): SceneClass =>
  scene === 'night' || scene === 'fields' || scene === 'station' ? scene : 'open';

const wrapHour = (hour: number | undefined) => (((hour ?? 12) % 24) + 24) % 24 || 0;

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

function cloudsOf(layer: SkyLayer): Surface[] {
  if (!layer.has.clouds) {
    layer.has.clouds = true;
    layer.clouds = paint('buildClouds', layer.e, layer.weather, layer.clouds.length ? layer.clouds : undefined) ?? [];
  }
  return layer.clouds;
}

function skyOf(layer: SkyLayer): Surface {
  if (!layer.has.sky) {
    layer.has.sky = true;
    paint('drawSkyTo', layer.sky.getContext(), layer.e, SKY_ROWS);
  }
  return layer.sky;
}

/** The mountains of a step; the open land of rides and towns has its own. */
function mountainsOf(layer: SkyLayer): Surface | null {
  if (layer.cls === 'open') return null;
  layer.mtn ??= new Surface(TALL_W, SKY_ROWS);
  if (!layer.has.mtn) {
    layer.has.mtn = true;
    const ctx = layer.mtn.getContext();
    ctx.clearRect(0, 0, TALL_W, SKY_ROWS);
    paint('drawMountainsTo', ctx, layer.e, layer.season, layer.cls);
  }
  return layer.mtn;
}

/** Heavy rain shares the sky of rain; storms, clouds and snow have skies of their own. */
const skyWeather = (narrowed: string) =>
  WXS.kind === 'cloudy' || WXS.kind === 'snow' || WXS.storm ? WXS.kind : narrowed;

/** Brings light and sky up to the view's moment. Once a frame, before a wide frame takes the buffers over. */
export function ensureEnv(view: View): void {
  const hour = wrapHour(view.hour);
  const scene = view.scene || 'station';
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

  const weather = WXS.kind === 'fog' || !WXS.kind ? narrowed : WXS.kind;
  const sameMoment = Math.abs(hour - made.hour) < MOMENT;
  if (sameMoment && made.scene === scene && made.season === season && made.weather === weather) return;
  Object.assign(made, { hour, scene, season, weather });
  env = lightOf(hour, season, weather, scene);
  // Fog turns lilac with the night; all of it would flash if it did so at a blow.
  const night = scene === 'night' ? 1 : clamp((env.dark - 0.5) / 0.3, 0, 1);
  if (night) env.fog = mix3(env.fog, mix3(env.hor, '#aaa6dc', 0.55), night);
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
/** When the tall sun passes the middle column, and the hours before and after it in which shadows draw in to change sides. */
const NOON = 12.07;
const TURNING = 0.6;

/** How much of the sun's light has come: disc, glow, shafts and shadows all come and go by it, not at a blow. */
export const sunRisen = (hour: number): number => clamp(Math.min(hour - FIRST_RAY, LAST_RAY - hour) / RISING, 0, 1);

/** How the sun shines in this frame: after `ensureEnv`, before anything casts a shadow. */
export function sunState(view: View): void {
  const at = painters.sunPos?.(env.hour);
  SUN.on = !!at && env.sunA > 0 && env.dark < 0.7;
  if (!at || !SUN.on) {
    SUN.k = SUN.len = 0;
    return;
  }
  const { low, high, shadowK } = CONFIG.sunAngle;
  const foggy = view.weather === 'fog';
  const through = view.weather === 'rain' ? 0 : foggy ? 0.55 : 1;
  [SUN.x, SUN.y] = at;
  SUN.elev = clamp((146 - SUN.y) / 118, 0, 1);
  SUN.dir = SUN.x < 90 ? 1 : -1;
  const risen = sunRisen(env.hour);
  SUN.k = through * risen * (1 - env.dark);
  const day = Math.sin(Math.PI * clamp((env.hour - 5.6) / 13.2, 0, 1));
  SUN.ang = ((low + (high - low) * day) * Math.PI) / 180;
  SUN.len = clamp((Math.cos(SUN.ang) / Math.sin(SUN.ang)) * shadowK, 0.15, 3.2);
  SUN.len *= Math.min(1, Math.abs(env.hour - NOON) / TURNING);
  SUN.ray = through * risen * clamp(1.25 * env.gold, 0, 1) * (foggy ? 1.4 : 1);
}

/** How far the hour is from one step to the next, in eighths: finer shades can't be seen. */
export const layPart = (): number => (layF > FADE_FROM ? Math.round(8 * layF) / 8 : 0);

/** A picture that lies between those of two steps, mixed anew only when the hour has come an eighth further. */
interface Between {
  picture: Surface | null;
  from: string;
  to: string;
  part: number;
}
const between = (): Between => ({ picture: null, from: '', to: '', part: 0 });
const skyBetween = between();
const mountainsBetween = between();
const cloudsBetween = [between(), between(), between(), between()];

function mixPictures(a: Surface, b: Surface, part: number, into: Surface): void {
  const weight = Math.round(256 * part);
  const rest = 256 - weight;
  const p = a.px;
  const q = b.px;
  const out = into.px;
  for (let i = 0; i < out.length; i++) {
    const c = p[i];
    const d = q[i];
    if (c === d) {
      out[i] = c;
      continue;
    }
    const rb = (((c & 0xff00ff) * rest + (d & 0xff00ff) * weight) >>> 8) & 0xff00ff;
    const ga = (((c >>> 8) & 0xff00ff) * rest + ((d >>> 8) & 0xff00ff) * weight) & 0xff00ff00;
    out[i] = rb | ga;
  }
  into.touch();
}

function now(kept: Between, picture: (layer: SkyLayer) => Surface | null): Surface | null {
  const part = layPart();
  if (!layA) return null;
  if (kept.picture && kept.from === layA.key && kept.to === layB?.key && kept.part === part) return kept.picture;
  const first = picture(layA);
  const second = part && layB ? picture(layB) : null;
  if (!first || !second) return first;
  kept.picture ??= new Surface(first.width, first.height);
  kept.from = layA.key;
  kept.to = layB!.key;
  kept.part = part;
  mixPictures(first, second, part, kept.picture);
  return kept.picture;
}

const shapes: Surface[] = [];
/** The four clouds in the light of the hour. */
function cloudsNow(): Surface[] {
  for (let i = 0; i < cloudsBetween.length; i++) {
    const cloud = now(cloudsBetween[i], (layer) => cloudsOf(layer)[i] ?? null);
    if (cloud) shapes[i] = cloud;
  }
  return shapes;
}

/** Straight onto the frame where that is the target; quiet mode and cards compose elsewhere. */
function lay(ctx: Ctx, picture: Surface | null): void {
  if (!picture) return;
  if (ctx === B) layStill(picture);
  else ctx.drawImage(picture, 0, 0);
}

/** The tall sky with all that moves in it. */
export function drawSkyAll(ctx: Ctx, view: View, t: number): void {
  lay(ctx, now(skyBetween, skyOf));
  paint('drawSunMoon', ctx, env);
  paint('drawStars', ctx, env, t);
  paint('drawClouds', ctx, cloudsNow(), t, view.weather, frame.season, 1);
}

export const drawMtn = (ctx: Ctx): void => lay(ctx, now(mountainsBetween, mountainsOf));
