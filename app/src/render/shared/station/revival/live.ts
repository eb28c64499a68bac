// The few details of a stage that move: the bunting in the wind, the cat on the sill, and in the full window the smoke of the stove.
import { clamp } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import type { View } from '../../../../core/records/view';
import { frame, REV21, WSTB } from '../../../traces';
import { WXS } from '../../../weather/state';
import { round } from './stages';

const { floor, PI, sin } = Math;

type Bunting = readonly [x0: number, y0: number, x1: number, y1: number];
/** What a layout's still picture left for the live pass. */
export interface LiveDetails {
  /** Left column of the cat, and the sill's row under it. */
  cat: readonly [number, number] | null;
  lines: Bunting[];
  smoke: readonly [number, number] | null;
}
const none = (): LiveDetails => ({ cat: null, lines: [], smoke: null });

/** Those of the strip's picture that is still being painted: they count when it is shown. */
let coming = none();
let shownKey = '';
export function newWideDetails(): LiveDetails {
  coming = none();
  return coming;
}
export function newTallDetails(): LiveDetails {
  const details = none();
  REV21.tall = details;
  return details;
}

function detailsOf(wide: boolean): LiveDetails | null {
  if (!wide) return REV21.tall as LiveDetails | null;
  if (shownKey !== WSTB.key) {
    shownKey = WSTB.key;
    REV21.wide = coming;
  }
  return REV21.wide as LiveDetails | null;
}

const FLAGS = ['#d8343e', '#f6f0e4', '#2e4e8e', '#f6f0e4', '#e8b83a', '#f6f0e4'];

function pennant(x: Ctx, X: number, y: number, swing: number, colour: string): void {
  R(x, X, y, 3, 1, colour);
  if (swing) R(x, X + (swing > 0 ? 1 : 0), y + 1, 2, 1, colour);
  else R(x, X, y + 1, 3, 1, colour);
  R(x, X + 1 + swing, y + 2, 1, 2, colour);
}

function bunting(x: Ctx, [x0, y0, x1, y1]: Bunting, i: number, t: number, wind: number): void {
  const long = x1 - x0;
  const rowAt = (u: number) => round(y0 + (y1 - y0) * u + 4 * sin(PI * u));
  for (let k = 0; k <= long; k++) P(x, x0 + k, rowAt(k / long), '#4a3e36');
  for (let k = 0; k < floor((long - 4) / 6); k++) {
    const swing = round(sin(t * (2.2 + 3 * wind) + 1.3 * k + i) * (0.6 + wind));
    pennant(x, x0 + 6 * k + 4, rowAt((6 * k + 5) / long) + 1, swing, FLAGS[(k + 2 * i) % 6]);
  }
}

function catMoves(x: Ctx, [X, Y]: readonly [number, number], t: number): void {
  const tip = X + 5 + (sin(1.7 * t) > 0.3 ? 1 : 0);
  R(x, X + 5, Y - 1, 1, 2, '#d8843a');
  P(x, tip, Y + 1, '#d8843a');
  P(x, tip, Y + 2, '#3a2e2a');
  if ((0.35 * t + 0.3) % 1 < 0.04) for (const eye of [2, 4]) P(x, X + eye, Y - 4, '#f0e8dc');
  if ((0.11 * t) % 1 < 0.03) P(x, X + 4, Y - 7, '#3a2e2a');
}

function smoke(x: Ctx, [X, Y]: readonly [number, number], t: number, wind: number): void {
  for (let k = 0; k < 5; k++) {
    const a = (0.22 * t + k / 5) % 1;
    x.globalAlpha = 0.5 * (1 - a);
    const left = X + round(2 * sin(5 * a + 2.1 * k) + 6 * a * (0.3 + wind));
    R(x, left, Y - round(16 * a), a > 0.4 ? 3 : 2, a > 0.6 ? 2 : 1, '#e4e6ea');
  }
  x.globalAlpha = 1;
}

/** Draws in daylight colours, before the layer is lit. */
export function rev21Dyn(x: Ctx, { weather }: View, t: number, wide: boolean): void {
  if ((wide ? REV21.sg : REV21.tsg) < 0) return;
  const details = detailsOf(wide);
  if (!details) return;
  const wind = clamp(WXS.wind, 0, 1);
  for (let i = 0; i < details.lines.length; i++) bunting(x, details.lines[i], i, t, wind);
  if (details.cat) catMoves(x, details.cat, t);
  if (details.smoke && !frame.low && weather !== 'rain') smoke(x, details.smoke, t, wind);
}
