// The woods of the valley: a slope covered in crowns, cedars, village trees, persimmons and bamboo. Always in daylight colours,
// and always the same for the same place: a layer that is painted anew must not change.
import { hash, mix } from '../../art/kit';
import { line, P, R } from '../../art/pixels';
import type { SeasonPalette } from '../../art/sky';
import type { Ctx } from '../../art/surface';
import { oval } from './oval';

type Crown = readonly [shadow: string, body: string, light: string];

function baseCrown({ snow, grass, grassD }: SeasonPalette): Crown {
  if (snow) return ['#b8c6d4', '#d4dee8', '#f2f6fa'];
  return [mix(grassD, '#1e3424', 0.55), mix(grassD, '#2a4a2a', 0.25), mix(grass, '#3a5a34', 0.35)];
}

/** Trees that stand out of the forest, and how many of them there are. */
const ACCENTS: Readonly<Record<string, readonly [share: number, colours: readonly string[]] | undefined>> = {
  winter: [0.18, ['#5a6a64', '#46564e']],
  autumn: [0.2, ['#a8482e', '#c8743a', '#b89a40', '#8a3a2a', '#8a8a3a']],
  spring: [0.12, ['#f0b8c8', '#e8a0b4']],
};
const NO_ACCENTS = [0, []] as const;

/** Crowns painted without a pause. */
const SLICE = 800;

/** A forest of round crowns that covers a slope under its crest, painted with pauses. */
export function* canopySlices(
  x: Ctx,
  x0: number,
  x1: number,
  crest: (X: number) => number,
  bottom: number,
  pal: SeasonPalette,
  season: string,
  seed: number,
): Generator<void> {
  const base = baseCrown(pal);
  const [share, accents] = ACCENTS[pal.snow ? 'winter' : season] ?? NO_ACCENTS;
  const special = accents.map((colour): Crown => [mix(colour, '#1e1418', 0.4), colour, mix(colour, '#fff4d8', 0.3)]);
  const height = Math.max(4, bottom - crest(Math.trunc((x0 + x1) / 2)));
  const n = Math.round(((x1 - x0) * height) / 22);
  for (let i = 0; i < n; i++) {
    if (i % SLICE === SLICE - 1) yield;
    const cx = x0 + hash(1.37 * i + seed) * (x1 - x0);
    const top = crest(Math.trunc(cx));
    const cy = top + 2 + hash(2.71 * i + 3 * seed) * Math.max(1, bottom - top - 2);
    const r = 2 + Math.trunc(3 * hash(4.13 * i + seed));
    const stands = share > 0 && hash(6.1 * i + seed) < share;
    const [shadow, body, light] = stands ? special[Math.trunc(hash(7.7 * i) * special.length)] : base;
    oval(x, cx + 1, cy + 1, r, Math.max(1, r - 1), shadow);
    oval(x, cx, cy, r, Math.max(1, r - 1), body);
    if ((cy - top) / Math.max(1, bottom - top) >= 0.85) continue;
    R(x, Math.trunc(cx - 0.4 * r), Math.trunc(cy - 0.5 * r), 2, 1, light);
  }
  const [rim, tip] = pal.snow ? ['#ffffff', '#e8eef4'] : [base[2], base[1]];
  for (let X = x0; X < x1; X++) {
    const y = crest(X);
    P(x, X, y, rim);
    if (hash(0.37 * X + seed) < 0.35) P(x, X, y - 1, tip);
  }
}

/**
 * A cedar `h` rows high; no two are alike, and one in ten has lost its top. `slim` is its share of the usual width, as in a wood: there
 * snow lies on each tier's top alone, or the trees would be one wall of stripes.
 */
export function wCedar(x: Ctx, cx: number, by: number, h: number, { snow }: SeasonPalette, slim = 1): void {
  const [skirt, body, lit] = snow ? ['#3e5a4e', '#e8eef6', '#ffffff'] : ['#2e4a3a', '#3e5e46', '#4e7052'];
  const hv = hash(0.173 * cx + 0.31 * by);
  const spread = (0.36 + 0.14 * hv) * slim;
  const tier = hv > 0.6 ? 4 : 3;
  const lean = hash(0.71 * cx) >= 0.3 ? 0 : hash(cx) < 0.5 ? -1 : 1;
  const broken = hash(1.93 * cx + 0.4) < 0.1 ? 3 : 0;
  R(x, cx, by - 4, 1, 4, '#4a3426');
  if (broken) {
    R(x, cx, by - h, 1, broken + 1, '#5a4636');
    P(x, cx + 1, by - h + 1, '#5a4636');
  }
  for (let r = broken; r <= h - 4; r++) {
    const y = by - h + r;
    const phase = r % tier;
    const last = phase === tier - 1;
    const w = Math.max(1, Math.round((r + 1) * spread + (last ? 1 : 0)));
    const left = cx - w + Math.round(lean * (1 - r / h));
    const inWood = snow && slim < 1;
    R(x, left, y, 2 * w + 1, 1, last ? skirt : inWood ? '#4a685a' : body);
    if (inWood && phase === 0) R(x, left, y, w + 1 + Math.round(w * 0.5 * hash(cx + r)), 1, body);
    // Snow lies on top of each tier, in patches; from under it the needles look out.
    if (snow && !inWood && !last && phase > 0 && w > 2) {
      const gap = Math.round(w * (0.9 + 0.8 * hash(1.7 * cx + r)));
      R(x, cx - w + Math.round(hash(2.3 * r + cx) * 0.3 * w), y, gap, 1, '#54705f');
    }
    if (last && w > 2) {
      P(x, left - 1, y + 1, skirt);
      P(x, left + 2 * w + 1, y + 1, skirt);
    }
    if (phase === 1) P(x, left, y, lit);
    if (!snow && phase === 0 && w > 2) P(x, left + 2 * w, y, '#2a4434');
  }
}

