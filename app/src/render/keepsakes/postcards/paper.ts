// The card that postcards and autographs share.
import { R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';

export const CARD_W = 160;
export const CARD_H = 100;

/** The card's thickness, where it lies in its own shadow. */
export function cardEdge(ctx: Ctx): void {
  R(ctx, 0, CARD_H - 1, CARD_W, 1, '#d4c4a0');
  R(ctx, CARD_W - 1, 0, 1, CARD_H, '#d4c4a0');
}
