// What two people do together, from one person's side: pay, take the parcel, take a photo, point something out.
import type { PersonSpec } from '../look';
import { idle } from './habits';
import type { Point, Pose, PoseFlags } from './pose';
import { eyesDown, hands, near } from './stance';

type Exchange = (pose: Pose, k: number, s: PersonSpec, plain: boolean) => void;
type ExchangeId = 'give' | 'take' | 'photo' | 'point';

/**
 * Each entry changes an idle pose in place, and frames it does not mention stay idle. k is the
 * frame; plain says that no expression was asked for, so the entry may choose the mouth.
 */
const EXCHANGES: Record<ExchangeId, Exchange> = {
  give: (pose, k, { B }, plain) => {
    const purse: Point = [0, B.arm - 2];
    // One point for each of the frames 1 to 8, read as way[k - 1]: frame 4 reaches farthest, to
    // [6, 1], and frame 5 draws back to [5, 2].
    const way: Point[] = [purse, purse, [3, 3], [6, 1], [5, 2], [5, 2], [4, 2], [2, B.arm - 2]];
    if (k >= 1 && k <= 8) {
      near(pose, ...way[k - 1]);
      pose.nb = true;
    }
    if (k === 1 || k === 2) eyesDown(pose);
    // One pixel too far, and back.
    if (k === 4) pose.lean += 1;
    if (k >= 3 && k <= 6) pose.prop = 'coin';
    if (plain && k >= 5 && k <= 8) pose.mouth = 'smile';
    if (k === 9) pose.hd = [0, 1];
  },
  take: (pose, k, { B }, plain) => {
    const way: Point[] = [
      [3, 3],
      [5, 2],
      [5, 2],
      [5, 2],
      [3, 3],
      [3, 3],
      [1, B.arm - 1],
    ];
    if (k >= 3) {
      // Seven points serve frames 3 to 9. A tenth would find no point and fail here, so a longer
      // animation needs a longer way.
      const [x, y] = way[k - 3];
      hands(pose, x, y, x - 1, y);
      pose.nb = true;
    }
    if (k >= 6) pose.item = 'goods';
    if (k === 7) {
      pose.eyes = 'happy';
      pose.mouth = 'smile';
      pose.blush = 1;
    }
    if (k === 8) {
      pose.bend = 0.22;
      pose.eyes = 'closed';
    }
    if (k === 9 && plain) pose.mouth = 'smile';
  },
  photo: (pose, k, { acc }) => {
    // The first and last frames stay idle, which joins the clip smoothly to what surrounds it.
    if (k === 0 || k === 11) return;
    pose.prop = acc.has('camera') ? 'camera' : 'phone';
    pose.nb = true;
    if (k === 1 || k >= 9) {
      hands(pose, 3, 1, 2, 2);
      if (k >= 9) eyesDown(pose);
      if (k !== 10) return;
      pose.mouth = 'smile';
      pose.blush = 1;
      return;
    }
    hands(pose, 4, -3, 3, -2);
    pose.pf = k === 7 ? 4 : 0;
    pose.eyes = 'closed';
    // Cancels the idle breath while the camera is at the face, frames 2 to 8.
    pose.breath = 0;
    if (k === 3 || k === 4) pose.lean -= 1;
    if (k === 5 || k === 6) pose.by = 1;
    if (k === 8) pose.mouth = 'smile';
  },
  point: (pose, k) => {
    if (k < 1 || k > 6) return;
    // The arm is half out on frame 1, overshoots upward on frame 2 and then settles one row lower.
    near(pose, k === 1 ? 4 : 6, k === 2 ? -2 : -1);
    pose.nb = true;
    pose.mouth = k % 2 ? 'open' : 'smile';
    if (k === 2) pose.lean += 1;
    if (k >= 4) pose.eyes = 'happy';
  },
};

/**
 * hasOwn keeps inherited names such as 'toString' from passing as exchanges.
 */
export const isExchange = (anim: string): anim is ExchangeId => Object.hasOwn(EXCHANGES, anim);

export function poseNew(s: PersonSpec, anim: ExchangeId, f: number, flags: PoseFlags): Pose {
  // The flags are copied because drawPerson refills one shared object. The idle pose below repeats
  // after four frames, so frame 9 rests on idle frame 1, while the exchange itself gets the full
  // number.
  const pose = idle(s, f % 4, { ...flags, beh: null, look: false, still: false });
  EXCHANGES[anim](pose, f, s, !flags.expr);
  return pose;
}
