// Lights on the sea and the rivers by night: a lamp's long broken image below it, and the glitter under a lighthouse's beam.
import { hash } from '../../../art/kit';
import { R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';

/** A lamp at column x over the water's rows `from` … `to` − 1; `em` shines. */
export function lampOnWater(em: Ctx, x: number, from: number, to: number, colour: string, widest = 4): void {
  for (let y = from; y < to; y += 2) {
    const near = (y - from) / Math.max(1, to - from);
    const half = Math.round(widest * (0.25 + 0.75 * near) * (0.5 + 0.5 * hash(1.7 * y + x)));
    em.globalAlpha = 0.85 - 0.5 * near;
    R(em, x - half + Math.round(2 * hash(2.9 * y + x) - 1), y, 2 * half + 1, 1, colour);
  }
  em.globalAlpha = 1;
}

/** Waves that catch a strong light at column `lamp`, the more the nearer they are to it. */
export function glitter(em: Ctx, x0: number, x1: number, from: number, to: number, lamp: number): void {
  const reach = Math.max(Math.abs(x0 - lamp), Math.abs(x1 - lamp));
  for (let i = 0; i < 0.9 * (x1 - x0); i++) {
    const x = Math.round(x0 + hash(3.7 * i + x0) * (x1 - x0));
    const near = 1 - Math.abs(x - lamp) / reach;
    if (hash(1.3 * i) > 0.25 + 0.75 * near) continue;
    em.globalAlpha = 0.25 + 0.6 * near;
    R(em, x, from + Math.floor(hash(2.3 * i) * (to - from)), 2 + Math.floor(5 * hash(5.1 * i)), 1, '#ffe6a8');
  }
  em.globalAlpha = 1;
}

/** The beam of a lighthouse to one side, `way` 1 or −1. */
export function beam(em: Ctx, x: number, y: number, length: number, way: 1 | -1): void {
  for (let k = 3; k < length; k++) {
    const half = 1 + Math.round(0.07 * k);
    em.globalAlpha = 0.42 * (1 - k / length);
    R(em, x + way * k, y - half, 1, 2 * half, '#fff0c0');
  }
  em.globalAlpha = 1;
}
