// Where everything of the home station stands in the strip: the rows, which follow from the strip's height alone, and the columns
// of platform, buildings, village hill and stream. All who paint the station read this; nobody places a building himself.
import { clamp, hash } from '../../../art/kit';
import { BLD_IDS, bldSize15 } from '../../../art/station/buildings';
import type { StationView, TrainState, View } from '../../../core/records/view';
import { OPEN_SKY, S16, TRW } from '../../traces';
import { WIDE } from '../metrics';
import { ownLayout } from '../trains/layout';
import { greatWidth } from './specials/pictures';

/** Rows of the wide station. */
export interface StationRows {
  H: number;
  rail: number;
  plat: number;
  front: number;
  /** Far and near walking rows. */
  f0: number;
  f1: number;
}

export interface LayoutItem {
  id: string;
  x: number;
  row: 'back' | 'front';
  g: number;
  w: number;
  h: number;
  lv?: number;
  mod?: number;
}

/** A great building of late days on its place; `x` is the column under its middle. */
export interface SpecialItem extends Omit<LayoutItem, 'row'> {
  row: 'front' | 'hill';
  state: string;
  p: number;
}

interface StationLayout {
  ww: number;
  pc0: number;
  pc1: number;
  T: number;
  BG: number;
  items: LayoutItem[];
  anchors: Record<string, number | undefined>;
  stream: number;
  nLv: number;
  ter: number;
  hc: number;
  hw: number;
  lamps: number[];
  /** The canopy's posts. */
  posts: number[];
  beds: number[];
  /** Columns of the great tree's trunk and of the young one's. */
  tree: number;
  youngTree: number;
  /** The great buildings on free ground past the stream, and those in the village's row: each with its middle column. */
  past: Record<string, number | undefined>;
  among: Record<string, number | undefined>;
}

const rows: StationRows = { H: 0, rail: 0, plat: 0, front: 0, f0: 0, f1: 0 };

/** The rows for the strip's height. One record: read it, don't keep it. */
export function wLay(): StationRows {
  const H = WIDE.ih;
  if (rows.H === H) return rows;
  const below = Math.max(22, Math.round(0.3 * H));
  const deep = Math.min(below - 6, 30 + Math.round(Math.max(0, H - 150) * 0.04));
  const rail = H - below;
  return Object.assign(rows, { H, rail, plat: rail + 2, front: rail + deep, f0: rail + 9, f1: rail + deep - 3 });
}

/** Length of a locomotive with one passenger car: the train that everybody starts with. */
export const ownLenOf = (train: TrainState | null | undefined): number => ownLayout(train).len;

export const LOCOMOTIVE = 48;
/** Left end of the own train at home, in tall places. */
export const ownStopT = (len: number): number => Math.min(36, 174 - len);
/** What the waiting room takes of the platform. */
const WAITING_ROOM = 60;
/** From the parked train to the canopy: its roof and posts would cut the train in pieces, and between them there is room for him. */
const BEFORE_CANOPY = 56;
/** Left end of the own train in this scene. */
export const ownStopW = (len: number): number => canopy().left - BEFORE_CANOPY - len;
/** Where he gets into the cab of his train at the platform, in this scene. */
export const cabDoorW = (): number => ownStopW(laidFor.len) + laidFor.len - LOCOMOTIVE / 2;
/** From the great tree's trunk, and from the platform's end with its boxes and tools, to where one is seen before open ground. */
const BEFORE_TREE = 17;
const BEFORE_BOXES = 66;
const pastCanopy = () => Math.min(SLAY.tree - BEFORE_TREE, SLAY.pc1 - BEFORE_BOXES);

/** Between the train and the canopy there are a table for tea and a bench, before open land. */
export const teaColumn = (): number => canopy().left - 40;
export const hasProp = (station: StationView | null, prop: string): boolean =>
  !!station?.props?.some(({ id }) => id === prop);
/** While no table stands there, a lantern does. */
export const lanternWaits = (station: StationView): boolean => !hasProp(station, 'tea_table');
export const benchColumn = (): number => canopy().left - 12;

