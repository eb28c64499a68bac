// The gate of one-shot effects: what is too much, too soon or too late is dropped, never queued.
import { SFX, SFX_DUR } from './effects';
import type { SfxId } from './effects/vocabulary';
import type { SoundEngine } from './engine/engine';
import { audible, slog } from './state';

const AGAIN = 0.03;
const HORN_GAP = 2.5;
const HORNS = new Set(['whistle', 'horn', 'hornSoft']);
const MANY_VOICES = 16;

function mayPlay(E: SoundEngine, id: string, t: number): boolean {
  if (t - (E.lastSfx[id] ?? -1) < AGAIN) return false;
  if (HORNS.has(id) && E.hornT !== undefined && t - E.hornT < HORN_GAP) return false;
  return E.voices <= MANY_VOICES || id in SFX_DUR;
}

export function sfx(id: SfxId, arg?: unknown): void {
  const E = audible();
  if (!E || !Object.hasOwn(SFX, id)) return;
  const t = E.ctx.currentTime;
  if (!mayPlay(E, id, t)) return;
  E.lastSfx[id] = t;
  E.voices++;
  setTimeout(
    () => {
      E.voices = Math.max(0, E.voices - 1);
    },
    (SFX_DUR[id] ?? 0.8) * 1000,
  );
  slog(id, 'sfx');
  try {
    SFX[id](E, t + 0.005, arg);
  } catch {
    // A sound that fails is only missing.
  }
}

/** Seconds since the last horn of any kind. */
export function hornAgo(E: SoundEngine | undefined): number {
  return E?.hornT === undefined ? 1e9 : Math.max(0, E.ctx.currentTime - E.hornT);
}
