// The departure board as a picture: a tiled roof on two posts, the red header, and a white plate for each row of the day.
import { jpDraw, jpW } from '../../../../art/japanese';
import { text } from '../../../../art/label';
import { P, R } from '../../../../art/pixels';
import { type Ctx, Surface } from '../../../../art/surface';
import { Facts } from '../../../layers/facts';
import { type BoardLine, boardLabel } from './labels';

const WIDTH = 54;
/** Rows that a plate takes. */
export const PLATE = 9;
const WORD_ROOM = 21;

const BOARD_NOTE: ReadonlyMap<string, string> = new Map([
  ['pax', '#3a62b0'],
  ['cargo', '#a8743e'],
  ['visitor', '#c8452c'],
  ['weather', '#5a8aa8'],
  ['special', '#d4a020'],
]);

/** One record, refilled: the last picture and how high it is. */
export const BRD = {
  c: new Surface(1, 1),
  /** Half the picture's width. */
  ax: WIDTH / 2,
  x: 0,
  y: 0,
  /** It stands in this frame's picture. */
  shown: false,
  /** This frame's board shows its lamp. */
  lamp: false,
};

/** With `n` plates, from the roof to the posts' feet. */
export const boardHeight = (n: number) => 27 + PLATE * n;

function roof(x: Ctx, season: string): void {
  for (let i = 0; i < 4; i++) R(x, i, 7 - i, WIDTH - 2 * i, 1, i % 2 ? '#5a5e6a' : '#4a4e5a');
  R(x, 0, 7, WIDTH, 1, '#3a3e48');
  P(x, 0, 6, '#3a3e48');
  P(x, WIDTH - 1, 6, '#3a3e48');
  R(x, 4, 3, 46, 1, '#3a3e48');
  if (season !== 'winter') return;
  R(x, 2, 2, 50, 2, '#f4f8fc');
  R(x, 5, 3, 44, 1, '#d4e0ee');
}

function frame(x: Ctx, n: number): void {
  const h = 12 + PLATE * n;
  R(x, 26, 8, 3, 1, '#2a2226');
  R(x, 2, 9, 50, h, '#3a2a1e');
  R(x, 3, 10, 48, h - 2, '#5a3e28');
  R(x, 6, 9 + h, 42, 1, '#3a2a1e');
}

function header(x: Ctx): void {
  R(x, 4, 10, 46, 9, '#f4efe2');
  R(x, 4, 10, 3, 9, '#c8452c');
  jpDraw(x, '時刻表', 7 + (39 - jpW('時刻表', 7)) / 2, 11, '#2a2420', 7);
}

function plate(x: Ctx, row: BoardLine, top: number): void {
  const { done, note, changed } = row;
  R(x, 4, top, 46, 8, done ? '#ece8dc' : '#f8f6ee');
  text(x, (row.time || '--:--').slice(0, 5), 5, top + 2, done ? '#a8a296' : '#1e1c22');
  const word = boardLabel(row);
  const tight = jpW(word, 7) > WORD_ROOM ? { tight: true, gap: 0 } : {};
  jpDraw(
    x,
    word,
    25 + Math.floor((WORD_ROOM - jpW(word, 7, tight)) / 2),
    top + 1,
    done ? '#a8a296' : '#2a2430',
    7,
    tight,
  );
  const tab = BOARD_NOTE.get(note);
  if (tab) R(x, 47, top + 1, 2, 6, tab);
  if (note === 'special') P(x, 47, top + 2, '#ffd84a');
  if (changed) R(x, 4, top, 1, 8, '#c8452c');
}

function paint(rows: readonly BoardLine[], n: number, season: string): Surface {
  const c = new Surface(WIDTH, boardHeight(n));
  const x = c.getContext();
  for (const post of [4, 48]) {
    R(x, post, 9, 2, c.height - 9, '#4a3424');
    R(x, post, 9, 1, c.height - 9, '#6a4a32');
  }
  roof(x, season);
  frame(x, n);
  header(x);
  for (let i = 0; i < n; i++) plate(x, rows[i], 20 + PLATE * i);
  return c;
}

/** Rows and season of the last picture, and all that shows of each row. */
const facts = new Facts();

/** Puts the picture of the first `n` rows into the record, painting it only when something on it has changed. */
export function boardArt(rows: readonly BoardLine[], n: number, season: string): typeof BRD {
  facts.begin();
  facts.note(n);
  facts.note(season);
  for (let i = 0; i < n; i++) {
    const { time, to, note, kind, done, changed } = rows[i];
    facts.note(time);
    facts.note(to);
    facts.note(note);
    facts.note(kind);
    facts.note(done);
    facts.note(changed);
  }
  if (!facts.same) BRD.c = paint(rows, n, season);
  return BRD;
}
