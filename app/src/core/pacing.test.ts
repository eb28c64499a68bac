// The frame grid on displays of several rates, and the rate that the player gets.
import { afterEach, expect, it } from 'vitest';
import { Pacer, targetFps } from './pacing';
import { QM } from './qm';

afterEach(() => {
  QM.Game = undefined;
});

/** The times of the frames that run when the display calls every 1000 / hz ms, a little unevenly. */
function framesOn(hz: number, fps: number, seconds: number): number[] {
  const pacer = new Pacer();
  const ran: number[] = [];
  for (let i = 0; i < hz * seconds; i++) {
    const ts = 100 + (i * 1000) / hz + (i % 3) * 0.4;
    if (pacer.frame(ts, fps)) ran.push(ts);
  }
  return ran;
}

it.each([
  [60, 30],
  [60, 60],
  [60, 15],
  [120, 30],
  [144, 30],
  [165, 60],
])('keeps its grid on a %i Hz display at %i frames a second', (hz, fps) => {
  const ran = framesOn(hz, fps, 60);
  expect(Math.abs(ran.length / (60 * fps) - 1)).toBeLessThan(0.01);
  const gaps = ran.slice(1).map((ts, i) => ts - ran[i]);
  expect(Math.min(...gaps)).toBeGreaterThan(500 / fps);
});

it.each([
  // Milliseconds after the deadline of a frame at 30 a second: does it run, and when is the next one due?
  [-4, false, 0],
  [-2, true, 1000 / 30],
  [20, true, 1000 / 30],
  [40, true, 40 + 1000 / 30],
])('a callback %i ms from its deadline: %s', (late, runs, next) => {
  const pacer = new Pacer();
  expect(pacer.frame(1000, 30)).toEqual({ real: 1 / 30, draw: 1 / 30 });
  const due = 1000 + 1000 / 30;
  expect(!!pacer.frame(due + late, 30)).toBe(runs);
  expect(!!pacer.frame(due + next - 3.5, 30)).toBe(false);
  expect(!!pacer.frame(due + next - 2.5, 30)).toBe(true);
});

it('draws in small steps after a long frame', () => {
  const pacer = new Pacer();
  pacer.frame(1000, 30);
  expect(pacer.frame(3000, 30)).toEqual({ real: 2, draw: 0.1 });
});

it.each([
  [{}, false, 30],
  [{ fps: 60 }, false, 60],
  [{ fps: 45 }, false, 30],
  [{ fps: 60, battery: true }, false, 15],
  [{ fps: 60, quiet: true }, false, 15],
  [{ fps: 15, quiet: true }, true, 60],
])('settings %j, night %s: %i frames a second', (settings, night, fps) => {
  QM.Game = { state: { settings }, isNight: () => night } as never;
  expect(targetFps()).toBe(fps);
});
