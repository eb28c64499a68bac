// A passenger from a city that the robot has seen comes to his station and talks with him.
import type { JournalEntry } from '../../core/records/state';
import type { Passenger } from '../../core/records/view';
import { PASSENGERS, type Passenger as Row } from '../../data/passengers';
import { reply } from '../passengers/replies';
import { sceneDone } from '../passengers/scenes';
import { talkOnPlatform } from '../passengers/strip-talk';
import { R, state } from '../records';
import { livesHere } from '../residents/candidates';
import { friend } from '../residents/friendship';
import { kick } from '../robot/kick';
import { robotName } from '../robot/name';
import { hush, say, vk } from '../robot/speech';
import { live, ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { K, T } from '../shared/texts';
import { faceX } from '../station/depth';
import { visited } from '../trips/places';
import { d20R } from './record';

/** Everybody from a city where he has been, except who has a story to tell on the train and who lives here. */
export function d20Guests(): string[] {
  return Object.entries<Row>(PASSENGERS)
    .filter(([id, p]) => p.city && !p.story && visited(p.city) && !livesHere(id))
    .map(([id]) => `guest:${id}`);
}

/** A window plays the talk, or a bubble and the strip's line show it; true for the window. */
function showTalk(p: Passenger, entry: JournalEntry): boolean {
  if (live() && ui('playScene', entry)) {
    hush();
    return true;
  }
  say(vk('g20.hello'), { who: T(`p.${p.id}.name`) }, 4);
  talkOnPlatform(entry);
  return false;
}

/** What they talk about, whether anybody looks or not. */
export function talkWithGuest(pid: string): JournalEntry {
  const chat = {
    pid,
    talk: true,
    lines: [vk(`p.${pid}.talk`)],
    rr: reply(),
    got: {},
    trust: 0,
    repu: 0,
    guest20: true,
  };
  state.today?.done.push(pid);
  friend(pid, true);
  kick(0.05);
  return journal('j20.guest', { who: K(`p.${pid}.name`), name: robotName() }, '🧳', 'talk', chat);
}

/** The robot has come up to the guest, or the guest has waited long enough. */
export function d20GuestMeet(p: Passenger): void {
  p.state = 'talk';
  p.timer = 0;
  const entry = talkWithGuest(p.id);
  R.dialog = { passenger: p, entry, pid: p.id };
  faceX(R.robot, p.x);
  const auto = !showTalk(p, entry);
  const { cur } = d20R();
  if (cur?.k === 'guest') Object.assign(cur, { st: 'talk', t: 0, auto });
  else if (auto) sceneDone();
}
