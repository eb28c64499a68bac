// Texts as other modules see them through the namespace.
export type LanguageId = 'en' | 'ru' | 'ja' | 'zh' | 'de';
export interface LanguageRow {
  id: LanguageId;
  label: string;
}
export type TextTable = Record<string, string>;
export type TextTables = Partial<Record<LanguageId, TextTable>>;
export type TextValues = Record<string, string | number | null | undefined>;
export type Translate = (key: string, vars?: TextValues) => string;
