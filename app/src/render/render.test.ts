// The renderer's ground in Node, without a browser: light on layers, the strip's measures and camera, weather, taps.
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { hex } from '../art/kit';
import { Surface } from '../art/surface';
import { forgetFormerGame } from '../core/new-game';
import type { View } from '../core/records/view';
import { cutBoxes } from './interior/cutaway/boxes';
import { layRim, washFrame } from './layers/onto-frame';
import { spansOf } from './layers/spans';
import { ensureEnv, env, getLayer, layA, layB, layF } from './light/env';
import { clearWx, flushWx } from './light/moving-layer';
import { type CachedLayer, showLayer, stack, tintedCopy } from './light/still-layers';
import { sunState } from './light/sun';
import { pageColor } from './page/color';
import { tallPick, widePick } from './page/pick';
import { shared } from './page/shared';
import { guarded, paint } from './paint';
import { horizonRow, railRow } from './ride/land/geometry';
import { camUpdate } from './shared/camera';
import { clearHits, DEP, depthSet, fxMap, hitAdd, mapY, WIDE, WM, wideMetrics, zS, zY } from './shared/metrics';
import { cabDoorW, stationLayout, wLay } from './shared/station/layout';
import { ownLayout } from './shared/trains/layout';
import { worldW } from './shared/world-width';
import { sunPos } from './sky/bodies';
import { visibleRect } from './strip/frame';
import { B, buf, enterWide, H, leaveWide, W, Wx, wc } from './surface';
import { drawCat } from './tall/figures/small-life';
import { quietView } from './testing';
import { TWN } from './town/wide/town';
import { CAM, F22H, forgetRobot, frame, RIDE, refill, robotDraw, SUN, TRW, V8, VR } from './traces';
import { WXS, wxBegin, wxEnd, wxReset } from './weather/state';

vi.mock('./sky/bodies', { spy: true });
vi.mock('./shared/trains/layout', { spy: true });

const view = (more: object = {}) =>
  quietView({ scene: 'station', hour: 12, season: 'summer', weather: 'clear', ...more });
const pixel = (s: Surface, x: number, y: number) => {
  const p = s.px[y * s.width + x];
  return [p & 255, (p >>> 8) & 255, (p >>> 16) & 255, p >>> 24];
};

const calm = { ...WXS };
afterEach(() => {
  leaveWide();
  VR.on = false;
  Object.assign(WXS, calm);
  vi.unstubAllGlobals();
});

