// What a passenger pays, by the quality of the ride and its length.
import { CONFIG } from '../../core/config';
import { STATION_BALANCE } from '../../data/station-balance';
import { stFxSum } from '../buildings/buildings';
import { state } from '../records';
import { hasSkill } from '../robot/level/skills';
import { comfort, seats } from '../train/comfort';
import { upFx } from '../train/effects';
import { tripLen0 } from '../trips/lengths';

const { CITY_TRIPS, V20 } = CONFIG;

/** How good a ride on his train is; around 1. */
export function fareQ(): number {
  const { clean, condition, scratches, dents } = state.train;
  const looks = clean * 0.25 + (condition - 0.5) * 0.2 - scratches * 0.08 - dents * 0.1;
  return 0.55 + comfort() * 0.6 + looks + upFx('fare');
}

export function fareOne(len: number): number {
  const way = CITY_TRIPS.fareBase + len * CITY_TRIPS.farePerMin;
  const host = hasSkill('host') ? 1.1 : 1;
  const station = 1 + stFxSum('fare');
  return (
    way * fareQ() * (1 + CITY_TRIPS.fareTier * state.train.tier) * host * station * STATION_BALANCE.fareMul * V20.fareK
  );
}

export const fareOf = (passengers: number, len: number): number => Math.round(passengers * fareOne(len));

/** What a trip there and back will probably bring in fares. */
export function fareGuess(id: string): number {
  const { rep, train } = state;
  const passengers = 0.8 + comfort() * 3 + Math.min(4, rep / 40) + train.tier * 0.6;
  return 2 * fareOf(Math.min(seats(), passengers), tripLen0(id));
}
