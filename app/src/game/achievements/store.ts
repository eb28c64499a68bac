// The store platform's achievements, reached through the desktop bridge. Without the shell or the store every call does nothing
// and answers false.
import type { SteamBridge } from '../../core/bridge';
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

/** What the store has confirmed since the page opened. */
const confirmed = new Set<string>();

/** True when the achievement is unlocked there, now or before. */
export function steamAch(id: string): boolean {
  const store = steamApi();
  const unlocked =
    unlocks(store?.setAchievement && (() => store.setAchievement?.(id))) ??
    unlocks(() => globalThis.QMDesk?.achievement?.(id)) ??
    false;
  if (unlocked) confirmed.add(id);
  return unlocked;
}

/** Each message holds the page up until the shell has answered, so they go one by one, with frames between them. */
const PAUSE_MS = 200;
let waiting: string[] = [];
let timer: ReturnType<typeof setTimeout> | undefined;

function sendNext(): void {
  const id = waiting.shift();
  timer = undefined;
  if (id === undefined) return;
  if (!confirmed.has(id)) steamAch(id);
  timer = setTimeout(sendNext, PAUSE_MS);
}

/** Sends all that were earned once more: some may date from a computer without the store. */
export function steamAchSync(): void {
  clearTimeout(timer);
  waiting = steamOn() ? Object.keys(state.ach) : [];
  sendNext();
}