describe('light on layers', () => {
  const layer = () => {
    const c = new Surface(180, 4);
    c.getContext().fillStyle = '#c08040';
    c.getContext().fillRect(0, 0, 180, 2);
    return { c, t: null, tk: '' };
  };

  it('multiplies by the tint, keeps holes, and repaints only for another light', () => {
    ensureEnv(view({ weather: 'storm' }));
    const stormy = layer();
    const copy = tintedCopy(stormy);
    const tint = env.tint.map((v, i) => (v * hex('#c08040')[i]) / 255);
    const off = pixel(copy, 90, 0).map((v, i) => Math.abs(v - [...tint, 255][i]));
    expect(Math.max(...off)).toBeLessThan(2);
    expect(pixel(copy, 90, 3)).toEqual([0, 0, 0, 0]);
    const { version } = copy;
    expect(tintedCopy(stormy).version).toBe(version);
    ensureEnv(view({ hour: 20 }));
    expect(tintedCopy(stormy).version).toBeGreaterThan(version);
  });

  it('is deep blue by night, and never black', () => {
    ensureEnv(view({ hour: 23 }));
    const dark = layer();
    dark.c.getContext().fillStyle = '#000000';
    dark.c.getContext().fillRect(0, 0, 180, 2);
    const [r, g, b] = pixel(tintedCopy(dark), 90, 0);
    expect(b).toBeGreaterThan(20);
    expect(b).toBeGreaterThan(2 * Math.max(r, g));
  });

  it('is warm on the sun’s side and cool away from it while the sun is low', () => {
    vi.mocked(sunPos).mockReturnValue([160, 130]);
    ensureEnv(view({ hour: 18 }));
    sunState(view({ hour: 18 }));
    const copy = tintedCopy(layer());
    const [west, east] = [pixel(copy, 175, 0), pixel(copy, 5, 0)];
    expect(west[0] / west[2]).toBeGreaterThan(east[0] / east[2]);
    vi.mocked(sunPos).mockReset();
  });

  it('lays the dynamic layer onto the frame once and leaves it empty', () => {
    ensureEnv(view());
    B.fillStyle = '#000000';
    B.fillRect(0, 0, W, H);
    clearWx();
    Wx.fillStyle = 'rgba(255,255,255,0.5)';
    Wx.fillRect(3, 3, 1, 1);
    flushWx();
    expect(pixel(buf, 3, 3)[0]).toBeCloseTo(127, -1);
    expect(wc.px.some((p) => p !== 0)).toBe(false);
    const { version } = buf;
    flushWx();
    expect(buf.version).toBe(version);
  });

  it('lays a dark rim around figures, one pixel wide', () => {
    const figures = new Surface(180, 320);
    figures.getContext().fillRect(50, 60, 2, 3);
    B.fillStyle = '#ffffff';
    B.fillRect(0, 0, W, H);
    layRim(figures, '#000000', 0.7);
    const dark = [...buf.px]
      .map((p, i) => ((p & 255) < 255 ? `${i % 180},${Math.floor(i / 180)}` : ''))
      .filter(Boolean);
    expect(dark).toHaveLength(10);
    expect(dark).toEqual(expect.arrayContaining(['49,60', '52,62', '50,59', '51,63']));
    expect(pixel(buf, 49, 60)[0]).toBeCloseTo(77, -1);
  });

  it('copies of a stack only what is seen, with the same picture', () => {
    ensureEnv(view({ hour: 20 }));
    const [low, high] = ['#c04020', '#40a060'].map((colour, i) => {
      const c = new Surface(180, 320);
      c.getContext().fillStyle = colour;
      c.getContext().fillRect(30 * i, 20 * i, 90, 60);
      return { c, t: null, tk: '' } as CachedLayer;
    });
    const shown = () => {
      B.fillStyle = '#101010';
      B.fillRect(0, 0, W, H);
      showLayer(low);
      showLayer(high);
      return buf.px.slice();
    };
    const apart = shown();
    stack(low, high);
    expect(shown()).toEqual(apart);
    expect(spansOf(low).ends.length).toBeLessThan(4 * 60);
    high.c.getContext().clearRect(0, 0, 180, 320);
    showLayer(low);
    expect(pixel(buf, 60, 40)).toEqual(pixel(buf, 5, 5));
  });

  it('washes the frame as a context would', () => {
    const like = new Surface(1, 1).getContext();
    like.fillStyle = B.fillStyle = '#906030';
    like.fillRect(0, 0, 1, 1);
    B.fillRect(0, 0, W, H);
    like.globalAlpha = 0.3;
    like.fillStyle = '#406080';
    like.fillRect(0, 0, 1, 1);
    washFrame('#406080', 0.3);
    const [want, got] = [like.getImageData(0, 0, 1, 1).data, pixel(buf, 50, 50)];
    for (let i = 0; i < 4; i++) expect(Math.abs(want[i] - got[i])).toBeLessThan(3);
  });
});

describe('sky steps', () => {
  it.each([
    [12, 'station|summer|clear|240', 0],
    [12.001, 'station|summer|clear|240', 0.02],
    [23.99, 'station|summer|clear|479', 0.8],
    [-1, 'station|summer|clear|460', 0],
    [undefined, 'station|summer|clear|240', 0],
  ])('hour %s', (hour, key, fade) => {
    ensureEnv(view({ hour }));
    expect(layA?.key).toBe(key);
    expect(layF).toBeCloseTo(fade, 5);
    if (hour === 23.99) expect(layB?.key).toBe('station|summer|clear|0');
  });

  it('keeps six and reuses the oldest one’s pictures', () => {
    const first = getLayer('open', 'winter', 'fog', 1);
    for (let step = 2; step <= 7; step++) getLayer('open', 'winter', 'fog', step);
    expect(first.key).toBe('open|winter|fog|7');
  });
});

