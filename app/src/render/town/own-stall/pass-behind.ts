// Nobody walks through the robot's own stall: whoever passes goes behind its table, in both windows.
import { rowBehind } from '../passing';

/** The table's middle lies so far right of the stall's: left of it he stands himself, and they pass behind him. */
const TABLE = 8;
let table: { x: number; row: number } | null = null;

interface Thing {
  kind?: unknown;
  x: number;
}

/** Once in each frame, with all who are in the street. */
export function findTable<T extends Thing>(things: readonly T[], rowOf: (stall: T) => number): void {
  const stall = things.find(({ kind }) => kind === 'st14');
  table = stall ? { x: stall.x + TABLE, row: rowOf(stall) } : null;
}

/** The row on which somebody passes it at column x who comes along on `row`. */
export const rowPastTable = (row: number, x: number): number => (table ? rowBehind(row, x - table.x, table.row) : row);
