// Which animals show up where, when, and how shy they are.
import type { AnimalId, SceneryKind, TownId, WeatherSeasonId } from './ids';

export type AnimalPool = [animal: AnimalId, weight: number][];

const station: AnimalPool = [
  ['crow', 1.5],
  ['sparrow', 2],
  ['kite', 0.6],
  ['butterfly', 1.5],
  ['frog', 1.4],
  ['tanuki', 0.8],
  ['fox', 0.6],
  ['deer', 0.7],
  ['monkey', 0.5],
  ['boar', 0.4],
  ['dog', 0.3],
  ['heron', 0.2],
];
const fields: AnimalPool = [
  ['heron', 1.5],
  ['crane', 0.4],
  ['frog', 2],
  ['butterfly', 1.5],
  ['sparrow', 1.5],
  ['crow', 1],
  ['kite', 0.6],
  ['deer', 0.4],
  ['tanuki', 0.3],
];

const pool = (weights: Partial<Record<AnimalId, number>>): AnimalPool => Object.entries(weights) as AnimalPool;

/** Towns without a row have crows and sparrows. */
const town: Partial<Record<TownId, AnimalPool>> = {
  nara: pool({ deer: 6, crow: 0.6, sparrow: 0.6 }),
  kamakura: pool({ kite: 2, crow: 1, cat: 0.6 }),
  hakone: pool({ crow: 1, monkey: 0.8, kite: 0.5 }),
  onsen: pool({ monkey: 1.6, crow: 0.8, frog: 0.6 }),
  kyoto: pool({ crow: 1, sparrow: 1, cat: 0.5, heron: 0.3 }),
  tokyo: pool({ crow: 2, sparrow: 1, cat: 0.5 }),
  osaka: pool({ crow: 1, cat: 1, sparrow: 0.6 }),
  harbor: pool({ cat: 2, kite: 1.5, crow: 0.6 }),
  hiroshima: pool({ deer: 2, kite: 1, crow: 0.6 }),
  kanazawa: pool({ crow: 1, sparrow: 1, heron: 0.3 }),
  market: pool({ cat: 1, sparrow: 1, dog: 0.6, crow: 0.5 }),
};

/** On bridges and in tunnels there are none. */
const ride: Partial<Record<SceneryKind, AnimalPool>> = {
  forest: pool({ deer: 2, monkey: 1, boar: 0.5, fox: 0.4, kite: 0.5 }),
  mountain: pool({ deer: 1.5, monkey: 1.2, kite: 1 }),
  rice: pool({ heron: 2, crane: 0.5, crow: 1, sparrow: 1 }),
  river: pool({ heron: 2, kite: 0.6 }),
  village: pool({ crow: 1.2, cat: 0.8, dog: 0.8, sparrow: 1 }),
  coast: pool({ kite: 2, crow: 0.5 }),
  crossing: pool({ crow: 1.5 }),
  station_pass: pool({ sparrow: 1, crow: 1 }),
  city_edge: pool({ crow: 2, cat: 0.5 }),
};

const seasons = (
  spring: number,
  rainy: number,
  summer: number,
  autumn: number,
  winter: number,
): Record<WeatherSeasonId, number> => ({ spring, rainy, summer, autumn, winter });

/** Factors on the weight; animals without a row are there all year. */
const AN_SEASON: Partial<Record<AnimalId, Record<WeatherSeasonId, number>>> = {
  butterfly: seasons(1, 0.6, 1, 0, 0),
  frog: seasons(0.4, 1.5, 1, 0.2, 0),
  crane: seasons(0.6, 0, 0, 0.6, 1.5),
  heron: seasons(1, 1, 1, 0.6, 0),
  monkey: seasons(0.5, 0.3, 0.3, 0.8, 1.5),
  boar: seasons(0.4, 0.3, 0.4, 1.5, 0.6),
  fox: seasons(0.6, 0.4, 0.4, 1, 1.3),
  tanuki: seasons(1, 0.8, 1, 1.2, 0.6),
};

/** Who is about after dark, as a factor; all others sleep. */
const AN_NIGHT: Partial<Record<AnimalId, number>> = { tanuki: 1, fox: 1, frog: 1, boar: 1, deer: 0.5, cat: 1 };

const AN_SHY: Partial<Record<AnimalId, number>> = {
  deer: 1,
  fox: 1,
  tanuki: 1,
  boar: 0.5,
  crane: 1,
  heron: 1,
  monkey: 0.3,
  crow: 0.6,
  sparrow: 1,
  kite: 0,
};

/** Who flies off when it flees; the others walk. */
const AN_FLY: AnimalId[] = ['crow', 'sparrow', 'kite', 'butterfly'];

const AN_ICON: Record<AnimalId, string> = {
  deer: '🦌',
  monkey: '🐒',
  tanuki: '🦝',
  fox: '🦊',
  boar: '🐗',
  crane: '🕊️',
  heron: '🪶',
  crow: '🐦‍⬛',
  sparrow: '🐦',
  kite: '🦅',
  cat: '🐈',
  dog: '🐕',
  frog: '🐸',
  butterfly: '🦋',
};

export const ANIMALS = {
  AN: { station, fields, town, ride },
  AN_SEASON,
  AN_NIGHT,
  AN_SHY,
  AN_FLY,
  AN_ICON,
  /** Chance of a journal line about time with an animal, and how many a day at most. */
  anJournalChance: 0.35,
  anJournalDay: 3,
};
