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

/** Top left corner of the i-th slip within the picture. */
export const slipX = (i: number) => 5 + 13 * (i % 3) + (i > 2 ? 2 : 0);
export const slipY = (i: number) => 23 + (i > 2 ? 10 : 0) - (i % 3 === 1 ? 1 : 0);

function roofAndPosts(x: Ctx, snow: boolean): void {
  for (const leg of [5, 40]) {
    R(x, leg, 10, 3, 42, '#4a3424');
    R(x, leg, 10, 1, 42, '#7a5a40');
  }
  for (let r = 0; r < 5; r++) R(x, 1 + r, 8 - r, 46 - 2 * r, 1, r % 2 ? '#7a5238' : '#8e6444');
  for (let q = 4; q < 44; q += 5) P(x, q, 6, '#5e3e2a');
  R(x, 0, 8, 48, 2, '#4a3222');
  R(x, 23, 2, 2, 2, '#5e3e2a');
  if (!snow) return;
  R(x, 3, 3, 42, 3, '#f4f8fc');
  R(x, 3, 5, 42, 1, '#d4e0ee');
}

function board(x: Ctx): void {
  R(x, 2, 11, 44, 34, '#4a3222');
  R(x, 3, 12, 42, 32, '#b08256');
  for (let r = 13; r < 44; r += 3) R(x, 3, r, 42, 1, '#9c7048');
  R(x, 10, 12, 28, 9, '#f4efe0');
  R(x, 10, 12, 2, 9, '#c8343e');
  jpDraw(x, '掲示板', 13, 13, '#241e22', 7);
  R(x, 3, 50, 42, 1, '#3a281c');
}

function slip(x: Ctx, { kind, taken }: Quest, i: number): void {
  const [sx, sy] = [slipX(i), slipY(i)];
  if (taken) R(x, sx + 2, sy + 1, 6, 1, '#e8dfc6');
  else {
    const [sign, colour] = KINDS.get(kind) ?? OTHER;
    R(x, sx, sy, 10, 9, '#fbf6e8');
    R(x, sx, sy + 8, 10, 1, '#d8ccae');
    R(x, sx, sy, 2, 9, colour);
    jpDraw(x, sign, sx + 3, sy + 1, '#2a2430', 7);
  }
  P(x, sx + 5, sy, '#d8342e');
}

/** Season, then kind and torn-off of each slip. */
const facts = new Facts();
let picture: Surface | null = null;

export function qbArt(quests: readonly Quest[], season: string): Surface {
  const n = Math.min(MOST_SLIPS, quests.length);
  facts.begin();
  facts.note(season);
  facts.note(n);
  for (let i = 0; i < n; i++) {
    facts.note(quests[i].kind);
    facts.note(quests[i].taken);
  }
  if (picture && facts.same) return picture;
  picture = new Surface(48, 52);
  const x = picture.getContext();
  roofAndPosts(x, season === 'winter');
  board(x);
  for (let i = 0; i < n; i++) slip(x, quests[i], i);
  return picture;
}
