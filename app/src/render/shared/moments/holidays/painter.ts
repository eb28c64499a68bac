// The holiday's things on the platform, whichever holiday it is.
import { type ChorePainter, chShadow } from '../../station/chores/kit';
import { hanami, setsubun, tanabata } from './first-half';
import { obon, omisoka, shichigosan, tsukimi } from './second-half';
import { F13, type HolidaySet } from './set';

/**
 * The imported names are the keys and must match what F13.f holds; an empty or unknown name finds
 * no set and paints nothing.
 */
const SETS = new Map<string, HolidaySet>(
  Object.entries({ setsubun, hanami, tanabata, obon, tsukimi, shichigosan, omisoka }),
);

export const holiday: ChorePainter = {
  still(ctx, entry, X, Y, t) {
    // While k is below 0 people are still stepping aside. A canvas ignores a negative alpha, so it
    // is held at 0.
    ctx.globalAlpha = Math.max(0, F13.k);
    chShadow(ctx, X, Y + 1, 34);
    SETS.get(F13.f)?.still?.(ctx, entry, X, Y, t);
    ctx.globalAlpha = 1;
  },
  moving(ctx, entry, X, Y, t) {
    ctx.globalAlpha = Math.max(0, F13.k);
    SETS.get(F13.f)?.moving?.(ctx, entry, X, Y, t);
    ctx.globalAlpha = 1;
  },
  light(entry, X, Y, t) {
    // Light waits until all is set out; setOut caps k at exactly 1.
    if (F13.lit && F13.k === 1) SETS.get(F13.f)?.light?.(entry, X, Y, t);
  },
};
