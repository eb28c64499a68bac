// The proportions of the four bodies, and the looks of the station's own passengers.
import type { BodyId, BodyRow, Look } from '../look';

/**
 * Fills in what the bodies have in common; a body that differs spreads the result and overrides
 * single members, as the elder's stoop and the child's seat do.
 */
const body = (leg: number, torso: number, hh: number, tw: number, lw: number, arm: number, v: number): BodyRow => ({
  leg,
  torso,
  hw: 7,
  hh,
  tw,
  lw,
  arm,
  v,
  seat: 4,
  fN: 0,
  fF: -2,
  stoop: 0,
});

/**
 * Leg, torso and head add up to 22 for an adult, 20 for teen and elder and 18 for a child, whose
 * head is the tallest of all. Specs refer to these very rows, so changing one at run time would
 * change everybody with that body.
 */
export const PBODY: Record<BodyId, BodyRow> = {
  adult: body(8, 7, 7, 7, 3, 7, 2),
  teen: body(7, 6, 7, 6, 2, 6, 2),
  elder: { ...body(7, 6, 7, 7, 3, 6, 1), stoop: 2 },
  child: { ...body(5, 5, 8, 6, 2, 4, 1), seat: 3 },
};

const look = (body: BodyId, hair: string, outfit: string, color: string, acc: string): Look => ({
  body,
  hair,
  outfit,
  color,
  acc,
});

/** As in their portraits. */
const BLACK = { hairColor: '#22202e' };

/**
 * The keys are ids that resolveLook accepts as they stand, and it looks here before it tries a
 * crowd id.
 */
export const LOCAL_LOOKS = {
  granny: look('elder', 'bun', 'kimono', 'plum', 'cane'),
  student: { ...look('teen', 'long', 'school', 'red', 'bag'), ...BLACK },
  salaryman: { ...look('adult', 'short', 'suit', 'navy', 'bag+glasses'), ...BLACK },
  traveler: look('adult', 'hat', 'jacket', 'orange', 'backpack+camera'),
  foxlady: look('adult', 'bun', 'kimono', 'crimson', 'fan+foxmask'),
  stationmaster: look('adult', 'ekiin', 'suit', 'navy', ''),
  vendor: look('adult', 'hachimaki', 'apron', 'indigo', ''),
  kid_balloon: look('child', 'pigtails', 'jacket', 'yellow', 'balloon'),
  kid_net: look('child', 'hat', 'jacket', 'sky', 'net'),
  granny_cart: look('elder', 'bun', 'cardigan', 'plum', 'cart'),
  yukata_girl: look('teen', 'bun', 'yukata', 'pink', 'kingyo'),
};
