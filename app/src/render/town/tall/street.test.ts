import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { View } from '../../../core/records/view';
import { ensureEnv } from '../../light/env';
import { seenAtEdge } from '../../page/box';
import { type ActorOptions, acAnimal, acPerson } from '../../shared/figures/people';
import { drawRobot } from '../../shared/figures/robot';
import { tallBox } from '../../tall/extension/box';
import { quietView } from '../../testing';
import { F22H } from '../../traces';
import { DEER, STROLL } from '../pieces';
import { animalsAbout } from './animals';
import { frameTown } from './frame';
import { passersBy } from './passers-by';
import { placeFor, takeGround } from './room';
import { stallXs } from './slots';

vi.mock('../../shared/figures/people', { spy: true });
vi.mock('../../shared/figures/robot', { spy: true });

interface Seen {
  x: number;
  y: number;
  look: string;
  alpha: number;
}
let seen: Seen[] = [];
let robots: { x: number; y: number; anim?: string; dir?: number }[] = [];

beforeEach(() => {
  seen = [];
  robots = [];
  vi.mocked(acPerson).mockImplementation((_ctx, x, y, look, o: ActorOptions = {}) => {
    seen.push({ x, y, look: String(look), alpha: Number(o.alpha ?? o.al) });
    return { x, y: 0, w: 1, h: 1 };
  });
  vi.mocked(drawRobot).mockImplementation((_ctx, { x, y, anim, dir }) => void robots.push({ x, y, anim, dir }));
});
afterEach(() => {
  vi.mocked(acPerson).mockReset();
  vi.mocked(drawRobot).mockReset();
});

const show = (id: string, crowd: number, t: number, more: object = {}) => {
  seen = [];
  const town = { id, crowd, stalls: [], landmark: false };
  const view = quietView({ season: 'autumn', weather: 'clear', hour: 12, t, town, ...more });
  ensureEnv(view);
  frameTown(view, t, 0.03);
  return [...seen];
};

it.each([
  ['tokyo', 1, 14],
  ['tokyo', 0, 1],
  ['nara', 1, 10],
  ['market', 1, 12],
  ['market', 0, 0],
  ['nowhere', 1, 12],
])('%s with a crowd of %i has %i people', (id, crowd, people) => {
  // Nobody has watched who came and went.
  expect(show(id, crowd, 5 + people)).toHaveLength(people);
});

it('as the crowd of a street grows smaller, one after another leaves', () => {
  show('kyoto', 1, 500);
  const left: number[] = [];
  for (let t = 500.1; t < 508.2; t += 0.1) left.push(show('kyoto', 0, t).length);
  expect([left[15], left.at(-1)]).toEqual([10, 1]);
  expect(new Set(left).size).toBeGreaterThan(5);
});

it('leads people past the notice board where one sees more of them than their hats', () => {
  const board = { town: 'kyoto', quests: [], take: null };
  const rows = (town: object) => {
    const passing: number[] = [];
    for (let t = 0; t < 40; t += 0.5) {
      const people = show('kyoto', 1, t, { town: { id: 'kyoto', crowd: 1, stalls: [], landmark: false, ...town } });
      if (t) passing.push(...people.filter(({ x }) => x > 5 && x < 45).map(({ y }) => y));
    }
    return Math.max(...passing);
  };
  expect(rows({ board })).toBeLessThanOrEqual(258);
  expect(rows({ board: null })).toBeGreaterThan(262);
});

it('has the robot come down to the notice board and stand right of it', () => {
  const board = { town: 'kyoto', quests: [], take: null };
  const town = { id: 'kyoto', crowd: 0, stalls: [], landmark: false, board };
  const robot = { x: 53, y: 174, dir: -1, anim: 'fix', goal: 53, target: { kind: 'board', id: 'quest_board', x: 53 } };
  show('kyoto', 0, 0, { town, robot: { ...robot, x: 70, target: null } });
  for (let t = 0; t < 3; t += 0.03) show('kyoto', 0, t, { town, robot });
  expect(robots[9]).toMatchObject({ anim: 'walk_down' });
  expect(robots.at(-1)).toEqual({ x: 53, y: 290, dir: -1, anim: 'fix' });
});

