// Starts and stops the rhythm night's song on the page's engine. While one plays, the surroundings are quiet and all other music waits.
import { duckAmbient } from '../ambience';
import { now, offset } from '../clock';
import { endPhrases, syncRadio } from '../radio-decision';
import { live } from '../state';
import { songOver, startTrack } from './playback';

/** Seconds until the song's first step. */
const LEAD_IN = 0.25;
const LOOKAHEAD = 0.1;

/** Answers when the song begins on the clock of `now`, also where nothing can be heard: the night goes on without music. */
export function playTrack(id: string): { t0: number } {
  const t0 = now() + LEAD_IN;
  const E = live;
  if (!E) return { t0 };
  const before = E.track;
  before?.end(0.2);
  endPhrases(E, 0.6);
  const song = startTrack(E, id, t0 - offset());
  E.track = song;
  if (song) {
    song.t0now = t0;
    duckAmbient(E, 0.3);
    syncRadio(0.8);
    if (E.ctx.state === 'running') E.pump(E.ctx.currentTime + LOOKAHEAD);
  } else if (before) songOver(E);
  return { t0 };
}

export function stopTrack(): void {
  if (!live?.track) return;
  live.track.end(0.4);
  songOver(live);
}
