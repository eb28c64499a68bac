// The lamp over the board's header: it comes on with the street's lights, and shows the slips wherever nobody stands before them.
import { get } from '../../../art/kit';
import { glow, P, R } from '../../../art/pixels';
import { type Ctx, Surface } from '../../../art/surface';
import { addDots } from '../../layers/onto-frame';
import { laySeen, newSpot, noteSpot } from '../../light/seen';
import { townLit } from '../wide/town';
import { type BoardShape, IN_STRIP } from './picture';

const FROM = 0.2;
export const HALO = 14;
const spot = newSpot();
/** How much of that light is lost from the header to the lowest slips. */
const FADING = 0.45;
const bulb = () => get('notice board lamp', 3, 3, (x) => R(x, 0, 0, 3, 3, '#ffe0a0'));

/** Header and slips as the lamp shows them, and the picture from which they were taken. */
let face: { of: Surface; lit: Surface } | null = null;

export function litFace(board: Surface, { lit: [left, top, w, h], bulb: [bx] }: BoardShape): Surface {
  if (face?.of === board) return face.lit;
  const lit = new Surface(w, h);
  const x = lit.getContext();
  x.drawImage(board, -left, -top);
  x.globalCompositeOperation = 'source-atop';
  x.globalAlpha = 0.16;
  R(x, 0, 0, w, h, '#ffb050');
  x.globalCompositeOperation = 'destination-out';
  for (let y = 0; y < h; y++) {
    x.globalAlpha = (FADING * y) / h;
    R(x, 0, y, w, 1, '#000000');
  }
  x.globalCompositeOperation = 'source-over';
  x.globalAlpha = 1;
  x.drawImage(bulb(), bx - left, 0);
  face = { of: board, lit };
  return lit;
}

const [BULB_X, BULB_Y] = IN_STRIP.bulb;
const [LEFT, TOP, WIDTH, HEIGHT] = IN_STRIP.lit;

/** Hangs it over the strip's board, whose top left corner is given. */
export function hangLamp(ctx: Ctx, board: Surface, x: number, y: number): void {
  if (townLit() <= FROM) return;
  ctx.drawImage(bulb(), x + BULB_X, y + BULB_Y);
  P(ctx, x + BULB_X + 1, y + BULB_Y - 1, '#2a2226');
  litFace(board, IN_STRIP);
  noteSpot(spot, x + LEFT, y + TOP, WIDTH, HEIGHT);
}

/** Over the finished picture. */
export function boardLamp(): void {
  if (!spot.live || !face) return;
  const strength = townLit();
  addDots(glow(HALO, '#ffb860', 4), spot.x + BULB_X + 1 - LEFT - HALO, spot.y + 1 - HALO, 0.35 * strength);
  laySeen(spot, face.lit, 0.85 * strength, false);
}
