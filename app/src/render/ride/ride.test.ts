// What must hold for every ride: the picture has no holes and stands still when time does, both layouts agree with the game about where the
// train is, taps hit what is seen out and home, and the land never changes under the player's eyes.

import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { drawAnimalAt } from '../shared/figures/animals';
import { quietView } from '../testing';
import '../../actors/index';
import { CW, chunk, type LandLife, SEGN } from '../../art/land';
import { Surface } from '../../art/surface';
import { ownMeta } from '../../art/trains/records';
import type { AnimalView, TrainState } from '../../core/records/view';
import '../../robot/index';
import '../index';
import { opaque } from '../layers/onto-frame';
import { shared } from '../page/shared';
import { HITS, hitCount, mapX, WIDE } from '../shared/metrics';
import { ownLayout } from '../shared/trains/layout';
import { frameWide } from '../strip/frame';
import { buf, lastWide } from '../surface';
import { frameTall } from '../tall/frame';
import { frame, RARE, RIDE, robotDraw, V8, WVIS } from '../traces';
import { wxBegin, wxEnd } from '../weather/state';
import { landBands } from './land/bands';
import { lie } from './land/chunks';
import { landLife } from './land/life';
import { landLights } from './land/lights';
import { routeSeg } from './land/segments';
import { trackEvents } from './line/events';
import { wireYAt } from './line/poles';
import { trainLights } from './own-train';
import { type RideScene, shownRide } from './scene';
import { type RideSight, rideShows } from './shows';

vi.mock('../shared/figures/animals', { spy: true });

const W = 480;
const train = { cars: ['loco', 'passenger'], condition: 0.7, clean: 0.9, paint: 'green', tier: 1, moving: true };
const robot = { x: 100, y: 170, dir: 1, anim: 'idle', arms: 'none', legs: 'none', mood: 0.4 };

interface Wish {
  h?: number;
  home?: boolean;
  d?: number;
  stop?: string;
  scenery?: string;
  dt?: number;
  more?: object;
}

/** Draws a ride and answers its picture; the tall one without a height. */
function draw({ h, home, d = 900, stop, scenery, dt = 0, more }: Wish): Surface {
  const [from, to] = home ? ['market', 'station'] : ['station', 'market'];
  const ride = { from, to, region: 'local', progress: 0.5, stop: stop ?? null, stopT: 0.5, scenery, d };
  const trainState = { ...train, moving: !stop };
  const base = { season: 'autumn', hour: 12, t: 40, scene: 'ride', weather: 'clear', dim: 0, animals: [] };
  const view = quietView({ ...base, ride, trainState, robot, ...more });
  frame.view = view;
  RIDE.d = d;
  RIDE.v = stop ? 0 : 60;
  Object.assign(WIDE, { iw: W, ih: h ?? 100, bw: 2 * W, bh: 2 * (h ?? 100), k0: 2 });
  WVIS.full = true;
  wxBegin(view, 0.016);
  (h ? frameWide : frameTall)(view, dt);
  wxEnd(view);
  WVIS.full = false;
  return h ? lastWide()! : buf;
}
const pixels = (picture: Surface) => picture.px.slice();

beforeAll(() => {
  draw({ h: 60 });
});
beforeEach(() => {
  vi.spyOn(console, 'error').mockClear();
});

it.each([60, 100, 160, 300, undefined])('leaves no hole and no painter out, out and home: %s rows', (h) => {
  const hole = opaque('#0a0814');
  for (const home of [false, true]) {
    for (const d of [0, 777, 5000]) expect(draw({ h, home, d }).px.includes(hole)).toBe(false);
  }
  expect(console.error).not.toHaveBeenCalled();
});

it('a still shows the same moment again, whatever was drawn between', () => {
  for (const h of [100, undefined]) {
    const first = pixels(draw({ h, d: 1234 }));
    draw({ h, d: 9000 });
    draw({ h, d: 1234, home: true });
    expect(pixels(draw({ h, d: 1234 }))).toEqual(first);
    expect(RIDE.d).toBe(1234);
  }
});

