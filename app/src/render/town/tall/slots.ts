// Where the stalls of a town stand in the full window: one before each place where the robot trades. One of them is left out, in the middle
// between two lit booths: there he himself stands, and nothing is behind him but the street.
import { CONFIG } from '../../../core/config';
import { strSeed } from '../street/rows';

const slots: number[] = [];
const column = (i: number) => CONFIG.LAYOUT.townStallX[i] ?? 90;

/** Left edges of at most four stalls; the list is refilled by the next call. */
export function stallXs(n: number): readonly number[] {
  slots.length = 0;
  for (let i = 0; i < Math.min(4, n); i++) slots.push(column(i) - 20);
  return slots;
}

/** Between the booths stand shops' goods. */
export const isBooth = (place: string, i: number): boolean => (i + strSeed(place)) % 2 === 0;

export const freeSlot = (place: string): number => (isBooth(place, 1) ? 2 : 1);

/** Lamps stand a little to its left. */
const FROM_LAMP = 3;
/** The middle of the free place. */
export const freeColumn = (place: string): number => column(freeSlot(place)) + FROM_LAMP;

/** Half a booth, and so far he stands outside its end: there he reaches the counter and doesn't hide its keeper. */
const [HALF_A_BOOTH, OUTSIDE] = [20, 2];
/** Where he trades: at the booth toward `x` beside the free place. If that is the last of the `n` stalls, it has only one. */
export function counterColumn(place: string, n: number, x: number): number {
  const side = x > freeColumn(place) && freeSlot(place) + 1 < n ? 1 : -1;
  return column(freeSlot(place) + side) - side * (HALF_A_BOOTH + OUTSIDE);
}

/** He stands left in it, his table right. */
const LEFT_IN_IT = 5;
export const stallColumn = (place: string): number => freeColumn(place) - LEFT_IN_IT;
