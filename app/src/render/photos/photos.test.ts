import { expect, it } from 'vitest';
import { polaroidTop } from './tall';

it.each([
  [250, 150],
  [30, 0],
  [400, 210],
])('a polaroid around feet on row %i begins at row %i', (feet, top) => {
  expect(polaroidTop(feet, 320)).toBe(top);
});
