// The streets that lead away from a town's scene in a wide window: the strip's own street of that town without its landmark, which the
// scene shows. A city's landmark seen from near is painted as wide as the window instead. Painted ahead, and lit anew only with the hour.
import { behind } from '../../../art/blend';
import { glow } from '../../../art/pixels';
import type { SeasonId } from '../../../art/sky';
import { Surface } from '../../../art/surface';
import { onNewGame } from '../../../core/new-game';
import { wrap } from '../../../core/wrap';
import { ahead } from '../../layers/ahead';
import { layA } from '../../light/env';
import { foggy, lightInStreet, litPixel } from '../../light/hour-light';
import { lightThrough } from '../../light/lay-lit';
import { lightBeside } from '../../light/still-layers';
import { TALL_H, TALL_W } from '../../surface';
import type { Light } from '../../town/landmarks';
import { interlock } from '../../town/street/paving';
import { lightStalls, lightStreet } from '../../town/street/street-light';
import type { StreetKit } from '../../town/street/types';
import { countryBeside, hasCountry } from '../../town/tall/cities/country';
import { cityKit, paintCity } from '../../town/tall/kit';
import { clearPlace, type NearEdge } from '../../town/tall/near-edge';
import { onTheGround } from '../../town/tall/near-lamps';
import { LANDS, landBehind, type OldTown, townKit } from '../../town/tall/old-towns/kit';
import { closeGaps, hangBanners, hazyGround, water, wholeVillage } from '../../town/villages/tall';
import { paintStreet } from '../../town/wide/build';
import { styleOf, townLayout } from '../../town/wide/layout';
import { townLit } from '../../town/wide/town';
import { columnsOf, openJoint, ROOM, stretch } from './joints';

const { ceil, max, min, round } = Math;

export interface StreetWish {
  id: string;
  season: SeasonId;
  /** Columns on both sides of the scene. */
  before: number;
  after: number;
  /** Its landmark is seen from near. */
  near?: boolean;
}

/** The platform at the street's beginning, and the street's rows that are painted below the houses. */
const PLATFORM = 18;
const START = PLATFORM + 6;
const BELOW = 72;
const [LEAST, STEP, MOST] = [540, 60, 1200];

/** The first row of a city's street. */
const PAVING = 201;

const LAYERS = ['back', 'front', 'lit', 'near', 'nearLit'] as const;
type Layers = Record<(typeof LAYERS)[number], Surface>;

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

/** All that glows on the houses in one picture. */
function lightsOf(shining: readonly Surface[], lights: readonly Light[]): Surface {
  const all = new Surface(shining[0].width, shining[0].height);
  const x = all.getContext();
  for (const picture of shining) x.drawImage(picture, 0, 0);
  x.globalAlpha = 0.42;
  for (const [cx, cy, radius, colour] of lights)
    x.drawImage(glow(radius, colour ?? '#ffb860'), cx - radius, cy - radius);
  x.globalAlpha = 1;
  return all;
}

/** What of it lights the ground. */
type Lamps = Pick<StreetKit, 'lights' | 'lanterns' | 'flights'>;

interface Source {
  layers: Layers;
  lamps: Lamps;
  /** The columns in the order in which they follow the scene. */
  columns: number[];
  /** The scene is a part of this very street, from this column on: its far country goes on from there. */
  at?: number;
}

/** The first row of a village's street. */
const GROUND = 206;

/** A village's scene is cut from its street. */
function* village({ id, season }: StreetWish): Generator<void, Source> {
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
  const lamps = { lights, lanterns: [], flights: edge.flights };
  // The street's end meets its beginning.
  interlock({ front, D: BELOW }, end, START, GROUND);
  return { layers: { back, front, lit: em, near: edge.c, nearLit: edge.em! }, lamps, columns, at };
}

