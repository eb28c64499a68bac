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

const loads: Load[] = [];
/** The load of a gesture that still runs, and when it was last seen. */
const now = { load: null as Load | null, seen: -9, lifted: -9 };
const place = { scene: '', w: 0, h: 0, wide: false, t: 0 };

function forget(t: number): void {
  const same = place.scene === frame.scene && place.w === W && place.h === H && place.wide === inWide;
  if (!same || t < place.t || t - place.t > LONGEST_GAP) {
    loads.length = 0;
    now.load = null;
  }
  Object.assign(place, { scene: frame.scene, w: W, h: H, wide: inWide, t });
}

const fading = (past: number) => (past <= 0 ? 1 : past < 0.3 ? 0.85 : past < 0.6 ? 0.6 : 0.3);

export function drawLoads(ctx: Ctx, t: number): void {
  forget(t);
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
  for (let i = loads.length - 1; i >= 0; i--) {
    if (Math.abs(loads[i].gx - x) >= 14) continue;
    if (loads[i].n > 1) loads[i].n--;
    else loads.splice(i, 1);
    now.lifted = t;
    return;
  }
}

/** The gesture is over: the load is a thing of the scene now. */
function settle(load: Load, t: number): void {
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
  if (at !== null && t - now.lifted > 0.5) lift(shownX(at), t);
  if (put?.sp) {
    now.load ??= { ...put, n: 1, t0: t };
    Object.assign(now.load, put);
    now.load.x = shownX(put.x);
    // It stands on its last row, wherever his scale lets that be.
    now.load.y = shownY(put.y + put.sp.h * put.s) - put.sp.h * put.s;
    now.load.gx = shownX(put.gx);
    now.seen = t;
  } else if (now.load) {
    if (t - now.seen < 0.25 && t - now.lifted > 0.5) settle(now.load, t);
    now.load = null;
  }
}
