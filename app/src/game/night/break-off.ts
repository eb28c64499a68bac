// A rhythm night that has to end before it is over.
import { QM } from '../../core/qm';
import { R } from '../records';
import { endNight } from './end';
import { rideNightEnd } from './run-stop';

/** A rhythm night can't outlive the moment it was played in: the robot handles the rest of it. */
export function endRunningNight(): void {
  if (!R.night) return;
  try {
    QM.Night?.abort();
  } catch (error) {
    console.warn('[night] abort', error);
  }
  // Its end may have been settled by the abort.
  if (R.night?.ride) rideNightEnd(null, true);
  else if (R.night) endNight(null, true);
  R.night = null;
}
