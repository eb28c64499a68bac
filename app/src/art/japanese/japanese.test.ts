/*
 * Checks the sign font against its real glyph data, from the stored records through measuring and
 * painting to the cached pictures, and then the names of places. Painted results are turned into
 * rows of X and dots, so that shapes can be compared as text. The font remembers for the whole run
 * which missing glyphs it has reported. The test of those warnings therefore needs `Q` to be
 * unpainted at sizes 7 and 9 before it starts.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { mk } from '../kit';
import type { Surface } from '../surface';
import { JPNAME, jpDraw, jpH, jpHas, jpImg, jpName, jpSize, jpW } from '.';
import { GLYPHS_7 } from './glyphs-7';
import { GLYPHS_9 } from './glyphs-9';
import { GLYPHS_11 } from './glyphs-11';

/**
 * Any pixel that isn't zero counts as ink, whatever its colour, so an outline and its text look
 * alike here.
 */
const inkOf = ({ px, width, height }: Surface) =>
  Array.from({ length: height }, (_, y) =>
    Array.from(px.subarray(y * width, (y + 1) * width), (p) => (p ? 'X' : '.')).join(''),
  );
/**
 * Two glyphs of the largest size with their gap take 23 pixels, so they fit on the sheet; the rest
 * of each row stays dots.
 */
const drawn = (text: string, size?: number, options = {}) => {
  const sheet = mk(30, 30);
  jpDraw(sheet.getContext(), text, 0, 0, '#000', size, options);
  return inkOf(sheet);
};

afterEach(() => vi.restoreAllMocks());

describe('the glyphs', () => {
  // A record is the character itself followed by its rows in hexadecimal digits. Size 7 has 7 rows
  // of 2 digits, hence 1 + 14 = 15; size 9 has 10 rows of 3, hence 31; size 11 has 12 rows of 3,
  // hence 37.
  const charsOf = (stored: string, record: number) =>
    Array.from({ length: stored.length / record }, (_, i) => stored[i * record]);
  const repertoire = charsOf(GLYPHS_7, 15);

  it('cover the same characters in every size, in the order of their codes', () => {
    expect(repertoire).toContain('駅');
    // The set drops duplicates and `sort` orders by code, so this one comparison fails on a
    // repeated character as well as on a misplaced one.
    expect(repertoire).toEqual([...new Set(repertoire)].sort());
    expect(charsOf(GLYPHS_9, 31)).toEqual(repertoire);
    expect(charsOf(GLYPHS_11, 37)).toEqual(repertoire);
  });

  it.each([7, 9, 11])('are all different drawings at size %i', (size) => {
    // In sign writing the long vowel mark and the number one are the same stroke.
    const pictures = repertoire.filter((char) => char !== 'ー').map((char) => inkOf(jpImg(char, size, '#000')).join());
    expect(new Set(pictures).size).toBe(pictures.length);
    expect(pictures.every((picture) => picture.includes('X'))).toBe(true);
  });

  it('write every name on the map', () => {
    for (const name of Object.values(JPNAME)) expect(jpHas(name), name).toBe(true);
  });
});

