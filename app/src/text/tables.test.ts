// Compares the five languages key by key: nothing lost, nothing added, nothing left in English, each in its own signs.
import { readdirSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { describe, expect, it } from 'vitest';
import { QM } from '../core/qm';
import type { LanguageId, TextTable } from './api';
import './index';

const here = dirname(fileURLToPath(import.meta.url));
const english = QM.TEXTS.en!;
const OTHERS = ['ru', 'ja', 'zh', 'de'] as const;
type Other = (typeof OTHERS)[number];

/** Keys that a language leaves out on purpose; English shows there. */
const MISSING: Record<Other, string[]> = { ru: [], ja: [], zh: [], de: [] };

/** Not drawn from a series: each is named by itself. */
const AFTER_GAP = new Set(['intro.3', 'tut.1', 'mig05.2']);

/** Series that count from one: halves of a story, stages. */
const FROM_ONE = /^(famous\.\w+|j11\.famous|[gj]21\.rev)\.1$/;

/** Texts that name something in some languages, and do without it in others. */
const OWN_PLACEHOLDERS = new Set(
  (
    'v12.th.vil.1 j12.week y16.toast.ask y16.card.ask y16.night.run y16.night.gold y16.p.empty ' +
    'ansay.feed ansay.shoo ansay.approach ansay.photo ansay.watch'
  ).split(' '),
);

/** Latin words that every language writes so. */
const LATIN = new Set(
  'A S D C P OK PNG PC MP Quenmoor Brakfen Lo fi fps debug Steam Windows PERFECT mp ogg wav m a flac ms km lv Lv'.split(
    ' ',
  ),
);
/** Words that German shares with English, besides what has a name of its own. */
const GERMAN_TOO = new Set(
  'Quenmoor,Quenmoor 0.3,Quenmoor 0.5,Album,Chaos,Name,Normal,OK,Winter,Yokai,Depot,Souvenirs,Express,Station,Pause,golden,30 fps,60 fps,15 fps,Desktop & Steam,Radio,Matsuri,Dovurodi,debug,Ekiben,Korea,Diplomat,Level {n}'.split(
    ',',
  ),
);
const NAMES = /\.(name|who)$|^(town|good|wear|decor|ach|eki|souv|food|v13\.fest)\./;
const ENGLISH_WORDS = /\b(the|and|of|you|your|with|from|this|that|are|for|is|it|has|there|here|to)\b/i;

/** Signs of another language's type: straight or foreign quotes, dots for an ellipsis, a hyphen for a minus. */
const FOREIGN: Record<Other, RegExp> = {
  ru: /[“”„"「」]|\.\.\.|(^|\s)-[\d{]/,
  ja: /[“”„"«»]|\.\.\.|(^|\s)-[\d{]/,
  zh: /[«»„"「」,;?!]|\.\.\.|(^|[^…])…(?!…)|(^|\s)-[\d{]/,
  de: /[”"«»「」]|\.\.\.|\S…(?!“)|(^|\s)-[\d{]/,
};

const placeholders = (text: string) => (text.match(/\{\w+\}/g) ?? []).sort().join(' ');
const icons = (text: string) =>
  (text.match(/[\p{Extended_Pictographic}\p{Regional_Indicator}←↑→↓✓✕−]/gu) ?? []).sort().join(' ');
const words = (text: string) => text.replace(/\{\w+\}/g, ' ').match(/[A-Za-z]+/g) ?? [];

/** The rows of a language that fail, as a table to read in the report. */
const failing = (id: Other, fails: (text: string, en: string, key: string) => boolean) =>
  Object.entries(QM.TEXTS[id]!).filter(([key, text]) => key in english && fails(text, english[key], key));

describe.each(OTHERS)('%s', (id) => {
  it('has every text but those it leaves out', () => {
    const table = QM.TEXTS[id]!;
    expect(Object.keys(english).filter((key) => !(key in table))).toEqual(MISSING[id]);
  });

  it('keeps the placeholders, emoji and arrows', () => {
    const differs = (text: string, en: string, key: string) =>
      (!OWN_PLACEHOLDERS.has(key) && placeholders(text) !== placeholders(en)) || icons(text) !== icons(en);
    expect(failing(id, differs)).toEqual([]);
  });

  it('leaves nothing in English', () => {
    const sameWord = (en: string, key: string) => GERMAN_TOO.has(en) || NAMES.test(key) || !words(en).length;
    const untranslated = (text: string, en: string, key: string) =>
      id === 'de'
        ? ENGLISH_WORDS.test(text.replace(/\{\w+\}/g, '')) || (text === en && !sameWord(en, key))
        : words(text).some((word) => !LATIN.has(word));
    expect(failing(id, untranslated)).toEqual([]);
  });

  it('uses its own signs', () => {
    expect(failing(id, (text) => FOREIGN[id].test(text))).toEqual([]);
  });
});

it('no text is blank at its ends or broken into lines', () => {
  const wrong = Object.entries(QM.TEXTS).flatMap(([id, table]) =>
    Object.entries(table!)
      .filter(([, text]) => text !== ' ' && (text !== text.trim() || text.includes('\n')))
      .map(([key]) => `${id} ${key}`),
  );
  expect(wrong).toEqual([]);
});

it('a numbered series has no gap', () => {
  const gaps = Object.keys(english).filter((key) => {
    const [, head, n] = /^(.*\.)(\d+)$/.exec(key) ?? [];
    return Number(n) > 0 && !(`${head}${Number(n) - 1}` in english) && !AFTER_GAP.has(key) && !FROM_ONE.test(key);
  });
  expect(gaps).toEqual([]);
});

it.each(Object.keys(QM.TEXTS) as LanguageId[])('each text of %s stands in one file only', async (id) => {
  const home = new Map<string, string>();
  const twice: string[] = [];
  for (const file of readdirSync(join(here, id))) {
    if (file === 'index.ts') continue;
    const families = Object.values(
      (await import(/* @vite-ignore */ join(here, id, file))) as Record<string, TextTable>,
    );
    for (const key of families.flatMap((family) => Object.keys(family))) {
      if (home.has(key)) twice.push(`${key}: ${home.get(key)}, ${file}`);
      home.set(key, file);
    }
  }
  expect(twice).toEqual([]);
  expect(home.size).toBe(Object.keys(QM.TEXTS[id]!).length);
});
