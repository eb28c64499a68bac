// The small things on a street's ground: gutter lids, guiding blocks, drains, the place's own manhole covers, a stop line, leaves and
// petals. All hang on places; none draws from the street's generator.
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { darker, lighter } from '../../scenery/shades';
import { strSeed } from './rows';
import type { DistrictType } from './tables';
import type { StreetKit, StreetRows, StreetStyle, Surfacing } from './types';

/** Body and emblem of each place's manhole covers. */
const MANH: Readonly<Record<string, readonly [body: string, emblem: string] | undefined>> = {
  tokyo: ['#5a6a8a', '#e8c040'],
  osaka: ['#6a5a4a', '#e8604a'],
  kyoto: ['#5a5a62', '#c8a868'],
  nara: ['#5a5a50', '#c89a5a'],
  kanazawa: ['#4a5260', '#d4af37'],
  hiroshima: ['#4a5a6a', '#e0452b'],
  kamakura: ['#4a6a6a', '#7fa7d9'],
  hakone: ['#5a5048', '#c8b860'],
  market: ['#5a5a60', '#c8a050'],
  harbor: ['#4a5a6a', '#5ab0c8'],
  onsen: ['#5a5048', '#e8a060'],
};

const FALLEN: Readonly<Record<string, readonly string[]>> = {
  autumn: ['#c8462a', '#e8a030', '#a83a22'],
  spring: ['#f8c8d8', '#fde2ea'],
  summer: ['#4e8a3a'],
  rainy: ['#4e8a3a'],
};

const CARPETS: Readonly<Record<string, readonly string[]>> = {
  autumn: ['#e0562a', '#f0a03a', '#c23a22', '#f4bc4c'],
  spring: ['#f8c8d8', '#fde6ee', '#f2b0c6'],
};

function gutterLids(ctx: Ctx, x0: number, x1: number, { near1, D }: StreetRows, pave: string, s: number): void {
  const high = Math.min(4, 200 + D - near1 - 2);
  const slot = Math.min(2, 200 + D - near1 - 3);
  for (let i = x0; i < x1 - 3; i += 8) {
    const lid = darker(pave, 0.06 + 0.05 * hash(0.31 * i + s));
    R(ctx, i, near1 + 1, 7, high, lid);
    R(ctx, i, near1 + 1, 7, 1, lighter(lid, 0.12));
    R(ctx, i + 7, near1 + 1, 1, high, darker(pave, 0.35));
    if (hash(1.7 * i + s) < 0.22) for (const k of [1, 3, 5]) R(ctx, i + k, near1 + 2, 1, slot, '#3a3a40');
  }
}

/** Blocks that guide the blind. */
function guideBlocks(ctx: Ctx, x0: number, x1: number, road1: number): void {
  for (const y of [road1 + 4, road1 + 5]) {
    for (let i = x0; i < x1; i++) P(ctx, i, y, i % 3 === 0 ? '#b8981e' : '#d8b838');
  }
}

function manholes(kit: StreetKit, x0: number, x1: number, { road0, rd }: StreetRows, road: string, s: number): void {
  const { fx: ctx } = kit;
  const [body, emblem] = MANH[kit.id] ?? [darker(road, 0.3), lighter(road, 0.3)];
  for (let i = x0 + 20 + Math.floor(hash(3.1 * s) * 40); i < x1 - 12; i += 90 + Math.floor(hash(0.7 * i) * 50)) {
    const y = road0 + 2 + Math.floor(hash(1.3 * i + s) * Math.max(1, rd - 5));
    oval(ctx, i, y, 4, 2, darker(road, 0.35));
    oval(ctx, i, y, 3, 1, body);
    R(ctx, i - 1, y, 3, 1, darker(emblem, 0.35));
    P(ctx, i, y, emblem);
    P(ctx, i, y - 1, lighter(body, 0.25));
  }
}

function stopLine(ctx: Ctx, x0: number, { road0, rd }: StreetRows): void {
  const middle = road0 + (rd >> 1);
  R(ctx, x0 + 4, middle + 2, 1, rd - (rd >> 1) - 3, '#e8e8e4');
  for (let j = 0; j < 3; j++) R(ctx, x0 + 9 + j, middle + 3 + j, 5 - 2 * j, 1, '#e8e8e4');
}

