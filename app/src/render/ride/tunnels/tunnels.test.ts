// Where tunnels and bridges are, and that the game hears a tunnel exactly where it is seen.

import { beforeEach, describe, expect, it } from 'vitest';
import { Surface } from '../../../art/surface';
import { forgetFormerGame } from '../../../core/new-game';
import type { RideAnchors, RideView } from '../../../core/records/view';
import { ensureEnv, env } from '../../light/env';
import { ownLayout, type TrainLike } from '../../shared/trains/layout';
import { drawOwnTrain } from '../../shared/trains/own';
import { enterWide, leaveWide, Wx, wc } from '../../surface';
import { quietView } from '../../testing';
import { frame, RIDE } from '../../traces';
import { bridgeKind } from '../bridge/side';
import { cutOpen } from '../gaps';
import { trainLights } from '../own-train';
import type { RideScene } from '../scene';
import { _tunForce, inTunnel, tunnelAt, tunnelLen, tunnelTypes } from './answers';
import { occupied, rideEvents } from './in-view';
import { TT16, TUN_IN } from './kinds';
import { tunH, tunnelMtn } from './mountain';
import { TUN16, tunBridgeCut, tunCtx, tunPickType, tunSpec } from './specs';
import { tunnelFront } from './through/mouths';

function travel(anch: RideAnchors | null, more: Partial<RideView> = {}, d = 0, region = 'kansai'): void {
  RIDE.d = d;
  const ride = { from: 'station', to: 'kyoto', region, progress: 0.5, anch, ...more } as RideView;
  tunCtx(quietView({ ride }), region, d, 106);
}

beforeEach(() => {
  forgetFormerGame();
  _tunForce();
  travel(null);
});

it('as a train comes out, daylight flares on the wall behind it and leaves its colours', () => {
  enterWide(420, 100);
  ensureEnv(quietView({ hour: 12 }));
  const type = 'brick_meiji';
  const spec = { t0: 0, type, len: 220, n: 1, sec: 0 };
  const picture = tunnelMtn('summer', spec, tunH(90, type), false);
  const train = { cars: ['loco', 'passenger'], tier: 1 } as TrainLike;
  const [x, y] = [10, 91 - picture.back.height];
  const bore: [number, number] = [x + picture.M, x + picture.M + spec.len];
  const x0 = bore[1] - 30 - ownLayout(train).len;
  const { dark } = env;
  const cars = new Set<number>();
  const [day, night] = [0, 1].map((hour) => {
    env.dark = hour;
    wc.px.fill(0);
    Wx.drawImage(picture.back, x, y);
    const wall = wc.px.slice();
    drawOwnTrain(Wx, train, x0, 90, { wf: 0, lit: true, t: 0 });
    for (const [i, p] of wc.px.entries()) if (p !== wall[i]) cars.add(i);
    tunnelFront(Wx, train, x0, 90, bore, x, y, picture, spec);
    return wc.px.slice();
  });
  env.dark = dark;
  leaveWide();
  const brighter = [...day.keys()].filter((i) => day[i] !== night[i]);
  expect(brighter.length).toBeGreaterThan(1500);
  expect(brighter.filter((i) => cars.has(i))).toEqual([]);
});

it('the light on the ground before the train fades at a mouth, and none lies before the bore', () => {
  const train = { cars: ['loco'], interiorLight: 2 } as TrainLike;
  const { len } = ownLayout(train);
  // In the midst of the head lamp's light.
  const mouth = len + 46;
  const lit = ([from, to]: [number, number]) => {
    const picture = new Surface(180, 320);
    const tunnel = { bore: [from - TUN_IN, to + TUN_IN], spec: { type: 'timber' } };
    trainLights(picture.getContext(), {
      train,
      x0: 0,
      len,
      rail: 200,
      t: 0,
      home: false,
      tunnel,
    } as unknown as RideScene);
    return (x: number) => {
      let sum = 0;
      for (let y = 203; y < 215; y++) sum += picture.px[180 * y + x] & 255;
      return sum;
    };
  };
  for (const [side, bore] of [
    [-1, [mouth, 400]],
    [1, [-400, mouth]],
  ] as const) {
    const at = lit([...bore]);
    const [inside, edge, farther] = [-3, 3, 24].map((away) => at(mouth + side * away));
    expect(inside).toBe(0);
    expect(edge).toBeGreaterThan(0);
    expect(edge).toBeLessThan(farther / 2);
  }
});

describe('without places from the game the line repeats', () => {
  it.each([
    [0, null, null],
    [600, [100, 270], null],
    [1400, null, [200, 468]],
  ])('at %i', (d, bridge, tunnel) => {
    const { br, tn } = rideEvents(d);
    expect([br, tn]).toEqual([bridge, tunnel]);
    expect(inTunnel(d, 300)).toBe(false);
  });
  it('successive bridges differ', () => {
    expect([700, 3100, 5500, 7900, -1700].map(bridgeKind)).toEqual(['steel', 'stone', 'plate', 'steel', 'plate']);
  });
});

