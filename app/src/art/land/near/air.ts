// The air before what stands on the fields' far edge: it is a little paler than what stands by the line.
import { mk } from '../../kit';
import { R } from '../../pixels';
import type { Ctx } from '../../surface';
import type { Stretch } from '../stretch';

const COLOURS: Readonly<Record<string, string | undefined>> = {
  winter: '#c6d6e8',
  autumn: '#d2c8ac',
  spring: '#c4d4c4',
};
export const airOf = (season: string): string => COLOURS[season] ?? '#a8c8bc';
const SHARE = 0.13;
/** Columns by which a roof may reach beyond its walls. */
const EAVES = 4;

/** Paints what stands in the columns `sx` … `sx + w` above the row `foot`, and answers what the painter does. */
export function farOff<T>({ x, season }: Stretch, sx: number, w: number, foot: number, paint: (own: Ctx) => T): T {
  const picture = mk(w + 2 * EAVES, foot);
  const own = picture.getContext();
  own.translate(EAVES - sx, 0);
  const answer = paint(own);
  own.globalCompositeOperation = 'source-atop';
  own.globalAlpha = SHARE;
  R(own, sx - EAVES, 0, w + 2 * EAVES, foot, airOf(season));
  x.drawImage(picture, sx - EAVES, 0);
  return answer;
}
