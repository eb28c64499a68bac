import { afterEach, describe, expect, it, vi } from 'vitest';
import '../../../actors/index';
import { Surface } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import { forgetFormerGame } from '../../../core/new-game';
import { QM } from '../../../core/qm';
import type { StationTrain } from '../../../core/records/view';
import { ensureEnv } from '../../light/env';
import { tallPick } from '../../page/pick';
import { stepsTo } from '../../shared/figures/aside';
import { facesOther, findColumns, shownColumn } from '../../shared/figures/columns';
import { beforeLine, feetRow, findFooting } from '../../shared/figures/footing';
import { nightRobotX } from '../../shared/figures/night-robot';
import { drawPassenger } from '../../shared/figures/people';
import { drawRobot } from '../../shared/figures/robot';
import { shownAt } from '../../shared/figures/shown-at';
import { strollersAt } from '../../shared/moments/day-hundred/strollers';
import { EPISODE } from '../../shared/moments/holidays/person';
import { merchantColumn } from '../../shared/moments/holidays/tall-column';
import { drawTrain } from '../../shared/trains/tall';
import { buf } from '../../surface';
import { quietView } from '../../testing';
import { frame, RARE } from '../../traces';
import { frameClassic } from '../classic';
import { tallBox } from '../extension/box';
import { drawActors } from './actors';
import { stBugs21 } from './small-life';
import { placeOver } from './speech';

vi.mock('../../shared/figures/people', { spy: true });
vi.mock('../../shared/figures/robot', { spy: true });

afterEach(() => {
  vi.mocked(drawRobot).mockReset();
  vi.mocked(drawPassenger).mockReset();
  frame.scene = 'station';
});

describe('people and the robot', () => {
  function drawn(view: object, noRobot = false) {
    const order: unknown[] = [];
    vi.mocked(drawRobot).mockImplementation((_x, r) => void order.push(['robot', r.y]));
    vi.mocked(drawPassenger).mockImplementation((_x, p) => void order.push([p.id, p.y]));
    frame.scene = 'station';
    drawActors(new Surface(180, 320).getContext(), quietView(view), 1, noRobot);
    return order;
  }

  it('stand behind those with lower feet, the robot before his neighbours', () => {
    const passengers = [
      { id: 'a', x: 90, y: 178 },
      { id: 'b', x: 100, y: 174 },
      { id: 'c', x: 110, y: 174 },
      { id: 'in the door', x: 110, y: 170, ent: 0.5 },
    ];
    const robot = { x: 120, y: 174 };
    const people = [
      ['b', 174],
      ['c', 174],
      ['a', 178],
    ];
    expect(drawn({ passengers, robot })).toEqual([people[0], people[1], ['robot', 174], people[2]]);
    expect(drawn({ passengers, robot }, true)).toEqual(people);
  });

  it('sit on the bench, not before it', () => {
    const passengers = [
      { id: 'bench', x: 40, y: 174, anim: 'sit' },
      { id: 'floor', x: 100, y: 174, anim: 'sit' },
    ];
    expect(drawn({ passengers, robot: { x: 50, y: 174, anim: 'read' } })).toEqual([
      ['robot', 166],
      ['bench', 168],
      ['floor', 174],
    ]);
  });

  it.each([
    ['clear', ['sit', 'idle']],
    ['rain', ['idle', 'idle']],
  ])('sit on a dry bench or not at all: %s', (weather, anims) => {
    const seen: unknown[] = [];
    vi.mocked(drawPassenger).mockImplementation((_x, p) => void seen.push(p.anim));
    const passengers = [40, 100].map((x) => ({ id: `${x}`, x, y: 174, anim: 'sit' }));
    drawActors(new Surface(180, 320).getContext(), quietView({ passengers, weather } as never), 1, true);
    expect(seen).toEqual(anims);
  });
});

it('he climbs the station house row by row, and stands on its ridge', () => {
  const robot = { x: 22, y: 174, up: false, anim: 'wave' };
  const view = quietView({ robot });
  const at = (t: number, y: number) => {
    Object.assign(robot, { y, up: y < 174 });
    findFooting(view, t, 'station');
    const seen: unknown[] = [];
    vi.mocked(drawRobot).mockImplementation((_x, r) => void seen.push(r.y, r.anim));
    drawActors(new Surface(180, 320).getContext(), view, t, false);
    return seen;
  };
  expect([at(1, 174), at(1.5, 158), at(3, 158), at(3.5, 174)]).toEqual([
    [174, 'wave'],
    [151, 'b16_climb'],
    [107, 'wave'],
    [130, 'b16_climb'],
  ]);
});

const trainState = { cars: ['loco', 'passenger', 'lounge', 'cargo'] };

