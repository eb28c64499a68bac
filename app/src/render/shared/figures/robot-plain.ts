// The robot as one small sprite, for a page without his rig: which pose his animation and mood give.
import { round } from '../../../art/kit';
import { type RobotSpriteOptions, robot, wearOpts } from '../../../art/small-robot';
import type { Ctx } from '../../../art/surface';
import { actorShadow } from '../../light/shadows';
import { shared } from '../../page/shared';
import { frame, robotDraw } from '../../traces';
import type { RobotLike } from '../../types';

const { floor, sin, abs, PI } = Math;

const POSE: RobotSpriteOptions = {};

function plain(r: RobotLike): void {
  Object.assign(POSE, {
    arms: r.arms ?? 'none',
    legs: r.legs ?? 'none',
    rn: round(Math.max(0, Math.min(1, r.rust ?? 0)) * 8),
    paint: r.paint,
    bob: 0,
    sag: 0,
    head: 0,
    legF: 0,
    armPose: 'down',
    armF: 0,
    eyes: 'open',
    mouth: 'n',
    antenna: 'ok',
  });
  wearOpts(POSE, r.wear, r.scarf);
  if (r.wear) shared.lastWear = r.wear;
}

function arms(pose: string, f = 0): void {
  POSE.armPose = pose;
  POSE.armF = f;
}
const emptyHanded = () => POSE.arms === 'none' || POSE.arms === 'lantern';
const when = (yes: boolean) => (yes ? 1 : 0);

/** Each answers how far he is off the ground, upward below 0. */
type Motion = (t: number, mood: number) => number | undefined;

const MOTIONS: ReadonlyMap<string, Motion> = new Map<string, Motion>([
  [
    'walk',
    (t, mood) => {
      if (t % 4.1 < 0.12) POSE.eyes = 'blink';
      if (mood > 0.4) POSE.mouth = 'smile';
      if (POSE.legs === 'wheels') POSE.legF = floor(12 * t) % 4;
      else if (POSE.legs === 'springs') {
        const h = (2.4 * t) % 1;
        const a = (h - 0.2) / 0.8;
        POSE.legF = POSE.bob = when(h <= 0.2);
        return h > 0.2 ? -round(24 * a * (1 - a)) : 0;
      } else {
        POSE.legF = floor(7 * t) % 4;
        POSE.bob = when(POSE.legF % 2 === 0);
        if (emptyHanded()) arms('swing', POSE.legF);
      }
    },
  ],
  [
    'work',
    (t) => {
      if (POSE.arms === 'broom') arms('sweep', floor(5 * t) % 3);
      else arms('punch', floor(3 * t) % 2);
      POSE.bob = floor(5 * t) % 2;
      POSE.mouth = 'o';
    },
  ],
  [
    'happy',
    (t) => {
      arms('up');
      POSE.eyes = 'happy';
      POSE.mouth = 'smile';
      return -round(abs(sin(7 * t)) * 5);
    },
  ],
  [
    'sad',
    (t) => {
      arms('limp');
      Object.assign(POSE, { eyes: 'sad', mouth: 'sad', sag: 1, bob: floor(0.8 * t) % 2 });
    },
  ],
  [
    'sleep',
    (t) => {
      arms('limp');
      Object.assign(POSE, { eyes: 'closed', sag: 1, antenna: 'dim', bob: when(sin(1.6 * t) > 0) });
    },
  ],
  [
    'fight',
    (t) => {
      arms('punch', floor(6 * t) % 2);
      Object.assign(POSE, { eyes: 'angry', mouth: 'grit', bob: POSE.armF });
    },
  ],
  [
    'shine',
    (t) => {
      arms('up');
      POSE.mouth = 'smile';
      POSE.bob = when(sin(3 * t) > 0.6);
      if (t % 3.1 < 0.12) POSE.eyes = 'blink';
    },
  ],
  [
    'cheer',
    (t) => {
      arms('wave', floor(4 * t) % 2);
      Object.assign(POSE, { eyes: 'happy', mouth: 'smile', bob: when(sin(4 * t) > 0) });
    },
  ],
  [
    'broken',
    () => {
      arms('limp');
      Object.assign(POSE, { eyes: 'off', head: 1, sag: 1, antenna: 'bent' });
    },
  ],
  [
    'trade',
    (t) => {
      POSE.bob = floor(3 * t) % 2;
      POSE.mouth = 'smile';
      if ((1.3 * t) % 2 < 0.6) POSE.eyes = 'happy';
      if (emptyHanded()) arms((1.1 * t) % 2 < 0.8 ? 'wave' : 'down', floor(5 * t) % 2);
    },
  ],
]);

function nowAndThenWaves(t: number): void {
  if (POSE.arms === 'none' && t % 9 > 8.2) arms('wave', floor(6 * t) % 2);
}

function standing(t: number, mood: number): number {
  const blinks = t % 3.7 < 0.13;
  if (blinks) POSE.eyes = 'blink';
  if (mood > 0.5) {
    POSE.bob = when(sin(3.4 * t) > 0);
    POSE.head = when(sin(1.7 * t) > 0.55);
    POSE.mouth = 'smile';
    if (t % 5.3 < 1) POSE.eyes = 'happy';
    const u = t % 7.7;
    if (u < 0.36) {
      arms('up');
      return -round(3 * sin((PI * u) / 0.36));
    }
    nowAndThenWaves(t);
  } else if (mood < -0.5) {
    arms('limp');
    POSE.sag = 1;
    POSE.mouth = 'sad';
    if (!blinks) POSE.eyes = 'sad';
    POSE.bob = when(sin(1.1 * t) > 0.4);
    if (t % 6 < 3) POSE.antenna = 'dim';
  } else if (mood < -0.15) {
    POSE.bob = when(sin(1.8 * t) > 0.5);
    if (t % 4.4 < 1.4) POSE.eyes = 'sad';
  } else {
    POSE.bob = when(sin(2.6 * t) > 0.3);
    if (mood > 0.2) POSE.mouth = 'smile';
    nowAndThenWaves(t);
  }
  return 0;
}

export function drawPlain(ctx: Ctx, r: RobotLike, t: number): void {
  plain(r);
  const mood = r.mood ?? frame.mood;
  const air = (MOTIONS.get(r.anim ?? 'idle') ?? standing)(t, mood) ?? 0;
  const sprite = robot(POSE);
  const flip = (r.dir ?? 1) < 0;
  const x = round(r.x) - 12;
  const y = round(r.y) - 33 + air;
  actorShadow(ctx, r.x, r.y, air < -3 ? 5 : 7, 0.28);
  ctx.save();
  ctx.translate(flip ? x + sprite.width : x, y);
  if (flip) ctx.scale(-1, 1);
  ctx.drawImage(sprite, 0, 0);
  ctx.restore();
  Object.assign(robotDraw, { x, y, flip, anim: r.anim ?? 'idle', bx: null });
  robotDraw.hy = (POSE.bob ?? 0) + (POSE.sag ?? 0);
  robotDraw.head = POSE.head ?? 0;
  robotDraw.eyes = POSE.eyes ?? 'open';
}
