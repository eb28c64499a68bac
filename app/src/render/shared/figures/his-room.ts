// On which column of the strip's platform the robot stops: beside whoever he talks to, and where nothing hides him or grows out of his hat.
import { clamp } from '../../../art/kit';
import type { View } from '../../../core/records/view';
import type { Target } from '../../../core/records/view-figures';
import { lanternColumns } from '../../night/watch/lanterns';
import { mapX } from '../metrics';
import { F13 } from '../moments/holidays/set';
import { SLAY } from '../station/layout';
import { POLES } from '../station/small-props';
import { personKey, seenAt, type Who } from './aside';
import { Ground } from './ground';
import { benchAt } from './roofs';
import { POST, takeBig, takeFixed, takePosts, takePutUp } from './things';

/** Half his width, that of a paper lantern of the night, of the station's name under the canopy, and of the bench. */
export const HIM = 10;
const PAPER = 3;
const NAME = 14;
export const BENCH = 12;

/** Whoever he talks to, and that one's column: in the game, and where one sees it. Whom he has asked to tea comes to him. */
export function listener(
  { passengers, station, robot }: View,
  target: Target | null,
): { key: Who; x: number; seen: number } | null {
  if (robot?.holding === 'cup') return null;
  const at = (key: Who, { x }: { x: number }) => ({ key, x, seen: seenAt(key, mapX(x)) });
  // They still bow to each other after their talk.
  const passenger = passengers.find((one) =>
    target ? target.kind === 'passenger' && one.id === target.id : one.state === 'bow',
  );
  if (passenger) return at(personKey('passenger', passenger), passenger);
  const resident = target?.kind === 'resident' && station?.residents.find(({ id }) => id === target.id);
  return resident ? at(personKey('resident', resident), resident) : null;
}

/** Where he can't stop; posts; and what is as high as he is. */
const [solid, posts, big] = [new Ground(), new Ground(), new Ground()];

/** He goes so far aside at most, and so far for not having a post behind him, or a column of something bigger. */
const FARTHEST = 104;
const FROM_POST = 30;
const FROM_BIG = 2;
/** The longer the platform, the farther apart are two columns of the game: from so near he talks in each picture. */
const TALKS_FROM = { least: 19, most: 32 };

/** Where he stops who would like to stop at `x`. He stays at `kept` while there is room. */
export function hisRoom(view: View, x: number, target: Target | null, kept: number | null = null): number {
  solid.clear();
  takeFixed(solid, view);
  for (const lantern of lanternColumns(view)) solid.take(mapX(lantern), PAPER);
  // Of a holiday's things he takes care from beside them.
  const works = target?.kind === 'prop' && target.id !== F13.id;
  if (!works) takePutUp(solid, view);
  if (kept !== null && solid.isFree(kept, HIM)) return kept;
  if (works) return solid.near(x, HIM, { most: FARTHEST });
  const other = listener(view, target);
  posts.clear();
  takePosts(posts);
  const { first, gap } = POLES.station;
  // Those of the wires are high enough. Beside somebody there is no room for that as well.
  if (!other) for (let X = first; X < SLAY.pc1; X += gap) posts.take(X, POST);
  big.clear();
  takeBig(big, view, target?.id);
  big.take(SLAY.name, NAME);
  const bench = benchAt(view);
  if (bench) big.take(bench[0], BENCH);
  const background = (at: number) => (posts.isFree(at, HIM) ? 0 : FROM_POST) + FROM_BIG * big.covered(at, HIM);
  if (!other) return solid.near(Math.round(x), HIM, { most: FARTHEST, cost: background });
  const { least, most } = TALKS_FROM;
  const way = mapX(other.x) - x;
  const side = Math.sign(way) || 1;
  const from = Math.round(other.seen - side * clamp(Math.abs(way), least, most));
  return solid.near(from, HIM, {
    most: FARTHEST,
    cost: (at) => (Math.abs(other.seen - at) < least ? Number.POSITIVE_INFINITY : background(at)),
  });
}
