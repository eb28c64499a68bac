// How much the robot feels like each small task now: the state of the station and the hour, then his taste, mood, charge,
// activity and habits. Chores of later features bring their own base weight.
import type { LifeTaskId } from '../../../data/ids';
import { own } from '../../../data/lookup';
import { LIFE, LIFE_FEEL } from '../../../data/station-tasks';
import { hour } from '../../clock/time';
import { v13LifeW } from '../../holidays/chore';
import { hintIs } from '../../player/hint-now';
import { R, state } from '../../records';
import { lampsWait } from '../../station/lamps';
import { propState } from '../../station/things';
import { tyNow, wet } from '../../weather/now';
import { v12LifeW } from '../chores/planning';
import { hasSkill } from '../level/skills';
import { partFx } from '../parts/effects';

type OwnTask = Exclude<
  LifeTaskId,
  'tend' | 'harvest' | 'feedAnimals' | 'teaRes' | 'craft' | 'fprep' | 'yclean' | 'laundry' | 'ritual' | 'fest13'
>;
type Base = number | ((h: number, actId: string) => number);

const BASE: Record<OwnTask, Base> = {
  sweep: () => 0.6 + 3 * (state.station?.dirt ?? 0),
  fixB: 2.5,
  build: 2.5,
  carry: 1.2,
  // Rain does it for him.
  water: (h) => (wet() ? 0 : state.station?.watered === state.day ? 0.2 : h < 11 ? 2.2 : 1),
  feedBirds: () => (propState('bird_feeder') === 'empty' ? 0.9 : 0.25),
  feedCat: () => (propState('cat') === 'hungry' ? 1.1 : 0.1),
  petCat: 0.45,
  talkRes: 1,
  helpRes: 0.5,
  read: (h) => (h >= 17 ? 0.9 : 0.4),
  bench: 0.35,
  tea: (h) => (h >= 15 ? 0.8 : 0.3),
  climb: () => 0.12 + 0.3 * partFx('climb'),
  explore: (_, actId) => (actId === 'explore' ? 3 : 0.25),
  kick: 0.03,
  breakIt: () => (state.robot.mood < 0.1 ? 0.05 : 0.01),
  fixProp: 2.5,
  grumble: 0.05,
  lamps: () => (lampsWait() ? 3 : 0),
  photo: () => 0.1 + partFx('photo') + (hasSkill('photo') ? 0.2 : 0),
  wave: () => (R.train?.kind === 'local' ? 1.5 : 0.08),
  animal: () => (R.an.list.length ? 0.9 + 0.3 * Math.min(3, R.an.list.length) : 0),
};

const feelOf = (id: string) => own(LIFE_FEEL, id) ?? {};
const rests = (id: string) => feelOf(id).tone === 'rest';

function byTaste(taste: string | undefined): number {
  const k = state.robot.kind / 100;
  const b = state.robot.brave / 100;
  switch (taste) {
    case 'kind':
      return (1 + 2.5 * Math.max(0, k)) * (k < -0.3 ? 0.35 : 1);
    case 'strict':
      return (1 + 6 * Math.max(0, -k)) * (k > 0.1 ? 0.1 : 1);
    case 'brave':
      return (1 + 4 * Math.max(0, b)) * (b < -0.3 ? 0.3 : 1);
    case 'calm':
      return 1 + 2 * Math.max(0, -b);
    default:
      return 1;
  }
}

function byMood(id: string): number {
  const { mood, energy, kind } = state.robot;
  const { mood: likes } = feelOf(id);
  let w = 1;
  if (mood < -0.25) {
    if (rests(id)) w *= 2;
    if (kind < 0 && likes === 'cross') w *= 2.5;
  }
  if (mood > 0.4 && likes === 'glad') w *= 1.6;
  if (energy < 0.35 && rests(id)) w *= 3;
  return w;
}

function byActivity(id: string, actId: string): number {
  if (actId === 'rest') return rests(id) ? 4 : feelOf(id).tone === 'work' ? 0.3 : 1;
  if (actId === 'build') return id === 'build' ? 4 : id === 'carry' ? 2.5 : 0.5;
  return 1;
}

/** A task grows on him: up to 1.6 times after it was done 40 times. */
const habit = (id: string) => 1 + 0.6 * Math.min(1, (own(state.habits.t, id) ?? 0) / 40);

export function lifeWeight(id: string, actId: string): number {
  const task = own(LIFE, id);
  if (!task) return 0;
  const h = hour();
  const base = own(BASE, id);
  let w = task.v13 ? v13LifeW(id) : task.v12 ? v12LifeW(id) : typeof base === 'function' ? base(h, actId) : (base ?? 0);
  if (!(w > 0)) return 0;
  if (tyNow()) w *= rests(id) ? 5 : 0.1;
  w *= byTaste(task.taste) * byMood(id) * byActivity(id, actId) * habit(id);
  if ((id === 'bench' || id === 'tea') && hintIs('rest')) w *= 2;
  if (h < 11 && (id === 'sweep' || id === 'water')) w *= 1.4;
  return id === R.life0 ? w * 0.35 : w;
}
