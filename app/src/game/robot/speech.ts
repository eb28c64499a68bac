// What the robot says: his bubble, and the shuffle bags that let every line of a pool be heard once before any comes again. When he
// has something to say is decided by whoever calls.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { DirectorState, JournalValues } from '../../core/records/state';
import { own } from '../../data/lookup';
import type { Key } from '../../text/api';
import { lettersOf, phrases } from '../../text/phrases';
import { R, state } from '../records';
import { sfx, ui } from '../shared/calls';
import { inEnglish, T } from '../shared/texts';
import { behindPanel } from './body/presence';

/** Letters read in a second. */
const READ_A_SECOND = 17;
const NOTICED = 1;
/** Letters of a bubble on a small strip: a longer one would lie over a face, or be cut. */
const SMALL_BUBBLE = 56;

/** What he has kept to himself for so many seconds, behind a panel, is old news. */
const KEEPS_SEC = 20;

/** Seconds in which one notices a text and reads it. */
export const readingSec = (text: string) => NOTICED + lettersOf(text) / READ_A_SECOND;

/** What one says at once: of a long text as much as a bubble holds. */
export const bubblesOf = (text: string) => phrases(text, ui('isSmall') ? SMALL_BUBBLE : undefined);

/** He answers the player: what else he has to say comes after that. */
const answers = () => !!R.robot.talk && R.talkTill === (R.answerTill ?? 0);

/** What he was thinking is gone in the same frame. */
function thoughtEnds(): void {
  const mind = R.v12;
  mind.thEnd = Math.min(mind.thEnd, R.t);
  mind.th = R.robot.thought = null;
}

/**
 * Puts words over his head for so many seconds, or for as long as they take to read; long ones in several bubbles. Behind a panel he
 * waits, and until he has answered the player.
 */
export function speak(text: string, sec: number): void {
  R.talkKept = behindPanel() || answers() ? { text, sec, till: R.t + KEEPS_SEC } : undefined;
  if (R.talkKept) return;
  const r = R.robot;
  const parts = bubblesOf(text);
  const least = parts.length > 1 ? 0 : sec;
  r.talkT = 0;
  r.talkNext = [];
  for (const part of parts.reverse()) {
    r.talkT += Math.max(least, readingSec(part));
    r.talkNext.push({ text: part, from: r.talkT });
  }
  r.talk = r.talkNext.pop()!.text || null;
  if (!r.talk) return;
  // Two bubbles at once are one too many: what he was thinking gives way.
  thoughtEnds();
  sfx('talk');
  R.talkLast = R.t;
  R.talkTill = R.t + r.talkT;
}

/** Every frame: what he has kept, his next bubble, or silence. */
export function talkOn(dt: number): void {
  const r = R.robot;
  const kept = R.talkKept;
  if (kept && R.t >= kept.till) R.talkKept = undefined;
  else if (kept && !behindPanel() && !answers()) speak(kept.text, kept.sec);
  if (r.talkT <= 0) return;
  r.talkT -= dt;
  if (r.talkT <= 0) r.talk = null;
  else if (r.talkT <= (r.talkNext.at(-1)?.from ?? 0)) r.talk = r.talkNext.pop()!.text;
}

/** His words and thoughts end, and what he had yet to tell. */
export function hush(): void {
  const r = R.robot;
  r.talk = null;
  r.talkT = 0;
  r.talkNext = [];
  R.talkKept = undefined;
  R.talkTill = Math.min(R.talkTill ?? 0, R.t);
  thoughtEnds();
}

/** What is said on a ride ends with it, a passenger's talk too. */
export function rideTalkEnds(): void {
  hush();
  R.paxSay = R.paxReply = R.rideTalk = null;
  ui('closeScene');
  if (R.d20) R.d20.q = R.d20.q.filter((thing) => !('talk' in thing));
}

/** Shows a bubble over his head, for so many seconds, or as long as it takes to read. */
export function say<K extends string>(key: Key<K>, vars?: JournalValues | null, sec = 3.2): void {
  if (R.catching) return;
  const text = T(key, vars);
  speak(text, sec);
  if (!text) return;
  R.sayH ??= [];
  R.sayH.push(key);
  if (R.sayH.length > CONFIG.DIRECTOR.noRepeat) R.sayH.shift();
}

/** His answer to a tap: it comes at once, and is heard to its end. */
export function reply<K extends string>(key: Key<K>, vars?: JournalValues | null, sec?: number): void {
  const kept = R.talkKept;
  R.answerTill = 0;
  say(key, vars, sec);
  R.talkKept ??= kept;
  R.answerTill = R.talkTill;
}

export const saidLately = <K extends string>(key: Key<K>) => !!R.sayH?.includes(key);

/** Somebody in the picture speaks or is about to answer, or he thinks. */
export const someoneSpeaks = () => !!R.robot.talk || !!R.paxReply || R.t < Math.max(R.v12.thEnd, R.paxSay?.until ?? 0);

/**
 * Small talk: rather nothing than what he said lately, or than to break off somebody who talks to him. While the player plays the night his
 * bubble would hide the yokai that come.
 */
export function remark<K extends string>(key: Key<K>, vars?: JournalValues | null, sec?: number): boolean {
  const fits = !saidLately(key) && !someoneSpeaks() && !R.dialog && !R.night;
  if (fits) say(key, vars, sec);
  return fits;
}

/** The strip lies over the player's work: there talks are kept apart. */
export const stripQuiet = () =>
  R.talkLast !== undefined && R.t - R.talkLast < CONFIG.MESSAGES.talkGap && !!ui('isMini');
/** Small talk also waits for his thought. */
export const talkQuiet = () => R.t < R.v12.thEnd || stripQuiet();

const poolSizes = new Map<string, number>();

/** How many numbered lines a prefix has. */
export function vkN(prefix: string): number {
  let n = poolSizes.get(prefix) ?? 0;
  if (!n) {
    while (n < 40 && inEnglish(`${prefix}.${n}`)) n++;
    poolSizes.set(prefix, n);
  }
  return n;
}

/** The saved record of all that must not repeat itself: the robot's lines, and the director's moments. Older games have a part of it. */
export function d20S(): DirectorState {
  state.dir20 ??= {} as DirectorState;
  const saved = state.dir20;
  saved.bags ??= {};
  saved.seen ??= {};
  saved.n ??= { big: 0, quiet: 0 };
  saved.n.big ??= 0;
  saved.n.quiet ??= 0;
  return saved;
}

function shuffled(n: number): number[] {
  const q = Array.from({ length: n }, (_, i) => i);
  for (let i = n - 1; i >= 0; i--) {
    const j = Math.floor(rnd() * (i + 1));
    [q[i], q[j]] = [q[j], q[i]];
  }
  return q;
}

/** The next index of a topic's bag: each once, and a new round never opens with the one just drawn. */
export function bagNext(topic: string, size: number): number {
  const n = Math.floor(size);
  if (!(n >= 2)) return 0;
  const { bags } = d20S();
  let bag = own(bags, topic);
  if (!bag || bag.n !== n || !bag.q.length) {
    const q = shuffled(n);
    const last = bag?.l ?? -1;
    if (bag?.n === n && q[n - 1] === last) [q[0], q[n - 1]] = [q[n - 1], q[0]];
    bag = { n, q, l: last };
    bags[topic] = bag;
  }
  bag.l = bag.q.pop()!;
  return bag.l;
}

/** The key of the next variant of a line. */
export const vk = (prefix: string, n?: number) => `${prefix}.${bagNext(prefix, n || vkN(prefix))}`;
