// References to texts, as saved games keep them in place of words: "@town.kyoto", or with values of its own, which may be
// references too: `@v12.q.photo.1 {"who":"@p.granny.name"}`. They are read in the language of the moment.
import { QM } from '../core/qm';
import type { TextValues } from './api';

export const refer = (key: string, vars?: TextValues | null) => `@${key}${vars ? ` ${JSON.stringify(vars)}` : ''}`;

/** To a wave of the radio, which names it itself. */
export const referToWave = (id: string) => refer(`wave.${id}`);

export const isReference = (value: unknown): value is string => typeof value === 'string' && /^@\w+\./.test(value);

/** What a reference names, found by `look`. */
export function readReference(reference: string, look: (key: string, vars?: TextValues) => string): string {
  const [, key, own] = /^@(\S+)(?: (\{.*\}))?$/s.exec(reference) ?? [];
  if (key?.startsWith('wave.')) return QM.Radio?.title(key.slice(5)) ?? key.slice(5);
  if (!own) return look(reference.slice(1));
  const vars: TextValues = JSON.parse(own);
  for (const [word, value] of Object.entries(vars)) if (isReference(value)) vars[word] = readReference(value, look);
  return look(key, vars);
}
