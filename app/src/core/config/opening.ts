// How the world opens by the hours of play: places, train tiers, buildings, seasons and holidays, and the choice of routes.
import { byId } from './shapes';

type Season = 'spring' | 'summer' | 'autumn' | 'winter';

/** Places, seasons, trains and buildings by the hours of play. */
export const V20 = {
  offK: 0.25,
  gapMin: 15,
  newBonus: 30,
  freshBonus: 70,
  /** Place and hour of play; unseen places are also visited in this order. */
  open: [
    ['market', 0],
    ['harbor', 0.45],
    ['kanazawa', 1],
    ['shirakawa', 1.6],
    ['onsen', 2.75],
    ['tokyo', 3.5],
    ['kawagoe', 4.25],
    ['kamakura', 6],
    ['enoshima', 6.75],
    ['hakone', 8.25],
    ['odawara', 9],
    ['kyoto', 10.5],
    ['uji', 11.25],
    ['osaka', 12.75],
    ['ohara', 13.75],
    ['nara', 15],
    ['asuka', 15.75],
    ['kurama', 17],
    ['hiroshima', 18.5],
    ['miyajima_town', 19.25],
    ['miyama', 21],
    ['ine', 22.5],
  ] as readonly (readonly [place: string, hour: number])[],
  /** What a train tier needs, and the hour of play before which it is not sold. */
  tier: {
    1: { h: 1.5, coins: 60, parts: 3, lvl: 2, rep: 6 },
    2: { h: 9, coins: 150, parts: 6, lvl: 4, rep: 20 },
    3: { h: 16, coins: 400, parts: 8, lvl: 5, rep: 34 },
    4: { h: 26, coins: 700, parts: 10, lvl: 6, rep: 50 },
  } as Readonly<Record<number, { h: number; coins: number; parts: number; lvl: number; rep: number } | undefined>>,
  /** Hour of play, coins, and real hours of work, in the usual order of building. */
  build: byId<string, readonly [hour: number, coins: number, work: number]>({
    platform: [0, 0, 0.4],
    depot: [0, 15, 0.6],
    garden: [0, 10, 0.7],
    roof: [1, 15, 0.7],
    workshop: [2.5, 20, 0.9],
    lamp_row: [3.5, 20, 0.8],
    tea_house: [5, 50, 1.2],
    water_tower: [6.5, 90, 1.5],
    house1: [8, 70, 1.5],
    flower_beds: [10, 50, 1],
    waiting_room: [12, 120, 1.8],
    bridge: [12, 300, 2.5],
    shrine: [17, 180, 2],
    ramen_stand: [20, 160, 2],
    ticket_office: [20, 300, 2],
    house2: [26, 300, 2],
    bathhouse: [31, 400, 2.5],
    market: [36, 600, 3],
    house3: [42, 500, 2.5],
    house4: [48, 600, 3],
  }),
  nightBuild: 0.5,
  matK: 0.5,
  stWaitMin: 45,
  fareK: 2,
  season: { days: 2 },
  /** Each holiday's season and its day in it, counted from 0. */
  fest: byId<string, readonly [season: Season, day: number]>({
    hanami: ['spring', 0],
    tanabata: ['summer', 0],
    obon: ['summer', 1],
    tsukimi: ['autumn', 0],
    shichigosan: ['autumn', 1],
    omisoka: ['winter', 0],
    setsubun: ['winter', 1],
  }),
  festFrom: 2,
  festGap: 2,
  festFreeDays: 4,
};

/** Routes: how long trips and stays are, and which place comes next. */
export const ROUTES = {
  tripK: { loc: 0.6, big: 0.38, vil: 0.38 },
  tripMin: 46,
  branch: { len: 28, len0: 8, again: 0.3 },
  tripsMax: 5,
  lastTripH: 18.5,
  homeBy: 21,
  vilPerDay: 2,
  stayK: 0.9,
  firstStayK: 1,
  freshFirst: 300,
  freshOrder: 8,
  altBonus: 18,
};

/** What is built next, the materials that are bought for it, and the second site beside it. */
export const BUILDING = { tierBuild: 30, tierBuildH: 3, buyMats: 1, par: { h: 1, k: 0.7, keep: 50 } };

/** Coins that he keeps, from an hour of play on, and whether he saves for the next tier first. */
export const PURSE = { keepCoins: 50, keepFromH: 2, tierGoal: 1 };
