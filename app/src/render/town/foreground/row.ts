// The row of things along the street's near edge: what stands there in which district. The seeded draws keep their order, for one more
// or less would move every later house.
import { hash } from '../../../art/kit';
import { Surface } from '../../../art/surface';
import { pick } from '../street/rows';
import { type DistrictType, TSTY2 } from '../street/tables';
import type { CityStreet, StreetKit, StreetRows, StreetStyle } from '../street/types';
import { flowerBed } from './beds';
import { fgItem, NARROW } from './things';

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

/** Behind a low strip's narrow street they would stand right before a sight. */
const TALL = new Set('lamp redlant nobori neonpole fugu tree ginkgo cherry momiji plane palm pine mpine'.split(' '));
/** There a bed of flowers grows in a tree's place: people would have leaves for a head. */
const TREES = new Set('tree ginkgo cherry momiji plane pine mpine cedar hydrangea'.split(' '));
/** Columns on each side of a sight's middle that are kept free at most, and beside it. */
const WIDEST = 50;
const AIR = 8;
/** Whoever steps aside for a sight keeps so far from his neighbour, or isn't there. */
const APART = 24;

/** The column nearest to X at which a tall thing leaves the district's sight free. */
function besideSight({ lm: [left, , wide] }: StreetKit, X: number): number {
  const middle = left + wide / 2;
  const half = Math.min(wide / 2, WIDEST) + AIR;
  if (!wide || Math.abs(X - middle) >= half) return X;
  return Math.round(X < middle ? middle - half : middle + half);
}

/** Columns of a lamp on each side of its post. */
const LAMP = 8;

/** The column nearest to X at which a lamp's head hides no word on a shop's board. */
function besideWords({ words }: StreetKit, X: number): number {
  const board = words.find(([from, to]) => X > from - LAMP && X < to + LAMP);
  if (!board) return X;
  return 2 * X < board[0] + board[1] ? board[0] - LAMP : board[1] + LAMP;
}

/** In a low strip many small things on the ground are only unrest: a few large ones stand far apart. */
const SMALL = new Set(
  'bikes planter bollard reeds aframe post guard kakashi net buoy shiso higan chatsubo hasa vent'.split(' '),
);
const FAR_APART = 76;
const ofMany = (X: number) => hash(0.83 * X) < 0.2;
const tooMuch = (kind: string, X: number, sinceLast: number): boolean =>
  sinceLast < FAR_APART || (SMALL.has(kind) && !ofMany(X));

/** Columns beside a light front that stay free too; things reach to the right. */
const [LEFT_OF_CALM, RIGHT_OF_CALM] = [24, 8];
const beforeCalm = ({ calm }: StreetKit, X: number) =>
  calm.some(([from, to]) => X > from - LEFT_OF_CALM && X < to + RIGHT_OF_CALM);

/** Columns after the platform in which he is seen when he arrives. */
const FIRST_STEPS = 80;
const whereHeArrives = ({ x0 }: StreetKit, X: number) => X < x0 + FIRST_STEPS;

const nowhere = new Surface(1, 1).getContext();
/** For a thing that finds no place: it takes its draws and leaves nothing. */
const unseen = (kit: StreetKit): StreetKit => ({
  ...kit,
  gx: nowhere,
  gem: nowhere,
  flights: [],
  flags: [],
  vend: [],
  steam: [],
});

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
  let stood = x0 - FAR_APART / 2;
  for (let x = x0 + 10 + Math.floor(r() * 16); x < x1 - 8; x += 30 + Math.floor(r() * 40)) {
    let kind = next();
    for (let tries = 0; tries < 3 && (kind === last || placed.has(kind)); tries++) kind = next();
    if (placed.has(kind)) kind = 'planter';
    if (SINGLE.has(kind)) placed.add(kind);
    last = kind;
    if (city && kind === 'tree') kind = city.tree;
    const inLowStrip = rows.D < NARROW;
    const clear = inLowStrip && kind === 'lamp' ? besideWords(kit, x) : x;
    const at = inLowStrip && TALL.has(kind) ? besideSight(kit, clear) : clear;
    const crowded = inLowStrip ? tooMuch(kind, x, at - stood) || whereHeArrives(kit, at) : at - stood < APART;
    const free = !crowded && !beforeCalm(kit, at);
    const low = inLowStrip && TREES.has(kind);
    fgItem(free && !low ? kit : unseen(kit), at, kind, style, rows);
    if (free && low) flowerBed(kit, at, 199 + rows.D);
    if (!free) continue;
    kit.fgX.push(x);
    stood = at;
    if (at !== x) kit.fgX.push(at);
  }
}
