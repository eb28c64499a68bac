import { beforeEach, describe, expect, it, vi } from 'vitest';
import { type Ctx, Surface } from '../../../art/surface';
import { QM } from '../../../core/qm';
import type { StationTrain, View } from '../../../core/records/view';
import { VISITOR_LENGTH } from '../../../data/station-scene';
import type { LastDraw, PutDown } from '../../../robot/api';
import { ensureEnv } from '../../light/env';
import { setMode } from '../../page/fit';
import { paint } from '../../paint';
import { buf, enterWide, leaveWide, W, Wx, wc } from '../../surface';
import { CAM, frame, robotDraw, TRW } from '../../traces';
import { clearHits, depthSet, fxMap, HITS, hitCount, mapX, WIDE, WM } from '../metrics';
import { ownStopW, SLAY, stationLayout, wLay } from '../station/layout';
import { placeResidents, RESIDENTS } from '../station/residents';
import { WSL } from '../station/still-layers';
import { e22Draw, onTheSteps } from '../trains/boarding';
import { drawOwnTrain } from '../trains/own';
import { wTrain } from '../trains/station';
import { wActors } from './actors';
import { drawPassenger } from './people';
import { drawRobot } from './robot';
import { roofY, sheltered } from './roofs';
import { shownAt } from './shown-at';
import '../../../actors/index';
import '../../../robot/index';
import { ownLayout } from '../trains/layout';
import { drawLoads, trackLoads } from './robot-loads';
import { lastSeen, smoothWay, stillComes } from './robot-way';
import { findRoom } from './room';

const RAIL = 66;
const robot = { x: 90, y: 174, z: 0.5, dir: 1, anim: 'idle', mood: 0, target: null, ent: 0 };
const passenger = { id: 'granny', x: 90, y: 174, z: 0.5, tz: 0.5, dir: 1, anim: 'idle', state: 'wait', ent: 0 };
const local = { kind: 'local', x: 6, state: 'stop', doors: 1 };

function viewOf(more: object): View {
  const rest = { season: 'autumn', hour: 12, scene: 'station', weather: 'clear', t: 0 };
  const view = { ...rest, passengers: [], robot: null, trainState: {}, station: null, ...more };
  return structuredClone(view) as unknown as View;
}

/** One frame's figures; answers what can be tapped, farthest first. */
function draw(view: View, t = 1): string[] {
  ensureEnv(view);
  frame.view = view;
  clearHits();
  paint(wTrain, Wx, view, t, RAIL);
  paint(e22Draw, Wx, view, t, RAIL, true);
  paint(wActors, Wx, view, t);
  return HITS.slice(0, hitCount).map(({ kind, id }) => `${kind} ${id}`);
}

beforeEach(() => {
  Object.assign(WIDE, { iw: 640, ih: 100 });
  enterWide(stationLayout(viewOf({})).ww, 100);
  Object.assign(WM, { sc: 'station', ax0: SLAY.pc0, aw: 273, f0: 75, f1: 89, ty0: 164, ty1: 186 });
  depthSet(89, 75);
  frame.scene = 'station';
  CAM.ready = true;
  return leaveWide;
});

it.each([
  [undefined, ['passenger', 'loco'], 106],
  [['passenger', 'passenger'], ['passenger', 'passenger', 'loco'], 164],
  [['passenger', 'loco', 'cargo'], ['cargo', 'passenger', 'loco'], 164],
])('a train of %s runs with its locomotive in front', (cars, order, len) => {
  const layout = ownLayout({ cars });
  expect(layout.list.map(({ kind }) => kind)).toEqual(order);
  expect(layout.len).toBe(len);
});

