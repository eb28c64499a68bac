// A page's storage and a desktop shell in memory, for tests of the save store.
import { vi } from 'vitest';

class MemoryStorage {
  items = new Map<string, string>();
  full = false;
  get length() {
    return this.items.size;
  }
  key = (i: number) => [...this.items.keys()][i] ?? null;
  getItem = (key: string) => this.items.get(key) ?? null;
  removeItem = (key: string) => void this.items.delete(key);
  setItem(key: string, text: string) {
    if (this.full) throw new Error('QuotaExceededError');
    this.items.set(key, text);
  }
}

/** A shell with a save file, a backup and a cloud copy that tests can look into and break. */
function fakeShell() {
  const kept = {
    file: null as string | null,
    /** What the shell has from before its newest file. */
    olderFiles: [] as string[],
    backup: null as string | null,
    cloud: null as string | null,
    works: true,
  };
  const put = (place: 'file' | 'backup' | 'cloud') =>
    vi.fn((text: string) => {
      if (kept.works) kept[place] = text;
      return kept.works;
    });
  const bridge = {
    saveFile: put('file'),
    loadFile: (older = 0) => [kept.file, ...kept.olderFiles][older] ?? null,
    saveBackup: put('backup'),
    loadBackup: () => kept.backup,
    steam: {
      available: true,
      appId: 1,
      setAchievement: () => true,
      cloudSave: put('cloud'),
      cloudLoad: () => kept.cloud,
    },
  };
  return { kept, bridge };
}

/** Fresh storage, shell and clock; the shell is only there when asked for. */
export function freshPage(withShell: boolean) {
  vi.useFakeTimers({ now: new Date(2026, 4, 1, 12, 0, 0) });
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const storage = new MemoryStorage();
  vi.stubGlobal('localStorage', storage);
  const shell = fakeShell();
  vi.stubGlobal('QMDesk', withShell ? shell.bridge : undefined);
  return { storage, ...shell };
}

export const game = (more: object = {}) =>
  ({ v: 7, day: 3, coins: 5, res: {}, robot: { name: 'Mio' }, ...more }) as never;
