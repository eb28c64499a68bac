// Contact sheets of the towns' small people and of their market stalls.
import { CITY_GOODS, GOODS5, stall, TF5, townsfolk, townsfolk5, VSTALL } from '../../app/src/art/market';
import { Surface } from '../../app/src/art/surface';
import type { Sheets } from '../sheet';

/**
 * Builds strips of small market pictures, one strip to a town's stalls or to a person's frames.
 * The sheet functions ask the art module for single pictures, and this helper copies them left to
 * right, aligned at the top, with two pixels after each: three pictures 10 wide give a strip of
 * 36, with copies at 0, 12 and 24. It needs at least one picture, as the height is their maximum.
 */
function row(pictures: readonly Surface[]): Surface {
  const w = pictures.reduce((sum, p) => sum + p.width + 2, 0);
  const all = new Surface(w, Math.max(...pictures.map((p) => p.height)));
  let x = 0;
  for (const picture of pictures) {
    all.getContext().drawImage(picture, x, 0);
    x += picture.width + 2;
  }
  return all;
}
const upTo = (n: number) => Array.from({ length: n }, (_, i) => i);

export const sheets: Sheets = {
  stalls: () => [
    ...['market', 'harbor', 'onsen', ...Object.keys(CITY_GOODS), ...Object.keys(VSTALL)].map((town) => ({
      label: town,
      picture: row(['food', 'fish', 'crafts', 'tea', 'herbs', 'parts'].map((kind, i) => stall(kind, town, i))),
    })),
    ...GOODS5.map((id, i) => ({ label: id, picture: stall(id, 'kanazawa', i) })),
  ],
  // In the second group the label comes from the entry's first and fifth fields, while the person
  // drawn is chosen by city and position v, so label and picture agree only while both follow the
  // order of TF5.
  townsfolk: () => [
    ...upTo(8).map((v) => ({ label: `old ${v}`, picture: row(upTo(4).map((f) => townsfolk(v, f))) })),
    ...Object.entries(TF5).flatMap(([city, people]) =>
      people.map(([style, , , , extra], v) => ({
        label: `${city} ${style} ${extra}`,
        picture: row(upTo(10).map((f) => townsfolk5(city, v, f))),
      })),
    ),
  ],
};
