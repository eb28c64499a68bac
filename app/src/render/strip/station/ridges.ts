// The farthest land: two mountain ranges where the strip is high enough to show them.
import { clamp, hash, hash2, mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { SeasonPalette } from '../../../art/sky';
import type { Ctx } from '../../../art/surface';

/** Height of a range at a column, about 0 to 1: seven peaks and two ripples. */
function ridgeY(x: number, seed: number, ww: number): number {
  let v = 0;
  for (let k = 0; k < 7; k++) {
    const peak = hash(3.1 * seed + 7.3 * k) * (ww + 200) - 100;
    const d = Math.abs(x - peak) / (90 + 170 * hash(seed + 1.9 * k));
    if (d < 1) v = Math.max(v, (0.45 + 0.55 * hash(1.7 * seed + 4.1 * k)) * (1 - d) * (1 - 0.35 * d));
  }
  return v + 0.06 * Math.sin(0.07 * x + seed) + 0.04 * Math.sin(0.19 * x + 2 * seed);
}

interface Range {
  seed: number;
  base: number;
  high: number;
  /** Face, lit rim, shaded rim. */
  tones: readonly [string, string, string];
  capped: boolean;
  wooded: boolean;
}

function range(x: Ctx, ww: number, bottom: number, { seed, base, high, tones, capped, wooded }: Range): void {
  const [face, lit, shaded] = tones;
  let before = Number.NEGATIVE_INFINITY;
  for (let X = 0; X < ww; X++) {
    const v = ridgeY(X, seed, ww);
    const y = Math.round(base - Math.max(0.08, v) * high);
    // Rows count downwards: the crest rises where its row is above the last one.
    const rising = y < before;
    before = y;
    R(x, X, y, 1, bottom - y, face);
    R(x, X, y, 1, 2, rising ? lit : shaded);
    if (capped && v > 0.55) {
      const deep = Math.round((v - 0.55) * high * 0.5) + 1;
      R(x, X, y, 1, deep, rising ? '#f4f8fc' : '#d4deea');
      if (hash(0.7 * X) < 0.5) P(x, X, y + deep, '#e8eef6');
    }
    if (!wooded) continue;
    for (let row = y + 3; row < bottom; row += 3) {
      // The woods lose themselves in the haze of the valley.
      if (hash2(0.5 * X, row) < 0.32 * (row < base + 4 ? 1 : 0.5)) P(x, X, row, hash(X + row) < 0.5 ? shaded : lit);
    }
  }
}

/** Both ranges across the whole world. */
export function farRidges15(
  x: Ctx,
  ww: number,
  BG: number,
  levels: number,
  ter: number,
  { grass, grassD }: SeasonPalette,
  season: string,
): void {
  const crest = BG - 22 - (levels + 1.05) * ter;
  if (crest < 40) return;
  const winter = season === 'winter';
  const high = clamp(0.62 * crest, 24, 130);
  range(x, ww, BG + 4, {
    seed: 5.3,
    base: crest + 26,
    high,
    tones: ['#8a9ab4', '#a8b6cc', '#74849e'],
    capped: winter || season === 'spring' || season === 'autumn',
    wooded: false,
  });
  range(x, ww, BG + 4, {
    seed: 11.7,
    base: crest + 34,
    high: 0.62 * high,
    tones: winter
      ? ['#a8b4c4', '#c4ced8', '#8e9aaa']
      : [mix(grassD, '#4a6a7a', 0.55), mix(grass, '#6a8a9a', 0.5), mix(grassD, '#2a3a4a', 0.5)],
    capped: winter,
    wooded: true,
  });
}