describe('the strip’s measures', () => {
  it.each([
    [1920, 200, 1, { k0: 2, ih: 100, iw: 960 }],
    [1920, 200, 1.25, { k0: 3, ih: 84, iw: 800, bw: 2400, bh: 250 }],
    [960, 40, 1, { ih: 24 }],
    [960, 200, 2, { k0: 4 }],
  ])('%sx%s at ratio %s', (w, h, ratio, want) => {
    vi.stubGlobal('devicePixelRatio', ratio);
    wideMetrics(w, h);
    expect(WIDE).toMatchObject(want);
  });

  it('maps tall places, bursts and depths', () => {
    Object.assign(WM, { ax0: 10, aw: 360, f0: 80, f1: 92, ty0: 164, ty1: 186 });
    expect([mapY(100), mapY(175), mapY(300)]).toEqual([80, 86, 92]);
    expect([...fxMap(90, 64)]).toEqual([190, 50]);
    expect(fxMap(90, 150)[1]).toBe(80);
    depthSet(92, 80);
    expect([zY(0), zY(0.5), zY(2)]).toEqual([92, 86, 80]);
    expect([zS(0.19), zS(0.5), zS(1)]).toEqual([1, 15 / 16, 13 / 16]);
    expect(DEP.rows).toBe(4);
  });
});

