// Colour washes over whole rows of the frame, in the scene and beside it: the red evening sky, the soft warm light below it, and hoarfrost.
import { clamp } from '../../../../art/kit';
import type { View } from '../../../../core/records/view';
import { mixRow, opaque, shownPart, veilOf } from '../../../layers/onto-frame';
import { buf, H, W } from '../../../surface';
import { belowSky, place } from './place';

/** Stops of the sky from its top to the horizon: share of the way, red, green, blue, opacity. */
const SKY = [
  [0, 120, 40, 80, 0],
  [0.55, 232, 84, 60, 0.4],
  [1, 255, 150, 70, 0.62],
] as const;

/** Share of the height at which the land begins: over it the wash thins out, so that no edge runs through houses. */
const LAND = 0.78;

interface Wash {
  alpha: number;
  tone: number;
}
const row: Wash = { alpha: 0, tone: 0 };

function washAt(y: number, bottom: number, strength: number): Wash {
  const down = (y + 0.5) / bottom;
  const at = Math.min(1, down / LAND);
  const k = strength * Math.min(1, (1 - down) / (1 - LAND));
  const [a, b] = at < SKY[1][0] ? [SKY[0], SKY[1]] : [SKY[1], SKY[2]];
  const part = (at - a[0]) / (b[0] - a[0]);
  row.alpha = (a[4] + (b[4] - a[4]) * part) * k;
  row.tone = opaque([a[1] + (b[1] - a[1]) * part, a[2] + (b[2] - a[2]) * part, a[3] + (b[3] - a[3]) * part]);
  return row;
}

function wash(from: number, to: number, { alpha, tone }: Wash): void {
  const keep = Math.round(256 * (1 - alpha));
  mixRow(buf.px, from, to, keep, veilOf(tone, keep));
}

export function redSky(strength: number, fromRow = 0): void {
  const bottom = belowSky();
  const { left, right } = shownPart();
  for (let y = fromRow; y < Math.min(H, bottom); y++) wash(y * W + left, y * W + right, washAt(y, bottom, strength));
  buf.touch();
}

/** Soft light of one channel: dark stays dark, light stays light, the middle leans toward the colour. */
function softLight(below: number, colour: number): number {
  if (colour <= 0.5) return below - (1 - 2 * colour) * below * (1 - below);
  const lifted = below <= 0.25 ? ((16 * below - 12) * below + 4) * below : Math.sqrt(below);
  return below + (2 * colour - 1) * (lifted - below);
}

/** What each value of each channel becomes, for the strength in `tableFor`. */
const table = new Uint8Array(3 * 256);
let tableFor = -1;
const WARM = [255, 106, 64];

function tableOf(strength: number): void {
  if (tableFor === strength) return;
  tableFor = strength;
  for (let i = 0; i < table.length; i++) {
    const below = (i & 255) / 255;
    const soft = softLight(below, WARM[i >> 8] / 255);
    table[i] = clamp(Math.round(255 * (below + (soft - below) * strength)), 0, 255);
  }
}

const SOFT = 0.4;

const warmed = (p: number): number =>
  0xff000000 | (table[512 + ((p >>> 16) & 255)] << 16) | (table[256 + ((p >>> 8) & 255)] << 8) | table[p & 255];

/** The evening's light on all that lies below its sky. */
export function warmLand(strength: number, fromRow = 0): void {
  tableOf(SOFT * strength);
  const { left, right } = shownPart();
  const { px } = buf;
  for (let y = Math.max(fromRow, place.horizon); y < H; y++) {
    for (let i = y * W + left, end = y * W + right; i < end; i++) px[i] = warmed(px[i]);
  }
  buf.touch();
}

const FROST = opaque('#d8ecff');
/** Hoarfrost pales all the land. */
export function frostLand(strength: number, fromRow = 0): void {
  row.alpha = 0.1 * strength;
  row.tone = FROST;
  const { left, right } = shownPart();
  for (let y = Math.max(fromRow, place.horizon); y < H; y++) wash(y * W + left, y * W + right, row);
  buf.touch();
}

/** The land beside the scene, from a row on, lies in the same light. */
export function washBeside({ scene, wx21 }: View, fromRow: number): void {
  if (!wx21 || wx21.k <= 0 || scene === 'night') return;
  if (wx21.id === 'frost') frostLand(wx21.k, fromRow);
  if (wx21.id !== 'redsun') return;
  redSky(wx21.k, fromRow);
  warmLand(wx21.k, fromRow);
}
