// Whatever stops the train is on the line before one can see it, and the train comes to a stand before it.
import { expect, it } from 'vitest';
import { R, state } from '../records';
import { live, play } from '../testing-live';
import { startRide } from '../trips/departure';
import { rideProg } from './progress';
import { beginRide, RD, rideLoco } from './record';
import { causeView } from './stop-cause';
import { beyondEdge, landHidden } from './structures';

/** On his way to the market, not far from where deer stand. */
function deerAhead() {
  play({ settled: true });
  beginRide(-1);
  state.day = 4;
  state.act = null;
  const ride = startRide('station', 'market');
  R.scene = 'ride';
  R.train = null;
  // One waiting stop at a fifth of the way, and no events, so that nothing but the deer can hold
  // this train.
  Object.assign(ride.data, { talked: true, events: [], stops: [{ p: 0.2, kind: 'deer', on: false, dur: 0 }] });
  // Moving the start back by 0.15 of the length leaves the ride short of the stop at 0.2.
  ride.t0 -= 0.15 * ride.data.len!;
  return ride;
}

it.each([
  ['at the usual pace', 1],
  ['in a hurry', 4],
])('deer wait beyond the picture, and stay when the train goes on: %s', (_, hurry) => {
  const ride = deerAhead();
  R.mul = hurry;
  expect(live(60, () => RD.cause)).toBe(true);
  // Kept from the moment the cause appears: the later checks compare against this same place, so a
  // cause that moved along with the train would fail them.
  const { d } = RD.cause!;
  expect(d - RD.d).toBeGreaterThan(beyondEdge());
  expect(live(60, () => ride.data.stops![0].on)).toBe(true);
  live(7);
  expect([RD.v < 1, Math.abs(RD.d - d) < 3]).toEqual([true, true]);
  expect(live(200, () => RD.v > 20)).toBe(true);
  // The stop is on but no longer the current one, which `causeView` reports as t 1 and nothing
  // left, at the unchanged place.
  expect(causeView(ride, rideProg(ride))).toEqual({ kind: 'deer', d, t: 1, left: 0 });
});

it('no deer stop a train in a tunnel: they stand beyond it', () => {
  const ride = deerAhead();
  ride.data.segs = [{ id: 'tunnel', p0: 0, p1: 1 }];
  // The tunnel has to be placed first, since `landHidden` judges by `RD.anch`; from then on
  // `findCause` keeps putting the stop off by 0.01 of the way.
  expect(live(60, () => RD.anch?.tn)).toBe(true);
  const { tn } = RD.anch!;
  expect(live(60, () => RD.cause)).toBe(true);
  expect(RD.cause!.d).toBeGreaterThan(tn! + 268);
});

it.each([
  ['a level crossing', 7500, true],
  ['a small station', 3600, true],
  ['open country', 6000, false],
])('whether he could get out there: %s', (_, at, hidden) => {
  beginRide(-1);
  // `landHidden` adds `rideLoco()` again, so `at` is where the engine's window is. For 7500, (7500
  // + 300) / 2400 gives period 3, whose crossing zone starts at 7420; 3600 falls in period 1 with
  // its station from 3400; 6000 falls in period 2, which has neither.
  expect(landHidden(at - rideLoco())).toBe(hidden);
});
