// The light that falls onto a street by night: before lit houses and around its lamps the paving has its own colours again.
import { clamp, hash } from '../../../art/kit';
import type { Surface } from '../../../art/surface';
import { inLampLight } from './floodlight';
import type { StreetKit } from './types';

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

/** Runs once, when the whole street is painted. */
export function lightStreet({ front, em, emS, flights, x0, D }: StreetKit): void {
  const { px, width } = front;
  const houses = shining(
    emS.map(({ canvas }) => canvas as Surface),
    width,
  );
  const lamp = 200 + D - POOL.up;
  for (let y = 200; y < 200 + D; y++) {
    const near = flights.filter(() => Math.abs(y - lamp) < POOL.h);
    for (let x = x0; x < width; x++) {
      const i = y * width + x;
      if (px[i] >>> 24 !== 255 || em.px[i] !== 0) continue;
      let light = FROM_HOUSES * houses[x] * Math.max(0, 1 - (y - 200) / REACH);
      for (const [at] of near) {
        const away = ((x - at) / POOL.w) ** 2 + ((y - lamp) / POOL.h) ** 2;
        if (away < 1) light = Math.max(light, POOL.strength * (1 - away));
      }
      const step = Math.floor((light / MOST) * STEPS + 0.4 + 0.5 * ((x + y) & 1) * hash(0.1 * y));
      if (step > 0) em.px[i] = inLampLight(px[i], Math.round((255 * MOST * Math.min(step, STEPS)) / STEPS));
    }
  }
  em.version++;
  em.mark(x0, 200, width, 200 + D);
}
