// The gate at which the yokai are met: a sacred rope with paper streamers, and four paper lanterns that bob under the line.
import { get, round } from '../../../art/kit';
import { map, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { LINE, light, WIDTH } from './brush';

const FROM = 6;
const TO = 173;
/**
 * How far the rope hangs down at a column: 0 at both ends, 2 in the middle, at x = 90.
 */
const sag = (x: number) => round(2 * Math.sin(((x - FROM) / 168) * Math.PI));
const STREAMER = ['XX.', '.XX', 'XX.', '.XX'];

const rope = () =>
  get(`nightRope|${LINE}`, WIDTH, 24, (ctx) => {
    for (let x = FROM; x <= TO; x++) {
      const y = 2 + sag(x);
      R(ctx, x, y, 1, 1, '#e8d8a0');
      // The shade changes every two columns, which makes the rope look twisted.
      R(ctx, x, y + 1, 1, 1, (x >> 1) % 2 ? '#c8b070' : '#f4e8bc');
      R(ctx, x, y + 2, 1, 1, '#8a7444');
    }
    // The streamers follow the sag too: the rope takes up three rows from 2 + sag, so 5 + sag is
    // the first one below it.
    for (let x = 16; x < 170; x += 14) map(ctx, STREAMER, { X: '#ffffff' }, x, 5 + sag(x));
  });

const LANTERNS = [24, 69, 111, 156];
/** Who stands there needs the place. */
const CLEAR = 14;

const lantern = () =>
  get('nightChochin', 6, 9, (ctx) => {
    R(ctx, 1, 0, 4, 1, '#2a1a1a');
    R(ctx, 0, 1, 6, 7, '#e8402a');
    R(ctx, 1, 1, 4, 7, '#ff6a3a');
    R(ctx, 2, 2, 2, 5, '#ffd27a');
    for (const y of [2, 4, 6]) {
      R(ctx, 0, y, 1, 1, '#a8261a');
      R(ctx, 5, y, 1, 1, '#a8261a');
    }
    R(ctx, 1, 8, 4, 1, '#2a1a1a');
  });

/**
 * Without a robot all four lanterns hang. Otherwise one less than 14 columns from him is left out
 * along with its light: at 60 he hides the one at 69.
 */
export function drawGate(ctx: Ctx, robotX: number | null, pulse: number, t: number): void {
  ctx.drawImage(rope(), 0, LINE + 10);
  LANTERNS.forEach((x, i) => {
    if (robotX !== null && Math.abs(x - robotX) < CLEAR) return;
    const y = LINE + 2 + round(Math.sin(1.5 * t + i));
    // The glow comes before the lantern, or its added light would bleach the paper. It grows from
    // 0.45 to 0.8 with the pulse.
    light(ctx, x, y + 4, 10, '#ff7a3a', 0.45 + 0.35 * pulse);
    ctx.drawImage(lantern(), x - 3, y);
  });
}
