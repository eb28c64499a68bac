// In the street the robot walks up to the board and tears off the slips that he has taken, one after the other.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { Activity, Quest } from '../../core/records/state';
import type { RobotBody, Target } from '../../core/records/view';
import { R, state } from '../records';
import { live } from '../shared/calls';
import { clamp } from '../shared/maths';
import { xStep, zStep } from '../station/depth';

const { BAL, LAYOUT, MOVEMENT } = CONFIG;
const SPEED = BAL.robotSpeed * MOVEMENT.townWalkK;
const TEAR_SEC = 3.2;
/** After so many seconds he takes it from where he stands. */
const PATIENCE = 14;
const NEAR = 1.5;
/** Where the board is when the picture has none, and how far back it always stands. */
const BOARD_X = 30;
const BOARD_Z = 0.9;
/** Of the tearing: the slip comes off, is in his hand, and pleases him. */
const [OFF, IN_HAND, PLEASED] = [0.55, 0.6, 0.8];

export interface SlipWalk {
  town: string;
  /** Quests whose slips still hang there for the eye. */
  list: string[];
  cur: { id: string; t: number; go: boolean; w: number } | null;
}

/** Whoever watches sees him take it. */
export function willTear({ id, town }: Quest): void {
  const { act } = state;
  if (!live() || act?.id !== 'town' || act.town !== town) return;
  if (R.qtk?.town !== town) R.qtk = { town, list: [], cur: null };
  R.qtk.list.push(id);
}

/** His slip still hangs on the board, though it is his already. */
export function stillPinned(town: string, id: string): boolean {
  const walk = R.qtk;
  if (walk?.town !== town) return false;
  const { cur, list } = walk;
  return (cur?.id === id && (cur.go || cur.t < IN_HAND)) || list.includes(id);
}

/** The narrow quay of the full window's harbour has no room for a board. */
export const boardShows = (town: string | null | undefined): boolean =>
  town !== 'harbor' || QM.Render?.getMode() !== 'tall';

const board: Target = { kind: 'board', id: 'quest_board', x: 0 };

/** True while he is on his way. */
function walks(r: RobotBody, cur: NonNullable<SlipWalk['cur']>, dt: number): boolean {
  const x = clamp(QM.Render?.townBoard()?.x ?? BOARD_X, 4, 176);
  board.x = x;
  r.target = board;
  r.goal = x;
  cur.w += dt;
  const deep = zStep(r, x, BOARD_Z, dt);
  const there = Math.abs(x - r.x) <= NEAR;
  if ((there && deep) || cur.w >= PATIENCE) return false;
  xStep(r, x, SPEED * dt, NEAR);
  r.anim = 'walk';
  r.holding = null;
  return true;
}

function tears(r: RobotBody, cur: NonNullable<SlipWalk['cur']>, dt: number): void {
  cur.t = Math.min(1, cur.t + dt / TEAR_SEC);
  r.dir = -1;
  r.anim = cur.t < OFF ? 'fix' : cur.t < PLEASED ? 'idle' : 'happy';
  r.holding = cur.t < OFF ? null : 'postcard';
}

/** Every frame in a town; true while the slips keep him busy. */
export function townTake(r: RobotBody, a: Activity, dt: number): boolean {
  const walk = R.qtk;
  if (!walk || walk.town !== a.town) return false;
  if (!boardShows(a.town)) {
    R.qtk = null;
    return false;
  }
  if (!walk.cur) {
    const id = walk.list.shift();
    if (!id) {
      R.qtk = null;
      return false;
    }
    walk.cur = { id, t: 0, go: true, w: 0 };
  }
  const { cur } = walk;
  r.y = LAYOUT.feetY;
  if (cur.go) cur.go = walks(r, cur, dt);
  else {
    tears(r, cur, dt);
    if (cur.t >= 1) {
      walk.cur = null;
      r.holding = null;
    }
  }
  return true;
}
