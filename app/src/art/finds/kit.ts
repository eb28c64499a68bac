// Turns the finds' rows of letters into shaded pictures, and what all drawings of the collections share: a glint and a glow.
import { hex, mk, round } from '../kit';
import * as pixels from '../pixels';
import type { Ctx, Surface } from '../surface';
import { FLAT, PAL } from './palette';
import { SPR } from './sprites';

export { round } from '../kit';

/** Shadows and slots. */
export const INK = '#1a1428';

/** Noise of this feature's own; the kit's would give the stamps other colours. */
export function hash(n: number): number {
  const v = Math.sin(n * 12.9898) * 43758.5453;
  return v - Math.floor(v);
}

/** The way from one #rrggbb to another. */
export function mixc(a: string, b: string, k: number): string {
  const [from, to] = [hex(a), hex(b)];
  return `#${from
    .map((v, i) =>
      round(v + (to[i] - v) * k)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;
}

/** The letter of the outlines. */
const OUTLINE = 'k';
const DARK = '#1a1428';
const SUNLIT = '#fff4d6';
const PALE = new Set(['w', 'T', 'Y']);

/** A lit back, the body's colour, a shaded belly. What is one pixel wide, as a leg or a beak, keeps its colour. */
function shaded(rows: readonly string[], x: number, y: number, colour: string): string {
  const at = (dx: number, dy: number) => {
    const letter = rows[y + dy]?.[x + dx] ?? '.';
    return letter === '.' ? '' : letter;
  };
  const [above, below, left, right] = [at(0, -1), at(0, 1), at(-1, 0), at(1, 0)];
  if (!left && !right) return colour;
  if (!below && above && above !== OUTLINE) return mixc(colour, DARK, PALE.has(rows[y][x]) ? 0.2 : 0.3);
  if (!above && below && ((left && right) || (at(-1, 1) && at(1, 1)))) return mixc(colour, SUNLIT, 0.34);
  const nearBelly = below && !at(0, 2) && above && at(0, -2) && left && right;
  return nearBelly && below !== OUTLINE ? mixc(colour, DARK, 0.12) : colour;
}

const UNKNOWN = '#ff00ff';
const cache = new Map<string, Surface>();

export const framesOf = (id: string): number => SPR[id]?.length ?? 0;

/** The picture of a sprite's frame; in one flat `colour` when one is given. Undefined for an id without a sprite. */
export function spr(id: string, frame = 0, colour = ''): Surface | undefined {
  const frames = Object.hasOwn(SPR, id) ? SPR[id] : undefined;
  if (!frames) return undefined;
  const n = frames[frame] ? frame : 0;
  const key = `${id}|${n}|${colour}`;
  const known = cache.get(key);
  if (known) return known;
  const rows = frames[n];
  const picture = mk(Math.max(...rows.map((row) => row.length)), rows.length);
  const ctx = picture.getContext();
  const shades = !colour && !FLAT.has(id) && rows.length >= 4;
  rows.forEach((row, y) => {
    for (let x = 0; x < row.length; x++) {
      const letter = row[x];
      if (letter === '.') continue;
      const own = colour || (PAL[letter] ?? UNKNOWN);
      pixels.P(ctx, x, y, shades && letter !== OUTLINE ? shaded(rows, x, y, own) : own);
    }
  });
  cache.set(key, picture);
  return picture;
}

export const has = (id: string): boolean => Object.hasOwn(SPR, id);

/** All finds that have a sprite. */
export const ids = (): string[] => Object.keys(SPR).filter((id) => !id.startsWith('ov_'));

/** Draws a picture in its box, facing left when `dir` is negative. */
export const put = (ctx: Ctx, picture: Surface, x: number, y: number, dir: number): void =>
  ctx.drawImage(dir < 0 ? pixels.flipped(picture) : picture, x, y);

/** A soft star of four points; a whole glint runs from u = 0 to 0.45: small, big, small. */
export function glint(ctx: Ctx, X: number, Y: number, u: number, colour = '#fff6c8'): void {
  ctx.globalAlpha = u < 0.07 || u > 0.4 ? 0.45 : 0.85;
  const reach = u > 0.14 && u < 0.32 ? 2 : 1;
  for (let d = 1; d <= reach; d++) {
    pixels.P(ctx, X - d, Y, colour);
    pixels.P(ctx, X + d, Y, colour);
    pixels.P(ctx, X, Y - d, colour);
    pixels.P(ctx, X, Y + d, colour);
  }
  pixels.P(ctx, X, Y, '#ffffff');
  ctx.globalAlpha = 1;
}

/** Light around a point, as strong as `a` times what the context has. */
export function glow(ctx: Ctx, X: number, Y: number, r: number, colour: string, a: number): void {
  const picture = pixels.glow(r, colour, 3);
  const { globalAlpha, globalCompositeOperation } = ctx;
  ctx.globalAlpha = Math.min(1, Math.max(0, a)) * globalAlpha;
  ctx.globalCompositeOperation = 'lighter';
  ctx.drawImage(picture, X - (picture.width >> 1), Y - (picture.height >> 1));
  ctx.globalAlpha = globalAlpha;
  ctx.globalCompositeOperation = globalCompositeOperation as 'source-over';
}
