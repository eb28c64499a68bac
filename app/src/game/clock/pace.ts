// How fast game time runs against real time.
import { CONFIG } from '../../core/config';
import { R, state } from '../records';
import { guestFast, phase, phaseLenMin } from './time';

const { FIRSTDAY, TIME, TOKYO_INVITE } = CONFIG;

/** Game minutes a real second, without the focus timer. */
export function rate0(): number {
  const { speed } = state.settings;
  // By the computer's clock a minute is a minute. A game that is ahead of it goes at half pace until the two agree.
  if (speed === 'clock') return (R.ahead ? 0.5 : 1) / 60;
  const p = phase();
  const length = phaseLenMin(p);
  const guest = guestFast();
  if (state.day !== 1 && !guest) return length / ((speed || TIME.speedDefault) * 60);

  const eveOfTrip = p === 'night' && state.invite?.st === 'given';
  const minutes = eveOfTrip ? TOKYO_INVITE.nightMin : FIRSTDAY.phaseMin[p];
  const { act, invite } = state;
  const slow = act?.id === 'ride' || (guest && act?.id === 'town' && invite?.st === 'go');
  return length / (minutes * 60) / (slow ? FIRSTDAY.rideSlow : 1);
}

/** The same, slowed (never sped up) by the focus timer. */
export function rate(): number {
  const k = R.fK22;
  return rate0() * (k !== undefined && k > 0 && k < 1 ? k : 1);
}
