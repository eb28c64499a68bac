// The night: the rhythm game, yokai who come along, and what the robot does at the station until morning.
import { byId, range } from './shapes';

/** Seconds a note travels, the hit windows, and what a hit adds to the charged move. */
export const NIGHT = {
  travel: byId({ easy: 2.2, normal: 1.7, hard: 1.3 }),
  win: { perfect: 0.07, great: 0.14 },
  chargePerHit: 0.08,
};

/** Real seconds for which yokai walk the strip's platform before his own night ends, and how nights vary behind a full barrier. */
export const NIGHT_VISITS = { paradeSec: 40, vary: { from: 19, visitCool: 4, visitP: 0.35, misCool: 7, misP: 0.3 } };

/** Tame yokai: when one comes along, the guests in the lantern, and the friends at the station. */
export const V16Y = {
  run: byId({ easy: 5, normal: 6, hard: 6 }),
  p: byId({ S: 0.55, A: 0.4, B: 0.25, C: 0.08 }),
  goldK: 1.6,
  firstSure: true,
  manualFrom: 1,
  autoP: 0.05,
  autoFrom: 5,
  autoGap: 7,
  autoKinds: ['kodama', 'kappa', 'karakasa'],
  lampMax: 2,
  max: 6,
  tendDay: 2,
  tendBond: 0.12,
  autoFree: 3,
  bondDays: 12,
  decorEvery: 3,
  decorMax: 3,
  decorAll: 16,
  helpP: 0.5,
  speed: 9,
};

/** He sleeps a little and is up for the rest of the night. */
export const NIGHT20 = {
  sleepReal: range(15, 19),
  sleepMaxFrac: 0.4,
  sleepMinGame: 20,
  clockSleep: range(1, 5),
  occSec: range(105, 165),
  stepSec: range(9, 14),
  dreamSec: 150,
  dreamFade: 4,
  andon: [30, 74, 118, 160],
  andonZ: 0.2,
  catRoof: range(23.5, 27.5),
  catRoofX: [118, 46, 150],
  farTrain: { first: range(200, 380), every: range(1200, 1800), pass: 85 },
};
