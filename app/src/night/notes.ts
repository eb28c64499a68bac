// A note of the night: a yokai on its way from the train's door to the lanterns, and what has become of it.
import type { NoteClass, NoteKind, NoteState } from '../core/records/view-night';
import type { Lane } from './track';

export type Grade = 'perfect' | 'great' | 'miss';

export interface Note {
  /** Counts round and round through the song: pictures tell neighbours apart by it. */
  n: number;
  /** Song time in seconds at which it reaches the line. */
  t: number;
  lane: Lane;
  /** A shifting note ends there. */
  to?: Lane;
  judgeLane: Lane;
  kind: NoteKind;
  /** Length of a hold in seconds, else 0. */
  d: number;
  /** A double's second lane. */
  lane2: Lane | null;
  /** Yokai id. */
  type: string;
  cls: NoteClass;
  gold: boolean;

  state: NoteState;
  /** When it was judged, in wall time, and where. */
  jt: number;
  ex: number;
  ey: number;
  /** What the press that began a hold was worth. */
  head: Grade | null;
  /** Share of a hold that was held. */
  hp: number;
  /** The first press of a double, while its second is awaited. */
  dbl: { lane: Lane; off: number; wall: number } | null;
  /** Who holds it. */
  src: string | null;
  shifted: boolean;
  seen: boolean;
  /** The tutorial's ring waits for it. */
  tut: boolean;
}

/** It moves to another lane while it walks. */
export const shifts = ({ kind, cls, to, lane }: Note): boolean =>
  kind === 'tap' && (cls === 'shifty' || cls === 'boss') && to !== undefined && to !== lane;
