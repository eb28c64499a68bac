// The Japanese sign font: measures and paints texts from its own glyphs, crisp at the world's pixel scale and the same on
// every machine. It knows only the characters that the world's signs need; whoever may meet others asks `jpHas` first.
import { get } from '../kit';
import type { Ctx } from '../surface';
import { GLYPHS_7 } from './glyphs-7';
import { GLYPHS_9 } from './glyphs-9';
import { GLYPHS_11 } from './glyphs-11';

interface JpTextOptions {
  /** Whole pixels between neighbouring glyphs, or between the lines of vertical text; 1 when absent. */
  gap?: number;
  /** One column, read from top to bottom. */
  vert?: boolean;
  /** Each glyph of a horizontal text takes only the width of its ink. */
  tight?: boolean;
  /** Colour of a one-pixel outline, which only `jpImg` draws. */
  out?: string;
}
type Text = string | null | false | undefined;

interface Glyph {
  rows: readonly number[];
  /** First and last inked column. */
  l: number;
  r: number;
}
interface Face {
  size: 7 | 9 | 11;
  w: number;
  h: number;
  stored: string;
  /** Read from the stored text when the size is first used. */
  glyphs?: ReadonlyMap<string, Glyph>;
}
const FACES: readonly Face[] = [
  { size: 7, w: 7, h: 7, stored: GLYPHS_7 },
  { size: 9, w: 9, h: 10, stored: GLYPHS_9 },
  { size: 11, w: 11, h: 12, stored: GLYPHS_11 },
];
const faceOf = (size?: number) => FACES.find((face) => face.size === size) ?? FACES[0];
const textOf = (text: Text) => String(text || '');

function readGlyph(rows: readonly number[], w: number): Glyph {
  const ink = rows.reduce((all, row) => all | row, 0);
  if (!ink) return { rows, l: 0, r: 0 };
  const lowest = ink & -ink;
  return { rows, l: w - 32 + Math.clz32(ink), r: w - 32 + Math.clz32(lowest) };
}

function glyphsOf(face: Face): ReadonlyMap<string, Glyph> {
  if (face.glyphs) return face.glyphs;
  const { w, h, stored } = face;
  const digits = (w + 3) >> 2;
  const glyphs = new Map<string, Glyph>();
  for (let at = 0; at < stored.length; at += 1 + h * digits) {
    const rows = Array.from({ length: h }, (_, y) => {
      const from = at + 1 + y * digits;
      return Number.parseInt(stored.slice(from, from + digits), 16);
    });
    glyphs.set(stored[at], readGlyph(rows, w));
  }
  face.glyphs = glyphs;
  return glyphs;
}

/** The glyph size that fits an available height. */
export const jpSize = (px: number) => (px >= 11 ? 11 : px >= 9 ? 9 : 7);

/** Whether every character has a glyph in a size, or without one in any size. */
export function jpHas(text: Text, size?: number): boolean {
  const chars = textOf(text).split('');
  const faces = size ? [faceOf(size)] : FACES;
  return chars.length > 0 && faces.some((face) => chars.every((char) => char === ' ' || glyphsOf(face).has(char)));
}

/** How far a character moves the pen along a horizontal line. */
function advance(face: Face, char: string, { gap = 1, tight }: JpTextOptions): number {
  if (char === ' ') return (face.w >> 1) + 1;
  const glyph = tight && glyphsOf(face).get(char);
  return (glyph ? glyph.r - glyph.l + 1 : face.w) + gap;
}

export function jpW(text: Text, size?: number, options: JpTextOptions = {}): number {
  const face = faceOf(size);
  if (options.vert) return face.w;
  const end = textOf(text)
    .split('')
    .reduce((x, char) => x + advance(face, char, options), 0);
  return Math.max(0, end - (options.gap ?? 1));
}

export function jpH(text: Text, size?: number, { vert, gap = 1 }: JpTextOptions = {}): number {
  const { h } = faceOf(size);
  return vert ? Math.max(0, textOf(text).length * (h + gap) - gap) : h;
}

/** Fills each run of inked pixels with one rectangle. */
function paintGlyph(ctx: Ctx, { rows }: Glyph, w: number, x: number, y: number): void {
  rows.forEach((row, dy) => {
    let from = 0;
    while (from < w) {
      if (!((row >> (w - 1 - from)) & 1)) {
        from++;
        continue;
      }
      let to = from + 1;
      while (to < w && (row >> (w - 1 - to)) & 1) to++;
      ctx.fillRect(x + from, y + dy, to - from, 1);
      from = to;
    }
  });
}

const reported = new Set<string>();
function reportMissing(char: string, size: number): void {
  const key = char + size;
  if (reported.has(key)) return;
  reported.add(key);
  console.warn('[jpfont] no glyph', char, size);
}

/** Paints a text with its top-left corner at (X, Y). */
export function jpDraw(
  ctx: Ctx,
  text: Text,
  X: number,
  Y: number,
  colour: string,
  size?: number,
  options: JpTextOptions = {},
): void {
  const face = faceOf(size);
  const { vert, tight, gap = 1 } = options;
  let x = Math.floor(X + 0.5);
  let y = Math.floor(Y + 0.5);
  ctx.fillStyle = colour;
  for (const char of textOf(text).split('')) {
    const glyph = glyphsOf(face).get(char);
    // The long vowel mark follows the direction of writing; lying in a column it would read as the number one.
    if (vert && char === 'ー') ctx.fillRect(x + (face.w >> 1), y, 1, face.h);
    else if (glyph) paintGlyph(ctx, glyph, face.w, tight && !vert ? x - glyph.l : x, y);
    else if (char !== ' ') reportMissing(char, face.size);
    if (vert) y += face.h + gap;
    else x += advance(face, char, options);
  }
}

const AROUND = [
  [0, 1],
  [2, 1],
  [1, 0],
  [1, 2],
] as const;

/** The picture of a text, painted once, with an outline where the options name its colour. */
export function jpImg(text: Text, size: number | undefined, colour: string, options: JpTextOptions = {}) {
  const { out, vert, tight, gap = 1 } = options;
  const words = textOf(text);
  const edge = out ? 1 : 0;
  const key = ['jp', faceOf(size).size, words, colour, out || '', vert ? 1 : 0, tight ? 1 : 0, gap].join('|');
  return get(key, jpW(words, size, options) + 2 * edge, jpH(words, size, options) + 2 * edge, (ctx) => {
    if (out) for (const [x, y] of AROUND) jpDraw(ctx, words, x, y, out, size, options);
    jpDraw(ctx, words, edge, edge, colour, size, options);
  });
}
