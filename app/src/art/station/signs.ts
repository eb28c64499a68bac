// The one place where the station's painters write Japanese: its name, in glyphs of 9 × 10 with a pixel between them.
import { map } from '../pixels';
import type { Ctx } from '../surface';

/**
 * Every glyph has to keep to 9 columns and 10 rows, as write and writtenW count on a fixed step of
 * 10.
 */
const GLYPHS: ReadonlyMap<string, readonly string[]> = new Map([
  [
    '山',
    [
      '....X....',
      '....X....',
      '....X....',
      'X...X...X',
      'X...X...X',
      'X...X...X',
      'X...X...X',
      'X...X...X',
      'XXXXXXXXX',
      '.........',
    ],
  ],
  [
    '里',
    [
      '.XXXXXXX.',
      '.X..X..X.',
      '.XXXXXXX.',
      '.X..X..X.',
      '.XXXXXXX.',
      '....X....',
      '.XXXXXXX.',
      '....X....',
      '....X....',
      'XXXXXXXXX',
    ],
  ],
  [
    '駅',
    [
      'XXXX.XXXX',
      'X.X..X..X',
      'XXXX.X..X',
      'X.X..XXXX',
      'XXXX.X.X.',
      'X....X.X.',
      'XXXX.X.X.',
      '...X.X..X',
      'XX.XX...X',
      '.X.X.....',
    ],
  ],
]);

/**
 * Each character takes 10 columns with its gap, and the last gap is dropped: three characters are
 * 29 wide.
 */
export const writtenW = (text: string) => 10 * text.length - 1;
export const WRITTEN_H = 10;

export function write(x: Ctx, text: string, X: number, Y: number, colour: string): void {
  // A character without a glyph paints nothing but still takes up its 10 columns.
  [...text].forEach((char, i) => {
    map(x, GLYPHS.get(char) ?? [], { X: colour }, X + 10 * i, Y);
  });
}
