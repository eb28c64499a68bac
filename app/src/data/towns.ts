// The places the train can go: the three towns round home, the eight cities, the settlements on their branch lines.
// When each place opens is the configuration's (`V20.open`); ride times of today's game are in station-balance.ts.
import { SOUVENIR_DECOR } from './decor';
import { GOODS } from './goods';
import type {
  CityId,
  CityPassengerId,
  DecorId,
  GoodId,
  LocalTownId,
  RegionId,
  ResourceId,
  SettlementId,
  SpotId,
  StallKind,
  TownId,
  WearId,
} from './ids';
import { keys } from './lookup';
import { VIL, VIL_IDS } from './settlements';

interface Stall {
  id: string;
  kind: StallKind;
}

export interface Town {
  icon: string;
  /** First game day it is open when the world opens by days instead of hours of play. */
  day: number;
  /** One-way ride in game minutes under the oldest rules. */
  trip: number;
  region: RegionId;
  /** 0 near home, for a city the train tier it belongs to, for a settlement that of its city. */
  tier: number;
  /** What one unit of each resource sells for here, as a factor. */
  mult: Record<ResourceId, number>;
  /** In street order; a stall's id is unique only within its own town. */
  stalls: Stall[];
  spots: SpotId[];
  goods: GoodId[];
  big?: true;
  vil?: true;
  fish?: true;
  rest?: true;
  sea?: boolean;
  temple?: boolean;
  rep?: number;
  lvl?: number;
  wear?: WearId;
  walkWear?: WearId;
  decor?: DecorId;
  pass?: CityPassengerId[];
  parent?: CityId;
  look?: string;
}

const prices = (herb: number, stone: number, wood: number, fish: number, part: number): Record<ResourceId, number> => ({
  herb,
  stone,
  wood,
  fish,
  part,
});

const stalls = (prefix: string, ...kinds: StallKind[]): Stall[] => kinds.map((kind, i) => ({ id: prefix + i, kind }));

const LOCAL_TOWNS: Record<LocalTownId, Town> = {
  market: {
    icon: '🏮',
    day: 1,
    trip: 12,
    region: 'local',
    tier: 0,
    mult: prices(1.2, 1.0, 1.1, 1.0, 0.8),
    stalls: stalls('m', 'food', 'herbs', 'parts', 'crafts'),
    spots: ['street', 'landmark', 'nature'],
    goods: [],
    wear: 'straw_hat',
  },
  harbor: {
    icon: '⚓',
    day: 2,
    trip: 18,
    region: 'local',
    tier: 0,
    mult: prices(0.9, 0.9, 1.3, 0.7, 1.1),
    stalls: stalls('h', 'fish', 'parts', 'food', 'crafts'),
    spots: ['landmark', 'nature', 'street'],
    goods: [],
    fish: true,
    sea: true,
  },
  onsen: {
    icon: '♨️',
    day: 3,
    trip: 24,
    region: 'local',
    tier: 0,
    mult: prices(1.4, 1.25, 0.9, 1.3, 0.9),
    stalls: stalls('o', 'tea', 'crafts', 'food', 'herbs'),
    spots: ['nature', 'street', 'landmark'],
    goods: [],
    rest: true,
  },
};

type CityRow = Pick<Town, 'icon' | 'tier' | 'rep' | 'lvl' | 'trip' | 'region' | 'mult'> &
  Partial<Pick<Town, 'sea' | 'temple' | 'rest' | 'wear' | 'walkWear'>> & { kinds: StallKind[] };

