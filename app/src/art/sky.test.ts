/*
 * Pins how hour, season, weather and scene combine into the record that `env` returns, and what
 * `season` falls back to. The checks look at single fields and relations between them, so sky
 * colours can be retuned without touching the tests. The tables run one test per row.
 */
import { describe, expect, it } from 'vitest';
import { env, SEASON, season } from './sky';

describe('the light of an hour', () => {
  it('wraps around the day', () => {
    expect(env(24, 'autumn', 'clear', 'station')).toEqual(env(0, 'autumn', 'clear', 'station'));
    expect(env(-1, 'spring', 'fog', 'open')).toEqual(env(23, 'spring', 'fog', 'open'));
  });

  // At 5.5 h darkness is 1 - 1.2 / 2.4 = 0.5, which gives stars (0.5 - 0.45) / 0.5 = 0.1; 17.9 h
  // is the peak of the evening's gold.
  it.each([
    [12, { dark: 0, stars: 0, gold: 0, white: true }],
    [5.5, { dark: 0.5, stars: 0.1 }],
    [6.2, { gold: 0.6 }],
    [17.9, { gold: 1 }],
    [20.7, { dark: 1, stars: 1 }],
  ])('at %s h on a clear autumn day', (hour, want) => {
    const e = env(hour, 'autumn', 'clear', 'station');
    for (const [key, value] of Object.entries(want)) {
      const got = e[key as keyof typeof e];
      if (typeof value === 'number') expect(got, key).toBeCloseTo(value, 6);
      else expect(got, key).toBe(value);
    }
  });

  it('loses its pure white in winter and under any cloud, but not in the rainy season', () => {
    const white = (s: string, w: string) => env(12, s, w, 'station').white;
    expect(white('rainy', 'clear')).toBe(true);
    expect(white('winter', 'clear')).toBe(false);
    for (const w of ['cloudy', 'rain', 'storm', 'fog', 'snow']) expect(white('summer', w), w).toBe(false);
    // The hour alone would give gold 1 here; heavy rain sets it to 0.
    expect(env(17.9, 'autumn', 'typhoon', 'station')).toMatchObject({ sunA: 0, gold: 0, weather: 'typhoon' });
  });

  it.each([
    ['rain', 12, 0],
    ['storm', 12, 0],
    ['snow', 8, 0],
    ['fog', 17, 0],
    ['cloudy', 19, 0.5],
  ])('is as dark as the hour, whatever the weather: %s at %s h', (weather, hour, dark) => {
    expect(env(hour, 'winter', weather, 'station').dark).toBeCloseTo(dark);
  });

  it('keeps the morning sun low over the home valley in winter and under clouds, until nine', () => {
    const gold = (h: number, s: string, w: string, scene = 'station') => env(h, s, w, scene).gold;
    // Both start from 0.6 at eight; clouds leave three quarters of it, 0.45.
    expect(gold(8, 'winter', 'clear')).toBeGreaterThan(0.5);
    expect(gold(8, 'spring', 'cloudy')).toBeGreaterThan(0.3);
    expect([gold(9, 'winter', 'clear'), gold(8, 'summer', 'clear'), gold(8, 'winter', 'clear', 'ride')]).toEqual([
      0, 0, 0,
    ]);
  });

  it('never turns snow into sand', () => {
    for (const hour of [6, 7, 16.5, 17.3, 18]) {
      const [, green, blue] = env(hour, 'winter', 'clear', 'station').tint;
      expect(blue, `${hour} h`).toBeGreaterThan(green - 6);
    }
  });

  it('turns violet in the night scene, with a record of its own each time', () => {
    const noon = env(12, 'autumn', 'clear', 'night');
    expect(noon).toMatchObject({ dark: 1, tintCss: 'rgb(90,88,176)' });
    expect(noon.stars).toBeGreaterThanOrEqual(0.9);
    // Compares identity, not values: a shared tint array would let one caller's change reach
    // another.
    expect(noon.tint).not.toBe(env(12, 'autumn', 'clear', 'night').tint);
  });
});

it('takes anything that is no season for autumn', () => {
  expect(season('autum')).toBe(SEASON.autumn);
  // Every plain object inherits this name, so a bare lookup would find a function instead of a
  // palette.
  expect(season('constructor')).toBe(SEASON.autumn);
});
