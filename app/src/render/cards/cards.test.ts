// The facts and layouts of the cards; what they look like is checked on contact sheets, and that they are painted at all in the page.
import { describe, expect, it } from 'vitest';
import { asPage } from './card';
import { gridOf } from './collection';
import { cLang, fmt, grp } from './context';
import type { CardData } from './data';
import { dayText, diaryEvents, serialOf, statsOf } from './facts';
import { heartsOf } from './friend';
import { CT } from './labels';
import { traitsOf } from './passport';
import { placeName } from './place-names';
import { overlap, projection } from './route-map';
import { brokenOff, fitted } from './signs';

it.each([
  [1234, '1\u2009234'],
  [999.4, '999'],
  [1_000_000, '1\u2009000\u2009000'],
  ['no number', '0'],
])('groups the digits of %s', (value, text) => expect(grp(value)).toBe(text));

it('fills the placeholders that have a value', () => {
  // A 0 must not be taken for a missing value, which would leave `{a}` standing.
  expect([fmt('Week {n}', {}), fmt('{a} / {b}', { a: 0, b: 2 })]).toEqual(['Week {n}', '0 / 2']);
});

it.each([
  ['zh-TW', 'zh'],
  ['pt', 'en'],
])('prints labels for %s in %s', (lang, card) => expect(cLang({ lang })).toBe(card));

it.each([
  ['en', 'Day 12'],
  ['ja', '12日目'],
  ['zh', '第12天'],
] as const)('names the day in %s', (lg, text) => expect(dayText({ lg, L: CT[lg] }, 12)).toBe(text));

it('takes the name that comes with a place, unless it is only the id', () => {
  // `Kyoto` differs from the id only in its capital, so the Japanese name is looked up, while `都`
  // is a name of its own and stays. With no name given, the English one reads like the id with a
  // space for the underscore.
  expect([placeName('ja', 'kyoto', 'Kyoto'), placeName('ja', 'kyoto', '都'), placeName('en', 'tamago_meshi')]).toEqual([
    '京都',
    '都',
    'Tamago meshi',
  ]);
});

// The order isn't that of the text: `Regen` stands before `Zug`, yet the train comes first. A page
// with none of the known topics gets the train.
it.each([
  [['Tea in the rain with a friend'], ['cup', 'rain', 'heart']],
  [['Three trains today'], ['train']],
  [['Nothing at all'], ['train']],
  [['Regen, und der Zug kam doch'], ['train', 'rain']],
])('draws what a page speaks of: %s', (lines, events) => expect(diaryEvents(lines)).toEqual(events));

describe('cutting', () => {
  // Counts what a reader sees as one sign: the astronaut is one here, but five UTF-16 units in the
  // string.
  const room = (most: number) => (text: string) => [...new Intl.Segmenter().segment(text)].length <= most;
  it('never splits an emoji', () => {
    expect(fitted('ab👩‍🚀👨‍👩‍👧', room(4))).toBe('ab👩‍🚀👨‍👩‍👧');
    // The ellipsis takes up room itself, so three places hold `ab` and no emoji.
    expect(fitted('ab👩‍🚀👨‍👩‍👧', room(3))).toBe('ab…');
    expect(brokenOff('tea 👩‍🚀')).toBe('tea…');
  });
  it('keeps the first sign, however little room there is', () => expect(fitted('wide', () => false)).toBe('w…'));
});

it('gives the same robot the same number', () => {
  // The number is pinned, since another way of computing it would give the same robot a new one.
  expect([serialOf({}), serialOf({ serial: 'A1' })]).toEqual(['QM-10665', 'A1']);
  expect(serialOf({ name: 'Bolt', robot: { parts: { head: 'tv' } } })).toMatch(/^QM-\d{5}$/);
});

it('prints four figures at most, and a zero like any other', () => {
  const labels = (d: CardData) => statsOf({ d, L: CT.en }).map(({ label, value }) => `${value} ${label}`);
  // Empty photos give no figure while 0 trips do, and trips lead although `pax` is given first.
  expect(labels({ pax: 12, trips: 0, photos: [] })).toEqual(['0 trips', '12 passengers']);
  expect(labels({ stats: Array.from({ length: 6 }, (_, value) => ({ label: 'x', value })) })).toHaveLength(4);
});

it('shows the dreamer only where he is known', () => {
  // The value is the axis over 100 with its sign turned: 40 gives -0.4. Kind and brave show even
  // when they are missing; dream needs a value, and 0 is one.
  const gauges = (axes: CardData['axes']) => traitsOf({ d: { axes }, lg: 'en' }).map(({ l, v }) => [l, v]);
  expect(gauges({ kind: 40, brave: -20 })).toEqual([
    ['Kind', -0.4],
    ['Brave', 0.2],
  ]);
  expect(gauges({ dream: 0 })).toHaveLength(3);
});

it('turns the note into a page whose date names the day once', () => {
  const note = { text: 'Tea.', dateText: 'Day 3', day: 3 };
  expect(asPage(note)).toMatchObject({ lines: ['Tea.'], date: 'Day 3' });
  // The day goes from the copy only; the caller's note keeps its 3.
  expect([asPage(note).day, note.day]).toEqual([undefined, 3]);
});

// The three points lie on 1 + 4 × bond, so even a bond of 0 has a heart.
it.each([
  [0, 1],
  [0.5, 3],
  [1, 5],
])('a friendship of %f has %i hearts', (bond, n) => expect(heartsOf(bond)).toBe(n));

it.each([
  ['wide', 400, 210, [56, 60], 23, 6, 12],
  ['square', 360, 360, [64, 56], 30, 5, 25],
] as const)('a %s sheet shows as many pieces as fit', (_format, W, H, cell, pieces, columns, shown) => {
  // Both sheets show whole rows and leave the rest out: two rows of 6 from 23 pieces, five of 5
  // from 30.
  expect(gridOf({ W, H }, cell, pieces)).toMatchObject({ columns, shown });
});

it('fits the towns of a week into the map, north above south', () => {
  const box = [262, 36, 126, 132] as const;
  // Longitude comes first, then latitude.
  const [hiroshima, kanazawa] = [
    [132.46, 34.39],
    [136.65, 36.56],
  ] as const;
  const project = projection(box, [hiroshima, kanazawa, [138.2, 35.9]]);
  const [a, b] = [project(hiroshima), project(kanazawa)];
  // East lies to the right, and as `y` grows downwards the northern town has the smaller one.
  expect(b[0] > a[0] && b[1] < a[1]).toBe(true);
  for (const [x, y] of [a, b]) expect(overlap([x, y, 1, 1], box)).toBe(true);
});
