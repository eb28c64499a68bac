// Animals of the wide street: those the game has sent, the deer of Nara and Miyajima, and the village's own.
import { clamp, hash } from '../../../art/kit';
import type { Ctx } from '../../../art/surface';
import type { AnimalView } from '../../../core/records/view';
import { Ground } from '../../shared/figures/ground';
import { acAnimal } from '../../shared/figures/people';
import { DEP, mapX, zY } from '../../shared/metrics';
import { W } from '../../surface';
import { type Deer, deerWalk, newDeer } from '../pieces';
import type { FaunaEntry, StreetKit } from '../street/types';
import type { Figure } from './people';
import { TWN } from './town';

export interface AnimalFigure extends Figure {
  src: AnimalView;
  /** The game's number of it. */
  key: number;
  /** The side to which it makes room, else 0. */
  way: number;
  /** By how much it sits on a roof beside its own column, until it flies on; null elsewhere. */
  seat: number | null;
}
/** Each keeps its own figure, also when one before it has left the game's list. */
let shown: AnimalFigure[] = [];
const ANIMALS = 12;
/** Above this row of the game's street they fly or sit on a pole. */
const AIR = 150;
/** Rows of a street's picture between which roofs end. */
const [HIGHEST_ROOF, LOWEST_ROOF] = [150, 186];

const figure = (kind: string, k: number): Figure => ({ kind, k, x: 0, wy: 0, z: 0, v: 0, f: 0, dir: 1, al: 1 });

/** The roof over a column, in the street's rows; its pavement where there is none. */
function perchRow({ front: { px, width }, G }: StreetKit, x: number): number {
  for (let y = HIGHEST_ROOF; y < LOWEST_ROOF; y++) {
    const row = y * width + clamp(x, 2, width - 3);
    if (px[row - 2] >>> 24 > 127 && px[row] >>> 24 > 127 && px[row + 2] >>> 24 > 127) return y;
  }
  return 200 + G.fs - 1;
}

/** Half the width of a bird on a roof. */
const HALF = 7;
const roofs = new Ground();

/** The free seat nearest to where the game has it land. */
function freeSeat(X: number): number {
  roofs.clear();
  for (const { src, seat } of shown) if (seat !== null) roofs.take(mapX(src.x) + seat, HALF);
  return roofs.near(X, HALF) - X;
}

const figureOf = (src: AnimalView, i: number): AnimalFigure =>
  shown.find(({ key }) => key === src.key) ?? { ...figure('ani', i), src, key: src.key, way: 0, seat: null };

/** Birds on the wing keep their height; where they would sit on the full window's wire there is a roof, or only the ground. */
export function pushAnimals(
  list: Figure[],
  animals: readonly AnimalView[] | null | undefined,
  kit: StreetKit,
  dy: number,
): void {
  if (!animals) return;
  shown = animals.slice(0, ANIMALS).map(figureOf);
  for (const [i, animal] of shown.entries()) {
    const src = animals[i];
    const { y, z, key, anim } = src;
    animal.src = src;
    animal.way = 0;
    animal.dir = src.dir;
    animal.al = 1;
    animal.x = mapX(src.x);
    animal.z = typeof z === 'number' ? clamp(z, 0, 1) : hash(3.7 * (key || i));
    animal.wy = zY(animal.z);
    const high = typeof y === 'number' && y < AIR;
    if (!high || anim === 'fly') animal.seat = null;
    else animal.seat ??= freeSeat(animal.x);
    if (high) {
      animal.wy =
        animal.seat === null
          ? Math.round(TWN.farY - Math.min(40, 0.4 * (AIR - y)))
          : perchRow(kit, Math.round(animal.x + animal.seat)) + dy;
      animal.z = 1;
    }
    list.push(animal);
  }
}

export interface DeerFigure extends Figure, Deer {}
const WDEER: readonly DeerFigure[] = Array.from({ length: 8 }, (_, i) => ({ ...figure('deer', i), ...newDeer(i) }));

/** Each has its own pasture along the street, so far from the next, and its own depth: two in one would be a tangle of legs. */
const BETWEEN = 24;
const ROWS_APART = 0.45;

