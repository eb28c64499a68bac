// The stamps' vocabulary: inks, frames, and the marks of the seasons. The small stamps' glyphs lie in glyphs.ts.
import { type StampPlace, VST } from '../ids';

export const STAMP_INK: Readonly<Record<StampPlace, string>> = {
  station: '#2a5aa8',
  market: '#c8343e',
  harbor: '#1e6a9a',
  onsen: '#7a3a8a',
  kanazawa: '#2a6a5a',
  tokyo: '#c8343e',
  kamakura: '#3a7a3a',
  hakone: '#2a4a9a',
  kyoto: '#a83a2a',
  osaka: '#2a4a8a',
  nara: '#4a7a2a',
  hiroshima: '#b8302a',
  ...VST,
};

export const SEASON_INK = {
  spring: '#d0507a',
  summer: '#1e7a8a',
  autumn: '#c8501e',
  winter: '#3a4aa0',
} as const;
export type StampSeason = keyof typeof SEASON_INK;

/** Places whose plain stamp has a rounded square for its frame; all other stamps are round. */
export const STAMP_SQ: ReadonlySet<StampPlace> = new Set<StampPlace>([
  'harbor',
  'kyoto',
  'nara',
  'onsen',
  'market',
  'miyama',
  'kawagoe',
  'asuka',
]);

const CROSS = ['X.X', '.X.', 'X.X'];
/** For the corners of the small stamps. */
export const SEASON_MINI: Readonly<Record<StampSeason, readonly string[]>> = {
  spring: ['.X.', 'XXX', '.X.'],
  summer: CROSS,
  autumn: ['.X.', 'XXX', 'X.X'],
  winter: CROSS,
};
