// How much experience each of the robot's levels takes. Each level costs a little more than the one before.
import { CONFIG } from '../../../core/config';

interface Curve {
  base: number;
  step: number;
}

/** The experience at which a level begins. */
export const xpAt = (lv: number, { base, step }: Curve = CONFIG.LVL) =>
  (lv - 1) * base + (step * (lv - 1) * (lv - 2)) / 2;

export function lvlOf(xp: number, curve: Curve = CONFIG.LVL): number {
  let lv = 1;
  while (lv < CONFIG.LVL.max && xpAt(lv + 1, curve) <= xp) lv++;
  return lv;
}
