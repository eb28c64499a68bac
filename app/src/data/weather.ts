// The weather by the calendar: how likely each kind is, where fog and snow stay, what it does to the picture and to people.
import type { RegionId, WeatherId } from './ids';

interface MonthWeather {
  /** Weights of the day's base weather. A seeded draw walks them in this order, so the order is part of the table. */
  w: Partial<Record<WeatherId, number>>;
  /** Chance of a morning fog, and of an evening thunderstorm. */
  fog: number;
  storm?: number;
}

const CLIMATE: Readonly<Record<number, MonthWeather | undefined>> = {
  1: { w: { clear: 40, cloudy: 30, snow: 25, rain: 5 }, fog: 0.15 },
  2: { w: { clear: 40, cloudy: 30, snow: 22, rain: 8 }, fog: 0.15 },
  3: { w: { clear: 45, cloudy: 28, rain: 24, snow: 3 }, fog: 0.3 },
  4: { w: { clear: 50, cloudy: 25, rain: 22, heavy_rain: 3 }, fog: 0.3 },
  5: { w: { clear: 52, cloudy: 25, rain: 20, heavy_rain: 3 }, fog: 0.3, storm: 0.05 },
  6: { w: { clear: 15, cloudy: 27, rain: 40, heavy_rain: 18 }, fog: 0.35, storm: 0.05 },
  7: { w: { clear: 52, cloudy: 23, rain: 17, heavy_rain: 8 }, fog: 0.2, storm: 0.3 },
  8: { w: { clear: 55, cloudy: 20, rain: 15, heavy_rain: 10 }, fog: 0.15, storm: 0.35 },
  9: { w: { clear: 40, cloudy: 27, rain: 23, heavy_rain: 10 }, fog: 0.3, storm: 0.12 },
  10: { w: { clear: 55, cloudy: 25, rain: 17, heavy_rain: 3 }, fog: 0.35 },
  11: { w: { clear: 55, cloudy: 28, rain: 17 }, fog: 0.3 },
  12: { w: { clear: 42, cloudy: 30, snow: 18, rain: 10 }, fog: 0.15 },
};

/** Share of fog days on which the fog reaches a region. */
const MOUNT: Partial<Record<RegionId, number>> = { local: 1, fuji: 1, hokuriku: 0.5, chugoku: 0.15 };

/** Where the winter keeps its snow. */
const SNOWY: RegionId[] = ['local', 'hokuriku', 'fuji'];

const typhoon = {
  /** Month to the chance that one starts on a day. */
  months: { 8: 0.04, 9: 0.06, 10: 0.035 } as Readonly<Record<number, number | undefined>>,
  /** At most so many a year, and so many game days between their starts. */
  max: 2,
  gap: 12,
};

interface WeatherLook {
  wind: number;
  rain?: number;
  snow?: number;
  /** Peak of a lightning flash. */
  flash?: number;
}

/** What the smoothed weather on screen moves towards. */
const WX: Record<WeatherId, WeatherLook> = {
  clear: { wind: 0.12 },
  cloudy: { wind: 0.25 },
  rain: { wind: 0.3, rain: 0.5 },
  heavy_rain: { wind: 0.5, rain: 0.9 },
  storm: { wind: 0.65, rain: 0.75, flash: 1 },
  typhoon: { wind: 1, rain: 1, flash: 0.4 },
  fog: { wind: 0.05 },
  snow: { wind: 0.2, snow: 0.65 },
};

/** Added to what the robot's mood moves towards. */
const MOOD: Record<WeatherId, number> = {
  clear: 0.05,
  cloudy: 0,
  rain: -0.15,
  heavy_rain: -0.2,
  storm: -0.15,
  typhoon: -0.25,
  fog: -0.05,
  snow: 0.05,
};

/** Passengers fewer at each boarding. */
const PAX: Partial<Record<WeatherId, number>> = { rain: 1, heavy_rain: 2, storm: 1, snow: 1 };

/** Hours between which the robot's train waits at the home platform by day. */
const park: [from: number, until: number] = [6, 20];

export const WEATHER = { CLIMATE, MOUNT, SNOWY, typhoon, WX, MOOD, PAX, park };
