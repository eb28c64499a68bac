// The famous passenger of a rare day, larger than life in his window, and the gold line above it that says so.
import { lookOf, lookParts } from '../../../art/looks/resolve';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { FamousId } from '../../../data/ids';
import { own } from '../../../data/lookup';
import { RARE } from '../../traces';
import type { Car } from './own';

type Sign = (ctx: Ctx, cx: number, hy: number, bottom: number, t: number) => void;

/** By what each is known, over a coat and hair as everywhere else. */
const SIGNS: Readonly<Record<FamousId, Sign>> = {
  poet(ctx, cx, hy) {
    R(ctx, cx - 2, hy - 1, 8, 1, '#d8b860');
    R(ctx, cx, hy - 2, 4, 1, '#e8cc78');
    P(ctx, cx + 1, hy - 3, '#e8cc78');
  },
  actress(ctx, cx, hy) {
    R(ctx, cx - 1, hy + 3, 4, 1, '#ffffff');
    R(ctx, cx, hy - 3, 3, 2, '#141018');
    P(ctx, cx + 3, hy - 3, '#e8402a');
    P(ctx, cx - 1, hy - 2, '#ffd84a');
    P(ctx, cx + 1, hy + 2, '#d8283a');
  },
  rakugo(ctx, cx, hy, bottom, t) {
    R(ctx, cx + 1, hy + 3, 1, bottom - hy - 3, '#34323a');
    const fan = hy + 1 + (Math.floor(3 * t) % 2);
    R(ctx, cx + 5, fan, 3, 2, '#ffffff');
    P(ctx, cx + 6, fan + 2, '#e0dcd0');
  },
  painter(ctx, cx, hy) {
    R(ctx, cx + 6, hy + 2, 1, 4, '#8a5a32');
    P(ctx, cx + 6, hy + 1, '#3a7ac8');
  },
};

/** His bust, filling the window. */
function famousWin(
  ctx: Ctx,
  wx: number,
  wy: number,
  ww: number,
  wh: number,
  who: string,
  t: number,
  lit: boolean,
): void {
  const { c: coat, hc: hair } = lookParts(lookOf(who));
  const cx = wx + (ww >> 1) - 1;
  const bottom = wy + wh;
  const hy = bottom - Math.min(wh - 2, 6);
  ctx.save();
  ctx.beginPath();
  ctx.rect(wx, wy, ww, wh);
  ctx.clip();
  R(ctx, wx, wy, ww, wh, lit ? '#ffe8b8' : '#e8dcc0');
  R(ctx, cx - 3, hy + 3, 8, bottom - hy - 3, coat);
  R(ctx, cx, hy, 4, 3, lit ? '#f4d2b0' : '#c8b4a4');
  P(ctx, cx + 1, hy + 1, '#1e1418');
  P(ctx, cx + 3, hy + 1, '#1e1418');
  R(ctx, cx, hy - 1, 4, 1, hair);
  P(ctx, cx - 1, hy, hair);
  own(SIGNS, who)?.(ctx, cx, hy, bottom, t);
  ctx.restore();
  R(ctx, wx, wy, ww, 1, '#ffd84a');
  RARE.win = [cx + 1, hy];
}

const windowOf = (c: Car) => Math.min(c.meta.windows.length - 1, 1);

/** Draws him when he sits in this carriage, the last with seats. */
export function famousPassenger(c: Car): void {
  if (RARE.id !== 'celeb' || !c.drawing.trip || !c.hindmost) return;
  const [wx, wy, ww, wh] = c.meta.windows[windowOf(c)];
  famousWin(c.ctx, c.x + wx, c.y + wy, ww, wh, RARE.src?.who ?? '', c.drawing.t, c.look.lit);
}
