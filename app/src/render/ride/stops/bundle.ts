// The leafy branches that the robot carries in both arms when he clears the line or the station after a storm.
import { hash } from '../../../art/kit';
import { line, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';

const GREEN = ['#3e7a34', '#5c9a42', '#7ab858'];
const AUTUMN = ['#5c9a42', '#e8a030', '#8ab84a'];

/** At his feet's point, on the side he faces. */
export function v7Bundle(ctx: Ctx, x: number, y: number, dir: number, season: string): void {
  const [hx, hy] = [x + 5 * dir, y - 14];
  const leaves = season === 'autumn' ? AUTUMN : GREEN;
  line(ctx, hx - 9, hy + 2, hx + 9, hy - 2, '#4a3428');
  line(ctx, hx - 8, hy + 3, hx + 8, hy, '#6a4e38');
  line(ctx, hx + 3, hy - 1, hx + 7, hy - 6, '#4a3428');
  line(ctx, hx - 4, hy + 1, hx - 7, hy - 4, '#4a3428');
  for (let i = 0; i < 12; i++) {
    R(ctx, hx - 9 + Math.floor(19 * hash(2.3 * i)), hy - 6 + Math.floor(6 * hash(4.1 * i)), 2, 1, leaves[i % 3]);
  }
}
