// A train at the platform stands before the canopy: behind it one would hardly see it. What the picture shows of the train is kept before
// the canopy comes, and laid over it again.
import { clamp } from '../../../art/kit';
import { TRAIN_H } from '../../../art/trains/records';
import { canopy, wLay } from '../../shared/station/layout';
import { buf, H, W } from '../../surface';
import { frame, TRW } from '../../traces';

/** Columns by which the roof reaches beyond its bays. */
const EAVES = 3;

const area = { left: 0, top: 0, w: 0, h: 0 };
let train = new Uint32Array(0);

/** Before the canopy is laid over the train. */
export function keepTrain(): void {
  area.w = 0;
  if (!TRW.kind) return;
  const [dx, dy] = frame.shake;
  const { left, right } = canopy();
  const { rail } = wLay();
  area.left = clamp(Math.max(TRW.x, left - EAVES) + dx, 0, W);
  area.top = clamp(rail - TRAIN_H + 1 + dy, 0, H);
  area.w = Math.max(0, clamp(Math.min(TRW.x + TRW.len, right + EAVES) + dx, 0, W) - area.left);
  area.h = clamp(rail + 1 + dy, 0, H) - area.top;
  if (train.length < area.w * area.h) train = new Uint32Array(area.w * area.h);
  for (let r = 0; r < area.h; r++) {
    const from = (area.top + r) * W + area.left;
    train.set(buf.px.subarray(from, from + area.w), r * area.w);
  }
}

/** After it. */
export function trainBeforeCanopy(): void {
  if (!area.w) return;
  for (let r = 0; r < area.h; r++) {
    buf.px.set(train.subarray(r * area.w, (r + 1) * area.w), (area.top + r) * W + area.left);
  }
  buf.touch();
}

/** Whether the train hides the canopy there: a tap then means the train. */
export const hidesCanopy = (x: number, y: number): boolean =>
  x >= area.left && x < area.left + area.w && y >= area.top && y < area.top + area.h;
