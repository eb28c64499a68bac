// The steps that tall and wide frames share: reduced effects, particles that stay in their place, the flashes, and how long a
// frame took.
import { ell } from '../art/pixels';
import type { Ctx } from '../art/surface';
import type { View } from '../core/records/view';
import type { ParticleLayer } from './api';
import { air } from './fx/air';
import { offset } from './fx/jolt';
import { draw } from './fx/shapes';
import { update } from './fx/steps';
import { shared } from './page/shared';
import { paint } from './paint';
import { screen } from './surface';
import { FLASH, frame, robotDraw } from './traces';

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

/** The moment of a photo gives one flash, however long the view reports it. */
export function watchPhoto(view: View): void {
  const shot = !!view.walk?.photo;
  if (shot && !FLASH.was) FLASH.k = 1;
  FLASH.was = shot;
}

/** Radius and strength of its rings, the widest first. */
const RINGS = [
  [8, 0.2],
  [5, 0.35],
  [2, 0.9],
] as const;

/** A small soft light in his hands: whoever works beside the game isn't startled. */
export function flashOfCamera(dt: number): void {
  const { x, y, flip } = robotDraw;
  if (!screen || FLASH.k <= 0) return;
  if (x !== null && y !== null) {
    for (const [r, strength] of RINGS) {
      screen.globalAlpha = strength * FLASH.k;
      ell(screen, x + 12 + (flip ? -7 : 7), y + 17, r, r, '#fff6dc');
    }
    screen.globalAlpha = 1;
  }
  FLASH.k = Math.max(0, FLASH.k - Math.min(dt, 0.1) * 2);
}

/** The flash lies on the page canvas only: photos and the surroundings are taken from the clean picture. */
export function drawFlash(x: number, y: number, w: number, h: number): void {
  if (!screen || air.flashA <= 0) return;
  screen.globalAlpha = Math.min(1, air.flashA * 0.55);
  screen.fillStyle = air.flashCol;
  screen.fillRect(x, y, w, h);
  screen.globalAlpha = 1;
}

export function measured(since: number): void {
  shared.lastMs = nowMs() - since;
  shared.avgMs = 0.95 * shared.avgMs + 0.05 * shared.lastMs;
}
