// The small things that furnish the carriages: their size, how they are mounted, and their pictures.
import { get, INK } from '../kit';
import { line, map, P, R } from '../pixels';
import type { Ctx, Surface } from '../surface';
import { DECOR_MAPS } from './decor-maps';

/** Hung by the middle of the top edge (the carp by its pole on the left), standing on the bottom edge, or on the wall. */
export type Anchor = 'hang' | 'stand' | 'wall';
/**
 * Width and height are the size of the surface that decor asks for, so a painter has to stay
 * within them.
 */
export interface DecorInfo {
  w: number;
  h: number;
  anchor: Anchor;
}

/**
 * The order here is the order of DECOR. The const assertion keeps each anchor a literal; as plain
 * strings they would not fit Anchor.
 */
const DEC: ReadonlyMap<string, DecorInfo> = new Map(
  (
    [
      ['plant', 12, 15, 'stand'],
      ['lantern', 7, 13, 'hang'],
      ['noren', 20, 13, 'hang'],
      ['furin', 7, 15, 'hang'],
      ['poster', 13, 17, 'wall'],
      ['bonsai', 14, 12, 'stand'],
      ['daruma', 9, 10, 'stand'],
      ['teapot', 13, 9, 'stand'],
      ['cushion', 14, 5, 'stand'],
      ['shelf_books', 14, 12, 'wall'],
      ['maneki', 9, 12, 'stand'],
      ['koi_flag', 20, 9, 'hang'],
      ['kutani_vase', 9, 14, 'stand'],
      ['tokyo_neon', 17, 10, 'wall'],
      ['daibutsu_mini', 11, 13, 'stand'],
      ['fuji_print', 15, 12, 'wall'],
      ['torii_mini', 12, 11, 'stand'],
      ['takoyaki_lantern', 9, 15, 'hang'],
      ['deer_plush', 12, 11, 'stand'],
      ['shamoji', 7, 19, 'hang'],
    ] as const
  ).map(([id, w, h, anchor]) => [id, { w, h, anchor }]),
);

export const DECOR: readonly string[] = [...DEC.keys()];
/**
 * An unknown id gives null here, whereas decor draws a plant for it.
 */
export const decorInfo = (id: string): DecorInfo | null => DEC.get(id) ?? null;

function noren(ctx: Ctx): void {
  R(ctx, 0, 0, 20, 1, '#a8743e');
  P(ctx, 0, 0, '#6e4a26');
  P(ctx, 19, 0, '#6e4a26');
  // Three cloths with columns 6 and 13 left unpainted between them, so whatever is behind shows
  // through the slits.
  for (const [x, w] of [
    [1, 5],
    [7, 6],
    [14, 5],
  ]) {
    R(ctx, x, 1, w, 12, '#2a3a6a');
    R(ctx, x, 1, 1, 12, '#3e528c');
    R(ctx, x + w - 1, 2, 1, 11, '#1c284e');
    R(ctx, x, 12, w, 1, '#1c284e');
  }
  map(ctx, ['.ww.', 'w..w', 'w..w', '.ww.'], { w: '#f4f0e6' }, 8, 3);
  R(ctx, 8, 9, 4, 1, '#f4f0e6');
}

/**
 * Each row down is two pixels wider: 1, 3, 5 and so on, with the shaded side to the right of the
 * peak. The bottom should be at least two rows below the top, because the snow's lower tips are
 * put on that row.
 */
function mountain(ctx: Ctx, peak: number, top: number, bottom: number, rock: string, shade: string): void {
  for (let y = top; y <= bottom; y++) {
    const half = y - top;
    R(ctx, peak - half, y, 2 * half + 1, 1, half < 2 ? '#ffffff' : rock);
    if (half >= 2) R(ctx, peak + 1, y, half, 1, shade);
  }
  // These go on after the loop, as the third row's rock would cover them. With rock left between
  // them, the snow line looks jagged.
  P(ctx, peak - 1, top + 2, '#ffffff');
  P(ctx, peak + 1, top + 2, '#ffffff');
}

function poster(ctx: Ctx): void {
  R(ctx, 0, 0, 13, 17, '#6e4a26');
  R(ctx, 0, 0, 13, 1, '#a8743e');
  R(ctx, 0, 0, 1, 17, '#a8743e');
  R(ctx, 1, 1, 11, 9, '#9ad0f0');
  R(ctx, 9, 2, 2, 2, '#f08a3a');
  mountain(ctx, 5, 4, 8, '#5a7ab8', '#46629a');
  R(ctx, 1, 9, 11, 7, '#f0dcb0');
  R(ctx, 1, 9, 11, 1, '#5aae44');
  R(ctx, 3, 11, 7, 1, '#4a3a2a');
  R(ctx, 4, 13, 5, 1, '#4a3a2a');
}

