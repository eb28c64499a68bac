// The thirty things of the robot's pack as small pictures with an outline, so that they read on any ground.
import { get } from '../kit';
import { P, R } from '../pixels';
import type { Ctx, Surface } from '../surface';
import { MADE } from './made';
import { RECEIVED, type Thing } from './received';

/** The painters of all that fits into his pack. */
export const ITEM14: Readonly<Record<string, Thing>> = { ...RECEIVED, ...MADE };
const SIZE = 10;

/** Whatever has no picture of its own comes wrapped. */
const parcel: Thing = (x) => {
  R(x, 1, 3, 8, 7, '#7a5ab0');
  R(x, 1, 3, 8, 1, '#a084d0');
  R(x, 4, 3, 2, 7, '#e8c050');
  R(x, 1, 6, 8, 1, '#e8c050');
  R(x, 3, 1, 4, 2, '#f4d878');
  P(x, 4, 2, '#c89a30');
};

/** Around all that is painted, one pixel wide. */
function outline(x: Ctx): void {
  const painted = x.getImageData(0, 0, SIZE, SIZE).data;
  const solid = (c: number, r: number) =>
    c >= 0 && r >= 0 && c < SIZE && r < SIZE && painted[4 * (r * SIZE + c) + 3] > 0;
  for (let r = 0; r < SIZE; r++) {
    for (let c = 0; c < SIZE; c++) {
      if (solid(c, r) || !(solid(c - 1, r) || solid(c + 1, r) || solid(c, r - 1) || solid(c, r + 1))) continue;
      P(x, c, r, `rgba(34,24,30,${200 / 255})`);
    }
  }
}

export const itemSpr = (id: string): Surface =>
  get(`it14|${id}`, SIZE, SIZE, (x) => {
    const paint = Object.hasOwn(ITEM14, id) ? ITEM14[id] : parcel;
    paint(x);
    outline(x);
  });
