// The booths of the eight cities: back wall and roof, and what is built around the counter.
import { ell, P, R } from '../pixels';
import type { Ctx } from '../surface';
import { chochin, STALL_W, tiles } from './stall-parts';

/**
 * Couples a flat wall colour with a painter that returns nothing and works only by drawing on the
 * surface handed to it, so the order of the calls inside each `roof` decides what stays visible.
 */
interface CityBooth {
  wall: string;
  roof(x: Ctx): void;
}

/**
 * Takes a start row and a length, unlike the `string` in goods.ts, which starts at row 13 and
 * takes the row to stop above. Here `string(x, X, 9, 2)` covers rows 9 and 10.
 */
const string = (x: Ctx, X: number, y0: number, n: number) => R(x, X, y0, 1, n, '#c8b890');

/** The booth of each of the eight cities. */
export const ST5: Readonly<Record<string, CityBooth>> = {
  tokyo: {
    wall: '#4a3a32',
    roof(x) {
      tiles(x, 5, 1, '#5a6070', '#6e7684', '#3a3e4a');
      R(x, 0, 7, STALL_W, 1, '#5a6070');
      // Panels are 6 wide at a pitch of 7, which leaves one open column between them: 7-12, 14-19,
      // 21-26, 28-33. The pale mark starts 2 columns in, so it sits in the middle of its panel.
      for (let i = 0; i < 4; i++) {
        R(x, 7 + 7 * i, 9, 6, 5, '#2a3a6a');
        R(x, 9 + 7 * i, 10, 2, 2, '#f4f0e6');
      }
      // The two columns lie just outside the panels above, at 3-5 and 34-36. The dark band comes
      // second because it lies within the red.
      for (const X of [3, 34]) {
        R(x, X, 9, 3, 12, '#c8102e');
        R(x, X, 13, 3, 2, '#8a0a1e');
      }
    },
  },
  kyoto: {
    wall: '#3b2f2a',
    roof(x) {
      tiles(x, 6, 2, '#4a4a52', '#5e5e68', '#2a2226');
      for (let i = 0; i < 3; i++) {
        const X = 5 + 10 * i;
        R(x, X, 9, 9, 6, '#f4e9d8');
        R(x, X, 9, 9, 1, '#3a4a7a');
        R(x, X + 4, 11, 2, 2, '#3a4a7a');
      }
      // Dots every second column on row 15, directly below the panels, which end on row 14.
      for (let c = 4; c < 36; c += 2) P(x, c, 15, '#c8a868');
    },
  },
  nara: {
    wall: '#2e2a26',
    roof(x) {
      for (let r = 0; r < 5; r++) R(x, 0, 3 + r, STALL_W, 1, r % 2 ? '#6e5a46' : '#5a4a3a');
      R(x, 0, 8, STALL_W, 1, '#2e2a26');
      // The string fills rows 9 and 10 and the charm begins on row 11. The charm starts one column
      // left of the string, so its 3 by 3 square is centred on it.
      for (let i = 0; i < 6; i++) {
        const X = 4 + 6 * i;
        string(x, X, 9, 2);
        R(x, X - 1, 11, 3, 3, '#b23a2a');
        P(x, X, 12, '#f4e8d8');
      }
    },
  },
  osaka: {
    wall: '#5a2a3a',
    roof(x) {
      // Integer division by 5 groups the columns into stripes: 0-4 are yellow, 5-9 red, and so on.
      for (let c = 0; c < STALL_W; c++) R(x, c, 3, 1, 6, Math.floor(c / 5) % 2 ? '#e8402a' : '#ffd23f');
      R(x, 0, 3, STALL_W, 1, '#fff6c0');
      // Tab `k` is centred under stripe `k` and shares its parity, so it repeats the colour of the
      // stripe above: tab 1 covers columns 6-8 under the red stripe 5-9.
      for (let k = 0; k < 8; k++) R(x, 5 * k + 1, 9, 3, 1, k % 2 ? '#e8402a' : '#ffd23f');
    },
  },
  kamakura: {
    wall: '#4a5a3a',
    roof(x) {
      R(x, 0, 3, STALL_W, 5, '#5b8c85');
      for (let c = 2; c < STALL_W; c += 3) R(x, c, 3, 1, 5, '#3e6660');
      R(x, 0, 3, STALL_W, 1, '#8ab8b0');
      // `i` counts the strands while `c` steps through the columns, and `i % 3` makes the lengths
      // cycle through 5, 6 and 7. Both blossoms move down by the same amount, so the second is
      // always on the strand's last row, for example row 12 when the length is 5.
      for (let c = 4, i = 0; c < 37; c += 4, i++) {
        R(x, c, 8, 1, 5 + (i % 3), '#a8b878');
        P(x, c, 10 + (i % 3), '#7fa7d9');
        P(x, c, 12 + (i % 3), '#9a7ad8');
      }
    },
  },
  hakone: {
    wall: '#3a2a20',
    roof(x) {
      tiles(x, 6, 2, '#2e2a26', '#4a3a2e', '#1a1410');
      R(x, 6, 9, 28, 6, '#f4f4f0');
      R(x, 6, 10, 28, 2, '#4a6fa5');
      R(x, 20, 9, 1, 6, '#c8c8c0');
    },
  },
  kanazawa: {
    wall: '#5a1e1e',
    roof(x) {
      tiles(x, 6, 2, '#2f3e46', '#46565e', '#1e2a30');
      for (let c = 4; c < 36; c++) R(x, c, 9, 1, 5, c % 2 ? '#6a1a1a' : '#8e2c2c');
      R(x, 17, 9, 6, 4, '#d4af37');
      P(x, 18, 10, '#fff2b0');
    },
  },
  hiroshima: {
    wall: '#4a3020',
    roof(x) {
      R(x, 0, 3, STALL_W, 5, '#e0452b');
      R(x, 0, 3, STALL_W, 1, '#ff8a6a');
      R(x, 0, 8, STALL_W, 1, '#a82a1a');
      for (let c = 1; c < STALL_W; c += 4) R(x, c, 9, 2, 1, '#e0452b');
      R(x, 32, 9, 1, 6, '#c8a060');
      // The cord above ends on row 14, where this ellipse, centred on row 16 with a vertical
      // radius of 2, begins.
      ell(x, 32, 16, 1, 2, '#e8c890');
    },
  },
};