it('gives everybody a face of his own, whoever else comes', () => {
  const few = show('kyoto', 0.3, 7);
  show('market', 1, 7);
  const many = show('kyoto', 1, 7);
  for (const who of few) expect(many.find(({ x }) => x === who.x)?.look).toBe(who.look);
  expect(new Set(many.map(({ look }) => look)).size).toBe(many.length);
});

const STREET = { id: 'kyoto', band: [246, 278], quay: false } as const;

it('in a wide window lets nobody vanish in the street: people turn round before the scene ends', () => {
  tallBox(540, 960, 3, 0, 470);
  for (let t = 100; t < 200; t += 0.5) {
    const people = passersBy({ town: null }, { ...STREET, people: 10 }, t, { x: 73 });
    expect(people.map(({ alpha }) => alpha)).toEqual(Array(7).fill(1));
  }
  tallBox();
});

it('in a wide window no animal rests half faded where the street ends', () => {
  tallBox(540, 960, 3, 0, 470);
  takeGround(null, [], [], []);
  expect([2, 178].map((x) => seenAtEdge(placeFor(x, 9)))).toEqual([1, 1]);
  tallBox();
});

it.each([
  ['a wide window', 470, 15],
  ['a narrow one', 0, -15],
])('the robot runs all the way to his train in %s, from where he has stood with his stall', (_, beside, end) => {
  tallBox(540, 960, 3, 0, beside);
  const stall = { x: 68, z: 0.55, items: ['fan'], phase: 'wait', t: 0.2, customer: null, sold: 0, coins: 0 };
  const town = { id: 'market', crowd: 0, stalls: [], landmark: false, stall };
  show('market', 0, 5, { town, robot: { x: 60, y: 174, anim: 'idle' } });
  const ride = { from: 'market', to: 'station' };
  for (let x = 60; x >= -15; x--) show('market', 0, 5, { ride, robot: { x, y: 174, anim: 'run', dir: -1, goal: -16 } });
  tallBox();
  const steps = robots.slice(1).map(({ x }, i) => robots[i].x - x);
  expect([robots[0].x, Math.min(...steps) >= 0, Math.max(...steps) < 2]).toEqual([92, true, true]);
  expect(Math.abs(robots.at(-1)!.x - end)).toBeLessThan(2);
});

it.each([
  ['a wide window', 470, [0, 1]],
  ['a narrow one', 0, [1, 1]],
])('whoever comes to see him is not cut in two at the end of the street in %s', (_, beside, shares) => {
  tallBox(540, 960, 3, 0, beside);
  const caller = { key: 'aoi', look: 'aoi', z: 0.4, dir: 1, anim: 'walk', speaks: false };
  const town = { id: 'market', crowd: 0, stalls: [], landmark: false };
  const drawn = [3, 60].map((x) => show('market', 0, 5, { town: { ...town, caller: { ...caller, x } } })[0].alpha);
  tallBox();
  expect(drawn).toEqual(shares);
});

it('lets people fade before the end of the quay', () => {
  for (let t = 0; t < 60; t++) {
    for (const { x, alpha } of show('harbor', 1, t)) {
      expect(x).toBeLessThan(104);
      if (x > 100) expect(alpha).toBeLessThan(0.4);
    }
  }
});

it.each([
  ['enoshima', 'street'],
  ['enoshima', 'landmark'],
  ['market', 'street'],
])('a walk through the same street begins and ends where he is seen: %s, %s', (id, spot) => {
  const walk = { spot, passenger: null, photo: false };
  const at = (t: number, x: number, more: object = {}) =>
    show(id, 0, t, { robot: { x, y: 174, anim: 'idle' }, ...more });
  at(1, 110);
  STROLL.clock = 0;
  at(1.03, 110, { walk });
  at(1.06, 108, { walk });
  at(1.09, 60);
  const steps = robots.slice(1).map(({ x, y }, i) => Math.hypot(x - robots[i].x, y - robots[i].y));
  expect([steps.length, Math.max(...steps) < 3]).toEqual([3, true]);
});

