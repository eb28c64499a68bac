import { afterEach, beforeEach, expect, it } from 'vitest';
import type { View } from '../../../core/records/view';
import { enterWide, leaveWide } from '../../surface';
import { quietView } from '../../testing';
import { S16 } from '../../traces';
import { depthSet, mapX, WIDE, WM } from '../metrics';
import { F13 } from '../moments/holidays/set';
import { choreColumn } from '../station/chores/table';
import { SLAY, stationLayout, teaColumn, walkedWidth, wLay } from '../station/layout';
import { placeResidents, RESIDENTS } from '../station/residents';
import { propX, s16Item, s16X } from '../station/site-things';
import { personKey, stepsTo, stepTo } from './aside';
import { hisStop, placeRobot } from './robot-place';
import { smoothWay } from './robot-way';
import { besideHim, crowdedAt, findRoom, makeRoom, standAside, stepAside, storyPersonColumn } from './room';

const props = ['tea_table', 'bench', 'dog'].map((id) => ({ id, x: 60, state: 'ok', dir: 1 }));
const him = { x: 100, y: 174, z: 0.5, dir: -1, anim: 'talk', target: { kind: 'passenger', id: 'e', x: 92 }, ent: 0 };
const people = [54, 66, 101, 118, 92, 146].map((x, i) => ({ id: 'abcdef'[i], x, anim: 'idle', ent: 0 }));
const trainState = { cars: ['loco', 'passenger'], upgrades: [], interiorLight: 0 };
const view = quietView({
  trainState,
  robot: him,
  passengers: people,
  station: { buildings: [], residents: [], props },
} as unknown as Partial<View>);

beforeEach(() => {
  enterWide(960, 100);
  Object.assign(WIDE, { iw: 960, ih: 100 });
  const { f0, f1 } = wLay();
  const { pc0 } = stationLayout(view);
  Object.assign(WM, { sc: 'station', ax0: pc0, aw: walkedWidth(), f0, f1, ty0: 164, ty1: 186 });
  depthSet(f1, f0);
});
afterEach(leaveWide);

const standing = (t: number) => {
  findRoom(view);
  return view.passengers.map((one) => makeRoom(personKey('passenger', one), mapX(one.x), t, one.anim));
};

it('people wait beside each other, the dog, the table and the robot, and whoever he talks to is next to him', () => {
  const columns = standing(1);
  const robot = placeRobot(view, view.robot!).x;
  const all = [...columns, robot].sort((a, b) => a - b);
  expect(Math.min(...all.slice(1).map((x, i) => x - all[i]))).toBeGreaterThan(12);
  for (const x of columns) {
    expect(Math.abs(x - teaColumn())).toBeGreaterThan(20);
    expect(Math.abs(x - propX('dog', 60))).toBeGreaterThan(12);
  }
  expect(robot - columns[4]).toBeGreaterThan(0);
  expect(robot - columns[4]).toBeLessThan(45);
});

it('he stops beside a neighbour who has stepped out of a building site', () => {
  const resident = { id: 'e', x: 80, z: 0.5, dir: 1, anim: 'idle' };
  const sites = [70, 150].map((x) => ({ id: 'tea_house', x, piles: [] }));
  const station = { buildings: [], residents: [resident], props: [], sites };
  const robot = { ...him, anim: 'walk', goal: 100, target: { kind: 'resident', id: 'e', x: 80 } };
  const now = quietView({ robot, station } as unknown as Partial<View>);
  const ways = ['walk', 'talk'].map((anim, t) => {
    robot.anim = anim;
    findRoom(now);
    const other = makeRoom(personKey('resident', resident), mapX(80), t);
    return (anim === 'walk' ? hisStop(now, now.robot!)!.seen : placeRobot(now, now.robot!).x) - other;
  });
  expect(ways[0]).toBeGreaterThan(12);
  expect(ways[0]).toBeLessThan(45);
  expect(ways[1]).toBe(ways[0]);
});

