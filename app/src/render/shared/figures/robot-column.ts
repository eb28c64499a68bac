// On which column of the full window the robot is shown. The game lets him stop among what stands at the platform's left end, and behind a
// holiday's things; before the line he stops beside them.
import { clamp } from '../../../art/kit';
import { QM } from '../../../core/qm';
import type { RobotBody, View } from '../../../core/records/view';
import { TALL_W } from '../../surface';
import type { RobotLike } from '../../types';
import { celebrates, holidayColumn } from '../moments/holidays/tall-column';
import { s16TallOn } from '../station/site-things';
import { shareAcross } from './footing';

/** Before the line he stops right of this column's left neighbours: post box, bird house and beds. */
const USUAL = { free: 70, share: 0.4 };
/** On a holiday its things stand there, too, or on the right, and he stops beside them. */
const HOLIDAY = { free: 100, share: 0.34 };

/**
 * From `free` on he takes shorter steps, so that a narrow window shows him whole at the platform's end; past it he catches up. The door of
 * his engine is nearer.
 */
const END = { free: 21, platform: 8, whole: 18, beyond: -10 };
/** The same for those who live here: they are slimmer. */
const NEIGHBOUR = { ...END, free: 30, whole: 14 };
function fromEnd(x: number, { free, platform, whole, beyond }: typeof END): number {
  if (x >= free || x <= beyond) return x;
  if (x >= platform) return whole + ((x - platform) / (free - platform)) * (free - whole);
  return beyond + ((x - beyond) / (platform - beyond)) * (whole - beyond);
}
const inWindow = (x: number, end = END) => (x < TALL_W / 2 ? fromEnd(x, end) : TALL_W - fromEnd(TALL_W - x, end));
export const neighbourColumn = (x: number): number => inWindow(x, NEIGHBOUR);

/** Nearer the taken end he takes shorter steps, and so never leaps. */
function besideThings(x: number, robot: RobotBody, view: View): number {
  const things = celebrates(view) ? holidayColumn(view) : 0;
  // The post box is one of those neighbours, and he opens it.
  if (!things && robot.target?.id === 'postbox') return x;
  const { free, share } = things ? HOLIDAY : USUAL;
  const shorter = (1 - share) * shareAcross(robot);
  if (things > TALL_W / 2) return x - Math.max(0, x - TALL_W + free) * shorter;
  return x + Math.max(0, free - x) * shorter;
}

/** The same at a building site. He works at its very ends, too, and there the door of his engine is far. */
export const siteColumn = (x: number): number => inWindow(clamp(x, END.platform, TALL_W - END.platform));

/** Where the robot is shown when the game has him at `x`. */
export const robotColumn = (x: number, robot: RobotBody, view: View): number =>
  s16TallOn(view) ? siteColumn(x) : inWindow(besideThings(x, robot, view));

/** What he does, and a train, may move him aside: he walks there, so many columns a second. */
const PACE = 18;
/** He is simply somewhere else, as he is wherever no time has passed. */
const JUMP = 6;
const THERE = 1;
/**
 * Where the game had him and where he was seen in the last picture, the side to which he still had to go, 0 once he is there, and the one that he
 * faced.
 */
const last = { x: 0, seen: 0, way: 0, dir: 1, t: Number.NaN };

/**
 * On which column he is seen. He walks evenly to the one that he will have at his goal, and doesn't turn round on his way; there he waits until
 * the game has him there, too.
 */
export function walkAside(robot: RobotBody, view: View, t: number): number {
  const { x, goal } = robot;
  const passed = t - last.t;
  const own = Math.abs(x - last.x);
  // On a ladder he goes nowhere, and looks at his work.
  const walks = ON_FOOT.test(robot.anim) && !robot.job?.climb;
  const rest = walks && goal != null ? Math.abs(goal - last.x) : 0;
  const end = robotColumn(rest ? goal! : x, robot, view);
  if (!(passed >= 0 && passed <= 1) || own > (passed && JUMP)) last.seen = robotColumn(x, robot, view);
  else {
    const aside = QM.Robot?.rooted().left ? 0 : PACE * passed;
    const step = rest ? Math.min((Math.abs(end - last.seen) * own) / rest, Math.max(own, aside)) : aside;
    last.seen += clamp(end - last.seen, -step, step);
  }
  last.x = x;
  last.t = t;
  const left = end - last.seen;
  last.way = Math.abs(left) > THERE ? Math.sign(left) : 0;
  last.dir = last.way || (walks ? last.dir : robot.dir);
  return last.seen;
}

const ON_FOOT = /^(walk|run)$/;
const WALKS = /^(walk|run|carry|b16_climb)/;

/** He is seen to walk for as long as he has to go there, and only then. */
export function walkThere(him: RobotLike): void {
  const waits = !last.way && ON_FOOT.test(him.anim ?? '');
  if (waits) him.anim = 'idle';
  else if (last.way && !WALKS.test(him.anim ?? '')) him.anim = 'walk';
  if (waits || last.way) him.dir = last.dir;
}
