// The few strokes that all shots of the film are drawn with, straight into the frame: blocks, skies, ridges, stars, rain, vines, moon and
// the robot. The same arguments always give the same picture.
import { BAYER, clamp, hash, mk, round } from '../../art/kit';
import { ell, P, R } from '../../art/pixels';
import type { BlendMode, Ctx, Surface } from '../../art/surface';
import { QM } from '../../core/qm';
import { wrap } from '../../core/wrap';
import type { RigParams, RobotAnim } from '../../robot/api';
import { opaque } from '../layers/onto-frame';
import { paint } from '../paint';
import { drawRobot } from '../shared/figures/robot';
import { B, buf, H, W } from '../surface';
import { cglow } from './glow';
import { keep } from './kept';

export { round } from '../../art/kit';

const { abs, floor, max, min, sin } = Math;

/** The strip's measures instead of the full window's. */
export const cutWide = (): boolean => W > 1.6 * H;

export function ease(u: number): number {
  const k = clamp(u, 0, 1);
  return k * k * (3 - 2 * k);
}

/** A block whose edges fall on whole pixels, never thinner than one. */
export function block(x: number, y: number, w: number, h: number, colour: string): void {
  const [left, top] = [round(x), round(y)];
  R(B, left, top, max(1, round(x + w) - left), max(1, round(y + h) - top), colour);
}

export const dot = (x: number, y: number, colour: string): void => P(B, round(x), round(y), colour);

/** Draws with an opacity, and in another blend if one is named. */
export function faint(alpha: number, draw: () => void, mode: BlendMode = 'source-over'): void {
  if (!(alpha > 0)) return;
  B.globalAlpha = min(1, alpha);
  B.globalCompositeOperation = mode;
  draw();
  B.globalAlpha = 1;
  B.globalCompositeOperation = 'source-over';
}

/** Each row of a dithered sky: four pixels that repeat sideways. */
function gradientRows(h: number, stops: readonly string[]): Uint32Array {
  const inks = stops.map(opaque);
  const last = stops.length - 1;
  const rows = new Uint32Array(4 * h);
  for (let y = 0; y < h; y++) {
    const f = (y / max(1, h - 1)) * last;
    const i = min(last - 1, floor(f));
    for (let x = 0; x < 4; x++) rows[4 * y + x] = inks[(f - i) * 16 > BAYER[x + 4 * (y % 4)] ? i + 1 : i];
  }
  return rows;
}

/** Fills the rows between `top` and `bottom` with those of a gradient that is `height` tall from the frame's top. */
export function gradient(key: string, height: number, stops: readonly string[], top = 0, bottom = height): void {
  const h = max(1, round(height));
  const rows = keep(`sky|${key}|${h}`, () => gradientRows(h, stops));
  for (let y = max(0, round(top)), end = min(H, round(bottom)); y < end; y++) {
    const from = y * W;
    const shade = 4 * (y % h);
    for (let x = 0; x < 4; x++) buf.px[from + x] = rows[shade + x];
    // The row copies itself onward, twice as much each time.
    for (let n = 4; n < W; n *= 2) buf.px.copyWithin(from + n, from, from + min(n, W - n));
  }
  buf.touch();
}

export interface Ridge {
  seed: number;
  w: number;
  h: number;
  /** The row around which its line rises and falls, and how far. */
  base: number;
  amp: number;
  colour: string;
  top: string;
  snow?: string;
}

function paintRidge({ seed, w, h, base, amp, colour, top, snow }: Ridge): Surface {
  const picture = mk(w, h);
  const ctx = picture.getContext();
  const snowLine = base - 0.55 * amp;
  for (let x = 0; x < picture.width; x++) {
    const u = (x / w) * 6.283;
    const s = 0.55 * sin(2 * u + seed) + 0.3 * sin(5 * u + 2.1 * seed) + 0.15 * sin(13 * u + 3.7 * seed);
    const y = round(base - amp * s - floor(2 * hash(floor(x / 3) + seed)));
    R(ctx, x, y, 1, h - y, colour);
    P(ctx, x, y, top);
    if (snow && y < snowLine) R(ctx, x, y, 1, max(1, round((snowLine - y) * 0.6)), snow);
  }
  return picture;
}

export function ridge(shape: Ridge, x: number): void {
  const { seed, w, h, base, amp } = shape;
  const picture = keep(`ridge|${seed}|${w}|${h}|${base}|${amp}`, () => paintRidge(shape));
  B.drawImage(picture, round(x), 0);
}

