// Clouds: four shapes in three tones of the hour's light, and how they drift across either sky.
import { type Colour, css, hash, mix3, round, type Triple } from '../../art/kit';
import { ell, R } from '../../art/pixels';
import type { SkyEnv } from '../../art/sky';
import { type Ctx, Surface } from '../../art/surface';
import { wrap } from '../../core/wrap';
import { layDotsIn, opaque } from '../layers/onto-frame';
import { layA, layB, layPart, nightIn } from '../light/env';
import { WIDE } from '../shared/metrics';
import { TALL_W, W } from '../surface';
import { WXS } from '../weather/state';

type Puff = readonly [x: number, y: number, r: number];
const SHAPES: readonly { w: number; puffs: readonly Puff[] }[] = [
  {
    w: 50,
    puffs: [
      [10, 8, 7],
      [20, 6, 9],
      [31, 9, 7],
      [40, 11, 5],
    ],
  },
  {
    w: 36,
    puffs: [
      [8, 7, 6],
      [17, 5, 7],
      [26, 8, 5],
    ],
  },
  {
    w: 70,
    puffs: [
      [12, 9, 8],
      [26, 6, 11],
      [40, 8, 9],
      [52, 10, 6],
      [62, 11, 4],
    ],
  },
  {
    w: 24,
    puffs: [
      [7, 6, 5],
      [15, 5, 6],
    ],
  },
];

/** The tall view's clouds: shape, row, pixels a second, start. */
const DRIFT = [
  [0, 34, 2.2, 10],
  [1, 58, 3, 120],
  [2, 22, 1.4, 200],
  [3, 78, 4, 60],
  [1, 92, 5, 160],
] as const;

type Tones = readonly [lit: Triple, mid: Triple, shadow: Triple];

function tonesOf(e: SkyEnv, weather: string): Tones {
  const day = mix3('#ffffff', e.rim, 0.25 + 0.45 * e.gold);
  const lit = mix3(day, mix3(e.mid, '#6a74a0', 0.3), 0.9 * e.dark);
  const mid = mix3(lit, mix3(e.mid, e.hor, 0.4), 0.35);
  let shadow = mix3(mix3('#b8c0dc', e.mid, 0.45), e.top, 0.15 + 0.45 * e.dark);
  if (e.gold > 0.3) shadow = mix3(shadow, '#a05a8a', 0.4 * e.gold);
  const toward = (a: Colour, b: Colour, c: Colour, k: number): Tones => [
    mix3(lit, a, k),
    mix3(mid, b, k),
    mix3(shadow, c, k),
  ];
  const by = (day: string, night: string) => mix3(day, night, nightIn(e));
  switch (weather) {
    case 'cloudy':
    case 'snow':
      return toward(by('#c8ccd4', '#5a66a0'), by('#9aa0ac', '#465088'), by('#7a808c', '#343e74'), 0.4);
  }
  return [lit, mid, shadow];
}

function paintCloud(ctx: Ctx, shape: number, [lit, mid, shadow]: readonly string[]): void {
  const { puffs, w } = SHAPES[shape];
  for (const [x, y, r] of puffs) ell(ctx, x, y + 5, r, Math.max(3, r - 2), shadow);
  // The flat foot never hangs below the puffs, or small clouds would stand on a box.
  const foot = Math.max(...puffs.map(([, y, r]) => y + 5 + Math.max(3, r - 2)));
  const y = Math.min(15, foot - 2);
  R(ctx, 6, y, w - 12, 2, shadow);
  R(ctx, 9, y + 2, w - 20, 1, shadow);
  for (const [x, y, r] of puffs) ell(ctx, x, y + 3, r - 1, Math.max(2, r - 3), mid);
  for (const [x, y, r] of puffs) ell(ctx, x - 1, y + 1, Math.max(1, r - 3), Math.max(1, r - 5), lit);
}

/** The four shapes in three tones; earlier pictures are painted over. */
function cloudsIn(tones: readonly string[], sprites?: Surface[]): Surface[] {
  return SHAPES.map((_, shape) => {
    const sprite = sprites?.[shape] ?? new Surface(72, 22);
    const ctx = sprite.getContext();
    ctx.clearRect(0, 0, 72, 22);
    paintCloud(ctx, shape, tones);
    return sprite;
  });
}

export const buildClouds = (e: SkyEnv, weather: string, sprites?: Surface[]): Surface[] =>
  cloudsIn(tonesOf(e, weather).map(css), sprites);

