// Reading the game clock: hours, days, phases, seasons, and from when trips and nights are possible. Nothing here moves it.
import { now } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Phase } from '../../core/records/state';
import { wrap } from '../../core/wrap';
import { STATION_BALANCE } from '../../data/station-balance';
import { R, state } from '../records';
import { pad } from '../shared/maths';

const { PHASES, TIME, FIRSTDAY } = CONFIG;

/** Wall-clock milliseconds, shifted by the developer tools. */
export const nowMs = () => now() + state.debugOffsetH * 3600000;

/** The computer's local hour as a fraction. */
export function clockHour(): number {
  const date = new Date(nowMs());
  return date.getHours() + date.getMinutes() / 60 + date.getSeconds() / 3600;
}

/** The game hour of a game minute: 5 up to 29, past midnight above 24. */
const hourOf = (gt: number) => 5 + wrap(gt, 1440) / 60;
export const hour = () => hourOf(state.gt);
export const dayOf = (gt: number) => Math.floor(gt / 1440) + 1;

export const phaseAt = (h: number): Phase =>
  h < PHASES.morning[1] ? 'morning' : h < PHASES.day[1] ? 'day' : h < PHASES.evening[1] ? 'evening' : 'night';
export const phase = (): Phase => (R.cold ? 'night' : phaseAt(hour()));
export const phaseLenMin = (p: Phase) => (PHASES[p][1] - PHASES[p][0]) * 60;

/** 14:06 for 14.1: minutes are floored, with a guard against 14.1 being a hair less. */
export function hm(h: number): string {
  const minutes = Math.floor(wrap(h, 24) * 60 + 1e-6) % 1440;
  return `${Math.floor(minutes / 60)}:${pad(minutes % 60)}`;
}

/** The first day runs at a pace of its own, except by the computer's clock. */
export const fastDay = () => state.day === 1 && state.settings.speed !== 'clock';

/** The first day's pace goes on until the invitation trip is over. */
export function guestFast(): boolean {
  const invite = state.invite;
  if (!invite || invite.mig || state.day > 2) return false;
  if (invite.st === 'go') return true;
  return invite.st === 'given' && (state.day === 1 || hour() < CONFIG.TRIP_RULES.inviteAt + 1.25);
}

export const tripFromH = () => (fastDay() ? FIRSTDAY.firstTripH : STATION_BALANCE.firstTripH);
export const nightFromH = () => (fastDay() ? FIRSTDAY.nightFrom : TIME.nightFrom);
