// The booths of the eleven villages: wall, the vendor's clothes, a roof of the country around, and local wares.
import { ell, line, P, R } from '../pixels';
import type { Ctx } from '../surface';
import { string } from './goods';
import { chochin, kawaraRoof, noren, STALL_W, stripeRoof, thatchRoof } from './stall-parts';

/**
 * `stallVil` takes these in a fixed order: wall, vendor, then `roof` over the finished counter,
 * then `build` over both. What `build` draws therefore hides whatever lies beneath it, apart from
 * the sign, which comes last.
 */
interface VillageBooth {
  /**
   * The wall's top edge and its planks are darker mixes of this colour.
   */
  wall: string;
  /**
   * Worn by the vendors at indices 0, 3 and 6; the rest keep their own clothes.
   */
  cloth: string;
  roof(x: Ctx): void;
  build(x: Ctx): void;
}

/** Wares that lie on the counter's front edge, before the vendor. */
const tray = (x: Ctx, X: number, w: number) => R(x, X, 30, w, 1, '#5a3a22');

/**
 * An own key here is what makes `stall` treat a town as a village, and it is tested before the
 * cities.
 */
export const VSTALL: Readonly<Record<string, VillageBooth>> = {
  uji: {
    wall: '#3b2f2a',
    cloth: '#3a6a3a',
    roof(x) {
      kawaraRoof(x, '#4a4a52', '#5e5e68');
      // Curtains start on row 9, right below the eave on row 8.
      noren(x, '#3a7a3a', 3, '#f4f0e6');
    },
    build(x) {
      ['#7a4a2a', '#3a6a3a', '#c8903a'].forEach((jar, i) => {
        // Jars at columns 3, 8 and 13, four wide with one column between. They stand on rows 34 to
        // 40, before the counter's front.
        const X = 3 + 5 * i;
        R(x, X, 35, 4, 6, jar);
        R(x, X, 34, 4, 1, '#f4ecd8');
        P(x, X + 1, 36, '#f4ecd8');
      });
      R(x, 22, 38, 13, 3, '#8a5a34');
      R(x, 23, 37, 11, 1, '#5a9a44');
      for (let c = 23; c < 34; c += 3) P(x, c, 36, '#8ac86a');
    },
  },
  ohara: {
    wall: '#4a3a2c',
    cloth: '#7a3a6a',
    roof: (x) => thatchRoof(x, '#9a8460'),
    build(x) {
      // Two tubs, eight wide, at columns 3–10 and 12–19; their contents rise above the rim on rows
      // 35 and 34.
      for (const X of [3, 12]) {
        R(x, X, 36, 8, 6, '#a87c4c');
        R(x, X, 38, 8, 1, '#5a4030');
        R(x, X + 1, 35, 6, 1, '#8a3a8a');
        P(x, X + 2, 34, '#b06ab0');
      }
      for (const X of [23, 28, 33]) {
        R(x, X, 37, 3, 4, '#8a3a8a');
        P(x, X, 38, '#b06ab0');
        R(x, X, 35, 3, 2, '#4e8a3a');
      }
    },
  },
  kurama: {
    wall: '#2e2420',
    cloth: '#5a2a2a',
    roof(x) {
      kawaraRoof(x, '#34343c', '#44444e');
      R(x, 2, 9, 36, 2, '#c8302a');
    },
    build(x) {
      // With the cap on row 12 the cord lies on row 11, so the lantern hangs from the red band on
      // rows 9 and 10.
      chochin(x, 5, 12, '#e8402a');
      chochin(x, 34, 12, '#e8402a');
      R(x, 28, 20, 6, 7, '#d8302a');
      R(x, 27, 23, 1, 2, '#d8302a');
      R(x, 24, 23, 4, 1, '#e8584a');
      P(x, 29, 22, '#ffd23f');
      P(x, 32, 22, '#ffd23f');
      R(x, 28, 20, 6, 1, '#2a2226');
      tray(x, 4, 10);
      // Sticks at columns 5, 7, 9 and 11 end on row 29 and so stand on the tray, which is row 30.
      for (let i = 0; i < 4; i++) R(x, 5 + 2 * i, 28, 1, 2, i % 2 ? '#8a5a34' : '#a87a4a');
    },
  },
  miyama: {
    wall: '#4a3a2c',
    cloth: '#5a6a3a',
    roof: (x) => thatchRoof(x, '#8a7a56'),
    build(x) {
      for (const X of [6, 33]) {
        string(x, X, 24);
        // Fruits two rows high at a pitch of three leave one row free above each, where the green
        // pixel goes: fruits begin on rows 14, 17, 20 and 23, the green is on 13, 16, 19 and 22.
        for (let r = 14; r < 24; r += 3) {
          R(x, X - 1, r, 3, 2, '#e8782a');
          P(x, X, r - 1, '#4e7a34');
        }
      }
      tray(x, 23, 12);
      for (let i = 0; i < 4; i++) {
        R(x, 24 + 3 * i, 28, 2, 2, '#e86a1e');
        P(x, 24 + 3 * i, 28, '#ffa050');
      }
    },
  },
  ine: {
    wall: '#3a4a5a',
    cloth: '#2a4a7a',
    roof(x) {
      R(x, 0, 2, STALL_W, 6, '#4a6a8a');
      // Seams run from row 2 to 7; the bright top row is painted after them and covers their ends.
      for (let c = 3; c < STALL_W; c += 4) R(x, c, 2, 1, 6, '#3a5a7a');
      R(x, 0, 2, STALL_W, 1, '#7a9ab8');
      R(x, 0, 8, STALL_W, 1, '#2a3a4a');
    },
    build(x) {
      for (let i = 0; i < 4; i++) {
        // Four lines lean right and four lean left between rows 10 and 22, and their crossings
        // make the mesh of a net.
        line(x, 4 + 3 * i, 10, 7 + 3 * i, 22, '#a8b8c0');
        line(x, 15 - 3 * i, 10, 12 - 3 * i, 22, '#a8b8c0');
      }
      // The floats centre on row 24, so their upper edge touches the end of the net.
      ell(x, 5, 24, 2, 2, '#e8582a');
      ell(x, 11, 24, 2, 2, '#f0c040');
      P(x, 4, 23, '#ffffff');
      P(x, 10, 23, '#ffffff');
      for (const X of [28, 31, 34]) {
        string(x, X, 15);
        // Each piece hangs from row 15 to 20, with a single darker pixel below as its tip.
        R(x, X - 1, 15, 2, 6, '#b89a6a');
        P(x, X - 1, 21, '#8a6a4a');
      }
    },
  },
  enoshima: {
    wall: '#3a5a5a',
    cloth: '#2a6a7a',
    roof: (x) => stripeRoof(x, '#f4f0e6', '#2a8a9a', 4),
    build(x) {
      R(x, 38, 9, 1, 33, '#8a8e96');
      // The banner's five columns, 33 to 37, end right beside the pole in column 38.
      R(x, 33, 10, 5, 18, '#e8402a');
      for (let r = 12; r < 27; r += 4) R(x, 35, r, 2, 2, '#f4f0e6');
      for (let i = 0; i < 4; i++) {
        const X = 5 + 7 * i;
        R(x, X, 38, 4, 2, '#f4d8c8');
        R(x, X + 1, 37, 2, 1, '#f4d8c8');
        P(x, X + 1, 39, '#d8a890');
      }
    },
  },
  shirakawa: {
    wall: '#3a2c22',
    cloth: '#5a4a3a',
    // The steep form brings the thatch down to row 9, two rows lower than the flat one.
    roof: (x) => thatchRoof(x, '#9a8a64', true),
    build(x) {
      // Both wares end on row 30. The counter is already painted by now, so anything lower would
      // cover its top.
      R(x, 5, 26, 8, 5, '#e8e0d0');
      R(x, 5, 26, 8, 1, '#ffffff');
      R(x, 12, 27, 1, 4, '#c0b8a8');
      R(x, 27, 24, 9, 7, '#6a4a30');
      for (let c = 28; c < 36; c += 2) R(x, c, 25, 1, 5, '#3a2418');
      R(x, 27, 24, 9, 1, '#8a6a4a');
    },
  },
  kawagoe: {
    wall: '#2a2a30',
    cloth: '#3a3a4a',
    roof(x) {
      kawaraRoof(x, '#2a2a32', '#3a3a44');
      // A pale strip across the full width, directly under the eave.
      R(x, 0, 9, STALL_W, 2, '#f0ece4');
    },
    build(x) {
      ['#e8604a', '#e8c040', '#5aae44', '#6a9ae0', '#f0a0c8', '#f4f0e6'].forEach((sweet, i) => {
        const X = 3 + 4 * i;
        R(x, X, 35, 3, 6, '#c8e0ec');
        // The sweets fill rows 37 to 40 of a glass that begins on row 35, so two rows stay empty
        // below the lid.
        R(x, X, 37, 3, 4, sweet);
        R(x, X, 34, 3, 1, '#8a5a34');
      });
      for (let i = 0; i < 3; i++) {
        // The remainder sets the middle one of the three a row lower, on 39 instead of 38.
        R(x, 28 + 3 * i, 38 + (i % 2), 3, 2, '#8a3a6a');
        P(x, 28 + 3 * i, 38 + (i % 2), '#b86a98');
      }
    },
  },
  odawara: {
    wall: '#4a3a30',
    cloth: '#c8343e',
    roof(x) {
      kawaraRoof(x, '#3a4650', '#46505a');
      noren(x, '#f4f0e6', 3, '#c8343e');
    },
    build(x) {
      for (const X of [4, 35]) {
        chochin(x, X, 17, '#f4ecd8');
        // Three rows below the cap, on the lantern's darker band.
        P(x, X, 20, '#c8343e');
      }
      for (let i = 0; i < 4; i++) {
        // Four servings at columns 4, 13, 22 and 31. Each is a board on row 40 with two rows of
        // food and a narrower bright row on top; the colours alternate.
        const X = 4 + 9 * i;
        R(x, X, 40, 7, 1, '#b07a4a');
        R(x, X, 38, 7, 2, i % 2 ? '#f08aa8' : '#f8f6f4');
        R(x, X + 1, 37, 5, 1, i % 2 ? '#ffc0d0' : '#ffffff');
      }
    },
  },
  miyajima_town: {
    wall: '#4a3020',
    cloth: '#c8452c',
    // A step of 5 divides the 40 columns into eight equal stripes.
    roof: (x) => stripeRoof(x, '#f4ead8', '#d8452c', 5),
    build(x) {
      R(x, 4, 12, 8, 9, '#f4ecd8');
      // Two overlapping rectangles, one taller and one wider, make a leaf with stepped corners;
      // the tip and the stalk follow.
      R(x, 6, 14, 4, 4, '#d8402a');
      R(x, 5, 15, 6, 2, '#d8402a');
      P(x, 8, 13, '#d8402a');
      R(x, 8, 18, 1, 2, '#8a2a1a');
      ell(x, 33, 15, 3, 4, '#e8c890');
      // The handle covers rows 19 to 30 and so stops just above the counter.
      R(x, 32, 19, 3, 12, '#e8c890');
      R(x, 34, 19, 1, 12, '#c8a060');
      for (let i = 0; i < 4; i++) {
        const X = 5 + 6 * i;
        R(x, X, 37, 5, 2, '#a8582a');
        R(x, X + 1, 36, 3, 4, '#a8582a');
        P(x, X + 2, 37, '#d89a5a');
      }
    },
  },
  asuka: {
    wall: '#5a4a34',
    cloth: '#6a5a3a',
    roof(x) {
      R(x, 1, 2, 38, 6, '#c8b070');
      // Darker courses on rows 3, 5 and 7, followed by an eave on row 8 and a fringe in every
      // second column of row 9.
      for (let r = 3; r < 8; r += 2) R(x, 1, r, 38, 1, '#b09a58');
      R(x, 0, 8, STALL_W, 1, '#8a7a48');
      for (let c = 0; c < STALL_W; c += 2) P(x, c, 9, '#a8904e');
    },
    build(x) {
      for (const X of [3, 14]) {
        // Three fruits per crate, at X + 1, X + 4 and X + 7, resting on its upper edge: they end
        // on row 36 and the crate begins on 37.
        for (let i = 0; i < 3; i++) R(x, X + 1 + 3 * i, 35, 2, 2, '#e8782a');
        R(x, X, 37, 10, 5, '#a87c4c');
        R(x, X, 39, 10, 1, '#7a5638');
      }
      R(x, 28, 36, 8, 6, '#e8e0cc');
      R(x, 31, 36, 2, 6, '#c8343e');
      // Last, so the bright top row also runs over the red stripe.
      R(x, 28, 36, 8, 1, '#ffffff');
    },
  },
};