describe('the camera', () => {
  beforeEach(() => {
    vi.stubGlobal('devicePixelRatio', 1);
    wideMetrics(960, 200);
    forgetRobot();
    CAM.ready = false;
  });

  it('keeps to the steps whatever zoom it is given', () => {
    camUpdate(view({ cam: { zoom: 2.4 } }), 'station', 0.016);
    expect(CAM.z).toBe(2);
  });

  it('jumps first, then eases, and stays in the world', () => {
    enterWide(960, 100);
    Object.assign(robotDraw, { x: 900, y: 50 });
    const at = view({ cam: { zoom: 2 }, robotFound: true });
    camUpdate(at, 'station', 0.016);
    expect(CAM).toMatchObject({ z: 2, k: 4, ready: true, cx: 840 });
    robotDraw.x = 100;
    camUpdate(at, 'station', 5);
    expect(CAM.cx).toBeGreaterThan(300);
    expect(CAM.cx).toBeLessThan(828);
  });

  it('follows him as he walks, and waits at the cab while he gets in', () => {
    const trainState = { cars: ['loco', 'passenger'] };
    const at = view({ cam: { zoom: 1.5 }, robotFound: true, trainState });
    enterWide(stationLayout(at).ww, 100);
    for (let x = 300; x < 460; x++) {
      Object.assign(robotDraw, { x: x - 12, y: 50 });
      camUpdate(at, 'station', 1 / 30);
      expect(Math.abs(x - CAM.cx)).toBeLessThan(10);
    }
    robotDraw.x = null;
    Object.assign(TRW, { x: 0, len: 600, kind: 'own' });
    for (let i = 0; i < 90; i++) camUpdate({ ...at, robot: { ent: 0.5 } } as View, 'station', 1 / 30);
    expect(CAM.cx).toBeCloseTo(cabDoorW(), 0);
    for (let i = 0; i < 90; i++) camUpdate(at, 'station', 1 / 30);
    expect(CAM.cx).toBeCloseTo(300, 0);
    Object.assign(TRW, { len: 0, kind: '' });
  });

  it('shows the robot in what a panel leaves free, up to the world’s end', () => {
    enterWide(960, 100);
    const at = view({ cam: { zoom: 2 }, robotFound: true });
    const seenAt = (x: number) => {
      Object.assign(robotDraw, { x: x - 12, y: 50 });
      CAM.ready = false;
      camUpdate(at, 'station', 0.016);
      return x * CAM.k - CAM.ox;
    };
    shared.widePanel = 360;
    const beside = [20, 300, 500, 700, 940].map(seenAt);
    shared.widePanel = 0;
    expect(Math.min(...beside)).toBeGreaterThan(60);
    expect(Math.max(...beside)).toBeLessThan(540);
    expect(seenAt(940)).toBeGreaterThan(600);
  });

  it.each([1, 1.5, 2])('shows him whole on a roof at the player’s own zoom %s', (zoom) => {
    enterWide(960, WIDE.ih);
    const y = wLay().f0 - 70;
    Object.assign(robotDraw, { x: 400, y });
    camUpdate(view({ cam: { zoom }, robotFound: true }), 'station', 0.016);
    const { z, oy, k } = CAM;
    expect(z).toBe(zoom);
    expect(oy / k).toBeLessThan(y);
    expect(oy / k + WIDE.bh / k).toBeGreaterThan(y + 34);
  });

  it('goes up and down with him', () => {
    enterWide(960, WIDE.ih);
    const rowsAt = (y: number) => {
      CAM.ready = false;
      Object.assign(robotDraw, { x: 400, y });
      camUpdate(view({ cam: { zoom: 2 }, robotFound: true }), 'station', 0.016);
      return CAM.oy / CAM.k;
    };
    expect([56, 46, 20].map(rowsAt)).toEqual([42, 32, 6]);
  });

  it('draws back from the yokai’s train only as far as its riders and his feet need, and comes back', () => {
    enterWide(960, WIDE.ih);
    const { rail, f0 } = wLay();
    Object.assign(robotDraw, { x: 400, y: f0 - 30 });
    const at = view({ cam: { zoom: 2 }, robotFound: true });
    const visit = {
      ...at,
      train: { kind: 'yokai' },
      nightAuto: { mode: 'station', yokai: [], t: 0 },
    } as unknown as View;
    camUpdate(visit, 'night', 0.016);
    expect(CAM.z).toBeGreaterThan(1);
    expect(CAM.z).toBeLessThan(2);
    expect(CAM.oy / CAM.k).toBeLessThanOrEqual(rail - 49);
    for (let i = 0; i < 60; i++) camUpdate(at, 'station', 1 / 30);
    expect(CAM.z).toBe(2);
  });

  it.each([
    [200, 1.5],
    [200, 2],
    [160, 2],
    [120, 1.5],
  ])('shows the robot whole in a strip %i high at zoom %s, and his head in a lower one', (high, zoom) => {
    wideMetrics(960, high);
    enterWide(960, WIDE.ih);
    Object.assign(robotDraw, { x: 400, y: WIDE.ih - 46 });
    camUpdate(view({ cam: { zoom }, robotFound: true }), 'station', 0.016);
    const top = CAM.oy / CAM.k;
    expect(top).toBeLessThanOrEqual(robotDraw.y!);
    expect(top + high / CAM.k).toBeGreaterThanOrEqual(robotDraw.y! + 34);
    wideMetrics(960, 60);
    CAM.ready = false;
    camUpdate(view({ cam: { zoom }, robotFound: true }), 'station', 0.016);
    expect(CAM.oy / CAM.k).toBeLessThanOrEqual(robotDraw.y!);
  });

  it('shows the train on a ride, and him whole once he has got off', () => {
    enterWide(960, WIDE.ih);
    RIDE.rw = 72;
    Object.assign(robotDraw, { x: 400, y: 48 });
    const seen = (bx: number | null) => {
      Object.assign(robotDraw, { bx });
      CAM.ready = false;
      camUpdate(view({ scene: 'ride', cam: { zoom: 2 }, robotFound: true }), 'ride', 0.016);
      return [CAM.oy, CAM.oy + WIDE.bh].map((row) => row / CAM.k);
    };
    expect(seen(null)[0]).toBeLessThanOrEqual(72 - 44);
    expect(seen(400)[1]).toBeGreaterThanOrEqual(48 + 34);
    RIDE.rw = null;
  });

  it('shows him whole all the while the zoom changes', () => {
    enterWide(960, WIDE.ih);
    Object.assign(robotDraw, { x: 920, y: WIDE.ih - 38 });
    for (const zoom of [1, 2, 1.5]) {
      for (let i = 0; i < 20; i++) {
        camUpdate(view({ cam: { zoom }, robotFound: true }), 'station', 1 / 30);
        expect((robotDraw.y! + 34) * CAM.k - CAM.oy).toBeLessThanOrEqual(WIDE.bh);
        expect((robotDraw.x! + 24) * CAM.k - CAM.ox).toBeLessThanOrEqual(WIDE.bw);
      }
    }
  });

  it.each([1.5, 2])('shows a carriage from floor to ceiling at zoom %s when he is not aboard', (zoom) => {
    enterWide(960, 100);
    camUpdate(view({ cam: { zoom } }), 'car', 0.016);
    const top = CAM.oy / CAM.k;
    expect(top).toBeLessThanOrEqual(23);
    expect(top + 200 / CAM.k).toBeGreaterThanOrEqual(63);
  });

  it('goes along the open train to the car that the player has stepped to', () => {
    enterWide(960, 100);
    Object.assign(robotDraw, { x: 850, y: 50 });
    const trainState = { cars: ['loco', 'passenger', 'lounge', 'dining', 'sleeper', 'library'] };
    const { boxes, len } = cutBoxes(trainState);
    Object.assign(TRW, { x: 100, len, kind: 'cut' });
    for (const index of [2, 3, 4]) {
      CAM.ready = false;
      camUpdate(view({ cam: { zoom: 2 }, trainState, car: { index } }), 'car', 0.016);
      const { x, w } = boxes.find(({ i }) => i === index)!;
      expect(CAM.cx).toBeCloseTo(100 + x + w / 2);
    }
    Object.assign(TRW, { x: 0, len: 0, kind: '' });
  });

  it.each([1 / 30, 1 / 15])('shows only what is painted while it changes its zoom in steps of %f s', (dt) => {
    enterWide(960, 100);
    Object.assign(robotDraw, { x: 400, y: 50 });
    for (const zoom of [2, 1, 2, 1.5]) {
      const at = view({ cam: { zoom }, robotFound: true });
      for (let i = 0; i < 30; i++) {
        visibleRect(at, 'station', dt);
        camUpdate(at, 'station', dt);
        if (!VR.on) continue;
        expect(CAM.ox).toBeGreaterThanOrEqual(VR.x * CAM.k);
        expect(CAM.ox + WIDE.bw).toBeLessThanOrEqual(Math.ceil((VR.x + VR.w) * CAM.k));
      }
    }
  });

  it('on a ride the sky that water mirrors is painted also while the camera is too low to show it', () => {
    enterWide(960, 100);
    const [rail, at] = [railRow(false), view({ scene: 'ride', cam: { zoom: 2 }, robotFound: true })];
    const horizon = horizonRow(false, rail);
    Object.assign(robotDraw, { x: 400, y: rail - 10 });
    for (let i = 0; i < 60; i++) {
      visibleRect(at, 'ride', 1 / 30);
      camUpdate(at, 'ride', 1 / 30);
    }
    expect(CAM.oy / CAM.k).toBeGreaterThan(horizon);
    expect([VR.on, horizon - VR.y]).toEqual([true, 10]);
  });

  it('draws back gently for the landmark he goes to see, comes back, and leaves the player the last word', () => {
    enterWide(960, 100);
    Object.assign(robotDraw, { x: 400, y: 56 });
    Object.assign(TWN, { T: { lm: [380, 145, 50, 50], vis: 142 } });
    V8.town = { x0: 100, base: 58 };
    const step = (spot: string, zoom = 1.5) => {
      const before = CAM.z;
      const at = view({ scene: 'town', cam: { zoom }, robotFound: true, walk: { spot } });
      visibleRect(at, 'town', 1 / 30);
      camUpdate(at, 'town', 1 / 30);
      return Math.abs(CAM.z - before);
    };
    const seconds = (n: number, spot: string, zoom?: number) =>
      Math.max(...Array.from({ length: 30 * n }, () => step(spot, zoom)));
    seconds(1, 'street');
    expect(CAM.z).toBe(1.5);
    expect(seconds(4, 'landmark')).toBeLessThan(0.03);
    expect([CAM.z, CAM.oy]).toEqual([1, 0]);
    expect(seconds(4, 'street')).toBeLessThan(0.03);
    expect(CAM.z).toBe(1.5);
    seconds(4, 'landmark');
    seconds(2, 'landmark', 2);
    expect(CAM.z).toBe(2);
    TWN.T = null;
  });

  it('draws back for a red sun until one has looked up to it', () => {
    const zoomAfter = (t: number) => {
      const cam = { zoom: 1.5 };
      for (let i = 0; i < 120; i++) camUpdate(view({ cam, wx21: { id: 'redsun', t, k: 1 } }), 'station', 1 / 30);
      return CAM.z;
    };
    expect([60, 1, 60].map(zoomAfter)).toEqual([1.5, 1, 1.5]);
  });

  it.each([
    [200, 46, 24, 16],
    [200, 46, 22, 25],
    [120, 14, 12, 10],
  ])(
    '%i pixels high, with him on row %i, the red sun on row %i is whole or not seen, as long as he is',
    (height, y, red, top) => {
      wideMetrics(1280, height);
      enterWide(WIDE.iw, WIDE.ih);
      Object.assign(robotDraw, { x: 400, y });
      SUN.red = red;
      camUpdate(view({ cam: { zoom: 1.5 } }), 'station', 1 / 30);
      SUN.red = null;
      expect(CAM.oy / CAM.k).toBe(top);
    },
  );

  it('gives every scene its width', () => {
    vi.mocked(ownLayout).mockReturnValue({ key: '', list: [], len: 500 });
    const scenes = ['station', 'fields', 'ride', 'town'].map((scene) => worldW(view({ trainState: {} }), scene));
    expect(scenes).toEqual([946, 480, 590, 1180]);
    vi.mocked(ownLayout).mockReset();
  });
});

