// Sound as other modules see it through the namespace. Every member may be missing.
import type { LiveWeather } from '../core/records/view';

/** How the train runs, for its running sound. */
export interface TrainSoundReport {
  tier: number;
  /** km/h. */
  speed: number;
  inside: boolean;
  scratches: number;
  scenery: string | null;
  crossing: string | null;
  crossingEta?: number;
  progress: number | null;
}

export interface AudioApi {
  sfx?(id: string, arg?: unknown): void;
  /** Seconds since the last horn of any kind. */
  hornAgo?(): number;
  music?(name: string): void;
  ambient?(phase: string, place: string, town: string): void;
  weather?(id: string, wx: LiveWeather): void;
  season?(id: string): void;
  setMuted?(muted: boolean): void;
  setVolume?(volume: number): void;
  train?(report: TrainSoundReport): void;
  trainSpeed?(kmh: number): void;
  tunnel?(inside: boolean): void;
  animal?(species: string): void;
  matsuri?(on: boolean): void;
}
export type RadioApi = object;
