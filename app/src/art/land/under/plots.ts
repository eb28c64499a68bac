// Paddies and vegetable gardens as the strip's traveller sees them, close by: plots of uneven width, each with its own crops, in
// rows that widen toward the viewer.
import { hash } from '../../kit';
import { abs, dk, drift, floor, lt, max, mx, wrap } from '../brush';
import type { LandPalette } from '../palette';
import { type Stretch, waterPix } from '../stretch';

type Crop = 'cabbage' | 'negi' | 'tilled' | 'stakes' | 'corn' | 'daikon' | 'fallow' | 'snow';
const CROPS: Readonly<Record<string, readonly Crop[] | undefined>> = {
  spring: ['cabbage', 'negi', 'tilled', 'cabbage'],
  rainy: ['stakes', 'negi', 'cabbage', 'stakes'],
  summer: ['stakes', 'corn', 'negi', 'stakes'],
  autumn: ['daikon', 'fallow', 'negi', 'daikon'],
  winter: ['snow', 'snow', 'negi', 'snow'],
};
const ANY_SEASON: readonly Crop[] = ['cabbage', 'negi', 'tilled', 'stakes'];
const cropOf = (season: string, v: number): Crop => (CROPS[season] ?? ANY_SEASON)[floor(4 * v)];

/** Where a line of pixels lies: in which row of plants, the how manieth line of it, and which is the row's last. */
interface Line {
  i: number;
  j: number;
  k: number;
}

function plotLines(n: number): Line[] {
  const lines: Line[] = [];
  for (let i = 0, k = 3; lines.length < n; i++, k = Math.min(10, k + 1)) {
    for (let j = 0; j <= k && lines.length < n; j++) lines.push({ i, j, k });
  }
  return lines;
}

interface Plot {
  /** Its left boundary at the plots' top, and how far that moves with each line. */
  edge: number;
  lean: number;
  /** Whether it is a paddy (low) or a garden, and the moment of the season it is at. */
  p: number;
  s: number;
  /** What grows in each of its rows. */
  crops: Crop[];
}

/** The plots of a chunk while it is painted, with their colours. */
export interface Plots {
  lines: readonly Line[];
  known: Map<number, Plot>;
  path: string;
  pathEdge: string;
  top: string;
  snow: boolean;
  lev: string;
  levL: string;
  soil: Readonly<Record<'plain' | 'ridge' | 'top' | 'straw' | 'tilled', string>>;
}

export function layPlots({ g, rice, snow, soil }: LandPalette, depth: number): Plots {
  // Weeds and shade bring the earth near to what grows in it: bare, its rows would be a barcode.
  const earth = snow ? '#d3dde7' : lt(mx(soil, g, 0.5), 0.1);
  const lev = rice === 'gold' ? '#8a8a46' : snow ? '#dde6f0' : '#5e8e3a';
  return {
    lines: plotLines(max(0, depth)),
    known: new Map(),
    path: snow ? '#f4f8fc' : g,
    pathEdge: snow ? '#b4c6dc' : dk(g, 0.12),
    top: snow ? '#dfe8f2' : dk(g, 0.16),
    snow,
    lev,
    levL: snow ? '#ffffff' : lt(lev, 0.2),
    soil: {
      plain: earth,
      ridge: dk(earth, 0.16),
      top: dk(earth, 0.05),
      straw: mx(earth, '#d8c088', 0.45),
      tilled: dk(earth, 0.08),
    },
  };
}

function plotAt({ known }: Plots, c: number): Plot {
  let plot = known.get(c);
  if (!plot) {
    plot = {
      edge: 58 * c + 30 * (hash(4.31 * c + 0.7) - 0.5),
      lean: 0.7 * (hash(2.19 * c + 3.1) - 0.5),
      p: hash(2.31 * c + 0.7),
      s: hash(3.17 * c + 1.1),
      crops: [],
    };
    known.set(c, plot);
  }
  return plot;
}

/** A paddy's pixel between its banks; undefined where it is water. */
function ricePx(L: Stretch, X: number, y: number, { i, j }: Line, s: number): string | undefined {
  switch (L.sp.rice) {
    case 'water':
      if (s >= 0.85) return j % 2 ? '#7a5e44' : '#8a6c4e';
      if (s >= 0.5 && j % 2 && X % 3 === 0) return '#6aa848';
      waterPix(L, X, y, s < 0.5 ? '#82aec6' : '#86aec4');
      return;
    case 'young':
      if ((X + j) % 2 === 0 && X % 3 !== 2 && X % 3 !== -1) return s < 0.5 ? '#5a9a3e' : '#6cae4a';
      waterPix(L, X, y, '#7aa6ba');
      return;
    case 'green':
      if (((X + 3 * y) & 7) === 3) return '#88c858';
      if (j % 2) return s < 0.5 ? '#5a9e36' : '#6aaa40';
      return s < 0.5 ? '#6cb042' : '#7aba48';
    case 'gold':
      if (s < 0.6) {
        if (((3 * X + y) & 3) === 0) return '#b8942e';
        if ((X + 5 * y) % 7 === 0) return '#f6de80';
        return s < 0.3 ? '#dcb84a' : '#e6c658';
      }
      if (j % 2) return '#a2865a';
      return (X + i) % 3 === 0 ? '#d0b070' : '#ae9264';
    default:
      return j % 2 === 0 && X % 4 === 0 && drift(X, 2 * y, 4.7) < 0.4 ? '#b6b8b4' : '#eef3f8';
  }
}