describe('trains', () => {
  const runs: [string, Partial<StationTrain>, [StationTrain['state'], number, number][]][] = [
    [
      'his own',
      { kind: 'own' },
      [
        ['in', -126, 36],
        ['stop', 36, 36],
        ['out', 36, 190],
      ],
    ],
    [
      'a local',
      { kind: 'local' },
      [
        ['in', -180, 6],
        ['stop', 6, 6],
        ['out', 6, 190],
      ],
    ],
    ['a passing', { kind: 'local' }, [['pass', -180, 190]]],
    [
      'the yokai',
      { kind: 'yokai' },
      [
        ['in', -180, 6],
        ['stop', 6, 6],
        ['out', 6, 190],
      ],
    ],
  ];
  it.each(runs)('%s train comes from beyond one edge and leaves beyond the other', (_, kind, way) => {
    const places: number[] = [];
    for (const [state, from, to] of way) {
      for (let x = from; x <= to; x++) {
        draw(viewOf({ train: { ...kind, state, x, doors: 0 } }));
        places.push(TRW.x);
      }
    }
    expect(places[0] + TRW.len).toBeLessThan(0);
    expect(places.at(-1)).toBeGreaterThan(W);
    const steps = places.slice(1).map((x, i) => x - places[i]);
    expect(Math.min(...steps)).toBeGreaterThanOrEqual(0);
    expect(Math.max(...steps)).toBeLessThan(8);
  });

  it.each(['local', 'yokai'])('a %s train that stops is as long as in the full window', (kind) => {
    draw(viewOf({ train: { ...local, kind } }));
    expect(TRW.len).toBe(VISITOR_LENGTH);
  });

  it('his parked train stands in its place at the platform, wherever the game has it', () => {
    draw(viewOf({ train: { kind: 'own', state: 'park', x: 12, doors: 0 } }));
    expect(TRW.x).toBe(ownStopW(106));
  });

  it('at home his train is lit by the dark alone, not by the hour as on the way', () => {
    const warmPixels = (interiorLight: number) => {
      buf.px.fill(0);
      draw(viewOf({ train: { kind: 'own', state: 'park', x: 12, doors: 0 }, trainState: { interiorLight } }));
      return buf.px.filter((p) => (p & 255) > 220 && ((p >> 16) & 255) < 190).length;
    };
    expect(warmPixels(0.8)).toBe(warmPixels(0));
  });

  it.each([0, 2, undefined])('vines grow on a train of tier %s, not in the air above it', (tier) => {
    const tops = (vines: number) => {
      const picture = new Surface(106, 50);
      drawOwnTrain(picture.getContext(), { tier, vines } as never, 0, 48, { wf: 0, lit: false, t: 0 });
      return [10, 30, 80, 90].map((x) => Math.floor(picture.px.findIndex((p, i) => p > 0 && i % 106 === x) / 106));
    };
    const bare = tops(0);
    for (const [i, row] of tops(1).entries()) expect(bare[i] - row).toBeLessThan(3);
  });

  it('his train bears its destination next to the engine, also with its tail out of the picture', () => {
    const { scene, view } = frame;
    Object.assign(frame, { scene: 'town', view: viewOf({ town: { id: 'kyoto' } }) });
    const BLUE_EDGE = 0xff6a3a2a;
    const plateAt = (x0: number) => {
      const picture = new Surface(200, 50);
      const cars = ['loco', 'passenger', 'passenger'];
      drawOwnTrain(picture.getContext(), { cars } as never, x0, 48, { wf: 0, lit: false, t: 0 });
      return (picture.px.indexOf(BLUE_EDGE) % 200) - x0;
    };
    const places = [plateAt(0), plateAt(-60)];
    frame.scene = 'station';
    places.push(plateAt(0));
    Object.assign(frame, { scene, view });
    expect(places[0]).toBeGreaterThan(58);
    // The names of his home and of the town are as long as each other.
    expect(places).toEqual(Array(3).fill(places[0]));
  });

  it('as soon as he sets off his train names the place where it goes', () => {
    const { scene, view } = frame;
    const trainIn = (where: string, more: object) => {
      Object.assign(frame, { scene: where, view: viewOf(more) });
      const picture = new Surface(110, 50);
      drawOwnTrain(picture.getContext(), {}, 0, 48, { wf: 0, lit: false, t: 0 });
      return picture.px;
    };
    const [home, leaves, there] = [
      trainIn('station', {}),
      trainIn('station', { ride: { to: 'kyoto' } }),
      trainIn('town', { town: { id: 'kyoto' } }),
    ];
    Object.assign(frame, { scene, view });
    expect(leaves).toEqual(there);
    expect(leaves).not.toEqual(home);
  });

  it.each([
    ['washed', { clean: 0.2 }, { clean: 1 }],
    ['fitted with something', { upgrades: [] }, { upgrades: ['mural'] }],
  ])('%s in the player’s sight it changes little by little, else at once', (_, before, after) => {
    // Below the windows nobody moves.
    const wallAt = (t: number, train: object) => {
      const picture = new Surface(106, 50);
      drawOwnTrain(picture.getContext(), train as never, 0, 48, { wf: 0, lit: false, t });
      return picture.px.slice(30 * 106, 35 * 106);
    };
    const done = wallAt(500, after);
    const leftAt = (t: number, train: object) =>
      wallAt(t, train).reduce((sum, p, i) => sum + Math.abs((p & 255) - (done[i] & 255)), 0);
    const all = leftAt(600, before);
    const shares = Array.from({ length: 9 }, (_, i) => Math.round((8 * leftAt(600.5 + i / 2, after)) / all));
    expect(shares).toEqual([8, 7, 6, 5, 4, 3, 2, 1, 0]);
    expect(leftAt(700, before)).toBe(all);
  });

  it('a local train runs with its doors shut', () => {
    const doorAt = (doors: number) => {
      draw(viewOf({ train: { ...local, doors } }));
      return buf.px[(RAIL - 22) * W + TRW.x + 36] & 255;
    };
    expect(doorAt(0)).toBeGreaterThan(150);
    expect(doorAt(1)).toBeLessThan(60);
  });

  it('riders keep their window while the train drives off', () => {
    const view = viewOf({ train: { ...local, in22: [{ id: 'granny', x: 85 }] } });
    const pictureOf = () => {
      buf.px.fill(0);
      draw(view);
      return buf.px.slice();
    };
    const seatAt = (x: number, state: StationTrain['state']) => {
      Object.assign(view.train!, { x, state });
      const taken = pictureOf();
      const riders = view.train!.in22!.splice(0);
      const empty = pictureOf();
      view.train!.in22!.push(...riders);
      return (taken.findIndex((p, i) => p !== empty[i]) % W) - TRW.x;
    };
    const seat = seatAt(6, 'stop');
    expect(seat).toBeGreaterThan(0);
    expect(seatAt(40, 'out')).toBe(seat);
  });
});

