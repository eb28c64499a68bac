// From animation and frame to a pose: the walks and the other cycles, and who shapes all others.
import type { PersonSpec } from '../look';
import { clamp, round } from '../tones';
import { isExchange, poseNew } from './exchange';
import { idle } from './habits';
import { gait, type Point, type Pose, type PoseFlags } from './pose';
import { sit } from './seated';
import { shop } from './shopkeeping';
import { BREATH, far, farBehindBack, hands, isElder, near, stand } from './stance';
import { listen, talk } from './talk';
import { transOver, transSit } from './transitions';
import type { PersonAnim } from './vocabulary';

type Maker = (s: PersonSpec, f: number, flags: PoseFlags) => Pose;

const BOB_CHILD = [1, 0, -1, 0, 1, 0, -1, 0];
const BOB_ELDER = [0, 1, 0, 0, 0, 1, 0, 0];
const BOB = [1, 1, 0, 0, 1, 1, 0, 0];

/** Legs, swinging arms and bob of all who walk. A frame may be a part of one: the feet then stand in between. */
function stride(s: PersonSpec, f: number, flags: PoseFlags): Pose {
  const pose = stand(s, flags);
  const { B, g, v } = s;
  const k = Math.floor(f) % 8;
  const front = gait(f % 8, 8, v, 5);
  const x = front.x;
  pose.fN = [B.fN - 1 + round(x), 0 - round(front.y * g.lift), front.k];
  const rear = gait((f + 4) % 8, 8, v, 5);
  pose.fF = [B.fF + 1 + round(rear.x), 0 - round(rear.y * g.lift), rear.k];
  if (isElder(s)) pose.by = BOB_ELDER[k];
  else pose.by = s.body === 'child' ? BOB_CHILD[k] : BOB[k] * g.bob;
  pose.lean += 1 + g.lean;
  const swing = clamp(round(-x * g.swing * (s.body === 'child' ? 1.3 : 1)), -3, 3);
  const low = Math.abs(swing) > 1 ? B.arm - 1 : B.arm;
  near(pose, swing, low, swing > 0 ? -1 : 1);
  pose.hF = [-swing - 1, low];
  pose.sway = [0, 1, 1, 0, 0, -1, -1, 0][k];
  if (!isElder(s)) return pose;
  if (s.acc.has('cane')) near(pose, x > 0 ? 4 : 3, B.arm - 1, pose.eN);
  else farBehindBack(s, pose);
  return pose;
}

const walk: Maker = (s, f, flags) => {
  const pose = stride(s, f, flags);
  if (isElder(s)) return pose;
  if (s.g.phone) {
    near(pose, 3, 2);
    pose.prop = 'phone';
    if (pose.eyes === 'open') pose.eyes = 'down';
    pose.hd = [0, 1];
    pose.lean += 1;
  } else if (s.g.pocket) hands(pose, 1, s.B.arm - 2, 0, s.B.arm - 2);
  return pose;
};

const carry: Maker = (s, f, flags) => {
  const pose = flags.still ? stand(s, flags) : stride(s, f, flags);
  if (flags.still) pose.breath = BREATH[f % 4];
  else pose.lean -= 1;
  hands(pose, 4, 3, 3, 3);
  pose.hold = 'box';
  return pose;
};

/** Behind the head, where the canopy leaves room. */
const FREE_HAND: Point[] = [
  [-5, -4],
  [-7, -3],
  [-6, -5],
  [-7, -3],
];

/** One hand holds the umbrella: he nods, or waves with the other. */
function greet(pose: Pose, { act, expr }: PoseFlags, f: number): void {
  if (act === 'wave') far(pose, ...FREE_HAND[f % 4]);
  else pose.bend = 0.35;
  if (expr) return;
  pose.eyes = act === 'wave' ? 'happy' : 'closed';
  pose.mouth = 'smile';
}

const umbrella: Maker = (s, f, flags) => {
  const pose = flags.still ? stand(s, flags) : stride(s, f, flags);
  if (flags.still) {
    pose.breath = BREATH[f % 4];
    pose.sway = f % 4 === 2 ? 1 : 0;
    if (f % 4 === 2) pose.look = -1;
  }
  // Beside the face, where one sees what he holds.
  near(pose, 7, -1);
  pose.hold = 'umb';
  if (flags.act) greet(pose, flags, f);
  return pose;
};

const RUN_X = [2, -2, -5, -2, 2, 5];
const RUN_LIFT = [0, 0, 2, 4, 3, 1];
const RUN_SHOE = [2, 1, 1, 0, 0, 0];

const run: Maker = (s, f, flags) => {
  const pose = stand(s, flags);
  const { B } = s;
  const size = s.body === 'child' ? 0.6 : isElder(s) ? 0.5 : 1;
  const foot = (at: number, k: number): [number, number, number] => [
    at + round(RUN_X[k] * size),
    0 - round(RUN_LIFT[k] * size),
    RUN_SHOE[k],
  ];
  const k = f % 6;
  pose.fN = foot(B.fN - 1, k);
  pose.fF = foot(B.fF + 1, (k + 3) % 6);
  pose.by = [1, 0, -1, 1, 0, -1][k];
  pose.lean += 2;
  const pump = [-1, 0, 1, 1, 0, -1][k];
  if (pump > 0) hands(pose, -3, 3, 2, 2);
  else if (pump < 0) hands(pose, 3, 2, -3, 3);
  else hands(pose, 0, 4, 0, 4);
  if (!flags.expr) pose.mouth = 'open';
  return pose;
};

