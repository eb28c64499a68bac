// Who rides with him is seen at the doors of his train.
import { beforeEach, expect, it } from 'vitest';
import type { StationTrain } from '../../core/records/view';
import { R, state } from '../records';
import { liveAtStation } from '../robot/body/testing';
import { onPlatform, ridersUpdate } from './at-his-train';
import { clearLiveStation } from './platform';

const ids = () => onPlatform().map(({ id }) => id);
const frames = (seconds: number, after = () => {}) => {
  for (let i = 0; i < 10 * seconds; i++) {
    R.train!.timer += 0.1;
    ridersUpdate(0.1);
    after();
  }
};
const train = (fields: Partial<StationTrain>) => {
  R.train = { kind: 'own', x: 36, doors: 1, state: 'stop', timer: 0, carry: [], spawned: 0, ...fields } as StationTrain;
};

beforeEach(() => {
  liveAtStation({ built: 10 });
  R.company = [];
});

it('nobody waits for it; as it leaves, three come and get on', () => {
  train({ mode: 'park', state: 'park' });
  frames(5);
  expect(ids()).toEqual([]);
  const pax = ['granny', 'student', 'student', 'p_nara_0', 'traveler'];
  state.act = { id: 'ride', t0: state.gt, dur: 60, data: { pax } };
  train({ mode: 'depart' });
  frames(0.1);
  expect(ids()).toEqual(['granny', 'student', 'p_nara_0']);
  frames(4.8);
  expect(ids()).toEqual([]);
});

it('those get off who have ridden home with him, one after the other, and go their way', () => {
  train({ mode: 'arrive', carry: ['p_nara_0', 'granny', 'p_kyoto_0'] });
  R.resL = [{ id: 'granny' } as (typeof R.resL)[0]];
  const seen: string[] = [];
  frames(30, () => {
    if (ids().join() !== seen.at(-1)) seen.push(ids().join());
  });
  expect(seen).toEqual(['', 'p_nara_0', 'p_nara_0,p_kyoto_0', 'p_kyoto_0', '']);
  train({ mode: 'arrive', carry: ['p_nara_0'] });
  frames(2);
  clearLiveStation();
  expect(ids()).toEqual([]);
});
