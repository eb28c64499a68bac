// The record of the current day: its weather, its passengers, and what has been done.
import { hash, rng } from '../../core/chance';
import type { Today } from '../../core/records/state';
import { buildQueue } from '../passengers/queue';
import { R, state } from '../records';
import { wet, wxAt, wxRegion } from '../weather/now';
import { wxPlan } from '../weather/plan';
import { season } from './season';
import { hour } from './time';

const emptyDay = (day: number): Today => ({
  day,
  queue: [],
  done: [],
  nightDone: false,
  gardenDone: false,
  pickups: 0,
  pets: 0,
  weather: 'clear',
  pattern: null,
  trips: 0,
  washed: false,
  fixed: false,
  earned: 0,
  rested: 0,
  bought: 0,
});

/** Builds the record of the current day. The same save always gets the same passengers on the same day. */
export function setupToday(): void {
  const r = rng(hash(`w${state.day}:${state.created}`));
  r();
  const today = emptyDay(state.day);
  state.today = today;
  today.wplan = wxPlan();
  today.wxj = {};
  today.weather = wxAt(wxRegion(), hour());
  today.queue = state.day === 1 ? ['granny', 'student'] : buildQueue(r);
  if (season() === 'rainy' && wet(today.weather) && state.tut.done) state.flags.tsuyu ??= state.day;
  state.garden = { lines: [], stones: state.garden.stones };
  R.capWarned = false;
}
