// The departure board as drawing and interface see it, and the one line that says what comes next. Texts are made only when the
// board, its day or the language has changed.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { BoardRow, DayBoard } from '../../core/records/state';
import type { BoardView, BoardViewRow, TodayLine } from '../../core/records/view';
import { hour } from '../clock/time';
import { noteWantLine } from '../greetings/evening-note';
import { R } from '../records';
import { robotHome } from '../robot/activity/current';
import { T, translated } from '../shared/texts';
import { boardChanges, boardRowsLive, stillToCome } from './board';

const view: BoardView = { day: 0, rows: [], note: null, today: null, visible: false };
const pool: BoardViewRow[] = [];
let next: TodayLine | null = null;
let nextRow: BoardRow | undefined;

const made = { board: null as DayBoard | null, changes: -1, lang: '' };

const boardRowText = (row: BoardRow): string => T(row.k, translated(row.v));
const timeOf = (row: BoardRow) => (row.approx ? `~${row.time}` : row.time);

function write(board: DayBoard): void {
  view.day = board.day;
  view.rows.length = 0;
  board.rows.forEach((row, i) => {
    pool[i] ??= {} as BoardViewRow;
    const { time, to, note, icon, done, kind } = row;
    const text = boardRowText(row);
    view.rows.push(Object.assign(pool[i], { time, to, note, icon, done, kind, text, approx: !!row.approx }));
    pool[i].changed = !!row.chg;
  });
  view.note = board.note ? T('v11.b.noteFrom', { line: noteWantLine(board.note) }) : null;
  const open = board.rows.find(stillToCome);
  nextRow = open;
  next = open ? { icon: open.icon, time: timeOf(open), text: boardRowText(open), note: open.note } : null;
  view.today = next ? T('v11.today', { line: `${next.time} · ${next.text}` }) : T('v11.today.none');
}

export function boardView(): BoardView | null {
  const board = boardRowsLive();
  if (!board) return null;
  const changes = boardChanges();
  if (made.board !== board || made.changes !== changes || made.lang !== QM.lang) {
    write(board);
    made.board = board;
    made.changes = changes;
    made.lang = QM.lang;
  }
  view.visible = R.scene === 'station' && !R.carMode && !R.night && !R.cold && hour() < CONFIG.V11.boardTill;
  return view;
}

/** Hours that a train may be late. */
const LATE = 0.25;
/** At home he may still catch a late train; while he is away, nothing comes at an hour that has passed. */
const passed = (row: BoardRow): boolean => !robotHome() && hour() > row.h + LATE;

/** What comes next today: for a glance (`short`), or as a sentence. */
export function todayLine(short: true): TodayLine | null;
export function todayLine(short?: false): string | null;
export function todayLine(short?: boolean): TodayLine | string | null {
  if (!boardView()) return null;
  if (!short) return view.today;
  if (next && nextRow) next.time = passed(nextRow) ? '' : timeOf(nextRow);
  return next;
}
