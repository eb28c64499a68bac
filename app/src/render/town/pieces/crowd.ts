// How the people of a town's crowd behave, in the full window and in the strip: who stands and chats, which step of their walk they
// are at, and the umbrella over the small figures that have none of their own.
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { darker } from '../../scenery/shades';
import { type Coming, coming } from '../../shared/coming';

/** Two neighbours in the list form a pair, and some pairs stand and chat. */
export const crowdStill = (i: number): boolean => hash(5.13 * (i >> 1) + 0.7) < 0.22;

export interface CrowdMember {
  /** Pixels a second. */
  sp: number;
  dir: number;
}

/** The frame of a member: 0 to 5 walk, 6 to 9 talk, gesture, nod and laugh. Who stands faces the partner. */
export function crowdF(member: CrowdMember, t: number, i: number): number {
  if (!crowdStill(i)) return Math.floor(0.6 * member.sp * t + i) % 6;
  member.dir = i % 2 ? -1 : 1;
  const p = (0.7 * t + 1.3 * i) % 8;
  if (p < 3) return 6 + (Math.floor(4 * t + i) % 2);
  return p < 5 ? 7 : p < 6.5 ? 8 : 9;
}

/** How much is seen of each member in the street where they were last. */
export interface Present {
  street: string;
  of: readonly Coming[];
}
export const nobodyYet = (most: number): Present => ({
  street: '',
  of: Array.from({ length: most }, () => ({ k: 0, t: Number.NaN })),
});

/** Before any of them is asked for: in another street all are there at once. */
export function inStreet(present: Present, street: string): void {
  if (present.street === street) return;
  present.street = street;
  for (const one of present.of) one.t = Number.NaN;
}

/** Through the day a crowd grows and shrinks to `n`: each comes and goes by himself, in 2 to 8 seconds. */
export const seenOf = ({ of }: Present, i: number, n: number, t: number): number =>
  coming(of[i], i < n, t, 2 + 6 * hash(2.9 * i));

const CLOTHS = ['#c8463a', '#3a62b0', '#e8c060', '#8a4ab0'];

/** A small umbrella above a walker, its tip on row `top`. */
export function umbrella(ctx: Ctx, cx: number, top: number, i: number): void {
  const cloth = CLOTHS[i % 4];
  oval(ctx, cx, top + 2, 6, 2, cloth);
  R(ctx, cx - 6, top + 2, 13, 1, darker(cloth, 0.3));
  R(ctx, cx, top + 3, 1, 5, '#5a3a22');
  P(ctx, cx, top, '#2a2226');
}
