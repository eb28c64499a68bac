// The landmarks on the villages' stamps, in a box of 34 × 30 and in two colours from the start.
import { line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { castle } from '../../town/landmarks';
import { centred } from '../../town/landmarks/brush';
import type { StampVillage } from '../ids';
import { edged } from './shapes';

const { round, exp } = Math;
/**
 * Paper is an opaque colour, not a gap. A painter lays a silhouette in ink and then cuts windows,
 * eyes and seams out of it with paper, so the order of calls matters.
 */
type Motif = (x: Ctx, ink: string, paper: string) => void;

/** A roof in one ink, from its ridge row to its eaves. */
function roof(x: Ctx, cx: number, top: number, rows: number, w0: number, w1: number, ink: string): void {
  // Widths run evenly from w0 to w1, both included: 5 rows from 8 to 16 give 8, 10, 12, 14, 16.
  // The floor of 1 avoids dividing by zero for a roof of a single row.
  for (let k = 0; k < rows; k++) centred(x, cx, top + k, round(w0 + ((w1 - w0) * k) / Math.max(1, rows - 1)), ink);
}

/**
 * The row is filled up to the box's width of 34, and a last dash may be cut by the edge. The step
 * has to be positive, or the loop would not end.
 */
function dashes(x: Ctx, y: number, from: number, every: number, w: number, colour: string): void {
  for (let X = from; X < 34; X += every) R(x, X, y, w, 1, colour);
}

const uji: Motif = (x, ink, paper) => {
  roof(x, 17, 6, 5, 8, 16, ink);
  R(x, 16, 3, 2, 3, ink);
  R(x, 12, 11, 10, 8, ink);
  R(x, 15, 13, 4, 6, paper);
  // The wings cover columns 1 to 10 and 23 to 32, mirror images about the middle of the box.
  for (const left of [1, 23]) {
    roof(x, left + 5, 12, 3, 6, 12, ink);
    R(x, left, 15, 10, 4, ink);
    R(x, left + 2, 16, 2, 2, paper);
    R(x, left + 6, 16, 2, 2, paper);
  }
  R(x, 0, 20, 34, 1, ink);
  // The middle row is shifted by 4, half the spacing of 8, so its dashes lie under the gaps of the
  // row above.
  for (let r = 0; r < 3; r++) dashes(x, 23 + 2 * r, 3 + 4 * (r % 2), 8, 4, ink);
};

const ohara: Motif = (x, ink, paper) => {
  roof(x, 17, 2, 4, 14, 30, ink);
  R(x, 5, 6, 24, 6, ink);
  for (const X of [8, 15, 22]) R(x, X, 8, 4, 4, paper);
  for (const X of [7, 17, 27]) {
    oval(x, X, 24, 3, 3, ink);
    oval(x, X, 18, 3, 3, ink);
    R(x, X - 2, 18, 2, 1, paper);
    R(x, X + 1, 18, 2, 1, paper);
    // The upper and lower ovals meet in row 21; this strip of paper keeps head and body from
    // running into one blob.
    R(x, X - 3, 21, 7, 1, paper);
    R(x, X - 1, 23, 3, 2, paper);
  }
  dashes(x, 26, 0, 2, 1, ink);
  R(x, 0, 27, 34, 3, ink);
};

const kurama: Motif = (x, ink, paper) => {
  // The cedars leave room for his nose.
  for (const X of [27, 31]) {
    for (const foot of [10, 27]) {
      // Halving r widens the tree every second row: 1, 1, 3, 3, 5, 5. The trunk takes the two rows
      // below.
      for (let r = 0; r < 6; r++) centred(x, X + 0.5, foot - 8 + r, 1 + 2 * (r >> 1), ink);
      R(x, X, foot - 2, 1, 2, ink);
    }
  }
  oval(x, 12, 15, 9, 11, ink);
  // This paper block is one row taller than the nose above and below, and leaves the nose a pale
  // outline against the face. The nose starts two columns further left, so its root stays joined.
  R(x, 13, 13, 12, 6, paper);
  R(x, 11, 14, 13, 4, ink);
  R(x, 24, 15, 1, 2, ink);
  // Bushy brows that meet above the nose, and eyes.
  line(x, 4, 8, 10, 11, paper);
  line(x, 13, 11, 18, 8, paper);
  R(x, 6, 12, 4, 2, paper);
  P(x, 8, 12, ink);
  R(x, 14, 12, 4, 1, paper);
  P(x, 15, 12, ink);
  R(x, 7, 21, 10, 1, paper);
  R(x, 9, 23, 7, 1, paper);
};

const miyama: Motif = (x, ink, paper) => {
  roof(x, 17, 3, 14, 6, 32, ink);
  // The pale courses follow the roof's slope: it is 16, 22 and 28 wide in these rows, so each cut
  // leaves 2 pixels of ink at either side.
  for (const [y, w] of [
    [8, 12],
    [11, 18],
    [14, 24],
  ])
    centred(x, 17, y, w, paper);
  R(x, 15, 5, 4, 2, paper);
  R(x, 5, 17, 24, 10, ink);
  R(x, 8, 20, 5, 4, paper);
  R(x, 22, 20, 5, 4, paper);
  R(x, 15, 20, 4, 7, paper);
  R(x, 0, 28, 34, 2, ink);
};

const ine: Motif = (x, ink, paper) => {
  // The houses are 10 wide and 11 apart, which leaves one blank column between neighbours.
  for (const X of [1, 12, 23]) {
    for (let k = 0; k < 5; k++) centred(x, X + 5, 4 + k, 2 + 2 * k, ink);
    R(x, X, 9, 10, 12, ink);
    R(x, X + 3, 10, 4, 2, paper);
    R(x, X + 2, 14, 6, 6, paper);
    R(x, X + 3, 18, 4, 1, ink);
  }
  for (let r = 0; r < 3; r++) dashes(x, 23 + 3 * r, 3 * (r % 2), 6, 4, ink);
};

const enoshima: Motif = (x, ink, paper) => {
  for (let X = 0; X < 34; X++) {
    // A bell curve makes the island: its top is at row 16 in column 15 and flattens to row 25
    // towards the edges, where two rows of ink remain as shore.
    const top = round(25 - 9 * exp(-(((X - 15) / 8) ** 2)));
    R(x, X, top, 1, 27 - top, ink);
  }
  // The tower reaches down to row 16, the summit's row, so that the two join without a gap.
  R(x, 15, 3, 3, 14, ink);
  R(x, 13, 4, 7, 3, ink);
  R(x, 16, 1, 1, 2, ink);
  R(x, 14, 5, 2, 1, paper);
  R(x, 17, 5, 2, 1, paper);
  P(x, 16, 9, paper);
  P(x, 16, 12, paper);
  for (const [X, y, w] of [
    [24, 3, 8],
    [27, 6, 6],
    [23, 9, 7],
  ])
    R(x, X, y, w, 1, ink);
  dashes(x, 28, 1, 6, 4, ink);
};

/** A steep thatched house: its ground row, width and height. */
function gassho(x: Ctx, cx: number, by: number, w: number, h: number, ink: string, paper: string): void {
  // The lowest 6 rows are wall and the rest is thatch. At least 2 rows of thatch are needed, since
  // the width below is divided by thatch - 1.
  const thatch = h - 6;
  for (let k = 0; k < thatch; k++) {
    // For a width of 22 and a height of 17, 11 rows widen from 2 to 22 in steps of 2, and the
    // fourth and eighth are left as paper to mark layers.
    centred(x, cx, by - h + k, round(2 + ((w - 2) * k) / (thatch - 1)), k % 4 === 3 ? paper : ink);
  }
  // The wall is set in by 2 at each side, so the thatch overhangs it.
  const [left, wide] = [round(cx - w / 2) + 2, w - 4];
  R(x, left, by - 6, wide, 6, ink);
  for (let X = left + 2; X < left + wide - 2; X += 4) R(x, X, by - 4, 2, 2, paper);
}

const shirakawa: Motif = (x, ink, paper) => {
  gassho(x, 28, 22, 12, 11, ink, paper);
  gassho(x, 12, 20, 22, 17, ink, paper);
  dashes(x, 25, 2, 9, 5, ink);
  R(x, 0, 28, 34, 2, ink);
};

const kawagoe: Motif = (x, ink, paper) => {
  R(x, 13, 3, 9, 27, ink);
  for (const [y, w] of [
    [1, 16],
    [11, 18],
    [18, 18],
  ]) {
    // The roof's eaves are w - 2 wide and its ridge w - 10, so the top one, given as 16, grows
    // from 6 to 14.
    roof(x, 17.5, y, 3, w - 10, w - 2, ink);
  }
  // The open storey, with the bell hanging in it.
  R(x, 14, 4, 7, 6, paper);
  oval(x, 17, 7, 2, 2, ink);
  R(x, 17, 4, 1, 2, ink);
  P(x, 17, 7, paper);
  R(x, 15, 15, 5, 2, paper);
  R(x, 15, 22, 5, 2, paper);
  R(x, 16, 26, 3, 4, paper);
  for (const X of [0, 25]) {
    roof(x, X + 4.5, 13, 4, 4, 11, ink);
    R(x, X, 17, 9, 13, ink);
    R(x, X + 2, 19, 5, 1, paper);
    R(x, X + 2, 22, 2, 3, paper);
    R(x, X + 5, 22, 2, 3, paper);
  }
};

const odawara: Motif = (x, ink, paper) => {
  // The roofs' colour is neither ink nor paper, but it is dark enough for inkMotif to print it as
  // ink. The white walls would vanish without the edging.
  edged(x, (keep) => castle(keep, 21, 30, 24, '#ffffff', '#2a2a34', '#2a2a34', '#2a2a34'), ink);
  line(x, 0, 14, 5, 5, ink);
  line(x, 5, 5, 12, 7, ink);
  line(x, 3, 9, 10, 10, ink);
  for (const [X, y] of [
    [6, 2],
    [2, 6],
    [10, 10],
    [12, 7],
  ]) {
    // Each blossom sits on a twig already drawn; the paper dot opens its heart and must come after
    // the oval.
    oval(x, X, y, 1, 1, ink);
    P(x, X, y, paper);
  }
};

const miyajimaTown: Motif = (x, ink, paper) => {
  R(x, 3, 15, 15, 7, ink);
  R(x, 2, 15, 1, 3, ink);
  for (const X of [4, 7, 14, 16]) R(x, X, 22, 2, 7, ink);
  R(x, 15, 10, 3, 6, ink);
  R(x, 15, 7, 6, 4, ink);
  P(x, 14, 7, ink);
  line(x, 16, 6, 14, 2, ink);
  line(x, 18, 6, 20, 2, ink);
  P(x, 13, 4, ink);
  P(x, 21, 4, ink);
  P(x, 18, 8, paper);
  for (const [X, y] of [
    [5, 17],
    [8, 19],
    [10, 17],
    [13, 19],
  ])
    R(x, X, y, 2, 1, paper);
  oval(x, 28, 8, 4, 6, ink);
  // The inner oval hollows the outer one and leaves a rim 2 pixels thick.
  oval(x, 28, 8, 2, 4, paper);
  R(x, 27, 14, 3, 14, ink);
  R(x, 26, 27, 5, 2, ink);
};

const asuka: Motif = (x, ink, paper) => {
  R(x, 4, 14, 10, 10, ink);
  R(x, 20, 14, 10, 10, ink);
  oval(x, 17, 9, 14, 6, ink);
  R(x, 14, 16, 6, 8, paper);
  oval(x, 13, 6, 6, 1, paper);
  dashes(x, 24, 1, 3, 1, ink);
  // Three separate rows of 34, 30 and 26 narrow downwards, and the blank rows between them keep
  // them from merging.
  for (let r = 0; r < 3; r++) centred(x, 17, 25 + 2 * r, 34 - 4 * r, ink);
};

/**
 * The type asks for a painter for each stamp village, so a new village will not compile until it
 * has one here.
 */
const MOTIFS: Readonly<Record<StampVillage, Motif>> = {
  uji,
  ohara,
  kurama,
  miyama,
  ine,
  enoshima,
  shirakawa,
  kawagoe,
  odawara,
  miyajima_town: miyajimaTown,
  asuka,
};

export const vStampMotif = (x: Ctx, id: StampVillage, ink: string, paper: string): void => MOTIFS[id](x, ink, paper);
