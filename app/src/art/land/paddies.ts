// Rice fields: bands that grow toward the viewer, parted by earth banks that wander, each field at its own moment of the season.
// They are painted a column at a time, since the land around them changes from column to column.
import { hash } from '../kit';
import { P } from '../pixels';
import { abs, dk, drift, floor, int, lt, max, min, round, sin, wrap } from './brush';
import type { LandPalette } from './palette';
import { type Stretch, waterPix } from './stretch';

type Stage = LandPalette['rice'];

/** Tops and heights of the rows between `yb` and `yf`: each a row higher than the one behind it, up to `km`. */
export function paddyRows(yb: number, yf: number, k0 = 2, km = 9): [top: number, height: number][] {
  const rows: [number, number][] = [];
  for (let top = yb + 2, k = k0; top < yf - 1; top += k + 1, k = min(k + 1, km)) rows.push([top, min(k, yf - 1 - top)]);
  return rows;
}

/** A field, and its near edge's place in the row. */
interface Cell {
  edge: number;
  /** How far the edge moves sideways with each line. */
  lean: number;
  /** A bank stands on the edge; without one two fields run together. */
  bank: boolean;
  /** What grows here. */
  hv: number;
}
interface Row {
  top: number;
  height: number;
  cw: number;
  off: number;
  cells: Map<number, Cell>;
}

/** The fields between two rows of a chunk, for as long as it is painted. */
export interface Paddies {
  yb: number;
  yf: number;
  cell: number;
  rows: readonly Row[];
  /** The rows' tops in the column that is being painted, and where the last one ends. */
  tops: number[];
  lev: string;
  levL: string;
  levD: string;
  levShade: string;
  /** Close by each field has light and shade of its own, and its banks are whole. */
  near?: Readonly<Record<Stage, Crop>>;
}

export function layPaddies(sp: LandPalette, yb: number, yf: number, cell: number, k0?: number, km?: number): Paddies {
  const stage = sp.rice;
  const snow = stage === 'snow';
  const lev = snow ? '#c6d5e6' : stage === 'gold' ? '#8a8a46' : stage === 'green' ? '#5a8a36' : '#6a9244';
  return {
    yb,
    yf,
    cell,
    rows: paddyRows(yb, yf, k0, km).map(([top, height], i) => ({
      top,
      height,
      cw: 15 + 8 * i + int(6 * hash(3.3 * i + cell)),
      off: 211 * hash(7.7 * i + cell),
      cells: new Map(),
    })),
    tops: [],
    lev,
    levL: snow ? '#d2deeb' : lt(lev, 0.1),
    levD: snow ? '#e2ebf4' : dk(lev, 0.08),
    levShade: dk(lev, 0.1),
  };
}

function cellOf({ cw, cells }: Row, i: number, cell: number, c: number): Cell {
  let known = cells.get(c);
  if (!known) {
    known = {
      edge: c * cw + (hash(5.13 * c + 13.7 * i + cell) - 0.5) * 0.6 * cw,
      lean: (hash(2.71 * c + 3.9 * i + cell) - 0.5) * 1.8,
      bank: hash(9.1 * c + i) > 0.14,
      hv: hash(3.17 * c + 11.3 * i + cell),
    };
    cells.set(c, known);
  }
  return known;
}

/** A pixel of a field: its place, its line within the row `i` and how deep that lies in it (0..1). */
export interface Spot {
  X: number;
  y: number;
  yy: number;
  i: number;
  fr: number;
  hv: number;
  /** Columns from the field's left bank. */
  in: number;
}
const spot: Spot = { X: 0, y: 0, yy: 0, i: 0, fr: 0, hv: 0, in: 0 };

/** What grows on a spot; undefined where water was cut instead. */
export type Crop = (L: Stretch, at: Spot) => string | undefined;

/** Each field is one calm plane: its rows differ little from each other, and few leaves shine. */
const GREENS = [
  ['#5aa03a', '#54983a', '#66ac42'],
  ['#6cb042', '#65a83e', '#78ba4a'],
  ['#80be4c', '#78b648', '#8cc856'],
];

