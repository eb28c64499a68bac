// What falls from the sky as patterns that repeat over the whole frame. A pattern is a list of its few pixels, so that a sheet of
// rain costs its drops and not its area. Also the ragged cloud bands that storms and rides drive across the sky.
import { type Colour, css, get, hash, hex, mk, type Triple } from '../../art/kit';
import { ell } from '../../art/pixels';
import { recent } from '../../art/recent';
import type { Ctx, Surface } from '../../art/surface';
import { opaque, shownPart, veiled, veilOf } from '../layers/onto-frame';
import { buf } from '../surface';

const SIZE = 128;
/** Brings a whole number into the pattern. */
const WRAP = SIZE - 1;

/** Pixels of a repeating pattern: places, strengths in 256ths, and colours where they differ. */
interface Sheet {
  x: Uint8Array;
  y: Uint8Array;
  a: Uint16Array;
  colour?: Uint32Array;
}
type Dot = [x: number, y: number, a: number, colour?: string];

const packed = (colour: Colour) => {
  const [r, g, b] = hex(colour);
  return (Math.round(b) << 16) | (Math.round(g) << 8) | Math.round(r);
};

function sheetOf(painted: Dot[]): Sheet {
  const wrap = (v: number) => v & WRAP;
  const place = ([x, y]: Dot) => wrap(y) * SIZE + wrap(x);
  // Row by row, as the frame lies in memory; dots on the same place stay in their order.
  const dots = painted.toSorted((a, b) => place(a) - place(b));
  return {
    x: Uint8Array.from(dots, (dot) => wrap(dot[0])),
    y: Uint8Array.from(dots, (dot) => wrap(dot[1])),
    a: Uint16Array.from(dots, (dot) => Math.round(256 * dot[2])),
    colour: dots[0]?.[3] ? Uint32Array.from(dots, (dot) => packed(dot[3]!)) : undefined,
  };
}

/** Every strength of rain has sheets of its own, and each shower passes through hundreds. */
const sheets = recent<Sheet>(200);
const cached = (key: string, make: () => Dot[]): Sheet => sheets.get(key, () => sheetOf(make()));

/** So many drops are in a pattern of this density. Only whole ones make another pattern: rain grows and wanes with every frame. */
const dropsIn = (density: number) => Math.round((SIZE * SIZE * density) / 1000);

export const rainTile = (slant: number, length: number, density: number, seed: number): Sheet => {
  const streaks = dropsIn(density);
  return cached(`${slant}|${length}|${streaks}|${seed}`, () => {
    const dots: Dot[] = [];
    for (let i = 0; i < streaks; i++) {
      const [x, y] = [Math.floor(SIZE * hash(1.31 * i + seed)), Math.floor(SIZE * hash(2.77 * i + 3 * seed))];
      const a = 0.35 + 0.65 * hash(0.7 * i + seed);
      for (let row = 0; row < length; row++) dots.push([x - Math.round(slant * row), y + row, a]);
    }
    return dots;
  });
};

export const snowTile = (big: boolean, seed: number): Sheet =>
  cached(`s|${big}|${seed}`, () => {
    const dots: Dot[] = [];
    for (let i = 0; i < (big ? 22 : 60); i++) {
      const [x, y] = [Math.floor(SIZE * hash(1.7 * i + seed)), Math.floor(SIZE * hash(3.3 * i + seed))];
      const a = 0.6 + 0.4 * hash(i);
      dots.push([x, y, a]);
      if (big) dots.push([x + 1, y, a], [x, y + 1, a], [x + 1, y + 1, a], [x - 1, y, a / 2], [x + 2, y + 1, a / 2]);
    }
    return dots;
  });

const PETALS = ['#fbd0dc', '#f6a8c0', '#ffffff', '#f8bcd0'];
export const petalTile = (seed: number): Sheet =>
  cached(`p|${seed}`, () => {
    const dots: Dot[] = [];
    for (let i = 0; i < (seed === 1 ? 14 : 8); i++) {
      const [x, y] = [Math.floor(SIZE * hash(2.7 * i + 5 * seed)), Math.floor(SIZE * hash(4.1 * i + seed))];
      const colour = PETALS[i % 4];
      dots.push([x, y, 1, colour]);
      if (seed === 2) dots.push([x + 1, y, 1, colour], [x + 2, y + 1, 1, colour]);
      else if (i % 2) dots.push([x + 1, y + 1, 1, colour]);
    }
    return dots;
  });

/** Covers what the camera shows with a sheet: a growing `ox` moves it left, a falling `oy` down. */
export function tileOver(sheet: Sheet, ox: number, oy: number, alpha: number, colour: Colour = '#ffffff'): void {
  const { px, width } = buf;
  const { left, top, right, bottom } = shownPart();
  const { x: columns, y: rows, a: strengths, colour: colours } = sheet;
  const dx = (Math.floor(ox) + left) & WRAP;
  const dy = (Math.floor(oy) + top) & WRAP;
  const one = packed(colour);
  const share = Math.round(256 * alpha);
  for (let n = 0; n < rows.length; n++) {
    const first = top + ((rows[n] - dy) & WRAP);
    if (first >= bottom) continue;
    const kept = Math.max(0, 256 - ((strengths[n] * share + 128) >> 8));
    const veil = veilOf(colours ? colours[n] | 0 : one, kept);
    const x = left + ((columns[n] - dx) & WRAP);
    for (let y = first; y < bottom; y += SIZE) {
      for (let i = y * width + x, end = y * width + right; i < end; i += SIZE) px[i] = veiled(px[i] | 0, kept, veil);
    }
  }
  buf.touch();
}

const BAND_W = 512;
const BAND_H = 30;
/** The row on which a band's clouds lie. */
const BAND_FOOT = 24;

