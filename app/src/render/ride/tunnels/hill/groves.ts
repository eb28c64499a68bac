// The woods on a tunnel's hill: patches of one kind of tree each, with dark gaps between them.
import { hash, mix, round } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import type { SeasonPalette } from '../../../../art/sky';
import type { Ctx } from '../../../../art/surface';
import { oval } from '../../../scenery';

const { floor, max, min } = Math;

/**
 * The order counts: `tunGroves` picks a crown's tone by index, 0 or 1, and takes 2 for the crest's
 * edge.
 */
type Tones = readonly [shade: string, body: string, light: string];

const KINDS: Readonly<Record<string, Tones>> = {
  cedar: ['#14261c', '#1c3424', '#2a4630'],
  pine: ['#182c20', '#24402a', '#365638'],
  maple: ['#4a1c18', '#8a3426', '#b45436'],
  konara: ['#42361e', '#76602e', '#9e843e'],
  ginkgo: ['#544418', '#9a7c2a', '#c4a446'],
  sakura: ['#9a6a78', '#dca0b0', '#f8dce6'],
  snow: ['#a4b6ca', '#cfd9e4', '#f4f8fc'],
  snowc: ['#6c8798', '#c8d4e0', '#f4f8fc'],
};

/**
 * Every name here must be in KINDS or come from `greens`, or its tones cannot be looked up. A kind
 * listed twice is drawn twice as often.
 */
const SEQUENCES: Readonly<Record<string, readonly string[] | undefined>> = {
  winter: ['snowc', 'snow', 'snow', 'snowc'],
  autumn: ['cedar', 'konara', 'green', 'maple', 'cedar', 'green2', 'ginkgo', 'konara', 'green', 'maple'],
  spring: ['cedar', 'green', 'sakura', 'green2', 'cedar', 'green'],
};
/**
 * For each season without a list of its own.
 */
const GREEN_SEASONS = ['cedar', 'green', 'green2', 'pine', 'cedar', 'green'];

/**
 * Accent kinds get patches about half as wide, mixed with plainer trees.
 */
const ACCENTS = new Set(['maple', 'ginkgo', 'sakura']);
/**
 * These get a pointed tip and smaller crowns, set more closely.
 */
const CONIFERS = new Set(['cedar', 'pine', 'snowc']);

function greens({ grass, grassD }: SeasonPalette): Record<'green' | 'green2', Tones> {
  const green = [mix(grassD, '#1e3424', 0.55), mix(grassD, '#2a4a2a', 0.25), mix(grass, '#3a5a34', 0.35)] as const;
  const green2 = [
    mix(green[0], '#2a3a1a', 0.3),
    mix(green[1], '#5a7a2a', 0.25),
    mix(green[2], '#8aa848', 0.3),
  ] as const;
  return { green, green2 };
}

/**
 * `to` is the first column after the patch and may lie beyond the hill, so loops over it need a
 * limit. `i` only varies the hashes.
 */
interface Patch {
  i: number;
  from: number;
  to: number;
  kind: string;
}

function patches(w: number, season: string, seed: number): Patch[] {
  const sequence = SEQUENCES[season] ?? GREEN_SEASONS;
  const all: Patch[] = [];
  let last = -1;
  for (let i = 0, X = 0; X < w; i++) {
    let at = floor(hash(5.3 * i + 1.3 * seed) * sequence.length);
    // The same kind twice running moves one place on: in autumn, konara at 1 after konara at 7
    // becomes the green at 2. For the first patch `last` is -1, which matches nothing.
    if (sequence[at] === sequence[last]) at = (at + 1) % sequence.length;
    last = at;
    const kind = sequence[at];
    // Patches are 26 to 79 columns wide, accents 14 to 43, with gaps of 2 to 5 after them.
    const wide = 26 + floor(54 * hash(3.7 * i + seed));
    const to = X + (ACCENTS.has(kind) ? round(0.55 * wide) : wide);
    all.push({ i, from: X, to, kind });
    X = to + 2 + floor(4 * hash(7.7 * i + seed));
  }
  return all;
}

/**
 * Mean height of the hill over the patch, sampled at every fourth column; 0 if there is nothing to
 * sample.
 */
function depthOf(top: readonly number[], { from, to }: Patch, base: number): number {
  let [sum, n] = [0, 0];
  for (let X = from; X < min(to, top.length); X += 4, n++) sum += base - top[X];
  return n ? sum / n : 0;
}

