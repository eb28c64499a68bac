import { expect, it, vi } from 'vitest';
import { robotDraw } from '../../../traces';
import { steadyHeadY } from './steady';

it('words stay where they are while he hops, and follow him down and up', () => {
  const clock = vi.spyOn(performance, 'now');
  const rows = (heads: number[], from: number) =>
    heads.map((ty, i) => {
      clock.mockReturnValue(from + 66 * i);
      Object.assign(robotDraw, { fy: 83, ty });
      return steadyHeadY();
    });
  expect(new Set(rows([53, 53, 49, 45, 44, 45, 49, 53, 49, 44, 49, 53], 1000))).toEqual(new Set([53]));
  const [sits, ...up] = rows([60, ...Array(14).fill(53)], 2000);
  expect([sits, up[0], up.at(-1)]).toEqual([60, 60, 53]);
  robotDraw.fy = robotDraw.ty = null;
  clock.mockRestore();
});
