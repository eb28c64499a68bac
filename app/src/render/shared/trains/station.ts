// Trains in the strip's station: where they are, how they are drawn, what can be tapped, and the light that they bring. The game
// moves them over the short tall scene; here each way in and out is stretched over the whole picture, so that no train appears or
// ends in mid-view. Doors and boarding are in doors.ts and boarding.ts.
import { clamp, round } from '../../../art/kit';
import { R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { StationTrain, View } from '../../../core/records/view';
import { env } from '../../light/env';
import { W } from '../../surface';
import { TRW } from '../../traces';
import { hitAdd, mapX, WM } from '../metrics';
import { ownStopT, ownStopW } from '../station/layout';
import { ownLayout } from './layout';
import { drawOwnTrain } from './own';
import { coupling, doorLeaves, ownAtStation, visitingCar } from './tall';
import { isOwn } from './whose';
import { CARS, PITCH } from './yokai-light';

/** Where the game starts its trains, stops the visiting ones and takes all of them off the rails. */
const START = -180;
const STOP = 6;
const END = 190;
/** A train that has left the picture is this far beyond its edge. */
const OUT = 10;

export const CAR = 78;
const STANDING: ReadonlySet<string> = new Set(['park', 'stop', 'close']);

/** How far a place lies on the way between two others, as a place on the way between their counterparts. */
const along = (x: number, from: number, to: number, a: number, b: number) =>
  a + ((x - from) * (b - a)) / Math.max(1, to - from);

function wOwnX({ x, state }: StationTrain, len: number): number {
  const [stop, here] = [ownStopT(len), ownStopW(len)];
  if (STANDING.has(state)) return here;
  if (x <= stop) return round(along(x, -len - 20, stop, -len - OUT, here));
  return round(along(x, stop, END, here, W + OUT));
}

/** Cars of a visiting train: what fits at the platform. */
export const visitingCars = (): number => clamp(round((0.62 * WM.aw) / 80), CARS, 8);
const lengthOf = (cars: number): number => PITCH * cars - (PITCH - CAR);

function wLocalX({ x, state }: StationTrain, len: number): number {
  const here = round(mapX(STOP));
  if (state === 'pass') return round(along(x, START, END, -len - OUT, W + OUT));
  if (x <= STOP) return round(along(x, START, STOP, -len - OUT, here));
  return round(along(x, STOP, END, here, W + OUT));
}

function ownTrain(ctx: Ctx, view: View, train: StationTrain, t: number, rail: number): void {
  const { len } = ownLayout(view.trainState);
  const x = wOwnX(train, len);
  ctx.globalAlpha = 0.3;
  R(ctx, x + 2, rail + 1, len - 4, 1, '#1a1428');
  ctx.globalAlpha = 1;
  drawOwnTrain(ctx, view.trainState, x, rail, ownAtStation(view, train, t, x));
  TRW.x = x;
  TRW.len = len;
  TRW.kind = 'own';
  hitAdd('train', 'own', x, rail - 45, len, 46);
}

/** Half the width of each open door of a visiting train. */
export const doorway = (train: StationTrain | null): number =>
  train?.kind === 'local' ? round(5 * clamp(train.doors, 0, 1)) : 0;

function visitingTrain(ctx: Ctx, train: StationTrain, t: number, rail: number): void {
  const n = visitingCars();
  const len = lengthOf(n);
  const x = wLocalX(train, len);
  const top = rail - 45;
  const yokai = train.kind === 'yokai';
  const lit = !yokai && env.dark > 0.45;
  const open = doorway(train);
  for (let c = 0; c < n; c++) {
    const left = x + PITCH * c;
    if (left + CAR < -4 || left > W + 4) continue;
    if (yokai) ctx.globalAlpha = 0.86 + 0.08 * Math.sin(7 * t);
    ctx.drawImage(visitingCar(train, c, c === n - 1, c ? 'R' : 'L', lit), left, top);
    if (c < n - 1) coupling(ctx, train, left + CAR - 1, top);
    ctx.globalAlpha = 1;
    if (open) R(ctx, left + 39 - open, top + 8, 2 * open, 29, lit ? '#e8c890' : '#2a2430');
    if (!yokai && !train.pass) doorLeaves(ctx, left + 34, top + 8, open, lit);
  }
  TRW.x = x;
  TRW.len = len;
  TRW.kind = train.kind;
  hitAdd('train', train.kind, x, top, len, 46);
}

/** Draws the train that is at the station, if any, and notes it for those who draw later. */
export function wTrain(ctx: Ctx, view: View, t: number, rail: number): void {
  const { train } = view;
  if (!train) TRW.kind = '';
  else if (isOwn(train)) ownTrain(ctx, view, train, t, rail);
  else visitingTrain(ctx, train, t, rail);
}
