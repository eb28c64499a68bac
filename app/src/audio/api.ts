// Sound as other modules see it through the namespace. The whole room may be missing, its members not.
import type { WeatherRates } from './ambience/types';
import type { SfxId } from './effects/vocabulary';
import type { preview } from './preview';
import type { RadioControl } from './radio-control';
import type { LogEntry } from './state';
import type { TrainReport } from './train';

export type { SfxId } from './effects/vocabulary';
export type { RadioApi } from './radio/types';

type Preview = typeof preview;

export interface AudioApi extends Preview {
  readonly muted: boolean;
  readonly volume: number;
  /** The clock of all that must meet a sound, in seconds. */
  now(): number;
  /** Belongs into a press of the player: browsers allow no sound before. */
  unlock(): void;
  sfx(id: SfxId, arg?: unknown): void;
  music(name?: string | null, force?: boolean): void;
  radio: RadioControl;
  ambient(phase?: string | null, place?: string, town?: string): void;
  season(id?: string | null): void;
  weather(id: string, wx?: WeatherRates & { flash?: number }): void;
  train(report: TrainReport): void;
  scenery(scenery: string | null): void;
  /** Seconds since the last horn of any kind. */
  hornAgo(): number;
  /** A list that a developer puts here collects every train and station sound. */
  log: LogEntry[] | null;
  thunder(): void;
  matsuri(on: boolean): void;
  _animals: string[];
  animal(species: string, variant?: number): void;
  animalVariants(species: string): number;
  tunnel(inside: boolean): void;
  trainSpeed(kmh: number): void;
  /** The rhythm night's song. */
  playTrack(id: string): { t0: number };
  stopTrack(): void;
  setMuted(muted: boolean): void;
  setVolume(volume: number): void;
}
