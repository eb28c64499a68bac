// One leg: how long it takes, what it passes, where it stops, and what is paid.
import { beforeEach, describe, expect, it } from 'vitest';
import type { RideStop } from '../../core/records/state';
import { STB } from '../../data/buildings';
import { TOWNS } from '../../data/towns';
import { goodSell } from '../economy/specialities';
import { fareOf } from '../passengers/fares';
import { storyDone } from '../passengers/riders';
import { rideTalk } from '../passengers/talk';
import { R, state } from '../records';
import { scnGen } from '../ride/landscape';
import { rideTick } from '../ride/minute';
import { rideProg } from '../ride/progress';
import { setAct } from '../robot/activity/begin';
import { actEnd } from '../robot/activity/end';
import { chance, playedGame } from '../testing';
import { startRide } from './departure';
import { rideLen0, tripLen, tripLen0 } from './lengths';

beforeEach(() => {
  playedGame();
  // startRide takes the lengths of an onward leg from here; left over from one test, they would
  // change the ride of the next.
  R.br21 = null;
});

// Uji shows that the length for the purse can also be the longer one: 83 against 61.
it.each([
  ['market', 48, 12],
  ['tokyo', 49, 36],
  ['uji', 61, 83],
])('%s is %i game minutes away, and %i for the purse', (town, len, len0) => {
  expect([tripLen(town), tripLen0(town)]).toEqual([len, len0]);
});

/**
 * The rides below last 100 minutes, so a place of 0.2 is reached at minute 20 as long as nothing
 * has held the train.
 */
const stop = (p: number, kind: string): RideStop => ({ p, kind, on: false, dur: 0 });
const ride = (...stops: RideStop[]) =>
  setAct('ride', 100, { town: 'hakone', data: { from: 'station', to: 'hakone', len: 100, pax: [], stops } });

it('the first small scene on board waits until his train has left the station', () => {
  const a = ride();
  a.data.events = [{ kind: 'nap', pid: 'granny', at: 0.05, len: 0.1, act: 'talk', state: 'wait', line: 'rs.nap.0' }];
  const events = a.data.events;
  const at = (minute: number) => {
    state.gt = a.t0 + minute;
    rideTick(a);
    return events[0].state;
  };
  R.scene = 'station';
  R.train = { kind: 'own', mode: 'depart', state: 'out' } as typeof R.train;
  // The scene was due from minute 5 to 15, but at 18 it still waits instead of being dropped as
  // too late.
  expect([at(6), at(18)]).toEqual(['wait', 'wait']);
  R.train = null;
  // It starts at 19 and keeps its full ten minutes: still on at 27, done at 30.
  expect([at(19), at(27), at(30)]).toEqual(['on', 'on', 'done']);
});

describe('stops', () => {
  it('hold the train, and push back what lies behind them', () => {
    const a = ride(stop(0.2, 'signal'), stop(0.22, 'deer'));
    const at = (minute: number) => {
      state.gt = a.t0 + minute;
      rideTick(a);
      const { p, kind } = rideProg(a);
      return [p, kind];
    };
    // With the dice held at 0 each stop here lasts four minutes, which the numbers below rely on.
    chance(0);
    expect(at(19)).toEqual([0.19, null]);
    expect(at(20)).toEqual([0.2, 'signal']);
    // The ride grows by the stop as soon as it begins: 100 and 4.
    expect(a.dur).toBe(104);
    expect(at(23)).toEqual([0.2, 'signal']);
    // Minute 25 less the four spent standing gives 0.21; a minute later the deer are reached, at
    // 26 instead of 22.
    expect(at(25)).toEqual([0.21, null]);
    expect(at(26)).toEqual([0.22, 'deer']);
    // Two stops of four minutes each put the arrival at 108.
    expect(at(108)).toEqual([1, null]);
    expect(a.dur).toBe(108);
  });

  it.each([
    ['view', { ride: true, spot: 'nature' }],
    ['circus', { ride: true, spot: 'nature' }],
    ['branch', undefined],
  ])('%s: he steps out for the view, or not', (kind, walk) => {
    // A stop at 0 holds the train from the very first tick, so the walk can be checked without
    // moving the clock.
    const a = ride(stop(0, kind));
    rideTick(a);
    if (walk) expect(a.walk).toMatchObject(walk);
    else expect(a.walk).toBeUndefined();
    // Twenty minutes later the stop is over, and the walk must have gone with it.
    state.gt += 20;
    rideTick(a);
    expect(a.walk ?? null).toBeNull();
  });

  it('are never planned in a tunnel, on a bridge or at a crossing', () => {
    for (let i = 0; i < 400; i++) {
      // Moving the clock gives each ride another starting time, so that the 400 rides don't all
      // repeat one plan.
      state.gt += 7;
      const { stops, segs } = startRide('station', 'hiroshima').data;
      for (const { p, kind } of stops!) {
        // A segment includes its start but not its end, so a place on a border belongs to the
        // later one.
        const here = segs!.find((seg) => p >= seg.p0 && p < seg.p1)!.id;
        // Breakdowns and the last tenth of the way are exempt from the rule.
        if (kind !== 'brk' && p < 0.9) expect(['tunnel', 'bridge', 'crossing']).not.toContain(here);
      }
    }
  });
});

