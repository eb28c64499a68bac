// What the focus timer may ask of the world: that the robot travels while the player works and waits at home during a break, that the clock goes
// slower so that he arrives as the stretch ends, and now and then a keepsake.
import { CONFIG } from '../../core/config';
import type { FocusGift, FocusInfo, FocusWorld } from '../../core/records/focus';
import { RIDE_EVENTS } from '../../data/ride-events';
import { nextTown } from '../board/plan';
import { rate0 } from '../clock/pace';
import { fastDay, guestFast, hour } from '../clock/time';
import { focusKeepsake } from '../greetings/gift';
import { R, state } from '../records';
import { rideProg } from '../ride/progress';
import { actProgress } from '../robot/activity/current';
import { save } from '../saved-game/save';
import { startRide } from '../trips/departure';
import { lastTripH, tripFits } from '../trips/hours';
import { rideLen } from '../trips/lengths';
import { townOpen } from '../trips/open-places';
import { tyBlocks } from '../weather/now';

const { ECON, FOCUS, ROUTES } = CONFIG;

/** The first days have a pace of their own. */
const ordinaryPace = () => state.day !== 1 && !fastDay() && !guestFast();
const playable = () => state.tut.done && !R.night && !R.cold && ordinaryPace();

function info(): FocusInfo {
  const { act, settings } = state;
  const ride = act?.id === 'ride' ? act : null;
  const stay = act?.id === 'town' ? act : null;
  const way = ride && rideProg(ride);
  const minutes = ride ? (1 - way!.p) * rideLen(ride) : stay ? Math.max(0, stay.t0 + stay.dur - state.gt) : 0;
  return {
    act: act?.id ?? '',
    town: act?.town ?? '',
    to: ride?.data.to ?? '',
    p: way ? way.p : stay ? actProgress(stay) : 0,
    stop: !!way?.stop,
    rem: minutes / rate0(),
    nightRun: !!ride?.data.night,
    guest: !!(ride?.data.guest || stay?.guest),
    ok: playable() && settings.speed !== 'clock',
  };
}

/** What he may be called away from. */
const LEAVES = new Set(['rest', 'gather', 'station', 'garden', 'idle', 'chores', 'fix']);

/** Nobody and nothing at the station needs him. */
const stationFree = () =>
  !R.dialog && !R.passengers.length && (!R.train || R.train.kind === 'own') && !R.garden.mode && !R.carMode;

function tripLeft(): boolean {
  const most = Math.max(ECON.tripsPerDay, RIDE_EVENTS.tripsMax, ROUTES.tripsMax) + FOCUS.extraTrips;
  const h = hour();
  return h < lastTripH() && !tyBlocks(h) && (state.today?.trips ?? 0) < most;
}

function mayLeave(): boolean {
  const { act, ob, invite, stats } = state;
  if (!playable() || R.catching || !stats.trips || (act && !LEAVES.has(act.id))) return false;
  return stationFree() && ob.step === 'done' && invite?.st !== 'given' && invite?.st !== 'go' && tripLeft();
}

function depart(): string | null {
  const town = mayLeave() ? nextTown() : null;
  if (!town || !townOpen(town) || !tripFits(town)) return null;
  state.act = null;
  startRide('station', town);
  save();
  return town;
}

/** Game minutes in which he takes his leave: he still shops and fishes. */
const GOODBYE = 2;

function leave(): boolean {
  const { act, gt } = state;
  if (act?.id !== 'town' || act.guest) return false;
  act.dur = Math.min(act.dur, gt - act.t0 + GOODBYE);
  return true;
}

function gift(): FocusGift | null {
  const kept = focusKeepsake();
  save();
  return kept;
}

/** What the focus timer may do in the world. */
export const focusWorld: FocusWorld = {
  info,
  setK(k) {
    R.fK22 = k > 0 && k < 1 ? k : 1;
  },
  hold(on) {
    R.fHold22 = on;
  },
  depart,
  leave,
  gift,
};
