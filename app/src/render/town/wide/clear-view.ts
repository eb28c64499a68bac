// Where the robot stops in a town's street he stands clear of trees, lamps and banners along its near edge: a step aside, and he is seen.
import { W } from '../../surface';
import type { StreetPicture } from './picture';

/** From above his feet to his hat. */
const HALF = 9;
const TOP = 32;
const BOTTOM = 3;
/** A banner's cloth is waved over the picture: its width and height. */
const CLOTH = { w: 6, h: 20 };
/** So many of his pixels may be hidden, and so far he steps. */
const HARDLY = 20;
const FARTHEST = 26;

/** How much of him is hidden at column X. */
function hiddenAt({ fg, kit, dy }: StreetPicture, X: number, feet: number): number {
  const { px, width } = fg.c;
  let n = 0;
  for (let y = Math.max(0, feet - TOP); y < feet - BOTTOM; y++) {
    for (let x = X - HALF; x <= X + HALF; x++) if (px[y * width + x] >>> 24 > 127) n++;
  }
  for (const [x, y] of kit.flags) {
    const beside = x + CLOTH.w < X - HALF || x > X + HALF;
    if (!beside && y + dy < feet - BOTTOM && y + dy + CLOTH.h > feet - TOP) n += CLOTH.w * CLOTH.h;
  }
  return n;
}

function nearestFree(street: StreetPicture, X: number, feet: number): number {
  let best = X;
  let least = hiddenAt(street, X, feet);
  for (let step = 2; step <= FARTHEST && least > HARDLY; step += 2) {
    for (const at of [X - step, X + step]) {
      if (at < HALF || at >= W - HALF) continue;
      const hidden = hiddenAt(street, at, feet);
      if (hidden >= least) continue;
      best = at;
      least = hidden;
    }
  }
  return best;
}

const last = { key: '', X: 0, feet: 0, free: 0 };

/** The column at which he can be seen, near the one where the game has him. */
export function clearView(street: StreetPicture, X: number, feet: number): number {
  if (last.key !== street.key || last.X !== X || last.feet !== feet) {
    Object.assign(last, { key: street.key, X, feet, free: nearestFree(street, X, feet) });
  }
  return last.free;
}
