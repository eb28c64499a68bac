// The small lots of the station's yard: vegetables, a tea corner, a well, the workbench, firewood, washing, bicycles, pots, hens and
// a pond, each standing on its ground row; and what grows where nobody has lived for long.
import { hash, mix } from '../../../art/kit';
import { ell, line, P, R } from '../../../art/pixels';
import type { SeasonPalette } from '../../../art/sky';
import { bicycle, crate, laundry, pot, stoneLantern } from '../../../art/station/pieces';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery';

/**
 * The painters in LOTS and the widths in yard.ts are both records over this type, so a new kind
 * does not compile until it has both. The row of kinds in yard.ts is a plain list and must be
 * extended by hand.
 */
export type LotKind = 'veg' | 'tea' | 'well' | 'work' | 'wood' | 'laundry' | 'bikes' | 'pots' | 'coop' | 'pond';

interface Lot {
  X: number;
  /** Ground row. */
  G: number;
  /**
   * Only the vegetable bed reads this; the other lots draw at fixed offsets from X and rely on
   * yard.ts to keep enough columns for them. The workbench lot reaches X + 45, within its 48.
   */
  w: number;
  /** Free rows above the ground. */
  room: number;
  season: string;
  pal: SeasonPalette;
  snow: boolean;
  seed: number;
}
type LotPainter = (x: Ctx, lot: Lot) => void;

/**
 * cx is the plant's middle column and y the lower row of its ridge; i counts plants from the left,
 * j rows from the front.
 */
type Crop = (x: Ctx, cx: number, y: number, i: number, j: number) => void;
const CROPS: Readonly<Record<string, Crop | undefined>> = {
  summer(x, cx, y, i, j) {
    R(x, cx, y - 4, 1, 4, '#3e7a30');
    P(x, cx + 1, y - 3, '#5a9a3a');
    P(x, cx - 1, y - 2, '#5a9a3a');
    if ((i + j) % 2 === 0) P(x, cx + 1, y - 2, '#e8402a');
    if (j === 0 && i % 2 === 0) R(x, cx - 1, y - 5, 1, 5, '#a8845a');
  },
  autumn(x, cx, y, i) {
    if (i % 2) {
      P(x, cx, y - 1, '#f4f0e6');
      P(x, cx, y - 2, '#5a9a3a');
      P(x, cx - 1, y - 3, '#5a9a3a');
      P(x, cx + 1, y - 3, '#7ab450');
      return;
    }
    R(x, cx - 1, y - 1, 3, 1, '#3e8a34');
    R(x, cx - 1, y - 2, 3, 1, '#4e9a3a');
    P(x, cx, y - 2, '#8ac860');
  },
  spring(x, cx, y) {
    P(x, cx, y - 1, '#6ab04a');
    P(x, cx - 1, y - 2, '#7ac058');
    P(x, cx + 1, y - 2, '#9ad870');
  },
  rainy(x, cx, y) {
    R(x, cx - 1, y - 1, 3, 1, '#3e8a34');
    P(x, cx, y - 2, '#5aae44');
    P(x, cx + 1, y - 2, '#4e9a3a');
  },
};

const veg: LotPainter = (x, { X, G, w, room, season, snow }) => {
  // Four picture rows for each row of plants, with two to five of them. Room 14 gives 3, so the
  // soil starts at G - 10 and fills 11 rows down to G.
  const rows = Math.max(2, Math.min(5, Math.floor(room / 4)));
  const top = G - 4 * rows + 2;
  R(x, X - 1, top, w + 2, G - top + 1, snow ? '#e8eef4' : '#6a4a30');
  // Snow leaves no crop whatever the season; a season without an entry of its own gets the autumn
  // bed.
  const crop = snow ? undefined : (CROPS[season] ?? CROPS.autumn);
  for (let j = rows - 1; j >= 0; j--) {
    const y = G - 4 * j;
    if (!snow) {
      R(x, X, y - 1, w, 1, '#8a6440');
      R(x, X, y, w, 1, '#5a3e28');
    }
  }
  // Back to front, because summer stakes are five rows high while the rows lie four apart: they
  // have to cover the row behind.
  for (let j = rows - 1; j >= 0; j--) {
    const y = G - 4 * j;
    // Odd rows are shifted by one column, and the end leaves space for a leaf at cx + 1. With w =
    // 46 the front row holds 15 plants and the next one 14.
    for (let cx = X + 2 + (j % 2), i = 0; cx < X + w - 1; cx += 3, i++) {
      if (crop) crop(x, cx, y, i, j);
      else if (hash(i + 7 * j) < 0.3) P(x, cx, y - 1, '#5a7a5a');
    }
  }
  R(x, X - 4, G - 2, 3, 3, '#5a6a78');
  P(x, X - 5, G - 2, '#5a6a78');
  P(x, X - 4, G - 2, '#8a9aa8');
  if (room <= 14 || snow) return;
  const sx = X + w - 4;
  R(x, sx, G - 13, 1, 14, '#6a4a2a');
  R(x, sx - 3, G - 8, 7, 1, '#3a5a8a');
  R(x, sx - 1, G - 8, 3, 5, '#3a5a8a');
  R(x, sx - 1, G - 11, 3, 2, '#f0dcc0');
  R(x, sx - 2, G - 12, 5, 1, '#c8a050');
  R(x, sx - 1, G - 13, 3, 1, '#e0bc6a');
};

