// The moods of the quiet phrases by the hour, and the title's theme.
import type { PhraseName } from '../effects/types';

export type Instrument = 'koto' | 'piano' | 'flute';

interface Mood {
  /** Lowest note (MIDI) and the five steps above it, in semitones. */
  root: number;
  scale: readonly number[];
  /** One is drawn for each phrase. */
  instruments: readonly Instrument[];
  /** Seconds. */
  beat: number;
  theme?: boolean;
}

const BRIGHT = [0, 2, 5, 7, 9];
const DARK = [0, 1, 5, 7, 8];

export const PHR: Record<PhraseName, Mood> = {
  morning: { root: 62, scale: BRIGHT, instruments: ['koto', 'flute', 'piano'], beat: 0.56 },
  day: { root: 62, scale: BRIGHT, instruments: ['koto', 'piano', 'koto'], beat: 0.5 },
  evening: { root: 62, scale: DARK, instruments: ['koto', 'flute', 'piano'], beat: 0.62 },
  night: { root: 57, scale: DARK, instruments: ['flute', 'koto', 'piano'], beat: 0.74 },
  title: { root: 62, scale: BRIGHT, instruments: ['koto', 'piano'], beat: 0.5, theme: true },
};

/** On the koto: offset in beats, degree, length in beats. */
export const THEME: readonly (readonly [offset: number, degree: number, beats: number])[] = [
  [0, 4, 1],
  [1, 3, 1],
  [2, 2, 0.5],
  [2.5, 3, 0.5],
  [3, 1, 2],
  [5, 2, 1],
  [6, 4, 1],
  [7, 5, 0.5],
  [7.5, 4, 0.5],
  [8, 3, 3],
];

/** Low piano notes under it: offset in beats, degree, level. */
export const THEME_BASS: readonly (readonly [offset: number, degree: number, peak: number])[] = [
  [0, -5, 0.07],
  [5, 3 - 10, 0.06],
  [8, -5, 0.07],
];

/** The note of a scale degree; degrees below 0 and above 4 lie in the octaves beside. */
export function degMidi({ root, scale }: Mood, degree: number): number {
  const octave = Math.floor(degree / 5);
  return root + 12 * octave + scale[degree - 5 * octave];
}
