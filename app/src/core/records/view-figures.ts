// What drawing sees of the robot, of people and animals, and of things that lie about.
import type { RobotAnim } from '../../robot/api';
import type { PersonLook } from './look';
import type { BodyColors, PartSlot, Point, ReturnGift, Wear } from './state';

/** What someone works on, walks to or looks at. */
export interface Target {
  kind: string;
  id?: string | number | null;
  x: number;
  z?: number;
  car?: number;
  key?: string | number;
}

export interface Gaze {
  kind: string;
  x: number;
  y: number | null;
}

/** His step at a building site. */
export interface SiteJob {
  site: string;
  kind: string;
  step: string;
  item?: string | null;
  phase?: string;
  x: number;
  high: number;
  climb?: boolean;
  walk?: boolean;
  t: number;
  i?: number;
  n?: number;
  twice?: boolean;
  /** The neighbour who gets his tea. */
  to?: string | null;
  /** Seconds since the last stroke that could be heard, and between two of them: hand and sound meet by these. */
  struck?: number | null;
  every?: number | null;
}

export interface PackView {
  items: string[];
  n: number;
  cap: number;
  full: number;
  lv: number;
  kind?: string;
}

export interface Eyes {
  shape: string;
  lid: number;
  pupil: Point;
  glow: number;
}

/** The robot's live body. */
export interface RobotBody {
  x: number;
  /** The line of his feet. */
  y: number;
  /** Depth: 0 the platform's edge, 1 at the houses. */
  z: number;
  tz: number;
  dir: number;
  anim: RobotAnim;
  mood: number;
  arms: string;
  legs: string;
  rust: number;
  /** His bubble, and the seconds for which he still talks. */
  talk: string | null;
  talkT: number;
  /** What he goes on to say, last words first, and how many seconds are left then. */
  talkNext: { text: string; from: number }[];
  mode: 'idle' | 'walk' | 'work' | 'react';
  timer: number;
  tx: number;
  /** The column to which he walks, or has walked, and his depth there, where they are known. */
  goal?: number | null;
  goalZ?: number | null;
  /** His task has him climb to a roof, or stay on it; on his way down it doesn't. */
  up?: boolean;
  after: string | null;
  paint: string;
  scarf: boolean;
  target: Target | null;
  tgtId: number | null;
  holding: string | null;
  parts: Record<PartSlot, string> | null;
  colors: BodyColors | null;
  colorsV: number;
  wear: Partial<Wear>;
  look: Gaze | null;
  ent: number;
  entOut: boolean;
  /** His planted feet: for which transition, and for how many seconds more. */
  a2n?: number;
  a2T?: number;
  /** The movement of a train that he has greeted, and seconds of waving left. */
  a2k?: string | null;
  a2w?: number;
  job?: SiteJob | null;
  /** The share of a scaffold's height at which he is. */
  hy?: number;
  pack: PackView | null;
  gift: ReturnGift | null;
  emote: { id: string; t: number; f?: number } | null;
  thought: ThoughtView | null;
  eyes: Eyes | null;
  /** Another number with every tap that strokes him, so that each of them shows. */
  cue?: number;
  // Set by drawing on its own copies.
  scale?: number;
  name?: string;
  wy?: number;
}

export interface ThoughtView {
  text?: string;
  icon?: string;
  ctx?: string;
}

/** A passenger on the platform. */
export interface Passenger {
  id: string;
  x: number;
  y: number;
  z: number;
  tz: number;
  tx: number;
  dir: number;
  anim: string;
  state: 'arrive' | 'wait' | 'talk' | 'bow' | 'leave';
  timer: number;
  scene: string;
  ent: number;
  waveT?: number;
  /** A guest whom the director sent. */
  g20?: boolean;
  brd?: number | null;
  /** He steps into the train. */
  ent22?: boolean;
  look?: PersonLook;
  sid?: string;
  /** Height in pixels on which he sits. */
  seat?: number;
  al?: number;
  wy?: number;
}

export interface Pickup {
  id: number;
  kind: 'herb' | 'wood' | 'stone' | 'part' | 'firefly';
  x: number;
  y: number;
}

export interface AnimalView {
  id: string;
  key: number;
  x: number;
  y: number | null;
  z: number | null;
  d: number | null;
  anim: string;
  dir: number;
  perch: string | null;
  /** When a horn startled it, in the game's milliseconds; 0 when never. */
  hornAt: number;
  /** Its coat, and what it has walked, where whoever draws it knows better. */
  variant?: number | null;
  dist?: number | null;
}

export interface FoundThing {
  id: string;
  x: number;
  z: number;
  place: string;
  t: number;
}
