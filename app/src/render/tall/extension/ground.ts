// The ground that runs on below the scene: the colours of its last rows, taken stretch by stretch, with a texture that never moves.
import { clamp, hash2 } from '../../../art/kit';
import { Surface } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import { buf, TALL_H, TALL_W } from '../../surface';
import { frame } from '../../traces';
import { darker, sideShade } from './vignette';

const { chunk: CHUNK, dash, speck, shade } = CONFIG.TALL.ground;
/** So many of the last rows tell the ground's colours. */
export const ROWS = CONFIG.TALL.ground.rows;
const CHUNKS = Math.ceil(TALL_W / CHUNK);
const { ceil, floor, max, min } = Math;

/** Pixels of one colour class: how many, and their sums of red, green and blue. Classes keep the top five bits of each channel. */
const count = new Uint32Array(1 << 15);
const sums = new Uint32Array(3 << 15);
const used: number[] = [];
const keyOf = (p: number) => (((p & 0xf8) << 7) | ((p >>> 6) & 0x3e0) | ((p >>> 19) & 0x1f)) >>> 0;

function add(p: number): number {
  const key = keyOf(p);
  if (count[key]++ === 0) {
    used.push(key);
    sums.fill(0, 3 * key, 3 * key + 3);
  }
  sums[3 * key] += p & 255;
  sums[3 * key + 1] += (p >>> 8) & 255;
  sums[3 * key + 2] += (p >>> 16) & 255;
  return key;
}

function forget(): void {
  for (const key of used) count[key] = 0;
  used.length = 0;
}

const opaque = (p: number) => p >>> 24 >= 200;

/** Where a ride passes water, the bank before it goes on: there the last rows count twice. In a street a few tufts on them would win. */
const LAST = 2;

/** The commonest colour of the last rows from one column up to another. */
function baseOf({ px, width, height }: Surface, from: number, end: number, into: Float32Array): void {
  let best = -1;
  const twiceFrom = frame.view?.ride ? height - LAST : height;
  for (let y = height - ROWS; y < height; y++) {
    for (let x = max(0, from); x < min(width, end); x++) {
      const p = px[y * width + x];
      if (!opaque(p)) continue;
      const key = add(p);
      if (y >= twiceFrom) add(p);
      if (best < 0 || count[key] > count[best]) best = key;
    }
  }
  for (let c = 0; c < 3; c++) into[c] = best < 0 ? [40, 40, 44][c] : sums[3 * best + c] / count[best];
  forget();
}

const light = (key: number) => (0.3 * sums[3 * key] + 0.59 * sums[3 * key + 1] + 0.11 * sums[3 * key + 2]) / count[key];

/** How the ground's second tone differs from its first, as a factor for each channel. */
function accentOf(into: Float32Array): void {
  let all = 0;
  for (let i = (TALL_H - ROWS) * TALL_W; i < TALL_H * TALL_W; i++) {
    if (!opaque(buf.px[i])) continue;
    add(buf.px[i]);
    all++;
  }
  used.sort((a, b) => count[b] - count[a] || a - b);
  into.fill(0.86);
  const [ground] = used;
  for (let i = 1; i < min(12, used.length) && count[used[i]] >= 0.04 * all; i++) {
    const other = used[i];
    const far = Math.abs(light(other) - light(ground));
    if (far <= 8 || far >= 80) continue;
    for (let c = 0; c < 3; c++) {
      const [a, g] = [sums[3 * other + c] / count[other], sums[3 * ground + c] / count[ground]];
      into[c] = clamp((a + 1) / (g + 1), 0.6, 1.35);
    }
    break;
  }
  forget();
}

let bases = new Float32Array(3 * CHUNKS);
let freshBases = new Float32Array(3 * CHUNKS);
/** How many stretches of the land beside the scene come before the scene's own. */
let chunksBefore = 0;
const accent = new Float32Array(3);
const freshAccent = new Float32Array(3);
let known = false;
let place = '';

function approach(held: Float32Array, fresh: Float32Array, atOnce: boolean, least: number): boolean {
  let changed = atOnce;
  for (let i = 0; i < held.length; i++) {
    const step = atOnce ? fresh[i] - held[i] : (fresh[i] - held[i]) / 2;
    held[i] += step;
    if (Math.abs(step) > least) changed = true;
  }
  return changed;
}

