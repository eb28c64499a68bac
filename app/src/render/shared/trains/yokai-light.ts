// The light of the yokai train at the tall station: windows with someone behind them, lanterns under the eaves, colours on the rails,
// the streak that runs ahead of it, and how all that cuts through the mist of its night.
import { get, round } from '../../../art/kit';
import { glow, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import type { StationTrain } from '../../../core/records/view';
import { VISITOR_LENGTH } from '../../../data/station-scene';
import { widerThanScene } from '../../page/box';
import { TALL_W } from '../../surface';
import { TV } from '../../traces';
import { ykWin } from './yokai';

export const CARS = 2;
export const PITCH = 82;
const WINDOWS = 6;
/** Every 18 pixels under the eaves, but for the place where one would hang between the cars. */
const LANTERNS = [0, 1, 2, 3, 5, 6, 7, 8];
const STREAK = 70;

/** Soft light around every window and lantern, as one picture that begins 6 pixels before the train and 4 above it. */
const halo = () =>
  get('ykHalo', 172, 40, (x) => {
    x.globalCompositeOperation = 'lighter';
    x.globalAlpha = 0.45;
    for (let c = 0; c < CARS; c++) {
      for (let j = 0; j < WINDOWS; j++) {
        x.drawImage(glow(8, j % 2 ? '#ff5ad8' : '#5af0ff', 4), 6 + 10 + PITCH * c + 11 * j - 8, 4 + 17 - 8);
      }
    }
    x.globalAlpha = 0.5;
    for (const k of LANTERNS) x.drawImage(glow(5, '#ff7a3a', 3), 6 + 9 + 18 * k - 5, 4 + 8 - 5);
    x.globalAlpha = 1;
    x.globalCompositeOperation = 'source-over';
  });

const breath = (t: number) => 0.85 + 0.15 * Math.sin(2.3 * t);

function windows(x: Ctx, left: number, top: number, t: number): void {
  for (let c = 0; c < CARS; c++)
    for (let j = 0; j < WINDOWS; j++) ykWin(x, left + PITCH * c + 6 + 11 * j, top, c, j, t);
}

function lanterns(x: Ctx, left: number, top: number, t: number): void {
  x.globalAlpha = 0.85;
  for (const k of LANTERNS) {
    const row = top + 6 + round(Math.sin(2 * t + k));
    R(x, left + 8 + 18 * k, row, 3, 4, '#ff6a3a');
    P(x, left + 9 + 18 * k, row + 1, '#ffd24a');
  }
}

function onTheRails(x: Ctx, left: number, rail: number, t: number): void {
  for (let c = 0; c < CARS; c++) {
    for (let j = 0; j < WINDOWS; j++) {
      const at = left + PITCH * c + 6 + 11 * j;
      const flicker = 0.5 + 0.2 * Math.sin(3 * t + j + 2 * c);
      const colour = j % 2 ? '#ff5ad8' : '#5af0ff';
      x.globalAlpha = 0.55 * flicker;
      R(x, at, rail - 2, 8, 1, colour);
      x.globalAlpha = 0.3 * flicker;
      R(x, at + 1, rail + 4, 6, 1, colour);
    }
  }
}

function streakAhead(x: Ctx, left: number, rail: number): void {
  const right = TV.dir > 0;
  for (let s = 0; s < STREAK; s += 2) {
    const a = (1 - s / STREAK) ** 2;
    const at = right ? left + VISITOR_LENGTH + s : left - 1 - s;
    x.globalAlpha = 0.75 * a;
    R(x, at, rail - 2, 2, 1, '#fff0d0');
    x.globalAlpha = 0.45 * a;
    R(x, at, rail + 4, 2, 1, '#ffe0b0');
  }
}

/** Expects that light is being added, and leaves it so. */
export function yokaiLights(x: Ctx, left: number, top: number, rail: number, t: number): void {
  x.globalAlpha = breath(t);
  x.drawImage(halo(), left - 6, top - 4);
  windows(x, left, top, t);
  x.globalCompositeOperation = 'lighter';
  lanterns(x, left, top, t);
  onTheRails(x, left, rail, t);
  streakAhead(x, left, rail);
}

const CONE_W = 100;
const CONE_H = 40;
/** The head lamp's beam in the mist, to the right. */
const cone = () =>
  get('ykCone2', CONE_W, CONE_H, (x) => {
    const data = new Uint8ClampedArray(CONE_W * CONE_H * 4);
    for (let col = 0; col < CONE_W; col++) {
      const u = col / CONE_W;
      const half = 2 + 15 * u;
      for (let row = 0; row < CONE_H; row++) {
        const off = Math.abs(row - 20);
        if (off > half) continue;
        const e = 1 - off / (half + 1);
        const a = Math.round(6 * (1 - u) ** 1.6 * Math.min(1, e / 0.35)) / 6;
        data.set([255, 236, 200, 120 * a], (row * CONE_W + col) * 4);
      }
    }
    x.putImageData({ data, width: CONE_W, height: CONE_H }, 0, 0);
  });

export function trainThroughFog(x: Ctx, train: StationTrain, t: number, foggy: boolean): void {
  const [left, top] = [round(train.x), CONFIG.LAYOUT.railY - 45];
  const thick = foggy ? 1 : 0.55;
  const right = TV.dir > 0;
  x.globalCompositeOperation = 'lighter';
  x.globalAlpha = thick * (0.85 + 0.15 * Math.sin(11 * t) * Math.sin(3.1 * t));
  x.save();
  const nose = right ? left + 158 : left + 2;
  x.translate(nose, top + 4);
  if (!right) x.scale(-1, 1);
  // Where the land goes on beside the scene the beam has faded before its end.
  const room = widerThanScene() ? Math.max(0, right ? TALL_W - nose : nose) : CONE_W;
  x.drawImage(cone(), 0, 0, Math.min(CONE_W, room), CONE_H);
  x.restore();
  const lamp = right ? left + 157 : left + 1;
  x.globalAlpha = thick;
  x.drawImage(glow(6, '#fff4d8', 3), lamp - 6, top + 18);
  R(x, lamp - 1, top + 23, 3, 2, '#ffffff');
  x.globalAlpha = 0.35 * thick * breath(t);
  x.drawImage(halo(), left - 6, top - 4);
  x.globalCompositeOperation = 'source-over';
  x.globalAlpha = 1;
}
