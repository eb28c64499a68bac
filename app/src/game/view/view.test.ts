// The view record: which fields are there in which moment, and that a frame reuses everything.
import { beforeEach, expect, it } from 'vitest';
import { useSource } from '../../core/chance';
import { QM } from '../../core/qm';
import '../../data/index';
import { economyOperations } from '../operations/robot';
import { seated } from '../passengers/seats';
import { R, setState, state } from '../records';
import { fresh } from '../saved-game/fresh';
import { cutText } from '../shared/texts';
import { noteData, photoView } from './cards';
import { view } from './view';

beforeEach(() => {
  useSource({ now: () => 1e12, rnd: () => 0.5 });
  setState(fresh());
  state.tut.done = true;
  Object.assign(R, { scene: 'station', carMode: false, carSel: null, cold: null, cut: null, night: null, train: null });
  R.nightAuto = null;
  QM.UI = undefined;
  QM.t = (key) => key;
});

it('shows the station by day', () => {
  state.robot.found = state.robot.awake = true;
  const v = view();
  expect(v).toMatchObject({ scene: 'station', phase: 'morning', weather: 'clear', ride: null, car: null, dim: 0 });
  expect(v.robot).toBe(R.robot);
  expect(v.station?.buildings.length).toBeGreaterThanOrEqual(20);
  expect(v.station?.buildings[0]).toMatchObject({ state: 'ruin', p: 0 });
  QM.UI = { isOpen: () => true } as typeof QM.UI;
  expect(view().dim).toBe(0.45);
});

it('is dark and foggy during the opening film', () => {
  R.cold = { t: 0 };
  R.cut = { id: 'intro', shot: 0, t: 0.25, el: 0.9, beat: 0 };
  const v = view();
  expect(v).toMatchObject({ scene: 'night', phase: 'night', weather: 'fog', animals: [], rare: null });
  expect(v.cut).toMatchObject({ shots: 6, beat: 0, beats: 9, bt: 0.5, sub: 'cut10.0' });
});

it('shows the inside of the train with the selected place', () => {
  Object.assign(R, { carMode: true, carIdx: 5, carSel: 1 });
  const v = view();
  expect(v).toMatchObject({
    scene: 'car',
    train: null,
    passengers: [],
    pickups: [],
    highlight: { x: 56, y: 118, r: 12 },
  });
  expect(v.car).toMatchObject({ index: 1, kind: 'passenger', count: 2, robotCar: -1, robot: null });
});

it('shows the visit of yokai as night only in the strip', () => {
  R.train = { kind: 'yokai', x: 6, doors: 1, state: 'stop', timer: 0, carry: [], spawned: 0 };
  R.nightAuto = { res: { yokai: ['kappa'], outcome: 'repelled' }, t: 0.5, dur: 25 };
  state.v8.force = 0.6;
  expect(view()).toMatchObject({ scene: 'station', nightAuto: { mode: 'barrier', t: 0.5, barrier: 0.6 } });
  QM.UI = { isMini: () => true } as typeof QM.UI;
  const { animals, pickups, ...visited } = view();
  expect(visited).toMatchObject({ scene: 'night', train: R.train, passengers: [], nightAuto: { mode: 'barrier' } });
  // Whoever lives there doesn't vanish.
  expect(animals).toBe(R.anV);
  expect(pickups).toBe(R.pickups.station);
});

it('seats passengers car by car', () => {
  state.train.cars = ['loco', 'passenger', 'cargo', 'dining'];
  state.act = { id: 'ride', t0: 0, dur: 100, town: 'market', data: { pax: ['a', 'b', 'c', 'd', 'e', 'f', 'g'] } };
  expect(seated().map((car) => car.join(''))).toEqual(['', 'abcd', '', 'ef']);
});

it('shows strangers where more ride than he knows by name', () => {
  state.train.cars = ['loco', 'passenger'];
  state.act = { id: 'ride', t0: 0, dur: 100, town: 'nara', data: { pax: ['granny', 'granny', 'student', 'granny'] } };
  const [granny, second, student, third] = seated()[1];
  expect([granny, student]).toEqual(['granny', 'student']);
  expect([second, third]).toEqual([expect.stringMatching(/^tf\|nara\|/), expect.stringMatching(/^tf\|nara\|/)]);
  expect(second).not.toBe(third);
});

it('shows the riders in the train until its doors open at home, and again once it has called them', () => {
  const ride = { id: 'ride', t0: 0, dur: 100, town: 'nara', data: { to: 'station', pax: ['granny', 'student'] } };
  const outward = { ...ride, data: { ...ride.data, to: 'nara' } };
  const seen = (act: typeof ride | null, train: object | null, seconds = 1) => {
    state.act = act ?? { id: 'rest', t0: 0, dur: 100, data: {} };
    R.train = train as typeof R.train;
    R.t += seconds;
    return view().trainState.riders.flat().filter(Boolean).length;
  };
  const own = { kind: 'own', mode: 'arrive' };
  R.scene = 'ride';
  const arriving = [seen(ride, null)];
  R.scene = 'station';
  arriving.push(
    seen(null, { ...own, state: 'in', doors: 0 }),
    seen(outward, { ...own, state: 'in', doors: 0 }),
    seen(null, { ...own, state: 'stop', doors: 1 }),
    seen(null, { ...own, state: 'stop', doors: 1 }, 0.1),
    seen(null, { ...own, state: 'stop', doors: 1 }),
    seen(null, { ...own, mode: 'park', state: 'park', doors: 0 }),
  );
  const stands = { ...own, mode: 'depart', state: 'stop', doors: 1 };
  const leaving = [seen(outward, stands)];
  R.company = [{ id: 'granny' } as (typeof R.company)[0]];
  const called = { ...stands, called: true };
  leaving.push(seen(outward, called), seen(outward, called));
  R.company = [];
  leaving.push(seen(outward, called));
  R.train = null;
  expect(arriving).toEqual([2, 2, 2, 1, 1, 0, 0]);
  expect(leaving).toEqual([0, 1, 1, 2]);
});

