// Who rides a leg: those he promised to take along, a city's own people, and local folk for the seats that are left.
import { rnd } from '../../core/chance';
import type { LocalPassengerId } from '../../data/ids';
import { own } from '../../data/lookup';
import { LOCAL_FOLK, PASSENGERS, type Passenger } from '../../data/passengers';
import { stDone } from '../buildings/buildings';
import { phase } from '../clock/time';
import { state } from '../records';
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

const byDay = (id: LocalPassengerId) => !!PASSENGERS[id].phases?.some((one) => one !== 'evening');

/**
 * Local folk who may get on. Whom the local train brings today isn't here before, and it takes them home again; the fox lady comes in the
 * evening only.
 */
function folkFor(aboard: readonly string[]): readonly LocalPassengerId[] {
  const { queue = [], came = [] } = state.today ?? {};
  const late = phase() === 'evening' || phase() === 'night';
  const notGone = LOCAL_FOLK.filter((id) => !came.includes(id) && (late || byDay(id)));
  const free = notGone.filter((id) => !queue.includes(id));
  for (const folk of [free, notGone]) {
    const ashore = folk.filter((id) => !aboard.includes(id));
    // Of one alone, the same would ride with him again and again.
    if (folk.length > 1 && ashore.length) return ashore;
  }
  return LOCAL_FOLK.filter((id) => !aboard.includes(id));
}

/** Who may get on at a small halt: local folk, and once they all sit in the train, somebody from a city whom he knows. */
export function atTheHalt(aboard: readonly string[]): string | undefined {
  const ashore = (ids: readonly string[]) => ids.filter((id) => !aboard.includes(id));
  const known = () => Object.keys(state.met).filter((id) => passengerOf(id)?.city && paxOk(id));
  return pick(folkFor(aboard)) ?? pick(ashore(known()));
}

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

/** The passengers of a leg to or from a town, in the order in which they take their seats; who waits at the platform is among the first. */
export function pax(town: string, waiting: readonly { id: string }[] = []): string[] {
  const room = seats();
  const n = clamp(wanted(), 0, room);
  const list: string[] = [];
  for (const { kind, to, pid } of state.errands)
    if (kind === 'escort' && to === town && list.length < room && !list.includes(pid) && paxOk(pid)) list.push(pid);
  cityFolk(town, list, room);
  for (const { id } of waiting) if (list.length < n && !list.includes(id)) list.push(id);
  while (list.length < n) list.push(pick(folkFor(list)) ?? pick(LOCAL_FOLK)!);
  return list;
}

/** Somebody from here, for a train that nobody else has found. */
export const oneOfUs = (): string => pick(folkFor([]))!;