it.each([
  ['passenger', 40],
  ['resident', 60],
  ['resident', 150],
  ['animal', 90],
  ['prop', 120],
] as const)('he and a %s at %i go to one place for two, which is nobody else’s', (kind, x) => {
  const [other, ...others] = [0, 6, 18].map((way, i) => ({
    id: ['cat', 'f', 'g'][i],
    key: i,
    x: x + way,
    y: null,
    anim: 'idle',
    ent: 0,
  }));
  const robot = { ...him, anim: 'walk', goal: x + 8, target: { kind, id: 'cat', key: 0, x } };
  const residents = kind === 'resident' ? [other] : [];
  const station = { buildings: [], residents, props: kind === 'prop' ? [...props, other] : props };
  const passengers = kind === 'passenger' ? [other, ...others] : others;
  const animals = kind === 'animal' ? [other] : [];
  const now = quietView({ robot, station, passengers, animals, f22: { mail: { x: 31 } } } as unknown as Partial<View>);
  const pictures = Array.from({ length: 130 }, (_, i) => {
    if (i === 20) Object.assign(robot, { x: robot.goal, anim: 'talk' });
    findRoom(now);
    const t = 90 + i / 10;
    const X = mapX(x);
    const person = kind === 'passenger' || kind === 'resident';
    const animal = () => (kind === 'prop' ? besideHim('pet cat')! : stepAside(0, X, t));
    const theirs = person ? makeRoom(personKey(kind, other), X, t) : animal();
    const columns = others.map((one) => makeRoom(personKey('passenger', one), mapX(one.x), t));
    return [(hisStop(now, now.robot!) ?? { seen: placeRobot(now, now.robot!).x }).seen, theirs, ...columns];
  });
  expect(new Set(pictures.map(([his]) => his)).size).toBe(1);
  const [his, theirs, ...rest] = pictures[129];
  // On the side from which he has come.
  const side = Math.sign(him.x - x);
  expect(side * (his - theirs)).toBeGreaterThan(14);
  expect(side * (his - theirs)).toBeLessThan(20);
  expect(placeRobot(now, now.robot!).dir).toBe(-side);
  for (const at of rest) expect(Math.min(Math.abs(at - his), Math.abs(at - theirs))).toBeGreaterThan(12);
});

it('the person of a story is with him on a crowded platform, and walks along behind him', () => {
  const robot = { ...him, x: 100, anim: 'idle', target: null, goal: 60 };
  // The game lets her stay where she is until he is far away.
  const arc13 = { at: 'station', person: { x: 112, z: 0.5, dir: 1, walks: false } };
  const now = quietView({ robot, arc13, passengers: people, station: view.station } as unknown as Partial<View>);
  const picture = () => {
    now.t += 0.1;
    findRoom(now);
    const { x, y } = placeRobot(now, now.robot!);
    const his = smoothWay(x, y, now.t, hisStop(now, now.robot!)).x;
    const others = people.map((one) => makeRoom(personKey('passenger', one), mapX(one.x), now.t));
    return { apart: storyPersonColumn() - his, others };
  };
  const stands = () => {
    robot.anim = 'idle';
    for (let i = 0; i < 50; i++) picture();
    const { apart, others } = picture();
    expect(Math.abs(apart)).toBeLessThan(45);
    for (const at of others) expect(Math.abs(storyPersonColumn() - at)).toBeGreaterThan(12);
  };
  stands();
  for (robot.anim = 'walk'; robot.x > robot.goal; robot.x--) expect(picture().apart).toBeGreaterThan(12);
  stands();
});

it('he strokes the cat beside the vegetable beds, which would hide it', () => {
  const beds = choreColumn('veg_bed', 30);
  const cat = { id: 'cat', x: ((beds - WM.ax0) / WM.aw) * 180 };
  const robot = { ...him, anim: 'pet', target: { kind: 'prop', ...cat } };
  const station = { buildings: [], residents: [], props: [cat, { id: 'veg_bed', x: 30, beds: [{}, {}] }] };
  findRoom(quietView({ robot, station } as unknown as Partial<View>));
  expect(Math.abs(besideHim('pet cat')! - beds)).toBeGreaterThan(40);
});

it('he stays where he is while an animal that he watches sits down, gets up and strolls round him', () => {
  const sites = [70, 130].map((x) => ({ id: 'tea_house', x, piles: [] }));
  const columns = ['idle', 'sit', 'walk'].flatMap((anim) =>
    [90, 110].map((x) => {
      const robot = { ...him, anim: 'think', target: { kind: 'animal', id: 'fox', key: 3, x } };
      const station = { buildings: [], residents: [], props: [], sites };
      const now = quietView({ robot, station, animals: [{ key: 3, id: 'fox', x, anim }] } as unknown as Partial<View>);
      findRoom(now);
      return placeRobot(now, now.robot!).x;
    }),
  );
  expect(new Set(columns).size).toBe(1);
});

it('the night’s yokai keep off whoever stood there a moment ago, and never leave the platform', () => {
  const columns = standing(1);
  findRoom(view);
  for (const x of columns) expect(crowdedAt(x, 10)).toBeGreaterThan(12);
  expect(crowdedAt(SLAY.pc1 + 40, 10)).toBe(Number.POSITIVE_INFINITY);
});

it('nobody waits on a building site or behind a holiday’s things', () => {
  const site = s16X(118, true);
  const sites = [{ id: 'tea_house', x: 118, piles: [] }];
  const now = quietView({ station: { buildings: [], residents: [], props: [], sites } } as unknown as Partial<View>);
  F13.f = 'obon';
  const holiday = choreColumn('fest13');
  S16.n = 0;
  const pile = s16Item('pile', site - 60, 80, 0.68).X;
  findRoom(now);
  const shown = [site, pile, holiday].map((x, i) => makeRoom(`on it ${i}`, x, 60));
  F13.f = '';
  S16.n = 0;
  for (const x of shown) {
    expect(Math.abs(x - site)).toBeGreaterThan(30);
    expect(Math.abs(x - pile)).toBeGreaterThan(15);
    expect(Math.abs(x - holiday)).toBeGreaterThan(26);
  }
});

