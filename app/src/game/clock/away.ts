// Time that passed unseen: the catch-up after an absence, and keeping to the computer's clock where the player chose it.
// Both simulate silently (`catching`); game time never runs backwards.
import { CONFIG } from '../../core/config';
import { wrap } from '../../core/wrap';
import { back16 } from '../buildings/site/phases';
import { v11Back } from '../greetings/meeting';
import { endRunningNight } from '../night/break-off';
import { clearLiveStation } from '../passengers/platform';
import { R, state } from '../records';
import { v12Back } from '../robot/thoughts/inner-life';
import { silently } from '../shared/silently';
import { step } from '../step';
import { advance } from './advance';
import { newDay } from './day';
import { rate } from './pace';
import { clockHour, dayOf, hour } from './time';

const { TIME } = CONFIG;
const SLICE_MS = 30000;
const MOST_MS = TIME.offlineMaxH * 3600000;
/** A game at most this many hours ahead of the computer's clock slows down instead of losing the rest of a day. */
const WAIT_H = 3;

/**
 * Brings the game to the computer's hour. Only forwards: a big gap is skipped, and a small lead (a clock set back, the end
 * of summer time) is waited out. `atOnce`, after a longer absence or as the player chooses this clock, it is skipped, too.
 */
export function alignClock(skipOnly = false, atOnce = false): void {
  if (state.settings.speed !== 'clock') return;
  const behind = wrap(clockHour() - hour(), 24);
  R.ahead = !atOnce && behind <= 23.95 && behind >= 24 - WAIT_H;
  if (R.ahead || behind < 1 / 60 || behind > 23.95) return;
  if (skipOnly || behind > TIME.offlineMaxH) {
    const day = dayOf(state.gt);
    state.gt += behind * 60;
    if (dayOf(state.gt) !== day) newDay();
  } else silently(() => advance(behind * 60));
}

function simulate(ms: number): void {
  endRunningNight();
  R.ahead = false;
  // It lasts some minutes of watching, not a whole absence.
  if (R.d20) R.d20.wx = null;
  for (let left = Math.min(ms, MOST_MS); left > 0; left -= SLICE_MS)
    advance((rate() * Math.min(left, SLICE_MS)) / 1000);
  alignClock(true, ms > MOST_MS);
  step(clearLiveStation);
  R.snapSky = true;
  R.exit = null;
}

/** The first catch-up after a start at login is quiet, once a page: nobody came to look yet. */
function quietStart(): boolean {
  if (R.asQuiet || !globalThis.QMDesk?.autostarted) return false;
  R.asQuiet = 1;
  return true;
}

/** Simulates real time away, at most some hours of it, and tells about it. Returns the game minutes that passed. */
export function catchUp(ms: number): number {
  if (!state.tut.done || !(ms > 0)) return 0;
  const hushed = quietStart();
  const { jid: j0, gt: gt0, day: d0, coins: c0, phid: photo0 } = state;
  const { trips, photos } = state.stats;
  silently(() => simulate(ms));
  // He greets and thinks aloud again from here on.
  if (!hushed) step(back16);
  const back = step(v11Back, ms, gt0, photo0, hushed);
  if (!hushed) step(v12Back, ms);

  const gm = Math.round(state.gt - gt0);
  const gift = back?.gift ?? null;
  if (!hushed && ms >= TIME.awayMinMin * 60000 && (state.jid > j0 || gift))
    state.pending.push({
      type: 'away',
      j0,
      j1: state.jid,
      ms,
      gm,
      d0,
      d1: state.day,
      mood: state.robot.mood,
      c0,
      c1: state.coins,
      trips: state.stats.trips - trips,
      photos: state.stats.photos - photos,
      greet: back?.g ?? null,
      gift,
    });
  return state.gt - gt0;
}