describe('taps', () => {
  beforeEach(() => {
    F22H.on = false;
    CAM.z = 1;
    clearHits();
    hitAdd('train', 'tall frames record nothing', 0, 0, 99, 99);
    enterWide(960, 100);
    Object.assign(WM, { sc: 'town' });
  });
  const tap = (x: number, y: number) => widePick(x, y)?.id;

  it('finds what lies on top, a little beside it too, less so close up', () => {
    hitAdd('building', 'house', 10, 10, 50, 50);
    hitAdd('passenger', 'mika', 20, 30, 18, 30);
    expect([tap(25, 40), tap(18.5, 40), tap(12, 12), tap(90, 90)]).toEqual(['mika', 'mika', 'house', undefined]);
    CAM.z = 2;
    expect(tap(18.5, 40)).toBe('house');
    Object.assign(F22H, { on: true, id: 'feather', x: 24, y: 38, w: 4, h: 4 });
    expect(tap(25, 40)).toBe('feather');
  });

  it('finds what glints against a bed, but not through somebody', () => {
    hitAdd('pickup', 7, 20, 40, 14, 14);
    hitAdd('prop', 'veg_bed', 24, 38, 60, 20);
    hitAdd('passenger', 'mika', 10, 30, 13, 30);
    expect([tap(28, 46), tap(50, 46), tap(21, 46)]).toEqual([7, 'veg_bed', 'mika']);
  });

  it('answers the tall view from the last record', () => {
    const fields = { scene: 'fields', pickups: [{ id: 7, x: 50, y: 200 }], train: null };
    frame.view = view({ ...fields, passengers: [{ id: 'ren', x: 90, y: 174 }] });
    expect([tallPick(50, 195)?.id, tallPick(90, 175)?.id, tallPick(90, 176)]).toEqual([7, 'ren', null]);
    expect([tallPick(61, 211)?.id, tallPick(62, 200), tallPick(50, 212)]).toEqual([7, null, null]);
    frame.view = view({ ...fields, robot: {}, passengers: [] });
    Object.assign(robotDraw, { x: 30, y: 168 });
    expect([tallPick(44, 195)?.id, tallPick(48, 195)?.id, tallPick(48, 180)?.id]).toEqual(['robot', 7, 'robot']);
    robotDraw.x = null;
    frame.view = null;
  });
});

