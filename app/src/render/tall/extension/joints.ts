// Where a town's street is cut so that its pieces can lie beside the scene and beside each other: between two houses.
import type { Surface } from '../../../art/surface';
import type { StreetKit } from '../../town/street/types';
import { JOINT } from '../../town/wide/layout';

/** Rows in which a street's houses stand; in the upper ones are only roofs and great signs, which tell most where they are cut. */
const HOUSES = { top: 136, walls: 156, foot: 200 };

/** What a cut between this column and the one before it would go through: houses, signs, trees. */
function cutsThrough({ px, width }: Surface, column: number): number {
  let rows = 0;
  for (let y = HOUSES.top; y < HOUSES.foot; y++) {
    const at = y * width + column;
    const [left, right] = [px.subarray(at - 3, at), px.subarray(at, at + 3)];
    if (left.some((p) => p !== 0 && right.includes(p))) rows += y < HOUSES.walls ? 3 : 1;
  }
  return rows;
}

/** Columns in which an open joint is sought: the widest house between two districts takes no more. */
export const ROOM = 72;
/** Where no house ends, that weighs as so many cut rows; and so does each column that is lost. */
const NO_WALL = 40;
const LOST = 1 / 8;

/**
 * Where a street is best cut to lie beside another, from `edge` on, `step` leading into what stays of it: between two houses, or else where
 * the least stands.
 */
export function openJoint(
  { front, houses, calm }: Pick<StreetKit, 'front' | 'houses' | 'calm'>,
  edge: number,
  step: 1 | -1,
): number {
  const walls = [...houses, ...calm]
    .map(([x0, x1]) => (step > 0 ? x0 : x1))
    .filter((x) => !calm.some(([x0, x1]) => x0 < x && x < x1));
  let [best, least] = [edge, Infinity];
  for (let far = 0; far < ROOM; far++) {
    const column = edge + far * step;
    const cost = cutsThrough(front, column) + (walls.includes(column) ? 0 : NO_WALL) + far * LOST;
    if (cost < least) [best, least] = [column, cost];
  }
  return best;
}

export const stretch = (from: number, to: number) => Array.from({ length: Math.max(0, to - from) }, (_, i) => from + i);

/** The last columns of a street, where what goes on can't be seen. */
const MARGIN = 3;

/** The columns of a street without its landmark in the order in which they follow the scene; the last ones lead up to it from the left. */
export function columnsOf(kit: StreetKit, start: number): number[] {
  const { front, dis } = kit;
  const landmark = dis.find(({ lm }) => lm);
  const end = front.width - MARGIN;
  const stretches = landmark
    ? [
        [landmark.x1 + JOINT, end],
        [start, landmark.x0 - JOINT],
      ]
    : [[start, end]];
  return stretches.flatMap(([from, to]) => stretch(openJoint(kit, from, 1), openJoint(kit, to, -1)));
}