it('passes the same landscape again after a reload, without a gap', () => {
  const a = ride();
  const segs = scnGen(a, 100, 'fuji');
  // The copy through JSON stands for a saved and loaded ride: the landscape may depend only on
  // what survives that.
  expect(scnGen(JSON.parse(JSON.stringify(a)), 100, 'fuji')).toEqual(segs);
  expect([segs[0].p0, segs.at(-1)!.p1]).toEqual([0, 1]);
  // Each segment starts exactly where the one before ends; a gap would leave places that belong to
  // no segment.
  expect(segs.slice(1).map((seg) => seg.p0)).toEqual(segs.slice(0, -1).map((seg) => seg.p1));
});

it('tells one line of a story on each ride, and ends it with the third', () => {
  state.today!.weather = 'clear';
  for (let leg = 1; leg <= 3; leg++) {
    state.gt += 500;
    const a = ride();
    a.data.pax = ['p_tokyo_0'];
    rideTalk(a);
    // The second call on the same ride must not move the story on: n stays equal to the number of
    // rides.
    rideTalk(a);
    expect(state.stories.p_tokyo_0).toMatchObject({ n: leg });
  }
  expect(storyDone('p_tokyo_0')).toBe(true);
  expect(state.journal.filter((e) => e.key === 'j.story')).toHaveLength(1);
});

it('hears what a local passenger has to tell again after days, also from somebody he has still to meet', () => {
  chance(0);
  const a = ride();
  a.data.pax = ['granny', 'student'];
  state.met = { granny: { n: 1, first: 1, end: null, scenes: ['meet'] } };
  const told = () => rideTalk(a)?.vars?.who;
  expect([told(), told(), told()]).toEqual(['@p.granny.name', '@p.student.name', undefined]);
  // The student has talked but isn't counted as met by that.
  expect(Object.keys(state.met)).toEqual(['granny']);
  // After two days only the student has something to tell again; granny needs a third.
  state.day += 2;
  expect([told(), told()]).toEqual(['@p.student.name', undefined]);
  state.day++;
  expect(told()).toBe('@p.granny.name');
});

it('sells a speciality anywhere but at home, dearer far away', () => {
  // Kanazawa is where it comes from and atlantis isn't on the map, so both give 0. For the market
  // it is 14 * 1.35 * 1.2 = 22.68, rounded to 23.
  expect(['kanazawa', 'market', 'hiroshima', 'atlantis'].map((town) => goodSell('kinpaku', town))).toEqual([
    0,
    Math.round(14 * 1.35 * 1.2),
    Math.round(14 * 1.35 * (1 + 0.12 * (TOWNS.hiroshima.tier - TOWNS.kanazawa.tier))),
    0,
  ]);
});

it('goes on from a city with what the trip has brought so far', () => {
  startRide('station', 'kyoto');
  Object.assign(state.trip!, { coins: 40, pax: 3, stops: 1 });
  const trips = state.today!.trips;
  // Lengths for the leg from one city to the next, in place of those from home. startRide uses
  // them once and clears them.
  R.br21 = { len: 28, len0: 8 };
  const a = startRide('kyoto', 'uji');
  // The number of trips is unchanged, because an onward leg belongs to the trip already begun.
  expect([a.dur, rideLen0(a), R.br21, state.today!.trips]).toEqual([28, 8, null, trips]);
  expect(state.trip).toMatchObject({ town: 'uji', coins: 40, pax: 3, stops: 1 });
  a.data.buys = ['lamps'];
  a.data.pax = ['granny', 'student'];
  actEnd(a);
  // Only the leg that has ended counts its passengers; the ride to Kyoto was never brought to its
  // end here.
  expect(state.today!.pax).toBe(2);
  // The stay follows at once and takes over what was bought on the way.
  expect(state.act).toMatchObject({ id: 'town', town: 'uji', data: { buys: ['lamps'] } });
});

it('says at the departure what a trip is for and will bring, and counts it for the week when he is home', () => {
  // With nothing to sell, the expected coins are just the fares there and back, and the one errand
  // is for the town he goes to.
  Object.assign(state, {
    res: {},
    goods: {},
    errands: [{ id: 1, kind: 'parcel', pid: 'granny', to: 'kyoto', day: 1, due: 9, thing: 0, reward: 5 }],
  });
  // A building under way goes before any wish of his own as the purpose of the trip.
  Object.assign(state.station!, { cur: 'roof' });
  state.train.tier = 4;
  const out = startRide('station', 'kyoto');
  const riders = out.data.pax!.length;
  expect(state.trip!.goal).toEqual({
    town: 'kyoto',
    pax: riders,
    cargo: 0,
    coins: Math.round(2 * fareOf(riders, rideLen0(out))),
    for: { kind: 'build', id: 'roof', need: STB.roof.c },
    errands: 1,
    night: false,
  });
  expect(state.v12.wk?.trips ?? 0).toBe(0);
  const back = startRide('kyoto', 'station');
  // Set by hand, so that the week's count is known whoever would have boarded.
  back.data.pax = ['granny', 'student'];
  actEnd(back);
  expect(state.v12.wk).toMatchObject({ trips: 1, pax: 2 });
});
