// At which columns the people and animals of the strip's street are seen: where their own ways have them, but clear of each other. Whoever stands
// does so at a free place. Whoever walks keeps his distance from everybody, and passes quickly once his own way has led him past.
import { clamp } from '../../../art/kit';
import { DEP } from '../../shared/metrics';
import type { AnimalFigure, DeerFigure } from './animals';
import { comes, type Figure, type Member, PAIR, type Walker } from './people';
import { stopAt } from './stops';
import { TWN } from './town';

/** Strollers, cyclists, people of the game's own, and customers of the shops. */
export const PASSERS_BY: ReadonlySet<string> = new Set(['tf', 'cy', 'pax', 'tc']);
export const ANIMALS: ReadonlySet<string> = new Set(['fau', 'ani']);
/** They stay where they are, and others go round them. */
export const STAYS: ReadonlySet<string> = new Set(['tr', 'robot', 'friend', 'seen']);
const WALKS = /^(walk|run|carry)/;

/** On the wing, or on a roof. */
export const flies = (figure: Figure): figure is AnimalFigure =>
  figure.kind === 'ani' && (figure.wy < DEP.far || (figure as AnimalFigure).src.anim === 'fly');
const inCrowd = (figure: Figure): figure is Member => 'stands' in figure;

/** Strollers in a talk, whoever stops at a stall, and animals at rest. */
export function stands(figure: Figure): boolean {
  if (inCrowd(figure)) return figure.stands;
  if (figure.kind === 'ani') return !flies(figure) && !WALKS.test((figure as AnimalFigure).src.anim);
  if (figure.kind === 'deer') return (figure as DeerFigure).pose !== 'walk';
  return STAYS.has(figure.kind) || ('anim' in figure && !WALKS.test(`${figure.anim}`));
}

/** They come and go at the street's beginning, not on the platform, unless they ride on his train. */
const COME_AND_GO: ReadonlySet<string> = new Set(['tf', 'cy', 'pax', 'ani', 'caller', 'cu14']);

/** How far from his own column each is seen, and which that was. */
const asides = new WeakMap<Figure, { by: number; X: number }>();
/** Whoever is so far from it begins anew at another end of the street. */
const ELSEWHERE = 100;

/** Up to `by` columns who walks keeps farther from whoever is within `to` of him than his own way has him; over the last `meet` they pass. */
const FROM_HIM = { by: 40, to: 200, meet: 4 };
const FROM_OTHERS = { by: 6, to: 50, meet: 8 };

/** Strollers keep clear of all on foot; customers, cyclists and animals only of the robot. */
const STROLLS: ReadonlySet<string> = new Set(['tf', 'pax']);
const ON_FOOT: ReadonlySet<string> = new Set([...STROLLS, 'tc', 'tr', 'friend']);
const heeds = (one: Figure, other: Figure): boolean =>
  other.kind === 'robot' || (STROLLS.has(one.kind) && ON_FOOT.has(other.kind));

/** On the platform a passenger's way leads to a door of the train. */
const goesToDoor = (one: Figure): boolean => (one as Walker).rides && one.x < (TWN.T?.x0 ?? 0);

/** Where everybody of the list has his own column. */
const columns: number[] = [];

function besideOthers(one: Figure, all: readonly Figure[]): number {
  if (goesToDoor(one)) return 0;
  const { x } = one;
  let aside = 0;
  for (let i = 0; i < all.length; i++) {
    const other = all[i];
    if (!heeds(one, other)) continue;
    const { by, to, meet } = other.kind === 'robot' ? FROM_HIM : FROM_OTHERS;
    const past = x - columns[i];
    const far = Math.abs(past);
    if (far < to) aside += by * clamp(past / meet, -1, 1) * (1 - far / to);
  }
  // Where the street begins he comes into sight on his own way, and leaves it on that.
  return aside * comes(x, TWN.T?.x0 ?? 0);
}

/** Birds and cats come nearer to the robot, but not between his legs. */
const FOR_ANIMALS = 22;
const ANYWHERE: Uint8Array = new Uint8Array(0);
/** How far each pair that chats goes together, once it is known in this frame. */
const pairs = new Map<number, number>();

