// The anatomy of a finished picture, measured once: its outline, its eaves, and how it looks in bare timber and plaster.
import { mk } from '../../kit';
import type { PixelData, Surface } from '../../surface';
import { bld, bld15 } from '../buildings';
import { round } from '../walls';
import { ward, ward15 } from '../wards';
import { keep } from './kit';

/** All coordinates are those of the finished picture. */
export interface SiteRef {
  /** The finished picture itself, shared with its family's cache. */
  c: Surface;
  /** The same pixels before any paint. */
  raw: Surface;
  w: number;
  h: number;
  /** First and last column and row that hold a pixel. */
  x0: number;
  x1: number;
  y0: number;
  y1: number;
  /** The roof lies above this row. */
  eave: number;
  /** First and last pixel of every row, −1 for an empty one. */
  rowL: Int16Array;
  rowR: Int16Array;
  /** The body's middle column. */
  ax: number;
}

const OPAQUE = 40;

function outline({ data, width, height }: PixelData) {
  const rowL = new Int16Array(height).fill(-1);
  const rowR = new Int16Array(height).fill(-1);
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if (data[(y * width + x) * 4 + 3] <= OPAQUE) continue;
      if (rowL[y] < 0) rowL[y] = x;
      rowR[y] = x;
    }
  }
  return { rowL, rowR };
}

/** The lowest of the nearly widest rows in the upper part, as long as that can be an eave. */
function eaveOf(rowL: Int16Array, rowR: Int16Array, y0: number, y1: number): number {
  let widest = 0;
  let eave = y0;
  for (let y = y0; y <= y0 + round(0.7 * (y1 - y0)); y++) {
    const span = rowR[y] - rowL[y];
    if (rowL[y] < 0 || span < widest - 1) continue;
    eave = y;
    widest = Math.max(widest, span);
  }
  return eave - y0 < 3 || eave > y1 - 6 ? y0 + round(0.4 * (y1 - y0)) : eave;
}

/** Plaster and four tones of timber, by brightness. */
const RAW_LOOK = [
  [205, [242, 234, 214]],
  [150, [236, 200, 144]],
  [105, [210, 166, 108]],
  [62, [168, 124, 76]],
  [-1, [110, 76, 48]],
] as const;

function unpainted({ data, width, height }: PixelData): Surface {
  const out = new Uint8ClampedArray(data.length);
  for (let i = 0; i < data.length; i += 4) {
    if (data[i + 3] <= OPAQUE) continue;
    const light = 0.3 * data[i] + 0.59 * data[i + 1] + 0.11 * data[i + 2];
    const [, tone] = RAW_LOOK.find(([above]) => light > above)!;
    out.set([...tone, 255], i);
  }
  const raw = mk(width, height);
  raw.getContext('2d').putImageData({ data: out, width, height }, 0, 0);
  return raw;
}

export function measure(c: Surface | undefined): SiteRef | null {
  if (!c || c.width < 2) return null;
  const { width: w, height: h } = c;
  const pixels = c.getContext('2d').getImageData(0, 0, w, h);
  const { rowL, rowR } = outline(pixels);
  const y0 = rowL.findIndex((x) => x >= 0);
  if (y0 < 0) return null;
  const y1 = rowL.findLastIndex((x) => x >= 0);
  const x0 = Math.min(...rowL.filter((x) => x >= 0));
  const x1 = Math.max(...rowR);
  const eave = eaveOf(rowL, rowR, y0, y1);
  return { c, raw: unpainted(pixels), w, h, x0, x1, y0, y1, eave, rowL, rowR, ax: round((x0 + x1) / 2) };
}

function finished(kind: string, id: string, season: string, wide: boolean): Surface | undefined {
  if (kind === 'ward') return (wide ? ward15 : ward)(id, season).c;
  return (wide ? bld15(id, 'done', season, 1, 0) : bld(id, 'done', season, 1))?.c;
}

/** The reference of a ward or a building; null when nobody paints it. */
export function ref(kind: string, id: string, season: string, wide?: boolean): SiteRef | null {
  const view = wide ? 1 : 0;
  try {
    return keep(`ref|${kind}|${id}|${season}|${view}`, () => measure(finished(kind, id, season, !!wide)));
  } catch (error) {
    console.warn(`the building site has no picture of ${id}:`, error);
    return null;
  }
}
