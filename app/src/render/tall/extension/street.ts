// The streets that lead away from a town's scene in a wide window: the strip's own street of that town without its landmark, which the
// scene shows. Painted ahead, and lit anew only with the hour.
import { behind } from '../../../art/blend';
import { glow } from '../../../art/pixels';
import type { SeasonId } from '../../../art/sky';
import { Surface } from '../../../art/surface';
import { onNewGame } from '../../../core/new-game';
import { wrap } from '../../../core/wrap';
import { ahead } from '../../layers/ahead';
import { layA } from '../../light/env';
import { lightThrough } from '../../light/lay-lit';
import { foggy, lightBeside, lightInStreet, litPixel } from '../../light/tint';
import { TALL_H, TALL_W } from '../../surface';
import { interlock } from '../../town/street/paving';
import { lightStalls, lightStreet } from '../../town/street/street-light';
import type { StreetKit } from '../../town/street/types';
import { countryBeside, hasCountry } from '../../town/tall/cities/country';
import { cityKit } from '../../town/tall/kit';
import type { NearEdge } from '../../town/tall/near-edge';
import { onTheGround } from '../../town/tall/near-lamps';
import { nearPavement } from '../../town/tall/near-pavement';
import { landBehind, type OldTown, townKit } from '../../town/tall/old-towns/kit';
import { closeGaps, hangBanners, hazyGround, water, wholeVillage } from '../../town/villages/tall';
import { paintStreet } from '../../town/wide/build';
import { styleOf, townLayout } from '../../town/wide/layout';
import { townLit } from '../../town/wide/town';

const { ceil, max, min, round } = Math;

export interface StreetWish {
  id: string;
  season: SeasonId;
  /** Columns on both sides of the scene. */
  before: number;
  after: number;
}

/** The platform at the street's beginning, and the street's rows that are painted below the houses. */
const PLATFORM = 18;
const START = PLATFORM + 6;
const BELOW = 72;
const [LEAST, STEP, MOST] = [540, 60, 1200];

/** A gate at the joint of two districts would be cut in half; these joints are narrower. */
const GATE = 20;
const NARROW = new Set(['alley', 'bamboo']);
const LANE = 10;

/** The street's columns in the order in which they follow the scene; the last ones lead up to it from the left. */
function columnsOf(id: string, ww: number): number[] {
  const landmark = townLayout(id, START, ww).find(({ lm }) => lm);
  const joint = landmark && NARROW.has(landmark.tr) ? LANE : GATE;
  const [from, to] = landmark ? [landmark.x0 - GATE, landmark.x1 + joint] : [START, START];
  const columns: number[] = [];
  for (let x = to; x < ww; x++) columns.push(x);
  for (let x = START; x < from; x++) columns.push(x);
  return columns;
}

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

/** All that glows on the houses in one picture. */
function lightsOf({ em, emS, lights }: StreetKit): Surface {
  const all = new Surface(em.width, em.height);
  const x = all.getContext();
  for (const { canvas } of emS) x.drawImage(canvas as Surface, 0, 0);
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
  const { back, front, em, lights, edge, at } = yield* wholeVillage(id, season);
  const columns: number[] = [];
  for (let x = at + TALL_W; x < back.width; x++) columns.push(x);
  for (let x = START; x < at; x++) columns.push(x);
  const lamps = { lights, lanterns: [], flights: edge.flights };
  // The street's end meets its beginning.
  interlock({ front, D: BELOW }, back.width, START, GROUND);
  return { layers: { back, front, lit: em, near: edge.c, nearLit: edge.em! }, lamps, columns, at };
}

function* city({ id, season, before, after }: StreetWish): Generator<void, Source> {
  let ww = LEAST;
  // Both ends next to the scene lose some columns.
  while (ww < MOST && columnsOf(id, ww).length < before + after + 2 * ROOM) ww += STEP;
  const kit = yield* paintStreet({
    id,
    season,
    ww,
    pl: PLATFORM,
    D: BELOW,
    vis: BELOW,
    bare: isOld(id) || hasCountry(id),
  });
  const back = new Surface(ww, kit.back.height);
  water(back, kit, 0, 0);
  back.getContext().drawImage(kit.back, 0, 0);
  hangBanners(kit.fg.getContext(), kit);
  const layers = { back, front: kit.front, lit: lightsOf(kit), near: kit.fg, nearLit: kit.gemC };
  return { layers, lamps: kit, columns: housed(columnsOf(id, ww), kit) };
}

/** Rows in which the walls of a street's houses stand. */
const HOUSES = [180, 198] as const;

/** The street's next houses stand wall to wall with the scene's, where they are so near. */
const NEXT = 30;
const WALL = 8;

/** Rows of the houses with the giant signs over low roofs, and columns in which a better end than the very last wall is sought. */
const FRONTS = [136, 200] as const;
const ROOFS = 156;
const ROOM = 44;

