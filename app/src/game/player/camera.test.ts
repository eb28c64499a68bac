// The camera between station and fields, the zoom's steps, and things that change places inside a car.
import { beforeEach, expect, it, vi } from 'vitest';
import { QM } from '../../core/qm';
import { Game } from '../index';
import { later } from '../moments/record';
import { arrivePassengers, spawnPassenger } from '../passengers/platform';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { speak } from '../robot/speech';
import { live, play } from '../testing-live';
import { startRide } from '../trips/departure';
import { goScene } from './camera';

beforeEach(() => {
  play({ settled: true });
  setAct('rest', 600);
});

it("keeps to the player's choice for a minute, then cuts to the robot, who never left the station", () => {
  live(0.1);
  expect([Game.canGo(-1), Game.swipe(1)]).toEqual([false, true]);
  live(59);
  expect(R.scene).toBe('fields');
  expect(live(3, () => R.exit || R.scene === 'station')).toBe(true);
  expect(R.exit).toBeNull();
  expect(R.robot.x).toBeLessThan(180);
});

it('leaves the player some time in the fields when he drives off', () => {
  Game.swipe(1);
  state.act = { id: 'ride', t0: state.gt, dur: 600, town: 'market', data: {} };
  live(19);
  expect(R.scene).toBe('fields');
  expect(live(2, () => R.scene === 'ride')).toBe(true);
});

it('shows him board and leave, too, when the player has just looked at the fields and come back', () => {
  for (const dir of [1, -1]) {
    Game.swipe(dir);
    live(1);
  }
  startRide('station', 'market');
  expect(live(60, () => R.train?.boarded)).toBe(true);
  expect(live(20, () => R.train?.state === 'out')).toBe(true);
  expect(R.scene).toBe('station');
});

it('lets him walk out of the fields and back into the station', () => {
  setAct('gather', 600);
  expect(live(20, () => R.scene === 'fields')).toBe(true);
  live(5);
  setAct('rest', 600);
  expect(live(1, () => R.exit)).toBe(true);
  expect(R.exit).toMatchObject({ to: 'station', x: -16 });
  expect(live(16, () => R.scene === 'station')).toBe(true);
  expect(R.robot.x).toBeGreaterThan(180);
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
  [1.2, 1],
  [1.25, 1],
  [1.3, 1.5],
  [9, 2],
])('zooms for %f to %f', (zoom, step) => {
  expect(Game.camZoom(zoom)).toBe(step);
  expect(state.settings.zoom).toBe(step);
});

it('steps the zoom to its ends, or round', () => {
  Game.camZoom(2);
  expect([Game.camStep(1), Game.camStep(1, true), Game.camStep(-1)]).toEqual([2, 1, 1]);
});

it('answers a tap on a passenger in the car', () => {
  Game.setCarMode(true);
  const heard: string[] = [];
  const { Audio } = QM;
  QM.Audio = { sfx: (id: string) => heard.push(id) } as never;
  Game.tap(70, 150, { kind: 'passenger', id: 'granny', x: 70, y: 150 });
  QM.Audio = Audio;
  expect(heard).toEqual(['passenger']);
});

it('greets a yokai that is tapped, and says who it is', () => {
  Game.tap(85, 277, { kind: 'yokai', id: 'kappa', x: 85, y: 277 });
  expect(Game.view()).toMatchObject({ robot: { talk: 'robot.paxTap.2' }, n20: { met: { id: 'kappa', t: R.t } } });
});

it('shows his tasks at a tap on a town’s board', () => {
  const { UI } = QM;
  const opened = vi.fn();
  QM.UI = { ...UI, openPanel: opened } as never;
  for (const kind of ['board', 'quest']) Game.tap(20, 280, { kind, id: 'any', x: 20, y: 280 });
  QM.UI = UI;
  expect(opened.mock.calls).toEqual([
    ['robot', 'quests12'],
    ['robot', 'quests12'],
  ]);
});

it('opens the train at his cab when nobody rides with him', () => {
  const opens = (pax: string[]) => {
    Object.assign(R, { carMode: false, carIdx: 0 });
    state.act = { id: 'ride', t0: state.gt, dur: 100, town: 'market', data: { pax } };
    Game.setCarMode(true);
    return R.carIdx;
  };
  expect([opens([]), opens(['granny'])]).toEqual([0, 1]);
});

it('a tap on a car of the train under way opens that car', () => {
  const opened = [0, 1].map((id) => {
    Object.assign(R, { scene: 'ride', carMode: false, carIdx: 1 - id });
    Game.tap(90, 200, { kind: 'train', id });
    return R.carMode && R.carIdx;
  });
  expect(opened).toEqual([0, 1]);
});

it.each([false, true])('the arrows lead to the carriage that is seen there, on the way home: %s', (home) => {
  setAct('ride', 40, { town: 'market', data: { to: home ? 'station' : 'market' } });
  Object.assign(R, { carMode: false, carIdx: 1 });
  Game.setCarMode(true);
  const [toEngine, toTail] = home ? [-1, 1] : [1, -1];
  expect(Game.actions().find(({ id }) => id === 'carInfo')?.label).toMatch(home ? /2\/2$/ : /1\/2$/);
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
  ['robot', 'robot', /^pet/],
  ['passenger', 'granny', /^robot.paxTap/],
  ['passenger', 'poet', /^robot.paxTap.0/],
])('answers a tap on a %s in the cars: %s', (kind, id, expected) => {
  const told: string[] = [];
  const answer = (text: () => string) => void told.push(text());
  startRide('station', 'hakone');
  expect(live(60, () => R.scene === 'ride')).toBe(true);
  Game.setCarMode(true);
  for (const strip of [true, false]) {
    QM.UI = { isMini: () => strip, answer } as unknown as typeof QM.UI;
    R.robot.talk = null;
    // The full window shows another carriage than his.
    R.carIdx = 1;
    Game.view();
    Game.tap(undefined, undefined, { kind, id });
    const said = strip || kind === 'robot' ? Game.view().car?.robot?.talk : told.at(-1);
    expect(said).toMatch(expected);
  }
});
