// What shows up for the first time is told once, in a moment that fits.
import { afterEach, beforeEach, expect, it } from 'vitest';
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

afterEach(() => {
  QM.UI = undefined;
});

const told = () => state.journal.filter((e) => e.type === 'first').map((e) => e.x?.id);

/** What becomes of the interface's card: `busy` while it shows or has just been read. */
function cards() {
  const ui = { busy: false, read: new Set<string>(), last: undefined as FirstTimeOptions | undefined };
  QM.UI = {
    ftBusy: () => ui.busy,
    ftSeen: (id: string) => ui.read.has(id),
    firstTime: (_id: string, _at: unknown, card: FirstTimeOptions) => {
      ui.last = card;
      ui.busy = true;
    },
  } as never;
  return ui;
}
const live = (seconds: number) => {
  for (let t = 0; t < seconds; t += 0.1) ftUpdate(0.1);
};

it('tells one after the other, also what happened unseen, and loses none', () => {
  const ui = cards();
  silently(() => {
    for (const id of ['first_ach', 'first_errand']) expect(firstTime(id)).toBe(true);
  });
  expect(firstTime('first_ach')).toBe(false);
  live(300);
  expect(told()).toEqual(['first_ach']);
  // Its card went unread: it comes again, and the journal keeps it once.
  ui.busy = false;
  live(3);
  expect([told(), state.ftQ.length]).toEqual([['first_ach'], 2]);
  ui.busy = false;
  ui.read.add('first_ach');
  live(3);
  expect([told(), state.ftQ]).toEqual([['first_errand', 'first_ach'], [{ id: 'first_errand' }]]);
});

it('explains some things only while they can be seen', () => {
  const ui = cards();
  R.scene = 'town';
  silently(() => firstTime('first_resident'));
  live(3);
  expect(told()).toEqual([]);
  R.scene = 'station';
  live(3);
  expect([told(), ui.last!.during!()]).toEqual([['first_resident'], true]);
  R.scene = 'town';
  expect(ui.last!.during!()).toBe(false);
});

it('leaves for the next time what is nearly over', () => {
  const ui = cards();
  silently(() => firstTime('first_town'));
  const stay = (left: number) =>
    Object.assign(state, { act: { id: 'town', t0: state.gt - 50, dur: 50 + left, data: {} } });
  stay(1);
  live(3);
  expect(told()).toEqual([]);
  stay(60);
  live(3);
  const { during, inTime } = ui.last!;
  expect([told(), inTime!()]).toEqual([['first_town'], true]);
  stay(1);
  expect([inTime!(), during!()]).toEqual([false, true]);
});

it('explains a trip on its way out, once the ride is seen', () => {
  cards();
  silently(() => firstTime('first_trip'));
  const ride = (scene: typeof R.scene, to: string) => {
    R.scene = scene;
    Object.assign(state, { act: { id: 'ride', t0: state.gt, dur: 60, data: { to } } });
    live(3);
    return told();
  };
  expect([ride('station', 'market'), ride('ride', 'station'), ride('ride', 'market')]).toEqual([
    [],
    [],
    ['first_trip'],
  ]);
});

it('needs no card for what was watched three times before there was a moment for it', () => {
  const ui = cards();
  ui.busy = true;
  for (const id of ['first_town', 'first_ach', 'first_town', 'first_ach', 'first_ach']) firstTime(id);
  expect(state.ftQ.map(({ id }) => id)).toEqual(['first_town', 'first_ach']);
  silently(() => firstTime('first_town'));
  expect(state.ftQ.length).toBe(2);
  firstTime('first_town');
  expect(state.ftQ.map(({ id }) => id)).toEqual(['first_ach']);
});

it.each([
  ['yesterday is news', 1, ['first_resident'], 1],
  ['some days ago is told the next time', 3, [], undefined],
  ['long ago is known', 9, [], 1],
])('what happened %s', (_, days, news, marked) => {
  state.day = 1;
  silently(() => firstTime('first_resident'));
  state.day += days;
  live(3);
  expect([told(), state.ft.first_resident, state.ftQ]).toEqual([news, marked, []]);
});

it('keeps quiet during the tutorial, but for the old train', () => {
  state.tut.done = false;
  expect([firstTime('first_trip'), firstTime('first_train')]).toEqual([false, true]);
  expect(state.ft).not.toHaveProperty('first_trip');
});
