// The rare event that the strip shows: which it is, for how long it has been seen, and how far it has faded in or out.
import { clamp } from '../../../../art/kit';
import type { View } from '../../../../core/records/view';
import { RARE } from '../../../traces';

/** The game's names for what has another one here. */
const RARE_ALIAS: Readonly<Record<string, string | undefined>> = {
  merchant: 'trader',
  famous: 'celeb',
  rainbow2: 'rainbow',
  double_rainbow: 'rainbow',
  stars: 'meteors',
  shooting_stars: 'meteors',
};

/** Runs before any scene of the strip is painted. */
export function rareSync({ rare, t }: Pick<View, 'rare' | 't'>): void {
  // Whoever draws the famous passenger in this frame says anew where he sits.
  RARE.win = null;
  if (!rare) {
    RARE.id = RARE.src = null;
    return;
  }
  const id = (Object.hasOwn(RARE_ALIAS, rare.id) && RARE_ALIAS[rare.id]) || rare.id;
  if (id !== RARE.id) RARE.t0 = t;
  RARE.id = id;
  RARE.src = rare;
  RARE.t = Math.max(0, t - RARE.t0);
  RARE.p = rare.t <= 1 ? rare.t : 0;
}

const FADES_IN = 3;
const FADES_OUT = 0.08;

/** How much of it is to be seen, from 0 to 1. */
export const rareK = (): number =>
  RARE.id ? Math.min(1, RARE.t / FADES_IN) * clamp((1 - RARE.p) / FADES_OUT, 0, 1) : 0;
