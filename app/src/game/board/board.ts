// The departure board of the day: built in the morning, kept true by every departure and return, and its rows expire by the hour.
// What it shows is in view.ts.
import { rnd } from '../../core/chance';
import type { Activity, BoardRow, BoardRowKind, DayBoard } from '../../core/records/state';
import { hm, hour } from '../clock/time';
import { v11On } from '../intro/settled';
import { famousRide } from '../rare-events/famous';
import { state } from '../records';
import { K } from '../shared/texts';
import { tens, v11PlanTrips } from './plan';
import { boardRows, iconOf, sortRows } from './rows';

/** Hours after which a row is over: a trip that never left, an hour that was only about right, any other. */
const NEVER_LEFT = 3;
const ABOUT = 2;
const SHARP = 0.4;

let changes = 0;
/** Grows with every change of the board, so that its texts are made anew only then. */
export const boardChanges = () => changes;

/** Builds today's departure board; none before there are reasons to come back. */
export function v11Board(): DayBoard | null {
  const v11 = state.v11;
  changes++;
  v11.board = null;
  if (!v11On()) return null;
  const { today, day } = state;
  const { towns, hours } = v11PlanTrips();
  if (today) today.plan11 = [...new Array<null>(today.trips).fill(null), ...towns];
  v11.board = { day, rows: boardRows(towns, hours), note: v11.note?.day === day ? v11.note : null };
  return v11.board;
}

/** Today's board; none before it is built, and yesterday's doesn't count. */
function todaysBoard(): DayBoard | null {
  const board = state.v11.board;
  return board && board.day === state.day ? board : null;
}

const rowOf = (board: DayBoard, kind: BoardRowKind, trip: number) =>
  board.rows.find((row) => row.kind === kind && row.i === trip);

function tick(board: DayBoard, row: BoardRow): void {
  row.h = tens(hour());
  row.time = hm(row.h);
  row.done = true;
  sortRows(board.rows);
  changes++;
}

/** He goes somewhere else than the board says: so the board says it now. */
function rewrite(board: DayBoard, row: BoardRow, town: string): void {
  const v = { town: K(`town.${town}`) };
  Object.assign(row, { to: town, k: 'v11.b.dep', v, icon: iconOf(town), chg: 1 });
  const back = rowOf(board, 'arr', row.i!);
  if (back) Object.assign(back, { v, chg: 1 });
}

/** Asked before the trip is counted. A trip that the morning didn't plan stays off the board. */
function boardDeparture({ data, town }: Activity): void {
  const { today } = state;
  if (data.branch || data.to === 'station' || !today) return;
  if (today.plan11) today.plan11x = rnd() < 0.5 ? 1 : 0;
  const board = todaysBoard();
  const row = board && rowOf(board, 'dep', today.trips);
  if (!row || !town) return;
  if (row.to !== town) rewrite(board, row, town);
  tick(board, row);
}

export function boardReturn(): void {
  const board = todaysBoard();
  const row = board && rowOf(board, 'arr', Math.max(0, (state.today?.trips ?? 0) - 1));
  if (row) tick(board, row);
}

function over({ kind, approx, h: at }: BoardRow, h: number): boolean {
  if (kind === 'arr') return false;
  return h > at + (kind === 'dep' ? NEVER_LEFT : approx ? ABOUT : SHARP);
}

/** Marks what is over. Asked every frame. */
export function boardRowsLive(): DayBoard | null {
  const board = todaysBoard();
  if (!board) return null;
  const h = hour();
  for (const row of board.rows) {
    if (row.done || !over(row, h)) continue;
    row.done = true;
    changes++;
  }
  return board;
}

/** Until he has left, nobody waits for his return. */
export const stillToCome = ({ done, kind, i }: BoardRow): boolean =>
  !done && (kind !== 'arr' || i! < (state.today?.trips ?? 0));

/** A ride begins: its row on the board departs, and a famous passenger may get on. */
export function v11RideStart(a: Activity): void {
  boardDeparture(a);
  famousRide(a);
}
