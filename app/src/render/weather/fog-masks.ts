// Fog for both layouts and the opening: white masks of wisps that repeat sideways, one for each size, and the whole fog of a frame laid
// in one go. Where its bands drift is the matter of those who lay them.
import { type Colour, clamp, hash, mk, round } from '../../art/kit';
import type { Surface } from '../../art/surface';
import { wrap } from '../../core/wrap';
import { mixRow, opaque, shownPart, veiled, veilOf } from '../layers/onto-frame';
import { shared } from '../page/shared';
import { buf } from '../surface';

interface FogMask {
  mask: Surface;
  tinted: Surface;
  /** Colour of the tinted copy; empty before the first. */
  colour: string;
}

function paintMask(mask: Surface): void {
  shared._fogBuilds++;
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

/** Columns after which the banks come again. */
const BANKS_W = 512;

/**
 * Banks of fog: long, flat and rounded at their ends, some lying over others. Of each the middle hides what is behind it, and toward its rim
 * it thins out in steps.
 */
function paintBanks(mask: Surface): void {
  shared._fogBuilds++;
  const { width: w, height: h, px } = mask;
  const density = new Uint8Array(w * h);
  for (let i = 0; i < w / 46; i++) {
    const thick = h * (0.1 + 0.16 * hash(2.3 * i));
    const long = 22 + 50 * hash(5.9 * i + 1);
    const x0 = w * hash(0.618 * i + 0.2);
    const y0 = h * (0.24 + 0.52 * hash(7.7 * i + 3));
    for (let y = Math.max(0, Math.ceil(y0 - thick)); y < Math.min(h, y0 + thick); y++) {
      const v = ((y - y0) / thick) ** 2;
      for (let dx = -Math.ceil(long); dx <= long; dx++) {
        const in4 = 1 - v - (dx / long) ** 4;
        const at = y * w + ((((x0 + dx) | 0) + w) % w);
        if (in4 > 0) density[at] = Math.max(density[at], in4 > 0.5 ? 4 : in4 > 0.3 ? 3 : in4 > 0.14 ? 2 : 1);
      }
    }
  }
  density.forEach((d, i) => {
    const a = Math.round((255 * d) / 4);
    px[i] = (a << 24) | (a << 16) | (a << 8) | a;
  });
  mask.touch();
}

const banks = new Map<number, Surface>();
/** Banks over so many rows. */
export function fogBanks(h: number): Surface {
  let known = banks.get(h);
  if (!known) {
    known = mk(BANKS_W, h);
    paintBanks(known);
    banks.set(h, known);
  }
  return known;
}

/** Wisps of a size for whoever keeps them himself. */
export function newFogMask(w: number, h: number): FogMask {
  const mask = mk(w, h);
  paintMask(mask);
  return { mask, tinted: mk(w, h), colour: '' };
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

/** By day the distance pales anyway, and wisps would lie on roofs and people like rags. */
export const wispsAt = (dark: number): number => 0.45 + 0.55 * dark;

/** A strip of wisps: its top row, how far it has drifted to the left, its strength. */
type FogBand = readonly [top: number, drifted: number, alpha: number];

/** A mask as stretches of one density, 0 to 4: for each pixel its density, and how many from it on have the same. */
interface Stretches {
  density: Uint8Array;
  same: Uint16Array;
}
const stretches = new WeakMap<Surface, Stretches>();

function stretchesOf(wisps: Surface): Stretches {
  let known = stretches.get(wisps);
  if (known) return known;
  const density = Uint8Array.from(wisps.px, (p) => ((p >>> 24) + 32) >> 6);
  const same = new Uint16Array(density.length);
  for (let i = same.length - 1; i >= 0; i--) {
    same[i] = (i + 1) % wisps.width !== 0 && density[i + 1] === density[i] ? same[i + 1] + 1 : 1;
  }
  known = { density, same };
  stretches.set(wisps, known);
  return known;
}

/** A band as it crosses the row that is being laid: where its row of the mask begins, its drift, what one step of density hides. */
interface Crossing {
  start: number;
  drift: number;
  hides: number;
}
/** Rows round differently, or the whole fog would take each step of the hour's colour in the same moment. */
const HALVES = [32, 160, 96, 224];
const crossings: Crossing[] = [];

/** Notes the bands that cross a row and answers how many they are. */
function cross({ width, height }: Surface, bands: readonly FogBand[], y: number): number {
  let n = 0;
  for (const band of bands) {
    const row = y - band[0];
    if (row < 0 || row >= height) continue;
    crossings[n] ??= { start: 0, drift: 0, hides: 0 };
    const crossing = crossings[n++];
    crossing.start = (row * width) | 0;
    crossing.drift = wrap(Math.trunc(band[1]), width) | 0;
    crossing.hides = band[2] / 4;
  }
  return n;
}

/** How much red a pixel has before it counts as a light, and when as a full one: the night itself is blue. */
const GLIMMER = 88;
const BRIGHT = 184;
/** Of what fog would hide of a full light, 256ths that shine through. */
const SHINES = 200;

function mixRowAroundLights(px: Uint32Array, from: number, end: number, kept: number, tone: number): void {
  const veil = veilOf(tone, kept);
  for (let i = from | 0; i < end; i++) {
    const red = px[i] & 255;
    if (red <= GLIMMER) {
      px[i] = veiled(px[i] | 0, kept, veil);
      continue;
    }
    const light = ((Math.min(red, BRIGHT) - GLIMMER) * SHINES) / (BRIGHT - GLIMMER);
    const more = (kept + ((256 - kept) * light) / 256) | 0;
    px[i] = veiled(px[i] | 0, more, veilOf(tone, more));
  }
}

/**
 * Lays haze, wisps and veil of one colour onto the frame. They all only thin out what is behind them, so that a pixel is mixed once,
 * however many lie on it. `hazed` tells how much of a row the haze and the veil cover. By night (`dark` 1) lamps and windows shine through.
 */
export function layFog(
  mask: Surface,
  colour: Colour,
  bands: readonly FogBand[],
  hazed: (y: number) => number,
  dark = 0,
): void {
  const { left, top, right, bottom } = shownPart();
  const { density, same } = stretchesOf(mask);
  const { px, width } = buf;
  const tone = opaque(colour) | 0;
  const span = mask.width;
  for (let y = top; y < bottom; y++) {
    const clear = 1 - clamp(hazed(y), 0, 1);
    const n = cross(mask, bands, y);
    if (n === 0 && clear === 1) continue;
    for (let x = left, end = right; x < right; x = end, end = right) {
      let through = clear;
      for (let k = 0; k < n; k++) {
        const { start, drift, hides } = crossings[k];
        const at = start + (((x + drift) | 0) % span);
        through *= 1 - hides * density[at];
        end = Math.min(end, x + same[at]);
      }
      const kept = (256 * through + 0.5) | 0;
      if (kept === 256) continue;
      if (dark > 0.3) mixRowAroundLights(px, y * width + x, y * width + end, kept, tone);
      else mixRow(px, y * width + x, y * width + end, kept, veilOf(tone, kept, HALVES[y & 3]));
    }
  }
  buf.touch();
}
