// Texts as other modules see them through the namespace.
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
export type Translate = (key: string, vars?: TextValues | null) => string;
