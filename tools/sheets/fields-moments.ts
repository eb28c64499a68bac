// The rare moments of the weather over station and fields, at full strength.
import type { SheetItem, Sheets } from '../sheet';
import { sheets as station, tallPicture } from './tall-station';

/**
 * Draws the seven moments first over the station and then over the fields, fourteen tall pictures
 * in all. Each row of the table gives the moment's id with a season and hour to show it in.
 */
const robot = { x: 112, y: 172, z: 0.5, dir: 1, anim: 'idle', mood: 0.3, arms: 'none', legs: 'none', rust: 0.2 };
const MOMENTS: readonly [id: string, season: string, hour: number][] = [
  ['mistrays', 'autumn', 7],
  ['firstsnow', 'winter', 12],
  ['meteors', 'summer', 22],
  ['redsun', 'autumn', 18],
  ['frost', 'winter', 9],
  ['petals', 'spring', 13],
  ['fireflies', 'rainy', 20.5],
];

export const sheets: Sheets = {
  'weather-moments': async () => {
    // Awaited for the loading it does; its pictures are dropped.
    await station['tall-open']();
    const scenes = ['station', 'fields'].flatMap((scene) =>
      MOMENTS.map(([id, season, hour]): SheetItem => {
        // A copy, so the shared robot keeps y 172 for the station; in the fields he stands at 230.
        const him = { ...robot, y: scene === 'fields' ? 230 : robot.y };
        const wish = { scene, season, hour, t: 40, robot: him, wx21: { id, t: 60, k: 1 } };
        return { label: id, picture: tallPicture(wish) };
      }),
    );
    return scenes;
  },
};