describe('with a train at the platform', () => {
  const train = (state: string, x = 6) => ({ kind: state === 'park' ? 'own' : 'local', state, x });
  /** Lives through one frame, and answers who was drawn before the line. */
  function frameAt(t: number, view: object) {
    const seen: unknown[] = [];
    vi.mocked(drawRobot).mockImplementation((_x, r) => void seen.push(['robot', r.y, r.anim, r.seat]));
    vi.mocked(drawPassenger).mockImplementation((_x, p) => void seen.push([p.id, p.y, p.anim]));
    frame.view = quietView({ trainState, ...view });
    findFooting(frame.view, t, 'station');
    drawActors(new Surface(180, 320).getContext(), frame.view, t, false, 'before');
    return seen;
  }
  const tap = (x: number, y: number) => tallPick(x, y)?.kind;

  it('those whom it would hide stand on the ground before it, and are tapped there', () => {
    const passengers = [
      { id: 'a', x: 40, y: 174, anim: 'sit' },
      { id: 'beside it', x: 8, y: 174 },
    ];
    const robot = { x: 50, y: 174, anim: 'rest', target: { kind: 'animal' } };
    const pickups = [{ id: 1, x: 100, y: 174 }];
    expect(frameAt(10, { scene: 'station', passengers, robot, pickups, train: train('park', 36) })).toEqual([
      ['a', 207, 'idle'],
      ['robot', 207, 'rest', 0],
    ]);
    expect([tap(40, 200), tap(40, 150), tap(8, 150)]).toEqual(['passenger', 'train', 'passenger']);
    expect([shownAt(50, 154), shownAt(8, 154), shownAt(100, 174)].map(([, y]) => y)).toEqual([187, 154, 207]);
    expect([tap(100, 205), tap(100, 170)]).toEqual(['pickup', 'train']);
    // With no train in, it lies on the platform.
    frameAt(11, { scene: 'station', passengers, robot, pickups, train: null });
    expect([tap(100, 205), tap(100, 170), shownAt(100, 174)[1]]).toEqual([undefined, 'pickup', 174]);
  });

  it('he climbs the house behind every train, and from before the line goes back first, once nothing rolls', () => {
    const robot = { x: 22, y: 174, up: false, anim: 'wave' };
    const seenBefore = (t: number, y: number, state: string) => {
      Object.assign(robot, { y, up: y < 174 });
      return frameAt(t, { robot, train: state ? train(state) : null }).map((seen) => (seen as unknown[]).slice(0, 3));
    };
    const onGrass = [['robot', 207, 'wave']];
    expect([seenBefore(600, 174, 'stop'), seenBefore(600.5, 158, 'pass'), seenBefore(601.4, 158, 'pass')]).toEqual([
      onGrass,
      onGrass,
      onGrass,
    ]);
    const rows: unknown[] = [];
    for (let t = 601.5; t < 608; t += 0.5) rows.push(seenBefore(t, 158, '')[0]?.[1]);
    expect([rows[0], Number(rows[2]) < 207, rows.at(-1), feetRow(robot)]).toEqual([207, true, undefined, 107]);
    // Coming down he is hidden by the train that has stopped meanwhile, and steps out at its foot.
    seenBefore(608, 158, 'in');
    expect([seenBefore(608.5, 174, 'stop'), seenBefore(609.4, 174, 'stop')]).toEqual([[], []]);
    for (let t = 610; t < 613; t += 0.5) seenBefore(t, 174, 'stop');
    expect(seenBefore(613, 174, 'stop')).toEqual(onGrass);
  });

  it('called away on his way to the roof, he turns round before the train that stands', () => {
    const robot = { x: 25, y: 174, up: false, anim: 'walk' };
    let called = false;
    const rows = Array.from({ length: 150 }, (_, i) => {
      frameAt(700 + i / 30, { robot, train: train('park', 36) });
      const row = feetRow(robot);
      called ||= row < 198;
      robot.y = called ? Math.min(174, robot.y + 0.5) : 158;
      robot.up = !called;
      if (called) robot.x = Math.min(40, robot.x + 0.5);
      return row;
    });
    const steps = rows.slice(1).map((row, i) => Math.abs(row - rows[i]));
    expect([called, rows[0], rows[149], Math.max(...steps) <= 1]).toEqual([true, 207, 207, true]);
  });

  it('everyone stands before the shrine too, before what grows there, and before what celebrates the day', () => {
    const wards = { items: [{ id: 'shrine_big', x: 36 }] };
    const sites = [{ id: 'tea_house', x: 150, piles: [{ x: 112 }], helpers: [] }];
    const at = (t: number, x: number, comes: object | null, fest13 = '') => {
      const robot = { x, y: 174, anim: 'idle' };
      const [passenger, resident, cat, guest, fox] = [{ x, y: 174 }, { x }, { id: 'cat', x }, { x }, { key: t, x }];
      const station = { wards, sites, fest13: fest13 || null, residents: [resident], props: [cat] };
      const matsuri = { guests: [guest] };
      const animals = [fox];
      frameAt(t, {
        robot,
        passengers: [passenger],
        animals,
        train: comes,
        station: { ...station, matsuri },
        weather: 'rain',
      });
      return [robot, passenger, resident, cat, guest, fox].map((who) => feetRow(who));
    };
    const all = (row: number) => Array.from({ length: 6 }, () => row);
    expect(at(40, 36, train('park', 0))).toEqual(all(219));
    expect(at(42, 110, train('park', 0))).toEqual(all(219));
    expect(at(44, 70, train('park', 0))).toEqual(all(207));
    expect(at(46, 70, train('park', 0), 'hanami')).toEqual(all(219));
    expect(at(48, 36, null)).toEqual(all(174));
    const drawnAt = (y: number) =>
      (['before', 'nearest', 'garden'] as const).filter((side) => {
        vi.mocked(drawRobot).mockClear();
        const shown = quietView({ robot: { x: 36, y, anim: 'rake' } });
        drawActors(new Surface(180, 320).getContext(), shown, 1, false, side);
        return vi.mocked(drawRobot).mock.calls.length;
      });
    expect([213, 240].map(drawnAt)).toEqual([['nearest'], ['garden']]);
  });

  it.each([
    ['', [36, 159, 170], [56, 159, 162]],
    ['obon', [36, 150], [78, 150]],
  ])('he stops beside what celebrates the day: %s', (fest13, at, shown) => {
    const columns = at.map((x, i) => {
      const robot = { x, y: 174, anim: 'idle' };
      const station = { fest13: fest13 || null, residents: [], props: [], buildings: [] };
      frameAt(60 + i, { robot, train: train('park', 36), station });
      findColumns(frame.view!, 60 + i, 'station');
      return Math.round(shownColumn(frame.view!.robot!));
    });
    expect(columns).toEqual(shown);
  });

  it('he walks straight to his place beside them, and waits there until the game has him there, too', () => {
    const robot = { x: 104, y: 174, anim: 'walk', dir: -1, goal: 60 };
    const station = { fest13: 'obon', residents: [], props: [], buildings: [] };
    const seen = Array.from({ length: 80 }, (_, i) => {
      const t = 70 + i / 30;
      frameAt(t, { robot, train: train(i < 5 ? 'in' : 'stop', 36), station });
      findColumns(frame.view!, t, 'station');
      vi.mocked(drawRobot).mockClear();
      drawActors(new Surface(180, 320).getContext(), frame.view!, t, false);
      robot.x = Math.max(62, robot.x - 0.7);
      return { ...vi.mocked(drawRobot).mock.lastCall![1] };
    });
    const turns = seen.filter(({ x, dir }, i) => dir !== -1 || (i && x > seen[i - 1].x + 0.01));
    expect([turns, Math.round(seen[79].x)]).toEqual([[], 87]);
  });

  it('they walk across before it comes in, and stroll back one by one when it has gone by', () => {
    const robot = { x: 90, y: 174, anim: 'idle' };
    const passengers = [60, 75, 105].map((x) => ({ id: `at ${x}`, x, y: 174, anim: 'idle' }));
    const all = [robot, ...passengers];
    const at = (t: number, comes: object | null) => {
      frameAt(t, { robot, passengers, train: comes });
      return all.map((who) => feetRow(who));
    };
    expect(at(20, null)).toEqual([174, 174, 174, 174]);
    const due = { ...train('in', -180), timer: 0 };
    expect(at(20.5, due)).toEqual([183, 183, 183, 183]);
    expect(at(21.4, due)).toEqual([199, 199, 199, 199]);
    expect(at(22, { ...train('in', -150), timer: 3 })).toEqual([207, 207, 207, 207]);
    let rows = at(22.1, train('out', 150));
    const back = all.map(() => 0);
    for (let t = 22.15; t < 26; t += 0.05) {
      const now = at(t, null);
      now.forEach((row, i) => {
        expect(rows[i] - row).toBeLessThan(3);
        if (row > 174) back[i] = t;
      });
      rows = now;
    }
    expect(rows).toEqual([174, 174, 174, 174]);
    expect(Math.max(...back) - Math.min(...back)).toBeGreaterThan(0.3);
  });

  it('they end their talk before they go back, while all others do so at once', () => {
    const robot = { x: 90, y: 174, anim: 'idle' };
    const waits = { id: 'other', x: 120, y: 174 };
    const ryo = { id: 'student', x: 75, y: 174, anim: 'talk', state: 'talk' };
    const at = (t: number, comes: object | null) => {
      frameAt(t, { robot, passengers: [ryo, waits], train: comes });
      return [feetRow(robot), feetRow(ryo)];
    };
    at(640, train('stop'));
    expect([at(640.9, null), at(641.8, null), at(642.7, null)].flat()).toEqual(Array(6).fill(207));
    expect(feetRow(waits)).toBeLessThan(207);
    ryo.state = 'bow';
    for (let t = 643; t < 647; t += 0.5) at(t, null);
    expect(at(647, null)).toEqual([174, 174]);
  });

  it('a visiting one hides who lives here, but for the one to whom he turns', () => {
    const robot = { x: 90, y: 174, anim: 'pet', target: { kind: 'animal', id: 'fox', key: 801 } };
    const animals = [800, 801].map((key) => ({ id: 'fox', key, x: key - 720, y: null, anim: 'idle' }));
    const [resident, cat] = [
      { id: 'a', x: 60 },
      { id: 'cat', x: 110 },
    ];
    const at = (t: number, comes: object | null) => {
      frameAt(t, { robot, animals, train: comes, station: { residents: [resident], props: [cat] } });
      return [resident, cat, ...animals].map((who) => feetRow(who as never));
    };
    at(660, null);
    for (let t = 660.5; t < 663; t += 0.5) at(t, { ...train('in', -180), timer: 0 });
    const hidden = [174, 174, 174, 207];
    expect(at(663, train('stop'))).toEqual(hidden);
    robot.target = null!;
    expect([at(664, train('stop')), at(665, train('stop'))]).toEqual([hidden, hidden]);
  });

  it('nobody walks out before one that rolls, and whom it finds behind it comes out at its foot', () => {
    const late = { id: 'late', x: 60, y: 174, anim: 'idle' };
    const at = (t: number, comes: object) => {
      frameAt(t, { passengers: [late], train: comes });
      return feetRow(late);
    };
    frameAt(28, { passengers: [late], train: null });
    expect(at(28.1, { ...train('in', -100), timer: 4 })).toBe(174);
    expect(at(28.2, train('stop', 6))).toBeGreaterThan(188);
    expect(at(30, train('stop', 6))).toBe(207);
  });

  it('who runs towards one that stands walks past the rails before it, and doesn’t leap there', () => {
    const runs = { id: 'runs', x: 14, y: 174, anim: 'run' };
    const rows = Array.from({ length: 40 }, (_, i) => {
      frameAt(32 + i / 15, { passengers: [runs], train: train('stop', 36) });
      runs.x += 28 / 15;
      return feetRow(runs);
    });
    expect(rows[39]).toBe(207);
    expect(Math.max(...rows.slice(1).map((row, i) => row - rows[i]))).toBeLessThan(4);
  });

  it('who comes into the picture while one rolls in comes before the line', () => {
    const guest = { id: 'mei', x: 192, anim: 'walk' };
    const rows = [195, 189, 180].map((x, i) => {
      guest.x = x;
      const station = { matsuri: { guests: i ? [guest] : [] }, residents: [], props: [], buildings: [] };
      frameAt(35 + i / 10, { station, train: { ...train('in', -100), timer: 4 } });
      return feetRow(guest);
    });
    expect(rows).toEqual([174, 207, 207]);
  });

  it('where the picture begins with one that rolls in or out, they have crossed before it', () => {
    const waits = { id: 'waits', x: 60, y: 174, anim: 'idle' };
    const rows = ['in', 'out'].map((state, i) => {
      frameAt(40 + 5 * i, { passengers: [waits], train: { ...train(state, -100), timer: 4 } });
      return feetRow(waits);
    });
    expect(rows).toEqual([207, 207]);
  });

  it('one that passes through hides them for that moment, from taps too', () => {
    const passengers = [{ id: 'a', x: 40, y: 174 }];
    expect(frameAt(30, { scene: 'station', passengers, train: train('pass') })).toEqual([]);
    expect(tap(40, 160)).toBe('train');
  });
});

