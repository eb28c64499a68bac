// Pictures that move across the frame. The low sun's gradient falls by the frame's columns and runs through all of them without a seam: they
// are lit as they are laid. In an even light a picture is lit once and then only copied. Straight or mirrored, but neither scaled nor faded.
import { behind, copyRow, over } from '../../art/blend';
import { hex } from '../../art/kit';
import { Surface } from '../../art/surface';
import { shownPart } from '../layers/onto-frame';
import { LG } from '../ride/land/geometry';
import { buf, H, W } from '../surface';
import { frame } from '../traces';
import { env, nightIn } from './env';
import { foggy, hazeColour, hazed, type Light, lightFor, litPixel, shaded } from './hour-light';

const airs = new Map<number, { of: unknown; w: number; light: Light }>();

/** What the night makes of all land that no lamp reaches, bare and under snow. */
const SHADE = hex('#0c1636');
const SNOWY_SHADE = hex('#7a88bc');

/** In the full window the land lies under as much rain as the great sky over it: darker, and bluer. Snow has its own blue. */
const UNDER_RAIN = hex('#0e3048');
const RAINY: Readonly<Record<string, number | undefined>> = { rain: 0.6, heavy_rain: 0.36, storm: 0.3, typhoon: 0.3 };
const underRain = (): number => (!LG.tall || env.snow ? 0 : (RAINY[env.weather] ?? 0) * (1 - nightIn(env)));

/** The hour's light through so much haze (0..1) of the horizon's colour; by night so much of the picture's own pattern sinks into the dark. */
export function lightThrough(thin: number, sinks = 0): Light {
  const dark = sinks * nightIn(env);
  const wet = sinks * underRain();
  if (!thin && !dark && !wet) return lightFor();
  const haze = thin && foggy(thin);
  const key = haze + 100 * sinks;
  const known = airs.get(key);
  if (known?.of === env && known.w === W) return known.light;
  let light = haze ? hazed(lightFor(), haze, hazeColour(), 0) : lightFor();
  if (wet) light = hazed(light, wet, UNDER_RAIN, 0);
  if (dark) light = hazed(light, dark, env.snow ? SNOWY_SHADE : SHADE, 0);
  airs.set(key, { of: env, w: W, light });
  return light;
}

/** What a picture may cover: its columns, the second one exclusive, and the row before which it ends. */
export interface Cover {
  from: number;
  to: number;
  bottom: number;
}

/** Factors of a light that changes nothing. */
const WHITE = 256 | (256 << 10) | (256 << 20);

/** A row in one light; `step` is −1 where it is laid from right to left. */
function rowFlat(
  src: Uint32Array,
  from: number,
  dst: Uint32Array,
  to: number,
  n: number,
  step: number,
  { times, plus }: Light,
): void {
  const [k, add] = [times[0], plus[0]];
  const red = k & 1023;
  const green = (k >> 10) & 1023;
  const blue = k >> 20;
  for (let i = from | 0, end = (from + n) | 0, o = to | 0; i < end; i++, o = (o + step) | 0) {
    const p = src[i] | 0;
    if (p >> 24 === -1) dst[o] = (0xff000000 | shaded(p, red, green, blue)) + add;
    else if (p !== 0) {
      const lit = (p & 0xff000000) | shaded(p, red, green, blue);
      dst[o] = over((lit + behind(add, p >>> 24)) | 0, dst[o] | 0);
    }
  }
}

/** A row in a light of its own for each column, from column `x` on. */
function rowCurved(
  src: Uint32Array,
  from: number,
  dst: Uint32Array,
  to: number,
  n: number,
  step: number,
  { times, plus }: Light,
  column: number,
): void {
  for (let i = from | 0, end = (from + n) | 0, o = to | 0, x = column | 0; i < end; i++, o = (o + step) | 0) {
    const p = src[i] | 0;
    if (p !== 0) {
      const lit = litPixel(p, times[x], plus[x]);
      dst[o] = p >> 24 === -1 ? lit : over(lit, dst[o] | 0);
    }
    x = (x + step) | 0;
  }
}

