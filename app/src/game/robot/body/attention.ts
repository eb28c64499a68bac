// What the robot's body does by itself on top of its task: his feet stay planted while the rig plays a transition, his eyes
// follow what moves nearby, and when he is free he greets trains and people.
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import type { Gaze, RobotBody, StationTrain } from '../../../core/records/view';
import { VISITOR_LENGTH } from '../../../data/station-scene';
import { f22Look } from '../../finds/finds';
import { R, state } from '../../records';
import { clamp } from '../../shared/maths';
import { faceX } from '../../station/depth';
import { ownLen } from '../../station/own-train';

const { MOVEMENT } = CONFIG;
/** A larger move in one frame is a jump to another place, which nothing holds. */
const JUMP = 6;

type Place = Pick<RobotBody, 'x' | 'y' | 'z' | 'up' | 'hy'>;

/** A hidden page moves the world in steps of a second: a hold is then over before the step is. */
function plantFeet(r: RobotBody, from: Place, dt: number, rooted: { n: number; left: number }): void {
  if (rooted.left > 0 && rooted.n !== r.a2n) {
    r.a2n = rooted.n;
    r.a2T = Math.min(rooted.left, MOVEMENT.rootMax);
  }
  const move = r.x - from.x;
  if (Math.max(Math.abs(move), Math.abs(r.y - from.y)) >= JUMP) r.a2T = 0;
  else if ((r.a2T ?? 0) > 0) {
    r.a2T = r.a2T! - dt;
    Object.assign(r, from);
  } else if (r.holding && MOVEMENT.heavy[r.holding]) r.x = from.x + move * MOVEMENT.heavyK;
}

const gaze: Gaze = { kind: 'train', x: 0, y: null };
function lookAt(kind: string, x: number, y: number | null): Gaze {
  gaze.kind = kind;
  gaze.x = x;
  gaze.y = y;
  return gaze;
}

const movingTrain = (): StationTrain | null => {
  const train = R.scene === 'station' ? R.train : null;
  return train && (train.state === 'in' || train.state === 'out' || train.state === 'pass') ? train : null;
};

function nearestPerson(r: RobotBody): Gaze | null {
  let near: number = MOVEMENT.lookDist;
  let found: Gaze | null = null;
  if (R.scene === 'station')
    for (const p of R.passengers) {
      const far = Math.abs(p.x - r.x);
      if (far >= near || (p.state !== 'arrive' && p.state !== 'bow' && p.anim !== 'wave')) continue;
      near = far;
      found = lookAt('passenger', p.x, null);
    }
  return found;
}

function nearestAnimal(r: RobotBody): Gaze | null {
  let near: number = MOVEMENT.lookDist;
  let found: Gaze | null = null;
  for (const a of R.an.list) {
    const far = Math.abs(a.x - r.x);
    if (far >= near || far <= 6 || a.gone) continue;
    if (a.anim !== 'fly' && a.anim !== 'walk' && a.anim !== 'run') continue;
    near = far;
    found = lookAt('animal', a.x, a.y);
  }
  return found;
}

function lookTarget(r: RobotBody, train: StationTrain | null): Gaze | null {
  if (train) {
    const length = train.kind === 'own' ? ownLen() : VISITOR_LENGTH;
    return lookAt('train', clamp(train.x + length - 14, -20, 200), 158);
  }
  return nearestPerson(r) ?? nearestAnimal(r) ?? f22Look(r) ?? null;
}

const movementOf = (train: StationTrain) => `${train.kind}:${train.state}`;
const inSight = (train: StationTrain | null): train is StationTrain => !!train && train.x > -150 && train.x < 190;
const whoBows = (r: RobotBody) =>
  R.scene === 'station' && R.passengers.find((p) => p.state === 'bow' && Math.abs(p.x - r.x) < MOVEMENT.bowDist);

/** A visiting train moves that he has not waved at yet, or somebody bows to him: worth laying a chore aside for a moment. */
export function greetingDue(r: RobotBody): boolean {
  if (R.dialog || !QM.Robot) return false;
  const train = movingTrain();
  if (inSight(train) && train.kind === 'local' && (r.a2k !== movementOf(train) || (r.a2w ?? 0) > 0)) return true;
  return !!whoBows(r);
}

/** Each movement of a train earns one wave. */
function greet(r: RobotBody, dt: number, train: StationTrain | null): void {
  if (inSight(train)) {
    const movement = movementOf(train);
    if (r.a2k !== movement) {
      r.a2k = movement;
      r.a2w = MOVEMENT.waveSec;
    }
    if ((r.a2w ?? 0) > 0) {
      r.a2w = r.a2w! - dt;
      r.anim = 'wave';
      faceX(r, gaze.x);
      return;
    }
  }
  const polite = whoBows(r);
  if (!polite) return;
  r.anim = 'bow';
  faceX(r, polite.x);
}

/** `from` is where he stood before this frame's move. */
export function a2Step(r: RobotBody, from: Place, dt: number): void {
  r.look = null;
  const rooted = QM.Robot?.rooted();
  if (!rooted || !state.robot.awake || r.anim === 'sleep' || R.night || R.carMode) return;
  plantFeet(r, from, dt, rooted);
  if (R.scene !== 'station' && R.scene !== 'town') return;
  const train = movingTrain();
  if (!train) r.a2k = null;
  r.look = lookTarget(r, train);
  if (r.anim === 'idle' && !R.dialog && !r.target && !r.holding) greet(r, dt, train);
}
