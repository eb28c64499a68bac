import { afterEach, describe, expect, it, vi } from 'vitest';
import { Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { findColumns, shownColumn } from '../../shared/figures/columns';
import { feetRow, findFooting } from '../../shared/figures/footing';
import { drawPassenger } from '../../shared/figures/people';
import { mapX, WM } from '../../shared/metrics';
import { tallBranch } from '../../shared/station/branch';
import { propDraw } from '../../shared/station/living-props';
import { repairsOf } from '../../shared/station/repairs';
import { s16Tall } from '../../shared/station/sites/passes';
import { Wx } from '../../surface';
import { quietView } from '../../testing';
import { PROPF0 } from '../../traces';
import { drawFound } from '../figures/pickups';
import { stationStill } from '../static';
import { atWork } from './at-work';
import { ensureStation } from './layer';
import { debrisBefore, lifeBefore, tallLife } from './life';
import { celebration, specialDays } from './special-days';
import { findPanes, tallVillage } from './village';

vi.mock('../../shared/figures/people', { spy: true });
vi.mock('../../shared/station/living-props', { spy: true });

const building = (id: string, state: string, p = 1) => ({ id, state, p });
const viewOf = (more: object) => quietView({ t: 1, scene: 'station', ...more });
const paintStation = (more: object) => ensureStation(viewOf(more));
const station = (...buildings: object[]) => ({ buildings, props: [], residents: [], cosy: [] });

describe('the still picture', () => {
  it('is painted anew only when something in it changes', () => {
    const fresh = paintStation({});
    expect(fresh.key).toBe('autumn|000||rv-1');
    const { version } = fresh.c;
    paintStation({ season: 'autumn', hour: 20, weather: 'rain' });
    expect(fresh.c.version).toBe(version);
    const keys = [
      { season: 'winter' },
      { repairs: { lantern: true, bench: false, roof: true } },
      { home: Object.assign(['home_cat'], { home_sakura: false, home_cat: true }) },
      { station: station(building('ticket_office', 'build', 0.1)) },
      { station: station(building('ticket_office', 'build', 0.5)) },
      { station: station(building('ticket_office', 'done')) },
    ].map((more) => paintStation(more).key);
    expect(keys.slice(0, 3)).toEqual(['winter|000||rv-1', 'autumn|101||rv-1', 'autumn|000|cat|rv-1']);
    expect(new Set(keys).size).toBe(6);
    expect(fresh.c.version).toBeGreaterThan(version);
  });

  it('shows the house whole only once the ticket office is done', () => {
    const roof = (...buildings: object[]) =>
      paintStation({ station: station(...buildings) }).c.px.slice(110 * 180, 120 * 180);
    const done = roof(building('ticket_office', 'done'));
    expect(roof()).toEqual(roof(building('ticket_office', 'ruin')));
    expect(roof()).not.toEqual(done);
    expect(roof(building('ticket_office', 'build'))).not.toEqual(done);
  });
});

it('has the koi pond on its lawn, and the observatory over the roofs', () => {
  const seen = (id: string, state: string) =>
    paintStation({ station: station({ ...building(id, state), special: true }) }).c.px.slice(276 * 180);
  expect(seen('koi_pond', 'done')).not.toEqual(seen('koi_pond', 'ruin'));
  const sky = (state: string) => {
    const picture = new Surface(180, 320);
    const observatory = { ...building('observatory', state), special: true };
    tallVillage(picture.getContext(), viewOf({ station: station(observatory) }));
    return picture.px.subarray(0, 90 * 180).some(Boolean);
  };
  expect([sky('ruin'), sky('done')]).toEqual([false, true]);
});

describe('the village', () => {
  const paintVillage = (...buildings: object[]) => {
    const picture = new Surface(180, 320);
    tallVillage(picture.getContext(), viewOf({ station: station(...buildings) }));
    return picture;
  };

  it('has its back row on the hill only of what is finished', () => {
    const rows = (state: string) => paintVillage(building('workshop', state)).px.slice(0, 119 * 180);
    expect(rows('build')).toEqual(rows('ruin'));
    expect(rows('done')).not.toEqual(rows('ruin'));
  });

  it('lights no window behind another wall', () => {
    const picture = paintVillage(building('house4', 'done'));
    const lit = () => findPanes(picture).px.filter((p) => p !== 0).length;
    expect(lit()).toBeGreaterThan(0);
    picture.px.fill(0xff000000);
    expect(lit()).toBe(0);
  });
});

it('shows all that is rebuilt, and what grows in the beds', () => {
  const seen = (buildings: object[], props: object[] = []) =>
    stationStill(viewOf({ station: { ...station(...buildings), props } }), 'night').px.slice();
  const [ruins, hidden] = [seen([]), [] as string[]];
  const ids = ['platform', 'roof', 'workshop', 'lamp_row', 'tea_house', 'water_tower', 'house1', 'waiting_room'];
  for (const id of [...ids, 'shrine', 'ramen_stand', 'ticket_office', 'bathhouse', 'market', 'house3', 'house4']) {
    if (seen([building(id, 'done')]).every((pixel, i) => pixel === ruins[i])) hidden.push(id);
  }
  expect(hidden).toEqual([]);
  const bed = (stage: string) => seen([], [{ id: 'veg_bed', beds: [{ crop: 'kabu', stage }] }]);
  expect(bed('ripe')).not.toEqual(bed('seed'));
});

it('shows what the robot has found, before a train that is parked over it', () => {
  const found = [{ id: 'onigiri', x: 90, z: 0.3, place: 'station', t: 0 }];
  const seen = (before: boolean, train: object | null) => {
    const picture = new Surface(180, 320);
    const view = viewOf({ found, train, trainState: { cars: ['loco', 'passenger'] } });
    findFooting(view, 1, 'station');
    drawFound(picture.getContext(), view, 1, before ? 'before' : 'behind');
    return picture.px.some(Boolean);
  };
  const parked = { kind: 'own', x: 36, doors: 0, state: 'park' };
  expect([seen(false, null), seen(true, null)]).toEqual([true, false]);
  expect([seen(false, parked), seen(true, parked)]).toEqual([false, true]);
});

it('takes repairs from the buildings where there are any', () => {
  const repairs = { lantern: true, bench: true, roof: true };
  expect(repairsOf({ repairs })).toEqual(repairs);
  expect(repairsOf({ repairs, station: station() as unknown as View['station'] })).toEqual({
    lantern: false,
    bench: false,
    roof: false,
  });
  const raised = station(building('lamp_row', 'build'), building('waiting_room', 'build'), building('roof', 'done'));
  expect(repairsOf({ station: raised as unknown as View['station'] })).toEqual({
    lantern: true,
    bench: false,
    roof: true,
  });
});

it('shows the day’s holiday and what he has kept where no train hides them', () => {
  let t = 100;
  const painted = (more: object, garden = {}) => {
    t += 10;
    const picture = new Surface(180, 320);
    const view = viewOf({ t, station: { ...station(), ...more }, garden });
    for (const paint of [celebration, specialDays]) paint(picture.getContext(), view, t);
    const rows = picture.px.findIndex(Boolean) / 180;
    return picture.px.some(Boolean) && (rows > 240 ? 'garden' : 'before the line');
  };
  expect(painted({})).toBe(false);
  expect(painted({ fest13: 'omisoka' })).toBe('before the line');
  expect(painted({ cosy: ['kadomatsu'] })).toBe('before the line');
  expect(painted({ rareDecor: ['daruma'], gifts13: ['tea_tin'] })).toBe('garden');
  expect(painted({ rareDecor: ['daruma'] }, { active: true })).toBe(false);
});

describe('what stands there for a while', () => {
  const parked = { kind: 'own', state: 'park', x: 36, doors: 0 };
  const rows = [{ time: '8:30', to: 'market', note: 'pax', kind: 'dep', done: false }];
  const robot = { x: 34, y: 172, dir: 1, anim: 'water', target: { kind: 'prop', id: 'veg_bed', x: 30 } };
  const bed = { id: 'veg_bed', x: 30, state: 'ripe', beds: [{ crop: 'daikon', stage: 'ripe', wet: false }] };
  const withBed = { ...station(), props: [bed] };
  const atCrate = { ...robot, x: 60, target: { kind: 'prop', id: 'crate', x: 50 } };
  const resting = { ...robot, x: 81, anim: 'rest', target: null };
  const atTea = { ...robot, x: 81, anim: 'sit', holding: 'cup', target: { kind: 'building', id: 'tea_house', x: 81 } };
  const withCrate = { ...station(), props: [{ id: 'crate', x: 50, state: 'ok' }] };
  const inCompany = { ...atTea, x: 66, target: { kind: 'resident', id: 'mei', x: 54 } };
  const withTable = { ...station(), props: [{ id: 'tea_table', x: 60, state: 'set' }] };

  it.each([
    ['the departure board, which looks over the train', [true, false], { board: { visible: true, rows } }],
    ['no board after its hours', [false, false], { board: { visible: false, rows } }],
    ['the bed that he waters', [true, true], { robot, station: withBed }],
    ['no bed when he is elsewhere', [false, false], { robot: { ...robot, x: 120 }, station: withBed }],
    ['the crate of the platform only before a train', [false, true], { robot: atCrate, station: withCrate }],
    ['a bench to rest on only before a train', [false, true], { robot: resting, station: station() }],
    ['the tea table only before a train', [false, true], { robot: atTea, station: station() }],
    ['the tea table that he shares with a neighbour', [true, true], { robot: inCompany, station: withTable }],
  ])('%s: behind the line, but before a parked train', (_, there, more) => {
    const shows = (train: object | null, before: boolean, t: number) => {
      const view = viewOf({ t, train, trainState: { cars: ['loco', 'passenger'], upgrades: [] }, ...more });
      const layer = new Surface(180, 320);
      findFooting(view, t, 'station');
      for (const later of [0, 1]) {
        atWork(before ? new Surface(180, 320).getContext() : layer.getContext(), view, t + later, 'behind');
        for (const side of ['before', 'nearest'] as const)
          if (before) atWork(layer.getContext(), view, t + later, side);
      }
      return layer.px.some((p) => p !== 0);
    };
    expect([shows(null, false, 10), shows(parked, true, 100)]).toEqual(there);
  });

  it('the tea table stands under him where he is moved aside', () => {
    const him = { ...atTea, x: 40 };
    const view = viewOf({ t: 200, train: parked, robot: him, station: station() });
    const layer = new Surface(180, 320);
    findFooting(view, 200, 'station');
    findColumns(view, 200, 'station');
    atWork(layer.getContext(), view, 200, 'behind');
    atWork(layer.getContext(), view, 201, 'behind');
    atWork(layer.getContext(), view, 201, 'before');
    const seat = feetRow(him) - 8;
    const at = Math.round(shownColumn(him));
    expect(at).toBeGreaterThan(50);
    expect(layer.px[seat * 180 + at]).not.toBe(0);
  });

  /** The first column of what stands there, one second after the other. */
  const seen = (steps: object[], goal: number, there: object, from: number) =>
    steps.map((step, i) => {
      const t = from + i;
      const view = viewOf({ t, train: parked, robot: { ...robot, goal, ...step }, station: there });
      const layer = new Surface(180, 320);
      findFooting(view, t, 'station');
      findColumns(view, t, 'station');
      for (const side of ['behind', 'before', 'nearest'] as const) atWork(layer.getContext(), view, t, side);
      return Math.min(...[...layer.px.keys()].filter((at) => layer.px[at]).map((at) => at % 180));
    });

  it('the bed stays where it is while he comes to it, and while he waves at a train', () => {
    const steps = [
      { x: 50, anim: 'walk' },
      { x: 42, anim: 'walk' },
      { x: 34, anim: 'water' },
      { x: 34, anim: 'wave', target: null },
    ];
    const at = seen(steps, 34, { ...withBed, fest13: 'obon' }, 300);
    expect(at.slice(1)).toEqual([at[1], at[1], at[1]]);
    expect(at[1]).toBeLessThan(60);
  });

  it('the bench stands where he will sit on it', () => {
    const target = { kind: 'prop', id: 'bench', x: 80 };
    const steps = [100, 95, 88, 81].map((x) => ({ x, anim: x > 81 ? 'walk' : 'read', target }));
    const there = { ...station(), props: [{ id: 'bench', x: 80, state: 'ok' }] };
    const at = seen(steps, 81, there, 400);
    expect(at.slice(1)).toEqual([at[3], at[3], at[3]]);
  });
});

describe('life on the platform', () => {
  afterEach(() => {
    vi.mocked(propDraw).mockReset();
    vi.mocked(drawPassenger).mockReset();
  });
  const live = (more: object) => tallLife({} as never, viewOf({ station: { ...station(), ...more } }), 1, 0.03);

  it('stands at its tall places, and the strip keeps its own', () => {
    const floor = PROPF0.y;
    const strip = { ...WM };
    const seen: number[] = [];
    vi.mocked(propDraw).mockImplementation((_x, prop) => {
      seen.push(mapX(prop.x), PROPF0.y!);
      throw new Error('no paint');
    });
    expect(() => live({ props: [{ id: 'crate', x: 148 }] })).toThrow('no paint');
    expect(seen).toEqual([148, 172]);
    expect([WM, PROPF0.y]).toEqual([strip, floor]);
  });

  it('shows before a parked train who lives there, who comes with a story, and what a storm has left', () => {
    const rows: unknown[] = [];
    vi.mocked(drawPassenger).mockImplementation((_x, { id, y }) => void rows.push([id, y! > 190]));
    const [mei, ken] = [
      { id: 'mei', x: 90, anim: 'sit' },
      { id: 'ken', x: 12 },
    ];
    const person = { x: 100, z: 0.5, dir: 1, walks: false };
    const view = viewOf({
      train: { kind: 'own', state: 'park', x: 36 },
      trainState: { cars: ['loco', 'passenger'], upgrades: [] },
      station: { ...station(), residents: [mei, ken], debris: 1 },
      arc13: { arc: 'aoi', at: 'station', look: null, anim: 'listen', t: 0.5, person },
    });
    const layer = new Surface(180, 320);
    const x = layer.getContext();
    findFooting(view, 200, 'station');
    tallLife(x, view, 1, 0.03);
    lifeBefore(x, view, 1, 'before');
    lifeBefore(x, view, 1, 'nearest');
    expect(rows).toEqual([
      ['ken', false],
      ['mei', true],
    ]);
    expect(feetRow(person)).toBeGreaterThan(190);
    layer.px.fill(0);
    debrisBefore(x, view);
    expect(layer.px.findIndex((p) => p !== 0)).toBeGreaterThan(180 * 184);
    findFooting(viewOf({}), 300, 'station');
  });

  it('draws a neighbour once in every frame who lends a hand at a building site, and has him walk there and back', () => {
    const mei = { id: 'mei', x: 60, z: 0.84, anim: 'idle' };
    const seen: { y: number; anim: string }[] = [];
    vi.mocked(drawPassenger).mockImplementation((_x, { y, anim }) => void seen.push({ y: y!, anim: anim! }));
    const site = { kind: 'building', id: 'tea_house', x: 100, z: 0.84, piles: [] };
    const frames = Array.from({ length: 240 }, (_, i) => {
      const t = 300 + i / 30;
      const helpers = i > 5 && i < 120 ? [{ ...mei, resident: true, act: 'watch' }] : [];
      const view = viewOf({ t, station: { ...station(), residents: [mei], sites: [{ ...site, helpers }] } });
      seen.length = 0;
      findFooting(view, t, 'station');
      findColumns(view, t, 'station');
      tallLife(Wx, view, t, 1 / 30);
      s16Tall(Wx, view, t, 1 / 30);
      for (const side of ['before', 'nearest'] as const) lifeBefore(Wx, view, t, side);
      expect(seen.length).toBe(1);
      return seen[0];
    });
    const steps = frames.slice(1).map(({ y }, i) => Math.abs(y - frames[i].y));
    expect(Math.max(...steps)).toBeLessThan(3);
    expect([0, 30, 110, 150, 239].map((i) => frames[i].anim)).toEqual(['idle', 'walk', 'idle', 'walk', 'idle']);
    expect([frames[110].y, frames[239].y]).toEqual([211, frames[0].y]);
  });
});

it('shows the branch line before the main line, and how far it is laid', () => {
  const painted = (branch: object | null) => {
    const surface = new Surface(180, 320);
    tallBranch(surface.getContext(), viewOf({ station: { ...station(), branch } }));
    const rails = surface.px.reduce((n, pixel, i) => n + (pixel !== 0 && i >= 199 * 180 ? 1 : 0), 0);
    return { any: surface.px.some((pixel) => pixel !== 0), rails };
  };
  expect(painted(null).any).toBe(false);
  const [begun, half, done] = [
    painted({ st: 'build', p: 0 }),
    painted({ st: 'build', p: 0.5 }),
    painted({ st: 'done' }),
  ];
  expect(begun.rails).toBeGreaterThan(0);
  expect(half.rails).toBeGreaterThan(begun.rails);
  expect(done.rails).toBeGreaterThan(half.rails);
});
