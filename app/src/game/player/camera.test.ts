// The camera between station and fields, the zoom's steps, and things that change places inside a car.
import { beforeEach, expect, it, vi } from 'vitest';
import { QM } from '../../core/qm';
import { Game } from '../index';
import { later } from '../moments/record';
import { arrivePassengers, spawnPassenger } from '../passengers/platform';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { speak } from '../robot/speech';
import { ownCall } from '../station/own-train';
import { live, play } from '../testing-live';
import { startRide } from '../trips/departure';
import { goScene } from './camera';

beforeEach(() => {
  play({ settled: true });
  setAct('rest', 600);
});

it("keeps to the player's choice for a minute, then cuts to the station, where the robot comes in from the edge", () => {
  live(0.1);
  expect([Game.canGo(-1), Game.swipe(1)]).toEqual([false, true]);
  live(59);
  expect(R.scene).toBe('fields');
  expect(live(3, () => R.exit || R.scene === 'station')).toBe(true);
  expect(R.exit).toBeNull();
  expect(R.robot.x).toBeGreaterThan(180);
});

it('takes the player along when he drives off, also out of the fields', () => {
  Game.swipe(1);
  live(1);
  startRide('station', 'market');
  expect(live(2, () => R.scene === 'ride')).toBe(true);
});

it('lets him walk out of the fields and back into the station', () => {
  setAct('gather', 600);
  expect(live(20, () => R.scene === 'fields')).toBe(true);
  live(5);
  setAct('rest', 600);
  Object.assign(R.robot, { talk: 'So much basil.', talkT: 3 });
  expect(live(1, () => R.exit)).toBe(true);
  expect(R.exit).toMatchObject({ to: 'station', x: -16 });
  live(1.5);
  expect(R.robot, 'first he ends what he says').toMatchObject({ talk: 'So much basil.', anim: 'idle' });
  expect(live(16, () => R.scene === 'station')).toBe(true);
  expect(R.robot.x).toBeGreaterThan(180);
});

it('keeps the station in the picture until his empty train has left for the depot', () => {
  ownCall('park');
  Object.assign(R.train!, { x: 6, state: 'out', mode: 'away' });
  setAct('gather', 600);
  live(1);
  expect([R.scene, R.exit]).toEqual(['station', null]);
  expect(live(40, () => R.scene === 'fields')).toBe(true);
});

it('cuts at once while someone waits on the platform, whose scene is then played unseen', () => {
  spawnPassenger('granny', 45);
  goScene('fields');
  expect(R).toMatchObject({ scene: 'fields', exit: null, passengers: [] });
  expect(state.today?.done).toEqual(['granny']);
});

it('follows him a moment later when another train keeps him from boarding in view', () => {
  arrivePassengers(['granny']);
  live(0.1);
  expect(R.train?.kind).toBe('local');
  startRide('station', 'hakone');
  expect(live(1, () => R.scene === 'ride')).toBe(false);
  expect(live(0.5, () => R.scene === 'ride')).toBe(true);
});

it.each(['hakone', 'station'])('ends what is said on a ride with the ride to %s', (to) => {
  const closeScene = vi.fn();
  const ride = startRide(to === 'station' ? 'hakone' : 'station', to);
  expect(live(60, () => R.scene === 'ride')).toBe(true);
  const from = R.t;
  speak('A long tale. '.repeat(30), 4);
  later({ at: R.t + 3, talk: 'And what came of it.' });
  R.paxSay = { text: 'Is it far?', who: 'granny', from, until: from + 90 };
  QM.UI = { closeScene } as never;
  ride.dur = state.gt - ride.t0;
  const said = new Set<unknown>();
  expect(live(1, () => R.scene !== 'ride')).toBe(true);
  live(8, () => {
    said.add(R.robot.talk);
    return false;
  });
  QM.UI = undefined;
  expect([...said].filter((text) => /tale|came/.test(String(text)))).toEqual([]);
  expect(R.paxSay).toBeNull();
  expect(closeScene).toHaveBeenCalled();
});

it.each([
  [0, 1],
  [1.2, 1],
  [1.25, 1],
  [1.3, 1.5],
  [1.75, 1.5],
  [9, 2],
])('zooms for %f to %f', (zoom, step) => {
  expect(Game.camZoom(zoom)).toBe(step);
  expect(state.settings.zoom).toBe(step);
});

