// The ticket to the big city: someone leaves it on the first day, and the next morning the robot rides there as a guest,
// though no train of his goes there yet. It is never used up unseen.
import { CONFIG } from '../../core/config';
import type { Activity } from '../../core/records/state';
import { BIG } from '../../data/towns';
import { hour } from '../clock/time';
import { R, state } from '../records';
import { react, robotHere } from '../robot/body/presence';
import { robotName } from '../robot/name';
import { say } from '../robot/speech';
import { save } from '../saved-game/save';
import { live, sfx } from '../shared/calls';
import { journal } from '../shared/journal';
import { K, T } from '../shared/texts';
import { HOST } from '../town/arrival';
import { tyBlocks } from '../weather/now';
import { startRide } from './departure';
import { tripLen } from './lengths';
import { townOpen } from './open-places';
import { visited } from './places';

const { CITY_TRIPS, TOKYO_INVITE, TRIP_RULES } = CONFIG;
/** Older games may leave a little later. */
const OLD_GAME_FROM = 6;
const STAY = 60;
/** What he drops for it. */
const BREAKABLE = new Set(['vigil', 'sleep', 'rest', 'gather', 'station', 'garden', 'idle', 'chores', 'fix']);

const away = () => state.act?.id === 'ride' || state.act?.id === 'town';
const inView = () => live() && robotHere() && state.robot.awake;

/** On the first day it comes after his second trip. */
const earlyTicket = () =>
  state.day === 1 && state.ob.step === 'done' && state.stats.trips >= TOKYO_INVITE.inviteTrips && !away();

/** `card: false` leaves out the card that tells about it. */
export function inviteGive({ mig, big, card }: { mig?: boolean; big?: boolean; card?: boolean } = {}): void {
  if (state.invite) return;
  state.invite = { st: 'given', d: state.day, mig: !!mig, big: !!big };
  if (big) return;
  journal('j.invite', { who: K(`p.${HOST}.name`) }, '🎫', 'invite');
  if (card !== false) state.pending.push({ type: 'invite' });
  if (!inView()) return;
  say(state.day < TOKYO_INVITE.tokyoDay ? 'v16.robot.inviteAm' : 'robot.invite', null, 4);
  react(true);
  sfx('gift');
}

const fits = (id: string, h: number) => h + (2 * tripLen(id) + STAY) / 60 <= CITY_TRIPS.homeBy;

/** The city that a grown train goes to first: a new one, and the nearest. */
function firstCity(h: number): string | undefined {
  const cities = BIG.filter((id) => townOpen(id) && fits(id, h));
  return cities.sort((a, b) => Number(visited(a)) - Number(visited(b)) || tripLen(a) - tripLen(b))[0];
}

/** Where the ticket would take him now. */
export function specialTown(): string | null {
  const { invite, tut, day } = state;
  if (invite?.st !== 'given' || !tut.done || R.night || !live()) return null;
  const { mig, big } = invite;
  if (!mig && !big && day < TOKYO_INVITE.tokyoDay) return null;
  const h = hour();
  if (h < (mig ? OLD_GAME_FROM : TRIP_RULES.inviteAt) || h >= TRIP_RULES.tripTill || tyBlocks(h)) return null;
  return (big && firstCity(h)) || (fits('tokyo', h) ? 'tokyo' : null);
}

/** Not while somebody at the station still needs him. */
const needed = () => !!R.dialog || R.passengers.length > 0 || (!!R.train && R.train.kind !== 'own') || R.garden.mode;

export function inviteGo(id: string): Activity | null {
  const { invite } = state;
  if (!invite || needed()) return null;
  invite.st = 'go';
  invite.town = id;
  state.act = null;
  // What he still had to say was about his work here.
  R.talkKept = undefined;
  const ride = startRide('station', id);
  if (!townOpen(id)) ride.data.guest = true;
  journal(invite.big ? 'j.bigGo' : 'j.inviteGo', { town: K(`town.${id}`) }, '🎫', 'invite');
  save();
  return ride;
}

/** Only while the train is small and no city has been seen. */
const ticketDue = () =>
  !state.invite &&
  state.train.tier === 0 &&
  (state.day > 1 || hour() >= TRIP_RULES.inviteH || earlyTicket()) &&
  !BIG.some(visited);

/** Asked with every slice of the clock. */
export function inviteTick(): void {
  if (!state.tut.done || state.invite?.st === 'go' || state.invite?.st === 'done') return;
  if (ticketDue()) inviteGive();
  if ((state.act && !BREAKABLE.has(state.act.id)) || needed()) return;
  const town = specialTown();
  if (town) inviteGo(town);
}

/** He is home again; while the city stays closed to his train, he hopes to go back one day. */
export function inviteDone(town: string): void {
  const { invite } = state;
  if (invite?.st !== 'go') return;
  invite.st = 'done';
  invite.dd = state.day;
  if (townOpen(town)) return;
  journal('j.inviteHome', { town: K(`town.${town}`), name: robotName() }, '🎫', 'invite');
  if (!live()) return;
  setTimeout(() => {
    if (inView() && !townOpen(town)) say('robot.inviteHome', { town: T(`town.${town}`) }, 4.5);
  }, 2500);
}
