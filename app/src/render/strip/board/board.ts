// The day's departure board on the strip's platform, beside the ticket office: where it stands, and its lamp at dawn.
import { glow } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { addDots } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { hitAdd } from '../metrics';
import { SLAY, type StationRows } from '../station/layout';
import { BRD, boardArt } from './picture';

const DUSK = 0.3;
const LAMP = 8;

/** How many plates fit above a platform, which is this far below the world's top. */
function platesFor(plat: number): number {
  const room = plat - 4;
  return room > 80 ? 5 : room > 62 ? 4 : room > 46 ? 3 : 2;
}

function leftEdge(): number {
  const office = SLAY.items.find(({ id }) => id === 'ticket_office');
  return office ? office.x + office.w + 4 : SLAY.pc0 - 40;
}

export function wBoard(ctx: Ctx, { board, season }: View, { plat }: StationRows): void {
  BRD.lamp = false;
  if (!board?.visible || !board.rows.length) return;
  const n = Math.min(board.rows.length, platesFor(plat));
  const { c } = boardArt(board.rows, n, season);
  BRD.x = leftEdge();
  BRD.y = plat + 4 - c.height;
  BRD.lamp = env.dark > DUSK;
  ctx.drawImage(c, BRD.x, BRD.y);
  hitAdd('board', 'board', BRD.x, BRD.y, c.width, c.height);
}

export function wBoardGlow(): void {
  if (!BRD.lamp) return;
  const strength = Math.min(0.45, 1.2 * (env.dark - DUSK));
  addDots(glow(LAMP, '#ffd890', 4), BRD.x + BRD.ax - LAMP, BRD.y + 9 - LAMP, strength);
}
