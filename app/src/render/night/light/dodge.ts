// Light that brings back the colours under the night's tint, where added light would only wash them out: the blend mode `color-dodge`,
// from tables. The night's work light covers the whole platform in every frame; what a colour of a strength makes of a pixel follows from
// the pixel alone.
import { clamp, hex } from '../../../art/kit';
import type { Surface } from '../../../art/surface';
import { dotsOf } from '../../layers/dots';
import { shownPart } from '../../layers/onto-frame';
import { buf } from '../../surface';
import { frame } from '../../traces';

/** What each value of a channel becomes: 256 of red, of green, of blue, where they stand in a pixel. */
type Table = Int32Array;
const colours = new Map<string, (Table | undefined)[]>();

/** Lights that meet on a figure must not burn it out: what is bright already gains ever less. */
const KNEE = 140;
const soft = (lit: number) => (lit <= KNEE ? lit : KNEE + (255 - KNEE) * (1 - Math.exp((KNEE - lit) / (255 - KNEE))));

function makeTable(colour: string, alpha: number): Table {
  const table = new Int32Array(768);
  const share = alpha / 255;
  hex(colour).forEach((source, c) => {
    const gain = source >= 255 ? Number.POSITIVE_INFINITY : 255 / (255 - source);
    for (let below = 0; below < 256; below++) {
      const lit = below ? Math.max(below, soft(below * gain)) : 0;
      table[256 * c + below] = Math.round(below + (lit - below) * share) << (8 * c);
    }
  });
  return table;
}

/** `alpha` in 0..255. */
function tableOf(colour: string, alpha: number): Table {
  let tables = colours.get(colour);
  if (!tables) {
    tables = [];
    colours.set(colour, tables);
  }
  tables[alpha] ??= makeTable(colour, alpha);
  return tables[alpha];
}

const dodged = (p: number, table: Table): number =>
  0xff000000 | table[p & 255] | table[256 + ((p >> 8) & 255)] | table[512 + ((p >> 16) & 255)];

const byte = (strength: number) => Math.round(255 * clamp(strength, 0, 1));

export function dodgeRect(colour: string, strength: number, X: number, Y: number, w: number, h: number): void {
  const alpha = byte(strength);
  if (!alpha) return;
  const table = tableOf(colour, alpha);
  const { left, top, right, bottom } = shownPart();
  const { px, width } = buf;
  const [x, y] = [X + frame.shake[0], Y + frame.shake[1]];
  const from = Math.max(left, x) | 0;
  const to = Math.min(right, x + w) | 0;
  for (let row = Math.max(top, y), end = Math.min(bottom, y + h); row < end; row++) {
    for (let i = (row * width + from) | 0, last = (row * width + to) | 0; i < last; i++)
      px[i] = dodged(px[i] | 0, table);
  }
  buf.touch();
}

const tables: Table[] = [];

/** The shape of a picture in a colour, with its corner at whole pixels. */
export function dodgeShape(picture: Surface, colour: string, strength: number, X: number, Y: number): void {
  const { rows, dots, tones } = dotsOf(picture);
  for (let i = 0; i < tones.length; i++) tables[i] = tableOf(colour, byte(((tones[i] >>> 24) / 255) * strength));
  const { left, top, right, bottom } = shownPart();
  const { px, width } = buf;
  const [x, y] = [(X + frame.shake[0]) | 0, (Y + frame.shake[1]) | 0];
  for (let row = Math.max(0, top - y), end = Math.min(rows.length - 1, bottom - y); row < end; row++) {
    const start = (y + row) * width + x;
    for (let k = rows[row], last = rows[row + 1]; k < last; k++) {
      const dot = dots[k];
      const column = dot >> 16;
      if (x + column < left || x + column >= right) continue;
      const i = start + column;
      px[i] = dodged(px[i] | 0, tables[dot & 0xffff]);
    }
  }
  buf.touch();
}
