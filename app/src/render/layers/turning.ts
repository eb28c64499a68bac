// A new weather, season or building doesn't cut in: the last picture before it fades out over those that follow. A frame calls
// `keepLast` before it paints and `fadeLast` when it has painted.
import { clamp } from '../../art/kit';
import type { Surface } from '../../art/surface';
import { buf, W } from '../surface';
import { frame } from '../traces';
import { WXS } from '../weather/state';
import { type Part, shownPart } from './onto-frame';

const SECONDS = 1.6;

const nothing = (): Part => ({ left: 0, top: 0, right: 0, bottom: 0 });
/** The picture that fades, for how long yet, and which part of it was painted. */
const last = { px: new Uint32Array(0), left: 0, part: nothing() };
const shown = { by: null as Surface | null, place: '', weather: '', season: '', part: nothing() };
let asked = false;

/** For whoever is about to put something new into the still world. */
export const turnWithNextFrame = (): void => {
  asked = true;
};

export function keepLast(): void {
  const there = shown.by === buf && shown.place === frame.place;
  if (!there) last.left = 0;
  else if (asked || shown.weather !== WXS.kind || shown.season !== frame.season) {
    if (last.px.length !== buf.px.length) last.px = new Uint32Array(buf.px.length);
    last.px.set(buf.px);
    last.left = SECONDS;
    Object.assign(last.part, shown.part);
  }
  asked = false;
  shown.by = buf;
  shown.place = frame.place;
  shown.weather = WXS.kind;
  shown.season = frame.season;
  Object.assign(shown.part, shownPart());
}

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

export function fadeLast(dt: number): void {
  last.left -= dt;
  if (last.left <= 0) return;
  const { left, top, right, bottom } = shown.part;
  const { left: a, top: from, right: b, bottom: to } = last.part;
  if (columns.length < W) columns = new Uint16Array(W);
  for (let x = left; x < right; x++) columns[x] = Math.round(256 * within(x, left, right, a, b));
  for (let y = top; y < bottom; y++) {
    fadeRow(y * W, left, right, Math.round((256 * last.left * within(y, top, bottom, from, to)) / SECONDS));
  }
  buf.touch();
}
