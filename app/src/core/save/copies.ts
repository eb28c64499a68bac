// Stored copies of a game: their text, their time, the marker that a new game leaves, and careful access to the page's
// storage and the shell. Which copy wins is decided in store.ts.
/** A game as it was stored: any version, nothing checked yet. */
export type Stored = Record<string, unknown>;

export const warn = (what: string, error?: unknown) => console.warn(`[save] ${what}`, error ?? '');

export function parse(text: unknown, complaint: string | null = 'bad data'): Stored | undefined {
  if (typeof text !== 'string' || !text) return undefined;
  try {
    const value = JSON.parse(text);
    return typeof value === 'object' && value !== null ? value : undefined;
  } catch (error) {
    if (complaint) warn(complaint, error);
    return undefined;
  }
}

/** When a copy was saved, in milliseconds; −1 for a missing one. */
export const stamp = (copy: Stored | undefined): number =>
  copy ? Number(copy.savedAt) || Number(copy.lastSeen) || 0 : -1;

/** "New game" leaves a marker, not a hole: the shell would fill a hole with an older copy. */
export const resetMarker = (savedAt: number) => JSON.stringify({ reset: 1, savedAt });
export const isMarker = (copy: Stored) => copy.reset === 1;

export function readLocal(key: string): string | null {
  try {
    return localStorage.getItem(key);
  } catch (error) {
    warn('localStorage read failed', error);
    return null;
  }
}

/** True when the text really stands there. */
export function writeLocal(key: string, text: string, complaint: string): boolean {
  try {
    localStorage.setItem(key, text);
    return true;
  } catch (error) {
    warn(complaint, error);
    return false;
  }
}

export function removeLocal(key: string): void {
  try {
    localStorage.removeItem(key);
  } catch {
    // Storage that can't be written holds nothing to remove either.
  }
}

/** The shell, when it keeps a save file. Asked anew at every use. */
export function shell() {
  const desk = globalThis.QMDesk;
  return typeof desk?.saveFile === 'function' && typeof desk.loadFile === 'function' ? desk : undefined;
}

export function cloud() {
  const steam = globalThis.QMDesk?.steam;
  const usable = steam?.available && typeof steam.cloudSave === 'function' && typeof steam.cloudLoad === 'function';
  return usable ? steam : undefined;
}
