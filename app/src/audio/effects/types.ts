// Records that the effects' players keep on an engine.

/** The quiet phrases' bus with its echo. */
export interface PhraseBus {
  in: GainNode;
  dl: DelayNode;
}

export type PhraseName = 'morning' | 'day' | 'evening' | 'night' | 'title';

/** One player of quiet phrases, from its start until it is faded out. */
export interface PhraseStream {
  name: PhraseName;
  out: GainNode;
  /** When its next phrase begins. */
  next: number;
  /** A fixed pause after each phrase. */
  gap?: number;
  themeDone: boolean;
  dead: boolean;
}

/** A train that passes a level crossing. */
export interface CrossingPass {
  t0: number;
  /** When the locomotive is at the crossing. */
  tp: number;
  next: number;
  i: number;
  open: boolean;
  done: boolean;
  pan: AudioNode & { pan?: AudioParam };
  lp: BiquadFilterNode;
  inside: boolean;
  gateT: number;
  late: boolean;
  v: number;
}

/** What the automatic train sounds remember of the speed. */
export interface SpeedEdges {
  sp: number;
  max: number;
  br: boolean;
  dep: boolean;
}

/** What the train's one-shots read of a report, and what they remember in `xs`. */
export interface TrainWishes {
  curve?: number;
  horn?: boolean;
  oncoming?: boolean;
  crossing?: string | null;
  crossingEta?: number | null;
}
export interface TrainMemory {
  xs?: string | null;
}
