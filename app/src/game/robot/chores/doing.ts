// What the robot's chores do as they begin and when they are done.
import { rnd } from '../../../core/chance';
import { CONFIG } from '../../../core/config';
import { own } from '../../../data/lookup';
import { QUESTS } from '../../../data/quests';
import type { EmoteId, RitualId } from '../../../data/soul';
import { PROP_Z } from '../../../data/station-scene';
import type { ThoughtTopic } from '../../../data/thoughts';
import type { BurstId } from '../../../render/api';
import { fact } from '../../diary/facts';
import { wk } from '../../diary/week';
import { held, resIcon } from '../../economy/costs';
import { R, state } from '../../records';
import { friend } from '../../residents/friendship';
import type { LifeTask } from '../../runtime';
import { float, fx } from '../../shared/calls';
import { propX } from '../../station/things';
import { kick } from '../kick';
import { partFx } from '../parts/effects';
import { v12Push, withoutPause } from '../thoughts/express';
import { bedStage, bedsSync, plant, reap, water } from './beds';

const { craftDay, craftP } = CONFIG.V12;
/** The guest sits on the far side of the table, and stays a little longer. */
const GUEST = { x: -6, longer: 4 };

const burst = (kind: BurstId, up = 0) => fx(kind, R.robot.x, R.robot.y - up);
const overHead = (text: string) => float(text, R.robot.x, R.robot.y - 26);

function charge(n: number): void {
  state.robot.energy = Math.min(1, state.robot.energy + n);
}
function drinkTea(): void {
  const { pantry } = state.v12;
  if (pantry.tea > 0) pantry.tea--;
}
/** One more of today's. */
function countToday(what: 'fed' | 'craft'): number {
  const v12 = state.v12;
  if (v12[what].d !== state.day) v12[what] = { d: state.day, n: 0 };
  return ++v12[what].n;
}

const RITUAL_THOUGHT: Record<RitualId, [topic: ThoughtTopic, emote: EmoteId]> = {
  tea: ['morning', 'tea'],
  sunset: ['evening', 'sunset'],
  patrol: ['night', 'hum'],
};

function beginRitual(task: LifeTask): void {
  v12Push(...RITUAL_THOUGHT[task.rit ?? 'tea'], null, 2);
  withoutPause();
}

function invite({ tgt, dur }: LifeTask): void {
  const guest = tgt?.kind === 'resident' && R.resL.find(({ id }) => id === tgt.id);
  if (!guest) return;
  guest.tx = propX('tea_table') + GUEST.x;
  guest.tz = PROP_Z.tea_table;
  guest.sit = true;
  guest.t = dur + GUEST.longer;
}

/** A chore begins. */
export function v12LifeStart(task: LifeTask): void {
  if (task.id === 'ritual') beginRitual(task);
  else if (task.id === 'teaRes') invite(task);
  else if ((task.id === 'tend' || task.id === 'harvest') && rnd() < 0.3) v12Push('garden');
}

function tend(): void {
  for (const bed of bedsSync()) {
    if (!bed.crop) plant(bed);
    water(bed);
  }
  burst('leaf');
  kick(0.02);
}

function harvest(): void {
  const bed = bedsSync().find((one) => bedStage(one) === 'ripe');
  if (!bed?.crop) return;
  const { crop } = bed;
  const n = reap(bed);
  fact('harvest', crop);
  overHead(`+${n} ${own(QUESTS.CROP_ICON, crop) ?? '🥬'}`);
  kick(0.06);
}

function teaInCompany({ tgt }: LifeTask): void {
  if (tgt?.kind === 'resident' && typeof tgt.id === 'string') {
    friend(tgt.id, true);
    fact('res', tgt.id);
  }
  drinkTea();
  charge(0.04);
  kick(0.05);
}

function craft(): void {
  const { craft: made } = state.v12;
  burst('spark');
  if (made.d === state.day && made.n >= craftDay) return;
  if (rnd() >= craftP * (1 + partFx('repair'))) return;
  countToday('craft');
  state.res.part = held('part') + 1;
  overHead(`+1 ${resIcon('part')}`);
}

function ritual({ rit = 'tea' }: LifeTask): void {
  state.v12.rit[rit] = state.day;
  fact(rit);
  if (rit === 'tea') {
    drinkTea();
    wk('tea');
    charge(0.05);
  } else if (rit === 'sunset') wk('sunsets');
  kick(0.06);
}

const DONE = new Map<string, (task: LifeTask) => void>([
  ['tend', tend],
  ['harvest', harvest],
  ['teaRes', teaInCompany],
  ['craft', craft],
  ['ritual', ritual],
  [
    'feedAnimals',
    () => {
      countToday('fed');
      kick(0.04);
      burst('leaf');
    },
  ],
  [
    'fprep',
    () => {
      kick(0.03);
      burst('firefly', 14);
    },
  ],
  [
    'yclean',
    () => {
      const { damage } = state.v8;
      if (damage.length > 1) damage.pop();
      burst('dust');
      kick(0.03);
    },
  ],
  [
    'laundry',
    () => {
      state.v12.laundryD = state.day;
      kick(0.02);
    },
  ],
]);

/** A chore is done. */
export const v12LifeDone = (task: LifeTask): void => DONE.get(task.id)?.(task);