it.each([
  ['enoshima', 'stays in the street where he walks, too', true],
  ['market', 'stays in the street where he walks, too', true],
  ['kyoto', 'isn’t at the landmark', false],
])('in %s who waits for him %s', (id, _, stays) => {
  const caller = { key: 'aoi', look: 'aoi', x: 20, z: 0.4, dir: 1, anim: 'idle', speaks: false };
  const town = { id, crowd: 0, stalls: [], landmark: false, caller };
  const robot = { x: 110, y: 174, anim: 'idle' };
  const waits = (t: number, more: object = {}) =>
    show(id, 0, t, { town, robot, ...more }).find(({ look }) => look === 'aoi');
  const before = waits(1);
  expect(before).toBeDefined();
  const onWalk = waits(1.03, { walk: { spot: 'landmark', passenger: null, photo: false } });
  expect(onWalk).toEqual(stays ? before : undefined);
});

it('sends the robot on his stroll on a walk', () => {
  const robot = { x: 70, y: 231, anim: 'work' };
  show('kyoto', 0, 1, { robot });
  STROLL.clock = 11;
  show('kyoto', 0, 1, { robot, walk: { spot: 'landmark', passenger: null, photo: true } });
  expect(robots).toMatchObject([
    { x: 90, y: 231, anim: 'trade' },
    { x: 128, y: 264, anim: 'happy' },
  ]);
});

it.each([
  [30, 50, -1],
  [70, 90, -1],
  [110, 130, -1],
  [150, 130, 1],
])('at the stall before %i he stands between two keepers at %i, turned to his own', (x, at, dir) => {
  for (const id of ['market', 'kyoto', 'shirakawa']) {
    robots = [];
    const stalls = stallXs(4).map(() => ({ kind: 'food' }));
    const robot = { x, y: 174, anim: 'trade', target: { kind: 'stall', id: null, x } };
    show(id, 0, 1, { town: { id, crowd: 0, stalls, landmark: false }, robot });
    expect(robots).toMatchObject([{ x: at, dir }]);
  }
});

it('walks to his place between the stalls, and is there at once for a photo', () => {
  const robot = { x: 66, y: 174, anim: 'idle' };
  show('shirakawa', 0, 1, { robot: { ...robot, anim: 'walk' } });
  for (let i = 1; i < 99; i++) show('shirakawa', 0, 1 + 0.03 * i, { robot });
  expect(robots[1].anim).toBe('walk');
  expect(robots.at(-1)).toMatchObject({ anim: 'idle' });
  expect(Math.abs(robots.at(-1)!.x - 50)).toBeLessThan(1);
  STROLL.clock = 12;
  show('shirakawa', 0, 2, { robot, walk: { spot: 'street', passenger: null, photo: true } });
  expect(robots.at(-1)).toMatchObject({ anim: 'happy' });
});

it.each([
  [58, 92, 141],
  [150, 92, 141],
])('shows his own stall at %i with his customer, all of it in the picture', (x, his, theirs) => {
  const customer = { key: 'buyer', look: null, x: x + 12, z: 0.4, dir: -1, anim: 'bow' };
  const stall = { x, z: 0.55, items: ['fan'], phase: 'deal', t: 0.2, customer, sold: 0, coins: 0 };
  const town = { id: 'kyoto', crowd: 0, stalls: [], landmark: false, stall };
  const people = show('kyoto', 0, 1, { town, robot: { x: x - 8, y: 174, anim: 'trade' } });
  expect(robots).toMatchObject([{ x: his, y: 264 }]);
  expect(people.find(({ look }) => look === 'buyer')?.x).toBe(theirs);
});

