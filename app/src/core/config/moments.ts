// Reasons to look and to come back: greetings, rare events, the director of moments, the station's revival, finds and
// letters. Times are real seconds of active play unless a key says otherwise.
import { byId, range } from './shapes';

/** The departure board, the evening note, the gift on return, collections, rare events, and the hundredth day. */
export const V11 = {
  boardTill: 11,
  boardRows: range(3, 6),
  noteAt: range(18.5, 21),
  giftAwayH: 1,
  /** Minutes away from which the greeting counts minutes, hours, a day, a week. */
  greet: [10, 60, 1440, 10080],
  meetSec: 7,
  findEvery: 2,
  stampSeason: 0.35,
  ekiCost: range(6, 12),
  rareMax: 3,
  merchant: range(5, 7),
  merchantH: range(9.5, 12.5),
  merchantStay: 3.5,
  famousEvery: 14,
  famousFrom: 8,
  rainbow2: 0.3,
  stars: 0.5,
  goldYokai: 0.07,
  day100: 100,
  ch2: { wood: 30, stone: 24, part: 12, coins: 600, perDay: 0.2 },
};

export const DIRECTOR = {
  on: true,
  big: range(840, 1620),
  firstBig: range(600, 900),
  quiet: range(170, 270),
  dayH: range(6.2, 20.5),
  retry: 100,
  rideBeat: range(180, 240),
  rideBeatSec: range(9, 14),
  rideStopMin: 480,
  townScene: range(45, 80),
  noRepeat: 8,
  guestSec: 9,
  passV: byId({ express: 120, freight: 45 }),
};

/** The station comes back to life in stages, by hours of play; and how often stars fall in his night watch. */
export const REVIVE21 = {
  h: [0, 0.6, 2, 4.5, 8, 13, 20, 28],
  lv: [0, 1, 2, 3, 5, 6, 7],
  pre: 3.2,
  post: 6,
  gap: 120,
  nightP: 0.4,
  nightWait: range(120, 420),
};

/** Finds at the edge of the eye, letters, and small buys in towns. */
export const FINDS22 = {
  on: true,
  every: range(520, 800),
  first: range(200, 380),
  again: range(100, 200),
  stay: range(60, 90),
  noticeP: 0.6,
  noticeAt: range(8, 22),
  noticeSec: 3.4,
  newK: 4,
  oldSkip: 0.45,
  retry: 45,
  feedK: 0.5,
  feedN: 3,
  bloomDays: 4,
  mail: { delay: range(1800, 3600), townAfter: 420, gap: 2700, wait: 7, readSec: 3.6, stand: 9, z: 0.1 },
  shop: {
    every: range(540, 900),
    first: range(300, 540),
    fromH: 0.4,
    keep: 20,
    share: 0.25,
    minCap: 60,
    purseK: 2.2,
    pocketEvery: 3600,
    pocketMax: 45,
    moodMin: -0.3,
    retry: 240,
    replyIn: range(300, 600),
  },
};