/** From the middle of the bench to who stands before it, with his pack clear of the tea table's guests. */
const FROM_GUESTS = 4;
/** From his train's tail to who stands past it. */
const PAST_TAIL = 14;
/** Where he stands beside his parked train and hides neither its windows nor its number. */
const besideTrain = (): number => benchColumn() + FROM_GUESTS;

/** From a train's end to who works at it with his tools. */
const AT_HAND = 10;
/** Before the engine, with its number beside him. */
const BESIDE_NUMBER = 27;
/** Where he works at his train, and waits for it: at its head, and once the tea table stands there, before the engine. */
export function atTrain(table: boolean): number {
  const right = ownStopW(laidFor.len) + laidFor.len;
  return table ? right - BESIDE_NUMBER : right + AT_HAND;
}

/** The column nearest to a wanted one at which no train, canopy or waiting room is behind him. `atHouse`: he works at one, and goes where some stand. */
export function calmColumn(x: number, atHouse = false): number {
  if (atHouse) return pastCanopy();
  if (x <= ownStopW(laidFor.len) - PAST_TAIL) return x;
  const [near, far] = [besideTrain(), pastCanopy()];
  return x - near < far - x ? near : far;
}

/** From the cab's door to the middle of what else stands on the platform, so that he is seen as he gets in and out. */
const ROOM_AT_CAB = 36;
/** The nearest column to a wanted one that leaves the cab's door free. */
export function besideCab(x: number): number {
  const past = x - cabDoorW();
  if (Math.abs(past) >= ROOM_AT_CAB) return x;
  return cabDoorW() + (past < -1 ? -ROOM_AT_CAB : ROOM_AT_CAB);
}

const STANDING = new Set<string>([
  'platform',
  'roof',
  'waiting_room',
  'ticket_office',
  'lamp_row',
  'flower_beds',
  'depot',
  'workshop',
  'water_tower',
  'garden',
]);
let plain: StationView | null = null;
/** What is shown while the game gives no station: the first ten buildings stand. */
function plainStation(): StationView {
  plain ??= {
    level: 3,
    residents: [],
    props: [
      { id: 'cat', x: 150 },
      { id: 'sparrows', x: 70 },
      { id: 'vending', x: 18 },
    ],
    buildings: BLD_IDS.map((id) => ({ id, state: STANDING.has(id) ? 'done' : 'ruin', p: 1 })),
  } as unknown as StationView;
  return plain;
}

export const stationOf = (view: View): StationView => (view.station?.buildings ? view.station : plainStation());

type BuildingState = { id: string; state: 'ruin' | 'build' | 'done'; p: number; special?: boolean };
const RUIN: BuildingState = { id: '', state: 'ruin', p: 0 };

/** The platform's canopy isn't raised anew in the strip: it stands over its own site, and is mended bay by bay. */
export const isMended = (id: string): boolean => id === 'roof';

/** While a site raises a building, the site shows the work and the still picture keeps the ruin, or a great one's empty place. */
export const raised = ({ id, state }: { id: string; state?: string }): boolean =>
  state === 'build' && !isMended(id) && (id === S16.hide || id === S16.hide2);

export function bState(station: StationView, id: string): BuildingState | null {
  const known = station.buildings.find((b) => b.id === id);
  if (!known) return null;
  return raised(known) ? RUIN : known;
}

/** Changes with every building that is to be painted anew; work on one counts in quarters. */
export function stBKey(station: StationView): string {
  let key = '';
  for (const b of station.buildings) {
    // A great one already has its place.
    const state = raised(b) ? (b.special ? 'site' : 'ruin') : b.state || 'ruin';
    key += b.id.slice(0, 3) + state[0];
    if (state === 'build') key += Math.round(4 * (b.p || 0));
  }
  return key;
}

export const SLAY: StationLayout = {
  ww: 0,
  pc0: 0,
  pc1: 0,
  T: 0,
  BG: 0,
  items: [],
  anchors: {},
  stream: 0,
  nLv: 0,
  ter: 22,
  hc: 0,
  hw: 0,
  lamps: [],
  posts: [],
  beds: [],
  tree: 0,
  youngTree: 0,
  past: {},
  among: {},
};

