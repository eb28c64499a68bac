// Fast ways to bring whole pictures and washes onto the frame: plain loops over its pixels, only where the camera shows them. They
// follow the frame's shake but no other transform or clip; whatever needs those goes through the context.
import { behind, copyMixedRow, copyRow, OVER, over } from '../../art/blend';
import { type Colour, clamp, hex } from '../../art/kit';
import type { Surface } from '../../art/surface';
import { buf, H, W } from '../surface';
import { frame, VR } from '../traces';
import { type Dots, dotsOf } from './dots';
import { type Spans, spansOf } from './spans';

const byte = (v: number) => Math.floor(clamp(v, 0, 255) + 0.5);

/** A colour as a pixel that hides what is below it. */
export function opaque(colour: Colour): number {
  const [r, g, b] = hex(colour);
  return ((255 << 24) | (byte(b) << 16) | (byte(g) << 8) | byte(r)) >>> 0;
}

export interface Part {
  left: number;
  top: number;
  right: number;
  bottom: number;
}
const shown: Part = { left: 0, top: 0, right: 0, bottom: 0 };

/** What the camera shows of the frame, in whole numbers for the loops that start from them. Read the answer at once. */
export function shownPart(): Part {
  shown.left = VR.on ? VR.x | 0 : 0;
  shown.top = VR.on ? VR.y | 0 : 0;
  shown.right = VR.on ? (VR.x + VR.w) | 0 : W;
  shown.bottom = VR.on ? (VR.y + VR.h) | 0 : H;
  return shown;
}

/** The next pixel from `i` on that isn't empty; `end` when there is none. Layers of figures are mostly empty. */
export function painted(px: Uint32Array, i: number, end: number): number {
  let at = i;
  while (at < end && px[at] === 0) {
    at++;
    while (
      at + 8 <= end &&
      (px[at] | px[at + 1] | px[at + 2] | px[at + 3] | px[at + 4] | px[at + 5] | px[at + 6] | px[at + 7]) === 0
    ) {
      at += 8;
    }
  }
  return at;
}

/** First painted column of each row and the one after its last; an empty row begins at the right edge. */
const extents = { from: new Int32Array(0), to: new Int32Array(0) };

function findExtents({ px, width, height, fromX, fromY, toX, toY }: Surface): typeof extents {
  if (extents.from.length < height) {
    extents.from = new Int32Array(height);
    extents.to = new Int32Array(height);
  }
  extents.from.fill(width);
  extents.to.fill(0);
  for (let y = fromY; y < toY; y++) {
    const row = y * width;
    const first = painted(px, row + fromX, row + toX) - row;
    if (first === toX) continue;
    let last = toX;
    while (px[row + last - 1] === 0) last--;
    extents.from[y] = first;
    extents.to[y] = last;
  }
  return extents;
}

const SOLID = 0x80000000;

/** Lays a rim one pixel wide around all that is painted on a picture of the frame's size; the figures themselves come after it. */
export function layRim(figures: Surface, colour: Colour, alpha: number): void {
  const { left, top, right, bottom } = shownPart();
  const { px } = figures;
  const { from, to } = findExtents(figures);
  const shift = frame.shake[1] * W + frame.shake[0];
  const kept = Math.round(256 * (1 - alpha));
  const veil = veilOf(opaque(colour), kept);
  for (let y = Math.max(top, 1); y < bottom - 1; y++) {
    const x0 = Math.max(left, 1, Math.min(from[y] - 1, from[y - 1], from[y + 1]));
    const x1 = Math.min(right, W - 1, Math.max(to[y] + 1, to[y - 1], to[y + 1]));
    for (let i = y * W + x0, end = y * W + x1; i < end; i++) {
      // The highest bit says that a neighbour hides more than half of what is behind it: a glow around a lamp gets no rim.
      if (px[i] >>> 24 === 255 || ((px[i - 1] | px[i + 1] | px[i - W] | px[i + W]) & SOLID) === 0) continue;
      buf.px[i + shift] = veiled(buf.px[i + shift] | 0, kept, veil);
    }
  }
  buf.touch();
}

