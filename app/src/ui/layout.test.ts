import { expect, it } from 'vitest';
import { fullLayout } from './layout';

it.each([
  ['cuts 17 pixels a side rather than leave broad fields', 506, 900, 1, { scale: 3, left: -17 }],
  ['keeps the smaller scale where too many rows would go', 506, 875, 1, { scale: 2, left: 73 }],
  ['counts in device pixels', 400, 800, 2, { scale: 2, left: 20 }],
])('%s', (_, w, h, ratio, scene) => {
  const plan = fullLayout(w, h, ratio, true);
  expect(plan).toMatchObject({ scene });
  expect(plan.height).toBe(h);
});

it('is as high as a wide window, with the scene in its middle', () => {
  expect(fullLayout(1600, 976, 1, true)).toMatchObject({ width: 601, height: 976, scene: { scale: 3, left: 31 } });
});

it('shows the whole scene where the renderer cannot fill the rest', () => {
  expect(fullLayout(540, 1200, 1, false)).toMatchObject({ width: 540, height: 960, u: 3, scene: null });
});
