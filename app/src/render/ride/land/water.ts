// Water in the land: paddies, rivers and lakes show the sky above them, darken at night and glitter. All of that is one pass over the
// pixels that are water.
import { clamp, hash, hash2, hex, mix, mix3, mk, type Triple } from '../../../art/kit';
import { type LandChunk, MIRRORED } from '../../../art/land';
import type { Surface } from '../../../art/surface';
import { sky } from '../../layers/before-sky';
import { opaque, shownPart } from '../../layers/onto-frame';
import { env, nightIn } from '../../light/env';
import { type Light, lightFor, litPixel } from '../../light/hour-light';
import { turned, turnedColour } from '../../light/turn';
import { moonPos, sunPos } from '../../sky/bodies';
import { buf, H, W } from '../../surface';
import { frame, SUN } from '../../traces';
import { WXS } from '../../weather/state';
import type { Span } from '../structures';
import type { Lie } from './chunks';

const TILE_W = 96;
const TILE_H = 32;
let tile: Uint8Array | null = null;
/** The glitter: short dashes of different strengths, in 256ths. */
function shimTile(): Uint8Array {
  if (tile) return tile;
  tile = new Uint8Array(TILE_W * TILE_H);
  for (let i = 0; i < 46; i++) {
    const x = Math.floor(TILE_W * hash(3.7 * i));
    const y = Math.floor(TILE_H * hash(9.1 * i + 2));
    const length = 1 + Math.floor(4 * hash(1.3 * i));
    tile.fill(
      Math.round(255 * (0.35 + 0.65 * hash(5.5 * i))),
      y * TILE_W + x,
      y * TILE_W + Math.min(TILE_W, x + length),
    );
  }
  return tile;
}

/** How a band's water looks in this frame, in 256ths: what is left of its own colour, of the sky's, and what is added to both. */
interface Mixture {
  own: number;
  sky: number;
  plus: number;
  glitter: number;
  /** The same where the land at its shore is mirrored, in the light that falls on that. */
  land: number;
  skyOnLand: number;
  plusOnLand: number;
  light: Light;
  /** The sky over it, and the colours of that. */
  above: Uint32Array;
  hor: Triple;
  top: Triple;
}
const mixture = { own: 0, sky: 0, plus: 0, glitter: 0, land: 0, skyOnLand: 0, plusOnLand: 0 } as Mixture;

/** What the night adds to water: between snowy banks a pond would be a black hole without it. */
const NIGHT_WATER = { bare: [0x10, 0x1e, 0x48], snow: [0x48, 0x60, 0xa8] };

/** How much of the mirrored land is seen; the rest is sky. */
const CLEAR = 0.56;

/** What fades as a picture has its new light at once. */
function mixFor(strength: number, fades: boolean): Mixture {
  const night = env.dark > 0.04 ? Math.min(0.85, 0.85 * env.dark) : 0;
  const rain = WXS.rainK > 0.05 ? 0.25 * WXS.rainK : 0;
  const seen = (1 - rain) * 256;
  mixture.own = Math.floor((1 - night) * (1 - strength) * seen);
  mixture.sky = Math.floor(strength * seen);
  const deep = night * (1 - strength) * (1 - rain);
  // By night rain is no lighter than the water.
  const wet = rain * (1 - 0.8 * night);
  const added = (shade: number) => {
    const [r, g, b] = NIGHT_WATER[env.snow ? 'snow' : 'bare'].map((c, i) =>
      Math.round(c * shade + [0x6a, 0x74, 0x86][i] * wet),
    );
    return (b << 16) | (g << 8) | r;
  };
  mixture.plus = added(deep);
  mixture.land = Math.floor(CLEAR * seen);
  mixture.skyOnLand = Math.floor((1 - CLEAR) * seen);
  mixture.plusOnLand = added(0);
  mixture.light = fades ? lightFor() : turned(lightFor(), 'water');
  mixture.above = fades ? sky.px : sky.mirrored;
  mixture.hor = fades ? env.hor : turnedColour('hor');
  mixture.top = fades ? env.top : turnedColour('top');
  known.own.fill(0);
  const glitter = frame.low ? 0 : 0.22 + 0.25 * (1 - env.dark);
  mixture.glitter = Math.round(256 * (WXS.rainK > 0.3 ? glitter / 2 : glitter));
  return mixture;
}

