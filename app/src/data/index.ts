// Assembles the content tables: everything the world is made of, as structure and numbers. Words live in text/, rules in game/.
// Each table stands in the file of its topic; this file only gathers them under the names that readers know.
import { QM } from '../core/qm';
import { ACH } from './achievements';
import { ACT_ICON } from './activities';
import { ANIMALS } from './animals';
import { ST_LEVEL, STB, STB_ICON, STB_ORDER, STX, STX_ICON, STX_ORDER } from './buildings';
import { CARS } from './cars';
import { COSY } from './cosy';
import { DECOR, DECOR_RARITY, decorRarity } from './decor';
import { GOODS } from './goods';
import { LATER } from './later';
import { MAP } from './line-map';
import { DAILY_GIFTS, FIRST, UNLOCKS } from './new-days';
import { ST_MIG } from './old-saves';
import { PASSENGER_LOOK } from './passenger-looks';
import { ERRANDS, PASSENGERS, RIDE_REPLIES, THINGS } from './passengers';
import { PROPS } from './props';
import { JOB_X, JOBS, RES_JOB } from './residents';
import { GATHER, MATS, RES_ICON, RESOURCES, SPECIAL } from './resources';
import { RIDE_EVENTS } from './ride-events';
import { PAINTS, ROBOT_COLORS } from './robot-colors';
import { CHAT, DEEDS, HINTS, MEMORIES, PET, SKILLS, STYLE_KINDS, STYLES } from './robot-lines';
import { MODULES, PART_DEF, PART_ICON, PART_SETUP, PART_SLOTS, PART_TASTE, PART_UP, PARTS } from './robot-parts';
import { HOME, PREMIUM_CARS, SHOP } from './shop';
import { STATION_BALANCE } from './station-balance';
import { STATION_JOYS } from './station-joys';
import { LIFE, LIFE_ICON, LIFE_LINES } from './station-tasks';
import { BIG, LOCAL, TOWNS } from './towns';
import { CAR_LVL, TIER_CARS, TIER_DAY, TIER_NEED, TIERS } from './train-tiers';
import { TRAIN_CARE } from './train-upgrades';
import { WEAR, WEAR_SLOTS } from './wear';
import { WEATHER } from './weather';

export const DATA = {
  // Places and goods
  towns: TOWNS,
  LOCAL,
  BIG,
  MAP,
  goods: GOODS,
  resources: RESOURCES,
  resIcon: RES_ICON,
  gather: GATHER,
  MATS,
  SPECIAL,

  // The shop and the train
  shop: SHOP,
  HOME,
  premiumCars: PREMIUM_CARS,
  cars: CARS,
  decor: DECOR,
  decorRar: DECOR_RARITY,
  decorRarity,
  tiers: TIERS,
  tierDay: TIER_DAY,
  tierNeed: TIER_NEED,
  tierCars: TIER_CARS,
  carLvl: CAR_LVL,

  // The robot
  PARTS,
  PART_SLOTS,
  PART_DEF,
  PART_SETUP,
  PART_ICON,
  PART_TASTE,
  PART_UP,
  modules: MODULES,
  paints: PAINTS,
  ROBOT_COLORS,
  wear: WEAR,
  wearSlots: WEAR_SLOTS,
  skills: SKILLS,
  deeds: DEEDS,
  hints: HINTS,
  memories: MEMORIES,
  chat: CHAT,
  pet: PET,
  STYLES,
  STYLE_KINDS,
  actIcon: ACT_ICON,
  LIFE,
  LIFE_ICON,
  LIFE_LINES,

  // People
  passengers: PASSENGERS,
  PASSENGER_LOOK,
  rideReplies: RIDE_REPLIES,
  errands: ERRANDS,
  things: THINGS,
  JOBS,
  RES_JOB,
  JOB_X,

  // The home station
  STB,
  STB_ORDER,
  STB_ICON,
  ST_LEVEL,
  ST_MIG,
  PROPS,
  STATION_BALANCE,
  COSY,

  // Days and firsts
  unlocks: UNLOCKS,
  dailyGifts: DAILY_GIFTS,
  FIRST,
  ACH,

  // Weather, rides, animals, the train's wear and the station's seasons
  V7: { ...WEATHER, ...RIDE_EVENTS, ...ANIMALS, ...TRAIN_CARE, ...STATION_JOYS, STX, STX_ORDER, STX_ICON },

  ...LATER,
};

QM.DATA = DATA;
