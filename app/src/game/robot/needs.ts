// The robot's inner life in numbers: his charge, his mood and what it moves towards, and his character's two axes.
// Trust and the memories it brings back are in memories.ts.
import { CONFIG } from '../../core/config';
import type { Activity } from '../../core/records/state';
import { own } from '../../data/lookup';
import { TOWNS } from '../../data/towns';
import { WEATHER } from '../../data/weather';
import { stDone, stFxSum } from '../buildings/buildings';
import { phase } from '../clock/time';
import { hintIs } from '../player/hint-now';
import { state } from '../records';
import { clamp } from '../shared/maths';
import { comfort } from '../train/comfort';
import { upFx } from '../train/effects';
import { wet } from '../weather/now';
import { partFx } from './parts/effects';

const { BAL } = CONFIG;
const KICK_KEPT_PER_MINUTE = 0.995;
/** The comfort that leaves the mood as it is. */
const USUAL_COMFORT = 0.3;
const WORK = new Set(['gather', 'chores', 'fix', 'garden', 'build', 'craft', 'repairTrain']);

/** What a game minute of an activity does to his charge. */
function charge(act: Activity | null): number {
  const id = act?.id ?? 'idle';
  if (id === 'sleep' || id === 'vigil') return BAL.energySleep;
  if (id === 'rest') return BAL.energyRest * (1 + stFxSum('rest') + partFx('rest'));
  if (id === 'town' && own(TOWNS, act?.town)?.rest) return BAL.energyRest;
  return -(WORK.has(id) ? BAL.energyWork : BAL.energyAwake);
}

function weatherMood(): number {
  const weather = state.today?.weather ?? 'clear';
  return wet(weather) && state.robot.brave > 30 ? 0.05 : (WEATHER.MOOD[weather] ?? 0);
}

function homeMood(): number {
  const { station, robot } = state;
  if (!station) return 0;
  const dry = wet() && stDone('roof') && robot.brave <= 30 ? 0.12 : 0;
  const parts = partFx('mood') + (phase() === 'night' ? partFx('nightMood') : 0);
  return Math.min(0.15, stFxSum('mood')) - station.dirt * 0.08 + dry + parts;
}

/** Where his mood drifts to. */
export function moodTarget(): number {
  const { robot, train, trust } = state;
  const sum =
    0.1 +
    weatherMood() +
    upFx('mood') +
    (robot.energy - 0.5) * 0.6 +
    (train.condition - 0.55) * 0.5 +
    (train.clean - 0.5) * 0.2 +
    (trust - 30) / 160 +
    (comfort() - USUAL_COMFORT) * 0.3 +
    robot.kick +
    (hintIs('rest') ? 0.1 : 0) +
    homeMood();
  return clamp(sum, -1, 1);
}

/** One slice of at most a game minute. */
export function needsTick(step: number, act: Activity | null): void {
  const { robot } = state;
  robot.energy = clamp(robot.energy + charge(act) * step, 0, 1);
  robot.kick *= KICK_KEPT_PER_MINUTE ** step;
  robot.mood = clamp(robot.mood + (moodTarget() - robot.mood) * Math.min(1, BAL.moodRate * step), -1, 1);
}
