// The robot's walk to the post box: he goes there, opens it, takes the letter out, reads it on the spot, and is glad.
import { CONFIG } from '../../core/config';
import type { RobotBody, Target } from '../../core/records/view';
import { f22Bx } from '../finds/place';
import { f22R, f22S, type MailWalk } from '../finds/record';
import { R, state } from '../records';
import { easeY, lifeSpeed, walkTo } from '../robot/body/walk';
import { clamp } from '../shared/maths';
import { f22LetterGot } from './opening';

const { readSec, z } = CONFIG.FINDS22.mail;
const { feetY } = CONFIG.LAYOUT;
const LONGEST_WALK = 45;
const OPEN_SEC = 1.6;
const END_SEC = 1.4;

/** Somebody calls him away, or the letter is gone before he has it. */
function calledAway({ ph, act }: MailWalk): boolean {
  if (R.scene !== 'station' || R.dialog || R.night || R.exit || R.carMode || !state.robot.awake) return true;
  return state.act?.t0 !== act || (ph !== 'end' && !f22S().box);
}

function stop(r: RobotBody): false {
  f22R().m = null;
  r.holding = null;
  r.target = null;
  return false;
}

function turn(walk: MailWalk, ph: MailWalk['ph']): void {
  walk.ph = ph;
  walk.t = 0;
}

const box: Target = { kind: 'prop', id: 'postbox', x: 0 };

function atBox(r: RobotBody, walk: MailWalk): boolean {
  const { t } = walk;
  if (walk.ph === 'open') {
    r.holding = null;
    r.anim = t < 0.45 ? 'idle' : 'take';
    if (t >= OPEN_SEC) turn(walk, 'read');
  } else if (walk.ph === 'read') {
    r.holding = 'postcard';
    r.anim = t < 0.4 ? 'idle' : 'read';
    if (t >= readSec) {
      turn(walk, 'end');
      f22LetterGot();
    }
  } else {
    r.holding = t < 0.6 ? 'postcard' : null;
    r.anim = t >= 0.15 && t < 1 ? 'celebrate' : 'idle';
    if (t >= END_SEC) return stop(r);
  }
  return true;
}

/** Every frame; true while the walk poses him. */
export function f22MailStep(r: RobotBody, dt: number): boolean {
  const walk = R.f22?.m;
  if (!walk) return false;
  if (calledAway(walk)) return stop(r);
  const x = clamp(f22Bx().stand, 6, 176);
  walk.t += dt;
  easeY(r, feetY, 3, dt);
  if (walk.ph === 'go') {
    r.target = null;
    r.holding = null;
    if (walk.t > LONGEST_WALK) return stop(r);
    if (!walkTo(r, x, z, dt, lifeSpeed())) return true;
    turn(walk, 'open');
  }
  box.x = x - 8;
  r.target = box;
  r.dir = -1;
  return atBox(r, walk);
}
