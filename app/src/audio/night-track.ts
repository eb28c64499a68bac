// Where the rhythm night's songs join the sound: their player puts itself here, so that a preview can start one as well.
import type { Engine, NightTrack } from './engine/types';

export const nightTracks: {
  /** From the given step of its score on. */
  start?(E: Engine, id: string, t0: number, fromStep: number): NightTrack | null;
} = {};
