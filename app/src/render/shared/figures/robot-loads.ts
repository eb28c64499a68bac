// What the robot has put down stays on the ground for a while, up to three on each other, until he lifts it again or it fades.
import type { Ctx } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import type { LastDraw, PutDown } from '../../../robot/api';
import { H, inWide, W } from '../../surface';
import { frame } from '../../traces';
import { shownX, shownY } from './depth';
import { onTrain } from './footing';

interface Load extends PutDown {
  /** How many lie there, and since when. */
  n: number;
  t0: number;
}
const MOST = 5;
const STACK = 3;
const FADE = 0.9;
const LONGEST_GAP = 3;

export const DR22 = {
  list: [] as Load[],
  /** The load of a gesture that still runs, and when it was last seen. */
  cur: null as Load | null,
  curT: -9,
  /** The picture in which they lie, and when it was last drawn. */
  key: '',
  seen: 0,
  /** When he last lifted one. */
  liftT: -9,
};

function forget(t: number): void {
  const key = `${frame.scene}|${W}x${H}|${inWide}`;
  if (key !== DR22.key || t < DR22.seen || t - DR22.seen > LONGEST_GAP) {
    DR22.list.length = 0;
    DR22.cur = null;
  }
  DR22.key = key;
  DR22.seen = t;
}

const fading = (past: number) => (past <= 0 ? 1 : past < 0.3 ? 0.85 : past < 0.6 ? 0.6 : 0.3);

export function drawLoads(ctx: Ctx, t: number): void {
  forget(t);
  const { list: loads } = DR22;
  const before = ctx.globalAlpha;
  for (let i = loads.length - 1; i >= 0; i--) {
    const load = loads[i];
    const past = t - load.t0 - CONFIG.BOARDING.dropSec;
    if (past > FADE) {
      loads.splice(i, 1);
      continue;
    }
    const { sp, s, x, y } = load;
    // What he left on the full window's platform lies behind a train there.
    if (!inWide && onTrain(load.gx, y + sp.h * s)) continue;
    const picture = load.fl ? (QM.Robot?.mirrorOf(sp) ?? sp.c) : sp.c;
    ctx.globalAlpha = before * fading(past);
    for (let j = 0; j < load.n; j++) {
      ctx.drawImage(picture, Math.round(x + (j === 1 ? 1 : 0)), Math.round(y - j * (sp.h * s - 2)), sp.w * s, sp.h * s);
    }
  }
  ctx.globalAlpha = before;
}

function lift(x: number, t: number): void {
  const { list: loads } = DR22;
  for (let i = loads.length - 1; i >= 0; i--) {
    if (Math.abs(loads[i].gx - x) >= 14) continue;
    if (loads[i].n > 1) loads[i].n--;
    else loads.splice(i, 1);
    DR22.liftT = t;
    return;
  }
}

/** The gesture is over: the load is a thing of the scene now. */
function settle(load: Load, t: number): void {
  const { list: loads } = DR22;
  const below = loads.findLast((l) => l.item === load.item && Math.abs(l.gx - load.gx) < 8 && l.n < STACK);
  if (below) {
    below.n++;
    below.t0 = t;
    return;
  }
  loads.push({ ...load, n: 1, t0: t });
  if (loads.length > MOST) loads.shift();
}

/** Takes over what his last draw showed him putting down or lifting. */
export function trackLoads({ put, lift: at }: LastDraw, t: number): void {
  // He reports a lift for half a gesture; it takes one load.
  if (at !== null && t - DR22.liftT > 0.5) lift(shownX(at), t);
  if (put?.sp) {
    DR22.cur ??= { ...put, n: 1, t0: t };
    Object.assign(DR22.cur, put);
    DR22.cur.x = shownX(put.x);
    // It stands on its last row, wherever his scale lets that be.
    DR22.cur.y = shownY(put.y + put.sp.h * put.s) - put.sp.h * put.s;
    DR22.cur.gx = shownX(put.gx);
    DR22.curT = t;
  } else if (DR22.cur) {
    if (t - DR22.curT < 0.25 && t - DR22.liftT > 0.5) settle(DR22.cur, t);
    DR22.cur = null;
  }
}