function fallen(kit: StreetKit, x0: number, x1: number, { road1, D }: StreetRows, s: number): void {
  const colours = kit.Sn.snow ? undefined : FALLEN[kit.season];
  if (!colours) return;
  const W = x1 - x0;
  const n = colours.length;
  for (let i = 0; i < W / (kit.season === 'autumn' ? 9 : 16); i++) {
    const x = x0 + Math.floor(hash(5.3 * i + s) * W);
    const y = road1 + 2 + Math.floor(hash(2.7 * i + s) * Math.max(1, 200 + D - road1 - 3));
    P(kit.fx, x, y, colours[i % n]);
    if (hash(9.1 * i + s) < 0.4) P(kit.fx, x + 1, y, colours[(i + 1) % n]);
  }
}

/** One drift of leaves or petals, between columns `x0` and `x1`. */
function drift(
  ctx: Ctx,
  at: number,
  y: number,
  [rx, ry]: readonly [number, number],
  season: string,
  x0: number,
  x1: number,
) {
  const colours = CARPETS[season] ?? [];
  for (let dy = -ry; dy <= ry; dy++) {
    for (let dx = -rx; dx <= rx; dx++) {
      const [x, deep] = [at + dx, 1 - (dx / rx) ** 2 - (dy / (ry + 0.5)) ** 2];
      const grain = hash(7.7 * x + 31.3 * (y + dy));
      if (x < x0 || x >= x1 || grain > 0.9 * deep) continue;
      P(ctx, x, y + dy, colours[Math.floor(97 * grain) % colours.length]);
    }
  }
}

/** Drifts of leaves and petals along the kerbs. */
function carpets({ fx, season }: StreetKit, x0: number, x1: number, rows: StreetRows, s: number): void {
  if (!CARPETS[season]) return;
  const { road0, road1, near1 } = rows;
  for (let at = x0 + 8; at < x1 - 8; at += 26 + Math.floor(44 * hash(0.9 * at + s))) {
    const size = [9 + Math.floor(15 * hash(1.9 * at)), 2 + Math.floor(2 * hash(2.9 * at))] as const;
    const y = hash(3.3 * at + s) < 0.3 ? road0 + 1 : Math.round((road1 + near1) / 2);
    drift(fx, at, y, size, season, x0, x1);
  }
}

/** Column, row and half the size of the drifts on a city's wide paving in the full window: none reaches the scene's edge, where it comes again. */
const ON_PAVING = [
  [34, 212, 15, 2],
  [118, 209, 19, 2],
  [152, 231, 17, 3],
  [66, 238, 20, 3],
  [112, 262, 22, 3],
  [26, 267, 16, 3],
] as const;

export function driftsOnPaving(ctx: Ctx, id: string, season: string): void {
  if (!CARPETS[season]) return;
  const { width } = ctx.canvas;
  // Not in each city alike.
  const turned = strSeed(id) % 2 > 0;
  for (const [x, y, rx, ry] of ON_PAVING) drift(ctx, turned ? width - x : x, y, [rx, ry], season, 0, width);
}

export function streetDetail(
  kit: StreetKit,
  x0: number,
  x1: number,
  st: StreetStyle,
  t: DistrictType,
  rows: StreetRows,
  surface: Surfacing | undefined,
  pave: string,
  road: string,
  verge: boolean,
): void {
  const { fx: ctx } = kit;
  const { road1, near1, rd } = rows;
  const s = 0.37 * x0 + 0.01 * strSeed(kit.id || 'x');
  if (!kit.Sn.snow) carpets(kit, x0, x1, rows, s);
  if (rows.room < 30) return;
  const rural = surface === 'dirt';
  const paved = t !== 'park' && t !== 'temple' && !rural;
  if (paved && !verge) gutterLids(ctx, x0, x1, rows, pave, s);
  if (paved && !kit.even && (!st.vil || t === 'shops' || t === 'station') && near1 - road1 > 5)
    guideBlocks(ctx, x0, x1, road1);
  if (!rural) {
    for (let i = x0 + 6; i < x1 - 4; i += 26) {
      R(ctx, i, road1 - 1, 4, 1, '#2e2e34');
      P(ctx, i + 1, road1 - 1, '#5a5a62');
    }
    manholes(kit, x0, x1, rows, road, s);
    if (t === 'shops' && (!surface || surface === 'asphalt') && rd > 8) stopLine(ctx, x0, rows);
  }
  fallen(kit, x0, x1, rows, s);
}
