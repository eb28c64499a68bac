// Who makes room for whom in the strip's street: beside the robot nobody stays, whoever comes past goes behind him, and all others go round each
// other, animals among them.
import { clamp } from '../../../art/kit';
import { DEP, yZ } from '../../shared/metrics';
import { findTable, rowPastTable } from '../own-stall/pass-behind';
import { passEachOther, rowBehind } from '../passing';
import type { AnimalFigure, DeerFigure } from './animals';
import { keepsBehind, nobodyWalks, walksThere } from './following';
import { type Figure, PAIR } from './people';
import { keepsPlace, onStreet, stopAt } from './stops';
import { nearRail } from './tram';

/** Columns on each side of him where he stands, and while he walks. */
export const ROOM = 34;
const ON_HIS_WAY = 15;

/** Where he stands; `taken` while he does. */
export const room = { taken: false, x: 0 };

/** Whoever is there walks aside, so many columns a second. */
const STEP = 30;
const SLOWEST = 8;
/** Who keeps behind somebody goes so much slower, and who overtakes faster. */
const HANGS_BACK = 5;
const HURRIES = 14;
const STEP_ASIDE: ReadonlySet<string> = new Set(['tf', 'cy', 'pax', 'tc', 'fau', 'ani']);
/** Birds and cats come nearer, but not between his legs. */
const ANIMALS: ReadonlySet<string> = new Set(['fau', 'ani']);
const FOR_ANIMALS = 22;
const aside = new WeakMap<Figure, number>();
let last = 0;

/** They pass behind him. */
const PASSES: ReadonlySet<string> = new Set(['tf', 'cy', 'pax', 'tc']);
/** These have places of their own, and nobody stops in them. */
const AT_HOME: ReadonlySet<string> = new Set(['tr', 'cu14', 'caller', 'arc13']);
/** His own stall, and where customers stand before it. */
const STALL = [-8, 8, 27];
const GOES_ROUND: ReadonlySet<string> = new Set([...PASSES, ...AT_HOME, ...ANIMALS, 'deer', 'robot', 'friend']);

const ALWAYS: ReadonlySet<string> = new Set(['tr', 'robot', 'friend', 'seen']);
const WALKS = /^(walk|run|carry)/;
const flies = ({ kind, wy }: Figure) => kind === 'ani' && wy < DEP.far;

/** Strollers in a talk, whoever stops at a stall, and animals at rest. */
function stands(figure: Figure): boolean {
  if ('stands' in figure) return figure.stands === true;
  if (figure.kind === 'ani') return !WALKS.test((figure as AnimalFigure).src.anim);
  if (figure.kind === 'deer') return (figure as DeerFigure).pose !== 'walk';
  return ALWAYS.has(figure.kind) || ('anim' in figure && !WALKS.test(`${figure.anim}`));
}

const ANYWHERE = new Uint8Array(0);

/** Whoever has hurried past the robot is ahead of his own way, and walks slower for so many times that room. */
const CATCHES_UP = 6;

/** He isn't near the robot, or goes the same way as he. */
function comesAlong({ kind, x, dir }: Figure, robot: Figure | null, half: number): boolean {
  const past = (x - room.x) * dir;
  const near = past > 0 && PASSES.has(kind) ? CATCHES_UP * half : half;
  return Math.abs(past) >= near || (!room.taken && dir === robot?.dir);
}

/** The crowd's places follow from the time alone; only so near to him, where one looks, its strollers keep off each other too. */
const inCrowd = (figure: Figure): boolean => 'stands' in figure;
const LOOKED_AT = 130;

/** Walks on behind whoever goes the same way. */
function follow(figure: Figure, dt: number): void {
  const now = aside.get(figure) ?? 0;
  const seen = room.taken && Math.abs(figure.x - room.x) < LOOKED_AT;
  const free = inCrowd(figure) && (!seen || figure.kind === 'cy');
  const wanted = (free ? 0 : keepsBehind(figure, now)) - now;
  const ahead = wanted * figure.dir > 0;
  const most = (ahead ? HURRIES : HANGS_BACK) * dt;
  const next = now + clamp(wanted, -most, most);
  aside.set(figure, next);
  figure.x += next;
}

/** How far each chatting pair moves from where it stands, once it is known in this frame. */
const pairs = new Map<number, number>();

/** Both go together, clear of him, of other pairs and of what would hide them. */
function pairAside({ x, k, wy }: Figure, half: number, hidden: Uint8Array): number {
  const pair = k >> 1;
  let wanted = pairs.get(pair);
  if (wanted === undefined) {
    const middle = x + (k % 2 ? -PAIR / 2 : PAIR / 2);
    wanted = stopAt({ x: middle, wy }, hidden, room.x, half + PAIR / 2, PAIR / 2) - Math.round(middle);
    pairs.set(pair, wanted);
  }
  return wanted;
}

