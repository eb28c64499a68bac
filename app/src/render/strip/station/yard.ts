// The band under the platform, in the strips that are high enough to show it: the station's yard with its path, hedge and garden
// trees, and a row of small lots. The lots are painted in yard-lots.ts, the fence and flowers before them in foreground.ts.
import { hash, mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { type SeasonPalette, season as seasonPalette } from '../../../art/sky';
import { tree } from '../../../art/station/pieces';
import type { Ctx } from '../../../art/surface';
import { oval, persimmon15 } from '../../scenery';
import { SLAY } from '../../shared/station/layout';
import { foreground, nearGround } from './foreground';
import { type LotKind, yardLot, yardWild } from './yard-lots';

/** Nothing is set where the stream crosses. */
const BANKS = 22;
const inStream = (x: number, room = 0) => Math.abs(x - SLAY.stream) < BANKS + room;

const LOT_WIDTH: Readonly<Record<LotKind, number>> = {
  veg: 46,
  tea: 36,
  well: 22,
  work: 48,
  wood: 30,
  laundry: 40,
  bikes: 30,
  pots: 26,
  coop: 40,
  pond: 36,
};
const LOTS: readonly LotKind[] = [
  'veg',
  'tea',
  'veg',
  'work',
  'well',
  'laundry',
  'veg',
  'wood',
  'bikes',
  'pots',
  'coop',
  'veg',
  'pond',
];
const TALL: readonly LotKind[] = ['work', 'laundry', 'coop', 'well'];

interface Yard {
  ww: number;
  y0: number;
  h: number;
  season: string;
  pal: SeasonPalette;
}

function earth(x: Ctx, { ww, y0, h, pal: { grassD, snow } }: Yard): void {
  const base = snow ? '#e8eef4' : mix(grassD, '#6a5a3a', 0.25);
  R(x, 0, y0, ww, h, base);
  const bare = snow ? '#e8eef4' : mix(grassD, '#8a7450', 0.55);
  for (let X = 0; X < ww; X += 23) {
    const w = 10 + Math.trunc(26 * hash(0.31 * X));
    oval(x, X + w / 2, y0 + 4 + Math.trunc(hash(1.7 * X) * Math.max(1, h - 8)), w / 2, 2, bare);
  }
  const [light, dark] = [mix(base, '#ffffff', 0.12), mix(base, '#2a2a1a', 0.15)];
  for (let i = 0; i < (ww * h) / 10; i++) {
    const y = y0 + Math.trunc(h * hash(2.91 * i));
    P(x, Math.trunc(ww * hash(1.37 * i)), y, hash(0.7 * i) > 0.5 ? light : dark);
  }
}

function footpath(x: Ctx, { ww, y0, pal: { snow } }: Yard, deep: number): void {
  R(x, 0, y0, ww, deep, snow ? '#f2f6fa' : '#c4b28a');
  const dark = snow ? '#d8e0ea' : '#a8966e';
  for (let X = 0; X < ww; X += 2) if (hash(0.9 * X) < 0.4) P(x, X, y0 + Math.trunc(deep * hash(X)), dark);
}

function hedge(x: Ctx, { ww, season, pal }: Yard, y: number): void {
  const { grassD, snow } = pal;
  const [shadow, body] = snow ? ['#c8d4e0', '#f4f8fc'] : [mix(grassD, '#1e3424', 0.4), mix(grassD, '#3a5a2a', 0.15)];
  for (let X = 4; X < ww - 5; X += 3) {
    if (inStream(X) || hash(3.3 * Math.trunc(X / 40)) < 0.35) continue;
    const r = 2 + Math.trunc(2 * hash(0.77 * X));
    const azalea = season === 'spring' && hash(X) < 0.5;
    oval(x, X, y - r + 2, r + 1, r, shadow);
    oval(x, X - 1, y - r + 1, r, r - 1, azalea ? '#e87aa8' : body);
  }
}

/** People are drawn over the still picture, so garden trees stand only where nobody walks behind them: beside the platform. */
function gardenTrees(x: Ctx, { ww, season, pal }: Yard, y: number): void {
  const [from, to] = [SLAY.pc0 - 104, SLAY.pc1 + 112];
  for (let X = 30; X < ww - 30; X += 150 + Math.trunc(90 * hash(X))) {
    if (inStream(X, 14) || (X > from && X < to)) continue;
    if (hash(0.13 * X) < 0.5) persimmon15(x, X, y, season);
    else tree(x, X, y, 7, pal, 0.1 * X);
  }
}

function lots(x: Ctx, { ww, season, pal }: Yard, G: number, room: number, wildness: number): void {
  const snow = !!pal.snow;
  const [s0, s1] = [SLAY.stream - BANKS, SLAY.stream + BANKS];
  for (let X = 8, k = 0; X < ww - 30; ) {
    let kind = LOTS[(k + 3) % LOTS.length];
    if (room < 14 && TALL.includes(kind)) kind = k % 2 ? 'veg' : 'pots';
    const w = LOT_WIDTH[kind];
    if (X + w > s0 && X < s1) {
      X = s1 + 4;
      continue;
    }
    if (hash(9.1 * k + 0.5) < 1.15 * wildness) yardWild(x, X, G, w, room, pal, snow, k);
    else yardLot(x, kind, X, G, w, room, season, pal, snow, k);
    if (hash(3.3 * k) < 0.6 && !inStream(X + w + 4)) {
      const r = 2 + Math.trunc(2 * hash(k));
      oval(x, X + w + 4, G - r + 1, r + 1, r, snow ? '#dfe7f0' : mix(pal.grassD, '#1e3424', 0.3));
      P(x, X + w + 3, G - 2 * r + 2, snow ? '#ffffff' : pal.grass);
    }
    X += w + 10 + Math.trunc(14 * hash(7.7 * k));
    k++;
  }
}

/** Height of the yard; the rest of the band is foreground. */
function yardHeight(y0: number, y1: number): number {
  const total = y1 - y0;
  const near = total < 14 ? total : Math.max(12, Math.min(30, Math.round(0.42 * total)));
  return total - near;
}
const pathOf = (h: number) => Math.min(4, Math.max(2, Math.floor(h / 4)));

/** The ground of the rows y0..y1 over the whole width; the stream is painted over it. */
export function yardGround(x: Ctx, ww: number, y0: number, y1: number, season: string): void {
  if (y1 - y0 < 3) return;
  const h = yardHeight(y0, y1);
  const pal = seasonPalette(season);
  if (h > 0) {
    const yard = { ww, y0, h, season, pal };
    const path = pathOf(h);
    earth(x, yard);
    footpath(x, yard, path);
    if (h >= 18) hedge(x, yard, y0 + path + 3);
  }
  nearGround(x, ww, y0 + h, y1, pal);
}

/**
 * What stands on that ground. It is nearer than platform and fields and reaches up before them, so it comes last.
 * `wildness` is the share of the station that still lies in ruins.
 */
export function* wYard15(
  x: Ctx,
  ww: number,
  y0: number,
  y1: number,
  season: string,
  wildness: number,
): Generator<void> {
  if (y1 - y0 < 3) return;
  const h = yardHeight(y0, y1);
  const pal = seasonPalette(season);
  const yard = { ww, y0, h, season, pal };
  const path = pathOf(h);
  if (h >= 18) gardenTrees(x, yard, y0 + path + 6);
  if (h >= 10) lots(x, yard, y0 + h - 2, h - path - (h >= 18 ? 6 : 1), wildness);
  yield;
  foreground(x, ww, y0 + h, y1, season, pal, wildness, inStream);
}
