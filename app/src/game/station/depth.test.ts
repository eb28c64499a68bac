/*
 * Checks how walkers change depth and how the robot picks the depth of his target. The steps are
 * driven by hand: `zStep` changes just `z`, so the test itself moves `x` along. The last part runs
 * `gaze17` through waiting, walking and looking about, with its state kept in `R.gz17` between
 * calls.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { QM } from '../../core/qm';
import { R } from '../records';
import { liveAtStation } from '../robot/body/testing';
import type { LifeTask } from '../runtime';
import { gaze17, lifeZ, zOfTgt, zStep } from './depth';

beforeEach(() => liveAtStation());

describe('a step in depth', () => {
  it('leads a long walk along the street, and turns in at its end', () => {
    const o = { x: 0, z: 0.9 };
    const path: number[] = [];
    let early = false;
    while (o.x < 100) {
      // At the start he already has his goal's depth but is still bound for the street, so a true
      // here would end the walk too soon.
      early = zStep(o, 100, 0.9, 0.1) && o.x < 90 ? true : early;
      path.push(o.z);
      o.x += 2;
    }
    // One step of 0.1 seconds takes 0.045 off 0.9; the lowest point is the street's own depth,
    // where `toward` lands exactly.
    expect(path[0]).toBeCloseTo(0.855, 9);
    expect(Math.min(...path)).toBe(0.32);
    for (let i = 0; i < 20; i++) zStep(o, 100, 0.9, 0.1);
    expect(o.z).toBe(0.9);
    expect(early).toBe(false);
  });

  it.each([
    ['no depth, a goal', undefined, 0.7, 0.7],
    ['no depth, no goal', undefined, null, 0.4],
    ['no goal', 0.2, null, 0.2],
  ])('%s: he is there', (_, z, goal, expected) => {
    const o = { x: 0, z };
    // Without a goal `gx` is far off at 500, which shows that the detour by the street is skipped
    // as well.
    expect(zStep(o, goal === null ? 500 : 0, goal, 0.1)).toBe(true);
    expect(o.z).toBe(expected);
  });

  it('takes no time in the full window, which shows people side by side', () => {
    QM.Render = { getMode: () => 'tall' } as typeof QM.Render;
    expect(zStep({ x: 0, z: 0.9 }, 0, 0.1, 0.01)).toBe(true);
    QM.Render = undefined;
  });
});

it('knows the depth of whatever he turns to', () => {
  R.passengers.push({ id: 'granny', x: 40, z: 0.05 } as (typeof R.passengers)[0]);
  expect(zOfTgt({ kind: 'passenger', id: 'granny', x: 40 })).toBe(0);
  // Each plain object inherits a `constructor`, so this id would find a function if the lookup
  // weren't limited to own keys.
  expect(zOfTgt({ kind: 'prop', id: 'constructor', x: 0 })).toBe(0.6);
  expect(zOfTgt({ kind: 'prop', id: 'cat', x: 0, z: 0.11 })).toBe(0.11);
  expect(zOfTgt({ kind: 'nothing', x: 0 })).toBeNull();
  const task: LifeTask = { id: 'sweep', x: 0, tgt: null, anim: 'sweep', hold: null, dur: 1, stage: 'go', t: 0 };
  // The depth for sweeping is drawn by chance, and the two calls agree because the first stores it
  // in the task.
  expect(lifeZ(task)).toBe(lifeZ(task));
});

it('looks about in a town only while he walks, and faces back in between', () => {
  const r = R.robot;
  R.gz17 = undefined;
  r.anim = 'idle';
  // Forty seconds of standing don't bring the next look any closer.
  for (let i = 0; i < 400; i++) expect(gaze17(r, 0.1)).toBe(false);
  let walked = 0;
  for (; !gaze17(r, 0.1); walked += 0.1) r.anim = 'walk';
  expect(walked).toBeGreaterThan(8.8);
  expect(walked).toBeLessThan(18.1);
  const seen = new Set([r.dir]);
  let stood = 0;
  for (; R.gz17!.t > 0; stood += 0.1) {
    gaze17(r, 0.1);
    seen.add(r.dir);
  }
  expect(stood).toBeLessThan(3.4);
  expect(seen).toEqual(new Set([1, -1]));
});
