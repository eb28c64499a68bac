// How people and animals of a town's street pass each other, in both windows: each on a line of its own, whoever is farther down the picture
// before the other. They go round whoever stands, and behind whoever is to be seen.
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
/** Rows a second. */
const AWAY = 24;
const LONG_AGO = 1;

interface Passer {
  x: number;
  dir?: number;
}

/** Reads and writes the row of somebody's feet, and says who goes round nobody. */
interface Rows<T> {
  rowOf(one: T): number;
  put(one: T, row: number): void;
  stands(one: T): boolean;
  /** The row on which he passes whatever is to be seen where he is. */
  behind(one: T, row: number): number;
}

/** How many rows somebody walks beside his own line, and since when. */
interface Line {
  aside: number;
  t: number;
}
const lines = new WeakMap<object, Line>();

/** Of those in the street at this moment: their own rows, whether these lead behind something, the rows on which they pass, and who stays on his. */
const own: number[] = [];
const bends: boolean[] = [];
const row: number[] = [];
const stays: boolean[] = [];

const recent = (line: Line | undefined, t: number): line is Line => !!line && t >= line.t && t - line.t < LONG_AGO;

/** Leads two apart who are about to meet. */
function part(a: number, b: number, near: number, aIsNearer: boolean, top: number, bottom: number): void {
  let [front, back] = aIsNearer ? [a, b] : [b, a];
  // Where there is no room on his side of who stands, he takes the other.
  const noRoom = stays[front] ? row[front] - MEET.rows < top : stays[back] && row[back] + MEET.rows > bottom;
  if (noRoom) [front, back] = [back, front];
  const lack = (MEET.rows - row[front] + row[back]) * near;
  if (lack <= 0) return;
  const share = stays[front] || bends[front] ? 0 : stays[back] ? 1 : 0.5;
  const nearer = Math.min(lack * share, Math.max(0, bottom - row[front]));
  row[front] += nearer;
  if (!stays[back]) row[back] = Math.max(Math.min(top, row[back]), row[back] - lack + nearer);
}

/** Moves rows apart as those who walk come near to each other or to somebody else, between the rows `top` and `bottom`; `t` is the scene's clock. */
export function passEachOther<T extends Passer>(
  all: readonly T[],
  { rowOf, put, stands, behind }: Rows<T>,
  [top, bottom]: readonly [number, number],
  t: number,
): void {
  for (let i = 0; i < all.length; i++) {
    const line = lines.get(all[i]);
    const his = rowOf(all[i]);
    own[i] = row[i] = behind(all[i], his);
    bends[i] = own[i] < his;
    stays[i] = stands(all[i]);
    if (stays[i] && recent(line, t)) row[i] += line.aside;
  }
  for (let i = 1; i < all.length; i++) {
    for (let j = 0; j < i; j++) {
      const columns = Math.abs(all[i].x - all[j].x);
      if (columns >= MEET.columns || (stays[i] && stays[j])) continue;
      const near = clamp((MEET.columns - columns) / (MEET.columns - MEET.full), 0, 1);
      const iIsNearer = own[i] === own[j] ? (all[i].dir ?? 1) > (all[j].dir ?? 1) : own[i] > own[j];
      part(i, j, near, iIsNearer, top, bottom);
    }
  }
  for (let i = 0; i < all.length; i++) {
    const line = lines.get(all[i]);
    const wanted = row[i] - own[i];
    const most = recent(line, t) ? AWAY * (t - line.t) : Number.POSITIVE_INFINITY;
    const aside = line ? line.aside + clamp(wanted - line.aside, -most, most) : wanted;
    if (line) Object.assign(line, { aside, t });
    else lines.set(all[i], { aside, t });
    put(all[i], bends[i] ? own[i] + Math.min(0, aside) : behind(all[i], own[i] + aside));
  }
}