const CROPS: Readonly<Record<Stage, Crop>> = {
  water(L, { X, y, yy, i, fr, hv }) {
    if (hv < 0.5) {
      waterPix(L, X, y, hv < 0.25 ? '#8ab4cc' : '#7ca6c0');
      return fr > 0.8 && X % 4 === 0 ? '#8fb8b4' : undefined;
    }
    if (hv < 0.84) {
      if (yy % 2 === 0 && (X + 2 * i) % 3 === 0) return hv < 0.7 ? '#78aa82' : '#84b48c';
      waterPix(L, X, y, '#86aec4');
      return;
    }
    // Tilled mud, in which the last rain stands.
    if (drift(2 * X, 3 * y, 2.7) < 0.62) return yy % 2 ? '#8c7a5c' : '#948262';
    waterPix(L, X, y, '#8aa8b8');
  },
  young(L, { X, y, yy, hv }) {
    if ((X + yy) % 2 === 0 && wrap(X + floor(yy / 2), 3) !== 2)
      return hv < 0.4 ? '#5f9a56' : hv < 0.75 ? '#70ac62' : '#82ba70';
    waterPix(L, X, y, hv < 0.5 ? '#76a494' : '#84b09c');
  },
  green(_L, { X, y, yy, hv }) {
    // Lotus or taro.
    if (hv > 0.93) return wrap(7 * X + 5 * y, 9) < 3 ? '#4e8a52' : '#2e6a3a';
    if (yy === 0 && hv > 0.8 && X % 3 === 0) return '#96cc98';
    const shades = GREENS[hv < 0.3 ? 0 : hv < 0.62 ? 1 : 2];
    return ((X + 3 * y) & 7) === 3 ? shades[2] : shades[yy % 2];
  },
  gold(_L, { X, y, yy, i, hv }) {
    if (hv < 0.56) {
      if (((3 * X + y) & 3) === 0) return hv < 0.28 ? '#d0ac42' : '#dabb50';
      if ((X + 5 * y) % 7 === 0) return '#ecd06c';
      return hv < 0.28 ? '#dcb84a' : '#e6c658';
    }
    const q = (X + 3 * y) & 7;
    if (hv >= 0.84) return q === 1 ? '#a8a646' : yy % 2 ? '#b8b04c' : '#c0b650';
    if (yy % 2) return '#b09664';
    return (X + i) % 3 === 0 ? '#c4a86e' : '#b69c68';
  },
  // Calm snow: drifts with their blue shade, and stubble in a few patches only.
  snow(_L, { X, y, yy, i, hv }) {
    const deep = drift(X, 2 * y, 5.1);
    if (deep < 0.22 && yy % 2 === 0 && (X + 2 * i) % 4 === 0 && hv < 0.3) return '#a9b4c0';
    if (deep < 0.3) return '#cddaea';
    return deep < 0.4 ? '#dbe6f1' : '#eef4fa';
  },
};

/** Where the rows begin in a column: all but the first wander a little. */
function placeRows({ rows, tops, yb, yf, cell }: Paddies, X: number): void {
  rows.forEach(({ top }, i) => {
    const wave = sin(0.019 * X + 2.1 * i + cell) * 0.9 + sin(0.053 * X + 1.3 * i + 0.5 * cell) * 0.6;
    tops[i] = max(yb + 1, top + (i ? round(wave) : 0));
  });
  tops[rows.length] = yf;
}

function paddyRow(L: Stretch, fields: Paddies, X: number, i: number): void {
  const row = fields.rows[i];
  const top = fields.tops[i];
  const bottom = fields.tops[i + 1] - 1;
  const u = X + row.off;
  const c0 = floor(u / row.cw);
  const here = cellOf(row, i, fields.cell, c0);
  const next = cellOf(row, i, fields.cell, c0 + 1);
  const crop = (fields.near ?? CROPS)[L.sp.rice];
  spot.X = X;
  spot.i = i;
  for (let y = top; y < bottom; y++) {
    const yy = y - top;
    const b0 = here.edge + yy * here.lean;
    const b1 = next.edge + yy * next.lean;
    if ((here.bank && abs(u - b0) < 0.6) || (next.bank && abs(u - b1) < 0.6)) {
      P(L.x, X, y, yy ? fields.lev : fields.levL);
      continue;
    }
    spot.hv = u < b0 ? cellOf(row, i, fields.cell, c0 - 1).hv : u >= b1 ? next.hv : here.hv;
    spot.y = y;
    spot.yy = yy;
    spot.fr = yy / max(1, bottom - top);
    spot.in = u - (u < b0 ? b0 - row.cw : u >= b1 ? b1 : b0);
    const colour = crop(L, spot);
    if (colour) P(L.x, X, y, colour);
  }
  if (bottom - top > 2 && L.sp.rice !== 'snow') P(L.x, X, bottom - 1, fields.levShade);
}

/** A column of fields from `yb` + 1 to `yf` - 1. */
export function paddyCol(L: Stretch, X: number, fields: Paddies): void {
  placeRows(fields, X);
  const { rows, tops, yb, lev, levL, levD, near } = fields;
  const gold = L.sp.rice === 'gold';
  // One more bank closes the last row.
  for (let i = 0; i <= rows.length; i++) {
    const bank = tops[i] - 1;
    // Red spider lilies line the banks of autumn.
    P(L.x, X, bank, gold && hash(0.37 * X + i) < 0.035 ? '#d8343a' : near || X % 3 === 0 ? levL : lev);
    if (i > 0 && !near && X % 5 === 0 && bank - 1 > yb) P(L.x, X, bank - 1, levD);
    if (i < rows.length) paddyRow(L, fields, X, i);
  }
}