/** Lays a picture of the frame's size onto the frame, faded. */
export function layFaded(picture: Surface, alpha: number): void {
  const weight = Math.round(clamp(alpha, 0, 1) * 255);
  const { left, top, right, bottom } = shownPart();
  const [dx, dy] = frame.shake;
  const [x0, x1] = [Math.max(left, dx), Math.min(right, dx + picture.width)];
  for (let y = Math.max(top, dy); y < Math.min(bottom, dy + picture.height); y++) {
    copyMixedRow(picture.px, (y - dy) * picture.width + x0 - dx, buf.px, y * W + x0, x1 - x0, OVER, weight);
  }
  buf.touch();
}

const shareOf = (strength: number) => Math.round(256 * clamp(strength, 0, 1));

/** Lays a picture of a few tones onto the frame, its corner at whole pixels; with a colour, only its shape counts. */
export function layDots(picture: Surface, x: number, y: number, alpha: number, colour?: Colour): void {
  const dots = dotsOf(picture);
  const { tones, inks } = dots;
  const tone = colour && opaque(colour) | 0;
  const share = shareOf(alpha);
  for (let i = 0; i < tones.length; i++) inks[i] = behind(tone ? behind(tone, (tones[i] >>> 24) + 1) : tones[i], share);
  spread(dots, (x + frame.shake[0]) | 0, (y + frame.shake[1]) | 0, false);
}

/** The same for a picture whose red channel only numbers its colours: a new light then paints nothing anew. */
export function layDotsIn(colours: readonly number[], picture: Surface, x: number, y: number, alpha: number): void {
  const dots = dotsOf(picture);
  const share = shareOf(alpha);
  for (let i = 0; i < dots.inks.length; i++) dots.inks[i] = behind(colours[dots.tones[i] & 255] | 0, share);
  spread(dots, (x + frame.shake[0]) | 0, (y + frame.shake[1]) | 0, false);
}

/** Adds such a picture to the frame as light. */
export function addDots(picture: Surface, x: number, y: number, strength: number): void {
  const dots = dotsOf(picture);
  const { tones, inks } = dots;
  const share = shareOf(strength);
  for (let i = 0; i < tones.length; i++) inks[i] = behind(tones[i], share);
  spread(dots, (x + frame.shake[0]) | 0, (y + frame.shake[1]) | 0, true);
}

function spread({ rows, dots, inks }: Dots, x: number, y: number, light: boolean): void {
  const { px, width } = buf;
  const { left, top, right, bottom } = shownPart();
  for (let row = Math.max(0, top - y), end = Math.min(rows.length - 1, bottom - y); row < end; row++) {
    let k = rows[row];
    let last = rows[row + 1];
    while (k < last && x + (dots[k] >> 16) < left) k++;
    while (k < last && x + (dots[last - 1] >> 16) >= right) last--;
    const start = (y + row) * width + x;
    for (; k < last; k++) {
      const dot = dots[k];
      const i = start + (dot >> 16);
      const ink = inks[dot & 0xffff];
      px[i] = light ? brighten(px[i] | 0, ink) : over(ink, px[i] | 0);
    }
  }
  buf.touch();
}

/** A pixel with light added to it, no channel beyond white. */
export function brighten(d: number, light: number): number {
  const rgb = light & 0xffffff;
  const sum = (d + rgb) | 0;
  // At night a channel is seldom full: then nothing is carried into the next one.
  return ((d ^ rgb ^ sum) & 0x1010100) === 0 ? sum : brimful(d, rgb);
}

/** Two channels at a time: a carry says that one is full. */
function brimful(d: number, light: number): number {
  const rb = (d & 0xff00ff) + (light & 0xff00ff);
  const g = (d & 0xff00) + (light & 0xff00);
  const [fullRb, fullG] = [rb & 0x1000100, g & 0x10000];
  return 0xff000000 | ((rb | (fullRb - (fullRb >>> 8))) & 0xff00ff) | ((g | (fullG - (fullG >>> 8))) & 0xff00);
}

