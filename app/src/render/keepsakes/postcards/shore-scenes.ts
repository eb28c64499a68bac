// The prints of villages by the water: boat houses, the island with its tower, the castle's moat and the ferry pier.
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { castle, pagoda, roofBand, torii } from '../../town/landmarks';
import { deer } from './figures';
import {
  BARK,
  kasumi,
  mapleBough,
  ridge,
  type Scene,
  scattered,
  UK,
  ukMount,
  ukPine,
  ukSakura,
  ukSky,
  ukWaves,
} from './strokes';

const { round } = Math;
const HULL = '#e8dcc0';

/**
 * Needs the sea painted first, since the boat in rows 57 to 59 and the shade below it lie on the
 * water from row 56. The shade is see-through so that the crests still show, and the alpha must go
 * back to 1 for whatever is painted next.
 */
function boatHouse(x: Ctx, left: number): void {
  R(x, left, 46, 22, 14, '#6a5040');
  for (let X = left + 2; X < left + 22; X += 3) R(x, X, 46, 1, 14, '#5a4030');
  R(x, left + 3, 49, 6, 3, HULL);
  R(x, left + 13, 49, 6, 3, HULL);
  roofBand(x, left + 11, 38, 8, 4, 26, '#4a5a6a');
  R(x, left + 4, 57, 14, 3, UK.sumi);
  R(x, left + 6, 58, 10, 2, HULL);
  x.globalAlpha = 0.4;
  R(x, left, 60, 22, 6, '#2a3a4a');
  x.globalAlpha = 1;
}

export const ine: Scene = (x, w, h) => {
  ukSky(x, w, 0.5 * h, UK.ai, '#f0e6d0', 0.14);
  ukMount(x, w, 40, 110, 22, 70, '#3e5a4a', '#4e6a5a');
  ukMount(x, w, 40, 20, 14, 40, '#4e6a5a');
  ukWaves(x, w, 56, h);
  // Houses 22 wide stand 25 apart, which leaves gaps of three columns. The last begins at 6 + 125
  // = 131 and would end at 152, so the edge of a print 150 wide cuts it.
  for (let i = 0; i < 6; i++) boatHouse(x, 6 + 25 * i);
  R(x, 100, 74, 20, 3, HULL);
  R(x, 104, 70, 1, 4, UK.sumi);
  // Each mark is a V five columns wide, its tip one row below (X, y).
  for (let i = 0; i < 3; i++) {
    const [X, y] = [20 + 40 * i, 10 + 3 * i];
    for (const [dx, dy] of [
      [-2, -1],
      [-1, 0],
      [0, 1],
      [1, 0],
      [2, -1],
    ])
      P(x, X + dx, y + dy, UK.sumi);
  }
};

function island(x: Ctx, w: number): void {
  // Only what stands above the water.
  x.save();
  // Without the clip the larger oval, centred on row 54 with a radius of 14, would reach down to
  // about row 68 and hide the waves. The restore has to come before the pagoda and the bridge, or
  // they would be cut as well.
  x.beginPath();
  x.rect(0, 0, w, 57);
  x.clip();
  oval(x, 110, 54, 34, 14, UK.green);
  oval(x, 110, 50, 26, 10, '#4e6a44');
  R(x, 76, 52, 70, 4, UK.green);
  x.restore();
  pagoda(x, 98, 44, 10, UK.ver, '#3a3a44', 2);
  R(x, 112, 22, 4, 26, '#e8e8ec');
  R(x, 109, 20, 10, 3, '#c8ccd4');
  R(x, 112, 18, 4, 2, '#e8402a');
}

export const enoshima: Scene = (x, w, h) => {
  ukSky(x, w, 0.55 * h, UK.ai, '#f4e2c8', 0.12);
  ukMount(x, w, 48, 30, 24, 34, '#7a8aaa', '#8a9aba');
  // These columns lie at most 8 from the peak, well inside its half width of 34, so ridge can't
  // give null here.
  for (let X = 22; X <= 37; X++) R(x, X, ridge(X, 48, 30, 24, 34)!, 1, 4, UK.snow);
  ukWaves(x, w, 48, h);
  island(x, w);
  // The deck climbs four rows on its way, from row 60 at the left edge to 60 - round(0.05 * 81) =
  // 56, and overlaps the island, whose shore begins at column 76.
  for (let X = 0; X < 82; X++) {
    const y = 60 - round(0.05 * X);
    if (X % 8 === 0) R(x, X, y + 2, 1, 6, '#8a8478');
    R(x, X, y, 1, 2, '#c8c0b0');
  }
  ukPine(x, 14, 88, 24, 1);
};

export const odawara: Scene = (x, w, h) => {
  ukSky(x, w, 0.66 * h, UK.ai, '#f4e4d0', 0.12);
  kasumi(x, 90, 150, 26, 4, UK.pink);
  castle(x, 76, 58, 44, '#f4f0e6', '#3a4650', '#d4af37', '#8a8478');
  R(x, 0, 58, w, 6, '#6a8a5a');
  R(x, 0, 64, w, h - 64, UK.aiL);
  scattered(26, [1.9, 4.4], [w, 66, 20], (X, y) => R(x, X, y, 5, 1, '#8aaac8'));
  ukPine(x, 20, 62, 22, 1);
  ukPine(x, 136, 62, 22, -1);
  // The trunks go before the blossom, which then hides their tops.
  R(x, 45, 54, 2, 8, BARK);
  R(x, 111, 52, 2, 10, BARK);
  ukSakura(x, 46, 50, 26, 3);
  ukSakura(x, 112, 48, 26, 6);
};

function ferry(x: Ctx): void {
  R(x, 46, 56, 16, 4, '#e8e8ec');
  R(x, 48, 57, 3, 2, UK.sea);
  R(x, 54, 57, 3, 2, UK.sea);
  R(x, 40, 60, 30, 4, '#f4f0e6');
  R(x, 40, 64, 30, 1, '#2a3a6a');
}

export const miyajimaTown: Scene = (x, w, h) => {
  ukSky(x, w, 0.55 * h, UK.ai, '#f4dcc0', 0.12);
  ukMount(x, w, 48, 100, 28, 60, '#4a6a5a', '#5a7a6a');
  ukMount(x, w, 48, 20, 12, 40, '#5a7a6a');
  ukWaves(x, w, 48, h);
  torii(x, 112, 62, 12, 14, UK.ver, UK.sumi);
  ferry(x);
  R(x, 0, 74, 60, h - 74, '#a89a7a');
  for (let X = 0; X < 60; X += 6) R(x, X, 74, 1, h - 74, '#8a7a5a');
  // The legs end in row 66 + 7 = 73, right above the pier's first row, 74.
  deer(x, 18, 66);
  mapleBough(x, 140, 8, 30, 12);
  mapleBough(x, 14, 10, 20, 2);
};
