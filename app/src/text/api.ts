// Texts as other modules see them through the namespace.
import type { TextKey } from './en';

export type LanguageId = 'en' | 'ru' | 'ja' | 'zh' | 'de';
export interface LanguageRow {
  id: LanguageId;
  /** Shown unchanged, whatever the current language is. */
  label: string;
}
/** Text key to text. Keys are flat: their dots belong to them. */
export type TextTable = Record<string, string>;
export type TextTables = Partial<Record<LanguageId, TextTable>>;
/** What fills the `{placeholders}` of a text; a value that is null or absent leaves its placeholder standing. */
export type TextValues = Record<string, string | number | null | undefined>;
export type { TextKey };
/** What a desktop notice is about: its title and its line are two texts. */
export type NoticeId = TextKey extends infer K ? (K extends `notif.${infer Id}.t` ? Id : never) : never;
/** A key built from an id, or read from a record: the compiler knows it only in part, or not at all. */
type Built<K extends string> = Record<never, never> extends Record<K, unknown> ? K : never;
/** What a parameter for a text key takes: a key written out must be one of the game's, a built one is any string. */
export type Key<K extends string> = K extends Built<K> ? K : TextKey;
export type Translate = <K extends string>(key: Key<K>, vars?: TextValues | null) => string;
