// How a preview's scene is described, for a rendering as for a long simulation.
import type { PhaseId, WeatherId } from '../../data/ids';
import type { WaveId } from '../../data/radio';
import { setAmbient } from '../ambience';
import type { WeatherRates } from '../ambience/types';
import { BLOCK } from '../engine/block';
import type { TrainReport } from '../train';
import type { PreviewEngine } from './engine';

export interface SceneOptions {
  sampleRate?: number;
  weather?: WeatherId;
  wx?: WeatherRates;
  speed?: number;
  phase?: PhaseId;
  place?: string;
  town?: string;
  train?: TrainReport;
  radioPhase?: PhaseId;
  radio?: WaveId;
  seed?: number;
}

export const offline = (seconds: number, rate: number) =>
  new OfflineAudioContext({ numberOfChannels: 2, length: Math.floor(rate * seconds), sampleRate: rate, ...BLOCK });

/** Lets the schedulers work while the sound is rendered, as on the page. */
export function renderAlong(ctx: OfflineAudioContext, seconds: number, chunk: number, step: () => void) {
  step();
  for (let t = chunk; t < seconds; t += chunk) {
    ctx.suspend(t).then(() => {
      step();
      ctx.resume();
    });
  }
  return ctx.startRendering();
}

export function setScene(E: PreviewEngine, phase: PhaseId | undefined, weather: WeatherId, options: SceneOptions) {
  E.amb.weather = weather;
  if (phase) setAmbient(E, phase, options.place ?? 'station', options.town);
}
