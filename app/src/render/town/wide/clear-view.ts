// Where the robot stops in a town's street he is seen at once: a few steps from where the game has him he stands clear of trees, lamps and
// banners along its near edge, and before no shopkeeper's face.
import { W } from '../../surface';
import { TQB } from '../../traces';
import type { Figure } from './people';
import type { StreetPicture } from './picture';
import { STLB, STLW, STLX } from './stalls';

/** From above his feet to his hat. */
const HALF = 9;
const TOP = 32;
const BOTTOM = 3;
/** A banner's cloth is waved over the picture: its width and height. */
const CLOTH = { w: 6, h: 20 };
/** A post this near to him catches the eye before he does; lower things don't. */
const NEAR = 20;
const POST = 14;
const FARTHEST = 60;

/** What a pixel over him costs, a post beside him, a column of a booth or of a shop's goods behind him, and a step. */
const COST = { hidden: 1, post: 25, booth: 12, goods: 3, keeper: 40, step: 1 };

/** How much of him is hidden at column X, and how many posts stand beside him. */
function behindThings({ fg, kit, dy }: StreetPicture, X: number, feet: number): number {
  const { px, width } = fg.c;
  let cost = 0;
  for (let x = Math.max(0, X - NEAR); x <= Math.min(width - 1, X + NEAR); x++) {
    let n = 0;
    for (let y = Math.max(0, feet - TOP); y < feet - BOTTOM; y++) if (px[y * width + x] >>> 24 > 127) n++;
    cost += Math.abs(x - X) <= HALF ? COST.hidden * n : n > POST ? COST.post : 0;
  }
  for (const [x, y] of kit.flags) {
    const beside = x + CLOTH.w < X - HALF || x > X + HALF;
    if (!beside && y + dy < feet - BOTTOM && y + dy + CLOTH.h > feet - TOP) cost += COST.hidden * CLOTH.w * CLOTH.h;
  }
  return cost;
}

const overlap = (X: number, from: number, to: number) => Math.max(0, Math.min(X + HALF, to) - Math.max(X - HALF, from));

function beforeShops({ kit }: StreetPicture, X: number): number {
  const stalls = STLX.reduce(
    (sum, from, i) => sum + (STLB[i] ? COST.booth : COST.goods) * overlap(X, from, from + STLW[i]),
    0,
  );
  const board = TQB.on ? COST.goods * overlap(X, TQB.x, TQB.x + TQB.w) : 0;
  return stalls + board + COST.keeper * kit.traders.filter(([x]) => Math.abs(x - X) < 2 * HALF).length;
}

function clearest(street: StreetPicture, X: number, feet: number): number {
  let best = X;
  let least = Number.POSITIVE_INFINITY;
  for (let step = 0; step <= FARTHEST; step += 2) {
    for (const at of step ? [X - step, X + step] : [X]) {
      if (at < HALF || at >= W - HALF) continue;
      const cost = behindThings(street, at, feet) + beforeShops(street, at) + COST.step * step;
      if (cost >= least) continue;
      best = at;
      least = cost;
    }
  }
  return best;
}

const last = { key: '', X: 0, feet: 0, stalls: 0, board: 0, free: 0 };

/** The column at which he can be seen, near the one where the game has him. */
export function clearView(street: StreetPicture, X: number, feet: number): number {
  const stalls = STLX.length;
  const board = TQB.on ? TQB.x : 0;
  const known = last.key === street.key && last.X === X && last.feet === feet;
  if (!known || last.stalls !== stalls || last.board !== board) {
    Object.assign(last, { key: street.key, X, feet, stalls, board, free: clearest(street, X, feet) });
  }
  return last.free;
}

/** Beyond so many steps he turns to what he came for. */
const TURNS = 8;

/** Moves him there. */
export function standClear(street: StreetPicture, robot: Figure): void {
  const X = robot.x;
  robot.x = clearView(street, X, robot.wy);
  if (Math.abs(robot.x - X) > TURNS) robot.dir = robot.x < X ? 1 : -1;
}
