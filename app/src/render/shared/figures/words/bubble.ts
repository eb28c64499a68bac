// A speech bubble as both windows show it: sharp text on paper with a dark edge, painted once and then only laid onto the page. Where it
// stands and how its tail leads to the speaker is a matter of each window.
import { contextOf, makeCanvas, type PageCanvas, type PageCtx } from '../../../../art/canvas';
import { clamp, mix, round } from '../../../../art/kit';
import { env } from '../../../light/env';

export const INK = '#2a2440';
const CREASE = '#e8dcc8';
const SHADES = 4;

/** By night words stand on paper in lamplight: white would be the brightest thing in the picture. */
const dimmed = (white: string, lamplit: string) => {
  const shades = Array.from({ length: SHADES + 1 }, (_, i) => mix(white, lamplit, i / SHADES));
  return () => shades[round(SHADES * clamp(2 * (env.dark - 0.2), 0, 1))];
};
export const paper = dimmed('#fffaf0', '#d0b68c');
export const cloudPaper = dimmed('#f2f5ff', '#c6b394');
const SHADOW = 'rgba(20,12,40,0.35)';

/** A canvas for a finished box; `fresh` empties it at the wished size. */
export class Painted {
  private canvas: PageCanvas | null = null;

  fresh(w: number, h: number): PageCtx {
    this.canvas ??= makeCanvas(w, h);
    this.canvas.width = Math.max(1, Math.ceil(w));
    this.canvas.height = Math.max(1, Math.ceil(h));
    return contextOf(this.canvas);
  }

  show(ctx: PageCtx, x: number, y: number): void {
    if (this.canvas) ctx.drawImage(this.canvas, x, y);
  }
}

interface Look {
  lines: readonly string[];
  font: string;
  w: number;
  h: number;
  /** Breadth of the edge. */
  edge: number;
  /** Height of a line of text, and the first one's distance from the upper edge in device pixels. */
  line: number;
  top: number;
}

/** Its sizes are in units of the window, each of them `scale` device pixels; neighbours meet at every scale. */
export class Bubble {
  w = 0;
  h = 0;
  private scale = 1;
  private readonly picture = new Painted();
  private paintedFor: readonly unknown[] = [];

  /** Whether any of what it was painted for is another now. */
  changed(...content: readonly unknown[]): boolean {
    const what = [...content, paper()];
    if (what.length === this.paintedFor.length && what.every((one, i) => one === this.paintedFor[i])) return false;
    this.paintedFor = what;
    return true;
  }

  paint({ lines, font, w, h, edge, top, line }: Look, scale: number): void {
    Object.assign(this, { w, h, scale });
    const ctx = this.picture.fresh((w + edge) * scale, (h + edge) * scale);
    this.fill(ctx, 0, 0, 3 * edge, edge, w - 4 * edge, h, SHADOW);
    this.rounded(ctx, 0, w, h, edge, INK);
    this.rounded(ctx, edge, w, h, edge, paper());
    this.fill(ctx, 0, 0, 3 * edge, h - 2 * edge, w - 6 * edge, edge, mix(paper(), CREASE, 0.4));
    ctx.fillStyle = INK;
    ctx.font = font;
    ctx.textAlign = 'center';
    ctx.textBaseline = 'top';
    lines.forEach((text, i) => {
      ctx.fillText(text, round((w / 2) * scale), round(top + i * line * scale));
    });
  }

  show(ctx: PageCtx, x: number, y: number): void {
    this.picture.show(ctx, x, y);
  }

  /** A box whose corners are cut in steps, so far within the bubble. */
  private rounded(ctx: PageCtx, within: number, w: number, h: number, step: number, colour: string): void {
    for (const cut of [2 * step, step, 0]) {
      const down = within + 2 * step - cut;
      this.fill(ctx, 0, 0, within + cut, down, w - 2 * (within + cut), h - 2 * down, colour);
    }
  }

  /** Fills a part of a bubble whose corner is at a device pixel. */
  fill(ctx: PageCtx, left: number, top: number, x: number, y: number, w: number, h: number, colour: string): void {
    const [x0, y0] = [round(x * this.scale), round(y * this.scale)];
    ctx.fillStyle = colour;
    ctx.fillRect(left + x0, top + y0, round((x + w) * this.scale) - x0, round((y + h) * this.scale) - y0);
  }
}
