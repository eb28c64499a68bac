// Coming back: the greeting by the length of the absence, what the robot has kept for the player, and the meeting that he sees.
import { beforeEach, expect, it, test } from 'vitest';
import { QM } from '../../core/qm';
import type { AlbumPhoto } from '../../core/records/state';
import { V11 } from '../../data/album';
import { catchUp } from '../clock/away';
import { R, state } from '../records';
import { chance, minuteAt, playedGame } from '../testing';
import { live, play } from '../testing-live';
import { v11Gift } from './gift';
import { v11Greet } from './greeting';
import { v11Back } from './meeting';

const MINUTE = 60_000;
beforeEach(() => {
  playedGame(20, 12);
  // A high roll misses the photo's 0.6 and the repeated postcard's 0.4, so a souvenir is what
  // remains unless a test sets up something else.
  chance(0.9);
});

// The rows sit on the borders: 9 minutes give no greeting and 10 do, 59 bring no gift and 60 do.
// Kind and brave at 25 each count as kind, while 40 against 60 is brave. Hour 26 is two at night.
test.each([
  [9, 12, {}, null],
  [10, 2 + 24, {}, ['greet.min.calm', 'night', false]],
  [59, 5, { kind: 25, brave: 25 }, ['greet.min.kind', 'morning', false]],
  [60, 22, { kind: 40, brave: 60 }, ['greet.hours.brave', 'night', true]],
  [1440, 17, {}, ['greet.day.calm', 'evening', true]],
  [10080, 11, {}, ['greet.week.calm', 'day', true]],
])('%i minutes away, at %i o’clock', (minutes, h, robot, greeting) => {
  state.gt = minuteAt(20, h);
  // Without clear weather the last row, at eleven, would have an empty time of day.
  state.today!.weather = 'clear';
  Object.assign(state.robot, { kind: 0, brave: 0 }, robot);
  const back = v11Back(minutes * MINUTE, 0, 0, false);
  expect(back && [back.g.k, back.g.tod, !!back.gift]).toEqual(greeting);
});

test.each<[string, () => void, object]>([
  ['a town’s first postcard', () => state.v11.recent.push({ id: 'uji', g: 9 }, { id: 'kyoto', g: 9 }), { id: 'kyoto' }],
  [
    'the best photo',
    () => {
      chance(0.1);
      // The starred photo has id 2, which is not above the 2 passed to v11Gift, so it is too old;
      // of 4 and 3 the landmark wins.
      state.photos = [{ id: 4 }, { id: 3, spot: 'landmark' }, { id: 2, star: true }] as AlbumPhoto[];
    },
    { k: 'photo', id: 3 },
  ],
  [
    'the last souvenir that was missing',
    () => {
      // With one souvenir left the pick has no choice, so the result is certain.
      for (const id of V11.SOUV.slice(1)) state.v11.souv[id] = 1;
    },
    { k: 'souv', id: V11.SOUV[0] },
  ],
])('he has kept %s', (_, before, gift) => {
  before();
  expect(v11Gift(5, 2)).toMatchObject(gift);
  expect(state.v11.gifts).toHaveLength(1);
});

it('greets once after eight hours, with one gift, and then goes on with his day', () => {
  play({ settled: true });
  // Texts come back as their keys, which lets the spoken greeting be recognised by its start.
  QM.t = ((key: string) => key) as typeof QM.t;
  const before = process.cpuUsage();
  catchUp(8 * 60 * MINUTE);
  // CPU time is measured in microseconds, so this allows 1500 ms of work, however long other
  // processes hold it up.
  expect(process.cpuUsage(before).user / 1000).toBeLessThan(1500);
  expect(state.pending.filter(({ type }) => type === 'away')).toHaveLength(1);
  expect([state.v11.gifts.length, !!R.v11meet?.gift]).toEqual([1, true]);
  // If he were asleep in his current act, the meeting would wait and the greeting would not come.
  state.act = null;
  expect(live(4000, () => R.robot.talk?.startsWith('greet.hours'), 0.1)).toBe(true);
  expect(live(20, () => !R.v11meet, 0.1)).toBe(true);
});

it('tells of each absence on a card of its own, behind what waits already', () => {
  state.pending = [{ type: 'letter100' }];
  state.invite = { st: 'done', d: 1 };
  // Both are read before the catch-up, because the card must hold the values from the moment of
  // leaving.
  const { jid, coins } = state;
  const before = state.stats.trips;
  catchUp(8 * 60 * MINUTE);
  const trips = state.stats.trips - before;
  // Without a trip the comparison of counts below would pass on zero and prove little.
  expect(trips).toBeGreaterThan(0);
  expect(state.pending).toMatchObject([
    { type: 'letter100' },
    { type: 'away', trips, j0: jid, c0: coins, c1: state.coins, ms: 480 * MINUTE, greet: { b: 'hours' } },
  ]);
  catchUp(20 * MINUTE);
  // The second absence adds a third card and leaves the eight-hour one as it was.
  expect(state.pending.slice(2)).toMatchObject([{ type: 'away', ms: 20 * MINUTE, greet: { b: 'min' } }]);
});

it('says nothing of the sun over the station from far away, or in the rain', () => {
  const time = () => v11Greet(60 * MINUTE)?.tod;
  expect(time()).toBe('day');
  state.today!.weather = 'rain';
  expect(time()).toBe('');
  // At eight the station would give morning in any weather, so the empty result here comes from
  // his being in town.
  state.gt = minuteAt(20, 8);
  state.act = { id: 'town', town: 'uji' } as typeof state.act;
  expect(time()).toBe('');
});
