// The ground before the tall station: the raked garden with lines and stones, and all that can be bought for the robot's home.
import { Surface } from '../../app/src/art/surface';
import type { SheetItem, Sheets } from '../sheet';
import { sheets as station, tallPicture } from './tall-station';

/**
 * Cuts the ground out of the tall station's picture, season by season. The garden comes bare, then
 * raked, then raked and active; the home comes with its upgrades switched on together, and once
 * more at night. Both sheets first run the station's 'tall-open' sheet for its loading and drop
 * the pictures it returns.
 */
const SEASONS = ['spring', 'rainy', 'summer', 'autumn', 'winter'];
const IDS = ['sakura', 'lanterns', 'cat', 'ekiben', 'temizuya', 'moss', 'wisteria', 'sign'];
/**
 * Gives one flag for each upgrade, such as `home_cat: true`.
 */
const home = Object.fromEntries(IDS.map((id) => [`home_${id}`, true]));

/**
 * Forty points, three pixels apart, from x 24 to 141. With y 240, point 0 lies at 240 and point 6
 * at 245, since sin(1.5) is almost 1.
 */
const wave = (y: number) =>
  Array.from({ length: 40 }, (_, i) => ({ x: 24 + 3 * i, y: Math.round(y + 5 * Math.sin(i / 4)) }));
const garden = {
  lines: [
    wave(240),
    [
      { x: 40, y: 232 },
      { x: 100, y: 268 },
    ],
  ],
  stones: [0, 1, 2].map((kind) => ({ x: 60 + 30 * kind, y: 242 + 6 * kind, kind })),
  active: false,
};

/**
 * Drawing at `-top` moves the wanted rows up to the edge: top 220 with height 70 shows rows 220 to
 * 289.
 */
function part(wish: object, top: number, h: number): Surface {
  const picture = new Surface(180, h);
  picture.getContext().drawImage(tallPicture(wish), 0, -top);
  return picture;
}
/**
 * The wish is spread last, so a season inside it would win over the one in the label.
 */
const each = (wish: object, top: number, h: number): SheetItem[] =>
  SEASONS.map((season) => ({ label: season, picture: part({ season, ...wish }, top, h) }));

const loaded = () => station['tall-open']();

export const sheets: Sheets = {
  'garden-seasons': async () => {
    await loaded();
    return [
      ...each({}, 220, 70),
      ...each({ garden }, 220, 70),
      ...each({ garden: { ...garden, active: true } }, 220, 70),
    ];
  },
  'home-upgrades': async () => {
    await loaded();
    return [...each({ home }, 100, 190), { label: 'night', picture: part({ home, hour: 21 }, 100, 190) }];
  },
};
