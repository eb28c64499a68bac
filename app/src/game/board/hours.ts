// Trips leave and come back when they can, not when the morning thought: the hours on the board follow.
import type { BoardRow, DayBoard } from '../../core/records/state';
import { hm, hour } from '../clock/time';
import { state } from '../records';
import { lastTripH, tripFits } from '../trips/hours';
import { tripLen } from '../trips/lengths';
import { BETWEEN, tripHours } from './plan';

export const away = () => state.act?.id === 'ride' || state.act?.id === 'town';

/** The hour at which he can leave next: he is back from where he is, or has done what he does now. */
function freeFrom(): number {
  const { act, gt } = state;
  if (!act) return hour();
  const h = hour() + Math.max(0, act.t0 + act.dur - gt) / 60;
  if (!away() || !act.town || act.data.to === 'station') return h;
  const back = tripLen(act.town) / 60;
  return h + (act.id === 'town' ? back : tripHours(act.town) - back);
}

/** Full ten minutes, and never too early. */
const from = (h: number) => Math.ceil(h * 6 - 1e-6) / 6;

/** Puts off every trip that can't keep its hour, and strikes out what won't come any more; true when anything has changed. */
export function keepHours({ rows }: DayBoard): boolean {
  const trip = (state.today?.trips ?? 0) - (away() ? 1 : 0);
  let changed = false;
  const set = (row: BoardRow, h: number) => {
    if (row.h === h) return;
    Object.assign(row, { h, time: hm(h) });
    changed = true;
  };
  const over = (row: BoardRow) => {
    row.done = changed = true;
  };
  for (const row of rows) if (!row.done && row.i !== undefined && row.i < trip) over(row);

  let free = freeFrom();
  const departures = rows.filter(({ kind, i }) => kind === 'dep' && i! >= trip).sort((a, b) => a.i! - b.i!);
  for (const row of departures) {
    if (!row.done) {
      const late = from(free) > row.h;
      if (late) set(row, from(free));
      if (late && (row.h > lastTripH() || !tripFits(row.to, row.h))) {
        over(row);
        continue;
      }
      free = row.h + tripHours(row.to);
    }
    const back = rows.find(({ kind, i }) => kind === 'arr' && i === row.i);
    if (back && !back.done) set(back, from(free));
    free += BETWEEN;
  }
  return changed;
}
