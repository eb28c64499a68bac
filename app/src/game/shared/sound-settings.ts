// Hands the player's sound settings to the sound.
import { state } from '../records';
import { audio } from './calls';

export function applyAudioSettings(): void {
  const { sound, volume, quiet } = state.settings;
  audio('setMuted', !sound);
  audio('setVolume', volume * (quiet ? 0.35 : 1));
}
