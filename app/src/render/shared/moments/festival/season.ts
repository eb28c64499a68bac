// The season's decorations that the player has bought: a string over the platform, and what stands at its two ends.
import { get } from '../../../../art/kit';
import { ell, P, R } from '../../../../art/pixels';
import type { Ctx, Surface } from '../../../../art/surface';
import type { View } from '../../../../core/records/view';
import { comesIn } from '../../coming';
import { mapX } from '../../metrics';
import { round, V7M } from './places';
import { type Line, v7String } from './strings';

const CORD = '#6a4e3a';
const GREY = '#8a8c96';
const MAPLE = ['#d8342a', '#ee7a2a', '#f4b040'];

/**
 * While VR is on, v7String skips things that hang more than four columns outside its range. A
 * swaying thing must therefore reach no farther than four columns from X, or it would vanish while
 * part of it still shows.
 */
const doll: Line['sways'] = (x, X, Y, _n, t) => {
  const at = X + round(0.5 * Math.sin(2 * t + X));
  R(x, at - 1, Y, 3, 3, '#fbf8f2');
  R(x, at - 2, Y + 3, 5, 2, '#e6e4e8');
  P(x, at, Y + 1, '#2a2030');
};

const chime: Line['sways'] = (x, X, Y, _n, t) => {
  R(x, X - 1, Y, 3, 2, '#a8dcf0');
  P(x, X - 1, Y, '#e8faff');
  P(x, X, Y + 2, '#e04038');
  // Only the paper strip swings, by one column at most; the glass above keeps its place. X in the
  // phase keeps neighbouring chimes out of step.
  R(x, X + round(Math.sin(3 * t + 0.7 * X)), Y + 3, 1, 3, '#fbf0d8');
};

/**
 * v7String remembers the painted cord by the Line object itself. These objects must therefore live
 * on from frame to frame, and one object must not serve two places in the same frame, or the cord
 * would be painted anew each time.
 */
const LINES: Readonly<Record<string, readonly Line[] | undefined>> = {
  spring: [
    {
      span: 60,
      sag: 4,
      step: 4,
      cord: CORD,
      // What hangs still is painted into the cord's picture, which is sag + 8 rows high and has
      // four spare columns at each side. Here the sag of 4 gives 12 rows, numbered 0 to 11; at the
      // lowest point Y is row 5 and the blossom ends on row 6.
      still: (x, X, Y, n) => {
        P(x, X, Y, n % 2 ? '#ffd0de' : '#f8a8c0');
        P(x, X, Y + 1, '#d87898');
      },
    },
  ],
  rainy: [{ span: 70, sag: 4, step: 22, cord: GREY, sways: doll }],
  summer: [{ span: 64, sag: 3, step: 20, cord: GREY, sways: chime }],
  autumn: [
    {
      span: 60,
      sag: 4,
      step: 4,
      cord: CORD,
      still: (x, X, Y, n) => {
        const colour = MAPLE[n % 3];
        // Colours repeat after three leaves and the sideways shift after two, so the pattern as a
        // whole repeats after six.
        P(x, X, Y, colour);
        R(x, X - 1 + (n % 2), Y + 1, 2, 1, colour);
      },
    },
  ],
  winter: [
    // The rope of straw, two cords thick, and the paper that hangs from it.
    { span: 80, sag: 3, step: 1e9, cord: '#d8b868' },
    {
      span: 80,
      sag: 3,
      step: 16,
      cord: null,
      // This line has no cord; it shares span and sag with the two ropes, so the paper follows
      // their curve. Row Y belongs to the second rope, which runs one row below the first, and so
      // the paper starts at Y + 1. The ropes' step of 1e9 is far longer than the string, which
      // leaves them bare.
      still: (x, X, Y) => {
        R(x, X, Y + 1, 1, 2, '#ffffff');
        R(x, X + 1, Y + 3, 1, 2, '#ffffff');
      },
    },
    { span: 80, sag: 3, step: 1e9, cord: '#a8863e', below: 1 },
  ],
};

type Painter = (x: Ctx, w: number, h: number) => void;

const banner: Painter = (x, _w, h) => {
  R(x, 0, 0, 1, h, '#8a6a4a');
  R(x, 1, 0, 4, 13, '#f08aac');
  R(x, 1, 0, 4, 1, '#c05a80');
  R(x, 2, 3, 2, 3, '#fff4f8');
  R(x, 2, 8, 2, 2, '#fff4f8');
};

const hydrangea: Painter = (x) => {
  R(x, 2, 7, 6, 4, '#a8603a');
  R(x, 2, 7, 6, 1, '#c88058');
  ell(x, 4, 3, 4, 3, '#5a80d8');
  R(x, 2, 2, 2, 1, '#a8c4f8');
  P(x, 3, 4, '#a8c4f8');
  P(x, 6, 3, '#9a6ad0');
  P(x, 5, 5, '#9a6ad0');
  R(x, 7, 6, 3, 1, '#4a8a3a');
};

