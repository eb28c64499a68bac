// The plaque over a tunnel's mouth: 第, its number, 号.
import { jpDraw } from '../../japanese';
import { get, mix } from '../../kit';
import { text } from '../../label';
import { R } from '../../pixels';
import type { Ctx } from '../../surface';
import { round } from '../brush';

interface PlaqueStyle {
  rim: string;
  bg: string;
  ink: string;
  /** The face's top row. */
  hi?: string;
}

const KANJI = 7;
const GAP = 2;

function lettering(num: number, back: boolean, ink: string) {
  const digits = String(num);
  const end = KANJI + GAP + 4 * digits.length - 1 + GAP;
  return get(`tplate|${num}|${back ? 1 : 0}|${ink}`, end + KANJI, 7, (x, w) => {
    if (back) x.setTransform(-1, 0, 0, 1, w, 0);
    jpDraw(x, '第', 0, 0, ink, 7);
    text(x, digits, KANJI + GAP, 1, ink);
    jpDraw(x, '号', end, 0, ink, 7);
  });
}

/** Centred on a column, its face beginning at row Y. Answers the face's rectangle. */
export function plate(ctx: Ctx, cX: number, Y: number, num: number, back: boolean, style: PlaqueStyle) {
  const { rim, bg, ink, hi = mix(bg, '#ffffff', 0.25) } = style;
  const words = lettering(num, back, ink);
  const w = words.width + 4;
  const X = round(cX - w / 2);
  R(ctx, X - 1, Y - 1, w + 2, 11, rim);
  R(ctx, X, Y, w, 9, bg);
  R(ctx, X, Y, w, 1, hi);
  ctx.drawImage(words, X + 2, Y + 1);
  return [X, Y, w, 9] as const;
}
