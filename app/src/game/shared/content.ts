// The content tables as the simulation reads them, and how it looks up an id that may come from a save. The tables are in data/.
import { QM } from '../../core/qm';
import type { ById } from '../../core/records/state';

export type { Town } from '../../data/towns';

export const D = () => QM.DATA;

/** The row of an id that may come from a save, or undefined; names that every object has don't count. */
export const row = <T>(table: ById<T> | undefined, id: string | null | undefined): T | undefined =>
  table && id != null && Object.hasOwn(table, id) ? table[id] : undefined;
