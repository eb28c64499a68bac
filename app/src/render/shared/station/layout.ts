// Where everything of the home station stands in the strip: the rows, which follow from the strip's height alone, and the columns
// of platform, buildings, village hill and stream. All who paint the station read this; nobody places a building himself.
import { clamp, hash } from '../../../art/kit';
import { bldSize15 } from '../../../art/station/buildings';
import type { StationView, TrainState, View } from '../../../core/records/view';
import { PROPS } from '../../../data/props';
import { V8 } from '../../../data/wards';
import { WIDE } from '../metrics';
import { ownLayout } from '../trains/layout';
import { greatWidth } from './specials/pictures';
import { stationOf } from './station-state';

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
  /** The canopy's posts, and the middle of the station's name that hangs there. */
  posts: number[];
  name: number;
  beds: number[];
  /** Column of the great tree's trunk. */
  tree: number;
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

const LOCOMOTIVE = 48;
/** Left end of the own train at home, in tall places. */
export const ownStopT = (len: number): number => Math.min(36, 174 - len);
/** So much longer than a long train the platform is, and so far past its engine it goes on: there the waiting room stands. */
const PAST_TRAIN = 66;
const PAST_ENGINE = 58;
/** The canopy shows a train of one carriage whole, and longer ones would have a post before the cab. */
const isShort = (len: number): boolean => len < 2 * BAY;
/** Left end of the own train in this scene: a short one stands in the middle of the platform. */
export const ownStopW = (len: number): number =>
  SLAY.pc0 + (isShort(len) ? Math.round((SLAY.T - len) / 2) : SLAY.T - PAST_ENGINE - len);
/** Where he gets into the cab of his train at the platform, in this scene. */
export const cabDoorW = (): number => ownStopW(laidFor.len) + laidFor.len - LOCOMOTIVE / 2;

/** So wide the game's 180 columns are here: who gets out of the cab there stands at the cab's door here. */
export function walkedWidth(): number {
  const { len } = laidFor;
  return ((cabDoorW() - SLAY.pc0) * 180) / (ownStopT(len) + len - LOCOMOTIVE / 2);
}
const columnOf = (x: number): number => SLAY.pc0 + (x / 180) * walkedWidth();

/** From the cab's door back to that of the first car, to the workbench between the two, and half of whoever gets in there. */
const FIRST_CAR = 52;
const BETWEEN_DOORS = 28;
const GETS_IN = 7;

/** The column nearest to a wanted one at which something so wide doesn't hide a short train; before a long one its first two doors are free. */
export function besideTrain(x: number, half: number): number {
  const { len } = laidFor;
  const left = ownStopW(len) - half;
  const right = left + len + 2 * half;
  if (!isShort(len)) {
    const at = besideCab(x);
    return Math.abs(at - cabDoorW() + FIRST_CAR) < half + GETS_IN ? cabDoorW() - BETWEEN_DOORS : at;
  }
  return x <= left || x >= right ? x : x - left < right - x ? left : right;
}

/** Half the width of a table for tea under its parasol. */
const TEA = 22;
export const teaColumn = (): number => besideTrain(columnOf(PROPS.tea_table.x), TEA);

/** From the cab's door to the middle of what else stands on the platform, so that he is seen as he gets in and out. */
const ROOM_AT_CAB = 36;
/** The nearest column to a wanted one that leaves the cab's door free. */
export function besideCab(x: number): number {
  const past = Math.round(x - cabDoorW());
  if (Math.abs(past) >= ROOM_AT_CAB) return x;
  return cabDoorW() + (past < 0 ? -ROOM_AT_CAB : ROOM_AT_CAB);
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
  name: 0,
  beds: [],
  tree: 0,
  past: {},
  among: {},
};

/** The village along the hillside, left to right, and how high on the hill each building likes to stand. */
const VILLAGE = [
  ['house1', 0.25],
  ['tea_house', 0.55],
  ['house2', 0.8],
  ['market', 0.5],
  ['shrine', 1],
  ['house3', 0.75],
  ['bathhouse', 0.4],
  ['house4', 0.1],
] as const;
const VILLAGE_LEFT = 176;
/** Columns of one bay of the canopy, and in it those of its posts. */
const BAY = 64;
const BAY_POSTS = [5, 58] as const;

function add(id: string, x: number, row: 'back' | 'front', g: number, more?: Partial<LayoutItem>): void {
  const { w, h } = bldSize15(id);
  SLAY.items.push({ id, x: Math.round(x), row, g, w, h, ...more });
  SLAY.anchors[id] = Math.round(x + w / 2);
}

