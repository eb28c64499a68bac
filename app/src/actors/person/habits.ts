// Standing about: breathing, and the small habits that tell people apart while they wait.
import type { PersonSpec } from '../look';
import type { Pose, PoseFlags } from './pose';
import { BREATH, eyesDown, far, hands, isElder, near, stand } from './stance';
import type { HabitId } from './vocabulary';

/**
 * A habit changes the pose it is given and returns nothing. q is the frame in a loop of eight, 0
 * to 7.
 */
type Habit = (pose: Pose, q: number, s: PersonSpec) => void;
/** Whether frame q lies in a..b. */
const within = (q: number, a: number, b: number) => q >= a && q <= b;

const lookBack = (pose: Pose) => {
  pose.look = -1;
  pose.hd = [-1, 0];
};

/**
 * The type demands an entry for each habit but 'breathe', which idle handles by returning early.
 */
const HABITS: Record<Exclude<HabitId, 'breathe'>, Habit> = {
  shift: (pose, q, { B }) => {
    const w = within(q, 1, 6) ? 1 : 0;
    // 0 - w gives a true zero at rest, where -w would give minus zero.
    pose.hx = 0 - w;
    pose.fF = [B.fF - w, 0, 0];
    // The weight goes back with the hips while the feet part by one cell each. Foot kind 2 makes
    // shoe lift the front cell of the near shoe.
    pose.fN = [B.fN + w, 0, w ? 2 : 0];
    pose.sway = w;
    if (q === 4) pose.eyes = 'blink';
  },
  look: (pose, q) => {
    if (within(q, 1, 4)) lookBack(pose);
    // Two gestures share the loop: frames 1 to 4 look back, 5 and 6 look up, and 0 and 7 keep the
    // resting pose so the loop closes smoothly.
    if (!within(q, 5, 6)) return;
    pose.eyes = 'up';
    pose.hd = [0, -1];
  },
  bag: (pose, q) => {
    if (!within(q, 1, 5)) return;
    near(pose, -1, q === 3 ? -1 : 0, -1);
    if (q !== 3) return;
    pose.by = -1;
    pose.eyes = 'blink';
  },
  peer: (pose, q) => {
    if (!within(q, 1, 6)) return;
    // Added to the lean that stand has set rather than replacing it, so a person's own posture
    // remains.
    pose.lean += 1;
    // Far enough forward for the arm to be seen before the face.
    near(pose, 6, -5);
    pose.hd = [1, 0];
    if (within(q, 3, 4)) pose.hx = 1;
    if (q === 5) pose.eyes = 'blink';
    if (q === 6) pose.mouth = 'flat';
  },
  hair: (pose, q) => {
    if (!within(q, 1, 5)) return;
    near(pose, 1, q === 3 ? -6 : -5, -1);
    if (!within(q, 3, 4)) return;
    pose.eyes = 'closed';
    pose.mouth = 'smile';
  },
  glasses: (pose, q) => {
    if (!within(q, 1, 4)) return;
    near(pose, 4, within(q, 2, 3) ? -4 : -3);
    if (q === 3) pose.eyes = 'blink';
  },
  phone: (pose, q) => {
    // The first and last frames hold one hand a row lower, which gives a small lift and drop
    // around the loop.
    hands(pose, 3, q === 0 || q === 7 ? 3 : 2, 2, 3);
    pose.prop = 'phone';
    pose.pf = q;
    eyesDown(pose);
    if (within(q, 5, 6)) pose.mouth = 'smile';
  },
  yawn: (pose, q) => {
    // Frame 6 lies outside the range tested next, so its half-open eyes must be set before that
    // return.
    if (q === 6) pose.eyes = 'half';
    if (!within(q, 1, 5)) return;
    near(pose, 4, -2);
    pose.mouth = 'yawn';
    pose.eyes = 'closed';
    if (q === 3) pose.hd[1] = -1;
  },
  stretch: (pose, q, { B }) => {
    if (!within(q, 1, 5)) return;
    // Frames 1 and 5 are the way up and down, 2 to 4 the full stretch. The raised hands are
    // measured from B.hh, so with a head 8 high they go to -12.
    const high = within(q, 2, 4);
    // Well above the hair, or the hands would make a bald patch in it.
    if (high) hands(pose, 2, -B.hh - 4, -1, -B.hh - 4);
    else hands(pose, 4, -3, 3, -3);
    pose.eyes = 'closed';
    pose.mouth = q === 3 ? 'o' : 'n';
    if (high) pose.by = -1;
  },
  watch: (pose, q) => {
    if (!within(q, 1, 4)) return;
    far(pose, 3, 2);
    eyesDown(pose);
    pose.prop = 'watch';
    if (q === 4) pose.mouth = 'flat';
  },
  fan: (pose, q) => {
    near(pose, 3, q % 2);
    pose.prop = 'fan';
    pose.pf = q;
    if (q < 4) return;
    pose.eyes = 'half';
    pose.mouth = 'smile';
  },
  camera: (pose, q) => {
    // The smile after the shot falls on frame 7, past the range below, so it has to come first.
    if (q === 7) pose.mouth = 'smile';
    if (!within(q, 2, 6)) return;
    hands(pose, 4, -3, 3, -2);
    pose.prop = 'camera';
    pose.pf = q;
    pose.eyes = 'closed';
  },
  back: (pose, q, { B }) => {
    // The depth follows the arm's length, so the hands meet behind the back on short and tall
    // bodies alike.
    near(pose, -3, B.arm - 2, -1);
    far(pose, -3, B.arm - 2);
    if (within(q, 3, 5)) lookBack(pose);
    if (q === 7) pose.mouth = 'smile';
  },
  read: (pose, q) => {
    hands(pose, 4, 2, 3, 3);
    pose.prop = 'book';
    pose.pf = q;
    eyesDown(pose);
  },
};

/** These leave the near hand free to go on holding what it holds. */
const HANDS_FREE: readonly HabitId[] = ['shift', 'look', 'watch'];

export function idle(s: PersonSpec, f: number, flags: PoseFlags): Pose {
  // Layers build up in order: the stance, then breath and resting hands, then the habit. Later
  // layers overwrite earlier ones, so the order matters.
  const pose = stand(s, flags);
  const { arm } = s.B;
  pose.breath = BREATH[f % 4];
  if (s.body === 'child') pose.sway = f % 4 === 2 ? 1 : 0;
  if (isElder(s)) {
    if (s.acc.has('cane')) near(pose, 3, arm - 1);
    else hands(pose, -2, arm - 2, -3, arm - 2);
  } else if (s.acc.get('fan') === 1) near(pose, 3, 2 + (f % 2));
  const habit = flags.beh;
  if (!habit || habit === 'breathe') return pose;
  // Breath changes the torso's height and with it the shoulders that hands are measured from.
  // Holding it at 0 keeps a gesture steady over its eight frames.
  pose.breath = 0;
  pose.nb = !HANDS_FREE.includes(habit);
  // The habit comes last so that its hands replace the resting ones set above, such as those on a
  // cane.
  HABITS[habit](pose, f % 8, s);
  return pose;
}
