// What grows where nobody cuts it: creepers from the eaves and up the walls, moss on the ridges, grass along the ground. All of it in a
// few masses with a shape of their own: single leaves would be noise in a low strip.
import { hash, hash2 } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import { bladeIn, clumpOf, creeper } from '../../../../art/station/forsaken';
import { VINE } from '../../../../art/station/palettes';
import type { Ctx, Surface } from '../../../../art/surface';
import { chance, round } from './stages';

const int = Math.floor;

/** Fewer rows of leaves are none. */
const LEAST = 3;
/** They don't hang down before what stands under an open roof. */
const CURTAIN = 3;

/** An open roof touches the ground with its posts alone. */
function isOpen({ px, width, height }: Surface): boolean {
  let painted = 0;
  for (let X = 0; X < width; X++) if (px[(height - 2) * width + X] >>> 24) painted++;
  return painted < width / 3;
}

/** Over one end of a building, and a smaller one over the other: less of both the tamer (`k`) the place is. */
export function creepers(c: Surface, tops: Int16Array, seed: number, margin: number, k: number, season: string): void {
  const { width: w, height: h } = c;
  const open = isOpen(c);
  // Down the outer posts of neighbouring bays, so that one sees through between them.
  const right = (seed % 2 === 1) !== open;
  const ends = [
    [right, Math.max(4, round((w / (open ? 7 : 5)) * k)), round(0.62 * h * k)],
    [!right, Math.max(3, round(8 * k)), open ? 0 : round(0.36 * h * k)],
  ] as const;
  for (const [atRight, r, deep] of ends) {
    if (deep < LEAST) continue;
    creeper(c, tops, atRight ? w - margin - r + 3 : margin + r - 3, r, deep, { season }, CURTAIN);
  }
}

/** Ivy that climbs a wall from the ground; in winter it has lost its leaves. */
export function ivy(c: Surface, seed: number, margin: number, k: number, season: string): void {
  if (season === 'winter' || isOpen(c)) return;
  const { width: w, height: h } = c;
  const x = c.getContext();
  // Below the smaller of the two creepers.
  const x0 = seed % 2 ? margin + 4 : w - margin - 4;
  const high = round((5 + int(hash(seed) * 0.25 * h)) * k);
  x.globalCompositeOperation = 'source-atop';
  for (let s = 0; s < high; s++) {
    const half = round(5 * Math.sqrt(1 - (s / high) ** 2) + 0.9 * Math.sin(1.1 * s + seed));
    R(x, x0 - half, h - 1 - s, 2 * half + 1, 1, VINE[1]);
    R(x, x0 - half, h - 1 - s, half + (s % 3), 1, VINE[2]);
  }
  R(x, x0 - 2, h - high, 3, 1, VINE[3]);
  x.globalCompositeOperation = 'source-over';
}

/** Cushions of moss on the upper edges, over this share of them. */
export function moss(x: Ctx, tops: Int16Array, seed: number, share: number): void {
  tops.forEach((top, X) => {
    if (top < 0 || !chance(share, 0.37 * int(X / 9), seed)) return;
    P(x, X, top, VINE[X % 9 < 4 ? 2 : 1]);
  });
}

/** Clumps of grass along the foot of what stands there, on `share` of its length. */
export function blades(c: Surface, seed: number, share: number, most: number): void {
  const { width: w, height: h, px } = c;
  const x = c.getContext();
  const foot = Array.from({ length: w }, (_, X) => px[(h - 2) * w + X] >>> 24);
  for (let X = 1; X < w - 1; X++) {
    if (!chance(share, clumpOf(X), 0.3 * seed) || !(foot[X - 1] || foot[X] || foot[X + 1])) continue;
    const high = bladeIn(X, most * (0.6 + 0.4 * hash2(clumpOf(X), seed)));
    R(x, X, h - high, 1, high, VINE[1]);
    R(x, X, h - high, 1, high >> 1, VINE[2]);
  }
}