it('steps the zoom to its ends, or round', () => {
  Game.camZoom(2);
  expect([Game.camStep(1), Game.camStep(1, true), Game.camStep(-1)]).toEqual([2, 1, 1]);
  expect(Game.cam()).toEqual({ zoom: 1, follow: 'robot', x: null });
});

it('opens the train at the car last shown, after the engine at the first carriage', () => {
  const opens = (carIdx: number) => {
    Object.assign(R, { carMode: false, carIdx });
    state.act = { id: 'ride', t0: state.gt, dur: 100, town: 'market', data: { pax: [] } };
    state.train.cars = ['loco', 'passenger', 'lounge'];
    Game.setCarMode(true);
    return R.carIdx;
  };
  expect([0, 2, 5].map(opens)).toEqual([1, 2, 2]);
});

it.each([false, true])('the arrows lead to the carriage that is seen there, on the way home: %s', (home) => {
  setAct('ride', 40, { town: 'market', data: { to: home ? 'station' : 'market' } });
  Object.assign(R, { carMode: false, carIdx: 1 });
  Game.setCarMode(true);
  const [toEngine, toTail] = home ? [-1, 1] : [1, -1];
  expect(Game.actions().find(({ id }) => id === 'carInfo')?.label).toMatch(/2\/2$/);
  expect([R.carIdx, Game.canGo(toTail), Game.swipe(toEngine), R.carIdx]).toEqual([1, false, true, 0]);
});

it('moves a thing in a car by two taps', () => {
  state.train.decor[1] = [{ id: 'lamp', slot: 0 }];
  Game.setCarMode(true);
  Game.tap(56, 118);
  expect(R.carSel).toBe(null);
  Game.tap(26, 150);
  Game.tap(90, 150);
  expect(state.train.decor[1]).toEqual([{ id: 'lamp', slot: 2 }]);
  expect(Game.actions().map((a) => a.id)).toEqual(['carPrev', 'carInfo', 'carNext', 'carExit']);
});

it.each([
  ['board', 'station', false, 'tap'],
  ['quest', 'station', true, 'tap'],
  ['yokai', 'station', false, 'tap'],
  ['train', 'ride', false, 'tap'],
  ['train', 'ride', true, 'carEnter'],
  ['passenger', 'ride', true, 'passenger'],
  ['stall', 'town', false, 'market'],
] as const)('a tap on a %s (%s, strip: %s) sounds like %s', (kind, scene, strip, sound) => {
  const heard: string[] = [];
  const { Audio } = QM;
  QM.Audio = { sfx: (id: string) => heard.push(id) } as never;
  QM.UI = { isMini: () => strip } as never;
  R.scene = scene;
  const at = strip ? [] : [20, 300];
  const answered = Game.tap(at[0], at[1], { kind, id: 'any' });
  [QM.Audio, QM.UI] = [Audio, undefined];
  expect([heard, answered]).toEqual([[sound], sound !== 'tap']);
});

it('a talk on a ride takes every tap', () => {
  const sceneTap = vi.fn();
  QM.UI = { dialogOpen: true, sceneTap } as never;
  R.scene = 'ride';
  Game.tap(90, 150, { kind: 'robot', id: 'robot' });
  QM.UI = undefined;
  expect(sceneTap).toHaveBeenCalledOnce();
});

it('in the strip whoever pets him in his train sees hearts there', () => {
  const burst = vi.fn();
  Object.assign(QM, { FX: { burst }, UI: { isMini: () => true } });
  Game.setCarMode(true);
  Game.tap(null, null, { kind: 'robot', id: 'robot', x: 60, y: 120 });
  Object.assign(QM, { FX: undefined, UI: undefined });
  expect(burst).toHaveBeenCalledWith('gift', 60, 120);
});

it('in the cars of the full window only things answer', () => {
  Game.setCarMode(true);
  const heard: string[] = [];
  const { Audio } = QM;
  QM.Audio = { sfx: (id: string) => heard.push(id) } as never;
  for (const kind of ['passenger', 'robot', 'train']) Game.tap(70, 90, { kind, id: 'granny' });
  QM.Audio = Audio;
  expect([heard, R.carMode]).toEqual([[], true]);
});
