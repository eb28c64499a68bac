// The great buildings of late days as finished pictures: pagoda, observatory, guest inn, festival stage and cherry row. Each painter
// enters what of it shines at night.
import { hash, round } from '../../../../art/kit';
import { ell, line, P, R } from '../../../../art/pixels';
import { type Lights, lamp } from '../../../../art/station/lights';
import type { Ctx } from '../../../../art/surface';
import { pagoda as storeys } from '../../../town/landmarks/roofs';

/**
 * Coordinates are those of the building's own picture, whose size stands beside the painter in the
 * SPECIALS table, so the drawing has to fit that size. Windows pushed to `wins` use the same
 * coordinates; spPut hands over the picture's left and top when it notes them.
 */
export type SpecialPainter = (x: Ctx, season: string, lights: Lights) => void;

const SNOW = '#f4f8fc';
const STONE = '#8a867c';
const STONE_LIT = '#b0aca0';

export const pagoda: SpecialPainter = (x, season) => {
  R(x, 5, 58, 20, 4, STONE);
  R(x, 5, 58, 20, 1, STONE_LIT);
  storeys(x, 15, 58, 56, '#8a4030', '#4a4a54');
  // Five strips of snow climb nine rows at a time and lose a column on either side, from 18 wide
  // at row 50 to 10 wide at row 14, so they stay centred on column 15.
  if (season === 'winter') for (let i = 0; i < 5; i++) R(x, 6 + i, 50 - 9 * i, 18 - 2 * i, 1, SNOW);
};

export const observatory: SpecialPainter = (x, season, { wins }) => {
  R(x, 2, 26, 22, 8, STONE);
  for (let X = 4; X < 24; X += 5) R(x, X, 27, 1, 7, '#6e6a62');
  R(x, 2, 26, 22, 1, STONE_LIT);
  R(x, 5, 12, 16, 14, '#eceae4');
  R(x, 18, 12, 3, 14, '#c4c6cc');
  for (let y = 0; y <= 8; y++) {
    // The dome's half width follows an ellipse. Dividing by 9 while y ends at 8 keeps the top row
    // from closing: y = 0 gives 8, as wide as the wall below, and y = 8 gives 4, the eight columns
    // that the snow covers.
    const half = round(8 * Math.sqrt(1 - (y / 9) ** 2));
    R(x, 13 - half, 12 - y, 2 * half, 1, y > 6 ? '#c2d0dc' : '#92a4b4');
  }
  R(x, 12, 4, 2, 8, '#1e2634');
  line(x, 13, 7, 20, 1, '#5a626e');
  line(x, 13, 8, 20, 2, '#3a424e');
  R(x, 8, 16, 3, 3, '#4a6a88');
  wins.push([8, 16, 3, 3]);
  R(x, 11, 20, 4, 6, '#6a4a34');
  P(x, 14, 23, '#e0c060');
  if (season === 'winter') R(x, 9, 4, 8, 1, SNOW);
};

type Leaves = readonly [dark: string, middle: string, light: string, speckle: string];
const GREEN: Leaves = ['#3e7a36', '#559a44', '#74b85a', '#96d074'];
/**
 * Summer has no entry and falls back to GREEN. So does winter, but its trees are drawn bare and
 * don't use the colours.
 */
const LEAVES: Readonly<Record<string, Leaves | undefined>> = {
  spring: ['#d87a9c', '#f0a4bc', '#fac8d6', '#fff0f4'],
  autumn: ['#a83a1e', '#d05a28', '#e8843a', '#f8b858'],
};

function bareTree(x: Ctx, X: number): void {
  line(x, X + 1, 18, X - 5, 9, '#6a4a3a');
  line(x, X + 1, 16, X + 7, 8, '#6a4a3a');
  line(x, X + 1, 18, X + 1, 6, '#7a5a46');
  for (const [dx, y] of [
    [-5, 8],
    [0, 5],
    [5, 8],
  ]) {
    R(x, X + dx, y, 3, 1, SNOW);
  }
}

export const cherryRow: SpecialPainter = (x, season) => {
  const snow = season === 'winter';
  const [dark, middle, light, speckle] = LEAVES[season] ?? GREEN;
  R(x, 2, 31, 68, 1, snow ? '#dfe7f0' : '#5a7a3e');
  for (let i = 0; i < 5; i++) {
    const X = 8 + 14 * i;
    R(x, X, 18, 2, 14, '#7a5646');
    R(x, X + 1, 18, 1, 14, '#5a3e34');
    if (snow) {
      bareTree(x, X);
      continue;
    }
    // The last crown keeps inside the picture.
    ell(x, Math.min(X + 1, 63), 13, 8, 7, dark);
    ell(x, X, 11, 7, 6, middle);
    ell(x, X - 2, 9, 4, 3, light);
    // The seeds come from the numbers of tree and speckle alone, so the season changes the
    // speckles' colour but not their places.
    for (let k = 0; k < 6; k++) {
      P(x, X - 5 + Math.floor(12 * hash(3.1 * i + k)), 6 + Math.floor(12 * hash(1.7 * k + 5 * i + 2)), speckle);
    }
  }
};