describe('figures', () => {
  it('stand before those behind them, and nobody before the robot where he stops', () => {
    const x = 120;
    const passengers = [
      { ...passenger, x, id: 'student', z: 0.1 },
      { ...passenger, x },
    ];
    const order = (anim: string) => draw(viewOf({ robot: { ...robot, x, anim }, passengers })).join();
    expect(order('walk')).toBe('passenger granny,robot robot,passenger student');
    expect(order('idle')).toBe('passenger student,passenger granny,robot robot');
  });

  it('who lives at the station stands among the others', () => {
    const residents = [0.8, 0.1].map((z, i) => ({ id: `neighbour ${i}`, x: 60, z, dir: 1, anim: 'idle' }));
    const view = viewOf({ passengers: [passenger], station: { buildings: [], props: [], residents } });
    placeResidents(view, 1);
    expect(draw(view)).toEqual(['resident neighbour 0', 'passenger granny', 'resident neighbour 1']);
    RESIDENTS.length = 0;
  });

  it('walk to the door of a train from where they stood to make room, and step in from there', () => {
    const passengers = ['first', 'second'].map((id) => ({ ...passenger, id, x: 60 }));
    const view = viewOf({ train: local, passengers, pickups: [] });
    const column = (t: number) => {
      draw(view, t);
      return HITS.slice(0, hitCount).find(({ id }) => id === 'second')!.x;
    };
    findRoom(view);
    const stood = column(700);
    expect(Math.abs(stood + 9 - mapX(60))).toBeGreaterThan(5);
    Object.assign(view.passengers[1], { state: 'leave', brd: 85 });
    const way = Array.from({ length: 45 }, (_, i) => {
      Object.assign(view.passengers[1], { x: Math.min(85, 60 + 0.6 * i), ent: i < 44 ? 0 : 0.01 });
      return Math.abs(column(700 + (i + 1) / 30) + 9 - mapX(85));
    });
    const steps = way.slice(1).map((now, i) => Math.abs(way[i] - now));
    expect([Math.max(...steps) < 4, way[43] < 1]).toEqual([true, true]);
  });

  it('are seen once while they step through a door', () => {
    for (const ent of [0.1, 0.5, 0.9]) {
      const boarding = { ...passenger, state: 'leave', ent, brd: 85 };
      expect(draw(viewOf({ train: local, passengers: [boarding] }))).toEqual(['train local', 'passenger granny']);
    }
  });

  it('get in behind the name that hangs over the platform, and nobody leaps through a bench before the door', () => {
    const view = viewOf({ train: local, passengers: [{ ...passenger, state: 'leave', ent: 0.1, brd: 85 }] });
    draw(view);
    const BENCH = 0xff336699;
    /** How much of him is seen before what is as high as he is. */
    const seen = (ent: number) => {
      view.passengers[0].ent = ent;
      wc.px.fill(BENCH);
      onTheSteps(Wx, view, 1);
      const { data } = Wx.getImageData(0, 0, W, 100);
      return data.reduce((sum, value, i) => sum + Math.abs(value - [0x99, 0x66, 0x33, 0xff][i % 4]), 0);
    };
    const way = Array.from({ length: 34 }, (_, i) => seen((i + 1) / 34));
    const leaps = way.slice(1).map((now, i) => Math.abs(now - way[i]) / way[0]);
    expect([Math.max(...leaps) < 0.3, way[33] / way[0] < 0.05]).toEqual([true, true]);

    const c = new Surface(W, 100);
    c.getContext().fillRect(0, 0, W, wLay().plat);
    WSL.props = { c, t: null, tk: '' };
    const behindName = seen(0.45);
    delete WSL.props;
    expect([behindName, seen(0.45) > 0]).toEqual([0, true]);
  });

  it.each([0.1, 0.5, 0.9])('the robot answers taps on his way into the cab, at %f of it', (ent) => {
    const train = { kind: 'own', state: 'stop', x: 36, doors: 1 };
    expect(draw(viewOf({ train, robot: { ...robot, x: 118, ent } }))).toEqual(['train own', 'robot robot']);
  });

  it('change nothing in the view but their rows, the doors and when a rider sat down', () => {
    const train = { ...local, in22: [{ id: 'student', x: 45 }] };
    const acting = { ...robot, target: { kind: 'passenger', x: 60 }, look: { kind: 'bird', x: 20, y: 90 } };
    const view = viewOf({ train, robot: acting, passengers: [{ ...passenger }], pickups: [] });
    const before = JSON.parse(JSON.stringify(view));
    draw(view);
    const after = JSON.parse(JSON.stringify(view, (key, v) => (['wy', 'dxs', 'rt'].includes(key) ? undefined : v)));
    expect(after).toEqual(before);
  });

  it('leave no lamp behind when the robot boards with his lantern', () => {
    const train = { kind: 'own', state: 'stop', x: 36, doors: 1 };
    draw(viewOf({ train, hour: 22, robot: { ...robot, x: 118, ent: 0.3, holding: 'lantern' } }));
    expect(robotDraw.lamp).toBe(null);
  });
});