export function pushDeer(
  list: Figure[],
  { deer, deerX, x0 }: StreetKit,
  t: number,
  robotX: number | null,
  stands = false,
): void {
  const [from, to] = deerX ?? [x0 + 30, W - 110];
  const n = Math.min(WDEER.length, deer);
  const pasture = (to - from) / n;
  for (let i = 0; i < n; i++) {
    const one = WDEER[i];
    const a = from + pasture * i;
    deerWalk(one, a, a + Math.max(4, pasture - BETWEEN), t, robotX, stands);
    one.z = (0.25 + ROWS_APART * i) % 1;
    one.wy = zY(one.z);
    list.push(one);
  }
}

export interface FaunaFigure extends Figure {
  id: string;
  anim: string;
}
const WFAU: FaunaFigure[] = [];
const FAUNA = 10;
const EATS = new Set(['heron', 'crow', 'sparrow']);

const flight = { anim: 'fly', t: 0, dir: 1, z: 0.6, id: '', shadow: false, moving: true };
const flyers: string[] = [];

function fly(ctx: Ctx, { id, x0, x1 }: FaunaEntry, i: number, t: number): void {
  const e = 3.7 * i + 0.01 * x0;
  const small = id === 'butterfly';
  const a = t * (small ? 0.9 : 0.18) + e;
  const radius = Math.min(0.35 * (x1 - x0), small ? 20 : 90);
  const x = x0 + (x1 - x0) * (0.3 + 0.4 * hash(e)) + radius * Math.cos(a);
  const y = (small ? DEP.far + 4 : Math.max(10, DEP.far - 60)) + Math.sin(2 * a) * (small ? 4 : 6);
  flyers[i] ??= `vfly|${i}`;
  flight.id = flyers[i];
  flight.t = t;
  flight.dir = Math.sin(a) > 0 ? -1 : 1;
  acAnimal(ctx, Math.round(x), Math.round(y), id, flight);
}

function sit(animal: FaunaFigure, { id, x0, x1 }: FaunaEntry, e: number, t: number): void {
  animal.x = Math.round(x0 + hash(4 * e) * (x1 - x0));
  animal.dir = hash(e) > 0.5 ? 1 : -1;
  if ((t + e) % 9 < 2) animal.anim = 'groom';
  else animal.anim = id === 'cat' && (0.3 * t + e) % 5 < 2 ? 'sleep' : 'sit';
}

function roam(animal: FaunaFigure, { id, x0, x1 }: FaunaEntry, e: number, t: number): void {
  const s = x1 - x0;
  const u = ((t + 5 * e) / (16 + 12 * hash(e))) % 1;
  const a = x0 + 0.5 * s * hash(2 * e);
  const way = Math.min(60, 0.4 * s);
  animal.dir = u < 0.5 ? 1 : -1;
  animal.anim = 'walk';
  let at = a;
  if (u < 0.35) at = a + (way * u) / 0.35;
  else if (u < 0.5) {
    at = a + way;
    animal.anim = EATS.has(id) ? 'eat' : 'idle';
  } else if (u < 0.85) at = a + way - (way * (u - 0.5)) / 0.35;
  else animal.anim = 'look';
  animal.x = at;
}

/** Those on the ground join the list; those in the air are drawn at once. */
export function townFauna({ fauna }: StreetKit, t: number, list: Figure[], ctx: Ctx): void {
  for (let i = 0; i < Math.min(FAUNA, fauna.length); i++) {
    const entry = fauna[i];
    if (entry.mode === 'fly') {
      fly(ctx, entry, i, t);
      continue;
    }
    WFAU[i] ??= { ...figure('fau', 40 + i), id: '', anim: '' };
    const animal = WFAU[i];
    animal.id = entry.id;
    animal.z = entry.z;
    animal.wy = zY(entry.z);
    const e = 3.7 * i + 0.01 * entry.x0;
    if (entry.mode === 'sit') sit(animal, entry, e, t);
    else roam(animal, entry, e, t);
    list.push(animal);
  }
}
