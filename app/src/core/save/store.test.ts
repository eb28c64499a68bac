// Where copies go, when, and which one wins.
import { afterEach, describe, expect, it, vi } from 'vitest';
import { createSaveStore } from './store';
import { freshPage, game } from './testing';

const KEY = 'quenmoor.save';
const text = (more: object) => JSON.stringify(game(more));
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

describe('saving', () => {
  it('writes every save to the page, and the newest one to the file when its period is over', () => {
    const { bridge, kept, storage } = freshPage(true);
    const store = createSaveStore();
    expect(store.save(game({ coins: 1 }))).toBe(true);
    expect([kept.file, kept.cloud]).toEqual([storage.getItem(KEY), storage.getItem(KEY)]);
    vi.advanceTimersByTime(10_000);
    store.save(game({ coins: 2 }));
    vi.advanceTimersByTime(10_000);
    store.save(game({ coins: 3 }));
    expect(bridge.saveFile).toHaveBeenCalledTimes(1);
    vi.advanceTimersByTime(10_000);
    expect(bridge.saveFile).toHaveBeenCalledTimes(2);
    expect(kept.file).toContain('"coins":3');
    expect(kept.cloud).toContain('"coins":1');
    store.flush();
    expect(kept.cloud).toContain('"coins":3');
    store.flush();
    expect([bridge.saveFile, bridge.steam.cloudSave].map((f) => f.mock.calls.length)).toEqual([2, 2]);
  });

  it('gives a save shortly before the period ends a whole second', () => {
    const { bridge } = freshPage(true);
    const store = createSaveStore();
    store.save(game());
    vi.advanceTimersByTime(29_500);
    store.save(game());
    vi.advanceTimersByTime(999);
    expect(bridge.saveFile).toHaveBeenCalledTimes(1);
    vi.advanceTimersByTime(1);
    expect(bridge.saveFile).toHaveBeenCalledTimes(2);
  });

  it('drops a waiting cloud text when the player turns the cloud copy off', () => {
    const { bridge } = freshPage(true);
    const store = createSaveStore();
    store.save(game());
    store.save(game({ coins: 9 }));
    store.save(game({ settings: { cloud: false } }));
    store.flush();
    expect(bridge.steam.cloudSave).toHaveBeenCalledTimes(1);
  });

  it('takes the room of older pictures when storage is full', () => {
    const { storage } = freshPage(false);
    const photos = (...ids: number[]) =>
      JSON.stringify({ ...Object.fromEntries(ids.map((id) => [id, 'x'])), game: '1' });
    storage.setItem(`${KEY}.photos`, photos(7, 8, 9, 10));
    const { setItem } = storage;
    storage.setItem = (key, value) => {
      if (key === KEY && storage.getItem(`${KEY}.photos`)!.includes('"8"')) throw new Error('QuotaExceededError');
      setItem.call(storage, key, value);
    };
    expect(createSaveStore().save(game())).toBe(true);
    expect(storage.getItem(`${KEY}.photos`)).toBe(photos(10));
  });

  it('answers honestly when storage is full', () => {
    const { storage, kept } = freshPage(true);
    storage.full = true;
    expect(createSaveStore().save(game())).toBe(true);
    kept.works = false;
    expect(createSaveStore().save(game())).toBe(false);
  });

  it('knows that the file fails, as on a full disk, while the page still takes every save', () => {
    const { kept } = freshPage(true);
    const store = createSaveStore();
    const later = (works: boolean) => {
      kept.works = works;
      vi.advanceTimersByTime(30_000);
      return [store.save(game()), store.unsaved()];
    };
    expect([later(true), later(false), later(true)]).toEqual([
      [true, false],
      [true, true],
      [true, false],
    ]);
  });
});

