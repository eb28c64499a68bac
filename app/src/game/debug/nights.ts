// Console operations on the nights: barrier and wards, a night at the station on demand, the night run with its yokai, what the
// coming nights are forced to bring, and the robot's watch.
import { QM } from '../../core/qm';
import type { WatchView } from '../../core/records/view';
import { wrap } from '../../core/wrap';
import { keys } from '../../data/lookup';
import { V8 } from '../../data/wards';
import { hour } from '../clock/time';
import { barrier, wardDone, wardLevel } from '../night/barrier';
import { runSchedule, runToday } from '../night/run-schedule';
import { trainWard } from '../night/run-stop';
import { spiritStays } from '../night/spirits';
import { autoNight, meetTrain, startNightAct } from '../night/station';
import type { NightForce, WatchPart } from '../night/types';
import { wardFinish, wardNext } from '../night/wards';
import { n20SleepLen } from '../night/watch/plan';
import { n20Lit } from '../night/watch/tasks';
import { freshWatch } from '../night/watch/watch';
import { clearLiveStation } from '../passengers/platform';
import { setScene } from '../player/camera';
import { R, state } from '../records';
import { rideProg, rideStops } from '../ride/progress';
import { setAct } from '../robot/activity/begin';
import { live } from '../shared/calls';
import { clamp } from '../shared/maths';
import { startRide } from '../trips/departure';
import { addChanges, addTools, leave, settled, shiftHours, stage } from './console';

/**
 * Brings about a chosen night by writing to state and R directly, then lets the game's own
 * functions carry on from there. The usual path is to settle the game, drop the night under way,
 * move the clock, and only then set the act and the scene. battle builds on force and
 * stationNight, which ends in callNight; n20Sleep builds on n20. The remaining functions force a
 * value for later or report what is there now.
 */
const { WARDS, WARD_ORDER } = V8;
/** Past the rules of the first nights. */
const PLAYED = 3;

/**
 * Without a number the forcing is lifted and the barrier is worked out as usual; otherwise 1.5
 * counts as 1. The answer is read after the change.
 */
function forceBarrier(x?: number): number {
  state.v8.force = x === undefined || x === null ? null : clamp(Number(x), 0, 1);
  return barrier();
}

function wards(n = 8): number {
  settled();
  const v8 = state.v8;
  for (const id of WARD_ORDER.slice(0, n)) {
    v8.w[id] = { st: 'done', p: 1, day: state.day };
    // A finished ward must not remain the one being built.
    if (v8.cur === id) v8.cur = null;
  }
  return barrier();
}

function wardNow(): string | null {
  settled();
  const v8 = state.v8;
  // The ward already being built goes first, then the first unfinished one in the order; with all
  // of them done there is nothing to do.
  const id = keys(WARDS).find((ward) => ward === v8.cur) ?? WARD_ORDER.find((ward) => !wardDone(ward));
  if (!id) return null;
  // A ward not yet begun is entered as a site and made current before it is finished; one under
  // way keeps its record.
  if (v8.cur !== id) {
    v8.w[id] = { st: 'build', p: 0, day: state.day };
    v8.cur = id;
  }
  wardFinish(id);
  return id;
}

/** Merged over what is forced already; nothing clears it. */
function force(wish?: NightForce | null): NightForce | null {
  // The new wish wins over the old one key by key: an outcome and then a yokai leave both in
  // force. Calling it with no wish, or with null, empties everything.
  R.v8f = wish ? { ...R.v8f, ...wish } : null;
  return R.v8f;
}

/** Out of a night, whatever has become of it so far. */
function leaveNight(): void {
  leave();
  R.nightAuto = R.v8r = null;
  R.nightWait = 0;
}

/** Straight to an hour of this game day, without living through the time between. */
function clockTo(h: number): void {
  // Only ever forward: at 18 a call for 21.5 adds 3.5 * 60 = 210 minutes, and at 22 the clock
  // stays where it is.
  if (hour() < h) state.gt += (h - hour()) * 60;
  R.snapSky = true;
}

function callNight(): void {
  if (!state.robot.awake) stage();
  state.today!.nightDone = false;
  R.carMode = false;
  clockTo(21.5);
  state.act = null;
  setScene('station');
  R.manualT = 0;
  setAct('night', 60);
  // Begins the night here only if setAct has left neither a train nor a finished night, so that it
  // isn't begun twice.
  if (!R.train && !state.today!.nightDone) startNightAct();
}

function stationNight(x?: number | null, play = false) {
  if (x !== undefined && x !== null) forceBarrier(x);
  leaveNight();
  // A train still standing there would keep callNight from starting the night.
  R.train = null;
  // Raises a low count only: 0 becomes 3, while 7 stays 7.
  state.stats.nights = Math.max(PLAYED, state.stats.nights);
  callNight();
  if (!play) return live() ? (R.nightAuto?.res ?? null) : undefined;
  meetTrain();
  return 'manual';
}

function nightEnd() {
  autoNight();
  // The outcome is read back from the journal, from the first night entry that tells of the
  // station; without one it is undefined.
  const told = state.journal.find((entry) => entry.type === 'night' && entry.x?.station);
  return { outcome: told?.x?.station, damage: state.v8.damage.map(({ kind }) => kind), barrier: barrier() };
}

