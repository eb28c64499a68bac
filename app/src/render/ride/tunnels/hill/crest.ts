// The line of a tunnel's hill against the sky.
import { clamp, hash, round, smooth } from '../../../../art/kit';
import { TUN_M } from '../kinds';

const { sin, PI } = Math;

/** A summit's centre, height and width, all as shares of the hill's width. */
type Summit = readonly [centre: number, height: number, width: number];

function summits(w: number, seed: number): Summit[] {
  const n = Math.max(1, round(w / 300));
  const all: Summit[] = [];
  for (let i = 0; i < n; i++) {
    const centre = (i + 0.5) / n + ((hash(3.3 * i + seed) - 0.5) * 0.4) / n;
    all.push([centre, 0.62 + 0.38 * hash(1.7 * i + seed), (0.42 + 0.3 * hash(5.1 * i + seed)) / n]);
  }
  // A lone summit gets a shoulder.
  if (n === 1) all.push([all[0][0] + (all[0][0] < 0.5 ? 0.27 : -0.27), 0.42, 0.12]);
  return all;
}

function shapeOf(all: readonly Summit[], u: number): number {
  const arc = sin(PI * u);
  let high = 0.3 * arc;
  for (const [centre, height, width] of all) {
    high = Math.max(high, height * Math.exp(-(((u - centre) / width) ** 2)) + 0.15 * arc);
  }
  return high;
}

/**
 * The crest's row in each column of a hill `w` wide and `h` high over a bore `bw` long. `shown` ends it sooner, falling to its foot: the part
 * before stays as it was.
 */
export function tunProfile(w: number, h: number, bw: number, terr: string, seed: number, shown = w): number[] {
  const base = h - 1;
  const all = summits(w, seed);
  let highest = 0.01;
  for (let X = 0; X < w; X += 4) highest = Math.max(highest, shapeOf(all, X / w));
  const footing = terr === 'coast' ? 0.09 : 0.16;
  const over = terr === 'slope' ? 62 : 64;
  const end = TUN_M + bw - (w - shown);
  const crest: number[] = [];
  for (let X = 0; X < shown; X++) {
    const u = X / w;
    const f = clamp(Math.min(u, 1 - u) / footing, 0, 1);
    let b = (shapeOf(all, u) / highest) * smooth(f);
    if (terr === 'slope') b = Math.max(b, 0.55 * f);
    if (shown < w) b *= smooth((shown - X) / 128);
    const ripple = 1.5 * b * sin(0.11 * X) + 2.5 * b * sin(0.031 * X + 1);
    const jitter = hash(Math.floor(X / 3) + seed) < 0.5 ? 0 : b;
    let row = round(base - (h - 4) * b - ripple - jitter);
    // Never below the arch over the bore.
    const edge = Math.min(X - TUN_M + 14, end + 14 - X);
    if (edge > 0) {
      const arc = sin(PI * clamp((X - TUN_M) / bw, 0, 1)) ** 0.8;
      const lift = over + round(0.25 * Math.min(14, edge)) + round(arc * Math.min(34, Math.max(0, h - 72)));
      row = Math.min(row, base - lift);
    }
    crest.push(row);
  }
  return crest;
}
