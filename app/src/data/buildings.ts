// The home station's buildings: where they stand, what they need, what they give.
// When each opens, its coins and its time to build are tuned in the configuration (`V20.build`), which also sets the usual
// order of building; amounts of material here are halved there (`V20.matK`).
import { CONFIG } from '../core/config';
import type { BuildingId, JobId, LateBuildingId, MaterialId, ResourceId, StationBuildingId } from './ids';
import { keys } from './lookup';

type Materials = Partial<Record<MaterialId, number>>;

export interface BuildingFx {
  /** Coins a day. */
  coins?: number;
  /** Resources a day. */
  yield?: Partial<Record<ResourceId, number>>;
  /** Train condition restored a day. */
  train?: number;
  /** The robot's daily mood. */
  mood?: number;
  /** Strength against yokai. */
  ward?: number;
  /** Rooms for residents. */
  home?: number;
  /** Share by which trips to the cities are shorter. */
  far?: number;
  /** Share by which resting restores more. */
  rest?: number;
  /** Share by which repairs of the train do more. */
  fix?: number;
  /** Share by which fares are higher. */
  fare?: number;
  /** The train tier that waits for this building. */
  tier?: number;
  /** Robot parts can be crafted here. */
  parts?: number;
  job?: JobId;
}

export interface Building {
  /** Place on the station's 0 to 180. */
  x: number;
  /** First game day. */
  day: number;
  /** Hour of play from which it may be started. */
  h20?: number;
  /** Real hours to build at the default speed. */
  h: number;
  c: number;
  m: Materials;
  need?: BuildingId[];
  fx: BuildingFx;
  /** Opens once the ordinary buildings stand, and is not counted among them. */
  special?: true;
}

type Plan = Pick<Building, 'x' | 'm' | 'need' | 'fx'> & { icon: string };

const PLANS: Record<BuildingId, Plan> = {
  platform: { icon: '🚉', x: 92, m: { wood: 2, stone: 1 }, fx: {} },
  depot: { icon: '🏚️', x: 154, m: { wood: 3, part: 2 }, need: ['platform'], fx: { tier: 1, fix: 0.2 } },
  roof: { icon: '🛖', x: 100, m: { wood: 4, bamboo: 2 }, need: ['platform'], fx: { mood: 0.02 } },
  garden: { icon: '🥬', x: 34, m: { wood: 2, stone: 2 }, fx: { yield: { herb: 2, wood: 1 }, job: 'garden' } },
  workshop: {
    icon: '🔧',
    x: 142,
    m: { wood: 4, part: 3 },
    need: ['depot'],
    fx: { parts: 1, job: 'workshop', yield: { part: 0.4 } },
  },
  lamp_row: { icon: '🏮', x: 108, m: { part: 3, bamboo: 2 }, fx: { ward: 0.3, mood: 0.02 } },
  tea_house: { icon: '🍵', x: 44, m: { wood: 5, bamboo: 3, herb: 3 }, fx: { coins: 12, mood: 0.04, job: 'tea' } },
  house1: { icon: '🏠', x: 130, m: { wood: 8, stone: 3 }, fx: { home: 1 } },
  water_tower: { icon: '🗼', x: 168, m: { stone: 6, part: 4 }, need: ['depot'], fx: { tier: 2, train: 0.03 } },
  flower_beds: { icon: '🌷', x: 44, m: { stone: 3, herb: 2 }, fx: { yield: { herb: 1, stone: 1 }, mood: 0.03 } },
  waiting_room: { icon: '🪑', x: 76, m: { wood: 8, washi: 2 }, need: ['platform'], fx: { mood: 0.02 } },
  shrine: { icon: '⛩️', x: 26, m: { cedar: 3, stone: 5, washi: 2 }, fx: { ward: 0.4, mood: 0.03, job: 'shrine' } },
  ramen_stand: { icon: '🍜', x: 116, m: { wood: 6, part: 2, bamboo: 2 }, fx: { coins: 18, job: 'ramen' } },
  house2: { icon: '🏡', x: 58, m: { wood: 10, stone: 4, washi: 2 }, fx: { home: 1 } },
  bridge: { icon: '🌉', x: 4, m: { stone: 14, part: 8, cedar: 4 }, fx: { tier: 3, far: 0.05 } },
  bathhouse: {
    icon: '♨️',
    x: 50,
    m: { stone: 10, cedar: 4, tile: 2 },
    fx: { coins: 10, mood: 0.05, rest: 0.5, job: 'bath' },
  },
  ticket_office: {
    icon: '🎫',
    x: 84,
    m: { wood: 8, washi: 3, part: 4 },
    need: ['waiting_room'],
    fx: { tier: 4, fare: 0.08 },
  },
  market: { icon: '🏪', x: 122, m: { wood: 12, tile: 4, washi: 2 }, fx: { coins: 40, job: 'shop' } },
  house3: { icon: '🏘️', x: 18, m: { wood: 12, stone: 6, tile: 3 }, fx: { home: 1 } },
  house4: { icon: '🏯', x: 10, m: { cedar: 6, stone: 6, tile: 4 }, fx: { home: 1 } },
};

