// The holidays that the robot keeps at his station, and the food of each season.
// When one comes in the game's own year is configuration and the game's rule.
import type { WeatherSeasonId } from './ids';
import { keys } from './lookup';
import { table } from './table';

interface Holiday {
  /** Real calendar dates, both included; none crosses the new year. */
  w: [fromMonth: number, fromDay: number, toMonth: number, toDay: number];
  icon: string;
  food: string;
  /** What is done, for the renderer. */
  act: string;
}

export const FEST = table<Holiday>()({
  setsubun: { w: [2, 1, 2, 4], icon: '👹', food: 'ehomaki', act: 'beans' },
  hanami: { w: [3, 25, 4, 10], icon: '🌸', food: 'hanami_dango', act: 'picnic' },
  tanabata: { w: [7, 1, 7, 7], icon: '🎋', food: 'somen', act: 'tanzaku' },
  obon: { w: [8, 12, 8, 16], icon: '🏮', food: 'ohagi', act: 'lanterns' },
  tsukimi: { w: [9, 15, 10, 5], icon: '🎑', food: 'tsukimi_dango', act: 'moon' },
  shichigosan: { w: [11, 10, 11, 16], icon: '🍬', food: 'chitose_ame', act: 'ame' },
  omisoka: { w: [12, 28, 12, 31], icon: '🔔', food: 'toshikoshi_soba', act: 'bell' },
});
/** Where in the full window its things stand before the line: on one of two sides. */
export const HOLIDAY_COLUMN = { left: 27, right: 138 };

export type HolidayId = keyof typeof FEST;
/** The first whose window holds the date wins. */
export const FEST_IDS = keys(FEST);

export const SFOOD: Record<WeatherSeasonId, string[]> = {
  spring: ['sakura_mochi', 'takenoko', 'ichigo'],
  rainy: ['ajisai_wagashi', 'umeboshi', 'kashiwa_mochi'],
  summer: ['kakigori', 'edamame', 'suika', 'somen'],
  autumn: ['yakiimo', 'sanma', 'kaki', 'kuri'],
  winter: ['oden', 'mikan', 'nabe', 'mochi'],
};
