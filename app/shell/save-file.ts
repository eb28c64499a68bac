// The saved game on disk: the current text, three older copies and a folder of backups. It never looks into the text,
// except to see, on reading, that it is whole. A text counts as written when the disk has it, so that a crash, a full
// disk or a power cut at any moment leaves the last good one.
import {
  closeSync,
  copyFileSync,
  existsSync,
  fsyncSync,
  mkdirSync,
  openSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  utimesSync,
  writeFileSync,
} from 'node:fs';
import { dirname, join } from 'node:path';

const ROTATE_MS = 600_000;
const BACKUPS = 5;

/** Makes a rename last through a power cut, where the system can do that for folders. */
function syncFolder(folder: string): void {
  try {
    const handle = openSync(folder, 'r');
    try {
      fsyncSync(handle);
    } finally {
      closeSync(handle);
    }
  } catch {
    // Windows keeps its folders itself.
  }
}

/** Puts a text in a file's place as a whole: written aside, flushed, then renamed over it. */
export function replaceFile(path: string, text: string, between?: () => void): void {
  const aside = `${path}.tmp`;
  writeFileSync(aside, text, { flush: true });
  between?.();
  renameSync(aside, path);
  syncFolder(dirname(path));
}

/** Moves the older copies on, at most once in ten minutes. The new copy is whole before any old one moves. */
function rotate(save: string): void {
  const copy = (n: number) => `${save}.bak${n}`;
  if (!existsSync(save)) return;
  // A copy from the future means that the clock was set back: then it says nothing about its age.
  if (existsSync(copy(1)) && Math.abs(Date.now() - statSync(copy(1)).mtimeMs) <= ROTATE_MS) return;
  const aside = `${copy(1)}.tmp`;
  copyFileSync(save, aside);
  // Some systems copy the time too; the age of a copy counts from now.
  utimesSync(aside, new Date(), new Date());
  if (existsSync(copy(2))) renameSync(copy(2), copy(3));
  if (existsSync(copy(1))) renameSync(copy(1), copy(2));
  renameSync(aside, copy(1));
}

const attempt = (work: () => void): boolean => {
  try {
    work();
    return true;
  } catch {
    return false;
  }
};

/** The first of these files that is there and undamaged. */
function firstWhole(paths: string[]): string | null {
  for (const path of paths) {
    try {
      const text = readFileSync(path, 'utf8');
      JSON.parse(text);
      return text;
    } catch {
      // The next older copy.
    }
  }
  return null;
}

export function saveFiles(folder: string) {
  const save = join(folder, 'save.json');
  const backups = join(folder, 'backups');
  const backupNames = () =>
    readdirSync(backups)
      .filter((name) => name.startsWith('save-'))
      .sort();

  /** Later than every backup that is there: the order of their names is their age, also after the clock was set back. */
  function nextTime(): Date {
    const [, day, hour, minute, rest] = /^save-(.+)T(..)-(..)-(..-...Z)\.json$/.exec(backupNames().at(-1) ?? '') ?? [];
    const newest = Date.parse(`${day}T${hour}:${minute}:${rest?.replace('-', '.')}`);
    return new Date(Math.max(Date.now(), newest + 1 || 0));
  }

  return {
    /** A failing copy never keeps the game itself from being saved. */
    write: (text: string) => attempt(() => replaceFile(save, text, () => attempt(() => rotate(save)))),

    /** The newest whole copy; `older` leaves out so many, for a page that could not play them. */
    read: (older = 0) => firstWhole([save, ...[1, 2, 3].map((n) => `${save}.bak${n}`)].slice(older)),

    writeBackup: (text: string) =>
      attempt(() => {
        mkdirSync(backups, { recursive: true });
        const name = `save-${nextTime().toISOString().replace(/[:.]/g, '-')}.json`;
        const aside = join(backups, 'writing.tmp');
        writeFileSync(aside, text, { flush: true });
        renameSync(aside, join(backups, name));
        syncFolder(backups);
        for (const old of backupNames().slice(0, -BACKUPS)) rmSync(join(backups, old));
      }),

    readBackup(): string | null {
      try {
        const newestFirst = backupNames().reverse();
        return firstWhole(newestFirst.map((name) => join(backups, name)));
      } catch {
        return null;
      }
    },
  };
}
