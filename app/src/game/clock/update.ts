// The frame update: the one place where the world moves. It catches up gaps in real time, advances the clock, runs the
// timers of the live scene, and then lets every feature move, always in the same order.
import { now } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { debugAsked } from '../../core/debug-switch';
import { QM } from '../../core/qm';
import { checkAch } from '../achievements/achievements';
import { dbg16 } from '../debug/page-buttons';
import { v11Update } from '../greetings/meeting';
import { coldUpdate } from '../intro/cold-open';
import { ftUpdate } from '../intro/first-events';
import { afterWake } from '../intro/tutorial';
import { v11Live } from '../keepsakes/small-finds';
import { d20Update } from '../moments/director';
import { endRunningNight } from '../night/break-off';
import { rideNightEnd } from '../night/run-stop';
import { autoNight, paradeTick } from '../night/station';
import { n20Frame } from '../night/watch/around';
import { passengersUpdate } from '../passengers/platform';
import { cameraUpdate } from '../player/camera';
import { brakfen16Tick } from '../player/maker-note';
import { R, state } from '../records';
import { resUpdate } from '../residents/at-the-station';
import { rev21Update } from '../revival/change';
import { rideUpdate } from '../ride/motion';
import { robotUpdate } from '../robot/body/update';
import { v12Update } from '../robot/thoughts/inner-life';
import { save } from '../saved-game/save';
import { live, ui } from '../shared/calls';
import { catUpdate } from '../station/cat';
import { pickupsUpdate } from '../station/pickups';
import { trainUpdate } from '../station/trains';
import { step } from '../step';
import { arrivalMoments } from '../town/once-in-town';
import { townWalkers } from '../town/walkers';
import { soundSync } from '../view/sound';
import { v7Update } from '../weather/live';
import { wx21Update } from '../weather/moments/update';
import { yk16Live } from '../yokai/walking';
import { advance } from './advance';
import { alignClock, catchUp } from './away';
import { rate } from './pace';
import { v20Tick } from './play-hours';
import { f22Update } from './steps/finds-and-letters';
import { hour, phase } from './time';

const SAVE_EVERY = 10;

/** Time must run at its own pace while something on screen would show the hurry. */
function watchedLive(): boolean {
  if (R.dialog || R.nightWait > 0 || R.night || R.v8r) return true;
  if (R.scene !== 'station') return false;
  const train = R.train;
  return R.passengers.length > 0 || train?.kind === 'local' || (train?.kind === 'own' && train.state !== 'park');
}

function runClock(dt: number): void {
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

/** The yokai wait for the player for a while; then the robot handles them. */
function runWaits(dt: number): void {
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

function runTimers(dt: number): void {
  if (R.photoT > 0) R.photoT -= dt;
  const reply = R.paxReply;
  if (reply && R.t >= reply.t) {
    R.paxReply = null;
    if (R.scene === 'ride' || R.carMode) {
      R.robot.talk = reply.text;
      R.robot.talkT = 4;
    }
  }
  R.achT -= dt;
  if (R.achT <= 0) {
    R.achT = 2;
    step(checkAch);
  }
  R.slowT -= dt;
  if (R.slowT <= 0) {
    R.slowT = 0.25;
    step(soundSync);
    const p = phase();
    if (R.garden.mode && p !== 'evening' && p !== 'night') R.garden.mode = false;
    state.lastSeen = now();
  }
}

/** The sky follows the game hour smoothly, the short way round; a big jump happens under a fade. */
export function moveSky(dt: number): void {
  const target = (R.cold ? 3.5 : hour()) % 24;
  const dh = ((target - R.hourV + 36) % 24) - 12;
  if (R.snapSky || Math.abs(dh) > 2.5) {
    R.hourV = target;
    if (Math.abs(dh) > 0.5 && live()) ui('flashFade');
    R.snapSky = false;
  } else R.hourV = (R.hourV + dh * Math.min(1, 3 * dt) + 24) % 24;
}

function runNight(dt: number): void {
  if (!R.night) return;
  try {
    QM.Night?.update(dt);
    if (R.train && R.night) R.train.doors = QM.Night?.doors() ?? R.train.doors;
  } catch (error) {
    console.error('[night] update failed', error);
    endRunningNight();
  }
}

function debugButtons(): void {
  if (R.dbg16) return;
  if (!debugAsked() || dbg16()) R.dbg16 = true;
}

function stationLife(dt: number): void {
  if (!state.station || R.cold) return;
  step(catUpdate, dt);
  step(resUpdate, dt);
  step(yk16Live, dt);
  step(ftUpdate, dt);
  if (R.tripRes) {
    R.tripRes.t -= dt;
    if (R.tripRes.t <= 0) R.tripRes = null;
  }
}

function features(dt: number): void {
  step(cameraUpdate, dt);
  if (state.tut.done) step(v7Update, dt);
  step(rideUpdate, dt);
  step(robotUpdate, dt);
  step(arrivalMoments);
  step(v11Update, dt);
  step(v11Live, dt);
  step(v12Update, dt);
  step(n20Frame, dt);
  step(v20Tick, dt);
  step(brakfen16Tick, dt);
  step(f22Update, dt);
  step(d20Update, dt);
  step(rev21Update, dt);
  step(wx21Update, dt);
  stationLife(dt);
  step(pickupsUpdate, dt);
  step(trainUpdate, dt);
  step(passengersUpdate, dt);
  step(townWalkers, dt);
}

/** `dt` in real seconds; 0 while the interface pauses the game. */
export function update(dt: number): void {
  R.t += dt;
  if (R.cold) step(coldUpdate, dt);
  // The page was closed while he looked around after waking: finish that now.
  if (!R.look && !R.cold && state.robot.awake && !state.tut.done && state.tut.step === 2) step(afterWake);
  step(runClock, dt);
  step(runWaits, dt);
  step(runTimers, dt);
  step(moveSky, dt);
  step(runNight, dt);
  step(debugButtons);
  features(dt);
  R.saveT += dt;
  if (R.saveT > SAVE_EVERY) {
    R.saveT = 0;
    save();
  }
}
