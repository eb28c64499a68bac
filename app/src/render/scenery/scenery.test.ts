import { beforeAll, describe, expect, it } from 'vitest';
import { Surface } from '../../art/surface';
import { enterWide, leaveWide } from '../surface';
import { imgFill, wrapDraw } from '.';

const W = 20;
beforeAll(() => {
  enterWide(W, 4);
  return leaveWide;
});

/** Eight columns whose red tells their number. */
const strip = new Surface(8, 1);
imgFill(strip.getContext(), 8, 1, (X) => [X, 0, 0]);
const columns = (draw: (target: Surface) => void) => {
  const target = new Surface(W, 1);
  draw(target);
  return [...target.px].map((p) => (p >>> 24 ? p & 255 : -1));
};

describe('a strip tiled over the scene', () => {
  it.each([
    [0, [0, 1, 2]],
    [-1, [7, 0, 1]],
    [8, [0, 1, 2]],
    [3, [3, 4, 5]],
  ])('starts at offset %i', (offset, first) => {
    expect(columns((to) => wrapDraw(to.getContext(), strip, offset, 0)).slice(0, 3)).toEqual(first);
  });

  it('stays within its columns', () => {
    const part = columns((to) => wrapDraw(to.getContext(), strip, 0, 0, 10, 99));
    expect(part.slice(0, 12)).toEqual([...Array(10).fill(-1), 2, 3]);
    expect(columns((to) => wrapDraw(to.getContext(), strip, 0, 0, 5, 5))).toEqual(Array(W).fill(-1));
  });
});
