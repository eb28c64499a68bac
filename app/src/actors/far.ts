// Smaller, hazier copies of a frame for far rows and far away, made so that eyes, outlines and thin legs survive.
import { readRow, Surface } from '../art/surface';
import { COVERED, type Frame, framed, type Whole } from './frames';
import { lerp, rgb, round } from './tones';

interface Block {
  left: number;
  right: number;
  top: number;
  bottom: number;
}
interface Pixels {
  data: Uint8ClampedArray;
  w: number;
  h: number;
}
/** Chooses a block's colour: writes it into `out` as red, green, blue and alpha, or answers false for an empty pixel. */
type Choice = (from: Pixels, block: Block, out: number[]) => boolean;

/** The source pixels that one copy pixel stands for, along one side. */
const first = (d: number, sc: number) => Math.floor(d / sc);
const end = (d: number, sc: number, size: number) =>
  Math.max(first(d, sc) + 1, Math.min(size, Math.floor((d + 1) / sc)));

/** What is read of a frame, and what its copy is put together in: most figures find room there, and none keeps it. */
let read = new Uint8ClampedArray(0);
let copied = new Uint8ClampedArray(0);
let pixels = new Uint32Array(0);

function readFrame({ c: { px, width: w, height: h } }: Frame): Pixels {
  const n = w * h;
  if (read.length < 4 * n) read = new Uint8ClampedArray(4 * n);
  read.fill(0, 0, 4 * n);
  readRow(px, 0, read, 0, n);
  return { data: read, w, h };
}

function emptyCopy(width: number, height: number): Surface {
  const n = width * height;
  if (pixels.length < n) {
    pixels = new Uint32Array(n);
    copied = new Uint8ClampedArray(4 * n);
  }
  copied.fill(0, 0, 4 * n);
  return new Surface(width, height, pixels);
}

/** The smaller picture, cut to where something can be, and its place in the whole one. The next call paints over it. */
function shrink(f: Frame, sc: number, haze: string, hk: number, choose: Choice): [c: Surface, of: Whole] {
  const w = Math.max(1, round(f.w * sc));
  const h = Math.max(1, round(f.h * sc));
  // Blocks are counted from the corner of what is kept; nothing is covered beyond it, nor outside the frame's own box.
  const from = readFrame(f);
  const x0 = Math.max(0, Math.floor(f.bb[0] * sc) - 1);
  const y0 = Math.max(0, Math.floor(f.bb[1] * sc) - 1);
  const c = emptyCopy(
    Math.max(1, Math.min(w, Math.ceil((f.bb[0] + f.bb[2]) * sc) + 1) - x0),
    Math.max(1, Math.min(h, Math.ceil((f.bb[1] + f.bb[3]) * sc) + 1) - y0),
  );
  const data = copied;
  const air = rgb(haze);
  const out = [0, 0, 0, 0];
  const block = { left: 0, right: 0, top: 0, bottom: 0 };
  for (let y = 0, i = 0; y < c.height; y++) {
    block.top = first(y0 + y, sc) - f.y;
    block.bottom = end(y0 + y, sc, f.h) - f.y;
    for (let x = 0; x < c.width; x++, i += 4) {
      block.left = first(x0 + x, sc) - f.x;
      block.right = end(x0 + x, sc, f.w) - f.x;
      if (!choose(from, block, out)) continue;
      for (let n = 0; n < 3; n++) data[i + n] = lerp(out[n], air[n], hk);
      data[i + 3] = out[3];
    }
  }
  c.getContext().putImageData({ data, width: c.width, height: c.height }, 0, 0);
  return [c, { x: x0, y: y0, w, h }];
}

/** Writes the mean of a block's covered pixels into `mean`; answers how many there are. */
function meanOf({ data, w, h }: Pixels, { left, right, top, bottom }: Block): number {
  let [n, r, g, b] = [0, 0, 0, 0];
  for (let y = Math.max(0, top); y < Math.min(h, bottom); y++) {
    for (let x = Math.max(0, left); x < Math.min(w, right); x++) {
      const i = (y * w + x) * 4;
      if (data[i + 3] <= COVERED) continue;
      n++;
      r += data[i];
      g += data[i + 1];
      b += data[i + 2];
    }
  }
  if (n) [mean[0], mean[1], mean[2]] = [r / n, g / n, b / n];
  return n;
}

const mean = [0, 0, 0];

