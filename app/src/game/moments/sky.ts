// The weather moment that hangs in the sky: for its time it sets the day's weather.
import type { MomentId } from '../../data/ids';
import { WEATHER_MOMENTS } from '../../data/weather-moments';
import { R } from '../records';
import { wxTick } from '../weather/minute';
import { d20R } from './record';

export function setSky(id: MomentId): void {
  const { sec, sky = null } = WEATHER_MOMENTS[id];
  d20R().wx = { id, w: sky, t0: R.t, until: R.t + sec };
  wxTick(0);
}
