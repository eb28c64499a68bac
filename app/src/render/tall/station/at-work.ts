// What stands on the tall platform for a while: the morning's departure board, whose head and first line look over a train's roof, and what
// the robot works at while he does. A train would hide that, so it stands on the viewer's side of the line then, behind him; and so does
// what he rests on.
import { prop } from '../../../art/station/props';
import type { Ctx } from '../../../art/surface';
import type { PropView, RobotBody, View } from '../../../core/records/view';
import { shownColumn } from '../../shared/figures/columns';
import { beforeLine, crossing, feetRow, liesNearest, type Side, sideOf } from '../../shared/figures/footing';
import { robotColumn } from '../../shared/figures/robot-column';
import { boardAt } from '../../shared/station/board/board';
import { chorePainter } from '../../shared/station/chores/draw';
import type { ChorePainter } from '../../shared/station/chores/kit';
import { isChoreProp } from '../../shared/station/chores/table';
import { still } from '../../shared/station/prop-sprites';
import { TALL_W } from '../../surface';
import { seatBeforeTrain } from '../figures/bench';
import { atFoot } from './at-foot';

/** The board's left post and its plates. */
const BOARD = 122;
const PLATES = 3;
const FOOT = 171;
/** A thing stands so far behind his feet, and so far from the picture's edges. */
const BEHIND = 3;
const ROOM = 26;
const MOST_BEDS = 1;
/** He would hide a small thing that stands nearer. */
const BESIDE = 17;

/** From him to the middle of what he sits on: he leaves room for the tea. */
const SEATS = { bench: 4, tea_table: 13 } as const;

/** These stand on the platform anyway; only where a train hides them are they shown beside him. */
const ON_PLATFORM = new Set(['laundry', 'bird_feeder', 'bucket', 'crate', 'pots', 'bicycle', 'bench']);
const plainThing: ChorePainter = {
  still: (x, { p }, X, Y) => still(x, prop(p.id, 0, p.state), X, Y, 1, true),
};
const painterOf = (id: string) => chorePainter(id) ?? (ON_PLATFORM.has(id) ? plainThing : undefined);

/** He stands at it, or is nearly there. */
const REACH = 22;

function workOf({ robot, station }: View, before: boolean): PropView | undefined {
  const inCompany = robot?.target?.kind === 'resident' && robot.holding === 'cup';
  const id = inCompany ? 'tea_table' : String(robot?.target?.id ?? '');
  if (ON_PLATFORM.has(id) ? !before : !isChoreProp(id)) return;
  return station?.props.find((prop) => prop.id === id && Math.abs(prop.x - robot!.x) < REACH);
}

const seat = { id: '', x: 0, z: 0, state: 'ok', anim: null, dir: 1, roof: false } satisfies PropView;

function seatOf({ robot }: View): PropView | undefined {
  const id = robot ? seatBeforeTrain(robot) : undefined;
  if (!id) return;
  seat.id = id;
  seat.x = shownColumn(robot!) + SEATS[id];
  return seat;
}

/** The last thing he worked at, where it stood, and how much of it is seen: it neither comes nor goes at once. */
const work = { prop: {} as PropView, X: 0, row: 0, side: 'behind' as Side, k: 0, t: 0 };
const FADE = 0.5;

/** Where he will stand there: on his way he takes shorter steps than the game's, and the thing would slide along. */
const standsAt = ({ x, goal }: RobotBody): number => (goal != null && Math.abs(goal - x) < REACH ? goal : x);

/** For a train or a bow he lays his work aside for a moment, and it stays where it is. */
const greets = ({ anim, target }: RobotBody): boolean => !target && (anim === 'wave' || anim === 'bow');

/** Between a building site and the neighbour who waits for him he changes rows once more before he sits down with him. */
const changesRow = (robot: RobotBody, view: View): boolean =>
  robot.target?.kind === 'resident' &&
  robot.anim === 'walk' &&
  beforeLine(robot) &&
  (sideOf(robot) === 'nearest') !== liesNearest(standsAt(robot), view);

/** Where it stands: small things beside him, the others where he has gone to them. Where he is moved aside, it goes with him. */
function columnOf(wanted: PropView, sits: boolean, robot: RobotBody, view: View): number {
  const at = standsAt(robot);
  const him = robotColumn(at, robot, view);
  if (sits || chorePainter(wanted.id)) {
    // His seat is at his own column anyway.
    const along = sits ? wanted.x : wanted.x + him - at;
    return Math.round(Math.max(ROOM, Math.min(TALL_W - ROOM, along)));
  }
  // On the bench he will sit.
  return Math.round(him + (wanted.id === 'bench' ? SEATS.bench : wanted.x < at ? -BESIDE : BESIDE));
}

/** Put up so many columns from where it was, it fades there. */
const LEAP = 8;

function follow(view: View, t: number): void {
  const { robot } = view;
  const side = robot ? sideOf(robot) : 'behind';
  // It doesn't cross the line with him.
  const sits = seatOf(view);
  const comes = !!robot && (!!crossing(robot) || changesRow(robot, view));
  const wanted = comes ? undefined : (sits ?? workOf(view, side !== 'behind'));
  const step = t < work.t ? 1 : Math.min(1, (t - work.t) / FADE);
  work.t = t;
  const X = wanted && robot ? columnOf(wanted, !!sits, robot, view) : work.X;
  const goesOn = wanted ? wanted.id === work.prop.id : !!robot && work.k > 0 && greets(robot);
  const same = side === work.side && goesOn && Math.abs(X - work.X) < LEAP;
  if (same) work.k = Math.min(1, work.k + step);
  else work.k = Math.max(0, work.k - step);
  if (!wanted || !robot || (!same && work.k > 0)) return;
  if (!same) work.prop = {} as PropView;
  Object.assign(work.prop, wanted);
  if (wanted.beds) work.prop.beds = wanted.beds.slice(0, MOST_BEDS);
  work.X = X;
  work.row = feetRow(robot) - (sits || wanted.id === 'bench' ? 0 : BEHIND);
  work.side = side;
}

/** What is to be seen of it on this side; the one behind the line comes first. */
export function atWork(x: Ctx, view: View, t: number, side: Side): void {
  if (side === 'behind') {
    boardAt(x, view, BOARD, FOOT, PLATES);
    follow(view, t);
  }
  const painter = painterOf(work.prop.id);
  if (!painter || !work.k || work.side !== side) return;
  x.globalAlpha = work.k;
  atFoot(x, painter, work.X, work.row, view, t, work.prop);
  x.globalAlpha = 1;
}
