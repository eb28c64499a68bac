// Paints the streets that lead away from a town's scene: the strip's own street of that town without its landmark, which the scene shows,
// and behind it the land of the scene. A city's landmark seen from near is painted as wide as the window instead.
import { behind } from '../../../art/blend';
import type { SeasonId } from '../../../art/sky';
import { Surface } from '../../../art/surface';
import { wrap } from '../../../core/wrap';
import { TALL_H, TALL_W } from '../../surface';
import type { Light } from '../../town/landmarks';
import { interlock } from '../../town/street/paving';
import { countryBeside, hasCountry } from '../../town/tall/cities/country';
import { cityKit, paintCity } from '../../town/tall/kit';
import { isOld, LANDS, landBehind, type OldTown, townKit } from '../../town/tall/old-towns/kit';
import { closeGaps, hangBanners, hazyGround, water, wholeVillage } from '../../town/villages/tall';
import { paintStreet } from '../../town/wide/build';
import { styleOf, townLayout } from '../../town/wide/layout';
import { columnsOf, openJoint, ROOM, stretch } from './joints';
import { fadeToScene, LAYERS, type Lamps, type Layers, lightGround, lightsOf } from './street-lamps';

const { abs, floor, min, round } = Math;

export interface StreetWish {
  id: string;
  season: SeasonId;
  /** Columns on both sides of the scene. */
  before: number;
  after: number;
  /** Its landmark is seen from near. */
  near?: boolean;
}

/** The street as it lies beside the scene. */
export interface Street extends Layers {
  /** Columns before the scene. */
  before: number;
  /** Its ground by lamplight. */
  ground: Surface;
  /** The land behind all of it, where it is a layer of its own. */
  range?: Surface;
  /** How much haze lies before that land and before the far country. */
  haze: readonly [range: number, back: number];
}
const CITY_HAZE = [0.2, 0.2] as const;
const OLD_HAZE = [0.36, 0.14] as const;

/** The street of which pieces lie beside the scene. */
interface Source {
  layers: Layers;
  lamps: Lamps;
  /** Its columns in the order in which they follow the scene. */
  columns: number[];
  /** The scene is a part of this very street: its hills go on from there. Answers which of their columns is seen in one of the picture's. */
  hillAt?: (x: number) => number;
}

/** The platform at the street's beginning, and the street's rows that are painted below the houses. */
const PLATFORM = 18;
const START = PLATFORM + 6;
const BELOW = 72;

/** The first row of a village's street. */
const GROUND = 206;
/** A village's hills are as long as its street. They rise until this column, and turn back there and at the other end. */
const RISEN = START + 30;

function mirrored(x: number, width: number): number {
  const length = width - RISEN;
  const along = wrap(x - RISEN, 2 * length);
  return RISEN + min(along, 2 * length - 1 - along);
}

/** A village's scene is cut from its street. */
function* village({ id, season, before }: StreetWish): Generator<void, Source> {
  const street = yield* wholeVillage(id, season);
  const { back, front, em, lights, edge, at } = street;
  const [end, after] = [back.width, at + TALL_W];
  // In a very wide window all but the scene comes again.
  const columns = [
    ...stretch(after, end),
    ...stretch(START, openJoint(street, at, -1)),
    ...stretch(openJoint(street, after, 1), end),
    ...stretch(START, at),
  ];
  // The street's end meets its beginning.
  interlock({ front, D: BELOW }, end, START, GROUND);
  return {
    layers: { back, front, lit: em, near: edge.c, nearLit: edge.em! },
    lamps: { lights, lanterns: [], flights: edge.flights },
    columns,
    hillAt: (x) => mirrored(at - before + x, end),
  };
}

const [LEAST, STEP, MOST] = [540, 60, 1200];

