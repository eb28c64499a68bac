// What the game puts into the full window's streets around the robot: his own stall with its customer, the person of a story, and the small
// things that lie about there.
import type { StallView, View } from '../../../core/records/view';
import { personInTown } from '../../shared/moments/holidays/person';
import { stall14Push } from '../own-stall/entries';
import type { TownFigure } from '../wide/people';

export type StallThing = TownFigure & { y: number };

/** Rows by which each stands nearer than the robot. */
const NEARER: Readonly<Record<string, number | undefined>> = { st14: 3, cu14: 6, arc13: 2, caller: 2 };
/** The last column of the game at which table and customer are still in the picture. */
const LAST = 122;

/** By how much all of it is moved into the picture: in the strip, whose streets are longer, he may have chosen a place farther on. */
export const stallShift = (stall: StallView | null | undefined): number => (stall ? Math.min(0, LAST - stall.x) : 0);

/** Those of the last street that was drawn. */
export const things: TownFigure[] = [];

/** Hands over what stands there, with its row; `feet` is the robot's. */
export function stallThings(view: View, feet: number, join: (thing: StallThing) => void): void {
  const shift = stallShift(view.town?.stall);
  things.length = 0;
  stall14Push(view, things, (x) => x);
  const person = personInTown(view);
  if (person) things.push(person);
  for (const thing of things) {
    if (thing.kind !== 'fd14') thing.x += shift;
    thing.wy = feet + (NEARER[thing.kind] ?? 1);
    thing.z = 0;
    join(Object.assign(thing, { y: thing.wy }));
  }
}
