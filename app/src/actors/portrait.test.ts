import { describe, expect, it } from 'vitest';
import { Surface } from '../art/surface';
import { portrait } from './portrait';

const alphaAt = ({ px, width }: Surface, x: number, y: number) => px[y * width + x] >>> 24;

describe('a portrait', () => {
  it('is painted once for each face, and neutral without a word', () => {
    expect(portrait('granny')).toBe(portrait('granny', null, { expr: 'calm' }));
    expect(portrait('granny', null, { expr: 'no such feeling' })).toBe(portrait('granny'));
    expect([...portrait('granny', null, { emote: 'joy' }).px]).not.toEqual([...portrait('granny').px]);
  });

  it('shows as much ground and border as asked for', () => {
    const corners = [{}, { frame: false }, { bg: false }].map((opts) => alphaAt(portrait('granny', null, opts), 0, 0));
    expect(corners).toEqual([0, 255, 0]);
    const shape = portrait('granny', null, { silhouette: true });
    expect(new Set([...shape.px].filter(Boolean)).size).toBe(1);
  });

  it.each([
    [96, 96, 0, 0],
    [100, 60, 26, 6],
    [36, 36, 0, 0],
  ])('lies in the middle of %i × %i', (w, h, x, y) => {
    const canvas = portrait('granny', new Surface(w, h), { frame: false });
    expect(alphaAt(canvas, x, y)).toBe(255);
    if (x) expect([alphaAt(canvas, x - 1, y), alphaAt(canvas, x, y - 1)]).toEqual([0, 0]);
  });
});