function* city({ id, season, before, after }: StreetWish): Generator<void, Source> {
  const long = (ww: number) => townLayout(id, START, ww).reduce((sum, { lm, x0, x1 }) => sum + (lm ? 0 : x1 - x0), 0);
  let ww = LEAST;
  while (ww < MOST && long(ww) < before + after + 2 * ROOM) ww += STEP;
  const bare = isOld(id) || hasCountry(id);
  const kit = yield* paintStreet({ id, season, ww, pl: PLATFORM, D: BELOW, vis: BELOW, bare, cut: true });
  const back = new Surface(ww, kit.back.height);
  water(back, kit, 0, 0);
  back.getContext().drawImage(kit.back, 0, 0);
  hangBanners(kit.fg.getContext(), kit);
  const shining = kit.emS.map(({ canvas }) => canvas as Surface);
  const lit = lightsOf(shining, kit.lights);
  const layers = { back, front: kit.front, lit, near: kit.fg, nearLit: kit.gemC };
  return { layers, lamps: kit, columns: columnsOf(kit, START) };
}

/** In the scene's own columns nothing of the street is shown. */
const NOWHERE = -1;

/** No lamp stands in the water. */
const ON_WATER = 'harbor';

/** The street's layers as they lie beside the scene: `shown` says which column is seen in each of the picture's. */
function* cut(id: string, { layers, hillAt }: Source, shown: readonly number[]): Generator<void, Layers> {
  const pieces = {} as Layers;
  const width = shown.length;
  for (const name of LAYERS) {
    const [from, to] = [layers[name], new Surface(width, TALL_H)];
    pieces[name] = to;
    if (id === ON_WATER && name.startsWith('near')) continue;
    for (let x = 0; x < width; x++) {
      if (shown[x] === NOWHERE) continue;
      const column = name === 'back' && hillAt ? hillAt(x) : shown[x];
      for (let y = 0; y < from.height; y++) to.px[y * width + x] = from.px[y * from.width + column];
    }
    to.touch();
    yield;
  }
  return pieces;
}

/** The lamps of a street where they are seen: nowhere, once or more often. */
function lampsShown({ lights, lanterns, flights }: Lamps, shown: readonly number[]): Lamps {
  const places = new Map<number, number[]>();
  shown.forEach((column, x) => void places.set(column, [...(places.get(column) ?? []), x]));
  places.delete(NOWHERE);
  const seen = <T extends readonly [number, ...unknown[]]>(all: readonly T[]): T[] =>
    all.flatMap(([x, ...rest]) => (places.get(round(x)) ?? []).map((at) => [at, ...rest] as unknown as T));
  return { lights: seen(lights), lanterns: seen(lanterns), flights: seen(flights) };
}

/** Further down lies near water, with the mirrors of what stands there; and so near to a lamp's light is its post. */
const [FAR_SHORE, POST] = [176, 6];

/** What shines behind a village's houses belongs to its hills, and lies where they do. */
function hillsShine(
  { lit: { px, width }, front: { px: houses } }: Layers,
  { front, lit }: Layers,
  hillAt: (x: number) => number,
): void {
  for (let i = 0; i < FAR_SHORE * width; i++) {
    if (houses[i] !== 0) continue;
    const from = floor(i / width) * lit.width + hillAt(i % width);
    let nearer = false;
    for (let y = -POST; y <= POST && !nearer; y++) nearer = !!front.px[from + y * front.width];
    px[i] = nearer ? 0 : lit.px[from];
  }
}

/** The first row of a city's street. */
const PAVING = 201;

/** The scene's paving comes again and again, whoever stands on it. */
function layPaving({ front, lit }: Layers, { px }: Surface, before: number): void {
  const { width } = front;
  // What glows on the street's own pavement isn't there.
  lit.px.fill(0, PAVING * width);
  for (let y = PAVING; y < TALL_H; y++) {
    for (let x = 0; x < width; x++) front.px[y * width + x] = px[y * TALL_W + wrap(x - before, TALL_W)];
  }
}

/** At the harbour the first row of the wall on which its line runs. */
const WALL = 150;

