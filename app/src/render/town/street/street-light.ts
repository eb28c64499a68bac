// The light that falls onto a street by night: before lit houses and around its lamps the paving has its own colours again.
import { clamp, hash } from '../../../art/kit';
import type { Surface } from '../../../art/surface';
import { inLampLight } from './floodlight';
import type { Painting, StreetKit } from './types';

/** Rows of house in which windows light the street, how many of its own rows they reach, and how far to the sides. */
const LOW = 174;
const REACH = 15;
const SIDE = 9;
const FROM_HOUSES = 0.85;
/** The pool of a lamp at the near edge. */
const POOL = { w: 26, h: 11, up: 7, strength: 0.62 };

/** Tones between dark and light. */
const STEPS = 5;
const MOST = 0.66;

/** How brightly each column's ground floor shines. */
function shining(layers: readonly Surface[], width: number): Float32Array {
  const lit = new Float32Array(width + 1);
  for (const { px } of layers) {
    for (let y = LOW; y < 200; y++) for (let x = 0; x < width; x++) if (px[y * width + x] !== 0) lit[x + 1]++;
  }
  for (let x = 0; x < width; x++) lit[x + 1] += lit[x];
  return Float32Array.from({ length: width }, (_, x) => {
    const [from, to] = [Math.max(0, x - SIDE), Math.min(width, x + SIDE + 1)];
    return clamp((2.4 * (lit[to] - lit[from])) / ((to - from) * (200 - LOW)), 0, 1);
  });
}

/** Adds a row of a lamp's pool at column `at`, `down` rows from its middle. */
function pool(light: Float32Array, at: number, down: number): void {
  const deep = 1 - (down / POOL.h) ** 2;
  const half = Math.floor(POOL.w * Math.sqrt(Math.max(0, deep)));
  for (let x = Math.max(0, at - half); x <= Math.min(light.length - 1, at + half); x++) {
    light[x] = Math.max(light[x], POOL.strength * (deep - ((x - at) / POOL.w) ** 2));
  }
}

/** A street has few colours, and a light few tones. */
function tones(): (ink: number, step: number) => number {
  const known = new Map<number, number>();
  return (ink, step) => {
    const key = 8 * ink + step;
    let lit = known.get(key);
    if (lit === undefined) {
      lit = inLampLight(ink, Math.round((255 * MOST * step) / STEPS));
      known.set(key, lit);
    }
    return lit;
  };
}

/** Rows between two rests. */
const SLICE = 8;

/** Runs once, when the whole street is painted. */
export function* lightStreet({ front, em, emS, flights, x0, D }: StreetKit): Painting {
  const { px, width } = front;
  const houses = shining(
    emS.map(({ canvas }) => canvas as Surface),
    width,
  );
  const light = new Float32Array(width);
  const toned = tones();
  for (let row = 0; row < D; row++) {
    if (row % SLICE === 0) yield;
    const reach = FROM_HOUSES * Math.max(0, 1 - row / REACH);
    for (let x = 0; x < width; x++) light[x] = reach * houses[x];
    for (const [at] of flights) pool(light, at, row - (D - POOL.up));
    const uneven = 0.5 * hash(0.1 * (200 + row));
    for (let x = x0, i = (200 + row) * width + x0; x < width; x++, i++) {
      const step = Math.floor((light[x] / MOST) * STEPS + 0.4 + ((x + row) & 1) * uneven);
      if (step <= 0 || em.px[i] !== 0 || px[i] >>> 24 !== 255) continue;
      em.px[i] = toned(px[i], Math.min(step, STEPS));
    }
  }
  em.version++;
  em.mark(x0, 200, width, 200 + D);
}
