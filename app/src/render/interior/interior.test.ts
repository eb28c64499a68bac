// What must hold inside the train: pictures without holes but for their windows, everybody on a seat, nothing stale, a driver whose hands
// follow the train, and land that stays where it is when the player looks in.
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { quietView } from '../testing';
import '../../actors/index';
import { Surface } from '../../art/surface';
import type { CarRobot } from '../../core/records/view';
import '../../robot/index';
import '../index';
import { opaque } from '../layers/onto-frame';
import { widePick } from '../page/pick';
import { fxMap, HITS, hitCount, WIDE } from '../shared/metrics';
import { frameWide } from '../strip/frame';
import { buf, lastWide } from '../surface';
import { frameTall } from '../tall/frame';
import { frame, RIDE, robotDraw, TRW, WVIS } from '../traces';
import { wxBegin, wxEnd } from '../weather/state';
import { buildInterior, interiorKit } from './carriages/interior';
import { cutBoxes, cutLeft, cutWorld } from './cutaway/boxes';
import { cseatsOf } from './cutaway/inside';
import { CS19, DRIVER, drive } from './desk/driving';
import { CAR_L, type CarLayout, type CarriageKind } from './layouts';
import { seatAct, TSEAT } from './seats';
import { carSlot, placeDecor } from './slots';

const KINDS = Object.keys(CAR_L) as CarriageKind[];
const RAILS = 72;
const train = {
  cars: ['loco', 'passenger'],
  upgrades: [],
  interiorLight: 0,
  condition: 0.7,
  clean: 0.9,
  paint: 'green',
  tier: 1,
  moving: true,
};
const look = { arms: 'none', legs: 'none', rust: 0, paint: 'rust', scarf: false, parts: null, colors: null };
const robot = { ...look, x: 40, anim: 'idle', dir: 1, mood: 0, wear: {} } as CarRobot;

function draw(scene: 'ride' | 'car', more: object = {}, h?: number): Surface {
  const ride = { from: 'station', to: 'market', region: 'local', progress: 0.5, stop: null, d: 5300 };
  const car = { index: 1, kind: 'passenger', decor: [], passengers: [], sel: null, robotCar: 0, robot };
  const base = { season: 'autumn', hour: 12, t: 40, weather: 'clear', dim: 0, animals: [], trainState: train };
  const view = quietView({ ...base, scene, ride, car, ...more });
  frame.view = view;
  Object.assign(RIDE, { d: ride.d, v: 60 });
  Object.assign(WIDE, { iw: 480, ih: h ?? 100, bw: 960, bh: 2 * (h ?? 100), k0: 2 });
  WVIS.full = true;
  // Long enough for the weather of the picture before to pass.
  wxBegin(view, 30);
  (h ? frameWide : frameTall)(view, 0);
  wxEnd(view);
  WVIS.full = false;
  return h ? lastWide()! : buf;
}

beforeAll(() => {
  draw('car', {}, 60);
});
beforeEach(() => {
  vi.spyOn(console, 'error').mockClear();
});

describe.each(KINDS)('%s', (kind) => {
  const { win, seats }: CarLayout = CAR_L[kind];

  it('is open nowhere but in its windows, and there it is', () => {
    for (const tier of [1, 4]) {
      const { px, width } = buildInterior(kind, { body: 1, dirt: 3, season: 'autumn', paint: 'green', tier });
      const open = win.map(() => 0);
      const leaks = px.findIndex((p, i) => {
        const [x, y] = [i % width, Math.floor(i / width)];
        const pane = win.findIndex(([X, Y, w, h]) => x >= X && x < X + w && y >= Y && y < Y + h);
        if (p >>> 24 === 255) return false;
        if (pane >= 0) open[pane]++;
        return pane < 0;
      });
      expect([leaks, Math.min(...open) > 50]).toEqual([-1, true]);
    }
  });

  it('is drawn whole in both layouts, by day and in a rainy night', () => {
    const hole = opaque('#0a0814');
    const index = kind === 'loco' ? 0 : 1;
    const passengers = seats.map((_, i) => `p${i}`);
    const cars = kind === 'loco' ? ['loco'] : ['loco', kind];
    const car = { index, kind, decor: [{ slot: 7, id: 'lantern' }], passengers, sel: 1, robotCar: index, robot };
    for (const weather of ['clear', 'rain']) {
      const more = { car, weather, hour: weather === 'rain' ? 23 : 12, trainState: { ...train, cars } };
      for (const h of [undefined, 60, 200]) expect(draw('car', more, h).px.includes(hole)).toBe(false);
      expect(HITS.slice(0, hitCount).filter((hit) => hit.kind === 'passenger')).toHaveLength(
        Math.min(seats.length, cseatsOf(kind).length),
      );
      expect(HITS[hitCount - 1].kind).toBe('robot');
    }
    expect(TSEAT[kind].xs).toHaveLength(seats.length);
    expect(console.error).not.toHaveBeenCalled();
  });
});

