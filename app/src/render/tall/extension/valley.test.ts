// The valley beside the home station has the scene's own light, and its trains.
import { beforeEach, expect, it, vi } from 'vitest';
import { Surface } from '../../../art/surface';
import { rng, useSource } from '../../../core/chance';
import type { StationTrain } from '../../../core/records/view';
import { ensureEnv } from '../../light/env';
import { buf, TALL_W } from '../../surface';
import { quietView } from '../../testing';
import { frame } from '../../traces';
import { weatherMoves } from '../../weather/overlay';
import { wxBegin, wxEnd } from '../../weather/state';
import { frameTall } from '../frame';
import { vignette } from './sides';
import { besideInWeather, paintValley, rollsBeside } from './valley';

const BEFORE = 100;
const WIDTH = TALL_W + 2 * BEFORE;
const view = quietView({ scene: 'station', season: 'summer', weather: 'clear', hour: 12 });

// A busy machine must not leave the first picture of a place unfinished.
let clock = 0;
vi.spyOn(performance, 'now').mockImplementation(() => {
  clock += 0.01;
  return clock;
});

beforeEach(() => {
  useSource({ now: () => 0, rnd: rng(1) });
  vignette.step = 1000;
  ensureEnv(view);
});

const light = (p: number) => (p & 255) + ((p >>> 8) & 255) + ((p >>> 16) & 255);

/** Rows of the scene's sky, its platform, line and grass. */
const ROWS = [2, 168, 172, 190, 205, 216, 300];

it.each([
  ['at noon', 'summer', 12, 'clear'],
  ['in the low sun', 'summer', 17.3, 'clear'],
  ['in winter’s low sun', 'winter', 8, 'clear'],
  ['in heavy rain', 'autumn', 12, 'storm'],
  ['in snowfall', 'winter', 12, 'snow'],
  ['on a rainy night', 'winter', 23, 'rain'],
  ['in fog', 'spring', 12, 'fog'],
  ['on a foggy night', 'autumn', 23, 'fog'],
  ['in quiet mode’s fog', 'autumn', 12, 'fog', { lowFx: true }],
  ['where he works by night', 'summer', 23, 'clear', { n20: { on: true, xs: [], andon: 0 } }],
])('has the scene’s own light %s', (_, season, hour, weather, more: object = {}) => {
  const station = { buildings: [], props: [], cosy: [] };
  const shown = quietView({ scene: 'station', season, hour, weather, station, ...more });
  frame.view = shown;
  let beside = new Surface(1, 1);
  for (let i = 0; i < 12; i++) {
    wxBegin(shown, 1);
    shown.wx.flash = 0;
    shown.t += 1;
    frameTall(shown, 1);
    beside = paintValley(shown, shown.t, WIDTH, BEFORE);
    if (weatherMoves()) beside = besideInWeather(beside, shown.t, BEFORE, true);
    wxEnd(shown);
  }
  // Blades of grass, drops and stones are in the minority.
  const middle = (px: Uint32Array) => Array.from(px, light).sort((a, b) => a - b)[px.length >> 1];
  for (const y of ROWS) {
    const at = y * WIDTH + BEFORE;
    const [left, right] = [y * TALL_W, (y + 1) * TALL_W];
    const differ = [
      middle(beside.px.slice(at - 12, at)) - middle(buf.px.slice(left, left + 12)),
      middle(beside.px.slice(at + TALL_W, at + TALL_W + 12)) - middle(buf.px.slice(right - 12, right)),
    ];
    for (const by of differ) expect(Math.abs(by), `row ${y}: ${differ}`).toBeLessThan(24);
  }
});

const besideScene = (row: number, shown = view) => {
  const { px } = paintValley(shown, 0, WIDTH, BEFORE);
  return [BEFORE - 3, BEFORE + TALL_W + 2].map((x) => light(px[row * WIDTH + x]));
};

it('is lit by the garden’s lanterns, which stand at the scene’s edges', () => {
  const night = { ...view, hour: 23 };
  ensureEnv(night);
  const dark = besideScene(246, { ...night, robotFound: false });
  besideScene(246, night).forEach((lit, side) => void expect(lit).toBeGreaterThan(dark[side] + 10));
});

it('has the rest of the line that branches off, which the scene’s edge would cut', () => {
  const station = { buildings: [], branch: { st: 'done', p: 1 } };
  const beside = (more: object) => {
    const shown = quietView({ ...view, ...more });
    return paintValley(shown, 0, WIDTH, BEFORE).px.slice();
  };
  const [plain, cut] = [beside({ station: { buildings: [] } }), beside({ station })];
  const differs = (x: number, from: number, to: number) => {
    let rows = 0;
    for (let y = from; y < to; y++) if (plain[y * WIDTH + x] !== cut[y * WIDTH + x]) rows++;
    return rows;
  };
  expect(differs(BEFORE + TALL_W + 40, 210, 230)).toBeGreaterThan(1);
});

it('is painted in every frame only while a train rolls there', () => {
  const rolls = (x: number, state: string) =>
    rollsBeside({ ...view, train: { kind: 'local', x, state } as StationTrain }, BEFORE, BEFORE);
  expect([rolls(-200, 'in'), rolls(-300, 'in'), rolls(6, 'in'), rolls(150, 'out'), rolls(-20, 'stop')]).toEqual([
    true,
    false,
    false,
    true,
    false,
  ]);
});
