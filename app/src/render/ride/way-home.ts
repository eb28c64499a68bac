// A ride is painted as on its way out, where the train faces right. On the way home the train faces left: all that was painted is turned as
// it comes onto the picture, and what must not be turned is drawn the other way round before.
import type { Colour } from '../../art/kit';
import type { Ctx } from '../../art/surface';
import { drawParticles } from '../frame-steps';
import { air } from '../fx/air';
import { flushMirrored, flushTo } from '../light/moving-layer';
import { onTurnedLayer } from '../light/robot-light';
import { mirrorOff, mirrorOn } from '../scenery/mirror';
import { buf, W } from '../surface';
import type { Span } from './structures';

/** A column of the way out as it is seen, or one that is seen in the way out's. */
export const turnedColumn = (home: boolean, x: number): number => (home ? W - x : x);
export const turnedSpan = (home: boolean, [from, to]: Span): [number, number] =>
  home ? [W - to, W - from] : [from, to];

/**
 * `draw` finds left and right exchanged: light on the finished picture then falls where it does on the way out, and on the moving layer
 * letters and figures stay as they are seen.
 */
export function drawTurned(home: boolean, ctx: Ctx, draw: () => void): void {
  if (!home) {
    draw();
    return;
  }
  mirrorOn(ctx);
  onTurnedLayer(true);
  draw();
  onTurnedLayer(false);
  mirrorOff(ctx);
}

/** Lays the moving layer onto the picture, in the scene's light or one of its own. */
export function layTurned(home: boolean, light?: Colour, dy = 0): void {
  if (home) flushMirrored(light, dy);
  else flushTo(buf, light, dy);
}

/** Particles know the columns that are seen. */
export function particlesTurned(home: boolean, ctx: Ctx): void {
  air.turned = home;
  drawParticles(ctx, 0);
  air.turned = false;
}
