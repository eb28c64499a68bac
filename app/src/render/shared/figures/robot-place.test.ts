import { afterEach, beforeEach, expect, it } from 'vitest';
import type { RobotBody, Target } from '../../../core/records/view';
import { V8N } from '../../night/wards/record';
import { enterWide, leaveWide } from '../../surface';
import { quietView } from '../../testing';
import { CAM, frame, S16 } from '../../traces';
import { boxColumn } from '../finds/room';
import { depthSet, mapX, WIDE, WM, zY } from '../metrics';
import { F13 } from '../moments/holidays/set';
import { choreColumn } from '../station/chores/table';
import { SLAY, stationLayout, teaColumn, walkedWidth, wLay } from '../station/layout';
import { hisStop, placeRobot } from './robot-place';
import { smoothWay } from './robot-way';

const props = [
  { id: 'bench', x: 80, z: 0.55, state: 'ok', dir: 1 },
  { id: 'veg_bed', x: 30, z: 0.8, state: 'ok', dir: 1, beds: [{}, {}] },
  { id: 'workbench', x: 124, z: 0.9, state: 'ok', dir: 1 },
];
const trainState = { cars: ['loco', 'passenger'], upgrades: [], interiorLight: 0 };
const view = quietView({ trainState, station: { buildings: [], residents: [], props } } as never);

beforeEach(() => {
  enterWide(960, 100);
  Object.assign(WIDE, { iw: 960, ih: 100 });
  const { f0, f1 } = wLay();
  const { pc0 } = stationLayout(view);
  Object.assign(WM, { sc: 'station', ax0: pc0, aw: walkedWidth(), f0, f1, ty0: 164, ty1: 186 });
  depthSet(f1, f0);
});
afterEach(leaveWide);

const at = (x: number, anim: string, target: Partial<Target> | null = null) => {
  const robot = { x, y: 174, z: 0.92, dir: 1, anim, target, mood: 0, ent: 0 } as unknown as RobotBody;
  return { ...placeRobot(view, robot) };
};

it('he stops before the vegetable beds, but walks and waters behind them', () => {
  const behind = zY(0.8);
  const beds = 30;
  expect(at(beds, 'idle').y).toBeGreaterThan(behind);
  expect(at(beds, 'walk').y).toBeLessThan(behind);
  expect(at(30, 'water', { kind: 'prop', id: 'veg_bed' }).y).toBeLessThan(behind);
});

it('while he looks up from his bench for a moment he stays there', () => {
  const sits = at(86, 'rest', { kind: 'prop', id: 'bench', x: 80 }).x;
  expect(at(86, 'idle').x).toBe(sits);
  const comesForward = { x: 86, y: 174, z: 0.5, anim: 'walk', target: null, goal: 86 } as unknown as RobotBody;
  expect(hisStop(view, comesForward)?.seen).toBe(sits);
  expect(at(88, 'idle').x).not.toBe(sits);
});

it('he sweeps, thinks, mends and waves where the game has him, or a step aside', () => {
  const house = { kind: 'building', id: 'tea_house' };
  const seen = [10, 44, 66, 90, 116, 145, 160].flatMap((x) =>
    (['sweep', 'think', 'fix', 'wave'] as const).map((anim) => [mapX(x), at(x, anim, anim === 'fix' ? house : null).x]),
  );
  for (const [wanted, x] of seen) expect(Math.abs(x - wanted)).toBeLessThan(41);
  expect(new Set(seen.map(([, x]) => x)).size).toBeGreaterThan(5);
});

it('while he lays out a holiday’s things he stands beside the sacred rope, not in it', () => {
  const rope = mapX(92);
  V8N.wards.push({ id: 'shimenawa', X: rope, o: { c: { width: 32 } } } as never);
  const x = at(92, 'carry', { kind: 'prop', id: F13.id, x: 98 }).x;
  V8N.wards.length = 0;
  expect(Math.abs(x - rope)).toBeGreaterThan(25);
});

it('he goes straight to the night’s yokai, amid the platform', () => {
  const target = { kind: 'visit' };
  const stands = at(84, 'lantern', target).x;
  const ends = [150, 100].map((x) => {
    const robot = { x, y: 174, z: 0.5, goal: 84, anim: 'walk', target, ent: 0 } as unknown as RobotBody;
    return hisStop(view, robot)?.seen;
  });
  expect(ends).toEqual([stands, stands]);
  expect(Math.abs(stands - SLAY.anchors.platform!)).toBeLessThan(60);
});

