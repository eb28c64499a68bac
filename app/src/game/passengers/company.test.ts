// Who waits on the platform by day.
import { beforeEach, expect, it } from 'vitest';
import { QM } from '../../core/qm';
import type { StationTrain } from '../../core/records/view';
import { R, state } from '../records';
import { liveAtStation } from '../robot/body/testing';
import { companyUpdate, onPlatform } from './company';

/**
 * Sets up what wanted() asks for before it lets anybody wait. While lineSeen is false, newcomers
 * stand at their spots at once instead of walking in from the edge.
 */
function day(hour = 11): void {
  liveAtStation({ built: 10, hour });
  Object.assign(state.ob, { step: 'done' });
  state.train.vines = 0;
  state.today = { ...state.today!, queue: [] };
  R.lineSeen = false;
  R.train = null;
}
const ids = () => R.company.map(({ id }) => id);

// The setting that followDay compares against outlives a test, and while it is unchanged nobody is
// called. An update on day 0 leaves that day behind, so a test's first update counts as a change
// once day() has set another.
beforeEach(() => {
  day();
  state.day = 0;
  companyUpdate(0);
  day();
});

it('lets three people wait by day, each in his own place and clear of the robot', () => {
  companyUpdate(0.1);
  expect(R.company).toHaveLength(3);
  expect(onPlatform()).toEqual(R.company);
  const columns = [R.robot.x, ...R.company.map(({ x }) => x)].sort((a, b) => a - b);
  // Exactly 12 is allowed, since closeTo tests for less: the spots at 54 and 66 are that far
  // apart.
  for (let i = 1; i < columns.length; i++) expect(columns[i] - columns[i - 1]).toBeGreaterThanOrEqual(12);
});

it('has two of them at tea in the strip, and leaves him his seat', () => {
  QM.UI = { isWide: () => true } as never;
  const seated = () => R.company.filter(({ anim }) => anim === 'sit').length;
  companyUpdate(0.1);
  expect(seated()).toBe(2);
  const tgt = { kind: 'prop', id: 'tea_table', x: 60 };
  // At 66 he claims that seat but not the one at 54, as a distance of 12 is not below APART.
  R.life = { id: 'ritual', x: 66, tgt, anim: 'sit', hold: 'cup', dur: 9, stage: 'do', t: 0 };
  for (let i = 0; i < 100; i++) companyUpdate(0.1);
  expect(seated()).toBe(1);
  R.life = null;
  QM.UI = undefined;
});

it.each<[string, number, () => void]>([
  ['nobody by night', 0, () => day(21)],
  ['nobody before the train runs', 0, () => Object.assign(state.train, { vines: 1 })],
  [
    'fewer beside neighbours',
    1,
    () => (state.station!.residents = ['a', 'b'].map((id) => ({ id, job: 'tea', since: 1 }))),
  ],
  ['not those who come by train today', 1, () => (state.today!.queue = ['granny', 'student', 'salaryman'])],
  [
    'not those who are about to get off',
    1,
    () => (R.train = { kind: 'local', carry: ['granny', 'student', 'salaryman'] } as StationTrain),
  ],
  [
    'nobody among the piles of a building site',
    2,
    () => {
      // Everybody must find a spot afresh. Three are wanted, but come() adds nobody once no spot
      // off the site is free.
      R.company = [];
      state.station!.cur = 'platform';
      state.station!.b.platform = { st: 'build', p: 0.3, dl: 1 };
    },
  ],
  [
    'friends from the cities too',
    3,
    () => {
      // Queued folk are kept away, which leaves room for friends; four are met, and MOST admits
      // three.
      state.today!.queue = ['granny', 'student', 'salaryman', 'traveler'];
      for (const id of ['p_tokyo_0', 'p_kyoto_0', 'p_osaka_0', 'p_nara_0'])
        state.met[id] = { n: 1, first: 1, end: null, scenes: [] };
    },
  ],
])('shows %s', (_, count, given) => {
  given();
  companyUpdate(0.1);
  expect(R.company).toHaveLength(count);
});

it('sends those along who ride with him, and nobody else', () => {
  companyUpdate(0.1);
  const [rider, ...stay] = ids();
  state.act = { id: 'ride', t0: state.gt, dur: 60, data: { pax: [rider] } };
  R.train = {
    kind: 'own',
    x: 36,
    doors: 1,
    state: 'stop',
    timer: 0,
    carry: [],
    spawned: 0,
    mode: 'depart',
  } as unknown as StationTrain;
  // While his train departs, followDay calls nobody new, so the rider's place stays empty.
  for (let i = 0; i < 120; i++) companyUpdate(0.1);
  expect(ids()).toEqual(stay);
});

it('lets those get off who have ridden home with him, one after the other, and go their way', () => {
  companyUpdate(0.1);
  const [here] = ids();
  R.company = R.company.filter(({ id }) => id === here);
  // Set only after the first update: mode arrive leaves the compared setting as it was, so
  // followDay returns early and does not drop the one in carry who already stands here.
  R.train = { kind: 'own', x: 36, doors: 1, state: 'stop', timer: 0, spawned: 0, mode: 'arrive' } as StationTrain;
  R.train.carry = ['p_nara_0', here, 'p_kyoto_0'];
  const seen: string[][] = [];
  for (let i = 0; i < 300; i++) {
    R.train.timer += 0.1;
    companyUpdate(0.1);
    if (ids().join() !== seen.at(-1)?.join()) seen.push(ids());
  }
  expect(seen[1]).toEqual([here, 'p_nara_0']);
  // Turns come at 1.1, 2.2 and 3.3 seconds; the second is used up by the one already here.
  expect(seen[2]).toEqual([here, 'p_nara_0', 'p_kyoto_0']);
  expect(seen.at(-1)).not.toContain('p_nara_0');
});
