// Finding the words: the current language's text, else the English one, else the key itself, with its placeholders filled.
// The languages on offer and the choice among them are here too; the texts live in one folder for each language.
import { QM } from '../core/qm';
import type { LanguageId, LanguageRow, TextValues, Translate } from './api';

export const LANGS: LanguageRow[] = [
  { id: 'en', label: 'English' },
  { id: 'ru', label: 'Русский' },
  { id: 'ja', label: '日本語' },
  { id: 'zh', label: '中文' },
  { id: 'de', label: 'Deutsch' },
];

const own = <V>(table: Record<string, V> | null | undefined, key: string): V | undefined =>
  table && Object.hasOwn(table, key) ? table[key] : undefined;

/** The robot's name stands in for a `{name}` that nobody gave; undefined while there is no game to ask. */
function robotName(): string | undefined {
  try {
    return QM.Game?.robotName();
  } catch {
    return undefined;
  }
}

/** People, yokai and things whose name may be an ordinary word: it is written small, and has a capital where it stands alone. */
const NAMES = new RegExp(
  `^(?:${[
    String.raw`(?:p|yokai|mod|rep)\.\w+\.name`,
    String.raw`v13\.arc\.\w+\.who`,
    String.raw`part\.(?:head|body|arms|legs|antenna)\.\w+`,
    String.raw`res\.(?:part|wood|herb|stone|fish)`,
    String.raw`(?:find|thing)\.\w+`,
    String.raw`(?:v12\.giver|v13\.folk|car|decor|eki|famous|shop|st|tier|ward|f22)\.\w+`,
  ].join('|')})$`,
);
/** What he loves and the sights of a walk are small in lists, too: only a sentence that they open gives them a capital. */
const SMALL_ALONE = /^(?:spot\.\w+|v12\.(?:thing|place|food)|v13\.s?food)\.\w+$/;
/** All such names as they are written inside a sentence, by language and the form that stands alone. */
const insideSentence = new Map<string, string>();

const raised = (name: string) => name.charAt(0).toUpperCase() + name.slice(1);

function alone(name: string, form: string): string {
  insideSentence.set(QM.lang + form, name);
  return form;
}

/** What stands before the first word of a sentence or a quotation. */
const BEGINNING = /(?:^|[.!?][”“»)]*\s)[^\p{L}\p{N}]*$|[«„“]$/u;

/** What a player may have typed keeps its letters: the robot's name, the phrase, and in the texts of tame yokai theirs. */
const mayBeTyped = (key: string, word: string) =>
  word === 'name' || word === 'phrase' || (word === 'who' && key.startsWith('y16.'));

/** A Russian or Japanese sentence leaves its full stop behind as it goes into quotation marks. */
export const withoutStop = (sentence: string) => sentence.replace(/(?<!\.)[.。]$/, '');

/** German joins an s to a name: “Bolzens Kopf”, but “Max’ Kopf”. */
const genitive = (name: string) => name + (/[sßxz]$/i.test(name) ? '’' : 's');

/** Fills the placeholders in one pass: what a value brings in is not looked through again. */
const fill = (key: string, text: string, vars?: TextValues | null): string =>
  text.replace(/\{(\w+)\}(s\b)?/g, (placeholder, word: string, s: string | undefined, at: number) => {
    const given = own(vars, word) ?? (word === 'name' ? robotName() : undefined);
    if (given == null) return placeholder;
    const value = String(given);
    if (s) return genitive(value);
    if (mayBeTyped(key, word)) return value;
    const small = insideSentence.get(QM.lang + value);
    if (small) return BEGINNING.test(text.slice(0, at)) ? raised(small) : small;
    return /[»」]/.test(text.charAt(at + placeholder.length)) ? withoutStop(value) : value;
  });

export const t: Translate = (key, vars) => {
  const text = own(own(QM.TEXTS, QM.lang), key) ?? own(QM.TEXTS.en, key);
  if (text == null) return key;
  if (text.includes('{')) return fill(key, text, vars);
  if (!/^\p{Ll}/u.test(text)) return text;
  if (SMALL_ALONE.test(key)) return alone(text, text);
  return NAMES.test(key) ? alone(text, raised(text)) : text;
};

/** The first of `among` that the system speaks and that has texts, else English. */
export function systemLanguage(among: LanguageId[] = LANGS.map((row) => row.id)): LanguageId {
  const tag = (globalThis.navigator?.language || 'en').toLowerCase();
  return among.find((id) => tag.startsWith(id) && own(QM.TEXTS, id)) ?? 'en';
}
