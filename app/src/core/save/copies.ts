// Stored copies of a game: their text, their time, the marker that a new game leaves, and careful access to the page's
// storage and the shell. Which copy wins is decided in store.ts.
import { CONFIG } from '../config';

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

/** The latest moment that a date can hold: a damaged time beyond it would win over every later save. */
const LATEST = 8.64e15;
/** A stored time in milliseconds; 0 where it says nothing. */
export const timeIn = (value: unknown): number => (Math.abs(Number(value)) <= LATEST ? Number(value) : 0);

/** When a copy was saved; −1 for a missing one. */
export const stamp = (copy: Stored | undefined): number => (copy ? timeIn(copy.savedAt) || timeIn(copy.lastSeen) : -1);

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

const PICTURES = `${CONFIG.SAVE_KEY}.photos`;

/** Gives up the older half of the album's pictures, which can be drawn again. False when there are none. */
function makeRoom(): boolean {
  try {
    // By their numbers, the oldest first.
    const pictures = Object.entries(parse(localStorage.getItem(PICTURES), null) ?? {});
    const newer = pictures.slice(Math.ceil(pictures.length / 2));
    if (pictures.length) localStorage.setItem(PICTURES, JSON.stringify(Object.fromEntries(newer)));
    return pictures.length > 0;
  } catch {
    return false;
  }
}

/** True when the text really stands there. In a full storage a game goes before pictures. */
export function writeLocal(key: string, text: string, complaint: string): boolean {
  for (;;) {
    try {
      localStorage.setItem(key, text);
      return true;
    } catch (error) {
      if (makeRoom()) continue;
      warn(complaint, error);
      return false;
    }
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
