// A whole life of a hundred days: nothing fails, the letter comes, and no line of the journal shows a key or an empty place in any
// language, nor does a notice keep a word of the one before.
import { afterEach, expect, it, vi } from 'vitest';
import { rng, useSource } from '../../core/chance';
import { QM } from '../../core/qm';
import type { JournalEntry } from '../../core/records/state';
import '../../data/index';
import '../../text/index';
import { sim } from '../debug/simulation';
import { Game } from '../index';
import { state } from '../records';
import type * as Calls from '../shared/calls';
import { T, translated } from '../shared/texts';

const notices = vi.hoisted(() => new Map<string, () => string>());
vi.mock('../shared/calls', async (load) => {
  const calls = await load<typeof Calls>();
  const toast: typeof calls.toast = (key, vars) => void notices.set(key, () => calls.noticeText(key, vars));
  return { ...calls, toast, toastMinor: toast };
});

afterEach(() => vi.restoreAllMocks());

const LANGUAGES = ['en', 'ru', 'ja', 'zh', 'de'] as const;

it('reaches the letter, and reading it opens the second chapter', () => {
  const failures = vi.spyOn(console, 'error');
  let wall = new Date(2026, 3, 10, 6).getTime();
  useSource({ now: () => wall, rnd: rng(3) });
  Game.load();
  const told = new Map<string, JournalEntry>();
  let last = 0;
  const trips = { promised: 0, earned: 0 };
  let promise = 0;
  sim(103, () => {
    wall += 15_000;
    for (const entry of state.journal) {
      if (entry.id <= last) break;
      told.set(`${entry.key}${JSON.stringify(entry.vars)}`, entry);
      if (entry.key !== 'j.tripRes') continue;
      trips.earned += entry.vars!.coins as number;
      trips.promised += promise;
    }
    last = state.jid;
    promise = state.trip?.goal?.coins ?? promise;
  });
  expect(failures).not.toHaveBeenCalled();
  expect(state.v11.d100).toEqual({ day: 100, st: 'letter' });
  expect(state.coins).toBeLessThan(12_000);
  expect(Math.abs(trips.earned / trips.promised - 1)).toBeLessThan(0.15);

  const ours = [...told.values()].filter(({ key }) => /^j1[13]\./.test(key));
  expect(new Set(ours.map(({ key }) => key)).size).toBeGreaterThan(15);
  const broken: string[] = [];
  for (const lang of LANGUAGES) {
    QM.lang = lang;
    for (const { key, vars } of ours) {
      const text = T(key, translated(vars));
      if (text === key || /[{}@]|\b(j1\d|v\d\d|town|legend|eki)\.\w/.test(text)) broken.push(`${lang} ${key}: ${text}`);
    }
  }
  expect(broken).toEqual([]);

  QM.lang = 'ru';
  notices.delete('v13.toast.radio');
  expect(notices.size).toBeGreaterThan(15);
  expect([...notices.values()].map((text) => text()).filter((text) => /[a-z]{2}/i.test(text))).toEqual([]);
  QM.lang = 'en';

  Game.letterDone();
  expect(Game.ch2Info()).toMatchObject({ st: 'build', p: 0 });
});
