import { expect, it, vi } from 'vitest';
import { Surface } from '../../../art/surface';
import { W21U, W21UP } from '../details/own-place';
import type { OwnThing } from '../details/things/own-carts';
import { nearPavement } from './near-pavement';

const painted = ({ px }: Surface) => px.reduce((n, p) => n + (p ? 1 : 0), 0);
const strip = (place: string) => {
  const picture = new Surface(180, 320);
  nearPavement(picture.getContext(), place, 'spring');
  return picture;
};

it.each(Object.keys(W21UP))('%s has its own thing right of its signs, above the buttons', (place) => {
  const own = vi.spyOn(W21U as Record<string, OwnThing>, W21UP[place]![0][0]);
  const whole = strip(place);
  own.mockImplementation(() => undefined);
  const without = strip(place);
  own.mockRestore();
  const at = [...whole.px.keys()].filter((i) => whole.px[i] !== without.px[i]);
  expect(Math.min(...at.map((i) => i % 180))).toBeGreaterThan(139);
  expect(Math.floor(at.at(-1)! / 180)).toBeLessThan(296);
});

it('has poster, timetable and everyday things right of the notice board, also where the own thing fails', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  vi.spyOn(W21U as Record<string, OwnThing>, 'rick').mockImplementation(() => {
    throw new Error('no wheels');
  });
  const picture = strip('kyoto');
  expect(error).toHaveBeenCalledOnce();
  vi.restoreAllMocks();
  const paintedFrom = (x0: number, x1: number) => {
    const columns = new Surface(x1 - x0, 40);
    columns.getContext().drawImage(picture, -x0, -254);
    return painted(columns);
  };
  expect([0, 44].map((x) => picture.px[265 * 180 + x])).toEqual([0, 0]);
  for (const [x0, x1, least] of [
    [48, 68, 320],
    [73, 91, 288],
    [96, 107, 20],
    [122, 133, 20],
  ]) {
    expect(paintedFrom(x0, x1)).toBeGreaterThan(least);
  }
});
