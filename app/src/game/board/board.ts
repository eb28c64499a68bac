// The departure board of the day: built in the morning, kept true by every departure and return, and its rows expire by the hour.
// What it shows is in view.ts.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { onNewGame } from '../../core/new-game';
import type { Activity, BoardRow, BoardRowKind, DayBoard } from '../../core/records/state';
import { hm, hour } from '../clock/time';
import { v11On } from '../intro/settled';
import { famousRide } from '../rare-events/famous';
import { state } from '../records';
import { K } from '../shared/texts';
import { keepHours } from './hours';
import { nextTown, SURE, tens, v11PlanTrips } from './plan';
import { boardRows, iconOf, sortRows, tripRows } from './rows';

const { V11 } = CONFIG;

/** Hours after which a row is over whose hour was only about right, and any other. */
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

function rewrite(board: DayBoard, row: BoardRow, town: string): void {
  const v = { town: K(`town.${town}`) };
  Object.assign(row, { to: town, k: 'v11.b.dep', v, icon: iconOf(town), chg: 1 });
  const back = rowOf(board, 'arr', row.i!);
  if (back) Object.assign(back, { v, chg: 1 });
}

/** He goes somewhere else than the board says: so the board says it now. Where he meant to go later, he goes instead of here. */
function goElsewhere(board: DayBoard, row: BoardRow, town: string): void {
  const later = board.rows.find(({ kind, to, done }) => kind === 'dep' && to === town && !done);
  if (later) {
    rewrite(board, later, row.to);
    state.today!.plan11![later.i!] = row.to;
  }
  rewrite(board, row, town);
}

/** What is over makes room for what isn't on the board yet. */
function add({ rows }: DayBoard, added: BoardRow[]): void {
  while (rows.length + added.length > V11.boardRows[1]) {
    const over = rows.findIndex(({ done }) => done);
    if (over < 0) break;
    rows.splice(over, 1);
  }
  rows.push(...added);
}

/** A trip that the morning didn't think of, and a return for which it had no room, are written down now; answers the departure. */
function underWay(board: DayBoard, town: string, trip: number): BoardRow {
  const [out, ...back] = tripRows(town, hour());
  const planned = rowOf(board, 'dep', trip);
  if (!planned) add(board, [out, ...back]);
  else if (!rowOf(board, 'arr', trip)) add(board, back);
  return planned ?? out;
}

/** From a town he rides on to another: he comes home from there. */
function rideOn(board: DayBoard, town: string): void {
  const back = rowOf(board, 'arr', state.today!.trips - 1);
  if (!back) return;
  back.v = { town: K(`town.${town}`) };
  changes++;
}

/** Asked before the trip is counted. */
function boardDeparture({ data, town }: Activity): void {
  const { today } = state;
  if (data.to === 'station' || !today) return;
  if (!data.branch && today.plan11) today.plan11x = rnd() < 0.5 ? 1 : 0;
  const board = todaysBoard();
  if (!board || !town) return;
  if (data.branch) {
    rideOn(board, town);
    return;
  }
  const row = underWay(board, town, today.trips);
  if (row.to !== town) goElsewhere(board, row, town);
  tick(board, row);
}

/** Minutes until the hour at which the board has his next trip leave. */
export function minutesEarly(): number {
  const board = todaysBoard();
  const row = board && rowOf(board, 'dep', state.today?.trips ?? 0);
  return row && !row.done ? Math.max(0, 60 * (row.h - hour())) : 0;
}

/** Where he goes next he decides as soon as he is home: so the board tells it all the while, and he keeps to it. */
function thinkOver(board: DayBoard): void {
  const { today } = state;
  const row = rowOf(board, 'dep', today?.trips ?? 0);
  if (!row || row.done || !today?.plan11) return;
  const town = nextTown(row.h);
  if (row.to !== town) goElsewhere(board, row, town);
  today.plan11[row.i!] = town;
  today.plan11x = SURE;
}

export function boardReturn(): void {
  const board = todaysBoard();
  if (!board) return;
  const row = rowOf(board, 'arr', Math.max(0, (state.today?.trips ?? 0) - 1));
  if (row) tick(board, row);
  thinkOver(board);
  changes++;
}

/** Trips have hours of their own. */
const over = ({ i, approx, h: at }: BoardRow, h: number) => i === undefined && h > at + (approx ? ABOUT : SHARP);

/** What he did when the hours of his trips were last reckoned. */
let reckoned: Activity | null = null;

/** Marks what is over, and what comes later than planned. Asked every frame. */
export function boardRowsLive(): DayBoard | null {
  const board = todaysBoard();
  if (!board) return null;
  const h = hour();
  const { act } = state;
  if (act !== reckoned || board.rows.some((row) => row.i !== undefined && !row.done && row.h < h)) {
    reckoned = act;
    if (keepHours(board)) {
      sortRows(board.rows);
      changes++;
    }
  }
  for (const row of board.rows) {
    if (row.done || !over(row, h)) continue;
    row.done = true;
    changes++;
  }
  return board;
}

/** A return from a trip that never left won't come. */
export function stillToCome(board: DayBoard, row: BoardRow): boolean {
  if (row.done) return false;
  if (row.kind !== 'arr' || row.i! < (state.today?.trips ?? 0)) return true;
  return !rowOf(board, 'dep', row.i!)?.done;
}

/** A ride begins: its row on the board departs, and a famous passenger may get on. */
export function v11RideStart(a: Activity): void {
  boardDeparture(a);
  famousRide(a);
}

onNewGame(() => {
  reckoned = null;
});
