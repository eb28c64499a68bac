// Console operations on the home station: its buildings, its weather, the state of the train, and how the robot spends his
// time there.
import type { WeatherId } from '../../core/records/state';
import { STB_ORDER } from '../../data/buildings';
import { WEATHER } from '../../data/weather';
import { freeHomes, stB, stDone, stLevel, stRepairsSync } from '../buildings/buildings';
import { stNext } from '../buildings/choice';
import { stFinish } from '../buildings/growth';
import { hour } from '../clock/time';
import { robotGarden } from '../garden/robot-raking';
import { R, state } from '../records';
import { resUpdate } from '../residents/at-the-station';
import { stCandidates } from '../residents/candidates';
import { stJobs, stMoveIn } from '../residents/moving-in';
import { robotUpdate } from '../robot/body/update';
import { clamp } from '../shared/maths';
import { catUpdate } from '../station/cat';
import { wxTick } from '../weather/minute';
import { wxPlan } from '../weather/plan';
import { addChanges, addTools, settled, stage } from './console';

/** Finishes buildings in their order until the station has reached the level; all of them without one. */
function buildUpTo(n = Number.POSITIVE_INFINITY): number {
  settled();
  const station = state.station!;
  for (const id of STB_ORDER) {
    // Asked before each building, so a level already reached builds nothing. With the default of
    // infinity it never stops the loop.
    if (stLevel() >= n) break;
    const site = stB(id);
    if (!site || site.st === 'done') continue;
    Object.assign(site, { st: 'done', p: 1, day: state.day });
    if (station.cur === id) station.cur = null;
  }
  // The level is stored before repairs and jobs are brought into line with the new buildings.
  station.lvl = stLevel();
  stRepairsSync();
  stJobs();
  return station.lvl;
}

function stInstant(): string | null {
  settled();
  const station = state.station!;
  const id = station.cur ?? stNext() ?? null;
  if (!id) return null;
  // When nothing is under way, the chosen building becomes the current site first, so that
  // stFinish meets it as it would a regular one.
  if (!station.cur) {
    Object.assign(stB(id), { st: 'build', p: 0 });
    station.cur = id;
  }
  stFinish(id);
  return id;
}

const HOUSES = ['house1', 'house2', 'house3', 'house4'];
const NEIGHBOURS = ['granny', 'foxlady', 'traveler', 'student', 'salaryman'];

/** Somebody moves in, into a house made for him when none is free. */
function resident(pid?: string) {
  settled();
  const here = new Set(state.station!.residents.map(({ id }) => id));
  // Only when no home is free is the first unfinished house taken. With all four done there is
  // none to add, and moving in is tried all the same.
  const house = freeHomes() > 0 ? null : HOUSES.find((id) => !stDone(id));
  if (house) stFinish(house);
  // The person asked for comes first, then the first candidate, then the first neighbour not yet
  // living here. Only that last choice looks at who is here already.
  const moved = stMoveIn(pid ?? stCandidates()[0] ?? NEIGHBOURS.find((id) => !here.has(id)));
  return moved;
}

/** How he spends so many real seconds at the station, in percent. The game clock stands still. */
function life(seconds = 60, step = 0.1): Record<string, number> {
  R.lstat = {};
  // The defaults make about 600 steps of 0.1 seconds. R.t moves on before the updates, so they see
  // the new time.
  for (let t = 0; t < seconds; t += step) {
    R.t += step;
    robotUpdate(step);
    catUpdate(step);
    resUpdate(step);
  }
  const rows = Object.entries(R.lstat).sort((a, b) => b[1] - a[1]);
  // With nothing recorded the sum would be 0; 1 avoids dividing by it.
  const sum = rows.reduce((all, [, sec]) => all + sec, 0) || 1;
  // Rounded to a tenth of a percent: 20 of 60 seconds gives 333 / 10 = 33.3.
  return Object.fromEntries(rows.map(([id, sec]) => [id, Math.round((sec / sum) * 1000) / 10]));
}

function plan() {
  stage();
  const today = state.today!;
  // Today's plan is kept if there is one. Callers get the plan itself and not a copy, so what they
  // write takes effect in it.
  today.wplan ??= wxPlan();
  return today.wplan!;
}

function typhoon(hours = 2) {
  const p = plan();
  const from = hour();
  // Any forced weather is lifted, and the end is capped: from 23, ten hours would reach 33 but
  // stop at 28.9.
  Object.assign(p, { force: null, ty: true, ty0: from, ty1: Math.min(28.9, from + hours) });
  Object.assign(p, { cont: false, on: false, off: false });
  // A tick of no length applies the changed plan at once, without time passing.
  wxTick(0);
  return { from: p.ty0, to: p.ty1, act: state.act?.id };
}

/**
 * Without an id, or with an unknown one, the forcing is lifted. A typhoon takes its own way
 * because it needs a beginning and an end.
 */
function weather(id?: WeatherId) {
  if (id === 'typhoon') return typhoon();
  // There are no words for any other.
  plan().force = id && Object.hasOwn(WEATHER.WX, id) ? id : null;
  wxTick(0);
  return state.today!.weather;
}

function scratch(n?: number) {
  const { train } = state;
  // Adds to what is there, within 0 and 1: 0.7 and the default 0.5 give 1. A negative number takes
  // marks away, and an explicit 0 changes nothing.
  train.scratches = clamp(train.scratches + (n ?? 0.5), 0, 1);
  train.dents = clamp(train.dents + (n ?? 0.4), 0, 1);
  return { scratches: train.scratches, dents: train.dents };
}

addChanges({
  stLevel: buildUpTo,
  stInstant,
  rake: robotGarden,
  resident,
  weather,
  typhoon,
  tyEnd() {
    // Reads the plan without making one, so on a day with no typhoon only the debris is reported.
    const p = state.today?.wplan;
    if (p?.ty) {
      p.ty1 = hour();
      wxTick(0);
    }
    return state.v7.debris;
  },
  scratch,
});
addTools({
  life,
  // Hands out the live records and not copies, so an object kept in the console goes on changing
  // with the game.
  v7: () => ({
    weather: state.today?.weather,
    live: R.wx,
    plan: state.today?.wplan,
    saved: state.v7,
    animals: R.an.list,
    scratches: state.train.scratches,
    dents: state.train.dents,
    upgrades: state.train.upgrades,
    light: R.ilight,
  }),
});
