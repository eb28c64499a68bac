// A game day begins at 05:00: the old day is closed, the new one gets its weather and its passengers, and every feature
// does its daily step. Also the milestone days, which leave a photo in the album.
import { hash, rng } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Today } from '../../core/records/state';
import { checkAch } from '../achievements/achievements';
import { stLevel } from '../buildings/buildings';
import { cosyDay } from '../economy/cosy';
import { v7Day } from '../economy/upgrades';
import { firstTime } from '../intro/first-events';
import { nightDawn, v8Day } from '../night/course';
import { inv14Day } from '../pack/sources';
import { errandsExpire } from '../passengers/errands';
import { photoTrim } from '../photos/album';
import { R, state } from '../records';
import { wearAuto } from '../robot/wardrobe';
import { toast } from '../shared/calls';
import { D, row } from '../shared/content';
import { journal } from '../shared/journal';
import { clamp } from '../shared/maths';
import { stDay } from '../station/station-day';
import { step } from '../step';
import { carsDay, livSync } from '../train/liveries';
import { savingTier } from '../train/tier-needs';
import { wxAt, wxRegion } from '../weather/now';
import { wxPlan } from '../weather/plan';
import { yk16Day } from '../yokai/days';
import { season } from './season';
import { v20Day } from './season-news';
import { v11Day } from './steps/coming-back';
import { v12Day } from './steps/robots-morning';
import { v13Day } from './steps/wider-world';
import { dayOf, hour } from './time';

const MILESTONES = [10, 30, 100];
const MILESTONE_HOUR = 16;
const WET = new Set(['rain', 'heavy_rain', 'storm', 'typhoon']);

/** The passengers expected today: those whose story falls due, then a seeded draw. */
export function buildQueue(r: () => number): string[] {
  const { passengers } = D();
  const n = 1 + Math.floor(r() * 3) + (state.repairs.bench ? 1 : 0);
  const queue: string[] = [];
  for (const [id, arc] of Object.entries(state.arcs)) if (arc.stage && (arc.due ?? 0) <= state.day) queue.push(id);

  const liked = state.lastPattern?.kind;
  const pool: { id: string; w: number }[] = [];
  for (const [id, p] of Object.entries(passengers)) {
    const onArc = Object.hasOwn(state.arcs, id) && state.arcs[id].stage;
    if (queue.includes(id) || onArc || p.city || !p.scenes?.meet || (p.minDay ?? 0) > state.day) continue;
    const w = 1 + (liked && p.likes.includes(liked) ? 3 : 0);
    pool.push({ id, w: Object.hasOwn(state.met, id) ? w * 0.6 : w });
  }
  while (queue.length < n && pool.length > 0) {
    let x = r() * pool.reduce((sum, p) => sum + p.w, 0);
    let i = 0;
    for (; i < pool.length - 1; i++) {
      x -= pool[i].w;
      if (x <= 0) break;
    }
    queue.push(pool.splice(i, 1)[0].id);
  }
  return queue;
}

const emptyDay = (day: number): Today => ({
  day,
  queue: [],
  done: [],
  nightDone: false,
  gardenDone: false,
  pickups: 0,
  pets: 0,
  weather: 'clear',
  pattern: null,
  trips: 0,
  washed: false,
  fixed: false,
  earned: 0,
  rested: 0,
  bought: 0,
});

/** Builds the record of the current day. The same save always gets the same passengers on the same day. */
export function setupToday(): void {
  const r = rng(hash(`w${state.day}:${state.created}`));
  r();
  const today = emptyDay(state.day);
  state.today = today;
  today.wplan = wxPlan();
  today.wxj = {};
  today.weather = wxAt(wxRegion(), hour());
  today.queue = state.day === 1 ? ['granny', 'student'] : buildQueue(r);
  if (season() === 'rainy' && WET.has(today.weather) && state.tut.done) state.flags.tsuyu ??= state.day;
  state.garden = { lines: [], stones: state.garden.stones };
  R.capWarned = false;
}

/** A starred photo and a journal line on days that count. */
export function ms17Day(): void {
  const { day } = state;
  state.ms17 ??= {};
  if (!MILESTONES.includes(day) || state.ms17[day]) return;
  state.ms17[day] = 1;
  const { towns } = D();
  const stamped = Object.keys(state.stamps).filter((id) => Object.hasOwn(towns, id));
  const town = stamped.length ? stamped[day % stamped.length] : (Object.keys(towns)[0] ?? 'market');
  const id = ++state.phid;
  state.photos.unshift({
    id,
    d: day,
    h: MILESTONE_HOUR,
    town,
    spot: 'nature',
    scene: 'ride',
    region: row(towns, town)?.region ?? 'local',
    weather: state.today?.weather ?? 'clear',
    season: season(),
    pid: null,
    wear: { ...state.robot.wear },
    paint: state.robot.paint,
    tier: state.train.tier,
    mood: Math.max(0.6, Math.round(state.robot.mood * 100) / 100),
    star: true,
    ms: day,
  });
  state.stats.photos++;
  photoTrim();
  journal('ms17.j', { n: day }, '🎞', 'photo', { ph: id });
  toast('ms17.t', { n: day }, '🎞');
}

function closeDay(): void {
  const old = state.today;
  if (old) state.v7.lastW = Object.keys(old.wseen ?? {});
  if (old?.pattern) state.lastPattern = { kind: old.pattern, day: old.day };
}

/** A dream of his own ends with the day, unless it is the train he is saving for. */
function forgetGoal(): void {
  if (state.goal && !state.goal.wish && !savingTier()) state.goal = null;
}

function dailySteps(): void {
  step(errandsExpire);
  step(wearAuto);
  step(stDay);
  if (state.station) {
    step(v7Day);
    step(v8Day);
  }
  step(cosyDay);
  step(v11Day);
  step(v12Day);
  step(livSync);
  if (state.station) step(carsDay);
  step(v13Day);
  step(v20Day);
  step(inv14Day);
  if (state.station) step(yk16Day);
  step(ms17Day);
  step(checkAch);
}

export function newDay(): void {
  step(nightDawn);
  closeDay();
  state.day = dayOf(state.gt);
  setupToday();
  const { robot, station } = state;
  const { rustMin } = CONFIG.BAL;
  if (station && robot.rust > rustMin) robot.rust = clamp(robot.rust - 0.01 * (1 + stLevel() / 2), rustMin, 1);
  journal('j.newday', { n: state.day }, '🌅', 'day');
  if (!R.catching) state.pending.push({ type: 'newday', day: state.day });
  forgetGoal();
  dailySteps();
  if (state.today?.weather !== 'clear' && state.day > 1) step(firstTime, 'first_weather', { x: 90, y: 60 });
}
