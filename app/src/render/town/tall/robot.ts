// The robot in the full window's streets, where the game has him stand and trade there and on a walk, and whoever walks with him. Where he is to be
// seen isn't always where the game has him: he goes there on foot.
import { clamp } from '../../../art/kit';
import type { Surface } from '../../../art/surface';
import type { RobotBody, View } from '../../../core/records/view';
import { shared } from '../../page/shared';
import { copyRobot } from '../../scenery/mirror';
import type { RobotLike } from '../../types';
import { companySeen } from '../company';
import { goOnFoot, newTrail, onHisWay } from '../on-foot';
import { STROLL, stroll, strollFrom } from '../pieces';
import { AT_BOARD, BEHIND, rowAboveSigns } from './board';
import { stallRow, stallShift } from './own-stall';
import { seamNear } from './slots';
import { clearColumn } from './stand-clear';
import { insideScene, shareSeen } from './street-end';

export interface HisStreet {
  /** The rows on which he stands, and on which he walks. */
  feet: number;
  walk: number;
  /** What stands nearer than everybody. */
  edge: Surface;
  /** Stalls stand along it. */
  stalls: boolean;
  /** It ends before the water, and has no room for a notice board. */
  quay: boolean;
}

export type Robot = RobotLike & {
  kind: 'robot';
  /** How much is seen of him. */
  share: number;
  /** He is at the notice board, or on his way there or back: nearer than the street's edge. */
  nearest: boolean;
};
const him = { x: 0, y: 0, kind: 'robot', share: 1, nearest: false } as Robot;

/** What he is there for: each has columns of its own. */
type Purpose = 'looks round' | 'sells' | 'strolls' | 'leaves';

/** His way through the street that was drawn last. */
export const HIS_WAY = { ...newTrail(), edge: null as Surface | null, row: 0, purpose: 'looks round' as Purpose };

const ROWS_A_SECOND = 40;
const COLUMNS_A_SECOND = 24;
/** So near to his goal the game has him arrive. */
const NEAR = 5;

interface Place {
  row: number;
  /** The column to which the game has him walk, if it is known. */
  to: number | null;
  /** The free column near another one, or only ahead of it; null where he has to be exactly where the game has him. */
  free: ((X: number, ahead: number) => number) | null;
  atOnce?: boolean;
}

/** One frame on, from where he was seen in this street to his place. */
function goTo({ row, to, free, atOnce = false }: Place, edge: Surface, purpose: Purpose, dt: number): void {
  const arrives = HIS_WAY.edge !== edge;
  if (arrives) HIS_WAY.row = row;
  // What begins or ends in the same street leads on from there.
  else if (HIS_WAY.purpose !== purpose) HIS_WAY.X = him.x;
  Object.assign(HIS_WAY, { edge, purpose });
  const rows = row - HIS_WAY.row;
  HIS_WAY.row += clamp(rows, -ROWS_A_SECOND * dt, ROWS_A_SECOND * dt);
  him.y = Math.round(HIS_WAY.row);
  goOnFoot(him, HIS_WAY, { to, near: NEAR, pace: COLUMNS_A_SECOND, free }, dt, atOnce || arrives);
  if (rows && !onHisWay(him.anim)) him.anim = rows > 0 ? 'walk_down' : 'walk_up';
}

const clearOf = (edge: Surface) => (X: number, ahead: number) => clearColumn(edge, Math.round(X), him.y, ahead);

/** So near to his place there he is past the board: he comes over the pavement, not behind it, and goes back again. */
const PAST = 9;

/** Where he stands and trades: between two stalls if the street has any, or with his own. */
function stays(view: View, robot: RobotBody, street: HisStreet, dt: number): void {
  const { feet, edge, stalls, quay } = street;
  const { town } = view;
  const stall = town?.stall;
  const { target } = robot;
  const goal = robot.goal ?? null;
  const purpose = stall ? 'sells' : view.ride && onHisWay(robot.anim) ? 'leaves' : 'looks round';
  const row = stall ? stallRow(street) : feet;
  if (stall) him.x += stallShift(stall);
  else if (purpose !== 'leaves') him.x = insideScene(him.x);
  if (him.anim === 'work') him.anim = 'trade';
  const clear = clearOf(edge);
  // His train waits beyond the street: on his way there he stops nowhere.
  const free = purpose === 'looks round' ? clear : null;
  const place: Place = { row, to: goal === null ? null : insideScene(goal), free };
  if (target?.kind === 'board' && town?.board && !quay) {
    place.row = him.x < AT_BOARD.x - PAST ? Math.min(row, BEHIND) : AT_BOARD.row;
    place.free = () => AT_BOARD.x;
  } else if (stalls && free) place.free = (X, ahead) => clear(ahead ? X : seamNear(X), ahead);
  goTo(place, edge, purpose, dt);
  him.nearest = him.y > Math.max(row, BEHIND);
  if (target?.kind === 'stall' && town && !stall && !onHisWay(him.anim)) him.dir = target.x < him.x ? -1 : 1;
  if (robot.y > 200) him.y = robot.y;
}

/** On a walk he strolls up and down. A photo is taken from where nothing hides him. */
function strolls({ walk }: View, { walk: feet, edge }: HisStreet, dt: number): void {
  if (HIS_WAY.purpose !== 'strolls' && HIS_WAY.edge === edge) strollFrom(HIS_WAY.at);
  const { photo } = walk!;
  const { x, dir, moving } = stroll(dt, photo);
  Object.assign(him, { x, dir, anim: moving ? 'walk' : photo ? 'happy' : 'idle' });
  him.mood ??= 0.5;
  goTo({ row: rowAboveSigns(feet, x), to: null, free: clearOf(edge), atOnce: photo }, edge, 'strolls', dt);
  him.nearest = false;
  shared.walkY = feet;
}

/** Null while he isn't in the street. */
export function robotInStreet(view: View, street: HisStreet, dt: number): Robot | null {
  const { robot, walk, ride } = view;
  if (!robot && !walk) return null;
  copyRobot(him, robot);
  if (walk) strolls(view, street, dt);
  else stays(view, robot!, street, dt);
  him.share = walk ? 1 : shareSeen(ride ? him.x : robot!.x, !!ride);
  return him;
}

export interface Companion {
  kind: 'companion';
  id: string;
  x: number;
  y: number;
  dir: number;
  anim: string;
  /** How much of him or her is seen. */
  alpha: number;
}
const friend: Companion = { kind: 'companion', id: '', x: 0, y: 0, dir: 1, anim: 'idle', alpha: 1 };

/** A friend walks so many rows nearer than he, and where they turn passes behind his back: within so many columns she is on her way there. */
const [NEARER, BEHIND_HIM] = [2, -5];
const PASSING = 14;

/** Whoever walks with him, and for a moment afterwards. `looksBack`: also in a photo she looks the other way where they stand. */
export function companion(view: View, looksBack: boolean): Companion | null {
  friend.alpha = companySeen(view);
  if (friend.alpha === 0) return null;
  friend.anim = 'idle';
  const { walk } = view;
  if (!walk?.passenger) return friend;
  const { dir, moving, friend: beside, passes } = STROLL;
  const walks = moving || passes;
  friend.id = walk.passenger;
  friend.x = him.x + beside;
  friend.y = him.y + clamp(Math.round(Math.abs(beside) - PASSING), BEHIND_HIM, NEARER);
  friend.dir = walks || (walk.photo && !looksBack) ? dir : -Math.sign(beside);
  friend.anim = walks ? 'walk' : walk.photo ? 'wave' : 'idle';
  return friend;
}
