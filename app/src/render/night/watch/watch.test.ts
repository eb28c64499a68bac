import { afterEach, beforeAll, expect, it } from 'vitest';
import { R } from '../../../art/pixels';
import { Surface } from '../../../art/surface';
import type { WatchView } from '../../../core/records/view';
import { ensureEnv } from '../../light/env';
import { depthSet, WIDE } from '../../shared/metrics';
import { stationLayout } from '../../shared/station/layout';
import { WSL } from '../../shared/station/still-layers';
import { buf, enterWide, leaveWide } from '../../surface';
import { quietView } from '../../testing';
import { forgetRobot, robotDraw, VR, WSTB } from '../../traces';
import { WXS } from '../../weather/state';
import { dreamOf, n20Dream } from '../dream/bubble';
import { dodgeRect } from '../light/dodge';
import { n20Train } from './far-train';
import { n20Props } from './props';
import { N20R } from './record';
import { wildYokai } from './wild';

const WATCH = {
  ...{ on: true, occ: null, stage: 'do', step: 0, tx: 90, sleep: -1, andon: 0, xs: [30, 74, 118, 160], az: 0.2 },
  ...{ dreamSec: 150, dreamFade: 4, far: null, seed: 1 },
} as unknown as WatchView;
const viewOf = (watch: Partial<WatchView>, more: object = {}) =>
  quietView({
    scene: 'station',
    hour: 23,
    season: 'autumn',
    weather: 'clear',
    n20: { ...WATCH, ...watch },
    ...more,
  });

const sheet = new Surface(180, 320);
const painted = (paint: (ctx: ReturnType<Surface['getContext']>) => void): number => {
  const ctx = sheet.getContext();
  ctx.clearRect(0, 0, 180, 320);
  paint(ctx);
  return sheet.px.filter(Boolean).length;
};

beforeAll(() => ensureEnv(viewOf({})));
afterEach(() => {
  WXS.kind = 'clear';
  forgetRobot();
});

it('notes each lit lantern and what the robot has beside him as lights', () => {
  const robot = { x: 90, y: 174, anim: 'fix' };
  painted((ctx) => n20Props(ctx, viewOf({ andon: 0b101, occ: 'fix' }, { robot }), 4, false));
  expect(N20R.src.slice(0, N20R.sn)).toEqual([
    [30, 175, 0],
    [118, 175, 0],
    [90, 170, 1],
  ]);
  expect(N20R.g[2].slice(0, 3)).toEqual([90, 171, 12]);
  painted((ctx) => n20Props(ctx, viewOf({ on: false, andon: 15 }), 4, false));
  expect([N20R.sn, N20R.gn, N20R.owl]).toEqual([0, 0, null]);
});

it('packs up in sight what the robot had beside him', () => {
  const robot = { x: 90, y: 174, anim: 'fix' };
  const lights = (t: number, occ: string | null) => {
    painted((ctx) => n20Props(ctx, viewOf({ occ }, { robot }), t, false));
    return N20R.gn ? N20R.g[0][4] : 0;
  };
  const [there, going, gone] = [lights(10, 'fix'), lights(10.3, null), lights(11, null)];
  expect([there > going, going > 0, gone]).toEqual([true, true, 0]);
});

it('takes unlit lanterns in at half past six, and puts them out again in the evening', () => {
  const seenAt = (hour: number, andon = 0) => {
    const view = viewOf({ andon }, { hour });
    ensureEnv(view);
    return painted((ctx) => n20Props(ctx, view, 500, false)) > 0;
  };
  expect([seenAt(6.4), seenAt(6.5), seenAt(12), seenAt(20.6), seenAt(12, 1)]).toEqual([true, false, false, true, true]);
  ensureEnv(viewOf({}));
});

it('keeps the owl at home in rain, and the far train in fog', () => {
  const owl = () => {
    painted((ctx) => n20Props(ctx, viewOf({}), 4, false));
    return !!N20R.owl;
  };
  const train = (kind: 'freight' | 'yokai', layer: 0 | 1) =>
    painted((ctx) => n20Train(ctx, viewOf({ far: { p: 0.5, kind, dir: 1, t: 0, n: 0, seed: 1 } }), 4, false, layer));
  expect([owl(), train('freight', 1) > 0, train('freight', 0), train('yokai', 0) > 0]).toEqual([true, true, 0, true]);
  WXS.kind = 'heavy_rain';
  expect(owl()).toBe(false);
  WXS.kind = 'fog';
  expect(train('freight', 1)).toBe(0);
});

