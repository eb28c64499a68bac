// What the robot has on his mind while the game runs: what he shows now, what waits its turn, and what he last saw. Never saved.
import type { Activity, JournalValues, WeatherId } from '../../../core/records/state';
import type { Eyes, ThoughtView } from '../../../core/records/view';
import type { EmoteId } from '../../../data/soul';
import type { ThoughtTopic } from '../../../data/thoughts';

/** Something that he will show as soon as he is free. */
export interface Expression {
  ctx: ThoughtTopic;
  em: EmoteId | null;
  vars: JournalValues | null;
  pri: number;
}
export interface Thought extends ThoughtView {
  icon: string;
  text: string;
  ctx: string;
  /** Topic and line. */
  key: string;
  /** What its moment added to the words; names are text references. */
  vars: JournalValues | null;
}
interface LoggedExpression {
  t: number;
  h: number;
  em: string;
  ctx: string;
  key: string;
  act: string | null;
  scene: string;
}

export interface InnerLife {
  /** Seconds until the next expression of his own. */
  exT: number;
  em: string | null;
  emEnd: number;
  emDur: number;
  th: Thought | null;
  thEnd: number;
  lastEm: string | null;
  lastCtx: string | null;
  /** Topics of the last three, oldest first. */
  ctxH: string[];
  q: Expression[];
  /** Seconds during which nothing new may begin. */
  gap: number;
  /** What he did when nothing came to his mind: it won't until he does something else. */
  idle: Activity | null;
  eyes: Eyes & { pupil: { x: number; y: number } };
  /** Where his pupils really are; drawing gets whole hundredths. */
  gaze: { x: number; y: number };
  blinkT: number;
  blink: number;
  wx: WeatherId | null;
  tun: boolean;
  /** Seconds for which lightning no longer moves him. */
  flashT: number;
  /** When he last heard a passenger's story. */
  paxT: number;
  /** Seconds of company since he last felt less alone. */
  liveT: number;
  emoteV: { id: string; t: number; f: number };
  thV: ThoughtView;
  log: LoggedExpression[];
}

export const freshInnerLife = (): InnerLife => ({
  exT: 25,
  em: null,
  emEnd: 0,
  emDur: 1,
  th: null,
  thEnd: 0,
  lastEm: null,
  lastCtx: null,
  ctxH: [],
  q: [],
  gap: 0,
  idle: null,
  eyes: { shape: 'round', pupil: { x: 0, y: 0 }, lid: 0.1, glow: 0.7 },
  gaze: { x: 0, y: 0 },
  blinkT: 3,
  blink: 0,
  wx: null,
  tun: false,
  flashT: 0,
  paxT: -99,
  liveT: 0,
  emoteV: { id: '', t: 0, f: 1 },
  thV: {},
  log: [],
});
