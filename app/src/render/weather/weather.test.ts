/*
 * Checks the weather painting by its pixels: most tests lay a plain ground into the shared `buf`,
 * let the weather draw, and compare what has become of it. Loops are baked on timers, so under the
 * faked clock time has to be advanced between two draws before they can appear. `WXS`, `WSTB`,
 * `RARE`, `frame` and `baked` are shared by the whole module, which is why hooks empty the loops
 * before each test and put the state back after it.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { R } from '../../art/pixels';
import { Surface } from '../../art/surface';
import type { View } from '../../core/records/view';
import { LOOP_H, LOOP_W } from '../fx/animations/air';
import { layersStand } from '../layers/before-sky';
import { ensureEnv, env } from '../light/env';
import { WSL } from '../shared/station/still-layers';
import { wFieldsBuild } from '../strip/fields/layer';
import { B, buf, enterWide, leaveWide } from '../surface';
import { quietView } from '../testing';
import { frame, RARE, WSTB } from '../traces';
import { wWeather, wWisps } from './air';
import { baked, layLoop, pfxLoop } from './loops';
import { WXS } from './state';
import { rainTile } from './tiles';
import { mirrorWarmth } from './wet-mirror';

const view = (more: object = {}) =>
  quietView({ scene: 'station', hour: 12, season: 'autumn', weather: 'clear', ...more });
/**
 * Laid over `WXS` before a case's own values, so that rain or snow of the case before does not
 * linger.
 */
const calm = { kind: 'clear', rainK: 0, snowRate: 0, cloudy: 0 };

beforeEach(() => {
  vi.useFakeTimers();
  baked.clear();
});
afterEach(() => {
  leaveWide();
  vi.useRealTimers();
  Object.assign(WXS, calm);
  Object.assign(WSTB, { plat: null, lamps: [] });
  RARE.id = null;
  frame.low = false;
  frame.scene = 'station';
});

it('puddles come little by little when it begins to rain', () => {
  // In low detail no drop rings are drawn over the puddles, so the pixel read below follows their
  // depth alone.
  Object.assign(frame, { low: true });
  enterWide(700, 100);
  const depth = (t: number, weather: string) => {
    R(B, 0, 0, 700, 100, '#304050');
    const v = view({ weather, t });
    ensureEnv(v);
    // The middle of the puddle at 100, 50, red only: red is the lowest byte of a pixel.
    const lawn = buf.px[50 * 700 + 100] & 255;
    wWeather(B, v, t, [[100, 50, 6]]);
    return Math.abs((buf.px[50 * 700 + 100] & 255) - lawn);
  };
  // The order matters, for how far the puddles have come is remembered from call to call. Rain is
  // drawn at 100.1, 100.2 and so on up to 102.0, which is `all[20]`.
  const all = [depth(100, 'clear'), ...Array.from({ length: 20 }, (_, i) => depth(100.1 + 0.1 * i, 'rain'))];
  expect(all[0]).toBe(0);
  expect(all[1]).toBeLessThan(0.2 * all[20]);
  expect(depth(102.2, 'clear')).toBeGreaterThan(0.7 * all[20]);
});

/** What the weather layer changes on a plain frame, in a few seconds. */
function changed(v: View, puddles?: number[][]): boolean {
  ensureEnv(v);
  enterWide(700, 100);
  R(B, 0, 0, 700, 100, '#304050');
  const before = buf.px.slice();
  // Sixty draws on one ground, with six seconds of faked time between them, in which loops asked
  // for by the first draws get baked.
  for (let t = 0; t < 30; t += 0.5) {
    wWeather(B, v, t, puddles);
    vi.advanceTimersByTime(100);
  }
  return buf.px.some((p, i) => p !== before[i]);
}

describe('loops', () => {
  it('are baked in idle time, once for each name', () => {
    expect(pfxLoop('weather/snow', 16)).toBeNull();
    expect(pfxLoop('unknown', 16)).toBeNull();
    vi.advanceTimersByTime(30);
    // Thirty milliseconds are not enough: until a loop is ready the answer stays null.
    expect(pfxLoop('weather/snow', 16)).toBeNull();
    vi.advanceTimersByTime(2000);
    const loop = pfxLoop('weather/snow', 16);
    expect(loop?.ready).toBe(true);
    // Only the name decides: another number and a seed still give the same loop.
    expect(pfxLoop('weather/snow', 3, { seed: 9 })).toBe(loop);
  });

  it('cover the width in copies, every second one mirrored, and leave out their ground', () => {
    enterWide(700, 100);
    // Cleared to zero, so that whatever is not zero afterwards was painted by the loop.
    buf.px.fill(0);
    const picture = new Surface(LOOP_W, LOOP_H);
    R(picture.getContext(), 10, 155, 1, 2, '#ffffff');
    layLoop(picture, 1, false);
    const painted = [...buf.px.keys()].filter((i) => buf.px[i]).map((i) => [i % 700, Math.floor(i / 700)]);
    // Copies are 320 wide: the mark at 10 comes back mirrored at 320 + 319 - 10 = 629 and
    // unmirrored at 640 + 10 = 650. Of its rows 155 and 156 the upper lands on the last row of the
    // frame, the lower is left out.
    expect(painted).toEqual([
      [10, 99],
      [629, 99],
      [650, 99],
    ]);
  });
});

