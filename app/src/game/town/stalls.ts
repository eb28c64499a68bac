// Where people stand before a town's stalls, in the game's columns: the full window has them in fixed places, the strip's longer street
// where its picture puts them.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import { R } from '../records';

/** Seconds for which an answer holds: the picture copies its lists for each question. */
const HOLDS = 0.5;
const known = {
  columns: CONFIG.LAYOUT.townStallX as readonly number[],
  kept: null as readonly boolean[] | null,
  at: Number.NEGATIVE_INFINITY,
};

export function stallColumns(): readonly number[] {
  if (R.t >= known.at && R.t < known.at + HOLDS) return known.columns;
  known.at = R.t;
  const drawn = QM.Render?.getMode() === 'wide' ? QM.Render.stallsAt() : undefined;
  known.columns = drawn?.u.length ? drawn.u : CONFIG.LAYOUT.townStallX;
  known.kept = drawn?.booth ?? null;
  return known.columns;
}

/** Whether somebody sells at this stall: others are only a shop's goods on a stand. */
export const isKept = (i: number): boolean => known.kept?.[i] ?? true;
