// The records of the nights that live only while the page runs: a night being played, one already decided, the stop of the
// night run, the robot's watch, and what the developer tools force. Types only.
import type { ById, Settings } from '../../core/records/state';
import type { Target, WatchView } from '../../core/records/view';
import type { BossId, NightPlace, NightRank, NoteKinds, NightResult as PlayedNight } from '../../night/api';
import type { RobotAnim } from '../../robot/api';

/** How the yokai leave: turned away by the barrier, as quiet guests, or after some mischief. */
export type NightOutcome = 'repelled' | 'calm' | 'mischief';

/** What came of a night, as it is settled: the rhythm game's result, or the robot's own, which has only the first fields. */
export interface NightResult extends Partial<PlayedNight> {
  yokai: string[];
  rank?: NightRank;
  /** The robot met them alone. */
  auto?: boolean;
  outcome?: NightOutcome | null;
  /** What became of the station that night. */
  station?: NightOutcome;
}

/** The rhythm night that is being played. */
export interface RunningNight {
  done: boolean;
  /** The game day that it belongs to, also when it ends after five in the morning. */
  day: number;
  /** A battle on the rails. */
  ride?: boolean;
}

/** The robot's own night, decided ahead, and how far its visit has come: 0..1 of `dur` seconds. */
export interface DecidedNight {
  res: NightResult;
  t: number;
  dur: number;
}

/** The yokai stop of a night run, waiting for the player; `wait` counts down from `dur`, in seconds. */
export interface NightRunStop {
  wait: number;
  dur: number;
  res: NightResult;
}

export interface NightRunOutcome {
  outcome: NightOutcome;
  yokai: string[];
}

/** What the developer tools fix for the coming nights; an absent field leaves the game its own choice. */
export interface NightForce {
  yokai?: string;
  track?: string;
  kinds?: NoteKinds;
  boss?: BossId;
  diff?: Settings['diff'];
  spirit?: boolean;
  outcome?: NightOutcome;
  run?: boolean;
}

export type WatchPart = 'eve' | 'dawn';
/** What a step of the watch leaves behind. */
export type WatchEffect = { do: 'lit' | 'out'; i: number } | { do: 'fed' | 'swept' | 'offered' };

export interface WatchStep {
  x: number;
  z: number;
  anim: RobotAnim;
  hold: string | null;
  sec: number;
  tgt: Target | null;
  fn: WatchEffect | null;
}

/** The robot's watch: one occupation after another, each a list of steps. */
export interface NightWatch {
  /** The start of the activity that it belongs to. */
  key: number;
  part: WatchPart;
  id: string | null;
  steps: WatchStep[] | null;
  i: number;
  stage: 'go' | 'do';
  t: number;
  el: number;
  /** Occupations chosen in this watch. */
  n: number;
  last: string | null;
  bag: string[];
  seen: ById<number>;
}

export type FarTrain = NonNullable<WatchView['far']>;
export type { NightPlace };
