// Layers come and go without a leak, and nothing is heard too often or all at once.
import { beforeEach, expect, it } from 'vitest';
import { SoundEngine } from '../engine/engine';
import type { SongInPlay } from '../engine/types';
import { FakeContext } from '../fake-context';
import { duckAmbient, setAmbient } from '.';
import { LAYERS } from './layers';
import { rollOn } from './voices/rails';

let E: SoundEngine;
let clock: FakeContext;
let played: string[];
/**
 * Taken once at load, before any wrapping. Each `beforeEach` therefore wraps the plain voice
 * again, not the last test's wrapper, which would note one event several times.
 */
const voices = Object.fromEntries(Object.entries(LAYERS).map(([name, { ev }]) => [name, ev]));

beforeEach(() => {
  clock = new FakeContext();
  clock.currentTime = 100;
  E = new SoundEngine(clock as unknown as BaseAudioContext);
  played = [];
  for (const [name, layer] of Object.entries(LAYERS)) {
    // A layer without `ev` must stay so: given one, `pumpLayer` would start to schedule it.
    if (!voices[name]) continue;
    layer.ev = (...args) => {
      played.push(name);
      return voices[name]!(...args);
    };
  }
});

function pass(seconds: number): string[] {
  // Steps of 25 ms under a horizon of 100 ms overlap, so no event falls between two pumps. The
  // clock is not reset, and passes follow on from each other.
  for (const end = clock.currentTime + seconds; clock.currentTime < end; clock.currentTime += 0.025) {
    E.pump(clock.currentTime + 0.1);
  }
  return played.splice(0);
}

it('plays each layer about as often as it should, at no time too many', () => {
  setAmbient(E, 'day', 'tokyo');
  const heard = pass(3600);
  const often = (name: string) => heard.filter((one) => one === name).length;
  expect(often('steps')).toBeGreaterThan(450);
  expect(often('steps')).toBeLessThan(750);
  expect(often('announce')).toBeGreaterThan(45);
  expect(often('announce')).toBeLessThan(120);
  expect(E.amb.ends.length).toBeLessThanOrEqual(28);
});

it('tears a bed down half a second after its fade, unless it is wanted again', () => {
  setAmbient(E, 'day');
  pass(5);
  // Held here because `tearDown` empties `L.bed` but marks this same object as `over`.
  const { bed } = E.amb.L.wind;
  setAmbient(E, null);
  pass(4.2);
  expect(E.amb.L.wind.bed).toBe(bed);
  setAmbient(E, 'day');
  pass(5);
  expect(E.amb.L.wind.bed).toBe(bed);
  setAmbient(E, null);
  pass(4.6);
  expect([E.amb.L.wind.bed, bed!.over]).toEqual([null, true]);
  // Longer than `FORGET`, so the silent records are deleted too.
  expect(pass(60)).toEqual([]);
  expect(E.amb.L).toEqual({});
});

it('does not make up for what a hidden page has missed', () => {
  setAmbient(E, 'day', 'osaka');
  pass(10);
  // Time jumps without a pump. Each overdue `next` is drawn anew within 0.6 s, which the 0.7 s
  // pass covers.
  clock.currentTime += 600;
  const heard = pass(0.7).length;
  expect(heard).toBeGreaterThan(4);
  expect(heard).toBeLessThan(25);
});

it('keeps the loud ones back while a song of the night plays', () => {
  setAmbient(E, 'day', 'kyoto');
  // Any track makes `play` put loud layers off by 5 to 15 s at a time, so they return soon after
  // it is cleared.
  E.track = { id: 'song', t0: 0, pump() {}, end() {} } satisfies SongInPlay;
  duckAmbient(E, 0.3);
  const heard = new Set(pass(600));
  expect([...heard].filter((name) => LAYERS[name].loud)).toEqual([]);
  expect(heard.has('gravel')).toBe(true);
  E.track = null;
  expect(pass(300)).toContain('bonsho');
});

it('rolls over rail joints in the rhythm of the speed', () => {
  const wheels = (speed: number) => {
    const starts: number[] = [];
    const createBufferSource = () => Object.assign(E.ctx.createGain(), { start: (t: number) => starts.push(t - 100) });
    Object.assign(clock, { createBufferSource });
    E.amb.speed = speed;
    const next = rollOn(E, 100, E.trainIn) - 100;
    return { starts: starts.map((t) => Number(t.toFixed(3))), next };
  };
  const fast = wheels(90);
  // 90 km/h is 25 m/s: 2.1 / 25 = 0.084, 13.8 / 25 = 0.552, and their sum 0.636.
  expect(fast.starts).toEqual([0, 0.084, 0.552, 0.636]);
  expect(fast.next).toBeCloseTo(1, 1);
  expect(wheels(20).next).toBeCloseTo(4.5, 0);
  // 3.5 km/h is 0.97 m/s, under the limit of 1, so no wheel is laid and the speed is looked at
  // again after 0.5 s.
  expect(wheels(3.5)).toEqual({ starts: [], next: 0.5 });
});
