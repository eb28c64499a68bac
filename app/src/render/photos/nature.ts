// Where he takes a photo in the open at a town: its own country behind a river's bank, a meadow or a beach, with nobody else about.
import { hash, mix } from '../../art/kit';
import { R } from '../../art/pixels';
import { recent } from '../../art/recent';
import { season as paletteOf, type SeasonId } from '../../art/sky';
import { type Ctx, Surface } from '../../art/surface';
import type { View } from '../../core/records/view';
import { own } from '../../data/lookup';
import { robotLamps } from '../light/lamps';
import { clearWx, flushWx } from '../light/moving-layer';
import { type CachedLayer, showLayer } from '../light/still-layers';
import { drawSea } from '../light/water';
import { paint } from '../paint';
import { oval } from '../scenery/oval';
import { trunkTree } from '../scenery/trees';
import { drawSkyAll } from '../sky/tall';
import { B, TALL_H, TALL_W, Wx } from '../surface';
import { bigHall } from '../town/landmarks';
import { either, speckles } from '../town/tall/cities/brush';
import { naraGrass } from '../town/tall/cities/country';
import { cityKit } from '../town/tall/kit';
import { landBehind } from '../town/tall/old-towns/kit';
import { drawStreet, fillStreet } from '../town/tall/street';

type Painter = (x: Ctx, top: number, season: SeasonId) => void;

interface Spot {
  /** The ground's first row. */
  top: number;
  ground: Painter;
}

/** Rows from the ground's first one to his feet. */
const TO_FEET = 42;

function grass(x: Ctx, top: number, season: SeasonId): void {
  const winter = season === 'winter';
  const [plain, dark, light] = winter ? ['#e8eef6', '#d0dae6', '#ffffff'] : naraGrass(season);
  R(x, 0, top, TALL_W, TALL_H - top, plain);
  speckles(x, 420, [0, TALL_W, 2.3], [top + 1, 90, 5.9], either(dark, light));
}

function trees(x: Ctx, top: number, season: SeasonId): void {
  const { tree, snow } = paletteOf(season);
  trunkTree(x, 14, top + 16, 14, 13, tree, 3, !!snow);
  trunkTree(x, 40, top + 10, 9, 9, tree, 5, !!snow);
  trunkTree(x, 166, top + 14, 13, 12, tree, 8, !!snow);
}

const RIVER = 26;

const river: Painter = (x, top, season) => {
  grass(x, top, season);
  for (let y = 4; y < RIVER; y++) R(x, 0, top + y, TALL_W, 1, mix('#7aa8c0', '#3e6a88', y / RIVER));
  speckles(x, 50, [0, TALL_W, 4.1], [top + 6, RIVER - 8, 1.7], '#b8d4e0');
  R(x, 0, top + RIVER, TALL_W, 2, '#8a8478');
};

const steaming: Painter = (x, top, season) => {
  river(x, top, season);
  steam(x, top + 12);
};

function steam(x: Ctx, foot: number): void {
  x.globalAlpha = 0.2;
  for (let i = 0; i < 40; i++) {
    const up = i >> 3;
    const at = 22 * (i % 8) + 14 * hash(3.1 * i) + 3 * up;
    oval(x, Math.round(at), foot - 6 * up - Math.floor(4 * hash(1.7 * i)), 4 + 2 * up, 2 + up, '#ffffff');
  }
  x.globalAlpha = 1;
}

const meadow: Painter = (x, top, season) => {
  grass(x, top, season);
  trees(x, top, season);
};

const sand: Painter = (x, top) => {
  R(x, 0, top, TALL_W, TALL_H - top, '#e8dcbc');
  speckles(x, 160, [0, TALL_W, 2.7], [top + 1, 80, 3.3], either('#d8ccac', '#f4ead0'));
};

