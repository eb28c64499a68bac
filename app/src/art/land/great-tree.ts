// An old tree that stands alone: a cherry in bloom, a camphor, a maple or a ginkgo, and in winter the pine that keeps its needles.
import { hash, mk } from '../kit';
import { P, R } from '../pixels';
import { recent } from '../recent';
import type { Ctx, Surface } from '../surface';
import { abs, dk, int, lt, max, min, mx, oval, round, sin } from './brush';

/** A crown's colours: in the shade, its body, in the light, and single leaves or blossoms. */
type Crown = readonly [shade: string, body: string, light: string, spark: string];

const crown = (colours: string): Crown => colours.split(' ') as unknown as Crown;
const CROWNS: Readonly<Record<string, readonly Crown[] | undefined>> = {
  spring: [crown('#d07c9c #f2aac4 #fdd6e2 #ffffff')],
  rainy: [crown('#235a30 #37803c #62a850 #8cc868')],
  summer: [crown('#22602a #388a34 #68b246 #9cd45e')],
  autumn: [crown('#9c2c22 #d2482a #f07e34 #ffb84c'), crown('#b0782a #e0a632 #f8cc4c #fff08a')],
};

const BARK = '#5a4034';

function trunk(x: Ctx, cx: number, by: number, h: number, half: number): void {
  for (let k = 0; k < h; k++) {
    // Roots below, branches above.
    const w = half + (k < 2 ? 2 - k : 0) + (k > 0.7 * h ? 1 : 0);
    R(x, cx - w, by - 1 - k, 2 * w + 1, 1, BARK);
    P(x, cx - w, by - 1 - k, lt(BARK, 0.2));
    P(x, cx + w, by - 1 - k, dk(BARK, 0.3));
  }
}

/** Crowns within the crown, from its middle and in halves of its width and height: those behind first. */
const LOBES = [
  [-0.62, 0.3, 0.4],
  [0.62, 0.34, 0.4],
  [0, 0.3, 0.5],
  [-0.4, -0.2, 0.46],
  [0.42, -0.16, 0.46],
  [0, -0.5, 0.46],
] as const;

function leaves(
  x: Ctx,
  cx: number,
  cy: number,
  rx: number,
  ry: number,
  [shade, body, light, spark]: Crown,
  seed: number,
) {
  const lobes = LOBES.map(([u, v, r], i) => {
    const off = 0.12 * (hash(seed + 2.3 * i) - 0.5);
    return [cx + (u + off) * rx, cy + (v + off) * ry, r * rx, r * ry * 1.15] as const;
  });
  for (const [X, Y, a, b] of lobes) oval(x, X + 1, Y + 1, a, b, dk(shade, 0.12));
  for (const [X, Y, a, b] of lobes) {
    oval(x, X, Y, a, b, shade);
    oval(x, X - 1, Y - 1, a - 1, b - 1, body);
    oval(x, X - 0.25 * a - 1, Y - 0.4 * b, 0.55 * a, 0.4 * b, light);
  }
  for (let i = 0; i < 2.4 * rx; i++) {
    const [u, v] = [2 * hash(seed + 1.3 * i) - 1, 2 * hash(seed + 2.9 * i) - 1];
    if (u * u + v * v > 0.9) continue;
    P(x, round(cx + u * rx), round(cy + v * ry), v - u < 0.2 ? spark : i % 2 ? shade : light);
  }
}

/** Needles in flat clouds on both sides of a leaning trunk, each under its snow. */
function pine(x: Ctx, cx: number, by: number, h: number, seed: number, snowy: boolean): void {
  const lean = hash(seed) < 0.5 ? -1 : 1;
  const stem = (k: number) => cx + round(lean * (2.4 * sin((4 * k) / h) + (3 * k) / h));
  for (let k = 0; k < h - 3; k++) {
    const w = (k < 0.3 * h ? 3 : 2) + (h > 36 ? 2 : 0);
    R(x, stem(k) - 1, by - 1 - k, w, 1, '#6a4636');
    P(x, stem(k) - 1, by - 1 - k, '#8a6450');
  }
  const size = max(1, h / 30);
  const thick = round(2 * size);
  for (let i = 0; i < 6; i++) {
    const up = h * (0.38 + 0.112 * i);
    const side = i === 5 ? 0 : i % 2 ? 1 : -1;
    const half = int(size * ((i === 5 ? 6 : 9.5 - 0.9 * i) + 2 * hash(seed + i)));
    const [X, y] = [stem(up) + side * round(0.75 * half), by - round(up)];
    R(x, Math.min(X, stem(up)), y + 1, abs(X - stem(up)) + 1, 1, '#5a3c30');
    oval(x, X, y, half, thick, '#1f4436');
    oval(x, X, y - 1, half - 1, thick, '#2f6248');
    oval(x, X - 1, y - thick, half - 2, thick - 1, snowy ? '#ffffff' : '#4a8a58');
    R(x, X + 1, y - 2, half - 2, 1, snowy ? '#c4d6ea' : '#3c7650');
    for (let k = -half; k < half; k += 3) P(x, X + k, y + 1, '#4c8260');
  }
}

