// The focus timer's records: what of it is saved, and what the world tells it and does for it. Types only.
import type { ById } from './state';

/** The player's choices: minutes, and how many cycles (0 = endless). */
export interface FocusChoices {
  sound: boolean;
  notify: boolean;
  work: number;
  brk: number;
  cycles: number;
}

/** A focus run: cycles of a work stretch and the break after it. Its moments are on the timer's own clock, in milliseconds. */
export interface FocusRun {
  work: number;
  brk: number;
  cycles: number;
  seg: 'work' | 'break';
  /** The running cycle, from 1. */
  n: number;
  paused: boolean;
  /** What is left of the stretch while it is paused. */
  rem: number;
  end: number;
  /** Up to here the work time has been counted. */
  last: number;
  /** Work minutes counted in this run. */
  done: number;
  /** Work stretches that ran to their end. */
  any: number;
  /** The train's way on the small track: 1 outward, −1 homeward. */
  dir: 1 | -1;
  /** Found at the start of the program: waits for the player's word. */
  ask: boolean;
  /** The stretch ran out while the program was closed. */
  over: boolean;
  /** The robot rode during this work stretch. */
  rode: boolean;
}

/** `state.focus22`. */
export interface FocusState {
  set: FocusChoices;
  cur: FocusRun | null;
  /** Minutes in all and by local date, runs with a finished work stretch, and finished work stretches. */
  stats: { total: number; sessions: number; segs: number; days: ById<number> };
  /** On the pass now being filled. */
  stamps: number;
  /** Passes filled. */
  cards: number;
  gift?: FocusGift;
}

/** Where the robot is, for the timer. */
export interface FocusInfo {
  /** His activity's id; empty without one. */
  act: string;
  town: string;
  /** On a ride its destination, `station` on the way home. */
  to: string;
  /** How much of the ride or stay is done, 0..1. */
  p: number;
  /** The train stands at a stop on the way. */
  stop: boolean;
  /** Real seconds that the rest of the ride or stay takes at the normal pace. */
  rem: number;
  nightRun: boolean;
  guest: boolean;
  /** The world can follow the timer now. */
  ok: boolean;
}

export interface FocusGift {
  /** The text key of its name. */
  key: string;
  icon: string;
}

/** What the timer may ask of the world. */
export interface FocusWorld {
  info(): FocusInfo;
  /** Slows the game's clock; 1 gives it back its own pace. */
  setK(k: number): void;
  /** While set, the robot sets off on no trip of his own. */
  hold(on: boolean): void;
  /** The town for which he has just left, or null when he can't go. */
  depart(): string | null;
  /** Ends a stay in a town; false when there is none to end. */
  leave(): boolean;
  gift(): FocusGift | null;
}
