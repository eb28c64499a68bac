import { afterEach, expect, it, vi } from 'vitest';
import { R } from '../../../art/pixels';
import { Surface } from '../../../art/surface';
import { small } from '../street/small-things';
import { w21Tall } from './near-pavement';

const painted = ({ px }: Surface) => px.reduce((n, p) => n + (p ? 1 : 0), 0);
const rows = ({ px, width, height }: Surface) =>
  [...Array(height).keys()].filter((y) => px.subarray(y * width, (y + 1) * width).some((p) => p !== 0));

afterEach(() => {
  for (const key of Object.keys(small)) delete small[key as keyof typeof small];
});

it('stands on the street’s own row, on none before a landmark, and shows nothing without the small things', () => {
  const show = (place: string, feet: number, bottom: number, ground?: number) => {
    const picture = new Surface(180, 320);
    w21Tall(picture.getContext(), { feet, band: [246, bottom] }, place, 'summer', ground);
    return rows(picture);
  };
  expect(show('kyoto', 252, 278)).toEqual([]);
  small.W21P = {};
  expect(show('kyoto', 252, 278).at(-1)).toBe(304);
  expect(show('uji', 252, 290).at(-1)).toBe(312);
  expect(show('uji', 268, 290)).toEqual([]);
  expect(show('market', 268, 290, 304).at(-1)).toBe(304);
});

it('leaves out a thing that fails, and one that would stand there twice', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const seen: number[] = [];
  const kinds = ['tub', 'tub', 'tub', 'tub', 'tub', 'tub'];
  small.W21K = { m: kinds, t: kinds, v: kinds };
  small.W21S = { autumn: ['broken'] };
  small.W21P = {
    tub: (ctx, X) => {
      seen.push(X);
      R(ctx, X - 2, 190, 5, 10, '#8a5a34');
    },
    broken: () => {
      throw new Error('no clay');
    },
  };
  const picture = new Surface(180, 320);
  w21Tall(picture.getContext(), null, 'nara', 'spring', 304);
  expect(seen).toEqual([64, 178]);
  expect(error).toHaveBeenCalledOnce();
  expect(painted(picture)).toBeGreaterThan(500);
  error.mockRestore();
});
