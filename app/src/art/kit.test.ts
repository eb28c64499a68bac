/*
 * Pins the basic tools of the art kit to exact results: reading and mixing colours, noise, the
 * sprite store and the pixel shapes. Sprites are kept by key, so the tests use keys of their own
 * that begin with `test|`.
 */
import { expect, it } from 'vitest';
import { css, get, hash, hash2, hex, mix, mk } from './kit';
import { ell, glow, line, outlined } from './pixels';
import type { Surface } from './surface';

const runs = (s: Surface) =>
  Array.from(
    { length: s.height },
    (_, y) => s.px.subarray(y * s.width, (y + 1) * s.width).filter((p) => p !== 0).length,
  );
const alphas = (s: Surface, y: number) => Array.from(s.px.subarray(y * s.width, (y + 1) * s.width), (p) => p >>> 24);

it.each([
  ['#abc', [170, 187, 204]],
  ['abc', [170, 187, 204]],
  ['rgba(10,20,30,0.5)', [10, 20, 30]],
  ['#11223344', [17, 34, 51]],
  ['nonsense', [0, 0, 0]],
])('reads the colour %s', (text, triple) => {
  expect(hex(text)).toEqual(triple);
});

// Halves go up: 10.5 becomes 11, and the middle of 0 and 255, 127.5, becomes 128.
it('rounds colours half up and keeps its noise', () => {
  expect(css([10.5, 20.49, 0])).toBe('rgb(11,20,0)');
  expect(mix('#000', '#fff', 0.5)).toBe('rgb(128,128,128)');
  expect(hash(0)).toBeCloseTo(0.819312, 5);
  expect(hash(1)).toBeCloseTo(0.104682, 5);
  expect(hash2(0, 0)).toBe(0);
  expect(hash2(1, 0)).toBeCloseTo(0.92169, 5);
});

// The three calls share one key. The first throws and must leave nothing behind, the second
// paints, and the third gets that same surface back although it asks for another size and its
// painter would throw.
it('paints a sprite once, and again only when painting failed', () => {
  const fail = () => {
    throw new Error('no paint');
  };
  expect(() => get('test|once', 3, 2, fail)).toThrow('no paint');
  const first = get('test|once', 3, 2, () => {});
  expect(get('test|once', 9, 9, fail)).toBe(first);
  expect([mk(-5, 2.2).width, mk(-5, 2.2).height]).toEqual([1, 2]);
});

it('draws ellipses, lines and outlines to the pixel', () => {
  const disc = mk(11, 11);
  ell(disc.getContext(), 5, 5, 2, 2, '#fff');
  expect(runs(disc)).toEqual([0, 0, 0, 3, 5, 5, 5, 3, 0, 0, 0]);
  // A line ends after 600 pixels, so the last 101 of these 701 stay empty.
  const long = mk(701, 1);
  line(long.getContext(), 0, 0, 700, 0, '#fff');
  expect(runs(long)).toEqual([600]);
  const dot = mk(1, 1);
  line(dot.getContext(), 0, 0, 0, 0, '#fff');
  expect(runs(outlined(dot, 'test|dot', '#000'))).toEqual([1, 3, 1]);
});

it('lets a glow fade in dithered steps', () => {
  const light = glow(3, '#ffd060');
  expect(alphas(light, 3)).toEqual([26, 51, 153, 255, 153, 51, 26]);
  expect(alphas(light, 4)).toEqual([0, 51, 102, 153, 76, 51, 0]);
  // Leaving out the last argument means 0, so both calls must return the very same surface.
  expect(glow(3, '#ffd060', 0)).toBe(light);
});
