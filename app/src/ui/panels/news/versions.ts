// The change log as the panel reads it: which versions are newer than another, and what an entry says in the language of the
// moment.
import { QM } from '../../../core/qm';
import type { ChangeEntry } from '../../api';

const numbers = (version: string | undefined) =>
  (version ?? '0').split('.').map((part) => Number.parseInt(part, 10) || 0);

/** Above 0 when `a` is newer. */
export function verCmp(a: string | undefined, b: string | undefined): number {
  const [left, right] = [numbers(a), numbers(b)];
  for (let i = 0; i < 3; i++) {
    const ahead = (left[i] ?? 0) - (right[i] ?? 0);
    if (ahead) return ahead;
  }
  return 0;
}

/** Newest first. */
export const changesSince = (version: string | undefined): ChangeEntry[] =>
  (QM.CHANGES ?? []).filter(({ v }) => verCmp(v, version) > 0).sort((a, b) => verCmp(b.v, a.v));

export const chItems = ({ items }: ChangeEntry): readonly string[] => items?.[QM.lang] ?? items?.en ?? items?.ru ?? [];
