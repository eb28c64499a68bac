// How far nature has got on a building at a stage of revival.
import { hash } from '../../../../art/kit';
import { R } from '../../../../art/pixels';
import { creeper, grass } from '../../../../art/station/overgrowth';
import { VINE } from '../../../../art/station/palettes';
import type { Surface } from '../../../../art/surface';
import { round } from './stages';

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
    creeper(c, tops, atRight ? w - margin - r + 3 : margin + r - 3, r, deep, season, CURTAIN);
  }
}

/** Ivy that climbs a wall from the ground; in winter it has lost its leaves. */
export function ivy(c: Surface, seed: number, margin: number, k: number, season: string): void {
  if (season === 'winter' || isOpen(c)) return;
  const { width: w, height: h } = c;
  const x = c.getContext();
  // Below the larger of the two creepers.
  const x0 = seed % 2 ? w - margin - 5 : margin + 5;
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

/** Clumps of grass along the foot of what stands there, on `share` of its length. */
export function atFoot(c: Surface, seed: number, share: number, most: number, season: string): void {
  const { width, height, px } = c;
  const foot = Array.from({ length: width + 2 }, (_, i) => px[(height - 2) * width + i - 1] >>> 24);
  grass(c, height - 1, seed, share, most, season, (X) => !!(foot[X] || foot[X + 1] || foot[X + 2]));
}
