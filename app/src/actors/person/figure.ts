// Where a pose puts the joints of a body: hips, shoulders, hands and head. All painters of a person start from here.
import type { BodyRow, PersonSpec } from '../look';
import { round } from '../tones';
import { bicycleOf } from './bicycle';
import type { Point, Pose } from './pose';

export interface Figure {
  s: PersonSpec;
  p: Pose;
  anim: string;
  B: BodyRow;
  /** Torso width and height. */
  tw: number;
  T: number;
  hipX: number;
  hipY: number;
  /** The middle of the torso at the hips, and its back edge there. */
  cx: number;
  x0: number;
  /** The torso's axis, upward, and its across direction. */
  up: Point;
  across: Point;
  /** How far the shoulders lean forward of the axis. */
  lean: number;
  /** The middle of the shoulder line, rounded. */
  neckX: number;
  neckY: number;
  /** Shoulder joints and hands. */
  shN: Point;
  shF: Point;
  handN: Point;
  handF: Point;
  headX: number;
  headY: number;
  bending: boolean;
}

function hips({ B }: PersonSpec, p: Pose): Point {
  if (p.sit != null) return [-1, 1 - p.sit - B.lw];
  if (p.shop) return [p.hx, 1 - B.leg];
  return [p.hx, 1 - B.leg + p.by];
}

export function figureOf(s: PersonSpec, anim: string, p: Pose): Figure {
  const { B } = s;
  const bike = p.bike && bicycleOf(s);
  const [hipX, hipY] = bike ? [bike.saddle[0] + 1, bike.saddle[1] + p.by] : hips(s, p);
  const tw = B.tw + (s.out === 'hanten' ? 1 : 0);
  const T = B.torso + p.breath;
  const bending = p.bend !== 0;
  const a = 1.05 * p.bend;
  const up: Point = [Math.sin(a), -Math.cos(a)];
  const cx = hipX + (B.tw % 2 ? 0.5 : 0);
  const lean = p.lean * (bending ? 0.4 : 1);
  const shX = cx + up[0] * T + lean;
  const shY = hipY + up[1] * T;
  const neckX = round(shX);
  const neckY = round(shY);
  const shN: Point = [neckX - 1, neckY + 1];
  const shF: Point = [neckX - 2, neckY + 1];
  if (bike) {
    const [barX, barY] = bike.bar;
    p.hN = [barX - shN[0], barY + 1 - shN[1]];
    p.hF = [barX - 1 - shF[0], barY + 1 - shF[1]];
  }
  const old = s.body === 'elder';
  const headDx = p.hd[0] + (bending ? round(2 * up[0]) : 0) + (old ? 1 : 0);
  const headDy = p.hd[1] + (bending ? round(1.5 * p.bend) : 0) + (old && !(p.sit && p.sit > 0) ? 1 : 0);
  return {
    s,
    p,
    anim,
    B,
    tw,
    T,
    hipX: round(hipX),
    hipY,
    cx,
    x0: Math.ceil(cx - tw / 2 - 0.5),
    up,
    across: [-up[1], up[0]],
    lean,
    neckX,
    neckY,
    shN,
    shF,
    handN: [shN[0] + p.hN[0], shN[1] + p.hN[1]],
    handF: [shF[0] + p.hF[0], shF[1] + p.hF[1]],
    headX: round(shX - B.hw / 2 + 1 + headDx),
    headY: round(shY) - B.hh + headDy,
    bending,
  };
}
