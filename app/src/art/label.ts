// The tiny 3 × 5 letters of the pixel world: texts painted in place, cached labels, and big titles with rounded strokes.
// Japanese signs have a font of their own.
import { get } from './kit';
import { R } from './pixels';
import type { Ctx } from './surface';

/** Five rows a glyph, top first; a digit is the sum of its row's pixels: left 4, middle 2, right 1. */
const GLYPHS: Readonly<Record<string, string>> = {
  A: '25755',
  B: '65656',
  C: '34443',
  D: '65556',
  E: '74647',
  F: '74644',
  G: '34553',
  H: '55755',
  I: '72227',
  J: '11152',
  K: '55655',
  L: '44447',
  M: '57755',
  N: '65555',
  O: '25552',
  P: '65644',
  Q: '25563',
  R: '65655',
  S: '34216',
  T: '72222',
  U: '55557',
  V: '55552',
  W: '55775',
  X: '55255',
  Y: '55222',
  Z: '71247',
  '0': '75557',
  '1': '26227',
  '2': '61247',
  '3': '61216',
  '4': '55711',
  '5': '74616',
  '6': '34757',
  '7': '71122',
  '8': '75757',
  '9': '75716',
  '!': '22202',
  '?': '61202',
  '.': '00002',
  ',': '00024',
  ':': '02020',
  ' ': '00000',
  '-': '00700',
  '+': '02720',
  '/': '11244',
  '%': '51245',
  "'": '22000',
  '#': '57575',
  '*': '05250',
  '<': '12421',
  '>': '42124',
  '(': '24442',
  ')': '21112',
  '=': '07070',
  '\u2665': '05772',
  '~': '03600',
};

export const FONT: ReadonlyMap<string, readonly number[]> = new Map(
  Object.entries(GLYPHS).map(([char, rows]) => [char, [...rows].map(Number)]),
);
const UNKNOWN = FONT.get('?')!;

export interface LabelOptions {
  /** Fill of `label` without row colours; white when absent. */
  col?: string;
  /** `label`: five colours, one a row. `bigLabel`: any number, in even bands from top to bottom. */
  rows?: readonly string[];
  /** Scale of `label`. */
  sc?: number;
  /** Colour of a one-pixel outline. */
  out?: string;
  /** Colour of a drop shadow. */
  shadow?: string;
  /** `bigLabel`: how often the strokes are doubled and rounded. */
  k?: number;
  /** `bigLabel`: the scale after that. */
  px?: number;
}

/** Width of a text's ink. */
export const textW = (s: string, sc = 1) => Math.max(0, 4 * [...s].length - 1) * (sc || 1);

/** Calls `plot` for every set pixel of a text at scale 1. */
function inked(s: string, plot: (x: number, y: number) => void): void {
  [...s.toUpperCase()].forEach((char, i) => {
    const glyph = FONT.get(char) ?? UNKNOWN;
    for (let r = 0; r < 5; r++) {
      for (let c = 0; c < 3; c++) if (glyph[r] & (4 >> c)) plot(4 * i + c, r);
    }
  });
}

export function text(ctx: Ctx, s: string, x: number, y: number, col: string, sc = 1, rows?: readonly string[]): void {
  const size = sc || 1;
  inked(s, (c, r) => R(ctx, x + size * c, y + size * r, size, size, rows ? rows[r] : col));
}

const AROUND = [-1, 0, 1].flatMap((dx) => [-1, 0, 1].map((dy) => [dx, dy] as const)).filter(([dx, dy]) => dx || dy);

export function label(s: string, o: LabelOptions = {}) {
  const up = s.toUpperCase();
  const sc = o.sc || 1;
  const edge = o.out ? 1 : 0;
  const key = `lbl|${up}|${o.col ?? ''}|${o.rows?.join(',') ?? ''}|${sc}|${o.out ?? ''}|${o.shadow ?? ''}`;
  // One spare column and row at the right and bottom: those who place labels count them in.
  const height = 5 * sc + 2 * edge + (o.shadow ? 1 : 0) + 1;
  return get(key, textW(up, sc) + 2 * edge + 1, height, (ctx) => {
    if (o.shadow) {
      for (let dx = -edge; dx <= edge; dx++) {
        for (let dy = -edge; dy <= edge; dy++) text(ctx, up, edge + dx, edge + dy + 1, o.shadow, sc);
      }
    }
    if (o.out) for (const [dx, dy] of AROUND) text(ctx, up, edge + dx, edge + dy, o.out, sc);
    text(ctx, up, edge, edge, o.col || '#fff', sc, o.rows);
  });
}

