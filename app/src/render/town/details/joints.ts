// The joints of villages: a field path with its wayside hut, and a mountain stream that runs into a culvert under the street.
import { line, P, R } from '../../../art/pixels';
import { jizo } from '../../../art/station';
import type { Ctx, Surface } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { lighter } from '../../scenery/shades';
import { roofBand } from '../landmarks';
import type { JointPainter } from '../street/types';
import { beforeHouses } from './lit';

/** No light shines through who stands before it. */
function unlitBy({ px, width, height }: Surface, em: Ctx, X: number, Y: number): void {
  // Pixels are stored row by row: in a sprite 8 wide, number 19 is column 3 of row 2. Transparent
  // ones leave the glow as it is.
  for (let i = 0; i < width * height; i++) {
    if (px[i] !== 0) em.clearRect(X + (i % width), Y + Math.floor(i / width), 1, 1);
  }
}

const path: JointPainter = (kit, X, _style, { road0, D }) => {
  const { fx, gx } = kit;
  const foot = 200 + D - 1;
  beforeHouses(kit, X - 14, X + 11, () => {
    R(fx, X - 9, 182, 14, 12, '#6a4a32');
    roofBand(fx, X - 2, 178, 4, 10, 18, '#4a4a54');
    // The glow has to be laid before unlitBy cuts the figure out of it, and the cut needs the same
    // corner as drawImage, or the dark shape would slip off the statue.
    R(kit.emx, X - 7, 184, 10, 8, '#ffd090');
    fx.drawImage(jizo(), X - 6, 186);
    unlitBy(jizo(), kit.emx, X - 6, 186);
    R(fx, X + 7, 184, 3, 16, '#9a968c');
    P(fx, X + 8, 186, '#5a564e');
    P(fx, X + 8, 189, '#5a564e');
  });
  kit.lights.push([X - 2, 188, 6, '#ffc870']);
  R(fx, X - 12, road0, 24, 2, '#5a7a8a');
  R(fx, X - 10, road0 - 1, 20, 1, '#a8a49a');
  R(gx, X - 6, foot - 3, 12, 3, '#8a867c');
  R(gx, X - 6, foot - 3, 12, 1, '#a8a49a');
};

const stream: JointPainter = (kit, X, _style, { D }) => {
  const { fx, gx, Sn } = kit;
  const foot = 200 + D - 1;
  const water = Sn.snow ? '#6a8aa0' : '#4a7a98';
  const ripple = lighter(water, 0.3);
  beforeHouses(kit, X - 12, X + 12, () => {
    for (let y = 186; y < 200; y++) {
      // The water widens as it comes nearer: half is 2 at row 186 and 7 at row 199, which meets
      // the 14 columns of the culvert's mouth below.
      const half = Math.round(2 + 0.35 * (y - 186));
      // Every third row is a ripple; adding X shifts the pattern from one stream to another.
      R(fx, X - half, y, 2 * half, 1, (y + X) % 3 ? water : ripple);
      oval(fx, X - half - 2, y, 1, 1, '#7a766c');
      oval(fx, X + half + 1, y, 1, 1, '#8a867c');
    }
    // Five stones, four columns apart and alternately on rows 199 and 198, lie over the water's
    // last rows.
    for (let j = 0; j < 5; j++) oval(fx, X - 9 + 4 * j, 199 - (j % 2), 2, 1, '#9a968c');
  });
  R(fx, X - 7, 200, 14, 2, '#2a3036');
  R(fx, X - 6, 200, 12, 1, '#1a2026');
  R(fx, X - 9, 202, 18, 1, '#8a867c');
  kit.water.push([X, 186, 14]);
  for (const post of [X - 10, X + 8]) R(gx, post, foot - 6, 2, 6, '#8a867c');
  R(gx, X - 10, foot - 6, 20, 1, '#a8a49a');
  // The roots stand one column apart and the tips two, so the blades fan out.
  for (let j = 0; j < 4; j++) line(gx, X - 14 + j, foot, X - 16 + 2 * j, foot - 6, Sn.snow ? '#c8d4e0' : '#4e7a3e');
};

export const villageJoints = { path, stream };