const promenade: Painter = (x, top) => {
  R(x, 0, top, TALL_W, TALL_H - top, '#c8bca8');
  for (let y = top + 8; y < TALL_H; y += 8) R(x, 0, y, TALL_W, 1, '#b4a894');
  R(x, 0, top - 8, TALL_W, 1, '#5a5a62');
  for (let post = 6; post < TALL_W; post += 14) R(x, post, top - 8, 2, 10, '#5a5a62');
};

/** Bare rock, yellow with sulphur where it steams. */
const sulphur: Painter = (x, top) => {
  R(x, 0, top, TALL_W, TALL_H - top, '#a89a80');
  speckles(x, 260, [0, TALL_W, 2.3], [top + 1, 90, 5.9], either('#948670', '#c0b294'));
  for (let i = 0; i < 5; i++) oval(x, 16 + 37 * i, top + 14, 9, 3, '#d8c860');
  steam(x, top + 12);
};

/** The quiet hall behind its trees. */
const temple: Painter = (x, top, season) => {
  meadow(x, top, season);
  bigHall(x, 104, top + 18, 92);
};

/** By town and spot. */
const SPOTS: Readonly<Record<string, Spot>> = {
  'market.landmark': { top: 164, ground: temple },
  'market.nature': { top: 164, ground: river },
  'harbor.landmark': { top: 138, ground: meadow },
  'harbor.nature': { top: 150, ground: meadow },
  'onsen.nature': { top: 164, ground: steaming },
  'kanazawa.nature': { top: 168, ground: river },
  'tokyo.nature': { top: 172, ground: river },
  'kamakura.nature': { top: 176, ground: sand },
  'hakone.nature': { top: 172, ground: sulphur },
  'kyoto.nature': { top: 172, ground: river },
  'osaka.nature': { top: 128, ground: meadow },
  'nara.nature': { top: 174, ground: meadow },
  'hiroshima.nature': { top: 176, ground: promenade },
};

/** What he shows from there; undefined where he stands in the street, or before a city's landmark. */
const spotOf = ({ town, walk }: Pick<View, 'town' | 'walk'>): Spot | undefined =>
  town && walk ? own(SPOTS, `${town.id}.${walk.spot}`) : undefined;
export const inTheOpen = (view: Pick<View, 'town' | 'walk'>): boolean => !!spotOf(view);

const HARBOUR_BAY = [110, 150] as const;
const layer = (c: Surface): CachedLayer => ({ c, t: null, tk: '' });

const grounds = recent<CachedLayer>(2);

export function frameNature(view: View, t: number): void {
  const { season = 'autumn', town } = view;
  const { id } = town!;
  const { top, ground } = spotOf(view)!;
  drawSkyAll(B, view, t);
  if (id === 'market' || id === 'harbor' || id === 'onsen') {
    if (id === 'harbor') paint(drawSea, B, ...HARBOUR_BAY, t);
    const [far, mid] = landBehind(id, season, 0, TALL_W);
    showLayer(layer(far), 0.36);
    showLayer(layer(mid), 0.14);
  } else {
    const { back, sea } = cityKit(id, season, false);
    if (sea) paint(drawSea, B, ...sea, t);
    // The street's own copy ends behind its houses.
    showLayer(layer(back), 0.2);
  }
  showLayer(
    grounds.get(`${id}|${top}|${season}`, () => {
      const c = new Surface(TALL_W, TALL_H);
      ground(c.getContext(), top, season);
      return layer(c);
    }),
  );
  clearWx();
  const feet = top + TO_FEET;
  const street = { id, feet, walk: feet, band: [feet - 16, feet + 8], edge: new Surface(TALL_W, TALL_H) } as const;
  const nobody = { people: 0, deer: id === 'nara' ? 5 : 0, stalls: false, quay: false, looksBack: false };
  fillStreet(view, { ...street, ...nobody }, t, 0);
  drawStreet(Wx, t, () => undefined);
  flushWx();
  paint(robotLamps, B, view.robot);
}
