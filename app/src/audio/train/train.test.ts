// The train's single sounds follow the game's reports, and a crossing passes as it would outside the window.
import { beforeEach, expect, it } from 'vitest';
import { SoundEngine } from '../engine/engine';
import { FakeContext } from '../fake-context';
import { debug } from '../state';
import { pumpXing, xingGeo, xingStart } from './crossing';
import { trainAuto, trainOneShots } from './events';

let E: SoundEngine;
let clock: FakeContext;
/**
 * Emptying the log as it is read makes each call answer only for the sounds since the last one.
 */
const heard = () => debug.log!.splice(0).map(({ n }) => n);

beforeEach(() => {
  clock = new FakeContext();
  clock.currentTime = 100;
  E = new SoundEngine(clock as unknown as BaseAudioContext);
  E.amb.place = 'ride';
  debug.log = [];
});

/** Ten seconds lie between two speeds. */
function drive(speeds: readonly number[], progress: number | null): string {
  for (const speed of speeds) {
    // Longer than the longest pause in claim (6 s), so a missing sound is down to trainAuto's own
    // conditions.
    clock.currentTime += 10;
    trainAuto(E, speed, progress);
  }
  return heard().join();
}

// In the reset leg the speed before the halt is 60, not below 15, so no breath follows. In the
// last case 20 never passes the 30 that braking needs, and a null progress rules out the breath.
it.each([
  ['departs once it really moves', [0, 0.5, 1, 40], 0.1, 'depart'],
  ['brakes below 28 km/h near the end of a leg', [0, 60, 29, 27, 20], 0.9, 'depart,stationBrake'],
  ['does not brake for a slow stretch on the way', [0, 60, 27, 40], 0.5, 'depart'],
  ['brakes where nobody tells the way', [0, 60, 27], null, 'depart,stationBrake'],
  ['breathes out at a halt on the way', [0, 60, 10, 0], 0.4, 'depart,stopPsh'],
  ['leaves a leg that is reset to the game', [0, 60, 0], 0.5, 'depart'],
  ['leaves the stop at the end to the game', [0, 20, 10, 0], null, 'depart'],
])('%s', (_, speeds, progress, sounds) => {
  expect(drive(speeds, progress)).toBe(sounds);
});

// trainAuto stores the speed even off the ride, so on return the speed before is 60 and no start
// from below 1 is seen.
it('is silent off the ride, and does not take coming back at speed for a departure', () => {
  E.amb.place = 'station';
  expect(drive([0, 60], 0.2)).toBe('');
  E.amb.place = 'ride';
  expect(drive([60], 0.2)).toBe('');
});

// The first horn begins at 0.03 s, so 2 s later only 1.97 s have passed: under the 2.5 s for a
// wish and the 8 s for a crossing.
it('blows one horn when asked twice, and none at a crossing soon after another', () => {
  const memory = {};
  trainOneShots(E, { horn: true }, memory);
  clock.currentTime += 2;
  trainOneShots(E, { horn: true }, memory);
  trainOneShots(E, { crossing: 'approach', crossingEta: 5 }, memory);
  expect(heard()).toEqual(['horn', 'crossing']);
  const { tp } = E.amb.xing!;
  clock.currentTime += 0.2;
  trainOneShots(E, { crossing: 'approach', crossingEta: 5 }, memory);
  expect(E.amb.xing!.tp, 'a small correction is none').toBe(tp);
  // An arrival in 3 s moves the passing by about 1.8 s, well over the 0.3 s that nearCrossing lets
  // go.
  trainOneShots(E, { crossing: 'approach', crossingEta: 3 }, memory);
  expect(E.amb.xing!.tp).toBeCloseTo(clock.currentTime + 3);
});

/** Lets a crossing ring until it falls silent; answers for how long. */
function ringOut(): number {
  const from = clock.currentTime;
  // The limit of 60 s turns a crossing that never ends into a failed expectation instead of an
  // endless loop.
  while (!E.amb.xing!.done && clock.currentTime < from + 60) {
    clock.currentTime += 0.025;
    pumpXing(E, clock.currentTime + 0.1, clock.currentTime);
  }
  return clock.currentTime - from;
}

it('lets a crossing pass from right to left, falling in pitch, until it is far behind', () => {
  const X = xingStart(E, 5, clock.currentTime, false, 50 / 3.6, true);
  const [ahead, beside, behind] = [-4, 0, 4].map((after) => xingGeo(E, X, X.tp + after));
  // toEqual tells -0 from 0, and rounding keeps the sign, so the middle has to be written as -0.
  expect([ahead.pan, beside.pan, behind.pan].map((pan) => Math.round(10 * pan) / 10)).toEqual([0.8, -0, -0.8]);
  expect(ahead.doppler).toBeCloseTo(1.04, 2);
  expect(behind.doppler).toBeCloseTo(0.96, 2);
  expect(beside.k).toBe(1);
  expect(beside.cutoff).toBeGreaterThan(2 * ahead.cutoff);
  // With 0 digits, toBeCloseTo accepts anything less than half a second off.
  expect(ringOut()).toBeCloseTo(15.8, 0);
});

it('ends a crossing that opens once it lies behind, and keeps only one at a time', () => {
  const X = xingStart(E, 4, clock.currentTime, false, 10);
  // Opened before it passes at 4 s, it still rings until about 7.5 s.
  X.open = true;
  expect(xingStart(E, 5, clock.currentTime)).toBe(X);
  expect(ringOut()).toBeCloseTo(7.5, 0);
  expect(xingStart(E, 5, clock.currentTime)).not.toBe(X);
});