it('lets animals rest beside each other and beside a find, not in them', () => {
  const animals = [1, 2, 3].map((key) => ({ id: 'cat', key, x: 120, y: null, z: 0.5, dir: 1, anim: 'sit' }));
  const find = {
    id: 'goen',
    pl: 'ground',
    mv: 'glint',
    x: 120,
    z: 0.5,
    air: 30,
    dir: 1,
    st: 'on',
    age: 2,
    k: 0,
    seed: 3,
  };
  show('kyoto', 0, 1, { animals, f22: { find } });
  vi.mocked(acAnimal).mockClear();
  show('kyoto', 0, 9, { animals, f22: { find } });
  const xs = [...vi.mocked(acAnimal).mock.calls.map(([, x]) => x), F22H.free!].sort((a, b) => a - b);
  expect(xs).toHaveLength(4);
  for (let i = 1; i < xs.length; i++) expect(xs[i] - xs[i - 1]).toBeGreaterThan(14);
});

it('lets two animals rest beside each other also where a full street leaves room for hardly more than one', () => {
  takeGround({ x: 89 }, [], [], [{ x: 60, pose: 'graze' }]);
  const [one, other] = [28, 24].map((x) => placeFor(x, 9));
  expect(Math.abs(one - other)).toBeGreaterThan(12);
});

it('lets an animal rest beside a deer that grazes, not in it', () => {
  const places = ['graze', 'walk'].map((pose) => {
    takeGround(null, [], [], [{ x: 60, pose }]);
    return placeFor(60, 9);
  });
  expect(places).toEqual([78, 60]);
});

it('a bird lands where it flies to, makes room there on foot, and walks on without trembling', () => {
  const bird = { id: 'crow', key: 9, x: 60, y: 160 as number | null, z: 0.5, dir: -1, anim: 'fly' };
  const street = { feet: 252, band: [246, 278], deer: 0 } as const;
  const columns = Array.from({ length: 90 }, (_, i) => {
    if (i > 0) Object.assign(bird, { y: null, anim: 'idle' });
    if (i > 30) Object.assign(bird, { x: 60 - 0.3 * (i - 30), anim: 'walk' });
    takeGround({ x: 70 }, [], [], []);
    return animalsAbout({ animals: [bird] } as unknown as View, street, 1 + i / 30)[0].x;
  });
  expect([columns[0], columns[30]]).toEqual([60, 50]);
  for (let i = 1; i < columns.length; i++) expect([0, 1]).toContain(columns[i - 1] - columns[i]);
});

it('has the deer graze before his stall and beside it, not in it', () => {
  const stall = { x: 108, z: 0.55, items: ['fan'], phase: 'wait', t: 0.2, customer: null, sold: 0, coins: 0 };
  const town = { id: 'nara', crowd: 0, stalls: [], landmark: false, stall };
  for (let i = 0; i < 60; i++) show('nara', 0, 1 + 0.03 * i, { town, robot: { x: 100, y: 174, anim: 'idle' } });
  // The foot of the table, with room for half a deer on each side.
  const inIt = DEER.filter(({ x, y }) => x > 84 && x < 145 && y < 270);
  expect(inIt).toEqual([]);
});

it('shows the person of a story beside him, only in the town where it plays', () => {
  const arc13 = { arc: 'aoi', at: 'harbor', look: 'aoi', t: 0.5, anim: 'listen', person: { x: 85, z: 0.5, dir: -1 } };
  const robot = { x: 70, y: 174, anim: 'idle' };
  expect(show('harbor', 0, 1, { arc13, robot })).toMatchObject([{ x: 105, look: 'aoi' }]);
  expect(show('kyoto', 0, 1, { arc13, robot }).some(({ look }) => look === 'aoi')).toBe(false);
});

it('nobody dawdles behind his back, and nobody leaps past it', () => {
  const him = { x: 90 };
  const street = (one: typeof him | null) => {
    let behind = 0;
    let leap = 0;
    const last: number[] = [];
    for (let t = 1; t < 200; t += 0.1) {
      for (const { i, x } of passersBy({ town: null }, { ...STREET, people: 14 }, t, one)) {
        if (Math.abs(x - him.x) < 10) behind++;
        if (Math.abs(x - (last[i] ?? x)) < 100) leap = Math.max(leap, Math.abs(x - (last[i] ?? x)));
        last[i] = x;
      }
    }
    return { behind, leap };
  };
  const [alone, here] = [street(null), street(him)];
  expect(here.behind).toBeLessThan(0.5 * alone.behind);
  expect(here.leap).toBeLessThan(5);
});
