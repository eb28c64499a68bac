// The two big moments at the platform, from their start until the robot's own train may come back: a guest arrives by the local train, or
// a train passes without stopping. Both wait until the rails and the platform are free.
import { CONFIG } from '../../core/config';
import { own } from '../../data/lookup';
import { bringPassengers } from '../passengers/platform';
import { sceneDone } from '../passengers/scenes';
import { bubblesUp } from '../passengers/strip-talk';
import { R, state } from '../records';
import { hornSoft } from '../ride/soft-horn';
import { everyday } from '../robot/activity/current';
import { awakeInView } from '../robot/body/presence';
import { robotName } from '../robot/name';
import { say, vk } from '../robot/speech';
import { ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { outOfSight } from '../station/call-train';
import { ownCall, parkWanted } from '../station/own-train';
import { d20R, type GuestMoment, type PassMoment } from './record';

const { guestSec, passV } = CONFIG.DIRECTOR;
const LONGEST = { clear: 45, train: 90, bye: 60 };
/** The passing train's engine is in the picture. */
const IN_SIGHT = -70;
const ICON = { express: '🚄', freight: '🚂' };

/** Gives the platform back: his own train rolls in again when it is time to park. */
function end(): void {
  const moment = d20R();
  moment.cur = null;
  if (!moment.hold) return;
  moment.hold = false;
  const shown = R.scene === 'station' && !R.night && !R.cold && !R.carMode;
  if (R.train || !shown || !state.tut.done || !parkWanted()) return;
  ownCall('park');
  R.parkDay = state.day;
}

/** Waits for an empty platform; true once it is free. It gives up when he does something else or it takes too long. */
function platformFree(cur: GuestMoment | PassMoment): boolean {
  if (!R.train && !R.passengers.length) return true;
  if (cur.t > LONGEST.clear || !everyday()) end();
  return false;
}

function turn<S extends string>(cur: { st: S; t: number }, next: S): void {
  cur.st = next;
  cur.t = 0;
}

/** Changing to the strip closes the window that played the talk: from then on it ends by the clock. */
function guestTalks(cur: GuestMoment): void {
  if (!cur.auto && ui('isMini')) cur.auto = true;
  if (R.dialog && !(cur.auto && cur.t > guestSec && !bubblesUp())) return;
  sceneDone();
  turn(cur, 'bye');
}

function guestStep(cur: GuestMoment): void {
  if (cur.st === 'clear') {
    if (!platformFree(cur)) return;
    turn(cur, 'train');
    bringPassengers([cur.pid]);
    return;
  }
  if (cur.st === 'talk') {
    guestTalks(cur);
    return;
  }
  const guest = R.passengers.find(({ id }) => id === cur.pid);
  if (cur.st === 'train') {
    if (guest) guest.g20 = true;
    else if (cur.t > LONGEST.train) end();
  } else if ((!guest && R.train?.kind !== 'local') || cur.t > LONGEST.bye) end();
}

function sendThrough(cur: PassMoment): void {
  R.train = {
    kind: 'local',
    x: outOfSight(),
    doors: 0,
    state: 'pass',
    timer: 0,
    carry: [],
    spawned: 0,
    v: own(passV, cur.id) ?? 120,
    pass: cur.id === 'freight' ? 'freight' : 'express',
  };
  if (cur.id === 'express') hornSoft('pass');
  journal(`j20.pass.${cur.id}`, { name: robotName() }, own(ICON, cur.id), 'trip');
}

function passStep(cur: PassMoment): void {
  if (cur.st === 'clear') {
    if (!platformFree(cur)) return;
    turn(cur, 'run');
    sendThrough(cur);
    return;
  }
  const { train } = R;
  if (train?.state !== 'pass') {
    end();
    return;
  }
  if (cur.said || train.x <= IN_SIGHT || !awakeInView() || R.robot.talk) return;
  cur.said = true;
  say(vk(`g20.pass.${cur.id}`), null, 4);
}

/** Every frame of a platform moment, also while nothing new may begin. */
export function platformStep(dt: number): void {
  const { cur } = d20R();
  if (!cur) return;
  cur.t += dt;
  if (R.scene !== 'station' || R.night || R.cold) end();
  else if (cur.k === 'guest') guestStep(cur);
  else passStep(cur);
}
