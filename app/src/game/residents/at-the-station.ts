// The residents as they walk about the station: each keeps near his work, visits a house, sits on the bench or looks at the
// rails, and waves to the robot and after his train. Who lives here and for what work is decided elsewhere.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { onNewGame } from '../../core/new-game';
import { own } from '../../data/lookup';
import { JOB_X } from '../../data/residents';
import { BUILD_Z, PROP_Z } from '../../data/station-scene';
import { onSite, sitesChanged } from '../buildings/site/active';
import { helpers16, helpers22, helpRes16 } from '../buildings/site/helpers';
import { R, state } from '../records';
import { robotHere } from '../robot/body/presence';
import type { ResidentWalker } from '../runtime';
import { clamp, pick, rint } from '../shared/maths';
import { faceX, lifeZ, xStep, zStep } from '../station/depth';
import { ownLen } from '../station/own-train';
import { bX, doneBuildings, propX } from '../station/things';

/** People keep this far apart. */
const APART = 12;
/** Nearer than this one would stand in the other, unless one is so much further back. */
const CLOSE = 9;
const BEHIND = 0.15;
const WALKS = new Set(['walk', 'run', 'board']);
/** Where there is no room, the next place is so far away, up to the other end of a building site. */
const ASIDE = [0, 9, -9, 18, -18, 27, -27, 36, -36, 45, -45, 54, -54, 63, -63, 72, -72];

const homeX = (job: string) => own(JOB_X, job) ?? JOB_X.none;
const sitsAtWork = (job: string) => job === 'tea' || job === 'bath';

/** Where a person on the platform looks to wave at the robot's train, or 0: when it comes home, and when he leaves in it. */
export function bye21(i: number): number {
  const train = R.scene === 'station' && R.train?.kind === 'own' ? R.train : null;
  if (!train) return 0;
  const seen = train.x > -ownLen() && train.x < CONFIG.W;
  let greeted = seen && train.mode !== 'depart' && train.state === 'in';
  if (train.mode === 'depart' && train.boarded) {
    const sinceBell = train.timer - (train.bellT ?? Number.POSITIVE_INFINITY);
    greeted =
      (train.state === 'stop' && sinceBell > 0.5 + (i % 3) * 0.4) ||
      train.state === 'close' ||
      (train.state === 'out' && train.timer < 3.5);
  }
  return greeted ? clamp(train.x + ownLen() / 2, 1, 400) : 0;
}

function moveIn(id: string, job: string): ResidentWalker {
  const x = homeX(job);
  return { id, job, x, z: 0.9, tx: x, tz: 0.9, t: rnd() * 5, sit: false, anim: 'idle', dir: 1 };
}

function followList(): void {
  const list = state.station?.residents ?? [];
  if (list.length === R.resL.length && list.every((one, i) => R.resL[i].id === one.id)) return;
  const known = new Map(R.resL.map((w) => [w.id, w]));
  R.resL.length = 0;
  for (const { id, job } of list) R.resL.push(known.get(id) ?? moveIn(id, job));
}

function taken(x: number, but: ResidentWalker): boolean {
  if (R.resL.some((w) => w !== but && Math.abs(w.tx - x) < APART)) return true;
  const yokai = R.yk16L;
  for (const key in yokai) if (Math.abs(yokai[key].tx - x) < APART) return true;
  return false;
}

function nearWork(w: ResidentWalker): void {
  // Whoever sits there already doesn't get up to sit down again.
  if (w.anim === 'sit' && sitsAtWork(w.job) && Math.abs(w.x - homeX(w.job)) < APART) return;
  w.tx = homeX(w.job) + rint(-6, 6);
  w.tz = 0.82 + rnd() * 0.16;
  w.sit = sitsAtWork(w.job);
}

