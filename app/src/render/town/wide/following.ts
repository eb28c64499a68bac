// Who walks the same way along the strip's street: nobody goes along right behind or inside another. He hangs back a little, and once his own
// pace has brought him past he hurries on.
import type { Figure } from './people';

/** Columns between two who go the same way, and behind the robot with his broad pack. */
const APART = 21;
const BEHIND_HIM = 32;
/** So far past somebody his own pace has to bring him before he overtakes. */
const PASSES = 9;
/** Two so many rows apart don't hide each other. */
const ROWS = 12;

/** Where those who walk were seen in the last frame. */
const walkers: { who: Figure | null; x: number; wy: number; dir: number }[] = [];
let count = 0;
export const nobodyWalks = (): void => {
  count = 0;
};

export function walksThere(who: Figure): void {
  walkers[count] ??= { who: null, x: 0, wy: 0, dir: 1 };
  const walker = walkers[count++];
  walker.who = who;
  walker.x = who.x;
  walker.wy = who.wy;
  walker.dir = who.dir;
}

/** How many columns from his own place he wants to walk who is seen `aside` from it. */
export function keepsBehind(figure: Figure, aside: number): number {
  const { x, wy, dir, k } = figure;
  let wanted = 0;
  for (let i = 0; i < count; i++) {
    const other = walkers[i];
    if (other.who === figure || other.dir !== dir || Math.abs(other.wy - wy) > ROWS) continue;
    const ahead = (other.x - x - aside) * dir;
    const past = (x - other.x) * dir;
    if (ahead < 0 || (ahead === 0 && k < other.who!.k) || past > PASSES) continue;
    wanted = Math.min(wanted, -past - (other.who!.kind === 'robot' ? BEHIND_HIM : APART));
  }
  return wanted * dir;
}
