// Colour washes over whole rows of the frame that a drawing surface has no mode for: the red evening sky, and the soft warm light
// below it.
import { overFaded } from '../../../../art/blend';
import { clamp } from '../../../../art/kit';
import type { Surface } from '../../../../art/surface';
import type { View } from '../../../../core/records/view';
import { mixRow, opaque, veilOf } from '../../../layers/onto-frame';
import { widerThanScene } from '../../../page/box';
import { buf, H, W } from '../../../surface';
import { landAt } from './land';
import { belowSky, place } from './place';

/** Stops of the sky from its top to the horizon: share of the way, red, green, blue, opacity. */
const SKY = [
  [0, 120, 40, 80, 0],
  [0.55, 232, 84, 60, 0.4],
  [1, 255, 150, 70, 0.62],
] as const;

/** Share of the height at which the land begins: over it the wash thins out, so that no edge runs through houses. */
const LAND = 0.78;

/**
 * Beside a town only the sky goes on in the same light: toward the scene's ends the washes over the land thin out in steps of so many
 * columns.
 */
const STEP = 3;
const THINS = 16;
/** For each step from the left end, then from the right one, the row on which the sky ends. */
const ends = new Uint16Array(2 * THINS);

function findEnds(bottom: number): void {
  for (let i = 0, y = 0; i < ends.length; i++) {
    const far = (i % THINS) * STEP + 1;
    const x = i < THINS ? far : W - 1 - far;
    while (y > 0 && landAt(x, y - 1)) y--;
    while (y < bottom && !landAt(x, y)) y++;
    ends[i] = y;
  }
}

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

function wash(px: Uint32Array, from: number, to: number, { alpha, tone }: Wash, share = 1): void {
  const keep = Math.round(256 * (1 - alpha * share));
  mixRow(px, from, to, keep, veilOf(tone, keep));
}

const thinSteps = () => (widerThanScene() && !place.litBeside ? THINS : 0);

export function redSky(bottom: number, strength: number): void {
  const steps = thinSteps();
  if (steps) findEnds(bottom);
  for (let y = 0; y < Math.min(H, bottom); y++) {
    const here = washAt(y, bottom, strength);
    const left = y * W;
    const right = left + W;
    for (let i = 0; i < steps; i++) {
      const [at, thin] = [i * STEP, (i + 0.5) / steps];
      wash(buf.px, left + at, left + at + STEP, here, y < ends[i] ? 1 : thin);
      wash(buf.px, right - at - STEP, right - at, here, y < ends[THINS + i] ? 1 : thin);
    }
    wash(buf.px, left + place.x0 + steps * STEP, left + place.x1 - steps * STEP, here);
  }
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

/** Where a picture is open it stays so. */
function warm(px: Uint32Array, from: number, to: number): void {
  for (let i = from; i < to; i++) if (px[i] >>> 24 === 255) px[i] = warmed(px[i]);
}

/** The same where only a share of the light reaches the run. */
function warmThinly(px: Uint32Array, from: number, to: number, share: number): void {
  const weight = Math.round(255 * share);
  for (let i = from; i < to; i++) px[i] = overFaded(warmed(px[i]), px[i] | 0, weight);
}

/** The evening's light on all that lies below its sky. */
export function warmLand(strength: number): void {
  tableOf(SOFT * strength);
  const steps = thinSteps();
  for (let y = Math.max(0, place.horizon); y < H; y++) {
    const left = y * W;
    const right = left + W;
    for (let i = 0; i < steps; i++) {
      const [at, thin] = [i * STEP, (i + 0.5) / steps];
      warmThinly(buf.px, left + at, left + at + STEP, thin);
      warmThinly(buf.px, right - at - STEP, right - at, thin);
    }
    warm(buf.px, left + place.x0 + steps * STEP, left + place.x1 - steps * STEP);
  }
  buf.touch();
}

export const isRed = ({ wx21 }: View): boolean => wx21?.id === 'redsun' && wx21.k > 0;

/** The same light on the land of a picture that lies beside the scene, from a row on. */
function warmBeside({ px, width, height }: Surface, view: View, fromRow: number): void {
  if (!view.wx21 || !isRed(view)) return;
  tableOf(SOFT * view.wx21.k);
  warm(px, Math.max(fromRow, place.horizon) * width, height * width);
}

/** Beside a ride, the home station, its fields and the harbour land and sky go on in the same light; where the picture is open it stays so. */
export function redSkyBeside(picture: Surface, view: View, fromRow = 0): void {
  const { px, width, height } = picture;
  const { wx21 } = view;
  if (!wx21 || !isRed(view)) return;
  const bottom = belowSky();
  for (let y = fromRow; y < Math.min(bottom, height); y++) {
    const here = washAt(y, bottom, wx21.k);
    const end = (y + 1) * width;
    for (let from = y * width, i = from; i <= end; i++) {
      if (i < end && px[i] >>> 24 === 255) continue;
      if (i > from) wash(px, from, i, here);
      from = i + 1;
    }
  }
  warmBeside(picture, view, fromRow);
}
