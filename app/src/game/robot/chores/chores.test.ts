import { beforeEach, expect, it } from 'vitest';
import type { StationView } from '../../../core/records/view';
import { R, state } from '../../records';
import { resUpdate } from '../../residents/at-the-station';
import type { LifeTask } from '../../runtime';
import { chance, minuteAt, playedGame } from '../../testing';
import { robotUpdate } from '../body/update';
import { bedStage, bedsSync } from './beds';
import { v12LifeDone } from './doing';
import { festPrep } from './occasions';
import { pantryDay } from './pantry';
import { v12LifeW, v12Task, v12Where } from './planning';
import { v12Props } from './props';

const done = (id: string, more: Partial<LifeTask> = {}) =>
  v12LifeDone({ id, x: 0, tgt: null, anim: 'sit', hold: null, dur: 10, stage: 'do', t: 0, ...more });
const build = (...ids: string[]) => {
  for (const id of ids) state.station!.b[id] = { st: 'done', p: 1 };
};
const at = (day: number, hour: number) => {
  state.day = day;
  state.gt = minuteAt(day, hour);
};

beforeEach(() => {
  playedGame(10, 9);
  R.an.list.length = R.resL.length = 0;
  build('garden');
});

it('plants, waters and reaps: watering wins a day', () => {
  chance(0);
  expect(v12LifeW('tend')).toBe(2.2);
  done('tend');
  const [bed] = bedsSync();
  bed.crop = 'shiso';
  expect([bedStage(bed), v12LifeW('tend'), v12LifeW('harvest')]).toEqual(['sprout', 0.08, 0]);
  at(11, 9);
  expect([bedStage(bed), v12LifeW('harvest')]).toEqual(['ripe', 3]);
  done('harvest');
  expect([bed.crop, state.v12.pantry.veg, state.v12.wk?.harvest, state.v12.log.f.harvest]).toEqual([
    null,
    2,
    2,
    'shiso',
  ]);
  done('tend');
  bed.crop = 'tea';
  at(12, 9);
  done('tend');
  at(13, 9);
  expect(bedStage(bed)).not.toBe('ripe');
  at(14, 9);
  expect(bedStage(bed)).toBe('ripe');
});

it('feeds the stand first, then sells what is too much', () => {
  build('ramen_stand');
  Object.assign(state.v12.pantry, { veg: 13, tea: 14 });
  const { coins } = state;
  pantryDay();
  expect([state.v12.pantry, state.coins - coins]).toEqual([{ veg: 10, tea: 10 }, 8]);
  state.station!.residents = [{ id: 'granny', job: 'none', day: 1 } as never];
  at(12, 5);
  pantryDay();
  expect([state.v12.pantry.veg, state.journal[0].key]).toEqual([7, 'j12.gift']);
});

it.each([
  ['tea', 7, 'sit', 'cup', 66],
  ['sunset', 18, 'sit', null, 170],
  ['patrol', 22, 'lantern', 'lantern', null],
])('keeps the ritual %s once a day', (rit, hour, anim, hold, x) => {
  build('tea_house');
  at(10, hour);
  // A robot who likes it so much that the day's draw can't say no.
  Object.assign(state.robot, rit === 'tea' ? { kind: 80 } : rit === 'sunset' ? { lvl: 12, brave: 0 } : { brave: 80 });
  expect(v12LifeW('ritual')).toBe(6);
  const place = v12Where('ritual')!;
  if (x) expect(place.x).toBe(x);
  const task: LifeTask = { id: 'ritual', anim: 'sit', hold: 'cup', dur: 20, stage: 'do', t: 0, ...place };
  v12Task(task);
  expect(task).toMatchObject({ rit, anim, hold });
  done('ritual', task);
  expect([v12LifeW('ritual'), state.v12.log.f]).toEqual([0, { [rit]: 1 }]);
  at(11, hour);
  expect(v12LifeW('ritual')).toBe(6);
});

it('tires of what he has done today', () => {
  expect([v12LifeW('feedAnimals'), v12LifeW('craft'), v12LifeW('laundry')]).toEqual([0.6, 0.9, 1.1]);
  chance(0);
  for (const id of ['feedAnimals', 'feedAnimals', 'craft', 'craft', 'craft', 'laundry']) done(id);
  expect([v12LifeW('feedAnimals'), v12LifeW('craft'), v12LifeW('laundry')]).toEqual([0.05, 0.1, 0]);
  expect(state.v12.craft.n).toBe(2);
  state.v8.damage = [1, 2].map((x) => ({ id: 'bucket', kind: 'tipped', x }));
  expect(v12LifeW('yclean')).toBe(1.6);
  done('yclean');
  expect([v12LifeW('yclean'), state.v8.damage.length]).toEqual([0, 1]);
});

it('shows the chores in the things of the station', () => {
  done('tend');
  R.life = { id: 'laundry', stage: 'do' } as LifeTask;
  const props = ['festival_prep', 'veg_bed', 'feeder', 'laundry'].map((id) => ({ id, state: 'ok' }));
  const view = { props } as StationView;
  v12Props(view);
  expect(view.props.map(({ id, state: now }) => [id, now])).toEqual([
    ['veg_bed', 'grow'],
    ['feeder', 'empty'],
    ['laundry', 'hung'],
  ]);
  expect(view.props[0].beds?.[0]).toMatchObject({ wet: true });
  const prepares = (day: number) => {
    at(day, 12);
    return festPrep();
  };
  expect([10, 96, 97, 99, 100].filter(prepares)).toEqual([97, 99]);
});

it('has tea with a neighbour, who comes to the table', () => {
  build('tea_house');
  state.station!.residents = [{ id: 'granny', job: 'none', day: 1 } as never];
  Object.assign(R, { scene: 'station', train: null, deedT: 99, t: 0 });
  state.act = { id: 'station', t0: state.gt, dur: 60, data: {} };
  resUpdate(0.1);
  const [guest] = R.resL;
  Object.assign(guest, { x: 120, z: 0.9 });
  Object.assign(R.robot, { x: 90, z: 0.5, mode: 'idle' });
  const task: LifeTask = { id: 'teaRes', anim: 'sit', hold: 'cup', dur: 20, stage: 'go', t: 0, ...v12Where('teaRes')! };
  v12Task(task);
  R.life = task;
  const seated: string[] = [];
  for (let t = 0; t < 60 && R.life === task; t += 0.1) {
    R.t += 0.1;
    robotUpdate(0.1);
    resUpdate(0.1);
    if (guest.anim === 'sit')
      seated.push(`${Math.round(guest.x)} ${guest.dir} ${Math.round(R.robot.x)} ${R.robot.dir}`);
  }
  expect(seated.length).toBeGreaterThan(50);
  expect(seated.at(-1)).toMatch(/^5[345] 1 6[4567] -1$/);
  expect(state.v12.log.f.res).toBe('granny');
});