const CITY_ROWS: Record<CityId, CityRow> = {
  kanazawa: {
    icon: '🏯',
    tier: 1,
    rep: 0,
    lvl: 3,
    trip: 30,
    region: 'hokuriku',
    sea: true,
    wear: 'furoshiki',
    walkWear: 'gold_leaf',
    mult: prices(1.1, 1.2, 1.2, 0.8, 1.0),
    kinds: ['crafts', 'food', 'tea', 'fish'],
  },
  tokyo: {
    icon: '🏙️',
    tier: 1,
    rep: 15,
    lvl: 3,
    trip: 36,
    region: 'kanto',
    temple: true,
    wear: 'neon_antenna',
    mult: prices(1.3, 1.1, 1.3, 1.2, 0.9),
    kinds: ['food', 'crafts', 'crafts', 'food'],
  },
  kamakura: {
    icon: '🪷',
    tier: 2,
    rep: 60,
    lvl: 6,
    trip: 55,
    region: 'shonan',
    sea: true,
    temple: true,
    wear: 'ajisai',
    mult: prices(1.2, 1.2, 1.1, 0.9, 1.1),
    kinds: ['food', 'fish', 'crafts', 'tea'],
  },
  hakone: {
    icon: '🗻',
    tier: 2,
    rep: 70,
    lvl: 7,
    trip: 60,
    region: 'fuji',
    temple: true,
    rest: true,
    wear: 'onsen_towel',
    mult: prices(1.4, 1.3, 1.0, 1.3, 1.0),
    kinds: ['food', 'crafts', 'tea', 'food'],
  },
  kyoto: {
    icon: '⛩️',
    tier: 3,
    rep: 160,
    lvl: 10,
    trip: 75,
    region: 'kansai',
    temple: true,
    wear: 'fox_mask',
    mult: prices(1.5, 1.4, 1.2, 1.3, 1.0),
    kinds: ['food', 'tea', 'food', 'crafts'],
  },
  osaka: {
    icon: '🐙',
    tier: 3,
    rep: 180,
    lvl: 11,
    trip: 80,
    region: 'kansai',
    wear: 'happi',
    mult: prices(1.3, 1.2, 1.3, 1.4, 1.2),
    kinds: ['food', 'food', 'food', 'parts'],
  },
  nara: {
    icon: '🦌',
    tier: 4,
    rep: 330,
    lvl: 15,
    trip: 85,
    region: 'kansai',
    temple: true,
    wear: 'deer_headband',
    mult: prices(1.5, 1.5, 1.4, 1.3, 1.1),
    kinds: ['food', 'food', 'crafts', 'tea'],
  },
  hiroshima: {
    icon: '🍁',
    tier: 4,
    rep: 370,
    lvl: 16,
    trip: 110,
    region: 'chugoku',
    sea: true,
    temple: true,
    wear: 'momiji_pin',
    mult: prices(1.4, 1.3, 1.5, 0.9, 1.2),
    kinds: ['food', 'fish', 'crafts', 'food'],
  },
};

/** The towns near home and the cities, in the order of the map panel's lists. */
export const LOCAL = keys(LOCAL_TOWNS);
export const BIG = keys(CITY_ROWS);

const city = (id: CityId): Town => {
  const { kinds, ...row } = CITY_ROWS[id];
  return {
    ...row,
    big: true,
    day: 1,
    spots: ['landmark', 'street', 'nature'],
    goods: keys(GOODS).filter((good) => GOODS[good].city === id),
    stalls: stalls(id.slice(0, 2), ...kinds),
    decor: SOUVENIR_DECOR[id],
    pass: [`p_${id}_0`, `p_${id}_1`, `p_${id}_2`],
  };
};

const settlement = (id: SettlementId): Town => {
  const place = VIL[id];
  const parent = CITY_ROWS[place.parent];
  return {
    icon: place.icon,
    day: 1,
    vil: true,
    parent: place.parent,
    tier: parent.tier,
    region: parent.region,
    trip: parent.trip + place.branch,
    sea: !!place.sea,
    temple: !!place.temple,
    look: place.look,
    mult: place.mult,
    spots: ['landmark', 'street', 'nature'],
    goods: [],
    stalls: stalls(id.slice(0, 3), ...place.stalls),
  };
};

export const TOWNS = {
  ...LOCAL_TOWNS,
  ...Object.fromEntries(BIG.map((id) => [id, city(id)])),
  ...Object.fromEntries(VIL_IDS.map((id) => [id, settlement(id)])),
} as Record<TownId, Town>;
