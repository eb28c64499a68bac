import { afterEach, expect, it } from 'vitest';
import type { ActorState } from '../../actors/state';
import { Surface } from '../../art/surface';
import { YOKAI } from '../../art/yokai';
import { QM } from '../../core/qm';
import { type YokaiDrawOptions, ykCls, ykDraw, ykExpr, ykFrame } from './draw';

afterEach(() => {
  QM.Actors = undefined;
});

const picture = new Surface(80, 80);
function draw(id: string, options: YokaiDrawOptions = {}): number[] {
  picture.getContext().clearRect(0, 0, 80, 80);
  ykDraw(picture.getContext(), id, 40, 60, { glow: 0, ...options });
  // Copied, since the next draw wipes the same surface.
  return [...picture.px];
}

it('walks at its own pace, and blinks unless it has hollow eyes', () => {
  // With pace 6, 1 * 2 * 6 = 12, and 12 & 7 = 4; `i` 2 adds 1.4 and gives 5. Pace 3.2 gives 6.
  expect([ykFrame('karakasa', 1, 0), ykFrame('karakasa', 1, 2), ykFrame('nurikabe', 1, 0)]).toEqual([4, 5, 6]);
  expect([ykExpr('come', 0, 0, 'tanuki'), ykExpr('come', 0.2, 0, 'tanuki'), ykExpr('come', 0, 0, 'kodama')]).toEqual([
    'blink',
    '',
    '',
  ]);
  expect([ykCls('oni'), ykCls('oni', { cls: 'shy' }), ykCls('nobody')]).toEqual(['boss', 'shy', 'kind']);
});

it('draws the sprite where no rig is, in the frame and with the face that are asked for', () => {
  expect(draw('tanuki', { f: -1, v: '' })).toEqual(draw('tanuki', { f: 7, v: '' }));
  expect(draw('tanuki', { f: 2, v: '' })).not.toEqual(draw('tanuki', { f: 2, v: 'joy' }));
  // An inherited property name must not pass for a known type.
  expect(draw('toString')).toEqual(draw('kodama'));
  // Fleeing takes its frame from time alone, so `f` has no effect.
  expect(draw('oni', { st: 'flee', f: 3, t: 0.1 })).toEqual(draw('oni', { st: 'flee', f: 6, t: 0.1 }));
  expect(draw('tanuki', { al: 0 }).some(Boolean)).toBe(false);
});

it('gives a golden yokai its trail, but not when it was missed', () => {
  const motes = (st: string) => draw('kodama', { st, gold: true }).filter((p, i) => p && i < 80 * 34).length;
  expect(motes('come')).toBeGreaterThan(motes('miss'));
});

it('leaves body, face and effects to the rig, and turns who flees', () => {
  const asked: ActorState[] = [];
  const drawYokai = (_ctx: unknown, _x: number, _y: number, _id: string, st?: ActorState | null) => {
    // Copied because the drawing code refills one state object for every rig.
    asked.push({ ...st });
    return { x: 0, y: 0, w: 9, h: 9 };
  };
  QM.Actors = { drawYokai } as typeof QM.Actors;
  const only = draw('kappa', { f: 1, v: 'sad', i: 3 });
  draw('kappa', { st: 'flee', dir: 1 });
  draw('kappa', { st: 'flee', dir: -1 });
  expect(only.filter(Boolean).length).toBeLessThan(40);
  expect(asked.map(({ id, dir }) => [id, dir])).toEqual([
    ['yk|kappa|3', 1],
    ['yk|kappa|0', -1],
    ['yk|kappa|0', 1],
  ]);
});

it('leaves the context as it was, whoever is drawn in whatever state', () => {
  const ctx = picture.getContext();
  for (const id of YOKAI) {
    for (const st of ['come', 'hit', 'miss', 'flee', 'garden']) {
      // At 0.55 the oni is on frame 4 (0.55 * 2 * 4 = 4.4), where its drum switches to additive
      // blending.
      for (const t of [0, 0.55]) ykDraw(ctx, id, 40, 60, { st, t, gold: t > 0, dim: 0.2 });
      expect([ctx.globalAlpha, ctx.globalCompositeOperation], `${id} ${st}`).toEqual([1, 'source-over']);
    }
  }
});
