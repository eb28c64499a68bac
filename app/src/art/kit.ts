// The ground of the art kit: new surfaces, the sprite cache, colour maths, pixel noise and the dither matrix.
import { type Ctx, Surface } from './surface';

/** A colour as red, green and blue from 0 to 255. Triples from the maths are not rounded; shared ones are read-only. */
export type Triple = readonly [number, number, number];
export type Colour = string | Triple;

export const INK = '#1a1622';
export const SKIN = '#f2cba4';
export const SKIN_SHADOW = '#d9a882';

/** A new transparent surface of at least one pixel. */
export const mk = (w: number, h: number) =>
  new Surface(Math.max(1, Math.trunc(w) || 1), Math.max(1, Math.trunc(h) || 1));

const sprites = new Map<string, Surface>();

/** The sprite of a key, painted at its first request and kept for as long as the program runs. */
export function get(key: string, w: number, h: number, draw: (ctx: Ctx, w: number, h: number) => void): Surface {
  let sprite = sprites.get(key);
  if (!sprite) {
    sprite = mk(w, h);
    draw(sprite.getContext(), w, h);
    sprites.set(key, sprite);
  }
  return sprite;
}

/**
 * For sprites that every frame asks for: a list for each name, in which the asker keeps them under numbers of his own. Building the
 * text of a key costs more than copying a small sprite.
 */
export function shelves<T>(): (name: unknown) => T[] {
  const all = new Map<unknown, T[]>();
  return (name) => {
    const known = all.get(name);
    if (known) return known;
    const shelf: T[] = [];
    all.set(name, shelf);
    return shelf;
  };
}

const triples = new Map<string, Triple>();

function readTriple(text: string): Triple {
  if (text.startsWith('r')) {
    const v = text.slice(text.indexOf('(') + 1).split(',');
    const part = (i: number) => Number.parseFloat(v[i]) || 0;
    return [part(0), part(1), part(2)];
  }
  let digits = text.replace('#', '');
  if (digits.length === 3) digits = digits.replace(/./g, '$&$&');
  // Alpha digits, where a colour has them, play no part in the maths.
  const n = Number.parseInt(digits.slice(0, 6), 16) || 0;
  return [(n >> 16) & 255, (n >> 8) & 255, n & 255];
}

export function hex(c: Colour): Triple {
  if (typeof c !== 'string') return c;
  let t = triples.get(c);
  if (!t) {
    t = readTriple(c);
    triples.set(c, t);
  }
  return t;
}

/** To the nearest whole number, halves upward. */
export const round = (v: number) => Math.floor(v + 0.5);
/** The part after the point, from 0 to 1 also for negative numbers. */
export const fract = (v: number) => v - Math.floor(v);

export const css = (t: Triple) => `rgb(${round(t[0])},${round(t[1])},${round(t[2])})`;
export const lerp = (a: number, b: number, t: number) => a + (b - a) * t;
export const clamp = (v: number, lo: number, hi: number) => (v < lo ? lo : Math.min(v, hi));
/** From 0 to 1 with a soft start and end. */
export function smooth(share: number): number {
  const k = clamp(share, 0, 1);
  return k * k * (3 - 2 * k);
}

export function mix3(a: Colour, b: Colour, t: number): Triple {
  const [p, q] = [hex(a), hex(b)];
  return [lerp(p[0], q[0], t), lerp(p[1], q[1], t), lerp(p[2], q[2], t)];
}

export function mul3(a: Colour, b: Colour): Triple {
  const [p, q] = [hex(a), hex(b)];
  return [(p[0] * q[0]) / 255, (p[1] * q[1]) / 255, (p[2] * q[2]) / 255];
}

export const mix = (a: Colour, b: Colour, t: number) => css(mix3(a, b, t));

/** How bright a colour is, from 0 to 255. */
export function brightness(c: Colour): number {
  const [r, g, b] = hex(c);
  return 0.3 * r + 0.59 * g + 0.11 * b;
}

/** Noise in one dimension: the same number always gives the same value in [0, 1). */
export const hash = (n: number) => fract(Math.sin(n * 127.1 + 311.7) * 43758.5453);
/** Noise in two dimensions. */
export const hash2 = (x: number, y: number) => fract(Math.sin(x * 12.9898 + y * 78.233) * 43758.5453);

/** What is `known` of whole places, with soft ways between them. */
export function between(u: number, v: number, known: (i: number, j: number) => number): number {
  const [i, j] = [Math.floor(u), Math.floor(v)];
  const [across, down] = [smooth(u - i), smooth(v - j)];
  return lerp(lerp(known(i, j), known(i + 1, j), across), lerp(known(i, j + 1), known(i + 1, j + 1), across), down);
}

/** Ordered-dither thresholds, 4 × 4, in row order. */
export const BAYER = [0, 8, 2, 10, 12, 4, 14, 6, 3, 11, 1, 9, 15, 7, 13, 5] as const;
