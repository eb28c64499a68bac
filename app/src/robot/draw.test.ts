/*
 * Draws the robot frame by frame onto a tiny surface and then looks at the pose, the memory and
 * the transition, not at the pixels. The tests read one shared scene that each draw refills, so
 * its values belong to the last frame drawn. Memory lives on between draws, which is why it is
 * emptied before each test and why the order of the frames matters.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { Surface } from '../art/surface';
import { config } from './config';
import { bounds, draw, scene } from './draw';
import type { RigParams } from './params';
import { dbg, transLog } from './pose/inspect';
import { knownState, resetState, rooted } from './pose/memory';
import { geom } from './pose/pose';

const ctx = new Surface(8, 8).getContext();
const seen = scene.P;

beforeEach(() => {
  resetState();
  transLog(true);
});

/** Draws him from `from` to `to` seconds at 50 frames a second. */
function live(st: RigParams, from: number, to: number, speed = 0, x0 = 40): void {
  // The end is left out: from 0 to 1 gives 50 frames, the last at 0.98. The small margin keeps
  // summed rounding errors from adding a frame.
  for (let t = from; t < to - 1e-9; t += 0.02) draw(ctx, x0 + speed * (t - from), 60, { ...st, t });
}

describe('transitions', () => {
  it.each([
    [{ anim: 'walk' }, { anim: 'idle' }, 'loco>stand', 'settle', 0.32, 0],
    [{ anim: 'idle', holding: 'broom' }, { anim: 'walk', holding: 'broom' }, 'stand+tool>loco+tool', 'push', 0.3, 0.1],
    [{ anim: 'idle', holding: 'wrench' }, { anim: 'walk' }, 'stand+tool>loco', 'stow+push', 0.56, 0.36],
    [{ anim: 'pet' }, { anim: 'walk' }, 'crouch>loco', 'rise+dust', 0.6, 0.6],
    [{ anim: 'fix' }, { anim: 'walk' }, 'crouch+tool>loco', 'stow+rise+dust', 0.8, 0.8],
    [{ anim: 'sit' }, { anim: 'walk', holding: 'crate' }, 'sit>loco+load', 'rise+lift', 0.8, 0.8],
    [{ anim: 'walk', holding: 'crate' }, { anim: 'idle' }, 'loco+load>stand', 'settle+put+rel', 0.8, 0],
  ])('%o to %o', (before, after, key, seq, seconds, root) => {
    live(before, 0, 1);
    // A single frame of the new occupation, so that the plan is fresh and the whole root time is
    // still left.
    live(after, 1, 1.02);
    const tr = knownState('robot')!.tr!;
    expect([tr.key, tr.seq]).toEqual([key, seq]);
    expect(tr.D).toBeCloseTo(seconds, 5);
    expect(tr.root).toBeCloseTo(root, 5);
    expect(rooted().left).toBeCloseTo(root, 5);
    live(after, 1.02, 2);
    expect(dbg()!.tr).toBeNull();
  });

  it('lead from every occupation to every other without a jump', () => {
    const occupations: RigParams[] = [
      ...['idle', 'walk', 'sit', 'fix', 'sweep', 'wave', 'rest', 'b16_climb', 'petted'].map((anim) => ({ anim })),
      { anim: 'walk', holding: 'log' },
      { anim: 'idle', holding: 'crate' },
      { anim: 'talk', holding: 'furoshiki' },
      { anim: 'wave', holding: 'postcard' },
    ];
    // 13 occupations make 156 ordered pairs, each begun with empty memory.
    for (const a of occupations) {
      for (const b of occupations) {
        if (a === b) continue;
        resetState();
        live(a, 0, 1.5);
        let before: number[] | null = null;
        // Repeats the frame at 1.48 to have something to compare with; the record changes at 1.5.
        for (let t = 1.48; t < 2.6; t += 0.02) {
          draw(ctx, 40, 60, { ...(t < 1.5 ? a : b), t });
          const g = geom(seen, config({}));
          // Hands are kept as offsets from the shoulders, so both are added to compare places
          // instead of offsets.
          const now = [
            ...[g.nsx + seen.hNx, g.nsy + seen.hNy, g.fsx + seen.hFx, g.fsy + seen.hFy],
            ...[seen.by, seen.bx + seen.lean + seen.hdx, seen.by + seen.hdy, seen.fNx, seen.fNy, seen.fFx, seen.fFy],
          ];
          const leap: number = before ? Math.max(...now.map((v, i) => Math.abs(v - before![i]))) : 0;
          if (leap > 4.5) {
            const where = now.findIndex((v, i) => Math.abs(v - before![i]) === leap);
            expect.fail(`${JSON.stringify(a)} to ${JSON.stringify(b)}: point ${where} leaps ${leap} at ${t}`);
          }
          before = now;
        }
      }
    }
  });

  it('starts being stroked at once, and anew with each tap', () => {
    live({ anim: 'idle', holding: 'broom' }, 0, 1);
    live({ anim: 'petted', holding: 'broom', cue: 1 }, 1, 1.3);
    expect(seen.fx2).toBe('hearts');
    expect(seen.item).toBe('broom');
    // The last frame was at 1.28. The second tap starts the clock again at 1.3, and its last frame
    // is at 1.48.
    expect(seen.fxT2).toBeCloseTo(0.28);
    live({ anim: 'petted', holding: 'broom', cue: 2 }, 1.3, 1.5);
    expect(seen.fxT2).toBeCloseTo(0.18);
  });
});

describe('the way', () => {
  it('follows the ground he covers and ignores jumps', () => {
    live({ anim: 'walk' }, 0, 1, 20);
    const s = knownState('robot')!;
    // The first frame covers no ground, so 49 steps of 0.4 pixels remain.
    expect(s.dist).toBeCloseTo(19.6, 1);
    const { dist } = s;
    draw(ctx, 500, 60, { anim: 'walk', t: 1 });
    expect(s.dist).toBe(dist);
  });

  it('turns through the front, and turns back without a frame of the wrong side', () => {
    live({ dir: 1 }, 0, 1);
    const faced: number[] = [];
    for (let t = 1; t < 1.7; t += 0.02) {
      draw(ctx, 40, 60, { dir: t < 1.1 ? -1 : 1, t });
      // Notes a side only when it changes, so a single frame of the wrong side would show as an
      // extra entry.
      if (scene.facing !== faced[faced.length - 1]) faced.push(scene.facing);
      if (t > 1.02 && t < 1.08) expect(rooted({ id: 'robot' }).n).toBeLessThan(0);
    }
    expect(faced).toEqual([1, -1, 1]);
    expect(transLog().flips).toBe(2);
  });

  it('keeps nothing of a robot drawn without memory', () => {
    draw(ctx, 0, 0, { noState: true, id: 'constructor' });
    expect(dbg('constructor')).toBeNull();
    expect(rooted('constructor')).toEqual({ n: 0, left: 0 });
  });
});

// Scale 2 doubles each number, an unset scale counts as 1, and the straw hat adds one row on top.
it.each([
  [{}, { x: -9, y: -34, w: 18, h: 36 }],
  [{ scale: 2 }, { x: -18, y: -68, w: 36, h: 72 }],
  [
    { scale: null, wear: { head: 'straw_hat' } },
    { x: -9, y: -35, w: 18, h: 37 },
  ],
])('bounds of %o', (st, box) => expect(bounds(st)).toEqual(box));
