// The paper lanterns along the platform's edge, which the robot lights one by one.
import { clamp, get } from '../../../art/kit';
import { ell, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { View, WatchView } from '../../../core/records/view';
import { env } from '../../light/env';
import { laySeen, newSpot, noteSpot, type Spot } from '../../light/seen';
import { onTrain } from '../../shared/figures/footing';
import { inWide } from '../../surface';
import { n20XY, rowBehindBeds, shownRow } from './places';
import { LANTERN, n20G, n20Src } from './record';

const { sin } = Math;

/** A lantern with its feet at a point. */
function n20Andon(ctx: Ctx, X: number, Y: number, strength: number): void {
  ctx.globalAlpha = 0.28 * strength;
  R(ctx, X - 3, Y + 1, 7, 1, '#140c24');
  ctx.globalAlpha = strength;
  R(ctx, X - 2, Y - 2, 1, 3, '#3a2a22');
  R(ctx, X + 2, Y - 2, 1, 3, '#3a2a22');
  R(ctx, X - 2, Y - 8, 5, 6, '#f0e4c8');
  R(ctx, X, Y - 8, 1, 6, '#c8b48c');
  // Its frame: unlit paper has the colour of the paving at night.
  R(ctx, X - 2, Y - 8, 1, 6, '#7a5a42');
  R(ctx, X + 2, Y - 8, 1, 6, '#7a5a42');
  R(ctx, X - 2, Y - 3, 5, 1, '#4a342a');
  R(ctx, X - 3, Y - 9, 7, 1, '#3a2a22');
  R(ctx, X - 1, Y - 10, 3, 1, '#5a4232');
  ctx.globalAlpha = 1;
}

const [MORNING, EVENING] = [6.5, 20.5];

const NONE: readonly number[] = [];
/** The game's columns of those that are there. */
export const lanternColumns = ({ hour, n20 }: View): readonly number[] =>
  n20 && (hour < MORNING || hour >= EVENING) ? n20.xs : NONE;

/** How much is seen of unlit ones: they are put out in the evening and taken in after dawn. */
function unlit(): number {
  const { hour } = env;
  if (hour >= EVENING) return clamp((hour - EVENING) * 4, 0, 1);
  return clamp((MORNING - hour) * 4, 0, 1);
}

const foot: [x: number, y: number] = [0, 0];

/** Rows from their place to where they are seen. They stay in one: when the parked train would hide one of them, all have come before the line. */
function rowsDown({ xs, az }: WatchView): number {
  for (let i = 0; i < xs.length; i++) {
    const [X, Y] = n20XY(xs[i], az);
    const shown = shownRow(X, Y);
    if (shown !== Y) return shown - Y;
  }
  return 0;
}

/** Foot point of a lantern. Read the answer at once. */
function lanternAt({ xs, az }: WatchView, i: number, common: number): readonly [x: number, y: number] {
  foot[0] = n20XY(xs[i], az)[0];
  foot[1] = inWide ? rowBehindBeds(foot[0], common) : common;
  return foot;
}

/** The paper of each, as far as nobody hides it. */
const papers: Spot[] = [];

export function lanterns(ctx: Ctx, watch: WatchView, before: boolean): void {
  const down = rowsDown(watch);
  if (before !== down > 0) return;
  const dim = unlit();
  const common = n20XY(0, watch.az)[1] + down;
  for (let i = 0; i < watch.xs.length; i++) {
    const lit = ((watch.andon >> i) & 1) === 1;
    if (!lit && dim <= 0) continue;
    const [X, Y] = lanternAt(watch, i, common);
    n20Andon(ctx, X, Y, lit ? 1 : dim);
    if (!lit) continue;
    papers[i] ??= newSpot();
    noteSpot(papers[i], X - 2, Y - 8, 5, 5);
    if (!inWide && !before && onTrain(X, Y - 6)) continue;
    n20G(X, Y - 6, 11, '#ffb060', 0.5);
    n20Src(X, Y - 6, LANTERN);
  }
}

const paper = (core: string) =>
  get(`andon-paper|${core}`, 5, 5, (x) => {
    R(x, 0, 0, 5, 5, '#ffb04a');
    R(x, 1, 1, 3, 3, core);
    R(x, 2, 0, 1, 5, '#d88a34');
  });

/** The lit paper, over the night's picture. */
export function lanternPaper(ctx: Ctx, watch: WatchView, t: number, dark: number): void {
  for (let i = 0; i < watch.xs.length; i++) {
    if (!((watch.andon >> i) & 1) || !papers[i]?.live) continue;
    const flicker = 0.9 + 0.1 * sin(7 * t + 2.1 * i) * sin(2.3 * t + i);
    laySeen(papers[i], paper(flicker > 0.93 ? '#fff4c0' : '#ffd878'), 0.35 + 0.65 * dark, false);
    ctx.globalAlpha = 0.1 * dark;
    ell(ctx, papers[i].x + 2, papers[i].y + 9, 10, 2, '#ffb060');
  }
  ctx.globalAlpha = 1;
}
