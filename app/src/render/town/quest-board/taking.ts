// How the robot tears a slip off the board: he stands before it and reaches up, it flutters down, and then it is in his hand.
import { clamp, round } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { QuestBoardView } from '../../../core/records/view';
import { burstAt } from '../../fx/bursts';
import { zY } from '../../shared/metrics';
import { TQB } from '../../traces';
import { onHisWay } from '../on-foot';
import type { RobotFigure } from '../wide/robot';
import { type BoardShape, IN_STRIP, MOST_SLIPS } from './picture';

const SECONDS = 3.2;
const FRAME = 1 / 60;
const DEPTH = 0.9;
/** Of the whole: the slip comes off, he has it, he is pleased. */
const [OFF, HAS_IT, FALLEN, PLEASED] = [0.45, 0.55, 0.6, 0.8];

/** The slip being taken, whether it has come off, and the board's own clock for a taking whose progress nobody tells. */
const taking = { id: '', off: false, seconds: 0 };

type Take = QuestBoardView['take'] | string;

function progress(take: NonNullable<Take>, dt: number): number {
  const id = typeof take === 'string' ? take : take.id;
  if (taking.id !== id) {
    taking.id = id;
    taking.seconds = 0;
    taking.off = false;
  } else taking.seconds += dt || FRAME;
  return clamp(typeof take === 'string' ? taking.seconds / SECONDS : take.t, 0, 1);
}

/** From a slip to where he stands. */
const BESIDE = 7;
/** The column at which he takes a slip, or has just taken one; null while he is elsewhere. */
let place: number | null = null;

function pose(robot: RobotFigure, u: number): void {
  robot.z = DEPTH;
  robot.wy = robot.y = zY(DEPTH);
  robot.dir = -1;
  robot.anim = u < HAS_IT ? 'fix' : u < PLEASED ? 'idle' : 'happy';
  if (u >= HAS_IT) robot.holding = 'postcard';
}

/** It sails from its place on the board to his hand. */
function flutter(ctx: Ctx, SX: number, SY: number, hand: number, u: number, t: number): void {
  const k = (u - OFF) / (FALLEN - OFF);
  const [x, y] = [round(SX + (hand - SX) * k), round(SY + 6 * k + Math.sin(14 * t))];
  R(ctx, x, y, 7 - round(2 * k), 5, '#fbf6e8');
  P(ctx, x, y, '#d8342e');
}

interface Board {
  quests: QuestBoardView['quests'];
  take: Take;
}
/** Where his hand is when he stands before the board, from the slip. */
const REACHES = 5;

/**
 * Draws the slip on its way to his hand from a board of this shape, whose top left corner is `at`; `hand`: its column, unless he stands before
 * the slip. Returns the slip's column and how far he is.
 */
export function slipComesOff(
  ctx: Ctx,
  { quests, take }: Board,
  at: { x: number; y: number },
  shape: BoardShape,
  t: number,
  dt: number,
  hand?: number,
): [column: number, u: number] | null {
  if (!take) {
    taking.id = '';
    return null;
  }
  const u = progress(take, dt);
  const i = quests.findIndex(({ id }) => id === taking.id);
  const shown = i >= 0 && i < MOST_SLIPS;
  const SX = at.x + (shown ? shape.slipX(i) : 18) + 4;
  const SY = at.y + (shown ? shape.slipY(i) : 17) + 3;
  if (u >= OFF && !taking.off) {
    taking.off = true;
    if (u < FALLEN) burstAt('paper', SX, SY - 2);
  }
  if (u < OFF && !(shown && quests[i].taken)) {
    R(ctx, SX - 4, SY - 3, 9, 7, '#fffaf0');
    R(ctx, SX - 4, SY - 3, 2, 7, '#d8342e');
  } else if (u >= OFF && u < FALLEN) flutter(ctx, SX, SY, hand ?? SX + REACHES, u, t);
  return [SX, u];
}

/** In the strip: lets the robot's figure take it, and answers the column at which he does; null while he is elsewhere. */
export function takeSlip(ctx: Ctx, board: Board, robot: RobotFigure | null, t: number, dt: number): number | null {
  const taken = slipComesOff(ctx, board, TQB, IN_STRIP, t, dt);
  if (!robot) return null;
  if (taken) place = taken[0] + BESIDE;
  else if (onHisWay(robot.anim) || robot.target?.kind !== 'board') place = null;
  if (taken) pose(robot, taken[1]);
  return place;
}
