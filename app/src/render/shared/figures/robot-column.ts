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

/** What he does, and a train, may move him aside at once: he walks there, so many columns a second. */
const ASIDE = 18;
/** The most columns by which his own steps and the way over the line move him aside in a frame, and in a second. */
const STEADY = [2, 30] as const;
/** He is simply somewhere else. */
const JUMP = 6;
const turn = { x: 0, aside: 0, left: 0, shown: 0, way: 0, t: Number.NaN };

/** Until he is there he walks, the way that he is seen to go: his own steps may lead him back. */
export function walkThere(him: RobotLike): void {
  if (Math.abs(turn.left) <= 1) return;
  if (!WALKS.test(him.anim ?? '')) him.anim = 'walk';
  him.dir = turn.way;
}
const WALKS = /^(walk|run|carry|b16_climb)/;

export function walkAside(x: number, at: number, t: number): number {
  const passed = t - turn.t;
  const aside = at - x;
  const leap = aside - turn.aside;
  if (!(passed >= 0 && passed <= 1) || Math.abs(x - turn.x) > JUMP) turn.left = 0;
  else if (Math.abs(leap) > STEADY[0] + STEADY[1] * passed) turn.left -= leap;
  else if (!QM.Robot?.rooted().left) turn.left -= clamp(turn.left, -ASIDE * passed, ASIDE * passed);
  turn.x = x;
  turn.aside = aside;
  turn.t = t;
  const shown = at + turn.left;
  turn.way = Math.sign(shown - turn.shown || -turn.left);
  turn.shown = shown;
  return shown;
}
