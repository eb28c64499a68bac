// The lamp over the board's header: it comes on with the street's lights, and shows the slips wherever nobody stands before them.
import { get } from '../../../art/kit';
import { glow, P, R } from '../../../art/pixels';
import { type Ctx, Surface } from '../../../art/surface';
import { addDots } from '../../layers/onto-frame';
import { laySeen, newSpot, noteSpot } from '../../light/seen';
import { townLit } from '../wide/town';

const FROM = 0.2;
export const HALO = 14;
const spot = newSpot();
/** The part of the board's picture on which it shines. */
export const FACE = { x: 2, y: 5, w: 32, h: 33 };
/** Its top left corner there. */
export const BULB = { x: 17, y: FACE.y };
/** How much of that light is lost from the header to the lowest slips. */
const FADING = 0.45;
const bulb = () => get('notice board lamp', 3, 3, (x) => R(x, 0, 0, 3, 3, '#ffe0a0'));

/** Header and slips as the lamp shows them, and the picture from which they were taken. */
let face: { of: Surface; lit: Surface } | null = null;

export function litFace(board: Surface): Surface {
  if (face?.of === board) return face.lit;
  const lit = new Surface(FACE.w, FACE.h);
  const x = lit.getContext();
  x.drawImage(board, -FACE.x, -FACE.y);
  x.globalCompositeOperation = 'source-atop';
  x.globalAlpha = 0.16;
  R(x, 0, 0, FACE.w, FACE.h, '#ffb050');
  x.globalCompositeOperation = 'destination-out';
  for (let y = 0; y < FACE.h; y++) {
    x.globalAlpha = (FADING * y) / FACE.h;
    R(x, 0, y, FACE.w, 1, '#000000');
  }
  x.globalCompositeOperation = 'source-over';
  x.globalAlpha = 1;
  x.drawImage(bulb(), BULB.x - FACE.x, 0);
  face = { of: board, lit };
  return lit;
}

/** Hangs it over a board whose top left corner is given. */
export function hangLamp(ctx: Ctx, board: Surface, x: number, y: number): void {
  if (townLit() <= FROM) return;
  ctx.drawImage(bulb(), x + BULB.x, y + BULB.y);
  P(ctx, x + BULB.x + 1, y + BULB.y - 1, '#2a2226');
  litFace(board);
  noteSpot(spot, x + FACE.x, y + FACE.y, FACE.w, FACE.h);
}

/** Over the finished picture. */
export function boardLamp(): void {
  if (!spot.live || !face) return;
  const strength = townLit();
  addDots(glow(HALO, '#ffb860', 4), spot.x + BULB.x + 1 - FACE.x - HALO, spot.y + 1 - HALO, 0.35 * strength);
  laySeen(spot, face.lit, 0.85 * strength, false);
}
