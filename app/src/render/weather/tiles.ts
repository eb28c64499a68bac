// What falls from the sky as patterns that repeat over the whole frame. A pattern is a list of its few pixels, so that a sheet of
// rain costs its drops and not its area. Also the ragged cloud bands that storms and rides drive across the sky.
import { type Colour, css, get, hash, hex, mk, type Triple } from '../../art/kit';
import { ell } from '../../art/pixels';
import type { Surface } from '../../art/surface';
import { shownPart, veiled, veilOf } from '../layers/onto-frame';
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

const sheets = new Map<string, Sheet>();
function cached(key: string, make: () => Dot[]): Sheet {
  let sheet = sheets.get(key);
  if (!sheet) {
    sheet = sheetOf(make());
    sheets.set(key, sheet);
  }
  return sheet;
}

export const rainTile = (slant: number, length: number, density: number, seed: number): Sheet =>
  cached(`${slant}|${length}|${density}|${seed}`, () => {
    const dots: Dot[] = [];
    const streaks = Math.round((SIZE * SIZE * density) / 1000);
    for (let i = 0; i < streaks; i++) {
      const [x, y] = [Math.floor(SIZE * hash(1.31 * i + seed)), Math.floor(SIZE * hash(2.77 * i + 3 * seed))];
      const a = 0.35 + 0.65 * hash(0.7 * i + seed);
      for (let row = 0; row < length; row++) dots.push([x - Math.round(slant * row), y + row, a]);
    }
    return dots;
  });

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
/** A strip of clouds with flat feet that repeats sideways, white. */
export const cloudBand = (seed: number): Surface =>
  get(`cb|${seed}`, BAND_W, 30, (ctx) => {
    for (let i = 0; i < 18; i++) {
      const x = Math.floor(BAND_W * hash(2.1 * i + seed));
      const r = 4 + Math.floor(10 * hash(4.3 * i + seed));
      const y = Math.round(22 - 0.6 * r);
      for (const at of [x - BAND_W, x, x + BAND_W]) {
        ell(ctx, at, y, r, Math.max(3, Math.round(0.75 * r)), '#ffffff');
        ell(ctx, at + r, y + 2, Math.round(0.7 * r), Math.max(2, Math.round(0.5 * r)), '#ffffff');
      }
    }
    ctx.clearRect(0, 25, BAND_W, 5);
  });

/** A colour in steps of six: few enough for the caches as the hours drift, and grey stays grey. */
export const qcol = (c: Triple): string =>
  css([6 * Math.round(c[0] / 6), 6 * Math.round(c[1] / 6), 6 * Math.round(c[2] / 6)]);

const tinted = new Map<Surface, Map<string, Surface>>();
let tintedCount = 0;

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
  let row = tinted.get(picture);
  if (!row) {
    row = new Map();
    tinted.set(picture, row);
  }
  row.set(colour, copy);
  return copy;
}
