// Loudness of everything, and the context's sleep: nobody hears a silent page, so it doesn't compute sound either.
import { pauseClock } from './clock';
import { hold } from './kit/ramps';
import { isSilent, level, live } from './state';

const FADE = 0.03;
/** By then a mute has faded out. */
const REST_AFTER_MS = 300;
let resting: ReturnType<typeof setTimeout> | undefined;

const context = () => live?.ctx as AudioContext | undefined;
const ignore = () => undefined;

/** Wakes a sleeping context where sound is wanted. Browsers refuse before the player's first press. */
export function wake(): void {
  if (!document.hidden && !isSilent() && context()?.state === 'suspended') context()?.resume().catch(ignore);
}

function rest(): void {
  resting = undefined;
  if (isSilent() && context()?.state === 'running') context()?.suspend().catch(ignore);
}

export function applyLevel(): void {
  if (!live) return;
  const { gain } = live.master;
  const t = live.ctx.currentTime;
  hold(gain, t);
  gain.setTargetAtTime(isSilent() ? 0 : level.volume, t, FADE);
  clearTimeout(resting);
  if (isSilent()) resting = setTimeout(rest, REST_AFTER_MS);
  else wake();
}

/** Only the document's own visibility counts: in the tray it stays visible, and the radio plays on. */
export function watchVisibility(): void {
  document.addEventListener('visibilitychange', () => {
    pauseClock(document.hidden);
    if (!document.hidden) wake();
    else if (context()?.state === 'running') context()?.suspend().catch(ignore);
  });
}
