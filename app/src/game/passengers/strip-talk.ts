// A talk on the way, for whoever watches the ride: the interface plays it as a scene, or the strip shows two bubbles, the
// passenger's and the robot's answer.
import type { JournalEntry } from '../../core/records/state';
import { R } from '../records';
import { saidLately, talkQuiet } from '../robot/speech';
import { live, ui } from '../shared/calls';
import { T } from '../shared/texts';

const LINE_SEC = 5;
const ANSWER_AFTER = 4.6;

function stripTalk(entry: JournalEntry): void {
  const { lines, pid, rr } = (entry.x ?? {}) as { lines?: string[]; pid?: string; rr?: string };
  if (!lines?.length) return;
  if (!ui('isWide')) {
    ui('stripTalk', entry);
    return;
  }
  if (talkQuiet()) return;
  R.talkLast = R.t;
  R.paxSay = { text: T(lines[0]), who: pid ?? '', until: R.t + LINE_SEC };
  if (rr && !saidLately(rr)) R.paxReply = { t: R.t + ANSWER_AFTER, text: T(rr) };
}

/** A panel or another talk may be in the way of a scene: then the bubbles have it. */
export function playOnRide(entry: JournalEntry): void {
  const watched = live() && !R.night && (R.scene === 'ride' || R.carMode);
  if (watched && !ui('playScene', entry)) stripTalk(entry);
}

/** The answer's turn has come; away from the ride nobody waits for it. */
export function showReply(): void {
  const reply = R.paxReply;
  if (!reply || R.t < reply.t) return;
  R.paxReply = null;
  if (R.scene !== 'ride' && !R.carMode) return;
  R.robot.talk = reply.text;
  R.robot.talkT = 4;
}