/** A picture in the even light in which it was last laid, turned if it was mirrored. */
interface LitCopy {
  times: number;
  plus: number;
  mirrored: boolean;
  version: number;
  /** Made when the same light is asked for again: while the light changes in every frame, copies would only cost time. */
  copy: Surface | null;
  /** The rows that hide all behind them. */
  solid: (Uint32Array | null)[];
}
const litCopies = new WeakMap<Surface, LitCopy>();
/** Those that have a copy, the oldest first. */
const made: LitCopy[] = [];
/** More than are ever seen at once: what has passed by gives its memory back. */
const mostCopies = () => 20 + W / 40;

function makeCopy(lit: LitCopy, { px, width, height }: Surface, light: Light): Surface {
  const copy = new Surface(width, height);
  const [last, step] = lit.mirrored ? [width - 1, -1] : [0, 1];
  lit.solid = [];
  for (let row = 0, at = 0; row < height; row++, at += width) {
    rowFlat(px, at, copy.px, at + last, width, step, light);
    const piece = copy.px.subarray(at, at + width);
    lit.solid.push(piece.every((p) => p >>> 24 === 255) ? piece : null);
  }
  made.push(lit);
  while (made.length > mostCopies()) {
    const oldest = made.shift()!;
    oldest.copy = null;
    oldest.solid = [];
  }
  return copy;
}

function litCopy(picture: Surface, light: Light, mirrored: boolean): LitCopy | null {
  const { version } = picture;
  const [times, plus] = [light.times[0], light.plus[0]];
  const known = litCopies.get(picture);
  if (known?.times === times && known.plus === plus && known.mirrored === mirrored && known.version === version) {
    known.copy ??= makeCopy(known, picture, light);
    return known;
  }
  litCopies.set(picture, { times, plus, mirrored, version, copy: null, solid: [] });
  return null;
}

/** Lays `n` pixels of a row from a column of the copy on. */
function layCopy({ copy, solid }: LitCopy, row: number, column: number, to: number, n: number): void {
  const { px, width } = copy!;
  const piece = solid[row];
  if (piece && n === width) buf.px.set(piece, to);
  else copyRow(px, row * width + column, buf.px, to, n);
}

/**
 * Lays a picture with its left edge at `x`. With `mirrored`, places are counted from the right edge and the picture is turned. Columns to
 * cover are counted in the same way.
 */
export function layLit(picture: Surface, x: number, y: number, light: Light, mirrored: boolean, cover?: Cover): void {
  const { left, top, right, bottom } = shownPart();
  const [dx, dy] = frame.shake;
  const { px, width, height } = picture;
  // The shown columns as the picture counts them; shaken, the edge columns keep what is there.
  const [a, b] = mirrored ? [W - right + dx, W - left + dx] : [left - dx, right - dx];
  const x0 = Math.max(x, a, cover?.from ?? 0, 0) | 0;
  const x1 = Math.min(x + width, b, cover?.to ?? W, W) | 0;
  if (x0 >= x1) return;
  const n = x1 - x0;
  const step = mirrored ? -1 : 1;
  const first = (mirrored ? W - 1 - x0 : x0) | 0;
  const even = light.times.length === 1;
  const plain = even && !mirrored && light.times[0] === WHITE && light.plus[0] === 0;
  const lit = even && !plain ? litCopy(picture, light, mirrored) : null;
  const end = Math.min(y + dy + height, bottom, (cover?.bottom ?? H) + dy) | 0;
  for (let row = Math.max(y + dy, top) | 0; row < end; row++) {
    const from = (row - y - dy) * width + x0 - x;
    const to = row * W + first + dx;
    if (plain) copyRow(px, from, buf.px, to, n);
    else if (lit) layCopy(lit, row - y - dy, mirrored ? x + width - x1 : x0 - x, mirrored ? to - n + 1 : to, n);
    else if (even) rowFlat(px, from, buf.px, to, n, step, light);
    else rowCurved(px, from, buf.px, to, n, step, light, first);
  }
  buf.touch();
}

/** Tiles a strip over the whole width; a growing offset moves it left. */
export function layLitStrip(
  strip: Surface,
  offset: number,
  y: number,
  light: Light,
  mirrored: boolean,
  cover?: Cover,
): void {
  const w = strip.width;
  const past = Math.round(offset) % w;
  for (let x = -(past < 0 ? past + w : past); x < W; x += w) layLit(strip, x, y, light, mirrored, cover);
}