it('at dusk no mountain vanishes in one frame', () => {
  const skyAt = (i: number) =>
    pixels(draw({ h: 200, d: 5200, more: { hour: 19.6 + 0.01 * i, t: 900 + 0.1 * i } })).subarray(0, 80 * W);
  let before = skyAt(0);
  const turned = Array.from({ length: 15 }, (_, i) => {
    const now = skyAt(i + 1);
    const changed = now.filter((p, k) => Math.abs((p & 255) - (before[k] & 255)) > 5).length;
    before = now;
    return changed;
  });
  expect(Math.max(...turned)).toBeLessThan(2000);
});

it("the engine's window passes the same point of the line in both layouts", () => {
  for (const h of [60, 300, undefined]) {
    draw({ h, d: 2000 });
    expect(RIDE.wd + V8.ride!.X0 + V8.ride!.lpx + 10).toBe(2122);
  }
});

it('the full window looks ahead while something stands on the line, and the land keeps in step', () => {
  const place = (t: number, stop?: string) => {
    draw({ d: 2000, stop, more: { t } });
    return [V8.ride!.X0, RIDE.wd + V8.ride!.X0];
  };
  const [[under, point], [deer, same], [view]] = [place(70), place(80, 'deer'), place(90, 'view')];
  expect(deer).toBe(under - 66);
  expect(same).toBe(point);
  expect(view).toBe(under);
});

it.each([undefined, 100])('he leaves his cab by its door, and is back in it before the train goes on: %s rows', (h) => {
  const out = (t: number, goesOn = false) => {
    const ride = {
      from: 'station',
      to: 'market',
      region: 'local',
      progress: 0.5,
      stop: 'deer',
      stopT: 0.5,
      d: 900,
      goesOn,
    };
    draw({ h, stop: 'deer', more: { t, ride } });
    return shownRide().out;
  };
  draw({ h, more: { t: 100 } });
  const steps = [100.3, 100.6, 100.9, 101.2].map((t) => out(t));
  expect(steps.map((share) => share > 0 && share < 1)).toEqual([true, true, true, false]);
  for (let t = 101.4; t < 104; t += 0.2) out(t, true);
  expect(shownRide()).toMatchObject({ out: 0 });
  // Whoever only comes to look finds him on the ground.
  expect(out(200)).toBe(1);
  draw({ h, more: { t: 300 } });
  expect([out(300.3, true), out(300.6, true)]).toEqual([0, 0]);
});

it('with the branch from the rails he takes steps, and rests between', () => {
  const placeAt = (stopT: number, t: number) => {
    const ride = { from: 'station', to: 'market', region: 'local', progress: 0.5, stop: 'branch', stopT, d: 900 };
    draw({ h: 100, stop: 'branch', more: { t, ride } });
    return robotDraw.x!;
  };
  const [first, rests, last] = [placeAt(0.2, 500), placeAt(0.28, 600), placeAt(0.75, 700)];
  expect([rests - first, last - first]).toEqual([0, 24]);
});

it('a branch lies on the rails until he has got off', () => {
  const shareAt = (t: number, goesOn = false) => {
    const ride = {
      from: 'station',
      to: 'market',
      region: 'local',
      progress: 0.5,
      stop: 'branch',
      stopT: 0.3,
      d: 900,
      goesOn,
    };
    draw({ h: 100, stop: 'branch', more: { t, ride } });
    return shownRide().cause!.t;
  };
  draw({ h: 100, more: { t: 800 } });
  const shares = [800.4, 800.8, 801.2, 801.6].map((t) => shareAt(t));
  expect([...shares, shareAt(802, true)]).toEqual([0.15, 0.15, 0.3, 0.3, 0.3]);
});

it('it is the engine he gets off, out and home', () => {
  const door = (home: boolean, t: number) => {
    draw({ h: 100, home, more: { t } });
    draw({ h: 100, home, stop: 'signal', more: { t: t + 0.3 } });
    const { x0, len, out } = shownRide();
    expect(out).toBeLessThan(1);
    const middle = robotDraw.x! + 12;
    // From the end of the train that goes first.
    return home ? middle - (W - x0 - len) : x0 + len - middle;
  };
  const way = door(false, 300);
  expect(way).toBeLessThan(48);
  expect(door(true, 400)).toBe(way);
});

