// Balance of life at the home station: trips, building, residents, dirt and wear.
import { CONFIG } from '../core/config';
import type { CityId, LocalTownId, TownId } from './ids';
import { VIL, VIL_IDS } from './settlements';

/** One-way trips in game minutes, before the factors of the day. */
const rides: Record<LocalTownId | CityId, number> = {
  market: 80,
  harbor: 90,
  onsen: 100,
  kanazawa: 120,
  tokyo: 130,
  kamakura: 140,
  hakone: 140,
  kyoto: 150,
  osaka: 150,
  nara: 155,
  hiroshima: 160,
};
const trip = {
  ...rides,
  ...Object.fromEntries(VIL_IDS.map((id) => [id, rides[VIL[id].parent] + VIL[id].longBranch])),
} as Record<TownId, number>;

/** The balance of station and trips: lengths, pace of building, moving in, fares. */
export const STATION_BALANCE = {
  trip,
  /** Shortest trip in game minutes; the routes' own minimum goes before it. */
  tripMin: 80,
  /** Game minutes in a real hour at the default speed. */
  gmPerRealH: 240,
  /** Pace of building by night. */
  nightBuild: CONFIG.V20.nightBuild,
  /** What the robot on the site, and each resident, add to the pace. */
  robotBuild: 0.6,
  resBuild: 0.1,
  /** Chance a day that a friend moves into a free house. */
  moveIn: 0.4,
  /** Rides together that make a friend. */
  friendAt: 6,
  dirtDay: 0.12,
  wearDay: 0.03,
  /** What one sweep and one repair take away. */
  sweep: 0.03,
  fixB: 0.08,
  /** Real seconds for which a light shines around what is there for the first time. */
  firstGlowSec: 10,
  /** Real seconds for which a trip's result shows. */
  resultSec: 40,
  craftMin: 60,
  /** Game days between crafting. */
  craftEvery: 2,
  buildAct: [40, 80] as [number, number],
  /** While he saves for a train tier, a building of at most this share of its price still goes on. */
  tierShare: 0.5,
  fareMul: 2.4,
  /** Hour of the day's first trip. */
  firstTripH: 7.5,
};
