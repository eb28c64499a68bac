// What woodcuts need besides the landmarks' own painters: shapes of one ink, and lines that keep them apart.
import { mk } from '../../../art/kit';
import { R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';

type Painting = (x: Ctx) => void;
export const MOTIF_W = 34;
export const MOTIF_H = 30;

function aside(paint: Painting): Surface {
  const sheet = mk(MOTIF_W, MOTIF_H);
  paint(sheet.getContext());
  return sheet;
}

/** The shape of a picture in one colour. */
const inked = (picture: Surface, colour: string): Surface =>
  aside((x) => {
    x.drawImage(picture, 0, 0);
    x.globalCompositeOperation = 'source-atop';
    R(x, 0, 0, MOTIF_W, MOTIF_H, colour);
    x.globalCompositeOperation = 'source-over';
  });

/** Lays something before what is there, with a rim of bare paper about it; wholly in one ink, where one is given. */
export function standClear(x: Ctx, paint: Painting, ink?: string): void {
  const picture = aside(paint);
  const rim = inked(picture, '#ffffff');
  for (const [dx, dy] of [
    [-1, 0],
    [1, 0],
    [0, -1],
    [0, 1],
  ])
    x.drawImage(rim, dx, dy);
  x.drawImage(ink ? inked(picture, ink) : picture, 0, 0);
}

/** Gives pale walls a dark line at both sides: without it a printed castle is a stack of floating roofs. */
export function edged(x: Ctx, paint: Painting, ink: string): void {
  const picture = aside(paint);
  const shape = inked(picture, ink);
  x.drawImage(shape, -1, 0);
  x.drawImage(shape, 1, 0);
  x.drawImage(picture, 0, 0);
}