/** Plaster between dark posts. */
function halfTimbered(x: Ctx, left: number, top: number, w: number, h: number, bay: number): void {
  R(x, left, top, w, h, '#eadfc4');
  R(x, left + w - 2, top, 2, h, '#cfc2a4');
  for (let X = left; X < left + w; X += bay) R(x, X, top, 1, h, '#5a4030');
  // The loop need not land on the right edge, so this post is drawn apart: a wall 46 wide from
  // column 3 with bays of 8 gets posts up to column 43, and this one at 48.
  R(x, left + w - 1, top, 1, h, '#5a4030');
}

function paperWindow(x: Ctx, left: number, top: number, w: number, h: number, wins: Lights['wins']): void {
  R(x, left - 1, top - 1, w + 2, h + 2, '#7a5a40');
  R(x, left, top, w, h, '#fffae6');
  R(x, left + (w >> 1), top, 1, h, '#a07c56');
  R(x, left, top + (h >> 1), w, 1, '#a07c56');
  wins.push([left, top, w, h]);
}

export const guestInn: SpecialPainter = (x, season, lights) => {
  halfTimbered(x, 3, 22, 46, 16, 8);
  R(x, 3, 37, 46, 1, '#6a5040');
  halfTimbered(x, 7, 10, 38, 11, 9);
  for (let i = 0; i < 7; i++) R(x, 11 - i, 2 + i, 30 + 2 * i, 1, i ? (i % 2 ? '#46505e' : '#525c6a') : '#74808e');
  R(x, 4, 9, 44, 1, '#333a46');
  // The lower roof comes after the upper storey because it covers the last two rows of that wall,
  // 19 and 20.
  R(x, 0, 19, 52, 3, '#46505e');
  R(x, 0, 19, 52, 1, '#74808e');
  // The step of 9 equals the upper storey's bay, so each framed window fits between two posts: the
  // first frame spans columns 9 to 15, between the posts at 7 and 16.
  for (let i = 0; i < 4; i++) paperWindow(x, 10 + 9 * i, 12, 5, 6, lights.wins);
  R(x, 21, 27, 10, 11, '#24324e');
  R(x, 25, 31, 1, 7, '#3a4a68');
  R(x, 19, 25, 14, 3, '#8a6242');
  R(x, 19, 25, 14, 1, '#a87c54');
  R(x, 19, 23, 14, 2, '#e8e0cc');
  for (let X = 22; X < 33; X += 4) R(x, X, 23, 1, 2, '#b8ac94');
  R(x, 41, 26, 3, 5, '#d0342c');
  R(x, 42, 25, 1, 1, '#2a2026');
  P(x, 41, 27, '#f08060');
  lamp(lights, 42, 28, 9, '#ffb060');
  paperWindow(x, 6, 27, 6, 5, lights.wins);
  if (season !== 'winter') return;
  R(x, 10, 2, 32, 1, SNOW);
  R(x, 0, 19, 52, 1, SNOW);
};

function drum(x: Ctx): void {
  R(x, 12, 10, 8, 2, '#5a4030');
  ell(x, 16, 8, 4, 3, '#7a2e24');
  ell(x, 16, 8, 3, 2, '#f0e4c8');
  P(x, 16, 8, '#7a2e24');
}

export const festivalStage: SpecialPainter = (x, season, lights) => {
  R(x, 15, 14, 2, 20, '#5a3e2c');
  line(x, 5, 20, 15, 32, '#7a5438');
  line(x, 17, 32, 27, 20, '#7a5438');
  for (const X of [3, 27]) {
    R(x, X, 14, 2, 20, '#9a6c46');
    R(x, X + 1, 14, 1, 20, '#7a5438');
  }
  // One column wide where the posts below have two, so the right one starts at 28 instead of 27 to
  // keep the outer edges in line.
  for (const X of [3, 28]) R(x, X, 3, 1, 9, '#8a5e3e');
  drum(x);
  R(x, 1, 12, 30, 3, '#9a6c46');
  R(x, 1, 12, 30, 1, '#c89464');
  for (let i = 0; 1 + 3 * i < 31; i++) R(x, 1 + 3 * i, 15, 2, 5, i % 2 ? '#f6f2ea' : '#d0342c');
  R(x, 4, 0, 24, 1, '#7a2e28');
  R(x, 1, 1, 30, 2, '#8e382e');
  R(x, 0, 3, 32, 1, '#c0584a');
  for (let i = 0; i < 4; i++) {
    R(x, 4 + 8 * i, 4, 2, 3, '#e8402c');
    P(x, 4 + 8 * i, 5, '#ffb070');
    lamp(lights, 5 + 8 * i, 5, 6, '#ffb060');
  }
  if (season === 'winter') R(x, 1, 0, 30, 1, SNOW);
};
