// The robot's painted parts: each look is painted once, kept under a key, and only copied from then on.
// A key starts with its family's letters and carries everything that changes the pixels.
import { hash, mk } from '../../art/kit';
import { flipped, P, R } from '../../art/pixels';
import type { Ctx, Surface } from '../../art/surface';
import { COLORS as K } from './colours';

export { P as Px, R } from '../../art/pixels';

export interface RigSprite {
  c: Surface;
  w: number;
  h: number;
  /** The sprite's pixel that lands on the point where it is placed. */
  ax: number;
  ay: number;
  /** The mirrored copy, made when he first faces left. */
  m: Surface | null;
}

/** Faces have thousands of looks; past this number all sprites are dropped and painted anew as needed. */
const MOST_SPRITES = 6000;
const sprites = new Map<string, RigSprite>();

export const cacheSize = () => sprites.size;
export const clearCache = () => sprites.clear();

/** The sprite of a key, painted by `paint` when it is new. */
export function spr(key: string, w: number, h: number, ax: number, ay: number, paint: (ctx: Ctx) => void): RigSprite {
  const known = sprites.get(key);
  if (known) return known;
  if (sprites.size > MOST_SPRITES) sprites.clear();
  const c = mk(w, h);
  paint(c.getContext());
  const made: RigSprite = { c, w: c.width, h: c.height, ax, ay, m: null };
  sprites.set(key, made);
  return made;
}

/** The left-right mirrored picture of a sprite. */
export function mirrorOf(sprite: RigSprite): Surface {
  sprite.m ??= flipped(sprite.c);
  return sprite.m;
}

/** A one-pixel line whose points are spread evenly over its longer side. */
export function A2line(ctx: Ctx, x0: number, y0: number, x1: number, y1: number, colour: string): void {
  const n = Math.max(Math.abs(x1 - x0), Math.abs(y1 - y0));
  for (let i = 0; i <= n; i++) {
    const k = n ? i / n : 0;
    P(ctx, Math.floor(x0 + (x1 - x0) * k + 0.5), Math.floor(y0 + (y1 - y0) * k + 0.5), colour);
  }
}

/** Fills row after row from `y` down, each from its first to its last column. */
export function spans(ctx: Ctx, y: number, rows: readonly (readonly [number, number])[], colour: string): void {
  rows.forEach(([from, to], i) => {
    R(ctx, from, y + i, to - from + 1, 1, colour);
  });
}

const SOLID = 200;

/** Tells which pixels of a half-painted sprite are solid, as they are now. */
export function solidPixels(ctx: Ctx, w: number, h: number): (x: number, y: number) => boolean {
  const { data } = ctx.getImageData(0, 0, w, h);
  return (x, y) => x >= 0 && y >= 0 && x < w && y < h && data[(y * w + x) * 4 + 3] > SOLID;
}

/** Rust spots on a sprite being painted: the same sprite, seed and count always rust in the same places. */
export function rustOn(
  ctx: Ctx,
  w: number,
  h: number,
  count: number,
  seed: number,
  avoid: readonly [number, number, number, number] | null,
): void {
  if (count <= 0) return;
  const solid = solidPixels(ctx, w, h);
  let placed = 0;
  for (let i = 0; i < 80 && placed < count; i++) {
    const x = Math.floor(hash(seed + 3.1 * i) * (w - 1));
    const y = Math.floor(hash(seed + 7.7 * i + 1) * h);
    if (avoid) {
      const [ax, ay, aw, ah] = avoid;
      if (x >= ax - 1 && x < ax + aw && y >= ay && y < ay + ah) continue;
    }
    if (!solid(x, y) || !solid(x + 1, y)) continue;
    R(ctx, x, y, 2, 1, K.rust);
    P(ctx, x, y, K.rustD);
    // A fleck above or a drip below, never beside the metal.
    if (placed % 2 === 1) {
      if (solid(x + 1, y - 1)) P(ctx, x + 1, y - 1, K.rustL);
    } else if (solid(x, y + 1)) P(ctx, x, y + 1, K.rustD);
    placed++;
  }
}
