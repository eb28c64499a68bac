// People and animals of the near fields are drawn on the finished land: whoever would stand in a tree or on a roof that rises before them
// walks a few steps aside. So does a boat behind the pines of its shore.
import { abs } from '../brush';
import type { Stretch } from '../stretch';
import type { LandLife, LifeKind } from '../types';
import { isOpen } from './openings';

/** Columns to either side that they take up; a walker paces to and fro. */
const ROOM: Partial<Record<LifeKind, readonly [left: number, right: number]>> = {
  walker: [9, 18],
  farmer: [5, 6],
  fisher: [5, 6],
  cat: [6, 6],
  dog: [6, 6],
  fox: [8, 8],
  tanuki: [7, 7],
  boar: [8, 8],
  monkey: [7, 7],
  deer: [9, 9],
  heron: [10, 10],
  crane: [10, 10],
  // It rides at anchor, a little to and fro.
  boat: [7, 21],
};
const [STEP, FARTHEST] = [5, 45];

/** Notes what rises from a row in the midst of the fields. */
export function risesAt({ stands }: Stretch, from: number, to: number, foot: number, rows: number): void {
  stands.push([from, to, foot, foot - rows]);
}

export function stepAside(L: Stretch): void {
  const { ox, w, dyn, stands, kindAt } = L;
  const isFree = ([kind, , y]: LandLife, X: number) => {
    const [left, right] = ROOM[kind]!;
    return !stands.some(([from, to, foot, top]) => foot >= y && top < y && X + right > from && X - left < to);
  };
  for (const life of dyn) {
    const [kind, x] = life;
    // The neighbour moves its own.
    if (!ROOM[kind] || x < 0 || x >= w) continue;
    const home = kindAt(ox + x);
    for (let k = 0; abs(k) <= FARTHEST; k = k > 0 ? -k : STEP - k) {
      const X = ox + x + k;
      if (x + k < 0 || x + k >= w || kindAt(X) !== home || (k && isOpen(X, 9)) || !isFree(life, X)) continue;
      life[1] = x + k;
      break;
    }
  }
}
