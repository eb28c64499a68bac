// The drawing surface in software: a bitmap behind those members of the 2D context that painters use.
// It needs no browser, so every sprite can be painted in Node too. Putting it on the page is canvas.ts's work.
import {
  ATOP,
  blend,
  copyMixedRow,
  copyRow,
  joined,
  MODES,
  type Mode,
  nearest,
  OVER,
  pack,
  shadeOf,
  tintRow,
  washRow,
} from './blend';

/** How a drawing joins what is there: those of the 2D context's modes that a surface paints too. */
export type BlendMode =
  | 'source-over'
  | 'source-atop'
  | 'source-in'
  | 'source-out'
  | 'destination-over'
  | 'destination-in'
  | 'destination-out'
  | 'destination-atop'
  | 'xor'
  | 'copy'
  | 'lighter'
  | 'multiply'
  | 'screen'
  | 'color-dodge';

export interface PixelData {
  readonly data: Uint8ClampedArray;
  readonly width: number;
  readonly height: number;
}

/** What painters can copy from: a software surface, or any picture that a browser's context takes. */
export type Picture = Surface | CanvasImageSource;

/** The part of the 2D context that painters use. Both a surface's context and the page's contexts offer it. */
export interface Ctx {
  /** What is painted on: painters ask for its size only. */
  readonly canvas: { readonly width: number; readonly height: number };
  fillStyle: string | CanvasGradient | CanvasPattern;
  globalAlpha: number;
  get globalCompositeOperation(): GlobalCompositeOperation;
  set globalCompositeOperation(mode: BlendMode);
  imageSmoothingEnabled: boolean;
  fillRect(x: number, y: number, w: number, h: number): void;
  clearRect(x: number, y: number, w: number, h: number): void;
  drawImage(image: Picture, x: number, y: number): void;
  drawImage(image: Picture, x: number, y: number, w: number, h: number): void;
  drawImage(
    image: Picture,
    sx: number,
    sy: number,
    sw: number,
    sh: number,
    x: number,
    y: number,
    w: number,
    h: number,
  ): void;
  save(): void;
  restore(): void;
  /** Whole steps and mirroring only: surfaces do not turn pictures. */
  translate(x: number, y: number): void;
  scale(x: number, y: number): void;
  setTransform(a: number, b: number, c: number, d: number, e: number, f: number): void;
  beginPath(): void;
  rect(x: number, y: number, w: number, h: number): void;
  /** Clips to the rectangle given by `rect`. */
  clip(): void;
  /** Whether the clip leaves anything of a rectangle; a page's context doesn't tell. */
  shows?(x: number, y: number, w: number, h: number): boolean;
  getImageData(x: number, y: number, w: number, h: number): PixelData;
  putImageData(data: PixelData, x: number, y: number): void;
}

/** How long a row must be for the engine's own filling to be worth its call. */
const LONG_ROW = 24;

/** For each column of a scaled or mirrored copy, the picture's column that lands there; negative for none. */
let columns = new Int32Array(0);

const { fround } = Math;
/** A channel times an opacity in single precision, as browsers reckon: it decides the ties. */
const weighed = (v: number, alpha: number) =>
  Math.floor(fround(fround(fround(fround(v / 255) * fround(alpha)) * 255) + 0.5));

interface Saved {
  fillStyle: Ctx['fillStyle'];
  alpha: number;
  mode: BlendMode;
  ox: number;
  oy: number;
  kx: number;
  ky: number;
  x0: number;
  y0: number;
  x1: number;
  y1: number;
}
const newSaved = (): Saved => ({
  fillStyle: '',
  alpha: 1,
  mode: 'source-over',
  ox: 0,
  oy: 0,
  kx: 1,
  ky: 1,
  x0: 0,
  y0: 0,
  x1: 0,
  y1: 0,
});