type Row = readonly (readonly [id: string, share: number])[];
/** The village along the hillside, left to right, and how high on the hill each building likes to stand. */
const LEFT: Row = [
  ['house1', 0.25],
  ['tea_house', 0.55],
];
const BEHIND_CANOPY: Row = [['house2', 0.8]];
const RIGHT: Row = [
  ['shrine', 1],
  ['market', 0.5],
  ['house3', 0.75],
  ['bathhouse', 0.4],
  ['house4', 0.1],
];
const VILLAGE_LEFT = 176;
const BAY = 64;
const BAY_POSTS = [5, 58] as const;
const ROOM_BEHIND = 47;
/** From the ticket office to the lamp between it and the train. */
const BEFORE_TRAIN = 2;
/** So wide even the shortest train's platform is, or he would have no free place among all that stands there. */
const LEAST_PLATFORM = 420;

function add(id: string, x: number, row: 'back' | 'front', g: number, more?: Partial<LayoutItem>): void {
  const { w, h } = bldSize15(id);
  SLAY.items.push({ id, x: Math.round(x), row, g, w, h, ...more });
  SLAY.anchors[id] = Math.round(x + w / 2);
}

/** After which house each great building stands; the village makes room for it. */
const GREAT = {
  koi_pond: 'tea_house',
  sakura_row: 'market',
  festival_stage: 'house4',
  observatory: 'house3',
  pagoda: 'bathhouse',
  guest_inn: 'house4',
} as const;
type Great = keyof typeof GREAT;
const GREAT_IDS = Object.keys(GREAT) as Great[];
export const isGreat = (id: string): id is Great => Object.hasOwn(GREAT, id);

/** Which of them are there or being built, one bit for each. */
function greatOnes({ buildings }: StationView): number {
  let bits = 0;
  for (let i = 0; i < buildings.length; i++) {
    const { id, special, state } = buildings[i];
    if (special && state !== 'ruin' && isGreat(id)) bits |= 1 << GREAT_IDS.indexOf(id);
  }
  return bits;
}

const LIKES_THE_FRONT: ReadonlySet<Great> = new Set(['festival_stage', 'koi_pond', 'guest_inn']);
/** Free ground begins this far past the stream, and ends this far before the world does. */
const FROM_STREAM = 34;
const TO_EDGE = 36;
const APART = 8;

/** Puts those that like it past the stream where the strip is that wide; answers the others. */
function layPastStream(ids: readonly Great[]): Great[] {
  let free = SLAY.stream + FROM_STREAM;
  return ids.filter((id) => {
    const w = greatWidth(id);
    if (!LIKES_THE_FRONT.has(id) || free + w > SLAY.ww - TO_EDGE) return true;
    SLAY.past[id] = free + (w >> 1);
    free += w + APART;
    return false;
  });
}

const CLOSEST = 6;
/** Between the houses of a narrow strip, and from the last one to the world's end. */
const AIR = 6;
const TO_END = 20;
/** Half the tree's crown. */
const CROWN = 34;
/** Columns that the young one takes. */
const YOUNG_CROWN = 40;
/** From the last house to the trunk. */
const PAST_HOUSES = 31;

interface House {
  id: string;
  share: number;
  w: number;
}
const withGreat = (row: Row, great: readonly Great[]): House[] =>
  row.flatMap(([id, share]) => [
    { id, share, w: bldSize15(id).w },
    ...great.filter((one) => GREAT[one] === id).map((one) => ({ id: one, share: 0, w: greatWidth(one) })),
  ]);
const widthOf = (row: readonly House[], air: number) => row.reduce((sum, { w }) => sum + w + air, air);

