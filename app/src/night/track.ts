// What a song of the night is: its score, which the sound plays, and its charts, from which a night takes its notes.
// The songs themselves are in tracks/.

export type Lane = 0 | 1 | 2;
export type Difficulty = 'easy' | 'normal' | 'hard';

/** One sounding event of a score. */
export interface ScoreEvent {
  /** Step (a sixteenth) from the start of the song; swing delays odd steps by a fraction. */
  s: number;
  /** Instrument. */
  i: string;
  /** MIDI note; 0 for unpitched hits; hertz for a glide of the song's filter. */
  n: number;
  /** Velocity, 0 to 1. */
  v: number;
  /** Length in steps. */
  d: number;
  /** The note slides in from this many semitones away. */
  g?: number;
  /** A pad's chord, in semitones above its note. */
  c?: readonly number[];
}

/** How a charted note behaves: three names in the first song, seven in the others. */
export type ChartClass =
  'tanuki' | 'warashi' | 'kodama' | 'shifty' | 'shy' | 'noisy' | 'kind' | 'heavy' | 'flyer' | 'boss';

export interface ChartNote {
  /** Seconds after the song's start at which it reaches the line. */
  t: number;
  lane: Lane;
  type: ChartClass;
  /** A shifting note is judged in this lane. */
  to?: Lane;
  /** Absent: a tap. */
  kind?: 'tap' | 'hold' | 'double';
  /** Length of a hold in seconds. */
  d?: number;
  /** The other lane of a double. */
  lane2?: Lane;
}

export interface Section {
  name: string;
  /** First bar, and the bar after the last. */
  from: number;
  to: number;
}

export interface NightTrack {
  title: string;
  mood?: string;
  bpm: number;
  /** Seconds of one step. */
  stepDur: number;
  steps: number;
  bars: number;
  /** Seconds until the closing hit has rung out. */
  duration: number;
  /** In order of their steps. */
  readonly score: readonly ScoreEvent[];
  sections: readonly Section[];
  /** The section that a bar belongs to. */
  sec(bar: number): string;
  gain?: number;
  /** Length of the tempo echo in steps. */
  delaySteps?: number;
  /** Where the song's low-pass filter begins, in hertz. */
  lp0?: number;
  /** In order of their times. */
  readonly charts: Readonly<Record<Difficulty, readonly ChartNote[]>>;
}

/** All songs by id. A score and its charts are made when they are first read. */
export type NightTracks = Readonly<Partial<Record<string, NightTrack>>>;
