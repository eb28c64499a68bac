// The large thing in an opening along the track, on its lawn or in its bay. The ride says what belongs to a trip; elsewhere it is an old tree.
import { mk } from '../../kit';
import { P, R } from '../../pixels';
import type { Surface } from '../../surface';
import { dk, max, min, oval, round, wrap } from '../brush';
import { greatTree } from '../great-tree';
import { rippled, type Stretch } from '../stretch';
import { stoneLantern, torii } from '../things';
import type { Band } from './band';
import type { Opening } from './openings';

/** As high as a sight may be: there is always so much room above its foot. */
export const SIGHT_ROWS = 30;

/** Rows from the fields' upper edge down to the foot of what stands in water. */
const AFLOAT = 13;

function lawn({ x, sp }: Stretch, at: number, half: number, foot: number): void {
  oval(x, at, foot, half, 3, sp.snow ? '#c3d3e6' : dk(sp.g, 0.12));
  oval(x, at, foot - 1, half - 2, 3, sp.snow ? '#f4f8fc' : sp.g);
  for (let X = at - half + 6; X < at + half - 6; X += 3) P(x, X, foot + ((X * 7) % 3) - 1, sp.snow ? '#dfe9f3' : sp.gL);
}

/** Where no sea is, a pond lies around what stands in water. */
function pond(L: Stretch, at: number, half: number, { yb }: Band): void {
  const { x, sp } = L;
  const [top, bottom] = [yb + 3, yb + AFLOAT + 4];
  const middle = (top + bottom) / 2;
  for (let X = at - half; X <= at + half; X++) {
    const q = Math.sqrt(max(0, 1 - ((X - at) / half) ** 2)) ** 0.7;
    const [from, to] = [round(middle - q * (middle - top)), round(middle + q * (bottom - middle))];
    R(x, X, from - 1, 1, to - from + 2, sp.snow ? '#ffffff' : '#c9bd98');
    if (to > from) rippled(L, X, from, to - from, '#4f86a8');
  }
}

/** Columns for an old tree. */
const TREE = 72;

function stand(L: Stretch, picture: Surface, at: number, by: number): void {
  L.x.drawImage(picture, at - (picture.width >> 1), by - picture.height);
  L.sights.push([picture, at, by - picture.height]);
}

const WATERSIDE = new Set(['coast', 'river']);
const SETTLED = new Set(['rice', 'village', 'city_edge']);

export function openingAt(L: Stretch, { at, half, sight }: Opening, band: Band): void {
  const { x, season } = L;
  const { yb, yf } = band;
  const foot = min(yf - 3, yb + 17);
  const given = L.sight?.(sight);
  if (!given) {
    lawn(L, at, half - 3, foot);
    // Where people live it is holy.
    if (SETTLED.has(L.kindAt(at))) torii(x, at - 17, foot, 11, '#d8402a');
    const tree = mk(TREE, SIGHT_ROWS);
    const rows = SIGHT_ROWS - 1 - 3 * wrap(sight, 2);
    greatTree(tree.getContext(), TREE / 2, SIGHT_ROWS, rows, season, sight + 3, L.kindAt(at) === 'coast');
    stand(L, tree, at, foot);
    stoneLantern(x, at + 14, foot + 1);
    L.lights.push([at + 13, foot - 4, 3, 2, 'lantern']);
    return;
  }
  const { picture, lights, afloat } = given;
  const kind = L.kindAt(at);
  const inWater = afloat === 'pond' || (afloat === 'sea' && kind === 'coast');
  const left = at - (picture.width >> 1);
  const by = inWater ? yb + AFLOAT : foot;
  if (!inWater) lawn(L, at, min(half - 2, (picture.width >> 1) + 5), foot);
  else if (!WATERSIDE.has(kind)) pond(L, at, half - 3, band);
  stand(L, picture, at, by);
  for (const [X, y, w, h, light] of lights) {
    L.lights.push([left + X, by - picture.height + y, w, h, light === 'win' ? 'hall' : light]);
  }
}