export class Surface {
  readonly width: number;
  readonly height: number;
  /** Premultiplied pixels, row by row. Whoever writes here directly calls `touch` afterwards. */
  readonly px: Uint32Array;
  /** Grows with every change, so that copies elsewhere know when they are stale. */
  version = 0;
  /** The columns and rows outside of which nothing has been painted since `emptied`; `toX` is 0 when nothing has at all. */
  fromX: number;
  fromY: number;
  toX = 0;
  toY = 0;
  private context: SurfaceContext | null = null;

  /** Without pixels of its own, empty ones are made. */
  constructor(width: number, height: number, px: Uint32Array = new Uint32Array(width * height)) {
    this.width = width;
    this.height = height;
    this.px = px;
    this.fromX = width;
    this.fromY = height;
  }

  touch(): void {
    this.version++;
    this.mark(0, 0, this.width, this.height);
  }

  /** Notes that something was painted in a rectangle. */
  mark(x0: number, y0: number, x1: number, y1: number): void {
    if (x0 < this.fromX) this.fromX = x0;
    if (y0 < this.fromY) this.fromY = y0;
    if (x1 > this.toX) this.toX = x1;
    if (y1 > this.toY) this.toY = y1;
  }

  /** Whoever has set all pixels to 0 says so, that nobody need look through them. */
  emptied(): void {
    this.version++;
    this.fromX = this.width;
    this.fromY = this.height;
    this.toX = this.toY = 0;
  }

  getContext(_kind?: '2d'): Ctx {
    this.context ??= new SurfaceContext(this);
    return this.context;
  }
}

/** Turns a picture that is not a surface into one; the page's side fills this in, Node has no such pictures. */
let readPicture: (image: CanvasImageSource) => Surface = () => {
  throw new TypeError('only surfaces can be copied here');
};
export const onForeignPicture = (read: typeof readPicture) => {
  readPicture = read;
};

// Rows are functions of their own: pictures are made now and then only, and the engine would else compile their loops again for each.

/** Pixels as a browser hands them out, their colours no longer weighted by their opacity. */
export function readRow(px: Uint32Array, from: number, data: Uint8ClampedArray, to: number, n: number): void {
  for (let i = from, o = to, end = from + n; i < end; i++, o += 4) {
    const p = px[i];
    const a = p >>> 24;
    if (a === 0) continue;
    data[o] = a === 255 ? p & 255 : ((p & 255) * 255) / a;
    data[o + 1] = a === 255 ? (p >>> 8) & 255 : (((p >>> 8) & 255) * 255) / a;
    data[o + 2] = a === 255 ? (p >>> 16) & 255 : (((p >>> 16) & 255) * 255) / a;
    data[o + 3] = a;
  }
}

function writeRow(data: Uint8ClampedArray, from: number, px: Uint32Array, to: number, n: number): void {
  for (let o = to, i = from, end = to + n; o < end; o++, i += 4) {
    const a = data[i + 3];
    px[o] =
      a === 255
        ? pack(data[i], data[i + 1], data[i + 2], a)
        : pack(nearest(data[i] * a), nearest(data[i + 1] * a), nearest(data[i + 2] * a), a);
  }
}

class SurfaceContext implements Ctx {
  imageSmoothingEnabled = false;
  readonly canvas: Surface;
  private modeName: BlendMode = 'source-over';
  private mode = OVER;
  private style: Ctx['fillStyle'] = '#000000';
  private alpha = 1;
  /** The last ink and what it was mixed for; -1 when the colour has changed since. */
  private mixed = 0;
  private mixedAlpha = -1;
  private mixedByte = false;
  private ox = 0;
  private oy = 0;
  private kx = 1;
  private ky = 1;
  private x0 = 0;
  private y0 = 0;
  private x1: number;
  private y1: number;
  private left = 0;
  private top = 0;
  private right = 0;
  private bottom = 0;
  private path: [number, number, number, number] | null = null;
  /** Saved states; the slots above `saves` are free and used again. */
  private readonly stack: Saved[] = [];
  /** States saved and not yet restored. */
  saves = 0;

  constructor(surface: Surface) {
    this.canvas = surface;
    this.x1 = surface.width;
    this.y1 = surface.height;
  }

