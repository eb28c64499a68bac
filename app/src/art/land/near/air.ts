// How light and air lie on the houses in the fields: the sun comes from the left, and those on the far edge are a little paler than what
// stands by the line.
import { mk } from '../../kit';
import { R } from '../../pixels';
import type { Ctx } from '../../surface';
import { round } from '../brush';
import type { Stretch } from '../stretch';

const COLOURS: Readonly<Record<string, string | undefined>> = {
  winter: '#c6d6e8',
  autumn: '#d2c8ac',
  spring: '#c4d4c4',
};
export const airOf = (season: string): string => COLOURS[season] ?? '#a8c8bc';
const FAR = 0.2;
/** Columns by which a roof may reach beyond its walls. */
const EAVES = 4;

/** The side away from the sun, and the narrower strip that catches it. */
const SHADE = { colour: '#1e2a52', alpha: 0.22, from: 0.66 };
const SUN = { colour: '#fff2c4', alpha: 0.16, to: 0.3 };

/** Paints what stands in the columns `sx` … `sx + w` above the row `foot`, and answers what the painter does. */
export function inTheSun<T>(L: Stretch, sx: number, w: number, foot: number, paint: (own: Ctx) => T, air = 0): T {
  const wide = w + 2 * EAVES;
  const picture = mk(wide, foot);
  const own = picture.getContext();
  own.translate(EAVES - sx, 0);
  const answer = paint(own);
  own.setTransform(1, 0, 0, 1, 0, 0);
  own.globalCompositeOperation = 'source-atop';
  const [left, right] = [picture.fromX, picture.toX];
  for (let y = 0; y < foot; y++) {
    // The roof's edge between light and shade runs aslant.
    const lean = round(0.3 * (foot - y));
    const [sunny, shady] = [SUN.to, SHADE.from].map((share) => left + round(share * (right - left)));
    own.globalAlpha = SUN.alpha;
    R(own, 0, y, sunny + (lean >> 1), 1, SUN.colour);
    own.globalAlpha = SHADE.alpha;
    R(own, shady - (lean >> 1), y, wide, 1, SHADE.colour);
  }
  if (air) {
    own.globalAlpha = air;
    R(own, 0, 0, wide, foot, airOf(L.season));
  }
  L.x.drawImage(picture, sx - EAVES, 0);
  return answer;
}

/** The same on the fields' far edge. */
export const farOff = <T>(L: Stretch, sx: number, w: number, foot: number, paint: (own: Ctx) => T): T =>
  inTheSun(L, sx, w, foot, paint, FAR);
