// He is seen to leave his train in a town, and to go back to it before the ride.
import { afterEach, beforeEach, expect, it } from 'vitest';
import { QM } from '../../core/qm';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { live, play } from '../testing-live';
import { activityInfo } from '../view/activity';
import { drives, trainAway } from './at-the-train';
import { walkersView } from './walkers';

const DOOR = -30;
const picture: Record<string, () => unknown> = {
  getMode: () => 'wide',
  townDoor: () => DOOR,
  stallsAt: () => ({ u: [], booth: [] }),
  townDistricts: () => [],
};
/** A strip that knows nothing else. */
const strip = new Proxy(picture, { get: (known, name: string) => known[name] ?? (() => null) }) as never;
beforeEach(() => {
  play({ settled: true });
});
afterEach(() => {
  delete QM.Render;
  delete QM.Audio;
});

/** A ride to the market that ends now. */
function arrive(pax: string[] = []): void {
  setAct('ride', 40, { town: 'market', data: { from: 'station', to: 'market', pax, stops: [] } });
  expect(live(60, () => R.scene === 'ride')).toBe(true);
  state.act!.t0 = state.gt - 40;
  expect(live(2, () => R.scene === 'town')).toBe(true);
}
const leave = () => {
  state.act!.t0 = state.gt - state.act!.dur;
  live(0.1);
};

it('climbs out where the street shows his train, which stands there until he climbs in again for the ride', () => {
  QM.Render = strip;
  arrive();
  expect(trainAway()).toBeGreaterThan(100);
  expect(live(5, () => !trainAway())).toBe(true);
  expect(R.robot).toMatchObject({ x: DOOR, ent: 1, entOut: true });
  // The door is still shut.
  expect(drives()).toBe(true);
  expect(live(2, () => !drives())).toBe(true);
  expect(R.robot.ent).toBeGreaterThan(0.9);
  expect(live(2, () => R.robot.ent === 0)).toBe(true);
  expect(live(10, () => R.robot.x > 0)).toBe(true);
  expect(live(20, trainAway)).toBe(false);
  leave();
  const t0 = state.act!.t0;
  expect([state.act?.id, R.scene]).toEqual(['ride', 'town']);
  expect(live(14, () => R.robot.ent > 0.5)).toBe(true);
  expect(R.robot.x).toBeCloseTo(DOOR, -1);
  expect(live(2, () => R.scene === 'ride')).toBe(true);
  expect([R.robot.ent, state.act!.t0]).toEqual([0, t0]);
});

it('brings passengers, who get off one after another, and leaves once those who go with him are in', () => {
  QM.Render = strip;
  // Who will walk with him is seen only then.
  state.today!.freePid = 'kid';
  arrive(['kid', 'granny', 'student', 'granny']);
  const inDoor = () => walkersView().filter(({ ent }) => ent > 0);
  expect(live(5, () => !trainAway())).toBe(true);
  expect(inDoor().map(({ id }) => id)).toEqual(['granny', 'student']);
  expect(live(3, () => inDoor().length === 1)).toBe(true);
  expect(live(3, () => !inDoor().length)).toBe(true);
  expect(live(60, () => walkersView().some(({ x }) => x < R.robot.x - 20))).toBe(true);
  leave();
  Object.assign(state.act!.data, { pax: ['kid'] });
  expect(live(20, () => R.scene === 'ride')).toBe(true);
});

it('comes in from the edge where the street shows no train, once the picture is light again', () => {
  arrive();
  live(0.5);
  expect(R.robot).toMatchObject({ x: -16, ent: 0 });
  expect(live(4, () => R.robot.x > 0)).toBe(true);
});

it('is in the street already when somebody looks in later', () => {
  arrive();
  R.scene = 'station';
  state.act!.t0 = state.gt - state.act!.dur / 2;
  live(0.1);
  expect([R.scene, R.robot.ent]).toEqual(['town', 0]);
  expect(R.robot.x).toBeGreaterThan(-9);
});

it('has no way back to the train when he has meanwhile set out from home', () => {
  arrive();
  live(5);
  setAct('ride', 40, { town: 'harbor', data: { from: 'station', to: 'harbor', pax: [], stops: [] } });
  live(0.1);
  expect(R.scene).toBe('ride');
});

it('is told to ride in only while he is there to stay', () => {
  QM.Render = strip;
  arrive();
  expect(activityInfo().id).toBe('ride');
  // His day has gone on while the picture still shows the town.
  setAct('chores', 40);
  expect(activityInfo().id).not.toBe('ride');
});
