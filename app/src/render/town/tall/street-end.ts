// The robot at the ends of the full window's streets. Where the land goes on beside the scene he would be cut in two there: he comes into sight
// at the first column at which he is whole, and is gone before he has left it.
import { clamp } from '../../../art/kit';
import { widerThanScene } from '../../page/box';
import { TALL_W } from '../../surface';

/** So far outside the scene he sets out, until this column he is on his way in, and here he is whole. */
const OUT = 16;
const ENTERS = 32;
const WHOLE = 15;
/** Over so many columns he appears, or is gone. */
const APPEARS = 12;

const fromEnd = (x: number) => Math.min(x, TALL_W - x);

export function insideScene(x: number): number {
  if (!widerThanScene() || fromEnd(x) >= ENTERS) return x;
  const at = WHOLE + ((ENTERS - WHOLE) * Math.max(0, fromEnd(x) + OUT)) / (ENTERS + OUT);
  return x < TALL_W / 2 ? at : TALL_W - at;
}

/** How much is seen of him on his way in, or when he `leaves`. */
export function shareSeen(x: number, leaves: boolean): number {
  if (!widerThanScene()) return fromEnd(x) > -OUT ? 1 : 0;
  return clamp((fromEnd(x) - (leaves ? WHOLE : -OUT)) / APPEARS, 0, 1);
}
