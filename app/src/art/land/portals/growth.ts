// What grows, hangs and shines on a portal: tufts and climbers, icicles, lamps.
import { hash } from '../../kit';
import { P, R } from '../../pixels';
import type { Ctx } from '../../surface';
import { floor, int } from '../brush';
import type { LightAt } from './mouth';

const SNOW = ['#ffffff', '#e8eef6', '#f4f8fc'];
const GRASS = ['#4e7a3e', '#3e6a34', '#5e8a4a'];

/** A strand that wanders one column to the right and back. */
export function strand(ctx: Ctx, X: number, Y: number, length: number, colour: (k: number) => string): void {
  for (let k = 0; k < length; k++) P(ctx, X + (floor(k / 4) % 2), Y + k, colour(k));
}

/** Plants or snow on the edge over row Y, from column a to b, and climbers that hang from it. */
export function fringe(ctx: Ctx, a: number, b: number, Y: number, snow: boolean, seed: number, ivy = false): void {
  const tones = snow ? SNOW : GRASS;
  for (let X = a; X <= b; X++) {
    const h = 1 + int(3 * hash(1.3 * X + seed));
    R(ctx, X, Y - h, 1, h, tones[(X + seed) % 3]);
  }
  if (!ivy || snow) return;
  for (let X = a; X <= b; X += 2) {
    const v = hash(0.77 * X + seed);
    if (v <= 0.55) strand(ctx, X, Y, 2 + int(14 * v), (k) => ((k + X) % 3 ? '#3e6a30' : '#5a8a3e'));
  }
}

export function icicles(ctx: Ctx, a: number, b: number, Y: number, seed: number): void {
  for (let X = a; X <= b; X += 2) R(ctx, X, Y, 1, int(4 * hash(2.3 * X + seed)), '#d8e8f4');
}

type Lamp = (ctx: Ctx, X: number, Y: number) => LightAt;

const DARK = '#2a2420';

const LAMPS = {
  oil(ctx, X, Y) {
    R(ctx, X, Y - 6, 1, 2, DARK);
    R(ctx, X - 1, Y - 4, 3, 1, DARK);
    R(ctx, X - 1, Y - 3, 3, 3, '#e8c070');
    R(ctx, X - 1, Y, 3, 1, DARK);
    return [X, Y - 2, 7, '#ffb860'];
  },
  led(ctx, X, Y) {
    R(ctx, X - 2, Y, 5, 2, '#5a5e66');
    R(ctx, X - 1, Y + 2, 3, 1, '#e8f4ff');
    return [X, Y + 2, 8, '#e8f4ff'];
  },
  chochin(ctx, X, Y) {
    R(ctx, X, Y - 1, 1, 2, DARK);
    R(ctx, X - 1, Y + 1, 3, 1, DARK);
    R(ctx, X - 2, Y + 2, 5, 4, '#d8402a');
    R(ctx, X - 1, Y + 2, 1, 4, '#f07a5a');
    R(ctx, X - 1, Y + 6, 3, 1, DARK);
    return [X, Y + 3, 8, '#ff9a5a'];
  },
  iron(ctx, X, Y) {
    R(ctx, X - 3, Y - 1, 5, 1, '#3a3a42');
    P(ctx, X + 2, Y - 2, '#3a3a42');
    R(ctx, X - 1, Y, 4, 1, '#2a2a30');
    R(ctx, X, Y + 1, 2, 2, '#f4e4b0');
    return [X + 1, Y + 2, 7, '#ffd890'];
  },
} satisfies Record<string, Lamp>;

/** A lamp with its light. */
export function lamp(ctx: Ctx, X: number, Y: number, kind: keyof typeof LAMPS, lights: LightAt[]): void {
  lights.push(LAMPS[kind](ctx, X, Y));
}