it('lets the far freight run on the land, over hills and through a dip', () => {
  const [width, height] = [600, 100];
  const land = (x: number) => 40 + Math.round(6 * Math.sin(x / 40)) + (x > 280 && x < 320 ? 8 : 0);
  const hills = new Surface(width, height);
  for (let x = 0; x < width; x++) R(hills.getContext(), x, land(x), 1, height, '#203050');
  Object.assign(WSL, { far: { c: hills }, back: { c: new Surface(width, height) } });
  WSTB.key = 'hills';
  enterWide(width, height);
  const picture = new Surface(width, height);
  const far = { p: 0.5, kind: 'freight', dir: 1, t: 0, n: 0, seed: 1 } as const;
  n20Train(picture.getContext(), viewOf({ far }), 4, true, 1);
  leaveWide();
  const feet = new Map<number, number>();
  picture.px.forEach((p, i) => {
    if (p >>> 24 > 200) feet.set(i % width, Math.floor(i / width));
  });
  expect(feet.size).toBeGreaterThan(60);
  // Between its wheels one sees through below it.
  for (const [x, row] of feet) expect(row + 4, `column ${x}`).toBeGreaterThanOrEqual(land(x));
});

it('wild yokai come now and then, but in no storm', () => {
  const share = () => {
    let seen = 0;
    for (let t = 0; t < 9000; t += 9) {
      if (painted((ctx) => wildYokai(ctx, viewOf({}), t, 1, false))) seen++;
    }
    return seen / 1000;
  };
  // Two of them keep their own time, each for 62 % of it.
  expect(share()).toBeCloseTo(1 - 0.38 ** 2, 1);
  WXS.kind = 'storm';
  expect(share()).toBe(0);
});

it('as a new day begins no wild yokai comes or goes at once', () => {
  const seenOn = (seed: number, t: number) => painted((ctx) => wildYokai(ctx, viewOf({ seed }), t, 1, false)) > 0;
  for (let t = 20_003.5; t < 20_600; t += 7) {
    const before = seenOn(1, t);
    expect(seenOn(2, t + 0.05), `at ${t}`).toBe(before);
  }
});

it('over a roof at the picture’s upper edge no spirit shows its chin', () => {
  Object.assign(WIDE, { iw: 680, ih: 100 });
  depthSet(91, 79);
  const view = viewOf({});
  const highest = (edge: number) => {
    Object.assign(VR, { on: edge > 0, x: 0, y: edge, w: 680, h: 100 - edge });
    enterWide(stationLayout(view).ww, 100);
    const picture = new Surface(680, 100);
    for (let t = 0; t < 9000; t += 30) wildYokai(picture.getContext(), view, t, 1, false);
    leaveWide();
    VR.on = false;
    return Math.floor(picture.px.findIndex(Boolean) / 680);
  };
  expect(highest(0)).toBeLessThan(20);
  expect(highest(30)).toBeGreaterThan(25);
});

it('dreams backwards through its list, each night from another one on, in a bubble that stays in the picture', () => {
  expect([0, 1, 2, 6].map((k) => dreamOf(k, 1))).toEqual(['pax', 'garden', 'friend', 'pax']);
  const dream = (sleep: number) => painted((ctx) => n20Dream(ctx, viewOf({ sleep }), 0));
  expect(dream(20)).toBe(0);
  Object.assign(robotDraw, { fx: 10, fy: 174 });
  expect([dream(1), dream(20) > 0]).toEqual([0, true]);
  expect(sheet.px[126 * 180]).toBe(0);
  expect(sheet.px[126 * 180 + 1]).not.toBe(0);
});

it('dodges as the surface does, and never burns out what is bright', () => {
  const below = ['#000000', '#203050', '#7a4020', '#f0f0f0'];
  const other = new Surface(4, 1).getContext();
  below.forEach((colour, x) => {
    for (const ctx of [buf.getContext(), other]) {
      ctx.fillStyle = colour;
      ctx.fillRect(x, 0, 1, 1);
    }
  });
  dodgeRect('#b8a07e', 0.6, 0, 0, 4, 1);
  other.globalCompositeOperation = 'color-dodge';
  other.globalAlpha = 0.6;
  other.fillStyle = '#b8a07e';
  other.fillRect(0, 0, 4, 1);
  const [fast, slow] = [buf.getContext(), other].map((ctx) => [...ctx.getImageData(0, 0, 4, 1).data]);
  fast.slice(0, 8).forEach((value, i) => {
    expect(Math.abs(value - slow[i])).toBeLessThan(3);
  });
  expect(fast[8]).toBeGreaterThan(0x7a);
  expect(fast[8]).toBeLessThan(slow[8] - 3);
  expect(fast[12]).toBeLessThan(255);
});
