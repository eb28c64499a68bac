// A day at the station for tests: a saved game in which the robot is awake, with chance from a seed, and frames to live in.
import { rng, useSource } from '../../../core/chance';
import { QM } from '../../../core/qm';
import { STB_ORDER } from '../../../data/buildings';
import { resUpdate } from '../../residents/at-the-station';
import { catUpdate } from '../../station/cat';
import { robotUpdate } from './update';
import '../../../data/index';
import type { RobotApi } from '../../../robot/api';
import '../../connect';
import { R, setState, state } from '../../records';
import { fresh } from '../../saved-game/fresh';

/** `built` buildings stand, in the usual order. */
export function liveAtStation({ built = 0, act = 'station', hour = 10, seed = 7 } = {}): void {
  useSource({ rnd: rng(seed) });
  setState(fresh());
  QM.Robot = { rooted: () => ({ n: 0, left: 0 }) } as RobotApi;
  const station = state.station!;
  for (const id of STB_ORDER.slice(0, built)) station.b[id] = { st: 'done', p: 1, w: 0 };
  state.tut.done = true;
  Object.assign(state.robot, { found: true, awake: true, name: 'Kibo' });
  state.day = 12;
  state.gt = 11 * 1440 + (hour - 5) * 60;
  state.act = { id: act, t0: 0, dur: 600, data: {} };
  Object.assign(R, {
    t: 0,
    scene: 'station',
    exit: null,
    night: null,
    cold: null,
    look: null,
    carMode: false,
    dialog: null,
    train: null,
    life: null,
    life0: null,
    lstat: {},
    wk14: null,
    sayH: [],
    talkLast: undefined,
    talkTill: undefined,
    deedAsk: null,
  });
  R.passengers.length = 0;
  R.resL.length = 0;
  R.an.list.length = 0;
  Object.assign(R.robot, { x: 100, y: 174, z: 0.3, mode: 'idle', timer: 0, talk: null, talkT: 0 });
  Object.assign(R.robot, { anim: 'idle', holding: null, target: null, a2k: null, a2w: 0, a2T: 0, a2n: 0, ent: 0 });
  Object.assign(R.cat, { x: 88, tx: 88, z: 0.6, tz: 0.6, t: 3, mode: null, anim: 'sit' });
}

/** Lives through so many seconds in frames of `dt`; `each` sees every frame. */
export function frames(seconds: number, dt: number, each?: () => void): void {
  for (let i = 0; i < Math.round(seconds / dt); i++) {
    R.t += dt;
    robotUpdate(dt);
    catUpdate(dt);
    resUpdate(dt);
    each?.();
  }
}
