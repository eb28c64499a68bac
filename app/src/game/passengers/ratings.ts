// The player's thumbs up or down for what the robot said or did: it shapes his character, and he remembers it.
import { CONFIG } from '../../core/config';
import { R, state } from '../records';
import { react, robotHere } from '../robot/body/presence';
import { axis, kick } from '../robot/kick';
import { addTrust } from '../robot/memories';
import { say, vk } from '../robot/speech';
import { save } from '../saved-game/save';
import { sfx } from '../shared/calls';
import { clamp } from '../shared/maths';

const { deedBad, deedGood } = CONFIG.BAL;
const LEAN_MAX = 10;
/** A reply weighs less than a deed of his own. */
const REPLY_SHARE = 0.6;

type Axis = 'kind' | 'brave';

function rateReply(trait: Axis, sign: number, good: boolean): void {
  if (!sign) return;
  const s = good ? 1 : -1;
  axis(trait, sign * s * REPLY_SHARE * (good ? deedGood : deedBad));
  state.mem[trait] = clamp(state.mem[trait] + sign * s, -LEAN_MAX, LEAN_MAX);
}

/** Rates a scene or a deed of the journal, once; true when it counted. */
export function rateEntry(id: number, good: boolean): boolean {
  const entry = state.journal.find((e) => e.id === id);
  const x = entry?.x;
  if (!x || x.rate || (entry.type !== 'scene' && entry.type !== 'deed')) return false;
  x.rate = good ? 'up' : 'down';
  if (R.deedAsk?.jid === id) R.deedAsk = null;
  if (entry.type === 'deed') axis(x.axis as Axis, (x.sign as number) * (good ? deedGood : -deedBad));
  else {
    rateReply('kind', x.kind as number, good);
    rateReply('brave', x.brave as number, good);
    state.mem.pass[x.pid as string] = { id: x.cid as string, liked: good };
  }
  addTrust(1);
  kick(good ? 0.15 : -0.1);
  state.stats.deeds++;
  if (robotHere()) {
    react(good);
    say(vk(good ? 'fb.good' : 'fb.bad'), null, 2.6);
  }
  sfx(good ? 'happy' : 'sad');
  save();
  return true;
}