/** Under a closed sky and in fog none drift, and before one that is nearly closed few. */
function howMany(weather: string, season: string): number {
  if (weather === 'fog' || (weather === 'rain' && !WXS.sunny)) return 0;
  return WXS.cloudy ? 2 : season === 'summer' ? 4 : 5;
}

export function drawClouds(
  ctx: Ctx,
  clouds: Surface[],
  t: number,
  weather: string,
  season: string,
  alpha: number,
): void {
  const span = TALL_W + 90;
  ctx.globalAlpha = alpha;
  for (const [shape, y, speed, start] of DRIFT.slice(0, howMany(weather, season))) {
    const x = wrap(start + speed * t, span) - 76;
    ctx.drawImage(clouds[shape], Math.trunc(x), y);
  }
  ctx.globalAlpha = 1;
}

/** The same clouds where they drift on beside the tall sky; the first column is `from`. Each comes again after its way through the scene. */
export function cloudsBeside(
  ctx: Ctx,
  clouds: Surface[],
  t: number,
  weather: string,
  season: string,
  from: number,
  width: number,
): void {
  const span = TALL_W + 90;
  for (const [shape, y, speed, start] of DRIFT.slice(0, howMany(weather, season))) {
    const x = Math.trunc(wrap(start + speed * t, span) - 76);
    const first = x + span * Math.ceil((from - 72 - x) / span);
    for (let at = first; at < from + width; at += span) ctx.drawImage(clouds[shape], at - from, y);
  }
}

/** The strip's clouds are painted once, with a number for each tone. */
const NUMBERED = ['#000000', '#010000', '#020000'];
let outlines: Surface[] | undefined;
const inks = { of: [] as number[], from: '', to: '', part: -1 };

/** The three tones as pixels, between those of the two light steps around the hour. */
function inksNow(): number[] {
  const part = layPart();
  if (!layA || !layB || (inks.from === layA.key && inks.to === layB.key && inks.part === part)) return inks.of;
  const after = tonesOf(layB.e, layB.weather);
  const of = tonesOf(layA.e, layA.weather).map((tone, i) => opaque(mix3(tone, after[i], part)));
  return Object.assign(inks, { of, from: layA.key, to: layB.key, part }).of;
}

/** A summer's thunderhead, heap upon heap, the farthest first. Its foot is behind the land. */
const HEAPS: readonly Puff[] = [
  [78, 10, 9],
  [66, 14, 9],
  [91, 15, 10],
  [56, 22, 10],
  [75, 21, 12],
  [101, 24, 10],
  [44, 31, 10],
  [62, 32, 13],
  [85, 33, 14],
  [110, 34, 11],
  [28, 40, 10],
  [48, 42, 12],
  [70, 43, 14],
  [95, 43, 14],
  [120, 42, 11],
  [136, 47, 8],
  [13, 47, 8],
];
const [HEAD_W, HEAD_H] = [146, 52];
let head: Surface | undefined;

function thunderhead(): Surface {
  if (head) return head;
  head = new Surface(HEAD_W, HEAD_H);
  const ctx = head.getContext();
  const [lit, mid, shadow] = NUMBERED;
  for (const [x, y, r] of HEAPS) {
    ell(ctx, x, y, r, r - 1, shadow);
    ell(ctx, x - 1, y - 1, r - 1, r - 2, mid);
    ell(ctx, x - 2, y - 3, r - 3, r - 5, lit);
  }
  return head;
}

/** Columns from one to the next: one stands on either side of the train. */
const HEADS_APART = 330;

/** They tower over the ranges, whose crests lie about the row `crest`. */
export function thunderheads(t: number, crest: number): void {
  const colours = inksNow();
  const picture = thunderhead();
  const first = wrap(0.6 * t + 40, HEADS_APART) - HEADS_APART;
  for (let x = first; x < W; x += HEADS_APART) {
    layDotsIn(colours, picture, Math.trunc(x), Math.max(2, crest - HEAD_H + 24), 1);
  }
}

export function wClouds(t: number, weather: string, season: string): void {
  outlines ??= cloudsIn(NUMBERED);
  const colours = inksNow();
  const n = round((Math.max(3, W / 120) * howMany(weather, season)) / 5);
  const span = W + 120;
  for (let i = 0; i < n; i++) {
    const x = wrap(hash(9.1 * i) * span + t * (1.2 + 3.6 * hash(2.3 * i)), span) - 90;
    const y = round(1 + hash(5.7 * i + 1) * Math.max(4, 0.55 * WIDE.skyH - 10));
    layDotsIn(colours, outlines[i % 4], Math.trunc(x), y, 1);
  }
}
