// Frames and hidden steps as the game gets them.
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Loop } from './loop';
import { QM } from './qm';

let callback: ((ts: number) => void) | undefined;
let hidden = false;
let scene = 'station';
/** The rhythm night takes every frame of the display, so a test can call them one by one. */
let night = true;
const update = vi.fn();
const draw = vi.fn();
const saveNow = vi.fn();

function run(): Loop {
  const picture = { draw } as never;
  const loop = new Loop({ picture, hidden: () => hidden, saveNow, measured: () => undefined });
  loop.start();
  return loop;
}
function frame(ts: number): void {
  const now = callback;
  callback = undefined;
  now?.(ts);
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('requestAnimationFrame', (f: typeof callback) => {
    callback = f;
    return 1;
  });
  vi.stubGlobal('cancelAnimationFrame', () => {
    callback = undefined;
  });
  hidden = false;
  scene = 'station';
  night = true;
  for (const spy of [update, draw, saveNow]) spy.mockReset();
  QM.Game = { update, view: () => ({ scene }), isNight: () => night } as never;
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  QM.Game = QM.UI = undefined;
});

it('moves the world once a second while hidden, and by the rest when it wakes', () => {
  const loop = run();
  frame(100);
  expect(draw).toHaveBeenCalledTimes(1);
  hidden = true;
  loop.rest();
  update.mockReset();
  vi.advanceTimersByTime(60_000);
  expect(update).toHaveBeenCalledTimes(240);
  update.mockReset();
  vi.advanceTimersByTime(400);
  hidden = false;
  loop.wake();
  expect(update.mock.calls.map(([dt]) => Number(dt.toFixed(3)))).toEqual([0.25, 0.15]);
  expect(draw).toHaveBeenCalledTimes(1);
  frame(70_000);
  expect(update).toHaveBeenLastCalledWith(1 / 60);
  expect(draw).toHaveBeenCalledTimes(2);
});

it('moves the world of a page that was opened out of sight, until nothing hides it any more', () => {
  hidden = true;
  const loop = run();
  vi.advanceTimersByTime(2000);
  loop.wake();
  vi.advanceTimersByTime(1000);
  expect([update.mock.calls.length, draw.mock.calls.length]).toEqual([13, 0]);
  hidden = false;
  loop.wake();
  frame(100);
  expect(draw).toHaveBeenCalledTimes(1);
});

it('goes on after a frame that failed, and holds the game while a card does', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  run();
  update.mockImplementationOnce(() => {
    throw new Error('broken');
  });
  frame(100);
  QM.UI = { paused: () => true } as never;
  frame(200);
  expect(error).toHaveBeenCalledTimes(1);
  expect(update).toHaveBeenLastCalledWith(0);
  expect(draw).toHaveBeenCalledTimes(1);
  error.mockRestore();
});

it('stores the game when the scene changes, at most every five seconds', () => {
  run();
  const saves = [
    [3000, 'station'],
    [4000, 'ride'],
    [6000, 'town'],
    [8000, 'ride'],
    [11_500, 'station'],
  ].map(([ts, next]) => {
    scene = next as string;
    frame(ts as number);
    return saveNow.mock.calls.length;
  });
  expect(saves).toEqual([0, 0, 1, 1, 2]);
});

it('draws by a timer, without drift, and by the display’s frames only while a night is played', () => {
  night = false;
  const loop = run();
  vi.advanceTimersByTime(10_000);
  expect(callback).toBe(undefined);
  expect(Math.abs(draw.mock.calls.length - 300)).toBeLessThanOrEqual(1);
  night = true;
  vi.advanceTimersByTime(40);
  draw.mockReset();
  vi.advanceTimersByTime(1000);
  expect(draw).not.toHaveBeenCalled();
  night = false;
  frame(performance.now());
  loop.stop();
  vi.advanceTimersByTime(1000);
  expect(draw).toHaveBeenCalledTimes(1);
});

it('has the page laid out anew on a screen of another scale', () => {
  const told = vi.fn();
  vi.stubGlobal('dispatchEvent', told);
  vi.stubGlobal('devicePixelRatio', 1);
  run();
  frame(100);
  vi.stubGlobal('devicePixelRatio', 1.25);
  for (const at of [120, 140]) frame(at);
  expect(told.mock.calls.map(([event]) => event.type)).toEqual(['resize']);
});
