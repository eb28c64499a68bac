// The radio as the sound module and its controls use it.
import type { PhaseId } from '../../data/ids';
import type { WaveId } from '../../data/radio';
import type { LanguageId } from '../../text/api';
import type { Engine } from '../engine/types';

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

/** A composed track, as far as others than its player handle it. */
export interface RadioTrack {
  station: WaveId;
  seed: number;
  t0: number;
  endT: number;
  /** Length of a bar in seconds, how many there are, and which comes next. */
  bd: number;
  bars: ArrayLike<unknown>;
  next: number;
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
  pickStation(exclude?: WaveId): WaveId;
}

/** `QM.Radio`. */
export interface RadioApi {
  CONF: { level: number; phaseTrim: Record<PhaseId, number> };
  ST: Record<WaveId, unknown>;
  ORDER: readonly WaveId[];
  PHASE_ST: Record<PhaseId, readonly WaveId[]>;
  START: readonly WaveId[];
  UNLOCK_HINT: Partial<Record<WaveId, string>>;
  create(E: Engine): RadioPlayer;
  title(id: string, lang?: LanguageId): string;
}