/** Spreads a row of houses over the columns `from` to `to`. */
function layHouses(row: readonly House[], from: number, to: number): void {
  const { BG } = SLAY;
  const gap = Math.max(CLOSEST, (to - from - widthOf(row, 0)) / (row.length + 1));
  let x = from + gap;
  for (const { id, share, w } of row) {
    if (isGreat(id)) SLAY.among[id] = Math.round(x + w / 2);
    else {
      const lv = Math.min(slvMax(x + w / 2), Math.round(share * SLAY.nLv));
      const bank = id === 'shrine' && lv === 0 ? 13 : 0;
      add(id, x, 'back', BG - SLAY.ter * lv - bank, { lv });
    }
    x += w + gap;
  }
}

/** The canopy stands so far right of the platform's middle, to leave room for a train. */
const ASIDE = 30;

/** The canopy's bays, and its first column and the one after its last. */
function canopy(): { bays: number; left: number; right: number } {
  const { pc0, T } = SLAY;
  const bays = clamp(Math.round(T / 170), 1, 3);
  const left = Math.round(pc0 + T / 2 - (BAY / 2) * bays) + ASIDE;
  return { bays, left, right: left + BAY * bays };
}

/** Columns in which a bird comes out from behind something, and half of its own. */
const COMES_OUT = 10;
const WING = 5;
/** How much of a bird is seen that flies at this place: it passes behind the canopy and the train. */
export function birdSeen(x: number, y: number): number {
  if (y > rows.plat - WING) return 1;
  const { left, right } = canopy();
  const pastTrain = TRW.kind ? Math.max(TRW.x - x, x - TRW.x - TRW.len) : COMES_OUT + WING;
  return clamp((Math.min(Math.max(left - x, x - right), pastTrain) - WING) / COMES_OUT, 0, 1);
}

/**
 * The great tree stands in the gap past the canopy, where no train hides it, and a young one in the gap before it; behind the waiting room
 * there is open land.
 */
function layVillage(great: readonly Great[]): void {
  const { BG, pc1 } = SLAY;
  const [left, middle, right] = [LEFT, BEHIND_CANOPY, RIGHT].map((row) => withGreat(row, great));
  const leftEnd = VILLAGE_LEFT + widthOf(left, CLOSEST);
  const behind = Math.max(leftEnd + YOUNG_CROWN, canopy().right - widthOf(middle, CLOSEST));
  const until = behind + widthOf(middle, CLOSEST);
  SLAY.youngTree = leftEnd + Math.round(YOUNG_CROWN * 0.35);
  SLAY.tree = until + PAST_HOUSES;
  const from = Math.max(pc1, SLAY.tree + CROWN);
  SLAY.ww = Math.max(SLAY.ww, from + widthOf(right, AIR) + TO_END);
  const end = SLAY.ww - TO_END;
  SLAY.nLv = clamp(Math.floor((BG - 46 - 4) / 26), 0, 4);
  SLAY.hc = (VILLAGE_LEFT + end) / 2;
  SLAY.hw = (end - VILLAGE_LEFT) / 2 + 40;
  layHouses(left, VILLAGE_LEFT, leftEnd);
  layHouses(middle, behind, until);
  layHouses(right, from, end);
}

function layPlatform({ plat }: StationRows): void {
  const { pc0, pc1 } = SLAY;
  const { bays, left, right } = canopy();
  for (let mod = 0; mod < bays; mod++) {
    add('roof', left + BAY * mod, 'front', plat + 2, { mod });
    for (const post of BAY_POSTS) SLAY.posts.push(left + BAY * mod + post);
  }
  SLAY.anchors.roof = (left + right) / 2;
  add('waiting_room', pc1 - 54, 'front', plat + 3);

  const { lamps, beds } = SLAY;
  // Under the canopy its own lanterns give light, and no post stands before the parked train.
  lamps.push(pc0 + BEFORE_TRAIN);
  for (let x = right + ROOM_BEHIND; x < pc1 - 58; x += 52) lamps.push(x);
  for (let x = pc0 + 40; x < pc1 - 32; x += 150) beds.push(x);
  SLAY.anchors.lamp_row = lamps.length ? lamps[lamps.length >> 1] + 5 : pc0 + 40;
  SLAY.anchors.flower_beds = beds.length ? beds[beds.length >> 1] + 14 : pc0 + 20;
  SLAY.anchors.platform = Math.round((pc0 + pc1) / 2);
}

