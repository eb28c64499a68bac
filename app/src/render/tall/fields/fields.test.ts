import { describe, expect, it } from 'vitest';
import { ensureEnv } from '../../light/env';
import { quietView } from '../../testing';
import { ensureFields } from './layer';
import { WATER, WIDX } from './terraces';

const show = (season: string, hour = 12) => {
  const view = quietView({ season, hour, scene: 'fields', weather: 'clear' });
  ensureEnv(view);
  return ensureFields(view);
};
/** From here down no sky may show through. */
const LAND = 156;

it.each([
  ['spring', 6],
  ['rainy', 6],
  ['summer', 0],
  ['winter', 0],
])('covers the whole ground in %s, with %i flooded terraces', (season, flooded) => {
  const { c } = show(season);
  expect(WATER).toHaveLength(flooded);
  expect(c.px.subarray(LAND * c.width).every((p) => p >>> 24 === 255)).toBe(true);
});

it('floods every second terrace in autumn, and in seasons that it does not know', () => {
  const water = [
    [170, 184, 1],
    [210, 218, 3],
    [262, 286, 5],
  ];
  show('autumn');
  expect(WATER).toEqual(water);
  show('monsoon');
  expect(WATER).toEqual(water);
});

describe('water', () => {
  it('takes the colours of the hour, and is painted anew only for another shade', () => {
    const { c, key } = show('spring', 12);
    const { version } = c;
    show('spring', 12);
    expect(c.version).toBe(version);
    const i = WIDX.indexOf(1);
    const noon = c.px[i];
    expect(show('spring', 18.5).key).not.toBe(key);
    expect(c.px[i]).not.toBe(noon);
  });

  it('leaves the scarecrow dry', () => {
    show('spring');
    expect(WIDX[196 * 180 + 137]).toBe(0);
    expect(WIDX[196 * 180 + 120]).toBeGreaterThan(0);
  });
});
