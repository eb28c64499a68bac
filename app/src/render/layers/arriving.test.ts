import { afterEach, expect, it, vi } from 'vitest';
import { arrive, beginPicture, outOfTime, pictureWhole, stillElsewhere } from './arriving';

let clock = 0;
vi.spyOn(performance, 'now').mockImplementation(() => clock);
afterEach(() => pictureWhole());

/** Paints layers that take their time only when they are painted first; answers how many were painted in each frame. */
function frames(costs: readonly number[], alone = false): number[] {
  const known = new Set<number>();
  const painted: number[] = [];
  do {
    beginPicture(alone);
    clock += 0.1;
    let n = 0;
    for (; n < costs.length && !outOfTime(); n++) {
      if (!known.has(n)) clock += costs[n];
      known.add(n);
    }
    painted.push(n);
    pictureWhole();
  } while (stillElsewhere());
  return painted;
}

it.each([
  ['lets the game arrive first, then goes a little farther each frame', [10, 10, 10, 10, 1], [0, 2, 4, 5]],
  ['is whole after a few frames, however long it takes', Array(12).fill(90), [0, 1, 2, 3, 4, 5, 6, 7, 12]],
])('the first picture of a place %s', (_, costs, painted) => {
  arrive();
  expect(frames(costs)).toEqual(painted);
  expect(frames(costs)).toEqual([costs.length]);
});

it('a picture that no other follows is painted at once', () => {
  arrive();
  expect(frames([90, 90], true)).toEqual([2]);
});
