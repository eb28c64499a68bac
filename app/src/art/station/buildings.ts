// The home station's buildings as sprites, ruined, under construction or done, in the tall frame and in the wide strip.
// Each picture is painted once for its key and shared from then on: callers only read the records.
import type { BuildingId } from '../../data/ids';
import { clamp, mk } from '../kit';
import { season } from '../sky';
import type { Surface } from '../surface';
import { type Forsaken, forsake, spiritLights } from './forsaken';
import { turnLeaves } from './leaves';
import { type Light, noLights, stillLit, type Window } from './lights';
import type { Building } from './painter';
import { buildify } from './raise';
import { ruinify } from './ruin';
import { snowOn } from './snow';
import { BLD } from './tall';
import { round } from './walls';
import { B15 } from './wide';

export type BuildingState = 'ruin' | 'build' | 'done';
/** Column `ax` of the picture belongs on the building's place, its last row on the ground. */
export interface BuildingSprite {
  c: Surface;
  w: number;
  h: number;
  ax: number;
  lights: Light[];
  wins: Window[];
  smoke: [x: number, y: number] | null;
  state: BuildingState;
}

/** In the order in which the scene lays out a station that knows no other. */
export const BLD_IDS: readonly BuildingId[] = [
  'platform',
  'roof',
  'waiting_room',
  'ticket_office',
  'depot',
  'workshop',
  'water_tower',
  'garden',
  'tea_house',
  'ramen_stand',
  'shrine',
  'bathhouse',
  'house1',
  'house2',
  'house3',
  'house4',
  'market',
  'lamp_row',
  'bridge',
  'flower_beds',
];

const isHouse = (id: string) => /^house\d$/.test(id);
const painterOf = (table: ReadonlyMap<string, Building>, id: string) => table.get(isHouse(id) ? 'house' : id);

/** The painter's size; houses share theirs, but for the broad one. */
function sizeIn(table: ReadonlyMap<string, Building>, id: string, broad: number) {
  const known = id.startsWith('house') ? table.get('house')! : table.get(id);
  return known && { w: id === 'house3' ? broad : known.w, h: known.h };
}
/** The size of a building's picture in the full window. */
export const bldSize = (id: string) => sizeIn(BLD, id, 44) ?? { w: 20, h: 20 };
/** The size of a building's picture in the wide strip. */
export const bldSize15 = (id: string) => sizeIn(B15, id, 50) ?? bldSize(id);

const seedOf = (id: string) => [...id].reduce((sum, char, i) => sum + char.charCodeAt(0) * (i + 1), 0);

interface Request {
  id: string;
  state: BuildingState;
  season: string;
  /** Progress in quarters. */
  pq: number;
  variant: number;
}

function request(id: string, state: string | undefined, seasonId: string, p: number | undefined): Request {
  const known = state === 'build' || state === 'done' ? state : 'ruin';
  const pq = known === 'build' ? round(clamp(p ?? 0.5, 0, 1) * 4) / 4 : 0;
  return { id, state: known, season: seasonId, pq, variant: isHouse(id) ? Number(id[5]) - 1 : 0 };
}

/** Their painters lay the snow themselves, on what is whole. */
const OWN_SNOW: ReadonlySet<string> = new Set(['bridge', 'flower_beds']);

function paint(
  o: Request,
  { draw }: Building,
  size: { w: number; h: number },
  margin: number,
  above: number,
  wide: boolean,
) {
  const width = size.w + 2 * margin;
  const height = size.h + above;
  const seed = seedOf(o.id);
  const sn = season(o.season);
  let c = mk(width, height);
  let known = noLights();
  draw(c.getContext('2d'), margin, height - 1, { sn, seed }, known, o.variant);
  if (o.state === 'ruin' && wide) {
    const { id, variant, season } = o;
    const forsaken: Forsaken = { id, variant, season, seed: (seed % 97) + 1, margin, lights: known };
    forsake(c, forsaken);
    return { c, ...size, ax: margin, ...spiritLights(forsaken), state: o.state };
  }
  if (o.state !== 'done') known = o.state === 'ruin' ? stillLit(o.id, known) : noLights();
  if (o.state === 'ruin') {
    ruinify(c, (seed % 97) + 1);
    turnLeaves(c, o.season);
  }
  if (o.state === 'build') {
    const site = mk(width, height);
    buildify(site, c, o.pq, seed % 89);
    c = site;
  } else if (sn.snow && !(OWN_SNOW.has(o.id) && o.state !== 'ruin')) snowOn(c);
  return { c, ...size, ax: margin, ...known, state: o.state } satisfies BuildingSprite;
}

function kept(cache: Map<string, BuildingSprite>, key: string, make: () => BuildingSprite): BuildingSprite {
  let sprite = cache.get(key);
  if (!sprite) {
    sprite = make();
    cache.set(key, sprite);
  }
  return sprite;
}

const tallSprites = new Map<string, BuildingSprite>();
const wideSprites = new Map<string, BuildingSprite>();

/** A building of the tall frame; null for an id that nobody paints. */
export function bld(id: string, state: string | undefined, seasonId: string, p?: number): BuildingSprite | null {
  const painter = painterOf(BLD, id);
  if (!painter) return null;
  const o = request(id, state, seasonId, p);
  const key = `${id}|${o.state}|${seasonId}|${o.pq}`;
  return kept(tallSprites, key, () => paint(o, painter, bldSize(id), 4, 6, false));
}

/** A building of the wide strip, larger and finer; what has no wide painter comes from the tall set. */
export function bld15(
  id: string,
  state: string | undefined,
  seasonId: string,
  p?: number,
  mod?: number,
): BuildingSprite | null {
  const o = request(id, state, seasonId, p);
  const painter = painterOf(B15, id);
  const ruinedShed = id === 'depot' && o.state === 'ruin';
  if (!painter && !ruinedShed) return bld(id, state, seasonId, p);
  const bay = Math.trunc(Number(mod)) || 0;
  if (!isHouse(id)) o.variant = bay;
  const key = `${id}|${o.state}|${seasonId}|${o.pq}|${bay}`;
  // It has its picture from the tall set, and is as overgrown as its neighbours.
  if (!painter) return kept(wideSprites, key, () => paint(o, BLD.get(id)!, bldSize(id), 4, 6, true));
  return kept(wideSprites, key, () => paint(o, painter, bldSize15(id), 8, 10, true));
}