/** Stands with its lowest row above `by`, `h` rows high and a little wider than that. By the sea only pines grow old. */
export function greatTree(
  x: Ctx,
  cx: number,
  by: number,
  h: number,
  season: string,
  seed: number,
  bySea = false,
): void {
  if (season === 'winter' || bySea) {
    pine(x, cx, by, h, seed, season === 'winter');
    return;
  }
  const crowns = CROWNS[season] ?? CROWNS.summer!;
  const ry = round(0.36 * h);
  trunk(x, cx, by, round(0.45 * h), h > 24 ? 2 : 1);
  leaves(x, cx, by - h + ry + 1, round(0.62 * h), ry, crowns[int(hash(3.1 * seed) * crowns.length)], seed);
}

/** The crown of a giant: thousands of leaves in tufts, those toward the sun the lightest. */
function tufts(x: Ctx, cx: number, cy: number, rx: number, ry: number, crown: Crown, seed: number): void {
  const [shade, body, light, spark] = crown;
  const inside = (u: number, v: number) =>
    LOBES.some(([a, b, r]) => ((u - a) / r) ** 2 + ((v - b) / (1.15 * r)) ** 2 < 1);
  const tones = [dk(shade, 0.16), shade, mx(shade, body, 0.5), body, mx(body, light, 0.5), light];
  for (let pass = 0; pass < 2; pass++) {
    for (let row = -6; row <= 7; row++) {
      for (let k = -9; k <= 9; k++) {
        const own = hash(seed + 3.7 * k + 9.1 * row);
        const [u, v] = [(k + 0.5 * (row & 1) + 0.5 * own) / 9, (row + own - 0.5) / 6.5];
        if (!inside(u, v)) continue;
        const [X, y] = [round(cx + u * rx), round(cy + v * ry)];
        // The dark of the crown first, and its leaves before it.
        if (!pass) oval(x, X + 1, y + 2, 5, 3, tones[0]);
        else {
          const sun = 2.6 - 2.1 * v - 0.9 * u + 1.6 * (own - 0.5);
          const tone = max(0, min(5, round(sun)));
          oval(x, X, y, 4, 2, tones[tone]);
          oval(x, X - 1, y - 1, 2, 1, tones[min(5, tone + 1)]);
          if (own > 0.6) P(x, X - 2 + int(5 * own), y - 1, spark);
        }
      }
    }
  }
}

/** Snow lies on whatever of the crown looks up. */
const SNOWY = crown('#2e5248 #5f8478 #f2f7fc #ffffff');

const GIANT = { w: 104, rows: 46 };

function giant(x: Ctx, season: string, seed: number, bySea: boolean): void {
  const { w, rows } = GIANT;
  const cx = w / 2;
  if (bySea) {
    pine(x, cx, rows, rows - 1, seed, season === 'winter');
    return;
  }
  const crowns = season === 'winter' ? [SNOWY] : (CROWNS[season] ?? CROWNS.summer!);
  trunk(x, cx, rows, 22, 3);
  for (const side of [-1, 1]) {
    for (let k = 0; k < 15; k++) R(x, cx + side * (2 + k), rows - 13 - round(0.6 * k), 1, 3 - (k >> 3), BARK);
  }
  tufts(x, cx, 16, 47, 17, crowns[int(hash(3.1 * seed) * crowns.length)], seed);
}

const giants = recent<Surface>(4);

/** One that is taller than a train, its foot on the last row. */
export const giantTree = (season: string, seed: number, bySea: boolean): Surface =>
  giants.get(`${season}|${seed}|${bySea}`, () => {
    const picture = mk(GIANT.w, GIANT.rows);
    giant(picture.getContext(), season, seed, bySea);
    return picture;
  });
