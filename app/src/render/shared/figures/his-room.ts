// On which column of the strip's platform the robot stops: where nothing hides him or grows out of his hat.
import type { View } from '../../../core/records/view';
import type { Target } from '../../../core/records/view-figures';
import { lanternColumns } from '../../night/watch/lanterns';
import { mapX } from '../metrics';
import { F13 } from '../moments/holidays/set';
import { SLAY } from '../station/layout';
import { POLES } from '../station/small-props';
import { cheapest, Ground } from './ground';
import { benchAt } from './roofs';
import { POST, takeBig, takeFixed, takeLow, takePosts, takePutUp } from './things';

/** Half his width, that of whoever is with him, of a paper lantern of the night, of the station's name under the canopy, and of the bench. */
export const HIM = 10;
const OTHER = 8;
const PAPER = 3;
const NAME = 14;
export const BENCH = 12;

/** Where he can't stop; posts; what is as high as he is; and what hides a cat beside him. */
const [solid, posts, big, low] = [new Ground(), new Ground(), new Ground(), new Ground()];

/** He goes so far aside at most, and so far for not having a post behind him, or a column of something bigger. */
const FARTHEST = 104;
const FROM_POST = 30;
const FROM_BIG = 2;
/** What he would rather not have behind him. */
function takeBackground(view: View, target: Target | null): void {
  takePosts(posts);
  const { first, gap } = POLES.station;
  // Those of the wires are high enough.
  for (let X = first; X < SLAY.pc1; X += gap) posts.take(X, POST);
  takeBig(big, view, target?.id);
  big.take(SLAY.name, NAME);
  const bench = benchAt(view);
  if (bench) big.take(bench[0], BENCH);
}

/** Past the platform's end stands a food stall, as high as he is. */
const BEFORE_STALL = 18;
export const lastColumn = (): number => SLAY.pc1 - BEFORE_STALL;

function against(at: number, half = HIM): number {
  if (at > lastColumn() || !solid.isFree(at, half)) return Number.POSITIVE_INFINITY;
  return (posts.isFree(at, half) ? 0 : FROM_POST) + FROM_BIG * big.covered(at, half);
}

/**
 * Where he stops who would like to stop at `x`; he stays at `kept` while there is room. `other`: so far to the right of him, or to the left, there
 * has to be room for somebody else.
 */
export function hisRoom(view: View, x: number, target: Target | null, kept: number | null = null, other = 0): number {
  for (const one of [solid, posts, big, low]) one.clear();
  takeFixed(solid, view);
  if (target?.id === 'cat') takeLow(low, view);
  for (const lantern of lanternColumns(view)) solid.take(mapX(lantern), PAPER);
  // Of a holiday's things he takes care from beside them.
  const works = target?.kind === 'prop' && target.id !== F13.id && !other;
  if (!works) takePutUp(solid, view);
  if (kept !== null && solid.isFree(kept, HIM)) return kept;
  if (!works) takeBackground(view, target);
  const beside = (at: number) => (low.isFree(at, OTHER) ? against(at, OTHER) : Number.POSITIVE_INFINITY);
  const cost = (at: number) => (other ? (against(at) + beside(at + other)) / 2 : against(at));
  return cheapest(Math.round(x), FARTHEST, cost);
}
