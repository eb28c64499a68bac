// A new weather, season or building doesn't cut in: the land as it was fades out over the land as it is. Each scene calls `fadeLand` once
// its still world lies in the frame and nothing that moves: trains and people would else be seen twice.
import { clamp } from '../../art/kit';
import type { Surface } from '../../art/surface';
import { env, gilds } from '../light/env';
import { buf, W } from '../surface';
import { frame, SUN } from '../traces';
import { WXS } from '../weather/state';
import { type Part, shownPart } from './onto-frame';

const SECONDS = 1.6;

const nothing = (): Part => ({ left: 0, top: 0, right: 0, bottom: 0 });
/** The land that fades, since when, and which part of it was painted. */
const last = { px: new Uint32Array(0), since: Number.NEGATIVE_INFINITY, part: nothing() };
/** The land of the frame before. */
const shown = {
  px: new Uint32Array(0),
  t: 0,
  by: null as Surface | null,
  place: '',
  weather: '',
  season: '',
  tint: env.tint,
  gilded: false,
  ray: 0,
  part: nothing(),
};
let asked = false;
/**
 * The light in which the land was before, whether a low sun gilded it, its shafts, and how much of all that is left: what moves turns with the
 * land. Rows from `end` on are new at once.
 */
export const before = { tint: env.tint, gilded: false, ray: 0, left: 0, end: 0 };

/** For whoever is about to put something new into the still world. */
export const turnWithNextFrame = (): void => {
  asked = true;
};

/** The land fades, or will from this frame on. */
export const turns = (): boolean =>
  before.left > 0 || asked || shown.weather !== WXS.kind || shown.season !== frame.season;

/** Where the camera has moved on, the picture ends softly: 1 within it, 0 from its edge on. */
function within(at: number, from: number, to: number, a: number, b: number): number {
  const before = from < a ? clamp((at - a) / (3 * (a - from)), 0, 1) : 1;
  return to > b ? Math.min(before, clamp((b - 1 - at) / (3 * (to - b)), 0, 1)) : before;
}

let columns = new Uint16Array(0);

/** `strength` is in 256ths. */
function fadeRow(row: number, left: number, right: number, strength: number): void {
  const [old, px, shares] = [last.px, buf.px, columns];
  for (let x = left | 0, i = (row + left) | 0; x < right; x++, i++) {
    const was = old[i] | 0;
    const is = px[i] | 0;
    if (was === is) continue;
    const k = Math.imul(strength, shares[x]) >> 8;
    const rb = (Math.imul(was & 0xff00ff, k) + Math.imul(is & 0xff00ff, 256 - k)) >>> 8;
    const g = (Math.imul(was & 0xff00, k) + Math.imul(is & 0xff00, 256 - k)) >>> 8;
    px[i] = 0xff000000 | (rb & 0xff00ff) | (g & 0xff00);
  }
}

/** Rows, as a share of the picture's, over which the old land thins out below `end`: no edge shows there. */
const SOFT = 0.16;

/** How much of the old land is left on a row. */
export const leftOn = (y: number): number => before.left * clamp(1 - (y - before.end) / (SOFT * buf.height), 0, 1);

function fade(): void {
  const { left, top, right, bottom } = shownPart();
  const { left: a, top: from, right: b, bottom: to } = last.part;
  if (columns.length < W) columns = new Uint16Array(W);
  for (let x = left; x < right; x++) columns[x] = Math.round(256 * within(x, left, right, a, b));
  for (let y = top; y < Math.min(bottom, before.end + SOFT * buf.height); y++) {
    fadeRow(y * W, left, right, Math.round(256 * leftOn(y) * within(y, top, bottom, from, to)));
  }
  buf.touch();
}

function remember(t: number, place: string): void {
  if (shown.px.length !== buf.px.length) shown.px = new Uint32Array(buf.px.length);
  const { top, bottom } = Object.assign(shown.part, shownPart());
  shown.px.set(buf.px.subarray(top * W, bottom * W), top * W);
  Object.assign(shown, { t, by: buf, place, weather: WXS.kind, season: frame.season });
  Object.assign(shown, { tint: env.tint, gilded: gilds(), ray: SUN.on ? SUN.ray : 0 });
}

/**
 * `what` names all that lies in the frame by now: when it is something else than in the frame before, nothing fades. Rows below `end` are
 * soon new at once. Answers whether anything fades.
 */
export function fadeLand(t: number, what = '', end = buf.height): boolean {
  // Without time going on it is a photo or a new size that asks.
  if (frame.stateless || t === shown.t) return false;
  const place = `${frame.place} ${what}`;
  const there = shown.by === buf && shown.place === place && t > shown.t;
  if (!there) last.since = Number.NEGATIVE_INFINITY;
  else if (asked || shown.weather !== WXS.kind || shown.season !== frame.season) {
    [last.px, shown.px] = [shown.px, last.px];
    Object.assign(last.part, shown.part);
    last.since = shown.t;
    Object.assign(before, { tint: shown.tint, gilded: shown.gilded, ray: shown.ray });
  }
  asked = false;
  const left = Math.max(0, 1 - (t - last.since) / SECONDS);
  before.left = left;
  before.end = end;
  if (left > 0) fade();
  remember(t, place);
  return left > 0;
}