/** The path that sun or moon lays on the water: its column, colour and strength. */
const path = { x: 0, tone: 0, strength: 0 };
function findPath(): void {
  const moon = env.dark > 0.45 && WXS.rainK < 0.2 ? moonPos(env.hour) : null;
  const sun = SUN.shade ? sunPos(env.hour) : null;
  const at = moon ?? sun;
  path.strength = frame.low || !at ? 0 : moon ? 0.8 * env.dark : SUN.shade * (0.25 + 0.6 * env.gold);
  if (!at) return;
  path.x = at[0];
  const colour: Triple = moon ? [255, 240, 200] : mix3(env.rim, '#ffffff', 0.3);
  path.tone = opaque(colour);
}

const mixed = (own: number, kOwn: number, above: number, kSky: number, plus: number): number =>
  0xff000000 |
  ((((Math.imul(own & 0xff00ff, kOwn) + Math.imul(above & 0xff00ff, kSky)) >>> 8) & 0xff00ff) +
    (((Math.imul((own >>> 8) & 0xff, kOwn) + Math.imul((above >>> 8) & 0xff, kSky)) & 0xff00) | 0) +
    plus);

const toward = (p: number, tone: number, k: number): number =>
  0xff000000 |
  (((Math.imul(p & 0xff00ff, 256 - k) + Math.imul(tone & 0xff00ff, k)) >>> 8) & 0xff00ff) |
  ((Math.imul((p >>> 8) & 0xff, 256 - k) + Math.imul((tone >>> 8) & 0xff, k)) & 0xff00);

/** Where the sky's row begins that shows so far below the mirror's edge; −1 where none is in view. A low sky is gone up and down. */
function skyRow(off: number): number {
  const n = sky.bottom - sky.top;
  if (n <= 0) return -1;
  const v = Math.max(0, off) % (2 * n);
  return (sky.bottom - 1 - (v < n ? v : 2 * n - 1 - v)) * W;
}

const visible = new WeakMap<Surface, Int16Array>();

/** For each row of a chunk the first and the last but one column between which its land leaves water to be seen. */
function waterSpans({ c, w, h, wy0 = 0, wy1 = h - 1 }: LandChunk, mask: Surface): Int16Array {
  let spans = visible.get(mask);
  if (spans) return spans;
  spans = new Int16Array(2 * h);
  for (let y = wy0; y <= wy1; y++) {
    for (let x = 0, i = y * w; x < w; x++, i++) {
      if (!mask.px[i] || c.px[i] >>> 24 === 255) continue;
      if (!spans[2 * y + 1]) spans[2 * y] = x;
      spans[2 * y + 1] = x + 1;
    }
  }
  visible.set(mask, spans);
  return spans;
}

/** Mirrored land has many colours that come again in every row: what each has become under its sky in this frame. */
const KNOWN = 1024;
const known = { own: new Int32Array(KNOWN), above: new Int32Array(KNOWN), mixed: new Int32Array(KNOWN) };

function landInWater(p: number, over: number, column: number): number {
  const { land, skyOnLand, plusOnLand, light } = mixture;
  const place = light.times.length === 1 ? 0 : column;
  // A low sun's light changes slowly from column to column.
  const above = (over + Math.imul(place >> 4, 0x1000193)) | 0;
  const slot = Math.imul(p ^ above, 0x9e3779b1) >>> 22;
  if (known.own[slot] !== p || known.above[slot] !== above) {
    known.own[slot] = p;
    known.above[slot] = above;
    known.mixed[slot] = mixed(
      litPixel(p | 0xff000000, light.times[place], light.plus[place]),
      land,
      over,
      skyOnLand,
      plusOnLand,
    );
  }
  return known.mixed[slot];
}

