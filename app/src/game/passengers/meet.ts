// The robot and a passenger on the platform begin to talk.
import type { Passenger } from '../../core/records/view';
import { d20GuestMeet } from '../moments/guest';
import { R } from '../records';
import { robotName } from '../robot/name';
import { hush } from '../robot/speech';
import { live, toastMinor, ui } from '../shared/calls';
import { K } from '../shared/texts';
import { faceX } from '../station/depth';
import { resolveScene, sceneDone } from './scenes';
import { talkOnPlatform } from './strip-talk';

/** The robot has come up to a passenger, or the passenger has waited long enough. */
export function startScene(p: Passenger): void {
  if (R.dialog || p.state !== 'wait') return;
  if (p.g20) {
    d20GuestMeet(p);
    return;
  }
  p.state = 'talk';
  p.timer = 0;
  const entry = resolveScene(p.id, p.scene);
  R.dialog = { passenger: p, entry, pid: p.id };
  faceX(R.robot, p.x);
  if (entry && live() && ui('playScene', entry)) {
    hush();
    return;
  }
  if (entry && talkOnPlatform(entry)) R.dialog.bubbles = true;
  else sceneDone();
  if (entry) toastMinor('toast.scene', { name: robotName(), who: K(`p.${p.id}.name`) }, '🧳');
}
