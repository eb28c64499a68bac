// The ellipse that scenery is brushed with: centre and radii fall on whole pixels.
import { ell } from '../../art/pixels';
import type { Ctx } from '../../art/surface';

export const oval = (x: Ctx, cx: number, cy: number, rx: number, ry: number, colour: string): void =>
  ell(x, Math.round(cx), Math.round(cy), Math.max(0, Math.round(rx)), Math.max(0, Math.round(ry)), colour);
