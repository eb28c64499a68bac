// What the features hand to each other and to the interface.
import type { BodyColors, Cost, JournalValues } from '../../core/records/state';
import type { Highlight } from '../../core/records/view';
import type { TextKey } from '../../text/api';

/** An element that a hint or an action describes for the interface. */
export interface Hint {
  key: TextKey;
  vars?: JournalValues;
  /** Element that the interface pulses. */
  dom?: string;
  /** A question: it stands above the buttons that answer it. */
  answers?: boolean;
  /** Ring in the world. */
  world?: Highlight | null;
}
export interface Action {
  id: string;
  icon: string;
  label: string;
  kind?: string;
}
/** What the pointer met, as the renderer reports it. */
export interface Hit {
  kind: string;
  id?: string | number | null;
  x?: number;
  y?: number;
  wx?: number;
  wy?: number;
}
export interface Need {
  k: string;
  need: unknown;
  have?: unknown;
}
export interface PartRequest {
  ok: boolean;
  why: 'none' | 'own' | 'workshop' | 'lvl' | 'mats' | 'max' | null;
  lvl?: number;
  lv?: number;
  c?: Cost | null;
}
export interface ColorSet extends BodyColors {
  id: string;
  lvl?: number;
  st?: number;
}
export interface GameYearDay {
  s: 'spring' | 'summer' | 'autumn' | 'winter';
  i: number;
  n: number;
  year: number;
  month: number;
}
export interface RideProgress {
  p: number;
  stop: boolean;
  kind: string | null;
  t: number;
}
export interface LevelInfo {
  lvl: number;
  xp: number;
  from: number;
  to: number;
  p: number;
}
/** A walker: the robot, a resident, a passenger, an animal. */
export interface Walker {
  x: number;
  z?: number | null;
}
