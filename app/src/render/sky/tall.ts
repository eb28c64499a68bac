import { type Ctx, Surface } from '../../art/surface';
import type { View } from '../../core/records/view';
import { layStill } from '../layers/onto-frame';
import { env, layA, layB, layPart, SKY_ROWS, type SkyLayer } from '../light/env';
import { paint } from '../paint';
import { wHanabi } from '../shared/moments/day-hundred/fireworks';
import { d100On } from '../shared/moments/day-hundred/today';
import { tallRainbow } from '../shared/moments/rare/rainbow';
import { B, TALL_W } from '../surface';
import { frame } from '../traces';
import { drivenClouds } from '../weather/ride';
import { drawSunMoon } from './bodies';
import { buildClouds, cloudsBeside, drawClouds } from './clouds';
import { drawSkyTo, skyBands } from './gradient';
import { drawMountainsTo } from './mountains';
import { drawStars } from './stars';

function cloudsOf(layer: SkyLayer): Surface[] {
  if (!layer.has.clouds) {
    layer.has.clouds = true;
    layer.clouds = paint(buildClouds, layer.e, layer.weather, layer.clouds.length ? layer.clouds : undefined) ?? [];
  }
  return layer.clouds;
}

function skyOf(layer: SkyLayer): Surface {
  if (!layer.has.sky) {
    layer.has.sky = true;
    paint(drawSkyTo, layer.sky.getContext(), layer.e, SKY_ROWS);
  }
  return layer.sky;
}

/** The mountains of a step; the open land of rides and towns has its own. */
function mountainsOf(layer: SkyLayer): Surface | null {
  if (layer.cls === 'open' || layer.cls === 'ride') return null;
  layer.mtn ??= new Surface(TALL_W, SKY_ROWS);
  if (!layer.has.mtn) {
    layer.has.mtn = true;
    const ctx = layer.mtn.getContext();
    ctx.clearRect(0, 0, TALL_W, SKY_ROWS);
    paint(drawMountainsTo, ctx, layer.e, layer.season, layer.cls);
  }
  return layer.mtn;
}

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

/** Its bands, painted anew only for another light step. */
const besides = { picture: new Surface(1, 1), key: '' };

/** The sky without sun and mountains where it runs on beside the scene; the first column is `from`. */
export function skyBeside(picture: Surface, view: View, t: number, from: number): void {
  const ctx = picture.getContext();
  const { width } = picture;
  const key = `${layA?.key}|${from}|${width}`;
  if (besides.key !== key) {
    besides.key = key;
    if (besides.picture.width !== width) besides.picture = new Surface(width, SKY_ROWS);
    skyBands(besides.picture, from, env, SKY_ROWS);
  }
  picture.px.set(besides.picture.px);
  for (let at = -TALL_W * Math.ceil(-from / TALL_W); at < from + width; at += TALL_W) {
    ctx.save();
    ctx.translate(at - from, 0);
    drawStars(ctx, env, t);
    ctx.restore();
  }
  cloudsBeside(ctx, cloudsNow(), t, view.weather, frame.season, from, width);
  paint(drivenClouds, ctx, HORIZON, from, width);
  ctx.save();
  ctx.translate(-from, 0);
  paint(tallRainbow, ctx);
  ctx.restore();
}

/** Straight onto the frame where that is the target; quiet mode and cards compose elsewhere. */
function lay(ctx: Ctx, picture: Surface | null): void {
  if (!picture) return;
  if (ctx === B) layStill(picture);
  else ctx.drawImage(picture, 0, 0);
}

/** About where the land begins. */
const HORIZON = 130;

/** The tall sky with all that moves in it. */
export function drawSkyAll(ctx: Ctx, view: View, t: number): void {
  lay(ctx, now(skyBetween, skyOf));
  paint(drawSunMoon, ctx, env);
  paint(drawStars, ctx, env, t);
  paint(drawClouds, ctx, cloudsNow(), t, view.weather, frame.season, 1);
  paint(drivenClouds, ctx, HORIZON);
  paint(tallRainbow, ctx);
  if (view.scene === 'station' && d100On(view)) paint(wHanabi, ctx, t);
}

export const drawMtn = (ctx: Ctx): void => lay(ctx, now(mountainsBetween, mountainsOf));