it.each([
  ['shut', 0, 10],
  ['half open', 0.5, 4],
  ['open', 1, 0],
])('doors of the local train that are %s', (_, doors, leaves) => {
  ensureEnv(quietView());
  const picture = new Surface(180, 320);
  const train = { kind: 'local', x: 6, doors } as StationTrain;
  expect(drawTrain(picture.getContext(), train, 1, quietView())).toBe(141);
  const row = picture.px.subarray((141 + 8 + 15) * 180);
  const yellow = [...row.subarray(40, 50)].filter((p) => (p & 255) > 0x80).length;
  expect(yellow).toBe(leaves);
});

it.each([
  [100, 167],
  [60, 13],
  [20, 20],
  [175, 175],
])('the robot at %i keeps out of the night lanes at %i', (x, gate) => expect(nightRobotX(x)).toBe(gate));

it('the robot at the lantern gate is whole in a narrower window, too', () => {
  tallBox(506, 900, 3, -18);
  const places = [60, 100, 166].map(nightRobotX);
  tallBox();
  expect(places).toEqual([19, 161, 161]);
});

it.each([
  ['over the head', [40, 14, 90, 140, 24, null], [70, 122]],
  ['inside the scene', [112, 14, 5, 140, 24, null], [2, 122]],
  ['below the buttons', [40, 40, 175, 50, 24, null], [138, 24]],
  ['clear of the arrows', [40, 14, 170, 200, 24, null], [126, 182]],
  ['inside a cropped strip', [40, 14, 90, 140, 101, { top: 100, bottom: 120, lines: 2 }], [70, 105]],
  ['never above it', [40, 30, 90, 140, 101, { top: 100, bottom: 120, lines: 2 }], [70, 101]],
] as const)('his bubble is %s', (_, [w, h, x, y, top, band], place) => {
  expect(placeOver(w, h, x, y, top, band)).toEqual(place);
});

