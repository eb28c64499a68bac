// The robot away from home: in the cab of his train, in the streets of a town, and on his run out of the picture.
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import type { Activity } from '../../../core/records/state';
import type { RobotBody, Target } from '../../../core/records/view';
import { own } from '../../../data/lookup';
import { TOWN_Z } from '../../../data/station-scene';
import { TOWNS } from '../../../data/towns';
import { bowsBack } from '../../animals/behaviour';
import { d20Town } from '../../moments/town-scenes';
import { townTake } from '../../quests/slip-walk';
import { R, state } from '../../records';
import { rideProg } from '../../ride/progress';
import { rideRobot } from '../../ride/view';
import { ask } from '../../shared/calls';
import { townStall14 } from '../../stall/live';
import { gaze17, spk17, xStep, zStep } from '../../station/depth';
import { getsOff } from '../../town/at-the-train';
import { isKept, stallColumns } from '../../town/stalls';
import { lifeSpeed, type Pose, robotPose, spotPose } from './walk';

const { BAL, DIRECTOR, LAYOUT, MOVEMENT, V14 } = CONFIG;
const wave = (pace: number) => Math.sin(pace * R.t);

/** He runs out of the frame before the picture changes. */
export function exitRun(r: RobotBody, dt: number): void {
  const exit = R.exit!;
  if (exit.words > 0) {
    r.anim = 'idle';
    return;
  }
  const runs = Math.abs(exit.x - r.x) > 30;
  r.talk = null;
  r.talkT = 0;
  r.holding = null;
  r.target = null;
  r.goal = exit.x;
  r.anim = runs ? 'run' : 'walk';
  zStep(r, null, MOVEMENT.streetZ, dt);
  xStep(r, exit.x, lifeSpeed() * V14.runK * dt, 0);
}

function atStop(r: RobotBody, kind: string | null): void {
  if (kind === 'brk') {
    r.holding = 'wrench';
    r.anim = 'fix';
  } else if (kind === 'view') {
    const shooting = R.photoT > 0;
    r.holding = shooting ? 'camera' : null;
    r.anim = shooting ? 'photo' : wave(0.8) > 0.6 ? 'celebrate' : 'idle';
  } else r.anim = kind === 'deer' ? 'think' : 'wave';
}

export function rideBody(r: RobotBody, a: Activity): void {
  const rp = rideProg(a);
  const at = ask('his place in the ride', () => QM.Render?.riderAt());
  r.x = at?.x ?? 40;
  r.y = at?.y ?? 150;
  r.dir = a.data.to === 'station' ? -1 : 1;
  r.target = null;
  r.holding = null;
  if (rp.stop) atStop(r, rp.kind);
  else r.anim = state.robot.mood > 0.3 && wave(0.6) > 0.9 ? 'celebrate' : 'idle';
  rideRobot(r, a, rp);
}

const WALK_X: Record<string, number> = { landmark: 128, street: 88, nature: 46 };
/** On a long walk he changes his place a little, and what he does there. */
const SHIFT = [0, -9, 8];
const sight: Target = { kind: 'landmark', id: null, x: 0 };

function sightseeing(r: RobotBody, phase: number): void {
  r.anim = 'idle';
  if (R.photoT > 0) {
    r.anim = 'photo';
    r.holding = 'camera';
  } else if (phase === 1) r.anim = 'think';
  else if (phase === 2 && wave(0.9) > 0.2) r.anim = 'wave';
  else if (phase === 0 && wave(0.9) > 0.85) r.anim = 'celebrate';
}

function townWalk(r: RobotBody, spot: string, dt: number): void {
  const phase = DIRECTOR.on ? Math.floor(R.t / 38) % 3 : 0;
  const x = (own(WALK_X, spot) ?? WALK_X.street) + SHIFT[phase];
  const landmark = spot === 'landmark';
  r.y = LAYOUT.feetY;
  sight.id = spot;
  sight.x = landmark ? x + 20 : x;
  const z = (own(TOWN_Z, spot) as number | undefined) ?? TOWN_Z.street;
  if (!robotPose(r, x, 'idle', null, sight, dt, 0.7 * BAL.robotSpeed * spk17(), z)) return;
  r.dir = landmark ? 1 : -1;
  sightseeing(r, phase);
}

const TRADE: Pose = ['trade', null];
const LISTEN: Pose = ['listen', null];

const stall: Target = { kind: 'stall', id: null, x: 0 };
/** The stay whose stalls are known. */
const visit = { a: null as Activity | null, key: '', ids: [] as string[] };
const spots: number[] = [];

/** He trades with one keeper and listens to the next; where nobody sells he looks at the goods. */
function browsing(i: number): Pose {
  if (!isKept(i)) return LISTEN;
  let before = 0;
  for (let other = 0; other < i; other++) if (isKept(other)) before++;
  return before % 2 ? LISTEN : TRADE;
}

function atStall(x: number, i: number): Target {
  stall.x = x;
  stall.id = visit.ids[i];
  return stall;
}

function browse(r: RobotBody, a: Activity, dt: number): void {
  if (visit.a !== a) {
    const ids = (own(TOWNS, a.town)?.stalls ?? []).map(({ id }) => id);
    Object.assign(visit, { a, key: `town:${a.t0}`, ids });
  }
  const columns = stallColumns();
  spots.length = visit.ids.length;
  for (let i = 0; i < spots.length; i++) spots[i] = columns[i] ?? 90;
  if (!spots.length) {
    r.anim = 'idle';
    r.holding = null;
    r.target = null;
    return;
  }
  spotPose(r, visit.key, spots, browsing, atStall, dt, BAL.robotSpeed * spk17(), V14.browse);
}

export function townBody(r: RobotBody, a: Activity, dt: number): void {
  if (getsOff(r, dt)) return;
  if (bowsBack(r) || gaze17(r, dt)) return;
  if (a.walk) {
    townWalk(r, a.walk.spot, dt);
    return;
  }
  if (townTake(r, a, dt)) return;
  r.y = LAYOUT.feetY;
  if (townStall14(r, a, dt) || d20Town(r, a, dt)) return;
  browse(r, a, dt);
}
