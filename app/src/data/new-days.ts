// What a new day and a first time announce.
import type { FirstEventId } from './ids';

/** Towns open by the hours of play, so only the bridge is promised for a day. */
export const UNLOCKS: { day: number; key: string }[] = [{ day: 6, key: 'bridge' }];

/** Gift texts for the cards of the other days. */
export const DAILY_GIFTS = 5;

/** Moments when something shows up for the first time; each gets its card once. */
export const FIRST: FirstEventId[] = [
  'first_train',
  'first_trip',
  'first_town',
  'first_shop',
  'first_passenger',
  'first_night',
  'first_yokai',
  'first_build',
  'first_station',
  'first_resident',
  'first_part',
  'first_tier',
  'first_walk',
  'first_ach',
  'first_errand',
  'first_break',
  'first_weather',
  'first_typhoon',
  'first_upgrade',
  'first_matsuri',
  'first_ward',
  'first_mischief',
  'first_repel',
  'first_nightrun',
  'first_spirit',
];
