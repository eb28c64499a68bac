// How long rides and stays last, in game minutes. A ride has two lengths: the real one, and the shorter one on which fares,
// experience and wear are reckoned, so that long rides don't inflate the coins.
import { CONFIG } from '../../core/config';
import type { Activity } from '../../core/records/state';
import { own } from '../../data/lookup';
import { STATION_BALANCE } from '../../data/station-balance';
import { stFxSum } from '../buildings/buildings';
import { fastDay } from '../clock/time';
import { state } from '../records';
import { hasSkill } from '../robot/level/skills';
import { partFx } from '../robot/parts/effects';
import { kind21, placeOf, visited } from './places';

const { CITY_TRIPS, ROUTES } = CONFIG;
const SHORTEST0 = 8;
const USUAL = 12;

const pace = () => (1 - CITY_TRIPS.tierSpeed * state.train.tier) * (hasSkill('driver') ? 0.9 : 1);

export const tripLen0 = (id: string): number => Math.max(SHORTEST0, Math.round((placeOf(id)?.trip ?? USUAL) * pace()));

export function tripLen(id: string): number {
  const place = placeOf(id);
  const far = place?.big ? (1 - stFxSum('far')) * (1 - partFx('far')) : 1;
  const base = own(STATION_BALANCE.trip, id) ?? 4 * (place?.trip ?? USUAL);
  return Math.max(ROUTES.tripMin, Math.round(base * pace() * far * ROUTES.tripK[kind21(place)]));
}

/** The length of a ride under way, without its stops. */
export const rideLen = (a: Activity): number => a.data.len ?? placeOf(a.town)?.trip ?? USUAL;
export const rideLen0 = (a: Activity): number => a.data.len0 ?? rideLen(a);

/** What a stay in a town is multiplied by. */
export function stayK21(id: string): number {
  const place = placeOf(id);
  if (!place || fastDay()) return 1;
  return ROUTES.stayK * (kind21(place) !== 'loc' && !visited(id) ? ROUTES.firstStayK : 1);
}
