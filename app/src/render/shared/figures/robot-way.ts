// How the live robot moves through the strip, and beside his train in either window: a leap of his record is walked off instead of
// shown, and a way that leads mostly into the depth shows him from behind or from the front.
import { clamp } from '../../../art/kit';
import { QM } from '../../../core/qm';
import { H, inWide, W } from '../../surface';
import { CAM, frame } from '../../traces';
import type { RobotLike } from '../../types';
import { DEP, WM } from '../metrics';

/** Pixels a second at which a leap is walked off, across and in depth; beyond `FAR` he is simply somewhere else. */
const ACROSS = 78;
/** The share of it that is left while the game has him walk the same way: he doesn't dart. */
const LEAST = 0.25;
const IN_DEPTH = 46;
const FAR = 900;
const LONGEST_GAP = 1.2;

/** The smoothed place, refilled by each draw. */
export interface Way {
  x: number;
  y: number;
  /** He still walks off a leap, facing `dir`. */
  lags: boolean;
  /** The rest of it leads up to a roof or down from one. */
  climbs: boolean;
  dir: number;
}
const way: Way = { x: 0, y: 0, lags: false, climbs: false, dir: 1 };
/** Rows that no step on the ground leaps over. */
const HIGH = 8;
const last = { scene: '', place: '' as string | undefined, w: 0, h: 0, x: 0, y: 0, t: Number.NaN, ox: 0, oy: 0 };
/** He isn't yet where the game has him. */
let off = false;

const toward0 = (v: number, step: number) => (v > 0 ? Math.max(0, v - step) : Math.min(0, v + step));

/** In a picture of another size, as in the other window, each place has another column and row. */
function samePlace(): boolean {
  const { view } = frame;
  const scene = WM.sc;
  // At home his ride has begun while he still walks to his train.
  const place = scene === 'station' ? '' : (view?.town?.id ?? view?.ride?.to);
  // The strip has just opened: meanwhile he may have gone anywhere.
  const opens = inWide && !CAM.ready;
  if (!opens && scene === last.scene && place === last.place && W === last.w && H === last.h) return true;
  Object.assign(last, { scene, place, w: W, h: H });
  return false;
}

/** Fewer rows than that are no climb. */
const LEVEL = 2.5;

function walksOnGround(): boolean {
  const anim = frame.view?.robot?.anim;
  return (anim === 'walk' || anim === 'run') && Math.abs(last.oy) <= LEVEL;
}

/** Before he sets out he puts one thing away and takes up the next: meanwhile his feet stay where they are, if it is on the ground. */
const standsYet = () => walksOnGround() && (QM.Robot?.rooted().left ?? 0) > 0;

/** The game has him walk to where he is seen already: he strolls on until it has caught up, and doesn't turn round for it. */
const isAhead = () => walksOnGround() && WM.sc !== 'ride' && last.ox * frame.view!.robot!.dir > 0;

/** His place without leaps. Asked again at the same moment, it answers the same. */
export function smoothWay(x: number, y: number, t: number): Way {
  const dt = t - last.t;
  const stands = standsYet();
  let ahead = false;
  if (!samePlace() || !(dt >= 0 && dt <= LONGEST_GAP)) last.ox = last.oy = 0;
  else {
    const jx = x - last.x;
    const jy = y - last.y;
    let own = 0;
    if (Math.abs(jx) + Math.abs(jy) > FAR) last.ox = last.oy = 0;
    else if (Math.abs(jx) > Math.max(4.5, 165 * dt) || Math.abs(jy) > Math.max(1.6, 60 * dt)) {
      last.ox -= jx;
      last.oy -= jy;
    } else own = -jx * Math.sign(last.ox);
    ahead = isAhead();
    if (!stands) {
      const nearer = ahead
        ? (1 - LEAST) * Math.max(0, -own)
        : clamp(ACROSS * dt - own, LEAST * ACROSS * dt, ACROSS * dt);
      last.ox = toward0(last.ox, nearer);
      last.oy = toward0(last.oy, IN_DEPTH * dt);
    }
  }
  last.x = x;
  last.y = y;
  last.t = t;
  off = !stands && (Math.abs(last.ox) > 1.5 || Math.abs(last.oy) > LEVEL);
  way.lags = off && !ahead;
  if (!way.lags) way.climbs = false;
  else if (Math.abs(last.oy) > Math.max(HIGH, Math.abs(last.ox))) way.climbs = true;
  if (Math.abs(last.ox) > 1.5) way.dir = last.ox > 0 ? -1 : 1;
  way.x = x + last.ox;
  way.y = y + last.oy;
  return way;
}

/** The last picture showed him on his way to where the game already has him. */
export const stillComes = (): boolean => off && last.t === frame.view?.t;

const depth = { x: 0, z: Number.NaN, clip: '', sideways: 0 };

/** The clip of a walk: seen from behind on his way into the depth, from the front on his way out of it. */
export function depthWalk(r: RobotLike, clip: string): string {
  if (clip !== 'walk' || r.z === undefined || r.z === null) {
    depth.z = Number.NaN;
    depth.clip = '';
    return clip;
  }
  const dz = r.z - (Number.isNaN(depth.z) ? r.z : depth.z);
  const dx = Number.isNaN(depth.z) ? 0 : r.x - depth.x;
  depth.x = r.x;
  depth.z = r.z;
  const rows = Math.abs(dz) * Math.max(10, DEP.near - DEP.far);
  if (rows > 0.03 && rows > 1.3 * Math.abs(dx)) {
    depth.clip = dz > 0 ? 'walk_up' : 'walk_down';
    depth.sideways = 8;
  } else if (Math.abs(dx) > 0.03 && --depth.sideways <= 0) depth.clip = '';
  return depth.clip || clip;
}
