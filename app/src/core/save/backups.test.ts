// Games put aside and brought back, and games that travel as text.
import { afterEach, describe, expect, it, vi } from 'vitest';
import { createSaveStore } from './store';
import { freshPage, game } from './testing';

const DAY = 86_400_000;
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

describe('backups', () => {
  it('keeps the three newest, with keys of their own even within one second', () => {
    freshPage(false);
    const store = createSaveStore();
    const keys = [1, 2, 3, 4].map((coins) => store.backup(game({ coins })));
    expect(keys.slice(0, 2)).toEqual(['quenmoor.backup.2026-05-01_120000', 'quenmoor.backup.2026-05-01_120000_']);
    expect(store.backups()).toHaveLength(3);
  });

  it('keeps a long life, however often a new one is begun and left on its first day', () => {
    freshPage(false);
    const store = createSaveStore();
    for (const day of [90, 1, 1, 1, 1, 1]) store.backup(game({ day }));
    expect(store.backups().map(({ day }) => day)).toEqual([1, 1, 90]);
  });

  it('never drops the one just made, also after the clock was set back', () => {
    freshPage(false);
    const store = createSaveStore();
    for (const coins of [1, 2, 3]) store.backup(game({ coins }));
    vi.setSystemTime(new Date(2001, 0, 1));
    store.backup(game({ coins: 4 }));
    expect(store.backups().map(({ coins }) => coins)).toEqual([4, 3, 2]);
  });

  it.each([
    ['nothing in a full browser', false, true, undefined],
    ['the shell when only the shell took it', true, true, 'desk'],
    ['nothing when both refused', true, false, undefined],
  ])('answers with %s', (_, withShell, works, answer) => {
    const { storage, kept } = freshPage(withShell);
    storage.full = true;
    kept.works = works;
    expect(createSaveStore().backup(game())).toBe(answer);
  });

  it('forgets a backup after a week, not earlier', () => {
    const { storage } = freshPage(false);
    const store = createSaveStore();
    store.backup(game());
    vi.advanceTimersByTime(7 * DAY);
    expect(store.backups()).toMatchObject([{ day: 3, name: 'Mio', coins: 5, src: 'local' }]);
    vi.advanceTimersByTime(1);
    expect(store.backups()).toEqual([]);
    expect(storage.length).toBe(0);
  });

  it('brings the chosen game back as the newest copy everywhere', () => {
    const { kept } = freshPage(true);
    const store = createSaveStore();
    const old = store.backup(game({ coins: 1 }))!;
    vi.advanceTimersByTime(1000);
    store.save(game({ coins: 2 }));
    for (const coins of [3, 4, 5]) store.backup(game({ coins }), old);
    expect(store.restore(old)).toBe(true);
    expect(store.load()?.coins).toBe(1);
    expect(kept.file).toContain('"coins":1');
    expect(store.backups().map((b) => b.coins)).not.toContain(1);
  });

  it("offers the shell's copy once when the page's storage was lost", () => {
    const { storage } = freshPage(true);
    const store = createSaveStore();
    store.backup(game());
    storage.items.clear();
    expect(store.backups()).toMatchObject([{ key: 'desk', src: 'desk' }]);
    storage.full = true;
    expect(store.restore('desk')).toBe(false);
    storage.full = false;
    expect(store.backups()).toHaveLength(1);
    expect(store.restore('desk')).toBe(true);
    expect(store.backups()).toEqual([]);
  });
});

describe('export code', () => {
  const store = createSaveStore();
  const code = store.exportCode(game({ phrase: 'Привет, 世界 🚃', robot: { name: 'ミオ' } }));

  it('carries the whole game, also broken over lines and without its first letters', () => {
    const back = store.importCode(code);
    expect(back).toMatchObject({ phrase: 'Привет, 世界 🚃', robot: { name: 'ミオ' }, coins: 5 });
    expect(store.importCode(` ${code.replace(/(.{20})/g, '$1\n ')}`)).toEqual(back);
    expect(store.importCode(code.slice(4))).toEqual(back);
  });

  const packed = (value: unknown) => `QM1.${btoa(JSON.stringify(value))}`;
  it.each([
    ['a cut code', code.slice(0, -30)],
    ['other letters in front', code.replace('QM1.', 'qm1.')],
    ['no code', ''],
    ['no JSON', btoa('hello')],
    ['a robot that is a number', packed({ v: 7, day: 1, res: {}, robot: 1 })],
    ['no stores', packed({ v: 7, day: 1, robot: {} })],
    ['no day', packed({ v: 7, day: '1', robot: {}, res: {} })],
    ['a list for settings', packed({ v: 7, day: 1, robot: {}, res: {}, settings: [] })],
  ])('refuses %s', (_, bad) => {
    expect(store.importCode(bad)).toBeUndefined();
  });
});
