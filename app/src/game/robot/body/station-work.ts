// What the robot's body does at the station during each activity that has a place and a pose of its own, and how he boards
// his train and leaves it. The small tasks of his free hours are in robot/life/.
import { CONFIG } from '../../../core/config';
import { QM } from '../../../core/qm';
import type { Activity } from '../../../core/records/state';
import type { RobotBody, StationTrain, Target } from '../../../core/records/view';
import { v8Pose } from '../../night/ward-work';
import { n20Update } from '../../night/watch/watch';
import { R, state } from '../../records';
import { ask, sfx } from '../../shared/calls';
import { ownCabX } from '../../station/own-train';
import { bX } from '../../station/things';
import { movingOwnTrain } from './presence';
import { lifeSpeed, type Pose, robotPose, type SpotTarget, spotPose, walkTo } from './walk';

const { BOARDING, LAYOUT } = CONFIG;

/** Where he goes from his train, and waits until it stands there for his work. */
const HOME_X = 100;

const SWEEP: Pose = ['sweep', 'broom'];
const FIX: Pose = ['fix', 'wrench'];
const CARRY: Pose = ['carry', 'crate'];
const SEARCH: Pose = ['think', 'lantern'];
const FEST: Pose[] = [
  ['celebrate', null],
  ['lantern', 'lantern'],
  ['wave', null],
];

/** Spots along the line, worked one after another. */
interface Rounds {
  /** Activities of one kind share their round. */
  key: string;
  spots: readonly number[] | (() => number[]);
  how: (i: number) => Pose;
  tgt: SpotTarget;
  /** Share of his walking speed. */
  pace?: number;
}

/** He waits for the night's yokai amid the platform, where no ward hides him. */
const visitors: Target = { kind: 'visit', x: LAYOUT.nightX };

const ownTrainTgt: Target = { kind: 'train', id: 'own', x: 90 };
const movingTgt = (kind: string, id: string): SpotTarget => {
  const tgt: Target = { kind, id, x: 0 };
  return (x) => {
    tgt.x = x;
    return tgt;
  };
};

const repair: Rounds = { key: 'fix', spots: [50, 66, 82, 98, 112], how: () => FIX, tgt: ownTrainTgt };

const ROUNDS = new Map<string, Rounds>([
  [
    'garden',
    {
      key: 'garden',
      spots: [32, 46, 60, 74, 88],
      how: () => SWEEP,
      tgt: { kind: 'garden', id: 'zen', x: 90 },
      pace: 0.6,
    },
  ],
  ['chores', { key: 'chores', spots: [44, 62, 80, 98, 116], how: () => SWEEP, tgt: ownTrainTgt }],
  ['fix', repair],
  ['depot', repair],
  ['repairTrain', repair],
  [
    'findTrain',
    {
      key: 'findTrain',
      spots: [bX('depot') - 16, bX('depot') - 10, bX('depot') - 4],
      how: () => SEARCH,
      tgt: { kind: 'building', id: 'depot', x: bX('depot') },
      pace: 0.6,
    },
  ],
  [
    'craft',
    {
      key: 'craft',
      spots: [bX('workshop') - 4, bX('workshop') + 4],
      how: () => FIX,
      tgt: { kind: 'building', id: 'workshop', x: bX('workshop') },
    },
  ],
  [
    'secure',
    {
      key: 'secure',
      spots: [148, 96, 38, 126, 60],
      how: (i) => (i % 2 ? CARRY : FIX),
      tgt: movingTgt('prop', 'secure'),
      pace: 0.8,
    },
  ],
  [
    'cleanup',
    {
      key: 'cleanup',
      spots: [24, 77, 130, 43, 96, 149, 62, 115],
      how: (i) => (i % 2 ? SWEEP : CARRY),
      tgt: movingTgt('debris', 'branches'),
    },
  ],
  [
    'bodywork',
    { key: 'bodywork', spots: [36, 58, 80, 102], how: (i) => (i % 3 === 2 ? SWEEP : FIX), tgt: ownTrainTgt },
  ],
  [
    'matsuri',
    {
      key: 'matsuri',
      spots: [62, 92, 122],
      how: () => FEST[Math.floor(R.t / 3) % 3],
      tgt: { kind: 'matsuri', id: 'stage', x: 92 },
      pace: 0.7,
    },
  ],
]);

export function activityPose(r: RobotBody, a: Activity, dt: number): void {
  const sp = lifeSpeed();
  if (a.id === 'vigil') n20Update(dt, a);
  else if (a.id === 'ward' || a.id === 'mend') v8Pose(r, a.id, dt, sp);
  else if (a.id === 'sleep') robotPose(r, LAYOUT.hutX, 'sleep', null, null, dt, sp, 0.92);
  else if (a.id === 'night') robotPose(r, LAYOUT.nightX, 'lantern', 'lantern', visitors, dt, sp, 0.08);
  else {
    const work = ROUNDS.get(a.id);
    if (work?.tgt === ownTrainTgt && movingOwnTrain()) robotPose(r, HOME_X, 'idle', null, ownTrainTgt, dt, sp);
    else if (!work) robotPose(r, 92, 'idle', null, null, dt, sp, 0.4);
    else {
      const spots = typeof work.spots === 'function' ? work.spots() : work.spots;
      spotPose(r, work.key, spots, work.how, work.tgt, dt, sp * (work.pace ?? 1));
    }
  }
}

/** At the open door he ends what he says or thinks, for so many seconds at most. */
const FOR_HIS_WORDS = 7;
/** Beside the train, on a roof or under the canopy he is shown elsewhere than the game has him: the way from there takes no longer. */
const FOR_HIS_WAY = 20;
const cab: Target = { kind: 'train', id: 'own', x: 90, car: 0 };

function stepIn(r: RobotBody, train: StationTrain, dt: number): void {
  if (!r.ent) {
    sfx('carEnter');
    r.talk = null;
    r.talkT = 0;
  }
  r.ent = Math.min(1, r.ent + dt / BOARDING.boardSec);
  r.dir = 1;
  r.anim = 'walk';
  if (r.ent < 1) return;
  train.boarded = true;
  train.timer = 0;
  r.anim = 'board';
}

/** His words can be read to the end, and the picture shows him at the door too. */
function readyToGo({ talk, thought }: RobotBody, { timer }: StationTrain): boolean {
  if ((talk || thought) && timer < FOR_HIS_WORDS) return false;
  return timer >= FOR_HIS_WAY || !ask('his way to the cab', () => QM.Render?.stillComes());
}

/** He climbs out of his train when it comes home, and boards it when a trip begins. */
export function trainBody(r: RobotBody, train: StationTrain, dt: number): void {
  if (train.boarded) return;
  const leaving = train.mode === 'depart';
  r.holding = null;
  cab.x = ownCabX();
  r.target = cab;
  if (r.entOut) {
    r.ent = Math.max(0, r.ent - dt / BOARDING.boardSec);
    r.entOut = r.ent > 0;
    r.dir = r.x > HOME_X ? -1 : 1;
    r.anim = 'walk';
    return;
  }
  const sp = lifeSpeed();
  if (!r.ent && !(leaving ? walkTo(r, cab.x, 0.02, dt, sp, 0.5, 0.6) : walkTo(r, HOME_X, 0.25, dt, sp))) return;
  if (leaving && train.state === 'stop' && train.doors >= 1 && (r.ent || readyToGo(r, train))) {
    stepIn(r, train, dt);
    return;
  }
  r.dir = leaving ? 1 : -1;
  r.anim = !leaving && state.robot.mood > 0.3 ? 'celebrate' : 'idle';
}
