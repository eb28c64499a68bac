// The sky of the strip: the tall sky's colours laid out anew over the band above the scene's horizon, with everything that moves in
// it. It goes straight onto the frame, first of all layers.
import { clamp, hex, mix3, type Triple } from '../../art/kit';
import { glow } from '../../art/pixels';
import type { SkyEnv } from '../../art/sky';
import type { Ctx } from '../../art/surface';
import type { View } from '../../core/records/view';
import { layDots, opaque, shownPart } from '../layers/onto-frame';
import { env, layA, layB, layPart, nightIn, sunRisen } from '../light/env';
import { paint } from '../paint';
import { WIDE } from '../shared/metrics';
import { wHanabi } from '../shared/moments/day-hundred/fireworks';
import { d100On } from '../shared/moments/day-hundred/today';
import { wRainbow } from '../shared/moments/rare/rainbow';
import { buf, W } from '../surface';
import { frame, SUN } from '../traces';
import { drivenClouds } from '../weather/ride';
import { WXS } from '../weather/state';
import { drawSunMoon, moonPos, sunPos } from './bodies';
import { wClouds } from './clouds';
import { DECK_TONES, deckAt, deckColour } from './deck';
import { BANDS, bandAt, skyBand } from './gradient';
import { wBirds, wStars } from './stars';

/** Over the home station and towns the moon leaves the sky lighter towards the land: the roofs stand out against it. */
const MOONLIT = hex('#6f8fd8');
const moonlit = (e: SkyEnv, colour: Triple, low: number): Triple =>
  e.scene === 'station' || e.scene === 'town' ? mix3(colour, MOONLIT, 0.34 * nightIn(e) * low) : colour;

/** The gradient across the whole world, for one light. */
const gradient = { px: new Uint32Array(0), from: '', to: '', part: -1, w: 0, rows: 0, reach: 0 };

/** Ranges hide the lower sky and a close camera the upper one: most of the colours lie between them. */
function behindRanges(y: number, reach: number): number {
  const [from, passed] = [0.62 * reach, 0.45];
  const share = y < from ? (passed * y) / from : passed + ((1 - passed) * (y - from)) / (reach - from);
  return Math.min(1, share) * (WIDE.skyH - 1);
}

/** Where on a ride the crests of the ranges lie, as a share of that, and how much of the lowest clouds land and roofs hide. */
const RANGES = 0.8;
const BEHIND = 6;

/** Which colour lies at each pixel: a band of the sky, as a tone of the clouds takes it on. */
const places = { map: new Uint8Array(0), key: '' };

function placesOf(reach: number, e: SkyEnv): Uint8Array {
  const { skyH } = WIDE;
  const deck = deckAt(e);
  const key = `${W}|${skyH}|${reach}|${deck ? e.weather : ''}`;
  if (places.key === key) return places.map;
  places.key = key;
  if (places.map.length !== W * skyH) places.map = new Uint8Array(W * skyH);
  const { map } = places;
  const foot = Math.round(reach ? RANGES * reach : skyH) + BEHIND;
  // Without clouds four columns repeat across the world; each copy doubles what stands in the row already.
  const own = deck ? W : 4;
  for (let y = 0, row = 0; y < skyH; y++, row += W) {
    const at = reach ? behindRanges(y, reach) : y;
    for (let x = 0; x < own; x++) {
      map[row + x] = (deck ? deck(x, foot - y) * BANDS : 0) + bandAt(x, at, Math.max(1, skyH - 1));
    }
    for (let n = own; n < W; n *= 2) map.copyWithin(row + n, row, row + Math.min(n, W - n));
  }
  return map;
}

