// The weather moment that hangs in the sky: for its time it sets the day's weather.
import type { MomentId } from '../../data/ids';
import { WEATHER_MOMENTS } from '../../data/weather-moments';
import { R } from '../records';
import { d20S } from '../robot/speech';
import { wxTick } from '../weather/minute';
import { d20R } from './record';

/** The day on which each weather moment was last seen. */
export function skyDays(): Record<string, number> {
  const { seen } = d20S();
  seen.sky ??= {};
  return seen.sky as Record<string, number>;
}

export function setSky(id: MomentId): void {
  const { sec, sky = null } = WEATHER_MOMENTS[id];
  d20R().wx = { id, w: sky, t0: R.t, until: R.t + sec };
  wxTick(0);
}
