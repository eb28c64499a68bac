// What a typhoon makes the robot do at home: tie the station down, stay in until it has passed, and clear up what it has left.
// Its course is in typhoon.ts.
import { rnd } from '../../core/chance';
import type { Activity } from '../../core/records/state';
import { held } from '../economy/costs';
import { state } from '../records';
import { setAct } from '../robot/activity/begin';
import { kick } from '../robot/kick';
import { robotName } from '../robot/name';
import { journal } from '../shared/journal';
import { rint } from '../shared/maths';
import { tiedDown, tyNow } from './now';

/** The day plan's answer to a typhoon and to its traces; null when there is nothing to do. */
export function stormDuty(h: number): Activity | null {
  if (tyNow()) {
    if (h < 6 || h >= 21) return null;
    return tiedDown() ? setAct(rnd() < 0.7 ? 'rest' : 'station', rint(40, 60)) : setAct('secure', rint(40, 55));
  }
  return state.v7.debris > 0 && h >= 6 && h < 19 ? setAct('cleanup', rint(45, 60)) : null;
}

export function stationSecured(): void {
  state.v7.secured = state.day;
  journal('j.secure', { name: robotName() }, '🪢', 'fix');
  kick(0.05);
}

export function stationCleared(): void {
  state.v7.debris = 0;
  if (state.station) state.station.dirt = Math.max(0, state.station.dirt - 0.2);
  state.res.wood = held('wood') + 2;
  journal('j.cleanup', { name: robotName() }, '🧹', 'fix');
  kick(0.1);
}