it('his bubble stays in a window that is narrower than the scene', () => {
  tallBox(506, 900, 3, -17);
  const [left, right] = [10, 170].map((x) => placeOver(60, 14, x, 140, 24, null)[0]);
  tallBox();
  expect([left, right + 60]).toEqual([8, 172]);
});

it('residents, the cat and wild animals keep to the platform while no train hides them', () => {
  const residents = ['a', 'b', 'c'].map((id, i) => ({ id, x: 30 + 40 * i }));
  const cat = { id: 'cat', x: 88 };
  const animals = Array.from({ length: 12 }, (_, key) => ({ id: 'fox', key: key + 900, x: 15 * key, y: null }));
  const station = { residents, buildings: [], props: [cat] };
  for (let hour = 8; hour < 18; hour += 2) {
    findFooting(quietView({ weather: 'clear', hour, station, animals } as never), 900 + 5 * hour, 'station');
    expect([...residents, cat, ...animals].filter((one) => beforeLine(one))).toEqual([]);
  }
});

it.each([
  ['beside his vegetables', 30, 54],
  ['where he works', 90, 90],
])('he stops %s before a parked train, and nobody stands in front of him or of another', (_, x, shown) => {
  const people = [x, shown + 4, shown - 4, 120].map((at, i) => ({ id: `p${i}`, x: at, y: 174, anim: 'idle' }));
  const passerBy = { id: 'walks', x: shown, y: 174, anim: 'walk' };
  const robot = { x, y: 174, anim: 'water' };
  const dog = { id: 'dog', x: 118 };
  const station = { residents: [], buildings: [], props: [dog] };
  const train = { kind: 'own', state: 'park', x: 6 };
  const view = quietView({ robot, passengers: [...people, passerBy], train, trainState, station } as never);
  findFooting(view, 2000 + x, 'station');
  findColumns(view, 2000 + x, 'station');
  expect([shownColumn(robot), shownColumn(passerBy)]).toEqual([shown, shown]);
  const all = [shown - 7, shown + 7, ...[...people, dog].map(shownColumn)].sort((a, b) => a - b);
  for (let i = 1; i < all.length; i++) if (all[i] !== shown + 7) expect(all[i] - all[i - 1]).toBeGreaterThan(17);
  findColumns(view, 2001 + x, 'town');
  expect(shownColumn(robot)).toBe(x);
});