function* city({ id, season, before, after }: StreetWish): Generator<void, Source> {
  const long = (ww: number) => townLayout(id, START, ww).reduce((sum, { lm, x0, x1 }) => sum + (lm ? 0 : x1 - x0), 0);
  let ww = LEAST;
  while (ww < MOST && long(ww) < before + after + 2 * ROOM) ww += STEP;
  const kit = yield* paintStreet({
    id,
    season,
    ww,
    pl: PLATFORM,
    D: BELOW,
    vis: BELOW,
    bare: isOld(id) || hasCountry(id),
    cut: true,
  });
  const back = new Surface(ww, kit.back.height);
  water(back, kit, 0, 0);
  back.getContext().drawImage(kit.back, 0, 0);
  hangBanners(kit.fg.getContext(), kit);
  const shining = kit.emS.map(({ canvas }) => canvas as Surface);
  const lit = lightsOf(shining, kit.lights);
  const layers = { back, front: kit.front, lit, near: kit.fg, nearLit: kit.gemC };
  return { layers, lamps: kit, columns: columnsOf(kit, START) };
}

export const isOld = (id: string): id is OldTown => id === 'market' || id === 'harbor' || id === 'onsen';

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

/** An old town's landscape and line go on behind the street. */
function behindOldTown(street: Layers, { id, season, before }: StreetWish & { id: OldTown }): Surface {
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
  x.drawImage(street.front, -before, 0);
  street.front = front;
  return range;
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
  if (Math.abs(end - x) > TREE) return;
  for (let column = x; column !== end; column += step) for (let i = column; i < px.length; i += width) px[i] = 0;
}

/** Rows of street that the light of its fronts may reach; the lamps along its near edge light so much about them. */
const DEPTH = 54;
const POOL = { w: 38, h: 13 };
/** The last row on which these stand. */
const NEAR_EDGE = 272;

/** What along the near edge the scene would cut in half, or whose light it would, stands elsewhere. */
function keepOffScene(near: Pick<NearEdge, 'c' | 'em' | 'flights' | 'vend'>, before: number): void {
  const ends = [before - 1, before + TALL_W];
  for (const end of ends) clearPlace(near, end, end + 1);
  for (const [x] of near.flights) if (ends.some((end) => Math.abs(x - end) < POOL.w)) clearPlace(near, x, x + 1);
}

/** The source of the scene's own columns. */
const NOWHERE = -1;

/** Answers where in the picture a street's things are shown: nowhere, once or more often. `sourceOf` answers the street's own column. */
function placing(width: number, sourceOf: (x: number) => number) {
  const columns = new Map<number, number[]>();
  for (let x = 0; x < width; x++) {
    const from = sourceOf(x);
    columns.set(from, [...(columns.get(from) ?? []), x]);
  }
  columns.delete(NOWHERE);
  return <T extends readonly [number, ...unknown[]]>(all: readonly T[]): T[] =>
    all.flatMap(([x, ...rest]) => (columns.get(round(x)) ?? []).map((at) => [at, ...rest] as unknown as T));
}

/** The light of fronts and lamps on the ground, as in the scene. */
function* lightGround({ front, lit: em }: Layers, { lights, lanterns, flights }: Lamps) {
  const light = yield* lightStreet({
    front,
    em,
    emS: [em.getContext()],
    lights,
    lanterns,
    flights: [],
    x0: 0,
    D: DEPTH,
  });
  lightStalls(
    light,
    front,
    flights.map(([x]) => x),
    { ...POOL, y: NEAR_EDGE },
  );
  return light.ground;
}

/** The scene's own light ends softly, and so does what comes towards it: over so many columns. */
const FADE = 12;

function fadeToScene({ px, width }: Surface, before: number): void {
  for (let far = 0; far < FADE; far++) {
    for (const x of [before - 1 - far, before + TALL_W + far]) {
      if (x < 0 || x >= width) continue;
      for (let i = x; i < px.length; i += width) px[i] = behind(px[i], Math.floor((256 * far) / FADE));
    }
  }
}

