// The clock while the game is watched: it follows real time at the player's pace, and a gap in that time is caught up.
import { now } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { R, state } from '../records';
import { advance } from './advance';
import { alignClock, catchUp } from './away';
import { rate } from './pace';

/** Time must run at its own pace while something on screen would show the hurry. */
function watchedLive(): boolean {
  if (R.dialog || R.nightWait > 0 || R.night || R.v8r) return true;
  if (R.scene !== 'station') return false;
  const train = R.train;
  return R.passengers.length > 0 || train?.kind === 'local' || (train?.kind === 'own' && train.state !== 'park');
}

export function runClock(dt: number): void {
  const wall = now();
  const gap = R.lastReal ? wall - R.lastReal : 0;
  if (gap > CONFIG.TIME.gapSec * 1000 && state.tut.done) catchUp(gap);
  R.lastReal = wall;
  if (state.tut.done && !R.paused) advance(rate() * dt * (watchedLive() ? 1 : R.mul));
  if (state.settings.speed === 'clock') {
    R.clockT -= dt;
    if (R.clockT <= 0) {
      R.clockT = 60;
      alignClock();
    }
  }
}
