// How the live robot moves through the strip, and beside his train in either window: a leap of his record is walked off instead of
// shown, and a way that leads mostly into the depth shows him from behind or from the front.
import { clamp } from '../../../art/kit';
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import { H, inWide, W } from '../../surface';
import { CAM, frame } from '../../traces';
import { DEP, WM, yZ } from '../metrics';

/** Pixels a second at which a leap is walked off, across and in depth; beyond `FAR` he is simply somewhere else. */
const ACROSS = 78;
/** The share of it that is left while the game has him walk the same way: he doesn't dart. */
const LEAST = 0.25;
/** On his way to where he will be seen he strolls, also if the game has him there before. Slower he would seem to walk on the spot. */
const PACE = 40;
const SLOWEST = 20;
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
  /** Where it leads him, whatever the game says; else 0. */
  dir: number;
  /** How deep he is seen while he still crosses the platform on foot; else null. */
  z: number | null;
}
const way: Way = { x: 0, y: 0, lags: false, climbs: false, dir: 0, z: null };
/** Rows that no step on the ground leaps over. */
const HIGH = 13;
const at = { x: 0, y: 0, t: Number.NaN, ox: 0, oy: 0, walks: false, pace: ACROSS };
const last = { scene: '', place: '' as string | undefined, w: 0, h: 0, ...at };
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
  Object.assign(last, { scene, place, w: W, h: H, pace: ACROSS });
  return false;
}

/** Fewer rows than that are no climb. */
const LEVEL = 2.5;

const WALKS = new Set(['walk', 'run']);
const walksOnGround = () => last.walks && (way.z !== null || Math.abs(last.oy) <= LEVEL);

/** Before he sets out he puts one thing away and takes up the next, or turns to the wall: meanwhile his feet stay where they are. */
const standsYet = () =>
  (walksOnGround() || (frame.view?.robot?.anim === 'b16_climb' && !way.climbs)) && (QM.Robot?.rooted().left ?? 0) > 0;

/** The game has him walk to where he is seen already: he strolls on until it has caught up, and doesn't turn round for it. */
const isAhead = () => walksOnGround() && WM.sc !== 'ride' && last.ox * frame.view!.robot!.dir > 0;

/** The end of his walk: the column that the game knows, and the one on which he will be seen there. */
export interface Stop {
  x: number;
  seen: number;
  /** His train waits for him there. */
  hurries: boolean;
}

/** Columns that he goes on his way to a stop while the game has him walk by `own`: he is there when the game has him there, or waits for it. */
function towards({ x, seen }: Stop, own: number, dt: number): number {
  const rest = Math.abs(x - last.x);
  const left = seen - last.x - last.ox;
  const most = Math.max(dt * last.pace, Math.abs(own));
  const even = rest < THERE ? most : Math.abs(left * own) / rest;
  return Math.sign(left) * Math.min(Math.abs(left), clamp(even, dt * SLOWEST, most));
}
const THERE = 3;

/** The rows that he leaps lie on the strip's platform: once he has set out he crosses them on foot, as fast as the game's own walkers. */
const crosses = (y: number): boolean =>
  WM.sc === 'station' && !way.climbs && (last.walks || way.z !== null) && Math.min(y, y + last.oy) >= DEP.far;

/** Columns by which he comes nearer to where the game has him, who has walked by `own`, without a stop that is known. */
function nearer(own: number, ahead: boolean, dt: number): number {
  const back = own * Math.sign(last.ox);
  const most = last.pace * dt;
  return ahead ? (1 - LEAST) * Math.max(0, back) : clamp(most + back, LEAST * most, most);
}

/** Keeps him where he was seen while his place changes by a leap; true if it does. As he sets out or stops (`turns`), a few columns are one. */
function standsOffLeap(jx: number, jy: number, dt: number, turns: boolean): boolean {
  if (!turns && Math.abs(jx) <= Math.max(4.5, 165 * dt) && Math.abs(jy) <= Math.max(1.6, 60 * dt)) return false;
  const far = Math.abs(jx) + Math.abs(jy) > FAR;
  last.ox = far ? 0 : last.ox - jx;
  last.oy = far ? 0 : last.oy - jy;
  return true;
}

/** His place without leaps. Asked again at the same moment, it answers the same. */
export function smoothWay(x: number, y: number, t: number, stop: Stop | null = null): Way {
  const dt = t - last.t;
  const same = samePlace();
  if (same && dt === 0 && x === last.x && y === last.y) return way;
  const walked = last.walks;
  last.walks = WALKS.has(frame.view?.robot?.anim ?? '');
  if (stop || last.walks) last.pace = stop && !stop.hurries ? PACE : ACROSS;
  const stands = standsYet();
  let ahead = false;
  let onFoot = false;
  if (!same || !(dt >= 0 && dt <= LONGEST_GAP)) last.ox = last.oy = 0;
  else {
    const own = standsOffLeap(x - last.x, y - last.y, dt, walked !== last.walks) ? 0 : x - last.x;
    ahead = !stop && isAhead();
    onFoot = crosses(y);
    if (!stands) {
      if (stop) last.ox += towards(stop, own, dt) - own;
      else last.ox = toward0(last.ox, nearer(own, ahead, dt));
      last.oy = toward0(last.oy, (onFoot ? CONFIG.MOVEMENT.zSpeed * (DEP.near - DEP.far) : IN_DEPTH) * dt);
    }
  }
  last.x = x;
  last.y = y;
  last.t = t;
  const left = stop ? stop.seen - x - last.ox : -last.ox;
  const aside = Math.abs(left) > 1.5;
  const high = Math.abs(last.oy) > (onFoot ? 0 : LEVEL);
  way.dir = aside && !ahead && (last.walks || !stands) ? Math.sign(left) : 0;
  off = !stands && (aside || high);
  way.lags = off && !ahead && (!stop || high);
  if (!way.lags) way.climbs = false;
  else if (!onFoot && Math.abs(last.oy) > Math.max(HIGH, Math.abs(last.ox))) way.climbs = true;
  way.x = x + last.ox;
  way.y = y + last.oy;
  way.z = onFoot && last.oy ? yZ(way.y) : null;
  return way;
}

/** The column on which he was last seen in this picture, a moment ago; else null. Those around him heed what the player sees. */
export function lastSeen(t: number): number | null {
  const ago = t - last.t;
  return last.scene === WM.sc && last.w === W && ago >= 0 && ago <= LONGEST_GAP ? last.x + last.ox : null;
}

/** The last picture showed him on his way to where the game already has him. */
export const stillComes = (): boolean => off && last.t === frame.view?.t;

const depth = { x: 0, z: Number.NaN, clip: '', sideways: 0 };

/** The clip of a walk: seen from behind on his way into the depth, from the front on his way out of it. */
export function depthWalk(x: number, z: number | null | undefined, clip: string): string {
  if (clip !== 'walk' || z === undefined || z === null) {
    depth.z = Number.NaN;
    depth.clip = '';
    return clip;
  }
  const dz = z - (Number.isNaN(depth.z) ? z : depth.z);
  const dx = Number.isNaN(depth.z) ? 0 : x - depth.x;
  depth.x = x;
  depth.z = z;
  const rows = Math.abs(dz) * Math.max(10, DEP.near - DEP.far);
  if (rows > 0.03 && rows > 1.3 * Math.abs(dx)) {
    depth.clip = dz > 0 ? 'walk_up' : 'walk_down';
    depth.sideways = 8;
  } else if (Math.abs(dx) > 0.03 && --depth.sideways <= 0) depth.clip = '';
  return depth.clip || clip;
}
