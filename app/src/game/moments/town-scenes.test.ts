// What the robot does in a town between the stalls, and that the line about it says the same.
import { beforeEach, expect, it } from 'vitest';
import { teleport } from '../debug/places';
import { R, state } from '../records';
import { live, play } from '../testing-live';
import { activityInfo } from '../view/activity';

/** A long stay, so far gone, without walk and stall. */
function stay(town: string, progress: number): void {
  teleport(town);
  const a = state.act!;
  Object.assign(a, { dur: 6000, t0: state.gt - 6000 * progress });
  Object.assign(a.data, { walk: null, st14: null, bought: true });
}

beforeEach(() => {
  play({ settled: true });
});

it('towards the end of a stay at the hot springs he sits with his tea', () => {
  stay('onsen', 0.7);
  R.qtk = null;
  expect(live(40, () => R.robot.holding === 'cup')).toBe(true);
  expect(activityInfo().id).toBe('onsenRest');
});

it('waits for the end of a typhoon before a booth, and trades nothing', () => {
  stay('market', 0.2);
  Object.assign(state.today!.wplan!, { force: undefined, ty: true, on: true, ty0: 0, ty1: 29 });
  live(20);
  expect(activityInfo().id).toBe('townStorm');
  const seen = new Set<string>();
  live(20, () => void seen.add(R.robot.anim));
  expect([...seen]).toEqual(['idle']);
});

it('on a walk he stops to look at something and goes on, and at a stall he looks and deals, never long in one pose', () => {
  stay('market', 0.2);
  R.qtk = null;
  const told = new Map<string, { anims: Set<string>; pose: string; still: number; longest: number }>();
  live(400, () => {
    const { id } = activityInfo();
    const seen = told.get(id) ?? { anims: new Set(), pose: '', still: 0, longest: 0 };
    told.set(id, seen);
    const { anim } = R.robot;
    seen.anims.add(anim);
    seen.still = anim === 'walk' || anim !== seen.pose ? 0 : seen.still + 1 / 30;
    seen.pose = anim;
    seen.longest = Math.max(seen.longest, seen.still);
  });
  // Without his rig he trades as he works.
  expect(told.get('town')!.anims).toContain('work');
  for (const id of ['town', 'walk']) {
    expect(told.get(id)!.anims).toContain('walk');
    expect(told.get(id)!.longest).toBeLessThan(9);
  }
});
