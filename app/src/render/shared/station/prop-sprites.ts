// How the station's small things are painted, and its animals where these have no rig: as sprites on the ground.
import { R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { hitAdd } from '../metrics';

/**
 * Draws a sprite by its foot: X is the middle column and Y the lowest row, and `hitAround` takes
 * the same two so that picture and touch area stay together.
 */
const SHADE = '#1a1428';

function mirrored(x: Ctx, sprite: Surface, left: number, top: number): void {
  x.save();
  // The origin moves to the right edge because the negative scale draws leftward from it.
  x.translate(left + sprite.width, top);
  x.scale(-1, 1);
  x.drawImage(sprite, 0, 0);
  x.restore();
}

export function groundShadow(x: Ctx, left: number, Y: number, w: number, alpha: number): void {
  const { globalAlpha } = x;
  // Multiplied, not set, so that something drawn half faded gets a fainter shadow too.
  x.globalAlpha = alpha * globalAlpha;
  R(x, left, Y, w, 1, SHADE);
  x.globalAlpha = globalAlpha;
}

export function still(x: Ctx, sprite: Surface, X: number, Y: number, dir: number, shadow: boolean): void {
  const left = X - (sprite.width >> 1);
  const top = Y - sprite.height + 1;
  if (shadow) groundShadow(x, left, Y + 1, sprite.width, 0.25);
  if (dir < 0) mirrored(x, sprite, left, top);
  else x.drawImage(sprite, left, top);
}

export function hitAround(id: string, { width, height }: Surface, X: number, Y: number): void {
  hitAdd('prop', id, X - (width >> 1) - 1, Y - height, width + 2, height + 2);
}
