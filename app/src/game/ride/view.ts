// What drawing sees of a ride's stops and scenes, and the robot's pose during them. Records that every frame needs are made
// once and refilled.
import type { Activity } from '../../core/records/state';
import type { RideSceneView, RideView, RobotBody, Target } from '../../core/records/view';
import { own } from '../../data/lookup';
import type { RideSceneAct } from '../../data/ride-events';
import type { RobotAnim } from '../../robot/api';
import { d20Beat } from '../moments/ride-beats';
import { rideScene } from '../passengers/ride-scenes';
import { paxCar } from '../passengers/seats';
import { state } from '../records';
import { clamp, EMPTY } from '../shared/maths';
import type { RideProgress } from '../shared/things';
import { segAt } from './landscape';
import { standsSeconds } from './progress';
import { RD } from './record';
import { causeView } from './stop-cause';

const rail: Target = { kind: 'branch', id: 'rail', x: 150 };
const deer: Target = { kind: 'animal', id: 'deer', x: 160 };
const listener: Target = { kind: 'passenger', id: null, x: 0 };

function pose(r: RobotBody, anim: RobotAnim, holding: string | null = null, target: Target | null = r.target): void {
  r.anim = anim;
  r.holding = holding;
  r.target = target;
}

const AT_STOP: Partial<Record<string, (r: RobotBody, t: number) => void>> = {
  signal: (r, t) => pose(r, t > 0.35 && t < 0.8 ? 'wave' : 'think'),
  weather: (r, t) => pose(r, t < 0.12 ? 'think' : 'sit', state.robot.parts?.body === 'stove' ? 'cup' : null),
  branch: (r, t) => pose(r, t < 0.15 ? 'walk' : t < 0.85 ? 'carry' : 'celebrate', null, rail),
  deer: (r) => pose(r, state.robot.kind > 15 ? 'wave' : 'think', r.holding, deer),
};

/** What he does in a moment of his own, and what he holds. */
const BEATS: Partial<Record<string, readonly [anim: RobotAnim, hold: string | null]>> = {
  look: ['think', null],
  photo: ['photo', 'camera'],
  wave: ['wave', null],
  tea: ['sit', 'cup'],
  stretch: ['celebrate', null],
};

/** After the ride's usual pose was set. */
export function rideRobot(r: RobotBody, a: Activity, { stop, kind, t }: RideProgress): void {
  if (stop) {
    if (kind && Object.hasOwn(AT_STOP, kind)) AT_STOP[kind]!(r, t);
    return;
  }
  const scene = rideScene(a);
  if (scene) {
    listener.id = scene.pid;
    listener.car = paxCar(scene.pid);
    pose(r, scene.act as RideSceneAct, scene.act === 'photo' ? 'camera' : null, listener);
    return;
  }
  const beat = own(BEATS, d20Beat(a)?.kind);
  if (beat) pose(r, ...beat);
}

const shown: RideSceneView = { kind: '', pid: '', act: '', car: 1, line: '', t: 0 };

function sceneView(a: Activity, p: number): RideSceneView | null {
  const scene = rideScene(a);
  if (!scene) return null;
  shown.kind = scene.kind;
  shown.pid = scene.pid;
  shown.act = scene.act;
  shown.line = scene.line;
  shown.car = paxCar(scene.pid);
  shown.t = clamp((p - scene.at) / scene.len, 0, 1);
  return shown;
}

/** Real seconds before the train goes on in which he walks back to his cab and gets in. */
const GETS_IN = 3;

export function rideView(v: RideView, a: Activity, progress: RideProgress): void {
  const { p, stop, t } = progress;
  v.stopT = stop ? t : 0;
  v.goesOn = stop && standsSeconds(a) < GETS_IN;
  v.cause = causeView(a, progress);
  v.anch = RD.anch;
  v.scenery = segAt(a.data.segs, p)?.id ?? null;
  v.segs = a.data.segs ?? EMPTY;
  v.events = a.data.events ?? EMPTY;
  v.scene = sceneView(a, p);
  v.beat = d20Beat(a)?.kind ?? null;
}
