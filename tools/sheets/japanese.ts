// Contact sheets of the Japanese sign font: every glyph in its three sizes, and the words that the world's signs carry.
import { JPNAME, jpDraw, jpH, jpImg, jpW } from '../../app/src/art/japanese';
import { GLYPHS_7 } from '../../app/src/art/japanese/glyphs-7';
import { mk } from '../../app/src/art/kit';
import { R } from '../../app/src/art/pixels';
import type { Sheets } from '../sheet';

const SIZES = [7, 9, 11] as const;
const chars = [...GLYPHS_7.replace(/[0-9a-f]/g, '')];
const names = [...new Set(Object.values(JPNAME))];
const words = [
  '山里駅',
  '商店街',
  '時刻表',
  '掲示板',
  '雷門',
  '銭湯',
  '喫茶',
  '居酒屋',
  'ラーメン',
  'たこ焼き',
  '各駅停車',
];

/** A text in ink on paper, as its sign shows it. */
function onPaper(text: string, size: number, vert = false) {
  const [w, h] = [jpW(text, size, { vert }) + 4, jpH(text, size, { vert }) + 4];
  const sheet = mk(w, h);
  const ctx = sheet.getContext();
  R(ctx, 0, 0, w, h, '#f4efe2');
  jpDraw(ctx, text, 2, 2, '#2a2420', size, { vert });
  return sheet;
}

export const sheets: Sheets = {
  'japanese-glyphs': () =>
    SIZES.flatMap((size) => chars.map((char) => ({ label: `${size}`, picture: onPaper(char, size) }))),
  'japanese-words': () => [
    ...SIZES.flatMap((size) =>
      [...names, ...words].map((word) => ({ label: `${size}`, picture: onPaper(word, size) })),
    ),
    ...SIZES.flatMap((size) =>
      ['雷門', '奉納', 'ラーメン', '一期一会'].map((word) => ({
        label: `${size}`,
        picture: onPaper(word, size, true),
      })),
    ),
    ...SIZES.map((size) => ({ label: 'out', picture: jpImg('温泉', size, '#f0c860', { out: '#5a2a1a' }) })),
  ],
};
