// What the game puts into the full window's streets around the robot: his own stall with its customer, the person of a story, and the small
// things that lie about there.
import { clamp } from '../../../art/kit';
import type { TownView, View } from '../../../core/records/view';
import { type Coming, coming } from '../../shared/coming';
import { personInTown } from '../../shared/moments/holidays/person';
import { stall14Push, stallSeen } from '../own-stall/entries';
import type { TownFigure } from '../wide/people';
import { TFEET } from './kit';
import { OWN_STALL } from './slots';

export type StallThing = TownFigure & { y: number };

/** Rows by which each stands nearer than the robot. */
const NEARER: Readonly<Record<string, number | undefined>> = { st14: 3, cu14: 6, arc13: 2, caller: 2 };
const OF_STALL: ReadonlySet<string> = new Set(['st14', 'cu14']);
/** By how much all of it is moved to its place here: he may have chosen another in the strip, whose streets are longer, or before this street
 * was seen. */
export const stallShift = ({ stall }: TownView): number => (stall ? OWN_STALL - stall.x : 0);

/** So many rows nearer than elsewhere he stands with it: it hides no keeper. The harbour's quay has no room for that. */
const BEFORE_OTHERS = 12;
export const stallRow = (feet: number): number => (feet < TFEET ? feet : feet + BEFORE_OTHERS);

/** Whoever speaks with him follows him there, and back: in so many seconds, like him. */
const follows: Coming = { k: 0, t: Number.NaN };
const SECONDS = 0.3;

/** From him to his customer, in columns of the game; beyond the street's ends nobody is seen. */
const [HE, CUSTOMER] = [-12, 45];
const [LEFT_END, RIGHT_END] = [-20, 200];

/** The share of that by which somebody at a column is moved: who comes from the end of the street comes from there. */
function moved(x: number, stall: number): number {
  const [from, to] = [stall + HE, stall + CUSTOMER];
  if (x < from) return clamp((x - LEFT_END) / (from - LEFT_END), 0, 1);
  return x > to ? clamp((RIGHT_END - x) / Math.max(1, RIGHT_END - to), 0, 1) : 1;
}

/** Those of the last street that was drawn. */
export const things: TownFigure[] = [];

/** Hands over what stands there, with its row; `feet` is the robot's. */
export function stallThings(view: View, feet: number, join: (thing: StallThing) => void): void {
  const stall = stallSeen(view);
  const shift = stall ? OWN_STALL - stall.x : 0;
  const way = coming(follows, !!view.town?.stall, view.t, SECONDS);
  things.length = 0;
  stall14Push(view, things, (x) => x);
  const person = personInTown(view);
  if (person) things.push(person);
  for (const thing of things) {
    if (shift && thing.kind !== 'fd14') thing.x += Math.round(shift * moved(thing.x, stall!.x));
    const there = OF_STALL.has(thing.kind) ? 1 : thing.kind === 'fd14' ? 0 : way;
    const row = Math.round(feet + there * (stallRow(feet) - feet));
    thing.wy = row + (NEARER[thing.kind] ?? 1);
    thing.z = 0;
    join(Object.assign(thing, { y: thing.wy }));
  }
}
