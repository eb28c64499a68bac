// Where carter and cart stop at a building site, beside what is there already.
import { round } from '../../../../art/kit';
import { TALL_W } from '../../../surface';
import { F22H, frame } from '../../../traces';
import { mapX } from '../../metrics';
import { celebrates, holidayColumn } from '../../moments/holidays/tall-column';

/** Half of a cart and half of a post box, or of a holiday's things, with air between them. */
const BESIDE_BOX = 24;
const BESIDE_THINGS = 43;

/**
 * How far carter and cart stop aside. In the strip a post box that a cart would hide looks like its load; in the full window a holiday's
 * things stand on the same ground.
 */
export function madeRoom(x: number, wide: boolean): number {
  const { view } = frame;
  const box = wide ? F22H.bm : view && celebrates(view) ? holidayColumn(view) : null;
  if (box === null) return 0;
  const room = wide ? BESIDE_BOX : BESIDE_THINGS;
  const off = wide ? mapX(x) - mapX(box) : x - box;
  // There is no room between the things and the window's edge.
  const left = wide ? off < 0 : box > TALL_W / 2;
  return Math.abs(off) < room ? round((left ? -room : room) - off) : 0;
}
