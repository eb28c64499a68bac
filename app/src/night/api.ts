// The rhythm game as other modules see it through the namespace: the night it is asked to play, and what came of it.
// Every member may be missing.
import type { Cost } from '../core/records/state';
import type { Highlight } from '../core/records/view';

export type NightRank = 'S' | 'A' | 'B' | 'C';
export type NightPlace = 'station' | 'train';
export type BossId = 'tengu' | 'oni';
/** Which notes besides plain taps a chart may hold. */
export interface NoteKinds {
  hold: boolean;
  double: boolean;
}

/** A night as the game asks for it. The rhythm game keeps the record for the whole night and for a restart. */
export interface NightOptions {
  difficulty: 'easy' | 'normal' | 'hard';
  track: string;
  /** What the rock garden's pattern makes of the night: calm, rare, storm, noisy or normal. */
  nightType: string;
  tutorial: boolean;
  day: number;
  /** Stones in the rock garden: a golden yokai comes more often. */
  stones: number;
  assist: boolean;
  /** The player's audio offset in milliseconds. */
  latency: number;
  robot: { kind: number; brave: number; arms: string; legs: string };
  lantern: boolean;
  /** The yokai that may come, and the one who leads them. */
  pool: string[];
  lead: string | null;
  boss: BossId | false;
  kinds: NoteKinds;
  place: NightPlace;
  /** Called exactly once. */
  onEnd(result: NightResult): void;
}

export interface NightResult {
  score: number;
  /** The longest. */
  combo: number;
  rank: NightRank;
  perfect: number;
  great: number;
  miss: number;
  total: number;
  acc: number;
  /** Who stepped out of the door, in order of appearance. */
  yokai: string[];
  /** Kind yokai let into the garden; a golden one's id ends in `_gold`. */
  garden: string[];
  gold: number;
  /** Resource ids, at most three. */
  gifts: string[];
  /** Noisy yokai missed. */
  noisy: number;
  boss: boolean;
  difficulty: string;
  nightType: string;
  place: NightPlace;
  track: string;
  lead: string | null;
  holds: { n: number; ok: number; part: number };
  doubles: { n: number; ok: number; one: number };
  /** The longest run of perfect hits on each kind, and the kinds hit on golden notes. */
  catch16: { run: Cost; gold: string[] };
  aborted?: true;
}

export interface NightApi {
  state?: { paused?: boolean } | null;
  /** What came of the last night. */
  result?: NightResult | null;
  /** Begins a night; throws when not even the first track exists. */
  start?(options: NightOptions): boolean;
  update?(dt: number): void;
  /** How far the yokai train's doors stand open. */
  doors?(): number;
  /** Ends a running night as one that the robot handles. */
  abort?(): void;
  release?(src: string): void;
  hint?(): { key: string; [more: string]: unknown } | null;
  actions?(text: (key: string, vars?: Record<string, string | number>) => string): {
    id: string;
    icon: string;
    label: string;
    kind?: string;
  }[];
  act?(id: string): void;
  inputX?(x: number, src?: string): void;
  input?(lane: number, src?: string): void;
  view?(): unknown;
  highlight?(): Highlight | null;
}
