// What the station's wards share: their stones and timbers, the straw rope, the folded paper and the painter's contract.
import { P, R } from '../../pixels';
import type { Ctx } from '../../surface';
import type { Light, Window } from '../lights';
import { round } from '../walls';

export { INK } from '../../kit';

export const STONE = { m: '#a8a49a', l: '#c4c0b6', ll: '#c8c4ba', d: '#7a766c', joint: '#6a665c' } as const;
export const MOSS = '#6a8a4a';
export const WOOD = { m: '#6a4a2e', d: '#4a3020', l: '#8a6a42' } as const;
export const RED = { m: '#d8432e', l: '#f06a4a', d: '#9a2a1e' } as const;
export const BLACK = '#2a2228';
export const SNOW = '#f4f8fc';
export const DOG = { m: '#b4aea2', l: '#d0cabe', d: '#867f72' } as const;

export interface WardPicture {
  w: number;
  h: number;
  paint: (x: Ctx) => void;
  /** Snow lies here in winter. */
  snow: readonly (readonly [x: number, y: number, w: number])[];
  lights?: readonly Light[];
  /** Where the ward's own pixels catch the light at night. */
  glow: readonly Window[];
  /** The finished picture is turned to face left. */
  mirrored?: true;
}

/** A twisted straw rope that sags in the middle. */
export function rope(ctx: Ctx, x0: number, x1: number, y: number, sag: number, thickness: number): void {
  for (let x = x0; x <= x1; x++) {
    const u = (x - x0) / Math.max(1, x1 - x0);
    const top = y + round(sag * 4 * u * (1 - u));
    for (let k = 0; k < thickness; k++) P(ctx, x, top + k, (x + k) % 3 === 0 ? '#a8904e' : k ? '#d8c47c' : '#f0e2a8');
  }
}

/** A paper streamer folded into `n` blocks. */
export function shide(ctx: Ctx, x: number, y: number, n: number): void {
  for (let i = 0; i < n; i++) R(ctx, x + (i % 2), y + 2 * i, 2, 2, i % 2 ? '#e8e8f0' : '#ffffff');
}

/** A rectangle lit on its left column and dark on its right one. */
export function pillar(
  x: Ctx,
  X: number,
  Y: number,
  w: number,
  h: number,
  [m, l, d]: readonly [string, string, string],
): void {
  R(x, X, Y, w, h, m);
  R(x, X, Y, 1, h, l);
  if (w > 2) R(x, X + w - 1, Y, 1, h, d);
}

/** A block with a lit top row; joints, where given, every `joint` pixels. */
export function block(x: Ctx, X: number, Y: number, w: number, h: number, m: string, l: string, joint = 0): void {
  R(x, X, Y, w, h, m);
  R(x, X, Y, w, 1, l);
  if (!joint) return;
  for (let r = Y + 2, odd = 0; r < Y + h; r += 3, odd = 1 - odd) {
    for (let c = X + joint - odd * (joint >> 1); c < X + w; c += joint)
      R(x, c, r, 1, Math.min(2, Y + h - r), STONE.joint);
  }
}
