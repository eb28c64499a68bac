// Racks and scarecrows among the paddies, and who lives there.
import { hash } from '../../kit';
import { int } from '../brush';
import { hazeRack, pole, scarecrow } from '../things';
import type { Spot } from './spot';

export function riceSlot(at: Spot): void {
  const { L, S, sx, r, r2, yb, yf, live } = at;
  const { x, season, region } = L;
  const winter = L.sp.snow;
  if (S % 23 === 5) pole(x, sx, yb + 3, 14);
  if (season === 'autumn' && S % 13 === 3 && r > 0.4) hazeRack(x, sx, yf - 2 - int(4 * r2), 14, season);
  if (!winter && S % 43 === 8 && r > 0.5) {
    const foot = yb + 8 + int(4 * r2);
    scarecrow(x, sx, foot);
    live('scarecrow', foot, r);
  }
  if (S % 37 === 2 && r < 0.7) {
    const cranes = winter && (region === 'hokuriku' || region === 'local');
    live(cranes ? 'crane' : 'heron', yb + 6 + int(r2 * (yf - yb - 10)), r);
  }
  // Never alone: a few straw hats together are seen from afar.
  if (!winter && S % 17 === 7 && r2 < 0.7) {
    const foot = yb + 9 + int(r * (yf - yb - 12));
    for (let i = 0; i < 3; i++) live('farmer', foot + (i & 1), hash(3.3 * S + i), 11 * i);
  }
}