function fujiPrint(ctx: Ctx): void {
  R(ctx, 0, 0, 15, 12, '#4a3222');
  R(ctx, 0, 0, 15, 1, '#7a5a3a');
  R(ctx, 1, 1, 13, 10, '#f0e2c4');
  R(ctx, 10, 2, 3, 3, '#d8343e');
  mountain(ctx, 6, 3, 8, '#2a4a7a', '#1e3860');
  // The sea begins on row 8 and covers the mountain's lowest row, so its foot ends at the water.
  R(ctx, 1, 8, 13, 3, '#3a6a9a');
  // The foam alternates in pairs of columns: 2 and 3 on row 8, 4 and 5 on row 9.
  for (let x = 1; x < 14; x++) P(ctx, x, x % 4 < 2 ? 9 : 8, '#e8f4fc');
}

const BOOKS = ['#c8343e', '#2a5ab0', '#e8c040', '#3e8a4a', '#8a4ab0', '#e8782a'];

function shelfBooks(ctx: Ctx): void {
  R(ctx, 0, 0, 14, 12, '#6e4a26');
  R(ctx, 0, 0, 14, 1, '#a8743e');
  for (const row of [0, 1]) {
    const y = 1 + 6 * row;
    R(ctx, 1, y, 12, 4, '#3a2618');
    R(ctx, 0, y + 4, 14, 1, '#a8743e');
    for (let x = 1; x < 13; x++) {
      // The lower shelf stops after column 8 to leave room for the white ornament at columns 10 to
      // 12.
      if (row && x > 8) continue;
      // Makes some books a row shorter: columns 4, 8 and 12 above, 3 and 7 below.
      const short = (x * 5 + row) % 4 === 0 ? 1 : 0;
      // The upper shelf runs through all six colours. The lower one uses 2x + 1, which is odd, so
      // it takes only the second, fourth and sixth. The 6 must match the length of BOOKS.
      R(ctx, x, y + short, 1, 4 - short, BOOKS[(x * (row + 1) + row) % 6]);
    }
  }
  R(ctx, 10, 8, 3, 3, '#f4f0e6');
  P(ctx, 11, 9, '#d8343e');
}

function koiFlag(ctx: Ctx): void {
  R(ctx, 0, 0, 1, 9, '#a8743e');
  P(ctx, 0, 0, '#f2c450');
  line(ctx, 1, 2, 1, 6, '#e8e0cc');
  // Half the height of the fish for each column from 2 to 19, around row 4. The first value, 2,
  // covers rows 2 to 6, just like the cord beside it; the rise at the end is the tail.
  const halves = [2, 3, 3, 3, 3, 3, 3, 2, 2, 2, 2, 1, 1, 1, 1, 2, 3, 3];
  halves.forEach((half, i) => {
    const x = i + 2;
    R(ctx, x, 4 - half, 1, 2 * half + 1, Math.floor(x / 2) % 2 ? '#ff6a4a' : '#e8402a');
    P(ctx, x, 4 + half, '#b02a1c');
  });
  // Erases the middle of the last two columns to fork the tail, so it must follow the loop.
  ctx.clearRect(18, 4, 2, 1);
  R(ctx, 3, 2, 3, 3, '#ffffff');
  P(ctx, 4, 3, INK);
  for (const [x, y] of [
    [8, 3],
    [8, 5],
    [10, 4],
    [12, 3],
    [12, 5],
    [14, 4],
  ]) {
    P(ctx, x, y, '#f2c450');
  }
}

/**
 * Items drawn by code. Any other id in DEC needs an entry in DECOR_MAPS, since decor spreads that
 * entry without a check.
 */
const PAINTERS: ReadonlyMap<string, (ctx: Ctx) => void> = new Map([
  ['noren', noren],
  ['poster', poster],
  ['shelf_books', shelfBooks],
  ['koi_flag', koiFlag],
  ['fuji_print', fujiPrint],
]);

/** The picture of an item; anything unknown is a plant. */
export function decor(id: string): Surface {
  const known = DEC.has(id) ? id : 'plant';
  const { w, h } = DEC.get(known)!;
  // The key holds the id as asked, not the one drawn, so an unknown id has its plant under its own
  // key.
  return get(`dec|${id}`, w, h, (ctx) => {
    const paint = PAINTERS.get(known);
    if (paint) paint(ctx);
    else map(ctx, ...DECOR_MAPS[known]);
  });
}