const tea: LotPainter = (x, { X, G, room, snow }) => {
  if (room > 16) {
    const top = G - Math.min(20, room - 2);
    R(x, X + 14, top, 1, G - top + 1, '#6a4a30');
    for (let r = 0; r < 5; r++) {
      // The widths grow 3, 7, 11, 15, 19, so the last row spans nine columns on either side of the
      // pole, just what the fringe below it runs over.
      const half = 1 + 2 * r;
      R(x, X + 14 - half, top + r, 2 * half + 1, 1, snow && r < 2 ? '#ffffff' : r % 2 ? '#d8483e' : '#c8343e');
    }
    for (let c = -9; c <= 9; c += 3) P(x, X + 14 + c, top + 5, '#9a2630');
  }
  R(x, X + 4, G - 5, 16, 2, '#c8343e');
  R(x, X + 4, G - 5, 16, 1, '#e85a5a');
  for (const leg of [5, 18]) R(x, X + leg, G - 3, 1, 4, '#5a3a24');
  R(x, X + 24, G - 4, 8, 2, '#8a5a34');
  R(x, X + 24, G - 4, 8, 1, '#a8744a');
  for (const leg of [25, 30]) R(x, X + leg, G - 2, 1, 3, '#5a3a24');
  R(x, X + 27, G - 6, 2, 2, '#4a4a52');
  P(x, X + 29, G - 6, '#4a4a52');
  P(x, X + 25, G - 5, '#f4f0e6');
  P(x, X + 31, G - 5, '#f4f0e6');
};

/** Tiles of the small roof over the well. */
const WELL_TILES = ['#5a5e66', '#7a7e86'];

const well: LotPainter = (x, { X, G, room, snow }) => {
  if (room > 16) {
    for (const post of [2, 14]) R(x, X + post, G - 15, 1, 14, '#5a3e28');
    for (let r = 0; r < 3; r++) R(x, X + 3 - r, G - 18 + r, 11 + 2 * r, 1, snow ? '#ffffff' : WELL_TILES[r % 2]);
    R(x, X + 1, G - 15, 15, 1, '#3e342c');
    P(x, X + 8, G - 14, '#3a3a42');
    R(x, X + 8, G - 13, 1, 7, '#c8b890');
  }
  // Painted from the outside in: each smaller ellipse leaves a ring of the one before, and the
  // last is the dark opening.
  ell(x, X + 8, G - 2, 7, 3, '#8a867c');
  ell(x, X + 8, G - 4, 6, 2, '#a09a8e');
  ell(x, X + 8, G - 4, 4, 1, '#2a2a32');
  R(x, X + 16, G - 3, 4, 4, '#8a5a34');
  R(x, X + 16, G - 3, 4, 1, '#b07c4c');
  R(x, X + 16, G - 1, 4, 1, '#5e5a58');
};

