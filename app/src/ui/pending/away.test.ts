import { expect, it } from 'vitest';
import '../../data';
import { QM } from '../../core/qm';
import type { JournalEntry } from '../../core/records/state';
import { awayLines, coinLine, durText } from './away';
import { awayAgg, awayHero } from './away-sum';

const PRICE: Record<string, number> = { cheap: 10, dear: 40, same: 40 };

QM.t = (key, vars) => `${key}${vars ? JSON.stringify(vars) : ''}`;
QM.Game = {
  robotName: () => 'Bolt',
  itemName: (id: string) => id,
  shopItem: (id: string) => (PRICE[id] ? { kind: 'decor', decor: 'bonsai', price: PRICE[id] } : null),
} as never;

/** Entries as the journal keeps them, the newest first. */
const agg = (...entries: [type: string, x?: object, key?: string][]) =>
  awayAgg(
    entries.map(([type, x, key]) => ({ type, x, key: key ?? `j.${type}`, icon: type, vars: null }) as JournalEntry),
  );
const buy = (id: string): [string, object] => ['buy', { id }];

it.each([
  ['nothing', agg(['weather']), 'quiet', 'r-common'],
  ['a tier before a big city', agg(['town', { town: 'tokyo' }], ['tier', { tier: 2 }]), 'tier', 'r-gold'],
  ['a big city before an award', agg(['ach', { id: 'a' }], ['town', { town: 'tokyo' }]), 'town', 'r-gold'],
  ['an arc before a purchase', agg(buy('dear'), ['scene', { pid: 'granny', sc: 'a1', ch: 'c' }]), 'arc', 'r-rare'],
  ['a first meeting is no arc', agg(['scene', { pid: 'granny', sc: 'meet' }]), 'quiet', 'r-common'],
  ['a small purchase', agg(buy('cheap')), 'buy', 'r-rare'],
  ['a breakdown before a good night', agg(['night', { rank: 'S' }], ['break']), 'break', 'r-bad'],
])('puts on top: %s', (_, sum, kind, cls) => expect(awayHero(sum)).toMatchObject({ kind, cls }));

it('shows the dearest and newest purchase on top and lists the others', () => {
  const sum = agg(buy('same'), buy('cheap'), buy('dear'));
  const hero = awayHero(sum);
  expect(hero).toMatchObject({ item: { id: 'same' }, icon: '🌳' });
  expect(awayLines(sum, hero)).toEqual([['🛍️', 'away.g.buy', 'cheap, dear']]);
  const one = agg(buy('dear'));
  expect(awayLines(one, awayHero(one))).toEqual([]);
});

it('names small things as the journal does, and leaves out what has no name', () => {
  const lantern = { type: 'buy', x: { id: 'lantern' }, key: 'j.buy', vars: { item: '@cosy.lantern' } };
  const sum = awayAgg([lantern, { ...lantern, x: { id: 'pack1' }, vars: { cap: 8 } }] as never);
  expect(sum.buys).toEqual([{ id: 'lantern', name: 'cosy.lantern' }]);
});

it('adds up trips, nights and finds, in six lines at most', () => {
  const sum = agg(
    ['trip', { tips: 5, town: 'kyoto' }, 'j.rideTips'],
    ['trip', { tips: 2, town: 'kyoto' }, 'j.tip'],
    ['night', { rank: 'B', yokai: ['kappa'] }],
    ['night', { yokai: ['kappa', 'tengu'] }],
    ['gather', { got: { wood: 2 } }],
    ['gather', { got: { wood: 3, herb: 0 } }],
    ['photo'],
    buy('cheap'),
    buy('dear'),
    ['scene', { pid: 'granny', sc: 'again' }],
    ['break'],
  );
  expect(sum).toMatchObject({ coins: 7, tips: 7, trips: 1, photos: 1 });
  const lines = awayLines(sum, awayHero(sum));
  expect(lines.map(([icon]) => icon)).toEqual(['🪙', '🚂', '🛍️', '🧳', '🌙', '🌾']);
  expect(lines[4]).toEqual(['🌙', 'away.g.night ×2', 'away.g.nightV{"rank":"🌙, B","n":3}']);
  expect(lines[5][2]).toMatch(/^\D+5$/);
});

it.each([
  ['earned more than the journal knows', 10, 100, 150, '{"a":50,"b":0}'],
  ['spent', 30, 100, 90, '{"a":30,"b":40}'],
])('settles the purse: %s', (_, coins, c0, c1, told) => {
  expect(coinLine({ coins, tips: 0 }, c0, c1)?.[2]).toBe(`away.g.netV${told}`);
});

it('leaves out an untouched purse', () => {
  expect(coinLine({ coins: 0, tips: 0 }, 5, 5)).toBeNull();
  expect(coinLine({ coins: 0, tips: 0 })).toBeNull();
});

it.each([
  [59.4, 'ui.min{"m":59}'],
  [59.6, 'ui.hm{"h":1,"m":0}'],
  [50 * 60 + 5, 'ui.hm{"h":50,"m":5}'],
])('writes %d minutes away', (minutes, said) => expect(durText(minutes * 60000)).toBe(said));
