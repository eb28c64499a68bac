// Paper lanterns that swing on their strings, and the warm light that they leave over the finished picture.
import { clamp, get } from '../../../../art/kit';
import { glow, P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { env } from '../../../light/env';
import { round } from './places';

/** Where something glows in this frame: x, y, x, y …, and how much of it is put up. */
export const V7S = { glow: [] as number[], share: 1 };

const RED = ['#e8402c', '#b82e22', '#ff9a70', '#8a2018'] as const;
const WHITE = ['#f8ecd0', '#d8c8a4', '#fffbee', ''] as const;

/** The hook is in the third column of the first row. */
const lantern = (white: boolean) =>
  get(`paper lantern|${white}`, 6, 8, (x) => {
    const [paper, shade, light, stroke] = white ? WHITE : RED;
    P(x, 2, 0, '#3a2a20');
    R(x, 1, 1, 4, 1, '#2a2026');
    R(x, 0, 2, 6, 4, paper);
    R(x, 1, 6, 4, 1, paper);
    R(x, 5, 2, 1, 4, shade);
    P(x, 4, 6, shade);
    P(x, 1, 3, light);
    if (stroke) R(x, 2, 3, 1, 3, stroke);
    R(x, 1, 7, 4, 1, '#2a2026');
  });

/** Hangs the i-th lantern from a point; every fourth is white. */
export function lanternAt(x: Ctx, X: number, Y: number, i: number, t: number): void {
  const at = X + round(0.6 * Math.sin(1.4 * t + 0.9 * i));
  x.drawImage(lantern(i % 4 === 3), at - 2, Y);
  V7S.glow.push(at + 1, Y + 4);
}

const RADIUS = 5;

/** Over the lit picture. It takes the points along, so that none shines on in a frame without a festival. */
export function v7Glow(x: Ctx, t: number): void {
  const points = V7S.glow;
  if (!points.length) return;
  const strength = V7S.share * (0.25 + 0.55 * clamp(env.dark, 0, 1));
  const picture = glow(RADIUS, '#ffb050', 3);
  x.globalCompositeOperation = 'lighter';
  for (let j = 0; 2 * j < points.length; j++) {
    x.globalAlpha = strength * (0.85 + 0.15 * Math.sin(6 * t + 2 * j));
    x.drawImage(picture, points[2 * j] - RADIUS, points[2 * j + 1] - RADIUS);
  }
  x.globalAlpha = 1;
  x.globalCompositeOperation = 'source-over';
  points.length = 0;
}
