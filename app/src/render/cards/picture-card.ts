// The cards that show one picture in a gold-lined frame with a column of words beside it.
import { hash } from '../../art/kit';
import { P, R } from '../../art/pixels';
import type { Ctx, Surface } from '../../art/surface';
import { type Card, cT } from './context';
import { PAL } from './palette';
import { CAPTION } from './paper';

export type Box = readonly [x: number, y: number, w: number, h: number];

const FRAME = [
  [4, '#3a2a1e'],
  [3, PAL.gold],
  [2, '#5a3e28'],
] as const;

export function pictureFrame(ctx: Ctx, [x, y, w, h]: Box): void {
  for (const [by, colour] of FRAME) R(ctx, x - by, y - by, w + 2 * by, h + 2 * by, colour);
}

/** Lays a picture of half the size into the frame. */
export const enlarged = (ctx: Ctx, picture: Surface, [x, y, w, h]: Box): void => ctx.drawImage(picture, x, y, w, h);

/** Half of a frame's side. */
export const half = (side: number): number => Math.floor(side / 2);

export const footer = (card: Card, colour: string = PAL.ink2): void =>
  void cT(card, CAPTION, card.W - 10, card.H - 7, { size: 4.6, col: colour, align: 'right' });

/** Stars over the upper part of a sky; the seeds say where they stand. */
export function starrySky(
  ctx: Ctx,
  n: number,
  w: number,
  h: number,
  [a, b]: readonly [number, number],
  pale: string,
): void {
  for (let i = 0; i < n; i++)
    P(ctx, Math.floor(hash(a * i) * w), Math.floor(hash(b * i) * h), hash(i) < 0.3 ? '#fff6c0' : pale);
}
