// Who rides a leg: those he promised to take along, a city's own people, and local folk for the seats that are left.
import { rnd } from '../../core/chance';
import { keys, own } from '../../data/lookup';
import { LOCAL_FOLK, PASSENGERS, type Passenger } from '../../data/passengers';
import { stDone } from '../buildings/buildings';
import { state } from '../records';
import { rideAct } from '../robot/activity/current';
import { hasSkill } from '../robot/level/skills';
import { clamp, pick } from '../shared/maths';
import { comfort, seats } from '../train/comfort';
import { upFx } from '../train/effects';
import { townOpen } from '../trips/open-places';
import { placeOf } from '../trips/places';
import { wxPaxMinus } from '../weather/now';

export const passengerOf = (id: string): Passenger | undefined => own(PASSENGERS, id);

function paxOk(id: string): boolean {
  const p = passengerOf(id);
  return !!p && (!p.city || townOpen(p.city)) && !(p.once && own(state.met, id));
}

export const storyDone = (id: string): boolean => !!own(state.stories, id)?.done;

const isNeighbour = (id: string) => !!state.station?.residents.some((one) => one.id === id);

/** People from the cities whom he has met. */
const known = () => keys(state.met).filter((id) => passengerOf(id)?.city && paxOk(id) && !isNeighbour(id));

/**
 * Who else may get on. Whom the local train brings today doesn't step out of his as well, and who has just got `off` it doesn't get on again:
 * people from the cities take the seats of those.
 */
function others(aboard: readonly string[], off: readonly string[] = []): string[] {
  const { queue = [], came = [] } = state.today ?? {};
  const gone = new Set([...queue, ...came, ...off]);
  const free = (ids: readonly string[]) => ids.filter((id) => !gone.has(id) && !aboard.includes(id));
  const friends = free(known());
  const seatsLeft = LOCAL_FOLK.filter((id) => gone.has(id)).length;
  while (friends.length > seatsLeft) friends.splice(Math.floor(rnd() * friends.length), 1);
  return [...free(LOCAL_FOLK), ...friends];
}

/** Who may get on at a small halt: once all the local folk sit in the train, somebody from a city whom he knows. */
export const atTheHalt = (aboard: readonly string[]): string | undefined =>
  pick(others(aboard)) ?? pick(known().filter((id) => !aboard.includes(id)));

/** How many would like to ride today. */
function wanted(): number {
  const { rep, train } = state;
  const pull = comfort() * 3 + Math.min(4, rep / 40) + train.tier * 0.6 + upFx('pax');
  const host = hasSkill('host') ? 1 : 0;
  const shabby = train.condition < 0.35 ? 1 : 0;
  return Math.round(rnd() * 1.5 + pull + host - shabby + (stDone('waiting_room') ? 1 : 0) - wxPaxMinus());
}

/** The story teller comes until his story is told, and often somebody else from his city. */
function cityFolk(town: string, list: string[], room: number): void {
  const folk = placeOf(town)?.pass;
  if (!folk) return;
  const [teller, ...others] = folk;
  if (list.length < room && !list.includes(teller) && !storyDone(teller)) list.push(teller);
  const free = others.filter((id) => paxOk(id) && !list.includes(id));
  if (free.length && list.length < room && rnd() < 0.8) list.push(pick(free)!);
}

/** The passengers of a leg to or from a town, in the order in which they take their seats. */
export function pax(town: string): string[] {
  const room = seats();
  const n = clamp(wanted(), 0, room);
  const list: string[] = [];
  for (const { kind, to, pid } of state.errands)
    if (kind === 'escort' && to === town && list.length < room && !list.includes(pid) && paxOk(pid)) list.push(pid);
  cityFolk(town, list, room);
  const more = others(list, rideAct()?.data.pax);
  while (list.length < n && more.length) list.push(...more.splice(Math.floor(rnd() * more.length), 1));
  // Who is aboard twice stands for a stranger.
  const folk = LOCAL_FOLK.filter((id) => list.includes(id));
  while (list.length < n) list.push(pick(folk) ?? pick(list) ?? pick(LOCAL_FOLK)!);
  return list;
}

/** Somebody from here, for a train that nobody else has found. */
export const oneOfUs = (): string => pick(others([])) ?? pick(LOCAL_FOLK)!;