  get fillStyle(): Ctx['fillStyle'] {
    return this.style;
  }
  set fillStyle(v: Ctx['fillStyle']) {
    if (v === this.style) return;
    this.style = v;
    this.mixedAlpha = -1;
  }

  get globalCompositeOperation(): BlendMode {
    return this.modeName;
  }
  set globalCompositeOperation(v: BlendMode) {
    if (v === this.modeName) return;
    this.modeName = v;
    this.mode = MODES[v];
  }

  get globalAlpha(): number {
    return this.alpha;
  }
  set globalAlpha(v: number) {
    if (v >= 0 && v <= 1) this.alpha = v;
  }

  /** The fill colour as a premultiplied pixel, weighted by the opacity. */
  private ink(mode: Mode): number {
    const byte = mode.byteAlpha === true;
    if (this.mixedAlpha !== this.alpha || this.mixedByte !== byte) {
      this.mixed = this.mixInk(mode) | 0;
      this.mixedAlpha = this.alpha;
      this.mixedByte = byte;
    }
    return this.mixed;
  }

  private mixInk(mode: Mode): number {
    // Not taken apart in one go: a stepping through the list would be made for every colour.
    const shade = shadeOf(this.style as string);
    const r = shade[0];
    const g = shade[1];
    const b = shade[2];
    const alpha = shade[3] * this.alpha;
    if (alpha === 1) return pack(r, g, b, 255);
    const weight = Math.floor(alpha * 255 + 0.5);
    if (mode.byteAlpha) return pack(nearest(r * weight), nearest(g * weight), nearest(b * weight), weight);
    return pack(weighed(r, alpha), weighed(g, alpha), weighed(b, alpha), weight);
  }

  fillRect(x: number, y: number, w: number, h: number): void {
    const { mode } = this;
    const s = this.ink(mode);
    if (!this.bounds(x, y, w, h)) {
      if (mode.everywhere) this.wipeAround();
      return;
    }
    const { px, width } = this.canvas;
    this.canvas.version++;
    if (mode.everywhere) this.wipeAround();
    const alpha = s >>> 24;
    const solid = mode.mix === MODES.copy.mix || (mode === OVER && alpha === 255);
    if (!solid && alpha === 0 && !mode.everywhere) return;
    this.canvas.mark(this.left, this.top, this.right, this.bottom);
    for (let row = this.top; row < this.bottom; row++) {
      const from = row * width + this.left;
      const end = row * width + this.right;
      if (solid) {
        if (end - from > LONG_ROW) px.fill(s, from, end);
        else for (let i = from; i < end; i++) px[i] = s;
      } else if (mode === OVER) tintRow(px, from, end, s);
      else if (mode === ATOP) washRow(px, from, end, s);
      else for (let i = from; i < end; i++) px[i] = blend(mode.mix, s, px[i]);
    }
  }

  clearRect(x: number, y: number, w: number, h: number): void {
    if (!this.bounds(x, y, w, h)) return;
    const { px, width } = this.canvas;
    this.canvas.version++;
    for (let row = this.top; row < this.bottom; row++) px.fill(0, row * width + this.left, row * width + this.right);
  }

  /** Puts the touched pixels of a rectangle into left, top, right and bottom; false when there are none. */
  private bounds(x: number, y: number, w: number, h: number): boolean {
    const ax = Math.round(this.ox + x * this.kx);
    const bx = Math.round(this.ox + (x + w) * this.kx);
    const ay = Math.round(this.oy + y * this.ky);
    const by = Math.round(this.oy + (y + h) * this.ky);
    // Each edge is brought into the clip before it becomes a whole number: one far outside would come back in at the other end.
    this.left = Math.min(Math.max(Math.min(ax, bx), this.x0), this.x1) | 0;
    this.right = Math.max(Math.min(Math.max(ax, bx), this.x1), this.x0) | 0;
    this.top = Math.min(Math.max(Math.min(ay, by), this.y0), this.y1) | 0;
    this.bottom = Math.max(Math.min(Math.max(ay, by), this.y1), this.y0) | 0;
    const some = this.left < this.right && this.top < this.bottom;
    if (!some) this.left = this.right = this.top = this.bottom = 0;
    return some;
  }

