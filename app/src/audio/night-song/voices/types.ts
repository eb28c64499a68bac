// What a voice of the night's songs is told.
import type { Engine } from '../../engine/types';
import type { Buses } from '../buses';

interface Note {
  /** MIDI note, and its pitch in hertz. */
  n: number;
  f: number;
  v: number;
  /** Seconds. */
  length: number;
  /** Length in steps, and seconds of one. */
  d: number;
  stepDur: number;
  g?: number;
  c?: readonly number[];
}

export type Voice = (E: Engine, bus: Buses, t: number, note: Note) => void;
