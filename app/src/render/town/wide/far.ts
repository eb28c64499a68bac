// What stands behind a street: the landscape of its region, and the skyline, mountain or hills by which one knows the place.
import { hash } from '../../../art/kit';
import { R } from '../../../art/pixels';
import type { Surface } from '../../../art/surface';
import { rideKit } from '../../ride/strips/destinations';
import { regionKit } from '../../ride/strips/regions/kits';
import { wrapDraw } from '../../scenery';
import { darker } from '../../scenery/shades';
import { fuji, latTower, moonOnSnow } from '../landmarks';
import { forestPal, hillSlices, winGrid } from '../pieces';
import { lakeDown } from '../street/city-sights';
import { wtHill } from '../street/hill';
import { belowSky, topOf, towerTop, underSky } from '../street/sight';
import type { Painting, StreetKit, StreetStyle } from '../street/types';
import { VFAR } from '../villages/far';

/** Paints the skyline, mountain or hills that only this place has. */
export type FarPainter = (kit: StreetKit, season: string, ww: number) => Painting;

interface Block {
  w: number;
  top: number;
  gap: number;
  colour: string;
  frame: string;
  seed: number;
}

/** Towers in a row down to the row `foot`, with `glass` less their top rows of tiny windows, of which some are lit at night. */
function* skyline(
  kit: StreetKit,
  from: number,
  ww: number,
  foot: number,
  glass: number,
  litP: number,
  block: (i: number) => Block,
): Painting {
  const { bx, behind } = kit;
  for (let x = from, i = 0; x < ww; i++) {
    const { w, top, gap, colour, frame, seed } = block(i);
    R(bx, x, top, w, foot - top, colour);
    winGrid(behind, bx, x + 2, top + 3, w - 4, glass - top, 1, 1, 1, 2, litP, '#f2d48a', seed, frame);
    x += w + gap;
    if (i % 4 === 3) yield;
  }
}
/** Haze lies before them: the towers of the street itself stand out. */
const TOKYO = ['#b8cade', '#c6d4e4', '#aec2d8'];
const OSAKA = ['#b8cade', '#aec2d8'];
const MAST_LAMPS = [7, 5, 3];

function* tokyo(kit: StreetKit, season: string, ww: number): Painting {
  const { bx, x0, behind } = kit;
  fuji(bx, x0 + 30, 150, 60, 18, season === 'summer' ? 0.1 : 0.45, '#8a9ccc', ww);
  yield* skyline(kit, x0 + 60, ww, 176, 170, 0.35, (i) => ({
    w: 12 + Math.floor(12 * hash(3.1 * i)),
    top: towerTop(kit, 110 + Math.floor(30 * hash(1.7 * i)), 0.7 * hash(1.7 * i)),
    gap: 6 + Math.floor(20 * hash(7.7 * i)),
    colour: TOKYO[i % 3],
    frame: darker(TOKYO[i % 3], 0.1),
    seed: 13 * i,
  }));
  const X = Math.min(ww - 20, Math.round(x0 + 0.8 * (ww - x0)));
  latTower(bx, X, 176, 96).forEach(([x, y], i) => {
    behind.lights.push([x, y, MAST_LAMPS[i], '#ff9a4a']);
  });
  kit.tower = [X, 176, 96];
}

const osaka: FarPainter = (kit, _season, ww) =>
  skyline(kit, kit.x0, ww, 170, 160, 0.45, (i) => ({
    w: 14 + Math.floor(10 * hash(2.3 * i)),
    top: towerTop(kit, 96 + Math.floor(30 * hash(4.1 * i)), 0.7 * hash(4.1 * i)),
    gap: 4 + Math.floor(16 * hash(5.5 * i)),
    colour: OSAKA[i % 2],
    frame: darker(OSAKA[i % 2], 0.1),
    seed: 5 * i,
  }));

const HAKONE_SNOW: Readonly<Record<string, number>> = {
  winter: 0.58,
  spring: 0.42,
  rainy: 0.3,
  summer: 0.12,
  autumn: 0.34,
};

