import { expect, it, vi } from 'vitest';
import { Glide } from './glide';

it('words glide to where there is room while their speaker walks, and new ones stand there at once', () => {
  const clock = vi.spyOn(performance, 'now');
  const way = new Glide();
  let now = 1000;
  const xs = (text: string, heads: number[], off: number) =>
    heads.map((hx) => {
      now += 66;
      clock.mockReturnValue(now);
      const place = [hx + off, 40];
      way.towards(place, text, [hx, 90], 3);
      return place[0];
    });
  expect(xs('a', [600, 606], -80)).toEqual([520, 526]);
  const walk = Array.from({ length: 14 }, (_, i) => 600 - 6 * i);
  const aside = xs('a', walk, -280);
  expect(aside.at(-1)).toBe(walk[13] - 280);
  for (const [i, x] of aside.entries()) expect(Math.abs(x - (aside[i - 1] ?? 526))).toBeLessThan(30);
  expect(xs('b', [540], -80)).toEqual([460]);
  clock.mockRestore();
});