it('makes no new pattern of rain while it grows by less than a drop', () => {
  const rain = rainTile(0.4, 5, 3, 1);
  // Densities 3 and 3.001 both round to 49 drops in 128 x 128 pixels and share a key; density 4
  // gives 66.
  expect(rainTile(0.4, 5, 3.001, 1)).toBe(rain);
  expect(rainTile(0.4, 5, 4, 1)).not.toBe(rain);
});

describe('the weather layer', () => {
  const night = { hour: 23 };
  it.each([
    ['a clear day', {}, {}, false],
    ['light snow', { season: 'winter' }, { snowRate: 0.3 }, true],
    ['dense snow, which has its own sheets', { season: 'winter' }, { snowRate: 0.7 }, false],
    ['fireflies', { season: 'summer', ...night }, {}, true],
    ['shooting stars', night, {}, true],
    ['closed clouds', night, { cloudy: 1 }, false],
    ['a rainy night without puddles', { ...night, weather: 'rain' }, { rainK: 0.8, cloudy: 1 }, false],
    ['a carriage at night', { ...night, scene: 'car' }, {}, false],
    ['a carriage in fog', { scene: 'car', weather: 'fog' }, { fogK: 1 }, false],
    ['fog on a ride, which draws its own', { scene: 'ride', weather: 'fog' }, {}, false],
  ])('%s', (_, what, weather, some) => {
    Object.assign(WXS, calm, weather);
    expect(changed(view(what))).toBe(some);
    if (!some) return;
    // The loops of the first run are still baked, so nothing is missing now merely for want of
    // time.
    frame.low = true;
    expect(changed(view(what))).toBe(false);
  });

  it('shows a meteor shower in place of fireflies, behind the roofs', () => {
    RARE.id = 'meteors';
    expect(changed(view({ season: 'summer', hour: 23 }))).toBe(true);
    // No loop was asked for, so it was not fireflies that changed the frame.
    expect(baked.size).toBe(0);
    const roofs = new Surface(700, 100);
    roofs.px.fill(0xff000000);
    WSL.back = { c: roofs, t: null, tk: '' };
    expect(changed(view({ season: 'summer', hour: 23 }))).toBe(false);
    // The hook after each test does not reset this one.
    WSL.back = undefined;
  });
});

it('lets shooting stars pass behind the hills of the fields', () => {
  RARE.id = 'meteors';
  frame.scene = 'fields';
  const night = view({ scene: 'fields', hour: 23 });
  const layer = wFieldsBuild(night, 700, 100);
  layersStand([layer]);
  const land = layer.c.px;
  expect(changed(night)).toBe(true);
  const plain = buf.px[buf.px.length - 1];
  // The glow of a head just above the crest may spill over it.
  const deepInLand = (i: number) => [-4, 0, 4].every((dx) => land[i + dx] && land[i + dx - 4 * 700]);
  // A pixel counts as deep in the land only if land also lies four rows above it, here and four
  // columns to either side.
  expect(buf.px.filter((p, i) => p !== plain && deepInLand(i)).length).toBe(0);
});

it('mirrors by day on wet stone what is warm, and no grey wall', () => {
  ensureEnv(view({ weather: 'rain' }));
  enterWide(700, 100);
  R(B, 0, 0, 700, 100, '#808890');
  R(B, 100, 20, 20, 12, '#ffe890');
  R(B, 300, 20, 20, 12, '#e8e8f0');
  const below = (x: number) => Array.from({ length: 9 }, (_, i) => buf.px[(71 + i) * 700 + x]);
  const plain = below(500);
  mirrorWarmth(70, 20, 0, 700, 1);
  // `#e8e8f0` is bright, but its red is 8 below its blue, where a light by day needs 40 above.
  expect(below(310)).toEqual(plain);
  expect(below(110).filter((p) => (p & 255) > ((p >>> 16) & 255) + 20).length).toBeGreaterThan(3);
});

it('mirrors only burning lamps on the wet platform at night', () => {
  Object.assign(WXS, calm, { rainK: 0.8 });
  Object.assign(WSTB, { plat: [100, 60, 200, 20], lamps: [150] });
  const red = (lit: boolean) => {
    const rainy = view({ hour: 23, weather: 'rain', station: { lit } });
    changed(rainy, []);
    // Above 0.3 an unlit lamp is no longer mirrored, which the comparison below rests on.
    expect(env.dark).toBeGreaterThan(0.3);
    // The first streak row of the lamp at 150: four columns to its right, on the platform's top
    // row.
    return buf.px[60 * 700 + 154] & 255;
  };
  expect(red(true)).toBeGreaterThan(red(false));
});

it('sends wisps along the whole train', () => {
  enterWide(1200, 100);
  buf.px.fill(0xff000000);
  // The first call only sets the baking going; the second one draws.
  wWisps(0, 1000, 60, 0);
  vi.advanceTimersByTime(2000);
  wWisps(0, 1000, 60, 0);
  const columns = [...buf.px.keys()].filter((i) => buf.px[i] !== 0xff000000).map((i) => Math.floor((i % 1200) / 320));
  expect([...new Set(columns)].sort()).toEqual([0, 1, 2]);
});