it('nobody stands in somebody who sits, neighbours neither, and an animal sleeps beside people', () => {
  const sits = { id: 'sits', x: 100, anim: 'sit' };
  const neighbour = { id: 'neighbour', x: 112, anim: 'idle' };
  const waits = { id: 'waits', x: 98, y: 174, anim: 'idle' };
  const fox = { id: 'fox', key: 990, x: 102, y: null, anim: 'sleep' };
  const station = { residents: [sits, neighbour], buildings: [], props: [] };
  const view = quietView({ passengers: [waits], animals: [fox], station } as never);
  findFooting(view, 3500, 'station');
  for (let t = 3500; t < 3505; t += 1 / 30) findColumns(view, t, 'station');
  expect(shownColumn(sits)).toBe(100);
  const columns = [sits, neighbour, waits, fox].map(shownColumn).sort((a, b) => a - b);
  for (let i = 1; i < columns.length; i++) expect(columns[i] - columns[i - 1]).toBeGreaterThan(17);
});

it('on the great day the visitors stand beside each other, also those on foot', () => {
  const view = quietView({ station: { fest100: true, buildings: [], residents: [], props: [] } } as never);
  for (let t = 3600; t < 3660; t += 0.5) {
    findColumns(view, t, 'station');
    const columns = strollersAt(0, 180, t)
      .map(shownColumn)
      .sort((a, b) => a - b);
    if (t > 3605) for (let i = 1; i < columns.length; i++) expect(columns[i] - columns[i - 1]).toBeGreaterThan(15);
  }
});

it('visitors of the great day who drift into each other shift, and never turn aside for a moment', () => {
  forgetFormerGame();
  const passengers = [30, 100].map((x) => ({ id: `among visitors ${x}`, x, y: 215, anim: 'idle' }));
  const station = { fest100: true, buildings: [], residents: [], props: [] };
  const view = quietView({ passengers, station } as never);
  const turns = Array.from({ length: 5 }, () => '');
  for (let t = 3600; t < 3660; t += 1 / 30) {
    findColumns(view, t, 'station');
    strollersAt(0, 180, t).forEach(({ id }, i) => {
      turns[i] += stepsTo(id) ? 'x' : '.';
    });
  }
  for (const one of turns) expect(one).not.toMatch(/\.x{1,3}\./);
});

it('as the window opens a neighbour is where the game has him, and then goes past those who sit, no farther than he must', () => {
  const stands = { id: 'stands', x: 66.5, anim: 'idle' };
  const between = { id: 'between', x: 50, anim: 'idle' };
  const sit = [31, 44.4, 58].map((x) => ({ id: `sits at ${x}`, x, anim: 'sit' }));
  const station = { residents: [stands, between, ...sit], buildings: [], props: [] };
  const columns = Array.from({ length: 150 }, (_, i) => {
    findColumns(quietView({ station } as never), 3550 + i / 30, 'station');
    return [stands, between].map(shownColumn);
  });
  expect([columns[0], columns[149]]).toEqual([
    [66.5, 48],
    [76.5, 95],
  ]);
});

