// The drawing surface in software: a bitmap behind those members of the 2D context that painters use.
// It needs no browser, so every sprite can be painted in Node too. Putting it on the page is canvas.ts's work.

/** How a drawing joins what is there; the names are the 2D context's own. */
export type BlendMode = GlobalCompositeOperation;

export interface PixelData {
  readonly data: Uint8ClampedArray;
  readonly width: number;
  readonly height: number;
}

/** What painters can copy from: a software surface, or any picture that a browser's context takes. */
export type Picture = Surface | CanvasImageSource;

/** The part of the 2D context that painters use. Both a surface's context and the page's contexts offer it. */
export interface Ctx {
  fillStyle: string | CanvasGradient | CanvasPattern;
  globalAlpha: number;
  globalCompositeOperation: BlendMode;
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
  getImageData(x: number, y: number, w: number, h: number): PixelData;
  putImageData(data: PixelData, x: number, y: number): void;
}

/** Packs premultiplied channels as they lie in memory: red first. */
const pack = (r: number, g: number, b: number, a: number) => ((a << 24) | (b << 16) | (g << 8) | r) >>> 0;

/** v / 255 to the nearest whole number, for products of two bytes. */
const div255 = (v: number) => {
  const t = v + 128;
  return (t + (t >> 8)) >> 8;
};

const colours = new Map<string, number>();
const channel = (v: string) => Math.max(0, Math.min(255, Math.round(Number.parseFloat(v) || 0)));

function readColour(text: string): number {
  let r = 0;
  let g = 0;
  let b = 0;
  let a = 255;
  if (text.startsWith('rgb')) {
    const v = text.slice(text.indexOf('(') + 1).split(/[\s,/)]+/);
    [r, g, b] = [channel(v[0]), channel(v[1]), channel(v[2])];
    if (v[3]) a = Math.round(Math.max(0, Math.min(1, Number.parseFloat(v[3]))) * 255);
  } else {
    let hex = text.startsWith('#') ? text.slice(1) : text;
    if (hex.length < 6) hex = hex.replace(/./g, '$&$&');
    const n = Number.parseInt(hex.slice(0, 6), 16) || 0;
    [r, g, b] = [n >> 16, (n >> 8) & 255, n & 255];
    if (hex.length >= 8) a = Number.parseInt(hex.slice(6, 8), 16);
    if (text === 'transparent') a = 0;
    if (text === 'white') r = g = b = 255;
  }
  return pack(div255(r * a), div255(g * a), div255(b * a), a);
}

/** The premultiplied pixel of a colour string; each string is read once. */
export function pixelOf(text: string): number {
  let v = colours.get(text);
  if (v === undefined) {
    v = readColour(text);
    colours.set(text, v);
  }
  return v;
}

/** A pixel with all four channels weighted by a byte. */
const fade = (p: number, by: number) =>
  pack(
    div255((p & 255) * by),
    div255(((p >>> 8) & 255) * by),
    div255(((p >>> 16) & 255) * by),
    div255((p >>> 24) * by),
  );

type Mixer = (s: number, d: number, sa: number, da: number) => number;

/** Each mode as a rule for one premultiplied channel; the alpha channel follows the same rule with s = sa, d = da. */
const MIXERS: Partial<Record<BlendMode, Mixer>> = {
  'source-over': (s, d, sa) => s + div255(d * (255 - sa)),
  'source-atop': (s, d, sa, da) => div255(s * da + d * (255 - sa)),
  'source-in': (s, _d, _sa, da) => div255(s * da),
  'source-out': (s, _d, _sa, da) => div255(s * (255 - da)),
  'destination-over': (s, d, _sa, da) => d + div255(s * (255 - da)),
  'destination-in': (_s, d, sa) => div255(d * sa),
  'destination-out': (_s, d, sa) => div255(d * (255 - sa)),
  'destination-atop': (s, d, sa, da) => div255(d * sa + s * (255 - da)),
  xor: (s, d, sa, da) => div255(s * (255 - da) + d * (255 - sa)),
  copy: (s) => s,
  lighter: (s, d) => Math.min(255, s + d),
  multiply: (s, d, sa, da) => div255(s * (255 - da) + d * (255 - sa) + s * d),
  screen: (s, d) => s + d - div255(s * d),
};

