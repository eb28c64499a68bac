// Shop curtains and washing along a street. They are painted once; where each hangs is noted, so that the wind can stir it.
import { mix } from '../../../art/kit';
import { stn } from '../../../art/station';
import type { Ctx } from '../../../art/surface';
import type { StreetKit } from './types';

const MOST_CURTAINS = 90;
const MOST_POLES = 60;

export function curtain(
  kit: StreetKit,
  ctx: Ctx,
  X: number,
  Y: number,
  w: number,
  h: number,
  colour: string,
  mark?: string | null,
): void {
  stn.noren(ctx, X, Y, w, h, colour, mark);
  const { nor21 } = kit;
  if (ctx === kit.fx && nor21.length < MOST_CURTAINS) {
    nor21.push([X, Y, w, h, colour, mix(colour, '#000000', 0.25)]);
  }
}

export function washing(kit: StreetKit, ctx: Ctx, X: number, Y: number, w: number, sway: number): void {
  stn.laundry(ctx, X, Y, w, sway);
  const { lau21 } = kit;
  if (ctx === kit.fx && lau21.length < MOST_POLES) lau21.push([X, Y, w]);
}
