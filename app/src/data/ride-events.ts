// A ride's chain of landscapes, its unplanned stops, and the small scenes with passengers on the way.
import type { RegionId, RideSceneId, SceneryKind, StopKind } from './ids';

type Minutes = [min: number, max: number];

/** How long each landscape lasts, in game minutes. */
const SCN_MIN: Record<SceneryKind, Minutes> = {
  rice: [9, 16],
  village: [7, 13],
  river: [6, 11],
  coast: [9, 16],
  mountain: [9, 16],
  forest: [8, 15],
  bridge: [2, 4],
  tunnel: [3, 6],
  crossing: [1, 2],
  station_pass: [2, 3],
  city_edge: [8, 12],
};

/** What may follow; a kind that stands twice is twice as likely. */
const SCN_NEXT: Record<SceneryKind, SceneryKind[]> = {
  rice: ['village', 'river', 'crossing', 'forest'],
  village: ['rice', 'crossing', 'station_pass', 'river', 'forest'],
  river: ['bridge', 'bridge', 'rice', 'village', 'forest'],
  bridge: ['forest', 'village', 'rice', 'mountain', 'coast'],
  mountain: ['tunnel', 'tunnel', 'forest', 'river'],
  tunnel: ['mountain', 'forest', 'coast', 'river'],
  forest: ['mountain', 'river', 'village', 'tunnel'],
  coast: ['tunnel', 'village', 'river'],
  crossing: ['village', 'rice', 'station_pass'],
  station_pass: ['village', 'rice', 'forest', 'city_edge'],
  city_edge: ['station_pass', 'crossing', 'village', 'rice'],
};

type SceneryWeights = Partial<Record<SceneryKind, number>>;

/** How much each landscape belongs to a region; one that is missing still shows up now and then. */
const SCN_REG: Record<RegionId, SceneryWeights> = {
  local: {
    mountain: 3,
    forest: 3,
    tunnel: 2,
    river: 2,
    bridge: 1,
    village: 1,
    rice: 1.2,
    crossing: 0.5,
    station_pass: 0.4,
  },
  hokuriku: {
    rice: 3,
    coast: 2,
    village: 2,
    river: 1.5,
    tunnel: 1,
    mountain: 1,
    bridge: 1,
    crossing: 0.8,
    station_pass: 0.6,
  },
  kanto: { rice: 2, village: 2, crossing: 2, station_pass: 2, city_edge: 1.5, river: 1, bridge: 0.8 },
  shonan: { coast: 3, tunnel: 2, village: 2, river: 0.8, crossing: 1, station_pass: 1 },
  fuji: { mountain: 3, forest: 2, tunnel: 2, river: 1.5, bridge: 1, village: 0.8 },
  kansai: {
    rice: 2,
    village: 2,
    river: 1.5,
    crossing: 1.5,
    station_pass: 1,
    forest: 1,
    bridge: 0.8,
    city_edge: 0.8,
  },
  chugoku: { coast: 2.5, river: 2, rice: 1.5, village: 1.5, tunnel: 1, bridge: 1 },
};

const stops = {
  /** Chance that a ride gets a stop, and what bad weather adds to it. */
  leg: 0.28,
  wetAdd: 0.15,
  fogAdd: 0.08,
  /** A ride of so many game minutes may get a second one, with this chance. */
  longLen: 130,
  second: 0.15,
};

const STOP_DUR: Record<StopKind, Minutes> = {
  halt: [5, 9],
  deer: [4, 8],
  view: [10, 14],
  signal: [4, 7],
  weather: [8, 15],
  branch: [6, 10],
};

/** Where each kind of stop happens. */
const STOP_AT: Record<'halt' | 'deer' | 'view' | 'signal', SceneryWeights> = {
  halt: { village: 3, rice: 2, forest: 1, mountain: 1, river: 1, coast: 1 },
  deer: { forest: 3, mountain: 2.5, rice: 0.5 },
  view: { mountain: 2, coast: 3, river: 2, rice: 1 },
  signal: { station_pass: 3, city_edge: 2, village: 1.2, rice: 1.2, forest: 1, mountain: 1, river: 1, coast: 1 },
};

/** Where no train ever stops. */
const NO_STOP: SceneryKind[] = ['tunnel', 'bridge', 'crossing'];

export type RideSceneAct = 'talk' | 'listen' | 'photo';

/** The robot's part in a scene with a passenger. */
const RS: Record<RideSceneId, { act: RideSceneAct }> = {
  bento: { act: 'talk' },
  window: { act: 'listen' },
  nap: { act: 'listen' },
  story: { act: 'listen' },
  photo: { act: 'photo' },
  cards: { act: 'talk' },
  song: { act: 'listen' },
  lost: { act: 'talk' },
};

export const RIDE_EVENTS = {
  /** Trips a day, the last hour a trip may start, the first. */
  tripsMax: 3,
  lastTripShort: 17,
  firstTripH: 7.5,
  SCN_MIN,
  SCN_NEXT,
  SCN_REG,
  stops,
  STOP_DUR,
  STOP_AT,
  NO_STOP,
  RS,
  RS_LINES: 2,
  /** Game minutes of a scene, and the chance of a second one with three or more passengers. */
  rsMin: [6, 9] as Minutes,
  rsExtra: 0.15,
};
