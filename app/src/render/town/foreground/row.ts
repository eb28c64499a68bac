// The row of things along the street's near edge: what stands there in which district. The seeded draws keep their order, for one more
// or less would move every later house.
import { Surface } from '../../../art/surface';
import { BOARD_WIDTH, boardSpot } from '../quest-board/place';
import { pick } from '../street/rows';
import { type DistrictType, TSTY2 } from '../street/tables';
import type { CityStreet, StreetKit, StreetRows, StreetStyle } from '../street/types';
import { fgItem } from './things';

const GREEN = ['stone', 'tree', 'planter', 'stone'];
const LISTS: Partial<Record<DistrictType, readonly string[]>> = {
  temple: GREEN,
  park: GREEN,
  water: ['lamp', 'reeds', 'lamp', 'bollard'],
  homes: ['pole', 'planter', 'post', 'bikes', 'pole', 'tree'],
  station: ['lamp', 'bikes', 'planter', 'post', 'lamp'],
  onsen: ['lamp', 'planter', 'nobori', 'bamboo'],
};
const SHOPS = ['lamp', 'nobori', 'aframe', 'planter', 'pole', 'nobori', 'bikes'];

/** A district has at most one of each of these. */
const SINGLE = new Set(['post', 'kakashi', 'jizo', 'vending', 'hasa']);

function listOf(type: DistrictType, style: StreetStyle, city: CityStreet | undefined): readonly string[] {
  if (city && type !== 'water') {
    return type === 'park' || type === 'temple' ? ['stone', city.tree, city.fg[0], 'stone'] : city.fg;
  }
  const list = LISTS[type] ?? SHOPS;
  return style.lamp === 'lantern' && (type === 'shops' || type === 'homes') ? [...list, 'bamboo'] : list;
}

/** These would hide a landmark, or its roof; a lamp only hides a slim one. */
const BROAD = new Set('tree cherry momiji plane palm pine mpine cedar'.split(' '));
const SLIM = 50;
/** Columns on each side of its middle that are kept free of them at most, and beside it. */
const WIDEST = 50;
const AIR = 8;
/** Whoever steps aside for it keeps so far from his neighbour, or isn't there. */
const APART = 24;

/** The column nearest to X at which a tall thing leaves the landmark free. */
function besideSight({ lm: [left, , wide] }: StreetKit, X: number): number {
  const middle = left + wide / 2;
  const half = Math.min(wide / 2, WIDEST) + AIR;
  if (!wide || Math.abs(X - middle) >= half) return X;
  return Math.round(X < middle ? middle - half : middle + half);
}

/** So far beside the notice board a tall thing leaves its slips free, and so far it keeps from its neighbour there. */
const BOARD = { air: 7, apart: 14 };
const TALL = new Set([...BROAD, ...'lamp nobori tsign neonpole fugu goldban'.split(' ')]);

/** The nearest column that leaves the place of the notice board free; X itself where something else stands there. */
function besideBoard(kit: StreetKit, X: number): number {
  const from = boardSpot(kit) - BOARD.air;
  const to = from + BOARD_WIDTH + 2 * BOARD.air;
  if (X <= from || X >= to) return X;
  const sides = X - from < to - X ? [from, to] : [to, from];
  return sides.find((at) => kit.fgX.every((other) => Math.abs(other - at) >= BOARD.apart)) ?? X;
}

const nowhere = new Surface(1, 1).getContext();
/** For a thing that finds no place: it takes its draws and leaves nothing. */
const unseen = (kit: StreetKit): StreetKit => ({ ...kit, gx: nowhere, gem: nowhere, flights: [] });

/** Fills a whole district from column `x0` to `x1`. */
export function fgRow(
  kit: StreetKit,
  x0: number,
  x1: number,
  style: StreetStyle,
  type: DistrictType,
  rows: StreetRows,
): void {
  const { r } = kit;
  const city = TSTY2[kit.id];
  const list = listOf(type, style, city);
  // Poles for the wires stand at a pitch of their own; here a lamp takes their place, and a draw with it.
  const next = () => {
    const kind = pick(r, list);
    if (kind !== 'pole') return kind;
    r();
    return 'lamp';
  };
  const placed = new Set<string>();
  let last = '';
  for (let x = x0 + 10 + Math.floor(r() * 16); x < x1 - 8; x += 30 + Math.floor(r() * 40)) {
    let kind = next();
    for (let tries = 0; tries < 3 && (kind === last || placed.has(kind)); tries++) kind = next();
    if (placed.has(kind)) kind = 'planter';
    if (SINGLE.has(kind)) placed.add(kind);
    last = kind;
    if (city && kind === 'tree') kind = city.tree;
    const hides = BROAD.has(kind) || (kind === 'lamp' && kit.lm[2] < SLIM);
    const clear = hides ? besideSight(kit, x) : x;
    const at = clear === x && TALL.has(kind) ? besideBoard(kit, x) : clear;
    const free = clear === x || kit.fgX.every((other) => Math.abs(other - at) >= APART);
    fgItem(free ? kit : unseen(kit), at, kind, style, rows);
    if (!free) continue;
    kit.fgX.push(at);
    if (BROAD.has(kind)) kit.treesX.push(at);
  }
}
