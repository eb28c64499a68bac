// Days of play in one call, without pictures and without waiting: the console's balancing tool. It drives the game's own
// clock, so it changes the current game as an unwatched life would, and saves it.
import { advance } from '../clock/advance';
import { dayOf } from '../clock/time';
import { clearLiveStation } from '../passengers/platform';
import { R, state } from '../records';
import { save } from '../saved-game/save';
import { silently } from '../shared/silently';
import { addTools, stage } from './console';
import { type DayRow, dayRow } from './day-rows';

const DAY = 1440;

/** On to the next morning, by whole minutes as far as they fit, so that someone may look in after each. */
function liveDay(eachMinute?: () => void): DayRow {
  const before = state.jid;
  const day = dayOf(state.gt);
  while (dayOf(state.gt) === day) {
    // The last slice may fall a hair short of the morning: then a moment more gets there.
    advance(Math.min(1, Math.max(1e-6, DAY - (state.gt % DAY))));
    eachMinute?.();
  }
  return dayRow(state.journal.filter((entry) => entry.id > before));
}

/** Lives so many days and returns a row for each. */
export function sim(days = 30, eachMinute?: () => void): DayRow[] {
  stage();
  const rows: DayRow[] = [];
  R.sim20 = true;
  try {
    silently(() => {
      for (let i = 0; i < (days || 30); i++) rows.push(liveDay(eachMinute));
      clearLiveStation();
    });
  } finally {
    R.sim20 = false;
  }
  state.pending = [];
  R.snapSky = true;
  save();
  return rows;
}

addTools({ sim });
