// Contact sheets of what he brings home: stamps in both sizes and all seasons, postcards with the prints on them, lunch boxes.
import { mk } from '../../app/src/art/kit';
import { R } from '../../app/src/art/pixels';
import type { Surface } from '../../app/src/art/surface';
import { FAMOUS_LOOK } from '../../app/src/data/passenger-looks';
import { SOUV_IDS, VST } from '../../app/src/render/keepsakes/ids';
import { ekibenArt, ekiFood, FOODS } from '../../app/src/render/keepsakes/lunch/box';
import { EKIBEN_IDS } from '../../app/src/render/keepsakes/lunch/recipes';
import { famousArt } from '../../app/src/render/keepsakes/postcards/autograph';
import { postcardArt } from '../../app/src/render/keepsakes/postcards/card';
import { stampArt, stampSmall } from '../../app/src/render/keepsakes/stamps/stamp';
import { SEASON_INK } from '../../app/src/render/keepsakes/stamps/tables';
import type { Sheets } from '../sheet';

/**
 * Draws the keepsakes one by one and labels them with their ids. Postcards and most stamp sheets
 * walk the same list of places, made of the souvenir ids followed by the keys of `VST`. Stamps go
 * through `onPaper`, which sets one or more prints in a row; lunch boxes, foods, postcards and
 * autographs are shown without it.
 */
const places = [...SOUV_IDS, ...Object.keys(VST)];
/**
 * A season is asked for by adding it to the id after a colon, as in `uji:` and the season's name.
 */
const seasons = Object.keys(SEASON_INK);

/** Stamps are ink only, and lie on the album's paper. */
function onPaper(...prints: Surface[]): Surface {
  // Starts at 2 for the left margin and adds two after each print: two prints 20 wide need 46. The
  // loop below moves `x` by the same amounts, so the last print ends two short of the edge.
  const wide = prints.reduce((sum, print) => sum + print.width + 2, 2);
  // Two pixels above and two below the tallest print; shorter ones hang from the same top line.
  const sheet = mk(wide, Math.max(...prints.map((print) => print.height)) + 4);
  const ctx = sheet.getContext();
  R(ctx, 0, 0, wide, sheet.height, '#f4ead4');
  let x = 2;
  for (const print of prints) {
    ctx.drawImage(print, x, 2);
    x += print.width + 2;
  }
  return sheet;
}

export const sheets: Sheets = {
  'lunch-boxes': () => EKIBEN_IDS.map((id) => ({ label: id, picture: ekibenArt(id) })),
  // Each in a main compartment and in a small one.
  foods: () =>
    Object.keys(FOODS).map((kind) => {
      const picture = mk(38, 34);
      const ctx = picture.getContext();
      R(ctx, 0, 0, 38, 34, '#b89060');
      // The three compartments are 21 by 32, 14 by 15 and 11 by 9, so a food can be checked from
      // roomy to very tight. The last number differs for each, too.
      ekiFood(ctx, kind, 1, 1, 21, 32, 5);
      ekiFood(ctx, kind, 23, 1, 14, 15, 6);
      ekiFood(ctx, kind, 23, 18, 11, 9, 7);
      return { label: kind, picture };
    }),
  postcards: () => places.map((id) => ({ label: id, picture: postcardArt(id) })),
  autographs: async () => {
    // Loaded only when this sheet is asked for, and awaited before the first autograph is drawn.
    await import('../../app/src/actors');
    return Object.keys(FAMOUS_LOOK).map((id) => ({ label: id, picture: famousArt(id) }));
  },
  stamps: () => places.map((id) => ({ label: id, picture: onPaper(stampArt(id)) })),
  'stamps-small': () =>
    places.map((id) => ({
      label: id,
      picture: onPaper(stampSmall(id), ...seasons.map((season) => stampSmall(`${id}:${season}`))),
    })),
  'stamps-seasons': () =>
    ['kyoto', 'uji'].flatMap((id) =>
      seasons.map((season) => ({ label: `${id} ${season}`, picture: onPaper(stampArt(`${id}:${season}`)) })),
    ),
};
