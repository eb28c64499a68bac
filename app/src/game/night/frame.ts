// The nights, frame by frame: how long the yokai wait for the player, and the rhythm night itself.
import { QM } from '../../core/qm';
import { R } from '../records';
import { endRunningNight } from './break-off';
import { rideNightEnd } from './run-stop';
import { autoNight, paradeTick } from './station';

/** The yokai wait for the player for a while; then the robot handles them. */
export function nightWaits(dt: number): void {
  if (R.night) return;
  if (R.nightWait > 0) {
    R.nightWait -= dt;
    paradeTick();
    if (R.nightWait <= 0) {
      R.nightWait = 0;
      autoNight();
    }
  }
  const stop = R.v8r;
  if (stop && stop.wait > 0) {
    stop.wait -= dt;
    if (stop.wait <= 0) {
      stop.wait = 0;
      rideNightEnd(stop.res, true);
    }
  }
}

/** Its failure ends the night, not the frame. */
export function rhythmUpdate(dt: number): void {
  if (!R.night) return;
  try {
    QM.Night?.update(dt);
    // The update may have ended it.
    if (R.train && R.night) R.train.doors = QM.Night?.doors() ?? R.train.doors;
  } catch (error) {
    console.error('[night] update failed', error);
    endRunningNight();
  }
}
