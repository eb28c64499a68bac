// Who makes room for whom in the strip's street: beside the robot nobody stays, whoever comes past goes behind him, and all others go round each
// other, animals among them. First everybody gets his column, then his row.
import { DEP, yZ } from '../../shared/metrics';
import { onHisWay } from '../on-foot';
import { findTable, rowPastTable } from '../own-stall/pass-behind';
import { passEachOther, rowBehind } from '../passing';
import { isBeside } from './amid';
import { ANIMALS, flies, PASSERS_BY, STAYS, spreadOut, stands } from './columns';
import type { Figure } from './people';
import { keepsPlace, onStreet } from './stops';
import { nearRail } from './tram';

/** Columns on each side of him where nobody stands: where he stands himself, and while he walks. */
export const ROOM = 34;
const ON_HIS_WAY = 15;

/** These have places of their own, and nobody stops in them. */
const AT_HOME: ReadonlySet<string> = new Set(['tr', 'cu14', 'caller', 'arc13']);
/** His own stall, and where customers stand before it. */
const STALL = [-8, 8, 27];
const GOES_ROUND: ReadonlySet<string> = new Set([...PASSERS_BY, ...AT_HOME, ...ANIMALS, 'deer', 'robot', 'friend']);

type Seen = Pick<Figure, 'kind' | 'x' | 'wy'>;

/** What stands in the street in this frame. */
interface Standing {
  /** Nobody passes before him, nor before the small things that lie there to be seen. */
  robot: Figure | null;
  toSee: readonly Seen[];
  /** Parked cars and the like: nobody walks through them. */
  things: readonly Figure[];
}
/** People hurry past the robot, and he walks faster than they: their way leads behind him so many columns sooner than behind other things. */
const SOONER = 10;
/** Who passes so many rows behind something small doesn't hide it. */
const CLEAR = 3;

/** Rows of the pavement before the houses. */
const PAVEMENT = 2;
/** A tram runs between the two pavements, and would hide half of whoever walks on its rails. */
function offRails(row: number, beyond: boolean): number {
  const rail = nearRail();
  if (rail === null) return row;
  return beyond ? Math.min(row, DEP.far + PAVEMENT) : Math.max(row, rail + 1);
}

/** The row on which somebody passes all that who comes along on `row` and is seen on row `at`. */
function rowPast({ kind, x, z }: Figure, row: number, at: number, { robot, toSee, things }: Standing): number {
  let to = row;
  if (PASSERS_BY.has(kind)) {
    if (robot) to = rowBehind(to, Math.max(0, Math.abs(x - robot.x) - SOONER), robot.wy);
    for (const one of toSee) to = rowBehind(to, x - one.x, one.wy - CLEAR);
    to = Math.max(DEP.far, offRails(rowPastTable(to, x), z > 0.5 && kind !== 'cy'));
  }
  for (const thing of things) {
    const before = at > thing.wy;
    if (before !== to > thing.wy && isBeside(thing, x)) return offRails(thing.wy + (before ? 0.5 : -0.5), !before);
  }
  return to;
}

const rowOf = ({ wy }: Figure) => wy;
function put(figure: Figure, row: number): void {
  if ((STAYS.has(figure.kind) && figure.kind !== 'robot') || Math.round(row) === figure.wy) return;
  figure.wy = Math.round(row);
  figure.z = yZ(figure.wy);
}

const passers: Figure[] = [];

/**
 * Moves those of the list who are too near to each other or to him; `t` is the scene's clock, `hidden` the columns where nobody stops, `toSee` what
 * nobody stops or passes before. On a walk he strolls on again soon.
 */
export function makeRoom(
  list: readonly Figure[],
  robot: (Figure & { anim?: string }) | null,
  t: number,
  accompanied = false,
  hidden?: Uint8Array,
  toSee: readonly Seen[] = [],
): void {
  const half = !robot ? 0 : accompanied || onHisWay(robot.anim) ? ON_HIS_WAY : ROOM;
  onStreet.clear();
  for (const { x, wy } of toSee) keepsPlace(x, wy);
  for (const { kind, x, wy } of list) {
    if (AT_HOME.has(kind)) keepsPlace(x, wy);
    else if (kind === 'st14') for (const beside of STALL) keepsPlace(x + beside, wy);
  }
  spreadOut(list, { x: robot?.x ?? 0, half }, t, hidden);
  passers.length = 0;
  for (const figure of list) {
    const beside = accompanied && figure === robot;
    if (GOES_ROUND.has(figure.kind) && !flies(figure) && !beside) passers.push(figure);
  }
  for (const one of toSee) passers.push(one as Figure);
  findTable(list, rowOf);
  const standing = { robot, toSee, things: list.filter(({ kind }) => kind === 'amid') };
  const past = (one: Figure, row: number, at: number) => rowPast(one, row, at, standing);
  passEachOther(passers, { rowOf, put, stands, past }, [DEP.far, DEP.near], t);
}
