// What wet air does to the finished picture, in one pass: dark wood and stone grow deeper, greens fuller, lamps and signs brighter. A
// strike of lightning is part of it: it lights what is there, so that the picture keeps its darks.
import { clamp } from '../../art/kit';
import type { Surface } from '../../art/surface';
import { shownPart } from '../layers/onto-frame';
import { buf } from '../surface';

/** For each channel its new value, in its own bits of a pixel. */
const red = new Int32Array(256);
const green = new Int32Array(256);
const blue = new Int32Array(256);
const made = { depth: -1, night: -1, flash: -1 };

/** Lightning is cold. */
const STRIKE = [0.5, 0.6, 0.9];
/** Even what is black gets a glimmer of it. */
const GLIMMER = [6, 10, 26];

/** Around these values a channel is bent by day and by night, when all colours lie lower and blue would else drown the others. */
const DAY = [0.42, 0.42, 0.42];
const NIGHT = [0.24, 0.28, 0.56];

/** Bends a channel away from `middle`, which itself stays as it is. */
function bent(value: number, depth: number, middle: number): number {
  const v = value / 255;
  return 255 * (v + 4 * depth * v * (1 - v) * (v - middle));
}

function make(depth: number, night: number, flash: number): void {
  if (made.depth === depth && made.night === night && made.flash === flash) return;
  Object.assign(made, { depth, night, flash });
  [red, green, blue].forEach((table, c) => {
    const middle = DAY[c] + (NIGHT[c] - DAY[c]) * night;
    for (let v = 0; v < 256; v++) {
      // Lamps and white cloth keep their drawing: what is bright already gains least.
      const own = bent(v, depth, middle);
      const gain = flash * STRIKE[c];
      const lit = (own * (1 + gain)) / (1 + (gain * own) / 255) + flash * GLIMMER[c] * (1 - own / 255);
      table[v] = Math.round(clamp(lit, 0, 255)) << (8 * c);
    }
  });
}

/** The tables are handed in: named here they are twice as fast as from outside. */
function gradeRow(px: Uint32Array, from: number, end: number, reds: Int32Array, greens: Int32Array, blues: Int32Array) {
  for (let i = from | 0, last = end | 0; i < last; i++) {
    const p = px[i] | 0;
    px[i] = reds[p & 255] | greens[(p >> 8) & 255] | blues[(p >> 16) & 255] | 0xff000000;
  }
}

/** Lightning on a picture that lies beside the frame. */
export function strike({ px }: Surface, night: number, flash: number): void {
  make(0, Math.round(20 * night) / 20, Math.round(16 * flash) / 16);
  gradeRow(px, 0, px.length, red, green, blue);
}

/** All from 0 to 1; rows before the first one stay as they are. */
export function gradeFrame(wet: number, night: number, flash: number, fromRow = 0): void {
  make(Math.round(20 * wet) / 50, Math.round(20 * night) / 20, Math.round(16 * flash) / 16);
  const { left, top, right, bottom } = shownPart();
  const { px, width } = buf;
  for (let y = Math.max(top, fromRow); y < bottom; y++)
    gradeRow(px, y * width + left, y * width + right, red, green, blue);
  buf.touch();
}
