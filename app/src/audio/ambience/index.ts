// The ambience as the sound module uses it.
import type { PhaseId } from '../../data/ids';
import type { Engine } from '../engine/types';
import { pumpXing } from '../train/crossing';
import type { Layer, SoundTown } from './types';

export { groupIn, initAmbient } from './graph';

export const TOWNS: readonly SoundTown[] = [
  'market',
  'harbor',
  'onsen',
  'kanazawa',
  'tokyo',
  'kamakura',
  'hakone',
  'kyoto',
  'osaka',
  'nara',
  'hiroshima',
];

export const LAYERS: Record<string, Layer> = {};

/** Applies the mix anew, within so many seconds. */
export function applyAmbient(_E: Engine, _seconds?: number): void {}
export function setAmbient(E: Engine, phase: PhaseId | null, place?: string, town?: string): void {
  const { amb } = E;
  amb.phase = phase;
  if (place) amb.place = place;
  if (TOWNS.includes(town as SoundTown)) amb.town = town as SoundTown;
  applyAmbient(E);
}
/** Tunes the train's beds to its speed. */
export function trainParams(_E: Engine): void {}
export function pumpAmbient(E: Engine, horizon: number, now: number): void {
  if (E.amb.xing) pumpXing(E, horizon, now);
}
export function duckAmbient(_E: Engine, _k: number): void {}
/** The thunder after a flash, `distance` 0 near to 1 far. */
export function evThunderNear(_E: Engine, _t: number, _out: AudioNode, _distance: number): number {
  return 0;
}
