// A talk with a passenger where the interface can't play it as a scene: the strip shows the passenger's line and the robot's answer, on the
// way as on the platform, and what an encounter's guest says to it.
import { QM } from '../../core/qm';
import type { JournalEntry } from '../../core/records/state';
import type { PassengerLine } from '../../core/records/view';
import { own } from '../../data/lookup';
import { PASSENGERS } from '../../data/passengers';
import { R } from '../records';
import { behindPanel } from '../robot/body/presence';
import { bubblesOf, readingSec, saidLately, say, stripQuiet } from '../robot/speech';
import { live, ui } from '../shared/calls';
import { T } from '../shared/texts';

const LINE_SEC = 5;
const ANSWER_SEC = 4;
/** So late on a ride a talk waits no longer. */
const NEARLY_THERE = 0.9;

/** First the status line tells of the talk: its new length decides where the words have room. */
const BEFORE_SEC = 0.3;

/** The robot has his own say or thought out first. A long line comes in several bubbles, like his. */
function speaks(who: string, line: string): number {
  const { talk, talkT } = R.robot;
  const from = Math.max(R.t + (talk ? talkT : 0), R.v12.thEnd) + BEFORE_SEC;
  const parts = bubblesOf(T(line));
  const least = parts.length > 1 ? 0 : LINE_SEC;
  const next: { text: string; from: number }[] = [];
  let until = from;
  for (const text of parts) {
    next.push({ text, from: until });
    until += Math.max(least, readingSec(text));
  }
  R.talkLast = from;
  R.paxSay = { text: next.shift()!.text, who, from, until, next };
  return until;
}

function bubbles(who: string, line: string, answer: string | null, last?: string): void {
  const until = speaks(who, line);
  // One voice at a time: his answer takes the place of the line.
  R.paxReply = answer === null ? null : { t: until, key: answer, last: last ? { who, line: last } : undefined };
}

interface Told {
  pid?: string;
  sc?: string;
  lines?: string[];
  /** His answer in a chat, and the one that he chose in an encounter. */
  rr?: string;
  ch?: string;
  cid?: string;
  /** What he hears back. */
  rep?: string;
}
const toldIn = (entry: JournalEntry) => (entry.x ?? {}) as Told;

function stripTalk(entry: JournalEntry): void {
  const { lines, pid, rr } = toldIn(entry);
  if (!lines?.length) return;
  // A strip that isn't drawn wide has no room for bubbles.
  if (!ui('isWide')) ui('stripTalk', entry);
  else if (!stripQuiet()) bubbles(pid ?? '', lines[0], rr && !saidLately(rr) ? rr : null);
}

/** The player follows a talk right now. */
const talkShows = () => !!QM.UI?.dialogOpen || (!!R.paxSay && R.t < R.paxSay.until + ANSWER_SEC);

/** A talk on the way waits for the end of another, and until the panel that hides it is closed: `p` is how much of the ride is done. */
export const talkCanWait = (p: number) => p < NEARLY_THERE && live() && (behindPanel() || talkShows());

/** Another talk may be in the way of a scene: then the bubbles have it. */
export function playOnRide(entry: JournalEntry): void {
  const watched = live() && !R.night && (R.scene === 'ride' || R.carMode);
  if (!watched) return;
  R.rideTalk = { entry, strip: !!ui('isWide') };
  if (!ui('playScene', entry)) stripTalk(entry);
}

/** In the strip it is over once he answers. */
const heardOut = (strip: boolean) => (strip ? !R.paxReply && R.t >= (R.paxSay?.until ?? 0) : !QM.UI?.dialogOpen);

/** Whoever changes the window in the middle of a talk hears it anew in the other one. */
export function talkChangesWindow(): void {
  if (!R.rideTalk) return;
  const { entry, strip } = R.rideTalk;
  const moved = strip !== !!ui('isWide');
  if (!moved && !heardOut(strip)) return;
  R.rideTalk = null;
  if (!moved) return;
  R.paxSay = R.paxReply = null;
  playOnRide(entry);
}

/** Of an encounter one hears the line to which he says something. */
function lineOf({ pid, sc, cid, lines = [] }: Told): string | undefined {
  if (!cid) return lines[0];
  const { answers = -1 } = own(PASSENGERS, pid)?.scenes?.[sc ?? '']?.choices.find(({ id }) => id === cid) ?? {};
  return lines.at(answers);
}

/** Somebody on the platform always has his say; true when it takes its time. */
export function talkOnPlatform(entry: JournalEntry): boolean {
  const told = toldIn(entry);
  const { pid, rr, ch, rep } = told;
  const line = lineOf(told);
  if (!live() || !ui('isWide') || !line) return false;
  bubbles(pid ?? '', line, ch ?? rr ?? null, rep);
  return true;
}

/** Passengers are heard on the ride, and on the platform by whom they talk to. */
const heard = () => R.scene === 'ride' || !!R.carMode || !!R.dialog;

/** What a passenger says now. */
export function paxLine(): PassengerLine | null {
  const line = R.paxSay;
  return line && R.t >= line.from && R.t < line.until && heard() ? line : null;
}

export const bubblesUp = () => !!R.paxReply || !!R.robot.talk || R.t < (R.paxSay?.until ?? 0);

/**
 * Every frame: the next bubble of a passenger's line, then the answer to it, once he has said what he is saying to the player; where nobody is
 * heard, nobody waits for that.
 */
export function talkGoesOn(): void {
  const { paxSay, paxReply: reply } = R;
  if (paxSay?.next?.length && R.t >= paxSay.next[0].from) paxSay.text = paxSay.next.shift()!.text;
  if (!reply || R.t < reply.t || R.robot.talk) return;
  R.paxReply = null;
  if (!heard()) return;
  say(reply.key, null, ANSWER_SEC);
  if (reply.last) speaks(reply.last.who, reply.last.line);
}
