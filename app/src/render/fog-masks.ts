// Fog for both layouts and the opening: white masks of wisps that repeat sideways, one for each size, and the whole fog of a frame laid
// in one go. Where its bands drift is the matter of those who lay them.
import { type Colour, clamp, mk } from '../art/kit';
import type { Surface } from '../art/surface';
import { mixRow, opaque, shownPart } from './onto-frame';
import { buf, W } from './surface';

export interface FogMask {
  mask: Surface;
  tinted: Surface;
  /** Colour of the tinted copy; empty before the first. */
  colour: string;
}
const masks = new Map<string, FogMask>();
const round = (v: number) => Math.floor(v + 0.5);

function paintMask(mask: Surface): void {
  const { width: w, height: h, px } = mask;
  const half = h / 2;
  for (let x = 0; x < w; x++) {
    const wave = 0.35 * half * Math.sin((6.283 * 4 * x) / w) + 0.18 * half * Math.sin((6.283 * 9 * x) / w + 1);
    const middle = half + round(wave);
    for (let y = 0; y < h; y++) {
      const u = 0.5 + 0.5 * Math.sin((6.283 * 3 * x) / w + 0.15 * y);
      // Waves reach beyond the strip: they thin out toward its edges, or they would end in a straight line.
      const edge = Math.min(1, (Math.min(y, h - 1 - y) + 0.5) / (0.5 * half));
      const v = (1 - Math.abs(y - middle) / half) * edge;
      if (v <= 0) continue;
      const a = Math.min(255, round((255 * round(4 * v * (0.5 + 0.5 * u))) / 4));
      px[y * w + x] = (a << 24) | (a << 16) | (a << 8) | a;
    }
  }
  mask.touch();
}

/** The wisps of a size, painted at the first request. */
export function fogMask(w: number, h: number): FogMask {
  const key = `${w}x${h}`;
  let known = masks.get(key);
  if (!known) {
    known = { mask: mk(w, h), tinted: mk(w, h), colour: '' };
    paintMask(known.mask);
    masks.set(key, known);
  }
  return known;
}

/** The wisps in a colour; give it through `qcol`, so that the hour's drift seldom paints them anew. */
export function fogTinted(wisps: FogMask, colour: string): Surface {
  if (wisps.colour === colour) return wisps.tinted;
  wisps.colour = colour;
  const ctx = wisps.tinted.getContext();
  ctx.clearRect(0, 0, wisps.mask.width, wisps.mask.height);
  ctx.drawImage(wisps.mask, 0, 0);
  ctx.globalCompositeOperation = 'source-in';
  ctx.fillStyle = colour;
  ctx.fillRect(0, 0, wisps.mask.width, wisps.mask.height);
  ctx.globalCompositeOperation = 'source-over';
  return wisps.tinted;
}

/** Haze that is thickest on one row and thins out in sixteenths above and below it. */
export const hazeAt = (y: number, peak: number, spread: number, strength: number): number =>
  Math.max(0, round(16 * strength * (1 - Math.abs(y - peak) / spread)) / 16);

/** A strip of wisps: its top row, how far it has drifted to the left, its strength. */
export type FogBand = readonly [top: number, drifted: number, alpha: number];

/** What the fog lets through of each pixel in a row, in 256ths. */
let through = new Uint16Array(0);
/** The same for the five densities of a mask. */
const densities = new Uint16Array(5);
/** The fog's own share of red and blue, and of green, for all that it can let through. */
const ownRedBlue = new Int32Array(257);
const ownGreen = new Int32Array(257);

/** The density of each pixel of a mask, 0 to 4. */
const levels = new WeakMap<Surface, Uint8Array>();

function levelsOf(wisps: Surface): Uint8Array {
  let known = levels.get(wisps);
  if (!known) {
    known = Uint8Array.from(wisps.px, (p) => ((p >>> 24) + 32) >> 6);
    levels.set(wisps, known);
  }
  return known;
}

function throughBand(wisps: Surface, row: number, drifted: number, alpha: number, left: number, right: number): void {
  const { width } = wisps;
  const dense = levelsOf(wisps);
  // The loop's own names: it would look up the module's at every pixel.
  const [clear, lets] = [through, densities];
  for (let level = 0; level < 5; level++) densities[level] = round(256 * (1 - (alpha * level) / 4));
  let u = (((Math.trunc(drifted) + left) % width) + width) % width;
  // In pieces that end where the mask begins again.
  for (let x = left; x < right; u = 0) {
    const end = Math.min(right, x + width - u);
    for (let i = row * width + u; x < end; x++, i++) clear[x] = (clear[x] * lets[dense[i]]) >> 8;
  }
}

/**
 * Lays haze, wisps and veil of one colour onto the frame. They all only thin out what is behind them, so that a pixel is mixed once,
 * however many lie on it. `hazed` tells how much of a row the haze and the veil cover.
 */
export function layFog(wisps: FogMask, colour: Colour, bands: readonly FogBand[], hazed: (y: number) => number): void {
  const [left, top, right, bottom] = shownPart();
  if (through.length < W) through = new Uint16Array(W);
  const tone = opaque(colour);
  for (let k = 0; k <= 256; k++) {
    ownRedBlue[k] = Math.imul(tone & 0xff00ff, 256 - k);
    ownGreen[k] = Math.imul(tone & 0xff00, 256 - k);
  }
  const { height } = wisps.mask;
  for (let y = top; y < bottom; y++) {
    const clear = round(256 * (1 - clamp(hazed(y), 0, 1)));
    let wispy = false;
    for (const [from, drifted, alpha] of bands) {
      if (y < from || y >= from + height) continue;
      if (!wispy) through.fill(clear, left, right);
      wispy = true;
      throughBand(wisps.mask, y - from, drifted, alpha, left, right);
    }
    const row = y * W;
    if (wispy) mixThrough(row + left, row + right, row);
    else if (clear < 256) mixRow(buf.px, row + left, row + right, clear, ownRedBlue[clear], ownGreen[clear]);
  }
  buf.touch();
}

function mixThrough(from: number, end: number, row: number): void {
  const { px } = buf;
  const [clear, ownRb, ownG] = [through, ownRedBlue, ownGreen];
  for (let i = from; i < end; i++) {
    const k = clear[i - row];
    const p = px[i];
    const rb = ((Math.imul(p & 0xff00ff, k) + ownRb[k]) >>> 8) & 0xff00ff;
    const g = ((Math.imul(p & 0xff00, k) + ownG[k]) >>> 8) & 0xff00;
    px[i] = 0xff000000 | rb | g;
  }
}
