// Photos of the tall scene: a polaroid card around the robot's feet, and the whole scene, pixel-sharp, before a blurred copy of itself.
import { contextOf, makeCanvas, type PageCanvas, type PageCtx } from '../../art/canvas';
import { clamp, round } from '../../art/kit';
import { R } from '../../art/pixels';
import type { Surface } from '../../art/surface';
import { CONFIG } from '../../core/config';
import type { View } from '../../core/records/view';
import { shared } from '../page/shared';
import { blankCard, blurred, CARD_H, CARD_W, MARGIN, PICTURE_H, PICTURE_W, sharp } from './card';

/** Rows of the scene that a polaroid shows, and how many of them lie above his feet. */
const ROWS = 110;
const ABOVE = 100;

/** Rows from the top of the robot's box to his feet. */
export const TO_FEET = 33;

/** The first of those rows. */
export const polaroidTop = (feet: number, height: number): number => clamp(round(feet - ABOVE), 0, height - ROWS);

/** Rows of a picture of something in the sky, and of a landscape. */
export const SKY_ROWS = 2 * PICTURE_H;
export const LAND_ROWS = 165;

/** `high`: so many rows, down past his feet, are in it. */
export function polaroid(source: Surface | null, feet: number, high = ROWS): PageCanvas {
  const card = makeCanvas(CARD_W, CARD_H);
  const ctx = contextOf(card);
  blankCard(ctx);
  if (!source) return card;
  const top = polaroidTop(feet, source.height);
  if (high > ROWS) ctx.drawImage(wholeHeight(source, feet, high), MARGIN, MARGIN);
  else ctx.drawImage(source, 0, top, source.width, ROWS, MARGIN, MARGIN, PICTURE_W, PICTURE_H);
  ctx.globalAlpha = 0.1;
  R(ctx, MARGIN, MARGIN, PICTURE_W, PICTURE_H, '#ffcf8a');
  for (let v = 0; v < 6; v++) {
    ctx.globalAlpha = (0.07 * (6 - v)) / 6;
    const [w, h] = [PICTURE_W - 2 * v, PICTURE_H - 2 * v];
    R(ctx, MARGIN + v, MARGIN + v, w, 1, '#000000');
    R(ctx, MARGIN + v, MARGIN + PICTURE_H - 1 - v, w, 1, '#000000');
    R(ctx, MARGIN + v, MARGIN + v, 1, h, '#000000');
    R(ctx, MARGIN + PICTURE_W - 1 - v, MARGIN + v, 1, h, '#000000');
  }
  ctx.globalAlpha = 1;
  R(ctx, MARGIN, MARGIN + PICTURE_H, PICTURE_W, 1, '#e4e0d6');
  return card;
}

/** The row of the scene that the backdrop shows in its middle. */
function focusRow(view: View | null): number {
  const walk = shared.walkY;
  if (view?.walk && walk) return walk - 24;
  return CONFIG.MINI.focus[view?.scene ?? 'station'] ?? 160;
}

function backdrop(ctx: PageCtx, source: Surface, w: number, h: number, focus: number): void {
  const scale = w / source.width;
  const high = source.height * scale;
  const top = round(clamp(h / 2 - focus * scale, h - high, 0));
  ctx.imageSmoothingQuality = 'high';
  blurred(ctx, source, 0, top, w, high);
}

function veil(ctx: PageCtx, w: number, h: number, colour: string): void {
  ctx.globalAlpha = 0.38;
  R(ctx, 0, 0, w, h, colour);
  ctx.globalAlpha = 1;
  const shade = ctx.createRadialGradient(w / 2, h / 2, 0.32 * h, w / 2, h / 2, 0.62 * w);
  shade.addColorStop(0, 'rgba(0,0,0,0)');
  shade.addColorStop(1, 'rgba(0,0,0,0.38)');
  ctx.fillStyle = shade;
  ctx.fillRect(0, 0, w, h);
}

/** The scene from the sky down past his feet, smaller and before a blurred copy of itself: sky or land, and him, in one picture. */
function wholeHeight(source: Surface, feet: number, rows: number): PageCanvas {
  const picture = makeCanvas(PICTURE_W, PICTURE_H);
  const ctx = contextOf(picture);
  blurred(ctx, source, 0, 0, PICTURE_W, (source.height * PICTURE_W) / source.width);
  veil(ctx, PICTURE_W, PICTURE_H, '#111113');
  const w = round((source.width * PICTURE_H) / rows);
  const top = clamp(round(feet + ROWS - ABOVE - rows), 0, source.height - rows);
  ctx.imageSmoothingEnabled = true;
  ctx.drawImage(source, 0, top, source.width, rows, round((PICTURE_W - w) / 2), 0, w, PICTURE_H);
  return picture;
}

export function tallShot(source: Surface, view: View | null, pageColour: string): PageCanvas {
  const { w, h, k: wanted } = CONFIG.PHOTO.shot;
  const image = makeCanvas(w, h);
  const ctx = contextOf(image);
  R(ctx, 0, 0, w, h, pageColour);
  backdrop(ctx, source, w, h, focusRow(view));
  veil(ctx, w, h, pageColour);
  const k = Math.max(1, Math.min(wanted, Math.floor(h / source.height)));
  const [sw, sh] = [source.width * k, source.height * k];
  const [x, y] = [round((w - sw) / 2), round((h - sh) / 2)];
  sharp(ctx, source, x, y, sw, sh);
  return image;
}
