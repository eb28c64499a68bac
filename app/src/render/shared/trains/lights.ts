// The light of the trains in the strip's station. It lies on the train and under the platform with its houses, roof and posts:
// no window and no lamp shines through what stands before the line.
import { clamp, hex, round } from '../../../art/kit';
import { glow } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { env } from '../../light/env';
import { W } from '../../surface';
import { TRW } from '../../traces';
import { onFrame } from './light';
import { standingLights } from './own-lights';
import { CAR, doorway } from './station';
import { ykWin } from './yokai';
import { PITCH } from './yokai-light';

const cars = () => round((TRW.len + PITCH - CAR) / PITCH);

/** Whether a car with its shine is seen, by its left edge. */
const inPicture = (x: number) => x + PITCH > 0 && x < W + 10;

const WINDOW = hex('#ffd890');
const LENS = hex('#fff6d8');
const LANTERN = hex('#ff6a3a');
const FLAME = hex('#ffd24a');
const RAILS = [hex('#5af0ff'), hex('#ff5ad8')];

/** Left edges of a local car's panes. The last one is where all but the first have their cab. */
const PANES = [9, 18, 27, 45, 51, 59, 67];

function localWindows(top: number, dark: number, doors: number): void {
  if (dark <= 0.3) return;
  const n = cars();
  const shine = glow(6, '#ffd890', 3);
  for (let c = 0; c < n; c++) {
    const x = TRW.x + PITCH * c;
    if (!inPicture(x)) continue;
    for (let j = 0; j < PANES.length - (c ? 1 : 0); j++) {
      onFrame.rect(x + PANES[j], top + 10, 5, 7, WINDOW, (dark - 0.3) * 0.6);
    }
    if (doors) onFrame.rect(x + 39 - doors, top + 8, 2 * doors, 29, WINDOW, (dark - 0.3) * 0.6);
    for (let j = 0; j < 8; j++) onFrame.picture(shine, x + 4 + 9 * j, top + 8, 0.3 * dark);
  }
}

function yokaiWindows(ctx: Ctx, top: number, t: number): void {
  const n = cars();
  for (let c = 0; c < n; c++) {
    if (!inPicture(TRW.x + PITCH * c)) continue;
    for (let j = 0; j < 6; j++) ykWin(ctx, TRW.x + PITCH * c + 6 + 11 * j, top, c, j, t, true);
  }
  for (let k = 0; k < 4 * n && 8 + 20 * k <= TRW.len - 4; k++) {
    const x = TRW.x + 8 + 20 * k;
    const y = top + 6 + round(Math.sin(2 * t + k));
    onFrame.rect(x, y, 3, 4, LANTERN, 1);
    onFrame.rect(x + 1, y + 1, 1, 1, FLAME, 1);
    onFrame.picture(glow(5, '#ff7a3a', 3), x - 4, y - 3, 0.5);
  }
}

function localLamp(x: number, y: number): void {
  const halo = clamp((env.dark - 0.15) / 0.3, 0, 1);
  if (halo > 0.01) onFrame.picture(glow(10, '#fff2c0', 4), x - 10, y - 10, 0.9 * halo);
  onFrame.rect(x, y, 1, 1, LENS, 0.7);
}

/** The colours of the yokai's windows on the rails. */
function yokaiRails(rail: number, t: number): void {
  for (let c = 0; c < cars(); c++) {
    for (let j = 0; j < 6; j++) {
      const strength = 0.4 * (0.6 + 0.3 * Math.sin(3 * t + j));
      onFrame.rect(TRW.x + PITCH * c + 6 + 11 * j, rail - 1, 8, 1, RAILS[j % 2], strength);
    }
  }
}

/** The light of the train that has just been laid onto the frame, before the platform covers it. */
export function wTrainLights(ctx: Ctx, view: View, t: number, rail: number): void {
  if (TRW.kind === 'own') {
    standingLights(onFrame, view.trainState, TRW.x, rail, t);
  } else if (TRW.kind === 'yokai') {
    yokaiWindows(ctx, rail - 45, t);
    yokaiRails(rail, t);
  } else if (TRW.kind) {
    if (view.train?.pass !== 'freight') localWindows(rail - 45, env.dark, doorway(view.train));
    localLamp(TRW.x, rail - 16);
    localLamp(TRW.x + TRW.len - 1, rail - 16);
  }
}
