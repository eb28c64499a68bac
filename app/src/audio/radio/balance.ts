// Loudness of the whole radio and the times of its fades. Seconds.
import type { PhaseId } from '../../data/ids';

export const CONF = {
  /** Into the engine's master, and how much of it by the phase of the day. */
  level: 0.5,
  phaseTrim: { morning: 0.84, day: 1, evening: 0.89, night: 0.75 } satisfies Record<PhaseId, number>,
  /** Crossfade to the next track, and to another station. */
  xfTrack: 5,
  xfStation: 9,
  /** How long a station plays before another one takes over. */
  stationMin: 900,
  stationMax: 1200,
  /** How far ahead bars are written. */
  lookahead: 1.2,
};