interface LateBuilding {
  x: number;
  c: number;
  h: number;
  m: Materials;
  fx: BuildingFx;
}

/** Grand things for a station that has everything; the factor on materials spares them. */
export const STX: Record<LateBuildingId, LateBuilding> = {
  koi_pond: { x: 40, c: 900, h: 2, m: { stone: 6, wood: 2 }, fx: { mood: 0.02 } },
  sakura_row: { x: 100, c: 1200, h: 2, m: { wood: 4, herb: 4 }, fx: { mood: 0.02 } },
  festival_stage: { x: 70, c: 1300, h: 2.5, m: { wood: 8, washi: 2 }, fx: {} },
  observatory: { x: 160, c: 1800, h: 3, m: { stone: 6, part: 4 }, fx: { far: 0.03 } },
  pagoda: { x: 20, c: 2200, h: 3, m: { cedar: 4, tile: 3, stone: 4 }, fx: { ward: 0.2, mood: 0.02 } },
  guest_inn: { x: 136, c: 3000, h: 4, m: { wood: 10, cedar: 4, tile: 2 }, fx: { home: 1, mood: 0.02 } },
};
export const STX_ORDER = keys(STX);
export const STX_ICON: Record<LateBuildingId, string> = {
  koi_pond: '🎏',
  sakura_row: '🌸',
  festival_stage: '🎪',
  observatory: '🔭',
  pagoda: '🛕',
  guest_inn: '🏨',
};

const scaled = (m: Materials, factor: number): Materials =>
  Object.fromEntries(Object.entries(m).map(([id, n]) => [id, Math.max(1, Math.round(n * factor))]));

const ordinary = (id: BuildingId): Building => {
  const { icon: _, m, ...plan } = PLANS[id];
  const [h20, c, h] = CONFIG.V20.build[id]!;
  return { ...plan, day: 1, h20, h, c, m: scaled(m, CONFIG.V20.matK) };
};

/** In the order in which the station was once restored, then the late ones. */
export const STB = {
  ...Object.fromEntries(keys(PLANS).map((id) => [id, ordinary(id)])),
  ...Object.fromEntries(STX_ORDER.map((id) => [id, { ...STX[id], day: 1, special: true }])),
} as Record<StationBuildingId, Building>;

/** The twenty ordinary buildings in the usual order of building. */
export const STB_ORDER = keys(CONFIG.V20.build).filter((id): id is BuildingId => Object.hasOwn(PLANS, id));

export const STB_ICON = {
  ...Object.fromEntries(keys(PLANS).map((id) => [id, PLANS[id].icon])),
  ...STX_ICON,
} as Record<StationBuildingId, string>;

/** Finished buildings needed for station levels 1 to 6. */
export const ST_LEVEL = [2, 5, 8, 12, 16, 20];
