// Where there is room on the far pavement for what the game sets up there: stalls and the notice board. They leave free what makes the
// place: its station's name, its landmark, and whatever else the street's painters have marked as a sight.
import { W } from '../../surface';
import { DSURF } from '../street/tables';
import type { LayoutDistrict, StreetKit } from '../street/types';

export type Choosy = 0 | 1 | 2 | 3 | 4;

export interface Stretch {
  from: number;
  to: number;
}

type Pavement = Pick<StreetKit, 'dis' | 'x0' | 'sights' | 'farX' | 'lm' | 'calm' | 'w21u'>;

const EDGE = 8;
const AIR = 2;
/** Columns of the large thing that only this place has: at the street's near edge it would stand before whatever is sold. */
const OWN_THING = 26;

function without(list: readonly Stretch[], from: number, to: number): Stretch[] {
  return list.flatMap((one) => {
    if (to <= one.from || from >= one.to) return [one];
    return [
      { from: one.from, to: from },
      { from: to, to: one.to },
    ].filter((rest) => rest.to > rest.from);
  });
}

/** Every sight of the street, its landmark among them. */
export const sightsOf = ({ sights, lm: [x, , w] }: Pick<Pavement, 'sights' | 'lm'>): readonly (readonly number[])[] => [
  ...sights,
  [x, x + w],
];

/** Before the station are name board, notice board and taxis; the landmark's district is for the landmark, and water is for the eye. */
function quiet({ k, lm, type, x0, x1 }: LayoutDistrict, { calm }: Pavement, choosy: Choosy): boolean {
  if (choosy < 2) return lm || type === 'water' || DSURF[k] === 'dirt';
  return lm || type === 'station' || (type === 'water' && !calm.some(([from]) => from > x0 && from < x1));
}

/**
 * Stretches that hide no sight: 0 anywhere, 1 not at the landmark, in water or on a farm road, from 2 on only where there is shopping, from 3 on clear
 * of all that stands on the pavement already, and at 4 also of what stands before it.
 */
export function freeStretches(kit: Pavement, choosy: Choosy): Stretch[] {
  let list: Stretch[] = [];
  for (const district of kit.dis) {
    if (choosy && quiet(district, kit, choosy)) continue;
    const { x0, x1 } = district;
    list.push({ from: Math.max(x0 + EDGE, kit.x0 + 12), to: Math.min(x1, W) - EDGE });
  }
  for (const [from, to] of sightsOf(kit)) list = without(list, from - AIR, to + AIR);
  if (choosy > 2) for (const [from, to] of kit.farX) list = without(list, from, to);
  if (choosy === 4) for (const x of Object.values(kit.w21u)) if (x) list = without(list, x - AIR, x + OWN_THING);
  return list;
}
