import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { REW_W } from '../../../art/finds/rewards';
import { Surface } from '../../../art/surface';
import type { StationTrain, View } from '../../../core/records/view';
import { LATER } from '../../../data/later';
import { ensureEnv } from '../../light/env';
import { setMode } from '../../page/fit';
import { tallPick, widePick } from '../../page/pick';
import { enterWide, leaveWide, Wx, wc } from '../../surface';
import { quietView } from '../../testing';
import { CAM, F22H, frame, V8 } from '../../traces';
import { findFooting } from '../figures/footing';
import { clearHits, depthSet, mapX, WIDE, WM } from '../metrics';
import { bedSpan, SLAY, stationLayout, wLay } from '../station/layout';
import { WSL } from '../station/still-layers';
import { f22Before, f22Box, f22Station } from './corner';
import { f22Find, findBeforeTrain } from './find';
import { f22Vis } from './in-view';
import { F22U } from './room';

const FOUND = {
  id: 'goen',
  pl: 'ground',
  mv: 'glint',
  x: 90,
  z: 0.3,
  air: 30,
  dir: 1,
  st: 'on',
  age: 2,
  k: 0,
  seed: 3,
};
const ids = Object.keys(REW_W);

function viewOf(find: object | null, more: object = {}): View {
  const { MBX, REWARD_X } = LATER.F22;
  const mail = { x: MBX, flag: true, open: false };
  const f22 = { find: find && { ...FOUND, ...find }, mail, own: ['pot'], bloom: true, rewards: ids, rx: REWARD_X };
  return quietView({ season: 'autumn', hour: 12, weather: 'clear', scene: 'station', f22, ...more });
}

/** Lays out the strip's station for a train of so many carriages, and shows it at a zoom. */
function strip(cars: number, zoom = 1): void {
  Object.assign(WIDE, { iw: 640, ih: 100, bw: 1280, bh: 200, k0: 2 });
  const trainState = { cars: Array(cars).fill('passenger') };
  enterWide(stationLayout(quietView({ trainState })).ww, 100);
  const { f0, f1 } = wLay();
  Object.assign(WM, { sc: 'station', ax0: SLAY.pc0, aw: SLAY.T * 0.9, f0, f1, ty0: 164, ty1: 186 });
  depthSet(f1, f0);
  Object.assign(CAM, { ready: true, k: 2 * zoom, ox: 400, oy: Math.round(200 * (zoom - 1)) });
  clearHits();
}

beforeEach(() => ensureEnv(viewOf(null)));
afterEach(() => {
  leaveWide();
  CAM.ready = false;
  F22H.on = false;
  F22H.box = null;
});

it.each([1, 3, 5])(
  'with %i carriages post box and rewards stand clear of the beds and of each other, on the platform',
  (cars) => {
    strip(cars);
    f22Station(Wx, viewOf(null), 0, wLay().front - 4);
    const taken: [number, number][] = SLAY.beds.map((_, i) => [...bedSpan(i)]);
    for (let i = 0; i < F22U.length; i += 2) taken.push([F22U[i], F22U[i] + F22U[i + 1]]);
    taken.sort(([a], [b]) => a - b);
    expect(F22U).toHaveLength(2 * (1 + ids.length));
    for (let i = 1; i < taken.length; i++) expect(taken[i][0] - taken[i - 1][1]).toBeGreaterThanOrEqual(i && 3);
    expect(Math.max(...taken.map(([, to]) => to))).toBeLessThanOrEqual(SLAY.pc1);
    expect(mapX(f22Box()!.x)).toBeCloseTo(F22H.box![0] + 4);
  },
);

describe('a find in the strip', () => {
  it.each([1, 1.5, 2])('at zoom %f is in view and answers its tap', (zoom) => {
    for (const find of [{}, { z: 0.72 }, { pl: 'air', mv: 'float', id: 'fusen', air: 46 }]) {
      strip(1, zoom);
      f22Find(Wx, viewOf(find), 1, 'station', false);
      const [top, bottom] = [CAM.oy / CAM.k, (CAM.oy + WIDE.bh) / CAM.k];
      expect(F22H.y).toBeGreaterThan(top);
      expect(F22H.y + F22H.h / 2).toBeLessThan(bottom);
      expect(widePick(F22H.x + 8, F22H.y + 8)?.kind).toBe('f22');
    }
  });

  it('sits on the post box once that is drawn', () => {
    strip(1);
    const view = viewOf({ id: 'ehagaki', pl: 'box' });
    f22Find(Wx, view, 1, 'station', false);
    expect(F22H.on).toBe(false);
    f22Station(Wx, view, 1, 90);
    expect(F22H.on).toBe(true);
    expect(F22H.x + F22H.w / 2).toBeCloseTo(F22H.box![0] + 4, -1);
  });

  it.each([
    ['ahead of his train', false, 60, 76],
    ['ahead of it on the way home', true, 60, -76],
    ['behind it, where that ends the picture', false, 200, -76],
  ])('floats %s', (_, back, nose, there) => {
    strip(1);
    const middle = mapX(90);
    Object.assign(CAM, { k: 2, ox: 2 * (middle - 190) });
    WIDE.bw = 760;
    V8.ride = { X0: 0, len: 120, lpx: 0, rw: 90, back, say: null, ends: [middle - 60, middle + nose] };
    f22Find(Wx, viewOf({ pl: 'air', mv: 'glow', id: 'kitsunebi' }), 0, 'ride', false);
    expect(Math.abs(F22H.x + F22H.w / 2 - middle - there)).toBeLessThan(8);
    V8.ride = null;
  });

  it.each([false, true])('of paper, drifts past his train, from front to tail: home %s', (back) => {
    strip(1);
    V8.ride = { X0: 0, len: 120, lpx: 0, rw: 72, back, say: null, ends: [400, 520] };
    const seen = [1, 20, 40, 59].map((age) => {
      f22Find(Wx, viewOf({ pl: 'air', id: 'orizuru', age }), 0, 'ride', false);
      expect(F22H.y + F22H.h).toBeLessThanOrEqual(27);
      return F22H.x;
    });
    V8.ride = null;
    expect([...seen].sort((a, b) => (back ? a - b : b - a))).toEqual(seen);
    expect(Math.abs(seen[3] - seen[0])).toBeGreaterThan(WIDE.iw * 0.9);
  });

  it('never lies behind a flower bed', () => {
    strip(1);
    const [from, to] = bedSpan(1);
    const x = (((from + to) / 2 - WM.ax0) / WM.aw) * 180;
    f22Find(Wx, viewOf({ x, z: 0.12 }), 1, 'station', false);
    const middle = F22H.x + F22H.w / 2;
    expect(middle < from || middle > to).toBe(true);
  });
});

