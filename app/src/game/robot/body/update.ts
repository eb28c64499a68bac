// The robot's body, every frame: which of everything that could move him does so now. The order here is the order of what
// matters; how each of them poses him is in the files beside this one, in robot/life/ and with the features.
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import type { RobotBody, Target } from '../../../core/records/view';
import type { RobotAnim } from '../../../robot/api';
import { lookUpdate } from '../../intro/tutorial';
import { f22MailStep } from '../../letters/walk';
import { R, state } from '../../records';
import { gaze21Update } from '../../revival/held-look';
import { rint } from '../../shared/maths';
import { faceX } from '../../station/depth';
import { deedsOn } from '../deeds';
import { lifeReset, lifeUpdate } from '../life/update';
import { chatter } from '../small-talk';
import { talkOn } from '../speech';
import { a2Step } from './attention';
import { exitRun, rideBody, townBody } from './away';
import { fieldsBody } from './fields';
import { behindPanel, movingOwnTrain } from './presence';
import { activityPose, trainBody } from './station-work';
import { easeY } from './walk';

const { BAL, LAYOUT } = CONFIG;

/** Activities that leave him to his own small tasks while the station is shown. */
const FREE = new Set(['station', 'rest', 'build', 'idle', 'explore', 'gather']);

/** A feature sets his step of site work anew in each frame; once it stops, he is back on the ground. */
function forgetSiteStep(r: RobotBody): void {
  if (r.job) {
    r.job = null;
    R.j16last = R.t;
  } else if (r.hy && R.t - (R.j16last ?? 0) > 0.5) r.hy = 0;
}

function copyLook(r: RobotBody): void {
  const saved = state.robot;
  r.arms = saved.arms;
  r.legs = saved.legs;
  r.rust = saved.rust;
  r.paint = saved.paint;
  r.scarf = saved.scarf;
  r.mood = saved.mood;
  r.wear = saved.wear;
  r.parts = saved.parts;
  r.colors = saved.colors;
  r.colorsV = saved.colorsV;
}

function put(r: RobotBody, x: number, y: number, anim: RobotAnim, holding: string | null): void {
  r.x = x;
  r.y = y;
  r.anim = anim;
  r.holding = holding;
  r.target = null;
}

/** Sleep before he is woken, the rhythm night, the look around, and what features hold him for. */
function heldStill(r: RobotBody, dt: number): boolean {
  if (!state.robot.awake) put(r, 118, LAYOUT.railY - 4, 'sleep', null);
  else if (R.night) {
    put(r, 166, LAYOUT.nightJudgeY + 12, 'fight', 'lantern');
    r.dir = -1;
  } else if (R.look) lookUpdate(r, dt);
  else return f22MailStep(r, dt) || gaze21Update(r);
  return true;
}

const listener: Target = { kind: 'passenger', id: null, x: 0 };
function listen(r: RobotBody): void {
  const p = R.dialog!.passenger;
  listener.id = p.id;
  listener.x = p.x;
  r.target = listener;
  r.anim = 'talk';
  r.holding = null;
  faceX(r, p.x);
}

function runTimers(r: RobotBody, dt: number, gap: readonly [number, number]): void {
  const busy = R.scene === 'fields' && r.mode === 'work';
  if (!R.deedAsk && !busy && deedsOn()) R.deedT -= dt;
  R.skillT -= dt;
  if (!behindPanel()) R.chatT -= dt;
  if (R.chatT > 0 || r.talk || R.dialog || R.life?.id === 'deed') return;
  R.chatT = rint(...gap);
  chatter();
}

function react(r: RobotBody): void {
  r.holding = null;
  if (r.timer > 0) return;
  r.mode = 'idle';
  r.timer = 2;
}

/** The station and the fields, where he stands on his own feet. */
function atHome(r: RobotBody, dt: number): void {
  const { act } = state;
  r.up = false;
  const station = R.scene === 'station';
  const free = station && FREE.has(act?.id ?? 'idle');
  const line = act?.id === 'garden' ? LAYOUT.gardenRect.y + 18 : station ? LAYOUT.feetY : LAYOUT.fieldsFeetY;
  if (!free || R.dialog || r.mode === 'react' || R.exit) easeY(r, line, 5, dt);
  if (r.timer > 0) r.timer -= dt;
  if (R.exit) {
    exitRun(r, dt);
    return;
  }
  const train = movingOwnTrain();
  if (train && (train.mode === 'arrive' || train.mode === 'depart')) {
    if (R.life) lifeReset();
    trainBody(r, train, dt);
    return;
  }
  r.ent = 0;
  r.entOut = false;
  if (r.mode === 'react') react(r);
  else if (R.dialog) listen(r);
  else if (!station) {
    fieldsBody(r, dt);
    runTimers(r, dt, [18, 34]);
  } else if (free) {
    lifeUpdate(dt, act?.id ?? 'idle');
    runTimers(r, dt, [22, 40]);
  } else {
    if (R.life) lifeReset();
    activityPose(r, act!, dt);
  }
}

function robotAnimate(r: RobotBody, dt: number): void {
  forgetSiteStep(r);
  copyLook(r);
  talkOn(dt);
  if (!state.robot.found || heldStill(r, dt)) return;
  const { act } = state;
  const away = R.scene === 'ride' || R.scene === 'town';
  if (away && !R.exit && act?.id !== R.scene) return;
  if (R.scene !== 'station' && R.life) lifeReset();
  if (!away) atHome(r, dt);
  else if (R.exit) exitRun(r, dt);
  else if (R.scene === 'ride') rideBody(r, act!);
  else townBody(r, act!, dt);
}

/** What the plain sprite knows, for a page without the robot's rig. */
const PLAIN = new Map(
  Object.entries<RobotAnim[]>({
    walk: ['run', 'board'],
    work: ['sweep', 'fix', 'water', 'carry', 'feed', 'break', 'trade'],
    idle: ['talk', 'listen', 'sit', 'rest', 'think', 'lantern', 'bow', 'read'],
    happy: ['wave', 'pet', 'celebrate', 'photo'],
    sad: ['kick'],
  }).flatMap(([plain, anims]) => anims.map((anim) => [anim, plain as RobotAnim])),
);

const from = { x: 0, y: 0, z: 0, up: false, hy: 0 };

export function robotUpdate(dt: number): void {
  const r = R.robot;
  from.x = r.x;
  from.y = r.y;
  from.z = r.z;
  from.up = !!r.up;
  from.hy = r.hy ?? 0;
  // The question lapses whatever he does meanwhile.
  if (R.deedAsk && R.t - R.deedAsk.t > BAL.deedAskSec) R.deedAsk = null;
  robotAnimate(r, dt);
  if (!QM.Robot) r.anim = PLAIN.get(r.anim) ?? r.anim;
  a2Step(r, from, dt);
}
