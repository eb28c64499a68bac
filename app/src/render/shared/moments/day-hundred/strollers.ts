// Who strolls at the station on the great day, in summer kimono, each around a place of their own. How they are drawn is in crowd.ts.
import { clamp, hash, round } from '../../../../art/kit';
import type { Passenger } from '../../../../core/records/view';

const look = (body: string, hair: string, outfit: string, color: string, acc?: string) => ({
  body,
  hair,
  outfit,
  color,
  acc,
});
/** What those who stroll there wear. */
const LOOKS = [
  look('adult', 'bun', 'yukata', 'navy'),
  look('child', 'pigtails', 'yukata', 'pink', 'fan'),
  look('teen', 'short', 'yukata', '#e8a040'),
  look('elder', 'bun', 'hanten', 'teal'),
  look('adult', 'long', 'yukata', 'crimson'),
  look('child', 'short', 'yukata', '#6a4ab0'),
  look('adult', 'ponytail', 'yukata', 'blue'),
  look('teen', 'bob', 'hanten', '#d86a8a'),
  look('adult', 'short', 'yukata', 'green'),
  look('elder', 'hat', 'yukata', 'plum'),
];
type Stroller = Partial<Passenger> & { id: string; x: number; anim: string };

export const MOST = LOOKS.length;
const strollers = LOOKS.map((worn, i): Stroller => ({ id: `d100|${i}`, look: worn, x: 0, anim: 'idle' }));
/** Columns at each end that they leave free, so that all are seen whole. */
const ENDS = 16;
/** Each drifts slowly so far to both sides of a place of his own, and is on foot at its right end. */
const DRIFTS = 8;
const ON_FOOT = 0.6;

export const crowdOf = (length: number): number => clamp(round(length / 40), 5, MOST);

/** Where they would like to be between these columns, before anybody makes room. */
export function strollersAt(from: number, to: number, t: number): readonly Stroller[] {
  const here = strollers.slice(0, crowdOf(to - from));
  here.forEach((who, i) => {
    const drift = Math.sin(0.13 * t + i);
    who.x = Math.round(from + ENDS + hash(3.7 * i) * (to - from - 2 * ENDS) + DRIFTS * drift);
    who.dir = Math.cos(0.13 * t + i) > 0 ? 1 : -1;
    who.anim = i % 3 === 0 ? 'wave' : drift > ON_FOOT ? 'walk' : 'idle';
  });
  return here;
}
