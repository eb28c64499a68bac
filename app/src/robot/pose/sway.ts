// The two small springs that give him weight: the antenna that trails the head, and the pack that bobs a beat late.
import { LOCO } from '../clips/traits';
import { clamp, fr, round } from '../maths';
import { S } from '../paint/frame';
import type { RigState } from './memory';
import type { Pose } from './pose';

const { abs, sin, min, ceil } = Math;

/** Where the antenna's tip is, seen from where it would stand still. */
export const tip = { x: 0, y: 0 };

/** Springs take steps no longer than this, but never more than four for a frame. */
const STEP = 0.017;
const FARTHEST = 2.5;

function trailHead(s: RigState, dt: number, x: number, y: number): void {
  if (!s.ah) {
    s.ah = [x, y];
    s.ap[0] = s.ap[1] = s.av[0] = s.av[1] = 0;
  }
  const n = min(4, ceil(dt / STEP));
  const h = dt / n;
  for (let axis = 0; axis < 2; axis++) {
    const at = axis ? y : x;
    const move = at - s.ah[axis];
    s.ah[axis] = at;
    let offset = s.ap[axis] - (abs(move) > 6 ? 0 : move);
    let speed = s.av[axis];
    for (let i = 0; i < n; i++) {
      speed += (-160 * offset - 9 * speed) * h;
      offset = clamp(offset + speed * h, -FARTHEST, FARTHEST);
    }
    s.ap[axis] = offset;
    s.av[axis] = speed;
  }
}

/** Moves the antenna on. `headX` is the head's column and `x` the point he is drawn at. */
export function swayAntenna(
  P: Pose,
  s: RigState | null,
  dt: number,
  t: number,
  anim: string,
  headX: number,
  x: number,
  facing: number,
): void {
  if (s && dt > 0) trailHead(s, dt, headX + (facing * x) / S, P.by + P.hdy + P.air);
  tip.x = s ? round(0.8 * s.ap[0]) : 0;
  tip.y = s ? round(0.4 * s.ap[1]) : 0;
  if (P.ak) tip.x += round(sin(19 * t) * P.ak);
  else if (!LOCO.has(anim) && fr(t / 9.7) < 0.25) tip.x += round(0.6 * sin(1.3 * t + 0.7));
}

/** The pack follows the body's rise and fall. */
export function swayPack(P: Pose, s: RigState | null, dt: number): void {
  if (!s || dt <= 0) return;
  const target = P.by + P.air;
  if (s.pkY === null) {
    s.pkY = target;
    s.pkV = 0;
  }
  const n = min(4, ceil(dt / STEP));
  const h = dt / n;
  for (let i = 0; i < n; i++) {
    s.pkV += (140 * (target - s.pkY) - 14 * s.pkV) * h;
    s.pkY += s.pkV * h;
  }
  s.pkO = round(clamp(s.pkY - target, -1, 1));
}
