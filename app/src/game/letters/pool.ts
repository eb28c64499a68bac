// Who writes to the robot: everybody he talks with has a letter for him, one in each round. A round is over when everybody has written who can;
// then they may all write again.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { FindsState } from '../../core/records/state';
import { type Letter, POST } from '../../data/letters';
import { own } from '../../data/lookup';
import { f22Act, f22On, f22S } from '../finds/record';
import { R, state } from '../records';
import { livesHere } from '../residents/candidates';

const { mail } = CONFIG.FINDS22;
const { LETTERS } = POST;
const WAITING = 14;

export const letterOf = (id: string): Letter | undefined => LETTERS.find((letter) => letter.id === id);

/** The text key of a sender's name. */
export const f22Who = (s: string) => (s.startsWith('v:') ? `v13.folk.${s.slice(2)}` : `p.${s}.name`);

const cameNow = ({ id }: Letter, v: FindsState) => own(v.letters, id)?.r === (v.round ?? 0);
/** Who has moved in has only the first letter left to write. */
const neighbourDone = ({ id, s }: Letter, v: FindsState) => livesHere(s) && !!own(v.letters, id);

/** The sender's letter that has yet to come in this round. */
export const f22Letter = (s: string, v: FindsState): Letter | null =>
  LETTERS.find((letter) => letter.s === s && !cameNow(letter, v) && !neighbourDone(letter, v)) ?? null;

export const onItsWay = (s: string, v: FindsState) => v.box?.s === s || v.mq.some((letter) => letter.s === s);

export function closeRound(v: FindsState): void {
  if (LETTERS.every((letter) => cameNow(letter, v) || neighbourDone(letter, v))) v.round = (v.round ?? 0) + 1;
}

export function send(s: string, delay: readonly [number, number], v: FindsState): void {
  const [from, to] = delay;
  v.mq.push({ s, due: Math.round(f22Act() + from + rnd() * (to - from)), day: state.day });
  if (v.mq.length > WAITING) v.mq.shift();
}

/** The robot has met somebody: a passenger, or `v:` and a resident of a settlement. */
export function f22Met(s: string): void {
  if (!s || R.catching || !f22On() || !LETTERS.some((letter) => letter.s === s)) return;
  const v = f22S();
  if (livesHere(s) && !f22Letter(s, v)) return;
  v.met[s] = (v.met[s] ?? 0) + 1;
  if (!onItsWay(s, v) && f22Letter(s, v)) send(s, mail.delay, v);
}

/** Whoever became a neighbour before writing writes after all, once nobody else does: else their letter would never come. */
export function neighboursWrite(v: FindsState): void {
  if (v.mq.length || v.box) return;
  const late = state.station?.residents.find(({ id }) => f22Letter(id, v));
  if (late) send(late.id, mail.delay, v);
}
