// The boards over shop fronts; where they are wide enough they carry a real word.
import { jpDraw, jpW } from '../../../art/japanese';
import { hash } from '../../../art/kit';
import { R } from '../../../art/pixels';
import { stn } from '../../../art/station';
import type { Ctx } from '../../../art/surface';
import { darker } from '../../scenery/shades';
import { lampOver } from './floodlight';
import { unlit } from './kit';
import { pick } from './rows';
import type { Draws, NameBoard, StreetKit } from './types';

/** By their number of characters. */
const KANBAN_JP: readonly (readonly string[])[] = [
  [],
  ['茶', '酒', '米', '本', '宿', '氷', '湯', '花', '魚', '薬'],
  ['寿司', '団子', '菓子', 'そば', '甘味', '米屋', '茶屋', '酒屋', '本屋'],
  ['うどん', '和菓子', '居酒屋'],
];

const LIGHT_BOARDS = ['#f0e6cc', '#f4f0e6'];
const BOARDS = ['#f0e6cc', '#2a2a30', '#c8343e', '#2a3a6a', '#f4f0e6', '#3e5a3a'];

/** Paints a worded board, which no window behind it shines through. */
export function kanbanDraw(kit: StreetKit, ctx: Ctx, [x, y, w, board, ink, word]: NameBoard): void {
  unlit(kit, x - 1, y - 1, w + 2, 11);
  R(ctx, x - 1, y - 1, w + 2, 11, '#3a2a22');
  R(ctx, x, y, w, 9, board);
  R(ctx, x, y + 8, w, 1, darker(board, 0.12));
  jpDraw(ctx, word, x + ((w - jpW(word, 7)) >> 1), y + 1, ink, 7);
  if (ctx === kit.fx) lampOver(kit, x - 1, y - 1, w + 2, 11);
}

/** A name board; a worded one grows upwards and is remembered, because things that hang beside it may have to go behind it. */
export function kanban(kit: StreetKit, ctx: Ctx, X: number, Y: number, w: number, h: number, r: Draws): void {
  const board = pick(r, BOARDS);
  const ink = LIGHT_BOARDS.includes(board) ? '#2a2420' : '#f4ecd8';
  const n = Math.min(3, Math.floor((w - 3) / 8));
  if (n < 1) {
    stn.sign(ctx, X, Y, w, h, board, ink);
    return;
  }
  // Chosen by its place, not by a draw: other words must not move the houses that follow.
  const words = KANBAN_JP[n];
  const word = words[Math.floor(hash(X * 1.37 + Y * 0.71) * words.length)];
  kit.kbLast = [X, Y + h - 9, w, board, ink, word];
  kanbanDraw(kit, ctx, kit.kbLast);
}
