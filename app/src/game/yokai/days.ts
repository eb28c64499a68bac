// Time with the tame yokai: guests grow tame, friends grow close to the robot, and each morning the friends bring what their
// kind is good at, and now and then something they have made.
import { CONFIG } from '../../core/config';
import type { YokaiFriend } from '../../core/records/state';
import { V16Y as CONTENT, type FriendSkill } from '../../data/tame-yokai';
import { held } from '../economy/costs';
import { R, state } from '../records';
import { kick } from '../robot/kick';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { skillOf, ykHome, ykK, ykList } from './friends';
import { yk16Free } from './home';
import { yk16S } from './record';

const { V16Y } = CONFIG;
const DAY = 1440;

/** `step` game minutes. */
export function yk16Minute(step: number): void {
  for (const friend of ykList()) {
    if (friend.home === 'station') {
      friend.bond = Math.min(1, friend.bond + step / (V16Y.bondDays * DAY));
      continue;
    }
    friend.tame = Math.min(1, friend.tame + step / (Math.max(1, friend.need) * DAY));
    if (!R.night && state.gt - friend.gt >= V16Y.autoFree * DAY) yk16Free(friend.key, true);
  }
}

function bring({ fx, v }: FriendSkill, k: number): void {
  const saved = yk16S();
  if (fx === 'herb') {
    const sum = (saved.acc.herb ?? 0) + v * k;
    const herbs = Math.floor(sum + 1e-9);
    saved.acc.herb = Math.max(0, sum - herbs);
    if (herbs) state.res.herb = held('herb') + herbs;
  } else if (fx === 'coins') {
    const coins = Math.round(v * k);
    state.coins += coins;
    saved.coins += coins;
  } else if (fx === 'water') {
    if (state.station) state.station.watered = state.day;
  } else if (fx === 'mood' || fx === 'light') kick(v * k);
}

/** Every few days a friend makes something for a free place at the station. */
function craft(friend: YokaiFriend, { decor, icon }: FriendSkill): void {
  const { decor: made } = yk16S();
  const { day } = state;
  if (day - friend.decT < V16Y.decorEvery || friend.dec >= V16Y.decorMax || made.length >= V16Y.decorAll) return;
  const x = CONTENT.DECOR_X.find((spot) => !made.some((piece) => piece.x === spot));
  if (x === undefined) return;
  const id = decor[friend.dec % decor.length];
  made.push({ id, x, z: x < 40 || x > 140 ? 0.94 : 0.97, by: friend.id, key: friend.key, day });
  friend.dec++;
  friend.decT = day;
  const vars = { who: friend.name, d: K(`y16.decor.${id}`) };
  journal('y16.j.decor', vars, icon || '🌱', 'yokai', { y16: 'decor', yk: friend.id, decor: id });
}

/** The morning of the friends: what their skills bring. */
export function yk16Day(): void {
  for (const friend of ykHome()) {
    const skill = skillOf(friend.id);
    if (!skill) continue;
    bring(skill, ykK(friend));
    craft(friend, skill);
  }
}
