// The picture of a city in the full window: still layers of 180 × 320 pixels, and what in it moves or shines. Places in these lists are
// pixels of the frame.
import { R } from '../../../art/pixels';
import { season as paletteOf, type SeasonId } from '../../../art/sky';
import { type Ctx, Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { ahead } from '../../layers/ahead';
import { type CachedLayer, stack } from '../../light/still-layers';
import { widerThanScene } from '../../page/box';
import { TALL_H, TALL_W } from '../../surface';
import { frame } from '../../traces';
import type { Slices } from '../pieces';
import { driftsOnPaving } from '../street/ground';
import { lightsOn, settleBehind } from '../street/kit';
import type { Lights, StreetKit, TramLine } from '../street/types';
import { styleOf } from '../wide/layout';
import { CB } from './cities/builders';
import { type NearEdge, newEdge } from './near-edge';
import { KERB, nearKerb, nearSnow, PAVING } from './near-ground';
import { nearLamps } from './near-lamps';
import { nearPavement } from './near-pavement';
import { snowOnGround } from './snowy-ground';
import { type LitStreet, litStreet } from './street-light';

/** Feet of the robot on a street. */
export const TFEET = 252;

type Rows = [top: number, bottom: number];

export interface TallKit extends Lights {
  /** Far range, skyline or landmark; transparent where live water shows. */
  back: Surface;
  bx: Ctx;
  /** Buildings and street, under the people. */
  front: Surface;
  fx: Ctx;
  em: Surface;
  /** The lights of whatever stands on the back layer; `settleBehind` keeps those that no house hides. */
  behind: StreetKit['behind'];
  /** Both still layers with their copies in the light of the hour. */
  far: CachedLayer;
  near: CachedLayer;
  /** What stands nearer than everybody. */
  edge: NearEdge;
  /** The street in the light of its lamps; null until it is painted. */
  lit: LitStreet | null;
  steam: [x: number, y: number][];
  /** Bands of water that are drawn live. */
  sea: Rows | null;
  canal: Rows | null;
  canalX: StreetKit['canalX'];
  /** Feet row of the robot on a walk. */
  feet: number;
  /** Rows in which people and deer walk. */
  band: Rows;
  /** Up to six. */
  deer: number;
  /** People when the street is full; null for the usual number. */
  crowdN: number | null;
  tram: TramLine | null;
  gondola: StreetKit['gondola'];
  ferry: { y: number } | null;
  boat: { y: number } | null;
  tower: StreetKit['tower'];
  /** The close view of the landmark. */
  lm: boolean;
  /** Gates and trees close over it: no sky is seen above. */
  roofed: boolean;
  /** The columns over which the land has to go on: the scene's own are 0 to 179. */
  from: number;
  to: number;
}

function emptyKit({ lm, before = 0, width = TALL_W }: CityWish): TallKit {
  const canvas = () => {
    const picture = new Surface(width, TALL_H);
    picture.getContext().translate(before, 0);
    return picture;
  };
  const [back, front] = [canvas(), canvas()];
  return {
    ...lightsOn(canvas()),
    back,
    bx: back.getContext(),
    front,
    fx: front.getContext(),
    behind: lightsOn(canvas()),
    far: { c: back, t: null, tk: '' },
    near: { c: front, t: null, tk: '' },
    edge: newEdge(),
    lit: null,
    steam: [],
    sea: null,
    canal: null,
    canalX: null,
    feet: lm ? 264 : TFEET,
    band: lm ? [256, 282] : [246, 278],
    deer: 0,
    crowdN: null,
    tram: null,
    gondola: null,
    ferry: null,
    boat: null,
    tower: null,
    lm,
    roofed: false,
    from: -before,
    // What ends within a picture eases down to the ground: the land goes on past its right end.
    to: width,
  };
}

/** Snow along the tops of all houses. */
function snowOnRoofs({ front: { px, width }, fx }: TallKit): void {
  for (let x = 0; x < width; x++) {
    let y = 0;
    while (y < PAVING && px[y * width + x] >>> 24 !== 255) y++;
    if (y + 2 >= PAVING) continue;
    R(fx, x, y, 1, 1, '#ffffff');
    R(fx, x, y + 1, 1, 1, '#dfe8f2');
  }
}

/** Trees stand about these cities' streets: leaves and petals drift over them. */
const LEAFY = new Set(['kyoto', 'nara', 'kanazawa', 'hakone', 'hiroshima', 'kamakura']);

interface CityWish {
  id: string;
  season: SeasonId;
  lm: boolean;
  /** A landmark's land goes on: so many columns come before the scene's first, and so many are there in all. */
  before?: number;
  width?: number;
}

/** Painters count the scene's columns. From now on all count from the picture's first one. */
function countFromLeft({ bx, fx, emx, behind, ...kit }: TallKit, before: number): void {
  for (const x of [bx, fx, emx]) x.setTransform(1, 0, 0, 1, 0, 0);
  for (const { lights, lanterns, neon, blink } of [kit, behind]) {
    for (const place of [...lights, ...lanterns, ...neon, ...blink]) place[0] += before;
  }
}

/** Paints a city in slices. A builder that fails leaves what it has painted: the kit is kept, and not begun again in every frame. */
export function* paintCity(wish: CityWish): Generator<void, TallKit> {
  const { id, season, lm, before = 0 } = wish;
  const kit = emptyKit(wish);
  try {
    const slices: Slices | undefined = CB[id]?.(kit, season, lm, paletteOf(season));
    if (slices) yield* slices;
  } catch (error) {
    console.warn(`the picture of ${id} is not complete:`, error);
  }
  countFromLeft(kit, before);
  // The view of a landmark has its own composition.
  if (!lm) {
    if (!styleOf(id).vil) {
      if (season === 'winter') {
        snowOnRoofs(kit);
        snowOnGround(kit.front, PAVING);
        nearSnow(kit.fx, KERB);
      } else nearKerb(kit.fx, id);
    }
    if (LEAFY.has(id)) driftsOnPaving(kit.fx, id, season);
    nearPavement(kit.edge.c.getContext(), id, season);
  }
  nearLamps(kit.edge, id, lm);
  settleBehind(kit);
  yield;
  kit.lit = yield* litStreet(kit.near, kit, kit.edge);
  stack(kit.far, kit.near);
  return kit;
}

/** On a walk to the landmark it is seen from near. A village's stands in its street, where he walks up to it: only a photo leaves out the rest. */
export const seenFromNear = ({ town, walk }: View): boolean =>
  (!!town?.landmark || walk?.spot === 'landmark') && (!walk || !town || !!frame.stateless || !styleOf(town.id).vil);

const cities = ahead(2, paintCity);
/** What reaches in from the window's edge is painted with it. */
const keyOf = ({ id, season, lm }: CityWish) => `${id}|${season}|${lm}|${widerThanScene()}`;

/** Street or landmark of a place. */
export const cityKit = (id: string, season: SeasonId, lm: boolean): TallKit => {
  const wish = { id, season, lm };
  return cities.now(keyOf(wish), wish);
};
export const cityAhead = (wish: CityWish): void => void cities.soon(keyOf(wish), wish);
