import { expect, it } from 'vitest';
import { type Direction, resized } from './resize';

const strip = { x: 100, y: 800, width: 900, height: 200 };

it.each<[dir: Direction, dx: number, dy: number, x: number, y: number, width: number, height: number]>([
  ['n', 50, -80, 100, 720, 900, 280],
  ['n', 0, 500, 100, 880, 900, 120],
  ['w', 700, 0, 700, 800, 300, 200],
  ['se', 30.4, 20.4, 100, 800, 930, 220],
  ['nw', -10, 10, 90, 810, 910, 190],
  ['e', -900, 99, 100, 800, 300, 200],
])('a drag of the %s handle by %d, %d keeps the other edges in place', (dir, dx, dy, x, y, width, height) => {
  expect(resized(strip, dir, dx, dy, [300, 120])).toEqual({ x, y, width, height });
});
