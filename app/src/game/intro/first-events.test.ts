// What shows up for the first time is told once, and after an absence only the latest two.
import { beforeEach, expect, it } from 'vitest';
import { QM } from '../../core/qm';
import type { FirstTimeOptions } from '../../ui/api';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { silently } from '../shared/silently';
import { play } from '../testing-live';
import { firstTime, ftUpdate } from './first-events';

beforeEach(() => {
  play({ settled: true });
  setAct('rest', 600);
  state.ft = {};
  state.ftQ = [];
  R.ftT = 0;
});

const told = () => state.journal.filter((e) => e.type === 'first').map((e) => e.x?.id);

it('tells the two latest of what happened unseen, six seconds apart', () => {
  const ids = ['first_trip', 'first_build', 'first_shop', 'first_ach', 'first_part'];
  silently(() => {
    for (const id of ids) expect(firstTime(id)).toBe(true);
  });
  expect(firstTime('first_trip')).toBe(false);
  ftUpdate(0.1);
  expect(told()).toEqual(['first_ach']);
  for (let t = 0; t < 58; t++) ftUpdate(0.1);
  expect(told()).toHaveLength(1);
  for (let t = 0; t < 600; t++) ftUpdate(0.1);
  expect(told()).toEqual(['first_part', 'first_ach']);
});

it('explains some things only while they happen, and notes them once', () => {
  state.v7.tyOn = false;
  silently(() => firstTime('first_typhoon'));
  ftUpdate(0.1);
  expect([told(), state.ft, state.ftQ]).toEqual([[], {}, []]);

  const cards: FirstTimeOptions[] = [];
  QM.UI = { firstTime: (_id: string, _at: unknown, card: FirstTimeOptions) => cards.push(card) } as never;
  for (const again of [true, false]) {
    state.v7.tyOn = true;
    expect(firstTime('first_typhoon')).toBe(true);
    expect(cards.at(-1)!.during!()).toBe(true);
    state.v7.tyOn = false;
    expect(cards.at(-1)!.during!()).toBe(false);
    if (again) cards.at(-1)!.missed!();
  }
  QM.UI = undefined;
  expect(firstTime('first_typhoon')).toBe(false);
  expect(told()).toEqual(['first_typhoon']);
});

it.each([
  ['yesterday', 1, undefined],
  ['long ago', 9, 1],
])('tells nothing that happened %s', (_, days, known) => {
  state.day = 1;
  silently(() => firstTime('first_resident'));
  state.day += days;
  ftUpdate(0.1);
  expect([told(), state.ft.first_resident, state.ftQ]).toEqual([[], known, []]);
});

it('keeps the station’s own news for the station', () => {
  silently(() => firstTime('first_resident'));
  R.scene = 'town';
  ftUpdate(0.1);
  expect([told(), state.ft]).toEqual([[], {}]);
});

it('keeps quiet during the tutorial, but for the old train', () => {
  state.tut.done = false;
  expect([firstTime('first_trip'), firstTime('first_train')]).toEqual([false, true]);
  expect(state.ft).not.toHaveProperty('first_trip');
});
