// Strollers spread over the whole length of the strip's street: each keeps a little farther from others than his own way would have him. Two who
// meet walk quickly past each other.
import { clamp } from '../../../art/kit';
import { W } from '../../surface';
import { comes, type Figure, type Member, RUN_OUT } from './people';

/** Up to `by` columns he keeps from each who is within `to` of him, and `most` in all; two pass each other over the last `meet` columns. */
const AIR = { by: 6, meet: 8, to: 50, most: 18 };
/** Columns a second by which that changes where somebody comes or goes. */
const GIVES_WAY = 30;

/** Of each kind how much room it wants. */
const WANTS: Readonly<Record<string, number | undefined>> = { robot: 2.5, tf: 1, pax: 1.5, tc: 1, tr: 1 };

const moves = (figure: Figure): figure is Member => 'stands' in figure && !figure.stands;
/** Cyclists ride past all but the robot as they are. */
const heeds = (one: Figure, other: Figure): boolean => one.kind !== 'cy' || other.kind === 'robot';
/** Who comes into the street or leaves it wants none yet. */
function wants({ kind, x, al }: Figure): number {
  const most = WANTS[kind] ?? 0;
  return most && kind !== 'robot' ? most * Math.min(al, clamp((W + RUN_OUT - x) / RUN_OUT, 0, 1)) : most;
}

const moved = new WeakMap<Figure, number>();
const wanted: number[] = [];
let last = Number.NaN;

/** `x0`: where the street begins; `anew`: nobody has seen it before. */
export function spreadOut(list: readonly Figure[], x0: number, t: number, anew: boolean): void {
  const dt = t - last;
  const most = !anew && dt >= 0 && dt < 1 ? GIVES_WAY * dt : Number.POSITIVE_INFINITY;
  last = t;
  for (let i = 0; i < list.length; i++) {
    const one = list[i];
    let push = 0;
    for (let j = 0; j < list.length && moves(one); j++) {
      const from = one.x - list[j].x;
      const far = Math.abs(from);
      if (far < AIR.to && heeds(one, list[j]))
        push += clamp(from / AIR.meet, -1, 1) * (1 - far / AIR.to) * wants(list[j]);
    }
    wanted[i] = clamp(AIR.by * push, -AIR.most, AIR.most);
  }
  for (let i = 0; i < list.length; i++) {
    const one = list[i];
    if (!moves(one)) continue;
    const now = moved.get(one) ?? 0;
    const step = one.kind === 'cy' ? 2 * most : most;
    const next = now + clamp(wanted[i] - now, -step, step);
    moved.set(one, next);
    one.x += next;
    one.al = Math.min(one.al, comes(one.x, x0));
  }
}
