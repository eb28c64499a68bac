// Depth at the station and in the towns: 0 the platform's edge or the near pavement, 1 the houses. One rule moves every
// walker, along the line and in depth; here are also the depth of everything that the robot can turn to, and his slower
// stroll through a town with its looks about. How depth looks on screen is the renderer's matter.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { RobotBody, Target } from '../../core/records/view';
import { own } from '../../data/lookup';
import { BUILD_Z, PROP_Z, TOWN_Z } from '../../data/station-scene';
import { R } from '../records';
import type { LifeTask } from '../runtime';
import { between, clamp } from '../shared/maths';
import type { Walker } from '../shared/things';

const { LAYOUT, MOVEMENT } = CONFIG;

/** A walk longer than this goes along the street first. */
const TURN_IN = 26;
const AT_DEPTH = 0.03;

/** `v` moved towards `goal` by at most `step`; it lands on the goal and never passes it. */
export function toward(v: number, goal: number, step: number): number {
  return Math.abs(goal - v) <= step ? goal : v + Math.sign(goal - v) * step;
}

/** One depth step of at most `step` towards `tz`; true once the walker is there. Without a depth to go to he always is. */
export function depthStep(o: Walker, gx: number | null, tz: number | null | undefined, step: number): boolean {
  o.z ??= tz ?? 0.4;
  if (tz == null) return true;
  const heading = gx !== null && Math.abs(gx - o.x) > TURN_IN ? MOVEMENT.streetZ : tz;
  o.z = toward(o.z, heading, step);
  // While he is on his way to the street he may still be near his goal's depth, and yet leaves it.
  return Math.abs(heading - tz) <= AT_DEPTH && Math.abs(o.z - tz) <= AT_DEPTH;
}

/** The same for all whose depth the full window doesn't show: there nobody walks on the spot for its sake. */
export function zStep(
  o: Walker,
  gx: number | null,
  tz: number | null | undefined,
  dt: number,
  sp: number = MOVEMENT.zSpeed,
): boolean {
  const seen = QM.Render?.getMode() !== 'tall';
  return depthStep(o, gx, tz, seen ? sp * dt : 1);
}

/** One step along the line, facing the goal; true when he was already within `near` of it. */
export function xStep(o: { x: number; dir: number }, gx: number, step: number, near: number): boolean {
  if (Math.abs(gx - o.x) <= near) return true;
  o.dir = gx > o.x ? 1 : -1;
  o.x = toward(o.x, gx, step);
  return false;
}

export function faceX(o: { x: number; dir: number }, x: number, ifFurtherThan = 0): void {
  if (Math.abs(x - o.x) > ifFurtherThan) o.dir = x > o.x ? 1 : -1;
}

const isCat = (t: Target) => t.kind === 'prop' && t.id === 'cat';
const passengerZ = (id: Target['id']) => {
  const z = R.passengers.find((p) => p.id === id)?.z;
  return z === undefined ? 0.3 : Math.max(0, z - 0.06);
};

export function zOfTgt(t: Target | null | undefined): number | null {
  if (!t) return null;
  if (t.z !== undefined) return t.z;
  switch (t.kind) {
    case 'building':
      return BUILD_Z;
    case 'prop':
      return isCat(t) ? R.cat.z : (own(PROP_Z, t.id) ?? 0.6);
    case 'resident':
      return R.resL.find((w) => w.id === t.id)?.z ?? 0.6;
    case 'animal':
      return R.an.list.find((a) => a.key === t.key)?.z ?? 0.5;
    case 'passenger':
      return passengerZ(t.id);
    default:
      return own(FIXED_Z, t.kind) ?? null;
  }
}
const FIXED_Z = {
  train: 0.03,
  garden: 0.75,
  stall: TOWN_Z.stall,
  landmark: TOWN_Z.landmark,
  pickup: 0.35,
  view: 0.05,
  spot: 0.5,
};

const moves = (t: Target) => t.kind === 'animal' || t.kind === 'resident' || t.kind === 'passenger' || isCat(t);

function anyDepth(id: string): number {
  if (id === 'wave') return 0.05;
  return id === 'sweep' ? 0.15 + rnd() * 0.7 : 0.25 + rnd() * 0.5;
}

/** Where in depth he does a task: just in front of whoever moves, else a place that he keeps while the task lasts. */
export function lifeZ(task: LifeTask): number | null {
  if (task.z == null && task.tgt && moves(task.tgt)) {
    const z = zOfTgt(task.tgt);
    return z === null ? null : Math.max(0, z - 0.05);
  }
  task.z ??= zOfTgt(task.tgt) ?? anyDepth(task.id);
  return task.z;
}

/** He strolls through towns. */
export const spk17 = () => (R.scene === 'town' ? MOVEMENT.townWalkK : 1);

/** Now and then he stops on his way through a town and looks about; true while he does. */
export function gaze17(r: RobotBody, dt: number): boolean {
  R.gz17 ??= { t: 0, dur: 1, next: between(MOVEMENT.gazeEvery), d0: 1, think: false, hold: null };
  const g = R.gz17;
  if (g.t > 0) {
    g.t -= dt;
    const u = clamp(1 - g.t / g.dur, 0, 1);
    r.dir = u > 0.3 && u < 0.68 ? -g.d0 : g.d0;
    r.anim = g.think && u > 0.4 && u < 0.62 ? 'think' : 'idle';
    r.holding = g.hold;
    r.y = LAYOUT.feetY;
    return true;
  }
  if (r.anim !== 'walk') return false;
  g.next -= dt;
  if (g.next > 0) return false;
  g.next = between(MOVEMENT.gazeEvery);
  g.dur = g.t = between(MOVEMENT.gazeDur);
  g.d0 = r.dir || 1;
  g.think = rnd() < 0.3;
  g.hold = r.holding;
  r.anim = 'idle';
  return true;
}