it('a neighbour who once made room for the robot stands in nobody who sits down there later', () => {
  const stands = { id: 'made room', x: 114, anim: 'idle' };
  const sits = { id: 'sits down', x: 91, anim: 'sit' };
  const station = { residents: [stands], buildings: [], props: [] };
  findColumns(quietView({ robot: { x: 116, y: 174, anim: 'idle' }, station } as never), 3570, 'station');
  expect(shownColumn(stands)).toBe(91);
  station.residents.push(sits);
  for (let i = 1; i < 60; i++) findColumns(quietView({ station } as never), 3570 + i / 30, 'station');
  expect(shownColumn(stands)).toBe(109);
});

it('a neighbour is seen whole where he stops at the platform’s end, and never steps back on his way there', () => {
  const neighbour = { id: 'at the end', x: 40, anim: 'walk' };
  const view = quietView({ station: { residents: [neighbour], buildings: [], props: [] } } as never);
  const columns = Array.from({ length: 100 }, (_, i) => {
    neighbour.x = Math.max(8, 40 - 0.4 * i);
    if (neighbour.x === 8) neighbour.anim = 'idle';
    findColumns(view, 3800 + i / 30, 'station');
    return shownColumn(neighbour);
  });
  expect([columns[0], columns[99]]).toEqual([40, 14]);
  expect(columns).toEqual(columns.toSorted((a, b) => b - a));
});

it.each(['passenger', 'resident'])(
  'he and a %s to whom he talks stand beside each other, and look at each other',
  (kind) => {
    const others = [84, 66, 108, 126].map((x, i) => ({ id: `${kind} ${i}`, x, y: 174, anim: 'idle' }));
    const [listener, ...rest] = others;
    const robot = { x: 92, y: 174, dir: -1, anim: 'idle', target: null as object | null };
    const people = kind === 'passenger' ? { passengers: others } : {};
    const station = { residents: kind === 'resident' ? others : [], buildings: [], props: [] };
    const look = (t: number) => {
      findColumns(quietView({ robot, station, ...people } as never), t, 'station');
      return [robot, listener].map((who) => facesOther(who));
    };
    for (let i = 0; i < 60; i++) expect(look(3650 + i / 30)).toEqual([0, 0]);
    const before = shownColumn(listener);
    Object.assign(robot, { anim: 'talk', target: { kind, id: listener.id, x: listener.x } });
    let ways: number[] = [];
    for (let i = 0; i < 120; i++) ways = look(3652 + i / 30);
    const way = shownColumn(listener) - shownColumn(robot);
    expect([Math.abs(before - 92) > 40, Math.abs(way), ways]).toEqual([true, 25, [Math.sign(way), -Math.sign(way)]]);
    for (const one of rest) expect(Math.abs(shownColumn(one) - shownColumn(listener))).toBeGreaterThan(17);
  },
);

it('the animal that he strokes stays beside him, on its own side', () => {
  const target = { kind: 'animal', id: 'tanuki', key: 992, x: 90 };
  const robot = { x: 100, y: 174, anim: 'pet', target };
  const tanuki = { id: 'tanuki', key: 992, x: 90, y: null, anim: 'pet' };
  const waits = { id: 'waits', x: 72, y: 174, anim: 'idle' };
  findColumns(quietView({ robot, passengers: [waits], animals: [tanuki] } as never), 3700, 'station');
  expect(shownColumn(robot) - shownColumn(tanuki)).toBe(15);
});

it('a bird that takes off flies away, and not straight up', () => {
  const sparrow = { id: 'sparrow', key: 991, x: 77, y: null as number | null, anim: 'eat' };
  const view = quietView({ animals: [sparrow] } as never);
  findColumns(view, 3600, 'station');
  for (let i = 1; i < 30; i++) {
    Object.assign(sparrow, { x: 77 - i, y: 166 - i, anim: 'fly' });
    findColumns(view, 3600 + i / 30, 'station');
  }
  expect(shownColumn(sparrow)).toBe(sparrow.x);
});

it('whoever makes room for him walks there', () => {
  const robot = { x: 60, y: 174, anim: 'idle' };
  const waits = { id: 'makes room', x: 120, y: 174, anim: 'idle', dir: -1 };
  const seen = [60, 120, 120, 120].map((x, i) => {
    robot.x = x;
    const [view, t] = [quietView({ robot, passengers: [waits] }), 4000 + 0.9 * i];
    findFooting(view, t, 'station');
    findColumns(view, t, 'station');
    const anims: unknown[] = [];
    vi.mocked(drawPassenger).mockImplementation((_x, p) => void anims.push(p.anim));
    drawActors(new Surface(180, 320).getContext(), view, t, false);
    return anims[0];
  });
  expect(seen).toEqual(['idle', 'walk', 'walk', 'idle']);
});

