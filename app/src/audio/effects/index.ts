// One-shot effects, quiet phrases, animals and the train's own voices, as the sound module uses them.
import type { Engine, Recipe } from '../engine/types';
import type { CrossingPass, PhraseName, PhraseStream, TrainMemory, TrainWishes } from './types';

export { ANIMALS } from '../animals/species';

/** Every one-shot by its id, in the order of the preview. */
export const SFX: Record<string, Recipe> = {};
/** How long the long and the important ones count as a voice, in seconds. */
export const SFX_DUR: Record<string, number> = {};

/** The quiet phrases by the name of their music. */
export const PHR: Partial<Record<PhraseName, unknown>> = {};
export function startMusic(
  _E: Engine,
  _name: string,
  _at: number,
  _options?: { first?: number; gap?: number },
): PhraseStream | null {
  return null;
}
export function pumpMusic(_E: Engine, _stream: PhraseStream, _horizon: number, _now: number): void {}
export function stopMusicSession(_E: Engine, _stream: PhraseStream, _fade: number): void {}

export function trainOneShots(_E: Engine, _wishes: TrainWishes, _memory: TrainMemory): void {}
export function trainAuto(_E: Engine, _speed: number, _progress: number | null): void {}
export function trainHorn(_E: Engine, _t: number, _peak: number, _dest: AudioNode, _tier: number): number {
  return 0;
}
export function tunnelEdge(_E: Engine, _t: number, _into: boolean, _dest: AudioNode): void {}
export function evInCarChime(_E: Engine, _t: number, _dest: AudioNode): number {
  return 0;
}
export function xingStart(_E: Engine, _eta: number, _now: number, _late?: boolean): CrossingPass | null {
  return null;
}
