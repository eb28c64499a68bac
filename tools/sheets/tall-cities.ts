// Contact sheets of the full window's cities: their still layers as painted, street and landmark.
import { R } from '../../app/src/art/pixels';
import type { SeasonId } from '../../app/src/art/sky';
import { Surface } from '../../app/src/art/surface';
import { CITY_IDS } from '../../app/src/render/town/tall/cities/builders';
import { paintCity } from '../../app/src/render/town/tall/kit';
import type { SheetItem, Sheets } from '../sheet';

function still(id: string, season: SeasonId, lm: boolean): SheetItem {
  const slices = paintCity({ id, season, lm });
  // The first slice runs before the clock is used, so the time on the label covers the later
  // slices only.
  let step = slices.next();
  let longest = 0;
  // The generator hands over the finished kit as its return value, which can be read only once
  // `done` is true.
  while (!step.done) {
    const began = performance.now();
    step = slices.next();
    longest = Math.max(longest, performance.now() - began);
  }
  const kit = step.value;
  // The left half shows the painted layers, the right half the lights alone on a dark ground.
  const picture = new Surface(360, 320);
  const x = picture.getContext();
  R(x, 0, 0, 180, 320, '#a8cce0');
  // A band holds its top and bottom rows; a city without sea or canal skips it. Water goes down
  // first, so the street covers it.
  for (const band of [kit.sea, kit.canal]) if (band) R(x, 0, band[0], 180, band[1] - band[0], '#4a7aa0');
  x.drawImage(kit.back, 0, 0);
  x.drawImage(kit.front, 0, 0);
  R(x, 180, 0, 180, 320, '#101018');
  x.drawImage(kit.em, 180, 0);
  return { label: `${id} ${season}${lm ? ' near' : ''} ${Math.round(longest)} ms`, picture };
}

/**
 * Returns a function, so nothing is painted until the sheet is asked for.
 */
const all = (season: SeasonId) => () => CITY_IDS.flatMap((id) => [still(id, season, false), still(id, season, true)]);

export const sheets: Sheets = {
  'tall-cities': all('autumn'),
  'tall-cities-winter': all('winter'),
};
