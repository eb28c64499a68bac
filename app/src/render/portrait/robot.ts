// The robot's painted bust, for when his rig can't paint him and for his dark shape; and the souvenirs that he wears on it.
import { glow, line, map, P, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { byId } from '../../core/config/shapes';
import type { Wear } from '../../core/records/state';
import { ringPx } from '../fx/shapes';
import { type Bust, bgEnd, disc, pbg, pframe } from './kit';

/**
 * The dial alone is translucent; alpha goes back to 1 before the ring and the hands, which would
 * otherwise be faint too.
 */
function stationClock(ctx: Ctx): void {
  ctx.globalAlpha = 0.35;
  disc(ctx, 39, 10, 7, '#f4f8f0');
  ctx.globalAlpha = 1;
  ctx.fillStyle = '#2a5a6a';
  ringPx(ctx, 39, 10, 7);
  R(ctx, 39, 6, 1, 5, '#2a5a6a');
  R(ctx, 39, 10, 4, 1, '#2a5a6a');
}

function antenna(ctx: Ctx): void {
  R(ctx, 32, 1, 1, 4, '#5a6a70');
  R(ctx, 31, 0, 3, 2, '#e8403a');
}

function cap(ctx: Ctx): void {
  R(ctx, 11, 5, 26, 6, '#2a3866');
  R(ctx, 13, 4, 22, 1, '#3e5090');
  R(ctx, 11, 5, 26, 1, '#3e5090');
  R(ctx, 10, 11, 28, 2, '#d4af37');
  R(ctx, 10, 12, 28, 1, '#a8862a');
  R(ctx, 7, 13, 34, 3, '#141a30');
  R(ctx, 9, 13, 30, 1, '#3a4468');
  R(ctx, 22, 6, 4, 4, '#ffe08a');
  R(ctx, 23, 7, 2, 2, '#d4af37');
}

function head(ctx: Ctx): void {
  R(ctx, 8, 15, 32, 20, '#5f9d8d');
  R(ctx, 8, 15, 32, 2, '#8cc5b2');
  R(ctx, 8, 15, 2, 20, '#8cc5b2');
  R(ctx, 38, 17, 2, 18, '#3f6f67');
  R(ctx, 8, 33, 32, 2, '#3f6f67');
  for (const x of [5, 40]) {
    R(ctx, x, 21, 3, 8, '#3f6f67');
    R(ctx, x, 21, 3, 1, '#8cc5b2');
    // The outer plate lies one column beyond its ear: 4 for the ear at 5 to 7, 43 for the one at
    // 40 to 42.
    R(ctx, x === 5 ? 4 : 43, 23, 1, 4, '#2c504a');
  }
  R(ctx, 11, 17, 26, 16, '#202a38');
  R(ctx, 12, 18, 24, 1, '#2e3c50');
  for (const [x, y, w] of [
    [9, 30, 2],
    [37, 19, 2],
    [14, 34, 3],
  ]) {
    R(ctx, x, y, w, 1, '#a8562c');
  }
}

function lampFace(ctx: Ctx): void {
  // The glow is added to the dark screen, centred on the eyes at columns 17 and 30. Both settings
  // have to be put back afterwards, or everything painted later would be added at 55 per cent as
  // well.
  ctx.globalCompositeOperation = 'lighter';
  ctx.globalAlpha = 0.55;
  for (const x of [17, 30]) ctx.drawImage(glow(7, '#ffd45e'), x - 7, 15);
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
  for (const x of [14, 27]) {
    R(ctx, x + 1, 19, 5, 7, '#ffd45e');
    R(ctx, x, 20, 7, 5, '#ffd45e');
    R(ctx, x + 1, 20, 2, 2, '#fff6d0');
  }
  R(ctx, 22, 30, 4, 1, '#ffd45e');
  P(ctx, 21, 29, '#ffd45e');
  P(ctx, 26, 29, '#ffd45e');
  R(ctx, 12, 28, 3, 1, '#f08aa0');
  R(ctx, 33, 28, 3, 1, '#f08aa0');
}

function body(ctx: Ctx): void {
  R(ctx, 19, 35, 10, 3, '#4c8478');
  R(ctx, 19, 36, 10, 1, '#2c504a');
  R(ctx, 9, 38, 30, 10, '#5f9d8d');
  R(ctx, 9, 38, 30, 1, '#8cc5b2');
  R(ctx, 36, 39, 3, 9, '#3f6f67');
  R(ctx, 15, 40, 18, 8, '#f0e4c4');
  R(ctx, 15, 40, 18, 1, '#fff8e0');
  for (const [x, colour] of [
    [18, '#e8403a'],
    [23, '#ffd24a'],
    [28, '#5ae07a'],
  ] as const) {
    R(ctx, x, 43, 2, 2, colour);
  }
  R(ctx, 10, 45, 2, 1, '#a8562c');
}

/** These take the place of his antenna. */
const NO_ANTENNA = ['straw_hat', 'neon_antenna'];

/** His bust in what he wears, if anything. */
export function robot(ctx: Ctx, wear?: Partial<Wear> | null): void {
  // The clock is background and so comes before bgEnd, which removes it from a dark shape.
  pbg(ctx, '#8ad8c8', '#2a5a6a');
  stationClock(ctx);
  bgEnd(ctx);
  body(ctx);
  head(ctx);
  lampFace(ctx);
  // Painted before the cap, whose top row 4 hides the foot of the mast.
  if (!NO_ANTENNA.includes(wear?.head ?? '')) antenna(ctx);
  // The straw hat replaces cap and antenna; the neon antenna replaces just the old one and stands
  // on the cap.
  if (wear?.head !== 'straw_hat') cap(ctx);
  pframe(ctx, '#1a3a40');
  // Souvenirs come after the frame and may cover it, as the neon antenna does in row 0.
  if (wear) robotWearPortrait(ctx, wear);
}

const LEAF = ['..X..', 'X.X.X', 'XXXXX', '.XXX.', '..Y..'];
/**
 * Five by five pixels from the top left corner, in fixed colours. It serves both as the robot's
 * pin and as the leaf that a passenger holds in look-things.ts.
 */
export function mapleLeaf(ctx: Ctx, x: number, y: number): void {
  map(ctx, LEAF, { X: '#e8502a', Y: '#8a3a1a' }, x, y);
  P(ctx, x + 2, y + 2, '#ffb04a');
}

const BACK = byId<string, Bust>({
  happi(ctx) {
    R(ctx, 9, 38, 30, 10, '#d8343e');
    R(ctx, 9, 38, 30, 2, '#ff6a5a');
    R(ctx, 14, 38, 3, 10, '#f4f0e6');
    R(ctx, 31, 38, 3, 10, '#f4f0e6');
    // The coat has just covered the whole body, so a chest plate is put back between its bands. It
    // is narrower than the one in body, columns 17 to 30 instead of 15 to 32, and has no lamps.
    R(ctx, 17, 40, 14, 8, '#f0e4c4');
    P(ctx, 11, 43, '#ffd24a');
    P(ctx, 36, 44, '#ffd24a');
  },
});

/**
 * Both cover rows 35 to 38, the neck and the upper edge of the body, and so also the collar of a
 * coat from BACK.
 */
const NECK = byId<string, Bust>({
  red_scarf(ctx) {
    R(ctx, 9, 35, 30, 4, '#d8343e');
    R(ctx, 9, 37, 30, 1, '#9a1e2a');
    R(ctx, 12, 39, 4, 7, '#d8343e');
    P(ctx, 13, 45, '#9a1e2a');
  },
  furoshiki(ctx) {
    R(ctx, 9, 35, 30, 4, '#2b6e6e');
    R(ctx, 9, 37, 30, 1, '#1c4e4e');
    for (let x = 11; x <= 35; x += 4) P(ctx, x, 35, '#f4f0e6');
    R(ctx, 32, 37, 6, 5, '#2b6e6e');
    P(ctx, 38, 36, '#2b6e6e');
    P(ctx, 38, 42, '#2b6e6e');
    P(ctx, 33, 38, '#d4af37');
  },
});

const PETALS = ['#7fa7d9', '#9a7ad8', '#5a86d0', '#c4a8f0'];
const BADGE = byId<string, Bust>({
  momiji_pin: (ctx) => mapleLeaf(ctx, 29, 41),
  ajisai(ctx) {
    // Blossoms of two by two pixels fill a grid of three columns: k = 5 lands at (33, 43), and k =
    // 6 starts a third row at (29, 45). Four colours in turn over three columns keep neighbours in
    // a row or column different.
    for (let k = 0; k < 7; k++) R(ctx, 29 + 2 * (k % 3), 41 + 2 * Math.floor(k / 3), 2, 2, PETALS[k % 4]);
    P(ctx, 32, 47, '#5e9a4a');
  },
  gold_leaf(ctx) {
    R(ctx, 29, 41, 6, 5, '#d4af37');
    R(ctx, 29, 41, 6, 1, '#fff2b0');
    P(ctx, 33, 44, '#a8862a');
  },
});

/**
 * Apart from the straw hat, these are painted on top of the cap, which robot has already drawn.
 */
const HEAD = byId<string, Bust>({
  straw_hat(ctx) {
    R(ctx, 13, 2, 22, 9, '#e8c66a');
    R(ctx, 13, 2, 22, 1, '#f0d27a');
    for (let x = 14; x <= 32; x += 3) P(ctx, x, 5, '#b08a3a');
    R(ctx, 13, 9, 22, 2, '#c8343e');
    // The brim and its shadow fill rows 11 to 14 and end right above the head, which starts at row
    // 15.
    R(ctx, 2, 11, 44, 3, '#e8c66a');
    R(ctx, 4, 14, 40, 1, '#b08a3a');
  },
  onsen_towel(ctx) {
    // The towel hides the antenna from row 1 down, so just the top row of its red tip looks out.
    R(ctx, 12, 1, 24, 6, '#f8f6f0');
    R(ctx, 12, 5, 24, 1, '#d8d8e4');
    R(ctx, 15, 2, 2, 3, '#5a86d0');
    R(ctx, 25, 2, 2, 3, '#5a86d0');
    R(ctx, 34, 4, 4, 3, '#f8f6f0');
  },
  deer_headband(ctx) {
    // Start and end of each stroke. The first two of each antler run side by side to make the stem
    // two pixels wide, and the third is its branch.
    for (const [x0, y0, x1, y1] of [
      [10, 8, 5, 1],
      [11, 8, 6, 1],
      [7, 4, 3, 3],
      [38, 8, 43, 1],
      [37, 8, 42, 1],
      [41, 4, 45, 3],
    ]) {
      line(ctx, x0, y0, x1, y1, '#9a6a3a');
    }
    R(ctx, 6, 12, 4, 3, '#c8a070');
    R(ctx, 38, 12, 4, 3, '#8c6a43');
  },
  neon_antenna(ctx) {
    R(ctx, 32, 3, 1, 4, '#5af0ff');
    R(ctx, 30, 0, 5, 4, '#ff5ad8');
    P(ctx, 31, 1, '#ffe0ff');
    P(ctx, 35, 0, '#5af0ff');
    P(ctx, 29, 3, '#5af0ff');
  },
  fox_mask(ctx) {
    // Worn at the side: columns 1 to 8 cover part of the left ear and leave the screen with the
    // face free.
    R(ctx, 1, 15, 8, 9, '#f6f0e6');
    P(ctx, 1, 14, '#f6f0e6');
    P(ctx, 8, 14, '#f6f0e6');
    R(ctx, 3, 24, 4, 2, '#f6f0e6');
    P(ctx, 1, 15, '#d8343e');
    P(ctx, 8, 15, '#d8343e');
    R(ctx, 4, 20, 2, 2, '#d8343e');
    R(ctx, 2, 18, 2, 1, '#16131e');
    R(ctx, 6, 18, 2, 1, '#16131e');
  },
});

/**
 * The order is that of the layers: the scarf lies on the coat, and the badge on both. A slot that
 * is missing or names nothing in its table paints nothing.
 */
function robotWearPortrait(ctx: Ctx, wear: Partial<Wear>): void {
  BACK[wear.back ?? '']?.(ctx);
  NECK[wear.neck ?? '']?.(ctx);
  BADGE[wear.badge ?? '']?.(ctx);
  HEAD[wear.head ?? '']?.(ctx);
}