/** Most blocks are a single pixel. */
function onlyPixel({ data, w, h }: Pixels, { left, top }: Block, out: number[]): boolean {
  if (left < 0 || top < 0 || left >= w || top >= h) return false;
  const i = (top * w + left) * 4;
  if (data[i + 3] <= COVERED) return false;
  for (let k = 0; k < 4; k++) out[k] = data[i + k];
  return true;
}

/** The pixel that differs most from the block's mean: eyes and outlines stay. */
const mostContrast: Choice = (from, block, out) => {
  const { left, right, top, bottom } = block;
  if (right - left === 1 && bottom - top === 1) return onlyPixel(from, block, out);
  if (!meanOf(from, block)) return false;
  const { data, w, h } = from;
  let most = -1;
  for (let y = Math.max(0, top); y < Math.min(h, bottom); y++) {
    for (let x = Math.max(0, left); x < Math.min(w, right); x++) {
      const i = (y * w + x) * 4;
      if (data[i + 3] <= COVERED) continue;
      const far = Math.abs(data[i] - mean[0]) + Math.abs(data[i + 1] - mean[1]) + Math.abs(data[i + 2] - mean[2]);
      if (far <= most) continue;
      most = far;
      for (let k = 0; k < 4; k++) out[k] = data[i + k];
    }
  }
  return true;
};

const coveredAt = ({ data, w, h }: Pixels, x: number, y: number): boolean =>
  x >= 0 && y >= 0 && x < w && y < h && data[(y * w + x) * 4 + 3] > COVERED;

const atEdge = (from: Pixels, x: number, y: number): boolean =>
  !(coveredAt(from, x - 1, y) && coveredAt(from, x + 1, y) && coveredAt(from, x, y - 1) && coveredAt(from, x, y + 1));

/** The mean, or at the figure's edge its darkest edge pixel: thin limbs stay one pixel wide. */
const edgeOrMean: Choice = (from, block, out) => {
  const { left, right, top, bottom } = block;
  const n = meanOf(from, block);
  const all = (right - left) * (bottom - top);
  if (n === 0 || 5 * n < all) return false;
  for (let k = 0; k < 3; k++) out[k] = mean[k];
  out[3] = 255;
  if (n === all) return true;
  const { data, w, h } = from;
  let darkest = Number.POSITIVE_INFINITY;
  for (let y = Math.max(0, top); y < Math.min(h, bottom); y++) {
    for (let x = Math.max(0, left); x < Math.min(w, right); x++) {
      const i = (y * w + x) * 4;
      if (data[i + 3] <= COVERED || !atEdge(from, x, y)) continue;
      const light = 0.3 * data[i] + 0.59 * data[i + 1] + 0.11 * data[i + 2];
      if (light >= darkest) continue;
      darkest = light;
      for (let k = 0; k < 3; k++) out[k] = data[i + k];
    }
  }
  return true;
};

function kept(f: Frame, key: string, make: () => Frame): Frame {
  f.z ??= new Map();
  let copy = f.z.get(key);
  if (!copy) {
    copy = make();
    f.z.set(key, copy);
  }
  return copy;
}

/** The copy for a depth of q quarters, 0 to 4. */
export function zVariant(f: Frame, q: number, haze: string): Frame {
  if (q === 0) return f;
  return kept(f, `${q}|${haze}`, () => {
    const sc = 1 - 0.05 * q;
    const [c, of] = shrink(f, sc, haze, 0.065 * q, mostContrast);
    const [x, y, w, h] = f.bb;
    const [ax, ay] = [Math.min(of.w - 1, Math.floor(f.ax * sc)), Math.min(of.h - 1, Math.floor(f.ay * sc))];
    const box = [
      Math.floor(x * sc),
      Math.floor(y * sc),
      Math.max(1, round(w * sc)),
      Math.max(1, round(h * sc)),
    ] as const;
    return framed(c, ax, ay, of, box);
  });
}

/** The copy at so many sixteenths of the size. */
export function sVariant(f: Frame, sixteenths: number, hk: number, haze: string): Frame {
  return kept(f, `s${sixteenths}|${hk}|${haze}`, () => {
    const sc = sixteenths / 16;
    const [c, of] = shrink(f, sc, haze, hk, edgeOrMean);
    return framed(c, Math.min(of.w - 1, round(f.ax * sc)), Math.min(of.h - 1, round(f.ay * sc)), of);
  });
}