/** Modes that change pixels even where the source is transparent. */
const TOUCHES_ALL = new Set<BlendMode>(['source-in', 'source-out', 'destination-in', 'destination-atop', 'copy']);

function blend(mix: Mixer, s: number, d: number): number {
  const sa = s >>> 24;
  const da = d >>> 24;
  return pack(
    mix(s & 255, d & 255, sa, da),
    mix((s >>> 8) & 255, (d >>> 8) & 255, sa, da),
    mix((s >>> 16) & 255, (d >>> 16) & 255, sa, da),
    mix(sa, da, sa, da),
  );
}

function over(s: number, d: number): number {
  const rest = 255 - (s >>> 24);
  return pack(
    (s & 255) + div255((d & 255) * rest),
    ((s >>> 8) & 255) + div255(((d >>> 8) & 255) * rest),
    ((s >>> 16) & 255) + div255(((d >>> 16) & 255) * rest),
    (s >>> 24) + div255((d >>> 24) * rest),
  );
}

interface Saved {
  fillStyle: Ctx['fillStyle'];
  alpha: number;
  mode: BlendMode;
  at: [number, number, number, number];
  clip: [number, number, number, number];
}

export class Surface {
  readonly width: number;
  readonly height: number;
  /** Premultiplied pixels, row by row. Whoever writes here directly calls `touch` afterwards. */
  readonly px: Uint32Array;
  /** Grows with every change, so that copies elsewhere know when they are stale. */
  version = 0;
  private context: SurfaceContext | null = null;

  constructor(width: number, height: number) {
    this.width = width;
    this.height = height;
    this.px = new Uint32Array(width * height);
  }

