// The barrier as a dome over the station at night: it breathes, a shimmer crosses it, motes run along its rim, and where somebody touches
// it light spreads.
import { behind } from '../../../art/blend';
import { domeHalf, domeSpr } from '../../../art/dome';
import { clamp, get, round } from '../../../art/kit';
import { glow, map, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { ringPx } from '../../fx/shapes';
import { addDots, brighten, shownPart } from '../../layers/onto-frame';
import { buf } from '../../surface';
import { frame } from '../../traces';

const { cos, floor, max, min, sin } = Math;

/** Adds some columns of a picture to the frame. */
function addColumns(
  { px, width, height }: Surface,
  X: number,
  Y: number,
  from: number,
  to: number,
  strength: number,
): void {
  const share = round(256 * clamp(strength, 0, 1));
  const { left, top, right, bottom } = shownPart();
  const [dx, dy] = [(X + frame.shake[0]) | 0, (Y + frame.shake[1]) | 0];
  const [x0, x1] = [max(from, left - dx, 0) | 0, min(to, right - dx, width) | 0];
  const into = buf.px;
  for (let y = max(0, top - dy); y < min(height, bottom - dy); y++) {
    for (let x = x0, i = y * width + x0, o = (dy + y) * buf.width + dx + x0; x < x1; x++, i++, o++) {
      const ink = px[i] | 0;
      if (ink !== 0) into[o] = brighten(into[o] | 0, behind(ink, share));
    }
  }
  buf.touch();
}

function breath(t: number, flickers: boolean): number {
  const calm = 0.5 + 0.12 * sin(1.3 * t) + 0.06 * sin(3.7 * t);
  if (!flickers) return calm;
  return calm * (floor(9 * t) % 5 === 0 ? 0.3 : 0.75) * (0.6 + 0.4 * sin(23 * t));
}

/** Where a dome stands, and how strong it is. */
export interface DomePlace {
  /** Its feet, on the ground row `base`, and its height. */
  x0: number;
  x1: number;
  base: number;
  hh: number;
  k: number;
  flickers: boolean;
}

/** Its lattice; only the strip has room for it. */
export function drawLattice({ x0, x1, base, hh, k, flickers }: DomePlace, t: number): void {
  if (k > 0.01) addDots(domeHalf('far', x1 - x0, hh).c, round(x0), round(base - hh), k * breath(t, flickers));
}

/** The shell, with all that moves along it. */
export function drawDome({ x0, x1, base, hh, k, flickers }: DomePlace, t: number, thin: boolean): void {
  if (k <= 0.01) return;
  const { c, rim, w } = thin ? domeSpr(x1 - x0, hh, 2, true) : domeHalf('near', x1 - x0, hh);
  const strength = breath(t, flickers);
  const [X, Y] = [round(x0), round(base - hh)];
  addDots(c, X, Y, k * strength);
  const wide = max(16, round(0.08 * w));
  const at = round(((0.05 * t) % 1.3) * (w + wide)) - wide;
  if (min(w, at + wide) - max(0, at) > 1) addColumns(c, X, Y, at, at + wide, 0.7 * k * strength);
  for (let m = 0; m < 4; m++) {
    const s = (0.04 * t + m / 4) % 1;
    const row = rim[clamp(round(s * (w - 1)), 0, w - 1)];
    addDots(glow(4, '#fff6d8', 3), round(x0 + s * (x1 - x0)) - 4, Y + row - 4, k * (0.5 + 0.4 * sin(5 * t + m)));
  }
}

const WALL = 8;
const STEP = 3;
/** In the strip houses hide where it comes down: there it shows before them, fading upwards, so that one sees what stops the yokai. */
export function domeWalls({ x0, x1, base, hh, k, flickers }: DomePlace, t: number): void {
  if (k <= 0.01) return;
  const { c, w } = domeHalf('near', x1 - x0, hh);
  const [X, Y, strength] = [round(x0), round(base - hh), k * breath(t, flickers)];
  for (let i = 0; i < WALL; i++) {
    const [from, to, share] = [i * STEP, (i + 1) * STEP, strength * (1 - i / WALL)];
    addColumns(c, X, Y, from, to, share);
    addColumns(c, X, Y, w - to, w - from, share);
  }
}

/** Where it meets the ground. */
export function domeFeet({ x0, x1, base, k }: DomePlace): void {
  if (k <= 0.01) return;
  const foot = glow(8, '#ffd890', 4);
  for (const x of [x0, x1]) addDots(foot, round(x) - 8, round(base) - 12, 0.35 * k);
}

const cell = () => get('ripple-cell', 5, 4, (x) => map(x, ['.XXX.', 'X...X', 'X...X', '.XXX.'], { X: '#fff0c0' }));

/** Light spreads from where the barrier was touched; `u` runs from 0 to 1. */
export function domeRipple(ctx: Ctx, X: number, Y: number, u: number, k: number): void {
  if (!(u >= 0 && u <= 1)) return;
  const left = k * (1 - u);
  addDots(glow(10, '#fff2c0', 5), round(X) - 10, round(Y) - 10, 0.8 * left);
  ctx.globalCompositeOperation = 'lighter';
  ctx.globalAlpha = clamp(0.7 * left, 0, 1);
  ctx.fillStyle = '#ffe8a8';
  ringPx(ctx, X, Y, floor(2 + 16 * u));
  ctx.globalAlpha = clamp(0.4 * left, 0, 1);
  ctx.fillStyle = '#ffffff';
  ringPx(ctx, X, Y, floor(1 + 9 * u));
  ctx.globalAlpha = clamp(0.6 * left, 0, 1);
  const far = 5 + 7 * u;
  for (let j = 0; j < 5; j++) {
    const a = 0.4 + 1.2566 * j;
    ctx.drawImage(cell(), round(X + far * cos(a)) - 2, round(Y + 1.4 * far * sin(a)) - 2);
  }
  R(ctx, X - 1, round(Y - (10 + 6 * u)), 2, round(20 + 12 * u), '#fff4c8');
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}
