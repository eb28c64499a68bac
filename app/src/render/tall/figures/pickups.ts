// What lies about to be picked up in the tall scenes, and how it glints: by day a little, at night like a lamp.
import { round } from '../../../art/kit';
import { glow, R, sparkle } from '../../../art/pixels';
import { pickup } from '../../../art/small-things';
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { env } from '../../light/env';
import { onTrain, pickupRow } from './footing';

const bobOf = (x: number, t: number) => round(1.5 * Math.sin(3 * t + 0.3 * x));

/** With `before`, those that lie before a parked train; else the others. */
export function drawPickups(ctx: Ctx, { pickups }: View, t: number, before = false): void {
  for (const thing of pickups ?? []) {
    const { kind, x } = thing;
    const y = pickupRow(thing);
    if (y > thing.y !== before) continue;
    ctx.globalAlpha = 0.3;
    R(ctx, round(x) - 2, round(y), 5, 1, '#1a1428');
    ctx.globalAlpha = 1;
    ctx.drawImage(pickup(kind), round(x) - 4, round(y) - 8 + bobOf(x, t));
  }
}

export function pickupGlints(ctx: Ctx, { pickups }: View, t: number): void {
  if (!pickups) return;
  for (let i = 0; i < pickups.length; i++) {
    const { kind, x } = pickups[i];
    const y = pickupRow(pickups[i]);
    if (onTrain(x, y)) continue;
    const firefly = kind === 'firefly';
    const [cx, cy, r] = [round(x), round(y) - 4 + bobOf(x, t), firefly ? 7 : 5];
    ctx.globalCompositeOperation = 'lighter';
    ctx.globalAlpha = (0.35 + 0.25 * Math.sin(4 * t + i)) * (firefly ? 1 : 0.35 + 0.65 * env.dark);
    ctx.drawImage(glow(r, firefly ? '#e6ff7a' : '#ffd890', 3), cx - r, cy - r);
    ctx.globalCompositeOperation = 'source-over';
    ctx.globalAlpha = 1;
    const twinkle = (0.55 * t + 0.37 * i) % 1.6;
    if (twinkle < 0.35) ctx.drawImage(sparkle('#fff6a0', twinkle > 0.12 && twinkle < 0.24), cx + 1, cy - 9);
  }
}
