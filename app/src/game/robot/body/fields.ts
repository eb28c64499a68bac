// The robot in the fields: he stands, walks somewhere and works there, again and again; herbs and small deeds come between.
import { rnd } from '../../../core/chance';
import { CONFIG } from '../../../core/config';
import type { RobotBody } from '../../../core/records/view';
import type { RobotAnim } from '../../../robot/api';
import { R, state } from '../../records';
import { rint } from '../../shared/maths';
import { xStep } from '../../station/depth';
import { robotCollect } from '../../station/pickups';
import { deedsOn, finishDeedWork, startDeed } from '../deeds';
import { goTo } from './presence';
import { lifeSpeed } from './walk';

function work(r: RobotBody, anim: RobotAnim, sec: number): void {
  r.mode = 'work';
  r.anim = anim;
  r.timer = sec;
}

function arrived(r: RobotBody): void {
  const { after, tgtId } = r;
  r.after = null;
  if (after === 'deed') work(r, 'think', 2.2);
  else if (after === 'work') work(r, 'feed', 2.5);
  else if (after === 'collect') {
    if (tgtId !== null) robotCollect(tgtId);
    r.tgtId = null;
    r.mode = 'idle';
    r.timer = 1.5;
  } else work(r, 'carry', 2 + rnd() * 2);
}

function endWork(r: RobotBody): void {
  r.mode = 'idle';
  r.timer = 0.6;
  if (!R.deedCur) return;
  finishDeedWork();
  R.deedCur = null;
}

function nextThing(r: RobotBody): void {
  const herb = state.robot.skillHerb && R.skillT <= 0 ? R.pickups.fields.find((p) => p.kind === 'herb') : null;
  if (herb) {
    R.skillT = 7;
    r.tgtId = herb.id;
    goTo(herb.x, 'collect');
  } else if (R.deedT <= 0 && !R.deedAsk && deedsOn()) {
    R.deedT = rint(...CONFIG.BAL.deedEvery);
    startDeed();
  } else goTo(rint(20, 160), 'work');
}

/** His timer is counted down by the caller. */
export function fieldsBody(r: RobotBody, dt: number): void {
  r.target = null;
  if (r.mode === 'walk') {
    r.anim = 'walk';
    r.holding = 'crate';
    if (xStep(r, r.tx, lifeSpeed() * dt, 1.5)) arrived(r);
  } else if (r.mode === 'work') {
    r.holding = 'crate';
    if (r.timer <= 0) endWork(r);
  } else {
    r.anim = 'idle';
    r.holding = null;
    if (r.timer <= 0) nextThing(r);
  }
}