/** The region's own picture shows the great mountain again and again; here it stands once, over the lake's far shore. */
function* hakone(kit: StreetKit, season: string, ww: number): Painting {
  const { bx, x0, dis } = kit;
  bx.clearRect(0, 0, ww, 200);
  const down = lakeDown(kit);
  const lake = dis.find(({ lm }) => lm)!;
  const high = 160 + down - topOf(kit, 86);
  fuji(
    bx,
    (lake.x0 + lake.x1) / 2 + 10,
    160 + down,
    3.1 * high + 0.4 * down,
    high,
    HAKONE_SNOW[season] ?? 0.4,
    '#5e70a8',
    ww,
  );
  kit.gondola = [x0, 116, ww, 94];
  const shoreLine = (X: number) => 159 + down + 4 * Math.sin(0.03 * X) + 2 * Math.sin(0.11 * X);
  yield* hillSlices(bx, 0, ww, shoreLine, 200, forestPal(season, '#3a5e4a'), 12);
  moonOnSnow(kit.back, kit.behind.em);
}

const oldCapital: FarPainter = (kit, season, ww) => {
  const ridge = (X: number) => 146 + 8 * Math.sin(0.02 * X + 1) + 4 * Math.sin(0.09 * X);
  return hillSlices(
    kit.bx,
    kit.x0,
    ww,
    underSky(kit, ridge),
    200,
    forestPal(season === 'autumn' ? 'summer' : season, '#3a6a4a'),
    11,
  );
};

const ISLANDS = ['#9db8c7', '#a8c2d0'];

/** The row below the region's far land at a column; 150 where there is none. */
function shore({ px, width }: Surface, x: number): number {
  for (let y = 199; y > 150; y--) if (px[y * width + x] !== 0) return y + 1;
  return 150;
}

/** Islands, which lie in the same sea as those of the region. */
function* hiroshima({ back, bx, x0 }: StreetKit, _season: string, ww: number): Painting {
  const foot = shore(back, x0);
  for (let x = x0 + 20, i = 0; x < ww; x += 60, i++) {
    yield* wtHill(bx, x, 22 + 8 * (i % 3), 6 + ((7 * i) % 5), foot, ISLANDS, i);
  }
}

/** By the place's id. */
const FAR: Readonly<Record<string, FarPainter | undefined>> = {
  tokyo,
  osaka,
  hakone,
  kyoto: oldCapital,
  nara: oldCapital,
  hiroshima,
  ...VFAR,
};

/** Here the sea lies behind the station. */
const BY_THE_SEA = new Set(['enoshima', 'miyajima_town', 'hiroshima']);
/** Here they also close the gaps between the houses, which have no hills of their own behind them. */
const WOODED = new Set(['market', 'onsen', 'kanazawa', 'kamakura']);
/** The row about which the crowns of the trees behind the line end, and how far they go on behind the street's first house. */
const CROWNS = 172;
const GOES_ON = 70;

/** Trees behind the platform's line: without them it would stand in the sky, or on the bare foot of a far mountain. */
function* behindTheLine({ id, bx, x0 }: StreetKit, season: string, ww: number): Painting {
  if (BY_THE_SEA.has(id)) return;
  const ridge = (X: number) => CROWNS + 3 * Math.sin(0.07 * X) + 2 * Math.sin(0.19 * X + 1);
  yield* hillSlices(bx, -GOES_ON, (WOODED.has(id) ? ww : x0) + GOES_ON, ridge, 200, forestPal(season, '#3a6a4a'), 17);
}

/** Where the region's far mountains stand in the street's picture, and the column of their strip that comes first. */
const MOUNTAINS = 196;
const OFFSET = 30;

/** Paints all that lies behind the street. */
export function* townFar(kit: StreetKit, id: string, style: StreetStyle, season: string, ww: number): Painting {
  const strips = regionKit(style.far, season) ?? rideKit(style.far, season);
  if (strips) {
    const top = MOUNTAINS - Math.round(0.78 * strips.far.height);
    wrapDraw(kit.bx, strips.far, OFFSET, top + belowSky(kit, top + strips.far.fromY), 0, ww);
  }
  yield;
  const own = Object.hasOwn(FAR, id) ? FAR[id] : undefined;
  yield* behindTheLine(kit, season, ww);
  if (own) yield* own(kit, season, ww);
}
