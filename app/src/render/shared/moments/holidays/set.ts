// What all holidays' things have in common: today's holiday, how they are painted, and their light after dark.
import { glow, line, P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { addDots } from '../../../layers/onto-frame';
import type { ChoreProp } from '../../station/chores/entries';
import type { ChorePainter } from '../../station/chores/kit';

export { round } from '../../../../art/kit';

/** Today's holiday as a chore's record. */
export const F13: ChoreProp & {
  f: string;
  /** How far its things are set out; below 0 they are about to be. */
  k: number;
  /** Their column in the full window. */
  tall: number;
  lit: boolean;
} = { id: 'fest13', f: '', k: 1, tall: 0, lit: false };

/** They stand at the near edge of the platform, in their full size. `light` is asked only while they are lit. */
export type HolidaySet = Pick<ChorePainter, 'still' | 'moving' | 'light'>;

export const frac = (v: number) => v - Math.floor(v);

/** Adds a round glow to the finished picture. */
export function glowAt(X: number, Y: number, r: number, colour: string, alpha: number): void {
  addDots(glow(r, colour, 4), X - r, Y - r, alpha);
}

/** A wooden stand for offerings with its foot on (X, Y). */
export function sanbo(x: Ctx, X: number, Y: number): void {
  R(x, X - 5, Y - 6, 11, 6, '#d8b684');
  R(x, X + 4, Y - 6, 2, 6, '#b48e5e');
  R(x, X - 6, Y - 8, 13, 2, '#c89c66');
  R(x, X - 6, Y - 8, 13, 1, '#f0d4a4');
  R(x, X - 3, Y - 4, 7, 3, '#5a3e28');
}

/** A heaped bowl of noodles that stands on (X, Y), with spring onion and a pair of chopsticks. */
export function noodles(x: Ctx, X: number, Y: number, bowl: string, dark: string, inside: string): void {
  R(x, X - 2, Y - 1, 5, 1, dark);
  R(x, X - 4, Y - 2, 9, 1, dark);
  R(x, X - 5, Y - 4, 11, 2, bowl);
  R(x, X - 4, Y - 5, 9, 1, inside);
  R(x, X - 3, Y - 6, 6, 1, inside);
  for (const at of [-3, 0, 3]) P(x, X + at, Y - 5, dark);
  for (const at of [-1, 1]) P(x, X + at, Y - 6, '#5a9a44');
  line(x, X + 2, Y - 6, X + 8, Y - 9, '#e8c890');
}
