// The steps that tall and wide frames share: reduced effects, particles that stay in their place, the photo's shutter and flash,
// and how long a frame took.
import type { Ctx } from '../art/surface';
import type { View } from '../core/records/view';
import type { ParticleLayer } from './api';
import { air } from './fx/air';
import { flash, offset } from './fx/jolt';
import { draw } from './fx/shapes';
import { update } from './fx/steps';
import { shared } from './page/shared';
import { paint } from './paint';
import { screen } from './surface';
import { frame, SHUT } from './traces';

/** Milliseconds of a clock that never jumps. */
export const nowMs = (): number => performance.now();

export function reduceEffects(low: boolean): void {
  frame.low = low;
  air.lod = low ? 0.3 : 1;
  if (low) air.shakeT = 0;
}

/** Moves the particles of this frame and takes its shake. */
export function stepParticles(dt: number): void {
  frame.shake[0] = frame.shake[1] = 0;
  paint(moveParticles, dt);
}
function moveParticles(dt: number): void {
  update(dt);
  offset(frame.shake);
}

/** Draws the particles of a layer; one that fails takes nothing else with it. */
export const drawParticles = (ctx: Ctx, layer: ParticleLayer): void => paint(draw, ctx, layer);

/** The moment of a photo gives one flash and one shutter, however long the view reports it. */
export function watchShutter(view: View): void {
  const shot = !!view.walk?.photo;
  if (shot && !SHUT.was) {
    SHUT.k = 1;
    flash();
  }
  SHUT.was = shot;
}

/** The flash lies on the page canvas only: photos and the surroundings are taken from the clean picture. */
export function drawFlash(x: number, y: number, w: number, h: number): void {
  if (!screen || air.flashA <= 0) return;
  screen.globalAlpha = Math.min(1, air.flashA * 0.55);
  screen.fillStyle = air.flashCol;
  screen.fillRect(x, y, w, h);
  screen.globalAlpha = 1;
}

export function closeShutter(dt: number): void {
  SHUT.k = Math.max(0, SHUT.k - Math.min(dt, 0.1) * 1.3);
}

export function measured(since: number): void {
  shared.lastMs = nowMs() - since;
  shared.avgMs = 0.95 * shared.avgMs + 0.05 * shared.lastMs;
}
