// The fields beside the scene, where whole device pixels leave columns free: each row runs on in the colour of the scene's edge and
// darkens outward in dithered steps.
import { BAYER, hash2 } from '../../../art/kit';
import { Surface } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import { buf, TALL_H, TALL_W } from '../../surface';

const { cols = 4, step, k, shade } = CONFIG.TALL.sides;
const { floor, max, min } = Math;
const PAGE = [10, 8, 20];

/** Pixels of one colour class near a row's end: their weight, number and sums. Classes keep the top four bits of each channel. */
const weight = new Uint16Array(1 << 12);
const count = new Uint16Array(1 << 12);
const sums = new Uint32Array(3 << 12);
const used: number[] = [];

function add(p: number, w: number): number {
  const key = ((p & 0xf0) << 4) | ((p >>> 8) & 0xf0) | ((p >>> 20) & 0xf);
  if (count[key] === 0) {
    used.push(key);
    weight[key] = 0;
    sums.fill(0, 3 * key, 3 * key + 3);
  }
  count[key]++;
  weight[key] += w;
  for (let c = 0; c < 3; c++) sums[3 * key + c] += (p >>> (8 * c)) & 255;
  return key;
}

/** A cloud or a lamp at the edge is in the minority and leaves no streak. */
function edgeColour(y: number, from: number): number {
  let best = -1;
  for (let row = max(0, y - 1); row <= min(TALL_H - 1, y + 1); row++) {
    for (let x = from; x < from + cols; x++) {
      const key = add(buf.px[row * TALL_W + x], row === y ? 2 : 1);
      if (best < 0 || weight[key] > weight[best]) best = key;
    }
  }
  let colour = 0;
  for (let c = 0; c < 3; c++) colour |= Math.round(sums[3 * best + c] / count[best]) << (8 * c);
  for (const key of used) count[key] = 0;
  used.length = 0;
  return colour;
}

/** The commonest colour at both ends of every row, left and right. */
const edges = [new Int32Array(TALL_H), new Int32Array(TALL_H)];
const [LEFT, RIGHT] = edges;

const apart = (a: number, b: number): number => {
  let far = 0;
  for (let c = 0; c < 3; c++) far += Math.abs(((a >>> (8 * c)) & 255) - ((b >>> (8 * c)) & 255));
  return far;
};
const ALIKE = 40;
/** The tallest thing that is taken off a row's end. */
const THING = 40;
/** Rows off which something was taken. */
const things = new Uint8Array(TALL_H);

/**
 * A bush or a stone lantern at one end only would run on as a bar. What crosses the whole scene, as rails and banks do, has the same
 * colour at both ends; a few rows without that, between two alike rows, are things standing on the ground.
 */
function takeThingsOff(): void {
  things.fill(0);
  for (let y = TALL_H >> 1; y < TALL_H; y++) {
    if (apart(LEFT[y], RIGHT[y]) <= ALIKE) continue;
    const above = y - 1;
    let below = y;
    while (below < TALL_H && below - above <= THING && apart(LEFT[below], RIGHT[below]) > ALIKE) below++;
    const ground = LEFT[above];
    if (below < TALL_H && below - above <= THING && apart(ground, LEFT[below]) <= ALIKE) {
      for (let row = y; row < below; row++) LEFT[row] = RIGHT[row] = ground;
      things.fill(1, y, below);
    }
    y = below;
  }
}

const before = [new Int32Array(TALL_H), new Int32Array(TALL_H)];

/** Takes the colours of the scene's edges; answers whether any has changed. */
export function readSides(): boolean {
  let changed = false;
  for (let y = 0; y < TALL_H; y++) {
    LEFT[y] = edgeColour(y, 0);
    RIGHT[y] = edgeColour(y, TALL_W - cols);
  }
  takeThingsOff();
  edges.forEach((edge, side) => {
    for (let y = 0; y < TALL_H; y++) {
      if (edge[y] !== before[side][y]) changed = true;
      before[side][y] = edge[y];
    }
  });
  return changed;
}

/** How much darker the window is at a column outside the scene; rows count from the scene's first. */
export function sideShade(x: number, y: number, left: number): number {
  if (x >= left && x < left + TALL_W) return 0;
  const far = x < left ? left - x : x - left - TALL_W + 1;
  const level = floor(far / step + (BAYER[(x & 3) + 4 * (y & 3)] / 16 - 0.5) * 0.9);
  return min(shade, max(0, level) * k);
}

/** A share of the way from a colour to the page's own. */
export function darker(colour: number, part: number): number {
  let out = 0xff000000;
  for (let c = 0; c < 3; c++) {
    const v = (colour >>> (8 * c)) & 255;
    out |= Math.round(v + (PAGE[c] - v) * part) << (8 * c);
  }
  return out;
}

/** A row runs on in the pixels of its end, as far as they are shades of its colour: leaves stay leaves. */
function grainOf(colour: number, x: number, y: number, from: number): number {
  if (things[y]) return colour;
  const pixel = buf.px[y * TALL_W + from + floor(cols * hash2(x >> 1, y))];
  return apart(pixel, colour) <= 2 * ALIKE ? pixel : colour;
}

let picture = new Surface(1, 1);

/** Both fields in one picture of the scene's height; the scene's own columns stay empty. */
export function paintSides(width: number, left: number): Surface {
  if (picture.width !== width) picture = new Surface(width, TALL_H);
  const { px } = picture;
  for (let x = 0; x < width; x++) {
    if (x >= left && x < left + TALL_W) continue;
    const [edge, from] = x < left ? [LEFT, 0] : [RIGHT, TALL_W - cols];
    for (let y = 0; y < TALL_H; y++) {
      px[y * width + x] = darker(grainOf(edge[y], x, y, from), sideShade(x, y, left));
    }
  }
  picture.touch();
  return picture;
}
