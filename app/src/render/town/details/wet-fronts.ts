// Wet paving in both windows: what stands above a street, and the sky, is seen in it, most of all in its puddles.
import { between, hash, lerp } from '../../../art/kit';
import type { Surface } from '../../../art/surface';
import { shownPart, veiled, veilOf } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { widerThanScene } from '../../page/box';
import { buf, W } from '../../surface';

const { floor, max, min } = Math;

/** Columns and rows of a puddle, and from which depth of the water on it is one. */
const PUDDLE = { w: 46, h: 5, from: 0.62 };
/** How much a pixel of wet stone and of a puddle shows of what is above, in 256ths; at the near edge, where that is the pale sky, the share of it. */
const SHOWS = { stone: 84, shore: 104, puddle: 124, near: 0.6 };

/** How deep the water stands there, 0 … 1. */
const water = (x: number, y: number): number => between(x / PUDDLE.w, y / PUDDLE.h, (i, j) => hash(1.3 * i + 17.7 * j));

/** Grass and moss stay matt. */
const isGreen = (p: number) => ((p >>> 8) & 255) > 1.08 * max(p & 255, (p >>> 16) & 255);

/** How much each pixel of a street shows of what is above it. */
export interface Film {
  shows: Uint8Array;
  width: number;
  rows: number;
}

/** Of the picture's rows from `top` on. */
export function filmOn({ px, width }: Surface, top: number, rows: number): Film {
  const shows = new Uint8Array(width * rows);
  for (let y = 0, i = 0; y < rows; y++) {
    for (let x = 0; x < width; x++, i++) {
      const deep = water(x, y) - PUDDLE.from;
      const open = deep > 0.07 ? SHOWS.puddle : deep > 0 ? SHOWS.shore : SHOWS.stone;
      shows[i] = (isGreen(px[top * width + i]) ? open >> 2 : open) * lerp(1, SHOWS.near, y / rows);
    }
  }
  return { shows, width, rows };
}

/** A row of the street shows what is so many times as far above its first one: the nearest show the sky. */
const FORESHORTENED = 1.45;
/** Rough stone draws all of it out over so many rows. */
const DRAWN_OUT = 5;

/** So much darker wet stone is than dry, in 256ths. */
const SOAKED = 16;

const half = (p: number) => (p >>> 1) & 0x7f7f7f;
/** Water shows all a third darker than it is: that makes wet stone dark, and no mist. */
const dimmed = (p: number) => half(p) + ((p >>> 3) & 0x1f1f1f);

/** The finished picture above row `base` in the wet street below it, from column `x0` on. */
export function mirrorFronts({ shows, width, rows }: Film, base: number, x0: number, wet: number): void {
  if (!wet) return;
  const { left, top, right, bottom } = shownPart();
  const { px } = buf;
  const [from, to] = [max(left, x0), min(right, W - 1)];
  const soaked = (SOAKED * wet) | 0;
  for (let r = 0; r < rows && base + r < bottom; r++) {
    const source = max(top, base - 2 - DRAWN_OUT * floor((FORESHORTENED * r) / DRAWN_OUT));
    const up = (source - base - r) * W;
    for (let x = from, i = (base + r) * W + from; x < to; x++, i++) {
      const kept = (256 - wet * shows[r * width + (x % width)]) | 0;
      px[i] = veiled(px[i] | 0, kept - soaked, veilOf(dimmed(half(px[i + up]) + half(px[i + up + 1])), kept));
    }
  }
  buf.touch();
}

const films = new WeakMap<Surface, Film>();

/** The same in the full window, for a street that was painted on `front`. Between its booths lit windows are enough by night, and where the street
 * goes on beside the scene it would be wet in the middle only. */
export function mirrorInStreet(front: Surface, base: number, wetness: number): void {
  const wet = wetness * (1 - 0.8 * env.dark);
  if (!wet || widerThanScene()) return;
  let film = films.get(front);
  if (!film) {
    film = filmOn(front, base, front.height - base);
    films.set(front, film);
  }
  mirrorFronts(film, base, 0, wet);
}