/**
 * Shared by the three carts, which differ only in colours. The rim is filled first, since the
 * centre dot and the four dots two pixels out lie inside it and would otherwise be covered.
 */
function wheels(x: Ctx, rim: string, hub: string): void {
  for (const X of [9, 30]) {
    ell(x, X, 40, 3, 3, rim);
    P(x, X, 40, hub);
    P(x, X - 2, 40, hub);
    P(x, X + 2, 40, hub);
    P(x, X, 38, hub);
    P(x, X, 42, hub);
  }
}

function kiosk(x: Ctx): void {
  R(x, 2, 6, 2, 36, '#a8acb4');
  R(x, 36, 6, 2, 36, '#8a8e96');
  // The sign follows the posts because it covers their tops, which begin on row 6.
  R(x, 0, 2, STALL_W, 7, '#f4f4f0');
  R(x, 0, 4, STALL_W, 1, '#3e9a5a');
  R(x, 0, 6, STALL_W, 1, '#f08a2a');
  R(x, 0, 8, STALL_W, 1, '#c8ccd4');
  R(x, 4, 15, 9, 2, '#2a5ab0');
  R(x, 28, 15, 8, 2, '#2a5ab0');
  R(x, 3, 34, 34, 8, '#bfe0f0');
  R(x, 3, 34, 34, 1, '#e8f4fc');
  R(x, 3, 38, 34, 1, '#8a8e96');
  R(x, 3, 41, 34, 1, '#8a8e96');
  // Odd items drop 4 rows to the lower shelf, and the last three move 2 columns right to leave a
  // gap in the middle. Item 3 thus lands at column 22, row 39. Upper items are 3 high and lower
  // ones 2, so each ends just above its shelf line on row 38 or 41.
  ['#e8604a', '#e8c040', '#4e9a3a', '#3a62b0', '#e88aa0', '#8a4ab0'].forEach((colour, i) => {
    R(x, 5 + 5 * i + (i > 2 ? 2 : 0), 35 + (i % 2 ? 4 : 0), 4, i % 2 ? 2 : 3, colour);
  });
}

function machiya(x: Ctx): void {
  for (const X of [2, 34]) {
    R(x, X, 9, 4, 33, '#4a3426');
    R(x, X, 9, 1, 33, '#6a5040');
    R(x, X + 2, 9, 1, 33, '#6a5040');
  }
  R(x, 6, 9, 28, 5, '#2a3a6a');
  for (let c = 11; c < 34; c += 6) R(x, c, 9, 1, 5, '#1a2650');
  R(x, 19, 10, 3, 3, '#f4f0e6');
  P(x, 20, 11, '#2a3a6a');
}

/**
 * The animal on the sign is built from overlapping blocks of one colour, so their order is free,
 * but the eye lies inside the largest block and has to follow it.
 */
