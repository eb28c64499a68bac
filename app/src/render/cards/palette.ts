// The paper cards' colours, and the marks of printed matter: a ticket's perforation, dotted rules, washi tape, photo corners.
import { mix } from '../../art/kit';
import { P, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';

export const PAL = {
  paper: '#f4ead4',
  /** Pale rules, dots and perforations. */
  edge: '#d8c69e',
  ink: '#2a2430',
  /** Secondary text, frames and rails. */
  ink2: '#6a5c52',
  /** Vermilion: seals, headings, the route. */
  red: '#c8452c',
  red2: '#e06a4a',
  indigo: '#26305a',
  indigo2: '#3a4878',
  gold: '#c8a040',
  gold2: '#f0d070',
  cream: '#fff6e0',
} as const;

/** A ticket's perforation down a column. */
export function perf(ctx: Ctx, x: number, from: number, to: number, colour: string): void {
  for (let y = from; y < to; y += 4) R(ctx, x, y, 1, 2, colour);
}

/** A dotted rule. */
export function dots(ctx: Ctx, from: number, to: number, y: number, colour: string): void {
  for (let x = from; x < to; x += 3) P(ctx, x, y, colour);
}

/** A strip of patterned paper tape. */
export function washi(ctx: Ctx, x: number, y: number, width: number, colour: string, slanted: boolean): void {
  const pale = mix(colour, '#ffffff', 0.25);
  for (let i = 0; i < 7; i++) R(ctx, x + (slanted ? i : 0), y + i, width, 1, i % 2 ? colour : pale);
  ctx.globalAlpha = 0.5;
  for (let i = 1; i < width; i += 3) P(ctx, x + i, y + 3, '#ffffff');
  ctx.globalAlpha = 1;
}

const CORNER = '#2a2226';

/** The black corners that hold a photo of this size on its page. */
export function corners(ctx: Ctx, x: number, y: number, width: number, height: number): void {
  for (let i = 0; i < 5; i++) {
    const right = x + width - 4 + i;
    R(ctx, x - 1, y - 1 + i, 5 - i, 1, CORNER);
    R(ctx, right, y - 1 + i, 5 - i, 1, CORNER);
    R(ctx, x - 1, y + height - i, 5 - i, 1, CORNER);
    R(ctx, right, y + height - i, 5 - i, 1, CORNER);
  }
}
