// What every card is made on: a layer of whole pixels, painted in software, and over it texts in the platform's own fonts. Painters queue
// their texts here; they are written last, sharp, onto the enlarged picture.
import { contextOf, makeCanvas, type PageCanvas, type PageCtx } from '../../art/canvas';
import { round } from '../../art/kit';
import { type Ctx, Surface } from '../../art/surface';
import { QM } from '../../core/qm';
import { fontFamily } from '../page/fonts';
import { wrapText } from '../shared/figures/words/wrap';
import type { CardData } from './data';
import { type CardLabels, type CardLang, CT } from './labels';
import { PAL } from './palette';
import { ended, fitted, signs } from './signs';

export { round } from '../../art/kit';

/** Output pixels for each pixel of the layer. */
const SCALE = 3;
const SERIF =
  '"Noto Serif CJK JP", "Hiragino Mincho ProN", "Yu Mincho", "Noto Serif CJK TC", "Noto Serif", Georgia, "Times New Roman", serif, Twemoji';

type Face = 'serif' | 'hand' | 'sans';

/** Places and sizes are in pixels of the layer. */
export interface TextOptions {
  size?: number;
  /** The typeface; sans without one. */
  f?: Face;
  bold?: boolean;
  col?: string;
  align?: CanvasTextAlign;
  base?: CanvasTextBaseline;
  alpha?: number;
  /** A longer text is cut and ends with "…". */
  maxW?: number;
  /** One sign below the other. */
  vert?: boolean;
  /** Colours of an outline and of a shadow. */
  out?: string;
  shadow?: string;
  /** Radians around the anchor. */
  rot?: number;
  spacing?: number;
}
interface CardText extends TextOptions {
  s: string;
  X: number;
  Y: number;
}

export interface Card {
  /** The pixel layer. */
  x: Ctx;
  pc: Surface;
  o: PageCtx;
  out: PageCanvas;
  W: number;
  H: number;
  K: number;
  sq: boolean;
  /** The texts in the order in which they are written. */
  T: CardText[];
  d: CardData;
  lg: CardLang;
  L: CardLabels;
}

const known = (lang: string): lang is CardLang => Object.hasOwn(CT, lang);

export function cLang(data: CardData): CardLang {
  const lang = String(data.lang || QM.lang || 'en')
    .toLowerCase()
    .slice(0, 2);
  return known(lang) ? lang : 'en';
}

export function cardCtx(data: CardData = {}): Card {
  const sq = data.format === 'square' || data.format === 'sq' || data.square === true;
  const [W, H] = sq ? [360, 360] : [400, 210];
  const pc = new Surface(W, H);
  const out = makeCanvas(W * SCALE, H * SCALE);
  const lg = cLang(data);
  const L = { ...CT[lg], ...data.labels };
  return { x: pc.getContext(), pc, o: contextOf(out), out, W, H, K: SCALE, sq, T: [], d: data, lg, L };
}

function cardFontOf({ size, f, bold }: TextOptions, scale: number): string {
  const weight = bold ? 700 : f === 'serif' ? 600 : 500;
  return `${weight} ${round((size || 6) * scale)}px ${f === 'serif' ? SERIF : fontFamily(f === 'hand')}`;
}

/** Queues a text; an empty one is left out. */
export function cT(card: Card, text: unknown, X: number, Y: number, options: TextOptions = {}): CardText | undefined {
  const s = text == null ? '' : String(text);
  if (!s) return undefined;
  const entry = { ...options, s, X, Y, size: options.size || 6 };
  card.T.push(entry);
  return entry;
}

/** The width of a text in pixels of the layer. */
export function cW({ o, K }: Card, text: string, size: number, f?: Face, bold?: boolean): number {
  o.font = cardFontOf({ size, f, bold }, K);
  return o.measureText(text).width / K;
}

/** Lines no wider than `maxW`; the last ends with "…" where there would be more of them. */
export function cWrap(
  { o, K }: Card,
  text: string | null | undefined,
  maxW: number,
  size: number,
  f?: Face,
  most = 3,
  bold?: boolean,
): string[] {
  o.font = cardFontOf({ size, f, bold }, K);
  const lines = wrapText(o, text ?? '', maxW * K, Number.POSITIVE_INFINITY);
  if (lines.length <= most) return lines;
  return [...lines.slice(0, most - 1), ended(lines[most - 1], (line) => o.measureText(line).width <= maxW * K)];
}

function vertically({ o, K }: Card, { s, X, Y, size = 6, col = PAL.ink }: CardText): void {
  o.textAlign = 'center';
  o.fillStyle = col;
  signs(s).forEach((sign, i) => void o.fillText(sign, X * K, Y * K + i * size * K * 1.08));
}

function across({ o, K }: Card, { X, Y, size = 6, rot, out, shadow, col = PAL.ink }: CardText, text: string): void {
  o.save();
  o.translate(X * K, Y * K);
  if (rot) o.rotate(rot);
  if (out) {
    o.strokeStyle = out;
    o.lineWidth = Math.max(2, round(size * K * 0.16));
    o.lineJoin = 'round';
    o.strokeText(text, 0, 0);
  }
  if (shadow) {
    o.fillStyle = shadow;
    o.fillText(text, 2, 3);
  }
  o.fillStyle = col;
  o.fillText(text, 0, 0);
  o.restore();
}

function writeText(card: Card, entry: CardText): void {
  const { o, K } = card;
  const { maxW, spacing } = entry;
  o.font = cardFontOf(entry, K);
  const text = maxW ? fitted(entry.s, (s) => o.measureText(s).width <= maxW * K) : entry.s;
  o.globalAlpha = entry.alpha ?? 1;
  o.textAlign = entry.align ?? 'left';
  o.textBaseline = entry.base ?? 'middle';
  if (entry.vert) {
    vertically(card, entry);
    return;
  }
  const spaced = !!spacing && 'letterSpacing' in o;
  if (spaced) o.letterSpacing = `${round(spacing * K)}px`;
  across(card, entry, text);
  if (spaced) o.letterSpacing = '0px';
}

/** Enlarges the layer and writes the texts over it. */
export function cardFlush(card: Card): PageCanvas {
  const { o, out, pc } = card;
  o.imageSmoothingEnabled = false;
  o.drawImage(pc, 0, 0, out.width, out.height);
  for (const entry of card.T) writeText(card, entry);
  o.globalAlpha = 1;
  o.textAlign = 'left';
  return out;
}

/** A label with its placeholders filled; one without a value stays. */
export const fmt = (label: string, values: Readonly<Record<string, unknown>>): string =>
  label.replace(/\{(\w+)\}/g, (all, key: string) => (Object.hasOwn(values, key) ? String(values[key] ?? all) : all));

/** A whole number, its digits in groups of three. */
export function grp(value: unknown): string {
  const n = Number(value);
  return String(round(Number.isFinite(n) ? n : 0)).replace(/\B(?=(\d{3})+$)/g, '\u2009');
}
