// The measures of the lanes, and the few strokes that all drawings of the rhythm night share. Every stroke leaves the context in plain
// normal colours.
import { get } from '../../../art/kit';
import { glow } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import { ringPx } from '../../fx/shapes';

const { nightLanes, nightSpawnY, nightJudgeY } = CONFIG.LAYOUT;
export const LANES: readonly number[] = nightLanes;
/** Row of the train's door, and of the lantern line. */
export const DOOR = nightSpawnY;
export const LINE = nightJudgeY;
export const WIDTH = 180;

/** Browsers and surfaces ignore an opacity outside 0..1. */
export const opacity = (v: number): number => Math.min(1, Math.max(0, v));

/** Whatever `draw` paints is light that adds itself to the picture. */
export function shining(ctx: Ctx, alpha: number, draw: () => void): void {
  ctx.globalCompositeOperation = 'lighter';
  ctx.globalAlpha = opacity(alpha);
  draw();
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

export function light(ctx: Ctx, x: number, y: number, r: number, colour: string, alpha: number): void {
  ctx.globalCompositeOperation = 'lighter';
  lay(ctx, glow(r, colour), x - r, y - r, alpha);
  ctx.globalCompositeOperation = 'source-over';
}

export function lay(ctx: Ctx, picture: Surface, x: number, y: number, alpha: number): void {
  ctx.globalAlpha = opacity(alpha);
  ctx.drawImage(picture, x, y);
  ctx.globalAlpha = 1;
}

/** A circle one pixel wide around a point. */
export function ring(ctx: Ctx, x: number, y: number, r: number, colour: string, alpha: number): void {
  const size = 2 * r + 3;
  const picture = get(`ring|${r}|${colour}`, size, size, (to) => {
    to.fillStyle = colour;
    ringPx(to, r + 1, r + 1, r);
  });
  lay(ctx, picture, x - r - 1, y - r - 1, alpha);
}

/** A context's opacity for the strokes that follow. */
export function fade(ctx: Ctx, alpha: number): void {
  ctx.globalAlpha = opacity(alpha);
}