/** An old town's landscape and line go on behind the street. Answers the far one. */
function behindOldTown(street: Layers, id: OldTown, season: SeasonId, before: number): Surface {
  const { width } = street.back;
  const [range, mid] = landBehind(id, season, -before, width);
  // The harbour's scene has its own sea.
  const top = id === ON_WATER ? WALL : 0;
  const rows = TALL_H - top;
  mid.getContext().drawImage(street.back, 0, top, width, rows, 0, top, width, rows);
  street.back = mid;
  const front = new Surface(width, TALL_H);
  const x = front.getContext();
  x.translate(before, 0);
  LANDS[id].line(x, -before, width);
  LANDS[id].roofs?.(x, season === 'winter');
  x.drawImage(street.front, -before, 0);
  street.front = front;
  return range;
}

/** A street's end meets its beginning: over so many columns what stands behind it runs out there, before the land that goes on. */
const RUNS_OUT = 48;

/** `columns` follow the scene, and come again after the last. */
function runOut({ px, width }: Surface, columns: readonly number[], before: number): void {
  const seam = columns.findLastIndex((column, i) => column !== columns[i - 1] + 1);
  for (let x = 0; x < width; x++) {
    const far = x < before ? x - before : x - before - TALL_W;
    const away = min(abs(far - seam), abs(far - seam + columns.length));
    if (away >= RUNS_OUT) continue;
    for (let i = x; i < px.length; i += width) px[i] = behind(px[i], floor((256 * away) / RUNS_OUT));
  }
}

/** Columns of a tree behind the houses. A hill goes on. */
const TREE = 30;

/** A tree that the scene would cut in half is taken away from its edge on. */
function clearTree({ px, width }: Surface, x: number, step: 1 | -1): void {
  const filled = (column: number) => {
    for (let i = column; i < px.length; i += width) if (px[i] !== 0) return true;
    return false;
  };
  let end = x;
  while (end >= 0 && end < width && filled(end)) end += step;
  if (abs(end - x) > TREE) return;
  for (let column = x; column !== end; column += step) for (let i = column; i < px.length; i += width) px[i] = 0;
}

/** A landmark's own painter goes on beside the scene. */
function* landmark({ id, season, before, after }: StreetWish): Generator<void, Street> {
  const width = before + TALL_W + after;
  const kit = yield* paintCity({ id, season, lm: true, before, width });
  const { back, front, em, lights, neon } = kit;
  const signs = neon.map(([x, y, radius, colour]): Light => [x, y, min(16, radius), colour]);
  const { ground } = kit.lit!.bare;
  fadeToScene(ground, before);
  const [near, nearLit] = [new Surface(width, TALL_H), new Surface(width, TALL_H)];
  return { back, front, lit: lightsOf([em], [...lights, ...signs]), near, nearLit, before, ground, haze: CITY_HAZE };
}

export function* growStreet(wish: StreetWish): Generator<void, Street> {
  if (wish.near) return yield* landmark(wish);
  const { id, season, before, after } = wish;
  const source = yield* (styleOf(id).vil ? village : city)(wish);
  const { columns, hillAt } = source;
  const shown = Array.from({ length: before + TALL_W + after }, (_, x) => {
    if (x >= before && x < before + TALL_W) return NOWHERE;
    return columns[wrap(x < before ? x - before : x - before - TALL_W, columns.length)];
  });
  const street = yield* cut(id, source, shown);
  const scene = isOld(id) ? townKit(id, season) : cityKit(id, season, false);
  if (hillAt) hillsShine(street, source.layers, hillAt);
  else layPaving(street, ('town' in scene ? scene.town : scene.near).c, before);
  let range: Surface | undefined;
  if (isOld(id)) range = behindOldTown(street, id, season, before);
  if (hasCountry(id)) {
    range = yield* countryBeside(id, season, before, shown.length);
    runOut(street.back, columns, before);
    clearTree(street.back, before - 1, -1);
    clearTree(street.back, before + TALL_W, 1);
  } else closeGaps(street.back, street.front, hazyGround(id));
  const ground = yield* lightGround(street, lampsShown(source.lamps, shown), before, scene.edge);
  return { ...street, before, ground, range, haze: isOld(id) ? OLD_HAZE : CITY_HAZE };
}