function housed(columns: number[], { front: { px, width }, calm }: StreetKit): number[] {
  const filled = columns.map((column) => {
    for (let y = HOUSES[0]; y < HOUSES[1]; y++) if (px[y * width + column] === 0) return false;
    return true;
  });
  // A trunk or a post is no house.
  const wall = (i: number, step: 1 | -1) => Array.from({ length: WALL }, (_, n) => filled[i + n * step]).every(Boolean);
  let first = columns.findIndex((_, i) => wall(i, 1));
  // What leans against a garden wall would be cut in half.
  const leans = calm.find(([from, , to]) => from < columns[first] && columns[first] < to);
  if (leans) first += leans[2] + 1 - columns[first];
  const end = columns.findLastIndex((_, i) => wall(i, -1)) + 1;
  // House, sign or statue would be cut in half where many rows go on in their colour.
  const cuts = (i: number) => {
    let rows = 0;
    for (let y = FRONTS[0]; y < FRONTS[1]; y++) {
      const at = y * width + columns[i - 1];
      const [left, right] = [px.subarray(at - 2, at + 1), px.subarray(at + 1, at + 4)];
      if (left.some((p) => p !== 0 && right.includes(p))) rows += y < ROOFS ? 3 : 1;
    }
    return rows;
  };
  let last = end;
  for (let i = end - 1; i > end - ROOM; i--) if (filled[i - 1] && cuts(i) < cuts(last)) last = i;
  return columns.slice(first < NEXT ? first : 0, columns.length - end < NEXT ? last : undefined);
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

/** Rows of the line behind an old town's houses, and a column in which neither a roof stands before it nor a pier under it. */
const LINE = [150, 158] as const;
const OPEN = 84;

/** Rows of the harbour's wall. It stands as near as the houses, in their light. */
const HARBOUR_WALL = [150, 162] as const;

function wallGoesOn({ px, width }: Surface, scene: Uint32Array, before: number): void {
  for (let y = HARBOUR_WALL[0]; y < HARBOUR_WALL[1]; y++) {
    for (let x = 0; x < width; x++) px[y * width + x] ||= scene[y * TALL_W + wrap(x - before, TALL_W)];
  }
}

/** An old town's landscape and line go on behind the street. */
function behindOldTown(street: Layers, { id, season, before }: StreetWish & { id: OldTown }): Surface {
  const { width } = street.back;
  const [range, mid] = landBehind(id, season, -before, width);
  // The harbour's scene has its own sea.
  const top = id === ON_WATER ? LINE[0] : 0;
  const rows = TALL_H - top;
  mid.getContext().drawImage(street.back, 0, top, width, rows, 0, top, width, rows);
  const { px } = townKit(id, season).town.c;
  for (let y = LINE[0]; y < LINE[1]; y++) {
    const pixel = px[y * TALL_W + OPEN];
    if (pixel) mid.px.fill(pixel, y * width, (y + 1) * width);
  }
  if (id === ON_WATER) wallGoesOn(street.front, px, before);
  street.back = mid;
  return range;
}

/** Columns of a tree behind the houses. A hill goes on. */
const TREE = 30;

/** Whatever the scene would cut in half stands elsewhere: it is taken away from its edge on, and its light with it, unless it is wider. */
function clearCut([{ px, width }, lit]: readonly Surface[], x: number, step: 1 | -1, widest = Infinity): void {
  const filled = (column: number) => {
    for (let i = column; i < px.length; i += width) if (px[i] !== 0) return true;
    return false;
  };
  let end = x;
  while (end >= 0 && end < width && filled(end)) end += step;
  if (Math.abs(end - x) > widest) return;
  for (let column = x; column !== end; column += step) {
    for (let i = column; i < px.length; i += width) {
      px[i] = 0;
      if (lit) lit.px[i] = 0;
    }
  }
}

/** Rows of street that the light of its fronts may reach; the lamps along its near edge light so much about them. */
const DEPTH = 54;
const POOL = { w: 38, h: 13 };
/** The last row on which these stand. */
const NEAR_EDGE = 272;

/** The source of the scene's own columns. */
const NOWHERE = -1;

/** The light of fronts and lamps on the ground, as in the scene; `sourceOf` answers the street's own column. */
function* lightGround({ front, lit: em, near }: Layers, lamps: Lamps, sourceOf: (x: number) => number) {
  const columns = new Map<number, number[]>();
  for (let x = 0; x < front.width; x++) {
    const from = sourceOf(x);
    columns.set(from, [...(columns.get(from) ?? []), x]);
  }
  columns.delete(NOWHERE);
  const shown = <T extends readonly [number, ...unknown[]]>(all: readonly T[]): T[] =>
    all.flatMap(([x, ...rest]) => (columns.get(round(x)) ?? []).map((at) => [at, ...rest] as unknown as T));
  const lights = { lights: shown(lamps.lights), lanterns: shown(lamps.lanterns) };
  const light = yield* lightStreet({
    front,
    em,
    emS: [em.getContext()],
    ...lights,
    flights: [],
    x0: 0,
    D: DEPTH,
  });
  // One that the scene would have cut is gone.
  const lit = shown(lamps.flights).filter(([x, y]) => near.px[(y - 1) * near.width + x] !== 0);
  lightStalls(
    light,
    front,
    lit.map(([x]) => x),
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

/** A street's end meets its beginning: over so many columns what stands behind it runs out there, before the land that goes on. */
const RUNS_OUT = 48;

function runOut({ px, width }: Surface, awayOf: (x: number) => number): void {
  for (let x = 0; x < width; x++) {
    const away = awayOf(x);
    if (away >= RUNS_OUT) continue;
    for (let i = x; i < px.length; i += width) px[i] = behind(px[i], Math.floor((256 * away) / RUNS_OUT));
  }
}

/** What stands at the very end of the scene's near pavement reaches so many columns out of it. */
const REACHES_OUT = 10;

function endPavement(near: Surface, id: string, season: SeasonId, before: number): void {
  const whole = new Surface(TALL_W + REACHES_OUT, TALL_H);
  nearPavement(whole.getContext(), id, season);
  const to = before + TALL_W;
  near.getContext().drawImage(whole, TALL_W, 0, REACHES_OUT, TALL_H, to, 0, REACHES_OUT, TALL_H);
}

function* growStreet(wish: StreetWish): Generator<void, Street> {
  const { id, season, before, after } = wish;
  const { layers, lamps, columns, at } = yield* (styleOf(id).vil ? village : city)(wish);
  const n = columns.length;
  const width = before + TALL_W + after;
  const farOf = (x: number) => (x < before ? x - before : x - before - TALL_W);
  const sourceOf = (x: number) => (x >= before && x < before + TALL_W ? NOWHERE : columns[((farOf(x) % n) + n) % n]);
  const cut = {} as Layers;
  for (const name of LAYERS) {
    const [from, to] = [layers[name], new Surface(width, TALL_H)];
    cut[name] = to;
    if (id === ON_WATER && name.startsWith('near')) continue;
    for (let x = 0; x < width; x++) {
      if (x >= before && x < before + TALL_W) continue;
      const column = name === 'back' && at !== undefined ? mirrored(at - before + x, from.width) : sourceOf(x);
      for (let y = 0; y < from.height; y++) to.px[y * width + x] = from.px[y * from.width + column];
    }
    to.touch();
    yield;
  }
  let range: Surface | undefined;
  const same = at !== undefined;
  const scene = isOld(id) ? townKit(id, season) : cityKit(id, season, false);
  if (!same) layPaving(cut, ('town' in scene ? scene.town : scene.near).c, before);
  if (isOld(id)) range = behindOldTown(cut, { ...wish, id });
  else if (!same) range = yield* countryBeside(id, season, before, width);
  const seam = columns.indexOf(START);
  if (range && hasCountry(id)) {
    runOut(cut.back, (x) => min(Math.abs(farOf(x) - seam), Math.abs(farOf(x) - seam + n)));
    clearCut([cut.back], before - 1, -1, TREE);
    clearCut([cut.back], before + TALL_W, 1, TREE);
  }
  if (!same && !hasCountry(id)) closeGaps(cut.back, cut.front, hazyGround(id));
  if (!same) {
    clearCut([cut.near, cut.nearLit], before - 1, -1);
    clearCut([cut.near, cut.nearLit], before + TALL_W, 1);
  }
  yield;
  const ground = yield* lightGround(cut, lamps, sourceOf);
  fadeToScene(ground, before);
  lightFromScene(ground, cut, before, scene.edge);
  if (id !== 'harbor') endPavement(cut.near, id, season, before);
  return { ...cut, before, ground, range, haze: isOld(id) ? [0.36, 0.14] : [0.2, 0.2] };
}

const streets = ahead(1, growStreet);
onNewGame(() => streets.clear());

/** It is painted in such steps: a window that is drawn wider mostly finds it long enough. */
const LENGTHS = 60;
const longEnough = (columns: number) => LENGTHS * ceil(columns / LENGTHS);

function wished({ id, season, ...sides }: StreetWish): [key: string, wish: StreetWish] {
  const [before, after] = [longEnough(sides.before), longEnough(sides.after)];
  return [`${id}|${season}|${before}|${after}`, { id, season, before, after }];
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
const shown = { key: '', of: undefined as Street | undefined, lit: {} as LitStreet };

/** Changes with that light; fog and rain thicken the air before what is far. */
const streetLight = ({ haze }: Street): string =>
  `${lightBeside()}|${layA?.key}|${haze.map(foggy)}|${round(16 * townLit())}`;

export function streetBeside(wish: StreetWish): LitStreet {
  const street = streetNow(wish);
  const key = streetLight(street);
  if (shown.of === street && shown.key === key) return shown.lit;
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
  return Object.assign(shown, { key, of: street, lit }).lit;
}