/** The pixels of a solid span, kept because even naming them anew in each frame would cost more than copying them. */
function solidPiece(picture: Surface, { ends, solid, pieces }: Spans, row: number, k: number): Uint32Array {
  if (pieces.of !== picture) {
    pieces.of = picture;
    pieces.px = new Array(solid.length);
  }
  const known = pieces.px[k];
  if (known) return known;
  const start = row * picture.width;
  const piece = picture.px.subarray(start + ends[2 * k], start + ends[2 * k + 1]);
  pieces.px[k] = piece;
  return piece;
}

/** Lays the named pieces of a picture as wide as the frame onto the frame. */
export function laySpans(picture: Surface, spans: Spans): void {
  if (frame.shake[0] || frame.shake[1]) layShaken(picture, spans);
  else layInPlace(picture, spans);
  buf.touch();
}

/** Rows are laid in their whole width: asking what of them the camera shows would take longer. */
function layInPlace(picture: Surface, spans: Spans): void {
  const { rows, ends, solid, loose, sheer } = spans;
  const { left, top, right, bottom } = shownPart();
  const end = Math.min(bottom, picture.height);
  if (top >= end) return;
  const { px, width } = buf;
  const from = picture.px;
  for (let y = top; y < end; y++) {
    for (let k = rows[y]; k < rows[y + 1]; k++) {
      if (solid[k] && ends[2 * k] < right && ends[2 * k + 1] > left)
        px.set(solidPiece(picture, spans, y, k), y * width + ends[2 * k]);
    }
  }
  for (let n = loose.rows[top], last = loose.rows[end], { at } = loose; n < last; n++) px[at[n]] = from[at[n]];
  for (let n = sheer.rows[top], last = sheer.rows[end], { at } = sheer; n < last; n++)
    px[at[n]] = over(from[at[n]] | 0, px[at[n]] | 0);
}

function layShaken(picture: Surface, { rows, ends }: Spans): void {
  const { left, top, right, bottom } = shownPart();
  const [dx, dy] = frame.shake;
  for (let y = Math.max(top, dy); y < Math.min(bottom, picture.height + dy); y++) {
    const row = y - dy;
    for (let k = rows[row]; k < rows[row + 1]; k++) {
      const x0 = Math.max(left, ends[2 * k] + dx);
      const x1 = Math.min(right, ends[2 * k + 1] + dx);
      copyRow(picture.px, row * picture.width + x0 - dx, buf.px, y * W + x0, x1 - x0);
    }
  }
}

/** Lays a picture as wide as the frame that stays the same for many frames. */
export const layStill = (picture: Surface): void => laySpans(picture, spansOf({ c: picture }));

/**
 * The share of a colour that lies on a pixel of which `kept` 256ths are left: what `mixRow` adds. It is rounded up from `half`
 * 256ths on.
 */
export const veilOf = (tone: number, kept: number, half = 128): number =>
  0xff000000 |
  (((Math.imul(tone & 0xff00ff, 256 - kept) + (256 - half) * 0x10001) >>> 8) & 0xff00ff) |
  (((Math.imul(tone & 0xff00, 256 - kept) + (256 - half) * 0x100) >>> 8) & 0xff00);

export const veiled = (p: number, kept: number, veil: number): number =>
  ((((Math.imul(p & 0xff00ff, kept) & 0xff00ff00) | (Math.imul(p & 0xff00, kept) & 0xff0000)) >>> 8) + veil) | 0;

/** Mixes a row of the frame with a colour. */
export function mixRow(px: Uint32Array, from: number, end: number, kept: number, veil: number): void {
  for (let i = from | 0, last = end | 0; i < last; i++) px[i] = veiled(px[i] | 0, kept | 0, veil | 0);
}

/** Lays a colour over the whole frame, or from a row on. */
export function washFrame(colour: Colour, alpha: number, fromRow = 0): void {
  const kept = Math.round(256 * (1 - clamp(alpha, 0, 1)));
  const veil = veilOf(opaque(colour), kept);
  const { left, top, right, bottom } = shownPart();
  for (let y = Math.max(top, fromRow); y < bottom; y++) mixRow(buf.px, y * W + left, y * W + right, kept, veil);
  buf.touch();
}
