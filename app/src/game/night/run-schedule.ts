// The night run: once or twice a week the robot takes passengers to one of the near towns in the evening and comes home after
// dark, for double pay. On which days, and its start. What meets him on the way home is in run-stop.ts.
import { hash, rnd, rng } from '../../core/chance';
import type { Activity, WardState } from '../../core/records/state';
import { V8 } from '../../data/wards';
import { sellValue } from '../economy/prices';
import { firstTime } from '../intro/first-events';
import { R, state } from '../records';
import { robotName } from '../robot/name';
import { notify, toast } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { startRide } from '../trips/departure';
import { townOpen } from '../trips/open-places';
import { tyBlocks } from '../weather/now';

const { from, tier, perWeek, h: hours, towns } = V8.run;
const WEEK = 7;
/** Never on two days in a row. */
const APART = 2;

function drawDays(block: number): number[] {
  const next = rng(hash(`run8:${block}:${state.created}`));
  const wanted = next() < 0.5 ? perWeek[0] : perWeek[1];
  const days: number[] = [];
  for (let tries = 0; tries < 20 && days.length < wanted; tries++) {
    const day = block * WEEK + 1 + Math.floor(next() * WEEK);
    if (days.every((other) => Math.abs(other - day) >= APART)) days.push(day);
  }
  return days.sort((a, b) => a - b);
}

/** The run days of this week: the same whenever they are asked for. */
export function runSchedule(): NonNullable<WardState['run']> {
  const v8 = state.v8;
  const blk = Math.floor((state.day - 1) / WEEK);
  if (v8.run?.blk !== blk) v8.run = { blk, days: drawDays(blk) };
  return v8.run;
}

export const runToday = () => state.day >= from && state.train.tier >= tier && runSchedule().days.includes(state.day);

function bestTown(): string | null {
  let best: string | null = null;
  let most = Number.NEGATIVE_INFINITY;
  for (const id of towns) {
    if (!townOpen(id)) continue;
    const score = sellValue(id) + rnd() * 8 - (state.lastTown === id ? 6 : 0);
    if (score <= most) continue;
    best = id;
    most = score;
  }
  return best;
}

function depart(id: string): Activity {
  state.today!.run = 'go';
  state.v8.runs++;
  const a = startRide('station', id);
  const name = robotName();
  const town = K(`town.${id}`);
  journal('j.runGo', { town, name }, '🌙', 'trip', { run: true, town: id });
  toast('toast.runGo', { name, town }, '🌙');
  notify('trip', 'run', { name, town });
  firstTime('first_nightrun');
  return a;
}

/** The ride of tonight's run, if this is its hour. */
export function v8Run(h: number): Activity | null {
  const { station, today, ob } = state;
  if (!station || ob.step !== 'done' || !today || today.run || today.nightDone) return null;
  if (!R.v8f?.run && (h < hours[0] || !runToday())) return null;
  if (h >= hours[1] || tyBlocks(h)) {
    today.run = 'missed';
    return null;
  }
  const id = bestTown();
  return id ? depart(id) : null;
}
