// The day's departure board on the strip's platform, beside the ticket office: where it stands, and its lamp at dawn.
import { clamp } from '../../../../art/kit';
import { glow } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import type { View } from '../../../../core/records/view';
import { addDots } from '../../../layers/onto-frame';
import { env } from '../../../light/env';
import { shared } from '../../../page/shared';
import { H } from '../../../surface';
import { coming } from '../../coming';
import { hitAdd, WIDE } from '../../metrics';
import { SLAY, type StationRows } from '../layout';
import { BRD, boardArt, boardHeight, PLATE } from './picture';

const DUSK = 0.3;
const LAMP = 8;

/** Rows below the platform's edge on which it stands. */
const FOOT = 4;
/** Rows of its picture over the ridge of its roof. */
const ABOVE_ROOF = 3;
const MOST = 5;

/**
 * A line in the left corner, in page pixels: the radio's button alone is shorter, cards are higher. The room kept around it doesn't count, and a
 * roof may reach under its edge.
 */
const BAR = { left: 20, long: 100, high: 40, edge: 12 };
/** The first row that is seen of the platform's left end at the player's zoom, under what the radio plays. */
function underRadio({ cam }: View): number {
  const k = WIDE.k0 * cam.zoom;
  const line = shared.wideCards.findLast(([x, , w, h]) => x < BAR.left && w > BAR.long && h < BAR.high);
  const low = line ? line[1] + line[3] - BAR.edge : 0;
  return Math.max(0, H - WIDE.bh / k) + (low * WIDE.dpr) / k;
}

/** How many plates leave its header in the picture that the player's zoom shows of the platform, and clear of the radio's line. */
function platesFor(plat: number, view: View): number {
  const room = plat + FOOT - underRadio(view) + ABOVE_ROOF;
  return clamp(Math.floor((room - boardHeight(0)) / PLATE), 1, MOST);
}

/** From the ticket office, at whose wall the platform begins. */
const BESIDE_OFFICE = 4;

export function wBoard(ctx: Ctx, view: View, { plat }: StationRows): void {
  boardAt(ctx, view, SLAY.pc0 + BESIDE_OFFICE, plat + FOOT, platesFor(plat, view));
}

/** Seconds in which it is put up in the morning and taken away. */
const PUTTING_UP = 1.5;
const standing = { k: 0, t: Number.NaN };

/** With at most so many plates, its left edge at `left`, on the ground above the row `foot`. */
export function boardAt(ctx: Ctx, { board, season, t }: View, left: number, foot: number, most: number): void {
  BRD.shown = BRD.lamp = false;
  const there = !!board?.visible && board.rows.length > 0;
  const share = coming(standing, there, t, PUTTING_UP);
  if (!there) {
    ctx.globalAlpha = share;
    if (share) ctx.drawImage(BRD.c, BRD.x, BRD.y);
    ctx.globalAlpha = 1;
    return;
  }
  const { c } = boardArt(board.rows, Math.min(board.rows.length, most), season);
  BRD.x = left;
  BRD.y = foot - c.height;
  BRD.shown = true;
  BRD.lamp = env.dark > DUSK;
  ctx.globalAlpha = share;
  ctx.drawImage(c, BRD.x, BRD.y);
  ctx.globalAlpha = 1;
  hitAdd('board', 'board', BRD.x, BRD.y, c.width, c.height);
}

/** A lamp there is behind it. */
export const behindBoard = (x: number, y: number): boolean =>
  BRD.shown && x >= BRD.x && x < BRD.x + BRD.c.width && y >= BRD.y && y < BRD.y + BRD.c.height;

export function wBoardGlow(): void {
  if (!BRD.lamp) return;
  const strength = Math.min(0.45, 1.2 * (env.dark - DUSK));
  addDots(glow(LAMP, '#ffd890', 4), BRD.x + BRD.ax - LAMP, BRD.y + 9 - LAMP, strength);
}
