// The train inside the hill: dark but for its windows and its headlight, with the lamps of the bore passing over it; in a gallery only in
// its shade.
import { get, shelves } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import type { Ctx, Surface } from '../../../../art/surface';
import { ownMeta } from '../../../../art/trains/records';
import { wrap } from '../../../../core/wrap';
import { env } from '../../../light/env';
import { ownLayout, type TrainLike, tierOf, upMap } from '../../../shared/trains/layout';
import { ridersInLight } from '../../../shared/trains/riders';
import { frame, RIDE } from '../../../traces';
import type { Span, TunnelPicture } from '../../structures';
import { BAY } from '../bore/gallery';
import { TUN_IN } from '../kinds';
import { type Placed, shadeTrain } from './shade';

const { max, min } = Math;

/** The train in a frame: its left edge, its length, its rail row. */
export interface Passing {
  train: TrainLike;
  X0: number;
  length: number;
  rw: number;
  /** The tunnel behind it. */
  at: Placed;
}

export const windowColour = (train: TrainLike): string => (upMap(train)?.lamps_warm ? '#ffb868' : '#ffd890');

/** Calls `pane` for every window of the train that shows between two columns, cut off at them. */
export function eachWindow(
  { train, X0, rw }: Omit<Passing, 'at'>,
  from: number,
  to: number,
  pane: (x: number, y: number, w: number, h: number) => void,
): void {
  for (const car of ownLayout(train).list) {
    const left = X0 + car.x;
    if (left >= to || left + car.w <= from) continue;
    for (const [wx, wy, w, h] of ownMeta(car.kind, tierOf(train)).windows) {
      const x = max(from, left + wx);
      const end = min(to, left + wx + w);
      if (end > x) pane(x, rw - 45 + wy, end - x, h);
    }
  }
}

const CONE_W = 66;

/** The headlight's beam. */
const hlCone = (): Surface =>
  get('HLC', CONE_W, 31, (x) => {
    const data = new Uint8ClampedArray(CONE_W * 31 * 4);
    for (let k = 0; k < CONE_W; k++) {
      const u = k / CONE_W;
      const half = 1.2 + 0.21 * k;
      const strength = (1 - u) ** 1.5 * min(1, k / 3 + 0.3);
      for (let y = 0; y < 31; y++) {
        const e = Math.abs(y - 15) / half;
        if (e < 1) data.set([255, 232, 180, 255 * 0.34 * strength * (1 - e * e)], (y * CONE_W + k) * 4);
      }
    }
    x.putImageData({ data, width: CONE_W, height: 31 }, 0, 0);
  });

const WASH = 10;
const washes = shelves<Surface>();

/** A lamp's light on a car beneath it, brightest on the edge of its roof. */
function wash(colour: string): Surface {
  const shelf = washes(colour);
  shelf[0] ??= get(`lampWash|${colour}`, 2 * WASH + 1, 39, (x) => {
    for (let j = -WASH; j <= WASH; j++) {
      const a = (1 - Math.abs(j) / (WASH + 1)) ** 2;
      for (const [row, rows, k] of [
        [0, 1, 0.75],
        [1, 16, 0.26],
        [17, 22, 0.12],
      ]) {
        x.globalAlpha = k * a;
        R(x, j + WASH, row, 1, rows, colour);
      }
    }
    x.globalAlpha = 1;
  });
  return shelf[0];
}

function lampWash(ctx: Ctx, { X0, length, rw }: Passing, lamp: number, colour: string, strength: number): void {
  const from = max(X0, lamp - WASH);
  const end = min(X0 + length, lamp + WASH + 1);
  if (end <= from) return;
  const light = wash(colour);
  ctx.globalAlpha = min(1, strength);
  ctx.drawImage(light, from - lamp + WASH, 0, end - from, light.height, from, rw - 45, end - from, light.height);
  ctx.globalAlpha = 1;
}