/** A cloud of many puffs, the highest near its middle. */
function bandCloud(ctx: Ctx, cx: number, half: number, seed: number): void {
  const high = Math.min(17, 5 + 0.3 * half);
  const top = 0.5 * (hash(seed) - 0.5);
  for (let x = -half, k = 0; x <= half; k++) {
    const rise = Math.max(0, 1 - Math.abs(x / half - top) ** 1.6);
    const r = 2 + 0.42 * high * rise * (0.65 + 0.6 * hash(seed + 1.9 * k));
    const y = BAND_FOOT - 0.8 * r - 0.5 * high * rise * hash(seed + 3.7 * k);
    ell(ctx, Math.round(cx + x), Math.round(y), Math.round(1.25 * r), Math.round(r), '#ffffff');
    ctx.fillRect(Math.round(cx + x - r), Math.round(y), Math.round(2 * r), Math.round(BAND_FOOT - y));
    x += 3 + 0.8 * r;
  }
}

/** Clouds hang down in folds: a straight foot would look cut. */
function foldBelow({ px, width }: Surface): void {
  for (let x = 0; x < width; x++) {
    const fold = 2.6 * Math.abs(Math.sin((Math.PI * x) / 25.6)) + 1.6 * Math.abs(Math.sin((Math.PI * (x + 5)) / 8));
    const foot = BAND_FOOT - 2 + Math.round(fold);
    const carried = px[(BAND_FOOT - 3) * width + x];
    for (let y = BAND_FOOT - 2; y < BAND_H; y++) px[y * width + x] = y < foot ? carried : 0;
  }
}

/** Toward their feet clouds are thinner: whatever colour they take on, they are not flat. */
function thinBelow({ px, width }: Surface): void {
  for (let x = 0; x < width; x++) {
    const from = Math.round(BAND_FOOT - 6 + 1.7 * Math.sin((Math.PI * x) / 16) + Math.sin((Math.PI * x) / 6.4));
    for (let y = from; y < BAND_H; y++)
      if (px[y * width + x]) px[y * width + x] = y < from + 3 ? 0xd8d8d8d8 : 0xb0b0b0b0;
  }
}

/** Rags that the wind has torn off the clouds, in a strip that repeats sideways, white. */
export const scudBand = (seed: number): Surface =>
  get(`scud|${seed}`, BAND_W, BAND_H, (to) => {
    for (let i = 0; i < 8; i++) {
      const [cx, cy] = [(BAND_W * (i + 0.9 * hash(2.1 * i + seed))) / 8, 8 + 14 * hash(4.3 * i + seed)];
      for (let k = 0; k < 7; k++) {
        const [aside, down] = [hash(1.7 * k + 5 * i + seed) - 0.5, hash(3.1 * k + 7 * i + seed) - 0.5];
        const half = (1 - Math.abs(aside)) * (8 + 13 * hash(2.9 * k + i));
        for (const at of [cx - BAND_W, cx, cx + BAND_W]) {
          ell(to, Math.round(at + 34 * aside), Math.round(cy + 7 * down), Math.round(half), k % 3 ? 1 : 2, '#ffffff');
        }
      }
    }
  });

/** A strip of clouds that repeats sideways, white: a few banks with open sky between them. */
export const cloudBand = (seed: number): Surface =>
  get(`cb|${seed}`, BAND_W, BAND_H, (to) => {
    const band = mk(BAND_W, BAND_H);
    const ctx = band.getContext();
    ctx.fillStyle = '#ffffff';
    for (let i = 0; i < 7; i++) {
      const cx = (BAND_W * (i + 0.8 * hash(2.1 * i + seed))) / 7;
      const half = 14 + 34 * hash(4.3 * i + seed) ** 1.5;
      for (const at of [cx - BAND_W, cx, cx + BAND_W]) bandCloud(ctx, at, half, 5.3 * i + seed);
    }
    foldBelow(band);
    thinBelow(band);
    to.drawImage(band, 0, 0);
  });

/** A colour in steps of six: few enough for the caches as the hours drift, and grey stays grey. */
export const qcol = (c: Triple): string =>
  css([6 * Math.round(c[0] / 6), 6 * Math.round(c[1] / 6), 6 * Math.round(c[2] / 6)]);

const tinted = new Map<Surface, Map<string, Surface>>();
let tintedCount = 0;

/** What looks up to the sky is lighter. */
function lightAbove({ px, width }: Surface, colour: string): void {
  const [r, g, b] = hex(colour);
  const times = (k: number) => opaque([Math.min(255, r * k), Math.min(255, g * k), Math.min(255, b * k)]);
  const [edge, below] = [times(1.3), times(1.14)];
  for (let i = px.length - 1; i >= 3 * width; i--) {
    if (px[i] >>> 24 < 255 || px[i - 3 * width]) continue;
    px[i] = px[i - width] ? below : edge;
  }
}

/** The picture in one colour, its shape kept. */
export function tintBand(picture: Surface, colour: string): Surface {
  const known = tinted.get(picture)?.get(colour);
  if (known) return known;
  if (++tintedCount > 60) {
    tinted.clear();
    tintedCount = 1;
  }
  const copy = mk(picture.width, picture.height);
  const ctx = copy.getContext();
  ctx.drawImage(picture, 0, 0);
  ctx.globalCompositeOperation = 'source-in';
  ctx.fillStyle = colour;
  ctx.fillRect(0, 0, copy.width, copy.height);
  ctx.globalCompositeOperation = 'source-over';
  lightAbove(copy, colour);
  let row = tinted.get(picture);
  if (!row) {
    row = new Map();
    tinted.set(picture, row);
  }
  row.set(colour, copy);
  return copy;
}