it.each([undefined, 100])("by night the cab's light doesn't shine through him as he gets out: %s rows", (h) => {
  draw({ h, more: { hour: 23, t: 600 } });
  const { px, width } = draw({ h, stop: 'signal', more: { hour: 23, t: 600.4 } });
  const [x, y] = [robotDraw.x! + 12, V8.ride!.rw - 34];
  const face = Array.from({ length: 48 }, (_, i) => px[(y + (i >> 3)) * width + x - 4 + (i & 7)]);
  expect(Math.max(...face.map((p) => (p >>> 16) & 255))).toBeLessThan(160);
});

const hit = (kind: string) => HITS.slice(0, hitCount).find((one) => one.kind === kind)!;

it.each([undefined, 100])('a halt that comes up close ahead of the train fades in: %s rows', (h) => {
  const at = h ? 960 : 980;
  const seen = [null, at, at].map((d, i) => {
    const cause = d && { kind: 'halt', d, t: 0, left: Number.POSITIVE_INFINITY };
    const stop = d ? null : 'view';
    draw({
      h,
      more: { t: 300 + 0.3 * i, ride: { from: 'station', to: 'market', progress: 0.5, stop, d: 900, cause } },
    });
    return shownRide().cause?.k;
  });
  expect(seen).toEqual([1, expect.closeTo(0.5), 1]);
});

it("as the lit train leaves a halt it doesn't shine through the shelter", () => {
  const lit = { cars: ['loco', 'passenger'], interiorLight: 2 } as Partial<TrainState>;
  const { len } = ownLayout(lit);
  const brightness = (cause: object) => {
    const picture = new Surface(180, 320);
    const scene = { train: lit, x0: 0, len, rail: 200, t: 0, home: false, tunnel: null, cause };
    trainLights(picture.getContext(), scene as unknown as RideScene);
    const { data } = picture.getContext().getImageData(34, 168, 36, 28);
    return data.reduce((sum, v) => sum + v, 0);
  };
  expect(brightness({ kind: 'halt', front: 0 })).toBe(0);
  expect(brightness({ kind: 'halt', front: len })).toBeGreaterThan(0);
});

it.each([undefined, 100])('the train that passes at a signal has lit windows at night: %s rows', (h) => {
  const lit = (stopT: number) => {
    const ride = { from: 'station', to: 'market', region: 'local', progress: 0.5, stop: 'signal', stopT, d: 900 };
    return draw({ h, stop: 'signal', more: { hour: 23, ride } }).px.filter((p) => (p & 255) > 220).length;
  };
  expect(lit(0.5)).toBeGreaterThan(lit(0.1) + 100);
});

it('over the low engine the signal shines on, behind a carriage it is hidden', () => {
  const greenAt = (past: number) => {
    const cause = { kind: 'signal', d: 900 - past, t: 1, left: 0 };
    const ride = { from: 'station', to: 'market', region: 'local', progress: 0.5, d: 900, cause };
    const { px } = draw({ h: 100, more: { hour: 23, ride } });
    return px.filter((p) => ((p >> 8) & 255) > 225 && (p & 255) < 170).length;
  };
  expect([-20, 60, 106].map((past) => greenAt(past) > 0)).toEqual([true, true, false]);
});

it.each([undefined, 200])('the train that passes hides the signal and its light: %s rows', (h) => {
  const red = (stopT: number) => {
    const ride = { from: 'station', to: 'market', region: 'local', progress: 0.5, stop: 'signal', stopT, d: 900 };
    const { px } = draw({ h, stop: 'signal', more: { hour: 23, ride } });
    return px.filter((p) => (p & 255) > 200 && ((p >>> 8) & 255) < 110 && ((p >>> 16) & 255) < 110).length;
  };
  expect(red(0.58)).toBeLessThan(red(0.3));
});

it('on the way home taps and figures are where they are seen', () => {
  const seen = (home: boolean) => {
    // Long enough apart that he doesn't walk from one picture into the other, and the deer sway alike.
    draw({ h: 100, home, stop: 'deer', more: { t: home ? 100 : 100 + 50 * Math.PI } });
    const { x, w } = hit('deer');
    return { train: hit('train').x, deer: x, w, robot: robotDraw.fx!, length: hit('train').w };
  };
  const [out, home] = [seen(false), seen(true)];
  expect(out.deer).toBeGreaterThan(out.train + out.length);
  expect(home.deer).toBe(W - out.deer - out.w);
  expect(home.train).toBe(W - out.train - out.length);
  expect(home.robot).toBeCloseTo(W - out.robot, 5);
});

