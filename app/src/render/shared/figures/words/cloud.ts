// What the robot thinks, as both windows show it: a small picture, a few words, or both, in a cloud that is painted once and then only laid
// onto the page. Where it stands is a matter of each window.
import type { PageCtx } from '../../../../art/canvas';
import { mix, round } from '../../../../art/kit';
import { FONT_SANS, type FontKey } from '../../../page/fonts';
import { cloudPaper, Painted } from './bubble';
import { iconOf, thoughtIcon } from './icons';
import { wrapWider } from './wrap';

const EDGE = '#5a6488';
const INK = '#3a4060';
const SHADOW = 'rgba(20,12,40,0.28)';

/** Icons without a picture of their own may be emoji. */
const isGlyph = (icon: string) => !iconOf(icon) && [...icon].some((c) => c.charCodeAt(0) > 127);

interface Content {
  lines: string[];
  line: number;
  size: number;
  gap: number;
  across: number;
  down: number;
  inner: number;
  width: number;
}

/** The little balls between head and cloud: how far along the way, and how large for the font. */
const BALLS = [
  [0.25, 0.13],
  [0.55, 0.19],
  [0.82, 0.26],
] as const;

export class Cloud {
  text = '';
  icon = '';
  /** Font size; all measures are in device pixels. */
  fs = 0;
  lang: FontKey = 'x';
  w = 0;
  h = 0;
  /** Room in the picture around the cloud's box, for its bumps. */
  private around = 0;
  /** The unit of outlines. */
  private u = 1;
  private most = 0;
  private paper = '';
  private readonly picture = new Painted();

  /** Paints it anew where it has changed, and answers whether it has. Lines get no longer than `most`. */
  prepare(ctx: PageCtx, text: string, icon: string, fs: number, u: number, lang: FontKey, most: number): boolean {
    const paper = cloudPaper();
    const said = this.text === text && this.icon === icon && this.lang === lang;
    if (said && this.fs === fs && this.u === u && this.most === most && this.paper === paper) return false;
    Object.assign(this, { text, icon, fs, u, lang, most, paper });
    ctx.font = this.font(fs, lang === 'x' ? 'italic ' : '');
    const c = this.measure(ctx);
    this.w = Math.max(round(2.6 * fs), 2 * c.across + c.size + c.gap + c.width);
    this.h = c.inner + 2 * c.down;
    this.around = Math.ceil(0.36 * this.h) + 4 * u;
    const x = this.picture.fresh(this.w + 2 * this.around, this.h + 2 * this.around);
    this.fill(x, 2 * u, u, SHADOW);
    this.fill(x, 0, u + 0.5, EDGE);
    this.fill(x, 0, 0, paper);
    x.fillStyle = mix(paper, EDGE, 0.14);
    x.fillRect(round(this.around + 0.4 * this.h), this.around + this.h - 2 * u, round(this.w - 0.8 * this.h), u);
    this.paintContent(x, c);
    return true;
  }

  show(ctx: PageCtx, x: number, y: number): void {
    this.picture.show(ctx, x - this.around, y - this.around);
  }

  /** From his head up to the cloud, but for those that `hidden` tells of. */
  trail(
    ctx: PageCtx,
    from: readonly number[],
    to: readonly number[],
    hidden?: (x: number, y: number, r: number) => boolean,
  ) {
    for (const [colour, grow] of [
      [EDGE, this.u],
      [this.paper, 0],
    ] as const) {
      ctx.fillStyle = colour;
      for (const [part, size] of BALLS) {
        const r = Math.max(2 * this.u, round(size * this.fs)) + grow;
        const [x, y] = [0, 1].map((i) => round(from[i] + (to[i] - from[i]) * part));
        if (hidden?.(x, y, r)) continue;
        ctx.beginPath();
        ctx.arc(x, y, r, 0, 2 * Math.PI);
        ctx.fill();
      }
    }
  }

  private font(size: number, style = ''): string {
    return `${style}500 ${size}px ${FONT_SANS[this.lang]}`;
  }

  private measure(x: PageCtx): Content {
    const { text, icon, fs, most } = this;
    const shown = !!icon && (!!iconOf(icon) || isGlyph(icon));
    const lines = text ? wrapWider(x, text, round(13 * fs), most, 2) : [];
    const width = Math.ceil(Math.max(0, ...lines.map((l) => x.measureText(l).width)));
    const line = round(1.2 * fs);
    const size = shown ? round(1.15 * fs) : 0;
    const gap = shown && lines.length ? round(0.4 * fs) : 0;
    const [across, down] = [round(0.9 * fs), round(0.5 * fs)];
    return { lines, line, size, gap, across, down, inner: Math.max(size, lines.length * line), width };
  }

  private paintContent(x: PageCtx, c: Content): void {
    const { icon, fs, around: at } = this;
    const font = this.font(fs, this.lang === 'x' ? 'italic ' : '');
    const middle = at + this.h / 2;
    const left = round(at + (this.w - c.size - c.gap - c.width) / 2);
    x.fillStyle = INK;
    x.font = font;
    if (c.size && !thoughtIcon(x, icon, left, round(middle - c.size / 2), c.size)) {
      x.font = this.font(c.size);
      x.textBaseline = 'middle';
      // Signs from an emoji font are wider than they are high.
      x.fillText(icon, round(left + (c.size - x.measureText(icon).width) / 2), round(middle));
      x.font = font;
    }
    x.fillStyle = INK;
    x.textBaseline = 'top';
    const top = round(middle - (c.lines.length * c.line) / 2 + (c.line - fs) / 2 - 0.06 * fs);
    c.lines.forEach((l, i) => {
      x.fillText(l, left + c.size + c.gap, top + i * c.line);
    });
  }

  private fill(x: PageCtx, shift: number, grow: number, colour: string): void {
    x.fillStyle = colour;
    this.outline(x, this.around, this.around + shift, grow);
    x.fill();
  }

  /** One path: round ends with bumps above and below, all grown by `grow`. */
  private outline(x: PageCtx, bx: number, by: number, grow: number): void {
    const { w, h } = this;
    const r = h / 2;
    const n = Math.max(2, round((w - h) / (0.55 * h)));
    const circle = (cx: number, cy: number, radius: number) => {
      x.moveTo(cx + radius, cy);
      x.arc(cx, cy, radius, 0, 2 * Math.PI);
    };
    x.beginPath();
    circle(bx + r, by + r, r + grow);
    circle(bx + w - r, by + r, r + grow);
    x.rect(bx + r, by - grow, w - h, h + 2 * grow);
    for (let i = 0; i <= n; i++) {
      const cx = bx + r + ((w - h) * i) / n;
      const bump = (i % 2 ? 0.34 : 0.3) * h;
      circle(cx, by + 1, bump + grow);
      circle(cx + 0.2 * h, by + h - 1, 0.9 * bump + grow);
    }
  }
}