function spirit(id = 'kodama') {
  const { spirits } = state.v8;
  // When the list is full, its first spirit makes room for the new one.
  if (spirits.length >= V8.spirit.max) spirits.shift();
  spiritStays(id);
  return spirits;
}

function v8() {
  const { cur, w, damage, spirits, mis, rep, calm } = state.v8;
  return {
    barrier: barrier(),
    level: wardLevel(),
    wards: WARD_ORDER.filter(wardDone),
    cur,
    curP: cur ? (w[cur]?.p ?? 0) : 0,
    next: wardNext(),
    damage,
    spirits,
    run: runSchedule(),
    runToday: runToday(),
    mis,
    rep,
    calm,
    trainWard: trainWard(),
    tracks: Object.keys(QM.TRACKS ?? {}),
  };
}

/** On the way home of a night run, just before the yokai. */
function nightRun() {
  settled();
  state.train.tier = Math.max(1, state.train.tier);
  leaveNight();
  clockTo(20.6);
  Object.assign(state.today!, { run: 'go', runLeg: 1, nightDone: false });
  state.trip = { town: 'market', day: state.day, coins: 40, pax: 0, stops: 0, scenes: 0, goal: null, night: true };
  const ride = startRide('market', 'station');
  R.train = null;
  setScene('ride');
  const stops = rideStops(ride);
  const yokai = stops.find(({ kind }) => kind === 'yokai');
  if (yokai) yokai.p = rideProg(ride).p + 0.003;
  // The yokai was moved to just ahead of the train, possibly past other stops, so the list is put
  // back in order of p.
  stops.sort((a, b) => a.p - b.p);
  return { stop: yokai?.p, night: !!ride.data.night };
}

/** A rhythm night with long and double notes. */
function battle(wish: NightForce = {}) {
  stage();
  // The wish comes last and replaces kinds as a whole: with { kinds: { hold: true } } the double
  // notes are no longer asked for.
  force({ kinds: { hold: true, double: true }, ...wish });
  stationNight(null, true);
  const night = R.night && QM.Night?.state;
  if (!night) return null;
  const kind = (id: string) => night.notes.filter((note) => note.kind === id).length;
  return {
    track: night.track.title,
    diff: night.diff,
    notes: night.notes.length,
    holds: kind('hold'),
    doubles: kind('double'),
  };
}

/**
 * Consulted only when n20 is given no part: 'sweep' leads to dawn and 5.3, 'tea' to the evening
 * and 23.
 */
const AT_DAWN = ['sweep', 'out', 'dawn'];

/** His watch, with the occupation that comes first. */
function n20(id?: string, part?: WatchPart, h?: number) {
  settled();
  const when = part ?? (id && AT_DAWN.includes(id) ? 'dawn' : 'eve');
  const wanted = h ?? (when === 'dawn' ? 5.3 : 23);
  leaveNight();
  R.train = null;
  state.today!.nightDone = true;
  // Taken within one day, the difference leads forward: from 21 to 5.3 is 8.3 hours on, not 15.7
  // back.
  shiftHours(wrap(wanted - hour(), 24));
  // Set again after the shift, since those hours may have led into a new day with a today of its
  // own.
  Object.assign(state.today!, { nightDone: true, gardenDone: true });
  const act = setAct('vigil', 600, { data: { part: when } });
  setScene('station');
  clearLiveStation();
  R.n20 = { ...freshWatch(act.t0, when), n: 9, bag: id ? [id] : [] };
  return act;
}

function n20Sleep(seconds = 5): number {
  // The hour is given outright, so the evening's usual 23 doesn't apply. n20 sets up the watch
  // first; the sleep then takes the place of its act.
  n20(undefined, 'eve', 3.6);
  setAct('sleep', 80);
  Object.assign(R.robot, { x: 150, z: 0.92, anim: 'sleep' });
  R.n20sl = seconds;
  return seconds;
}

function n20Far(kind: 'freight' | 'yokai' = 'yokai', p = 0.3): WatchView['far'] {
  R.n20far = { t: 1e9, p, kind, n: 1, dir: 1, seed: 7 };
  return R.n20far;
}

function n20Info() {
  const { act } = state;
  const w = R.n20;
  return {
    act: act?.id,
    part: w?.part,
    occ: w?.id,
    stage: w?.stage,
    step: w?.i,
    seen: w?.seen,
    sleepMin: n20SleepLen(),
    lit: n20Lit(),
    far: R.n20far,
    asleep: R.n20sl,
  };
}

addChanges({
  barrier: forceBarrier,
  wards,
  wardsClear() {
    // Lifts the forced barrier too. Damage and spirits stay as they are.
    Object.assign(state.v8, { w: {}, cur: null, force: null });
    return barrier();
  },
  wardNow,
  callNight,
  stationNight,
  nightEnd,
  spirit,
  nightRun,
  battle,
  n20,
  n20Sleep,
});
addTools({
  force,
  v8,
  n20Far,
  n20Info,
});
