// From a grown train on, the elderly and children ride free. They are thankful, and once a day one of them shows the robot
// round the town.
import { CONFIG } from '../../core/config';
import type { Activity } from '../../core/records/state';
import { state } from '../records';
import { friend } from '../residents/friendship';
import { robotName } from '../robot/name';
import { toastMinor } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { passengerOf } from './riders';

export function freeRiders(aboard: readonly string[]): string[] {
  if (state.train.tier < CONFIG.TRIP_RULES.freeTier) return [];
  return aboard.filter((id) => {
    const care = passengerOf(id)?.care;
    return care === 'elder' || care === 'child';
  });
}

export function freeRides(ids: readonly string[], a: Activity): void {
  if (!ids.length) return;
  const { cnt, flags, today, day } = state;
  const name = robotName();
  cnt.free += ids.length;
  if (!flags.freeOn) {
    flags.freeOn = day;
    journal('j.freeOn', { name }, '🎟️', 'free');
  }
  for (const id of ids) friend(id, true);
  if (!today || today.free) return;
  today.free = 1;
  const [pid] = ids;
  journal('j.free', { who: K(`p.${pid}.name`), n: ids.length }, '🎟️', 'free', { pid });
  toastMinor('toast.free', { name, who: K(`p.${pid}.name`) }, '🎟️');
  if (a.data.to !== 'station') today.freePid = pid;
}