  touch(): void {
    this.version++;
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

class SurfaceContext implements Ctx {
  globalCompositeOperation: BlendMode = 'source-over';
  imageSmoothingEnabled = false;
  readonly canvas: Surface;
  private style: Ctx['fillStyle'] = '#000000';
  private colour = 0xff000000;
  private alpha = 1;
  private ox = 0;
  private oy = 0;
  private kx = 1;
  private ky = 1;
  private x0 = 0;
  private y0 = 0;
  private x1: number;
  private y1: number;
  private path: [number, number, number, number] | null = null;
  private readonly stack: Saved[] = [];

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
    this.colour = pixelOf(v as string);
  }

  get globalAlpha(): number {
    return this.alpha;
  }
  set globalAlpha(v: number) {
    if (v >= 0 && v <= 1) this.alpha = v;
  }

  fillRect(x: number, y: number, w: number, h: number): void {
    const weight = Math.round(this.alpha * 255);
    this.area(x, y, w, h, weight === 255 ? this.colour : fade(this.colour, weight), this.globalCompositeOperation);
  }

  clearRect(x: number, y: number, w: number, h: number): void {
    this.area(x, y, w, h, 0, 'copy');
  }

  private area(x: number, y: number, w: number, h: number, s: number, mode: BlendMode): void {
    let left = Math.round(this.ox + x * this.kx);
    let right = Math.round(this.ox + (x + w) * this.kx);
    let top = Math.round(this.oy + y * this.ky);
    let bottom = Math.round(this.oy + (y + h) * this.ky);
    if (left > right) [left, right] = [right, left];
    if (top > bottom) [top, bottom] = [bottom, top];
    left = Math.max(left, this.x0);
    top = Math.max(top, this.y0);
    right = Math.min(right, this.x1);
    bottom = Math.min(bottom, this.y1);
    if (!(left < right && top < bottom)) return;
    const { px, width } = this.canvas;
    this.canvas.version++;
    const plain = mode === 'source-over';
    if (mode === 'copy' || (plain && s >>> 24 === 255)) {
      for (let row = top; row < bottom; row++) px.fill(s, row * width + left, row * width + right);
      return;
    }
    if (s >>> 24 === 0 && !TOUCHES_ALL.has(mode)) return;
    const mix = MIXERS[mode] ?? MIXERS['source-over']!;
    for (let row = top; row < bottom; row++) {
      for (let i = row * width + left, end = row * width + right; i < end; i++) {
        px[i] = plain ? over(s, px[i]) : blend(mix, s, px[i]);
      }
    }
  }

  drawImage(image: Picture, ...n: number[]): void {
    const from = image instanceof Surface ? image : readPicture(image);
    let [sx, sy, sw, sh] = [0, 0, from.width, from.height];
    let [x, y, w, h] = n;
    if (n.length === 8) [sx, sy, sw, sh, x, y, w, h] = n;
    this.copy(from, sx, sy, sw, sh, x, y, w ?? sw, h ?? sh);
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
    const ax = this.ox + x * this.kx;
    const bx = this.ox + (x + w) * this.kx;
    const ay = this.oy + y * this.ky;
    const by = this.oy + (y + h) * this.ky;
    const left = Math.max(Math.round(Math.min(ax, bx)), this.x0);
    const right = Math.min(Math.round(Math.max(ax, bx)), this.x1);
    const top = Math.max(Math.round(Math.min(ay, by)), this.y0);
    const bottom = Math.min(Math.round(Math.max(ay, by)), this.y1);
    if (!(left < right && top < bottom)) return;
    const weight = Math.round(this.alpha * 255);
    const mode = this.globalCompositeOperation;
    const plain = mode === 'source-over';
    const all = TOUCHES_ALL.has(mode);
    const mix = MIXERS[mode] ?? MIXERS['source-over']!;
    const { px, width } = this.canvas;
    const src = from === this.canvas ? px.slice() : from.px;
    const stepX = sw / (bx - ax);
    const stepY = sh / (by - ay);
    this.canvas.version++;
    for (let row = top; row < bottom; row++) {
      const v = Math.floor(sy + (row + 0.5 - ay) * stepY);
      const inside = v >= 0 && v < from.height;
      if (!inside && !all) continue;
      for (let col = left; col < right; col++) {
        const u = Math.floor(sx + (col + 0.5 - ax) * stepX);
        let s = inside && u >= 0 && u < from.width ? src[v * from.width + u] : 0;
        if (weight !== 255) s = fade(s, weight);
        const i = row * width + col;
        if (plain) {
          const a = s >>> 24;
          if (a === 255) px[i] = s;
          else if (a > 0) px[i] = over(s, px[i]);
        } else if (all || s !== 0) px[i] = blend(mix, s, px[i]);
      }
    }
  }

  save(): void {
    this.stack.push({
      fillStyle: this.style,
      alpha: this.alpha,
      mode: this.globalCompositeOperation,
      at: [this.ox, this.oy, this.kx, this.ky],
      clip: [this.x0, this.y0, this.x1, this.y1],
    });
  }

  restore(): void {
    const was = this.stack.pop();
    if (!was) return;
    this.fillStyle = was.fillStyle;
    this.alpha = was.alpha;
    this.globalCompositeOperation = was.mode;
    [this.ox, this.oy, this.kx, this.ky] = was.at;
    [this.x0, this.y0, this.x1, this.y1] = was.clip;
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
    [this.kx, this.ky, this.ox, this.oy] = [a, d, e, f];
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
    this.x0 = Math.max(this.x0, left);
    this.y0 = Math.max(this.y0, top);
    this.x1 = Math.min(this.x1, right);
    this.y1 = Math.min(this.y1, bottom);
  }

  getImageData(x: number, y: number, w: number, h: number): PixelData {
    const data = new Uint8ClampedArray(w * h * 4);
    const { px, width, height } = this.canvas;
    for (let row = 0; row < h; row++) {
      for (let col = 0; col < w; col++) {
        const [u, v] = [x + col, y + row];
        const p = u >= 0 && v >= 0 && u < width && v < height ? px[v * width + u] : 0;
        const a = p >>> 24;
        if (a === 0) continue;
        const i = (row * w + col) * 4;
        data[i] = ((p & 255) * 255) / a;
        data[i + 1] = (((p >>> 8) & 255) * 255) / a;
        data[i + 2] = (((p >>> 16) & 255) * 255) / a;
        data[i + 3] = a;
      }
    }
    return { data, width: w, height: h };
  }

  putImageData(from: PixelData, x: number, y: number): void {
    const { px, width, height } = this.canvas;
    const { data } = from;
    this.canvas.version++;
    for (let row = 0; row < from.height; row++) {
      for (let col = 0; col < from.width; col++) {
        const [u, v] = [x + col, y + row];
        if (u < 0 || v < 0 || u >= width || v >= height) continue;
        const i = (row * from.width + col) * 4;
        const a = data[i + 3];
        px[v * width + u] = pack(div255(data[i] * a), div255(data[i + 1] * a), div255(data[i + 2] * a), a);
      }
    }
  }
}
