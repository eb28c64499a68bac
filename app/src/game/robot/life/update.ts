// The robot's free time at the station, frame by frame: he picks a small task, walks there, does it, and picks the next.
import { CONFIG } from '../../../core/config';
import type { RobotBody, Target } from '../../../core/records/view';
import { own } from '../../../data/lookup';
import { LIFE } from '../../../data/station-tasks';
import { anHold } from '../../animals/with-robot';
import { site16 } from '../../buildings/site/active';
import { siteLife } from '../../buildings/site/work';
import { R } from '../../records';
import { isHome } from '../../residents/at-home';
import type { LifeTask } from '../../runtime';
import { faceX, lifeZ, xStep, zStep } from '../../station/depth';
import { beside } from '../../station/things';
import { greetingDue } from '../body/attention';
import { countTime, easeY, lifeSpeed } from '../body/walk';
import { lifeChoose } from './choose';
import { lifeDone, lifeStart } from './effects';
import { lifeWhere, roofOver } from './places';

const { LAYOUT, V14 } = CONFIG;
/** How much higher he stands on a roof. */
const ROOF = 16;
/** Seconds in which he turns to the wall before he climbs. */
const TURNS = 0.4;
const NEAR = 1.5;

export function lifeReset(): void {
  R.life = null;
  R.robot.holding = null;
  R.robot.target = null;
}

function end(r: RobotBody, task: LifeTask): void {
  R.life = null;
  lifeDone(task);
  r.holding = null;
}

const NOT_PLAIN = new Set(['greet', 'deed', 'collect', 'animal']);
function isSiteWork(task: LifeTask): boolean {
  if (task.id === 'build' || task.id === 'carry') return true;
  const content = R.open16 && !NOT_PLAIN.has(task.id) ? own(LIFE, task.id) : null;
  return !!content && !content.v12 && !content.v13;
}

/** Hands building work to the site, which works it step by step and ends it; true when nothing else is to be done. */
function atSite(r: RobotBody, task: LifeTask, dt: number): boolean {
  if (!isSiteWork(task)) return false;
  const site = site16('building');
  if (site) {
    siteLife(r, task, dt, site);
    return true;
  }
  if (!task.j16) return false;
  task.dur = Math.max(1, Math.round(task.el16 ?? 0));
  end(r, task);
  return true;
}

/** Who the task is about may walk on, and he follows; false when they have gone. */
function follow(task: LifeTask, tgt: Target): boolean {
  const going = task.stage === 'go';
  if (tgt.kind === 'prop' && tgt.id === 'cat') {
    tgt.x = R.cat.x;
    if (going) task.x = beside(tgt.x, 8);
  } else if (tgt.kind === 'animal') {
    const animal = R.an.list.find((a) => a.key === tgt.key && !a.gone);
    if (!animal) return false;
    tgt.x = animal.x;
    if (going) task.x = beside(tgt.x, 10);
    else anHold(animal, task);
  } else if (tgt.kind === 'resident') {
    const resident = R.resL.find((w) => w.id === tgt.id);
    if (!resident || !isHome(resident)) return false;
    tgt.x = resident.x;
    // For tea it is the neighbour who comes.
    if (going && task.id !== 'teaRes') task.x = beside(tgt.x, 10);
  }
  return true;
}

const isUp = (r: RobotBody) => LAYOUT.feetY - r.y > ROOF / 2;
const isClimb = (task: LifeTask) => !!task.up || task.id === 'climb';

/** Each window has its roof elsewhere: after a change he is on the one that is seen now, or goes there. */
function findRoof(r: RobotBody, task: LifeTask): void {
  if (!isClimb(task)) return;
  const there = isUp(r) || task.stage === 'do';
  const place = roofOver(there ? r.x : task.x) ? null : lifeWhere('climb');
  if (!place) return;
  Object.assign(task, place);
  if (there) r.x = place.x;
}

/** Up to a roof or down again: he climbs, and nothing else meanwhile. */
function climbs(r: RobotBody, line: number, dt: number): boolean {
  easeY(r, line, 4, dt);
  if (Math.abs(r.y - line) < 2.5) return false;
  r.anim = 'b16_climb';
  return true;
}

function go(r: RobotBody, task: LifeTask, dt: number): void {
  if (isUp(r) && climbs(r, LAYOUT.feetY, dt)) return;
  r.goal = task.x;
  r.goalZ = lifeZ(task);
  const deep = zStep(r, task.x, r.goalZ, dt);
  easeY(r, LAYOUT.feetY, 5, dt);
  const running = Math.abs(task.x - r.x) > 60 && (r.parts?.legs ?? r.legs) !== 'treads';
  const there = xStep(r, task.x, lifeSpeed() * (running ? V14.runK : 1) * dt, NEAR);
  if (!there || !deep) {
    r.anim = running ? 'run' : 'walk';
    countTime('_walk', dt);
    return;
  }
  task.stage = 'do';
  task.t = task.dur;
  if (isClimb(task)) r.a2T = TURNS;
  r.anim = task.anim;
  if (task.tgt) faceX(r, task.tgt.x);
  lifeStart(task);
}

/** An animal that he watches may walk on: he looks after it from where he stands, and doesn't slide along. */
function work(r: RobotBody, task: LifeTask, dt: number): void {
  r.anim = task.anim;
  if (task.tgt) faceX(r, task.tgt.x, 2);
  r.up = isClimb(task);
  if (r.up) climbs(r, LAYOUT.feetY - ROOF, dt);
  else easeY(r, LAYOUT.feetY, 4, dt);
  countTime(task.id, dt);
  task.t -= dt;
  if (task.t <= 0) end(r, task);
}

/** The next task begins in the same frame: whoever reads on or drinks another tea doesn't let go of it in between. */
function goOn(actId: string): void {
  if (!R.life && !R.dialog) lifeUpdate(0, actId);
}

const SEATED = new Set(['sit', 'rest', 'read']);

/** With a free hand and both feet on the ground he stops for a train or a bow; the greeting itself follows by itself. */
function greets(r: RobotBody, task: LifeTask): boolean {
  const seated = task.stage === 'do' && SEATED.has(task.anim);
  const loaded = task.hold && CONFIG.MOVEMENT.heavy[task.hold];
  if (!own(LIFE, task.id) || seated || loaded || task.id === 'climb' || !greetingDue(r)) return false;
  r.anim = 'idle';
  r.holding = null;
  r.target = null;
  return true;
}

export function lifeUpdate(dt: number, actId: string): void {
  const r = R.robot;
  if (!R.life) {
    R.life = lifeChoose(actId);
    R.life.stage = 'go';
    R.life0 = R.life.id;
    if (isUp(r)) r.a2T = TURNS;
  }
  const task = R.life;
  if (atSite(r, task, dt)) return;
  if (task.tgt && !follow(task, task.tgt)) {
    lifeReset();
    return;
  }
  if (greets(r, task)) return;
  findRoof(r, task);
  r.target = task.tgt;
  r.holding = task.hold;
  if (task.stage === 'go') go(r, task, dt);
  else {
    work(r, task, dt);
    goOn(actId);
  }
}
