// Portraits: every painted bust, its dark shape, the robot in what he wears, and people by their looks.
import '../../app/src/art/index';
import { mk } from '../../app/src/art/kit';
import { randomLook } from '../../app/src/art/looks';
import type { Surface } from '../../app/src/art/surface';
import { lookPortrait } from '../../app/src/render/portrait/look-bust';
import { robot } from '../../app/src/render/portrait/robot';
import { PORTRAIT, portrait } from '../../app/src/render/portrait/service';
import type { SheetItem, Sheets } from '../sheet';

/**
 * Makes a 48 by 48 surface, lets the given painter draw on it and returns it. Busts, the dressed
 * robot and the random looks go through here, each with its own painter; the dark shapes do not,
 * because `portrait` hands back a finished picture.
 */
function painted(paint: (ctx: ReturnType<Surface['getContext']>) => void): Surface {
  const picture = mk(48, 48);
  paint(picture.getContext());
  return picture;
}

/**
 * Slot and item, worn one at a time: the first row becomes `{ head: 'straw_hat' }`.
 */
const WORN = [
  ['head', 'straw_hat'],
  ['head', 'onsen_towel'],
  ['head', 'deer_headband'],
  ['head', 'neon_antenna'],
  ['head', 'fox_mask'],
  ['neck', 'red_scarf'],
  ['neck', 'furoshiki'],
  ['back', 'happi'],
  ['badge', 'momiji_pin'],
  ['badge', 'ajisai'],
  ['badge', 'gold_leaf'],
];
/**
 * Taken from the table itself, so a newly added portrait appears in both bust sheets without a
 * change here.
 */
const ids = Object.keys(PORTRAIT);

export const sheets: Sheets = {
  // The `!` holds because the ids are the table's own keys.
  busts: () => ids.map((id): SheetItem => ({ label: id, picture: painted(PORTRAIT[id]!) })),
  'bust-shapes': () =>
    ids.map((id): SheetItem => ({ label: id, picture: portrait(id, null, { silhouette: true }) as Surface })),
  'robot-busts': () =>
    WORN.map(([slot, id]): SheetItem => ({ label: id, picture: painted((ctx) => robot(ctx, { [slot]: id })) })),
  'look-busts': () =>
    Array.from({ length: 40 }, (_, i): SheetItem => {
      // Looks are picked by the numbers 0 to 39; the label keeps only the first twelve characters
      // of body, hair and outfit.
      const look = randomLook(i);
      const label = `${look.body} ${look.hair} ${look.outfit}`;
      return { label: label.slice(0, 12), picture: painted((ctx) => lookPortrait(ctx, look)) };
    }),
};
