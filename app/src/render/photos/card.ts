// What all photos have in common: the polaroid's card, and for the player's pictures the scene, pixel-sharp, before a blurred copy of itself.
import { contextOf, makeCanvas, type PageCtx } from '../../art/canvas';
import { hash } from '../../art/kit';
import { R } from '../../art/pixels';
import type { Surface } from '../../art/surface';

export const CARD_W = 240;
export const CARD_H = 180;
export const PICTURE_W = 216;
export const PICTURE_H = 132;
export const MARGIN = 12;

/** Off-white card with a faint grain. */
export function blankCard(ctx: PageCtx): void {
  R(ctx, 0, 0, CARD_W, CARD_H, '#f8f6f0');
  for (let i = 0; i < 220; i++) {
    const [x, y] = [Math.floor(CARD_W * hash(3.7 * i)), Math.floor(CARD_H * hash(1.3 * i))];
    R(ctx, x, y, 1, 1, hash(i) > 0.5 ? '#efece4' : '#fdfcf8');
  }
}

/** The picture itself, blurred; a little larger than asked, so that its edges fall outside. */
export function blurred(ctx: PageCtx, source: Surface, x: number, y: number, w: number, h: number): void {
  const small = makeCanvas(Math.ceil(source.width / 6), Math.ceil(source.height / 6));
  const reduced = contextOf(small);
  reduced.imageSmoothingEnabled = true;
  reduced.drawImage(source, 0, 0, small.width, small.height);
  ctx.imageSmoothingEnabled = true;
  if ('filter' in ctx) ctx.filter = 'blur(18px) saturate(1.15)';
  ctx.drawImage(small, x - 40, y - 40, w + 80, h + 80);
  if ('filter' in ctx) ctx.filter = 'none';
}

/** The picture with its shadow. */
export function sharp(ctx: PageCtx, source: Surface, x: number, y: number, w: number, h: number): void {
  ctx.shadowColor = 'rgba(8,6,20,0.55)';
  ctx.shadowBlur = 48;
  ctx.shadowOffsetY = 12;
  R(ctx, x, y, w, h, '#0a0814');
  ctx.shadowColor = 'transparent';
  ctx.shadowBlur = ctx.shadowOffsetY = 0;
  ctx.imageSmoothingEnabled = false;
  ctx.drawImage(source, x, y, w, h);
}
