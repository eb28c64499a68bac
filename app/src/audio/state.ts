// What the game wants to hear, from the first call on, and the page's one engine once there is one.
import type { PhaseId, WeatherId, WeatherSeasonId } from '../data/ids';
import type { SoundTown, WeatherRates } from './ambience/types';
import type { PhraseName, TrainMemory } from './effects/types';
import type { SoundEngine } from './engine/engine';

/** What is remembered of the train's reports. */
export interface TrainSound extends TrainMemory {
  tier: number;
  scratches: number;
  inside: boolean | null;
  scenery: string | null;
  /** Highest speed since the last stop, the speed and the progress before. */
  max: number;
  lastSp: number;
  prog: number;
  /** The next station was announced on this leg. */
  announced: boolean;
  seg?: string;
  cars?: number;
  curve?: number;
  auto?: boolean;
}

interface Wanted {
  music: PhraseName | null;
  phase: PhaseId | null;
  place: string;
  town: SoundTown;
  weather: WeatherId;
  speed: number;
  tunnel: boolean;
  /** None: the game is asked. */
  season: WeatherSeasonId | null;
  wx: WeatherRates;
  flash: number;
  train: TrainSound;
}

export const want: Wanted = {
  music: null,
  phase: null,
  place: 'station',
  town: 'market',
  weather: 'clear',
  speed: 60,
  tunnel: false,
  season: null,
  wx: {},
  flash: 0,
  train: {
    tier: 2,
    scratches: 0,
    inside: null,
    scenery: null,
    max: 0,
    lastSp: 0,
    prog: 0,
    announced: false,
  },
};

/** The engine of the page; none before the first press, and none where sound was never on. */
export let live: SoundEngine | undefined;
export const setLive = (engine: SoundEngine | undefined): void => {
  live = engine;
};

export const level = { muted: false, volume: 0.8 };
export const isSilent = () => level.muted || level.volume === 0;

/** The engine, while one-shots can be heard. */
export const audible = (): SoundEngine | undefined =>
  live?.ctx.state === 'running' && !level.muted ? live : undefined;

export interface LogEntry {
  t: number;
  n: string;
  src: string;
}
/** A list that a developer puts here collects every train and station sound. */
export const debug: { log: LogEntry[] | null } = { log: null };

export function slog(n: string, src: string): void {
  const { log } = debug;
  if (!Array.isArray(log)) return;
  log.push({ t: Math.round(performance.now()), n, src });
  if (log.length > 500) log.shift();
}