it.each([
  [100, true],
  [60, false],
])('in a world %i rows high the robot climbs the canopy only if he is seen there', (ih, up) => {
  WIDE.ih = ih;
  const { x, g } = stationLayout(viewOf({})).items.find(({ id }) => id === 'roof')!;
  const row = roofY(x + 20, 0);
  expect(row).toBeGreaterThan(20);
  expect(row < g).toBe(up);
});

it('nobody opens an umbrella between two canopies', () => {
  frame.view = viewOf({});
  const roofs = stationLayout(frame.view).items.filter(({ id }) => id === 'roof');
  const [from, to] = [roofs[0].x + 3, roofs.at(-1)!.x + roofs.at(-1)!.w - 3];
  const columns = Array.from({ length: to - from }, (_, i) => from + i);
  expect([roofs.length > 1, columns.filter((x) => !sheltered(x)), sheltered(from - 4)]).toEqual([true, [], false]);
});

it.each(['bow', 'wave'])('in the rain people %s under their umbrellas', (greeting) => {
  frame.view = viewOf({ weather: 'rain' });
  const draw = (anim: string, t: number) => {
    const picture = new Surface(40, 60);
    drawPassenger(picture.getContext(), { id: `wet ${greeting}`, look: 'student', x: 20, y: 55, anim }, t);
    return picture.px;
  };
  /** Nothing of a person without one is so high. */
  const canopy = (px: Uint32Array) => px.slice(0, 40 * 33).some((pixel) => pixel !== 0);
  const seconds = Array.from({ length: 30 }, (_, i) => 20 + i / 10);
  const pictures = seconds.map((t) => draw(t > 21 && t < 22 ? greeting : 'idle', t));
  expect(pictures.every(canopy)).toBe(true);
  expect(pictures[15]).not.toEqual(draw('idle', 21.5));
  frame.view = viewOf({});
  expect(canopy(draw(greeting, 40))).toBe(false);
});

