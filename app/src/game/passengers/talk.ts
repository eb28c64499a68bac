// The chat of a ride: one passenger tells the robot something, perhaps the next line of a story, and he answers. Small gifts
// and favours come out of it.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Activity, JournalEntry } from '../../core/records/state';
import { own } from '../../data/lookup';
import { goodOf, takeGood } from '../economy/specialities';
import { state } from '../records';
import { friend } from '../residents/friendship';
import { addXp } from '../robot/level/level';
import { addTrust } from '../robot/memories';
import { vk } from '../robot/speech';
import { journal, writtenToday } from '../shared/journal';
import { pick, rint } from '../shared/maths';
import { K } from '../shared/texts';
import { offerErrand } from './errands';
import { meet, reply } from './replies';
import { passengerOf, storyDone } from './riders';
import { tellStory } from './stories';
import { playOnRide } from './strip-talk';

const { CITY_TRIPS, XP } = CONFIG;

/** What the journal keeps of a chat: the interface plays it as a short scene. */
export type Chat = {
  pid: string;
  talk: true;
  lines: string[];
  /** Gains shown beside it. */
  got: Record<string, number>;
  rr: string;
  trust: number;
  repu: number;
  story?: boolean;
  gift?: string;
  jokes?: number;
  /** A small scene on the way: its kind, what the passenger does, and the photo that came of it. */
  rs?: string;
  act?: string;
  ph?: number;
};

/** Local folk have one thing to tell, and he hears it again after so many days. */
const TOLD_FOR = 3;
function hasNews(pid: string): boolean {
  const { rode } = own(state.met, pid) ?? {};
  if (rode !== undefined && state.day - rode < TOLD_FOR) return false;
  return !writtenToday(({ key, x }) => key === 'j.talk' && x?.pid === pid);
}

const fromCity = (pid: string) => !!passengerOf(pid)?.city;

function speaker(aboard: readonly string[]): string | undefined {
  const rare = aboard.find((id) => passengerOf(id)?.once);
  const teller = rare ?? aboard.find((id) => passengerOf(id)?.story && !storyDone(id));
  if (teller) return teller;
  const guests = aboard.filter(fromCity);
  if (guests.length) return pick(guests);
  return rnd() > CITY_TRIPS.rideTalkLocal ? undefined : pick(aboard.filter(hasNews));
}

function say(pid: string, ride: Activity, chat: Chat): void {
  const p = passengerOf(pid);
  if (p?.story) {
    if (!tellStory(pid, ride, chat)) chat.lines.push(`p.${pid}.talk.0`);
  } else chat.lines.push(p?.city ? vk(`p.${pid}.talk`) : `p.${pid}.ride`);
}

/** Something from another city, for somebody who rarely gets there. */
function souvenir(pid: string, chat: Chat): void {
  const city = passengerOf(pid)?.city;
  if (state.robot.kind <= 0 || !city) return;
  const gift = Object.keys(state.goods).find((id) => goodOf(id)?.city !== city);
  if (!gift || rnd() >= 0.5) return;
  takeGood(gift);
  state.cnt.omiyage++;
  addTrust(1);
  chat.gift = gift;
  chat.trust = 1;
}

function smallThings(pid: string, chat: Chat): void {
  if (pid === 'p_osaka_2') {
    chat.jokes = rint(1, 2);
    state.cnt.jokes += chat.jokes;
  }
  if (passengerOf(pid)?.once) state.flags.ichigo ??= state.day;
  souvenir(pid, chat);
}

function remember(pid: string, chat: Chat): void {
  // Who rides along before they have met at the station is still to be met there.
  const known = own(state.met, pid);
  if (known) known.rode = state.day;
  if (!passengerOf(pid)?.ride) return;
  const met = meet(pid);
  met.n++;
  if (chat.story) met.end = 'story';
}

export function rideTalk(a: Activity): JournalEntry | null {
  const pid = a.data.pax?.length ? speaker(a.data.pax) : undefined;
  if (!pid) return null;
  if (state.trip) state.trip.scenes++;
  const chat: Chat = { pid, talk: true, lines: [], got: {}, rr: '', trust: 0, repu: 0 };
  say(pid, a, chat);
  chat.rr = reply();
  smallThings(pid, chat);
  remember(pid, chat);
  friend(pid, true);
  addXp(XP.scene);
  if (fromCity(pid) && !chat.story && rnd() < CITY_TRIPS.errandChance) offerErrand(pid, a.town);
  const entry = journal('j.talk', { who: K(`p.${pid}.name`) }, '💬', 'talk', chat);
  playOnRide(entry);
  return entry;
}
