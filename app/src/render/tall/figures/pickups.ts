// What lies about to be picked up in the tall scenes, and how it glints: by day a little, at night like a lamp.
import { round } from '../../../art/kit';
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { onTrain, pickupRow } from '../../shared/figures/footing';
import { bobOf, glint, lying } from '../../shared/figures/pickups';

/** With `before`, those that lie before a parked train; else the others. */
export function drawPickups(ctx: Ctx, { pickups }: View, t: number, before = false): void {
  for (const thing of pickups) {
    const { kind, x } = thing;
    const y = pickupRow(thing);
    if (y > thing.y !== before) continue;
    lying(ctx, kind, round(x), round(y), bobOf(x, t));
  }
}

export function pickupGlints(ctx: Ctx, { pickups }: View, t: number): void {
  if (!pickups) return;
  for (let i = 0; i < pickups.length; i++) {
    const { kind, x } = pickups[i];
    const y = pickupRow(pickups[i]);
    if (onTrain(x, y)) continue;
    glint(ctx, kind, round(x), round(y) - 4 + bobOf(x, t), 5, t, i);
  }
}