it('whoever makes room goes to a gap that is just wide enough, and doesn’t tremble between that and the next', () => {
  const robot = { x: 95, y: 174, anim: 'idle' };
  const waits = { id: 'before the gap', x: 52, y: 174, anim: 'idle' };
  const yields = { id: 'between two gaps', x: 94, anim: 'idle' };
  const station = { residents: [yields], buildings: [], props: [] };
  const columns = Array.from({ length: 60 }, (_, i) => {
    const others = i ? { robot, passengers: [waits] } : {};
    findColumns(quietView({ ...others, station } as never), 4200 + i / 30, 'station');
    return shownColumn(yields);
  });
  expect([columns[0], columns[59]]).toEqual([94, 70]);
  expect(columns).toEqual(columns.toSorted((a, b) => b - a));
});

it('whoever made room for him never walks backwards as he leaves, nor trembles', () => {
  const robot = { x: 90, y: 174, anim: 'idle' };
  const leaves = { id: 'leaves', x: 88, anim: 'idle' };
  const station = { residents: [leaves], buildings: [], props: [] };
  const columns = Array.from({ length: 90 }, (_, i) => {
    if (i) Object.assign(leaves, { x: 88 - 0.4 * i, anim: 'walk' });
    findColumns(quietView({ robot, station } as never), 4500 + i / 30, 'station');
    return shownColumn(leaves);
  });
  expect(columns[0]).toBeLessThan(75);
  for (let i = 5; i < 90; i++) expect(columns[i]).toBeLessThan(columns[i - 5]);
  expect(columns).toEqual(columns.toSorted((a, b) => b - a));
});

it('the person of a story comes to his other side without turning round before him', () => {
  const person = { x: 150, z: 0.4, dir: -1, walks: true };
  const robot = { x: 90, y: 174, anim: 'idle' };
  const ways = Array.from({ length: 120 }, (_, i) => {
    person.x = 150 - 0.7 * i;
    findColumns(quietView({ arc13: { person }, robot } as never), 4550 + i / 30, 'station');
    return stepsTo(EPISODE);
  });
  expect(new Set(ways)).toEqual(new Set([0]));
});

it('the person of a story who follows him stops beside him, and neither walks into him nor back', () => {
  const person = { x: 130, z: 0.4, dir: -1, walks: true };
  const robot = { x: 80, y: 174, anim: 'idle' };
  const columns = Array.from({ length: 120 }, (_, i) => {
    person.x = Math.max(92, 130 - 0.73 * i);
    person.walks = person.x > 92;
    findColumns(quietView({ arc13: { person }, robot } as never), 4560 + i / 30, 'station');
    return shownColumn(person);
  });
  expect(columns[119]).toBe(105);
  expect(columns).toEqual(columns.toSorted((a, b) => b - a));
});

it('whoever makes room on the way over the line looks where he goes', () => {
  const robot = { x: 60, y: 174, anim: 'sweep' };
  const waits = { id: 'crosses', x: 120, y: 174, anim: 'idle', dir: -1 };
  const train = { kind: 'local', state: 'in', x: -170, timer: 0 };
  vi.mocked(drawPassenger).mockImplementation((_x, { x, dir }) => void seen.push([x!, dir!]));
  const seen: [x: number, dir: number][] = [];
  for (let i = 0; i < 30; i++) {
    if (i === 3) robot.x = 119;
    const [view, t] = [quietView({ robot, passengers: [waits], ...(i && { train }) } as never), 4400 + i / 30];
    findFooting(view, t, 'station');
    findColumns(view, t, 'station');
    drawActors(new Surface(180, 320).getContext(), view, t, false);
  }
  const [[from], [to, dir]] = [seen[0], seen[29]];
  expect([to > from, dir]).toEqual([true, 1]);
});

it('a bird on a wire is in nobody’s way', () => {
  const crow = { id: 'crow', key: 993, x: 100, y: 120, anim: 'idle' };
  const fox = { id: 'fox', key: 994, x: 100, y: null, anim: 'idle' };
  findColumns(quietView({ animals: [crow, fox] } as never), 4600, 'station');
  expect([crow, fox].map(shownColumn)).toEqual([100, 100]);
});

it('when a building opens, all stand beside each other and him', () => {
  const robot = { x: 90, y: 174, anim: 'wave', job: { site: 'market', kind: 'building' } };
  const cheers = { act: 'cheer', anim: 'wave', resident: true, x: 94 };
  const helpers = [
    { id: 'granny', ...cheers },
    { id: 'student', ...cheers },
    { id: 'kappa', key: 'y1', act: 'help', x: 84 },
  ];
  const friend = { id: 'tanuki', key: 'y2', x: 92, moving: false };
  const site = { id: 'market', kind: 'building', done: true, x: 80, helpers };
  const residents = [{ id: 'granny', x: 94 }];
  const station = { residents, buildings: [], props: [], sites: [site], yokaiFriends: [friend] };
  findColumns(quietView({ scene: 'station', robot, station } as never), 5000, 'station');
  const all = [robot, ...helpers, friend].map(shownColumn).sort((a, b) => a - b);
  for (let i = 1; i < all.length; i++) expect(all[i] - all[i - 1]).toBeGreaterThan(17);
  expect([shownColumn(robot), shownColumn(residents[0])]).toEqual([90, shownColumn(helpers[0])]);
});