it.each([
  [{ condition: 0.35 }, { condition: 0.8 }, true],
  [{ condition: 0.34 }, { condition: 0.35 }, false],
  [{ condition: 0.8 }, { condition: 0.81 }, false],
  [{ clean: 0.85 }, {}, true],
  [{ clean: 0.84 }, { clean: 0.85 }, false],
  [{ clean: 0.34 }, { clean: 0.35 }, false],
  [{ paint: 'red' }, { paint: 'blue' }, true],
  [{ tier: 3 }, { tier: 4 }, true],
])('the passenger car in %o and %o shares a picture: %s', (one, other, same) => {
  expect(interiorKit('passenger', one, 'autumn') === interiorKit('passenger', other, 'autumn')).toBe(same);
});

it('passengers chat while their line is shown, and none ever holds a camera', () => {
  const silent = { paxSay: null };
  const acts = Array.from({ length: 40 }, (_, i) => seatAct('observation', i % 4, 'granny', silent, 26 * i).act);
  expect(new Set(acts)).toEqual(new Set(['window', 'chat']));
  const speaking = { paxSay: { text: 'x', who: 'granny', from: 0, until: 9 } };
  expect(seatAct('sleeper', 0, 'granny', speaking, 0)).toEqual({ act: 'chat', expr: null });
});

it.each([
  [480, 100, undefined, [94, 75], 173],
  [480, 150, ['loco', 'passenger', 'cargo', 'lounge'], [105, 95, 105, 84], 401],
  [300, 100, ['passenger', 'loco', 'lounge', 'dining'], [94, 94, 94, 75], 369],
])('a strip of %i × %i lays the carriages out', (iw, ih, cars, widths, len) => {
  Object.assign(WIDE, { iw, ih });
  const { boxes, len: whole } = cutBoxes({ cars });
  expect([boxes.map(({ w }) => w), whole]).toEqual([widths, len]);
  const engine = boxes[boxes.length - 1];
  expect([engine.kind, engine.i]).toEqual(['loco', cars ? cars.indexOf('loco') : 0]);
});

it.each([
  [100, 56],
  [60, 104],
])('in a strip of %i rows his cab stands clear of the buttons', (ih, free) => {
  Object.assign(WIDE, { iw: 480, ih });
  const cars = ['loco', ...Array(9).fill('passenger')];
  const [{ len }, world] = [cutBoxes({ cars }), cutWorld({ cars })];
  expect(world - cutLeft(len, world) - len).toBe(free);
});

it('somebody famous sits in the last carriage, or stands in its aisle when it is full', () => {
  const rare = { id: 'famous', t: 0.5, who: 'poet', yokai: null };
  const trainState = { ...train, cars: ['loco', 'lounge', 'passenger'] };
  const found = (index: number, passengers: string[]) => {
    const car = { index, kind: trainState.cars[index], decor: [], passengers, sel: null, robotCar: 0, robot };
    const [without, px] = [null, rare].map((who) => draw('car', { trainState, car, rare: who }).px.slice());
    const first = px.findIndex((dot, i) => dot !== without[i]);
    return first < 0 ? undefined : Math.floor(first / buf.width);
  };
  const full = ['granny', 'student', 'salaryman', 'foxlady'];
  const [elsewhere, sits, stands] = [found(1, []), found(2, ['granny']), found(2, full)];
  expect(elsewhere).toBeUndefined();
  expect(stands! - sits!).toBeGreaterThan(40);
});

it('shows rust as soon as the train is worn', () => {
  const roof = (condition: number) => {
    const picture = draw('car', { trainState: { ...train, condition } }, 100);
    const top = 18 * picture.width;
    return picture.px.slice(top, top + 5 * picture.width);
  };
  expect(roof(0.34)).not.toEqual(roof(0.36));
});

