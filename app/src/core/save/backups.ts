// Backups: the games that "New game" put aside, for a week, in the page's storage and with the shell; and stored copies that
// this version could not use, kept until one can.
import { hash, now } from '../chance';
import { CONFIG } from '../config';
import { isRecord } from '../is-record';
import type { GameState } from '../records/state';
import type { BackupInfo } from '../save-api';
import { isMarker, parse, readLocal, removeLocal, type Stored, timeIn, warn, writeLocal } from './copies';
import { upgraded } from './migrations';

const PREFIX = `${CONFIG.SAVE_KEY.replace(/\.save$/, '')}.backup.`;
const USED = `${PREFIX}used`;
/** Copies that could not be used wait under these keys, without an end. */
const RESCUED = `${PREFIX}kept_`;
const LIFE = CONFIG.V12.backupDays * 86400000;
const DESK = 'desk';

const backupTime = (copy: Stored) => timeIn(copy.bkAt) || timeIn(copy.savedAt);

function describe(key: string, copy: Stored): BackupInfo {
  const at = backupTime(copy) || timeIn(copy.lastSeen);
  const robot = isRecord(copy.robot) ? copy.robot : {};
  return {
    key,
    at,
    until: (key.startsWith(RESCUED) ? now() : at) + LIFE,
    day: Number(copy.day) || 1,
    name: typeof robot.name === 'string' ? robot.name : null,
    coins: Number(copy.coins) || 0,
    ver: typeof copy.lastSeenVersion === 'string' ? copy.lastSeenVersion : null,
    src: key === DESK ? 'desk' : 'local',
  };
}

/** The shell's newest copy, unless it was brought back once already. */
function deskBackup(): Stored | undefined {
  try {
    const copy = parse(globalThis.QMDesk?.loadBackup?.());
    if (!copy || isMarker(copy) || !copy.robot) return undefined;
    return readLocal(USED) === String(backupTime(copy)) ? undefined : copy;
  } catch {
    return undefined;
  }
}

/** True when the shell took the text. */
function sendToDesk(text: string): boolean {
  const desk = globalThis.QMDesk;
  if (typeof desk?.saveBackup !== 'function') return false;
  try {
    return desk.saveBackup(text) !== false;
  } catch (error) {
    warn('desk backup', error);
    return false;
  }
}

const read = (key: string): Stored | undefined => (key === DESK ? undefined : parse(readLocal(key))) ?? deskBackup();

function localBackups(): BackupInfo[] {
  const found: BackupInfo[] = [];
  try {
    const keys = Array.from({ length: localStorage.length }, (_, i) => localStorage.key(i));
    for (const key of keys) {
      if (!key?.startsWith(PREFIX) || key === USED) continue;
      const copy = parse(localStorage.getItem(key), null);
      if (!copy) continue;
      const info = describe(key, copy);
      if (info.until < now()) removeLocal(key);
      else if (upgraded(copy)) found.push(info);
    }
  } catch (error) {
    warn('backups', error);
  }
  return found;
}

export function backups(): BackupInfo[] {
  const found = localBackups();
  const desk = found.length ? undefined : deskBackup();
  if (desk) {
    const info = describe(DESK, desk);
    if (info.until >= now()) found.push(info);
  }
  return found.sort((a, b) => b.at - a.at);
}

function freshKey(): string {
  const date = new Date(now());
  const two = (n: number) => String(n).padStart(2, '0');
  const day = [String(date.getFullYear()).padStart(4, '0'), two(date.getMonth() + 1), two(date.getDate())].join('-');
  let key = `${PREFIX}${day}_${two(date.getHours())}${two(date.getMinutes())}${two(date.getSeconds())}`;
  while (readLocal(key) !== null) key += '_';
  return key;
}

function storeLocally(text: string): string | undefined {
  const key = freshKey();
  return writeLocal(key, text, 'backup write failed') ? key : undefined;
}

/** Answers a key only when a copy really stands somewhere: the caller may then clear the game. */
export function backup(state: GameState | undefined, skipKey?: string): string | undefined {
  if (!state) return undefined;
  // The newest of all, also when the clock was set back: the oldest are dropped.
  const bkAt = Math.max(now(), ...backups().map((other) => other.at + 1));
  const text = JSON.stringify({ ...state, bkAt });
  const local = storeLocally(text);
  const atDesk = sendToDesk(text);
  const others = backups().filter(({ key }) => ![skipKey, local, DESK].includes(key) && !key.startsWith(RESCUED));
  // Whoever begins anew again and again doesn't lose the long life behind it: first days go first.
  others.sort((a, b) => Number(b.day > 1) - Number(a.day > 1));
  for (const old of others.slice(CONFIG.SAVES.backupKeep - (local ? 1 : 0))) removeLocal(old.key);
  return local ?? (atDesk ? DESK : undefined);
}

/** Puts aside a stored text that this version can't use, readable or not. True when it is safe to write over the original. */
export function rescue(text: string): boolean {
  // The same text always has the same key, so a start that fails again and again keeps one copy.
  return writeLocal(RESCUED + hash(text).toString(16), text, 'backup write failed') || sendToDesk(text);
}

export function peek(key: string): GameState | undefined {
  return read(key) as GameState | undefined;
}

/** Makes a backup the current game. A backup that this version can't load is refused and stays. */
export function restore(
  key: string,
  pre: GameState | undefined,
  savedAt: number,
  writeFile: (text: string) => void,
): boolean {
  const copy = pre ? { ...pre } : read(key);
  if (!copy || isMarker(copy) || !upgraded(structuredClone(copy))) return false;
  const used = String(backupTime(copy));
  delete copy.bkAt;
  // The freshest copy everywhere, so the next start picks it.
  copy.savedAt = savedAt;
  const text = JSON.stringify(copy);
  if (!writeLocal(CONFIG.SAVE_KEY, text, 'restore write failed')) return false;
  try {
    localStorage.setItem(USED, used);
  } catch {
    // Then the shell's copy is offered once more, which does no harm.
  }
  if (key !== DESK) removeLocal(key);
  writeFile(text);
  return true;
}
