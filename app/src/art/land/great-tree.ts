// An old tree that stands alone: a cherry in bloom, a camphor, a maple or a ginkgo, and in winter the pine that keeps its needles.
import { hash } from '../kit';
import { P, R } from '../pixels';
import type { Ctx } from '../surface';
import { abs, dk, int, lt, oval, round, sin } from './brush';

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
    const w = k < 0.3 * h ? 3 : 2;
    R(x, stem(k) - 1, by - 1 - k, w, 1, '#6a4636');
    P(x, stem(k) - 1, by - 1 - k, '#8a6450');
  }
  for (let i = 0; i < 6; i++) {
    const up = h * (0.38 + 0.112 * i);
    const side = i === 5 ? 0 : i % 2 ? 1 : -1;
    const half = int((i === 5 ? 6 : 9.5 - 0.9 * i) + 2 * hash(seed + i));
    const [X, y] = [stem(up) + side * round(0.75 * half), by - round(up)];
    R(x, Math.min(X, stem(up)), y + 1, abs(X - stem(up)) + 1, 1, '#5a3c30');
    oval(x, X, y, half, 2, '#1f4436');
    oval(x, X, y - 1, half - 1, 2, '#2f6248');
    oval(x, X - 1, y - 2, half - 2, 1, snowy ? '#ffffff' : '#4a8a58');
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
