import { describe, expect, it } from 'vitest';
import type { SeasonId } from '../../../art/sky';
import { SKY_ROWS } from '../../light/env';
import { CITY_IDS } from './cities/builders';
import { paintCity, type TallKit } from './kit';

function painted(id: string, season: SeasonId, lm: boolean): TallKit {
  const slices = paintCity({ id, season, lm });
  let step = slices.next();
  while (!step.done) step = slices.next();
  return step.value;
}

describe.each(CITY_IDS)('%s', (id) => {
  it.each([
    ['autumn', false],
    ['autumn', true],
    ['winter', false],
    ['winter', true],
  ] as const)('has ground or water everywhere below the sky (%s, near: %s)', (season, lm) => {
    const { back, front, sea, canal } = painted(id, season, lm);
    const holes = new Set<number>();
    for (let y = SKY_ROWS; y < 320; y++) {
      if ([sea, canal].some((band) => band && y >= band[0] && y < band[1])) continue;
      for (let i = y * 180; i < (y + 1) * 180; i++) if (!(back.px[i] | front.px[i])) holes.add(y);
    }
    expect([...holes]).toEqual([]);
  });
});

it('lights no window behind a house, and paints the same picture every time', () => {
  const [first, second] = [painted('tokyo', 'autumn', false), painted('tokyo', 'autumn', false)];
  expect(first.em.px).toEqual(second.em.px);
  expect(first.front.px).toEqual(second.front.px);
  expect(first.behind.em.toX).toBe(0);
  // A tower's window grid goes on behind the left shop's wall.
  expect(first.em.px[153 * 180 + 2]).toBe(0);
  expect(first.lights.map(([x, y]) => [x, y])).toContainEqual([152, 44]);
});
