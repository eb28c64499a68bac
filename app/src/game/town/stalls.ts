// Where people stand before a town's stalls, in the game's columns: the full window has them in fixed places, the strip's longer street
// where its picture puts them.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import { R } from '../records';

/** Seconds for which an answer holds: the picture copies its lists for each question. */
const HOLDS = 0.5;
const known = { columns: CONFIG.LAYOUT.townStallX as readonly number[], at: Number.NEGATIVE_INFINITY };

export function stallColumns(): readonly number[] {
  if (R.t >= known.at && R.t < known.at + HOLDS) return known.columns;
  known.at = R.t;
  const drawn = QM.Render?.getMode() === 'wide' ? QM.Render.stallsAt().u : undefined;
  known.columns = drawn?.length ? drawn : CONFIG.LAYOUT.townStallX;
  return known.columns;
}
