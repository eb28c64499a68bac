import { expect, it } from 'vitest';
import { fullLayout } from './layout';

it.each([
  ['cuts 17 pixels a side rather than leave broad fields', 506, 900, 1, { scale: 3, left: -17 }],
  ['keeps the smaller scale where too many rows would go', 506, 875, 1, { scale: 2, left: 73 }],
  ['counts in device pixels', 400, 800, 2, { scale: 2, left: 20 }],
])('%s', (_, w, h, ratio, scene) => {
  const plan = fullLayout(w, h, ratio, true);
  expect(plan).toMatchObject({ wide: false, scene });
  expect(plan.height).toBe(h);
});

it('frames the scene in a window more than 140 pixels wider than it', () => {
  expect(fullLayout(680, 960, 1, true)).toMatchObject({ wide: false, height: 960 });
  expect(fullLayout(681, 960, 1, true)).toMatchObject({ wide: true, width: 508, height: 904, scene: null });
});

it('shows the whole scene where the renderer cannot fill the rest', () => {
  expect(fullLayout(540, 1200, 1, false)).toMatchObject({ width: 540, height: 960, u: 3, scene: null });
});
