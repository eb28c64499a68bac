// The train's liveries, and which cars a full train may be refitted with. What the cars do is with the other cars;
// the painter of trains has its own palette for each livery.
import type { CarKind, CityId, LiveryId, SettlementId, WeatherSeasonId } from './ids';
import { keys } from './lookup';

interface Livery {
  /** Worn in its season… */
  season?: WeatherSeasonId;
  /** …or sold in its town. */
  town?: CityId | SettlementId;
  price: number;
  icon: string;
  colors: { body: string; band: string; roof: string };
}

export const LIVERY: Record<LiveryId, Livery> = {
  sakura: { season: 'spring', price: 240, icon: '🌸', colors: { body: '#f4c6d2', band: '#c8456a', roof: '#6a3a4a' } },
  ajisai: { season: 'rainy', price: 240, icon: '💠', colors: { body: '#a8bce6', band: '#5a4aa0', roof: '#3a3a5a' } },
  momiji: { season: 'autumn', price: 240, icon: '🍁', colors: { body: '#e8c27a', band: '#c0402a', roof: '#5a2a1e' } },
  yuki: { season: 'winter', price: 240, icon: '❄️', colors: { body: '#eef2f6', band: '#4a6a9a', roof: '#2a3a52' } },
  kaga_gold: {
    town: 'kanazawa',
    price: 380,
    icon: '✨',
    colors: { body: '#2a2a32', band: '#d4af37', roof: '#1a1a20' },
  },
  edo_indigo: {
    town: 'kawagoe',
    price: 360,
    icon: '🔷',
    colors: { body: '#2a3a6a', band: '#e8e0d0', roof: '#1a2440' },
  },
  uji_matcha: { town: 'uji', price: 400, icon: '🍵', colors: { body: '#7a9a4a', band: '#f0ead2', roof: '#3a4a26' } },
  torii_vermilion: {
    town: 'miyajima_town',
    price: 420,
    icon: '⛩️',
    colors: { body: '#d8482a', band: '#f4ecd8', roof: '#3a2a26' },
  },
  matsuri: { town: 'osaka', price: 440, icon: '🎏', colors: { body: '#f0b020', band: '#e8402a', roof: '#2a5a9a' } },
};

export const LIVERY_IDS = keys(LIVERY);

/** The late cars, which a full train gets by refitting a car of which it has two; taken from the first such kind. */
export const REFIT_CARS: CarKind[] = ['library', 'tea_car', 'sleeper', 'garden_car'];
export const REFIT_FROM: CarKind[] = ['passenger', 'lounge', 'dining'];