describe('the weather of a frame', () => {
  beforeEach(() => wxReset());
  const settle = (v: View) => {
    for (let i = 0; i < 200; i++) {
      wxBegin(v, 0.1);
      wxEnd(v);
    }
  };

  it.each([
    ['rain', { rainRate: 0 }, 'rainK', 0.18],
    ['rain', {}, 'rainK', 0.45],
    ['fog', { rainRate: 0.9 }, 'rainK', 0],
    ['snow', { snowRate: 0.1 }, 'snowRate', 0.25],
    ['snow', {}, 'snowRate', 0.6],
  ] as const)('%s with %o', (weather, wx, field, want) => {
    settle(view({ weather, wx }));
    expect(WXS[field]).toBeCloseTo(want, 3);
  });

  it('narrows the view for the frame only', () => {
    const storm = view({ weather: 'storm' });
    wxBegin(storm, 0.016);
    expect([storm.weather, WXS.kind, WXS.storm]).toEqual(['rain', 'storm', 1]);
    wxEnd(storm);
    expect(storm.weather).toBe('storm');
  });

  it('snow lies on into spring, but not in the summer that comes while nobody looks', () => {
    const lies = (weather: string, season: string) => {
      settle(view({ weather, season }));
      return WXS.snowAcc > 0;
    };
    expect([lies('snow', 'winter'), lies('clear', 'spring'), lies('clear', 'summer')]).toEqual([true, true, false]);
    lies('snow', 'winter');
    forgetFormerGame();
    expect(lies('clear', 'spring')).toBe(false);
  });
});

