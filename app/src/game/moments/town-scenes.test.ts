// What the robot does in a town between the stalls, and that the line about it says the same.
import { beforeEach, expect, it } from 'vitest';
import { QM } from '../../core/qm';
import { teleport } from '../debug/places';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { robotUpdate } from '../robot/body/update';
import { live, play } from '../testing-live';
import { activityInfo } from '../view/activity';

/** A long stay, so far gone, without walk and stall. */
function stay(town: string, progress: number): void {
  // The new start time also matters to d20Town: it compares the scene's t0 with the activity's, so
  // a scene left from an earlier stay is replaced by a first round of the stalls.
  teleport(town);
  const a = state.act!;
  Object.assign(a, { dur: 6000, t0: state.gt - 6000 * progress });
  Object.assign(a.data, { walk: null, st14: null, bought: true });
}

beforeEach(() => {
  play({ settled: true });
});

it('goes round the stalls to the end of his stay, between visits to the sights and a cup of tea', () => {
  stay('onsen', 0.7);
  R.qtk = null;
  const seen = new Set<string>();
  const scene = (kind: 'stalls' | 'landmark' | 'rest') => {
    // The scene has to carry the t0 of this stay, or d20Town would put its own first round in its
    // place. Its 60 seconds outlast the 40 that are run, so next() never draws another kind
    // meanwhile.
    R.tm20 = { t0: state.act!.t0, kind, t: 60, n: 1 };
    seen.clear();
    live(40, () => void seen.add(R.robot.anim));
    const { x, holding } = R.robot;
    return [Math.round(x), holding, activityInfo().id];
  };
  expect(scene('stalls')[2]).toBe('onsenRest');
  expect(seen).not.toContain('sit');
  // A precision of -0.5 allows a difference of about 1.58, so for the rounded x 125 to 127 pass.
  expect(scene('landmark')).toEqual([expect.closeTo(126, -0.5), null, 'walk']);
  expect(seen).toContain('happy');
  expect(scene('rest')).toEqual([expect.closeTo(66, -0.5), 'cup', 'walk']);
});

it('on a walk he stands at a sight, and never long in one pose', () => {
  stay('market', 0.2);
  R.qtk = null;
  let pose = '';
  let still = 0;
  const seen = new Set<string>();
  // Rest is left out because both its poses are 'sit'. The early return leaves `still` and `pose`
  // as they were, so skipped time isn't counted. Other scenes change pose every 5 seconds, well
  // within the 9 allowed.
  live(400, () => {
    // With his tea he sits until it is empty.
    if (activityInfo().id !== 'walk' || R.tm20?.kind === 'rest') return;
    const { anim } = R.robot;
    seen.add(anim);
    still = anim === 'walk' || anim !== pose ? 0 : still + 1 / 30;
    pose = anim;
    expect(still).toBeLessThan(9);
  });
  expect(seen).toContain('walk');
  expect(seen.size).toBeGreaterThan(1);
});

it('calls at every stall of the street for a while, trades with one keeper and listens to the next', () => {
  const stallsAt = () => ({ u: [20, 60, 100, 140], booth: [true, false, true, false] });
  QM.Render = { ...QM.Render, getMode: () => 'wide', stallsAt } as unknown as typeof QM.Render;
  QM.Robot = { rooted: () => ({ n: 0, left: 0 }) } as typeof QM.Robot;
  setAct('town', 6000, { town: 'market' });
  Object.assign(R, { scene: 'town', qtk: null });
  state.act!.data.st14 = null;
  const poses = new Map<unknown, string>();
  let since = R.t;
  let at: unknown = null;
  for (let t = 0; t < 600; t += 0.1) {
    R.t += 0.1;
    // Set anew in each step, so its time never runs out and no scene calls him away from the
    // stalls.
    R.tm20 = { t0: state.act!.t0, kind: 'stalls', t: 9, n: 0 };
    robotUpdate(0.1);
    const { anim, target, x } = R.robot;
    // On the way there he may stop to look around.
    if (anim !== 'walk' && target && Math.abs(x - target.x) < 2) poses.set(target.id, anim);
    if (target?.id === at) continue;
    // The time runs from one change of target to the next, the way there included. The first
    // target has no predecessor and isn't measured.
    if (at) expect(R.t - since).toBeGreaterThan(18);
    [since, at] = [R.t, target?.id];
  }
  expect(Object.fromEntries(poses)).toEqual({ m0: 'trade', m1: 'listen', m2: 'listen', m3: 'listen' });
  QM.Render = QM.Robot = undefined;
});