it('a leap of the robot is walked off, unless it leads somewhere else', () => {
  frame.view = viewOf({});
  smoothWay(100, 80, 10);
  // His trip has begun, and he goes to his train.
  frame.view = viewOf({ ride: { to: 'market' }, t: 10.3 });
  expect(smoothWay(130, 80, 10.1)).toMatchObject({ gait: 'walk', dir: 1 });
  // Only the last picture counts.
  expect(stillComes()).toBe(false);
  expect(smoothWay(130, 80, 10.3).x).toBeLessThan(130);
  expect(stillComes()).toBe(true);
  expect(smoothWay(130, 80, 10.9)).toMatchObject({ gait: null, x: 130 });
  // The game has him walk on meanwhile: he doesn't go faster for it.
  const [before, after] = [10.95, 11].map((at, i) => smoothWay(170 + 2 * i, 80, at).x);
  expect(after - before).toBeCloseTo(40 * 0.05);
  expect(smoothWay(1130, 80, 11.05)).toMatchObject({ gait: null, x: 1130 });
  WM.sc = 'fields';
  expect(smoothWay(1000, 80, 11.1)).toMatchObject({ gait: null, x: 1000 });
  // The player has changed to the other window, or its size.
  enterWide(W, 300);
  expect(smoothWay(950, 280, 11.2)).toMatchObject({ gait: null, x: 950, y: 280 });
  // And back from it before he has gone far.
  CAM.ready = false;
  expect(smoothWay(900, 280, 11.3)).toMatchObject({ gait: null, x: 900 });
});

it('on a scaffold’s ladder he goes up evenly from the row on which he stood', () => {
  frame.view = viewOf({ robot });
  smoothWay(140, 84, 25);
  frame.view = viewOf({ robot: { ...robot, anim: 'walk', job: { high: 0.1 } } });
  const rows = Array.from({ length: 15 }, (_, i) => smoothWay(140, Math.max(66, 79 - 1.3 * i), 25 + (i + 1) / 30).y);
  const steps = rows.map((y, i) => (rows[i - 1] ?? 84) - y);
  expect([rows[14], Math.max(...steps) < 1.6]).toEqual([66, true]);
});

it('while he puts one thing away and takes up the next, before he sets out, he stays where he was seen', () => {
  const { Robot } = QM;
  const left = { n: 1, left: 0.4 };
  QM.Robot = { ...Robot, rooted: () => left } as typeof Robot;
  frame.view = viewOf({ robot: { ...robot, anim: 'walk' } });
  smoothWay(100, 80, 20);
  const seen = [20.1, 20.2, 20.3].map((t) => ({ ...smoothWay(130, 80, t) }));
  left.left = 0;
  const after = smoothWay(130, 80, 20.4).x;
  QM.Robot = Robot;
  expect(seen.map(({ x, gait }) => [x, gait])).toEqual(Array(3).fill([100, null]));
  expect(after).toBeGreaterThan(100);
});

