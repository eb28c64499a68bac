import { expect, it } from 'vitest';
import { B, buf, H, leaveWide, W } from '../surface';
import { shutter } from './shutter';
import { polaroidTop } from './tall';

it.each([
  [250, 150],
  [30, 0],
  [400, 210],
])('a polaroid around feet on row %i begins at row %i', (feet, top) => {
  expect(polaroidTop(feet, 320)).toBe(top);
});

it.each([
  [0.9, 13],
  [0.41, 6],
  [0.05, 3],
])('the shutter at %f is %i rows thick', (k, thick) => {
  leaveWide();
  buf.px.fill(0);
  shutter(B, k);
  const column = Array.from({ length: H }, (_, y) => buf.px[y * W + 90] !== 0);
  expect(column.indexOf(false)).toBe(thick);
});
