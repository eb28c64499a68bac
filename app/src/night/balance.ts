// What the rhythm night is balanced by. The configuration may replace any of it.
import { CONFIG } from '../core/config';
import type { NightRank } from './api';

/** How plain charts get their holds and doubles: every n-th candidate, and the lengths in seconds. */
export interface SpecialNotes {
  holdEvery: number;
  holdGap: number;
  holdMax: number;
  doubleEvery: number;
}
const gen: Partial<Record<string, SpecialNotes>> = {
  normal: { holdEvery: 4, holdGap: 0.75, holdMax: 1, doubleEvery: 6 },
  hard: { holdEvery: 3, holdGap: 0.6, holdMax: 1.4, doubleEvery: 4 },
};
/** Best first. */
const rank: readonly (readonly [rank: NightRank, accuracy: number])[] = [
  ['S', 0.95],
  ['A', 0.85],
  ['B', 0.65],
];

/** Times in seconds. */
const BALANCE = {
  /** A press takes a note this far from it, then possibly as a miss. */
  missRange: 0.25,
  score: { perfect: 300, great: 100 },
  multMax: 4,
  multStep: 10,
  /** How far ahead the brave move reaches. */
  braveSpan: 1.2,
  /** The kind move: its length, what it makes of the great window, and how much the notes slow down. */
  kindSec: 4,
  kindWin: 1.6,
  kindSlow: 1.35,
  lanternWin: 1.15,
  assistWin: 1.5,
  hardWin: 0.9,
  /** The share of notes that a storm adds, and the gap that a calm night keeps. */
  stormAdd: 0.15,
  calmGap: 0.5,
  /** Golden yokai of a rare night. */
  rareGold: 2,
  gen,
  rank,
  endTail: 2,
  introDoors: 1.4,
  /** Two empty presses on one lane within this fire the robot's move. */
  dblTap: 0.3,
  tutNotes: 3,
  latencyMax: 0.4,
  /** Between the presses on a double's two lanes. */
  dblWin: 0.08,
  /** A hold let go no earlier than this before its end counts as fully held. */
  holdTail: 0.12,
  holdBonus: 1.5,
  /** Pixels around the middle of two lanes where one touch presses both. */
  chordPx: 7,
};

export const B: Readonly<typeof BALANCE> = {
  ...BALANCE,
  ...(CONFIG.NIGHT as { extra?: Partial<typeof BALANCE> }).extra,
};
