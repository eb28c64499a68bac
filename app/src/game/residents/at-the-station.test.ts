// The cat and the residents, as they live beside the robot.
import { beforeEach, describe, expect, it } from 'vitest';
import { QM } from '../../core/qm';
import type { StationTrain } from '../../core/records/view';
import { onSite } from '../buildings/site/active';
import { bringPassengers, passengersUpdate } from '../passengers/platform';
import { R, state } from '../records';
import { frames, liveAtStation } from '../robot/body/testing';
import { lifeWhere } from '../robot/life/places';
import { catUpdate, catWarm } from '../station/cat';
import { view } from '../view/view';
import { bye21, resUpdate } from './at-the-station';

beforeEach(() => liveAtStation({ built: 20 }));

describe('the cat', () => {
  it('hides from the house dog while that is awake, and comes back', () => {
    Object.assign(R.cat, { x: 60, tx: 60, t: 99 });
    R.t = 25;
    catUpdate(0.1);
    expect(R.cat.mode).toBeNull();
    R.t = 61;
    for (let i = 0; i < 25; i++) catUpdate(0.1);
    expect(R.cat).toMatchObject({ x: 20, z: 1, mode: 'hide', anim: 'look' });
    R.t = 85;
    for (let i = 0; i < 160; i++) catUpdate(0.1);
    expect(R.cat.mode).not.toBe('hide');
  });

  it.each([
    [18, 'bathhouse'],
    [16.5, 'tea_house'],
    [10.5, null],
  ])('at %f it is warm at %s', (h, place) => {
    liveAtStation({ built: 20, hour: h });
    expect(catWarm()).toBe(place);
  });

  it('answers the stroking hand and follows no plan meanwhile', () => {
    const tgt = { kind: 'prop', id: 'cat', x: 88 };
    R.life = { id: 'petCat', x: 96, tgt, anim: 'pet', hold: null, dur: 9, stage: 'do', t: 9 };
    R.robot.anim = 'pet';
    const poses = [0, 1].map((contact) => {
      QM.Robot = { last: { pet: [0, 0, contact] } } as typeof QM.Robot;
      catUpdate(0.1);
      return R.cat.anim;
    });
    expect(poses).toEqual(['pet', 'pet2']);
    R.robot.anim = 'feed';
    catUpdate(0.1);
    expect(R.cat).toMatchObject({ anim: 'sit', pet: 0, x: 88 });
  });
});

describe('the residents', () => {
  const live = (...jobs: string[]) => {
    state.station!.residents = jobs.map((job, i) => ({ id: `r${i}`, job, since: 1 }));
  };

  it('come over on foot to talk, aren’t seen at home as well, and walk home again', () => {
    live('tea', 'none');
    resUpdate(0.1);
    const [{ x }] = R.resL;
    const seen = () => view().station!.residents.map(({ id }) => id);
    bringPassengers(['r0']);
    expect([R.train, R.passengers[0].x, R.passengers[0].ent, seen()]).toEqual([null, x, 0, ['r1']]);
    // Meanwhile nobody looks for him at home.
    expect(Array.from({ length: 20 }, () => lifeWhere('talkRes')?.tgt?.id)).not.toContain('r0');
    Object.assign(R.passengers[0], { state: 'leave', x: -11.9 });
    passengersUpdate(0.1);
    expect([R.passengers.length, seen()]).toEqual([0, ['r0', 'r1']]);
    expect(R.resL[0].x).toBeLessThan(-11);
  });

  it('appear at their work, leave with the list, and keep apart', () => {
    live('tea', 'none', 'tea');
    resUpdate(0.1);
    [66, 80, 66].forEach((x, i) => {
      expect(Math.abs(R.resL[i].x - x)).toBeLessThan(2);
    });
    state.act!.id = 'nothing';
    let close = 0;
    let seen = 0;
    frames(1200, 0.1, () => {
      if (R.t < 60) return;
      seen++;
      const [a, b, c] = R.resL.map((w) => w.tx);
      if (Math.min(Math.abs(a - b), Math.abs(b - c), Math.abs(a - c)) < 9) close++;
    });
    expect(close / seen).toBeLessThan(0.05);
    state.station!.residents.splice(0, 1);
    resUpdate(0.1);
    expect(R.resL.map((w) => w.id)).toEqual(['r1', 'r2']);
  });

  it('stay seated at their work, and don’t get up to sit down beside it', () => {
    live('tea');
    resUpdate(0.1);
    const [w] = R.resL;
    for (let i = 0; i < 60; i++) {
      Object.assign(w, { x: 66, z: 0.95, tx: 66, tz: 0.95, sit: true, anim: 'sit', t: 0 });
      resUpdate(0.1);
      const stays = w.tz > 0.9 && Math.abs(w.tx - 66) <= 6;
      if (stays) expect([w.tx, w.tz]).toEqual([66, 0.95]);
    }
  });

  it('leave the ground on which a building is begun', () => {
    live('tea', 'none', 'tea');
    resUpdate(0.1);
    state.station!.cur = 'platform';
    state.station!.b.platform = { st: 'build', p: 0.3, dl: 1 };
    for (const w of R.resL) Object.assign(w, { x: 80, tx: 80, t: 99 });
    resUpdate(0.1);
    expect(R.resL.map((w) => w.sit || !onSite(w.tx))).toEqual([true, true, true]);
  });

  it('make room where the robot works, but not for the one he talks to', () => {
    live('tea', 'tea', 'tea');
    resUpdate(0.1);
    for (const w of R.resL) Object.assign(w, { x: 66, tx: 66, z: 0.5, tz: 0.5, t: 99 });
    const tgt = { kind: 'resident', id: 'r2', x: 66 };
    R.life = { id: 'read', x: 66, z: 0.5, tgt, anim: 'read', hold: null, dur: 99, stage: 'go', t: 99 };
    for (let i = 0; i < 40; i++) resUpdate(0.1);
    expect(R.resL.map((w) => Math.abs(w.x - 66) >= 9)).toEqual([true, true, false]);
  });

  it.each([
    ['waits for the bell', { mode: 'depart', state: 'stop', boarded: true, timer: 5 }, 0, 0],
    ['the first waves', { mode: 'depart', state: 'stop', boarded: true, timer: 5, bellT: 4.3 }, 0, 63],
    ['the second not yet', { mode: 'depart', state: 'stop', boarded: true, timer: 5, bellT: 4.3 }, 1, 0],
    ['as it pulls out', { mode: 'depart', state: 'out', boarded: true, timer: 3 }, 2, 63],
    ['it is far', { mode: 'depart', state: 'out', boarded: true, timer: 4 }, 2, 0],
    ['it comes home', { mode: 'arrive', state: 'in', boarded: true, timer: 1 }, 2, 63],
  ] as const)('%s', (_, fields, i, x) => {
    R.train = { kind: 'own', x: 10, doors: 0, carry: [], spawned: 0, ...fields } as StationTrain;
    expect(bye21(i)).toBe(x);
  });
});
