// Which pixels of a still layer can ever be seen: those that are painted and that no layer which always lies on it hides. Lighting
// and copying only these costs a stack of layers hardly more than one. Long pieces without a gap or a translucent pixel are told apart:
// these can be copied as they are, many times faster than pixel by pixel.
import type { Surface } from '../../art/surface';

interface Loose {
  /** First pixel of each row, and the end of the last row's. */
  rows: Uint32Array;
  at: Uint32Array;
}
export interface Spans {
  /** First span of each row, and the end of the last row's. */
  rows: Uint32Array;
  /** First column of each span and the one after its last. */
  ends: Uint16Array;
  /** 1 for a long span of nothing but opaque pixels. */
  solid: Uint8Array;
  /** The pixels of all other spans by their places, the opaque ones apart from those that let something through. */
  loose: Loose;
  sheer: Loose;
  /** The solid spans' pixels in the picture that was last laid down. */
  pieces: { of: Surface | null; px: (Uint32Array | undefined)[] };
}
/** From here on one copy is faster than looking at each pixel. */
const LONG = 16;
/** Hidden pixels between two seen ones are copied along when they are no more than these: one piece is cheaper than two. */
const BRIDGE = 64;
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

/** Notes the pixels `from` to `to` of a row that begins at `row`, long opaque parts apart from the rest. */
function part(px: Uint32Array, row: number, from: number, to: number, ends: number[], solid: number[]): void {
  const note = (x0: number, x1: number, opaque: number) => {
    if (x0 === x1) return;
    ends.push(x0, x1);
    solid.push(opaque);
  };
  let noted = from;
  for (let x = from; x < to; x++) {
    const start = x;
    while (x < to && px[row + x] >>> 24 === 255) x++;
    if (x - start < LONG) continue;
    note(noted, start, 0);
    note(start, x, 1);
    noted = x;
  }
  note(noted, to, 0);
}

// Rows are functions of their own: spans are sought now and then only, and the engine would else compile their loops again for each picture.

/** Notes the places of a span's pixels that are opaque, or of those that aren't. */
function pickOut(px: Uint32Array, from: number, end: number, opaque: boolean, at: number[]): void {
  for (let i = from; i < end; i++) if ((px[i] >>> 24 === 255) === opaque) at.push(i);
}

function looseOf(
  { px, width, height }: Surface,
  rows: Uint32Array,
  ends: number[],
  solid: number[],
  opaque: boolean,
): Loose {
  const at: number[] = [];
  const first = new Uint32Array(height + 1);
  for (let y = 0; y < height; y++) {
    for (let k = rows[y]; k < rows[y + 1]; k++)
      if (!solid[k]) pickOut(px, y * width + ends[2 * k], y * width + ends[2 * k + 1], opaque, at);
    first[y + 1] = at.length;
  }
  return { rows: first, at: Uint32Array.from(at) };
}

function isSeen(px: Uint32Array, covers: readonly Uint32Array[], i: number): boolean {
  if (px[i] === 0) return false;
  for (const cover of covers) if (cover[i] >>> 24 === 255) return false;
  return true;
}

/** Notes the spans of the row that begins at `row`. */
function findInRow(
  px: Uint32Array,
  covers: readonly Uint32Array[],
  row: number,
  width: number,
  ends: number[],
  solid: number[],
): void {
  for (let x = 0; x < width; x++) {
    if (!isSeen(px, covers, row + x)) continue;
    const from = x;
    let to = x;
    for (; x < width && px[row + x] !== 0 && x - to <= BRIDGE; x++) if (isSeen(px, covers, row + x)) to = x + 1;
    part(px, row, from, to, ends, solid);
    x = to;
  }
}

function find({ c, above }: Stacked): Spans {
  const { width, height, px } = c;
  const covers = (above ?? []).map((layer) => layer.c.px);
  const rows = new Uint32Array(height + 1);
  const ends: number[] = [];
  const solid: number[] = [];
  for (let y = 0; y < height; y++) {
    rows[y] = ends.length / 2;
    findInRow(px, covers, y * width, width, ends, solid);
  }
  rows[height] = ends.length / 2;
  return {
    rows,
    ends: Uint16Array.from(ends),
    solid: Uint8Array.from(solid),
    loose: looseOf(c, rows, ends, solid, true),
    sheer: looseOf(c, rows, ends, solid, false),
    pieces: { of: null, px: [] },
  };
}

export function spansOf(layer: Stacked): Spans {
  const version = ages(layer);
  const before = known.get(layer.c);
  if (before?.version === version) return before.spans;
  const spans = find(layer);
  known.set(layer.c, { spans, version });
  return spans;
}
