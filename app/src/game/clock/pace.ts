// How fast game time runs against real time.
import { CONFIG } from '../../core/config';
import { R, state } from '../records';
import { guestFast, phase, phaseLenMin } from './time';

const { V10, V16T, TIME } = CONFIG;

/** Game minutes a real second, without the focus timer. */
export function rate0(): number {
  const { speed } = state.settings;
  // By the computer's clock a minute is a minute. A game that is ahead of it goes at half pace until the two agree.
  if (speed === 'clock') return (R.ahead ? 0.5 : 1) / 60;
  const p = phase();
  const length = phaseLenMin(p);
  const guest = guestFast();
  if (state.day !== 1 && !guest) return length / ((speed || TIME.speedDefault) * 60);

  const first = V10.firstDay;
  const eveOfTrip = p === 'night' && state.invite?.st === 'given';
  const minutes = eveOfTrip ? V16T.nightMin : first.phaseMin[p];
  const { act, invite } = state;
  const slow = act?.id === 'ride' || (guest && act?.id === 'town' && invite?.st === 'go');
  return length / (minutes * 60) / (slow ? first.rideSlow : 1);
}

/** The same, slowed (never sped up) by the focus timer. */
export function rate(): number {
  const k = R.fK22;
  return rate0() * (k !== undefined && k > 0 && k < 1 ? k : 1);
}
