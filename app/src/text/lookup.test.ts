/*
 * Checks how `t` chooses and fills a text and how `systemLanguage` picks a language, then inspects
 * the real tables. Both functions read `QM.lang`, `QM.TEXTS` and `QM.Game` at the moment of the
 * call, so the hooks steer them by plain assignment. One state outlives the hooks: the map of
 * small name forms in lookup.ts, which `t` fills when a name is looked up.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { QM } from '../core/qm';
import type { LanguageId, TextValues } from './api';
import './index';
import { systemLanguage } from './lookup';

/**
 * Taken while the module loads, before a hook replaces `QM.TEXTS`; the last group needs these real
 * tables.
 */
const shipped = QM.TEXTS;
/** The texts of these tests are their own. */
const t = (key: string, vars?: TextValues | null) => QM.t(key, vars);

beforeEach(() => {
  QM.lang = 'ru';
  // Built anew for each test, since tests overwrite whole languages in it. `de` exists but is
  // empty, while `ja` is absent, and `systemLanguage` accepts only the first kind.
  QM.TEXTS = {
    en: {
      'ui.dayShort': 'Day {n}',
      'only.en': 'English only',
      shot: 'A shot',
      greet: 'Hello, {name}!',
      odd: '{ n } {} {é} {n}',
    },
    ru: { 'ui.dayShort': 'День {n}', shot: ' ' },
    de: {},
  };
});
afterEach(() => {
  QM.TEXTS = shipped;
  // A robot left behind would fill `{name}` in a later test that expects the braces to stay.
  QM.Game = undefined;
  vi.unstubAllGlobals();
});

