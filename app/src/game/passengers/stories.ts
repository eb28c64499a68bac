// The stories that a city's first passenger tells, one line a ride, and what he leaves the robot at the end.
import { CONFIG } from '../../core/config';
import type { Activity } from '../../core/records/state';
import { earn } from '../economy/income';
import { state } from '../records';
import { addXp } from '../robot/level/level';
import { gainWear } from '../robot/wardrobe';
import { sfx } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { placeOf } from '../trips/places';
import { passengerOf } from './riders';
import type { Chat } from './talk';

const LINES = 3;
const REPUTATION = 5;

const wearable = (id: string) => () => gainWear(id);
const GIFTS: Partial<Record<string, () => void>> = {
  p_tokyo_0: () => {
    state.cnt.chimes++;
  },
  p_hakone_0: () => {
    state.flags.yosegi ??= state.day;
  },
  p_osaka_0: wearable('happi'),
  p_kanazawa_0: wearable('gold_leaf'),
  p_kamakura_0: wearable('ajisai'),
};

function endStory(pid: string, chat: Chat): void {
  chat.lines.push(`p.${pid}.end`);
  const coins = 25 + 15 * (placeOf(passengerOf(pid)?.city)?.tier ?? 1);
  earn(coins);
  state.rep += REPUTATION;
  addXp(CONFIG.XP.story);
  Object.assign(chat, { got: { coin: coins }, repu: REPUTATION, story: true });
  journal('j.story', { who: K(`p.${pid}.name`) }, '📖', 'story', { pid });
  GIFTS[pid]?.();
  sfx('questDone');
}

/** The next line of his story; false when it is over, or when this ride has heard one. */
export function tellStory(pid: string, ride: Activity, chat: Chat): boolean {
  if (!Object.hasOwn(state.stories, pid)) state.stories[pid] = { n: 0, done: 0, last: -1 };
  const story = state.stories[pid];
  if (story.done || story.last === ride.t0) return false;
  chat.lines.push(`p.${pid}.s${story.n}`);
  story.n++;
  story.last = ride.t0;
  if (story.n >= LINES) {
    story.done = state.day;
    endStory(pid, chat);
  }
  return true;
}