/** After which house each great building stands; the village makes room for it. */
const GREAT = {
  koi_pond: 'tea_house',
  sakura_row: 'shrine',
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
/** From the last house to the world's end, at least and as a rule. */
const TO_END = 8;
const OPEN_END = 70;
/** The great tree stands past the platform: so much is free for its trunk at least, and its crown reaches behind the roofs. */
const BEFORE_TREE = 'house3';
const TREE_GAP = 28;

/** Spreads the village evenly behind the platform. */
function layVillage(great: readonly Great[]): void {
  const { BG } = SLAY;
  const row = VILLAGE.flatMap(([id, share]) => [
    { id, share, w: bldSize15(id).w },
    ...great.filter((one) => GREAT[one] === id).map((one) => ({ id: one, share: 0, w: greatWidth(one) })),
  ]);
  const widths = row.reduce((sum, { w }) => sum + w, 0);
  SLAY.ww = Math.max(SLAY.ww, VILLAGE_LEFT + widths + CLOSEST * (row.length - 1) + TREE_GAP + TO_END);
  const right = SLAY.ww - OPEN_END;
  const free = right - VILLAGE_LEFT - widths;
  const even = free / (row.length + 1);
  const gap = even < TREE_GAP ? Math.max(CLOSEST, (free - TREE_GAP) / row.length) : even;
  SLAY.nLv = clamp(Math.floor((BG - 46 - 4) / 26), 0, 4);
  SLAY.hc = (VILLAGE_LEFT + right) / 2;
  SLAY.hw = (right - VILLAGE_LEFT) / 2 + 40;
  let x = VILLAGE_LEFT + gap;
  for (const { id, share, w } of row) {
    if (isGreat(id)) SLAY.among[id] = Math.round(x + w / 2);
    else {
      const lv = Math.min(slvMax(x + w / 2), Math.round(share * SLAY.nLv));
      const bank = id === 'shrine' && lv === 0 ? 13 : 0;
      add(id, x, 'back', BG - SLAY.ter * lv - bank, { lv });
    }
    const past = id === BEFORE_TREE ? Math.max(gap, TREE_GAP) : gap;
    if (id === BEFORE_TREE) SLAY.tree = Math.round(x + w + past / 2);
    x += w + past;
  }
}

/** The station's name hangs in the canopy's first bay: nearer to the small gate's middle its first sign would be hidden. */
const NAME_FROM_GATE = 27;
/** Moved aside, it is clear of the parasol in the gate, too. */
const NAME_ASIDE = 31;

/** The canopy's bays, and its first column and the one after its last. */
export function canopy(): { bays: number; left: number; right: number } {
  const { pc0, T } = SLAY;
  const bays = clamp(Math.round(T / 170), 1, 3);
  const central = Math.round(pc0 + T / 2 - (BAY / 2) * bays);
  const gate = Math.round(columnOf(V8.WARDS.torii_small.x));
  const hidden = Math.abs(central + BAY / 2 - gate) < NAME_FROM_GATE;
  const left = hidden ? gate + NAME_ASIDE - BAY / 2 : central;
  return { bays, left, right: left + BAY * bays };
}

/** From a lamp's column to its post, and from there to the middle of the cab, which it leaves free with door and number. */
const POST = 5;
const AT_CAB = 30;

function layPlatform({ plat }: StationRows): void {
  const { pc0, pc1 } = SLAY;
  const { bays, left, right } = canopy();
  for (let mod = 0; mod < bays; mod++) {
    add('roof', left + BAY * mod, 'front', plat + 2, { mod });
    for (const post of BAY_POSTS) SLAY.posts.push(left + BAY * mod + post);
  }
  SLAY.name = left + BAY / 2;
  SLAY.anchors.roof = (left + right) / 2;
  add('waiting_room', pc1 - 54, 'front', plat + 3);

  const { lamps, beds } = SLAY;
  // Under the canopy its own lanterns give light, and no post stands before the cab.
  const isFree = (x: number) => (x < left - 12 || x > right + 2) && Math.abs(x + POST - cabDoorW()) > AT_CAB;
  for (let x = pc0 + 14; x < pc1 - 58; x += 52) if (isFree(x)) lamps.push(x);
  for (let x = pc0 + 6; x < pc1 - 32; x += 66) beds.push(x);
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
  const T = Math.max(300, len + PAST_TRAIN);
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

/** Tells of the boards with the station's name, in world pixels. */
export function eachNameBoard(tell: (x: number, y: number, w: number, h: number) => void): void {
  for (const [id, x, y, w, h] of NAMES) {
    const bearer = SLAY.items.find((it) => it.id === id);
    if (bearer) tell(bearer.x + x, bearer.g + y, w, h);
  }
}