/** The rails between the columns a and b lie in the dark but for the spots under the lamps, whether a train is there or not. */
export function railsInTheDark(
  ctx: Ctx,
  { X0, length, rw }: Passing,
  a: number,
  b: number,
  lamps: number[],
  lc: string,
): void {
  const [a0, a1] = [a + 1, b - 1];
  if (a1 <= a0) return;
  const [s0, s1] = [min(a1, max(a0, X0 - 1)), max(a0, min(a1, X0 + length + 1))];
  const covered = s0 < s1;
  ctx.globalAlpha = 0.72;
  R(ctx, a0, rw - 1, (covered ? s0 : a1) - a0, 3, '#10121a');
  if (covered) R(ctx, s1, rw - 1, a1 - s1, 3, '#10121a');
  ctx.globalCompositeOperation = 'lighter';
  for (const lamp of lamps) {
    if (lamp <= a0 - 8 || lamp >= a1 + 8) continue;
    for (let j = -7; j <= 7; j++) {
      const x = lamp + j;
      if (x <= a0 || x >= a1 || (covered && x >= s0 && x < s1)) continue;
      const a = 0.5 * (1 - Math.abs(j) / 8);
      ctx.globalAlpha = a;
      P(ctx, x, rw - 1, lc);
      ctx.globalAlpha = 0.4 * a;
      P(ctx, x, rw, lc);
    }
  }
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

/** A window with the light on, darker at its sill. */
function litPane(ctx: Ctx, x: number, y: number, w: number, h: number, colour: string, share: number): void {
  ctx.globalAlpha = 0.92 * share;
  R(ctx, x, y, w, h, colour);
  ctx.globalAlpha = 0.6 * share;
  R(ctx, x, y + h - 1, w, 1, '#c88a3a');
}

function litWindows(ctx: Ctx, passing: Passing, a0: number, a1: number): void {
  const colour = windowColour(passing.train);
  eachWindow(passing, a0, a1, (x, y, w, h) => {
    ctx.globalAlpha = 0.14;
    R(ctx, x - 1, y - 2, w + 2, h + 4, colour);
    litPane(ctx, x, y, w, h, colour, 1);
    ctx.globalAlpha = 0.1;
    R(ctx, x, passing.rw + 1, w, 1, colour);
  });
  ctx.globalAlpha = 1;
}

/** The headlight's place in the train. */
function headOf(train: TrainLike): readonly [number, number] | null {
  const { list } = ownLayout(train);
  const loco = list[list.length - 1];
  const { head } = ownMeta(loco.kind, tierOf(train));
  return head ? [loco.x + head[0], head[1]] : null;
}

function headlight(ctx: Ctx, { train, X0, rw }: Passing, a0: number, a1: number): void {
  const head = headOf(train);
  if (!head) return;
  const [hx, hy] = [X0 + head[0], rw - 45 + head[1]];
  if (hx <= a0 - 2 || hx >= a1) return;
  R(ctx, hx - 1, hy - 1, 3, 2, '#fff8e0');
  const reach = min(CONE_W, a1 - hx - 1);
  ctx.globalCompositeOperation = 'lighter';
  if (reach > 0) ctx.drawImage(hlCone(), 0, 0, reach, 31, hx + 1, hy - 15, reach, 31);
  ctx.globalCompositeOperation = 'source-over';
  // The glints run with the sleepers.
  const sleepers = wrap(Math.round(RIDE.wd), 7);
  for (let k = 2; k < 60 && hx + k < a1; k++) {
    const f = (1 - k / 60) ** 1.4;
    const at = wrap(hx + k + sleepers, 7);
    ctx.globalAlpha = 0.32 * f;
    P(ctx, hx + k, rw - 1, '#fff0c8');
    if (at < 4) {
      ctx.globalAlpha = 0.22 * f;
      P(ctx, hx + k, rw, '#ffe0a0');
    }
    if (at !== 1) continue;
    ctx.globalAlpha = 0.7 * f;
    P(ctx, hx + k, rw - 1, '#ffffff');
  }
  ctx.globalAlpha = 1;
}

/** The cars between the columns a and b of a bore. */
export function darkenCars({ at, X0, length, rw }: Passing, a: number, b: number): void {
  shadeTrain(at, max(a + 1, X0 - 1), min(b, X0 + length + 1), rw - 45, rw + 2, '#0a0c16', 0.76);
}

/** What shines on them, from lamps at `lamps`, and what they themselves light. */
export function tunnelInside(ctx: Ctx, passing: Passing, a: number, b: number, lamps: number[], lc: string): void {
  const [a0, a1] = [a + 1, b - 1];
  if (a1 <= a0) return;
  for (const lamp of lamps) if (lamp > a0 && lamp < a1) lampWash(ctx, passing, lamp, lc, 1);
  litWindows(ctx, passing, a0, a1);
  headlight(ctx, passing, a0, a1);
}

export function galleryInside(ctx: Ctx, passing: Passing, g0: number, g1: number, lamps: number[]): void {
  const { X0, length, rw, at } = passing;
  const [s0, s1] = [max(g0, X0 - 1), min(g1, X0 + length + 1)];
  if (s1 <= s0) return;
  shadeTrain(at, s0, s1, rw - 46, rw + 2, '#141a2a', 0.3 + 0.25 * env.dark);
  // Exactly behind the gallery's columns.
  for (let X = s0 - wrap(s0 - g0 + 6, BAY); X < s1; X += BAY) {
    shadeTrain(at, max(s0, X), min(s1, X + 5), rw - 46, rw + 2, '#0a0c14', 0.18);
  }
  if (env.dark > 0.3) for (const lamp of lamps) lampWash(ctx, passing, lamp, '#ffd890', env.dark);
}

/** The light of the hour dims all that lies in the bore; after dark the train's own lights are given back to it. Added to the lit picture. */
export function litInside(ctx: Ctx, passing: Omit<Passing, 'at'>, bore: Span): void {
  const { dark } = env;
  if (dark < 0.1) return;
  const [a, b] = [bore[0] + TUN_IN, bore[1] - TUN_IN];
  const { train, X0, rw } = passing;
  const colour = windowColour(train);
  ctx.globalCompositeOperation = 'lighter';
  eachWindow(passing, a + 1, b - 1, (x, y, w, h) => {
    ctx.globalAlpha = 0.1 * dark;
    R(ctx, x - 2, y - 2, w + 4, h + 4, colour);
  });
  // Added to what the night's light leaves of them, the panes would be white.
  ctx.globalCompositeOperation = 'source-over';
  eachWindow(passing, a + 1, b - 1, (x, y, w, h) => litPane(ctx, x, y, w, h, colour, dark));
  ctx.globalAlpha = dark;
  ridersInLight(ctx, train, X0, rw, a + 1, b - 1, frame.view?.t ?? 0);
  ctx.globalCompositeOperation = 'lighter';
  const lamp = headOf(train);
  const reach = lamp ? min(CONE_W, b - X0 - lamp[0] - 2) : 0;
  if (lamp && reach > 0 && X0 + lamp[0] > a) {
    ctx.globalAlpha = dark;
    R(ctx, X0 + lamp[0] - 1, rw - 46 + lamp[1], 3, 2, '#fff8e0');
    ctx.drawImage(hlCone(), 0, 0, reach, 31, X0 + lamp[0] + 1, rw - 60 + lamp[1], reach, 31);
  }
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

/** The columns of a tunnel's lamps, its picture's corner at `x`. */
export const lampColumns = ({ lamps, M }: TunnelPicture, x: number): number[] => lamps.map((at) => x + M + at);
