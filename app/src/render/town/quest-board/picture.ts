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
export const slipX = (i: number) => 2 + 11 * (i % 3);
export const slipY = (i: number) => 18 + (i > 2 ? 10 : 0) + (i % 3 === 1 ? 1 : 0);

const [WIDE, HIGH] = [36, 44];

function roofAndPosts(x: Ctx, snow: boolean): void {
  for (const leg of [4, 29]) {
    R(x, leg, 8, 3, HIGH - 8, '#4a3424');
    R(x, leg, 8, 1, HIGH - 8, '#7a5a40');
  }
  for (let r = 0; r < 4; r++) R(x, 1 + r, 5 - r, WIDE - 2 - 2 * r, 1, r % 2 ? '#7a5238' : '#8e6444');
  for (let q = 4; q < WIDE - 4; q += 5) P(x, q, 4, '#5e3e2a');
  R(x, 0, 6, WIDE, 1, '#4a3222');
  if (!snow) return;
  R(x, 2, 2, WIDE - 4, 3, '#f4f8fc');
  R(x, 2, 4, WIDE - 4, 1, '#d4e0ee');
}

function board(x: Ctx): void {
  R(x, 1, 7, 34, 32, '#4a3222');
  R(x, 2, 8, 32, 30, '#b08256');
  for (let r = 10; r < 38; r += 3) R(x, 2, r, 32, 1, '#a67a4e');
  R(x, 4, 8, 28, 9, '#f4efe0');
  R(x, 4, 8, 2, 9, '#c8343e');
  jpDraw(x, '掲示板', 7, 9, '#241e22', 7);
}

function slip(x: Ctx, { kind, taken }: Quest, i: number): void {
  const [sx, sy] = [slipX(i), slipY(i)];
  if (taken) R(x, sx + 2, sy + 1, 6, 1, '#e8dfc6');
  else {
    const [sign, colour] = KINDS.get(kind) ?? OTHER;
    R(x, sx, sy, 10, 9, '#fbf6e8');
    R(x, sx, sy + 8, 10, 1, '#d8ccae');
    R(x, sx, sy, 1, 9, colour);
    jpDraw(x, sign, sx + 2, sy + 1, '#2a2430', 7);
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
  picture = new Surface(WIDE, HIGH);
  const x = picture.getContext();
  roofAndPosts(x, season === 'winter');
  board(x);
  for (let i = 0; i < n; i++) slip(x, quests[i], i);
  return picture;
}
