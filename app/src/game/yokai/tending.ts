// The robot looks after the guests in the paper lantern: twice a day at most he feeds one or sits with it, and it grows tamer.
import { now } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { V16Y as CONTENT } from '../../data/tame-yokai';
import { hour } from '../clock/time';
import { R, state } from '../records';
import { robotName } from '../robot/name';
import { remark, talkQuiet, vk } from '../robot/speech';
import type { LifeTask } from '../runtime';
import { fx } from '../shared/calls';
import { journal } from '../shared/journal';
import { ykFind, ykLamp } from './friends';
import { yk16S } from './record';

const { tendBond, tendDay } = CONFIG.V16Y;
const { x, z } = CONTENT.LAMP;
/** Milliseconds between two of his visits. */
const PAUSE = 40_000;

function today(): { day: number; n: number } {
  const { tend } = yk16S();
  if (tend.day !== state.day) Object.assign(tend, { day: state.day, n: 0 });
  return tend;
}

/** A visit to a guest, when one is due. */
export function yk16Task(): LifeTask | null {
  if (!state.yokaiFriends?.length) return null;
  const guest = ykLamp().find(({ tame }) => tame < 1);
  if (!guest) return null;
  const { n } = today();
  const h = hour();
  if (n >= tendDay || h < 7 || h >= 20.5 || now() < (R.yk16T ?? 0)) return null;
  R.yk16T = now() + PAUSE;
  const feeds = n % 2 === 0;
  return {
    id: 'yk16',
    x: x - 9,
    z: z + 0.02,
    tgt: { kind: 'yokaiLamp', id: null, x, z },
    anim: feeds ? 'feed' : 'talk',
    hold: feeds ? 'feed' : 'cup',
    dur: feeds ? 9 : 12,
    stage: 'go',
    t: 0,
    k16: feeds ? 'feed' : 'talk',
    key: guest.key,
  };
}

/** The visit is over: the guest is a little tamer. */
export function yk16TaskDone({ key = '', k16 }: LifeTask): void {
  const guest = ykFind(key) ?? ykLamp()[0];
  if (!guest) return;
  const feeds = k16 !== 'talk';
  today().n++;
  guest.tame = Math.min(1, guest.tame + tendBond);
  const r = R.robot;
  fx('gift', r.x + r.dir * 8, r.y - 18);
  const who = guest.name;
  if (!r.talk && !talkQuiet()) remark(vk(feeds ? 'y16.say.feed' : 'y16.say.talk'), { who }, 3.4);
  const extra = { y16: feeds ? 'feed' : 'talk', key: guest.key };
  journal(feeds ? 'y16.j.feed' : 'y16.j.talk', { who, name: robotName() }, feeds ? '🍙' : '🍵', 'yokai', extra);
}
