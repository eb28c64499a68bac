// The first minutes: the glint on the rails, the robot asleep, his waking, his look around the station, and the cards that end
// the tutorial and begin his own life. The film before it is in ../intro/.
import { CONFIG } from '../../core/config';
import type { RobotBody } from '../../core/records/view';
import { STB } from '../../data/buildings';
import { own } from '../../data/lookup';
import { LOOK, type LookStep } from '../../data/station-scene';
import { setScene } from '../player/camera';
import { R, state } from '../records';
import { addTrust } from '../robot/memories';
import { robotName } from '../robot/name';
import { say } from '../robot/speech';
import { save } from '../saved-game/save';
import { fx, sfx, shake, toast, toastMinor, ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { zStep } from '../station/depth';

const { BAL, FIRSTDAY, LAYOUT } = CONFIG;
/** Seconds from his waking to his first step, at least. */
const WAKING = 2.6;

export function findRobot(): void {
  state.robot.found = true;
  state.tut.step = 2;
  fx('spark', 118, 180);
  sfx('memory');
  shake(2);
  Object.assign(R.robot, { x: 118, y: 182 });
  journal('j.found', null, '✨');
  save();
}

export function wakeRobot(): void {
  const { robot, tut } = state;
  if (!robot.found || robot.awake || tut.step !== 2) return;
  robot.awake = true;
  addTrust(BAL.trustStart);
  const r = R.robot;
  const target = { kind: 'spot', x: r.x };
  Object.assign(r, { y: LAYOUT.feetY, mode: 'react', timer: 1.8, anim: 'celebrate', target });
  say('robot.wake', null, 4.5);
  fx('spark', r.x, r.y - 14);
  shake(2);
  sfx('happy');
  journal('j.wake', null, '🤖');
  if (LOOK.length) R.look = { i: -1, t: WAKING, arrived: false, t0: R.t };
  else setTimeout(afterWake, WAKING * 1000);
}

/** What he looks at. A house isn't his work yet: he stands before it, not out of its way. */
function aim({ tgt, x, dir }: LookStep): RobotBody['target'] {
  const ahead = x + 20 * dir;
  if (!tgt) return { kind: 'spot', x: ahead };
  const { kind, id } = tgt;
  return kind === 'building' ? { kind: 'spot', id, x: own(STB, id)?.x ?? ahead } : { kind, id, x: ahead };
}

function nextStop(r: RobotBody): void {
  const look = R.look!;
  look.i++;
  look.arrived = false;
  const stop = LOOK[look.i];
  r.holding = null;
  if (stop) {
    r.target = aim(stop);
    return;
  }
  R.look = null;
  r.target = null;
  r.mode = 'idle';
  r.anim = 'idle';
  afterWake();
}

function walkToStop(r: RobotBody, stop: LookStep, dt: number): void {
  const look = R.look!;
  const deep = zStep(r, stop.x, stop.z, dt, 0.35);
  const left = stop.x - r.x;
  const step = 0.8 * BAL.robotSpeed * dt;
  if (Math.abs(left) > step) {
    r.dir = Math.sign(left);
    r.x += r.dir * step;
  } else r.x = stop.x;
  r.anim = 'walk';
  if (r.x !== stop.x || !deep) return;
  look.arrived = true;
  look.t = stop.sec;
  r.dir = stop.dir;
  say(stop.say, null, Math.max(2.5, stop.sec - 0.8));
}

/** Moves his body while he looks about after waking. */
export function lookUpdate(r: RobotBody, dt: number): void {
  const look = R.look;
  if (!look) return;
  r.y += (LAYOUT.feetY - r.y) * Math.min(1, 3 * dt);
  const stop = LOOK[look.i];
  if (stop && !look.arrived) {
    walkToStop(r, stop, dt);
    return;
  }
  look.t -= dt;
  r.anim = stop ? stop.anim : look.t > 0.8 ? 'celebrate' : 'think';
  // His first words stay until they can be read.
  if (look.t <= 0 && r.talkT <= 0) nextStop(r);
}

/** The cards about his looks, his name and the station. */
function afterWake(): void {
  if (state.tut.done || state.tut.step !== 2) return;
  R.robot.talk = null;
  R.robot.talkT = 0;
  state.pending.push({ type: 'robotSetup' }, { type: 'name' }, { type: 'intro' });
  state.tut.step = 3;
  save();
}

/** The page was closed while he looked around after waking: that is finished now. */
export function resumeWaking(): void {
  if (!R.look && !R.cold && state.robot.awake) afterWake();
}

/** His first tips follow while the player looks at what he does. */
export function finishTutorial(tips = true): void {
  if (state.tut.done) return;
  state.tut = { step: 3, done: true };
  state.act = null;
  if (state.ob.step === 'new') state.ob = { step: FIRSTDAY.exploreMin ? 'explore' : 'find' };
  journal('j.tutDone2', { name: robotName() }, '🚉');
  if (tips) {
    setTimeout(() => toast('tip.auto', { name: robotName() }, '🤖'), 1200);
    setTimeout(() => toastMinor('tip.journal', null, '📜'), 9000);
  }
  save();
}

/** For the developer tools: straight to the robot's own life. */
export function skipTutorial(): void {
  R.look = null;
  if (R.cold) {
    R.cold = null;
    R.cut = null;
    ui('cold', false);
  }
  const { robot } = state;
  robot.found = true;
  if (!robot.awake) {
    robot.awake = true;
    addTrust(BAL.trustStart);
  }
  state.pending = state.pending.filter((card) => card.type !== 'intro' && card.type !== 'name');
  finishTutorial(false);
  setScene('station');
  Object.assign(R.robot, { x: 100, y: LAYOUT.feetY, mode: 'idle' });
  save();
}
