// The platform's row of lamps after dark. While somebody watches, the robot lights it himself (robot/life); what nobody sees needs no time,
// so whoever looks in at night finds it burning. The paper lanterns along the edge always wait for him (night/watch).
import { stDone } from '../buildings/buildings';
import { hour } from '../clock/time';
import { R, state } from '../records';
import { live } from '../shared/calls';

const LAMPS_FROM = 17.5;
/** Later he has other things to do. */
const LAMPS_UNTIL = 21;
const LAMPS_OUT = 6;

/** From the evening to first light; the new day begins an hour before that. */
export const lampsBurn = (): boolean =>
  (hour() >= LAMPS_FROM && state.station?.litDay === state.day) ||
  (hour() < LAMPS_OUT && state.station?.litDay === state.day - 1);
/** They are his to light. */
export const lampsWait = (): boolean =>
  stDone('lamp_row') && hour() >= LAMPS_FROM && hour() < LAMPS_UNTIL && !lampsBurn();

export function lightLamps(): void {
  if (state.station && hour() >= LAMPS_FROM && stDone('lamp_row')) state.station.litDay = state.day;
}

/** Every minute. */
export function lampsMinute(): void {
  if (!live() || R.scene !== 'station' || hour() >= LAMPS_UNTIL) lightLamps();
}
