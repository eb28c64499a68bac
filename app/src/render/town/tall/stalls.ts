// The stalls of a city's street in the full window: booths, and between them shops' goods on a stand.
import { stall } from '../../../art/market';
import type { Ctx } from '../../../art/surface';
import type { TownView } from '../../../core/records/view';
import { strSeed } from '../street/rows';
import { stallDisp } from '../wide/stalls';
import { stallXs } from './slots';

export function cityStalls(ctx: Ctx, place: string, stalls: TownView['stalls']): void {
  if (!stalls) return;
  const seed = strSeed(place);
  stallXs(stalls.length).forEach((x, i) => {
    const { kind } = stalls[i];
    if ((i + seed) % 2 === 0) {
      ctx.drawImage(stall(kind, place, i), x, 196);
      return;
    }
    const display = stallDisp(kind ?? 'food', place, i);
    ctx.drawImage(display, x + 20 - Math.round(display.width / 2), 242 - display.height);
  });
}
