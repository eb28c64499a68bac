// Decides what plays: the radio, the player's own music, or neither, when quiet phrases may be heard. Runs whenever anything that it
// depends on has changed.

import { QM } from '../core/qm';
import type { PhaseId } from '../data/ids';
import type { WaveId } from '../data/radio';
import { stopMusicSession } from './effects';
import type { SoundEngine } from './engine/engine';
import { ownMusic } from './own-music/player';
import type { NowPlaying, RadioPlayer } from './radio/types';
import { isStation, MY, radioUnl, radioWant, saveRadio } from './radio-settings';
import { live } from './state';

/** What the game's music tells the radio: whether it may play at all, and the phase of the day. */
export const radioCtx = { allowed: false, phase: null as PhaseId | null };

/** Told of every new track; set by the interface. */
export const listener: { onchange: ((playing: unknown) => void) | null } = { onchange: null };

export function tell(playing: unknown): void {
  try {
    listener.onchange?.(playing);
  } catch {
    // The music goes on whoever listens.
  }
}

export const radioPlaying = () => !!live && (!!live.radio?.on || ownMusic.on);

function radioChanged(playing: NowPlaying): void {
  if (playing.station && playing.station !== radioWant.station) {
    radioWant.station = playing.station;
    saveRadio();
  }
  tell(playing);
}

export function endPhrases(E: SoundEngine, fade: number): void {
  if (E.musicSession) stopMusicSession(E, E.musicSession, fade);
  E.musicSession = null;
}

function endTrack(R: RadioPlayer, now: number, fade: number): void {
  if (R.cur) R.kill(R.cur, now, fade);
  R.cur = null;
}

function switchOff(R: RadioPlayer, now: number, fade: number): void {
  if (!R.on) return;
  R.on = false;
  endTrack(R, now, fade);
}

/** The player with everything that it depends on. */
function radioPlayer(E: SoundEngine): RadioPlayer | null {
  if (!QM.Radio) return null;
  E.radio ??= QM.Radio.create(E);
  const R = E.radio;
  R.auto = radioWant.auto;
  R.onchange = radioChanged;
  R.allowed = [...radioUnl()];
  R.setPhase(radioCtx.phase);
  return R;
}

function stationToPlay(R: RadioPlayer, forced?: string | null): WaveId {
  const open = radioUnl();
  if (forced) return open.includes(forced as WaveId) ? (forced as WaveId) : R.pickStation();
  const { station, auto } = radioWant;
  const chosen = isStation(station) && open.includes(station) && (!auto || R.fits(station));
  return chosen ? station : R.pickStation();
}

export const ownStation = () => radioWant.station === MY;

export function syncRadio(fade?: number, forced?: string | null): void {
  const E = live;
  const R = E && radioPlayer(E);
  if (!R) return;
  const now = E.ctx.currentTime;
  const on = radioWant.on && radioCtx.allowed && !E.track;
  if (ownStation() && (ownMusic.files.length || !ownMusic.loaded)) {
    switchOff(R, now, fade ?? 3);
    ownMusic.run(on && ownMusic.files.length > 0, fade);
    if (ownMusic.on) endPhrases(E, 2);
    return;
  }
  ownMusic.run(false, fade);
  if (on && (!R.on || forced)) {
    endTrack(R, now, fade ?? 3);
    R.on = true;
    R.start(stationToPlay(R, forced), now + 0.15, fade ?? 3);
    endPhrases(E, 2);
  } else if (!on) switchOff(R, now, fade ?? 2);
}
