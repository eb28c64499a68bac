// The robot: balance of his character and energy, levels, movement, soul, chores, pack and stall.
import { byId, range } from './shapes';

export const BAL = {
  skillRepeats: 10,
  trustMax: 100,
  axisMin: -100,
  axisMax: 100,
  daysTotal: 100,
  trustStart: 5,
  rustStart: 0.85,
  rustPerRepair: 0.15,
  rustPerNight: 0.05,
  rustMin: 0.1,
  petTrustPerDay: 5,
  deedEvery: range(90, 170),
  deedGood: 12,
  deedBad: 8,
  deedAskSec: 12,
  pickMax: byId({ fields: 6, station: 2 }),
  pickEvery: byId({ fields: 3.5, station: 11 }),
  pickupsPerDay: 45,
  robotSpeed: 20,
  gardenMinLines: 3,
  gardenMaxLines: 5,
  gardenMaxStones: 5,
  memoryTrust: 50,
  /** Mood and energy move by these amounts each game minute. */
  moodRate: 0.03,
  energyAwake: 0.0007,
  energyWork: 0.0012,
  energySleep: 0.003,
  energyRest: 0.004,
  manualNightMult: range(1.5, 2),
  bossEvery: 7,
  /** Day from which the cosy late game may begin. */
  cosyFrom: 40,
};

/** Experience from level L to the next is base + step × (L − 1); older saves are converted from the old curve. */
export const LVL = { max: 20, base: 60, step: 26 };
export const LVL_OLD = { base: 40, step: 14 };

export const XP = {
  leg: 4,
  legPerMin: 0.14,
  scene: 3,
  walk: 5,
  errand: 12,
  story: 20,
  newTown: 20,
  night: 4,
  nightManual: 6,
  ach: 6,
  tier: 25,
};

/** His movement: transitions, heavy things, waving, bowing and looking; into the depth, and strolling through a town. */
export const MOVEMENT = {
  rootMax: 0.8,
  heavy: byId({ crate: 1, stone: 1, log: 1, tile: 1 }),
  heavyK: 1,
  waveSec: 2.6,
  bowDist: 60,
  lookDist: 90,
  zSpeed: 0.45,
  streetZ: 0.32,
  townWalkK: 0.6,
  gazeEvery: range(9, 18),
  gazeDur: range(1.6, 3.2),
};

/** Soul, diary, quests and chores. */
export const V12 = {
  backupDays: 7,
  exEvery: range(60, 120),
  exStrip: 1.15,
  emoteSec: range(3.2, 5.5),
  thoughtSec: 5.5,
  noRepeat: 8,
  missedMin: 30,
  diaryKeep: 120,
  growDays: [7, 20, 50],
  growLvl: [5, 10, 15],
  board: range(3, 6),
  boardDays: 2,
  /** Quests held at most: the first number below the level, the second from it on. */
  take: [2, 3] as const,
  takeLvl: [4, 4] as const,
  days: range(4, 7),
  multi: range(2, 3),
  rew: byId<string, QuestReward>({
    delivery: { c: 22, xp: 8, rep: 1, m: { wood: 1 } },
    find: { c: 14, xp: 9, rep: 1, part: 1 },
    repair: { c: 18, xp: 8, rep: 2, part: 2 },
    help_field: { c: 10, xp: 7, rep: 2, m: { herb: 2, wood: 1 } },
    escort: { c: 26, xp: 9, rep: 2 },
    festival: { c: 40, xp: 18, rep: 4, m: { washi: 1 }, part: 1 },
    photo: { c: 12, xp: 8, rep: 1, m: { stone: 1 } },
    collect: { c: 30, xp: 12, rep: 3, m: { stone: 2 }, part: 1 },
  }),
  tierK: 0.25,
  special: 0.35,
  upChance: 0.12,
  beds: [2, 3, 4],
  /** Days until a crop is ripe. */
  grow: byId({ daikon: 3, cabbage: 3, negi: 2, shiso: 2, tea: 4, tomato: 3, imo: 4, kabu: 2 }),
  harvest: range(2, 4),
  ramenVeg: 4,
  teaLeaf: 1,
  craftDay: 2,
  craftP: 0.35,
  pantryMax: 10,
  vegSell: 2,
  joyFrom: 2500,
  joyK: 0.25,
  coinSoft: 1500,
  coinSoftW: 3000,
};

/** Coins, experience, reputation, materials and parts for a finished quest. */
interface QuestReward {
  c: number;
  xp: number;
  rep: number;
  m?: Record<string, number>;
  part?: number;
}

/** The pack, what fills it, and his own stall. */
export const V14 = {
  dwell: range(6, 11),
  browse: range(18, 30),
  runK: 1.4,
  exitMax: 15,
  pack: [6, 10, 14, 20],
  packUp: [
    { coins: 120, wood: 3 },
    { coins: 280, wood: 2, part: 2 },
    { coins: 560, part: 4 },
  ] as readonly { coins: number; wood?: number; part?: number }[],
  packReserve: 400,
  dayMax: 6,
  kindP: 0.12,
  leftP: 0.06,
  gardenP: 0.4,
  gatherP: 0.3,
  dayP: { craft: 0.35, gift: 0.25, found: 0.15 },
  sellMax: 5,
  sellMin: 0.95,
  sellP: 0.82,
  homeK: 0.6,
  farTier: 0.1,
  farRegion: 0.15,
  farMax: 1.5,
  bigK: 1.1,
  repK: 0.01,
  repMax: 0.2,
  setupEach: 0.9,
  dealSec: 3.2,
  custSpeed: 14,
};
