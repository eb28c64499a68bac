/*
 * Checks the small sprites through single pixels and comparisons of whole pictures instead of
 * stored images. Colours go through pixelOf, so that they can be compared with the numbers in a
 * surface's px. Several cases pass ids that have no look of their own and expect the fallback: the
 * plain body, the traveler or the firefly.
 */
import { describe, expect, it } from 'vitest';
import { pixelOf } from './blend';
import { type PassengerPose, passenger } from './passengers';
import { robot, robotDoodle, wearOpts } from './small-robot';
import { cat, pickup } from './small-things';
import type { Surface } from './surface';

const at = (s: Surface, x: number, y: number) => s.px[y * s.width + x];
/**
 * Walks the pixels of a alone, so true means equal only for pictures of the same size.
 */
const same = (a: Surface, b: Surface) => a.px.every((p, i) => p === b.px[i]);

describe('the small robot', () => {
  it('falls back to the unpainted body, and marks the face from the third patch of rust on', () => {
    // 'constructor' is a name that object literals inherit, so a careless lookup in one would find
    // something where no such paint exists.
    for (const paint of [undefined, 'rust', 'constructor']) {
      expect(at(robot({ paint }), 8, 21)).toBe(pixelOf('#5f9d8d'));
    }
    expect(at(robot({ rn: 2 }), 9, 15)).not.toBe(pixelOf('#a8562c'));
    expect(at(robot({ rn: 3 }), 9, 15)).toBe(pixelOf('#a8562c'));
    expect(same(robot({ rn: 9 }), robot({ rn: 12 }))).toBe(true);
  });

  it('punches up to the last column, and bends even a neon antenna', () => {
    expect(at(robot({ armPose: 'punch', armF: 1 }), 23, 21)).toBe(pixelOf('#d0d4da'));
    expect(same(robot({ antenna: 'bent' }), robot({ antenna: 'bent', wh: 'neon_antenna' }))).toBe(true);
  });

  it('wears the kept scarf only around a bare neck', () => {
    expect(wearOpts({}, {}, true)).toEqual({ wh: null, wn: 'red_scarf', wb: null, wg: null });
    expect(wearOpts({}, { neck: 'furoshiki' }, true).wn).toBe('furoshiki');
  });

  it('is doodled with a border and clear paper around it', () => {
    const doodle = robotDoodle();
    expect([doodle.width, doodle.height]).toEqual([26, 36]);
    expect(at(doodle, 0, 0)).toBe(0);
  });
});

describe('people drawn by hand', () => {
  it.each(['granny', 'student', 'salaryman', 'traveler', 'foxlady'])('%s repeats the stride after six frames', (id) => {
    expect(same(passenger(id, { legF: 6, walk: true }), passenger(id, { legF: 0, walk: true }))).toBe(true);
  });

  it('keeps every pose above the ground row', () => {
    const poses: PassengerPose[] = [{}, { bow: 1 }, { bow: 2 }, { bob: 1, legF: 3 }, { arm: 'up2' }];
    for (const id of ['student', 'salaryman', 'traveler', 'foxlady', 'nobody']) {
      // With 18 columns, 29 * 18 = 522 is the first pixel of row 29, so the check covers that row
      // and whatever lies below it.
      for (const pose of poses)
        expect(
          passenger(id, pose)
            .px.subarray(29 * 18)
            .every((p) => p === 0),
          id,
        ).toBe(true);
    }
  });

  it('lends the traveler to ids without a look', () => {
    // Two ids get two surfaces of their own, even where the pixels agree.
    expect(passenger('nobody')).not.toBe(passenger('traveler'));
    expect(same(passenger('nobody'), passenger('traveler'))).toBe(true);
  });
});

it('breathes and moves its tail, and lets anything unknown glow', () => {
  // Joined to strings, the frames are compared by content; a Set of the arrays themselves would
  // tell them apart by identity alone.
  const frames = [0, 1, 2, 3].map((f) => cat(f).px.join());
  expect(new Set(frames).size).toBe(4);
  expect(same(pickup('firefly'), pickup('constructor'))).toBe(true);
});
