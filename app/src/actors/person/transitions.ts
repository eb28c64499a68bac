// The short clips between two animations: down onto a seat, the umbrella opening, the last step settling, a start.
import type { PersonSpec } from '../look';
import { round } from '../tones';
import { faceOf, newPose, type Pose, type PoseFlags } from './pose';
import { hands, isElder, near, sitBase } from './stance';
import type { PersonAnim, PersonClip } from './vocabulary';

/** These play over the animation that ends. */
export const TR_FROM: readonly PersonClip[] = ['umbclose', 'wave_out'];
const STILL_A: readonly PersonAnim[] = ['idle', 'talk', 'listen', 'bow', 'give', 'take', 'photo', 'point'];
const STRIDING: readonly PersonAnim[] = ['walk', 'run', 'carry'];

/** The clip for a change of animation. */
export function transOf(from: PersonAnim, to: PersonAnim): PersonClip | null {
  if (from === 'umbrella') return 'umbclose';
  if (to === 'sit') return 'sitdown';
  if (from === 'sit') return 'standup';
  if (to === 'umbrella') return 'umbopen';
  if (to === 'wave') return 'wave_in';
  if (from === 'wave') return 'wave_out';
  return STRIDING.includes(from) && STILL_A.includes(to) ? 'settle' : null;
}

/** Sitting down and standing up: the same four stages, forward and backward. */
export function transSit(s: PersonSpec, clip: 'sitdown' | 'standup', k: number, flags: PoseFlags): Pose {
  const pose = newPose();
  const { B } = s;
  const u = clip === 'sitdown' ? k : 3 - k;
  faceOf(pose, flags.expr);
  if (u >= 2) {
    sitBase(s, pose, 0, flags);
    pose.breath = 0;
    pose.bend = u === 2 ? 0.3 : 0.1;
    hands(pose, 3, B.torso - 2, 2, B.torso - 2);
    if (u === 2) {
      pose.sit! += 1;
      return pose;
    }
    pose.eyes = 'closed';
    if (!flags.expr) pose.mouth = 'smile';
    return pose;
  }
  const lower = B.leg - (flags.seat ?? B.seat) - B.lw;
  pose.by = u === 0 ? round(0.2 * lower) : round(0.6 * lower) + 1;
  pose.bend = u === 0 ? 0.16 : 0.42;
  pose.hx = 0 - u;
  pose.fN = [B.fN + 1, 0, 0];
  pose.fF = [B.fF + 1, 0, 0];
  hands(pose, 2 + u, B.arm - 2, 1 + u, B.arm - 2);
  if (clip === 'sitdown' && u === 0) pose.look = -1;
  if (isElder(s)) pose.lean = 1;
  return pose;
}

function umbrellaStage(pose: Pose, u: number): void {
  pose.hold = 'umb';
  pose.prop = null;
  pose.uk = [0, 0, 0.5, 1.2, 1][u];
  // It ends where the hand holds an open umbrella.
  near(pose, [4, 5, 7, 7, 7][u], [3, 1, -1, -2, -1][u]);
  if (u === 1 || u === 2) pose.eyes = 'up';
}

function notice(pose: Pose, k: number, behind: boolean): void {
  if (k < 2) {
    pose.eyes = 'wide';
    pose.brow = 'up';
  }
  if (k === 0) {
    pose.mouth = 'o';
    if (pose.sit == null && !pose.bike && !pose.shop) pose.by -= 1;
    return;
  }
  if (behind) {
    pose.look = -1;
    pose.hd[0] -= 1;
  }
  if (k < 2 || pose.mouth !== 'n') return;
  pose.mouth = 'smile';
  pose.blush = 1;
}

/** Writes frame k of a clip over a finished pose. */
export function transOver(pose: Pose, clip: PersonClip, k: number, flags: PoseFlags): void {
  switch (clip) {
    case 'umbopen':
      umbrellaStage(pose, k);
      break;
    case 'umbclose':
      umbrellaStage(pose, 4 - k);
      break;
    case 'notice':
      notice(pose, k, flags.rb);
      break;
    case 'settle':
      if (k === 0) {
        pose.by += 1;
        pose.fN = [pose.fN[0] + 2, 0, 0];
      }
      pose.lean += k === 0 ? 1 : -1;
      break;
    case 'wave_in':
      near(pose, 4, -1);
      pose.eyes = 'open';
      break;
    case 'wave_out':
      near(pose, 3, 2);
  }
}
