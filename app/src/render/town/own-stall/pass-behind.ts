// Nobody walks through the robot's own stall: whoever passes goes behind its table, in both windows.
import { clamp } from '../../../art/kit';
import { rowBehind } from '../passing';

/** The table's middle lies so far right of the stall's: left of it he stands himself, and they pass behind him. */
const TABLE = 8;
/** By how much they mind it, which grows while he sets it up. */
const table = { x: 0, row: 0, share: 0, t: 0 };
const SHARES_A_SECOND = 0.7;

interface Thing {
  kind?: unknown;
  x: number;
}

/** Once in each frame, with all who are in the street; `t` is the scene's clock. */
export function findTable<T extends Thing>(things: readonly T[], rowOf: (stall: T) => number, t: number): void {
  const stall = things.find(({ kind }) => kind === 'st14');
  if (stall) Object.assign(table, { x: stall.x + TABLE, row: rowOf(stall) });
  const step = SHARES_A_SECOND * clamp(t - table.t, 0, 1);
  table.share = clamp(table.share + (stall ? step : -step), 0, 1);
  table.t = t;
}

/** The row on which somebody passes it at column x who comes along on `row`. */
export const rowPastTable = (row: number, x: number): number =>
  table.share ? row + table.share * (rowBehind(row, x - table.x, table.row) - row) : row;
