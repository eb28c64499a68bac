// The tame yokai: guests in the paper lantern and friends at the station, the names they get, and what their skills add up to.
// Other features read the sums; whoever comes, moves out or goes home is in the files beside this one.
import { QM } from '../../core/qm';
import type { YokaiFriend } from '../../core/records/state';
import { isKey, isOneOf, own } from '../../data/lookup';
import { type FriendSkill, V16Y } from '../../data/tame-yokai';
import { R, state } from '../records';
import { clamp } from '../shared/maths';

const { KINDS, NAMES, SKILL } = V16Y;

export function ykList(): YokaiFriend[] {
  state.yokaiFriends ??= [];
  return state.yokaiFriends;
}
export const ykLamp = () => ykList().filter((friend) => friend.home === 'lantern');
export const ykHome = () => ykList().filter((friend) => friend.home === 'station');
export const ykFind = (key: string): YokaiFriend | null => ykList().find((friend) => friend.key === key) ?? null;

export const skillOf = (id: string): FriendSkill | undefined => own(SKILL, id);
export const mayBefriend = (id: string) => isKey(SKILL, id);

/** Half a skill's size at first, all of it at full friendship. */
export const ykK = (friend: YokaiFriend) => 0.5 + 0.5 * clamp(friend.bond, 0, 1);

/** What the friends at the station add to something; asked in every frame. */
export function yk16Fx(fx: string): number {
  const friends = state.yokaiFriends;
  if (!friends) return 0;
  let sum = 0;
  for (const friend of friends) {
    const skill = friend.home === 'station' ? skillOf(friend.id) : undefined;
    if (skill?.fx === fx) sum += skill.v * ykK(friend);
  }
  return sum;
}

const SPARE = [11, 12, 13];

/** Its kind's place among all kinds. */
export const kindNo = (id: string) => (isOneOf(KINDS, id) ? KINDS.indexOf(id) : 0);

/** The name of its kind, or a spare one while somebody bears that. */
export function ykName(id: string): string {
  const names = own(NAMES, QM.lang) ?? NAMES.en;
  const i = kindNo(id);
  const taken = new Set(ykList().map(({ name }) => name));
  const tries = [i, ...SPARE, (i + 5) % 14, (i + 7) % 14];
  const free = tries.find((at) => at < names.length && !taken.has(names[at]));
  return names[free ?? i];
}

/** Where a friend is seen walking belongs to it alone. */
export function forgetWalker(key: string): void {
  if (R.yk16L) delete R.yk16L[key];
}
