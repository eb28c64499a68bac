// Crows along the line, as small beside a train as they are: on the wires and in the air.
import { get } from '../../../art/kit';
import { flipped } from '../../../art/pixels';
import { animal } from '../../../art/station/animals';
import type { Ctx } from '../../../art/surface';

const [WIDTH, HEIGHT] = [7, 5];
const picture = (frame: number) => get(`far-crow|${frame}`, WIDTH, HEIGHT, (x) => void animal(x, 'far_crows', frame));

/** With its feet at (x, y). */
export function farCrow(ctx: Ctx, x: number, y: number, anim: string, dir: number, t: number): void {
  const sits = Math.floor(0.8 * t) % 4 === 3 ? 1 : 0;
  const sprite = picture(anim === 'fly' ? 2 + (Math.floor(8 * t) % 2) : sits);
  ctx.drawImage(dir < 0 ? flipped(sprite) : sprite, x - (WIDTH >> 1), y - HEIGHT + 1);
}
