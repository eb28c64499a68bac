/*
 * Pins down the sizes, pixels and caching of the small labels and the big titles. Where pixels
 * matter, it reads the surface's array and takes zero as unpainted. Equal requests share one
 * cached surface, so a test must not paint on what it gets.
 */
import { describe, expect, it } from 'vitest';
import { pixelOf } from './blend';
import { bigLabel, label, textW } from './label';
import type { Surface } from './surface';

const inkOf = (s: Surface) =>
  Array.from({ length: s.height }, (_, y) =>
    Array.from({ length: s.width }, (_, x) => (s.px[y * s.width + x] ? 'X' : '.')).join(''),
  );

describe('labels', () => {
  it('measures a text by its ink', () => {
    expect([textW('AB'), textW('AB', 2), textW('')]).toEqual([7, 14, 0]);
  });

  it('keeps one picture for any case, with a spare column and row', () => {
    expect(label('ok')).toBe(label('OK'));
    expect(inkOf(label('ok'))).toEqual(['.X..X.X.', 'X.X.X.X.', 'X.X.XX..', 'X.X.X.X.', '.X..X.X.', '........']);
    expect(label('&').px).toEqual(label('?').px);
  });

  it.each([
    [{}, 8, 6],
    [{ out: '#000' }, 10, 8],
    [{ out: '#000', shadow: '#111' }, 10, 9],
    [{ sc: 2, out: '#000' }, 17, 13],
  ])('is sized for its options %o', (options, w, h) => {
    const { width, height } = label('OK', options);
    expect([width, height]).toEqual([w, h]);
  });

  it('rounds big letters and colours them in bands', () => {
    const plain = bigLabel('A', { k: 2, px: 2, rows: ['#f00', '#00f'] });
    // Three columns by five rows, doubled twice and then scaled by 2: 3 * 4 * 2 = 24 and 5 * 4 * 2
    // = 40.
    expect([plain.width, plain.height]).toEqual([24, 40]);
    const dressed = bigLabel('A', { k: 2, px: 2, out: '#000', shadow: '#111' });
    expect([dressed.width, dressed.height]).toEqual([26, 44]);
    expect(plain.px).toContain(pixelOf('#f00'));
    // Two bands share 40 rows, so from row 20 on, index 20 * 24, the first colour must be gone.
    expect(plain.px.subarray(20 * 24)).not.toContain(pixelOf('#f00'));
    expect(bigLabel('', { k: 2, px: 3 }).px.every((p) => p === 0)).toBe(true);
  });
});