const bow: Maker = (s, f, flags) => {
  const pose = stand(s, flags);
  const k = f % 10;
  // A breath in first, one step past the bottom, and a settle upright.
  pose.bend = [0, -0.1, 0.35, 0.8, 1.06, 1, 1, 0.55, 0.15, -0.06][k];
  pose.lean = isElder(s) ? 1 : 0;
  const deep = Math.max(pose.bend, 0);
  const low = s.B.arm - round(deep);
  pose.hN = [1 + round(2 * deep), low];
  pose.hF = [round(2 * deep), low];
  if (deep > 0.5) pose.eyes = 'closed';
  pose.mouth = k === 5 ? 'open' : k >= 7 ? 'smile' : 'n';
  return pose;
};

const WAVE: Point[] = [
  [5, -6],
  [7, -5],
  [6, -7],
  [7, -5],
];
/** The old carry their heads low: they wave before the face, not across it. */
const WAVE_ELDER: Point[] = [
  [7, -2],
  [8, -1],
  [7, -3],
  [8, -1],
];

const wave: Maker = (s, f, flags) => {
  const pose = stand(s, flags);
  const k = f % 4;
  near(pose, ...(isElder(s) ? WAVE_ELDER : WAVE)[k]);
  if (isElder(s)) {
    // For a greeting they straighten up.
    pose.lean = 0;
    farBehindBack(s, pose);
  }
  if (flags.expr) return pose;
  pose.eyes = k === 3 ? 'open' : 'happy';
  pose.mouth = k === 1 ? 'laugh' : 'smile';
  pose.blush = 1;
  return pose;
};

const bike: Maker = (s, f, flags) => {
  const pose = stand(s, flags);
  const k = f % 8;
  pose.bike = { a: (2 * Math.PI * k) / 8 };
  pose.lean = 3;
  hands(pose, 6, 1, 5, 1);
  pose.by = k === 2 || k === 6 ? 1 : 0;
  pose.sway = [0, 1, 0, -1][k % 4];
  return pose;
};

const sweep: Maker = (s, f, flags) => {
  const pose = stand(s, flags);
  const { B } = s;
  const k = f % 8;
  const w = [-2, -1, 1, 3, 4, 3, 1, -1][k];
  pose.broom = { tx: w + 7, k };
  pose.lean += 1;
  hands(pose, 2 + round(0.3 * w), 2, 1 + round(0.5 * w), 5);
  pose.fN = [B.fN + 1, 0, 0];
  pose.fF = [B.fF - 1, 0, 0];
  pose.hd = [0, 1];
  if (!flags.expr && k === 4) pose.mouth = 'smile';
  return pose;
};

const MAKERS: Record<Exclude<PersonAnim, 'give' | 'take' | 'photo' | 'point'>, Maker> = {
  idle,
  walk,
  run,
  talk,
  listen,
  sit,
  bow,
  wave,
  carry,
  umbrella,
  bike,
  shop,
  sweep,
};

/** Things that would hide the face or drag along the ground in a hanging hand are held forward. */
function grip(s: PersonSpec, pose: Pose, anim: PersonAnim): void {
  const free = !pose.nb && !pose.prop && !pose.item;
  if (!free || !GRIPPING.includes(anim)) return;
  const { arm } = s.B;
  if (s.acc.get('staff') === 1) near(pose, anim === 'bow' ? 8 : 6, arm - 3);
  else if (s.acc.get('kingyo') === 1 && anim !== 'bow') near(pose, 4, arm - 3);
}
const GRIPPING: readonly PersonAnim[] = ['idle', 'walk', 'talk', 'listen', 'bow'];

/** The pose of frame f of an animation at this moment. */
export function personPose(s: PersonSpec, anim: PersonAnim, f: number, flags: PoseFlags): Pose {
  const { tr, trf } = flags;
  if (tr === 'sitdown' || tr === 'standup') return transSit(s, tr, trf, flags);
  const pose = isExchange(anim) ? poseNew(s, anim, f, flags) : MAKERS[anim](s, f, flags);
  grip(s, pose, anim);
  const walking = anim === 'walk';
  // The head follows the step a frame late.
  if (walking && s.g.bob && !s.g.hop && pose.hd[1] === 0 && Math.floor(f) % 4 === 0) pose.hd[1] = -1;
  if (tr) transOver(pose, tr, trf, flags);
  else if (flags.watch) watchIt(pose, flags.rb, walking);
  return pose;
}

function watchIt(pose: Pose, behind: boolean, walking: boolean): void {
  if (behind && pose.eyes !== 'closed') {
    pose.look = -1;
    if (!walking) pose.hd[0] = -1;
  }
  if (pose.mouth === 'n') pose.mouth = 'smile';
}
