// The game clock: phases of the day, its speeds, and the pace of the first day. Hours run from 5 to 29, a day starts at 5.
import { range } from './shapes';

export const PHASES = { morning: range(5, 11), day: range(11, 17), evening: range(17, 21), night: range(21, 29) };

export const TIME = {
  /** Real minutes a phase, or the computer's own clock. */
  speeds: [15, 45, 90, 180, 'clock'] as readonly (number | 'clock')[],
  speedDefault: 90,
  startHour: 6,
  offlineMaxH: 8,
  awayMinMin: 10,
  gapSec: 5,
  /** The yokai train waits so long for the player; in the strip it is NIGHT_VISITS.paradeSec. */
  nightWaitSec: 25,
  nightFrom: 21.5,
  lastTrip: 15.5,
};

/** The first game day runs fast at any speed but the computer's clock. */
export const FIRSTDAY = {
  phaseMin: { morning: 6, day: 5, evening: 4, night: 4 },
  firstTripH: 8.25,
  nightFrom: 20.5,
  rideSlow: 1.6,
  /** Game minutes of the first look around. */
  exploreMin: 34,
};

/** The invitation to Tokyo: after how many trips, on which day, and the real minutes of the night before. */
export const TOKYO_INVITE = { inviteTrips: 2, tokyoDay: 2, nightMin: 1.5 };