function deerCart(x: Ctx): void {
  wheels(x, '#3a2a20', '#8a6a4a');
  R(x, 12, 0, 16, 8, '#f4ecd8');
  R(x, 12, 0, 16, 1, '#3a2a1e');
  R(x, 18, 3, 4, 4, '#8a5a34');
  R(x, 21, 4, 3, 2, '#8a5a34');
  P(x, 17, 2, '#8a5a34');
  P(x, 22, 2, '#8a5a34');
  R(x, 18, 1, 1, 2, '#8a5a34');
  R(x, 20, 1, 1, 2, '#8a5a34');
  P(x, 20, 4, '#1a1622');
  for (let i = 0; i < 3; i++) {
    const X = 6 + 11 * i;
    R(x, X, 28, 6, 3, '#d8a868');
    R(x, X + 2, 28, 1, 3, '#f4f0e6');
    R(x, X, 28, 6, 1, '#f0cc94');
  }
}

function yatai(x: Ctx): void {
  wheels(x, '#2a2226', '#8a8e96');
  chochin(x, 34, 11, '#e8402a');
}

function teppan(x: Ctx): void {
  R(x, 3, 30, 34, 2, '#2a2a30');
  R(x, 3, 32, 34, 1, '#e8603a');
  // Food starts on row 29, one above the plate, and overlaps the plate's first row, so it must be
  // painted after it.
  for (const X of [7, 27]) {
    R(x, X, 29, 7, 2, '#c8843a');
    P(x, X + 2, 29, '#5aae44');
    P(x, X + 4, 29, '#f8f6f0');
  }
  P(x, 10, 25, '#f4f4f8');
  P(x, 30, 26, '#f4f4f8');
  P(x, 31, 23, '#f4f4f8');
}

function flowerCart(x: Ctx): void {
  wheels(x, '#3a3a42', '#8a8e96');
  // Only the bloom colour differs between the buckets. The blossom ellipse reaches down to row 36,
  // right above the bucket's rim on row 37.
  ['#6a9ae0', '#9a7ad8', '#f0a0c8', '#6a9ae0'].forEach((bloom, i) => {
    const X = 4 + 9 * i;
    R(x, X, 37, 6, 5, '#8a8e96');
    R(x, X, 37, 6, 1, '#b8bcc4');
    ell(x, X + 2, 35, 3, 1, bloom);
    P(x, X + 1, 34, '#ffffff');
    P(x, X + 5, 36, '#3e7a34');
  });
}

function steamer(x: Ctx): void {
  // Baskets are stacked upwards, with tops on rows 28, 25 and 22. The step equals their height of
  // 3, so they touch, and the lid fits on row 21.
  for (let k = 0; k < 3; k++) {
    const y = 28 - 3 * k;
    R(x, 27, y, 10, 3, '#c8a060');
    R(x, 27, y, 10, 1, '#e8c890');
    R(x, 32, y + 1, 1, 2, '#8a6a3a');
  }
  R(x, 28, 21, 8, 1, '#8a6a3a');
  P(x, 32, 20, '#5a3a22');
  for (const [X, y] of [
    [30, 18],
    [33, 17],
    [31, 15],
  ])
    P(x, X, y, '#f4f4f8');
}

/** Painted last over a city's booth. */
export const STF: Readonly<Record<string, ((x: Ctx) => void) | undefined>> = {
  tokyo: kiosk,
  kyoto: machiya,
  nara: deerCart,
  osaka: yatai,
  hiroshima: teppan,
  kamakura: flowerCart,
  hakone: steamer,
};

/** Osaka's stalls carry a giant of what they sell on the roof. */
export function roofGiant(x: Ctx, octopus: boolean): void {
  // Two overlapping rectangles, one narrower and taller, give the head its cut corners. This
  // branch returns early so that the other figure is not painted over it.
  if (octopus) {
    R(x, 16, 0, 8, 5, '#e8604a');
    R(x, 15, 1, 10, 3, '#e8604a');
    for (let i = 0; i < 5; i++) R(x, 13 + 3 * i, 5 + (i % 2), 2, 2, '#c8402a');
    for (const X of [17, 21]) {
      R(x, X, 1, 2, 2, '#ffffff');
      P(x, X + 1, 2, '#1a1622');
    }
    return;
  }
  ell(x, 19, 3, 5, 3, '#f0d8a0');
  R(x, 25, 2, 3, 3, '#e8c060');
  R(x, 19, 4, 2, 2, '#e8c060');
  // Spots on or just beyond the edge of the ellipse, which spans columns 14-24 and rows 0-6.
  for (const [X, y] of [
    [14, 0],
    [18, 0],
    [22, 0],
    [13, 3],
    [16, 6],
    [21, 6],
  ])
    P(x, X, y, '#c8a050');
  P(x, 16, 2, '#ffffff');
  P(x, 16, 3, '#1a1622');
}
