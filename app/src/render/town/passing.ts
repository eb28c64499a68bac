// How people and animals of a town's street pass each other and whatever stands there, in both windows: each on a line of its own, whoever is
// farther down the picture before the other. Nobody changes his row faster than he walks.
import { clamp } from '../../art/kit';

/** From here on a passer-by's way bends, and here it leads behind him. */
const BENDS = 30;
const BEHIND = 14;

/** The row on which somebody passes who comes along on `row`, `aside` columns from him. */
export function rowBehind(row: number, aside: number, his: number): number {
  const near = clamp((BENDS - Math.abs(aside)) / (BENDS - BEHIND), 0, 1);
  const rows = row - his + 2;
  return near && rows > 0 ? Math.round(row - rows * near * near * (3 - 2 * near)) : row;
}

/** Two who meet within so many columns are so many rows apart by the time they are `full` columns from each other. */
const MEET = { columns: 13, full: 7, rows: 5 };
/** Rows a second at most, and how much of what is left somebody makes up in a second: he goes round others in a curve. */
const [PACE, SMOOTHLY] = [30, 12];
/** Whoever wasn't seen for so many seconds, or was so many columns away, is on his row at once. */
const [LONG_AGO, ELSEWHERE] = [1, 40];

interface Passer {
  x: number;
  dir?: number;
}

/** Reads and writes the row of somebody's feet, and says who goes round nobody. */
interface Rows<T> {
  rowOf(one: T): number;
  put(one: T, row: number): void;
  stands(one: T): boolean;
  /** The row on which he passes all that stands where he is, who comes along on `row` and is seen on row `at`. */
  past(one: T, row: number, at: number): number;
}

/** Somebody's way through the street. */
interface Line {
  /** When, at which column and on which row he was seen, and where the street began. */
  t: number;
  x: number;
  at: number;
  top: number;
  /** The row on which he would walk alone, and the one to which others lead him. */
  own: number;
  row: number;
  /** The rows between which he has room. */
  from: number;
  to: number;
}
const lines = new WeakMap<object, Line>();

function lineOf<T extends Passer>(one: T, his: number, top: number, t: number): Line {
  const line = lines.get(one);
  const goesOn = line && t >= line.t && t - line.t < LONG_AGO && Math.abs(one.x - line.x) < ELSEWHERE;
  if (goesOn && line.top === top) return line;
  const anew = { t: Number.NEGATIVE_INFINITY, x: one.x, at: his, top, own: his, row: his, from: his, to: his };
  lines.set(one, anew);
  return anew;
}

/** Leads two apart who are about to meet: each makes half of the room, and all of it for somebody who stands. */
function part(nearer: Line, farther: Line, near: number): void {
  let [front, back] = [nearer, farther];
  // Where there is no room on his side of who stands, he takes the other.
  if (front.to - back.from < Math.min(MEET.rows, back.to - front.from)) [front, back] = [back, front];
  const lack = (MEET.rows - front.row + back.row) * near;
  if (lack <= 0) return;
  const step = Math.min(front.to - front.row, back.from < back.to ? lack / 2 : lack);
  front.row += step;
  back.row -= Math.min(back.row - back.from, lack - step);
}

/** Of those in the street at this moment. */
const now: Line[] = [];

/** Moves rows apart as those who walk come near to each other or to somebody else, between the rows `top` and `bottom`; `t` is the scene's clock. */
export function passEachOther<T extends Passer>(
  all: readonly T[],
  { rowOf, put, stands, past }: Rows<T>,
  [top, bottom]: readonly [number, number],
  t: number,
): void {
  for (let i = 0; i < all.length; i++) {
    const one = all[i];
    const his = rowOf(one);
    const line = lineOf(one, his, top, t);
    line.x = one.x;
    const stays = stands(one);
    // Who stops beside his own line stays there.
    const aside = stays ? line.row - line.own : 0;
    line.own = past(one, his, line.at);
    line.row = line.own + aside;
    line.from = stays ? line.row : past(one, top, line.at);
    line.to = stays ? line.row : past(one, bottom, line.at);
    now[i] = line;
  }
  for (let i = 1; i < all.length; i++) {
    const a = now[i];
    for (let j = 0; j < i; j++) {
      const b = now[j];
      const columns = Math.abs(a.x - b.x);
      if (columns >= MEET.columns) continue;
      const near = clamp((MEET.columns - columns) / (MEET.columns - MEET.full), 0, 1);
      const aIsNearer = a.own === b.own ? (all[i].dir ?? 1) > (all[j].dir ?? 1) : a.own > b.own;
      if (aIsNearer) part(a, b, near);
      else part(b, a, near);
    }
  }
  for (let i = 0; i < all.length; i++) {
    const [one, line] = [all[i], now[i]];
    const dt = t - line.t;
    line.at += clamp((line.row - line.at) * Math.min(1, SMOOTHLY * dt), -PACE * dt, PACE * dt);
    line.t = t;
    put(one, line.at);
  }
}
