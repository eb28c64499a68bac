// What comes again and again along the line: a level crossing in every third stretch, and a small station in the one after it.
import { clamp, hash, round } from '../../../art/kit';
import { wrap } from '../../../core/wrap';
import { W } from '../../surface';

/** Pixels of line after which its pattern begins anew. */
export const EVP = 2400;
export const STATION_W = 230;
export const BRIDGE_W = 170;

const third = (n: number) => wrap(n, 3);

/** Left columns of what is in view; a crossing is told long before, for its bells. */
const TEV = { xing: null as number | null, st: null as number | null };

/** `beside`: so many columns are in view on either side of the picture, too. */
export function trackEvents(d: number, beside = 0): typeof TEV {
  TEV.xing = TEV.st = null;
  const now = Math.floor(d / EVP);
  for (let n = now - 1; n <= now + 1; n++) {
    if (third(n) === 0) {
      const x = EVP * n + 300 + round((hash(2.71 * n) - 0.5) * 160) - d;
      if (x > -40 - beside && x < W + 700) TEV.xing = round(x);
    } else if (third(n) === 1) {
      const x = EVP * n + 1020 - d;
      if (x > -STATION_W - 30 - beside && x < W + 20 + beside) TEV.st = round(x);
    }
  }
  return TEV;
}

/** Ranges of the picture kept free of something; what isn't there is null. */
export type Free = readonly (readonly [x0: number, x1: number] | null)[];

export const within = (x: number, free: Free, margin: number): boolean =>
  free.some((range) => range && x > range[0] - margin && x < range[1] + margin);

/** Columns over which something fades that would come into such a range. */
const FADES = 10;
/** How much is seen of something that keeps so many columns before and behind each range, 0 to 1. */
export const clearOf = (x: number, free: Free, before: number, behind = before): number =>
  free.reduce(
    (seen, range) =>
      range ? Math.min(seen, clamp(Math.max(range[0] - before - x, x - range[1] - behind) / FADES, 0, 1)) : seen,
    1,
  );
