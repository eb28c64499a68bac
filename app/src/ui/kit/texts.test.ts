import { afterEach, beforeEach, expect, it } from 'vitest';
import '../../data';
import { QM } from '../../core/qm';
import type { JournalEntry } from '../../core/records/state';
import '../../text';
import { sceneSteps, stepWait } from '../dialogue/scene-steps';
import { inOrder } from './dom';
import { comma, jtext, labelled, moodWord, quote, sentences } from './game';
import { emoOf } from './portrait';
import { etaTxt, goalLine } from './trip-text';

const shipped = { texts: QM.TEXTS, lang: QM.lang };
let robot = 'Bolt';

beforeEach(() => {
  robot = 'Bolt';
  QM.lang = 'en';
  QM.TEXTS = {
    en: {
      title: 'Quenmoor',
      'ui.ok': 'OK',
      'j.named': 'Named {name}',
      'j.buy': '{name} bought {item} in {town}',
      'town.kyoto': 'Kyoto',
      'p.granny.name': 'Hana',
      'scene.chose': '{name} chose — {why}',
      'v15.eta': '~{n} min',
      'v15.etaSoon': 'soon',
    },
  };
  QM.Game = { robotName: () => robot, itemName: (id: string) => `<${id}>`, state: { phrase: '' } } as never;
});
afterEach(() => {
  QM.TEXTS = shipped.texts;
  QM.lang = shipped.lang;
  QM.Game = undefined;
});

it('fills journal lines with texts and goods, but takes no name for a reference', () => {
  const vars = { name: '@p.granny.name', item: '@item.mod_broom', town: '@town.kyoto' };
  expect(jtext({ key: 'j.buy', vars })).toBe('Hana bought <mod_broom> in Kyoto');
  const task = `@j.buy {"name":"@p.granny.name","item":"rice","town":"@town.kyoto"}`;
  expect(jtext({ key: 'j.named', vars: { name: task } })).toBe('Named Hana bought rice in Kyoto');
  for (robot of ['@title', '@ui.ok', '<b>'])
    expect(jtext({ key: 'j.named', vars: { name: robot } })).toBe(`Named ${robot}`);
});

it('keeps the words around a name in order that is written from right to left', () => {
  robot = 'مولي 2';
  expect(inOrder('مولي 2 took the tip')).toBe('\u2068مولي 2\u2069 took the tip');
});

it.each([
  [0.46, 'great'],
  [0.45, 'good'],
  [-0.25, 'low'],
  [-0.6, 'bad'],
])('calls a mood of %d %s', (mood, word) => expect(moodWord(mood)).toBe(`mood.${word}`));

it.each([
  ['de', 'a: b, c. d'],
  ['ja', 'a：b、c.d'],
  ['zh', 'a：b、c.d'],
] as const)('joins words with the signs of %s', (lang, joined) => {
  QM.lang = lang;
  expect(sentences(`${labelled('a', ['b', 'c'].join(comma()))}.`, 'd')).toBe(joined);
});

it.each([
  ['ru', 'Не знаю.', '«Не знаю»'],
  ['ru', 'Ну...', '«Ну...»'],
  ['ja', '知らない。', '「知らない」'],
  ['de', 'Keine Ahnung.', '„Keine Ahnung.“'],
] as const)('quotes as one does in %s', (lang, text, quoted) => {
  QM.lang = lang;
  expect(quote(text)).toBe(quoted);
});

it('tells a trip in a few signs', () => {
  expect(goalLine({ goal: { pax: 3, cargo: 2, coins: 0 } })).toBe('🧳\u202f3 📦\u202f2');
  expect(goalLine({ goal: { pax: 0, cargo: 2, coins: 120 } })).toBe('📦\u202f2 · ~120\u00a0🪙');
  expect(goalLine({ goal: null })).toBe('');
  expect([20, 60, 61, 610, 0].map((eta) => etaTxt({ id: 'ride', eta }))).toEqual([
    'soon',
    'soon',
    '~2 min',
    '~11 min',
    '',
  ]);
  expect(etaTxt({ id: 'rideView', eta: 50 })).toBe('');
});

const scene = (x: object) => sceneSteps({ x } as unknown as JournalEntry);

it('plays an encounter as lines, choice, answer and gains', () => {
  const met = { pid: 'granny', lines: ['a', 'b'], ch: 'c', why: 'kind', rep: 'd' };
  const steps = scene({ ...met, got: { herb: 2, wood: 0, coin: -3 }, trust: 1 });
  expect(steps.map(({ who }) => who)).toEqual(['granny', 'granny', 'robot', 'granny', 'robot']);
  expect(steps[2]).toMatchObject({ text: '“c”', note: 'Bolt chose — why.kind' });
  expect(steps[4]).toMatchObject({ text: 'scene.done', chips: ['+2 🌿', '-3 🪙', '+1 💜'] });
  expect(scene({ ...met, got: {} })).toHaveLength(4);
  expect(scene({ ...met, after: 'e' })[4].chips).toEqual([]);
});

it('plays a chat without a row of gains where there are none', () => {
  const steps = scene({ pid: 'granny', talk: true, lines: ['a'], rr: 'r', got: {} });
  expect(steps).toHaveLength(2);
  expect(steps[1].chips).toBeUndefined();
});

it('gives a step time to be read', () => {
  const text = 'x'.repeat(92);
  expect(stepWait({ who: '', name: '', text })).toBeCloseTo(4.6);
  expect(stepWait({ who: '', name: '', text: '', note: 'n' })).toBeCloseTo(2.6);
  expect(stepWait({ who: '', name: '', text: '', chips: [] })).toBeCloseTo(2.4);
});

it('has a sign for whoever may come in the night', () => {
  const signs = Object.keys(QM.DATA.yokai).map(emoOf);
  expect(signs).not.toContain('?');
});
