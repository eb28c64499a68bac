// The dynamic layer: whatever moves is painted on it in daylight colours, and takes the light of the hour as it is laid onto the frame.
import { behind, over } from '../../art/blend';
import { type Colour, css } from '../../art/kit';
import type { Ctx, Surface } from '../../art/surface';
import { painted } from '../layers/onto-frame';
import { buf, H, W, wc } from '../surface';
import { frame } from '../traces';
import { env } from './env';
import { hazeColour, type Light, lightFor, lightOnFigures, litPixel, shaded } from './hour-light';
import { lookAtSpots } from './seen';
import { turned } from './turn';

/** Empties the dynamic layer. */
export function clearWx(): void {
  if (wc.toX === 0) return;
  wc.px.fill(0, wc.fromY * wc.width, wc.toY * wc.width);
  wc.emptied();
}

/**
 * Lays the dynamic layer onto a surface of the frame's size in the light of the hour, or in a colour of its own, `dy` rows
 * lower, and empties it: one pass over what the camera shows. An untouched layer costs nothing.
 */
export function flushTo(target: Surface, colour?: Colour, dy = 0): void {
  if (wc.toX === 0) return;
  lookAtSpots();
  const isLand = colour === env.tintCss;
  const light = isLand ? turned(lightFor(), 'land') : colour ? lightFor(colour) : lightOnFigures();
  const shaken = target === buf;
  const [dx, down] = [shaken ? frame.shake[0] : 0, dy + (shaken ? frame.shake[1] : 0)];
  lay(wc, target, wc.fromX | 0, wc.fromY | 0, wc.toX | 0, wc.toY | 0, dx | 0, down | 0, light);
  wc.emptied();
  target.touch();
}

/** Moves pixels from one surface onto another, lighting them on the way; the source is empty afterwards. */
function lay(
  from: Surface,
  onto: Surface,
  x0: number,
  y0: number,
  x1: number,
  y1: number,
  dx: number,
  dy: number,
  light: Light,
): void {
  const [src, dst, w, h] = [from.px, onto.px, onto.width, onto.height];
  const [left, right] = [Math.max(x0, -dx), Math.min(x1, w - dx)];
  const shift = dy * w + dx;
  const even = light.times.length === 1;
  for (let y = Math.max(y0, -dy); y < Math.min(y1, h - dy); y++) {
    const row = y * w;
    const end = row + right;
    for (let i = painted(src, row + left, end); i < end; i = painted(src, i, end)) {
      i = even ? layFlat(src, dst, i, end, shift, light) : layCurved(src, dst, i, end, shift, row, light);
    }
  }
  // What has been pushed out of the picture is only taken away.
  if (dx || dy) src.fill(0, y0 * w, y1 * w);
}

// Each moves a run of painted pixels and answers where it ends.

function layFlat(src: Uint32Array, dst: Uint32Array, from: number, end: number, shift: number, light: Light): number {
  const [times, plus] = [light.times[0], light.plus[0]];
  const red = times & 1023;
  const green = (times >> 10) & 1023;
  const blue = times >> 20;
  let i = from;
  for (; i < end; i++) {
    const p = src[i] | 0;
    if (p === 0) break;
    src[i] = 0;
    const lit = (p & 0xff000000) | shaded(p, red, green, blue);
    dst[i + shift] = p >> 24 === -1 ? lit + plus : over((lit + behind(plus, p >>> 24)) | 0, dst[i + shift] | 0);
  }
  return i;
}

function layCurved(
  src: Uint32Array,
  dst: Uint32Array,
  from: number,
  end: number,
  shift: number,
  row: number,
  { times, plus }: Light,
): number {
  let i = from;
  for (let x = from - row; i < end; i++, x++) {
    const p = src[i] | 0;
    if (p === 0) break;
    src[i] = 0;
    const k = times[x];
    if (p >> 24 === -1) dst[i + shift] = (0xff000000 | shaded(p, k & 1023, (k >> 10) & 1023, k >> 20)) + plus[x];
    else dst[i + shift] = over(litPixel(p, k, plus[x]), dst[i + shift] | 0);
  }
  return i;
}

/** The dynamic layer onto the frame in the scene's light. */
export const flushWx = (): void => flushTo(buf);

function turnRow(px: Uint32Array, from: number, end: number): void {
  for (let a = from | 0, b = (end - 1) | 0; a < b; a++, b--) {
    const p = px[a];
    px[a] = px[b];
    px[b] = p;
  }
}

/** The same with left and right exchanged: the light still falls from where the sun stands. */
export function flushMirrored(colour?: Colour, dy = 0): void {
  const { px, width, fromX, fromY, toX, toY } = wc;
  if (toX === 0) return;
  wc.fromX = width - toX;
  wc.toX = width - fromX;
  for (let y = fromY; y < toY; y++) {
    const [row, end] = [y * width, (y + 1) * width];
    const first = painted(px, row + fromX, row + toX);
    if (first === row + toX) continue;
    let last = row + toX - 1;
    while (px[last] === 0) last--;
    // What is empty on both sides stays so.
    const edge = Math.min(first - row, end - 1 - last);
    turnRow(px, row + edge, end - edge);
  }
  flushTo(buf, colour, dy);
}

/** Haze of the horizon's colour over what is drawn in these rows. */
export function hazeOn(ctx: Ctx, alpha: number, y0 = 0, y1 = 0): void {
  const bottom = y1 || H;
  ctx.globalCompositeOperation = 'source-atop';
  ctx.globalAlpha = alpha;
  ctx.fillStyle = css(hazeColour());
  ctx.fillRect(0, y0, W, bottom - y0);
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}
