// The light that falls onto a street by night: before each lit front, and around its lamps, the ground has its own colours again, and
// warmer ones than by day. All else stays dark, so that one goes from light to light.
import { BAYER, clamp } from '../../../art/kit';
import { Surface } from '../../../art/surface';
import { byLamp } from './floodlight';
import type { StreetKit } from './types';

/** What a lit street hands on: its ground by lamplight, and how much of that falls on people in each column, from 0 to 1. */
export interface StreetLight {
  ground: Surface;
  columns: Float32Array;
}

/** What of a street gives light, and where its ground lies. */
type Lit = Pick<StreetKit, 'front' | 'em' | 'emS' | 'lights' | 'lanterns' | 'flights' | 'x0' | 'D'>;

/** The first row of houses in which windows light the street. */
const LOW = 166;
/** The share of the street's depth that their light reaches, and by how many columns a row it spreads. */
const REACH = 0.72;
const SIDE = 3;
const SPREADS = 0.45;
/** A lantern on a wall, and the lamp in a gate or hall as far as it glows, light the ground as so much window does. */
const LANTERN = { top: 166, half: 7, share: 0.8 };
/** The pool of a lamp at the near edge; `up` is how far its middle lies above the last row. */
const POOL = { w: 38, h: 14, up: 8 };

/** Under a lamp of the platform's canopy; its middle is counted from the platform's edge. */
const CANOPY = { w: 30, h: 13, down: 5 };

const STEPS = 6;
const MOST = 0.84;

/** How brightly the front over each column shines. */
function shining({ emS, lights, lanterns, x0, front: { width } }: Lit): Float32Array {
  const lit = new Float32Array(width);
  for (const { canvas } of emS) {
    const { px } = canvas as Surface;
    // A landmark in the light of its lamps is sheer here, and gives none itself.
    for (let y = LOW; y < 200; y++) for (let x = 0; x < width; x++) if (px[y * width + x] >>> 24 === 255) lit[x]++;
  }
  for (let x = 0; x < width; x++) lit[x] = clamp((2.2 * lit[x]) / (200 - LOW), 0, 1);
  for (const [at, y, radius] of [...lights, ...lanterns]) {
    if (y < LANTERN.top || y > 200) continue;
    const half = typeof radius === 'number' ? Math.max(LANTERN.half, radius) : LANTERN.half;
    const [from, to] = [Math.max(0, at - half), Math.min(width, at + half + 1)];
    for (let x = Math.floor(from); x < to; x++) lit[x] = Math.max(lit[x], LANTERN.share);
  }
  return lit.fill(0, 0, x0);
}

/** Adds up what lies before each column, so that a stretch's mean takes one step. */
function summed(values: Float32Array): Float32Array {
  const sums = new Float32Array(values.length + 1);
  for (let x = 0; x < values.length; x++) sums[x + 1] = sums[x] + values[x];
  return sums;
}

/** The light of the fronts on a row of the street. */
function fromFronts(light: Float32Array, sums: Float32Array, row: number, reach: number): void {
  const width = light.length;
  const half = Math.round(SIDE + SPREADS * row);
  const strength = 1.2 * Math.max(0, 1 - row / reach) ** 1.1;
  for (let x = 0; x < width; x++) {
    const [from, to] = [Math.max(0, x - half), Math.min(width, x + half + 1)];
    light[x] = (strength * (sums[to] - sums[from])) / (to - from);
  }
}

/** Adds a row of a lamp's pool at column `at`, `down` rows from its middle. */
function pool(light: Float32Array, at: number, down: number, { w, h }: Pick<Reach, 'w' | 'h'> = POOL): void {
  const deep = 1 - (down / h) ** 2;
  const half = Math.floor(w * Math.sqrt(Math.max(0, deep)));
  for (let x = Math.max(0, at - half); x <= Math.min(light.length - 1, at + half); x++) {
    light[x] += 1.1 * Math.max(0, deep - ((x - at) / w) ** 2) ** 1.3;
  }
}

/** A street has few colours, and a light few tones. */
function tones(): (ink: number, step: number) => number {
  const known = new Map<number, number>();
  return (ink, step) => {
    const key = 8 * ink + step;
    let lit = known.get(key);
    if (lit === undefined) {
      lit = byLamp(ink, Math.round((255 * MOST * step) / STEPS));
      known.set(key, lit);
    }
    return lit;
  };
}

const toned = tones();

/** Where so much light falls on a pixel of the ground: the tone, 0 to STEPS. */
function stepOf(light: number, x: number, y: number): number {
  const grain = (BAYER[4 * (y & 3) + (x & 3)] + 0.5) / 16;
  return Math.min(STEPS, Math.floor(light * STEPS + 0.3 + 0.5 * grain));
}

/** What a lamp lights: so many columns to each side and rows up and down, about a row of the picture. */
export interface Reach {
  y: number;
  w: number;
  h: number;
}

/** Adds the lamps of stalls over these columns. */
export function lightStalls(
  { ground, columns }: StreetLight,
  { px, width, height }: Surface,
  at: readonly number[],
  reach: Reach,
): void {
  const { y, w, h } = reach;
  const light = new Float32Array(width);
  for (let row = Math.max(0, y - h); row <= Math.min(height - 1, y + h); row++) {
    light.fill(0);
    for (const x of at) pool(light, x, row - y, reach);
    for (let x = 0, i = row * width; x < width; x++, i++) {
      const step = light[x] > 0 ? stepOf(light[x], x, row) : 0;
      if (step <= 0 || px[i] >>> 24 !== 255) continue;
      const ink = toned(px[i], step);
      if (ink >>> 24 > ground.px[i] >>> 24) ground.px[i] = ink;
    }
  }
  for (const x of at) {
    for (let k = Math.max(0, x - w); k < Math.min(width, x + w); k++) {
      columns[k] = Math.max(columns[k], 1 - ((k - x) / w) ** 2);
    }
  }
  ground.touch();
}

/** Rows between two rests. */
const SLICE = 8;
/** People are lit as the street is at this share of its depth. */
const AMONG_PEOPLE = 0.4;

/** Runs once, when the whole street is painted. */
export function* lightStreet(kit: Lit): Generator<void, StreetLight> {
  const { front, em, flights, x0, D } = kit;
  const { px, width } = front;
  const ground = new Surface(width, front.height);
  const columns = new Float32Array(width);
  const light = new Float32Array(width);
  const sums = summed(shining(kit));
  const canopy = kit.lights.filter(([x]) => x < x0);
  for (let row = 0; row < D; row++) {
    if (row % SLICE === 0) yield;
    fromFronts(light, sums, row, REACH * D);
    for (const [at] of flights) pool(light, at, row - (D - POOL.up));
    for (const [at] of canopy) pool(light, at, row - CANOPY.down, CANOPY);
    if (row === Math.round(AMONG_PEOPLE * D)) columns.set(light.map((share) => clamp(share, 0, 1)));
    for (let x = 0, i = (200 + row) * width; x < width; x++, i++) {
      const step = stepOf(light[x], x, row);
      if (step > 0 && em.px[i] === 0 && px[i] >>> 24 === 255) ground.px[i] = toned(px[i], step);
    }
  }
  ground.mark(0, 200, width, 200 + D);
  ground.version++;
  return { ground, columns };
}