it('in a town his train stands as it came, whatever he buys there, unless one looks into it or paints it', () => {
  const { train } = state;
  Object.assign(train, { cars: ['loco', 'passenger'], paint: 'green', paints: ['green', 'blue'], flowers: false });
  const look = (scene: typeof R.scene, carMode = false) => {
    Object.assign(R, { scene, carMode });
    const { cars, paint, flowers } = view().trainState;
    return [cars.length, paint, flowers];
  };
  expect(look('town')).toEqual([2, 'green', false]);
  train.cars.push('lounge');
  Object.assign(train, { paint: 'red', flowers: true });
  expect([look('town'), look('town', true)]).toEqual([
    [2, 'green', false],
    [3, 'red', true],
  ]);
  economyOperations.setTrainPaint('blue');
  expect(look('town')).toEqual([2, 'blue', false]);
  expect(look('ride')).toEqual([3, 'blue', true]);
});

it('says what he does once a building is finished', () => {
  state.act = { id: 'build', t0: state.gt, dur: 100, data: {} };
  Object.assign(R, { scene: 'station', life: null });
  state.station!.cur = 'platform';
  const before = view().activity.id;
  state.station!.cur = null;
  expect([before, view().activity.id]).toEqual(['build', 'rest']);
});

it('names his small task once he is at it', () => {
  state.act = { id: 'rest', t0: state.gt, dur: 100, data: {} };
  R.scene = 'station';
  const told = (['go', 'do'] as const).map((stage) => {
    R.life = { id: 'sweep', x: 90, tgt: null, anim: 'sweep', hold: 'broom', dur: 9, stage, t: 0 };
    return view().activity.id;
  });
  expect(told).toEqual(['rest', 'life_sweep']);
});

it('hands over the driver as he looks, and who rides in every car', () => {
  state.train.cars = ['loco', 'passenger', 'lounge'];
  state.act = { id: 'ride', t0: 0, dur: 100, town: 'market', data: { pax: ['a', 'b', 'c', 'd', 'e'] } };
  state.robot.colors = { main: 'teal', accent: 'gold', eye: 'mint' };
  Object.assign(R, { carMode: true, carIdx: 0 });
  const v = view();
  const { parts, colors, rust } = state.robot;
  expect([v.robot, v.car?.robotCar]).toEqual([null, 0]);
  expect(v.car?.robot).toMatchObject({ parts, colors, rust });
  expect(v.cars?.map((car) => car.passengers.join(''))).toEqual(['', 'abcd', 'e']);
});

it('shows the town that he leaves until he is back at his train, wherever the ride goes', () => {
  Object.assign(state.robot, { found: true, awake: true });
  Object.assign(R, { scene: 'town', exit: { to: 'ride', x: -16, t: 9 } });
  state.act = { id: 'ride', t0: state.gt, dur: 90, town: 'ohara', data: { from: 'kyoto', to: 'ohara' } };
  expect(view()).toMatchObject({ town: { id: 'kyoto' }, activity: { id: 'walk' } });
  R.exit = null;
});

it('refills the same records every frame', () => {
  state.act = { id: 'ride', t0: 0, dur: 100, town: 'market', data: { to: 'market', pax: [] } };
  const v = view();
  const parts = () => [v.trainState, v.ride, v.activity, v.garden, v.station, v.station?.buildings[3], v.home];
  const before = parts();
  view();
  parts().forEach((part, i) => {
    expect(part).toBe(before[i]);
  });
});

it('never shows a raw key as what the robot does', () => {
  state.act = { id: 'rest', t0: 0, dur: 100, data: {} };
  expect(view().activity.label).toBe('');
  QM.t = (key) => (key === 'actv.idle' ? 'Idle' : key);
  state.act = { id: 'unheard_of', t0: 0, dur: 100, data: {} };
  expect(view().activity).toMatchObject({ id: 'unheard_of', label: 'Idle', icon: '🤖' });
});

it('makes an album photo into a view, and a note without promises', () => {
  const v = photoView({
    id: 1,
    d: 2,
    h: 25,
    town: 'market',
    spot: 'landmark',
    scene: 'town',
    region: 'local',
    weather: 'rain',
    season: 'spring',
    pid: null,
    wear: { neck: 'red_scarf' },
    paint: 'teal',
    tier: 1,
    mood: 0.4,
    train: { paint: 'blue', livery: null, cars: ['loco'] },
  });
  expect(v).toMatchObject({
    trainState: { paint: 'blue', cars: ['loco'], interiorLight: 0.8 },
    hour: 1,
    phase: 'night',
    robot: { x: 128, dir: 1, scarf: true },
    town: { landmark: true },
  });
  expect(noteData().lines).toEqual(['note.home', 'note.nobody', 'note.garden.none']);
  state.act = { id: 'ride', t0: state.gt, dur: 90, town: 'kurama', data: { to: 'kurama' } };
  expect(noteData().lines).toEqual(['note.away', 'note.nobody', 'note.garden.none']);
});

it.each([
  ['abcdef', 3, 'abc'],
  ['ab😀', 3, 'ab'],
  ['a👩‍🚀b', 4, 'a'],
  ['e\u0301e\u0301', 3, 'e\u0301'],
])('cuts %s at %i without halving a sign', (text, max, cut) => expect(cutText(text, max)).toBe(cut));