it('sent on to where he is seen already, he strolls on and never turns back', () => {
  frame.view = viewOf({ robot });
  smoothWay(140, 80, 30);
  frame.view = viewOf({ robot: { ...robot, anim: 'walk' } });
  let last = 140;
  for (let i = 0; i < 60; i++) {
    const { x, dir } = smoothWay(100 + 2 * i, 80, 30.03 + i / 30, { x: 218, seen: 218, hurries: false });
    expect([x >= last, dir < 0, lastSeen(30.05 + i / 30)]).toEqual([true, false, x]);
    last = x;
  }
  expect(last).toBe(218);
});

it('the robot is seen all the while that he walks off a leap', () => {
  const at = (x: number, t: number) => {
    Wx.clearRect(0, 0, W, 100);
    draw(viewOf({ robot: { ...robot, x } }), t);
    const { data } = Wx.getImageData(Math.round(robotDraw.fx!) - 8, 50, 16, 40);
    return data.some((v) => v > 0);
  };
  expect([at(60, 20), at(140, 20.1), at(140, 20.5), at(140, 21)]).toEqual([true, true, true, true]);
});

it('a burst at the robot comes where the strip shows him', () => {
  setMode('wide');
  draw(viewOf({ robot: { ...robot, target: { kind: 'train' }, x: 60 } }), 30);
  robotDraw.fx! += 70;
  expect(fxMap(...shownAt(63, 154))[0]).toBeCloseTo(robotDraw.fx! + (3 / 180) * WM.aw);
  expect(shownAt(100, 154)).toEqual([100, 154]);
  // And one in the garden, past the platform's end.
  expect(fxMap(...shownAt(90, 248))[0]).toBeCloseTo(SLAY.anchors.garden!);
  // In the cab of his train.
  Object.assign(robotDraw, { fx: null, x: 200 });
  expect(fxMap(...shownAt(60, 154))[0]).toBeCloseTo(212);
  setMode('tall');
});

it('what he puts down stays there in stacks until he lifts it again', () => {
  const sp = { c: buf, w: 8, h: 6 };
  const put = { sp, item: 'crate', s: 1, x: 50, y: 60, gx: 54 } as unknown as PutDown;
  const saw = (t: number, more: Partial<LastDraw>) => trackLoads({ put: null, lift: null, ...more } as LastDraw, t);
  const shown: number[] = [];
  const ctx = { globalAlpha: 1, drawImage: (_: unknown, _x: number, y: number) => shown.push(y) };
  const lying = (t: number) => {
    shown.length = 0;
    drawLoads(ctx as never, t);
    return shown.length;
  };
  lying(0);
  for (const t of [0.1, 0.6]) {
    saw(t, { put });
    saw(t + 0.1, {});
  }
  expect(lying(1)).toBe(2);
  expect(shown).toEqual([60, 56]);
  for (const t of [2, 2.03, 2.06]) saw(t, { lift: 55 });
  expect(lying(2.1)).toBe(1);
  for (let t = 3; t < 75; t++) lying(t);
  expect([lying(75.5), lying(77)]).toEqual([1, 0]);
});

it('a rig that fails in the middle of a figure shifts nothing: a plain sprite stands in its place', () => {
  const complain = vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const stumble = (x: Ctx) => {
    x.save();
    x.translate(60, 0);
    x.globalAlpha = 0.1;
    throw new Error('no rig');
  };
  const { Robot, Actors } = QM;
  Object.assign(QM, { Robot: { draw: stumble }, Actors: { drawPerson: stumble } });
  for (const paintOne of [
    (x: Ctx) => drawPassenger(x, { id: 'granny', x: 40, y: 50 }, 1),
    (x: Ctx) => drawRobot(x, { x: 40, y: 50 }, 1),
  ]) {
    const picture = new Surface(120, 60);
    paintOne(picture.getContext());
    const columns = [...picture.px].flatMap((p, i) => (p >>> 24 === 255 ? [i % 120] : []));
    expect(Math.min(...columns)).toBeGreaterThan(27);
    expect(Math.max(...columns)).toBeLessThan(53);
  }
  Object.assign(QM, { Robot, Actors });
  expect(complain).toHaveBeenCalledTimes(2);
  complain.mockRestore();
});
