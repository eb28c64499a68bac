// The frame update: the one place where the world moves. Every feature has its step here, always in the same order.
import { now } from '../../core/chance';
import { checkAch } from '../achievements/achievements';
import { anUpdate } from '../animals/animals';
import { debugButtons } from '../debug/page-buttons';
import { festivalGuests } from '../festival/guests';
import { closeGardenByDay } from '../garden/raking';
import { v11Update } from '../greetings/meeting';
import { coldUpdate } from '../intro/cold-open';
import { ftUpdate } from '../intro/first-events';
import { resumeWaking } from '../intro/tutorial';
import { v11Live } from '../keepsakes/small-finds';
import { d20Update } from '../moments/director';
import { nightWaits, rhythmUpdate } from '../night/frame';
import { n20Frame } from '../night/watch/around';
import { ridersUpdate } from '../passengers/at-his-train';
import { passengersUpdate } from '../passengers/platform';
import { talkChangesWindow, talkGoesOn } from '../passengers/strip-talk';
import { flashUpdate } from '../photos/album';
import { cameraUpdate } from '../player/camera';
import { brakfen16Tick } from '../player/maker-note';
import { R, state } from '../records';
import { resUpdate } from '../residents/at-the-station';
import { rev21Update } from '../revival/change';
import { rideUpdate } from '../ride/motion';
import { robotUpdate } from '../robot/body/update';
import { v12Update } from '../robot/thoughts/inner-life';
import { save } from '../saved-game/save';
import { customerWalks } from '../stall/live';
import { catUpdate } from '../station/cat';
import { pickupsUpdate } from '../station/pickups';
import { trainUpdate } from '../station/trains';
import { step } from '../step';
import { storyPersonUpdate } from '../story-arcs/person';
import { callerUpdate } from '../town/caller';
import { arrivalMoments } from '../town/once-in-town';
import { townWalkers } from '../town/walkers';
import { homeMoments } from '../trips/once-home';
import { receiptUpdate } from '../trips/receipt';
import { moveSky } from '../view/sky';
import { soundSync } from '../view/sound';
import { v7Update } from '../weather/live';
import { wx21Update } from '../weather/moments/update';
import { yk16Live } from '../yokai/walking';
import { runClock } from './live-clock';
import { v20Tick } from './play-hours';
import { f22Update } from './steps/finds-and-letters';

/**
 * Hands one frame's dt to the features in a fixed order: waking and clock, then sky and camera,
 * then ride and robot, later the station with its trains and passengers. The autosave comes last,
 * so a save holds the finished frame. Slower work hangs on timers in R, which stand still while dt
 * is 0.
 */
const SAVE_EVERY = 10;

/** What need not be looked at in every frame. */
function nowAndThen(dt: number): void {
  R.achT -= dt;
  if (R.achT <= 0) {
    // Set to 2 afresh instead of adding 2, so a long frame of 5 seconds brings one check and no
    // catching up.
    R.achT = 2;
    step(checkAch);
  }
  R.slowT -= dt;
  if (R.slowT <= 0) {
    R.slowT = 0.25;
    step(soundSync);
    step(closeGardenByDay);
    // Plain now(), without the debugOffsetH that nowMs() adds.
    state.lastSeen = now();
  }
}

function atTheStation(dt: number): void {
  // Without a station, or during the cold open, none of these steps runs, so they need not check
  // for it themselves.
  if (!state.station || R.cold) return;
  step(catUpdate, dt);
  step(resUpdate, dt);
  step(ridersUpdate, dt);
  step(storyPersonUpdate, dt);
  step(yk16Live, dt);
  step(ftUpdate, dt);
}

function autosave(dt: number): void {
  R.saveT += dt;
  if (R.saveT <= SAVE_EVERY) return;
  // Reset before save(), which is not wrapped in step(): if saving throws, the next try comes
  // after another ten seconds and not in the next frame.
  R.saveT = 0;
  save();
}

/** `dt` in real seconds; 0 while the interface pauses the game. */
export function update(dt: number): void {
  // Moved on before the first step, so that all steps of a frame find the same R.t.
  R.t += dt;
  step(coldUpdate, dt);
  step(resumeWaking);
  step(runClock, dt);
  step(nightWaits, dt);
  step(flashUpdate, dt);
  step(talkChangesWindow);
  step(talkGoesOn);
  nowAndThen(dt);
  step(moveSky, dt);
  step(rhythmUpdate, dt);
  step(debugButtons);
  step(cameraUpdate, dt);
  // Weather, animals and festival guests wait for the end of the tutorial; the steps outside this
  // block are called regardless.
  if (state.tut.done) {
    step(v7Update, dt);
    step(anUpdate, dt);
    step(festivalGuests, dt);
  }
  step(rideUpdate, dt);
  step(robotUpdate, dt);
  step(arrivalMoments);
  step(homeMoments);
  step(receiptUpdate, dt);
  step(callerUpdate, dt);
  step(customerWalks, dt);
  step(v11Update, dt);
  step(v11Live, dt);
  step(v12Update, dt);
  step(n20Frame, dt);
  step(v20Tick, dt);
  step(brakfen16Tick, dt);
  // Needs no condition here, since it asks f22On() itself.
  step(f22Update, dt);
  step(d20Update, dt);
  step(rev21Update, dt);
  step(wx21Update, dt);
  // Called without step(), because its parts go through step() one by one.
  atTheStation(dt);
  step(pickupsUpdate, dt);
  step(trainUpdate, dt);
  step(passengersUpdate, dt);
  step(townWalkers, dt);
  autosave(dt);
}
