// The prints of old towns and of evening streets: Tokyo's gate, Kyoto's lane, Osaka's castle, Nara's deer, the inn and the market.
import { jpDraw } from '../../../art/japanese';
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { bigHall, castle, latTower, pagoda, roofBand, torii } from '../../town/landmarks';
import { deer, passerBy } from './figures';
import { BARK, kasumi, MIST, type Scene, scattered, UK, ukMaple, ukMount, ukSakura, ukSky } from './strokes';

const { floor, round, sin } = Math;

/**
 * The market indexes this directly with 0 to 3, so it needs four entries, or a person there would
 * have no colour; Tokyo goes round the first three.
 */
const COATS = ['#2a3a6a', '#7a3a4a', '#3a5a3a', '#8a6a2a'];
const TILES = '#3e4250';
const GREY_ROOF = '#3a3a44';

function redGate(x: Ctx): void {
  R(x, 58, 40, 48, 32, UK.ver);
  R(x, 64, 46, 36, 26, UK.verD);
  // Brackets carry the roof on the gate.
  R(x, 60, 36, 44, 4, UK.verD);
  for (let X = 62; X < 103; X += 4) R(x, X, 37, 2, 2, '#e8b888');
  // The roof's underside flares upwards: each step of two rows is one column wider on both sides,
  // from 48 columns at row 34 to 54 columns at row 28.
  for (let k = 0; k < 4; k++) R(x, 58 - k, 34 - 2 * k, 48 + 2 * k, 2, k % 2 ? '#3a3e4a' : '#4a4e5a');
  roofBand(x, 82, 21, 9, 38, 60, '#3a3e4a');
  R(x, 50, 30, 64, 3, '#2a2e36');
  // The lantern spans rows 47 to 69, and the two dark bands cover its first and last two rows, so
  // they and the lettering have to follow the oval.
  oval(x, 82, 58, 9, 11, '#c8343e');
  R(x, 74, 47, 16, 2, UK.sumi);
  R(x, 74, 68, 16, 2, UK.sumi);
  jpDraw(x, '雷門', 79, 51, UK.sumi, 7, { vert: true });
}

/**
 * Painted from far to near. The houses hide the tower's foot, the mist lies over the houses, and
 * the street from row 72 runs under the gate and the people, who come last.
 */
export const tokyo: Scene = (x, w, h) => {
  ukSky(x, w, 0.7 * h, '#3a3a6a', '#f0c8a0', 0.1);
  latTower(x, 128, 60, 44);
  // The far town at its foot.
  for (let i = 0; i < 11; i++) R(x, 102 + 5 * i, 58 + floor(5 * hash(1.9 * i)), 5, 14, i % 2 ? '#c89a90' : '#bc8e88');
  kasumi(x, 80, 152, 52, 4, UK.pink);
  pagoda(x, 30, 72, 52, '#7a2a20', GREY_ROOF, 5);
  R(x, 0, 72, w, h - 72, '#b8ac94');
  for (let i = 0; 8 * i < w; i++) R(x, 8 * i, 74 + (i % 2), 7, 1, '#a89c84');
  redGate(x);
  for (let i = 0; i < 6; i++) passerBy(x, 8 + 26 * i, 66, 4, 8, COATS[i % 3]);
};

/** A dark town house behind its lattice. */
function latticeHouse(x: Ctx, left: number): void {
  R(x, left, 56, 40, 20, '#3a2a22');
  for (let X = left; X < left + 40; X += 2) R(x, X, 60, 1, 14, '#5a4030');
  roofBand(x, left + 20, 50, 6, 30, 44, TILES);
}

export const kyoto: Scene = (x, w, h) => {
  ukSky(x, w, 0.7 * h, UK.ai, '#f0e0c8', 0.14);
  ukMount(x, w, 62, 40, 24, 70, '#5a7a5a', '#6a8a6a');
  ukMount(x, w, 62, 130, 18, 50, '#4a6a4a');
  kasumi(x, 0, 70, 44, 4, MIST);
  pagoda(x, 92, 74, 64, '#4a3a30', GREY_ROOF, 5);
  // The trunks go before the houses, so that they seem to rise behind the roofs; the leaves come
  // at the end and lie over both.
  R(x, 23, 44, 2, 10, BARK);
  R(x, 137, 42, 2, 12, BARK);
  latticeHouse(x, 0);
  // Begins at 120 and is 40 wide, so a print of 150 columns shows only its first 30.
  latticeHouse(x, 120);
  R(x, 0, 76, w, h - 76, '#9a9488');
  for (const y of [78, 82, 86]) for (let X = 0; X < w; X += 12) R(x, X, y, 10, 1, '#8a847a');
  ukMaple(x, 24, 40, 30, 3);
  ukMaple(x, 138, 38, 26, 5);
};

