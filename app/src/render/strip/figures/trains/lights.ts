// The light of the trains in the strip's station. What shines through their windows lies on the train and under the platform, with its
// roof and its posts; lamps that shine towards the viewer lie over everything.
import { clamp } from '../../../../art/kit';
import { glow, P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import type { View } from '../../../../core/records/view';
import { env } from '../../../light';
import { TRW } from '../../../traces';
import { lampLight, windowLight } from './own-lights';
import { CAR, mirrored, PITCH } from './station';
import { ykWin } from './yokai';

const round = (v: number) => Math.floor(v + 0.5);
const cars = () => round((TRW.len + PITCH - CAR) / PITCH);

/** Left edges of a local car's panes, from the end where it shows its cab. */
const PANES = [9, 18, 27, 45, 51, 59, 67];

function localWindows(ctx: Ctx, top: number, dark: number): void {
  if (dark <= 0.3) return;
  const n = cars();
  ctx.globalCompositeOperation = 'lighter';
  for (let c = 0; c < n; c++) {
    const x = TRW.x + PITCH * c;
    for (let j = 0; j < PANES.length; j++) {
      ctx.globalAlpha = (dark - 0.3) * 0.6;
      R(ctx, mirrored(c, n) ? x + CAR - PANES[j] - 5 : x + PANES[j], top + 10, 5, 7, '#ffd890');
    }
    ctx.globalAlpha = 0.3 * dark;
    for (let j = 0; j < 8; j++) ctx.drawImage(glow(6, '#ffd890', 3), x + 4 + 9 * j, top + 8);
  }
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

function yokaiWindows(ctx: Ctx, top: number, t: number): void {
  const n = cars();
  for (let c = 0; c < n; c++) {
    for (let j = 0; j < 6; j++) ykWin(ctx, TRW.x + PITCH * c + 6 + 11 * j, top, c, j, t, true);
  }
  ctx.globalCompositeOperation = 'lighter';
  for (let k = 0; k < 4 * n && 8 + 20 * k <= TRW.len - 4; k++) {
    const [x, y] = [TRW.x + 8 + 20 * k, top + 6 + round(Math.sin(2 * t + k))];
    ctx.globalAlpha = 1;
    R(ctx, x, y, 3, 4, '#ff6a3a');
    P(ctx, x + 1, y + 1, '#ffd24a');
    ctx.globalAlpha = 0.5;
    ctx.drawImage(glow(5, '#ff7a3a', 3), x - 4, y - 3);
  }
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

/** What lies on the train that has just been drawn, before the platform covers it. */
export function trainWindows(ctx: Ctx, view: View, t: number, rail: number): void {
  if (TRW.kind === 'own') windowLight(ctx, view.trainState, TRW.x, rail, env.dark);
  else if (TRW.kind === 'yokai') yokaiWindows(ctx, rail - 45, t);
  else if (TRW.kind) localWindows(ctx, rail - 45, env.dark);
}

function localLamps(ctx: Ctx, top: number): void {
  const halo = clamp((env.dark - 0.15) / 0.3, 0, 1);
  for (const x of [TRW.x, TRW.x + TRW.len - 1]) {
    if (halo > 0.01) {
      ctx.globalAlpha = 0.9 * halo;
      ctx.drawImage(glow(10, '#fff2c0', 4), x - 10, top + 19);
    }
    ctx.globalAlpha = 0.7;
    P(ctx, x, top + 29, '#fff6d8');
  }
}

/** The colours of the yokai's windows on the rails. */
function yokaiRails(ctx: Ctx, rail: number, t: number): void {
  for (let c = 0; c < cars(); c++) {
    for (let j = 0; j < 6; j++) {
      ctx.globalAlpha = 0.4 * (0.6 + 0.3 * Math.sin(3 * t + j));
      R(ctx, TRW.x + PITCH * c + 6 + 11 * j, rail - 1, 8, 1, j % 2 ? '#ff5ad8' : '#5af0ff');
    }
  }
}

/** Lamps and reflections, over the finished picture. */
export function wTrainLights(ctx: Ctx, view: View, t: number, rail: number): void {
  if (TRW.kind === 'own') lampLight(ctx, view.trainState, TRW.x, rail, t, env.dark);
  else if (TRW.kind) {
    ctx.globalCompositeOperation = 'lighter';
    if (TRW.kind === 'yokai') yokaiRails(ctx, rail, t);
    else localLamps(ctx, rail - 45);
    ctx.globalAlpha = 1;
    ctx.globalCompositeOperation = 'source-over';
  }
}
