// What the game puts into the full window's streets around the robot: his own stall with its customer, whoever has a word with him, and the small
// things that lie about there.
import { clamp } from '../../../art/kit';
import type { TownView, View } from '../../../core/records/view';
import { personInTown } from '../../shared/moments/holidays/person';
import { stall14Push, stallSeen } from '../own-stall/entries';
import type { TownFigure } from '../wide/people';
import { OWN_STALL } from './slots';

/** Rows by which each stands nearer than the robot. */
const NEARER = { st14: 3, cu14: 6, arc13: 2, caller: 2, fd14: 1 } as const;
const OF_STALL: ReadonlySet<string> = new Set(['st14', 'cu14']);
export interface StallThing extends TownFigure {
  kind: keyof typeof NEARER;
  y: number;
  anim?: string;
}

/** By how much his stall is moved to its place here: he may have chosen another in the strip, whose streets are longer, or before this street
 * was seen. */
export const stallShift = (stall: TownView['stall'] | undefined): number => (stall ? OWN_STALL - stall.x : 0);

/** Where he stands in the street. A quay has no room for anybody nearer. */
interface HisRow {
  feet: number;
  quay: boolean;
}
/** So many rows nearer than elsewhere he stands with his stall: it hides no keeper. */
const BEFORE_OTHERS = 12;
export const stallRow = ({ feet, quay }: HisRow): number => (quay ? feet : feet + BEFORE_OTHERS);

/** From him to his customer, in columns of the game; beyond the street's ends nobody is seen. */
const [HE, CUSTOMER] = [-12, 45];
const [LEFT_END, RIGHT_END] = [-20, 200];

/** The share of that by which somebody at a column is moved: who comes from the end of the street comes from there. */
function moved(x: number, stall: number): number {
  const [from, to] = [stall + HE, stall + CUSTOMER];
  if (x < from) return clamp((x - LEFT_END) / (from - LEFT_END), 0, 1);
  return x > to ? clamp((RIGHT_END - x) / Math.max(1, RIGHT_END - to), 0, 1) : 1;
}

const things: TownFigure[] = [];

/** All of it, each on its row; the list is refilled by the next call. */
export function stallThings(view: View, street: HisRow): readonly StallThing[] {
  const stall = stallSeen(view);
  things.length = 0;
  stall14Push(view, things, (x) => x);
  const person = personInTown(view);
  if (person) things.push(person);
  for (const thing of things as StallThing[]) {
    const { kind } = thing;
    thing.y = street.feet + NEARER[kind];
    if (stall && OF_STALL.has(kind)) {
      thing.x += Math.round(stallShift(stall) * moved(thing.x, stall.x));
      thing.y = stallRow(street) + NEARER[kind];
    }
    thing.z = 0;
  }
  return things as StallThing[];
}
