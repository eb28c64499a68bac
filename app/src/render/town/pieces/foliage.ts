// Leaves in clouds, as one paints them from some way off: ragged at the edge, lit from above, dark below.
import { hash } from '../../../art/kit';
import { P } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';

/** A cloud's middle as seen from its branch, and half its width and height. */
export type LeafCloud = readonly [dx: number, dy: number, rx: number, ry: number];
type LeafTones = readonly [shade: string, leaves: string, light: string];

const SEASONS: Readonly<Record<string, LeafTones>> = {
  spring: ['#e088a8', '#f6b8ca', '#ffe6ee'],
  autumn: ['#b02a1e', '#e4491f', '#f8a13a'],
  winter: ['#b8c8dc', '#e2eaf4', '#ffffff'],
};
const GREEN: LeafTones = ['#2c7024', '#449236', '#74ba50'];
export const leafTones = (season: string): LeafTones => SEASONS[season] ?? GREEN;

/** A number from 0 to 1 for each pixel of a cloud. */
const grainAt = (x: number, y: number) => hash(12.9 * (x + 60) + 78.2 * (y + 60));

export function leafClouds(
  ctx: Ctx,
  cx: number,
  cy: number,
  clouds: readonly LeafCloud[],
  [shade, leaves, light]: LeafTones,
): void {
  for (const [dx, dy, rx, ry] of clouds) {
    for (let y = -ry; y <= ry; y++) {
      for (let x = -rx; x <= rx; x++) {
        const grain = grainAt(x + dx, y + dy) - 0.5;
        if ((x / (rx + 0.4)) ** 2 + (y / (ry + 0.4)) ** 2 + 0.7 * grain > 1) continue;
        const sun = 1.5 * grain - (0.5 * x) / Math.max(1, rx) - y / Math.max(1, ry);
        P(ctx, cx + dx + x, cy + dy + y, sun > 0.75 ? light : sun > -0.25 ? leaves : shade);
      }
    }
  }
}
