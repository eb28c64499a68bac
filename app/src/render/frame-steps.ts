// The steps that tall and wide frames share: reduced effects, particles that stay in their place, the photo's shutter and flash,
// and how long a frame took.
import type { Ctx } from '../art/surface';
import { QM } from '../core/qm';
import type { View } from '../core/records/view';
import type { ParticleLayer } from './api';
import { guarded } from './paint';
import { screen } from './surface';
import { frame, SHUT } from './traces';

/** Milliseconds of a clock that never jumps. */
export const nowMs = (): number => performance.now();

export function reduceEffects(low: boolean): void {
  frame.low = low;
  const { FX } = QM;
  if (!FX) return;
  FX.lod = low ? 0.3 : 1;
  if (low) FX.shakeT = 0;
}

export const clearParticles = (): void => QM.FX?.clear?.();

/** Moves the particles of this frame and takes its shake. */
export function stepParticles(dt: number): void {
  frame.shake[0] = frame.shake[1] = 0;
  guarded('particles', moveParticles, [dt]);
}
function moveParticles(dt: number): void {
  QM.FX?.update?.(dt);
  QM.FX?.offset?.(frame.shake);
}

/** Draws the particles of a layer; one that fails takes nothing else with it. */
export function drawParticles(ctx: Ctx, layer: ParticleLayer): void {
  const { FX } = QM;
  if (FX?.draw) guarded('particles', FX.draw, [ctx, layer]);
}

/** The moment of a photo gives one flash and one shutter, however long the view reports it. */
export function watchShutter(view: View): void {
  const shot = !!view.walk?.photo;
  if (shot && !SHUT.was) {
    SHUT.k = 1;
    QM.FX?.flash?.('#ffffff');
  }
  SHUT.was = shot;
}

/** The flash lies on the page canvas only: photos and the surroundings are taken from the clean picture. */
export function drawFlash(x: number, y: number, w: number, h: number): void {
  const alpha = QM.FX?.flashA ?? 0;
  if (!screen || !(alpha > 0)) return;
  screen.globalAlpha = Math.min(1, alpha * 0.55);
  screen.fillStyle = QM.FX?.flashCol || '#ffffff';
  screen.fillRect(x, y, w, h);
  screen.globalAlpha = 1;
}

export function closeShutter(dt: number): void {
  SHUT.k = Math.max(0, SHUT.k - Math.min(dt, 0.1) * 1.3);
}

export function measured(since: number): void {
  const render = QM.Render;
  if (!render) return;
  render.lastMs = nowMs() - since;
  render.avgMs = 0.95 * render.avgMs + 0.05 * render.lastMs;
}
