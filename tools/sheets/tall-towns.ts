// Every town of the full window as one frame draws it: street and landmark, at noon and at night, with its people. Each must be
// recognisable without its sign.
import { inRooms } from '../sheet-rooms';
import { ROBOT, tallPicture } from './tall-station';

const CITIES = ['kanazawa', 'tokyo', 'kamakura', 'hakone', 'kyoto', 'osaka', 'nara', 'hiroshima'];
const PLACES = ['market', 'harbor', 'onsen', ...CITIES];
const STALLS = ['food', 'fish', 'crafts', 'tea'].map((kind, i) => ({ id: `s${i}`, kind }));

const town = (id: string, landmark: boolean) => ({
  scene: 'town',
  town: { id, stalls: STALLS, crowd: 0.8, landmark, walkers: [] },
  robot: { ...ROBOT, x: 50, y: 252, anim: 'trade' },
  walk: landmark ? { spot: 'landmark', passenger: 'student', photo: false } : null,
});

/** The first towns have no landmark of their own in this window. */
const views =
  (season: string, hours: readonly number[], wish: object = {}) =>
  () =>
    PLACES.flatMap((id) =>
      (CITIES.includes(id) ? [false, true] : [false]).flatMap((near) =>
        hours.map((hour) => ({
          label: `${id}${near ? ' near' : ''} ${hour}`,
          picture: tallPicture({ ...town(id, near), season, hour, t: 31, ...wish }),
        })),
      ),
    );

const families = {
  'tall-towns': views('autumn', [12, 21]),
  'tall-towns-winter': views('winter', [12, 21]),
  'tall-towns-rain': views('summer', [18.6], { weather: 'rain' }),
};

export const sheets = inRooms(families);