const WISHES = ['#e0443a', '#f4cc48', '#4a8ad0', '#faf6ee', '#5aa850'];
const tanabata: Painter = (x, _w, h) => {
  R(x, 6, 0, 2, h, '#6a9a48');
  for (let y = 4; y < h; y += 5) R(x, 6, y, 2, 1, '#a0c870');
  // Twigs alternate between left and right of the stalk, each three rows below the last, from row
  // 2 to row 20. The last wish ends on row 23, inside the height of 26.
  for (let i = 0; i < 7; i++) {
    const [X, y] = [i % 2 ? 8 : 1, 2 + 3 * i];
    R(x, X, y, 5, 1, '#4a8a3a');
    P(x, i % 2 ? 10 : 3, y - 1, '#6ab050');
    R(x, i % 2 ? 12 : 1, y + 1, 1, 3, WISHES[i % 5]);
  }
};

/** Offerings to the full moon, and the grass that waves beside them. */
const moonStand: Painter = (x) => {
  R(x, 0, 12, 7, 3, '#c89a64');
  R(x, 0, 12, 7, 1, '#e8c08a');
  R(x, 2, 14, 3, 1, '#8a6240');
  for (const [X, y] of [
    [1, 10],
    [4, 10],
    [2, 8],
  ]) {
    R(x, X, y, 2, 2, '#f09038');
    P(x, X, y, '#ffc478');
  }
  for (const [X, top] of [
    [8, 1],
    [10, 0],
  ]) {
    // The length 12 - top makes both stalks end on row 14, the last of the picture, although their
    // tips start at different rows.
    R(x, X, top + 3, 1, 12 - top, '#a89a68');
    R(x, X, top, 1, 3, '#f2e8cc');
    P(x, X + 1, top + 1, '#dccca0');
  }
};

const kadomatsu: Painter = (x) => {
  R(x, 0, 15, 8, 5, '#d0aa58');
  for (let X = 1; X < 8; X += 2) R(x, X, 15, 1, 5, '#b08c40');
  R(x, 0, 17, 8, 1, '#c03a30');
  // The middle stalk is the tallest.
  for (const [X, tall] of [
    [3, 14],
    [1, 11],
    [5, 8],
  ]) {
    // Each stalk ends on row 14, just above the pot: a height of 14 starts at row 1, 11 at row 4
    // and 8 at row 7.
    R(x, X, 15 - tall, 2, tall, '#5a9a48');
    R(x, X + 1, 15 - tall, 1, tall, '#42803a');
    P(x, X, 15 - tall, '#e4f0b8');
    // One row lower than the pixel to its left, which makes the cut end slant.
    P(x, X + 1, 16 - tall, '#e4f0b8');
  }
  R(x, 0, 13, 2, 2, '#24603a');
  R(x, 6, 12, 2, 3, '#24603a');
  P(x, 0, 12, '#24603a');
};

/**
 * The picture's last row comes to lie just above V7M.back, so a painter must bring the foot of its
 * piece down to row h - 1 or the piece would float.
 */
interface End {
  w: number;
  h: number;
  /** The column that stands on its place. */
  ax: number;
  paint: Painter;
  leftOnly?: boolean;
}
const ENDS: Readonly<Record<string, End | undefined>> = {
  spring: { w: 5, h: 22, ax: 0, paint: banner },
  rainy: { w: 10, h: 11, ax: 4, paint: hydrangea },
  summer: { w: 14, h: 26, ax: 6, paint: tanabata, leftOnly: true },
  autumn: { w: 12, h: 15, ax: 3, paint: moonStand },
  winter: { w: 8, h: 20, ax: 4, paint: kadomatsu },
};

/**
 * The key needs nothing but the season, because ENDS holds a single size and painter for each.
 */
const endPiece = (deco: string, { w, h, paint }: End): Surface => get(`season's end piece|${deco}`, w, h, paint);

/** While lanterns hang too, the season's string is above theirs. */
const OVER_LANTERNS = 7;

/** The season's decorations. */
export function v7Deco(x: Ctx, { station }: View, t: number): void {
  const deco = station?.deco;
  if (!deco) return;
  // In the full window, for instance, the string moves from row 134 up to 127 during a festival.
  const row = V7M.string - (station.matsuri ? OVER_LANTERNS : 0);
  // A name that neither table knows gives no lines and no end piece, so nothing is painted.
  const lines = LINES[deco] ?? [];
  x.globalAlpha = comesIn(deco, t);
  for (let i = 0; i < lines.length; i++) {
    v7String(x, mapX(0), mapX(180), row + (lines[i].below ?? 0), lines[i], t);
  }
  const end = ENDS[deco];
  if (end) {
    const picture = endPiece(deco, end);
    const top = V7M.back - end.h;
    x.drawImage(picture, round(mapX(3)) - end.ax, top);
    if (!end.leftOnly) x.drawImage(picture, round(mapX(177)) - end.ax, top);
  }
  // The context is shared with whatever is painted next, which would otherwise come out as faint
  // as a decoration still fading in.
  x.globalAlpha = 1;
}
