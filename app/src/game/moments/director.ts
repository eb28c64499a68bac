// The director keeps the watched day from going flat: every quarter of an hour or so something big, every few minutes something quiet. His
// clocks run only while the player watches an ordinary day; what has begun goes on regardless.
import { CONFIG } from '../../core/config';
import { hour } from '../clock/time';
import { v11On } from '../intro/settled';
import { rareStart } from '../rare-events/events';
import { R, state } from '../records';
import { awakeInView } from '../robot/body/presence';
import { d20S, speak } from '../robot/speech';
import { fx } from '../shared/calls';
import { between } from '../shared/maths';
import { wxTick } from '../weather/minute';
import { wet } from '../weather/now';
import { d20Big } from './big';
import { d20Ok } from './gate';
import { platformStep } from './platform';
import { crossing, d20Quiet } from './quiet';
import { d20R } from './record';

const { DIRECTOR } = CONFIG;
const BUBBLE_SEC = 4.5;
/** Nothing quiet follows a big moment sooner. */
const AFTER_BIG = 45;
const QUIET_RETRY = 30;
const RAINBOW_MIN = 45;

function bubble(text: string): void {
  if (!awakeInView() || R.night || R.catching) return;
  speak(text, BUBBLE_SEC);
}

function dueThings(): void {
  const { q } = d20R();
  while (q.length && q[0].at <= R.t) {
    const thing = q.shift()!;
    if ('talk' in thing) bubble(thing.talk);
    else fx(thing.fx, thing.x, thing.y);
  }
}

/** After rain in the sunshine there may stand a rainbow. */
function skyClears(): void {
  const moment = d20R();
  const { wx } = moment;
  if (!wx || R.t < wx.until) return;
  moment.wx = null;
  wxTick(0);
  const rainbow = wx.id === 'sunshower' && v11On() && !state.v11.rare.cur && hour() < 18 && !wet() && !R.night;
  if (rainbow) rareStart('rainbow2', RAINBOW_MIN);
}

/** Goes on with everything that has begun. */
function goOn(dt: number): void {
  dueThings();
  crossing();
  skyClears();
  platformStep(dt);
}

/** Every frame, with its real seconds. */
export function d20Update(dt: number): void {
  if (!DIRECTOR.on || !state.tut.done) return;
  goOn(dt);
  const saved = d20S();
  saved.bt ??= between(DIRECTOR.firstBig);
  saved.qt ??= between(DIRECTOR.quiet);
  if (!d20Ok()) return;
  saved.bt -= dt;
  saved.qt -= dt;
  const { cur, wx } = d20R();
  if (saved.bt <= 0 && !cur && !wx) {
    if (d20Big()) {
      saved.bt = between(DIRECTOR.big);
      saved.qt = Math.max(AFTER_BIG, saved.qt);
    } else saved.bt = DIRECTOR.retry;
  } else if (saved.qt <= 0) saved.qt = d20Quiet() ? between(DIRECTOR.quiet) : QUIET_RETRY;
}
