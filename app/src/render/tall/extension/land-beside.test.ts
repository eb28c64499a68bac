// Beside the scene lie its own light, wet air and fog.
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Surface } from '../../../art/surface';
import { rng, useSource } from '../../../core/chance';
import type { WeatherId } from '../../../core/records/state';
import { ensureEnv } from '../../light/env';
import { buf, TALL_H, TALL_W } from '../../surface';
import { quietView } from '../../testing';
import { frame } from '../../traces';
import { wxBegin, wxEnd } from '../../weather/state';
import { frameTall } from '../frame';
import { tallBox } from './box';
import { inWeather, somethingFalls } from './land-beside';
import { outskirts } from './outskirts';
import { vignette } from './vignette';

const BEFORE = 100;
const WIDTH = TALL_W + 2 * BEFORE;

// A busy machine must not leave the first picture of a place unfinished.
let clock = 0;
vi.spyOn(performance, 'now').mockImplementation(() => {
  clock += 0.01;
  return clock;
});

beforeEach(() => {
  useSource({ now: () => 0, rnd: rng(1) });
  vignette.step = 1000;
  tallBox(WIDTH, TALL_H, 1, BEFORE);
});
afterEach(() => tallBox(0, 0));

const light = (p: number) => (p & 255) + ((p >>> 8) & 255) + ((p >>> 16) & 255);

/** Rows that look alike at the scene's edge and beside it: sky, platform, line, grass, paving. */
const ROWS: Readonly<Record<string, readonly number[]>> = {
  station: [2, 168, 172, 190, 205, 216, 300],
  fields: [60, 150, 180, 228, 310],
  town: [2, 60, 90, 215, 255],
};
const station = { buildings: [], props: [], residents: [], cosy: [] };
const town = { id: 'kyoto', stalls: [], crowd: 0 };
const redsun = { id: 'redsun', t: 30, k: 1 };

it.each([
  ['at noon', 'station', 'summer', 12, 'clear'],
  ['in the low sun', 'station', 'summer', 17.3, 'clear'],
  ['in winter’s low sun', 'station', 'winter', 8, 'clear'],
  ['in heavy rain', 'station', 'autumn', 12, 'storm'],
  ['in a flash of lightning', 'station', 'autumn', 12, 'storm', { wx: { flash: 0.8 } }],
  ['in snowfall', 'station', 'winter', 12, 'snow'],
  ['on a rainy night', 'station', 'winter', 23, 'rain'],
  ['in fog', 'station', 'spring', 12, 'fog'],
  ['on a foggy night', 'station', 'autumn', 23, 'fog'],
  ['in quiet mode’s fog', 'station', 'autumn', 12, 'fog', { lowFx: true }],
  ['where he works by night', 'station', 'summer', 23, 'clear', { n20: { on: true, xs: [], andon: 0 } }],
  ['on a foggy night in the fields', 'fields', 'autumn', 23, 'fog'],
  ['in a town’s fog', 'town', 'autumn', 12, 'fog'],
  ['on a red evening in a town', 'town', 'autumn', 18, 'clear', { wx21: redsun }],
  ['while a storm comes up', 'station', 'autumn', 12, 'clear', {}, 'storm'],
  ['while a storm ends in the low sun', 'station', 'autumn', 17.3, 'storm', {}, 'clear'],
])('has the scene’s own light %s', (_, scene, season, hour, weather, more: object = {}, next = weather) => {
  const place = scene === 'town' ? { town } : { station };
  const shown = quietView({ scene, season, hour, weather, ...place, ...more });
  frame.view = shown;
  let beside = new Surface(1, 1);
  for (let i = 0; i < 12; i++) {
    const turns = i === 11 && next !== weather;
    if (turns) shown.weather = next as WeatherId;
    const dt = turns ? 0.7 : 1;
    wxBegin(shown, dt);
    shown.wx.flash ??= 0;
    shown.t += dt;
    frameTall(shown, dt);
    beside = outskirts(shown).paint(shown, shown.t, WIDTH, BEFORE);
    if (somethingFalls(shown)) beside = inWeather(shown, shown.t, BEFORE);
    wxEnd(shown);
  }
  // Blades of grass, drops and stones are in the minority.
  const middle = (px: Uint32Array) => Array.from(px, light).sort((a, b) => a - b)[px.length >> 1];
  for (const y of ROWS[scene]) {
    const at = y * WIDTH + BEFORE;
    const [left, right] = [y * TALL_W, (y + 1) * TALL_W];
    const differ = [
      middle(beside.px.slice(at - 12, at)) - middle(buf.px.slice(left, left + 12)),
      middle(beside.px.slice(at + TALL_W, at + TALL_W + 12)) - middle(buf.px.slice(right - 12, right)),
    ];
    for (const by of differ) expect(Math.abs(by), `row ${y}: ${differ}`).toBeLessThan(24);
  }
});

it('lies in one light on each side of the fields while the sun is low', () => {
  const shown = quietView({ scene: 'fields', season: 'winter', hour: 17.6 });
  ensureEnv(shown);
  const { px } = outskirts(shown).paint(shown, 0, WIDTH, BEFORE);
  const brightness = (from: number) => {
    let sum = 0;
    for (let y = 225; y < 315; y++) for (let x = from; x < from + 20; x++) sum += light(px[y * WIDTH + x]) / 1800;
    return sum;
  };
  expect(Math.abs(brightness(0) - brightness(BEFORE - 20))).toBeLessThan(10);
});

it.each(['firstsnow', 'petals'])('lets what falls in a rare moment fall beside the scene, too: %s', (id) => {
  const shown = quietView({ scene: 'fields', season: 'winter', wx21: { id, t: 30, k: 1 } });
  ensureEnv(shown);
  const still = outskirts(shown).paint(shown, 0, WIDTH, BEFORE).px.slice();
  expect(somethingFalls(shown)).toBe(true);
  const fallen = inWeather(shown, 0, BEFORE).px.filter((p, i) => p !== still[i] && i % WIDTH < BEFORE);
  expect(fallen.length).toBeGreaterThan(20);
});
