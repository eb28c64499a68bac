// The handful of pixel operations that every painter is written in, and the small cached sprites built on them.
import { BAYER, type Colour, get, hex, mk, round, shelves } from './kit';
import type { Ctx, Surface } from './surface';

/** Fills a rectangle. An empty or negative one paints nothing. */
export function R(ctx: Ctx, x: number, y: number, w: number, h: number, col: string): void {
  if (!(w > 0 && h > 0)) return;
  ctx.fillStyle = col;
  ctx.fillRect(x, y, w, h);
}

/** Fills one pixel. */
export function P(ctx: Ctx, x: number, y: number, col: string): void {
  ctx.fillStyle = col;
  ctx.fillRect(x, y, 1, 1);
}

/** Fills an ellipse row by row. */
export function ell(ctx: Ctx, cx: number, cy: number, rx: number, ry: number, col: string): void {
  for (let dy = -ry; dy <= ry; dy++) {
    const k = Math.max(0, 1 - (dy * dy) / ((ry + 0.5) * (ry + 0.5)));
    const hw = round(rx * Math.sqrt(k));
    R(ctx, round(cx - hw), round(cy + dy), 2 * hw + 1, 1, col);
  }
}

/** Fills a polygon, given as x, y, x, y …: every pixel whose middle lies inside. */
export function polygon(ctx: Ctx, points: readonly number[], col: string): void {
  const n = points.length;
  let [top, bottom] = [Number.POSITIVE_INFINITY, Number.NEGATIVE_INFINITY];
  for (let i = 1; i < n; i += 2) {
    top = Math.min(top, points[i]);
    bottom = Math.max(bottom, points[i]);
  }
  for (let y = round(top); y < round(bottom); y++) {
    const middle = y + 0.5;
    const edges: number[] = [];
    for (let i = 0, j = n - 2; i < n; j = i, i += 2) {
      const [ax, ay, bx, by] = [points[j], points[j + 1], points[i], points[i + 1]];
      if (ay <= middle !== by <= middle) edges.push(ax + ((middle - ay) / (by - ay)) * (bx - ax));
    }
    edges.sort((a, b) => a - b);
    for (let i = 0; i + 1 < edges.length; i += 2)
      R(ctx, round(edges[i]), y, round(edges[i + 1]) - round(edges[i]), 1, col);
  }
}

const LONGEST_LINE = 600;

/** Draws a line one pixel wide. */
export function line(ctx: Ctx, x0: number, y0: number, x1: number, y1: number, col: string): void {
  let [x, y] = [Math.trunc(x0), Math.trunc(y0)];
  const [ex, ey] = [Math.trunc(x1), Math.trunc(y1)];
  const dx = Math.abs(ex - x);
  const dy = -Math.abs(ey - y);
  const sx = x < ex ? 1 : -1;
  const sy = y < ey ? 1 : -1;
  let e = dx + dy;
  for (let n = 0; n < LONGEST_LINE; n++) {
    P(ctx, x, y, col);
    if (x === ex && y === ey) return;
    const e2 = 2 * e;
    if (e2 >= dy) {
      e += dy;
      x += sx;
    }
    if (e2 <= dx) {
      e += dx;
      y += sy;
    }
  }
}

/** Paints rows of characters through a palette; a character without a colour is a hole. */
export function map(
  ctx: Ctx,
  rows: readonly string[],
  pal: Readonly<Record<string, string | undefined>>,
  ox = 0,
  oy = 0,
): void {
  for (let y = 0; y < rows.length; y++) {
    const row = rows[y];
    for (let x = 0; x < row.length; x++) {
      const col = pal[row[x]];
      if (col) P(ctx, ox + x, oy + y, col);
    }
  }
}

const glows = shelves<Surface>();

/** The stepped, dithered glow that stands for every lamp, window and lantern light. */
export function glow(r: number, col: Colour, steps = 5): Surface {
  if (typeof col !== 'string') return paintGlow(r, col, steps);
  const shelf = glows(col);
  shelf[16 * r + steps] ??= paintGlow(r, col, steps);
  return shelf[16 * r + steps];
}

function paintGlow(r: number, col: Colour, steps: number): Surface {
  const levels = 2 * (steps || 5);
  const size = 2 * r + 1;
  return get(`glow|${r}|${col}|${levels / 2}`, size, size, (ctx) => {
    const [red, green, blue] = hex(col);
    const data = new Uint8ClampedArray(size * size * 4);
    for (let j = 0; j < size; j++) {
      for (let i = 0; i < size; i++) {
        const d = Math.hypot(i - r, j - r) / (r + 0.5);
        if (d >= 1) continue;
        const threshold = (BAYER[4 * (j % 4) + (i % 4)] + 0.5) / 16;
        const a = Math.floor((1 - d) ** 1.8 * levels + threshold) / levels;
        data.set([red, green, blue, a * 255], (j * size + i) * 4);
      }
    }
    ctx.putImageData({ data, width: size, height: size }, 0, 0);
  });
}

const flips = new WeakMap<Surface, Surface>();

/** A crowd turns round thirty new pictures a second, so this is no drawing but a copy. */
export function mirrorInto(to: Surface, { px, width, height }: Surface): void {
  for (let y = 0; y < height; y++) {
    for (let from = y * width, at = from + width; from < (y + 1) * width; from++) to.px[--at] = px[from];
  }
  to.touch();
}

/** The mirror image of a finished sprite. */
export function flipped(sprite: Surface): Surface {
  let known = flips.get(sprite);
  if (!known) {
    known = mk(sprite.width, sprite.height);
    mirrorInto(known, sprite);
    flips.set(sprite, known);
  }
  return known;
}

/** A copy of a sprite in one colour. `key` names the source sprite exactly. */
export function silhouette(src: Surface, key: string, col: string): Surface {
  return get(`sil|${key}|${col}`, src.width, src.height, (ctx, w, h) => {
    ctx.drawImage(src, 0, 0);
    ctx.globalCompositeOperation = 'source-atop';
    R(ctx, 0, 0, w, h, col);
    ctx.globalCompositeOperation = 'source-over';
  });
}

/** A copy of a sprite with a one-pixel outline, two pixels larger each way. */
export function outlined(src: Surface, key: string, col: string): Surface {
  return get(`out|${key}|${col}`, src.width + 2, src.height + 2, (ctx) => {
    const edge = silhouette(src, key, col);
    ctx.drawImage(edge, 0, 1);
    ctx.drawImage(edge, 2, 1);
    ctx.drawImage(edge, 1, 0);
    ctx.drawImage(edge, 1, 2);
    ctx.drawImage(src, 1, 1);
  });
}

export const heart = (col: string) =>
  get(`heart|${col}`, 5, 4, (ctx) => map(ctx, ['.X.X.', 'XXXXX', '.XXX.', '..X..'], { X: col }));

const SMALL_SPARKLE = ['.......', '.......', '...X...', '..XWX..', '...X...', '.......', '.......'];
const BIG_SPARKLE = ['...X...', '...X...', '..XWX..', 'XXWWWXX', '..XWX..', '...X...', '...X...'];

export const sparkle = (col: string, big = false) =>
  get(`spk|${col}|${big ? 1 : 0}`, 7, 7, (ctx) =>
    map(ctx, big ? BIG_SPARKLE : SMALL_SPARKLE, { X: col, W: '#ffffff' }),
  );
