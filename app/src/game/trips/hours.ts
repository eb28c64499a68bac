// The hours of a day in which trips fit: the last departure, and by when he wants to be home.
import { CONFIG } from '../../core/config';
import { RIDE_EVENTS } from '../../data/ride-events';
import { hour } from '../clock/time';
import { state } from '../records';
import { stayK21, tripLen } from './lengths';
import { placeOf } from './places';

const { CITY_TRIPS, ROUTES, TIME, TRIP_RULES } = CONFIG;
const SHORT_STAY = 50;

/** Every few days a grown train runs late. */
export const lateDay = (): boolean => state.train.tier >= 1 && state.day % TRIP_RULES.lateRunEvery === 0;

export const lastTripH = (): number =>
  lateDay() ? TRIP_RULES.lateRunTill : Math.max(TIME.lastTrip, RIDE_EVENTS.lastTripShort, ROUTES.lastTripH);

export const homeByH = (): number => (lateDay() ? TRIP_RULES.lateHomeBy : Math.max(CITY_TRIPS.homeBy, ROUTES.homeBy));

/** Whether a trip that leaves at this hour is home in time. */
export function tripFits(id: string, h = hour()): boolean {
  const stay = placeOf(id)?.big ? CITY_TRIPS.stayBig[0] : SHORT_STAY;
  return h + (2 * tripLen(id) + stay * stayK21(id)) / 60 <= homeByH();
}