function atFreePlace(one: Figure, { x, half }: HisRoom, hidden: Uint8Array): number {
  if (ANIMALS.has(one.kind)) return stopAt(one, ANYWHERE, x, Math.min(half, FOR_ANIMALS)) - Math.round(one.x);
  // In the line before his train each has a place.
  if ((one as Walker).rides) return 0;
  if (!inCrowd(one)) return stopAt(one, hidden, x, half) - Math.round(one.x);
  const pair = one.k >> 1;
  if (!pairs.has(pair)) {
    const middle = one.x + (one.k % 2 ? -PAIR / 2 : PAIR / 2);
    const free = stopAt({ x: middle, wy: one.wy }, hidden, x, half + PAIR / 2, PAIR / 2);
    pairs.set(pair, free - Math.round(middle));
  }
  return pairs.get(pair)!;
}

/** Columns a second: how fast somebody goes to his free place, and by how much he is faster when he passes and slower when he keeps behind. */
const [STEP, HURRIES, HANGS_BACK] = [30, 36, 4];
/** Whoever walks makes up so much of what is left in a second. */
const SMOOTHLY = 3;
/** Slower than this he only goes along with a place that moves, and needn't turn. */
const SLOWEST = 8;

/** `moved`: the columns that he has gone on his own way. */
function step(figure: Figure, left: number, moved: number, dt: number): number {
  // On the wing a bird gets back to its own column, and on a roof it is at its seat.
  if (flies(figure)) return figure.seat === null ? clamp(left, -moved / 2, moved / 2) : left;
  if (stands(figure)) return clamp(left, -STEP * dt, STEP * dt);
  // The platform is short, and he hurries: however fast he is, he comes to the very door.
  if (goesToDoor(figure)) return clamp(left, -moved / 2, moved / 2);
  const { dir } = figure;
  return dir * clamp(dir * left * Math.min(1, SMOOTHLY * dt), -HANGS_BACK * dt, HURRIES * dt);
}

function isSeenToWalk(figure: Figure, way: number, t: number): void {
  figure.dir = way;
  figure.f = Math.floor(6 * t) % 6;
  if (figure.kind === 'ani') (figure as AnimalFigure).way = way;
  if ('anim' in figure) figure.anim = 'walk';
}

/** Around the robot's column nobody stands, so many columns to each side. */
interface HisRoom {
  x: number;
  half: number;
}

let last = Number.NaN;
/** After so many seconds nobody has looked on. */
const LONG_AGO = 0.5;

/** `t` is the scene's clock; nobody stands at a `hidden` column. */
export function spreadOut(list: readonly Figure[], his: HisRoom, t: number, hidden = ANYWHERE): void {
  const since = t - last;
  // Then they are there already.
  const dt = since >= 0 && since < LONG_AGO ? since : Number.POSITIVE_INFINITY;
  last = t;
  pairs.clear();
  for (let i = 0; i < list.length; i++) columns[i] = list[i].x;
  for (const figure of list) {
    if (!PASSERS_BY.has(figure.kind) && !ANIMALS.has(figure.kind)) continue;
    const aside = asides.get(figure) ?? { by: 0, X: figure.x };
    asides.set(figure, aside);
    const stays = stands(figure);
    const to = flies(figure)
      ? (figure.seat ?? 0)
      : stays
        ? atFreePlace(figure, his, hidden)
        : besideOthers(figure, list);
    const left = to - aside.by;
    const moved = Math.abs(figure.x - aside.X);
    const by = step(figure, left, moved, moved < ELSEWHERE ? dt : Number.POSITIVE_INFINITY);
    aside.by += by;
    aside.X = figure.x;
    if (stays && (Math.abs(left - by) >= 1 || Math.abs(by) > SLOWEST * dt)) isSeenToWalk(figure, Math.sign(left), t);
  }
  for (const figure of list) {
    figure.x += asides.get(figure)?.by ?? 0;
    if (COME_AND_GO.has(figure.kind) && !(figure as Walker).rides)
      figure.al = Math.min(figure.al, comes(figure.x, TWN.T?.x0 ?? 0));
  }
}
