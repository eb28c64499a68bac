import { afterEach, beforeEach, expect, it } from 'vitest';
import type { RobotBody, Target } from '../../../core/records/view';
import { enterWide, leaveWide } from '../../surface';
import { quietView } from '../../testing';
import { S16 } from '../../traces';
import { depthSet, mapX, unmapX, WIDE, WM, zY } from '../metrics';
import { choreColumn } from '../station/chores/table';
import {
  cabDoorW,
  LOCOMOTIVE,
  nameColumn,
  ownLenOf,
  ownStopW,
  SLAY,
  stationLayout,
  teaColumn,
  wLay,
} from '../station/layout';
import { placeRobot } from './robot-place';

const props = [
  { id: 'bench', x: 80, z: 0.55, state: 'ok', dir: 1 },
  { id: 'veg_bed', x: 30, z: 0.8, state: 'ok', dir: 1, beds: [{}, {}] },
  { id: 'workbench', x: 124, z: 0.9, state: 'ok', dir: 1 },
];
const view = quietView({ station: { buildings: [], residents: [], props } });

beforeEach(() => {
  enterWide(960, 100);
  Object.assign(WIDE, { iw: 960, ih: 100 });
  const { f0, f1 } = wLay();
  const { pc0, T } = stationLayout(view);
  Object.assign(WM, { sc: 'station', ax0: pc0, aw: T, f0, f1, ty0: 164, ty1: 186 });
  depthSet(f1, f0);
});
afterEach(leaveWide);

const at = (x: number, anim: string, target: Partial<Target> | null = null) => {
  const robot = { x, y: 174, z: 0.92, dir: 1, anim, target, mood: 0, ent: 0 } as unknown as RobotBody;
  return { ...placeRobot(view, robot) };
};

it('he stops before the vegetable beds, but walks and waters behind them', () => {
  const behind = zY(0.8);
  const beds = unmapX(SLAY.anchors.roof!);
  expect(at(beds, 'idle').y).toBeGreaterThan(behind);
  expect(at(beds, 'walk').y).toBeLessThan(behind);
  expect(at(30, 'water', { kind: 'prop', id: 'veg_bed' }).y).toBeLessThan(behind);
});

it('he mends a building past the canopy, where houses stand', () => {
  const house = { kind: 'building', id: 'tea_house' };
  const mends = {
    x: 44,
    y: 174,
    z: 0.92,
    dir: 1,
    anim: 'fix',
    holding: 'wrench',
    target: house,
  } as unknown as RobotBody;
  expect(placeRobot(view, mends).x).toBeGreaterThan(SLAY.anchors.roof! + 40);
});

it.each([
  ['think', 'lantern', { kind: 'building', id: 'depot', x: 20 }, 4, 16],
  ['sweep', 'broom', null, 126, 158],
  ['lantern', 'lantern', { kind: 'visit', x: 84 }, 150, 84],
])('he stays at his %s while he walks between spots that are one place here', (anim, holding, target, from, to) => {
  const on = (x: number, now: string) =>
    placeRobot(view, { x, y: 174, z: 0.6, dir: 1, anim: now, holding, target, goal: to } as unknown as RobotBody).x;
  for (const x of [from, (from + to) / 2, to]) expect(on(x, 'walk')).toBe(on(to, anim));
});

it('he greets the player in one place', () => {
  const robot = { x: 101, y: 174, z: 0.5, dir: 1, mode: 'react', target: null };
  const [waves, ...then] = ['wave', 'talk', 'idle'].map((anim) => placeRobot(view, { ...robot, anim } as RobotBody).x);
  expect(then).toEqual([waves, waves]);
});

it('he mends a scratched door where it is', () => {
  const { x, dir } = at(86, 'fix', { kind: 'damage', id: 'waiting_room' });
  expect([Math.abs(x - SLAY.anchors.waiting_room!) < 20, dir]).toEqual([true, 1]);
});

it('he drinks his tea on the bench', () => {
  const tea = at(40, 'sit', { kind: 'building', id: 'tea_house' });
  expect(tea).toEqual(at(80, 'rest', { kind: 'prop', id: 'bench' }));
  expect(Math.abs(tea.x - mapX(80))).toBeLessThan(30);
});