interface Mask {
  w: number;
  h: number;
  set: Uint8Array;
}

/** Doubles a mask and rounds its diagonal corners: each new corner follows two equal neighbours. */
function doubled({ w, h, set }: Mask): Mask {
  const at = (x: number, y: number) => (x < 0 || y < 0 || x >= w || y >= h ? 0 : set[y * w + x]);
  const out = new Uint8Array(4 * w * h);
  for (let y = 0; y < h; y++) {
    for (let x = 0; x < w; x++) {
      const [p, up, right, left, down] = [at(x, y), at(x, y - 1), at(x + 1, y), at(x - 1, y), at(x, y + 1)];
      const i = 4 * y * w + 2 * x;
      out[i] = left === up && left !== down && up !== right ? up : p;
      out[i + 1] = up === right && up !== left && right !== down ? right : p;
      out[i + 2 * w] = down === left && down !== right && left !== up ? left : p;
      out[i + 2 * w + 1] = right === down && right !== up && down !== left ? down : p;
    }
  }
  return { w: 2 * w, h: 2 * h, set: out };
}

/** Three columns can't tell an M from an H: in titles it has seven, between strokes of two. */
const BIG_M = ['1100011', '1110111', '1111111', '1111111', '1101011'];

function widenM(s: string, { w, set }: Mask): void {
  [...s].forEach((char, i) => {
    // The last letter has no room beside it.
    if (char !== 'M' || 8 * i + 7 > w) return;
    for (let y = 0; y < 10; y++) {
      const row = BIG_M[y] ?? BIG_M[0];
      for (let x = 0; x < 7; x++) set[y * w + 8 * i + x] = Number(row[x]);
    }
  });
}

function smoothMask(s: string, k: number): Mask {
  const w = Math.max(1, textW(s));
  let mask: Mask = { w, h: 5, set: new Uint8Array(5 * w) };
  inked(s, (x, y) => {
    mask.set[y * w + x] = 1;
  });
  for (let pass = 0; pass < k; pass++) {
    mask = doubled(mask);
    if (!pass) widenM(s, mask);
  }
  return mask;
}

/** A title in the same letters, with smooth strokes. */
export function bigLabel(s: string, o: LabelOptions = {}) {
  const up = s.toUpperCase();
  const k = o.k || 1;
  const px = o.px || 1;
  const edge = o.out ? 1 : 0;
  const rows = o.rows?.length ? o.rows : ['#ffffff'];
  const key = `big|${up}|${o.rows?.join(',') ?? ''}|${o.out ?? ''}|${o.shadow ?? ''}|${k}|${px}`;
  const width = Math.max(1, textW(up)) * 2 ** k * px + 2 * edge;
  return get(key, width, 5 * 2 ** k * px + 2 * edge + (o.shadow ? px : 0), (ctx) => {
    const { w, h, set } = smoothMask(up, k);
    const fill = (ox: number, oy: number, colourOf: (row: number) => string) => {
      for (let y = 0; y < h; y++) {
        const col = colourOf(y);
        for (let x = 0; x < w; x++) if (set[y * w + x]) R(ctx, edge + ox + x * px, edge + oy + y * px, px, px, col);
      }
    };
    const { out, shadow } = o;
    if (shadow) for (let dx = -edge; dx <= edge; dx++) fill(dx, px + edge, () => shadow);
    if (out) for (const [dx, dy] of AROUND) fill(dx, dy, () => out);
    fill(0, 0, (y) => rows[Math.min(rows.length - 1, Math.floor((y * rows.length) / h))]);
  });
}
