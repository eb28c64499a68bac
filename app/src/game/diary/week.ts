// The week that is running: what is counted of it, from its first count or its first morning on.
import type { WeekCounts } from '../../core/records/state';
import { state } from '../records';

type WeekCounter = Exclude<keyof WeekCounts, 'from'>;

export const newWeek = (): WeekCounts => ({
  from: state.day,
  trips: 0,
  towns: {},
  pax: 0,
  quests: 0,
  harvest: 0,
  built: [],
  photos: 0,
  nights: 0,
  tea: 0,
  sunsets: 0,
});

/** Adds to a counter: an amount, the town arrived in, or the building finished. */
export function wk(counter: WeekCounter, what: number | string = 1): void {
  const v12 = state.v12;
  v12.wk ??= newWeek();
  const week = v12.wk;
  if (counter === 'towns') week.towns[what] = (week.towns[what] ?? 0) + 1;
  else if (counter === 'built') week.built.push(String(what));
  else week[counter] += Number(what);
}