/** What fills a single stretch stands on the ground, as a tuft in a red evening: its colour is kept between those of its neighbours. */
function leaveOutSingle(colours: Float32Array): void {
  const all = colours.slice();
  for (let i = 3; i < all.length - 3; i++) {
    const [left, right] = [all[i - 3], all[i + 3]];
    colours[i] = clamp(all[i], min(left, right), max(left, right));
  }
}

function readBases(rows: Surface, before: number): void {
  chunksBefore = ceil(before / CHUNK);
  const all = chunksBefore + ceil((rows.width - before) / CHUNK);
  if (bases.length !== 3 * all) {
    [bases, freshBases] = [new Float32Array(3 * all), new Float32Array(3 * all)];
    known = false;
  }
  for (let i = 0; i < all; i++) {
    const x = (i - chunksBefore) * CHUNK;
    baseOf(rows, before + x, before + x + CHUNK, freshBases.subarray(3 * i, 3 * i + 3));
  }
  leaveOutSingle(freshBases);
}

/**
 * Takes the ground's colours from the last rows above it; `before` of their columns come before the scene's. Small drifts ease in, and so does
 * the land that a ride passes; another place comes at once. Answers whether it shows.
 */
export function tallGroundRead(rows: Surface = buf, before = 0): boolean {
  readBases(rows, before);
  accentOf(freshAccent);
  const passes = place === frame.place && !!frame.view?.ride;
  const jump = !known || (!passes && freshBases.some((v, i) => Math.abs(v - bases[i]) > 48));
  known = true;
  place = frame.place;
  const moved = approach(bases, freshBases, jump, 0.6);
  return approach(accent, freshAccent, jump, 0.004) || moved;
}

/** Rows over which the texture thickens: the scene's own ground is calm where it ends. */
const THICKENS = 48;

/** 0 plain, 1 an accent dash, 2 a light speck; fixed for each art column and row. */
function grainAt(column: number, y: number): number {
  const a = column + 64;
  const share = dash * (0.2 + 0.8 * min(1, y / THICKENS));
  if (hash2(floor((a + ((7 * y) % 3)) / 3) + 0.5, y + 0.25) < share) return 1;
  return hash2(3.7 * a + 1.3, 1.9 * y + 7.1) < speck ? 2 : 0;
}

let picture = new Surface(1, 1);
let grain = new Uint8Array(0);
let grainFrom = -1;

function resizeTo(width: number, rows: number, left: number): void {
  if (picture.width === width && picture.height === rows && grainFrom === left) return;
  picture = new Surface(width, rows);
  grain = new Uint8Array(width * rows);
  grainFrom = left;
  for (let i = 0; i < grain.length; i++) grain[i] = grainAt((i % width) - left, floor(i / width));
}

/** The ground as one picture of `width` columns, `left` of them before the scene's first. */
export function tallGroundPaint(width: number, rows: number, left: number): Surface {
  resizeTo(width, rows, left);
  const { px } = picture;
  const last = bases.length / 3 - 1;
  for (let x = 0; x < width; x++) {
    const p = (x - left + 0.5) / CHUNK - 0.5 + chunksBefore;
    const a = 3 * clamp(floor(p), 0, last);
    const b = 3 * clamp(floor(p) + 1, 0, last);
    const part = clamp(p - floor(p), 0, 1);
    for (let y = 0; y < rows; y++) {
      const i = y * width + x;
      const dim = 1 - shade * min(1, y / 40);
      let pixel = 0xff000000;
      for (let c = 0; c < 3; c++) {
        let v = (bases[a + c] + (bases[b + c] - bases[a + c]) * part) * dim;
        if (grain[i] === 1) v *= accent[c];
        else if (grain[i] === 2) v = 1.08 * v + 3;
        pixel |= clamp(Math.round(v), 0, 255) << (8 * c);
      }
      px[i] = darker(pixel, sideShade(x, TALL_H + y, left));
    }
  }
  picture.touch();
  return picture;
}