function decide(w: ResidentWalker): void {
  w.t = 10 + rnd() * 20;
  const x = rnd();
  if (x < 0.65) {
    nearWork(w);
    // To the edge of the platform, to look at the rails.
    if (rnd() < 0.25) w.tz = 0.1 + rnd() * 0.2;
  } else if (x < 0.85) {
    const house = pick(doneBuildings());
    w.tx = house ? bX(house) : propX('bench');
    w.tz = BUILD_Z;
    w.sit = sitsAtWork(w.job);
  } else if (taken(propX('bench'), w)) nearWork(w);
  else {
    w.tx = propX('bench');
    w.tz = PROP_Z.bench;
    w.sit = true;
    return;
  }
  const places = ASIDE.map((step) => clamp(w.tx + step, 8, 172)).filter((to) => !taken(to, w));
  w.tx = places.find((to) => !onSite(to)) ?? places[0] ?? w.tx;
}

/** Where the robot does what he does, or is about to; nowhere while he only walks past. */
function robotSpot(): { x: number; z: number | null } | null {
  const task = R.life;
  if (task) return { x: task.x, z: lifeZ(task) };
  const r = R.robot;
  return robotHere() && !WALKS.has(r.anim) ? r : null;
}

/** There is room for the robot beside everybody. */
function makeRoom(w: ResidentWalker): void {
  const spot = robotSpot();
  if (!spot || R.life?.tgt?.id === w.id) return;
  const { x, z } = spot;
  if (Math.abs(w.tx - x) >= CLOSE || Math.abs(w.tz - (z ?? w.tz)) > BEHIND) return;
  const side = w.x < x ? -APART : APART;
  const places = [1, -1, 2, -2, 3, -3].map((steps) => x + steps * side).filter((to) => to >= 8 && to <= 172);
  w.tx = places.find((to) => !taken(to, w)) ?? places[0];
}

/** Whoever set out while he gets in would seem to run for his train, and be left behind. */
const hisTrainLeaves = () => R.train?.kind === 'own' && R.train.mode === 'depart';

function live(w: ResidentWalker, i: number, dt: number): void {
  w.t -= dt;
  if (w.t <= 0 && !hisTrainLeaves()) decide(w);
  makeRoom(w);
  const deep = zStep(w, w.tx, w.tz, dt, 0.3);
  if (!xStep(w, w.tx, 12 * dt, 1) || !deep) {
    w.anim = 'walk';
    return;
  }
  w.anim = w.sit ? 'sit' : (R.t + 2.3 * i) % 9 < 1 ? 'bow' : 'idle';
  const train = w.sit ? 0 : bye21(i);
  if (!train) return;
  w.anim = 'wave';
  faceX(w, train);
}

/** The robot waits for him at the tea table. */
const askedToTea = (w: ResidentWalker) => {
  const task = R.life;
  return task?.id === 'teaRes' && task.stage === 'do' && task.tgt?.id === w.id;
};

/** The robot has come to him. */
function withRobot(w: ResidentWalker): boolean {
  const task = R.life;
  if (task?.stage !== 'do' || task.tgt?.kind !== 'resident' || task.tgt.id !== w.id) return false;
  faceX(w, R.robot.x);
  w.anim = R.t % 3 < 0.8 ? 'wave' : 'idle';
  return true;
}

const sites: unknown[] = [];
onNewGame(() => {
  sites.length = 0;
});

/** Whoever stands where a building is begun looks for another place. */
function leaveSites(): void {
  if (!sitesChanged(sites)) return;
  for (const w of R.resL) if (onSite(w.tx)) w.t = 0;
}

export function resUpdate(dt: number): void {
  helpers16(dt);
  helpers22(dt);
  followList();
  leaveSites();
  for (let i = 0; i < R.resL.length; i++) {
    const w = R.resL[i];
    w.job = state.station?.residents[i].job ?? 'none';
    const guest = askedToTea(w);
    if (!guest && (withRobot(w) || helpRes16(w, dt))) continue;
    w.hold16 = null;
    live(w, i, dt);
    if (guest && w.sit && w.anim === 'sit') faceX(w, R.robot.x);
  }
}
