// The world follows the focus timer: the robot leaves, comes home, waits, and keeps something for the player.
import { beforeEach, expect, it } from 'vitest';
import { V11 } from '../../data/album';
import { rate, rate0 } from '../clock/pace';
import { Game } from '../index';
import { setScene } from '../player/camera';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { actTick } from '../robot/activity/minutes';
import { minuteAt } from '../testing';
import { play } from '../testing-live';

const world = () => Game.focus22!;

// Sets up what mayLeave asks for: a day past the first, mid-morning, an earlier trip, an
// invitation neither given nor under way, and a rest he may be called away from.
beforeEach(() => {
  play({ settled: true });
  Object.assign(state, { day: 3, gt: minuteAt(3, 10), invite: { st: 'done', d: 1 } });
  state.stats.trips = 2;
  setScene('station');
  setAct('rest', 60);
});

it('sends him off on a trip, and tells how long it takes at the usual pace', () => {
  world().setK(0.5);
  expect(rate() / rate0()).toBe(0.5);
  const town = world().depart();
  expect(state.act).toMatchObject({ id: 'ride', town });
  const { dur } = state.act!;
  expect(world().info()).toMatchObject({ act: 'ride', to: town, town, p: 0, ok: true });
  // The slowed clock doesn't enter here: info divides by rate0(), so at half pace the answer is
  // still dur / rate0(), not twice that.
  expect(world().info().rem).toBeCloseTo(dur / rate0());
  // A factor counts only strictly between 0 and 1. The 0 comes first, while 0.5 still stands, so
  // it shows the return to 1.
  for (const k of [0, 1.5, 1]) {
    world().setK(k);
    expect(R.fK22).toBe(1);
  }
});

// Each row spoils one condition of the setup, which would otherwise let him go.
it.each<[string, () => void]>([
  ['on the first day', () => Object.assign(state, { day: 1 })],
  ['before his first trip', () => Object.assign(state.stats, { trips: 0 })],
  ['while he sleeps', () => setAct('sleep', 60)],
  ['with somebody on the platform', () => R.passengers.push({ id: 'granny' } as never)],
  ['late in the day', () => Object.assign(state, { gt: minuteAt(3, 20.5) })],
  ['after as many trips as a day has', () => Object.assign(state.today!, { trips: 6 })],
])('he stays %s', (_, change) => {
  change();
  const { act } = state;
  expect(world().depart()).toBeNull();
  // Still the same object, since depart clears state.act only after its checks have passed.
  expect(state.act).toBe(act);
});

it('ends a stay in a town within two minutes, in which he still shops and fishes, but no guest’s', () => {
  expect(world().leave()).toBe(false);
  const stay = setAct('town', 60, { town: 'harbor' });
  expect([world().leave(), stay.dur]).toEqual([true, 2]);
  // A minute later leave() works out 1 + 2 = 3, but the smaller dur wins, so asking again doesn't
  // prolong the stay.
  state.gt++;
  actTick(stay, 1);
  expect([stay.data.bought, stay.data.fished, world().leave(), stay.dur]).toEqual([true, true, true, 2]);
  expect(setAct('town', 10, { town: 'market', guest: true }) && world().leave()).toBe(false);
});

it('keeps a postcard of a town he has seen, then souvenirs', () => {
  state.stamps = { market: 1 };
  state.v11.cards = {};
  expect(world().gift()).toMatchObject({ key: 'town.market', icon: '💌' });
  // As many gifts as there are souvenirs, with no repeats; the one after them brings a count to 2.
  const kept = V11.SOUV.map(() => world().gift()!.key);
  expect([...kept].sort()).toEqual(V11.SOUV.map((id) => `souv.${id}`).sort());
  world().gift();
  expect(Math.max(...Object.values(state.v11.souv))).toBe(2);
  expect(state.v11.gifts[0]).toMatchObject({ k: 'souv', focus: 1, d: 3 });
});
