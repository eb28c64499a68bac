/*
 * Checks where captions are cut: 12 letters just hold "the old back", 11 fall back to "the old",
 * and text without spaces is cut at the exact count.
 */
import { expect, it } from 'vitest';
import { wholeWords } from './captions';

it.each([
  ['the old back street', 19, 'the old back street'],
  ['the old back street', 12, 'the old back'],
  ['the old back street', 11, 'the old'],
  ['合掌造りを見おろす展望台', 5, '合掌造りを'],
])('shortens %s to %i letters', (text, most, short) => expect(wholeWords(text, most)).toBe(short));
