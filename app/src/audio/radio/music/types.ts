// A composed track and what a bar of it is written with.
import type { WaveId } from '../../../data/radio';
import type { Band } from '../band/types';
import type { Random } from './chance';
import type { RadioStation } from './stations';
import type { ChordType } from './theory';
import type { TrackTitle } from './titles';

export interface RadioChord {
  /** Semitones above the key, 0 to 11. */
  root: number;
  type: ChordType;
  /** Semitones above the root where another note than the root is in the bass, else 0. */
  bass: number;
}

/** A two-bar figure: onsets and lengths in beats, and the scale step to each note from the one before. */
export interface RadioMotif {
  r: (readonly [onset: number, beats: number])[];
  c: number[];
}

export type SectionKind = 'intro' | 'A' | 'B' | 'C' | 'outro';

export interface RadioSection {
  /** Its first bar, and how many there are. */
  start: number;
  len: number;
  /** The layers that play, with their value where the template gives one. */
  lay: ReadonlyMap<string, string | true>;
  /** Played a whole tone higher. */
  lift: boolean;
  kind: SectionKind;
  /** Counts the themes, or the place in the song for the other kinds. */
  v: number;
  /** Its last chord leans into the next section. */
  turn: boolean;
  /** Begins with a bar that is nearly bare. */
  drop: boolean;
}

/** A chord as it is played. */
export interface ChordVoicing {
  /** Without the root, lowest first. */
  notes: number[];
  /** Between 36 and 47. */
  bass: number;
  root: number;
  /** Pitch classes, the root's first. */
  pcs: number[];
  /** An octave and a third. */
  third: number;
  fifth: number;
  type: ChordType;
}

export interface Composition {
  station: WaveId;
  D: RadioStation;
  seed: number;
  /** The tonic, and the same note between 60 and 71, where melodies begin. */
  key: number;
  melBase: number;
  bpm: number;
  /** Beats a bar. */
  meter: 3 | 4;
  /** Lengths of a beat and of a bar in seconds. */
  beat: number;
  bd: number;
  swing: number;
  scale: readonly number[];
  progA: RadioChord[];
  progA2: RadioChord[];
  progB: RadioChord[];
  progC: RadioChord[];
  motA: RadioMotif;
  motB: RadioMotif;
  motC: RadioMotif;
  title: TrackTitle;
  /** The track's own choice (0 to 1) of drum groove and bass line, for themes and for what contrasts with them; of comping. */
  groove: number;
  grooveB: number;
  bassI: number;
  bassIB: number;
  compSet: number;
  arpI: number;
  /** How bright the electric piano's chords are. */
  epIdx: number;
  sections: RadioSection[];
  nBars: number;
  /** The section of each bar. */
  secOf: number[];

  /** What the bars remember of those before them: voice leading, and the last notes and figures of each line. */
  voicing: number[];
  chord: ChordVoicing | null;
  lastPhr: string[];
  soloRh: [onset: number, beats: number][];
  soloDeg: number | null;
  wPrev: number | null;
}

/** What every pattern and phrase of one bar is written with. */
export interface Bar {
  track: Composition;
  section: RadioSection;
  /** Its number within the section. */
  bi: number;
  /** When it begins. */
  tb: number;
  /** Present time: nothing can sound earlier. */
  now: number;
  chord: ChordVoicing;
  /** The chord begins with this bar. */
  newChord: boolean;
  /** Transposition of the section in semitones. */
  tr: number;
  /** In sections that contrast with the theme, patterns take their other choice. */
  alt: boolean;
  r: Random;
  band: Band;
  /** When a beat of this bar sounds: swung, and played by a hand that is off by about sigma seconds. */
  bt(beat: number, sigma: number): number;
  /** A velocity as a hand plays it. */
  vel(base: number): number;
}
