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
const NAMES =
  /^(?:(?:p|yokai|mod|rep)\.\w+\.name|v13\.arc\.\w+\.who|(?:v12\.giver|v13\.folk|car|decor|shop|st|tier|f22)\.\w+)$/;
/** Such names as they are written inside a sentence, by the form that stands alone. */
const insideSentence = new Map<string, string>();

function alone(name: string): string {
  const capital = name.charAt(0).toUpperCase() + name.slice(1);
  insideSentence.set(capital, name);
  return capital;
}

/** What stands before the first word of a sentence or a quotation. */
const BEGINNING = /(?:^|[.!?][”“»)]*\s)[^\p{L}\p{N}]*$|[«„“]$/u;

/** Fills the placeholders in one pass: what a value brings in is inserted as it stands and not looked through again. */
const fill = (text: string, vars?: TextValues | null): string =>
  text.replace(/\{(\w+)\}/g, (placeholder, word: string, at: number) => {
    const value = own(vars, word) ?? (word === 'name' ? robotName() : undefined);
    if (value == null) return placeholder;
    const small = insideSentence.get(String(value));
    return small && !BEGINNING.test(text.slice(0, at)) ? small : String(value);
  });

export const t: Translate = (key, vars) => {
  const text = own(own(QM.TEXTS, QM.lang), key) ?? own(QM.TEXTS.en, key);
  if (text == null) return key;
  if (text.includes('{')) return fill(text, vars);
  return /^\p{Ll}/u.test(text) && NAMES.test(key) ? alone(text) : text;
};

/** The first of `among` that the system speaks and that has texts, else English. */
export function systemLanguage(among: LanguageId[] = LANGS.map((row) => row.id)): LanguageId {
  const tag = (globalThis.navigator?.language || 'en').toLowerCase();
  return among.find((id) => tag.startsWith(id) && own(QM.TEXTS, id)) ?? 'en';
}