const work: LotPainter = (x, { X, G, room }) => {
  if (room > 18) {
    R(x, X + 1, G - 18, 18, 8, '#7a5e3e');
    R(x, X + 1, G - 18, 18, 1, '#9a7a54');
    // All tools hang from row G - 16; the longest has 5 rows and ends at G - 12, one row above the
    // board's lower edge.
    for (const [dx, h, colour] of [
      [3, 4, '#b8bcc4'],
      [6, 5, '#c8504a'],
      [9, 3, '#d8a83a'],
      [12, 5, '#8a8e96'],
      [15, 4, '#4a7aaa'],
    ] as const)
      R(x, X + dx, G - 16, 1, h, colour);
  }
  R(x, X, G - 7, 20, 2, '#8a6444');
  R(x, X, G - 7, 20, 1, '#b08458');
  for (const leg of [1, 17]) R(x, X + leg, G - 5, 2, 6, '#5e4430');
  R(x, X + 3, G - 2, 14, 1, '#6e5038');
  R(x, X + 14, G - 10, 3, 3, '#5a5e66');
  P(x, X + 14, G - 10, '#8a8e96');
  R(x, X + 4, G - 8, 5, 1, '#c8ccd4');
  P(x, X + 9, G - 8, '#c8343e');
  R(x, X + 23, G - 5, 7, 1, '#b08458');
  for (const [a, b] of [
    [23, 24],
    [29, 28],
  ])
    line(x, X + a, G, X + b, G - 4, '#7a5a3c');
  crate(x, X + 33, G + 1, 7, 5);
  crate(x, X + 34, G - 4, 6, 4);
  R(x, X + 41, G - 6, 5, 7, '#3a5a8a');
  R(x, X + 41, G - 6, 1, 7, '#5a7aaa');
  for (const hoop of [-6, -3, 0]) R(x, X + 41, G + hoop, 5, 1, '#2e4870');
};

const wood: LotPainter = (x, { X, G, room, snow }) => {
  if (room > 16) {
    for (const post of [-1, 22]) R(x, X + post, G - 13, 1, 14, '#5a3e28');
    R(x, X - 2, G - 15, 26, 2, snow ? '#ffffff' : '#7a7e86');
    if (!snow) for (let c = 0; c < 26; c += 2) P(x, X - 2 + c, G - 14, '#5e626a');
  }
  // The dark backing shows wherever the logs leave a gap: seven logs of 3 columns fill 21 of the
  // 22, so even rows leave the right column free and odd rows, shifted by one, the left.
  R(x, X, G - 12, 22, 13, '#4a3020');
  for (let r = 0; r < 4; r++) {
    for (let i = 0; i < 7; i++) {
      const lx = X + 3 * i + (r % 2);
      R(x, lx, G - 2 - 3 * r, 3, 3, '#6a4a2e');
      R(x, lx + 1, G - 2 - 3 * r, 1, 2, '#d8b080');
      P(x, lx, G - 1 - 3 * r, '#d8b080');
    }
  }
  R(x, X + 24, G - 3, 6, 4, '#8a6444');
  R(x, X + 24, G - 3, 6, 1, '#d8b080');
  line(x, X + 26, G - 4, X + 29, G - 9, '#a8845a');
  R(x, X + 25, G - 5, 3, 2, '#b8bcc4');
};

const washing: LotPainter = (x, { X, G, room, seed }) => {
  // Low strips get shorter poles. Room 14, the least at which yard.ts still chooses washing, gives
  // 13, and the line hangs one row below the pole tops.
  const h = Math.min(16, room - 1);
  for (const pole of [0, 26]) R(x, X + pole, G - h, 1, h + 1, '#6a5e52');
  laundry(x, X + 1, G - h + 1, 25, seed % 3);
  R(x, X + 30, G - 3, 7, 4, '#a8845a');
  R(x, X + 30, G - 3, 7, 1, '#c8a478');
  R(x, X + 31, G - 4, 4, 1, '#f4f0e6');
};

const bikes: LotPainter = (x, { X, G }) => {
  R(x, X, G - 4, 30, 1, '#8a9098');
  for (let c = 0; c < 30; c += 6) R(x, X + c, G - 4, 1, 5, '#8a9098');
  bicycle(x, X, G + 1);
  bicycle(x, X + 15, G + 1);
};

const pots: LotPainter = (x, { X, G, pal, seed }) => {
  for (const leg of [2, 21]) R(x, X + leg, G - 5, 1, 6, '#5a3e28');
  // The last pot moves one column left, to X + 20. The seed varies this upper row from lot to lot;
  // the pots on the ground are numbered alike in each.
  for (let i = 0; i < 5; i++) pot(x, X + 1 + 5 * i - (i > 3 ? 1 : 0), G - 6, pal, i + seed);
  R(x, X, G - 6, 24, 1, '#a8845a');
  R(x, X, G - 5, 24, 1, '#7a5c3e');
  for (let i = 0; i < 4; i++) pot(x, X + 2 + 6 * i, G + 1, pal, i + 1);
};

/** A small hen, brown or white. */
function hen(x: Ctx, X: number, G: number, k: number): void {
  // X is the middle column: the tail reaches X - 4 and the beak X + 4. Any k but 0 gives the white
  // hen.
  const body = k ? '#f4efe2' : '#a86a3a';
  ell(x, X, G - 3, 3, 2, body);
  P(x, X - 3, G - 5, body);
  P(x, X - 4, G - 5, mix(body, '#3a2a20', 0.4));
  R(x, X + 2, G - 6, 2, 2, body);
  P(x, X + 2, G - 7, '#d8343e');
  P(x, X + 4, G - 5, '#e8b040');
  P(x, X + 3, G - 6, '#1e1a1c');
  P(x, X, G - 1, '#e8b040');
  P(x, X, G, '#e8b040');
}