it('a tunnel sounds from the nose at its portal until the nose is out', () => {
  travel({ br: null, tn: 1000 });
  const { len } = tunSpec(1000);
  const heard = [989, 991, 1000 + len + 9, 1000 + len + 10].map((nose) => !!tunnelAt(nose - 38));
  expect(heard).toEqual([false, true, true, false]);
  expect(tunnelLen(1000)).toBe(len);
  // Nothing at all without a place, rather than the pattern.
  expect(rideEvents(1400, { br: null, tn: null })).toMatchObject({ br: null, ts2: null });
});

it('a change of layout, a photo and the frames between keep the tunnels; another trip forgets them', () => {
  travel({ br: null, tn: 1000 }, {}, 900);
  rideEvents(900, TUN16.anch);
  const spec = TUN16.seen[0];
  RIDE.d = 905;
  tunCtx(quietView({ ride: { from: 'station', to: 'kyoto', region: 'kansai', anch: TUN16.anch } }), 'kansai', 500, 106);
  frame.stateless = 1;
  rideEvents(1400);
  rideEvents(1400, { br: null, tn: 5000 });
  frame.stateless = 0;
  expect([TUN16.seen, TUN16.map.size]).toEqual([[spec], 1]);
  travel(null, { to: 'nara' }, 910);
  expect(TUN16.seen).toEqual([]);
});

it('one too close behind another is refused for good, and a fifth drops the first', () => {
  for (const tn of [1000, 1200, 4000, 7000, 10000, 13000]) rideEvents(0, { br: null, tn });
  rideEvents(0, { br: null, tn: 1200 });
  expect(TUN16.seen.map(({ t0 }) => t0)).toEqual([4000, 7000, 10000, 13000]);
});

it.each([
  [50, 186],
  [700, 576],
  [750, 600],
])('with a bridge %i behind its beginning a tunnel of 600 is %i long', (behind, len) => {
  _tunForce('timber', 600 / 62);
  travel({ br: 2000 + behind, tn: null });
  expect(tunnelLen(2000)).toBe(len);
  // The same for a bridge that comes later, as long as the exit is far away.
  travel(null, { to: 'nara' });
  const spec = tunSpec(2000);
  tunBridgeCut(spec, 2000 + behind, 2450, 180);
  expect(spec.len).toBe(600);
  tunBridgeCut(spec, 2000 + behind, 1900, 180);
  expect(spec.len).toBe(len);
});

it('a crossing gives way to a bridge and a tunnel before they are seen', () => {
  const anch = { br: 5000, tn: 9000 };
  rideEvents(0, anch);
  const free = (x: number) => !occupied(x - 40, x + 40, 0, anch);
  expect([4900, 4901, 5269, 5270, 8876, 8877].map(free)).toEqual([true, false, false, true, true, false]);
});

it('kinds and lengths follow the region, the home end and the city', () => {
  const kinds = (progress: number, to = 'kyoto', region = 'kansai') => {
    travel(null, { progress, to }, 0, region);
    return new Set(Array.from({ length: 200 }, (_, i) => tunPickType(37 * i)));
  };
  expect(kinds(0.1)).toEqual(new Set(['timber', 'stone_arch', 'brick_meiji']));
  expect(kinds(0.5).has('shrine_portal')).toBe(true);
  expect(kinds(0.8, 'tokyo', 'fuji').has('concrete_modern')).toBe(true);
  expect(kinds(0.8, 'kyoto', 'fuji').has('concrete_modern')).toBe(false);
  for (let t0 = 0; t0 < 9000; t0 += 300) {
    const { len, type, sec } = tunSpec(t0);
    const [from, to] = TT16[type as keyof typeof TT16].s;
    expect(len % 2 === 0 && len >= 62 * from - 1 && len <= 62 * to + 1).toBe(true);
    expect(sec).toBeCloseTo(len / 62, 1);
  }
});

describe('the picture of a tunnel', () => {
  it.each(tunnelTypes())('%s is closed over its bore, whatever its length', (type) => {
    for (const len of [186, 700]) {
      const spec = { t0: 0, len, type, n: 5, sec: 3 };
      const h = tunH(86, type);
      const { back, M } = tunnelMtn('autumn', spec, h, false);
      for (let x = M; x < M + len; x++) expect(back.px[(back.height - 57) * back.width + x]).not.toBe(0);
    }
  });

  it('one that is cut short looks the same up to where it was cut', () => {
    const spec = { t0: 0, len: 900, type: 'brick_meiji', n: 5, sec: 3 };
    const [whole, cut] = [spec, { ...spec, len: 856, hill: 900 }].map((s) => tunnelMtn('autumn', s, 100, false).back);
    let same = 0;
    while (
      same < 700 &&
      [0, 20, 40, 60].every((y) => whole.px[y * whole.width + same] === cut.px[y * cut.width + same])
    )
      same++;
    expect(same).toBe(700);
  });
});

it.each([
  ['one looks into the rock', {}, true],
  ['in the full window the land goes on', { tall: true }, false],
  ['before a cliff lies the sea', { cliff: [0, 300] }, false],
  ['a gallery stands open on the land', { type: 'snowshed' }, false],
])('under the line before a tunnel: %s', (_, { type = 'timber', ...more }: Record<string, unknown>, rock) => {
  const scene = { tall: false, cliff: null, tunnel: { bore: [50, 250], spec: { type } }, ...more };
  expect(cutOpen(scene as unknown as RideScene)).toEqual(rock ? [50, 250] : null);
});