export const osaka: Scene = (x, w, h) => {
  ukSky(x, w, 0.66 * h, UK.ai, '#f4e4d0', 0.12);
  kasumi(x, 6, 70, 30, 4, UK.pink);
  castle(x, 80, 60, 46, '#f4f0e6', '#3e8e7e', '#d4af37', '#8a8478');
  R(x, 0, 60, w, 6, '#7a8a6a');
  R(x, 0, 66, w, h - 66, UK.aiL);
  // Ripples start two rows below the moat's edge at 66, which keeps the shoreline even.
  scattered(30, [1.9, 4.4], [w, 68, 18], (X, y) => R(x, X, y, 5, 1, '#8aaac8'));
  R(x, 16, 56, 2, 8, BARK);
  R(x, 140, 54, 2, 10, BARK);
  ukSakura(x, 18, 50, 34, 2);
  ukSakura(x, 142, 48, 34, 4);
};

export const nara: Scene = (x, w, h) => {
  ukSky(x, w, 0.7 * h, UK.ai, '#f0e4cc', 0.14);
  ukMount(x, w, 56, 120, 22, 60, '#6a8a5a', '#7a9a6a');
  kasumi(x, 10, 90, 36, 4, MIST);
  bigHall(x, 60, 66, 70);
  pagoda(x, 132, 66, 44, '#5a3a2a', GREY_ROOF, 5);
  // The grass starts in the row that the hall and the pagoda are given as their foot, and goes
  // over the distant hills' lower end; the deer have to come after it.
  R(x, 0, 66, w, h - 66, '#9aaa6a');
  scattered(50, [1.3, 2.9], [w, 68, 20], (X, y) => P(x, X, y, '#8a9a5a'));
  deer(x, 18, 76);
  deer(x, 62, 72);
  deer(x, 106, 76);
};

function inn(x: Ctx): void {
  R(x, 50, 52, 60, 22, '#5a3e28');
  for (let X = 53; X <= 107; X += 6) R(x, X, 56, 4, 6, '#f4e8c8');
  roofBand(x, 80, 42, 10, 40, 70, TILES);
  R(x, 74, 64, 12, 10, '#2a3a6a');
  R(x, 74, 64, 12, 3, '#f4efe2');
}

/**
 * Each of the four plumes climbs from row 72 to row 72 - 39 = 33, swaying and drifting to the
 * right while it grows wider and fainter: the alpha falls from 0.75 to about 0.05, the half width
 * rises from 2 to 5. It changes the context's alpha at each puff, so the reset at the end is
 * needed.
 */
function steam(x: Ctx): void {
  for (let i = 0; i < 4; i++) {
    for (let k = 0; k < 14; k++) {
      x.globalAlpha = 0.75 * (1 - k / 14);
      const X = 30 + 32 * i + round(3 * sin(0.5 * k + i) + 0.4 * k);
      oval(x, X, 72 - 3 * k, 2 + floor(k / 4), 1, '#f4f2ec');
    }
  }
  x.globalAlpha = 1;
}

export const onsen: Scene = (x, w, h) => {
  ukSky(x, w, 0.6 * h, UK.ai, '#f0e2c8', 0.14);
  ukMount(x, w, 70, 30, 46, 50, '#4a6a4a', '#5a7a5a');
  ukMount(x, w, 70, 130, 40, 50, '#3e5a3a', '#4e6a4a');
  ukMaple(x, 24, 40, 26, 6);
  ukMaple(x, 132, 44, 24, 8);
  inn(x);
  R(x, 0, 74, w, h - 74, '#7a8a9a');
  scattered(20, [3.1, 1.9], [w, 76, 10], (X, y) => R(x, X, y, 6, 1, '#a8b8c8'));
  // Last, because the steam is see-through and has to lie over the inn and the mountains.
  steam(x);
};

function shops(x: Ctx, left: number, noren: string): void {
  R(x, left, 40, 48, 34, '#5a3e28');
  roofBand(x, left + 24, 32, 8, 40, 54, TILES);
  // The condition fits whole windows only: they begin 4, 14, 24 and 34 columns from the left, and
  // a fifth at 44 would end at 51, beyond the wall's 48.
  for (let X = left + 4; X + 7 <= left + 48; X += 10) {
    R(x, X, 50, 7, 10, '#f4e0b0');
    R(x, X, 46, 7, 3, noren);
  }
}

export const market: Scene = (x, w, h) => {
  ukSky(x, w, 0.6 * h, '#3a3a6a', '#f0b890', 0.1);
  ukMount(x, w, 48, 80, 20, 90, '#5a5a7a');
  // The lane must lie before the gate stands on it.
  R(x, 0, 66, w, 8, '#a89c84');
  torii(x, 80, 66, 30, 28, UK.ver, UK.sumi);
  shops(x, 0, '#7a2a2a');
  shops(x, 112, '#2a3a6a');
  for (let X = 0; X < w; X++) P(x, X, 29 + round(2 * sin(0.17 * X)), UK.sumi);
  for (let i = 0; i < 9; i++) {
    const [X, y] = [10 + 18 * i, 30 + round(2 * sin(0.9 * i))];
    R(x, X - 2, y, 5, 6, i % 2 ? '#f4ead8' : '#d8402a');
    R(x, X - 1, y - 1, 3, 1, UK.sumi);
  }
  R(x, 0, 74, w, h - 74, '#a89c84');
  // Their coats begin at row 66 and end in row 74, the first of the lower lane, which therefore
  // has to be painted before them.
  for (let i = 0; i < 4; i++) passerBy(x, 20 + 36 * i, 66, 4, 9, COATS[i]);
};
