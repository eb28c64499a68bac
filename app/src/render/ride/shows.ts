// What the last picture of a ride shows, so that the game speaks only of what the player can see. Asked now and then, never in a frame.
import type { LifeKind } from '../../art/land';
import { H, inWide, TALL_W, W } from '../surface';
import { frame, V8 } from '../traces';
import { XING } from './crossings/state';
import { landBands } from './land/bands';
import type { Lie } from './land/chunks';

/** `view` is what the region is known for, by which the game names a stop in open country; `fields` are those behind the train. */
export type RideSight = 'crossing' | 'fields' | 'view' | 'heron' | 'farmer' | 'dog' | 'scarecrow';

/** Below this row the full window's talks and cards lie over the picture. */
const TALL_SEEN = 262;
const TRAIN_ROWS = 45;
/** An animal is seen whole. */
const EDGE = 8;

/** Nothing on a band behind the line shows through the train. */
function behindTrain(x: number, y: number): boolean {
  const { ride } = V8;
  if (!ride || y < ride.rw - TRAIN_ROWS || y > ride.rw) return false;
  const seen = ride.back ? W - x : x;
  return seen > ride.ends[0] && seen < ride.ends[1];
}

function lives(kind: LifeKind): boolean {
  const lowest = inWide ? H : TALL_SEEN;
  const { near, front, under } = landBands;
  return [near, front, under].some(({ chunks, xs, y }) =>
    chunks.some(({ dyn }, i) =>
      dyn.some(([one, cx, cy]) => {
        const [left, row] = [xs[i] + cx, y + cy];
        return one === kind && left > 0 && left < W && row < lowest && !behindTrain(left, row);
      }),
    ),
  );
}

/** The game's own animals beside the rails. */
const comesBy = (kind: string): boolean =>
  !!frame.view?.animals.some(({ id, x }) => id === kind && x > EDGE && x < TALL_W - EDGE);

/** The kind of land in a column of a band. */
function kindAt({ chunks, xs }: Lie, x: number): string | undefined {
  const i = xs.findLastIndex((left) => left <= x);
  const chunk = chunks[i];
  return chunk?.seg(Math.floor((chunk.ox + x - xs[i]) / chunk.segW));
}

/** Seen in most of the picture. */
const mostly = (there: (x: number) => boolean): boolean =>
  [0.15, 0.4, 0.65, 0.9].filter((part) => there(Math.round(part * W))).length > 2;

const HIDES_HILLS = new Set(['forest', 'mountain']);
/** What each region's view is made of: hills, or for pines in the wind the shore along the line. */
const HILLS: Readonly<Record<string, string | undefined>> = {
  local: 'terraces',
  kansai: 'tea',
  kanto: 'plain_town',
  hokuriku: 'sea',
  chugoku: 'sea',
};

function showsView(region: string): boolean {
  const { mid, near } = landBands;
  if (region === 'fuji') return true;
  if (region === 'shonan') return mostly((x) => kindAt(near, x) === 'coast');
  return mostly((x) => kindAt(mid, x) === HILLS[region] && !HIDES_HILLS.has(kindAt(near, x) ?? ''));
}

export function rideShows(sight: RideSight, region = ''): boolean {
  if (sight === 'view') return showsView(region);
  if (sight === 'fields') return mostly((x) => kindAt(landBands.near, x) === 'rice');
  if (sight === 'crossing') return XING.x !== null && XING.x > 0 && XING.x < W;
  return lives(sight) || comesBy(sight);
}