  /** Empties what the clip allows outside the bounds: some modes keep nothing there. */
  private wipeAround(): void {
    const { px, width } = this.canvas;
    this.canvas.version++;
    for (let row = this.y0; row < this.y1; row++) {
      const inside = row >= this.top && row < this.bottom;
      px.fill(0, row * width + this.x0, row * width + (inside ? this.left : this.x1));
      if (inside) px.fill(0, row * width + this.right, row * width + this.x1);
    }
  }

  drawImage(
    image: Picture,
    a: number,
    b: number,
    c?: number,
    d?: number,
    x?: number,
    y?: number,
    w?: number,
    h?: number,
  ): void {
    const from = image instanceof Surface ? image : readPicture(image);
    if (h !== undefined) this.copy(from, a, b, c!, d!, x!, y!, w!, h);
    else this.copy(from, 0, 0, from.width, from.height, a, b, c ?? from.width, d ?? from.height);
  }

  private copy(
    from: Surface,
    sx: number,
    sy: number,
    sw: number,
    sh: number,
    x: number,
    y: number,
    w: number,
    h: number,
  ): void {
    const { mode } = this;
    const some = this.bounds(x, y, w, h);
    if (mode.everywhere) this.wipeAround();
    if (!some) return;
    const weight = (this.alpha * 255 + 0.5) | 0;
    const { px, width } = this.canvas;
    const src = from === this.canvas ? px.slice() : from.px;
    const ax = this.ox + x * this.kx;
    const ay = this.oy + y * this.ky;
    const stepX = sw / (w * this.kx);
    const stepY = sh / (h * this.ky);
    const sameSize = stepX === 1 && stepY === 1;
    this.canvas.version++;
    this.canvas.mark(this.left, this.top, this.right, this.bottom);
    if (sameSize) {
      this.copyWhole(
        src,
        from.width,
        from.height,
        Math.floor(sx - ax + 0.5) | 0,
        Math.floor(sy - ay + 0.5) | 0,
        mode,
        weight,
      );
      return;
    }
    // Every row takes the same columns.
    if (columns.length < width) columns = new Int32Array(width);
    const { left, right } = this;
    const us = columns;
    for (let col = left; col < right; col++) {
      const u = Math.floor(sx + (col + 0.5 - ax) * stepX);
      us[col] = u < from.width ? u : -1;
    }
    const plain = mode === OVER && weight === 255;
    for (let row = this.top; row < this.bottom; row++) {
      const v = Math.floor(sy + (row + 0.5 - ay) * stepY);
      const inside = v >= 0 && v < from.height;
      if (!inside && !mode.everywhere) continue;
      const start = v * from.width;
      for (let col = left, i = row * width + left; col < right; col++, i++) {
        const s = inside && us[col] >= 0 ? src[start + us[col]] | 0 : 0;
        if (plain && s >> 24 === -1) px[i] = s;
        else if (s !== 0 || mode.everywhere) px[i] = joined(s, px[i] | 0, mode, weight);
      }
    }
  }

  /** The commonest copy by far: neither scaled nor mirrored. */
  private copyWhole(src: Uint32Array, w: number, h: number, dx: number, dy: number, mode: Mode, weight: number): void {
    if (mode.everywhere) {
      this.copyEverywhere(src, w, h, dx, dy, mode, weight);
      return;
    }
    const { px, width } = this.canvas;
    const left = Math.max(this.left, -dx);
    const n = Math.min(this.right, w - dx) - left;
    const bottom = Math.min(this.bottom, h - dy);
    for (let row = Math.max(this.top, -dy); row < bottom; row++) {
      const from = (row + dy) * w + left + dx;
      const to = row * width + left;
      if (mode === OVER && weight === 255) copyRow(src, from, px, to, n);
      else copyMixedRow(src, from, px, to, n, mode, weight);
    }
  }

