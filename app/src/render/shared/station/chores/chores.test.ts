/*
 * Puts chores into the frame's list with `choreAdd`, paints single entries with `choreDraw`, and
 * judges them by what is left behind: the tool in `CHORE.hold`, the painted pixels, the hit areas
 * and the bursts. The chores share `CHORE`, the measures and the hits, so these are set anew
 * before each test. Seats, burst timers, rounds and sparrows live in their own modules and outlast
 * a test. Where that matters, a test moves its clock on or takes a name of its own.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Surface } from '../../../../art/surface';
import { burstAt } from '../../../fx/bursts';
import { enterWide, leaveWide } from '../../../surface';
import { quietView } from '../../../testing';
import { CHORE } from '../../../traces';
import { acAnimal } from '../../figures/people';
import { clearHits, depthSet, HITS, hitCount, mapX, WIDE, WM } from '../../metrics';
import { stationLayout } from '../layout';
import type { ResidentFigure } from '../residents';
import { begins } from './bursts';
import { choreDraw } from './draw';
import { type ChoreProp, choreAdd, teaSeat } from './entries';

// With `spy` the modules keep their real code, and a test replaces just the function it wants to
// listen to.
vi.mock('../../../fx/bursts', { spy: true });
vi.mock('../../figures/people', { spy: true });
const bursts: string[] = [];
const layer = () => new Surface(640, 100).getContext();

beforeEach(() => {
  Object.assign(WIDE, { iw: 640, ih: 100 });
  stationLayout(quietView({}));
  Object.assign(WM, { sc: 'station', ax0: 212, aw: 300, f0: 79, f1: 97 });
  enterWide(640, 100);
  depthSet(97, 79);
  clearHits();
  CHORE.n = 0;
  // `choreAdd` leaves the tool as it is when the robot is not at the chore, so one from the test
  // before would stay in his hand.
  CHORE.hold = null;
  bursts.length = 0;
  vi.mocked(burstAt).mockImplementation((kind) => void bursts.push(kind));
});
afterEach(() => {
  leaveWide();
});

const view = (robot?: object) => quietView({ season: 'autumn', weather: 'clear', robot });
const add = (prop: ChoreProp, robot?: object, i = 0, dt = 0.03) => choreAdd(prop, i, view(robot), dt);
const place = (x: number, z: number, anim: string, id?: string) => ({
  x,
  z,
  anim,
  dir: 1,
  y: 180,
  target: id ? { kind: 'prop', id, x } : null,
});

// The last two have no target, so his reach is not doubled. One stands at the workbench's column
// but fails on depth, where 0.4 is already too far; the other has the feeder's depth and fails on
// the column.
it.each([
  ['waters his beds with the can', 'veg_bed', place(30, 0.7, 'water', 'veg_bed'), 'can'],
  ['feeds the birds', 'feeder', place(44, 0.8, 'feed', 'feeder'), 'feed'],
  ['drinks tea at the bench', 'tea_table', place(72, 0.42, 'sit'), 'cup'],
  ['carries the washing', 'laundry', place(140, 0.9, 'carry', 'laundry'), 'bucket'],
  ['works at the bench', 'workbench', place(150, 0.84, 'fix', 'workbench'), 'wrench'],
  ['hangs lanterns', 'festival_prep', place(108, 0.3, 'fix', 'festival_prep'), 'lantern'],
  ['is too far behind it', 'workbench', place(150, 0.3, 'fix'), null],
  ['is too far beside it', 'feeder', place(70, 0.8, 'feed'), null],
])('he %s', (_what, id, robot, tool) => {
  add({ id }, robot);
  expect(CHORE.hold).toBe(tool);
});

it('the chore added last decides the tool, a thirteenth is left out, and unknown ones are none', () => {
  const robot = place(108, 0.42, 'fix', 'festival_prep');
  // Moved to the robot's spot, so that both chores find him near and both have a tool for `fix`.
  add({ id: 'workbench', x: 108, z: 0.42 }, robot);
  add({ id: 'festival_prep' }, robot);
  expect(CHORE.hold).toBe('lantern');
  add({ id: 'vending' });
  expect(CHORE.n).toBe(2);
  // Two are there already: ten of these get in, and the last two are dropped.
  for (let i = 0; i < 12; i++) add({ id: 'feeder' });
  expect(CHORE.n).toBe(12);
});

it('a tea bench seats two residents who are near, and neither moves over when the other gets up', () => {
  add({ id: 'tea_table', z: 0.4 });
  const x = mapX(72);
  const seatOf = (id: string, from: number, t: number) => teaSeat(id, x + from, t)?.seat;
  // The limit itself is too far: 28 columns away gets nothing, 27 gets seat 0. The third one near
  // finds both seats wanted at this very moment.
  expect([seatOf('far', 28, 1), seatOf('a', 27, 1), seatOf('b', 0, 1), seatOf('c', 0, 1)]).toEqual([
    undefined,
    0,
    1,
    undefined,
  ]);
  // One second later b still owns seat 1. Seat 0 was last wanted more than half a second ago, so c
  // may have it.
  expect([seatOf('b', 0, 2), seatOf('c', 0, 2)]).toEqual([1, 0]);
  CHORE.list[0].gs[1] = { id: 'b', look: null } as ResidentFigure;
  choreDraw(layer(), CHORE.list[0], 1);
  const hits = HITS.slice(0, hitCount).map(({ kind, id }) => `${kind} ${id}`);
  expect(hits).toEqual(['prop tea_table', 'resident b']);
});

it('every chore paints something in every state, without complaint', () => {
  const complain = vi.spyOn(console, 'error');
  // The stage comes as a number or as a word, and the last crop is one that no painter knows.
  const beds = ['daikon', 'tomato', 'imo', 'something new'].map((crop, i) => ({
    crop,
    stage: i ? 'ripe' : 2.6,
    wet: !i,
  }));
  const props: ChoreProp[] = [
    { id: 'veg_bed', beds: [...beds, ...beds] },
    { id: 'veg_bed' },
    { id: 'laundry', n: 7 },
    { id: 'laundry', state: 'ok' },
    { id: 'workbench', item: 'part', p: 1 },
    { id: 'festival_prep', p: 0 },
    { id: 'festival_prep', p: 1 },
    { id: 'feeder', state: 'full' },
  ];
  for (const prop of props) {
    CHORE.n = 0;
    add(prop);
    const x = layer();
    choreDraw(x, CHORE.list[0], 3);
    expect((x.canvas as Surface).px.some(Boolean), JSON.stringify(prop)).toBe(true);
  }
  expect(complain).not.toHaveBeenCalled();
});

it.each([
  ['on its tray', undefined, [-4, 2]],
  ['beside it while he fills it', place(44, 0, 'feed', 'feeder'), [-10, -4, 9]],
])('sparrows look to the feeder %s', (_what, robot, places) => {
  // Offsets from the post, sorted before they are compared, because the feeder draws its places in
  // an order of its own.
  const seen: [beside: number, dir: number][] = [];
  add({ id: 'feeder', z: 0 }, robot);
  const { X } = CHORE.list[0];
  vi.mocked(acAnimal).mockImplementation((_x, x, _y, _id, pose) => {
    seen.push([x - X, pose!.dir as number]);
    return null;
  });
  // The feeder keeps its sparrows between the cases. Twenty seconds lie between the two drawings,
  // far more than the 0.8 a flight takes.
  choreDraw(layer(), CHORE.list[0], robot ? 40 : 20);
  expect(seen.sort(([a], [b]) => a - b)).toEqual(places.map((x) => [x, x < 0 ? 1 : -1]));
});

it('washing is hung up piece by piece, and hangs there when nobody saw it', () => {
  const painted = (state: string, t: number) => {
    CHORE.n = 0;
    add({ id: 'laundry', state });
    const x = layer();
    choreDraw(x, CHORE.list[0], t);
    return (x.canvas as Surface).px.filter(Boolean).length;
  };
  // The bare pole is painted at 50, then the washing at 50.6, 51.2, 51.8 and 52.4; the fourth
  // picture is painted but not compared.
  const [pole, first, later, , all] = ['ok', 'hung', 'hung', 'hung', 'hung'].map((state, i) =>
    painted(state, 50 + 0.6 * i),
  );
  expect(first - pole).toBeLessThan((all - pole) / 2);
  expect(later).toBeGreaterThan(first);
  expect(painted('hung', 90)).toBeGreaterThan(later);
});

it('work gives off its bursts in time, and none while the game rests', () => {
  const robot = place(150, 0.84, 'fix', 'workbench');
  const seconds = (dt: number) => {
    bursts.length = 0;
    for (let i = 0; i < 60; i++) {
      CHORE.n = 0;
      // Sixty frames of 0.05 make three seconds. The drawing time stays 0, so the frame's `dt`
      // alone can bring on a burst.
      add({ id: 'workbench' }, robot, 0, dt);
      choreDraw(layer(), CHORE.list[0], 0);
    }
    return bursts.length;
  };
  const chips = seconds(0.05);
  expect(chips).toBeGreaterThanOrEqual(8);
  expect(chips).toBeLessThanOrEqual(13);
  expect(seconds(0)).toBe(0);
});

it('what happens once in a round happens once, however few frames there are', () => {
  const at = (step: number) => {
    let n = 0;
    // Ten seconds hold 4.5 rounds of 2.2, so the number changes four times; the very first call
    // just notes where it stands. The step is part of the name because rounds are remembered from
    // one run to the next.
    for (let t = 0; t <= 10; t += step) if (begins(`round ${step}`, 0, t / 2.2)) n++;
    return n;
  };
  expect([at(1 / 30), at(1 / 15), at(0.5)]).toEqual([4, 4, 4]);
});