/** The lamps along a village's road light it, and what stands there, on both sides of the scene's edge. */
function lightFromScene(ground: Surface, street: Layers, before: number, { flights, foot }: NearEdge): void {
  const { front, near, nearLit } = street;
  const lamps = flights.map(([x]) => before + x);
  const columns = new Float32Array(front.width);
  lightStalls({ ground, columns }, front, lamps, { ...POOL, y: foot });
  lightStalls({ ground: nearLit, columns }, near, lamps, { ...POOL, y: foot });
  for (const x of lamps) onTheGround(nearLit.getContext(), x, foot);
}

/** No lamp stands in the water. */
const ON_WATER = 'harbor';

/** A village's hills are as long as its street. They rise until this column, and turn back there and at the other end. */
const RISEN = START + 30;

function mirrored(x: number, width: number): number {
  const length = width - RISEN;
  const along = wrap(x - RISEN, 2 * length);
  return RISEN + min(along, 2 * length - 1 - along);
}

/** Further down lies near water, with the mirrors of what stands there; and so near to a lamp's light is its post. */
const [FAR_SHORE, POST] = [176, 6];

/** What shines behind a village's houses belongs to its hills, and lies where they do. */
function hillsShine(cut: Layers, { front, lit }: Layers, columnOf: (x: number) => number): void {
  const { px, width } = cut.lit;
  for (let i = 0; i < FAR_SHORE * width; i++) {
    if (cut.front.px[i] !== 0) continue;
    const from = Math.floor(i / width) * lit.width + columnOf(i % width);
    let nearer = false;
    for (let y = -POST; y <= POST && !nearer; y++) nearer = !!front.px[from + y * front.width];
    px[i] = nearer ? 0 : lit.px[from];
  }
}

/** A street's end meets its beginning: over so many columns what stands behind it runs out there, before the land that goes on. */
const RUNS_OUT = 48;

