// The light around a thing that has just shown up for the first time. When it is told of is first-events.ts's matter; once this light
// has gone, that of the thing's card takes its place for as long as the card is there.
import type { Point } from '../../core/records/state';
import { STATION_BALANCE } from '../../data/station-balance';
import { R } from '../records';

/** What stands nowhere at the station has none. */
export function shineAt(pos?: Point): void {
  R.glow = pos ? { x: pos.x, y: pos.y, t: STATION_BALANCE.firstGlowSec } : null;
}

export function glowUpdate(dt: number): void {
  if (!R.glow) return;
  R.glow.t -= dt;
  if (R.glow.t <= 0) R.glow = null;
}
