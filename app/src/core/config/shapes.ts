// Shapes that the sections share: ranges, and tables keyed by content ids.

/** From and to: a window, or the bounds between which a value is drawn when it is needed. */
export type Range = readonly [from: number, to: number];

/** Known ids give their value, any other id may give nothing. */
type ById<K extends string, T> = Readonly<Record<string, T | undefined>> &
  (string extends K ? unknown : Readonly<Record<K, T>>);

export const range = (from: number, to: number): Range => [from, to];

/** A table without inherited names, so that an id such as "constructor" finds nothing. */
export const byId = <K extends string, T>(rows: Record<K, T>): ById<K, T> =>
  Object.assign(Object.create(null), rows) as ById<K, T>;