it('in the cab he is tapped around its window, out and home', () => {
  const [left, , width] = ownMeta('loco', train.tier).cab!;
  for (const home of [false, true]) {
    draw({ h: 100, home });
    const { X0, lpx } = V8.ride!;
    const middle = X0 + lpx + left + width / 2;
    const him = hit('robot');
    expect(Math.abs(him.x + him.w / 2 - (home ? W - middle : middle))).toBeLessThan(5);
    expect([him.w, him.h]).toEqual([24, 24]);
  }
});

it.each([undefined, 100])('a street lamp that the train leaves behind never flashes up: %s rows', (h) => {
  const light = Array.from({ length: 100 }, (_, i) => {
    const { px, width } = draw({ h, d: 900 + 2 * i, more: { hour: 23, t: 700 } });
    const { X0, rw } = V8.ride!;
    const behindIt = Array.from(
      { length: 400 },
      (_, k) => px[(rw - 46 + (k % 20)) * width + X0 - 1 - Math.floor(k / 20)],
    );
    return behindIt.reduce((sum, p) => sum + ((p >>> 8) & 255), 0) / 400;
  });
  expect(Math.max(...light)).toBeGreaterThan(1.4 * Math.min(...light));
  expect(Math.max(...light.map((one, i) => one - (light[i - 1] ?? one)))).toBeLessThan(15);
});

it('as he strolls along the train he stands still while a photo is taken', () => {
  const column = (t: number, photo: boolean) => {
    draw({ h: 100, stop: 'view', more: { walk: { spot: 'nature', passenger: null, photo }, t } });
    return robotDraw.fx!;
  };
  // In the middle of his way, where he goes fastest.
  const t = 128 * Math.PI;
  const before = column(t, false);
  expect([0.2, 0.6, 1].map((later) => column(t + later, true))).toEqual([before, before, before]);
  expect(column(t + 2, false)).toBeGreaterThan(before + 2);
});

it('where the train stops for the view he strolls along it, whole and in his own light, out and home', () => {
  const walk = { spot: 'nature', passenger: null, photo: false };
  const golden = [false, true].map((home) => {
    const { px } = draw({ h: 200, home, stop: 'view', more: { walk, hour: 23, t: home ? 300 : 200 } });
    const [{ x, w }, { bx, by, bw, bh }] = [hit('train'), robotDraw];
    expect([bx! > x, bx! + bw! < x + w]).toEqual([true, true]);
    // The close camera ends not far below the rails.
    expect(by! + bh!).toBeLessThan(V8.ride!.rw + 12);
    let n = 0;
    for (let Y = by!; Y < by! + bh!; Y++) {
      for (const p of px.subarray(Y * W + bx!, Y * W + bx! + bw!))
        if ((p & 255) > 100 && (p & 255) > (p >>> 16) % 256) n++;
    }
    return n;
  });
  expect(Math.min(...golden)).toBeGreaterThan(100);
});

it('beside a long train, too, he and his companion stay in the full window', () => {
  const walk = { spot: 'nature', passenger: 'granny', photo: false };
  const trainState = { ...train, moving: false, cars: ['loco', ...Array(6).fill('passenger')] };
  const places = [false, true].flatMap((home) =>
    // Both ends of his way, and his companion behind him.
    [2 * Math.PI, 6 * Math.PI, 4.5 * Math.PI].map((way, i) => {
      draw({ home, stop: 'view', more: { walk, trainState, t: 4000 + 200 * i + 100 * Number(home) + way } });
      return [robotDraw.bx!, robotDraw.bx! + robotDraw.bw];
    }),
  );
  expect(Math.min(...places.flat())).toBeGreaterThan(0);
  expect(Math.max(...places.flat())).toBeLessThan(180);
});

it.each([undefined, 200])('on a bridge he stands on its deck, and not in the air before it: %s rows', (h) => {
  const stops = [
    ['view', 920, 1],
    ['brk', 920, 1],
    // Only his cab is on the bridge.
    ['view', 980, 6],
  ] as const;
  const rows = stops.map(([stop, br, carriages], i) => {
    const ride = { from: 'station', to: 'market', region: 'local', progress: 0.5, stop, d: 900 };
    const walk = stop === 'view' ? { spot: 'nature', passenger: null, photo: false } : null;
    const trainState = { ...train, moving: false, cars: ['loco', ...Array(carriages).fill('passenger')] };
    draw({ h, stop, more: { walk, trainState, t: 7000 + 100 * i, ride: { ...ride, anch: { br, tn: null } } } });
    return robotDraw.fy! - V8.ride!.rw;
  });
  expect(rows).toEqual([1, 1, 1]);
});