it('before a parked train the post box stands where he opens it, clear of a holiday’s things', () => {
  setMode('tall');
  const boxOn = (fest13?: string, x = 12, target?: string) => {
    const train = { kind: 'own', x, state: 'park', doors: 0 } as unknown as StationTrain;
    const robot = target && { x: 90, y: 174, anim: 'idle', target: { id: target } };
    const view = viewOf({ x: 100 }, { train, trainState: {}, fest13, ...(robot && { robot }) });
    findFooting(view, 1, 'station');
    f22Station(Wx, view, 1, 166);
    return F22H.box![0];
  };
  expect(boxOn()).toBeLessThan(20);
  expect(boxOn('obon')).toBeGreaterThan(46);
  const across = [undefined, 'postbox'].map((target) => {
    boxOn(undefined, 36, target);
    return F22H.boxBefore;
  });
  expect(across).toEqual([false, true]);
});

it('in the full window a parked train hides neither the find and the post box nor their taps, and rewards stay behind it', () => {
  setMode('tall');
  const train = { kind: 'own', x: 12, state: 'park', doors: 0 } as unknown as StationTrain;
  const view = viewOf({ x: 100 }, { train, trainState: {} });
  frame.view = view;
  findFooting(view, 1, 'station');
  f22Station(Wx, view, 1, 166);
  f22Find(Wx, view, 1, 'station', false);
  expect(F22H.on).toBe(false);
  const { rewards, rx } = view.f22!;
  Object.assign(view.f22!, { rewards: ['birdhouse'], rx: { birdhouse: 60 } });
  wc.px.fill(0);
  f22Before(Wx, view, 1, 'before');
  expect(wc.px.subarray(190 * 180 + 56, 190 * 180 + 64).some(Boolean)).toBe(false);
  Object.assign(view.f22!, { rewards, rx });
  findBeforeTrain(Wx, view, 1, true);
  expect(tallPick(100, F22H.y + 8)).toMatchObject({ kind: 'f22', id: 'goen' });
  expect(tallPick(F22H.box![0], F22H.box![1] - 4)).toMatchObject({ kind: 'f22box' });
  const amongGrass = F22H.box![1];
  view.station = { wards: { items: [{ id: 'shrine_big', x: 30 }] } } as unknown as View['station'];
  f22Station(Wx, view, 1, 166);
  expect(F22H.box![1]).toBeGreaterThan(amongGrass);
  expect(f22Vis()).toEqual([8, 172]);
});

it('what flies at home in the full window is seen before the houses, as high as it flies', () => {
  const rows = [20, 45].map((air) => {
    f22Find(Wx, viewOf({ pl: 'air', mv: 'fly', air }), 1, 'station', false);
    return F22H.y;
  });
  expect(rows[0] - rows[1]).toBe(25);
  expect(rows[1]).toBeGreaterThan(80);
});

it('the cloud drifts where the strip’s sky is open, and behind the roofs beside it', () => {
  strip(1);
  const roofs = new Surface(wc.width, 100);
  const gap = [560, 600];
  roofs.px.fill(0xff203040);
  for (let y = 0; y < 100; y++) roofs.px.fill(0, y * roofs.width + gap[0], y * roofs.width + gap[1]);
  frame.scene = 'station';
  const cloud = viewOf({ id: 'kujiragumo', pl: 'air', mv: 'float', x: 170 });
  // Put there before the houses are painted, it doesn't stay behind them.
  f22Find(Wx, cloud, 1, 'station', false);
  WSL.back = { c: roofs, t: null, tk: '' };
  wc.px.fill(0);
  f22Find(Wx, cloud, 1, 'station', false);
  delete WSL.back;
  const columns = [...wc.px.keys()].filter((i) => wc.px[i]).map((i) => i % wc.width);
  expect(columns.length).toBeGreaterThan(20);
  expect([Math.min(...columns) >= gap[0], Math.max(...columns) < gap[1]]).toEqual([true, true]);
});
