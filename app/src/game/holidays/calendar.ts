// Which holiday is due: the real year's on its date, and the game year's once a season.
import { CONFIG } from '../../core/config';
import { FEST, FEST_IDS, type HolidayId } from '../../data/holidays';
import { isKey, keys, own } from '../../data/lookup';
import { cal20, yearKey } from '../clock/game-year';
import { nowMs } from '../clock/time';
import { state } from '../records';

const { V20 } = CONFIG;

export interface DueHoliday {
  id: HolidayId;
  /** Names the year of which it is the holiday. */
  key: string;
  /** By the computer's date. */
  real: boolean;
}

const inWindow = ([m0, d0, m1, d1]: readonly number[], date: number) => date >= m0 * 100 + d0 && date <= m1 * 100 + d1;

function byDate(): DueHoliday | null {
  const today = new Date(nowMs());
  const { debugMonth } = state;
  const date = debugMonth ? debugMonth * 100 + 15 : (today.getMonth() + 1) * 100 + today.getDate();
  const key = debugMonth ? yearKey() : `r${today.getFullYear()}`;
  const id = FEST_IDS.find((one) => inWindow(FEST[one].w, date) && own(state.v13.festR, one) !== key);
  return id ? { id, key, real: !debugMonth } : null;
}

const seasonOf = (id: string) => own(V20.fest, id)?.[0];
const ORDER = keys(V20.fest as Record<HolidayId, readonly [string, number]>).sort(
  (a, b) => V20.fest[a]![1] - V20.fest[b]![1],
);

/** A season with two holidays keeps them in turn, year by year. */
function bySeason(): DueHoliday | null {
  const { fest, festDay } = state.v13;
  const { day } = state;
  if (state.debugMonth || day < V20.festFrom || (festDay !== undefined && day - festDay < V20.festGap)) return null;
  const { s, year } = cal20();
  const key = `g${year}`;
  const ids = ORDER.filter((id) => seasonOf(id) === s);
  if (!ids.length || ids.some((id) => fest[id] === key)) return null;
  return { id: ids[year % ids.length], key, real: false };
}

/** The holiday that is due today, if any. */
export function fest20(): DueHoliday | null {
  const wanted = state.debugFest;
  if (isKey(FEST, wanted)) return { id: wanted, key: `dbg${state.day}`, real: false };
  return byDate() ?? bySeason();
}
