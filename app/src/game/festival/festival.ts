// The station's festival, once a season when there are coins, buildings and friends enough: when it begins, who comes, and what it
// leaves. The guests' steps on the platform are in guests.ts; the drum follows the activity in view/sound.ts.
import type { Activity } from '../../core/records/state';
import { own } from '../../data/lookup';
import { LOCAL_FOLK, PASSENGERS } from '../../data/passengers';
import { STATION_JOYS } from '../../data/station-joys';
import { stCount, stDone } from '../buildings/buildings';
import { seasonKey } from '../clock/season';
import { firstTime } from '../intro/first-events';
import { R, state } from '../records';
import { friend } from '../residents/friendship';
import { setAct } from '../robot/activity/begin';
import { kick } from '../robot/kick';
import { addXp } from '../robot/level/level';
import { robotName } from '../robot/name';
import { notify, sfx, toast } from '../shared/calls';
import { journal } from '../shared/journal';
import { townOpen } from '../trips/open-places';
import { tyNow, wet } from '../weather/now';

/** Coins that stay in the purse after the festival is paid. */
const RESERVE = 150;
const FRIENDS = 4;
const GUESTS = 6;

const atHome = (id: string) => !!state.station?.residents.some((resident) => resident.id === id);

export function matsuriDue(h: number): boolean {
  const { c, tier, st, h: hours } = STATION_JOYS.matsuri;
  if (h < hours[0] || h >= hours[1] || !state.station) return false;
  if (state.train.tier < tier || state.coins < c + RESERVE || stCount() < st) return false;
  return !Object.hasOwn(state.v7.matsuri, seasonKey()) && !tyNow() && !wet();
}

function comes(id: string): boolean {
  const passenger = own(PASSENGERS, id);
  return !!passenger && !passenger.once && !atHome(id) && (!passenger.city || townOpen(passenger.city));
}

/** His best friends first, then people from round the station. */
function matsGuests(): string[] {
  const friends = Object.entries(state.friends)
    .filter(([id, friendship]) => friendship >= 3 && comes(id))
    .sort((a, b) => b[1] - a[1])
    .slice(0, FRIENDS)
    .map(([id]) => id);
  const folk = LOCAL_FOLK.filter((id) => !atHome(id) && !friends.includes(id));
  return [...friends, ...folk].slice(0, GUESTS);
}

const company = (guests: string[]) => guests.length + (state.station?.residents.length ?? 0);

export function matsuriStart(): Activity {
  const { c, min } = STATION_JOYS.matsuri;
  const v7 = state.v7;
  v7.matsuri[seasonKey()] = state.day;
  state.coins -= c;
  v7.spent += c;
  const guests = matsGuests();
  const festival = setAct('matsuri', min, { data: { guests } });
  const name = robotName();
  journal('j.matsuri', { name, n: company(guests), coins: c }, '🏮', 'station', { matsuri: true });
  toast('toast.matsuri', { name }, '🏮');
  notify('station', 'matsuri', { name });
  firstTime('first_matsuri');
  sfx('happy');
  R.mats.length = 0;
  return festival;
}

export function matsuriOver(festival: Activity): void {
  const guests = festival.data.guests ?? [];
  state.rep += STATION_JOYS.matsuri.rep + (stDone('festival_stage') ? 6 : 0);
  kick(0.35);
  addXp(15);
  for (const { id } of state.station?.residents ?? []) friend(id, true);
  for (const id of guests) friend(id, true);
  journal('j.matsuriEnd', { name: robotName(), n: company(guests) }, '🎆', 'station', { matsuri: true });
  R.mats.length = 0;
}