it('nobody stands in the carter, who has stopped beside a holiday’s things', () => {
  const carter = { id: 'carter', act: 'deliver', x: 31 };
  const friend = { id: 'tanuki', key: 'y3', x: 66, moving: false };
  const site = { id: 'market', kind: 'building', x: 92, helpers: [carter], cart: { x: 33 } };
  const station = { residents: [], buildings: [], props: [], sites: [site], yokaiFriends: [friend] };
  frame.view = quietView({ scene: 'station', station, fest13: { id: 'obon', x: 27 } } as never);
  findColumns(frame.view, 5100, 'station');
  expect(shownColumn(carter)).toBe(68);
  expect(Math.abs(shownColumn(friend) - 68)).toBeGreaterThan(17);
});

it('at the platform’s end each tame yokai is seen whole, and none in another', () => {
  const friends = [4, 8, 26].map((x) => ({ id: 'tanuki', key: `at ${x}`, x, moving: false }));
  const station = { residents: [], buildings: [], props: [], yokaiFriends: friends };
  findColumns(quietView({ station } as never), 5200, 'station');
  const columns = friends.map(shownColumn).sort((a, b) => a - b);
  expect([columns[0] > 13, columns[1] - columns[0] > 21, columns[2] - columns[1] > 21]).toEqual([true, true, true]);
});

it('where there is no room for all of them, tame yokai hide each other by half at most', () => {
  const friends = [30, 18, 10, 144, 149, 17].map((x) => ({ id: 'tanuki', key: `crowded ${x}`, x, moving: false }));
  const [robot, waits] = [114, 65].map((x) => ({ id: 'waits', x, y: 219, anim: 'idle' }));
  const station = { residents: [], buildings: [], props: [], yokaiFriends: friends };
  findColumns(quietView({ robot, passengers: [waits], station } as never), 5300, 'station');
  const columns = [robot, waits, ...friends].map(shownColumn).sort((a, b) => a - b);
  const apart = columns.slice(1).map((x, i) => x - columns[i]);
  expect(Math.min(...apart)).toBeGreaterThan(10);
});

it('an animal that made room and then walked out of the picture comes back', () => {
  const cat = { id: 'cat', x: 60, anim: 'idle' };
  const passengers = [44, 62, 80].map((x) => ({ id: `at ${x}`, x, y: 174, anim: 'idle' }));
  const station = { residents: [], buildings: [], props: [cat] };
  const columns = Array.from({ length: 150 }, (_, i) => {
    Object.assign(cat, { x: Math.max(24, 60 - 0.5 * i), anim: i < 72 ? 'walk' : 'idle' });
    if (!i) cat.anim = 'idle';
    findColumns(quietView({ passengers, station } as never), 5400 + i / 30, 'station');
    return shownColumn(cat);
  });
  expect([Math.min(...columns) < 14, columns[149]]).toEqual([true, 14]);
});

it('festival guests who have gone home stay out of the picture', () => {
  const guests = ['a', 'b', 'c'].map((id) => ({ id, x: 200, anim: 'idle' }));
  const station = { residents: [], buildings: [], props: [], matsuri: { guests } };
  findColumns(quietView({ scene: 'station', station } as never), 6000, 'station');
  expect(guests.map(shownColumn)).toEqual([200, 200, 200]);
});

it('nobody stops behind the merchant’s cart', () => {
  const buyer = { id: 'buyer', x: 140, y: 174, anim: 'idle' };
  const train = { kind: 'local', state: 'park', x: 6 };
  const view = quietView({ passengers: [buyer], train, station: { residents: [], buildings: [], props: [] } } as never);
  RARE.id = 'trader';
  findFooting(view, 3000, 'station');
  findColumns(view, 3000, 'station');
  RARE.id = null;
  expect(shownColumn(buyer)).toBeLessThan(merchantColumn(view));
});

it('whoever stands before a lit door hides its light', () => {
  const door = CONFIG.LAYOUT.hutX - 1;
  vi.mocked(drawPassenger).mockImplementation((ctx) => {
    ctx.fillStyle = '#808080';
    ctx.fillRect(door - 8, 140, 16, 30);
  });
  const view = quietView({ hour: 23, passengers: [{ id: 'a', x: door, y: 174 }] });
  ensureEnv(view);
  frameClassic(view, 1, 0.03, 'station');
  const coat = buf.px[153 * buf.width + door - 7];
  for (let x = door - 6; x < door + 7; x++) expect(buf.px[153 * buf.width + x]).toBe(coat);
});

it('dragonflies dart from place to place, and never leap', () => {
  const drawn = vi.spyOn(QM.Actors!, 'drawAnimal');
  const x = new Surface(180, 320).getContext();
  let last: number[] = [];
  for (let t = 0; t < 60; t += 1 / 30) {
    drawn.mockClear();
    stBugs21(x, quietView({ hour: 12 }), t);
    const columns = drawn.mock.calls.map(([, column]) => column);
    expect(columns.length).toBe(4);
    for (const [i, from] of last.entries()) expect(Math.abs(columns[i] - from)).toBeLessThan(5);
    last = columns;
  }
});
