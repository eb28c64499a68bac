import { expect, it, vi } from 'vitest';
import { Surface } from '../../../art/surface';
import { W21U, W21UP } from '../details/own-place';
import type { OwnThing } from '../details/things/own-carts';
import { W21P } from '../details/things/seam';
import { nearPavement } from './near-pavement';

const painted = ({ px }: Surface) => px.reduce((n, p) => n + (p ? 1 : 0), 0);

it.each(Object.keys(W21UP))('%s has its own thing whole, beside the everyday ones and above the buttons', (place) => {
  const own = vi.spyOn(W21U as Record<string, OwnThing>, W21UP[place]![0][0]);
  const [whole, without] = [false, true].map((gone) => {
    if (gone) own.mockImplementation(() => undefined);
    const picture = new Surface(180, 320);
    nearPavement(picture.getContext(), place, 'spring');
    return picture;
  });
  own.mockRestore();
  const columns = new Set<number>();
  let lowest = 0;
  whole.px.forEach((p, i) => {
    if (p === without.px[i]) return;
    columns.add(i % 180);
    lowest = Math.floor(i / 180);
  });
  expect(Math.min(...columns)).toBeGreaterThan(125);
  expect(Math.max(...columns)).toBeLessThan(173);
  expect(lowest).toBeLessThan(296);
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
  nearPavement(picture.getContext(), 'kyoto', 'spring');
  expect(seen).toEqual(['planter 66', 'tulips 117']);
  expect(error).toHaveBeenCalledOnce();
  expect(painted(picture)).toBeGreaterThan(500);
  vi.restoreAllMocks();
});
