// Trains in the strip's station: where they are, how they are drawn, what can be tapped, and the light that they bring. The game
// moves them over the short tall scene; here each way in and out is stretched over the whole picture, so that no train appears or
// ends in mid-view. Doors and boarding are in doors.ts and boarding.ts.
import { clamp } from '../../../../art/kit';
import { glow, P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { localCar, yokaiCar } from '../../../../art/trains/other-cars';
import type { StationTrain, View } from '../../../../core/records/view';
import { env } from '../../../light';
import type { OwnTrainDrawing } from '../../../painters';
import { W } from '../../../surface';
import { isOwn } from '../../../tall/classic';
import { TRW, TV } from '../../../traces';
import { hitAdd, mapX, WM } from '../../metrics';
import { ownStopT, ownStopW } from '../../station/layout';
import { ownLayout } from './layout';
import { drawOwnTrain } from './own';
import { ownTrainLights } from './own-lights';
import { ykWin } from './yokai';

const round = (v: number) => Math.floor(v + 0.5);

/** Where the game starts its trains, stops the visiting ones and takes all of them off the rails. */
const START = -180;
const STOP = 6;
const END = 190;
/** A train that has left the picture is this far beyond its edge. */
const OUT = 10;

export const CAR = 78;
export const PITCH = 82;
const STANDING: ReadonlySet<string> = new Set(['park', 'stop', 'close']);

/** How far a place lies on the way between two others, as a place on the way between their counterparts. */
const along = (x: number, from: number, to: number, a: number, b: number) =>
  a + ((x - from) * (b - a)) / Math.max(1, to - from);

export function wOwnX({ x, state }: StationTrain, len: number): number {
  const [tall, here] = [ownStopT(len), ownStopW(len)];
  if (STANDING.has(state)) return here;
  if (x <= tall) return round(along(x, -len - 20, tall, -len - OUT, here));
  return round(along(x, tall, END, here, W + OUT));
}

/** Cars of a visiting train: what fits at the platform. */
export const wLocalN = (): number => clamp(round((0.62 * WM.aw) / 80), 2, 8);
export const lengthOf = (cars: number): number => PITCH * cars - (PITCH - CAR);

export function wLocalX({ x, state }: StationTrain): number {
  const len = lengthOf(wLocalN());
  const here = round(mapX(STOP));
  if (STANDING.has(state)) return here;
  if (state === 'pass') return round(along(x, START, END, -len - OUT, W + OUT));
  if (x <= STOP) return round(along(x, START, STOP, -len - OUT, here));
  return round(along(x, STOP, END, here, W + OUT));
}

const drawing: OwnTrainDrawing = { wf: 0, lit: false, t: 0 };

function ownTrain(ctx: Ctx, view: View, train: StationTrain, t: number, rail: number): void {
  const { len } = ownLayout(view.trainState);
  const x = wOwnX(train, len);
  ctx.globalAlpha = 0.3;
  R(ctx, x + 2, rail + 1, len - 4, 1, '#1a1428');
  ctx.globalAlpha = 1;
  drawing.wf = Math.floor(x / 6) & 3;
  drawing.lit = env.dark > 0.45;
  // While he is elsewhere nobody sits at the controls.
  drawing.robot = !view.robot && !!train.boarded;
  drawing.mood = view.robot?.mood ?? view.mood ?? 0;
  drawing.t = t;
  drawing.doors = train.doors;
  drawing.rattle = Math.abs(TV.v) > 3;
  drawOwnTrain(ctx, view.trainState, x, rail, drawing);
  TRW.x = x;
  TRW.len = len;
  TRW.kind = 'own';
  hitAdd('train', 'own', x, rail - 45, len, 46);
}

/** The last car of a longer train shows its cab at the other end. */
export const mirrored = (c: number, n: number): boolean => n > 1 && c === n - 1;

function visitingCar(ctx: Ctx, yokai: boolean, lit: boolean, c: number, n: number, x: number, top: number): void {
  const cab = c === 0 || mirrored(c, n) ? 'L' : 'R';
  const sprite = yokai ? yokaiCar(cab) : localCar(cab, lit);
  if (!mirrored(c, n)) {
    ctx.drawImage(sprite, x, top);
    return;
  }
  ctx.save();
  ctx.translate(x + CAR, top);
  ctx.scale(-1, 1);
  ctx.drawImage(sprite, 0, 0);
  ctx.restore();
}

function visitingTrain(ctx: Ctx, train: StationTrain, t: number, rail: number): void {
  const n = wLocalN();
  const x = wLocalX(train);
  const top = rail - 45;
  const yokai = train.kind === 'yokai';
  const lit = !yokai && env.dark > 0.45;
  const open = yokai ? 0 : round(5 * clamp(train.doors ?? 0, 0, 1));
  for (let c = 0; c < n; c++) {
    const left = x + PITCH * c;
    if (left + CAR < -4 || left > W + 4) continue;
    if (yokai) ctx.globalAlpha = 0.86 + 0.08 * Math.sin(7 * t);
    visitingCar(ctx, yokai, lit, c, n, left, top);
    if (c < n - 1) R(ctx, left + CAR - 1, top + 30, 6, 3, '#2a2a30');
    ctx.globalAlpha = 1;
    if (open) R(ctx, left + 39 - open, top + 8, 2 * open, 29, lit ? '#e8c890' : '#2a2430');
  }
  TRW.x = x;
  TRW.len = lengthOf(n);
  TRW.kind = train.kind;
  hitAdd('train', train.kind, x, top, TRW.len, 46);
}

/** Draws the train that is at the station, if any, and notes it for those who draw later. */
export function wTrain(ctx: Ctx, view: View, t: number, rail: number): void {
  const { train } = view;
  if (!train) TRW.kind = '';
  else if (isOwn(train)) ownTrain(ctx, view, train, t, rail);
  else visitingTrain(ctx, train, t, rail);
}

function localLights(ctx: Ctx, top: number, dark: number): void {
  const { x, len } = TRW;
  const n = round((len + PITCH - CAR) / PITCH);
  if (dark > 0.3) {
    ctx.globalAlpha = 0.5 * dark;
    for (let c = 0; c < n; c++) {
      for (let j = 0; j < 8; j++) ctx.drawImage(glow(6, '#ffd890', 3), x + PITCH * c + 4 + 9 * j, top + 8);
    }
  }
  const halo = clamp((dark - 0.15) / 0.3, 0, 1);
  if (halo > 0.01) {
    ctx.globalAlpha = 0.9 * halo;
    ctx.drawImage(glow(10, '#fff2c0', 4), x - 10, top + 19);
    ctx.drawImage(glow(10, '#fff2c0', 4), x + len - 11, top + 19);
  }
  ctx.globalAlpha = 0.7;
  P(ctx, x, top + 29, '#fff6d8');
  P(ctx, x + len - 1, top + 29, '#fff6d8');
}

function yokaiLights(ctx: Ctx, top: number, rail: number, t: number): void {
  const { x, len } = TRW;
  const n = round((len + PITCH - CAR) / PITCH);
  for (let c = 0; c < n; c++) for (let j = 0; j < 6; j++) ykWin(ctx, x + PITCH * c + 6 + 11 * j, top, c, j, t, true);
  ctx.globalCompositeOperation = 'lighter';
  for (let k = 0; k < 4 * n && 8 + 20 * k <= len - 4; k++) {
    const [lx, ly] = [x + 8 + 20 * k, top + 6 + round(Math.sin(2 * t + k))];
    ctx.globalAlpha = 1;
    R(ctx, lx, ly, 3, 4, '#ff6a3a');
    P(ctx, lx + 1, ly + 1, '#ffd24a');
    ctx.globalAlpha = 0.5;
    ctx.drawImage(glow(5, '#ff7a3a', 3), lx - 4, ly - 3);
  }
  for (let c = 0; c < n; c++) {
    for (let j = 0; j < 6; j++) {
      ctx.globalAlpha = 0.4 * (0.6 + 0.3 * Math.sin(3 * t + j));
      R(ctx, x + PITCH * c + 6 + 11 * j, rail - 1, 8, 1, j % 2 ? '#ff5ad8' : '#5af0ff');
    }
  }
}

/** The train's own light, over the lit picture. */
export function wTrainLights(ctx: Ctx, view: View, t: number, rail: number): void {
  if (!TRW.len || !TRW.kind) return;
  ctx.globalCompositeOperation = 'lighter';
  if (TRW.kind === 'own') ownTrainLights(ctx, view.trainState, TRW.x, rail, t, env.dark);
  else if (TRW.kind === 'yokai') yokaiLights(ctx, rail - 45, rail, t);
  else localLights(ctx, rail - 45, env.dark);
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}