/** A part of one row of a chunk's water. `above` is where the mirrored sky row begins; −1 stands for the colour `flat` instead. */
function waterRow(
  mask: Surface,
  row: number,
  x: number,
  y: number,
  above: number,
  flat: number,
  run: number,
  home: boolean,
  from: number,
  to: number,
): void {
  const { own, sky: kSky, plus, glitter } = mixture;
  const { left, right } = shownPart();
  const first = Math.max(from, home ? W - x - right : left - x) | 0;
  const end = Math.min(to, home ? W - x - left : right - x) | 0;
  if (first >= end) return;
  const src = mask.px;
  const dst = buf.px;
  const seen = mixture.above;
  const tiles = shimTile();
  const step = home ? -1 : 1;
  const shimmer = ((y >> 5) & 1 ? 40 : 0) + run;
  const line = (y & 31) * TILE_W;
  const at = y * W;
  // Each row's ripple catches another share of the light.
  const ripple = 0.55 + 0.45 * Math.sin(2.1 * y + 1.7 * Math.floor(3 * (frame.view?.t ?? 0)));
  const reach = path.strength > 0.02 ? Math.round((3 + W / 60) * (y & 1 ? 0.4 * ripple : ripple)) : 0;
  const sway = path.x + Math.round(2 * Math.sin(1.3 * (frame.view?.t ?? 0) + 0.45 * y));
  // Neighbours are mostly the same water under the same sky.
  let [lastOwn, lastAbove, lastMixed] = [0, 0, 0];
  let column = (home ? W - first - x : x + first - 1) | 0;
  // A remainder for each pixel would be half of the work.
  let place = ((column + shimmer + TILE_W) % TILE_W) | 0;
  for (let u = first; u < end; u++) {
    column = (column + step) | 0;
    place = (place + step) | 0;
    if (place === TILE_W) place = 0;
    else if (place < 0) place = TILE_W - 1;
    const p = src[row + u] | 0;
    if (p === 0) continue;
    const over = above < 0 ? flat : seen[above + column] | 0;
    if (p !== lastOwn || over !== lastAbove) {
      lastOwn = p;
      lastAbove = over;
      lastMixed = p >>> 24 === MIRRORED ? landInWater(p, over, column) : mixed(p, own, over, kSky, plus);
    }
    let pixel = lastMixed;
    const dash = tiles[line + place];
    if (dash) pixel = toward(pixel, 0xffffff, (dash * glitter) >> 8);
    const off = Math.abs(column - sway);
    if (off < reach) {
      pixel = toward(pixel, path.tone, Math.round(200 * path.strength * (1 - off / reach)));
    }
    dst[at + column] = pixel;
  }
}

const MOVING = new Set(['coast', 'sea', 'river']);

/** Columns of a chunk in which all water moves, or all stands still. */
interface Course {
  from: number;
  to: number;
  moves: boolean;
}
const courses = new WeakMap<LandChunk, Course[]>();

/** A river may begin anywhere in a chunk, and goes on in the next. */
function coursesOf(chunk: LandChunk): Course[] {
  const known = courses.get(chunk);
  if (known) return known;
  const { ox, w, segW } = chunk;
  const found: Course[] = [];
  for (let n = Math.floor(ox / segW); n * segW < ox + w; n++) {
    const moves = MOVING.has(chunk.seg(n));
    const to = Math.min(w, (n + 1) * segW - ox);
    const last = found.at(-1);
    if (last?.moves === moves) last.to = to;
    else found.push({ from: last?.to ?? 0, to, moves });
  }
  courses.set(chunk, found);
  return found;
}

const NIGHT_SEA = hex('#123a7c');

