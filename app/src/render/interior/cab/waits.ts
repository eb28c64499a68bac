// What the standing train waits for, as its driver sees it through the windscreen.
import type { Ctx } from '../../../art/surface';
import type { RideView } from '../../../core/records/view';
import { haltAhead } from '../../ride/stops/halt';
import { wDeerOnTrack, wStopProps } from '../../ride/stops/on-the-track';

/** The row on which it stands: a little way up the line. */
const ROW = 109;
/** The column from which the ride's painters measure, so that each thing stands on the track or beside it. */
const FRONT: Readonly<Record<string, number | undefined>> = { deer: 51, branch: 63, signal: 92, weather: 98 };
const PLATFORM = 101;
/** From the track, which runs toward him, deer walk off to the right. */
const ASIDE = { x: 66, y: -2 };
const STAYS = { left: Number.POSITIVE_INFINITY, t: 0 };

export function waitsAhead(x: Ctx, { stop, stopT, cause }: RideView, t: number, season: string): void {
  const front = FRONT[stop ?? ''];
  if (stop === 'halt') haltAhead(x, PLATFORM, ROW, t, season);
  else if (stop === 'deer') wDeerOnTrack(x, front!, ROW, t, cause ?? STAYS, ASIDE);
  else if (stop && front) wStopProps(x, stop, front, ROW, t, season, stopT ?? 0);
}

/** For these he leaves his cab. */
const STEPS_OUT = new Set<string | null>(['view', 'branch', 'brk', 'deer']);
export const outOfCab = (ride: RideView | null): boolean => !!ride && STEPS_OUT.has(ride.stop ?? null);