it.each([undefined, 200])('at the end of a bridge, too, whoever strolls there keeps one row: %s rows', (h) => {
  const ride = { from: 'station', to: 'market', region: 'local', progress: 0.5, stop: 'view', d: 900 };
  const walk = { spot: 'nature', passenger: 'granny', photo: false };
  for (let br = 900; br < 1080; br += 12) {
    const rows = [0, 1, 2, 3].map((quarter) => {
      const t = 8000 + 10 * br + 2 * Math.PI * quarter;
      draw({ h, stop: 'view', more: { walk, t, ride: { ...ride, anch: { br, tn: null } } } });
      return shared.walkY;
    });
    expect(new Set(rows).size, `a bridge from ${br} on`).toBe(1);
  }
});

it('on a dry night the land is darker than the sky, and the train lights the ground before it, out and home', () => {
  for (const home of [false, true]) {
    const { px } = draw({ h: 100, home, more: { hour: 23 } });
    const { X0, len, rw } = V8.ride!;
    // The middle one of all pixels: lamps don't count.
    const light = (x: number, y: number, w: number, h: number) => {
      const found = Array.from({ length: w * h }, (_, i) => px[(y + Math.floor(i / w)) * W + x + (i % w)]);
      return found.map((p) => (p & 255) + ((p >>> 8) & 255)).sort((a, b) => a - b)[found.length >> 1];
    };
    // Beside the train; water mirrors the sky, and street lamps light the ground here and there.
    const darkest = (y: number, h: number) => Math.min(...[0, 60, 120, 300, 360, 420].map((x) => light(x, y, 60, h)));
    expect(light(0, 22, W, 3)).toBeGreaterThan(darkest(rw - 30, 28));
    expect(light(home ? W - X0 - len : X0, rw + 2, len, 4)).toBeGreaterThan(1.3 * darkest(rw + 2, 4));
  }
});

it.each([100, undefined])('by night, too, the train is dark in a tunnel, out and home: %s rows', (h) => {
  for (const home of [false, true]) {
    const [open, inBore] = [900, 1658].map((d) => {
      const { px, width } = draw({ h, d, home, more: { hour: 23 } });
      const { X0, len, rw } = V8.ride!;
      const from = home ? width - X0 - len : X0;
      // Below the windows.
      const rows = [12, 13, 14].flatMap((up) => [
        ...px.slice((rw - up) * width + from, (rw - up) * width + from + len),
      ]);
      return rows.reduce((sum, p) => sum + ((p >>> 8) & 255), 0);
    });
    expect(inBore).toBeLessThan(0.7 * open);
  }
});

/** The dark plate on the engine with its golden number, as rows of light and dark. */
function numberPlate(home: boolean): string[] {
  const { px } = draw({ h: 100, home, d: 37 });
  const { X0, lpx, rw } = V8.ride!;
  const [x, y, , h] = ownMeta('loco', 1).cab!;
  const left = X0 + lpx + x - 2;
  const from = home ? W - left - 13 : left;
  const row = (r: number) => [...px.slice(r * W + from, r * W + from + 13)];
  return [1, 2, 3, 4, 5].map((r) =>
    row(rw - 45 + y + h + 2 + r)
      .map((p) => ((p & 255) > 150 ? '#' : '.'))
      .join(''),
  );
}

