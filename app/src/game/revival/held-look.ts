// Something is worth stopping for: the robot stands still for a while and looks. Whoever has something to show him asks for it here.
import type { RobotBody } from '../../core/records/view';
import type { EmoteId } from '../../data/soul';
import type { RobotAnim } from '../../robot/api';
import { R, state } from '../records';
import { emote } from '../robot/thoughts/express';
import type { Runtime } from '../runtime';

export interface HeldLook {
  t0: number;
  until: number;
  /** Snowflakes and petals are caught. */
  anim: RobotAnim | 'catch';
  /** −1, 1, or 0 to keep the side that he faces. */
  dir: number;
  /** Where, and in which activity, it began: it ends with either. */
  sc: Runtime['scene'];
  act: number | null;
}

const LONGEST_EMOTE = 6;
/** He stands plainly at first, and at the end. */
const SETTLE = 0.5;

const activity = () => state.act?.t0 ?? null;

/** He looks for so many seconds. */
export function gaze21(sec: number, anim: HeldLook['anim'] = 'think', em?: EmoteId | null, dir = 0): void {
  if (R.catching) return;
  R.gz21 = { t0: R.t, until: R.t + sec, anim, dir, sc: R.scene, act: activity() };
  if (em) emote(em, Math.min(sec, LONGEST_EMOTE));
}

function over({ until, sc, act }: HeldLook): boolean {
  if (R.t >= until || R.scene !== sc || (sc !== 'station' && sc !== 'town') || act !== activity()) return true;
  return !!(R.dialog || R.night || R.exit || R.carMode);
}

/** In bounds. */
const catches = (t: number) => (Math.sin(2.4 * t) > -0.25 ? 'celebrate' : 'idle');

/** Every frame; true while the look poses him. */
export function gaze21Update(r: RobotBody): boolean {
  const look = R.gz21;
  if (!look) return false;
  if (over(look)) {
    R.gz21 = null;
    return false;
  }
  const { t0, until, anim, dir } = look;
  const t = R.t - t0;
  if (dir) r.dir = dir;
  r.holding = null;
  r.target = null;
  if (t < SETTLE || until - R.t < SETTLE) r.anim = 'idle';
  else r.anim = anim === 'catch' ? catches(t) : anim;
  return true;
}
