// Light that grows and fades in the film: the same stepped, dithered glow as every lamp's, worked out straight on the frame. As sprites
// some fifty ever larger ones would fill the memory.
import { BAYER, type Colour, clamp, hex, round } from '../../art/kit';
import { brighten, opaque, veiled, veilOf } from '../layers/onto-frame';
import { buf, H, W } from '../surface';

/** For each of the sixteen dither thresholds and each level: how far out, squared and as a share of the radius, it still reaches. */
const reaches = new Map<number, Float64Array>();

function reachOf(levels: number): Float64Array {
  let reach = reaches.get(levels);
  if (!reach) {
    reach = new Float64Array(16 * (levels + 1)).fill(1);
    for (let i = 0; i < 16; i++) {
      const threshold = (BAYER[i] + 0.5) / 16;
      for (let n = 1; n <= levels; n++) {
        reach[i * (levels + 1) + n] = (1 - ((n - threshold) / levels) ** (1 / 1.8)) ** 2;
      }
    }
    reaches.set(levels, reach);
  }
  return reach;
}

/** The glow's level in each column of the row that is being painted. */
let row = new Uint8Array(0);
const current = new Uint8Array(4);

function findLevels(x: number, dy: number, r: number, levels: number, from: number, to: number): void {
  if (row.length < W) row = new Uint8Array(W);
  const reach = reachOf(levels);
  const line = 4 * ((dy + r) & 3);
  const full = (r + 0.5) ** 2;
  current.fill(0);
  for (let col = from; col < to; col++) {
    const dx = col - x;
    const i = (dx + r) & 3;
    const at = (line + i) * (levels + 1);
    const d = (dx * dx + dy * dy) / full;
    let level = current[i];
    while (level < levels && d <= reach[at + level + 1]) level++;
    while (level > 0 && d > reach[at + level]) level--;
    row[col] = current[i] = level;
  }
}

/** Adds a round light to the frame, centred on a point. */
export function cglow(px: number, py: number, radius: number, colour: Colour, alpha: number, steps = 4): void {
  const r = round(radius);
  if (!(alpha > 0.01) || r < 1) return;
  const [x, y] = [round(px), round(py)];
  const levels = 2 * steps;
  const rgb = hex(colour);
  const inks = Array.from({ length: levels + 1 }, (_, n) => {
    const [red, green, blue] = rgb.map((v) => round((v * Math.min(1, alpha) * n) / levels));
    return (blue << 16) | (green << 8) | red;
  });
  const [from, to] = [Math.max(0, x - r), Math.min(W, x + r + 1)];
  const frame = buf.px;
  for (let at = Math.max(0, y - r), end = Math.min(H, y + r + 1); at < end; at++) {
    findLevels(x, at - y, r, levels, from, to);
    for (let col = from, i = at * W + from; col < to; col++, i++) {
      if (row[col]) frame[i] = brighten(frame[i] | 0, inks[row[col]]);
    }
  }
  buf.touch();
}

/** Lays the dark over the frame, but for a round hole of light. */
export function darkAround(px: number, py: number, r: number, colour: Colour, alpha: number, steps: number): void {
  const [x, y] = [round(px), round(py)];
  const levels = 2 * steps;
  const tone = opaque(colour);
  const keptAt = Array.from({ length: levels + 1 }, (_, n) => round(256 * (1 - clamp(alpha * (1 - n / levels), 0, 1))));
  const veils = keptAt.map((kept) => veilOf(tone, kept));
  const frame = buf.px;
  for (let at = 0; at < H; at++) {
    if (r > 0) findLevels(x, at - y, r, levels, 0, W);
    for (let col = 0, i = at * W; col < W; col++, i++) {
      const level = r > 0 ? row[col] : 0;
      frame[i] = veiled(frame[i] | 0, keptAt[level], veils[level]);
    }
  }
  buf.touch();
}
