// The room that a street's people leave the robot: where he stands nobody stays beside him, and whoever comes past goes behind him.
import { clamp } from '../../../art/kit';
import { DEP, yZ } from '../../shared/metrics';
import type { Figure } from './people';
import { nobodyStopsYet, stopAt } from './stops';

/** Columns on each side of him where he stands, and while he walks. */
export const ROOM = 28;
const ON_HIS_WAY = 15;

/** Where he stands; `taken` while he does. */
export const room = { taken: false, x: 0 };

/** Whoever is there walks aside, so many columns a second. */
const STEP = 45;
const STEP_ASIDE: ReadonlySet<string> = new Set(['tf', 'pax', 'tc', 'deer', 'fau', 'ani']);
/** Birds and cats come nearer, but not between his legs. */
const FOR_ANIMALS = 19;
const aside = new WeakMap<Figure, number>();
let last = 0;

/** Strollers in a talk, and whoever stops at a stall. */
const stands = (figure: Figure): boolean =>
  'stands' in figure ? figure.stands === true : 'anim' in figure && PASSES.has(figure.kind) && figure.anim !== 'walk';

function stepAside(figure: Figure, half: number, dt: number, hidden: Uint8Array | null): void {
  const from = figure.x - room.x;
  const now = aside.get(figure) ?? 0;
  let wanted = Math.abs(from) < half ? (from < 0 ? -half : half) - from : 0;
  if (hidden && stands(figure)) wanted = stopAt(figure, hidden, room.x, half) - figure.x;
  if (!now && !wanted) return;
  const next = now + clamp(wanted - now, -STEP * dt, STEP * dt);
  aside.set(figure, next);
  figure.x += next;
  if (Math.abs(wanted - next) < 1) return;
  figure.dir = wanted > now ? 1 : -1;
  figure.f = Math.floor(6 * last) % 6;
  if ('anim' in figure) figure.anim = 'walk';
}

/** From here on a passer-by's way bends, and here it leads behind him. */
const BENDS = 30;
const BEHIND = 14;

/** The row on which somebody passes who comes along on `row`, `aside` columns from him. */
export function rowBehind(row: number, aside: number, his: number): number {
  const near = clamp((BENDS - Math.abs(aside)) / (BENDS - BEHIND), 0, 1);
  const rows = row - his + 2;
  return near && rows > 0 ? Math.round(row - rows * near * near * (3 - 2 * near)) : row;
}

function passBehind(figure: Figure, robot: Figure): void {
  const row = rowBehind(figure.wy, figure.x - robot.x, robot.wy);
  if (row === figure.wy) return;
  figure.wy = row;
  figure.z = yZ(row);
}

/** Two who meet within so many columns and rows go round each other, the one farther down the picture before the other. */
const MEET = { columns: 16, full: 8, rows: 5 };

interface Passer {
  x: number;
  dir: number;
}

/** Moves rows apart as they come near; `rowOf` and `put` read and write the row of somebody's feet. */
export function passEachOther<T extends Passer>(
  all: readonly T[],
  rowOf: (one: T) => number,
  put: (one: T, row: number) => void,
): void {
  for (let i = 1; i < all.length; i++) {
    for (let j = 0; j < i; j++) {
      const [a, b] = [all[i], all[j]];
      const columns = Math.abs(a.x - b.x);
      const [rowA, rowB] = [rowOf(a), rowOf(b)];
      const rows = Math.abs(rowA - rowB);
      if (columns >= MEET.columns || rows >= MEET.rows) continue;
      const shift = ((MEET.rows - rows) / 2) * clamp((MEET.columns - columns) / MEET.full, 0, 1);
      const aIsNearer = rowA === rowB ? a.dir > b.dir : rowA > rowB;
      put(a, rowA + (aIsNearer ? shift : -shift));
      put(b, rowB + (aIsNearer ? -shift : shift));
    }
  }
}

const PASSES: ReadonlySet<string> = new Set(['tf', 'cy', 'pax', 'tc']);

const WALKS: ReadonlySet<string> = new Set(['tf', 'cy', 'pax']);
const passers: Figure[] = [];
const rowOf = ({ wy }: Figure) => wy;
const put = (figure: Figure, row: number) => {
  figure.wy = row;
};

function goRound(list: readonly Figure[]): void {
  passers.length = 0;
  for (const figure of list) if (WALKS.has(figure.kind)) passers.push(figure);
  passEachOther(passers, rowOf, put);
  for (const figure of passers) {
    figure.wy = Math.round(clamp(figure.wy, DEP.far, DEP.near));
    figure.z = yZ(figure.wy);
  }
}

/**
 * Moves those of the list who are too near to each other or to him; `t` is the scene's clock, `hidden` the columns where nobody stops. Whoever is
 * out with a companion wants no room.
 */
export function makeRoom(
  list: readonly Figure[],
  robot: Figure | null,
  t: number,
  accompanied = false,
  hidden: Uint8Array | null = null,
): void {
  const dt = clamp(t - last, 0, 1);
  last = t;
  goRound(list);
  const half = room.taken ? ROOM : robot && !accompanied ? ON_HIS_WAY : 0;
  nobodyStopsYet();
  for (const figure of list) {
    const flies = figure.kind === 'ani' && figure.z === 1;
    const room = figure.kind === 'ani' ? Math.min(half, FOR_ANIMALS) : half;
    if (STEP_ASIDE.has(figure.kind) && !flies) stepAside(figure, room, dt, hidden);
    if (robot && PASSES.has(figure.kind)) passBehind(figure, robot);
  }
}
