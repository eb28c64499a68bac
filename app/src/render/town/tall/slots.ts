// Where the stalls of a town stand in the full window, side by side along the street, and where he stands before them.
import { CONFIG } from '../../../core/config';
import { strSeed } from '../street/rows';

const slots: number[] = [];
const MOST = 4;
const column = (i: number) => CONFIG.LAYOUT.townStallX[i] ?? 90;

/** Left edges of at most four stalls; the list is refilled by the next call. */
export function stallXs(n: number): readonly number[] {
  slots.length = 0;
  for (let i = 0; i < Math.min(MOST, n); i++) slots.push(column(i) - 20);
  return slots;
}

const MARKETS: ReadonlySet<string> = new Set(['market', 'harbor', 'onsen']);
/** The first three towns have booths only; in the others shops' goods stand between them. */
export const isBooth = (place: string, i: number): boolean => MARKETS.has(place) || (i + strSeed(place)) % 2 === 0;

/** Where two stalls meet he hides neither's keeper. */
export const SEAMS: readonly number[] = Array.from({ length: MOST - 1 }, (_, i) => (column(i) + column(i + 1)) / 2);

/** The seam before which he stands when the game has him at `x`: right of a stall, and left of the last one. */
export function seamNear(x: number): number {
  let best = SEAMS[0];
  for (const seam of SEAMS) if (Math.abs(seam - x) <= Math.abs(best - x)) best = seam;
  return best;
}

/** The game's column for his own stall: between the timetable and the lamp on the near pavement. */
export const OWN_STALL = 100;
