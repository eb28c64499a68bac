// The lights of the platform after dark: the row of lamps, and the paper lanterns along its edge. While somebody watches, the robot lights
// them himself (robot/life, night/watch); what nobody sees needs no time, so whoever looks in at night finds them burning.
import { CONFIG } from '../../core/config';
import { stDone } from '../buildings/buildings';
import { hour } from '../clock/time';
import { R, state } from '../records';
import { live } from '../shared/calls';

const LAMPS_FROM = 17.5;
/** Later he has other things to do. */
const LAMPS_UNTIL = 21;
const LAMPS_OUT = 6;
const LANTERNS_FROM = 20.5;
export const ALL_LANTERNS = (1 << CONFIG.NIGHT20.andon.length) - 1;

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
  const unseen = !live() || R.scene !== 'station';
  if (unseen || hour() >= LAMPS_UNTIL) lightLamps();
  if (unseen && state.station && hour() >= LANTERNS_FROM) state.station.n20lit = ALL_LANTERNS;
}