it('he tends his train past its head, turned to it, and gets in at the door', () => {
  for (const spot of [44, 80, 116]) {
    const { x, dir } = at(spot, 'fix', { kind: 'train', id: 'own' });
    expect(dir).toBe(-1);
    // His tool reaches it, and his body hides nothing.
    expect(x - 6).toBeGreaterThan(cabDoorW() + LOCOMOTIVE / 2);
    expect(x).toBeLessThan(SLAY.tree);
  }
  expect(at(122, 'walk', { kind: 'train', id: 'own', car: 0 }).x).toBe(mapX(122));
});

it('come home, he looks back at his train from where he leaves the lantern and the carter free', () => {
  const stop = (target: object) =>
    placeRobot(view, { x: 100, y: 174, z: 0.25, anim: 'idle', target, ent: 0 } as unknown as RobotBody).x;
  const lantern = teaColumn() + 11;
  const looksBack = { kind: 'train', id: 'own', car: 0 };
  expect(Math.abs(stop({ kind: 'train', id: 'own' }) - lantern)).toBeGreaterThan(12);
  const carter = stop(looksBack);
  Object.assign(S16, { n: 1, items: [{ kind: 'person', X: carter }] });
  const beside = stop(looksBack);
  Object.assign(S16, { n: 0, items: [] });
  expect(Math.abs(beside - carter)).toBeGreaterThan(16);
});

it('at no thing that he looks after a lantern sits on his hat', () => {
  const lantern = teaColumn() + 11;
  for (let x = 40; x < 130; x += 3) {
    const { x: X } = at(x, 'feed', { kind: 'prop', id: 'sparrows', x });
    expect(Math.abs(X - lantern)).toBeGreaterThan(13);
  }
});

it('he rakes the garden past the platform’s end', () => {
  const garden = SLAY.anchors.garden!;
  for (const x of [32, 60, 88])
    expect(Math.abs(at(x, 'sweep', { kind: 'garden', id: 'zen' }).x - garden)).toBeLessThan(30);
});

it('where nothing keeps him he stops before open ground, not before his train or the waiting room', () => {
  const [train, room] = [ownStopW(ownLenOf(view.trainState)), SLAY.pc1 - 54];
  for (const x of [66, 90, 116, 145, 160]) {
    const free = at(x, 'sweep', { kind: 'building', id: 'platform' });
    expect(free.x < train || free.x > cabDoorW() + LOCOMOTIVE / 2).toBe(true);
    expect(free.x).toBeLessThan(room);
  }
  expect(at(20, 'think').x).toBe(mapX(20));
});

it('he leaves his guests, the number of his train and the name of the station free, and no post grows out of his hat', () => {
  const guests = quietView({ station: { ...view.station!, props: [{ id: 'tea_table', x: 60 }] } as never });
  const number = cabDoorW() + LOCOMOTIVE / 2 - 8;
  const things = [teaColumn(), number, nameColumn(), ...SLAY.posts, ...SLAY.lamps.map((x) => x + 5)];
  for (let x = 10; x < 170; x += 4) {
    const robot = { x, y: 174, z: 0.6, anim: 'talk', target: { kind: 'passenger', id: 'granny', x } };
    const { x: X } = placeRobot(guests, robot as unknown as RobotBody);
    expect(Math.min(...things.map((thing) => Math.abs(thing - X)))).toBeGreaterThan(10);
    expect(Math.abs(X - mapX(x))).toBeLessThan(70);
  }
});

it('he stops before the shelf of keepsakes, and on the platform', () => {
  const station = { ...view.station, props: [], gifts13: ['tea_tin'] };
  const stop = (x: number) => placeRobot(quietView({ station }), { x, y: 174, z: 0.9, anim: 'idle' } as RobotBody);
  const [shelf, { x, y }] = [choreColumn('gifts13', 20), stop(49)];
  expect(Math.abs(x - shelf) > 20 || y > zY(0.6)).toBe(true);
  expect(stop(180).x).toBeLessThan(SLAY.pc1 - 10);
});
