// The train at the tall station: the local diesel with its sliding doors, the robot's own, and by night the yokai train; and the light
// that each of them brings. The yokai train's glow is in yokai-light.ts.
import { clamp, get, round } from '../../../art/kit';
import { glow, P, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { freightCar } from '../../../art/trains/freight';
import { expressCar, localCar, yokaiCar } from '../../../art/trains/other-cars';
import { CONFIG } from '../../../core/config';
import type { StationTrain, View } from '../../../core/records/view';
import { VISITOR_LENGTH } from '../../../data/station-scene';
import { env } from '../../light/env';
import { shineOnGround, whiteGround } from '../../light/shine';
import { sceneFrom } from '../../surface';
import { SUN, TV } from '../../traces';
import { ownLayout } from './layout';
import { throughContext } from './light';
import { drawOwnTrain, type OwnTrainDrawing } from './own';
import { standingLights, standingLit } from './own-lights';
import { isOwn } from './whose';
import { CARS, PITCH, yokaiLights } from './yokai-light';

const RAIL = CONFIG.LAYOUT.railY;
const TOP = RAIL - 45;
/** Where a car's door opening begins, and how wide each of its two leaves is. */
const DOOR = 34;
const LEAF = 5;

const drawing: OwnTrainDrawing = { wf: 0, lit: false, t: 0 };

/** How his train looks at his station in either window, with its left end at this column. */
export function ownAtStation(view: View, train: StationTrain, t: number, left: number): OwnTrainDrawing {
  drawing.wf = Math.floor(left / 6) & 3;
  drawing.lit = standingLit();
  // While he is elsewhere nobody sits at the controls.
  drawing.robot = !view.robot && !!train.boarded;
  drawing.mood = view.robot?.mood ?? view.mood;
  drawing.t = t;
  drawing.doors = train.doors;
  drawing.rattle = Math.abs(TV.v) > 3;
  drawing.snowed = view.season === 'winter';
  return drawing;
}

/** The two leaves slide into the walls; what they leave free shows the car's inside. */
export function doorLeaves(x: Ctx, left: number, top: number, open: number, lit: boolean): void {
  const w = LEAF - open;
  const right = left + LEAF + open;
  if (w <= 0) return;
  for (const leaf of [left, right]) R(x, leaf, top, w, 29, '#d8bc48');
  if (w > 1) {
    const glass = lit ? '#ffe9a8' : '#2c4060';
    R(x, left + 1, top + 3, LEAF - 2 - Math.min(2, open), 9, glass);
    R(x, left + 6 + open, top + 3, Math.max(1, LEAF - 2 - open), 9, glass);
  }
  for (const leaf of [left, right]) {
    R(x, leaf, top + 19, w, 10, '#3e8a52');
    R(x, leaf, top + 19, w, 1, '#5aaa6a');
  }
  if (open === 0) R(x, left + 4, top, 1, 29, '#a8902e');
}

/** A car of a train that isn't his; `c` counts from the left, `last` is the one in front. */
export function visitingCar(
  { kind, pass }: StationTrain,
  c: number,
  last: boolean,
  cab: string,
  lit: boolean,
): Surface {
  if (kind === 'yokai') return yokaiCar(cab);
  if (pass === 'freight') return freightCar(c, last, lit);
  return pass ? expressCar(cab, lit) : localCar(cab, lit);
}

/** From car to car of a train that isn't his. Folds of rubber let nothing bright behind it shine through the gap. */
export function coupling(x: Ctx, { kind, pass }: StationTrain, left: number, top: number): void {
  if (kind !== 'yokai' && pass !== 'freight') {
    R(x, left, top + 6, 6, 24, '#34343e');
    for (let fold = 0; fold < 6; fold += 2) R(x, left + fold, top + 6, 1, 24, '#4a4a56');
  }
  R(x, left, top + 30, 6, 3, '#2a2a30');
}

function visitingTrain(x: Ctx, train: StationTrain, t: number): void {
  const left = round(train.x);
  const yokai = train.kind === 'yokai';
  const lit = !yokai && env.dark > 0.45;
  const open = round(LEAF * clamp(train.doors, 0, 1));
  if (yokai) x.globalAlpha = 0.86 + 0.08 * Math.sin(7 * t);
  for (let c = 0; c < CARS; c++) {
    const cab = c ? 'R' : 'L';
    x.drawImage(visitingCar(train, c, c === CARS - 1, cab, lit), left + PITCH * c, TOP);
  }
  coupling(x, train, left + 77, TOP);
  x.globalAlpha = 1;
  if (!yokai && !train.pass) for (let c = 0; c < CARS; c++) doorLeaves(x, left + PITCH * c + DOOR, TOP + 8, open, lit);
}

/** Rows before the rails on which the train's shadow lies: the sun stands beyond it. */
const SHADOW = [192, 202];

function shadeBefore(x: Ctx, train: StationTrain, { trainState }: View): void {
  if (SUN.shade < 0.05) return;
  const length = (isOwn(train) && ownLayout(trainState).len) || VISITOR_LENGTH;
  const rows = SHADOW[1] - SHADOW[0];
  for (let r = 0; r < rows; r++) {
    // It thins out towards the viewer, and its ends are round.
    x.globalAlpha = 0.34 * SUN.shade * (1 - (r / rows) ** 1.5);
    const inward = 2 + Math.round((r * r) / 8);
    R(x, round(train.x) + inward, SHADOW[0] + r, length - 2 * inward, 1, '#101c3c');
  }
  x.globalAlpha = 1;
}

/** Answers the row of the roofs. */
export function drawTrain(x: Ctx, train: StationTrain, t: number, view: View): number {
  shadeBefore(x, train, view);
  if (isOwn(train))
    drawOwnTrain(x, view.trainState, round(train.x), RAIL, ownAtStation(view, train, t, train.x - sceneFrom));
  else visitingTrain(x, train, t);
  return TOP;
}

function localLights(x: Ctx, left: number, dark: number, windows: boolean): void {
  if (windows && dark > 0.3) {
    x.globalAlpha = 0.5 * dark;
    for (let c = 0; c < CARS; c++) {
      for (let i = 0; i < 8; i++) x.drawImage(glow(6, '#ffd890', 3), left + PITCH * c + 4 + 9 * i, TOP + 8);
    }
  }
  for (let end = left; end < left + 160; end += 159) {
    x.globalAlpha = 0.7;
    P(x, end, TOP + 29, '#fff6d8');
    x.globalAlpha = 0.9;
    x.drawImage(glow(10, '#fff2c0', 4), end - 10, TOP + 19);
  }
}

const GROUND = 188;
const DEEP = 37;

const windowLight = (length: number): Surface =>
  get(`window light|${length}`, length, DEEP, (x) => {
    x.globalAlpha = 0.5;
    for (let at = 0; at <= length - DEEP; at += 12) x.drawImage(glow(18, '#ffb050', 5), at, 0);
  });

/** What falls through the windows lies warm on the ground before the train. */
function onTheGround(x: Ctx, left: number, length: number): void {
  const strength = 0.4 * clamp((env.dark - 0.45) / (0.3 - 0.15 * whiteGround()), 0, 1);
  if (strength) throughContext(x, (light) => shineOnGround(windowLight(length), left, GROUND, strength, light));
}

/** Added to the lit picture. */
export function trainLights(x: Ctx, train: StationTrain, t: number, view: View): void {
  const left = round(train.x);
  x.globalCompositeOperation = 'lighter';
  if (isOwn(train)) {
    throughContext(x, (light) => standingLights(light, view.trainState, left, RAIL, t));
    onTheGround(x, left, ownLayout(view.trainState).len);
  } else if (train.kind === 'yokai') yokaiLights(x, left, TOP, RAIL, t);
  else {
    localLights(x, left, env.dark, train.pass !== 'freight');
    if (train.pass !== 'freight') onTheGround(x, left, VISITOR_LENGTH);
  }
  x.globalCompositeOperation = 'source-over';
  x.globalAlpha = 1;
}
