// What can happen during a preview, at its time: [seconds, command, arguments…].
import type { PhaseId, WeatherId } from '../../data/ids';
import type { WaveId } from '../../data/radio';
import { applyAmbient, duckAmbient, groupIn, LAYERS, setAmbient, trainParams } from '../ambience';
import type { WeatherRates } from '../ambience/types';
import { animalCall } from '../animals';
import { SFX, startMusic, stopMusicSession, trainAuto } from '../effects';
import { startTrack } from '../night-song/playback';
import { thunderAt } from '../scene';
import { type TrainReport, tunnelFx } from '../train';
import type { PreviewEngine } from './engine';

/**
 * Maps each script command to calls on the preview's engine. runLine finds the handler in COMMANDS
 * and gives it the engine, a time and the line's remaining arguments. Handlers for weather, tunnel
 * and speed write their value into E.amb first and then call the functions that apply it. Several
 * that start a sound add a small lead to the time.
 */
type Command = (E: PreviewEngine, t: number, ...args: never[]) => void;

export function playTrack(E: PreviewEngine, id: string, t: number, fromStep = 0): void {
  E.track = startTrack(E, id, t + 0.05, fromStep);
}

const COMMANDS = {
  ambient: (E, _t, phase: PhaseId | null, place?: string, town?: string) => setAmbient(E, phase, place, town),
  weather(E, _t, id: WeatherId) {
    E.amb.weather = id;
    applyAmbient(E, 3);
  },
  wx(E, _t, id: WeatherId, rates: WeatherRates) {
    Object.assign(E.amb, { weather: id, wx: rates });
    applyAmbient(E, 3);
  },
  tunnel(E, _t, inside: boolean) {
    E.amb.tunnel = inside;
    applyAmbient(E, 1.2);
    trainParams(E);
    tunnelFx(E, inside);
  },
  speed(E, _t, kmh: number, progress?: number | false) {
    E.amb.speed = kmh;
    trainParams(E);
    applyAmbient(E, 2);
    // Progress has three cases: a number is passed on, a missing one becomes null, and false
    // leaves trainAuto out altogether.
    if (progress !== false) trainAuto(E, kmh, progress ?? null);
  },
  sfx: (E, t, id: string, arg?: unknown) => SFX[id]?.(E, t + 0.01, arg),
  // For an unknown layer, or one without ev, the optional call stops before its arguments are
  // evaluated, so LAYERS[name].g is never read from undefined.
  ev: (E, t, name: string) => LAYERS[name]?.ev?.(E, t + 0.01, groupIn(E, LAYERS[name].g), 1),
  music(E, t, name: string, options?: { first?: number; gap?: number }) {
    // The old session has to be stopped before the field is overwritten, as its reference is lost
    // then.
    if (E.musicSession) stopMusicSession(E, E.musicSession, 2);
    E.musicSession = startMusic(E, name, t, options);
  },
  track(E, t, id: string) {
    playTrack(E, id, t);
    duckAmbient(E, 0.3);
  },
  flash: (E) => thunderAt(E),
  train: (E, _t, report: TrainReport) => E.trainX(report),
  animal: (E, t, id: string, variant?: number) => animalCall(E, id, t + 0.02, variant),
  radio: (E, _t, station: WaveId, seed?: number) => E.radioX(station, seed),
  next(E, t) {
    const { radio } = E;
    // Without a current track nothing happens. Otherwise the same station starts again 0.2 s after
    // the kill time.
    if (!radio?.cur) return;
    const { station } = radio.cur;
    radio.kill(radio.cur, t, 3);
    radio.start(station, t + 0.2, 3);
  },
} satisfies Record<string, Command>;

export type ScriptLine = readonly [time: number, command: keyof typeof COMMANDS, ...args: unknown[]];

/**
 * The line's own time is skipped; the caller's t counts. [4, 'speed', 60] run with t = 4.1 calls
 * speed(E, 4.1, 60). An unknown command does nothing.
 */
export const runLine = (E: PreviewEngine, t: number, [, command, ...args]: ScriptLine) =>
  (COMMANDS[command] as ((E: PreviewEngine, t: number, ...args: unknown[]) => void) | undefined)?.(E, t, ...args);
