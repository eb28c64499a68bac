// The picture of one of the first three towns in the full window: the landscape behind the line, the street before it, and what glows.
import { season as paletteOf, type SeasonId, type SeasonPalette } from '../../../../art/sky';
import { type Ctx, Surface } from '../../../../art/surface';
import { ahead } from '../../../layers/ahead';
import type { CachedLayer } from '../../../light/still-layers';
import { widerThanScene } from '../../../page/box';
import { rideKit } from '../../../ride/strips/destinations';
import { wrapDraw } from '../../../scenery';
import { TALL_H, TALL_W } from '../../../surface';
import type { Slices } from '../../pieces';
import { type NearEdge, newEdge } from '../near-edge';
import { KERB, nearKerb, nearSnow, PAVING } from '../near-ground';
import { nearLamps } from '../near-lamps';
import { nearPavement } from '../near-pavement';
import { snowOnGround } from '../snowy-ground';
import { type LitStreet, litStreet } from '../street-light';
import { harbor, harbourWall, oneCape } from './harbor';
import { market, marketLine } from './market';
import { onsen, onsenLine, roofs, valley } from './onsen';

export interface OldTownKit {
  season: SeasonId;
  /** Far country, and the land right behind the line. */
  far: CachedLayer;
  mid: CachedLayer;
  /** The town itself, transparent where sky and land show. */
  town: CachedLayer;
  x: Ctx;
  /** What shines at night: panes and lamps. */
  em: Surface;
  emx: Ctx;
  /** What stands nearer than everybody. */
  edge: NearEdge;
  /** The street in the light of its lamps; null until it is painted. */
  lit: LitStreet | null;
  /** The glow around windows and lamps. */
  lights: [x: number, y: number, radius: number][];
  lanterns: [x: number, y: number, colour: string][];
  steam: [x: number, y: number][];
}

export type OldTown = 'market' | 'harbor' | 'onsen';
export type OldTownBuilder = (kit: OldTownKit, palette: SeasonPalette) => Slices;

interface Land {
  build: OldTownBuilder;
  /** Paints what the line runs on behind the houses, over so many columns. */
  line: (x: Ctx, from: number, width: number) => void;
  /** Paints the roofs that reach past the scene's ends. */
  roofs?: (x: Ctx, snow: boolean) => void;
  /** Top rows of both strips of landscape, and the column at which the near one begins. */
  farY: number;
  midY: number;
  midX: number;
}
export const LANDS: Readonly<Record<OldTown, Land>> = {
  market: { build: market, line: marketLine, farY: 66, midY: 104, midX: 20 },
  harbor: { build: harbor, line: harbourWall, farY: 40, midY: 80, midX: 112 },
  onsen: { build: onsen, line: onsenLine, roofs, farY: 20, midY: 64, midX: 340 },
};
export const isOld = (id: string): id is OldTown => id in LANDS;
const FAR_X = 30;
/** Where the harbour's street is over. */
const QUAY_ENDS = 248;

const layer = (c = new Surface(TALL_W, TALL_H)): CachedLayer => ({ c, t: null, tk: '' });

interface OldTownWish {
  id: OldTown;
  season: SeasonId;
}

/** The far and the near landscape behind a town, from a column of the scene on. */
export function landBehind(id: OldTown, season: SeasonId, from: number, width: number): [far: Surface, mid: Surface] {
  const [far, mid] = [new Surface(width, TALL_H), new Surface(width, TALL_H)];
  const { farY, midY, midX } = LANDS[id];
  const land = rideKit(id, season);
  if (land) {
    wrapDraw(far.getContext(), land.far, FAR_X + from, farY, 0, width);
    wrapDraw(mid.getContext(), land.mid, midX + from, midY, 0, width);
  }
  if (id === 'harbor') oneCape(mid.getContext(), from, width);
  // Behind the train, whose wheels it would hide otherwise.
  if (id === 'onsen') valley(mid.getContext(), paletteOf(season), from, width);
  return [far, mid];
}

function* paintOldTown({ id, season }: OldTownWish): Generator<void, OldTownKit> {
  const [far, mid, town] = [...landBehind(id, season, 0, TALL_W).map((c) => layer(c)), layer()];
  const em = new Surface(TALL_W, TALL_H);
  const still = { far, mid, town, x: town.c.getContext(), em, emx: em.getContext(), edge: newEdge() };
  const kit: OldTownKit = { season, ...still, lights: [], lanterns: [], steam: [], lit: null };
  yield;
  try {
    yield* LANDS[id].build(kit, paletteOf(season));
  } catch (error) {
    console.warn(`the picture of ${id} is not complete:`, error);
  }
  if (season === 'winter') snowOnGround(town.c, PAVING, id === 'harbor' ? QUAY_ENDS : undefined);
  // The harbour's quay ends before the water.
  if (id !== 'harbor') {
    if (season === 'winter') nearSnow(kit.x, KERB);
    else nearKerb(kit.x, id);
    nearPavement(kit.edge.c.getContext(), id, season);
  }
  nearLamps(kit.edge, id);
  kit.lit = yield* litStreet(town, kit, kit.edge);
  return kit;
}

const towns = ahead(2, paintOldTown);
/** What reaches in from the window's edge is painted with it. */
const keyOf = ({ id, season }: OldTownWish) => `${id}|${season}|${widerThanScene()}`;

export const townKit = (id: OldTown, season: SeasonId): OldTownKit => towns.now(keyOf({ id, season }), { id, season });
export const oldTownAhead = (wish: OldTownWish): void => void towns.soon(keyOf(wish), wish);
