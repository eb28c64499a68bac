// The game names the music of the hour; the radio plays it, or, with the radio off, a rare quiet phrase.
import type { PhaseId } from '../data/ids';
import { startMusic } from './effects';
import type { PhraseName } from './effects/types';
import { endPhrases, radioCtx, radioPlaying, syncRadio } from './radio-decision';
import { live, want } from './state';

/** While these are named the radio may play. */
const RADIO_PH: readonly string[] = ['morning', 'day', 'evening', 'night'] satisfies PhaseId[];

export function music(name?: string | null, force = false): void {
  const hour = RADIO_PH.includes(name ?? '') ? (name as PhaseId) : null;
  want.music = hour ?? (name === 'title' ? name : null);
  radioCtx.allowed = !!hour;
  if (hour) radioCtx.phase = hour;
  if (!live) return;
  syncRadio(3);
  const heard: PhraseName | null = radioPlaying() ? null : want.music;
  const playing = live.musicSession && !live.musicSession.dead ? live.musicSession.name : null;
  if (!force && heard === playing) return;
  endPhrases(live, 2);
  if (heard && !live.track) live.musicSession = startMusic(live, heard, live.ctx.currentTime + 0.05);
}
