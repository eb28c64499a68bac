// What the robot may think about now, with how much each topic presses, and the names that his thoughts mention.
import type { JournalValues } from '../../../core/records/state';
import { FEST, SFOOD } from '../../../data/holidays';
import { own } from '../../../data/lookup';
import { LIFE_FEEL, type TaskTopic } from '../../../data/station-tasks';
import { season } from '../../clock/season';
import { hour, phase } from '../../clock/time';
import { n20Ctx } from '../../night/watch/view';
import { R, state } from '../../records';
import { RD } from '../../ride/record';
import { pick } from '../../shared/maths';
import { T } from '../../shared/texts';
import { placeOf } from '../../trips/places';
import { soundTown } from '../../view/sound';
import { tyNow } from '../../weather/now';
import { growStage, soul } from '../character/character';
import { robotName } from '../name';

type Weighted = [topic: string, weight: number];

const STORY_SEC = 90;
const EARLY = 6;
const LATE = 16;

export const brightHours = () => hour() >= EARLY && hour() < LATE;
export const inTunnel = () => R.scene === 'ride' && RD.tun;

const TASK_TOPICS: Record<TaskTopic, number> = { work: 2.5, rest: 2.5, cat: 3, res: 2.5, garden: 3 };

/** Whether a topic of the weather still fits the sky; every other topic does. */
export function wxCtxOk(topic: string): boolean {
  const wx = state.today?.weather ?? 'clear';
  switch (topic) {
    case 'rain':
      return (wx === 'rain' || wx === 'heavy_rain') && !tyNow();
    case 'snow':
    case 'fog':
      return wx === topic;
    case 'storm':
      return wx === 'storm' || tyNow();
    case 'clear':
      return (wx === 'clear' || wx === 'cloudy') && !tyNow();
    default:
      return true;
  }
}

/** The first that fits, as he sees it. */
function sky(): Weighted {
  const wx = state.today?.weather ?? 'clear';
  if (wx === 'rain' || wx === 'heavy_rain') return ['rain', 1.6];
  if (wx === 'snow') return ['snow', 1.8];
  if (wx === 'fog') return ['fog', 1.4];
  if (wx === 'storm' || tyNow()) return ['storm', 1.8];
  return ['clear', (wx === 'clear' || wx === 'cloudy') && brightHours() ? 0.5 : 0];
}

function timeOfDay(): string {
  const now = phase();
  if (now === 'night' || hour() >= 21) return 'night';
  return now === 'morning' || now === 'evening' ? now : 'day';
}

const quests = () => state.v12.q.act.length > 0;

function onTheWay(): Weighted[] {
  return [
    ['ride', 3],
    ['tunnel', inTunnel() ? 4 : 0],
  ];
}

function inTown(): Weighted[] {
  return [
    ['town', 3],
    ['quest', quests() ? 1.2 : 0],
    ['food', 0.6],
    ['vil', placeOf(state.act?.town)?.vil ? 4 : 0],
  ];
}

function atHome(): Weighted[] {
  const list: Weighted[] = [[timeOfDay(), 1.4]];
  for (const topic of own(LIFE_FEEL, R.life?.id)?.topics ?? []) list.push([topic, TASK_TOPICS[topic]]);
  list.push(
    ['res', state.station?.residents.length ? 0.4 : 0],
    ['home', !state.today?.trips && hour() > 15 ? 0.6 : 0],
    ['pax', R.t - R.v12.paxT < STORY_SEC ? 2.5 : 0],
    ['fest', state.today?.fest13 ? 2.5 : 0],
    ['lonely', state.v12.miss >= 2 ? 0.6 : 0],
  );
  return list;
}

const mealTime = (h: number) => (h > 11 && h < 13.5) || (h > 18 && h < 20);

function always(): Weighted[] {
  return [
    ['fav', 0.6],
    ['food', mealTime(hour()) ? 1 : 0.25],
    ['grow', growStage() ? 0.35 : 0],
    ['sfood', 0.5],
    ['quest', quests() && R.scene !== 'town' ? 0.35 : 0],
  ];
}

/** His watch and his sleep at the station have thoughts of their own. */
const onWatch = () => R.scene === 'station' && (state.act?.id === 'vigil' || state.act?.id === 'sleep');

export function autoCtx(): Weighted[] {
  if (onWatch()) return n20Ctx();
  if (state.act?.id === 'sleep' || R.robot.anim === 'sleep') return [['night', 1]];
  const here = R.scene === 'ride' ? onTheWay() : R.scene === 'town' ? inTown() : atHome();
  return [...here, sky(), ...always()].filter(([, weight]) => weight > 0);
}

/** Names of the moment for the words of any thought. */
export function thVars(): JournalValues {
  const { thing, food, place } = soul();
  const { act, today, day, station } = state;
  const neighbour = pick(station?.residents ?? []);
  const fest = today?.fest13;
  const festFood = own(FEST, fest)?.food;
  const ofSeason = pick(own(SFOOD, season()) ?? SFOOD.spring);
  return {
    name: robotName(),
    fav: T(`v12.thing.${thing}`),
    food: T(`v12.food.${food}`),
    place: T(`v12.place.${place}`),
    town: T(`town.${soundTown()}`),
    who: T(neighbour ? `p.${neighbour.id}.name` : 'v12.giver.granny'),
    day,
    sfood: T(`v13.sfood.${ofSeason}`),
    fest: fest ? T(`v13.fest.${fest}`) : '',
    ffood: festFood ? T(`v13.food.${festFood}`) : '',
    vil: act?.id === 'town' && act.town ? T(`town.${act.town}`) : '',
  };
}