/** A tree of the village terraces: a maple, a round broadleaf or a young cedar, as the seed decides. */
export function hillTree16(x: Ctx, cx: number, by: number, pal: SeasonPalette, seed: number): void {
  const k = hash(3.7 * seed + 0.2);
  if (k > 0.72) {
    wCedar(x, cx, by, 16 + Math.trunc(8 * hash(seed)), pal);
    return;
  }
  const maple = k < 0.4;
  const r = maple ? 7 + Math.trunc(3 * hash(1.3 * seed)) : 6 + Math.trunc(2 * hash(1.9 * seed));
  const leaves = pal.snow ? ['#c8d4e0', '#e8eef6', '#ffffff'] : pal.tree;
  const dark = mix(leaves[0], '#1a1420', 0.4);
  const middle = leaves[1] ?? leaves[0];
  const light = mix(leaves[leaves.length - 1], '#fff4d0', 0.3);
  const lean = 2 * (hash(5.1 * seed) - 0.5);
  const cy = by - r - (maple ? 3 : 4);
  const trunk = cy < by - 10 ? 9 : 6;
  R(x, cx, by - trunk, 2, trunk, '#4a3428');
  P(x, cx - 1, by - 1, '#4a3428');
  P(x, cx + 2, by - 1, '#4a3428');

  const n = maple ? 6 : 5;
  const clumps: [x: number, y: number, size: number][] = [];
  for (let i = 0; i < n; i++) {
    const a = (2 * Math.PI * i) / n + seed;
    const d = r * (maple ? 0.62 : 0.45);
    clumps.push([
      cx + 1 + 1.15 * d * Math.cos(a) + 0.6 * lean * (1 - Math.sin(a)),
      cy + d * Math.sin(a) * (maple ? 0.55 : 0.7),
      r * (0.42 + 0.22 * hash(seed + 1.7 * i)),
    ]);
  }
  clumps.push([cx + 1, cy - 1, 0.55 * r]);
  for (const [px, py, w] of clumps) {
    oval(x, px, py + 1, Math.max(2, Math.round(w)), Math.max(2, Math.round(0.8 * w)), dark);
  }
  for (const [px, py, w] of clumps) {
    oval(x, px, py, Math.max(1, Math.round(w - 1)), Math.max(1, Math.round(0.8 * w - 1)), middle);
  }
  for (const [px, py, w] of clumps) {
    if (py > cy + 1) continue;
    oval(x, px - 1, py - 1, Math.max(1, Math.round(0.45 * w)), Math.max(1, Math.round(0.35 * w)), light);
  }
  for (let i = 0; i < 10; i++) {
    const px = Math.round(cx - r + 2 * r * hash(seed + 2.3 * i) + 1);
    P(x, px, Math.round(cy - 0.6 * r + 1.2 * r * hash(2 * seed + i)), hash(i + seed) > 0.5 ? light : dark);
  }
  R(x, cx, cy + Math.round(0.45 * r), 1, 2, '#4a3428');
  P(x, cx + 2, cy + Math.round(0.35 * r), '#4a3428');
}

/** A persimmon: leaves in spring and summer, fruit on bare twigs in autumn and winter. */
export function persimmon15(x: Ctx, cx: number, by: number, season: string): void {
  R(x, cx, by - 14, 2, 14, '#4a3426');
  line(x, cx, by - 12, cx - 6, by - 18, '#4a3426');
  line(x, cx + 1, by - 13, cx + 8, by - 19, '#4a3426');
  if (season !== 'autumn' && season !== 'winter') {
    const [dark, light] = season === 'spring' ? ['#7aa860', '#9ac870'] : ['#3a7a2e', '#4e9636'];
    for (const [dx, dy, rx, ry] of [
      [-4, 1, 5, 3],
      [6, 0, 5, 3],
      [1, -3, 6, 4],
    ]) {
      oval(x, cx + 1 + dx, by - 17 + dy, rx, ry, dark);
      oval(x, cx + dx, by - 18 + dy, rx - 2, ry - 2, light);
    }
    return;
  }
  for (const [dx, dy, ex, ey] of [
    [-4, -16, -8, -17],
    [-3, -15, -4, -20],
    [3, -15, 2, -20],
    [6, -17, 10, -17],
  ])
    line(x, cx + dx, by + dy, cx + ex, by + ey, '#5a4030');
  for (let i = 0; i < 7; i++) {
    const fx = cx - 8 + Math.trunc(18 * hash(0.3 * cx + 3.1 * i));
    const fy = by - 19 + Math.trunc(7 * hash(1.7 * i + cx));
    R(x, fx, fy, 2, 2, '#e86a1e');
    P(x, fx, fy, '#f8a84a');
  }
  if (season === 'winter') R(x, cx - 9, by - 15, 20, 1, '#f4f8fc');
}

/** A clump of five culms. */
export function wBamboo(x: Ctx, cx: number, by: number, h: number, { snow }: SeasonPalette): void {
  for (let k = 0; k < 5; k++) {
    const height = h - 3 * (k % 3);
    const X = cx - 4 + 2 * k;
    R(x, X, by - height, 1, height, k % 2 ? '#6a9a48' : '#7aaa52');
    for (let y = by - height + 3; y < by; y += 4) P(x, X, y, '#4a7a34');
  }
  for (let l = 0; l < 7; l++) {
    const X = cx - 6 + Math.trunc(14 * hash(cx + l));
    R(x, X, by - h + Math.trunc(0.6 * h * hash(2 * cx + l)), 3, 1, snow ? '#e8eef6' : '#5a9a3a');
  }
}
