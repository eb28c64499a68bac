// The request board on the near pavement of the full window's streets, nearer than everybody.

import { glow } from '../../../art/pixels';
import type { TownView } from '../../../core/records/view';
import { addDots, layDots } from '../../layers/onto-frame';
import { flushWx } from '../../light/moving-layer';
import { Wx } from '../../surface';
import { frame } from '../../traces';
import { rowBehind } from '../passing';
import { HALO, litFace } from '../quest-board/lamp';
import { IN_FULL_WINDOW, qbArt } from '../quest-board/picture';
import { slipComesOff } from '../quest-board/taking';
import { townLit } from '../wide/town';

/** Its top left corner in the narrowest window's part of the picture, and the rows of it that are drawn. As the window opens, its lowest slips
 * end just above the buttons. */
const AT = { x: 7, y: 250 };
const ROWS = 41;

/** Where he who takes a slip stands: right of it, on its own row, as it would hide him behind it. */
export const AT_BOARD = { x: AT.x + 46, row: AT.y + ROWS - 1 };
const HAND = 10;

/** The town whose board is in the picture. */
let shownIn: string | null = null;

/** Its middle, the columns on each side of it before which a way bends, and the row on which that leads past: nearer to it people would be
 * hidden to their hats. */
const MIDDLE = AT.x + 18;
const WIDE = 11;
export const BEHIND = 253;

/** The game's column for whoever comes to take a slip; null while no board is in the picture. */
export const atBoard = () => (shownIn === null ? null : { x: AT_BOARD.x, z: 0.9, wx: MIDDLE });

/** The middle of the poster and the timetable beside it, the row on which one passes these, and the one on which they hide nothing. */
const SIGNS = { middle: 69, behind: 264, above: 260 };
const besideSigns = (x: number) => Math.max(0, Math.abs(x - SIGNS.middle) - WIDE);

/** The row on which somebody passes all of them who comes along on `row`. */
export const rowPastBoard = (row: number, x: number): number =>
  shownIn
    ? rowBehind(rowBehind(row, Math.max(0, Math.abs(x - MIDDLE) - WIDE), BEHIND), besideSigns(x), SIGNS.behind)
    : row;

/** The row on which the robot, who is to be seen, walks past the signs. */
export const rowAboveSigns = (row: number, x: number): number =>
  shownIn && !frame.stateless ? rowBehind(row, besideSigns(x), SIGNS.above) : row;

/** Draws it over all that stands along the street, and from dusk on its lamp; a picture without it has no town. */
export function showBoard(town: TownView | null, t: number, dt: number): void {
  const board = town?.board;
  shownIn = board ? town.id : null;
  if (!board) return;
  const picture = qbArt(board.quests, frame.season, IN_FULL_WINDOW);
  Wx.drawImage(picture, 0, 0, picture.width, ROWS, AT.x, AT.y, picture.width, ROWS);
  slipComesOff(Wx, board, AT, IN_FULL_WINDOW, t, dt, AT_BOARD.x - HAND);
  flushWx();
  const lit = townLit();
  if (lit === 0) return;
  const {
    lit: [left, top],
    bulb: [x, y],
  } = IN_FULL_WINDOW;
  layDots(litFace(picture, IN_FULL_WINDOW), AT.x + left, AT.y + top, 0.85 * lit);
  addDots(glow(HALO, '#ffb860', 4), AT.x + x + 1 - HALO, AT.y + y + 1 - HALO, 0.35 * lit);
}