/** A plant seen from its side: round, with the sun on its upper left. `a` and `b` run from −1 to 1 across it and down. */
const plant = (a: number, b: number, [light, plain, shade]: readonly string[]): string | undefined => {
  if (a * a + b * b > 1.1) return;
  return a + b < -0.3 ? light : a + b > 0.75 ? shade : plain;
};

const CABBAGE = ['#b6dc96', '#92c872', '#6aa250'];
const BUSH = ['#72ac54', '#589842', '#468238'];
const MAIZE = ['#80b458', '#629c44', '#4e8a3a'];
const RADISH = ['#82b85a', '#5e9844', '#467e38'];

/** A garden's pixel: one ridge for each row of plants, which are larger toward the viewer. */
function gardenPx({ soil, snow }: Plots, X: number, y: number, { i, j, k }: Line, crop: Crop): string {
  if (crop === 'snow') {
    const deep = drift(X, 2 * y, 2.9);
    return j === k && deep < 0.62 ? '#c0cfe2' : deep > 0.6 ? '#f6f9fc' : '#eaf0f6';
  }
  if (j === k) return soil.ridge;
  const wide = 4 + (k >> 1);
  const place = X + 3 * i;
  const at = wrap(place, wide);
  const own = hash(1.7 * floor(place / wide) + 3.1 * i);
  const a = (2 * at - wide + 2) / (wide - 1.4);
  const b = (2 * j - k) / (k - 0.6);
  const bare = j ? soil.plain : soil.top;
  switch (crop) {
    case 'cabbage':
      return plant(a, 1.25 * b - 0.15, CABBAGE) ?? bare;
    case 'negi':
      // Half buried in snow only some of them are seen.
      if (snow) return at !== 1 || b > 0.3 || b < own - 1 || own > 0.6 ? bare : '#7fa388';
      // In clumps of uneven height: evenly set they would be a fence.
      if (at > 2 || b < 0.5 * own - 0.9) return bare;
      return at === 1 ? (b > 0.7 ? '#ccd8ac' : '#7ab462') : '#54904a';
    case 'daikon':
      if (b > 0.2 && Math.abs(a) < 0.45 && own < 0.6) return '#e6e6d2';
      return plant(a, 1.6 * b + 0.5, RADISH) ?? bare;
    case 'stakes':
      if (at === wide >> 1 && b < -0.6) return '#c8b088';
      if (own < 0.5 && at === 1 + (wide >> 2) && j === k >> 1) return '#d84a3e';
      return plant(a, b, BUSH) ?? bare;
    case 'corn':
      if (at === (wide >> 1) - 1 && b < -0.5) return '#e0cc80';
      return plant(1.5 * a, 0.9 * b, MAIZE) ?? bare;
    case 'fallow':
      return drift(X, 3 * y, 4.1) > 0.55 ? soil.straw : bare;
    default:
      return drift(X, 3 * y, 3.3) > 0.55 ? soil.tilled : bare;
  }
}

/** The colour of a pixel of the plots that begin at row `top`; undefined where water was cut instead. */
export function plotPx(
  L: Stretch,
  plots: Plots,
  X: number,
  y: number,
  top: number,
  paddies: number,
): string | undefined {
  const d = y - top;
  const c0 = floor(X / 58);
  const here = plotAt(plots, c0);
  const next = plotAt(plots, c0 + 1);
  const b0 = here.edge + d * here.lean;
  const b1 = next.edge + d * next.lean;
  const dist = Math.min(abs(X - b0), abs(X - b1));
  if (dist < 1 + 0.04 * d) return dist < 0.6 ? plots.pathEdge : plots.path;
  if (d === 0) return plots.top;
  const line = plots.lines[d];
  const c = X < b0 ? c0 - 1 : X >= b1 ? c0 + 1 : c0;
  const plot = plotAt(plots, c);
  if (plot.p < paddies) {
    if (line.j === line.k) return plots.lev;
    return line.j === 0 ? plots.levL : ricePx(L, X, y, line, plot.s);
  }
  plot.crops[line.i] ??= cropOf(L.season, hash(5.9 * c + 0.13 * line.i));
  return gardenPx(plots, X, y, line, plot.crops[line.i]);
}

/** The share of plots that are paddies. */
export const PADDIES = { rice: 0.6, village: 0.22 } as const;
