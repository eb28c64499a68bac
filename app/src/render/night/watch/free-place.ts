// Where there is room for a guest of the night: near the robot, a body's width from everybody, beside a lantern rather than before the
// station's things.
import type { View } from '../../../core/records/view';
import { asideOf, personKey } from '../../shared/figures/aside';
import { shownColumn } from '../../shared/figures/columns';
import { placeRobot } from '../../shared/figures/robot-place';
import { mapX } from '../../shared/metrics';
import { F13 } from '../../shared/moments/holidays/set';
import { choreColumn, isChoreProp } from '../../shared/station/chores/table';
import { SLAY, stationOf } from '../../shared/station/layout';
import { propX } from '../../shared/station/site-things';
import { inWide, W } from '../../surface';
import { F22H, VR } from '../../traces';
import { round } from './places';

const { abs, max, min } = Math;

/** From the robot's middle to a guest's: the most, the least, and what one or another likes best. */
const REACH = 150;
const NEAREST = 36;
const BEST = [40, 84] as const;
/** From others, and from the second guest. */
const OTHERS = 24;
const GUEST = 42;
const STEP = 3;
/** Half a guest, and the waiting room at the platform's end. */
const HALF = 14;
/** In the full window the letter box stands at the left end. */
const FIRST = 26;
const AT_END = 62;

const columnOf = (who: { x: number }) => (inWide ? mapX(who.x) : shownColumn(who));
/** The robot's; the middle of the picture while he is away. */
export function robotColumn(view: View): number {
  if (view.robot) return inWide ? placeRobot(view, view.robot).x : shownColumn(view.robot);
  return VR.on ? VR.x + VR.w / 2 : W / 2;
}

/** How far whoever stands at `at` reaches into the room that a guest at X needs, 0..1. */
const reaches = (X: number, at: number, room: number) => max(0, 1 - abs(X - at) / room);

type Figure = { id?: string; x: number; anim?: string; ent?: number };
const stands = ({ anim, ent }: Figure) => !((ent ?? 0) > 0 || anim?.startsWith('walk'));

function nearest(X: number, list: readonly Figure[] | undefined, kind?: 'passenger' | 'resident'): number {
  let most = 0;
  for (const who of list ?? []) {
    const aside = inWide && kind ? asideOf(personKey(kind, who)) : 0;
    if (stands(who)) most = max(most, reaches(X, columnOf(who) + aside, OTHERS));
  }
  return most;
}

/** Those who walk by don't count. */
const people = (X: number, { passengers, station }: View): number =>
  max(
    nearest(X, passengers, 'passenger'),
    nearest(X, station?.residents, 'resident'),
    nearest(X, station?.yokaiFriends),
  );

const HOLIDAY = 36;
/** Half the width of a vegetable bed, and of other things at which he works. */
const BED = 18;

/** Things behind a guest blur his outline. */
function things(X: number, view: View): number {
  let sum = 0;
  for (const { y, x } of view.animals ?? []) if (y == null) sum += reaches(X, inWide ? mapX(x) : x, 16);
  for (const thing of view.pickups) sum += reaches(X, inWide ? mapX(thing.x) : thing.x, 16);
  // A holiday's things stand at the left before the line.
  if (!inWide) return F13.f ? sum + 4 * reaches(X, HOLIDAY, 32) : sum;
  if (F22H.box) sum += reaches(X, F22H.box[0] + 5, 18);
  for (const { id, x, beds } of stationOf(view).props) {
    const big = isChoreProp(id);
    const room = big ? 16 + BED * (beds?.length || 1) : 18;
    const reach = reaches(X, big ? choreColumn(id, x) : propX(id, x), room);
    // People sit at the table.
    sum += id === 'tea_table' ? 8 * reach : reach;
  }
  return sum;
}

/** A lantern lights whoever stands beside it; nobody stands in one. */
function lanterns(X: number, view: View): number {
  let best = 0;
  for (const x of view.n20!.xs) {
    const away = abs(X - (inWide ? mapX(x) : x));
    if (away < HALF + 2) return 4;
    if (away < 28) best = -0.6;
  }
  return best;
}

/** `likes`: where the guest would stand if all were free. */
const cost = (X: number, view: View, likes: number): number =>
  abs(X - likes) / 60 + 12 * people(X, view) + things(X, view) + lanterns(X, view);

/** The best column now; `other` is the second guest's, `taste` 0..1 says on which side of the robot he would like to stand, and how near. */
export function freePlace(view: View, other: number | null, taste: number, from?: number): number {
  const him = robotColumn(view);
  const far = BEST[0] + (BEST[1] - BEST[0]) * ((2 * taste) % 1);
  // Whoever makes room for him doesn't run across his way.
  const left = from === undefined ? taste < 0.5 : from < him;
  const likes = him + (left ? -far : far);
  const last = min(him + REACH, inWide ? min(SLAY.pc1 - AT_END, VR.on ? VR.x + VR.w : W) - HALF : W - HALF);
  // He may be far beyond the platform: then they wait at its end, beside each other.
  const first = min(last - 2 * GUEST, max(him - REACH, inWide ? max(SLAY.pc0, VR.on ? VR.x : 0) + HALF : FIRST));
  let [best, least] = [min(last, him - NEAREST), Number.POSITIVE_INFINITY];
  for (let X = first; X <= last; X += STEP) {
    if (abs(X - him) < NEAREST) continue;
    const sum = cost(X, view, likes) + (other === null ? 0 : 20 * reaches(X, other, GUEST));
    if (sum >= least) continue;
    least = sum;
    best = X;
  }
  return round(best);
}

/** Nobody has come too near, and the robot hasn't gone far away. */
export function staysFree(view: View, X: number): boolean {
  const away = abs(X - robotColumn(view));
  if (away < NEAREST - 3 || (away > REACH + 20 && !view.robot?.anim.startsWith('walk'))) return false;
  return people(X, view) < 0.5;
}

/** Nobody and nothing of size stands there. */
export const hasRoom = (view: View, X: number): boolean =>
  people(X, view) === 0 && things(X, view) < 0.5 && lanterns(X, view) < 1;