it.each([false, true])('looking in, the land stays where it is and the engine leads; way home: %s', (home) => {
  const way = { ride: { to: home ? 'station' : 'market' } };
  const ride = draw('ride', way, 100).px.slice();
  const { px, width } = draw('car', way, 100);
  const behind = (x: number) => (home ? x >= width - 150 : x < 150);
  const moved = px.findIndex((p, i) => p !== ride[i] && behind(i % width) && i < (RAILS - 2) * width);
  expect(moved).toBe(-1);
  expect(TRW).toEqual({ x: 154, len: 173, kind: 'cut' });
  const engine = HITS.slice(0, hitCount).find(({ kind, id }) => kind === 'car' && id === 0)!;
  expect(engine.x < width / 2).toBe(home);
  expect(Math.abs(robotDraw.fx! - engine.x - engine.w / 2)).toBeLessThan(engine.w / 2);
  // Whoever pets him there sees the hearts at him.
  const { x, y } = widePick(robotDraw.fx!, robotDraw.fy! - 15)!;
  const [column, row] = fxMap(x!, y!);
  expect(Math.hypot(column - robotDraw.fx!, row - robotDraw.fy! + 15)).toBeLessThan(8);
});

describe('the driver', () => {
  /** Drives on in steps of a frame and lists the controller's notches. */
  function notches(seconds: number, v: number, moving: boolean, t = 0): number[] {
    const seen: number[] = [];
    for (let i = 0; i < 30 * seconds; i++) {
      RIDE.v = v;
      drive(t + i / 30, 1 / 30, moving, false);
      if (seen[seen.length - 1] !== CS19.notch) seen.push(CS19.notch);
    }
    return seen;
  }

  it('notches up to pull away, back to cruise, and brakes to a stop', () => {
    RIDE.d = 0;
    expect(notches(3, 0, false).pop()).toBe(0);
    expect(notches(3, 30, true)).toEqual([1, 2, 3, 4, 5]);
    expect(notches(3, 47, true, 3)).toEqual([5, 4, 3]);
    notches(3, 20, false, 6);
    expect(CS19.notch).toBe(0);
    expect(CS19.brk).toBeGreaterThan(0.8);
    expect(DRIVER.lean).toBe(1);
  });

  it.each([
    ['a green signal ahead', 0.37, 1, false],
    ['a yellow one, farther off', 2.3, 1, false],
    ['a yellow one, close', 2.37, 0, true],
  ])('%s', (_, signals, grip, presses) => {
    RIDE.d = signals / 0.0023;
    notches(0.1, 50, true, 30);
    expect([DRIVER.gN, CS19.presses]).toEqual([grip, presses]);
  });

  it('sits at his levers in both layouts, in his own seat', () => {
    const car = { index: 0, kind: 'loco', decor: [], passengers: [], sel: null, robotCar: 0, robot };
    draw('car', { car });
    expect([robotDraw.fx, robotDraw.fy]).toEqual([48, 242]);
    draw('car', { car }, 100);
    expect(robotDraw.fx).toBeGreaterThan(TRW.x + TRW.len - 40);
  });
});

it.each(Object.keys(CAR_L))(
  'things hang from rack or beam of the %s car, before walls of glass from short cords',
  (kind) => {
    const cord = opaque('#4a3a3a');
    for (const slot of [0, 1, 5]) {
      const picture = new Surface(180, 320);
      placeDecor(picture.getContext(), slot, 'lantern', 0, kind);
      const column = Math.round(carSlot(slot).x);
      const rows = Array.from({ length: 320 }, (_, y) => y).filter((y) => picture.px[180 * y + column] === cord);
      if (kind === 'observation' || kind === 'garden_car') expect(rows.length).toBeLessThan(5);
      // A suction cup hides the first row.
      else expect([0, 1]).toContain(rows[0] - (kind === 'cargo' ? 38 : 57));
    }
  },
);

it('the driver sees what the train waits for, and leaves his cab for what has to be cleared', () => {
  const cab = (stop: string | null) => {
    const ride = { from: 'station', to: 'market', region: 'local', progress: 0.5, stop, stopT: 0.1, d: 5300 };
    const car = { index: 0, kind: 'loco', decor: [], passengers: [], sel: null, robotCar: 0, robot };
    const px = draw('car', { ride, car, trainState: { ...train, moving: false } }).px.slice();
    return { px, aboard: robotDraw.x !== null };
  };
  const free = cab(null);
  for (const stop of ['deer', 'signal', 'halt', 'branch', 'weather']) {
    const { px, aboard } = cab(stop);
    const line = (at: Uint32Array) => at.subarray(180 * 60, 180 * 112);
    expect([stop, line(px).some((p, i) => p !== line(free.px)[i])]).toEqual([stop, true]);
    expect([stop, aboard]).toEqual([stop, stop !== 'deer' && stop !== 'branch']);
  }
});
