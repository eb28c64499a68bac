// The three ridges behind the valley in the tall view, with the little shrine gate on the middle one. Which material lies at a pixel
// depends only on season, place and the sun's side; that map is made once, and an hour merely colours it.
import { type Colour, hash, hash2, mix3, mul3, round, type Triple } from '../../art/kit';
import { type Relief, relief } from '../../art/land/relief';
import { type SkyEnv, season as seasonPalette } from '../../art/sky';
import { type Ctx, Surface } from '../../art/surface';
import { opaque } from '../layers/onto-frame';
import { TALL_W } from '../surface';

const ROWS = 172;
const PEAK = 120;

const ridgeFar = (x: number) => {
  const range = 106 + 9 * Math.sin(0.021 * x + 1.3) + 6 * Math.sin(0.053 * x + 0.4) + 2.5 * Math.sin(0.13 * x + 2);
  const off = Math.abs(x - PEAK);
  return Math.min(range, 72 + 0.6 * off + (off < 3 ? 1 : 0));
};
const ridgeMid = (x: number) =>
  124 +
  6 * Math.sin(0.035 * x + 2) +
  4 * Math.sin(0.09 * x + 1) -
  15 * Math.exp(-(((x - 142) / 14) ** 2)) -
  5 * Math.exp(-(((x - 40) / 22) ** 2));
const ridgeNear = (x: number) =>
  137 + 2 * Math.sin(0.07 * x) - Math.floor(3 * hash(Math.floor(x / 5))) - round(2 * Math.abs(Math.sin(0.62 * x)));

/** Materials of the map; 0 is open sky. The trees' colours follow from `TREES`, first as they are, then sunlit on top. */
const FAR = { rock: 1, lit: 2, snow: 3, shade: 4 };
const MID = { wood: 5, lit: 6, dark: 7 };
const GATE = { red: 8, beam: 9, tie: 10, step: 11 };
const UNDERWOOD = 12;
const TREES = 13;
const MOST_TREES = 5;

interface Column {
  x: number;
  tops: readonly [far: number, mid: number, near: number];
  /** Rows of snow on the far ridge. */
  snow: number;
  midLit: boolean;
}

interface Land {
  season: string;
  trees: number;
  /** The sun stands on the left. */
  sunLeft: boolean;
  far: Relief;
}

function farAt(c: Column, y: number, { far }: Land): number {
  const lit = far.lit(c.x, y);
  if (y < c.tops[0] + c.snow) return lit ? FAR.snow : FAR.shade;
  return lit ? FAR.lit : FAR.rock;
}

/** The summit keeps its snow into the summer; in winter it lies on the whole range. */
function snowOn(x: number, { season, far }: Land, peak: number): number {
  const cap = season !== 'summer' && Math.abs(x - peak) < 24 ? far.snow(x, 13) : 0;
  return season === 'winter' ? Math.max(cap, 3 + far.snow(x, 5)) : cap;
}

function midAt(c: Column, y: number, land: Land): number {
  if (land.season === 'winter' && y < c.tops[1] + 3) return FAR.snow;
  const grain = hash2(Math.floor(c.x / 2), Math.floor(y / 2));
  if (grain > 0.72) return MID.dark;
  return c.midLit || grain < 0.12 ? MID.lit : MID.wood;
}

function treeAt(c: Column, y: number, land: Land): number {
  const row = Math.floor(y / 3);
  const blob = Math.floor((c.x + 2 * (row % 2)) / 4);
  const tree = TREES + Math.floor(hash2(blob, row) * land.trees);
  if (y === c.tops[2]) return tree + MOST_TREES;
  return (c.x + y) % 4 === 0 && hash2(c.x, y) > 0.6 ? UNDERWOOD : tree;
}

function gate(map: Uint8Array, x: number, ground: number): void {
  const fill = (left: number, top: number, w: number, h: number, material: number) => {
    for (let y = top; y < top + h; y++) map.fill(material, y * TALL_W + left, y * TALL_W + left + w);
  };
  fill(x - 4, ground - 7, 1, 7, GATE.red);
  fill(x + 3, ground - 7, 1, 7, GATE.red);
  fill(x - 5, ground - 8, 10, 1, GATE.beam);
  fill(x - 6, ground - 9, 1, 1, GATE.beam);
  fill(x + 5, ground - 9, 1, 1, GATE.beam);
  fill(x - 4, ground - 6, 8, 1, GATE.tie);
  for (let k = 0; k < 4; k++) {
    const wider = Math.floor(k / 2);
    fill(x - 1 - wider, ground + 2 * k, 2 + 2 * wider, 1, GATE.step);
  }
}

/** Columns of the range beyond a picture's own that still shape its light. */
const BEYOND = 60;

/** The light on a range whose first column lies at `from`. */
function reliefFrom(from: number, far: number, sun: 1 | -1): Relief {
  const before = from ? BEYOND : 0;
  const crest = Array.from({ length: TALL_W + 2 * before }, (_, i) => Math.trunc(ridgeFar(from - before + i + far)));
  const whole = relief(crest, sun);
  if (!from) return whole;
  const at = (x: number) => x - from + before;
  return { lit: (x, y) => whole.lit(at(x), y), snow: (x, deep) => whole.snow(at(x), deep) };
}