function stepAside(figure: Figure, half: number, dt: number, hidden: Uint8Array | null): void {
  const from = figure.x - room.x;
  const now = aside.get(figure) ?? 0;
  // Who walks hurries past behind him: waiting before him they would come to stand in a heap.
  const passes = PASSES.has(figure.kind) && !stands(figure);
  const side = passes ? figure.dir : from < 0 ? -1 : 1;
  const past = passes ? Math.max(0, from * side) : 0;
  let wanted = past ? side * Math.max(0, half - past / CATCHES_UP) : Math.abs(from) < half ? side * half - from : 0;
  if (inCrowd(figure) && stands(figure)) wanted = pairAside(figure, half, hidden ?? ANYWHERE);
  else if (hidden && stands(figure))
    wanted = stopAt(figure, ANIMALS.has(figure.kind) ? ANYWHERE : hidden, room.x, half) - figure.x;
  if (!now && !wanted) return;
  const next = now + clamp(wanted - now, -STEP * dt, STEP * dt);
  aside.set(figure, next);
  figure.x += next;
  // Before him as he comes along somebody is always where he wants to be, and still walks.
  if (Math.abs(wanted - next) < 1 && Math.abs(next - now) <= SLOWEST * dt) return;
  figure.dir = next > now ? 1 : -1;
  figure.f = Math.floor(6 * last) % 6;
  if (figure.kind === 'ani') (figure as AnimalFigure).way = figure.dir;
  if ('anim' in figure) figure.anim = 'walk';
}

type Seen = Pick<Figure, 'kind' | 'x' | 'wy'>;

/** Whom nobody passes before: the robot, and what is smaller and lies so many more rows before whoever passes. */
let seenMost: Figure | null = null;
let seen: readonly Seen[] = [];
const CLEAR = 3;

/** Rows of the pavement before the houses. */
const PAVEMENT = 2;
/** A tram runs between the two pavements, and would hide half of whoever walks on its rails. */
function offRails(kind: string, z: number, row: number): number {
  const rail = nearRail();
  if (rail === null) return row;
  return z > 0.5 && kind !== 'cy' ? Math.min(row, DEP.far + PAVEMENT) : Math.max(row, rail + 1);
}

const passers: Figure[] = [];
const rows = {
  rowOf: ({ wy }: Figure) => wy,
  put(figure: Figure, row: number) {
    if (ALWAYS.has(figure.kind) || Math.round(row) === figure.wy) return;
    figure.wy = Math.round(row);
    figure.z = yZ(figure.wy);
  },
  stands,
  behind({ kind, x, z }: Figure, row: number) {
    if (!PASSES.has(kind)) return row;
    let at = seenMost ? rowBehind(row, x - seenMost.x, seenMost.wy) : row;
    for (const one of seen) at = rowBehind(at, x - one.x, one.wy - CLEAR);
    return Math.max(DEP.far, offRails(kind, z, rowPastTable(at, x)));
  },
};
const street: [number, number] = [0, 0];

/**
 * Moves those of the list who are too near to each other or to him; `t` is the scene's clock, `hidden` the columns where nobody stops, `toSee` what
 * nobody stops or passes before. Whoever is out with a companion wants no room.
 */
export function makeRoom(
  list: readonly Figure[],
  robot: Figure | null,
  t: number,
  accompanied = false,
  hidden: Uint8Array | null = null,
  toSee: readonly Seen[] = [],
): void {
  const dt = clamp(t - last, 0, 1);
  last = t;
  const half = room.taken ? ROOM : robot && !accompanied ? ON_HIS_WAY : 0;
  onStreet.clear();
  pairs.clear();
  for (const { x, wy } of toSee) keepsPlace(x, wy);
  for (const { kind, x, wy } of list) {
    if (AT_HOME.has(kind)) keepsPlace(x, wy);
    else if (kind === 'st14') for (const beside of STALL) keepsPlace(x + beside, wy);
  }
  for (const figure of list) {
    if (!STEP_ASIDE.has(figure.kind) || flies(figure)) continue;
    if (ANIMALS.has(figure.kind)) stepAside(figure, Math.min(half, FOR_ANIMALS), dt, hidden);
    else if (stands(figure) || !comesAlong(figure, robot, half)) stepAside(figure, half, dt, hidden);
    else follow(figure, dt);
  }
  nobodyWalks();
  for (const figure of list) {
    const { kind } = figure;
    const walks = kind === 'friend' || figure === robot ? !room.taken : STEP_ASIDE.has(kind) && !stands(figure);
    if (walks && kind !== 'cy' && !ANIMALS.has(kind)) walksThere(figure);
  }
  passers.length = 0;
  for (const figure of list) {
    const beside = accompanied && figure === robot;
    if (GOES_ROUND.has(figure.kind) && !flies(figure) && !beside) passers.push(figure);
  }
  for (const one of toSee) passers.push(one as Figure);
  [seenMost, seen] = [robot, toSee];
  [street[0], street[1]] = [DEP.far, DEP.near];
  findTable(list, ({ wy }) => wy, t);
  passEachOther(passers, rows, street, t);
}