it('he talks to a passenger from near, however long the platform is', () => {
  const granny = { id: 'granny', x: 125, anim: 'idle' };
  const trainState = { ...view.trainState, cars: Array(10).fill('loco') };
  const long = { ...view, station: { ...view.station, props: [] }, trainState, passengers: [granny] };
  WM.ax0 = stationLayout(long as never).pc0;
  WM.aw = walkedWidth();
  const robot = { x: 105, y: 174, z: 0.5, dir: 1, anim: 'talk', target: { kind: 'passenger', id: 'granny' }, ent: 0 };
  const away = mapX(granny.x) - placeRobot(long as never, robot as never).x;
  expect(away).toBeGreaterThan(10);
  expect(away).toBeLessThan(mapX(granny.x) - mapX(robot.x));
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

it('he stays seated on his bench when he goes on to his tea, which the game has far away', () => {
  CAM.ready = true;
  const target = { kind: 'prop', id: 'bench' };
  const robot = { x: 81, y: 174, z: 0.5, dir: 1, anim: 'rest', target, ent: 0 } as unknown as RobotBody;
  frame.view = { ...view, robot };
  const tea = { anim: 'walk', holding: 'cup', target: { kind: 'building', id: 'tea_house' }, goal: 48, goalZ: 0.9 };
  const ways = Array.from({ length: 34 }, (_, i) => {
    if (i) Object.assign(robot, tea, { x: 82 - i });
    const now = { ...view, t: 80 + i / 30 };
    const { x, y } = placeRobot(now, robot);
    const way = smoothWay(x, y, now.t, hisStop(now, robot));
    return [way.x, way.y, way.gait];
  });
  for (const way of ways) expect(way).toEqual(ways[0]);
});

it('he comes to the same place beside a neighbour who sits and gets up to talk', () => {
  const target = { kind: 'resident', id: 'granny' };
  const robot = { x: 66, y: 174, z: 0.2, goal: 66, dir: 1, anim: 'walk', target, ent: 0 } as unknown as RobotBody;
  const seen = ['sit', 'idle'].map((anim) => {
    const residents = [{ id: 'granny', x: 76, anim }];
    return hisStop(quietView({ robot, station: { ...view.station!, props, residents } } as never), robot)?.seen;
  });
  expect(seen[0]).toBe(seen[1]);
});

it.each([null, { kind: 'train', id: 'own', x: 90 }])(
  'arrived but for his depth he stands on the row on which he will work: %o',
  (target) => {
    const row = (z: number, anim: string) => {
      const robot = { x: 100, y: 174, z, goal: 100, goalZ: 0.05, dir: 1, anim, target, ent: 0 };
      return placeRobot(view, robot as unknown as RobotBody).y;
    };
    const walks = [0.8, 0.4, 0.05].map((z) => row(z, 'walk'));
    expect(new Set([...walks, row(0.05, 'fix')]).size).toBe(1);
  },
);

it('sent elsewhere from his work on his train he crosses the platform on foot', () => {
  CAM.ready = true;
  const bare = { ...view, station: { ...view.station!, props: [] } };
  const target = { kind: 'train', id: 'own', x: 90 };
  const robot = { x: 60, y: 174, z: 0.03, dir: 1, anim: 'fix', target, ent: 0 } as unknown as RobotBody;
  frame.view = { ...view, robot };
  const ways = Array.from({ length: 60 }, (_, i) => {
    if (i === 1) Object.assign(robot, { anim: 'walk', target: null, goal: 75, goalZ: 0.4 });
    const { x, y } = placeRobot(bare, robot);
    return { ...smoothWay(x, y, 60 + i / 30, hisStop(bare, robot)) };
  });
  const steps = ways.slice(1).map(({ y }, i) => y - ways[i].y);
  expect([Math.max(...steps) < 0.5, ways[59].y > ways[0].y + 3]).toEqual([true, true]);
  expect(ways.some(({ gait }) => gait === 'b16_climb')).toBe(false);
});

it('he waits at the tea table for whom he has asked, and stays there', () => {
  const target = { kind: 'resident', id: 'granny' };
  const robot = { x: 66, y: 174, z: 0.57, dir: 1, anim: 'sit', holding: 'cup', target, ent: 0 } as unknown as RobotBody;
  const columns = [
    [114, 'walk'],
    [54, 'sit'],
  ].map(([x, anim]) => {
    const station = {
      ...view.station!,
      props: [...props, { id: 'tea_table', x: 60 }],
      residents: [{ id: 'granny', x, anim }],
    };
    return placeRobot(quietView({ robot, station } as never), robot).x;
  });
  expect(columns[0]).toBe(columns[1]);
});

it('gets in at the door, and come home he looks back at his train from where neither carter nor lantern is in his way', () => {
  expect(at(122, 'walk', { kind: 'train', id: 'own', car: 0 }).x).toBe(mapX(122));
  const stop = (target: object) =>
    placeRobot(view, { x: 100, y: 174, z: 0.25, anim: 'idle', target, ent: 0 } as unknown as RobotBody).x;
  const looksBack = { kind: 'train', id: 'own', car: 0 };
  const feeds = { kind: 'prop', id: 'cat' };
  for (const [kind, target] of [
    ['person', looksBack],
    ['shelter', looksBack],
    ['shelter', feeds],
  ] as const) {
    Object.assign(S16, { n: 0, items: [] });
    const there = stop(target);
    Object.assign(S16, { n: 1, items: [{ kind, X: there }] });
    expect(Math.abs(stop(target) - there)).toBeGreaterThan(16);
  }
  Object.assign(S16, { n: 0, items: [] });
});

it('he rakes the garden past the platform’s end', () => {
  const garden = SLAY.anchors.garden!;
  for (const x of [32, 60, 88])
    expect(Math.abs(at(x, 'sweep', { kind: 'garden', id: 'zen' }).x - garden)).toBeLessThan(30);
});

it('he sets out straight for the garden, from there for his train, and for the fields', () => {
  const end = (kind: string, goal: number) => {
    const robot = { x: 76, y: 174, z: 0.5, goal, dir: 1, anim: 'walk', target: { kind, id: 'own' }, ent: 0 };
    return hisStop({ ...view, ride: { to: 'hakone' } } as never, robot as unknown as RobotBody)?.seen;
  };
  expect(Math.abs(end('garden', 60)! - SLAY.anchors.garden!)).toBeLessThan(30);
  expect(end('train', 124)).toBe(mapX(124));
  expect(end('spot', 196)).toBe(mapX(196));
});

it('he leaves his guests free, the post box hides him nowhere, and no post grows out of his hat', () => {
  const station = { ...view.station!, props: [{ id: 'tea_table', x: 60 }] };
  const guests = quietView({ station, f22: { mail: { x: 30 } } } as never);
  const things = [teaColumn(), boxColumn(30) + 5, ...SLAY.posts, ...SLAY.lamps.map((x) => x + 5)];
  for (let x = 10; x < 170; x += 4) {
    const robot = { x, y: 174, z: 0.6, anim: 'talk', target: { kind: 'passenger', id: 'granny', x } };
    const { x: X } = placeRobot(guests, robot as unknown as RobotBody);
    expect(Math.min(...things.map((thing) => Math.abs(thing - X)))).toBeGreaterThan(9);
    expect(Math.abs(X - mapX(x))).toBeLessThan(53);
  }
});

it('he stops before the shelf of keepsakes, and on the platform', () => {
  const station = { ...view.station, props: [], gifts13: ['tea_tin'] };
  const stop = (x: number) => placeRobot(quietView({ station }), { x, y: 174, z: 0.9, anim: 'idle' } as RobotBody);
  const [shelf, { x, y }] = [choreColumn('gifts13', 20), stop(49)];
  expect(Math.abs(x - shelf) > 20 || y > zY(0.6)).toBe(true);
  expect(stop(180).x).toBeLessThan(SLAY.pc1 - 10);
});

it.each([
  [60, 92],
  [92, 150],
  [150, 92],
  [92, 100],
])('from %i to %i he walks straight from where he was seen to where he will be seen', (from, goal) => {
  // Whoever stops in the sacred rope steps aside.
  V8N.wards.push({ id: 'shimenawa', X: mapX(92), o: { c: { width: 32 } } } as never);
  CAM.ready = true;
  const target = { kind: 'building', id: 'shrine', x: goal };
  const robot = { x: from, y: 174, z: 0.5, dir: 1, anim: 'fix', target, ent: 0 } as unknown as RobotBody;
  frame.view = { ...view, robot };
  const seen: number[] = [];
  const see = () => {
    const { x, y } = placeRobot(view, robot);
    seen.push(smoothWay(x, y, 40 + seen.length / 30, hisStop(view, robot)).x);
  };
  see();
  Object.assign(robot, { anim: 'walk', goal });
  for (; Math.abs(goal - robot.x) > 1.5; robot.x += Math.sign(goal - robot.x)) see();
  robot.anim = 'fix';
  for (let i = 0; i < 40; i++) see();
  V8N.wards.length = 0;
  const [first, last] = [seen[0], seen[seen.length - 1]];
  const steps = seen.slice(1).map((x, i) => (x - seen[i]) * Math.sign(last - first));
  expect(Math.min(...steps)).toBeGreaterThan(-0.1);
  // Also where that way is longer than the game's he doesn't hurry.
  expect(Math.max(...steps)).toBeLessThan(1.05 * (mapX(1) - mapX(0)));
});

it.each([
  [-8, -1],
  [8, 1],
])('having stepped aside from the tea table by its side %i he turns to his work', (side, dir) => {
  const station = { ...view.station, props: [{ id: 'tea_table', x: 60 }] };
  const x = ((teaColumn() + side - WM.ax0) / WM.aw) * 180;
  const target = { kind: 'prop', id: 'sparrows', x };
  const robot = { x, y: 174, z: 0.9, dir, anim: 'feed', target } as unknown as RobotBody;
  expect(placeRobot(quietView({ station } as never), robot).dir).toBe(-dir);
});
