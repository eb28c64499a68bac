import { expect, it } from 'vitest';
import { Surface } from '../../../art/surface';
import { clearColumn } from './stand-clear';

const FEET = 252;

it.each([
  ['before him', 230, true],
  ['on which he would seem to stand', FEET, true],
  ['well below his feet', 270, false],
])('steps aside from a lamp %s', (_, top, aside) => {
  const edge = new Surface(180, 320);
  edge.getContext().fillRect(124, top, 9, 40);
  expect(Math.abs(clearColumn(edge, 128, FEET, 0) - 128) > 10).toBe(aside);
});
