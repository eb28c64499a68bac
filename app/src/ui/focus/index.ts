// The focus timer, `QM.Focus`: the player's own work and breaks, with the robot's journeys to their measure.
import { shiftClock, timeLeft, useClock } from './clock';
import { sums } from './minutes';
import { panelFrame } from './panel';
import { pillFrame } from './pill';
import { focusRun, focusState } from './record';
import { away, openFocus } from './signals';
import { beginAnew, pause, resume, skip, start, stop, tick } from './timer';
import { pace } from './world';

const TICK_MS = 500;
const FRAME_SEC = 0.2;

let frameIn = 0;
export function focusFrame(dt = 0.033): void {
  frameIn -= dt;
  if (frameIn > 0) return;
  frameIn = FRAME_SEC;
  pillFrame();
  panelFrame();
}

export const Focus = {
  start,
  pause,
  stop,
  skip,
  resume,
  frame: focusFrame,
  open: openFocus,
  get cur() {
    return focusRun();
  },
  left: timeLeft,
  sums,
  get k() {
    return pace;
  },
  debug: { now: useClock, shift: shiftClock, tick, state: focusState, reboot: beginAnew, away },
};

/** The timer counts by itself: a hidden window has no frames. */
export function startFocusTimer(): void {
  const guarded = () => {
    try {
      tick();
    } catch (error) {
      console.warn('[focus] tick', error);
    }
  };
  setInterval(guarded, TICK_MS);
  document.addEventListener('visibilitychange', guarded);
}
