// What shows up for the first time is told once, as it happens, and after an absence only the latest two.
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { QM } from '../../core/qm';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { silently } from '../shared/silently';
import { play } from '../testing-live';
import { firstTime, ftUpdate } from './first-events';

// Checks when first events are told, queued or refused. Each test starts with an empty record and
// queue and no pause running, then drives `firstTime` and `ftUpdate` by hand and reads the
// journal.
beforeEach(() => {
  play({ settled: true });
  setAct('rest', 600);
  state.ft = {};
  state.ftQ = [];
  R.ftT = 0;
});
afterEach(() => {
  QM.UI = undefined;
});

/**
 * The journal has its newest entry first, so ids come out in reverse order of telling.
 */
const told = () => state.journal.filter((e) => e.type === 'first').map((e) => e.x?.id);

it('tells at once what happens in sight, and nothing twice', () => {
  const card = vi.fn();
  QM.UI = { firstTime: card } as never;
  const pos = { x: 1, y: 2 };
  expect([firstTime('first_part', pos), firstTime('first_part', pos)]).toEqual([true, false]);
  expect([card.mock.calls, told(), state.ftQ]).toEqual([[['first_part', pos]], ['first_part'], []]);
});

it('tells the two latest of what happened unseen, six seconds apart', () => {
  silently(() => {
    for (const id of ['first_trip', 'first_town', 'first_shop', 'first_walk', 'first_part'])
      expect(firstTime(id)).toBe(true);
  });
  // Five wait, the oldest three are dropped, and `first_walk` is told at once.
  ftUpdate(0.1);
  expect(told()).toEqual(['first_walk']);
  // 58 steps make 5.8 seconds, just short of the pause of 6.
  for (let t = 0; t < 58; t++) ftUpdate(0.1);
  expect(told()).toHaveLength(1);
  for (let t = 0; t < 600; t++) ftUpdate(0.1);
  expect(told()).toEqual(['first_part', 'first_walk']);
});

it('keeps quiet during the tutorial, but for the old train', () => {
  state.tut.done = false;
  expect([firstTime('first_trip'), firstTime('first_train')]).toEqual([false, true]);
  // A refused event leaves no mark, so it can still count as new after the tutorial.
  expect(state.ft).not.toHaveProperty('first_trip');
});
