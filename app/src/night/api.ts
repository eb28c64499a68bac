// The rhythm game as other modules see it through the namespace: the night it is asked to play, and what came of it.
// The whole room may be missing, its members not.
import type { Cost } from '../core/records/state';
import type { Highlight } from '../core/records/view';
import type { NightView } from '../core/records/view-night';
import type { Key, Translate } from '../text/api';
import type { B } from './balance';
import type { NightBanner } from './controls';
import type { Night } from './state';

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
  /** What the night is balanced by. */
  readonly B: typeof B;
  /** The night that is played, or was played last. */
  readonly state: Night | null;
  /** What came of the last night. */
  readonly result: NightResult | null;
  /** Begins a night; throws when not even the first track exists. What the options leave out has a default. */
  start(options: Partial<NightOptions>): boolean;
  isActive(): boolean;
  update(dt: number): void;
  /** How far the yokai train's doors stand open. */
  doors(): number;
  pause(): void;
  restart(): void;
  /** Ends a running night as one that the robot handles. */
  abort(): void;
  /** A press on a lane, or at a column of the picture; the source names the key or the finger. */
  input(lane: number, source?: string | number): void;
  inputX(x: number, source?: string | number): void;
  release(source: string | number): void;
  /** The robot's move; true when it fired. */
  skill(): boolean;
  view(): NightView | null;
  banner(): NightBanner | null;
  hint(): { key: Key<string> } | null;
  highlight(): Highlight | null;
  actions(text: Translate): { id: string; icon: string; label: string; kind: string }[];
  act(id: string): boolean;
}