describe('loading', () => {
  // Save times of the page's copy, the file and the cloud; null is a missing copy.
  it.each([
    ['the file on a tie', 5000, 5000, null, 'file'],
    ['the newer page copy', 5001, 5000, null, 'local'],
    ['the page copy alone', 5000, null, null, 'local'],
    ['no cloud copy that is newer by a second', 5000, null, 6000, 'local'],
    ['a cloud copy that is newer by more', 5000, null, 6001, 'cloud'],
    ['the cloud copy alone', null, null, 1000, 'cloud'],
  ])('takes %s', (_, local, file, cloud, winner) => {
    const { storage, kept } = freshPage(true);
    const copy = (savedAt: number | null, phrase: string) => (savedAt === null ? null : text({ savedAt, phrase }));
    if (local) storage.setItem(KEY, copy(local, 'local')!);
    Object.assign(kept, { file: copy(file, 'file'), cloud: copy(cloud, 'cloud') });
    expect(createSaveStore().load()?.phrase).toBe(winner);
  });

  it.each([
    ['days that the cloud lacks', { gt: 9000 }, 1],
    ['another game', { created: 2 }, 1],
    ['nothing that the cloud has as well', {}, 0],
  ])('keeps %s when the cloud copy wins', (_, own, kept) => {
    const shared = { created: 1, gt: 5000 };
    const { storage, kept: desk } = freshPage(true);
    storage.setItem(KEY, text({ ...shared, ...own, savedAt: 1000, coins: 42 }));
    desk.cloud = text({ ...shared, savedAt: 90_000 });
    const store = createSaveStore();
    expect(store.load()?.coins).toBe(5);
    expect(store.backups().filter(({ coins }) => coins === 42)).toHaveLength(kept);
  });

  it('finds the older files when nothing else is left, and gives a damaged time no say', () => {
    const { storage, kept } = freshPage(true);
    Object.assign(kept, { file: 'null', olderFiles: [text({ savedAt: 1000, coins: 42 })] });
    expect(createSaveStore().load()?.coins).toBe(42);
    storage.setItem(KEY, text({ savedAt: 2000, coins: 43 }));
    kept.file = text({ savedAt: 1e300 });
    expect(createSaveStore().load()?.coins).toBe(43);
  });

  it('never reads the cloud for a game that has it turned off', () => {
    const { storage, kept } = freshPage(true);
    storage.setItem(KEY, text({ savedAt: 1000, settings: { cloud: false } }));
    kept.cloud = text({ savedAt: 90_000, coins: 99 });
    expect(createSaveStore().load()?.coins).toBe(5);
  });

  it('finds no game after a new one began, in any place', () => {
    const { kept } = freshPage(true);
    const store = createSaveStore();
    store.save(game());
    vi.advanceTimersByTime(2000);
    store.clear();
    expect(store.load()).toBeUndefined();
    expect(JSON.parse(kept.file!).reset).toBe(1);
  });

  it.each([
    ['damaged text', '{"v":7,"day":'],
    ['a version without a way up', text({ v: 2.5, savedAt: 9000 })],
    ['a robot that is no record', text({ robot: 1, savedAt: 9000 })],
  ])('keeps %s as it was and plays the next copy', (_, broken) => {
    const { storage, kept } = freshPage(true);
    storage.setItem(KEY, broken);
    kept.file = text({ savedAt: 1000, coins: 77 });
    const store = createSaveStore();
    const loaded = store.load();
    expect(loaded?.coins).toBe(77);
    store.save(loaded);
    expect([...storage.items.values()]).toContain(broken);
    expect(store.backups()).toEqual([]);
  });

  it.each([{ settings: 'x' }, { robot: 7 }, { journal: {} }])(
    'gives the last copy there is, though it holds %j',
    (bad) => {
      const { storage } = freshPage(false);
      storage.setItem(KEY, text({ ...bad, created: 1, coins: 77 }));
      expect(createSaveStore().load()).toMatchObject({ ...bad, coins: 77 });
    },
  );

  it('gives the next copy when a game could not be played, down to the older files, and keeps each', () => {
    const { storage, kept } = freshPage(true);
    const copies = [4, 3, 2, 1].map((n) => text({ savedAt: n * 1000, coins: n }));
    storage.setItem(KEY, copies[0]);
    Object.assign(kept, { file: copies[0], cloud: copies[2], olderFiles: [copies[1], '{"half":', copies[3]] });
    const store = createSaveStore();
    const coins = [1, 2, 3, 4, 5].map(() => {
      const found = store.load()?.coins;
      store.refuse();
      return found;
    });
    expect(coins).toEqual([4, 3, 2, 1, undefined]);
    store.save(game());
    expect([...storage.items.values()]).toEqual(expect.arrayContaining(copies));
  });

  it('finds the newest game after the clock was set back, whatever could not be written since', () => {
    const { kept } = freshPage(true);
    createSaveStore().save(game({ coins: 1 }));
    vi.setSystemTime(Date.now() - 3_600_000);
    kept.works = false;
    const store = createSaveStore();
    store.load();
    store.save(game({ coins: 2 }));
    vi.advanceTimersByTime(5000);
    store.save(game({ coins: 3 }));
    expect(createSaveStore().load()?.coins).toBe(3);
  });

  it('writes nothing over a copy that it could neither use nor keep', () => {
    const { storage } = freshPage(false);
    const broken = text({ v: 2.5 });
    storage.setItem(KEY, broken);
    storage.full = true;
    const store = createSaveStore();
    expect(store.load()).toBeUndefined();
    expect(store.save(game())).toBe(false);
    expect(storage.getItem(KEY)).toBe(broken);
    storage.full = false;
    expect(store.save(game())).toBe(true);
    expect([...storage.items.values()]).toContain(broken);
  });
});
