// The store platform's achievements, reached through the desktop bridge. Without the shell or the store every call does nothing
// and answers false.
import type { SteamBridge } from '../../core/bridge';
import { provide } from '../hooks';
import { state } from '../records';

function steamApi(): Partial<SteamBridge> | null {
  try {
    const store = globalThis.QMDesk?.steam;
    return store?.available ? store : null;
  } catch {
    return null;
  }
}

export const steamOn = () => !!steamApi();

function unlocks(unlock: (() => boolean | undefined) | undefined): boolean | undefined {
  try {
    return unlock?.();
  } catch {
    return undefined;
  }
}

/** True when the achievement is unlocked there, now or before. */
export function steamAch(id: string): boolean {
  const store = steamApi();
  return (
    unlocks(store?.setAchievement && (() => store.setAchievement?.(id))) ??
    unlocks(() => globalThis.QMDesk?.achievement?.(id)) ??
    false
  );
}

/** Sends all that were earned once more: some may date from a computer without the store. */
export function steamAchSync(): void {
  if (!steamOn()) return;
  for (const id in state.ach) steamAch(id);
}

provide({ steamAch });