it('the number of the engine reads the same out and home', () => {
  const out = numberPlate(false);
  expect(out[0]).toMatch(/^\.###\./);
  expect(numberPlate(true)).toEqual(out);
});

it('a famous passenger sits in the last carriage, and his glint is at his window', () => {
  const cars = ['loco', 'passenger', 'passenger', 'cargo'];
  const more = { rare: { id: 'famous', t: 0.5 }, trainState: { ...train, cars } };
  draw({ h: 100, more });
  const [x, y] = RARE.win!;
  draw({ h: 100, home: true, more });
  expect(RARE.win).toEqual([W - x, y]);
  const [, tail, next] = ownLayout({ cars }).list;
  expect(x).toBeGreaterThan(V8.ride!.X0 + tail.x);
  expect(x).toBeLessThan(V8.ride!.X0 + next.x);
});

const FOLK = ['granny', 'student', 'salaryman', 'foxlady'];
const aboard = (riders: string[], speaks?: string) => ({
  t: 510,
  trainState: { ...train, riders: [[], riders] },
  ...(speaks && { paxSay: { text: 'x', who: speaks, from: 0, until: 999 } }),
});

it.each([100, undefined])('each who rides along sits at a window of his own, as he looks: %s rows', (h) => {
  // The full window no longer looks ahead of an earlier stop.
  for (const t of [500, 510]) draw({ h, more: { t } });
  const columns = (riders: string[]) => {
    const empty = pixels(draw({ h, more: aboard([]) }));
    const { px, width } = draw({ h, more: aboard(riders) });
    const from = V8.ride!.rw - 35;
    const panes = Array.from({ length: 8 * width }, (_, i) => from * width + i);
    return new Set(panes.filter((i) => px[i] !== empty[i]).map((i) => i % width));
  };
  const seats = FOLK.map((_, i) => columns(FOLK.slice(0, i + 1)));
  for (let i = 1; i < seats.length; i++) expect(seats[i].size).toBeGreaterThan(seats[i - 1].size + 4);
  expect(pixels(draw({ h, more: aboard(['granny']) }))).not.toEqual(pixels(draw({ h, more: aboard(['student']) })));
});

it.each([false, true])('whoever speaks leans out of his window, where his words begin, home: %s', (home) => {
  const silent = pixels(draw({ h: 100, home, more: aboard(FOLK) }));
  const seats = FOLK.map((who) => {
    const speaking = draw({ h: 100, home, more: aboard(FOLK, who) }).px;
    const [x, y] = V8.ride!.say!;
    const changed = [...speaking.keys()].filter((i) => speaking[i] !== silent[i]);
    expect(changed.length).toBeGreaterThan(30);
    expect(changed.filter((i) => Math.abs((i % W) - x) > 12 || Math.abs(Math.floor(i / W) - y) > 12)).toEqual([]);
    return x;
  });
  expect(new Set(seats).size).toBe(FOLK.length);
});

it.each([false, true])('by night nobody is a glare before his lit window, home: %s', (home) => {
  const glares = (more: object) =>
    draw({ h: 100, home, more: { hour: 23, ...more } }).px.filter((p) => (p & 255) > 220).length;
  const empty = glares(aboard([]));
  expect(glares(aboard(FOLK))).toBeLessThan(empty - 80);
  for (const who of FOLK) expect(glares(aboard(FOLK, who))).toBeLessThan(empty - 80);
});

it.each([12, 23])('in a tunnel, too, one sees who sits at the lit windows, at %s h', (hour) => {
  const shown = (riders: string[]) => pixels(draw({ h: 100, d: 1658, more: { hour, ...aboard(riders) } }));
  const [empty, full] = [shown([]), shown(FOLK)];
  const clear = (p: number, i: number) => Math.abs((p & 255) - (empty[i] & 255)) > 40;
  expect(full.filter(clear).length).toBeGreaterThan(60);
});

it('no paper crane flies through the hill that is cut open', () => {
  const find = { id: 'orizuru', pl: 'air', mv: 'glint', x: 90, z: 0.5, air: 8, seed: 0.3, k: 1, age: 30, note: false };
  const seen = (d: number) => {
    const [without, crane] = [{}, { f22: { find } }].map((more) => pixels(draw({ h: 100, d, more })));
    return crane.some((p, i) => p !== without[i]);
  };
  expect([900, 1658].map(seen)).toEqual([true, false]);
});

it.each([12, 23])('and the robot at the controls, at %s h', (hour) => {
  const shown = (mood: number) =>
    pixels(draw({ h: 100, d: 1658, more: { hour, robot: { mood }, trainState: { moving: true } } }));
  const sad = shown(-1);
  expect(shown(1).some((p, i) => Math.abs((p & 255) - (sad[i] & 255)) > 40)).toBe(true);
});

it('an animal that the game lists is seen at its place, out and home', () => {
  const places: number[] = [];
  vi.mocked(drawAnimalAt).mockImplementation((_ctx, _animal, x) => void places.push(x));
  const animals = [{ id: 'fox', key: 3, x: 100, anim: 'idle', dir: 1, perch: null }] as unknown as AnimalView[];
  draw({ h: 100, d: 10, more: { animals, t: 50 } });
  draw({ h: 100, d: 10, home: true, more: { animals, t: 60 } });
  vi.mocked(drawAnimalAt).mockReset();
  expect(places).toEqual([Math.round(mapX(100)), W - Math.round(mapX(100))]);
});

it('a crow stays behind with the wire on which it sits', () => {
  const places: number[] = [];
  vi.mocked(drawAnimalAt).mockImplementation((_ctx, _animal, x) => void places.push(x));
  const animals = [{ id: 'crow', key: 5, x: 30, anim: 'idle', dir: 1, perch: 'wire' }] as unknown as AnimalView[];
  for (const d of [10, 30]) draw({ h: 100, d, more: { animals, t: 55 } });
  vi.mocked(drawAnimalAt).mockReset();
  expect(places[0] - places[1]).toBe(20);
});

it("an animal that stayed behind doesn't come once more while the game still lists it", () => {
  const places: number[] = [];
  vi.mocked(drawAnimalAt).mockImplementation((_ctx, _animal, x) => void places.push(x));
  const animals = [{ id: 'deer', key: 8, x: 5, anim: 'idle', dir: 1, perch: null }] as unknown as AnimalView[];
  for (const i of [0, 1, 2]) draw({ h: 100, d: 10 + 150 * i, more: { animals, t: 60 + i } });
  vi.mocked(drawAnimalAt).mockReset();
  expect(places).toHaveLength(1);
});

it('an animal that the game loses before it has left the picture fades', () => {
  const seen: number[] = [];
  vi.mocked(drawAnimalAt).mockImplementation((ctx) => void seen.push(ctx.globalAlpha));
  const animals = [{ id: 'deer', key: 9, x: 90, anim: 'idle', dir: 1, perch: null }] as unknown as AnimalView[];
  for (const after of [0, 1, 2.5, 3.5])
    draw({ h: 100, d: 10, more: { animals: after ? [] : animals, t: 165 + after } });
  vi.mocked(drawAnimalAt).mockReset();
  expect(seen).toEqual([1, 1, 0.5]);
});

it('no animal that stays behind hangs in the crowns of a wood', () => {
  const rows: number[] = [];
  vi.mocked(drawAnimalAt).mockImplementation((_ctx, _animal, _x, y) => void rows.push(y));
  const animals = Array.from({ length: 9 }, (_, i) => ({
    id: 'deer',
    key: 40 + i,
    x: 60 + 9 * i,
    anim: 'idle',
    dir: 1,
  }));
  draw({ h: 200, d: 10, more: { animals, t: 70 } });
  vi.mocked(drawAnimalAt).mockReset();
  expect(rows).toHaveLength(9);
  expect(Math.min(...rows)).toBeGreaterThan(V8.ride!.rw - 8);
});

it.each([undefined, 200])('a heron rises from where it stood, before the train or beyond it: %s rows', (h) => {
  const rows: number[] = [];
  vi.mocked(drawAnimalAt).mockImplementation((_ctx, _animal, _x, y) => void rows.push(y));
  const herons = (anim: string, y: number | null) =>
    [0.1, 0.3, 0.8].map((z, i) => ({ id: 'heron', key: 60 + i, x: 40 + 40 * i, y, z, anim, dir: 1 }));
  const seen = [herons('idle', null), herons('fly', 166), herons('fly', 140)].map((animals, i) => {
    rows.length = 0;
    draw({ h, d: 10, more: { animals, t: 75 + i } });
    return [...rows];
  });
  vi.mocked(drawAnimalAt).mockReset();
  expect(seen[1]).toEqual(seen[0]);
  expect(Math.max(...seen[2])).toBeLessThan(Math.min(...seen[0]));
});

it('in the full window crows sit on the wire, and nobody stands on the rails', () => {
  const rows: number[] = [];
  vi.mocked(drawAnimalAt).mockImplementation((_ctx, _animal, _x, y) => void rows.push(y));
  const list = [
    { id: 'crow', key: 1, x: 60, y: 118, perch: 'wire' },
    { id: 'dog', key: 2, x: 90, z: 0.2 },
    { id: 'deer', key: 3, x: 120, z: 0.8 },
  ];
  const animals = list.map((animal) => ({ anim: 'idle', dir: 1, ...animal }));
  draw({ d: 10, more: { animals, t: 80 } });
  vi.mocked(drawAnimalAt).mockReset();
  const { rw } = V8.ride!;
  expect(rows).toEqual([(wireYAt(60) ?? 0) + 2, rw - 3, rw + 11]);
  expect(rows[0]).toBeGreaterThan(rw - 50);
});

it('the game is told what can be seen from the train', () => {
  const dog = { id: 'dog', key: 2, x: 90, z: 0.2, anim: 'idle', dir: 1 };
  const shows = (sight: RideSight, d: number, animals: object[] = []) => {
    draw({ d, more: { animals, t: 90 } });
    return rideShows(sight);
  };
  const crossings = [...Array(99).keys()].map((i) => 150 * i).filter((d) => shows('crossing', d));
  expect(crossings.length).toBeGreaterThan(0);
  for (const d of crossings) expect(trackEvents(d).xing).toBeGreaterThan(0);
  expect([shows('dog', 900), shows('dog', 900, [dog])]).toEqual([false, true]);
});

it('the train passes the deer that have left the rails', () => {
  const deer = (left: number, t = 1) => {
    const cause = { kind: 'deer', d: 800, t, left };
    const ride = { from: 'station', to: 'market', region: 'local', progress: 0.5, stop: null, d: 900, cause };
    draw({ h: 100, more: { ride } });
    return { ...hit('deer') };
  };
  const [waiting, aside] = [deer(9), deer(0)];
  expect(aside.y).toBe(waiting.y + 10);
  expect(aside.x).toBeLessThan(hit('train').x + hit('train').w);
  // At a short stop they hurry, and set out from where they stood.
  expect([deer(2, 0), deer(0.2, 0.9)]).toEqual([waiting, aside]);
});

it('another scenery changes only the land still to come, and every ride begins at the same place of it', () => {
  const land = (scenery: string) => pixels(draw({ h: 100, d: 300, scenery }));
  const before = land('rice');
  expect(land('coast')).toEqual(before);
  const places = landBands.near.xs.slice();
  draw({ h: 100, d: 300, home: true });
  expect(landBands.near.xs).toEqual(places);
});

it('a boat sails behind the shore', () => {
  const sea = chunk({
    layer: 'near',
    region: 'local',
    season: 'summer',
    k: 0,
    w: CW,
    h: 40,
    segW: SEGN,
    seg: () => 'sea',
  });
  const c = new Surface(CW, 40);
  c.getContext().fillRect(104, 0, CW, 40);
  const band = { ...lie('near'), h: 40, chunks: [{ ...sea, c, dyn: [['boat', 100, 20, 0] as LandLife] }], xs: [0] };
  const picture = new Surface(CW, 40);
  landLife(picture.getContext(), band, 0);
  const columns = Array.from({ length: CW }, (_, x) => x).filter((x) => picture.px[18 * CW + x] !== 0);
  expect(columns).toEqual([100, 101, 102, 103]);
});

describe('what comes again and again along the line', () => {
  it.each([
    [0, true, null],
    [2400, false, null],
    [3300, false, 120],
    [7000, true, null],
  ])('at %i', (d, crossing, station) => {
    const { xing, st } = trackEvents(d);
    expect(xing !== null).toBe(crossing);
    expect(st).toBe(station);
  });
});

it('below the line of the full window lies the land of the same route, a few segments ahead', () => {
  const kinds = (band: 'near' | 'front', from: number) =>
    Array.from({ length: 40 }, (_, s) => routeSeg(band, 'fuji', s + from));
  expect(kinds('front', 0)).toEqual(kinds('near', 5));
});

it.each([
  [6.5, 'dark'],
  [17.9, 'dark'],
  [19.5, 'lit'],
])('windows beside the line wait for the darkness: at %s o’clock they are %s', (hour, wanted) => {
  // Snow makes no exception.
  draw({ h: 100, d: 2600, scenery: 'village', more: { hour, season: 'winter' } });
  const before = pixels(buf);
  landLights(landBands.near, 40, false, 1);
  expect(buf.px.some((p, i) => p !== before[i]) ? 'lit' : 'dark').toBe(wanted);
});
