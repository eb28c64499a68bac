// The fields in the full window as one frame draws them: seasons, hours and weather, with the robot on the farm path.
import type { SheetItem, Sheets } from '../sheet';
import { ROBOT, sheets as station, tallPicture } from './tall-station';

const robot = { ...ROBOT, x: 90, y: 230, anim: 'walk' };
const PICKUPS = ['herb', 'part', 'stone', 'wood', 'firefly'].map((kind, i) => ({ kind, x: 24 + 30 * i, y: 236 }));

function each(field: string, values: readonly (string | number)[], more: object = {}): SheetItem[] {
  return values.map((value) => ({
    label: String(value),
    picture: tallPicture({ scene: 'fields', robot, pickups: PICKUPS, ...more, [field]: value }),
  }));
}

/** The station's sheets load the renderer's rooms. */
const loaded = () => station['tall-open']();

export const sheets: Sheets = {
  'fields-seasons': async () => {
    await loaded();
    return each('season', ['spring', 'rainy', 'summer', 'autumn', 'winter']);
  },
  'fields-hours': async () => {
    await loaded();
    return each('hour', [5, 6.5, 17.5, 18.5, 19.5, 23], { season: 'spring' });
  },
  'fields-weather': async () => {
    await loaded();
    return each('weather', ['rain', 'fog', 'snow', 'cloudy'], { season: 'autumn' });
  },
};
