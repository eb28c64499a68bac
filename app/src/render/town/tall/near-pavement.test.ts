import { expect, it, vi } from 'vitest';
import { Surface } from '../../../art/surface';
import { W21P } from '../details/things/seam';
import { w21Tall } from './near-pavement';

const painted = ({ px }: Surface) => px.reduce((n, p) => n + (p ? 1 : 0), 0);
const rows = ({ px, width, height }: Surface) =>
  [...Array(height).keys()].filter((y) => px.subarray(y * width, (y + 1) * width).some((p) => p !== 0));

it('stands on the street’s own row, and on none before a landmark', () => {
  const show = (place: string, feet: number, bottom: number, ground?: number) => {
    const picture = new Surface(180, 320);
    w21Tall(picture.getContext(), { feet, band: [246, bottom] }, place, 'summer', ground);
    return rows(picture);
  };
  expect(show('kyoto', 252, 278).at(-1)).toBe(304);
  expect(show('uji', 252, 290).at(-1)).toBe(312);
  expect(show('uji', 268, 290)).toEqual([]);
  expect(show('market', 268, 290, 304).at(-1)).toBe(304);
});

it('leaves out a thing that fails, and one that would stand there twice', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const seen: string[] = [];
  for (const [name, thing] of Object.entries(W21P)) {
    vi.spyOn(W21P as Record<string, typeof thing>, name).mockImplementation((ctx, X, kit) => {
      seen.push(`${name} ${X}`);
      if (name === 'tulips') throw new Error('no bulbs');
      thing(ctx, X, kit);
    });
  }
  const picture = new Surface(180, 320);
  w21Tall(picture.getContext(), null, 'kyoto', 'spring', 304);
  expect(seen).toEqual(['planter 64', 'tulips 118', 'buckets 178']);
  expect(error).toHaveBeenCalledOnce();
  expect(painted(picture)).toBeGreaterThan(500);
  vi.restoreAllMocks();
});