it('whoever has to make room walks there, and nobody who is on his way is turned round', () => {
  const at = (x: number, t: number, anim: string) => makeRoom('late', mapX(x), t, anim);
  findRoom(view);
  const table = ((teaColumn() - WM.ax0) / WM.aw) * 180;
  at(table, 1, 'walk');
  findRoom(view);
  const first = at(table, 1.1, 'idle');
  expect(Math.abs(first - mapX(table))).toBeLessThan(4);
  expect(stepsTo('late')).not.toBe(0);
  at(table - 1, 1.2, 'walk');
  expect(stepsTo('late')).toBe(0);
});

it('whoever walks away from his place aside gets on, in place of walking on the spot', () => {
  const columns = Array.from({ length: 31 }, (_, i) => stepTo('slow', 100 - (i >> 1), i ? 0 : -20, 60 + i / 30, i > 0));
  expect(columns[0] - columns[30]).toBeGreaterThan(5);
});

it('whoever gives way little by little walks, and doesn’t slide', () => {
  const seen = Array.from({ length: 60 }, (_, i) => ({
    x: stepTo('gives way', 100, i / 2, 80 + i / 30),
    way: stepsTo('gives way'),
  }));
  expect(seen[59].x).toBeGreaterThan(125);
  expect(seen.slice(4).every(({ way }) => way === 1)).toBe(true);
});

it('a resident sits on the bench until the robot stands before it', () => {
  const residents = [{ id: 'fumi', x: 80, z: 0.5, dir: 1, anim: 'sit' }];
  const station = { buildings: [], residents, props: [{ id: 'bench', x: 80, state: 'ok', dir: 1 }] };
  const bench = propX('bench', 80);
  const seen = [150, 80].map((x, i) => {
    const robot = { ...him, x, anim: 'idle', target: null };
    const now = quietView({ robot, station } as unknown as Partial<View>);
    findRoom(now);
    placeResidents(now, 50 * (i + 1));
    return { ...RESIDENTS[0] };
  });
  expect(seen[0]).toMatchObject({ anim: 'sit', x: bench, seat: 7 });
  expect(seen[1].seat).toBeUndefined();
  expect(Math.abs(seen[1].x - bench)).toBeGreaterThan(12);
});

it('an onlooker makes room for a passenger who comes to wait there', () => {
  const X = mapX(146);
  const now = quietView({ station: { buildings: [], residents: [], props: [] } } as unknown as Partial<View>);
  const pictures = Array.from({ length: 60 }, (_, i) => {
    findRoom(now);
    const comes = i > 9;
    return [stepAside('onlooker', X, 200 + i / 10, 7), comes ? makeRoom('comes', X, 200 + i / 10, 'walk', X) : 0];
  });
  const [onlooker, passenger] = pictures[59];
  expect([pictures[9][0], passenger]).toEqual([passenger, passenger]);
  expect(Math.abs(onlooker - passenger)).toBeGreaterThan(12);
});

it('an onlooker who drifts towards somebody stops before him, and doesn’t tremble there', () => {
  const X = mapX(146);
  const now = quietView({ station: { buildings: [], residents: [], props: [] } } as unknown as Partial<View>);
  const columns = Array.from({ length: 600 }, (_, i) => {
    const t = 250 + i / 30;
    findRoom(now);
    makeRoom('waits there', X, t);
    return standAside('drifts', X + 20 - Math.floor(i / 30), t, 7);
  });
  const turns = columns.filter((x, i) => i > 0 && x > columns[i - 1]);
  expect(turns).toEqual([]);
  expect(columns[599] - X).toBeGreaterThan(12);
});

it('a passenger waits beside sparrows, and among them where it is crowded', () => {
  const [alone, crowded] = [[], [33, 65, 112, 144]].map((places, i) => {
    const sites = places.map((x) => ({ id: 'tea_house', x, piles: [] }));
    const station = { buildings: [], residents: [], props: [{ id: 'sparrows', x: 100 }], sites };
    findRoom(quietView({ station } as unknown as Partial<View>));
    const flock = propX('sparrows', 100) - 18;
    return Math.abs(makeRoom(`waits ${i}`, flock, 300 + i) - flock);
  });
  expect(alone).toBeGreaterThan(20);
  expect(crowded).toBeLessThan(10);
});

it('in the other window nobody comes from where he stood in this one', () => {
  expect(stepTo('both', 400, 60, 1)).toBe(460);
  leaveWide();
  expect(stepTo('both', 90, 0, 1.1)).toBe(90);
});
