// Brings sound to life at the player's first press, in the state that the game asked for last, and keeps it running.
import { setAmbient } from './ambience';
import { now, offset } from './clock';
import { BLOCK } from './engine/block';
import { SoundEngine } from './engine/engine';
import { applyLevel, wake, watchVisibility } from './master';
import { music } from './music';
import { syncRadio } from './radio-decision';
import { pollSeason } from './scene';
import { isSilent, level, live, setLive, want } from './state';

/** Milliseconds between two steps: each wakes the page, so they are rare unless a song of the night plays or a sound is being computed. */
const TICK_MS = 100;
const BUSY_TICK_MS = 50;
/** How far everything is scheduled beyond the next step, in seconds. */
const AHEAD = 0.1;
const SEASON_POLL = 20;
/** Nothing here sounds above 15 kHz, and at this rate everything costs half of what it does at the usual one. */
const SAMPLE_RATE = 32000;

let pressed = false;
let ticks = 0;

function tick(): void {
  const E = live;
  const next = E?.track || E?.busy ? BUSY_TICK_MS : TICK_MS;
  setTimeout(tick, next);
  if (E?.ctx.state !== 'running') return;
  now();
  if (E.track?.t0now !== undefined) E.track.t0 = E.track.t0now - offset();
  if (++ticks % SEASON_POLL === 0) pollSeason();
  E.workOff();
  E.pump(E.ctx.currentTime + next / 1000 + AHEAD);
}

function takeWanted(E: SoundEngine): void {
  const { amb } = E;
  const { tier, scratches, inside, scenery, seg = 'rice', curve = 0, cars = 3 } = want.train;
  const { weather, wx, speed } = want;
  Object.assign(amb, { weather, wx, speed, tier, scratches, inside, scenery, seg, curve, cars });
  amb.tunnel = want.tunnel || scenery === 'tunnel';
  if (want.season) amb.season = want.season;
}

function start(ctx: AudioContext): void {
  const E = new SoundEngine(ctx, true);
  setLive(E);
  E.onTrackEnd = () => {
    if (want.music) music(want.music, true);
  };
  applyLevel();
  takeWanted(E);
  pollSeason();
  E.soon(() => {
    setAmbient(E, want.phase, want.place, want.town);
    if (want.music) music(want.music, true);
    else syncRadio(3);
  });
  tick();
}

/** Nobody hears a silent page: the engine waits until there is something to hear. */
function ensure(): void {
  if (live || !pressed || isSilent() || !globalThis.AudioContext) return;
  let ctx: AudioContext | undefined;
  try {
    now();
    ctx = new AudioContext({ latencyHint: 'playback', sampleRate: SAMPLE_RATE, ...BLOCK });
    start(ctx);
  } catch (error) {
    setLive(undefined);
    ctx?.close();
    console.warn('[audio] no sound', error);
  }
}

export function unlock(): void {
  pressed = true;
  ensure();
  wake();
}

export function setMuted(muted: boolean): void {
  level.muted = !!muted;
  ensure();
  applyLevel();
}

export function setVolume(volume: number): void {
  level.volume = Math.min(1, Math.max(0, Number(volume) || 0));
  ensure();
  applyLevel();
}

if (globalThis.document) watchVisibility();
