// The full window's level crossing: a road over the rails with a post on either side.
import { crossPost } from '../../../art/land';
import { flipped, glow, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { env } from '../../light/env';
import { frame } from '../../traces';
import { FAR_H, FAR_W, farRoad, NEAR_W, nearRoad } from '../crossings/draw';
import { XING } from '../crossings/state';

/** Blinks a second, from one lamp of the pair to the other. */
const BLINKS = 2.2;
const litLamp = (t: number) => Math.floor(BLINKS * t) % 2;

/** Its lamps flash as long as its bells ring. */
const rings = () => XING.flash && !frame.stateless;

/** Rows of the near road: from the ballast to the lane before the fields. */
const VERGE = 12;

/** First what lies behind the train, then with `front` the post before it. */
export function drawCrossing(ctx: Ctx, x: number, rail: number, t: number, front: boolean, season: string): void {
  const near = rings();
  const post = crossPost(near ? 1 + litLamp(t) : 0, near);
  const middle = x + 5;
  if (front) {
    ctx.drawImage(nearRoad(VERGE, season === 'winter'), middle - NEAR_W, rail + 2);
    ctx.drawImage(flipped(post), x - 2, rail - 17);
    return;
  }
  ctx.drawImage(farRoad(false, season), middle - FAR_W, rail - FAR_H + 1);
  R(ctx, x - 12, rail - 1, 34, 2, '#5a5a62');
  for (let dash = x - 10; dash <= x + 18; dash += 4) R(ctx, dash, rail - 1, 2, 1, '#e8e4d8');
  ctx.drawImage(post, x - 6, rail - 31);
}

/** The far post's red light, added to the lit picture. While the train passes it hides that. */
export function crossingGlow(ctx: Ctx, x: number, rail: number, t: number): void {
  if (!rings() || XING.state === 'passing') return;
  const lamp = litLamp(t) ? 8 : 2;
  ctx.globalAlpha = 0.5 + 0.5 * env.dark;
  ctx.drawImage(glow(6, '#ff3a2a'), x - 12 + lamp, rail - 31 + 12 - 6);
}
