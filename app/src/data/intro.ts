// The storyboard of the opening: six shots, the sound that opens each, and the beats that carry the subtitles.
// What a shot shows is the cut-scene renderer's.
import type { SfxId } from '../audio/api';

interface Beat {
  /** The shot it belongs to; a shot runs on through all its beats. */
  s: number;
  sec: number;
  /** Suffix of the subtitle's key. */
  k: number | string;
  /** How dark the picture is behind a subtitle alone. */
  dark?: number;
}

export interface Film {
  /** The length of each shot in seconds. */
  shots: readonly number[];
  sfx: readonly SfxId[];
  beats: readonly Beat[];
}

const beats: readonly Beat[] = [
  { s: 0, sec: 1.8, k: 0 },
  { s: 0, sec: 1.8, k: 1 },
  { s: 1, sec: 1.7, k: 2 },
  { s: 1, sec: 1.7, k: 3 },
  { s: 2, sec: 2.6, k: 4 },
  { s: 2, sec: 2, k: 6 },
  { s: 3, sec: 1.8, k: 'dream' },
  { s: 4, sec: 2.4, k: 'dream' },
  { s: 5, sec: 4.2, k: 7 },
];

const sfx: SfxId[] = ['yokaiAppear', 'furin', 'memory', 'steam', 'whistle', 'happy'];

/** A shot lasts as long as its beats; counted in tenths, so that 1.8 + 1.8 is 3.6. */
const shots = sfx.map((_, shot) => beats.reduce((tenths, b) => tenths + (b.s === shot ? b.sec * 10 : 0), 0) / 10);

export const CUTS: { intro: Film } = { intro: { shots, sfx, beats } };
