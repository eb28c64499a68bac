// Looking up ids that come from outside the code: saves, text keys, hits on the picture.
// Such an id may be missing or meet a name that every object has (`constructor`), so only a table's own rows count.

/** The row of `id`, or undefined when the table has none, or isn't there. */
export function own<T extends object>(
  table: T | undefined,
  id: string | number | null | undefined,
): T[keyof T] | undefined {
  return table && id != null && Object.hasOwn(table, id) ? table[id as keyof T] : undefined;
}

/** Whether `id` is one of the table's own ids. */
export function isKey<T extends object>(table: T, id: string | null | undefined): id is Extract<keyof T, string> {
  return id != null && Object.hasOwn(table, id);
}

/** The table's ids in row order, with their type. */
export function keys<T extends object>(table: T): Extract<keyof T, string>[] {
  return Object.keys(table) as Extract<keyof T, string>[];
}

/** Whether a list of known ids has `id`, which may be any text. */
export const isOneOf = <T extends string>(list: readonly T[], id: string): id is T =>
  (list as readonly string[]).includes(id);