  private copyEverywhere(
    src: Uint32Array,
    w: number,
    h: number,
    dx: number,
    dy: number,
    mode: Mode,
    weight: number,
  ): void {
    const { px, width } = this.canvas;
    for (let row = this.top; row < this.bottom; row++) {
      const v = row + dy;
      for (let col = this.left, i = row * width + col; col < this.right; col++, i++) {
        const u = col + dx;
        const s = v >= 0 && v < h && u >= 0 && u < w ? src[v * w + u] : 0;
        px[i] = joined(s | 0, px[i] | 0, mode, weight);
      }
    }
  }

  save(): void {
    this.stack[this.saves] ??= newSaved();
    const kept = this.stack[this.saves++];
    kept.fillStyle = this.style;
    kept.alpha = this.alpha;
    kept.mode = this.modeName;
    kept.ox = this.ox;
    kept.oy = this.oy;
    kept.kx = this.kx;
    kept.ky = this.ky;
    kept.x0 = this.x0;
    kept.y0 = this.y0;
    kept.x1 = this.x1;
    kept.y1 = this.y1;
  }

  restore(): void {
    if (this.saves === 0) return;
    const was = this.stack[--this.saves];
    this.fillStyle = was.fillStyle;
    this.alpha = was.alpha;
    this.globalCompositeOperation = was.mode;
    this.ox = was.ox;
    this.oy = was.oy;
    this.kx = was.kx;
    this.ky = was.ky;
    this.x0 = was.x0;
    this.y0 = was.y0;
    this.x1 = was.x1;
    this.y1 = was.y1;
  }

  translate(x: number, y: number): void {
    this.ox += x * this.kx;
    this.oy += y * this.ky;
  }

  scale(x: number, y: number): void {
    this.kx *= x;
    this.ky *= y;
  }

  setTransform(a: number, _b: number, _c: number, d: number, e: number, f: number): void {
    this.kx = a;
    this.ky = d;
    this.ox = e;
    this.oy = f;
  }

  beginPath(): void {
    this.path = null;
  }

  rect(x: number, y: number, w: number, h: number): void {
    const ax = Math.round(this.ox + x * this.kx);
    const bx = Math.round(this.ox + (x + w) * this.kx);
    const ay = Math.round(this.oy + y * this.ky);
    const by = Math.round(this.oy + (y + h) * this.ky);
    this.path = [Math.min(ax, bx), Math.min(ay, by), Math.max(ax, bx), Math.max(ay, by)];
  }

  clip(): void {
    const [left, top, right, bottom] = this.path ?? [0, 0, 0, 0];
    // Always within the bitmap and never inside out, whatever the path was; what is no number clips everything away.
    this.x0 = Math.min(Math.max(this.x0, left), this.x1) || 0;
    this.y0 = Math.min(Math.max(this.y0, top), this.y1) || 0;
    this.x1 = Math.max(Math.min(this.x1, right), this.x0) || 0;
    this.y1 = Math.max(Math.min(this.y1, bottom), this.y0) || 0;
  }

  shows(x: number, y: number, w: number, h: number): boolean {
    return this.bounds(x, y, w, h);
  }

  getImageData(x: number, y: number, w: number, h: number): PixelData {
    const data = new Uint8ClampedArray(w * h * 4);
    const { px, width, height } = this.canvas;
    const from = Math.max(0, -x);
    const n = Math.min(w, width - x) - from;
    const end = Math.min(h, height - y);
    for (let row = Math.max(0, -y); row < end; row++)
      readRow(px, (y + row) * width + x + from, data, (row * w + from) * 4, n);
    return { data, width: w, height: h };
  }

  putImageData({ data, width: w, height: h }: PixelData, x: number, y: number): void {
    const { px, width, height } = this.canvas;
    this.canvas.touch();
    const from = Math.max(0, -x);
    const n = Math.min(w, width - x) - from;
    const end = Math.min(h, height - y);
    for (let row = Math.max(0, -y); row < end; row++)
      writeRow(data, (row * w + from) * 4, px, (y + row) * width + x + from, n);
  }
}
