// How much the robot feels like each of his chores now, where it is done, and the shape that a ritual takes.
import { CONFIG } from '../../../core/config';
import type { Target } from '../../../core/records/view';
import { own } from '../../../data/lookup';
import { SOUL } from '../../../data/soul';
import { PROP_Z } from '../../../data/station-scene';
import { stDone } from '../../buildings/buildings';
import { hour } from '../../clock/time';
import { R, state } from '../../records';
import { isHome } from '../../residents/at-home';
import type { LifeTask } from '../../runtime';
import { pick, rint } from '../../shared/maths';
import { bX, doneBuildings, propOn, propX } from '../../station/things';
import { soul } from '../character/character';
import { bedStage, bedsSync, wateredToday } from './beds';
import { festPrep, ritualNow } from './occasions';

const { craftDay } = CONFIG.V12;
const FEEDINGS = 2;
/** He sits down on this side of the tea table. */
const SEAT = 6;

const today = ({ d, n }: { d: number; n: number }) => (d === state.day ? n : 0);

function tending(h: number): number {
  const beds = bedsSync();
  if (!beds.length) return 0;
  if (beds.some((bed) => !bed.crop)) return 2.2;
  const thirsty = beds.some((bed) => bedStage(bed) !== 'ripe' && !wateredToday(bed));
  return thirsty ? (h < 11 ? 2 : 1) : 0.08;
}

function teaWithNeighbour(h: number): number {
  if (!state.station?.residents.length || !stDone('tea_house')) return 0;
  return (h >= 14 && h < 17.5 ? 1.6 : 0.3) * (state.v12.pantry.tea > 0 ? 1.3 : 1);
}

/** It is remembered until its place has been found. */
function ritual(): number {
  R.v12rit = ritualNow();
  return R.v12rit ? 6 : 0;
}

const WEIGHT = new Map<string, (h: number) => number>([
  ['tend', tending],
  ['harvest', () => (bedsSync().some((bed) => bedStage(bed) === 'ripe') ? 3 : 0)],
  ['feedAnimals', () => (today(state.v12.fed) >= FEEDINGS ? 0.05 : R.an.list.length ? 1.4 : 0.6)],
  ['teaRes', teaWithNeighbour],
  ['craft', () => (today(state.v12.craft) >= craftDay ? 0.1 : 0.9)],
  ['fprep', () => (festPrep() ? 2 : 0)],
  ['yclean', () => (state.v8.damage.length > 1 ? 1.6 : 0)],
  ['laundry', (h) => (h >= 7 && h < 11 && state.v12.laundryD !== state.day ? 1.1 : 0)],
  ['ritual', ritual],
]);

/** How much he feels like a chore now. */
export const v12LifeW = (id: string): number => WEIGHT.get(id)?.(hour()) ?? 0;

interface Place {
  x: number;
  tgt: Target | null;
}

function atTable(): Place {
  const x = propX('tea_table');
  return { x: x + SEAT, tgt: { kind: 'prop', id: 'tea_table', x } };
}

function morningTea(): Place {
  return stDone('tea_house') ? atTable() : { x: own(SOUL.FAV_PLACE_X, soul().place) ?? 80, tgt: null };
}

function patrol(): Place {
  const id = pick(doneBuildings()) ?? 'platform';
  const x = bX(id);
  return { x: x + rint(-6, 6), tgt: { kind: 'building', id, x } };
}

export function ritualPlace(): Place | null {
  switch (R.v12rit) {
    case 'sunset':
      return { x: 170, tgt: { kind: 'view', id: 'sunset', x: 178, z: 0.05 } };
    case 'tea':
      return morningTea();
    case 'patrol':
      return patrol();
    default:
      return null;
  }
}

function mischief(): Place | null {
  const mark = state.v8.damage.at(-1);
  if (!mark) return null;
  const { x } = mark;
  return { x: x + rint(-4, 4), tgt: { kind: 'spot', id: 'damage', x } };
}

function withNeighbour(): Place | null {
  const guest = propOn('tea_table') && pick(R.resL.filter(isHome));
  return guest ? { x: atTable().x, tgt: { kind: 'resident', id: guest.id, x: guest.x } } : null;
}

/** null: impossible now. The other chores are done at their props: undefined. */
export function v12Where(id: string): Place | null | undefined {
  if (id === 'ritual') return ritualPlace();
  if (id === 'yclean') return mischief();
  return id === 'teaRes' ? withNeighbour() : undefined;
}

/** Only rituals and tea in company differ from their usual shape. */
export function v12Task(task: LifeTask): void {
  if (task.id === 'teaRes') task.z = PROP_Z.tea_table;
  if (task.id !== 'ritual') return;
  const rit = R.v12rit ?? 'tea';
  task.rit = rit;
  if (rit === 'sunset') Object.assign(task, { anim: 'sit', hold: null, dur: rint(20, 30), z: 0.05 });
  else if (rit === 'patrol') Object.assign(task, { anim: 'lantern', hold: 'lantern', dur: rint(12, 18) });
  else Object.assign(task, { anim: 'sit', hold: 'cup' });
}
