// The notice board as a picture: a shingled roof, the header, and a slip of paper for each quest, or its torn corner.
import { jpDraw } from '../../../art/japanese';
import { P, R } from '../../../art/pixels';
import { type Ctx, Surface } from '../../../art/surface';
import type { QuestBoardView } from '../../../core/records/view';
import { Facts } from '../../layers/facts';

type Quest = Pick<QuestBoardView['quests'][number], 'id' | 'kind' | 'taken'>;
export const MOST_SLIPS = 6;

const KINDS: ReadonlyMap<string, readonly [sign: string, colour: string]> = new Map([
  ['delivery', ['配', '#3a62b0']],
  ['find', ['探', '#3e8a4a']],
  ['repair', ['修', '#6a6e78']],
  ['help_field', ['畑', '#8aa83a']],
  ['escort', ['送', '#7a4ab0']],
  ['festival', ['祭', '#c8343e']],
  ['photo', ['写', '#2a8a9a']],
  ['collect', ['集', '#d4882a']],
]);
const OTHER = ['求', '#8a8a8a'] as const;

type Box = readonly [x: number, y: number, w: number, h: number];
/** A board's measures: the columns of its legs, the rows of its roof, its frame, header and face, and where a slip has its top left corner. */
export interface BoardShape {
  w: number;
  h: number;
  legs: readonly number[];
  roof: number;
  eave: readonly [row: number, high: number];
  frame: Box;
  header: Box;
  word: number;
  /** The coloured stripe of a slip. */
  stripe: number;
  slipX(i: number): number;
  slipY(i: number): number;
  /** Its lamp, and what that shines on. */
  bulb: readonly [x: number, y: number];
  lit: Box;
}

export const IN_STRIP: BoardShape = {
  w: 48,
  h: 52,
  legs: [5, 40],
  roof: 5,
  eave: [8, 2],
  frame: [2, 11, 44, 34],
  header: [10, 12, 28, 9],
  word: 13,
  stripe: 2,
  slipX: (i) => 5 + 13 * (i % 3) + (i > 2 ? 2 : 0),
  slipY: (i) => 23 + (i > 2 ? 10 : 0) - (i % 3 === 1 ? 1 : 0),
  bulb: [23, 9],
  lit: [3, 9, 42, 35],
};
/** In the full window it stands nearest of all, where less room is. */
export const IN_FULL_WINDOW: BoardShape = {
  w: 36,
  h: 44,
  legs: [4, 29],
  roof: 4,
  eave: [6, 1],
  frame: [1, 7, 34, 32],
  header: [4, 8, 28, 9],
  word: 7,
  stripe: 1,
  slipX: (i) => 2 + 11 * (i % 3),
  slipY: (i) => 18 + (i > 2 ? 10 : 0) + (i % 3 === 1 ? 1 : 0),
  bulb: [17, 5],
  lit: [2, 5, 32, 33],
};

function roofAndPosts(x: Ctx, shape: BoardShape, snow: boolean): void {
  const { w, h, legs, roof } = shape;
  const [eave, high] = shape.eave;
  for (const leg of legs) {
    R(x, leg, 2 * roof, 3, h - 2 * roof, '#4a3424');
    R(x, leg, 2 * roof, 1, h - 2 * roof, '#7a5a40');
  }
  const low = eave + high - 2;
  for (let r = 0; r < roof; r++) R(x, 1 + r, low - r, w - 2 - 2 * r, 1, r % 2 ? '#7a5238' : '#8e6444');
  for (let q = 4; q < w - 4; q += 5) P(x, q, low - high, '#5e3e2a');
  R(x, 0, eave, w, high, '#4a3222');
  if (shape === IN_STRIP) {
    R(x, 23, 2, 2, 2, '#5e3e2a');
    R(x, 3, 50, 42, 1, '#3a281c');
  }
  if (!snow) return;
  R(x, high + 1, high + 1, w - 2 * high - 2, 3, '#f4f8fc');
  R(x, high + 1, high + 3, w - 2 * high - 2, 1, '#d4e0ee');
}

function board(x: Ctx, { frame: [left, top, w, h], header: [hx, hy, hw, hh], word }: BoardShape): void {
  R(x, left, top, w, h, '#4a3222');
  R(x, left + 1, top + 1, w - 2, h - 2, '#b08256');
  for (let r = top + 2; r < top + h - 1; r += 3) R(x, left + 1, r, w - 2, 1, '#a67a4e');
  R(x, hx, hy, hw, hh, '#f4efe0');
  R(x, hx, hy, 2, hh, '#c8343e');
  jpDraw(x, '掲示板', word, hy + 1, '#241e22', 7);
}

function slip(x: Ctx, { slipX, slipY, stripe }: BoardShape, { kind, taken }: Quest, i: number): void {
  const [sx, sy] = [slipX(i), slipY(i)];
  if (taken) R(x, sx + 2, sy + 1, 6, 1, '#e8dfc6');
  else {
    const [sign, colour] = KINDS.get(kind) ?? OTHER;
    R(x, sx, sy, 10, 9, '#fbf6e8');
    R(x, sx, sy + 8, 10, 1, '#d8ccae');
    R(x, sx, sy, stripe, 9, colour);
    jpDraw(x, sign, sx + 1 + stripe, sy + 1, '#2a2430', 7);
  }
  P(x, sx + 5, sy, '#d8342e');
}

/** Shape and season, then kind and torn-off of each slip. */
const facts = new Facts();
let picture: Surface | null = null;

export function qbArt(quests: readonly Quest[], season: string, shape = IN_STRIP): Surface {
  const n = Math.min(MOST_SLIPS, quests.length);
  facts.begin();
  facts.note(shape.w);
  facts.note(season);
  facts.note(n);
  for (let i = 0; i < n; i++) {
    facts.note(quests[i].kind);
    facts.note(quests[i].taken);
  }
  if (picture && facts.same) return picture;
  picture = new Surface(shape.w, shape.h);
  const x = picture.getContext();
  roofAndPosts(x, shape, season === 'winter');
  board(x, shape);
  for (let i = 0; i < n; i++) slip(x, shape, quests[i], i);
  return picture;
}