const coop: LotPainter = (x, { X, G, snow }) => {
  R(x, X, G - 10, 14, 11, '#8a6444');
  for (let c = 1; c < 14; c += 3) R(x, X + c, G - 10, 1, 11, '#6a4a30');
  R(x, X - 1, G - 12, 16, 2, snow ? '#ffffff' : '#7a3a2a');
  if (!snow) R(x, X - 1, G - 12, 16, 1, '#9a5240');
  R(x, X + 5, G - 6, 4, 5, '#2a1e18');
  line(x, X + 9, G - 2, X + 13, G, '#b08458');
  hen(x, X + 19, G, 0);
  hen(x, X + 26, G, 1);
  hen(x, X + 33, G - 1, 0);
};

const pond: LotPainter = (x, { X, G, room, snow }) => {
  ell(x, X + 14, G - 2, 13, 3, '#8a867c');
  for (let i = 0; i < 9; i++) P(x, X + 2 + 3 * i, G - 2 + (i % 2 ? 2 : -2), '#aaa69c');
  ell(x, X + 14, G - 2, 11, 2, snow ? '#dfe8f2' : '#3a5a7a');
  R(x, X + 8, G - 4, 6, 1, snow ? '#ffffff' : '#7a9aba');
  if (!snow) {
    R(x, X + 9, G - 2, 3, 1, '#f08a3a');
    R(x, X + 12, G - 1, 3, 1, '#f08a3a');
    R(x, X + 17, G - 2, 3, 1, '#f4f0e6');
    P(x, X + 18, G - 2, '#d8343e');
  }
  stoneLantern(x, X + 31, G + 1, Math.min(12, room));
  oval(x, X + 1, G - 1, 2, 1, '#9a968c');
};

/**
 * The washing painter has a name of its own because `laundry` is already the imported piece that
 * it calls.
 */
const LOTS: Readonly<Record<LotKind, LotPainter>> = {
  veg,
  tea,
  well,
  work,
  wood,
  laundry: washing,
  bikes,
  pots,
  coop,
  pond,
};

export function yardLot(
  x: Ctx,
  kind: LotKind,
  X: number,
  G: number,
  w: number,
  room: number,
  season: string,
  pal: SeasonPalette,
  snow: boolean,
  seed: number,
): void {
  LOTS[kind](x, { X, G, w, room, season, pal, snow, seed });
}

/**
 * Takes the same place and width as the lot it stands in for, so the rest of the row does not move
 * when yard.ts changes from one to the other as wildness falls.
 */
export function yardWild(
  x: Ctx,
  X: number,
  G: number,
  w: number,
  room: number,
  { grass, grassD }: SeasonPalette,
  snow: boolean,
  seed: number,
): void {
  const blade = snow ? '#c8d4e0' : mix(grassD, '#3a4a2a', 0.2);
  for (let i = 0; i < w; i += 2) {
    // With the hash as a fraction below one, blades are 3 to 14 rows high where the room is 12 or
    // more, and shorter in low strips.
    const h = 3 + Math.trunc(Math.min(12, room) * hash(0.7 * i + seed));
    R(x, X + i, G - h + 1, 1, h, (i / 2) % 3 === 2 && !snow ? grass : blade);
    // Only blades of nine rows or more bear a seed head, and none do in snow. The head starts on G
    // - h, the row above the tip.
    if (h <= 8 || snow || hash(i + seed) >= 0.3) continue;
    P(x, X + i, G - h, '#e8dcb8');
    P(x, X + i + 1, G - h + 1, '#d8c8a0');
  }
  // Decided once for the whole lot, from the seed alone, and painted after the grass so that the
  // box lies in front of it.
  if (hash(3.1 * seed) < 0.6) {
    const cx = X + Math.floor(w / 2);
    R(x, cx, G - 3, 6, 4, '#7a6450');
    R(x, cx, G - 3, 6, 1, '#94806a');
    line(x, cx + 1, G - 2, cx + 4, G, '#4e3e30');
    P(x, cx + 5, G - 3, '#4e3e30');
  }
  if (hash(5.3 * seed) < 0.4) {
    R(x, X + 4, G - 2, 3, 3, '#8a5a3a');
    P(x, X + 4, G - 2, '#a87a54');
  }
}