function mixGradient(reach: number): void {
  const { skyH } = WIDE;
  if (!layA || !layB) return;
  const part = layPart();
  const { from, to } = gradient;
  const sized = gradient.w === W && gradient.rows === skyH && gradient.reach === reach;
  if (sized && from === layA.key && to === layB.key && gradient.part === part) return;
  if (gradient.px.length !== W * skyH) gradient.px = new Uint32Array(W * skyH);
  Object.assign(gradient, { from: layA.key, to: layB.key, part, w: W, rows: skyH, reach });
  const [before, after] = [layA.e, layB.e];
  const colourOf = (e: SkyEnv, band: number, tone: number) =>
    deckColour(e, moonlit(e, skyBand(e, band), band / (BANDS - 1)), tone);
  const colours = new Uint32Array((deckAt(before) ? DECK_TONES : 1) * BANDS);
  for (let i = 0; i < colours.length; i++) {
    const [band, tone] = [i % BANDS, Math.floor(i / BANDS)];
    colours[i] = opaque(mix3(colourOf(before, band, tone), colourOf(after, band, tone), part));
  }
  const map = placesOf(reach, before);
  const { px } = gradient;
  for (let i = 0; i < map.length; i++) px[i] = colours[map[i]];
}

function fillSky(reach: number): void {
  mixGradient(reach);
  const { left, top, right, bottom } = shownPart();
  const { px } = buf;
  const end = Math.min(bottom, gradient.rows);
  // The rows as a whole: that is faster than choosing the shown part of each.
  if (top < end) px.set(gradient.px.subarray(top * W, end * W), top * W);
  const ground = opaque(moonlit(env, env.hor, 1));
  for (let y = Math.max(top, gradient.rows); y < bottom; y++) px.fill(ground, y * W + left, y * W + right);
  buf.touch();
}

const GLOW = 46;

function sunGlow(): void {
  const at = env.sunA > 0 && env.dark <= 0.95 ? sunPos(env.hour) : null;
  if (!at) return;
  const strength = (0.18 + 0.5 * env.gold) * env.sunA * sunRisen(env.hour);
  layDots(glow(GLOW, '#ffffff', 6), at[0] - GLOW, at[1] - GLOW, strength, env.rim);
}

const MOONSHINE = 60;

/** One side of the night is the moon's. */
function moonGlow(): void {
  const at = frame.scene === 'ride' && env.dark > 0.45 && !WXS.rainK ? moonPos(env.hour) : null;
  if (!at) return;
  const strength = (env.weather === 'clear' ? 0.5 : 0.35) * clamp((env.dark - 0.45) / 0.4, 0, 1);
  layDots(glow(MOONSHINE, '#b8ccff', 7), at[0] - MOONSHINE, at[1] - MOONSHINE, strength);
}

/**
 * The sky above a horizon row, and the horizon's colour as the ground of all that follows below. Where ranges stand before the sky, it has
 * that colour from their row `ranges` on, or nobody would see it.
 */
export function wSky(ctx: Ctx, view: View, t: number, horizon: number, birds = true, ranges = 0): void {
  WIDE.hor = horizon;
  WIDE.skyH = Math.max(24, Math.floor(horizon + 0.5));
  fillSky(ranges);
  sunGlow();
  moonGlow();
  drawSunMoon(ctx, env);
  wStars(ctx, env, t);
  wClouds(t, view.weather, frame.season);
  paint(drivenClouds, ctx, horizon);
  // At home and on a ride it stands before the hills, which leave little of the sky.
  if (frame.scene !== 'station' && frame.scene !== 'ride') paint(wRainbow, ctx);
  if ((view.scene === 'station' || view.scene === 'night') && d100On(view)) paint(wHanabi, ctx, t);
  if (birds) wBirdsBehind(ctx, view, t);
}

export function wBirdsBehind(ctx: Ctx, view: View, t: number, hides?: (x: number, y: number) => boolean): void {
  if (view.weather !== 'rain' && env.dark < 0.6 && !frame.low) wBirds(ctx, t, env, hides);
}

/** Puts the wide sun into SUN. */
export function wideSun(): void {
  const at = sunPos(env.hour);
  if (!at) return;
  [SUN.x, SUN.y] = at;
  SUN.dir = SUN.x < W / 2 ? 1 : -1;
}
