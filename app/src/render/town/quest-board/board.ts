// The notice board of a town in the strip: it stands before the houses, its slips can be tapped, and the game asks where it is.
import { R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { QuestBoardView, TownView } from '../../../core/records/view';
import { hitAdd } from '../../shared/metrics';
import { frame, TQB } from '../../traces';
import type { StreetKit } from '../street/types';
import type { TownFigure } from '../wide/people';
import type { RobotFigure } from '../wide/robot';
import { stallSpans } from '../wide/stalls';
import { TWN } from '../wide/town';
import { hangLamp } from './lamp';
import { IN_STRIP, MOST_SLIPS, qbArt } from './picture';
import { boardClear, boardColumn, boardSpot } from './place';
import { takeSlip } from './taking';

/** A board may say where it stands: at a column of the game, or beside something. */
type Board = QuestBoardView & { x?: number; at?: string };

function put({ x, at }: Board, kit: StreetKit, farY: number): void {
  const wished = x === undefined ? boardSpot(kit, at) : Math.round(TWN.ax0 + (x / 180) * TWN.aw);
  TQB.on = true;
  TQB.x = boardClear(wished, TWN.T, stallSpans());
  TQB.y = farY + 1 - TQB.h;
  TQB.ax = TWN.ax0;
  TQB.aw = TWN.aw;
}

function hits({ quests }: Board): void {
  hitAdd('board', 'quest_board', TQB.x, TQB.y, TQB.w, TQB.h);
  for (let i = 0; i < Math.min(MOST_SLIPS, quests.length); i++) {
    const { id, taken } = quests[i];
    if (!taken) hitAdd('quest', id, TQB.x + IN_STRIP.slipX(i) - 1, TQB.y + IN_STRIP.slipY(i) - 1, 12, 11);
  }
}

/** Answers the column at which the robot takes a slip, or null. */
export function townBoard(
  ctx: Ctx,
  town: TownView,
  kit: StreetKit,
  t: number,
  dt: number,
  farY: number,
  robot: TownFigure | null,
): number | null {
  const board = town.board as Board;
  put(board, kit, farY);
  const { x, y } = TQB;
  const before = ctx.globalAlpha;
  ctx.globalAlpha = 0.25 * before;
  R(ctx, x + 3, farY + 1, TQB.w - 6, 1, '#1a1428');
  ctx.globalAlpha = before;
  const picture = qbArt(board.quests, frame.season);
  ctx.drawImage(picture, x, y);
  hangLamp(ctx, picture, x, y);
  hits(board);
  return takeSlip(ctx, board, robot as RobotFigure | null, t, dt);
}

/** Where the board is for whoever walks to it; null where it isn't shown. */
export function boardPlace(): { x: number; z: number; wx: number } | null {
  const x = boardColumn();
  return x === null ? null : { x, z: 0.9, wx: TQB.x + TQB.w / 2 };
}
