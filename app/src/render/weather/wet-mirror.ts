// Wet paving shows what stands on it and behind it, the lights of the street's fronts as long streaks, and everybody's legs upside down.
import { clamp, hash } from '../../art/kit';
import { opaque, shownPart, veiled, veilOf } from '../layers/onto-frame';
import { env } from '../light/env';
import { lightOnFigures, litPixel } from '../light/hour-light';
import { buf, H, W, wc } from '../surface';
import { frame } from '../traces';
import { wetness } from './wet';

/** How much red makes a pixel a light, and over how many rows of the fronts lights are looked for. */
const GLOWS = 130;
const FRONTS = 44;
/** For each column the light that stands above it: its three colours, and how much of it there is. */
let lights = new Float32Array(0);

/** By day only what is warm is a light, and how much redder than blue that is; a train's windows are farther up than a street's. */
const WARM = { red: 140, redder: 40, rows: 66 };

function findLights(from: number, x0: number, x1: number, warm: boolean): void {
  if (lights.length < 4 * W) lights = new Float32Array(4 * W);
  const { px } = buf;
  const above = lights;
  above.fill(0, 4 * x0, 4 * x1);
  const top = Math.max(shownPart().top, from - (warm ? WARM.rows : FRONTS));
  const [least, redder] = warm ? [WARM.red, WARM.redder] : [GLOWS, -255];
  for (let y = top; y < from; y++) {
    for (let x = x0, i = y * W + x0; x < x1; x++, i++) {
      const p = px[i];
      const red = p & 255;
      if (red < least || red - ((p >>> 16) & 255) < redder) continue;
      const k = 4 * x;
      above[k] += red;
      above[k + 1] += (p >>> 8) & 255;
      above[k + 2] += (p >>> 16) & 255;
      above[k + 3]++;
    }
  }
}

/** Which pixels of a streak a drop or a joint leaves out: the same for seven columns, so that it is asked for once. */
const gaps: Uint8Array[] = [];
function gapsAt(x: number, rows: number): Uint8Array {
  const n = Math.floor(x / 7);
  if (!(gaps[n]?.length >= rows))
    gaps[n] = Uint8Array.from({ length: rows }, (_, r) => (hash(1.9 * r + 7.3 * n) < 0.24 ? 1 : 0));
  return gaps[n];
}

/** Wet ground from row `from` on draws the lights above it out towards the viewer, broken by drops and joints. */
export function mirrorStreet(from: number, rows: number, left: number, right: number, strength: number): void {
  mirror(from, rows, left, right, strength * clamp(1.4 * (env.dark - 0.3), 0, 1), false);
}

/** The same by day: lit windows and lanterns alone. */
export function mirrorWarmth(from: number, rows: number, left: number, right: number, strength: number): void {
  mirror(from, rows, left, right, strength * (1 - env.dark), true);
}

/** What stands at `k` together with its neighbours on both sides: they run into each other, a lattice is one light. */
const withNeighbours = (above: Float32Array, k: number): number => above[k - 4] + above[k] + above[k + 4];

const shade: [number, number, number] = [0, 0, 0];

function mirror(from: number, rows: number, left: number, right: number, strength: number, warm: boolean): void {
  const { left: a, right: b, bottom } = shownPart();
  const [x0, x1] = [Math.max(left, a, 2) | 0, Math.min(right, b, W - 2) | 0];
  if (x0 >= x1 || !strength) return;
  findLights(from, x0, x1, warm);
  const { px } = buf;
  const above = lights;
  for (let x = x0 + 1; x < x1 - 1; x++) {
    const n = withNeighbours(above, 4 * x + 3);
    if (n < 4) continue;
    // On grey stone a pale light would be one more grey.
    shade[0] = withNeighbours(above, 4 * x) / n;
    shade[1] = (withNeighbours(above, 4 * x + 1) / n) * (warm ? 0.8 : 1);
    shade[2] = (withNeighbours(above, 4 * x + 2) / n) * (warm ? 0.5 : 1);
    const tone = opaque(shade) | 0;
    const most = 256 * strength * Math.min(1, n / 36);
    const length = rows * (0.6 + 0.4 * hash(0.9 * x));
    const gap = gapsAt(x, rows);
    for (let r = 0; r < length && from + r < bottom; r++) {
      if (gap[r]) continue;
      const kept = (256 - most * (1 - r / length)) | 0;
      const i = (from + r) * W + x;
      px[i] = veiled(px[i] | 0, kept, veilOf(tone, kept));
    }
  }
  buf.touch();
}

const HALF = 10;
const LEGS = 11;

/** Whoever has been drawn with his feet here is mirrored below them. Before the dynamic layer is laid onto the frame. */
export function mirrorFigure(x: number, foot: number): void {
  const wet = wetness();
  if (!wet || frame.low) return;
  const { left, top, right, bottom } = shownPart();
  const [x0, x1] = [Math.max(left, Math.round(x) - HALF, 1) | 0, Math.min(right, Math.round(x) + HALF, W - 1) | 0];
  if (x0 >= x1) return;
  const { times, plus } = lightOnFigures();
  const [from, onto] = [wc.px, buf.px];
  const even = times.length === 1;
  for (let r = 1; r <= LEGS; r++) {
    const [to, source] = [Math.round(foot) + r, Math.round(foot) - r];
    if (to >= Math.min(bottom, H) || source < top) return;
    const kept = Math.round(256 * (1 - 0.42 * wet * (1 - r / (LEGS + 1))));
    // From a pixel of the figure to where it is mirrored.
    const down = ((to - source) * W + (r % 4 === 3 ? 1 : 0)) | 0;
    for (let column = x0, i = (source * W + x0) | 0; column < x1; column++, i++) {
      const p = from[i] | 0;
      if (p >> 24 !== -1) continue;
      const k = even ? 0 : column;
      onto[i + down] = veiled(onto[i + down] | 0, kept, veilOf(litPixel(p, times[k], plus[k]), kept));
    }
  }
}
