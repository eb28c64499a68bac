// The sky of the strip: the tall sky's colours laid out anew over the band above the scene's horizon, with everything that moves in
// it. It goes straight onto the frame, first of all layers.
import { css, mix3, type Triple } from '../../art/kit';
import { glow } from '../../art/pixels';
import { type Ctx, Surface } from '../../art/surface';
import type { View } from '../../core/records/view';
import { cloudsNow, env, layA, layB, layPart } from '../light';
import { layOnFrame, opaque, shownPart } from '../onto-frame';
import { paint, painters } from '../painters';
import { WIDE } from '../strip/metrics';
import { buf, W } from '../surface';
import { frame, SUN } from '../traces';
import { drawSunMoon, sunPos, wSunArc } from './bodies';
import { wClouds } from './clouds';
import { BAND_NUMBERS, bandAt, skyBand } from './gradient';
import { wBirds, wStars } from './stars';

export { wSunArc };

/** The gradient as four columns that repeat across the world, for one light. */
const column = { px: new Uint32Array(0), from: '', to: '', part: -1, rows: 0 };

function mixColumn(): void {
  const { skyH } = WIDE;
  if (!layA || !layB) return;
  const part = layPart();
  if (column.from === layA.key && column.to === layB.key && column.part === part && column.rows === skyH) return;
  if (column.rows !== skyH) column.px = new Uint32Array(4 * skyH);
  Object.assign(column, { from: layA.key, to: layB.key, part, rows: skyH });
  const [before, after] = [layA.e, layB.e];
  const colours = BAND_NUMBERS.map((band) => opaque(mix3(skyBand(before, band), skyBand(after, band), part)));
  for (let y = 0; y < skyH; y++) {
    for (let x = 0; x < 4; x++) column.px[4 * y + x] = colours[bandAt(x, y, Math.max(1, skyH - 1))];
  }
}

function fillSky(): void {
  mixColumn();
  const [left, top, right, bottom] = shownPart();
  const { px } = buf;
  for (let y = top; y < Math.min(bottom, column.rows); y++) {
    const from = y * W + left;
    const end = y * W + right;
    for (let x = 0; x < 4; x++) px[from + x] = column.px[4 * y + ((left + x) & 3)];
    // Each copy doubles what stands in the row already.
    for (let n = 4; from + n < end; n *= 2) px.copyWithin(from + n, from, Math.min(from + n, end - n));
  }
  const ground = opaque(env.hor);
  for (let y = Math.max(top, column.rows); y < bottom; y++) px.fill(ground, y * W + left, y * W + right);
  buf.touch();
}

const GLOW = 46;
const halo = { picture: new Surface(2 * GLOW + 1, 2 * GLOW + 1), colour: 0 };

/** The stepped glow in the colour of the hour; a sprite for each colour would never be used again. */
function haloIn(colour: Triple): Surface {
  const wanted = opaque(colour);
  if (halo.colour === wanted) return halo.picture;
  halo.colour = wanted;
  const ctx = halo.picture.getContext();
  ctx.globalCompositeOperation = 'copy';
  ctx.drawImage(glow(GLOW, '#ffffff', 6), 0, 0);
  ctx.globalCompositeOperation = 'source-in';
  ctx.fillStyle = css(colour);
  ctx.fillRect(0, 0, halo.picture.width, halo.picture.height);
  ctx.globalCompositeOperation = 'source-over';
  return halo.picture;
}

function sunGlow(): void {
  const at = env.sunA > 0 && env.dark <= 0.95 ? sunPos(env.hour) : null;
  if (at) layOnFrame(haloIn(env.rim), (0.18 + 0.5 * env.gold) * env.sunA, at[0] - GLOW, at[1] - GLOW);
}

/** The sky above a horizon row, and the horizon's colour as the ground of all that follows below. */
export function wSky(ctx: Ctx, view: View, t: number, horizon: number): void {
  WIDE.hor = horizon;
  WIDE.skyH = Math.max(24, Math.floor(horizon + 0.5));
  fillSky();
  sunGlow();
  drawSunMoon(ctx, env);
  wStars(ctx, env, t);
  wClouds(cloudsNow(), t, view.weather, frame.season);
  paint('wRainbow', ctx, t);
  if ((view.scene === 'station' || view.scene === 'night') && painters.d100On?.(view)) paint('wHanabi', ctx, t);
  if (view.weather !== 'rain' && env.dark < 0.6 && !frame.low) wBirds(ctx, t, env);
}

export function wideSun(): void {
  const at = sunPos(env.hour);
  if (!at) return;
  [SUN.x, SUN.y] = at;
  SUN.dir = SUN.x < W / 2 ? 1 : -1;
}
