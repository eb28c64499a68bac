// The train and what it earns: wear, trade, fares, the choice of a trip, errands, settlements and boarding.
// When places open is in opening.ts.
import { byId, range } from './shapes';

/** The robot's own train; condition and cleanliness run from 0 to 1. */
export const TRAIN = {
  start: { condition: 0.8, clean: 0.85 },
  rideWear: 0.02,
  rainWear: 0.01,
  badNightWear: 0.03,
  overloadWear: 0.02,
  rideDirt: 0.03,
  rainDirt: 0.04,
  leafDirt: 0.02,
  passDirt: 0.01,
  noisyDirt: 0.01,
  washGain: 0.9,
  partFix: 0.12,
  partsPerFix: 2,
  depotFix: 0.35,
  depotCost: 30,
  lampsNight: 0.005,
  breakBase: 0.45,
  braveWear: 0.5,
  cargoBase: 12,
  cargoCar: 20,
  maxCars: 4,
  decorSlots: 6,
};

export const ECON = {
  startCoins: 10,
  price: byId({ herb: 3, stone: 4, wood: 3, fish: 5, part: 6 }),
  repBonus: 0.004,
  repMax: 0.25,
  condBonus: 0.1,
  keep: byId({ part: 3, herb: 2, stone: 1, wood: 0, fish: 0 }),
  firstTripH: 9.5,
  tripsPerDay: 2,
  treatAfterH: 12.5,
  treatMax: 30,
};

/** Trips to the cities: fares, the stay and its walk, goods, errands and reputation. */
export const CITY_TRIPS = {
  tierSpeed: 0.06,
  tierWear: 0.12,
  tierComfort: 0.04,
  fareBase: 1,
  farePerMin: 1 / 12,
  fareTier: 0.15,
  stayBig: range(70, 100),
  walk: range(0.42, 0.78),
  viewStop: 0.14,
  viewStopMin: 10,
  homeBy: 20.5,
  goodsSell: 1.35,
  goodsFar: 0.12,
  goodsLocal: 1.2,
  goodsBuyMax: 4,
  goodsBudget: 0.25,
  errandMax: 3,
  errandDays: 6,
  errandChance: 0.35,
  stationErrand: 0.15,
  rideTalkAt: 0.3,
  rideTalkLocal: 0.4,
  cranesLeg: 6,
  cranesErrand: 10,
  repPax: 0.3,
  repBig: 1.6,
};

/** Which trips, and by when: the invitation, a calmer early game, the hours of trains, variety, and free rides. */
export const TRIP_RULES = {
  inviteH: 17.5,
  inviteAt: 5.25,
  tripTill: 18,
  breakTier0: 0.45,
  breakEarlyDays: 3,
  breakEarly: 0.35,
  lastTrainH: 19,
  lateRunEvery: 3,
  lateRunTill: 17,
  lateHomeBy: 21,
  varietyLast: 25,
  varietyIdle: 4,
  varietyIdleMax: 32,
  sameDayBig: 1,
  freeTier: 4,
  /** The last so many places are less likely, by so many points each. */
  recentN: 6,
  recentPen: 30,
};

/** Settlements, story arcs, holidays and liveries. */
export const V13 = {
  vilAfter: 1,
  vilBonusNew: 22,
  vilPerDay: 1,
  vilScore: 0.85,
  vilBoard: range(3, 4),
  vilRew: 1,
  arcGap: range(3, 6),
  arcPerDay: 1,
  arcLive: 24,
  arcXp: 14,
  arcEnd: byId<string, { rep: number; fish?: number; coins?: number }>({
    photo: { rep: 6 },
    letter: { rep: 8, fish: 4 },
    gift: { rep: 6, coins: 120 },
    move: { rep: 6 },
  }),
  festMood: 0.12,
  festXp: 20,
  festCoins: 30,
  liveryFrom: 1,
  carMoodK: 1,
  coinCap: 7500,
  coinCapK: 0.6,
};

/** Boarding, and how long a load that was put down stays on the ground. */
export const BOARDING = { boardSec: 1.1, hold: 120, dropSec: 75 };