export function stars(t: number, bottom: number, brightness: number, density: number): void {
  for (let i = 0, n = round((W * bottom) / density); i < n; i++) {
    const s = hash(1.3 * i);
    const x = floor(hash(3.1 * i + 5) * W);
    const y = floor(hash(7.7 * i + 1) * bottom);
    const colour = s > 0.9 ? '#fff2c8' : s > 0.75 ? '#c8e0ff' : '#a8b4e8';
    B.globalAlpha = brightness * (0.35 + 0.65 * abs(sin(t * (0.6 + 2 * s) + i)));
    if (s > 0.97) {
      R(B, x - 1, y, 3, 1, colour);
      R(B, x, y - 1, 1, 3, colour);
    } else P(B, x, y, colour);
  }
  B.globalAlpha = 1;
}

export interface Rain {
  alpha: number;
  /** Pixels to the left for each one down. */
  slant: number;
  seed: number;
  count: number;
  colour: string;
  length: number;
}

export function rain(t: number, { alpha, slant, seed, count, colour, length }: Rain): void {
  const tall = round(length);
  B.globalAlpha = alpha;
  for (let i = 0; i < count; i++) {
    const speed = 120 + 80 * hash(i + seed);
    const y = wrap(hash(5.1 * i + seed) * H + t * speed, H + tall) - tall;
    const x = wrap(hash(3.3 * i + seed) * (W + H) - (y + tall) * slant, W + H) - 0.2 * H;
    for (let q = 0; q < tall; q++) dot(x - q * slant, y + q, colour);
  }
  B.globalAlpha = 1;
}

const phase = (x: number, t: number) => 1.15 * t + 0.09 * x;

/** Neighbouring vines have their knots and leaves at other heights, or they would look woven. */
const budsAt = (x: number) => floor(12 * hash(5.3 * x));

/** A hanging vine with leaves. Its root never moves, its tip sways most. */
export function vineDrop(x: number, y: number, length: number, t: number): void {
  const buds = budsAt(x);
  for (let q = 0; q < length; q++) {
    const sway = round(1.2 * sin(phase(x, t) - 0.035 * q) * (q / length) ** 2);
    dot(x + sway, y + q, (q + buds) % 3 ? '#2e5a2a' : '#4a7a34');
    if ((q + buds) % 4 === 2) dot(x + sway + 1, y + q, '#5a8a3a');
  }
}

/** A bare vine, seen against the light. */
export function vine(x: number, y: number, length: number, t: number, colour: string, knots: string): void {
  const width = length > 14 ? 1.6 : 1.1;
  const buds = budsAt(x);
  for (let q = 0; q < length; q++) {
    const sway = round(width * sin(phase(x, t) - 0.035 * q) * (q / max(1, length - 1)) ** 2);
    dot(x + sway, y + q, (q + buds) % 3 ? colour : knots);
  }
}

export function disc(x: number, y: number, r: number, colour: string): void {
  ell(B, round(x), round(y), round(r), round(r), colour);
}

export function moon(x: number, y: number, r: number, colour: string, light: string): void {
  cglow(x, y, 3 * r, light, 0.55, 6);
  disc(x, y, r, colour);
  dot(x - 1, y - 1, '#ffffff');
}

/** Nobody has named him yet. */
const him: RigParams = { id: 'cut14', noState: true, dir: 1, glow: 0, name: null };
type Eyes = [number, number, number, number];
const eyes: Eyes = [0, 0, 0, 0];

function drawHim(ctx: Ctx, x: number, y: number): Eyes | undefined {
  const rig = QM.Robot;
  if (!rig?.draw || !rig.last) return;
  rig.draw(ctx, x, y, him);
  for (let i = 0; i < 4; i++) eyes[i] = rig.last.eyes[i];
  return eyes;
}

/** Draws the robot with his feet at a point and tells where his eyes are: x, y, x, y. He wears nothing yet that a player chose. */
export function cutBot(x: number, y: number, t: number, look: RigParams): Eyes | undefined {
  Object.assign(him, { t, eyes: null, shadow: false }, look);
  const drawn = paint(drawHim, B, round(x), round(y));
  if (!drawn) drawRobot(B, { x: round(x), y: round(y), dir: 1, anim: (look.anim ?? 'idle') as RobotAnim }, t);
  return drawn;
}
