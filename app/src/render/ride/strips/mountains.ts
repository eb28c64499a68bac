// The mountains behind the first three destinations of the line.
import { hash2, hex, type Triple } from '../../../art/kit';
import { drift } from '../../../art/land/brush';
import { relief } from '../../../art/land/relief';
import type { Surface } from '../../../art/surface';
import { imgFill } from '../../scenery';
import { angle, bump, SW } from './kit';

export type Destination = 'market' | 'harbor' | 'onsen';

const { sin, floor } = Math;
type Ridge = (X: number, u: number) => number;

/** The far ridge's top and, where there is one, the near ridge's. */
const RIDGES: Readonly<Record<Destination, readonly [far: Ridge, near?: Ridge]>> = {
  market: [
    (X, u) => 46 + 8 * sin(2 * u + 1) + 5 * sin(5 * u + 0.3) - 30 * bump(X, 110, 24),
    (_X, u) => 64 + 5 * sin(3 * u + 1) + 3 * sin(9 * u + 2),
  ],
  harbor: [(X) => 70 - 9 * bump(X, 50, 34) - 7 * bump(X, 160, 12) - 11 * bump(X, 300, 22) - 4 * bump(X, 210, 8)],
  onsen: [
    (X, u) => {
      const waves = 12 * sin(2 * u + 0.5) + 7 * sin(5 * u + 1.3) + 3 * sin(13 * u);
      const top = 30 + waves - 26 * bump(X, 110, 20) - 20 * bump(X, 270, 16);
      // The highest peaks are pressed a little, or the strip would cut them off.
      return top < 16 ? 16 - 0.42 * (16 - top) : top;
    },
    (_X, u) => 54 + 7 * sin(3 * u + 2) + 4 * sin(8 * u),
  ],
};

/** Where the haze at the foot begins, and how soon it hides light and shade. */
const HAZE_FROM = 46;
const HAZE_ROWS = 12;

const NEAR = hex('#6a84b4');
const NEAR_DARK = hex('#5a729e');
const FAR = hex('#8a9ccc');
const FAR_LIT = hex('#a8b6de');
/** Between both: what the haze leaves of them at the foot. */
const FAR_LOW = hex('#99a9d5');
const SNOW = hex('#c8d4ec');
const SNOW_LIT = hex('#f0f4fc');

/** Where the near range's woods are dense; it joins at the strip's ends. */
const woods = (X: number, Y: number) => mixed(drift(X, 2 * Y), drift(X - SW, 2 * Y), X / SW);
const mixed = (a: number, b: number, share: number) => a + (b - a) * share;

/** Wider than half a mountain. */
const BEYOND = 100;

/** How deep the snow lies on a summit. */
function snowOn(dest: Destination, season: string, X: number, ridge: number): number {
  const high = dest === 'market' ? bump(X, 110, 24) > 0.3 : dest === 'onsen' && ridge < 24;
  return high && season !== 'summer' ? 9 : 0;
}

export function paintMountains(far: Surface, dest: Destination, season: string): void {
  const [farRidge, nearRidge] = RIDGES[dest];
  const at = (X: number) => floor(farRidge((X + SW) % SW, angle((X + SW) % SW)));
  // A mountain that crosses the strip's end is one on both sides.
  const { lit, snow } = relief(
    Array.from({ length: SW + 2 * BEYOND }, (_, i) => at(i - BEYOND)),
    1,
  );
  const columns = Array.from({ length: SW }, (_, X) => {
    const r1 = at(X);
    const cap = snow(X + BEYOND, snowOn(dest, season, X, r1));
    return {
      r1,
      r2: nearRidge ? floor(nearRidge(X, angle(X))) : Number.POSITIVE_INFINITY,
      line: r1 + (season === 'winter' ? Math.max(cap, snow(X + BEYOND, 5) + 2) : cap),
    };
  });
  // The harbor's hills stand on the horizon of the sea.
  const foot = dest === 'harbor' ? 70 : far.height - 1;
  imgFill(far.getContext(), SW, far.height, (X, Y): Triple | null => {
    const { r1, r2, line } = columns[X];
    if (Y < r1 || Y > foot) return null;
    if (Y >= r2) return woods(X, Y) > 0.58 ? NEAR_DARK : NEAR;
    const sunny = lit(X + BEYOND, Y);
    if (Y < line) return sunny ? SNOW_LIT : SNOW;
    const haze = (Y - HAZE_FROM) / HAZE_ROWS;
    if (dest !== 'harbor' && haze > 0 && (haze >= 1 || hash2(X >> 1, Y) < haze)) return FAR_LOW;
    return sunny ? FAR_LIT : FAR;
  });
}
