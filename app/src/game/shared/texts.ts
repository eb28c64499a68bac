// Texts as the simulation uses them: looked up when shown, stored as references.
import { QM } from '../../core/qm';
import type { JournalValues } from '../../core/records/state';
import { own } from '../../data/lookup';
import type { Key, LanguageId } from '../../text/api';
import { isReference, readReference, refer } from '../../text/references';

/** The text of a key in the current language; the key itself where no texts are loaded, as in tests. */
export const T = <K extends string>(key: Key<K>, vars?: JournalValues | null): string =>
  QM.t ? QM.t(key, vars ?? undefined) : key;

/** Whether there is such a text at all. English has all of them; nothing has where no texts are loaded. */
export const inEnglish = (key: string) => own(QM.TEXTS?.en, key) !== undefined;

export const isLanguage = (id: string | null | undefined): id is LanguageId =>
  !!id && Object.hasOwn(QM.TEXTS ?? {}, id);

/** A reference to a text, for journal and toast values: translated when shown, so entries follow the language. */
export const K = <Id extends string>(key: Key<Id>, vars?: JournalValues) => refer(key, vars);

/** Values as they are shown: references among them are translated. */
export function translated(vars?: JournalValues | null): JournalValues {
  const shown: JournalValues = {};
  for (const [name, value] of Object.entries(vars ?? {}))
    shown[name] = isReference(value) ? readReference(value, T) : value;
  return shown;
}

const segmenter = typeof Intl.Segmenter === 'function' ? new Intl.Segmenter() : null;

/** The first `max` units of a text, without cutting a sign that is made of several units in two. */
export function cutText(text: string, max: number): string {
  if (text.length <= max) return text;
  let end = 0;
  if (!segmenter)
    for (const sign of text)
      if (end + sign.length <= max) end += sign.length;
      else break;
  else
    for (const { index, segment } of segmenter.segment(text)) {
      if (index + segment.length > max) break;
      end = index + segment.length;
    }
  return text.slice(0, end);
}