describe('lookup', () => {
  // The dollar signs survive because `fill` replaces through a function, whose result is not read
  // as a pattern. `{ n }`, `{}` and `{é}` stay because a placeholder is one or more ASCII word
  // characters between braces.
  it.each<[string, string, TextValues | null | undefined, string]>([
    ['the current language', 'ui.dayShort', { n: 5 }, 'День 5'],
    ['English where it has none', 'only.en', undefined, 'English only'],
    ['the key where nobody has one', 'no.{n}.key', { n: 5 }, 'no.{n}.key'],
    ['a blank line as a blank', 'shot', undefined, ' '],
    ['no inherited name as a text', 'constructor', undefined, 'constructor'],
    ['zero as a digit', 'ui.dayShort', { n: 0 }, 'День 0'],
    ['an empty value as nothing', 'ui.dayShort', { n: '' }, 'День '],
    ['null as no value', 'ui.dayShort', { n: null }, 'День {n}'],
    ['values literally, and only once', 'ui.dayShort', { n: "$& $1 $' {n}" }, "День $& $1 $' {n}"],
    ['only true placeholders', 'odd', { n: 1 }, '{ n } {} {é} 1'],
  ])('gives %s', (_, key, vars, text) => {
    expect(t(key, vars)).toBe(text);
  });

  it('writes a name small inside a sentence only', () => {
    QM.TEXTS.ru = {
      'p.foxlady.name': 'женщина в маске',
      'p.mia.name': 'Мия',
      on: 'Станция: {who} садится. {who} едет, «{who}»',
      first: '🧳 {who} рядом',
    };
    // These lookups must come first: `t` returns the raised form and remembers the small one under
    // it. Мия already has its capital, so nothing is remembered and it never changes.
    const [fox, mia] = [t('p.foxlady.name'), t('p.mia.name')];
    expect(fox).toBe('Женщина в маске');
    // After a colon the name goes small; after a full stop or an opening quote it is raised again.
    expect(t('on', { who: fox })).toBe('Станция: женщина в маске садится. Женщина в маске едет, «Женщина в маске»');
    expect(t('on', { who: mia })).toBe('Станция: Мия садится. Мия едет, «Мия»');
    expect(t('first', { who: fox })).toBe('🧳 Женщина в маске рядом');
  });

  it('raises what he loves only where it opens a sentence', () => {
    QM.TEXTS.en = { 'v12.thing.bells': 'little bells', is: '{fav}! {fav}. Why not {fav}?' };
    // Keys of this family are returned small and remembered as their own raised form's source, so
    // `fill` can still give them a capital after `! `.
    const fav = t('v12.thing.bells');
    expect([fav, t('is', { fav })]).toEqual(['little bells', 'Little bells! Little bells. Why not little bells?']);
  });

  it('leaves a typed name as the player wrote it, also one that is an ordinary word', () => {
    QM.TEXTS.ru = {
      'yokai.kappa.name': 'каппа',
      'j.visit': 'Болтает {name}. Пришёл каппа: {who}',
      'y16.j.feed': '{name} кормит, {who} жуёт',
    };
    const kappa = t('yokai.kappa.name');
    expect(t('y16.j.feed', { name: 'Болтик', who: kappa })).toBe('Болтик кормит, Каппа жуёт');
    // The same value goes in twice: `name` counts as typed and keeps its capital, `who` does not.
    // Under a `y16.` key, as above, `who` is kept too.
    expect(t('j.visit', { name: kappa, who: kappa })).toBe('Болтает Каппа. Пришёл каппа: каппа');
  });

  it('takes the full stop of a quoted sentence away, but none that was typed', () => {
    // Only a closing quote right behind the placeholder costs the value its stop; an ellipsis is
    // spared, and `phrase` is returned before that step.
    QM.TEXTS.ru = { said: '{name}: «{choice}»', kept: '«{phrase}» Помню.' };
    expect(t('said', { name: 'Рё', choice: 'Решим вместе.' })).toBe('Рё: «Решим вместе»');
    expect(t('said', { name: 'Рё', choice: 'Ну...' })).toBe('Рё: «Ну...»');
    expect(t('kept', { phrase: 'Всё хорошо.' })).toBe('«Всё хорошо.» Помню.');
  });

  it.each([
    ['Bolzen', 'Bolzens Kopf'],
    ['Max', 'Max’ Kopf'],
  ])('joins a German s to a name, if it takes one: %s', (name, text) => {
    QM.lang = 'de';
    QM.TEXTS.de = { head: '{name}s Kopf' };
    QM.Game = { robotName: () => name } as unknown as typeof QM.Game;
    expect(t('head')).toBe(text);
  });

  it('names the robot where no name is given, and leaves the braces while it cannot', () => {
    // Without a game there is no name to fall back on; further down, a `robotName` that throws has
    // the same result.
    expect(t('greet')).toBe('Hello, {name}!');
    QM.Game = { robotName: () => 'Momo' } as unknown as typeof QM.Game;
    expect(t('greet', {})).toBe('Hello, Momo!');
    expect(t('greet', { name: 'Kiku' })).toBe('Hello, Kiku!');
    QM.Game!.robotName = () => {
      throw new Error('no state yet');
    };
    expect(t('greet')).toBe('Hello, {name}!');
  });

  it('is refused by the compiler for a key written out that no text has', () => {
    // @ts-expect-error
    expect(QM.t('greeet')).toBe('greeet');
  });

  it('speaks English in a language without texts', () => {
    // The missing table gives undefined rather than an error, and the English one is asked next.
    QM.lang = 'ja';
    expect(t('shot')).toBe('A shot');
  });
});

it.each<[string, LanguageId]>([
  ['de-AT', 'de'],
  ['RU', 'ru'],
  ['pt-BR', 'en'],
  // no texts in this test
  ['ja-JP', 'en'],
  ['', 'en'],
])('hears a system set to "%s" as %s', (language, id) => {
  vi.stubGlobal('navigator', { language });
  expect(systemLanguage()).toBe(id);
});

describe('the tables', () => {
  // Read while the tests are being collected, before the hooks run, as `it.each` needs its rows by
  // then.
  const ids = Object.keys(shipped) as LanguageId[];

  it('are there for every language on offer', () => {
    expect(ids).toEqual(expect.arrayContaining(QM.LANGS.map((row) => row.id)));
  });

  /** Russian counts hours in three forms. */
  const RUSSIAN_ONLY = /^y16\.brakfen\.h[125]$/;

  // Works in one direction: a key that only English has is no error here, since `t` falls back to
  // it.
  it.each(ids)('of %s hold well-formed keys that English has too, and no empty text', (id) => {
    const known = (key: string) => key in shipped.en! || (id === 'ru' && RUSSIAN_ONLY.test(key));
    const wrong = Object.entries(shipped[id]!).filter(
      ([key, text]) => !text || !/^\w+(\.\w+)*$/.test(key) || !known(key),
    );
    expect(wrong).toEqual([]);
  });
});
