// Pictures taken of the strip: the robot's polaroid, cut from the world around him, and the player's wide picture of the whole world
// over a blurred copy of itself. Both show the world as it is, without words, hints and flash.
import { makeCanvas, type PageCanvas, type PageCtx } from '../../../art/canvas';
import { hash, round } from '../../../art/kit';
import { R } from '../../../art/pixels';
import type { Surface } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import type { View } from '../../../core/records/view';
import { cleanPicture, drawFrame } from '../../frame';
import { CAM, frame, robotDraw, WVIS } from '../../traces';

const contextOf = (canvas: PageCanvas) => canvas.getContext('2d') as unknown as PageCtx;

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

/** The part of the world around the robot, or around what the camera shows, down to its lower edge. */
function cropOf({ width, height }: Surface): [x: number, y: number, w: number, h: number] {
  const w = Math.min(width, round((height * PICTURE_W) / PICTURE_H));
  const h = Math.min(height, round((w * PICTURE_H) / PICTURE_W));
  const middle = robotDraw.vis && robotDraw.x !== null ? robotDraw.x + 12 : CAM.cx;
  return [Math.max(0, Math.min(width - w, round(middle - w / 2))), height - h, w, h];
}

/** Photos of the strip, between frames: the robot's polaroid, and the player's picture of the whole world. */
export function widePolaroid(): PageCanvas {
  const card = makeCanvas(CARD_W, CARD_H);
  const ctx = contextOf(card);
  blankCard(ctx);
  const source = cleanPicture();
  if (!source) return card;
  ctx.drawImage(source, ...cropOf(source), MARGIN, MARGIN, PICTURE_W, PICTURE_H);
  ctx.globalAlpha = 0.1;
  R(ctx, MARGIN, MARGIN, PICTURE_W, PICTURE_H, '#ffcf8a');
  ctx.globalAlpha = 1;
  R(ctx, MARGIN, MARGIN + PICTURE_H, PICTURE_W, 1, '#e4e0d6');
  return card;
}

/** Draws the whole world once more, also what the camera doesn't show. */
function wholeWorld(view: View | null): Surface | null {
  if (!view) return frame.clean;
  WVIS.full = true;
  try {
    drawFrame(view, 0);
  } finally {
    WVIS.full = false;
  }
  return frame.clean;
}

/** The picture itself, blurred and larger than the image, so that its edges fall outside. */
function backdrop(ctx: PageCtx, source: Surface, w: number, h: number): void {
  const small = makeCanvas(Math.ceil(source.width / 6), Math.ceil(source.height / 6));
  const reduced = contextOf(small);
  reduced.imageSmoothingEnabled = true;
  reduced.drawImage(source, 0, 0, small.width, small.height);
  const cover = Math.max(w / source.width, h / source.height);
  const [cw, ch] = [source.width * cover, source.height * cover];
  ctx.imageSmoothingEnabled = true;
  if ('filter' in ctx) ctx.filter = 'blur(18px) saturate(1.15)';
  ctx.drawImage(small, (w - cw) / 2 - 40, (h - ch) / 2 - 40, cw + 80, ch + 80);
  if ('filter' in ctx) ctx.filter = 'none';
}

/** The player's picture; null when nothing has been drawn yet. */
export function wideShot(view: View | null, pageColour = '#111113'): PageCanvas | null {
  const source = wholeWorld(view);
  if (!source) return null;
  const { w, h } = CONFIG.V052.shot;
  const image = makeCanvas(w, h);
  const ctx = contextOf(image);
  R(ctx, 0, 0, w, h, pageColour);
  backdrop(ctx, source, w, h);
  ctx.globalAlpha = 0.38;
  R(ctx, 0, 0, w, h, pageColour);
  ctx.globalAlpha = 1;
  const fit = Math.min((0.94 * w) / source.width, (0.8 * h) / source.height);
  // Pixels stay square and equal: enlarged by whole steps only.
  const k = fit >= 1 ? Math.floor(fit) : fit;
  const [sw, sh] = [round(source.width * k), round(source.height * k)];
  const [x, y] = [round((w - sw) / 2), round((h - sh) / 2)];
  ctx.shadowColor = 'rgba(8,6,20,0.55)';
  ctx.shadowBlur = 48;
  ctx.shadowOffsetY = 12;
  R(ctx, x, y, sw, sh, '#0a0814');
  ctx.shadowColor = 'transparent';
  ctx.shadowBlur = ctx.shadowOffsetY = 0;
  ctx.imageSmoothingEnabled = false;
  ctx.drawImage(source, x, y, sw, sh);
  return image;
}
