// Signs and lanterns of the towns' streets: neon and light boxes with their shop words, paper lanterns, stone lanterns.
import { jpDraw, jpH, jpW } from '../../../art/japanese';
import { mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { darker, lighter } from '../../scenery/shades';
import { glyph, type LightKit } from '../landmarks';

/** Shop words by their number of characters. */
const NEON_JP: readonly (readonly string[])[] = [
  [],
  ['酒', '湯', '宿', '茶', '本', '氷', '寿'],
  ['寿司', '喫茶', '焼肉', '食堂', '本屋', '薬局', '甘味', '銭湯'],
  ['居酒屋', 'ホテル', '和菓子', '焼鳥屋'],
  ['ラーメン', 'カラオケ', 'たこ焼き'],
];

/** The word for a sign with `length` pixels along its writing; none on a short one. */
export function neonWord(length: number, seed: number): string {
  const n = Math.min(4, Math.floor((length - 1) / 8));
  if (n < 1) return '';
  const words = NEON_JP[n];
  return words[(Math.abs(seed | 0) * 7 + 3) % words.length];
}

function frame(ctx: Ctx, X: number, Y: number, w: number, h: number, colour: string): void {
  R(ctx, X + 1, Y + 1, w - 2, 1, colour);
  R(ctx, X + 1, Y + h - 2, w - 2, 1, colour);
  R(ctx, X + 1, Y + 1, 1, h - 2, colour);
  R(ctx, X + w - 2, Y + 1, 1, h - 2, colour);
}

/** A sign board; upright where it is higher than wide. */
export function neon(
  kit: LightKit,
  ctx: Ctx,
  X: number,
  Y: number,
  w: number,
  h: number,
  colour: string,
  seed: number,
  board = '#2a2232',
): void {
  const vert = h > w;
  const thin = vert ? w : h;
  const long = vert ? h : w;
  const dim = mix(colour, board, 0.5);
  const lit = lighter(colour, 0.35);
  R(ctx, X, Y, w, h, board);
  R(ctx, X, Y, w, 1, lighter(board, 0.2));
  R(ctx, X, Y + h - 1, w, 1, darker(board, 0.3));
  const word = thin >= 9 ? neonWord(long, seed) : '';
  // On a narrow board the letters need the tubes' room.
  if (!word || thin >= 11) {
    frame(ctx, X, Y, w, h, dim);
    frame(kit.emx, X, Y, w, h, colour);
  }
  if (word) {
    const left = X + ((w - jpW(word, 7, { vert })) >> 1);
    const top = Y + ((h - jpH(word, 7, { vert })) >> 1);
    jpDraw(ctx, word, left, top, mix(colour, board, 0.2), 7, { vert });
    jpDraw(kit.emx, word, left, top, lit, 7, { vert });
  } else {
    for (let i = 0; i < Math.floor((long - 4) / 5); i++) {
      const x = vert ? X + Math.round((w - 3) / 2) : X + 3 + 5 * i;
      const y = vert ? Y + 3 + 5 * i : Y + Math.round((h - 3) / 2);
      glyph(ctx, kit.emx, x, y, seed + i, dim, lit);
    }
  }
  const radius = Math.max(5, Math.round(0.55 * Math.max(w, h)));
  kit.neon.push([X + (w >> 1), Y + (h >> 1), radius, colour, seed, X, Y, w, h]);
}

const WHITE_PAPER = '#f4ecd8';

/** A paper lantern, its cap's left end at (X, Y). */
export function chochin(kit: LightKit, ctx: Ctx, X: number, Y: number, colour: string): void {
  const white = colour === WHITE_PAPER;
  R(ctx, X, Y, 3, 1, '#2a2226');
  R(ctx, X - 1, Y + 1, 5, 4, colour);
  R(ctx, X, Y + 1, 3, 4, lighter(colour, 0.3));
  R(ctx, X, Y + 5, 3, 1, '#2a2226');
  R(kit.emx, X - 1, Y + 1, 5, 4, white ? '#fff4d0' : '#ff8a4a');
  R(kit.emx, X, Y + 2, 3, 2, '#fff2c8');
  kit.lanterns.push([X + 1, Y + 3, white ? '#fff0c0' : '#ff8a3a']);
}

/** A small stone lantern. */
export function toro(kit: LightKit, ctx: Ctx, cx: number, by: number, h: number): void {
  const stone = '#8a867c';
  const light = '#aaa69c';
  R(ctx, cx - 3, by - 2, 7, 2, stone);
  R(ctx, cx - 1, by - h + 6, 3, h - 8, light);
  R(ctx, cx - 3, by - h + 3, 7, 3, light);
  R(ctx, cx - 1, by - h + 4, 3, 2, '#2a2420');
  R(ctx, cx - 4, by - h + 1, 9, 2, stone);
  R(ctx, cx - 2, by - h, 5, 1, stone);
  P(ctx, cx, by - h - 1, light);
  R(kit.emx, cx - 1, by - h + 4, 3, 2, '#ffd890');
  kit.lights.push([cx, by - h + 4, 5, '#ffc870']);
}
