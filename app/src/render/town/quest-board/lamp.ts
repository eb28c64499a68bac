// The lamp over the board's header: it comes on with the street's lights, and shines wherever nobody stands before it.
import { get } from '../../../art/kit';
import { glow, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { addDots } from '../../layers/onto-frame';
import { laySeen, newSpot, noteSpot } from '../../light/seen';
import { townLit } from '../wide/town';

const FROM = 0.2;
const HALO = 9;
const spot = newSpot();
const bulb = () => get('notice board lamp', 3, 3, (x) => R(x, 0, 0, 3, 3, '#ffe0a0'));

/** Hangs it over a board whose top left corner is given. */
export function hangLamp(ctx: Ctx, x: number, y: number): void {
  if (townLit() <= FROM) return;
  ctx.drawImage(bulb(), x + 23, y + 9);
  P(ctx, x + 24, y + 8, '#2a2226');
  noteSpot(spot, x + 23, y + 9, 3, 3);
}

/** Over the finished picture. */
export function boardLamp(): void {
  if (!spot.live) return;
  const strength = townLit();
  addDots(glow(HALO, '#ffb860', 4), spot.x + 1 - HALO, spot.y + 1 - HALO, 0.5 * strength);
  laySeen(spot, bulb(), strength, false);
}