it('leaves a failing painter out, says so once, and puts the context right', () => {
  const complain = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const ctx = new Surface(4, 4).getContext();
  const fail = (x: typeof ctx) => {
    x.save();
    x.globalAlpha = 0.2;
    x.translate(2, 2);
    throw new Error('no paint');
  };
  guarded('wall', fail, [ctx]);
  guarded('wall', fail, [ctx]);
  ctx.fillRect(0, 0, 1, 1);
  expect(ctx.getImageData(0, 0, 1, 1).data[3]).toBe(255);
  expect(complain).toHaveBeenCalledTimes(1);
  expect(paint(drawCat, ctx, 0, false)).toBeUndefined();
  complain.mockRestore();
});

it('gives the page a colour of the moment', () => {
  expect(pageColor()).toBe(pageColor(view({ season: 'autumn' })));
  expect(pageColor(view({ hour: 23 }))).toMatch(/^#[0-9a-f]{6}$/);
  expect(pageColor(view({ hour: 23 }))).not.toBe(pageColor(view({ hour: 12 })));
});

it('a record that is filled anew keeps nothing of the frame before', () => {
  const bench = refill({} as Record<string, unknown>, { kind: 'bench', id: 'bench', x: 40 });
  expect(refill(bench, { kind: 'train', x: 90 })).toEqual({ kind: 'train', id: undefined, x: 90 });
});
