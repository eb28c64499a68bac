// What an engine of sound offers to the voices that play on it: its buses, its shared noise, and what it remembers about the
// scene. Times are seconds on the engine's own clock (`ctx.currentTime`), levels are linear gains, pitches hertz or MIDI notes.
import type { SceneSound } from '../ambience/types';
import type { PhraseBus, PhraseStream } from '../effects/types';
import type { RadioPlayer } from '../radio/types';

/** Enough of an engine to build a sound on. */
export type Workbench = Pick<Engine, 'ctx' | 'soon'>;

export interface Engine {
  readonly ctx: BaseAudioContext;
  /** Two seconds of white noise that every noise voice shares. */
  readonly noise: AudioBuffer;
  readonly master: GainNode;
  /** Input of the one shared reverb. */
  readonly verb: AudioNode;
  readonly music: GainNode;
  /** Bus of all one-shot effects. */
  readonly sfxBus: GainNode;
  /** Entry of the ambient chain. */
  readonly ambFilter: BiquadFilterNode;
  readonly ambGain: GainNode;
  /** The ambience's groups: nature, place, weather, train; and the way into the tunnel's echo. Built by `initAmbient`. */
  natIn: AudioNode;
  placeIn: AudioNode;
  wxIn: AudioNode;
  trainIn: AudioNode;
  tunSend: GainNode;
  amb: SceneSound;
  musicSession: PhraseStream | null;
  phr: PhraseBus | null;
  track: SongInPlay | null;
  radio: RadioPlayer | null;
  /** Sound id to the time its last one-shot began. */
  lastSfx: Record<string, number>;
  /** One-shot effects in flight. */
  voices: number;
  /** When the last horn of any kind began. */
  hornT?: number;
  animalBus?: GainNode;
  onTrackEnd?(): void;
  /** It plays for the player all day; a preview is rendered once. */
  readonly live: boolean;
  /** Everything is scheduled before a single sample is rendered, so nothing may be disconnected meanwhile. */
  preRender?: boolean;
  /** Lets every due scheduler place what begins before the horizon. */
  pump(horizon: number): void;
  /**
   * Runs work that costs milliseconds, after all that was asked for before: at once in a preview, else in the next ticks, a few
   * milliseconds in each. A generator may rest wherever it yields.
   */
  soon(work: () => unknown): void;
}

/** The rhythm night's song in play. It schedules itself, so the engine needs to know nothing of scores. */
export interface SongInPlay {
  id: string;
  /** Start on the engine's clock; moved along when `now` is set anew against it. */
  t0: number;
  /** Start on the clock of `QM.Audio.now`. */
  t0now?: number;
  pump(horizon: number, now: number): void;
  /** Fades out within so many seconds. */
  end(fade: number): void;
}

/** A one-shot effect: schedules its voices from the start time on. */
export type Recipe = (E: Engine, t: number, arg?: unknown) => void;

/** A passing voice of an ambient layer or an animal; answers its length in seconds. */
export type EventVoice = (E: Engine, t: number, out: AudioNode, I?: number) => number;
