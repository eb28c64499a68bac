// Behind the counter: the quiet routine between customers, and the acts of a sale.
import type { PersonSpec } from '../look';
import type { Mouth, Point, Pose, PoseFlags } from './pose';
import { BREATH, eyesDown, hands, near, stand } from './stance';
import { SHOPC, type ShopActId } from './vocabulary';

/** `mouth` is for those who show no feeling of their own. */
type Act = (pose: Pose, k: number, mouth: (m: Mouth) => void) => void;

const path = (pose: Pose, points: readonly Point[], k: number) => near(pose, ...points[Math.min(k, points.length - 1)]);
const parcel = (pose: Pose, shown: boolean) => {
  if (shown) pose.item = 'goods';
};

const ACTS: Record<ShopActId, Act> = {
  look: (pose, k, mouth) => {
    if (k === 2 || k === 3) pose.look = -1;
    if (k >= 5) mouth('smile');
  },
  wipe: (pose, k) => {
    near(pose, [3, 5, 7, 8, 7, 5, 3, 2][k], 4);
    pose.prop = 'cloth';
    eyesDown(pose);
    if (k >= 2 && k <= 4) pose.lean += 1;
  },
  arrange: (pose, k, mouth) => {
    path(
      pose,
      [
        [4, 4],
        [4, 3],
        [4, 2],
        [7, 2],
        [7, 4],
        [3, 4],
      ],
      k,
    );
    parcel(pose, k === 2 || k === 3);
    if (k < 5) eyesDown(pose);
    if (k === 5) pose.lean -= 1;
    if (k > 5) mouth('smile');
  },
  call: (pose, k, mouth) => {
    path(
      pose,
      [
        [3, 4],
        [3, -2],
        [3, -3],
        [3, -3],
        [3, -2],
        [3, -3],
        [6, -1],
        [4, 2],
      ],
      k,
    );
    if (k >= 1 && k <= 5) pose.lean += 1;
    if (k === 0) pose.by -= 1;
    mouth(k === 6 ? 'smile' : k === 2 || k === 3 || k === 5 ? 'open' : 'n');
  },
  fan: (pose, k, mouth) => {
    near(pose, 3, k % 2);
    pose.prop = 'fan';
    pose.pf = k;
    if (k < 4) return;
    pose.eyes = 'half';
    mouth('smile');
  },
  bow: (pose, k, mouth) => {
    pose.bend = [0, -0.1, 0.3, 0.6, 0.78, 0.72, 0.72, 0.4, 0.1, -0.05][k];
    if (pose.bend > 0.4) pose.eyes = 'closed';
    mouth(k >= 7 ? 'smile' : 'n');
  },
  show: (pose, k, mouth) => {
    path(
      pose,
      [
        [4, 4],
        [4, 1],
        [6, 1],
        [7, 0],
        [6, 1],
      ],
      k,
    );
    parcel(pose, k >= 1);
    if (k === 3) pose.lean += 1;
    if (k === 0) eyesDown(pose);
    mouth(k === 5 || k === 7 ? 'open' : k >= 2 ? 'smile' : 'n');
  },
  recv: (pose, k, mouth) => {
    path(
      pose,
      [
        [3, 4],
        [6, 2],
        [7, 2],
        [6, 2],
        [3, 3],
        [2, 4],
        [3, 4],
      ],
      k,
    );
    if (k === 4 || k === 5) pose.prop = 'coin';
    if (k === 5) eyesDown(pose);
    if (k === 2) pose.lean += 1;
    if (k >= 6) mouth('smile');
  },
  hand: (pose, k, mouth) => {
    path(
      pose,
      [
        [4, 2],
        [6, 1],
        [8, 1],
        [7, 1],
        [7, 1],
        [5, 2],
        [3, 4],
      ],
      k,
    );
    parcel(pose, k <= 4);
    if (k === 2) pose.lean += 1;
    if (k >= 5) mouth('smile');
    if (k === 5) pose.eyes = 'happy';
  },
};

function routine(pose: Pose, k: number, plain: boolean): void {
  pose.shop = { k };
  path(
    pose,
    [
      [3, 4],
      [4, 4],
      [5, 4],
      [4, 4],
      [4, 1],
      [6, 2],
      [6, 2],
      [3, 4],
    ],
    k,
  );
  if (k === 4) pose.hF = [3, 2];
  if (k === 7) pose.bend = 0.25;
  parcel(pose, k >= 4 && k <= 6);
  if (!plain) return;
  pose.mouth = k === 5 ? 'open' : k === 0 ? 'smile' : 'n';
  if (k !== 6) return;
  pose.eyes = 'happy';
  pose.mouth = 'laugh';
}

export function shop(s: PersonSpec, f: number, flags: PoseFlags): Pose {
  const pose = stand(s, flags);
  const clip = flags.act ? SHOPC.get(flags.act) : undefined;
  const k = f % (clip?.[0] ?? 8);
  pose.breath = BREATH[(clip ? k : f) % 4];
  hands(pose, 3, 4, 2, 4);
  if (!clip) {
    routine(pose, k, !flags.expr);
    return pose;
  }
  pose.shop = { k: flags.act === 'arrange' && (k === 2 || k === 3) ? 2 : 0 };
  ACTS[flags.act as ShopActId](pose, k, (mouth) => {
    if (!flags.expr) pose.mouth = mouth;
  });
  return pose;
}
