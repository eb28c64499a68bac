// The robot's small stall in a town: a mat with a low table under a red parasol, his crate beside it, and what he sells on top.
import { itemSpr } from '../../../art/goods';
import { clamp, get, lerp, round } from '../../../art/kit';
import { ell, glow, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { StallView } from '../../../core/records/view';
import { lightThing, newLitThing, noteThing, watchThing } from '../../light/lit-thing';
import { beginScale, endDepth } from '../../shared/figures/depth';
import { hitAdd, zS } from '../../shared/metrics';
import { townLit } from '../wide/town';
import type { StallFigure } from './entries';

const frac = (v: number) => v - Math.floor(v);
/** The picture's foot point. */
const [AX, AY] = [30, 36];

function mat(x: Ctx): void {
  R(x, -22, -1, 44, 2, '#d8bc78');
  R(x, -22, 0, 44, 1, '#b89a58');
  for (let q = -21; q < 22; q += 3) P(x, q, -1, '#b89a58');
}

function parasol(x: Ctx): void {
  R(x, -17, -30, 1, 30, '#8a6a3e');
  for (const [left, top, w, h] of [
    [-29, -31, 25, 2],
    [-26, -33, 19, 2],
    [-22, -34, 11, 1],
  ])
    R(x, left, top, w, h, '#d8342e');
  R(x, -29, -30, 25, 1, '#a82420');
  R(x, -26, -33, 19, 1, '#f06a58');
  for (let q = -28; q < -4; q += 4) P(x, q, -29, '#f4e8c8');
}

function tableAndPrices(x: Ctx): void {
  R(x, 18, -7, 1, 7, '#7a5636');
  R(x, 15, -14, 8, 7, '#f4ecd8');
  R(x, 15, -14, 8, 1, '#4a3424');
  R(x, 17, -12, 4, 1, '#2a2430');
  R(x, 17, -10, 3, 1, '#d8342e');
  for (const leg of [-15, 12]) R(x, leg, -8, 2, 7, '#7a5636');
  R(x, -16, -10, 31, 3, '#b07c48');
  R(x, -16, -10, 31, 1, '#dcae78');
  R(x, -16, -7, 31, 3, '#34487e');
  for (let q = -14; q < 15; q += 4) P(x, q, -6, '#ffffff');
}

function crate(x: Ctx, open: boolean): void {
  R(x, -27, -6, 9, 6, '#a87c4e');
  R(x, -27, -6, 9, 1, open ? '#4a3424' : '#c89a66');
  R(x, -27, -3, 9, 1, '#7a5636');
  if (open) {
    R(x, -28, -12, 2, 6, '#c89a66');
    R(x, -27, -12, 1, 6, '#9a6e42');
  } else {
    R(x, -28, -8, 11, 2, '#c89a66');
    R(x, -28, -8, 11, 1, '#e4bc8a');
  }
}

/** How much of it stands: the mat with his crate, the table too, and at last the parasol, closed and open. */
type Stage = 0 | 1 | 2 | 3;

const picture = (open: boolean, stage: Stage) =>
  get(`own stall|${open}|${stage}`, 56, 40, (x) => {
    x.translate(AX, AY);
    mat(x);
    if (stage === 2) {
      R(x, -17, -30, 1, 30, '#8a6a3e');
      R(x, -18, -31, 3, 15, '#d8342e');
      R(x, -18, -31, 1, 15, '#f06a58');
    }
    if (stage > 2) parasol(x);
    if (stage > 0) tableAndPrices(x);
    crate(x, open);
  });

/** From these shares of setting up on there is more of it. */
const STAGES = [0.08, 0.16, 0.24];

/** Up to these shares of packing up it still stands. */
const FOLDS = [0.85, 0.6, 0.35];

/** He sets it up piece by piece, and takes it away in the same way. */
function stageOf({ phase, t, items }: StallView): Stage {
  // The table stays as long as something lies on it.
  if (phase === 'pack') return Math.max(Math.min(1, items.length), FOLDS.filter((until) => t < until).length) as Stage;
  return (phase === 'setup' ? STAGES.filter((from) => t >= from).length : 3) as Stage;
}

const MOST = 6;

function wares(x: Ctx, { src }: StallFigure, X: number, Y: number): void {
  const { items, phase, t } = src!;
  const n = Math.min(MOST, items.length);
  const gap = n > 1 ? Math.min(10, Math.floor(28 / n)) : 0;
  const left = X - round(((n - 1) * gap) / 2) - 5;
  for (let k = 0; k < n; k++) {
    const newest = phase === 'setup' && k === n - 1;
    const hop = newest ? round(3 * Math.sin(Math.PI * frac(7 * t))) : 0;
    x.drawImage(itemSpr(items[k]), left + k * gap, Y - 20 - hop);
  }
}

/** Now and then something goes back into the crate. */
function packing(x: Ctx, { src, al }: StallFigure, X: number, Y: number, t: number): void {
  const { items, phase, t: p } = src!;
  if (al < 1 || phase !== 'pack' || p <= 0.25 || Math.floor(3 * t) % 2 === 0) return;
  const id = items[Math.min(MOST, items.length)] ?? items[0] ?? 'rice';
  x.drawImage(itemSpr(id), X - 27, Y - 15 - round(4 * Math.sin(Math.PI * frac(3 * t))));
}

const coin = () =>
  get('flying coin', 3, 3, (x) => {
    R(x, 0, 0, 3, 3, '#f0c040');
    P(x, 1, 1, '#fff4c0');
    P(x, 2, 2, '#b07c1e');
  });

/** From the customer's hand to the table, one after the other. */
function coins(x: Ctx, { src, cx }: StallFigure, X: number, Y: number, s: number): void {
  const { phase, t: p } = src!;
  if (phase !== 'deal' || cx === null || p <= 0.35 || p >= 0.85) return;
  const k = (p - 0.35) / 0.5;
  const before = x.globalAlpha;
  for (let q = 0; q < 3; q++) {
    const w = clamp(1.6 * k - 0.25 * q, 0, 1);
    if (w <= 0 || w >= 1) continue;
    const at = round(lerp(cx - 4, X + 2 + 3 * q, w));
    const y = round(lerp(Y - 16, Y - 12 * s, w) - 10 * Math.sin(Math.PI * w));
    x.globalCompositeOperation = 'lighter';
    x.globalAlpha = 0.4 * before;
    x.drawImage(glow(3, '#ffd870', 3), at - 3, y - 3);
    x.globalCompositeOperation = 'source-over';
    x.globalAlpha = before;
    x.drawImage(coin(), at - 1, y - 1);
  }
}

const lit = { ...newLitThing(), seen: 1 };
/** By night his lantern shows all of it. Over the finished picture. */
export const ownStallLight = (): void => lightThing(lit, 0.72 * townLit() * lit.seen);

/** The stall as a figure of the street. */
export function stallDraw14(ctx: Ctx, stall: StallFigure, t: number): void {
  const [X, Y, s] = [round(stall.x), stall.wy, zS(stall.z ?? 0)];
  const { phase } = stall.src!;
  const shines = townLit() > 0;
  lit.seen = stall.al;
  if (shines) watchThing(lit, X - AX, Y - AY, 56, 40);
  const whole = ctx.globalAlpha;
  ctx.globalAlpha = whole * stall.al;
  const x = beginScale(ctx, X, Y, s);
  try {
    const before = x.globalAlpha;
    x.globalAlpha = 0.3 * before;
    ell(x, X, Y, 22, 2, '#1a1428');
    x.globalAlpha = before;
    x.drawImage(picture(phase === 'setup' || phase === 'pack', stageOf(stall.src!)), X - AX, Y - AY);
    wares(x, stall, X, Y);
    packing(x, stall, X, Y, t);
  } finally {
    endDepth();
    ctx.globalAlpha = whole;
  }
  if (shines) noteThing(lit);
  coins(ctx, stall, X, Y, s);
  hitAdd('stall', 'own', X - 22, Y - 34, 44, 36);
}