describe('measuring', () => {
  // The gap after the last glyph doesn't count, and a space moves the pen by half a glyph plus
  // one: '山 里' at size 9 takes 10 + 5 + 10 - 1 = 24. A missing glyph keeps the full width even in
  // tight text, and the sizes 8 and 12 fall back to 7.
  it.each([
    ['山里駅', 7, {}, 23, 7],
    ['山里駅', 9, {}, 29, 10],
    ['山里', 9, {}, 19, 10],
    ['山里', 11, { gap: 0 }, 22, 12],
    ['山里', 7, { vert: true }, 7, 15],
    ['山里', 7, { vert: true, tight: true }, 7, 15],
    ['山 里', 9, {}, 24, 10],
    ['  ', 7, {}, 7, 7],
    ['山A里', 7, { tight: true }, 23, 7],
    ['い', 9, { tight: true }, 9, 10],
    ['日日', 7, { tight: true, gap: 0 }, 10, 7],
    ['', 7, {}, 0, 7],
    ['', 7, { vert: true }, 7, 0],
    [null, 8, {}, 0, 7],
    ['山', 12, {}, 7, 7],
    ['山', undefined, {}, 7, 7],
  ])('%s at size %s with %o', (text, size, options, w, h) => {
    expect([jpW(text, size, options), jpH(text, size, options)]).toEqual([w, h]);
  });

  // Size 0 counts as no size, so every face is tried. A lone space can be written, but an empty
  // text can't.
  it.each([
    ['山里', 9, true],
    [' ', 7, true],
    ['山A', undefined, false],
    ['山', 0, true],
    ['', 7, false],
  ])('knows whether it can write %j at size %s', (text, size, can) => {
    expect(jpHas(text, size)).toBe(can);
  });

  it('picks the largest size that fits', () => {
    expect([8.9, 9, 10, 11, 40].map(jpSize)).toEqual([7, 9, 9, 11, 11]);
  });
});

describe('drawing', () => {
  it('sets glyph after glyph, one pixel apart', () => {
    expect(drawn('山田').slice(0, 8)).toEqual([
      '...X....XXXXXXX...............',
      '...X....X..X..X...............',
      'X..X..X.X..X..X...............',
      'X..X..X.XXXXXXX...............',
      'X..X..X.X..X..X...............',
      'X..X..X.X..X..X...............',
      'XXXXXXX.XXXXXXX...............',
      '..............................',
    ]);
  });

  it('lets tight glyphs without a gap touch', () => {
    expect(drawn('日日', 7, { tight: true, gap: 0 })[1]).toBe(`X...XX...X${'.'.repeat(20)}`);
  });

  it('stands the long vowel mark upright in a column, but not the number one', () => {
    const column = drawn('ー一', 7, { vert: true });
    expect(column.slice(0, 7).every((row) => row.startsWith('...X...'))).toBe(true);
    // The second character starts at row 8, after 7 rows and the gap, so row 11 is the middle of
    // its glyph.
    expect(column[11]).toMatch(/^XXXXXXX/);
  });

  it('leaves a hole for a missing character and reports it once for each size', () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    expect(drawn('Q山')[6]).toMatch(/^\.{8}X{7}\./);
    // Size 8 is drawn with the face of size 7, for which `Q` is already reported, so this adds no
    // warning; size 9 counts anew.
    drawn('Q Q', 8);
    drawn('Q', 9);
    expect(warn.mock.calls).toEqual([
      ['[jpfont] no glyph', 'Q', 7],
      ['[jpfont] no glyph', 'Q', 9],
    ]);
  });

  it('keeps one picture for the same text, with an outline that leaves the corners free', () => {
    // The key holds the size really used and the gap with its default filled in, so these two
    // calls share one picture. A different gap makes a new one, even for a single character where
    // it can't be seen.
    expect(jpImg('口', 7, '#fff')).toBe(jpImg('口', 8, '#fff', { gap: 1 }));
    expect(jpImg('口', 7, '#fff')).not.toBe(jpImg('口', 7, '#fff', { gap: 0 }));
    const outlined = jpImg('一', 7, '#fff', { out: '#000' });
    expect(inkOf(outlined).slice(2, 7)).toEqual(['.........', '.XXXXXXX.', 'XXXXXXXXX', '.XXXXXXX.', '.........']);
    expect([jpImg('', 7, '#fff').width, jpImg('', 7, '#fff', { out: '#000' }).width]).toEqual([1, 2]);
  });
});

// An id is looked up whole first, then by the part before its colon. `toString` makes sure that
// members inherited from the object prototype don't pass for places.
it.each([
  ['kyoto', '京都'],
  ['kyoto:east', '京都'],
  ['dovurodi', '山里'],
  ['toString', ''],
  [undefined, ''],
])('calls the place %s "%s"', (id, name) => {
  expect(jpName(id)).toBe(name);
});
