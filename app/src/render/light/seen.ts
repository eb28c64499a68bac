// Lights are laid over the finished picture, and must not shine through whoever stands before them. A small thing with a light of its own
// notes its pixels as soon as it has been drawn into the dynamic layer; each time that layer is laid onto the frame, this file looks which
// of them something else has hidden.
import { ADD, add, fade, overFaded } from '../../art/blend';
import type { Surface } from '../../art/surface';
import { shownPart } from '../layers/onto-frame';
import { buf, H, W, wc } from '../surface';
import { frame } from '../traces';

export interface Spot {
  x: number;
  y: number;
  w: number;
  h: number;
  /** Its pixels in the dynamic layer, until that is laid down. */
  own: Uint32Array;
  /** 1 for each that shows, row by row. */
  seen: Uint8Array;
  fresh: boolean;
  live: boolean;
}

const spots: Spot[] = [];

/** One for each thing, made once. */
export function newSpot(): Spot {
  const spot = { x: 0, y: 0, w: 0, h: 0, own: new Uint32Array(0), seen: new Uint8Array(0), fresh: false, live: false };
  spots.push(spot);
  return spot;
}

function place(spot: Spot, x: number, y: number, w: number, h: number): void {
  if (spot.own.length !== w * h) {
    spot.own = new Uint32Array(w * h);
    spot.seen = new Uint8Array(w * h);
  }
  spot.x = x;
  spot.y = y;
  spot.w = w;
  spot.h = h;
  spot.live = true;
}

const inside = (x: number, y: number) => x >= 0 && y >= 0 && x < W && y < H;

/**
 * To be called right after the thing was drawn into the dynamic layer. `turned`: that layer will be turned before it is laid down, and the
 * place is the one that will be seen.
 */
export function noteSpot(spot: Spot, x: number, y: number, w: number, h: number, turned = false): void {
  place(spot, x, y, w, h);
  spot.fresh = true;
  readLayer(spot.own, x, y, w, h, turned);
}

/** Reads a part of the dynamic layer, row by row; beyond the picture there is nothing. */
export function readLayer(into: Uint32Array, x: number, y: number, w: number, h: number, turned: boolean): void {
  const { px } = wc;
  const [from, to] = [Math.max(0, -x) | 0, Math.min(w, W - x) | 0];
  if (from > 0 || to < w || y < 0 || y + h > H) into.fill(0);
  const step = turned ? -1 : 1;
  for (let row = Math.max(0, -y), end = Math.min(h, H - y); row < end; row++) {
    let at = ((y + row) * W + (turned ? W - 1 - x - from : x + from)) | 0;
    for (let k = (row * w + from) | 0, last = (row * w + to) | 0; k < last; k++, at = (at + step) | 0) into[k] = px[at];
  }
}

/** For a thing that is in the frame already: whoever asks says which of its pixels show there. */
export function noteLaidSpot(
  spot: Spot,
  x: number,
  y: number,
  w: number,
  h: number,
  shows: (x: number, y: number) => boolean,
): void {
  place(spot, x, y, w, h);
  spot.fresh = false;
  for (let row = 0, k = 0; row < h; row++) {
    for (let col = 0; col < w; col++, k++) spot.seen[k] = inside(x + col, y + row) && shows(x + col, y + row) ? 1 : 0;
  }
}

function look({ x, y, w, h, own, seen, fresh }: Spot): void {
  const { px } = wc;
  const [from, to] = [Math.max(0, -x) | 0, Math.min(w, W - x) | 0];
  if (fresh && (from > 0 || to < w || y < 0 || y + h > H)) seen.fill(0);
  for (let row = Math.max(0, -y), end = Math.min(h, H - y); row < end; row++) {
    let at = ((y + row) * W + x + from) | 0;
    for (let k = (row * w + from) | 0, last = (row * w + to) | 0; k < last; k++, at++) {
      if (fresh) seen[k] = px[at] === own[k] ? 1 : 0;
      else if (px[at] !== 0) seen[k] = 0;
    }
  }
}

/** Runs before the dynamic layer is laid onto the frame. */
export function lookAtSpots(): void {
  for (let i = 0; i < spots.length; i++) {
    if (!spots[i].live) continue;
    look(spots[i]);
    spots[i].fresh = false;
  }
}

/** What stands nearer on a still layer hides it, too. To be called once the dynamic layer lies on the frame. */
export function hideBehind({ x, y, w, h, seen }: Spot, { px, width }: Surface): void {
  for (let row = 0, k = 0; row < h; row++) {
    for (let col = 0; col < w; col++, k++) if (px[(y + row) * width + x + col] >>> 24 > 127) seen[k] = 0;
  }
}

/** Lays a picture of a spot's size over it, or adds it as light, where the spot shows. Its part of the frame is over with this. */
export function laySeen(spot: Spot, picture: Surface, strength: number, light: boolean): void {
  spot.live = false;
  const weight = Math.round(255 * Math.min(1, strength));
  if (weight <= 0) return;
  const { left, top, right, bottom } = shownPart();
  const { px, width } = buf;
  const { w, h, seen } = spot;
  const [X, Y] = [spot.x + frame.shake[0], spot.y + frame.shake[1]];
  const [from, to] = [Math.max(0, left - X) | 0, Math.min(w, right - X) | 0];
  const inks = picture.px;
  for (let y = Math.max(0, top - Y); y < Math.min(h, bottom - Y); y++) {
    const row = (y * picture.width) | 0;
    const spotRow = (y * w) | 0;
    const start = ((Y + y) * width + X) | 0;
    for (let x = from; x < to; x++) {
      const ink = inks[row + x] | 0;
      if (ink === 0 || seen[spotRow + x] === 0) continue;
      const i = start + x;
      px[i] = light ? add(fade(ink, weight, ADD) | 0, px[i] | 0) : overFaded(ink, px[i] | 0, weight);
    }
  }
  buf.touch();
}

/** Gives a spot its own colours back where it shows. Its part of the frame is over with this. */
export function layOwn(spot: Spot, strength: number): void {
  spot.live = false;
  const weight = Math.round(255 * Math.min(1, strength));
  if (weight <= 0) return;
  const { left, top, right, bottom } = shownPart();
  const { px, width } = buf;
  const { w, h, seen, own } = spot;
  const [X, Y] = [spot.x + frame.shake[0], spot.y + frame.shake[1]];
  for (let y = Math.max(0, top - Y); y < Math.min(h, bottom - Y); y++) {
    for (let x = Math.max(0, left - X); x < Math.min(w, right - X); x++) {
      const k = y * w + x;
      if (own[k] >>> 24 !== 255 || !seen[k]) continue;
      const i = (Y + y) * width + X + x;
      px[i] = overFaded(own[k] | 0, px[i] | 0, weight);
    }
  }
  buf.touch();
}