function crown(
  x: Ctx,
  X: number,
  Y: number,
  r: number,
  u: number,
  [shade, body, light]: Tones,
  tone: string,
  conifer: boolean,
  snow: boolean,
) {
  // Dark outlines would make cobbles of a snowy wood.
  oval(x, X + 1, Y + 1, r, max(1, r - 1), snow ? mix(shade, body, 0.3) : mix(shade, '#0c120e', 0.35));
  // Covers all of the darker oval but its lower right rim, which sets the crown off from those
  // painted before it.
  oval(x, X, Y, r, max(1, r - 1), tone);
  if (conifer) {
    R(x, X, Y - r, 1, 2, body);
    P(x, X, Y - r - 1, body);
    if (u < 0.8) P(x, X - 1, Y - 1, light);
  } else if (u < 0.85) R(x, X - 1, Y - 1, 2, 1, light);
}

/**
 * Columns by which a crown so far down the slope (0 to 1) stands out of its patch's plumb: the borders between the patches wind, or they would
 * look like stripes.
 */
const wander = (down: number, phase: number): number =>
  round(13 * (Math.sin(8 * down + phase) - Math.sin(phase)) + 5 * Math.sin(23 * down));

/** Covers the hill with trees. Answers each column's kind; `gap` between the patches. */
export function* tunGroves(
  x: Ctx,
  top: readonly number[],
  base: number,
  palette: SeasonPalette,
  season: string,
  seed: number,
  snow: boolean,
): Generator<void, string[]> {
  const w = top.length;
  const tones: Readonly<Record<string, Tones>> = { ...KINDS, ...greens(palette) };
  const kinds = new Array<string>(w).fill('gap');
  for (const patch of patches(w, season, seed)) {
    const { i, from, to, kind } = patch;
    const conifer = CONIFERS.has(kind);
    const reach = to - from + 10;
    // Trees by area: 40 columns at a mean depth of 30 give 50 × 30 / 9, so 167 conifers, or 136
    // others. The floor of 4 rows keeps some trees where the hill is almost flat.
    const n = round((reach * max(4, depthOf(top, patch, base))) / (conifer ? 9 : 11));
    for (let j = 0; j < n; j++) {
      const at = floor(from - 5 + hash(1.37 * j + 9.1 * i + seed) * reach);
      // The power draws the crowns toward the crest: 0.5 becomes 0.42.
      const down = hash(2.71 * j + 4.3 * i + 3 * seed) ** 1.25;
      // At the crest the shift is 0, so there the trees still match the columns noted in `kinds`.
      const X = at + wander(down, seed + 0.12 * i);
      // `X` must lie on the hill because `top` is read with it below.
      if (at < 0 || at >= w || X < 0 || X >= w) continue;
      // Patches thin out toward their borders. On the first column e is 5 / 12, so about three in
      // ten crowns stay; from seven columns in, all do.
      const e = min(at - from + 5, to + 5 - at) / 12;
      if (e < 1 && hash(3.3 * j + i) > 0.7 * e) continue;
      let own = kind;
      if (ACCENTS.has(kind) && hash(8.9 * j + i) < 0.4) {
        own = season === 'autumn' && hash(2.2 * j) < 0.5 ? 'konara' : 'green';
      }
      const deep = base - top[X];
      // With the crest at 20, the base at 60 and `down` at 0.5, Y is 41 and `u` 21 / 40, about
      // 0.53. Crowns stay above the base wherever the hill is at least 3 rows deep.
      const Y = floor(top[X] + 2 + down * max(1, deep - 2));
      const u = (Y - top[X]) / max(1, deep);
      const size = hash(4.13 * j + seed);
      const r = 2 + floor((conifer ? 2 : 3) * size);
      // Below 0.6 of the slope, six crowns in ten take the shade tone.
      const tone = tones[own][u > 0.6 && hash(6.1 * j) < 0.6 ? 0 : 1];
      crown(x, X, Y, r, u, tones[own], tone, conifer, snow);
    }
    // The edge follows the crowns so that they don't hide it. Gaps keep their 'gap' and get no
    // edge.
    for (let X = from; X < min(to, w); X++) {
      kinds[X] = kind;
      P(x, X, top[X], snow ? '#ffffff' : tones[kind][2]);
      if (hash(0.37 * X + seed) < 0.35) P(x, X, top[X] - 1, tones[kind][1]);
    }
    // One patch per step. The kinds come only as the generator's return value, after the last one.
    yield;
  }
  return kinds;
}
