// The weather moment that hangs in the sky: for its time it sets the day's weather.
import { CONFIG } from '../../core/config';
import type { WeatherId } from '../../core/records/state';
import { own } from '../../data/lookup';
import { R } from '../records';
import { d20S } from '../robot/speech';
import { wxTick } from '../weather/minute';
import { d20R } from './record';

const USUAL_SEC = 200;
/** The others leave the sky as it is. */
export const BRINGS: Record<string, WeatherId> = { mist: 'fog', snow: 'snow', sunshower: 'rain' };

/** The day on which each weather moment was last seen. */
export function skyDays(): Record<string, number> {
  const { seen } = d20S();
  seen.sky ??= {};
  return seen.sky as Record<string, number>;
}

export function setSky(id: string): void {
  const until = R.t + (own(CONFIG.DIRECTOR.wxSec, id) ?? USUAL_SEC);
  d20R().wx = { id, w: own(BRINGS, id) ?? null, t0: R.t, until };
  wxTick(0);
}
