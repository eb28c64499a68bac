// What people do on a seat: read, doze, eat from a lunch box, look out of the window …
import type { PersonSpec } from '../look';
import type { Pose, PoseFlags } from './pose';
import { BREATH, hands, near, sitBase, stand } from './stance';
import { talk } from './talk';
import type { SeatedActId } from './vocabulary';

type Act = (pose: Pose, q: number, T: number, flags: PoseFlags) => void;

const use = (pose: Pose, prop: Pose['prop'], q: number) => {
  pose.prop = prop;
  pose.pf = q;
};

const ACTS: Record<Exclude<SeatedActId, 'chat'>, Act> = {
  rest: (pose, q, _T, flags) => {
    if (!flags.expr && q % 4 === 3) pose.mouth = 'smile';
  },
  read: (pose, q, T) => {
    pose.breath = 0;
    hands(pose, 4, T - 4, 3, T - 3);
    if (q === 6) near(pose, 3, T - 5);
    use(pose, 'book', q);
    pose.eyes = q === 7 ? 'blink' : 'down';
    pose.hd = [0, 1];
  },
  window: (pose, q) => {
    pose.look = -1;
    pose.hd = [-1, 0];
    pose.breath = BREATH[q % 4];
    if (q === 2) pose.eyes = 'up';
    if (q !== 5 && q !== 6) return;
    pose.mouth = 'smile';
    pose.blush = 1;
  },
  doze: (pose, q) => {
    const d = [0, 0, 1, 1, 2, 2, 2, 0][q];
    pose.eyes = q === 7 ? 'half' : 'closed';
    pose.hd = [d > 1 ? 1 : 0, d];
    pose.mouth = d > 1 ? 'o' : 'n';
    if (q >= 2 && q <= 6) pose.zz = 1 + (q % 2);
    pose.breath = BREATH[q % 4];
    pose.brow = null;
    pose.blush = 0;
  },
  bento: (pose, q, T) => {
    use(pose, 'bento', q);
    const bite = q === 3 || q === 4;
    hands(pose, 4, bite ? -1 : T - 3, 3, T - 2);
    pose.eyes = bite ? 'open' : 'down';
    pose.mouth = bite ? 'o' : q >= 5 && q % 2 ? 'chew' : 'n';
    if (q !== 6) return;
    pose.eyes = 'happy';
    pose.mouth = 'smile';
    pose.blush = 1;
  },
  phone: (pose, q, T) => {
    pose.breath = 0;
    hands(pose, 3, T - 4, 2, T - 3);
    use(pose, 'phone', q);
    pose.eyes = q === 6 ? 'happy' : 'down';
    pose.hd = [0, 1];
    if (q === 5) pose.mouth = 'smile';
    if (q === 6) pose.mouth = 'laugh';
  },
  drink: (pose, q, T) => {
    use(pose, 'cup', q);
    if (q >= 4 && q <= 6) {
      near(pose, 4, -1);
      pose.eyes = 'closed';
      pose.hd = [0, -1];
      return;
    }
    near(pose, 3, T - 2);
    if (q !== 7) return;
    pose.mouth = 'smile';
    pose.blush = 1;
  },
  fan: (pose, q) => {
    use(pose, 'fan', q);
    near(pose, 3, q % 2);
    if (q >= 5) pose.eyes = 'half';
    if (q === 6) pose.mouth = 'smile';
  },
  knit: (pose, q, T) => {
    use(pose, 'knit', q);
    hands(pose, 3, T - 2 - (q % 2), 3, T - 2 + (q % 2));
    pose.eyes = 'down';
    pose.hd = [0, 1];
    if (q === 4) pose.mouth = 'smile';
  },
};

export function sit(s: PersonSpec, f: number, flags: PoseFlags): Pose {
  if (flags.act === 'chat') return talk(s, f, flags, true);
  const pose = stand(s, flags);
  sitBase(s, pose, f, flags);
  const act = flags.act && Object.hasOwn(ACTS, flags.act) ? ACTS[flags.act as keyof typeof ACTS] : ACTS.rest;
  act(pose, f % 8, s.B.torso, flags);
  return pose;
}
