import { beforeEach, expect, it } from 'vitest';
import { Surface } from '../../../../art/surface';
import { ensureEnv } from '../../../light/env';
import { B, besideScene, buf, enterWide, leaveWide } from '../../../surface';
import { quietView } from '../../../testing';
import { CAM, frame, SUN } from '../../../traces';
import { WIDE } from '../../metrics';
import { stationLayout } from '../../station/layout';
import { WSL } from '../../station/still-layers';
import { rareSync } from '../rare/state';
import { momentOnGround, wx21Draw } from './draw';
import { sunPlace } from './land';
import { findPlace } from './place';
import { washBeside } from './washes';

/** How many pixels of an evenly grey frame a moment changes. */
function changed(id: string, more: { k?: number; t?: number; scene?: string; hour?: number } = {}): number {
  const { k = 1, t = 30, scene = 'station', hour = 12 } = more;
  const view = quietView({ scene, hour, season: 'autumn', weather: 'clear', wx21: { id, t, k } });
  ensureEnv(view);
  wx21Draw(B, view, 10.3, false);
  return buf.px.filter((p) => p !== 0xff808080).length;
}

beforeEach(() => {
  buf.px.fill(0xff808080);
});

it.each(['mistrays', 'firstsnow', 'redsun', 'frost', 'petals', 'fireflies'])('%s shows by day', (id) => {
  expect(changed(id)).toBeGreaterThan(10);
});

it.each(['station', 'ride'])('paints the red sun over the everyday one in the full window: %s', (scene) => {
  Object.assign(SUN, { on: true, x: 60, y: 40 });
  changed('redsun', { scene });
  Object.assign(SUN, { on: false });
  const [red, , blue] = [0, 8, 16].map((channel) => (buf.px[40 * 180 + 60] >>> channel) & 255);
  expect(red - blue).toBeGreaterThan(150);
});

it.each([
  ['on a red evening the sky is as red', 'redsun', 60],
  ['on a red evening the land is as warm', 'redsun', 180],
  ['in hoarfrost the land is as pale', 'frost', 180],
])('%s beside the scene', (_, id, y) => {
  changed(id, { scene: 'ride' });
  const scene = buf.px.slice(y * 180, (y + 1) * 180);
  const beside = besideScene(180, 0, () => {
    buf.px.fill(0xff808080);
    washBeside(quietView({ wx21: { id, t: 30, k: 1 } }), 0);
    return buf.px.slice(y * 180, (y + 1) * 180);
  });
  expect(beside.filter((p, x) => p === scene[x]).length).toBeGreaterThan(90);
  expect(beside[0]).not.toBe(0xff808080);
});

it('shows falling stars in the dark only', () => {
  expect(changed('meteors')).toBe(0);
  expect(changed('meteors', { hour: 23 })).toBeGreaterThan(0);
});

it('shows the shooting stars that the game announces in the full window', () => {
  const view = quietView({ scene: 'station', hour: 23, season: 'autumn', t: 40, rare: { id: 'stars', t: 0.3 } });
  const seen = [false, true].map((wide) => {
    buf.px.fill(0xff808080);
    ensureEnv(view);
    for (const t of [40, 50]) rareSync({ ...view, t });
    wx21Draw(B, view, 10.3, wide);
    return buf.px.some((p) => p !== 0xff808080);
  });
  rareSync(quietView());
  expect(seen).toEqual([true, false]);
});

it.each([
  ['without strength', 'frost', { k: 0 }],
  ['inside a carriage', 'frost', { scene: 'car' }],
  ['in the yokai night', 'frost', { scene: 'night' }],
  ['that has no picture here', 'rainbow', {}],
  ['named like a member of every record', 'constructor', {}],
])('leaves the frame as it is for a moment %s', (_, id, more) => {
  expect(changed(id, more)).toBe(0);
});

it('lays petals on the station’s ground from the beginning on, and more over a minute', () => {
  const [start, later] = [0, 55].map((t) => {
    buf.px.fill(0xff808080);
    momentOnGround(B, quietView({ scene: 'station', wx21: { id: 'petals', t, k: 1 } }), false);
    return buf.px.filter((p) => p !== 0xff808080).length;
  });
  expect(start).toBeGreaterThan(300);
  expect(later).toBeGreaterThan(1.3 * start);
});

it('lays a few petals down elsewhere, but not where the ground moves on', () => {
  const [ride, town] = ['ride', 'town'].map((scene) => {
    buf.px.fill(0xff808080);
    return changed('petals', { scene, t: 55 });
  });
  expect(town).toBeGreaterThan(ride + 30);
});

it('the strip’s red sun sinks where houses leave the sky open, and stays there', () => {
  Object.assign(WIDE, { bw: 1280, bh: 200, skyH: 46 });
  enterWide(640, 100);
  Object.assign(CAM, { ready: true, k: 2, ox: 0, oy: 0 });
  Object.assign(SUN, { on: true, x: 560, y: 33 });
  frame.scene = 'station';
  const view = quietView({ scene: 'station' });
  stationLayout(view);
  findPlace(view, true, { k: 1, t: 1 });
  const houses = new Surface(640, 100);
  houses.px.fill(0xff203040, 640 * 5);
  for (let y = 0; y < 40; y++) houses.px.fill(0, y * 640 + 300, y * 640 + 340);
  WSL.back = { c: houses, t: null, tk: '' };
  const { x, y } = sunPlace(0);
  expect([x > 300 && x < 340, y > 20]).toEqual([true, true]);
  delete WSL.back;
  expect(sunPlace(0)).toMatchObject({ x, y });
  frame.place = 'another';
  expect(sunPlace(0).x).not.toBe(x);
  frame.place = '';
  CAM.ready = false;
  SUN.on = false;
  leaveWide();
});
