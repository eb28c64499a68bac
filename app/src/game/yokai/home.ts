// A tame yokai's way at the station: out of the lantern as a friend, a name of the player's, and home to the forest.
import type { YokaiFriend } from '../../core/records/state';
import { V16Y } from '../../data/tame-yokai';
import { checkAch } from '../achievements/achievements';
import { R, state } from '../records';
import { awakeInView } from '../robot/body/presence';
import { clean, robotName } from '../robot/name';
import { say } from '../robot/speech';
import { save } from '../saved-game/save';
import { fx, live, sfx, toast } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { forgetWalker, ykFind, ykList } from './friends';
import { yk16S } from './record';

const { LAMP } = V16Y;
const NAME_LENGTH = 14;

const vars = ({ id, name }: YokaiFriend) => ({ yokai: K(`yokai.${id}.name`), who: name, name: robotName() });

/** It steps out of the lantern before the player's eyes. */
function stepOut(friend: YokaiFriend): void {
  const walker = R.yk16L?.[friend.key];
  if (walker) Object.assign(walker, { x: LAMP.x, z: LAMP.z, t: 0 });
  if (!live()) return;
  sfx('gift');
  fx('gift', LAMP.x, 150);
  if (R.scene === 'station' && awakeInView()) say('y16.say.free', { who: friend.name }, 3.5);
}

/** Lets a guest out into the station. The player may once it is tame; `auto`: it comes by itself. */
export function yk16Free(key: string, auto = false): boolean {
  const friend = ykFind(key);
  if (friend?.home !== 'lantern' || (!auto && friend.tame < 1 && !R.yk16now)) return false;
  const { day } = state;
  const saved = yk16S();
  Object.assign(friend, { home: 'station', out: day, tame: 1, bond: Math.max(0.1, friend.bond), decT: day });
  saved.freed++;
  saved.kinds[friend.id] ??= day;
  journal('y16.j.free', vars(friend), '🌸', 'yokai', { y16: 'free', yk: friend.id, key });
  if (!R.catching) state.pending.push({ type: 'yk16', kind: 'friend', key, id: friend.id });
  stepOut(friend);
  checkAch();
  save();
  return true;
}

/** What it has made stays at the station. */
export function yk16Bye(key: string): boolean {
  const friend = ykFind(key);
  if (!friend) return false;
  const list = ykList();
  list.splice(list.indexOf(friend), 1);
  journal('y16.j.bye', vars(friend), '🍃', 'yokai', { y16: 'bye', yk: friend.id });
  toast('y16.toast.bye', { who: friend.name }, '🍃');
  forgetWalker(key);
  save();
  return true;
}

/** The name that it bears afterwards; null when nobody has that key. */
export function yk16Rename(key: string, name: string): string | null {
  const friend = ykFind(key);
  if (!friend) return null;
  friend.name = clean(name, NAME_LENGTH) || friend.name;
  save();
  return friend.name;
}
