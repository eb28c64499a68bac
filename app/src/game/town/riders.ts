// Passengers of the robot's train in a town: a few are seen getting off as he arrives, and getting in before the ride. In the street they
// walk about with all the others (walkers.ts).
import { CONFIG } from '../../core/config';
import { onNewGame } from '../../core/new-game';
import type { Activity } from '../../core/records/state';
import { R } from '../records';
import { toward, xStep, zStep } from '../station/depth';
import { aboardInTown, BEYOND, carriageDoor, doorsOpen, holdTrain, trainAway } from './at-the-train';
import type { TownWalker } from './walkers';

/** So many are seen: the doors don't stay open for ever. */
const SEEN = 3;
/** The houses' side of the street, where the train stands. */
const AT_TRAIN = 0.98;
/** Columns a second of somebody who has a train to catch. */
const HURRIES = 18;
/** Before this column nobody is in the street yet. */
const STREET = 0;
/** They wait at the door until the robot is so near, and this far from each other. */
const HE_COMES = 60;
const APART = 5;

/** Who is on the way with him; the ride for which some of the street have been called, and who of them isn't aboard yet. */
const last = { aboard: [] as readonly string[], called: null as Activity | null, queue: [] as TownWalker[] };
onNewGame(() => {
  Object.assign(last, { aboard: [], called: null, queue: [] });
});

/** On the way: the stay doesn't know any more who came with him. */
export function ridesAlong({ data }: Activity): void {
  last.aboard = data.pax ?? last.aboard;
}

/** Those of them who will be seen to get off; not whoever is left out. */
export const ridesHere = (leftOut: (id: string) => boolean): string[] =>
  aboardInTown() ? [...new Set(last.aboard)].filter((id) => !leftOut(id)).slice(0, SEEN) : [];

/** He is the `i`-th at the door. */
export function comesOff(walker: TownWalker, i: number): void {
  Object.assign(walker, {
    mode: 'off',
    x: BEYOND,
    z: AT_TRAIN,
    dir: 1,
    ent: 1,
    rides: true,
    t: i * CONFIG.BOARDING.boardSec,
  });
}

/** True once he is in the street. */
export function getsOff(walker: TownWalker, dt: number): boolean {
  const door = carriageDoor();
  walker.x = door ?? BEYOND;
  if (!doorsOpen()) return false;
  walker.t -= dt;
  if (walker.t > 0) return false;
  walker.ent = door === null ? 0 : toward(walker.ent, 0, dt / CONFIG.BOARDING.boardSec);
  return !walker.ent;
}

/** Whoever is nearer to the train than the robot can still catch it. */
export function callAboard(walkers: readonly TownWalker[], ride: Activity): void {
  if (last.called === ride) return;
  last.called = ride;
  const near = walkers.filter(({ x, ent }) => !ent && x > STREET && x < R.robot.x).sort((a, b) => a.x - b.x);
  last.queue = near.slice(0, Math.min(SEEN, ride.data.pax?.length ?? 0));
  for (const walker of last.queue) Object.assign(walker, { mode: 'on', rides: true });
}

/** True once he stands at his place before the door. */
function lineUp(walker: TownWalker, x: number, dt: number): boolean {
  const deep = zStep(walker, x, AT_TRAIN, dt);
  const there = xStep(walker, x, HURRIES * dt, 1) && deep;
  walker.anim = there ? 'idle' : 'walk';
  return there;
}

/** They go to the door and step in one after another as the robot comes; the train waits for them. */
export function getsOn(dt: number): void {
  const { queue } = last;
  const door = carriageDoor();
  for (let i = 0; i < queue.length; i++) {
    const walker = queue[i];
    if (!walker.ent && !lineUp(walker, (door ?? BEYOND) + i * APART, dt)) continue;
    if (i || trainAway() || (door !== null && R.robot.x > door + HE_COMES)) continue;
    walker.anim = 'walk';
    walker.ent = door === null ? 1 : toward(walker.ent, 1, dt / CONFIG.BOARDING.boardSec);
  }
  if (queue[0]?.ent === 1) queue.shift();
  holdTrain(queue.length > 0);
}
