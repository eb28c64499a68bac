// How far the home station has come back to life: eight stages from abandoned (0) to festive (7), and what they mean for a picture.
import { CONFIG } from '../../../../core/config';
import type { View } from '../../../../core/records/view';

export { round } from '../../../../art/kit';

/** How much of the wild is left at each stage. */
export const WILD = [1, 0.8, 0.55, 0.3, 0.16, 0.08, 0.04, 0] as const;

/** At first nobody but the robot and the spirits is here: houses are dark and boarded up. */
export const isForsaken = (stage: number): boolean => stage <= 0;

/** The view's stage, or −1 while there is none: then everything looks as if nothing ever changed. */
export function rev21Sg({ station }: Pick<View, 'station'>): number {
  const rev = station?.rev;
  if (!CONFIG.REVIVE21 || !rev) return -1;
  return Math.max(0, Math.min(7, Math.trunc(rev.stage) || 0));
}

/** A number of its own for each building. */
export function rev21Seed(id: string): number {
  let sum = 0;
  for (let i = 0; i < id.length; i++) sum += id.charCodeAt(i) * (i + 1);
  return sum;
}
