// The station comes back to life one stage at a time, and each time is a small moment: the robot stops and looks, the station changes, he is
// proud of it, and the album gets a picture of before and after.
import { CONFIG } from '../../core/config';
import { d20Ok, railsFree } from '../moments/gate';
import { later } from '../moments/record';
import { photoDel } from '../photos/album';
import { photo21 } from '../photos/frames';
import { R, state } from '../records';
import { actProgress, everyday } from '../robot/activity/current';
import { robotHere } from '../robot/body/presence';
import { kick } from '../robot/kick';
import { robotName } from '../robot/name';
import { say } from '../robot/speech';
import { save } from '../saved-game/save';
import { live, sfx, toast } from '../shared/calls';
import { journal } from '../shared/journal';
import { clamp, rint } from '../shared/maths';
import { K } from '../shared/texts';
import { gaze21 } from './held-look';
import { ALIVE, rev21S, rev21Want } from './stages';

const { pre, post, gap } = CONFIG.REVIVE21;
const { feetY } = CONFIG.LAYOUT;
const NEARLY_OVER = 0.85;
const SPARKS = 10;

export interface RevivalChange {
  from: number;
  to: number;
  /** Seconds since it began. */
  t: number;
  /** The station has changed. */
  cut: boolean;
  /** The album's photo of it; 0 without one. */
  ph: number;
}

function sparks(): void {
  for (let i = 0; i < SPARKS; i++) {
    const x = clamp(R.robot.x + (i - 4.5) * 15 + rint(-4, 4), 6, 174);
    later({ at: R.t + 0.14 * i, fx: 'spark', x, y: rint(feetY - 44, feetY - 4) });
  }
}

function cut(change: RevivalChange): void {
  const { to } = change;
  const revival = rev21S();
  change.cut = true;
  revival.st = to;
  revival.d[to] = state.day;
  sparks();
  sfx('upgrade');
  kick(0.08);
  gaze21(post, 'celebrate', 'proud');
  say(`g21.rev.${to}`, null, 4.6);
  const photo = R.scene === 'station' ? photo21('ph21.rev', { star: true, rev: to }) : null;
  change.ph = photo?.id ?? 0;
  const extra = photo ? { ph: photo.id, rev: to } : { rev: to };
  journal(`j21.rev.${to}`, { name: robotName() }, '🌱', photo ? 'photo' : 'station', extra);
  toast('rev21.t', { stage: K(`rev21.s.${to}`) }, '🌱');
  save();
}

function end({ ph }: RevivalChange): void {
  if (ph) {
    if (R.scene === 'station' && live()) R.cap21 = { id: ph, part: 'b', pair: true };
    else photoDel(ph);
  }
  R.rev21 = null;
  R.rev21w = gap;
}

/** Calm at the station, with nobody on the platform and nothing else to look at. */
const calm = (): boolean =>
  R.scene === 'station' &&
  d20Ok() &&
  robotHere() &&
  everyday() &&
  !R.d20?.cur &&
  !R.passengers.length &&
  !R.gz21 &&
  !R.robot.talk &&
  railsFree() &&
  actProgress() < NEARLY_OVER;

/** Begins the next change at once. */
export function startChange(): void {
  const from = rev21S().st;
  R.rev21 = { from, to: from + 1, t: 0, cut: false, ph: 0 };
  gaze21(pre + 0.2, 'think', 'cloudwatch');
  R.cap21 = { part: 'a' };
}

/** Every frame. */
export function rev21Update(dt: number): void {
  if (!state.station || !state.tut.done) return;
  const change = R.rev21;
  if (change) {
    change.t += dt;
    if (!change.cut && change.t >= pre) cut(change);
    if (change.t >= pre + post) end(change);
  } else if ((R.rev21w ?? 0) > 0) R.rev21w = R.rev21w! - dt;
  else if (rev21S().st < ALIVE && rev21S().st < rev21Want() && live() && !R.catching && calm()) startChange();
}
