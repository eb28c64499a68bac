// The one way game time passes: in slices of at most a minute, each of which runs the simulation's heartbeat. Live play,
// catching up on time away and the developer tools all go through `advance`.
import { hook } from '../hooks';
import { R, state } from '../records';
import { D } from '../shared/content';
import { newDay } from './day';
import { dayOf } from './time';

/** The heartbeat, `step` game minutes long. Its rates are all per minute, so thin live slices add up to the same. */
export function minuteTick(step: number): void {
  const { V7, V8 } = D();
  if (state.act?.id === 'sleep') hook.n20Fix?.();
  if (V7 && state.today?.wplan) hook.wxTick?.(step);
  hook.v20Check?.();
  hook.inviteTick?.();
  if (!state.act) hook.planNext?.();
  const act = state.act;
  hook.needsTick?.(step, act);
  hook.actTick?.(act, step);
  if (state.station) {
    hook.stTick?.(step);
    if (V8) hook.v8Tick?.(step);
  }
  for (let ended = 0; ended < 8 && state.act && hook.actDone?.(state.act); ended++) hook.actEnd?.(state.act);
  if (state.v11) hook.v11Minute?.();
  if (state.v13) hook.v13Minute?.();
  if (state.yokaiFriends?.length) hook.yk16Minute?.(step);
}

/** Moves the world on by so many game minutes. The clock stands still until the tutorial is done. */
export function advance(minutes: number): void {
  if (!state.tut.done) return;
  for (let left = minutes; left > 1e-9; ) {
    const step = Math.min(left, 1);
    left -= step;
    const day = dayOf(state.gt);
    state.gt += step;
    if (R.catching) hook.v20Add?.(step);
    if (dayOf(state.gt) !== day) newDay();
    minuteTick(step);
  }
}