export const bedAt = (i: number) => SLAY.beds[i] + Math.round(10 * (hash(5.3 * i + 1) - 0.5));
const span: [from: number, to: number] = [0, 0];

const BED_W = 28;
/** Beside some beds there is a watering can, beside others an empty pot. */
export const bedHas = (i: number): 'can' | 'pot' | null => {
  const which = hash(2.7 * i + 3);
  return which < 0.35 ? 'can' : which > 0.7 ? 'pot' : null;
};

/** Where the i-th flower bed is painted, with what stands beside it: its first column and the one after its last. Read it at once. */
export function bedSpan(i: number): typeof span {
  const beside = bedHas(i);
  span[0] = bedAt(i) - (beside === 'pot' ? 4 : 0);
  span[1] = bedAt(i) + BED_W + (beside === 'can' ? 7 : 0);
  return span;
}

const laidFor = { iw: -1, ih: -1, len: -1, great: 0 };

/** Lays the station out for the strip, the own train's length and the great buildings; it stays as it is while none of them changes. */
export function stationLayout(view: View): StationLayout {
  const len = ownLenOf(view.trainState);
  const great = greatOnes(stationOf(view));
  const same = laidFor.iw === WIDE.iw && laidFor.ih === WIDE.ih && laidFor.len === len && laidFor.great === great;
  if (same) return SLAY;
  Object.assign(laidFor, { iw: WIDE.iw, ih: WIDE.ih, len, great });
  const lay = wLay();
  const T = Math.max(LEAST_PLATFORM, len + 8 + WAITING_ROOM);
  const [pc0, BG] = [212, lay.rail - 7];
  const pc1 = pc0 + T;
  Object.assign(SLAY, { T, pc0, pc1, BG, ww: Math.max(WIDE.iw, pc1 + 168), stream: pc1 + 136 });
  Object.assign(SLAY, { items: [], anchors: {}, lamps: [], posts: [], beds: [], past: {}, among: {} });

  add('depot', 4, 'back', BG);
  add('workshop', 94, 'back', BG);
  add('water_tower', 142, 'back', BG);
  add('ticket_office', pc0 - 86, 'front', lay.plat + 4);
  layVillage(layPastStream(GREAT_IDS.filter((_, i) => great & (1 << i))));
  layPlatform(lay);
  OPEN_SKY.x = Math.round((SLAY.youngTree + 1.1 * CROWN + canopy().left) / 2);
  const near = lay.front - 1;
  add('ramen_stand', pc1 + 6, 'front', near);
  add('garden', pc1 + 46, 'front', near);
  add('bridge', SLAY.stream - 27, 'front', near);
  return SLAY;
}

/** The highest terrace that reaches a column, and how far a terrace reaches from the hill's middle. */
export function slvMax(x: number): number {
  const { nLv, hc, hw } = SLAY;
  return nLv && clamp(Math.floor((nLv + 1.2) * (1 - Math.abs(x - hc) / hw)), 0, nLv);
}
export const slvHalf = (level: number): number => SLAY.hw * (1 - level / (SLAY.nLv + 1.2));

/** The station's name, by the building that bears it: where its board hangs from that one's left edge and ground, and its size. */
const NAMES: readonly (readonly [id: string, x: number, y: number, w: number, h: number])[] = [
  ['roof', 17, -30, 30, 15],
  ['ticket_office', 25, -38, 38, 13],
];

/** The middle of the board under the canopy. */
export const nameColumn = (): number => canopy().left + 32;

/** Tells of the boards with the station's name, in world pixels. */
export function eachNameBoard(tell: (x: number, y: number, w: number, h: number) => void): void {
  for (const [id, x, y, w, h] of NAMES) {
    const bearer = SLAY.items.find((it) => it.id === id);
    if (bearer) tell(bearer.x + x, bearer.g + y, w, h);
  }
}
