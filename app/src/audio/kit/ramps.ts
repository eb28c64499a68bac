// Fades whose value is known at any time. What a parameter reports is only right once sound is rendered, which in a preview is long
// after everything was scheduled; so the record beside it counts.
import type { Engine } from '../engine/types';

export interface Ramp {
  from: number;
  to: number;
  t0: number;
  t1: number;
}

/** A record that stands at the value. */
export const rec = (value: number): Ramp => ({ from: value, to: value, t0: 0, t1: 0 });

export function rampVal({ from, to, t0, t1 }: Ramp, t: number): number {
  if (t >= t1) return to;
  return t <= t0 ? from : from + ((to - from) * (t - t0)) / (t1 - t0);
}

/** Drops what is scheduled from `t` on and keeps the value that the parameter has by then. */
export function hold(param: AudioParam, t: number): void {
  if (param.cancelAndHoldAtTime) param.cancelAndHoldAtTime(t);
  else param.cancelScheduledValues(t);
}

/** Moves a parameter in a straight line, from wherever it is now. */
export function rampTo(E: Engine, param: AudioParam, record: Ramp, to: number, duration: number): void {
  const t = E.ctx.currentTime;
  const from = rampVal(record, t);
  hold(param, t);
  param.setValueAtTime(from, t);
  param.linearRampToValueAtTime(to, t + duration);
  Object.assign(record, { from, to, t0: t, t1: t + duration });
}
