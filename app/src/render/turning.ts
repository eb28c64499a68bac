// A new weather, season or building doesn't cut in: the last picture before it fades out over those that follow. A frame calls
// `keepLast` before it paints and `fadeLast` when it has painted.
import type { Surface } from '../art/surface';
import { shownPart } from './onto-frame';
import { buf, W } from './surface';
import { frame } from './traces';
import { WXS } from './weather';

const SECONDS = 1.6;

/** The picture that fades, and for how long yet. */
const last = { px: new Uint32Array(0), left: 0 };
const shown = { by: null as Surface | null, place: '', weather: '', season: '' };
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
  }
  asked = false;
  shown.by = buf;
  shown.place = frame.place;
  shown.weather = WXS.kind;
  shown.season = frame.season;
}

export function fadeLast(dt: number): void {
  last.left -= dt;
  if (last.left <= 0) return;
  const weight = Math.round((256 * last.left) / SECONDS);
  const [left, top, right, bottom] = shownPart();
  const { px } = buf;
  for (let y = top; y < bottom; y++) {
    for (let i = y * W + left, end = y * W + right; i < end; i++) {
      const was = last.px[i];
      const is = px[i];
      if (was === is) continue;
      const rb = ((was & 0xff00ff) * weight + (is & 0xff00ff) * (256 - weight)) >>> 8;
      const g = ((was & 0xff00) * weight + (is & 0xff00) * (256 - weight)) >>> 8;
      px[i] = 0xff000000 | (rb & 0xff00ff) | (g & 0xff00);
    }
  }
  buf.touch();
}
