// Which pixels of a still layer can ever be seen: those that are painted and that no layer which always lies on it hides. Lighting
// and copying only these costs a stack of layers hardly more than one.
import type { Surface } from '../art/surface';

export interface Spans {
  /** First span of each row, and the end of the last row's. */
  rows: Uint32Array;
  /** First column of each span and the one after its last. */
  ends: Uint16Array;
}
export interface Stacked {
  c: Surface;
  /** Layers of the same size that lie on this one in every frame. */
  above?: readonly Stacked[];
}

interface Known {
  spans: Spans;
  /** Sum of the versions of all surfaces that were looked at: they only ever grow. */
  version: number;
}
const known = new WeakMap<Surface, Known>();

const ages = ({ c, above }: Stacked) => (above ?? []).reduce((sum, layer) => sum + layer.c.version, c.version);

function find({ c, above }: Stacked): Spans {
  const { width, height, px } = c;
  const covers = (above ?? []).map((layer) => layer.c.px);
  const seen = (i: number) => {
    if (px[i] === 0) return false;
    for (const cover of covers) if (cover[i] >>> 24 === 255) return false;
    return true;
  };
  const rows = new Uint32Array(height + 1);
  const ends: number[] = [];
  for (let y = 0; y < height; y++) {
    rows[y] = ends.length / 2;
    for (let x = 0; x < width; x++) {
      if (!seen(y * width + x)) continue;
      const from = x;
      while (x < width && seen(y * width + x)) x++;
      ends.push(from, x);
    }
  }
  rows[height] = ends.length / 2;
  return { rows, ends: Uint16Array.from(ends) };
}

export function spansOf(layer: Stacked): Spans {
  const version = ages(layer);
  const before = known.get(layer.c);
  if (before?.version === version) return before.spans;
  const spans = find(layer);
  known.set(layer.c, { spans, version });
  return spans;
}
