// The radio as the sound module and its controls use it.
import type { PhaseId } from '../../data/ids';
import type { WaveId } from '../../data/radio';
import type { LanguageId } from '../../text/api';
import type { Engine } from '../engine/types';
import type { Desk } from './band/layers';
import type { Band } from './band/types';
import type { RadioStation } from './music/stations';
import type { Composition } from './music/types';

export interface NowPlaying {
  station: WaveId;
  stationTitle: string;
  track: number;
  title: string;
  titleEn: string;
  titleJa: string;
  seed: number;
  key: number;
  bpm: number;
  pos: number;
  dur: number;
  auto: boolean;
}

/** A composed track on its way through the player. */
export interface RadioTrack extends Composition, Desk {
  /** Everybody who plays it. */
  band: Band;
  endT: number;
  /** Its next bar to be written. */
  next: number;
  killed: boolean;
  /** When its beds and choruses stop, once it was faded out. */
  killAt: number;
}

/** One for each engine. */
export interface RadioPlayer {
  on: boolean;
  auto: boolean;
  /** The open stations; none: all. */
  allowed: WaveId[] | null;
  phase: PhaseId | null;
  station: WaveId | null;
  stLen: number;
  cur: RadioTrack | null;
  dying: RadioTrack[];
  onchange: ((playing: NowPlaying) => void) | null;
  setPhase(phase: PhaseId | null): void;
  setLevel(value: number, seconds: number): void;
  start(station: WaveId, t0: number, fadeIn: number, seed?: number, keepTimer?: boolean): RadioTrack;
  kill(track: RadioTrack, at: number, fade: number): void;
  pump(now: number): void;
  current(): NowPlaying | null;
  fits(station: WaveId, phase?: PhaseId): boolean;
  pickStation(exclude?: WaveId | null): WaveId;
}

/** `QM.Radio`. */
export interface RadioApi {
  CONF: { level: number; phaseTrim: Record<PhaseId, number> };
  ST: Record<WaveId, RadioStation>;
  ORDER: readonly WaveId[];
  PHASE_ST: Record<PhaseId, readonly WaveId[]>;
  TITLES: Record<WaveId, Record<LanguageId, string>>;
  START: readonly WaveId[];
  UNLOCK_HINT: Partial<Record<WaveId, string>>;
  /** The names of the instruments, and of those who make up phrases for them. */
  INSTR: readonly string[];
  PHRASERS: readonly string[];
  create(E: Engine): RadioPlayer;
  title(id: string, lang?: LanguageId): string;
}
