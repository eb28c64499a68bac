import { expect, it } from 'vitest';
import { wrap } from './plain-card';

const ctx = { measureText: (text: string) => ({ width: text.length * 10 }) } as CanvasRenderingContext2D;

it.each([
  ['a long line of words', ['a long', 'line of', 'words']],
  ['incomprehensible at first', ['incomprehensible', 'at', 'first']],
  ['あしたへのメモを書く', ['あしたへのメモ', 'を書く']],
])('breaks %s', (text, lines) => expect(wrap(ctx, text, 70)).toEqual(lines));
