// Talking and listening, standing or seated: the hand speaks along, and the feeling colours the whole body.
import type { PersonSpec } from '../look';
import type { ExprId, Point, Pose, PoseFlags } from './pose';
import { far, farBehindBack, hands, isElder, near, sitBase, stand } from './stance';

const FLAP = [0, 1, 1, 0, 1, 1, 0, 1];

const standingGestures = (arm: number): Point[] => [
  [0, arm],
  [3, 3],
  [3, 2],
  [4, 0],
  [2, 3],
  [4, 2],
  [1, arm - 1],
  [3, 3],
];
const seatedGestures = (T: number): Point[] => [
  [2, T - 1],
  [3, T - 3],
  [4, T - 4],
  [4, T - 5],
  [3, T - 3],
  [4, T - 4],
  [2, T - 1],
  [3, T - 3],
];

interface Talk {
  s: PersonSpec;
  pose: Pose;
  k: number;
  flap: boolean;
  seated: boolean;
}
type Feeling = (talk: Talk) => void;

const plain =
  (resting: Pose['mouth'], happyMoment: boolean): Feeling =>
  ({ pose, k, flap }) => {
    pose.mouth = flap ? 'open' : resting;
    pose.hd[1] = [0, 0, 1, 0, 0, 1, 0, 0][k];
    if (k !== 4 || !happyMoment) return;
    pose.eyes = 'happy';
    pose.mouth = 'smile';
  };

const FEELINGS: Record<ExprId, Feeling> = {
  neutral: plain('n', true),
  smile: plain('smile', false),
  angry: plain('n', false),
  laugh: ({ s, pose, k, flap, seated }) => {
    pose.mouth = flap ? 'laugh' : 'smile';
    pose.hd[1] = [0, 1, 0, 1, 0, 1, 0, 0][k];
    const T = s.B.torso;
    if (seated) near(pose, k < 4 ? 3 : 2, k < 4 ? T - 3 : T - 2);
    else {
      if (k < 4) near(pose, 3, 2);
      else hands(pose, 2, 3, 1, 3);
      pose.by = [0, 1, 0, 1, 0, 1, 0, 0][k];
    }
  },
  surprised: ({ pose, k, flap }) => {
    hands(pose, 3, k < 4 ? -2 : -1, 2, -1);
    pose.lean -= 1;
    pose.mouth = flap ? 'o' : 'n';
  },
  thinking: ({ pose, k }) => {
    near(pose, 3, -1);
    pose.mouth = k === 3 || k === 6 ? 'n' : 'side';
    if (k === 5) pose.eyes = 'blink';
  },
  sad: ({ s, pose, k, flap, seated }) => {
    near(pose, 1, seated ? s.B.torso - 1 : s.B.arm - 1);
    pose.hd = [0, 1];
    if (flap && k % 3 === 1) pose.mouth = 'open';
  },
  sleepy: ({ pose, k }) => {
    if (k < 3) near(pose, 3, -3);
    if (k !== 4 && k !== 5) return;
    pose.mouth = 'yawn';
    pose.eyes = 'closed';
  },
  shy: ({ pose, k }) => {
    if (k < 5) near(pose, -1, -4, -1);
    else near(pose, 2, 3, -1);
  },
};

export function talk(s: PersonSpec, f: number, flags: PoseFlags, seated = false): Pose {
  const pose = stand(s, flags);
  const k = f % 8;
  if (seated) sitBase(s, pose, f, flags);
  const [x, y] = (seated ? seatedGestures(s.B.torso) : standingGestures(s.B.arm))[k];
  near(pose, x, y);
  FEELINGS[flags.expr ?? 'neutral']({ s, pose, k, flap: FLAP[k] === 1, seated });
  if (!seated && isElder(s)) farBehindBack(s, pose);
  return pose;
}

export function listen(s: PersonSpec, f: number, flags: PoseFlags): Pose {
  const pose = stand(s, flags);
  const k = f % 8;
  const { arm } = s.B;
  pose.breath = [0, 1, 1, 0, 0, 1, 1, 0][k];
  pose.hd[1] = [0, 1, 0, 0, 0, 1, 0, 0][k];
  if (!flags.expr) {
    if (k >= 4) pose.mouth = 'smile';
    if (k === 5) pose.eyes = 'happy';
  }
  if (!isElder(s)) near(pose, 1, arm - 1);
  else if (s.acc.has('cane')) near(pose, 3, arm - 1);
  else {
    near(pose, -2, arm - 2);
    far(pose, -3, arm - 2);
  }
  return pose;
}