/** The sea and rivers are never so still that clouds stand in them: they have the sky's colours only, paler toward the horizon. */
function movingColour(y: number, axis: number): number {
  const far = Math.min(1, Math.max(0, y - axis) / Math.max(1, sky.bottom - sky.top));
  const night = nightIn(env);
  // By night they are lighter than the land, and a deeper blue than beach and sky.
  const air = mix3(mixture.hor, mixture.top, (0.25 + 0.5 * far) * (1 - 0.6 * night));
  return opaque(mix3(air, NIGHT_SEA, 0.55 * night)) | 0;
}

/**
 * The water of a band, which mirrors the sky about the row `axis` and glitters at so many pixels a second. From the row `hidden` on a nearer
 * band covers it.
 */
export function landWater(
  band: Lie,
  strength: number,
  axis: number,
  t: number,
  speed: number,
  home: boolean,
  gap: Span | null = null,
  hidden = H,
): void {
  if (!band.chunks.some((chunk) => chunk.wm)) return;
  mixFor(clamp(strength, 0, 1), band.fades);
  findPath();
  const { top, bottom } = shownPart();
  const run = Math.floor((t * speed) % TILE_W);
  const [dx, dy] = frame.shake;
  const y0 = band.y + dy;
  const horizon = opaque(mixture.hor) | 0;
  for (let i = 0; i < band.chunks.length; i++) {
    const chunk = band.chunks[i];
    if (!chunk.wm) continue;
    const spans = waterSpans(chunk, chunk.wm);
    const x = band.xs[i];
    const [open, shut] = gap ? [gap[0] - x, gap[1] - x] : [chunk.w, chunk.w];
    const at = x + (home ? -dx : dx);
    const first = Math.max(top, y0 + (chunk.wy0 ?? 0));
    const end = Math.min(bottom, hidden + dy, y0 + (chunk.wy1 ?? chunk.h - 1) + 1);
    for (const course of coursesOf(chunk)) {
      for (let y = first; y < end; y++) {
        const above = course.moves ? -1 : skyRow(y - axis);
        const flat = course.moves ? movingColour(y, axis) : horizon;
        const row = (y - y0) * chunk.w;
        const from = Math.max(course.from, spans[2 * (y - y0)]);
        const to = Math.min(course.to, spans[2 * (y - y0) + 1]);
        waterRow(chunk.wm, row, at, y, above, flat, run, home, from, Math.min(to, open));
        waterRow(chunk.wm, row, at, y, above, flat, run, home, Math.max(from, shut), to);
      }
    }
  }
  buf.touch();
}

const SEA_ROWS = 64;
let ripples: Surface | null = null;
/** The sea's own colour with its short ripples, as the bays along the line have it. */
function seaMask(): Surface {
  if (ripples?.width === W) return ripples;
  const sea = mk(W, SEA_ROWS);
  const [deep, light] = ['#4a88b0', mix('#4a88b0', '#ffffff', 0.14)].map(opaque);
  sea.px.forEach((_, i) => {
    const [x, y] = [i % W, Math.floor(i / W)];
    sea.px[i] = hash2(Math.floor((x + 9 * hash(1.7 * y)) / 6), y) < 0.07 ? light : deep;
  });
  ripples = sea;
  return sea;
}

/** The open sea beyond the land, like the water of a band with the same strength and axis: no edge shows where a bay opens into it. */
export function openSea(y0: number, y1: number, strength: number, axis: number, t: number, speed: number): void {
  const mask = seaMask();
  mixFor(strength, true);
  findPath();
  const { top, bottom } = shownPart();
  const run = Math.floor((t * speed) % TILE_W);
  for (let y = Math.max(top, y0); y < Math.min(bottom, y1); y++) {
    waterRow(mask, (y % SEA_ROWS) * W, 0, y, -1, movingColour(y, axis), run, false, 0, W);
  }
  buf.touch();
}