/** The first column lies at `from` in the tall picture: beside it the ridges run on. */
function mapLand(sky: Omit<Land, 'far'>, fields: boolean, from: number): Uint8Array {
  const map = new Uint8Array(TALL_W * ROWS);
  const [far, mid, near] = fields ? [-20, 50, 90] : [0, 0, 0];
  const land: Land = { ...sky, far: reliefFrom(from, far, sky.sunLeft ? -1 : 1) };
  // Rows grow downward: the left flank has a falling row number.
  const facing = (slope: number, least: number) => (land.sunLeft ? slope < -least : slope > least);
  for (let i = 0; i < TALL_W; i++) {
    const x = from + i;
    const column: Column = {
      x,
      tops: [Math.trunc(ridgeFar(x + far)), Math.trunc(ridgeMid(x + mid)), Math.trunc(ridgeNear(x + near))],
      snow: snowOn(x, land, PEAK - far),
      midLit: facing(ridgeMid(x + mid + 1) - ridgeMid(x + mid - 1), 0.15),
    };
    const { tops } = column;
    for (let y = Math.min(...tops); y < ROWS; y++) {
      const at = y >= tops[2] ? treeAt : y >= tops[1] ? midAt : farAt;
      map[y * TALL_W + i] = at(column, y, land);
    }
  }
  if (from) return map;
  const x = fields ? 92 : 142;
  gate(map, x, Math.trunc(ridgeMid(x + mid)) + 1);
  return map;
}

const maps = new Map<string, Uint8Array>();
function mapOf(land: Omit<Land, 'far'>, fields: boolean, from = 0): Uint8Array {
  const key = `${land.season}|${land.sunLeft}|${fields}|${from}`;
  let map = maps.get(key);
  if (!map) {
    map = mapLand(land, fields, from);
    maps.set(key, map);
  }
  return map;
}

/** Wood, sunlit and dark side of the middle hills. */
const HILLS: Readonly<Record<string, readonly [string, string, string]>> = {
  autumn: ['#7a6a4a', '#a0784a', '#5a4a3a'],
  winter: ['#8a98aa', '#dfe8f2', '#6a7488'],
};
const GREEN_HILLS = ['#4a7672', '#62908a', '#355a5a'] as const;

function coloursOf(e: SkyEnv, season: string, near: readonly string[]): Uint32Array {
  const colours = new Uint32Array(TREES + 2 * MOST_TREES);
  const seen = (base: Colour, haze: number): Triple => mix3(mul3(base, e.tint), e.hor, haze);
  const put = (material: number, base: string, haze: number) => {
    colours[material] = opaque(seen(base, haze));
  };
  put(FAR.rock, '#7c8ec4', 0.55);
  put(FAR.lit, '#a2b0dc', 0.5);
  put(FAR.snow, '#f4f8ff', 0.42);
  put(FAR.shade, '#c8d4ee', 0.45);
  const [wood, lit, dark] = (Object.hasOwn(HILLS, season) && HILLS[season]) || GREEN_HILLS;
  put(MID.wood, wood, 0.34);
  put(MID.lit, lit, 0.3);
  put(MID.dark, dark, 0.36);
  put(GATE.red, '#e0402a', 0.28);
  put(GATE.beam, '#2a2026', 0.3);
  put(GATE.tie, '#9a2a1e', 0.3);
  put(GATE.step, '#b0a898', 0.35);
  put(UNDERWOOD, '#2a3a2a', 0.18);
  near.forEach((tree, i) => {
    const colour = seen(tree, 0.14);
    colours[TREES + i] = opaque(colour);
    colours[TREES + MOST_TREES + i] = opaque(mix3(colour, '#ffffff', 0.12 * (1 - e.dark)));
  });
  return colours;
}

const scratch = new Surface(TALL_W, ROWS);

function paintTo(ctx: Ctx, e: SkyEnv, season: string, fields: boolean, from: number): void {
  const near = seasonPalette(season).near.slice(0, MOST_TREES);
  const map = mapOf({ season, trees: near.length, sunLeft: e.hour < 12.5 }, fields, from);
  const colours = coloursOf(e, season, near);
  const { px } = scratch;
  for (let i = 0; i < map.length; i++) px[i] = colours[map[i]];
  scratch.touch();
  ctx.drawImage(scratch, 0, 0);
}

export const drawMountainsTo = (ctx: Ctx, e: SkyEnv, season: string, sceneClass: string): void =>
  paintTo(ctx, e, season, sceneClass === 'fields', 0);

/** The ridges of home beside the scene, in a picture of its size whose first column is `from`. */
export const ridgesBeside = (ctx: Ctx, e: SkyEnv, season: string, from: number, fields = false): void =>
  paintTo(ctx, e, season, fields, from);
