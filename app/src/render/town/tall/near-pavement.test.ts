import { expect, it, vi } from 'vitest';
import { Surface } from '../../../art/surface';
import { W21U, W21UP } from '../details/own-place';
import type { OwnThing } from '../details/things/own-carts';
import { nearPavement } from './near-pavement';

const painted = ({ px }: Surface) => px.reduce((n, p) => n + (p ? 1 : 0), 0);

it.each(Object.keys(W21UP))(
  '%s has its own thing whole, between the board and the lamp and above the buttons',
  (place) => {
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
    expect(Math.min(...columns)).toBeGreaterThan(60);
    expect(Math.max(...columns)).toBeLessThan(127);
    expect(lowest).toBeLessThan(296);
  },
);

it('keeps its shrubs where the own thing fails', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  vi.spyOn(W21U as Record<string, OwnThing>, 'rick').mockImplementation(() => {
    throw new Error('no wheels');
  });
  const picture = new Surface(180, 320);
  nearPavement(picture.getContext(), 'kyoto', 'spring');
  expect(error).toHaveBeenCalledOnce();
  expect(painted(picture)).toBeGreaterThan(500);
  vi.restoreAllMocks();
});
