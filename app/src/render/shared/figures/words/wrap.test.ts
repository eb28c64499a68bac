import { describe, expect, it } from 'vitest';
import { wrapEvenly, wrapText, wrapWider } from './wrap';

/** Every character is one wide. */
const ctx = { measureText: (text: string) => ({ width: [...text].length }) };
const wrap = (text: string, width: number, lines = 9) => wrapText(ctx, text, width, lines);

describe('lines of a bubble', () => {
  it.each([
    ['words stay whole', 'the train is late', 9, ['the train', 'is late']],
    ['a word wider than a line is broken', 'incredibly so', 6, ['incred', 'ibly', 'so']],
    ['Japanese words stay whole, too, with what leans on them', 'ここは山里です', 5, ['ここは', '山里です']],
    ['and so do Chinese ones', '我的车站修好了', 4, ['我的车站', '修好了']],
    ['a full stop takes its character along', 'ここは山。', 4, ['ここは', '山。']],
    ['and never stands alone behind another mark', 'ここは山！？', 5, ['ここは', '山！？']],
    ['a blank is never carried along alone', 'ここ ー？', 4, ['こ', 'こ ー？']],
    ['a mark that fits nowhere hangs over the end', 'ー！！！！。ね', 5, ['ー！！！！。', 'ね']],
    ['nor does it break a word', 'Salut mon ami !', 13, ['Salut mon', 'ami !']],
    [
      'a mark takes its word along even when the word behind it must be broken',
      'so am ,abcd',
      5,
      ['so', 'am,ab', 'cd'],
    ],
    ['an opening quote goes with what it opens', 'ここは「山里」', 4, ['ここは', '「山里」']],
    ['and so does a bracket before a word', 'so say (not me)', 8, ['so say', '(not me)']],
    ['blanks begin no line', 'one  two', 4, ['one', 'two']],
  ])('%s', (_, text, width, lines) => expect(wrap(text, width)).toEqual(lines));

  it('makes lines broader before anything is cut', () => {
    expect(wrapWider(ctx, 'one two three four', 7, 20, 2)).toEqual(['one two', 'three four']);
    expect(wrapWider(ctx, 'one two three four', 7, 8, 2)).toEqual(['one two', 'three…']);
  });

  it('leaves no last syllable alone', () => {
    expect(wrapEvenly(ctx, 'one two three four five', 18, 5)).toEqual(['one two three', 'four five']);
  });

  it('ends what is too long with three dots that fit', () => {
    expect(wrap('one two three four', 7, 2)).toEqual(['one two', 'three…']);
    expect(wrap('one two threefour', 7, 1)).toEqual(['one tw…']);
  });
});