function runOut({ px, width }: Surface, awayOf: (x: number) => number): void {
  for (let x = 0; x < width; x++) {
    const away = awayOf(x);
    if (away >= RUNS_OUT) continue;
    for (let i = x; i < px.length; i += width) px[i] = behind(px[i], Math.floor((256 * away) / RUNS_OUT));
  }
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

function* growStreet(wish: StreetWish): Generator<void, Street> {
  if (wish.near) return yield* landmark(wish);
  const { id, season, before, after } = wish;
  const { layers, lamps, columns, at } = yield* (styleOf(id).vil ? village : city)(wish);
  const n = columns.length;
  const width = before + TALL_W + after;
  const farOf = (x: number) => (x < before ? x - before : x - before - TALL_W);
  const sourceOf = (x: number) => (x >= before && x < before + TALL_W ? NOWHERE : columns[((farOf(x) % n) + n) % n]);
  const hillOf = (x: number) => mirrored(at! - before + x, layers.back.width);
  const cut = {} as Layers;
  for (const name of LAYERS) {
    const [from, to] = [layers[name], new Surface(width, TALL_H)];
    cut[name] = to;
    if (id === ON_WATER && name.startsWith('near')) continue;
    for (let x = 0; x < width; x++) {
      if (x >= before && x < before + TALL_W) continue;
      const column = name === 'back' && at !== undefined ? hillOf(x) : sourceOf(x);
      for (let y = 0; y < from.height; y++) to.px[y * width + x] = from.px[y * from.width + column];
    }
    to.touch();
    yield;
  }
  let range: Surface | undefined;
  const same = at !== undefined;
  if (same) hillsShine(cut, layers, hillOf);
  const scene = isOld(id) ? townKit(id, season) : cityKit(id, season, false);
  if (!same) layPaving(cut, ('town' in scene ? scene.town : scene.near).c, before);
  if (isOld(id)) range = behindOldTown(cut, { ...wish, id });
  else if (!same) range = yield* countryBeside(id, season, before, width);
  // Where the street's end meets its beginning.
  const seam = columns.findLastIndex((column, i) => column !== columns[i - 1] + 1);
  if (range && hasCountry(id)) {
    runOut(cut.back, (x) => min(Math.abs(farOf(x) - seam), Math.abs(farOf(x) - seam + n)));
    clearTree(cut.back, before - 1, -1);
    clearTree(cut.back, before + TALL_W, 1);
  }
  if (!hasCountry(id)) closeGaps(cut.back, cut.front, hazyGround(id));
  const shown = placing(width, sourceOf);
  const near = { c: cut.near, em: cut.nearLit, flights: shown(lamps.flights), vend: [] };
  keepOffScene(near, before);
  yield;
  const { flights } = near;
  const ground = yield* lightGround(cut, { lights: shown(lamps.lights), lanterns: shown(lamps.lanterns), flights });
  fadeToScene(ground, before);
  lightFromScene(ground, cut, before, scene.edge);
  return { ...cut, before, ground, range, haze: isOld(id) ? [0.36, 0.14] : CITY_HAZE };
}

/** A city's street, and its landmark from near. */
const streets = ahead(2, growStreet);
onNewGame(() => streets.clear());

/** It is painted in such steps: a window that is drawn wider mostly finds it long enough. */
const LENGTHS = 60;
const longEnough = (columns: number) => LENGTHS * ceil(columns / LENGTHS);

function wished({ id, season, near = false, ...sides }: StreetWish): [key: string, wish: StreetWish] {
  const [before, after] = [longEnough(sides.before), longEnough(sides.after)];
  return [`${id}|${season}|${before}|${after}|${near}`, { id, season, before, after, near }];
}

/** Lets the street grow before it is needed. */
export const streetAhead = (wish: StreetWish): void => void streets.soon(...wished(wish));
/** The street, at least as long as wished; whatever is still missing of it is painted at once. */
export const streetNow = (wish: StreetWish): Street => streets.now(...wished(wish));

/** A layer in the light that falls on the scene's ends. */
function inLight(layer: Surface, haze: number, before: number): Surface {
  const { width, px } = layer;
  const out = new Surface(width, TALL_H);
  const { times, plus } = haze ? lightThrough(haze) : lightInStreet();
  const end = times.length - 1;
  const sides = [0, end].map((column) => [times[column], plus[column]] as const);
  for (let i = 0; i < px.length; i++) {
    if (px[i] === 0) continue;
    const [k, add] = sides[i % width < before ? 0 : 1];
    out.px[i] = litPixel(px[i] | 0, k, add);
  }
  out.touch();
  return out;
}

/** Its planes in the light of the hour, empty where sky and water show. */
interface LitStreet extends Pick<Street, 'before'> {
  range?: Surface;
  back: Surface;
  front: Surface;
}
const last = { key: '', of: undefined as Street | undefined, lit: {} as LitStreet };

/** Changes with that light; fog and rain thicken the air before what is far. */
const streetLight = ({ haze }: Street): string =>
  `${lightBeside()}|${layA?.key}|${haze.map(foggy)}|${round(16 * townLit())}`;

export function streetBeside(wish: StreetWish): LitStreet {
  const street = streetNow(wish);
  const key = streetLight(street);
  if (last.of === street && last.key === key) return last.lit;
  const { before, haze } = street;
  const front = inLight(street.front, 0, before);
  const x = front.getContext();
  x.globalAlpha = max(0, townLit());
  x.drawImage(street.ground, 0, 0);
  x.globalAlpha = 0.85 * max(0, townLit());
  x.drawImage(street.lit, 0, 0);
  x.globalAlpha = 1;
  x.drawImage(inLight(street.near, 0, before), 0, 0);
  x.globalAlpha = 0.85 * max(0, townLit());
  x.drawImage(street.nearLit, 0, 0);
  x.globalAlpha = 1;
  const range = street.range && inLight(street.range, haze[0], before);
  const lit = { before, range, back: inLight(street.back, haze[1], before), front };
  return Object.assign(last, { key, of: street, lit }).lit;
}
