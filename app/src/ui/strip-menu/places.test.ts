/*
 * Checks the layout sums of rail, grid and tour card with plain numbers, without a page. The first
 * two take sizes and return counts. The card also needs the ring, which is worked out from the
 * same target first, as it would be on screen.
 */
import { expect, it } from 'vitest';
import { planGrid } from './grid';
import { planRail } from './rail';
import { cardPlace, type Ground, ringAround } from './tour/place';

// In the last row 40% of 300 is 120, which holds two buttons of 38 + 5.
it.each([
  ['a strip of 200 pixels', 192, 1280, 44, { rows: 3, buttons: 6 }],
  ['a low one', 87, 1280, 38, { rows: 1, buttons: 6 }],
  ['one that is low and narrow keeps two buttons', 87, 300, 38, { rows: 1, buttons: 2 }],
])('lays the rail out in %s', (_, height, width, size, plan) => {
  expect(planRail(6, height, width, size)).toEqual(plan);
});

// The last row wants 3 columns, but floor(252 / 110) leaves 2.
it.each([
  ['a strip', 10, true, 1280, 200, 5],
  ['a low strip', 10, true, 1280, 120, 10],
  ['a low, narrow strip, where it scrolls', 10, true, 300, 120, 3],
  ['a broad window', 10, false, 540, 960, 4],
  ['a narrow window', 10, false, 270, 480, 2],
])('gives the grid its columns in %s', (_, tiles, strip, w, h, columns) => {
  expect(planGrid(tiles, strip, w, h).columns).toBe(columns);
});

it('sets the tour’s card beside its control: left of the whole rail, else where there is room, and never over it', () => {
  const box = (left: number, top: number, w: number, h: number) => ({ left, top, right: left + w, bottom: top + h });
  const strip = { width: 900, height: 200, strip: true, rail: box(760, 30, 100, 140) };
  const at = (ground: Omit<Ground, 'target' | 'ring'>, target: ReturnType<typeof box>, w = 300, h = 90) =>
    cardPlace({ ...ground, target, ring: ringAround(target, ground.width, ground.height) }, w, h);
  // 760 - 10 - 300 = 450, measured from the rail and not from the small button; the height is held
  // at the edge, 4.
  expect(at(strip, box(870, 30, 24, 24))).toEqual({ side: 'l', x: 450, y: 4 });
  expect(at({ ...strip, robotIn: () => 600 }, box(870, 30, 24, 24)), 'beside the robot').toMatchObject({ x: 290 });
  expect(at(strip, box(6, 32, 90, 24))).toMatchObject({ side: 'r', x: 109 });
  // A card of 300 can't keep 4 pixels free on both sides of a window just as wide.
  expect(at({ ...strip, width: 300, rail: box(150, 30, 80, 38) }, box(150, 30, 80, 38))).toBeNull();
  const menu = box(0, 900, 540, 60);
  const window = { ...strip, width: 540, height: 960, strip: false, rail: null, status: 104 };
  expect(at(window, menu)).toEqual({ side: 't', x: 120, y: 797 });
  // Above there is no room, and below it starts at 104 + 10, not at the ring's end.
  expect(at(window, box(500, 30, 30, 24)), 'below the status line').toEqual({ side: 'b', x: 236, y: 114 });
});
