// The one way game time passes: in slices of at most a minute, each of which runs the simulation's heartbeat. Live play,
// catching up on time away and the developer tools all go through `advance`.
import { stTick } from '../buildings/construction';
import { v8Tick } from '../night/course';
import { n20Fix } from '../night/watch/plan';
import { R, state } from '../records';
import { actEnd } from '../robot/activity/end';
import { actDone, actTick } from '../robot/activity/minutes';
import { planNext } from '../robot/day-plan';
import { needsTick } from '../robot/needs';
import { lampsMinute } from '../station/lamps';
import { step } from '../step';
import { inviteTick } from '../trips/invitation';
import { v20Check } from '../trips/open-places';
import { wxTick } from '../weather/minute';
import { yk16Minute } from '../yokai/days';
import { newDay } from './day';
import { v20Add } from './play-hours';
import { v11Minute } from './steps/coming-back';
import { v13Minute } from './steps/wider-world';
import { dayOf } from './time';

/** The heartbeat, `span` game minutes long. Its rates are all per minute, so thin live slices add up to the same. */
function minuteTick(span: number): void {
  if (state.act?.id === 'sleep' && step(n20Fix)) step(planNext);
  if (state.today?.wplan) step(wxTick, span);
  step(v20Check);
  step(inviteTick);
  if (!state.act) step(planNext);
  const act = state.act;
  step(needsTick, span, act);
  step(actTick, act, span);
  if (state.station) {
    step(stTick, span);
    step(v8Tick, span);
    step(lampsMinute);
  }
  for (let ended = 0; ended < 8 && state.act && step(actDone, state.act); ended++) step(actEnd, state.act);
  step(v11Minute);
  step(v13Minute);
  if (state.yokaiFriends?.length) step(yk16Minute, span);
}

/** Moves the world on by so many game minutes. The clock stands still until the tutorial is done. */
export function advance(minutes: number): void {
  if (!state.tut.done) return;
  for (let left = minutes; left > 1e-9; ) {
    const span = Math.min(left, 1);
    left -= span;
    const day = dayOf(state.gt);
    state.gt += span;
    if (R.catching) step(v20Add, span);
    if (dayOf(state.gt) !== day) newDay();
    minuteTick(span);
  }
}
