// Pictures taken of the strip: the robot's polaroid, cut from the world around him, and the player's wide picture of the whole world
// over a blurred copy of itself. Both show the world as it is, without words, hints and flash.
import { contextOf, makeCanvas, type PageCanvas, type PageCtx } from '../../art/canvas';
import { round } from '../../art/kit';
import { R } from '../../art/pixels';
import type { Surface } from '../../art/surface';
import { CONFIG } from '../../core/config';
import type { View } from '../../core/records/view';
import { cleanPicture, wholePicture } from '../frame';
import { CAM, frame, robotDraw } from '../traces';
import { blankCard, blurred, CARD_H, CARD_W, MARGIN, PICTURE_H, PICTURE_W, sharp } from './card';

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

function backdrop(ctx: PageCtx, source: Surface, w: number, h: number): void {
  const cover = Math.max(w / source.width, h / source.height);
  const [cw, ch] = [source.width * cover, source.height * cover];
  blurred(ctx, source, (w - cw) / 2, (h - ch) / 2, cw, ch);
}

/** The player's picture; null when nothing has been drawn yet. */
export function wideShot(view: View | null, pageColour = '#111113'): PageCanvas | null {
  const source = view ? wholePicture(view) : frame.clean;
  if (!source) return null;
  const { w, h } = CONFIG.PHOTO.shot;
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
  sharp(ctx, source, x, y, sw, sh);
  return image;
}
