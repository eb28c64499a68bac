// A train at the platform stands before the canopy's roof and all that hangs from it: behind them one would hardly see it. What the picture
// shows of it is kept before the canopy comes, and laid over it again. Only the posts stand before the train.
import { clamp } from '../../../art/kit';
import { TRAIN_H } from '../../../art/trains/records';
import { veiled, veilOf } from '../../layers/onto-frame';
import { BAY, canopy, wLay } from '../../shared/station/layout';
import { buf, H, W } from '../../surface';
import { frame, TRW } from '../../traces';

/** Columns by which the roof reaches beyond its bays. */
const EAVES = 3;
/** The row that the posts stand on; counted up from it, the roof's lowest row. */
const ground = () => wLay().plat + 2;
const BEAM = 33;
/** Below this row there are only posts. */
const UNDER = 12;
/** Columns of each bay in which its posts stand. */
const isPost = (column: number): boolean => (column > 3 && column < 7) || (column > 56 && column < 60);

const area = { left: 0, top: 0, w: 0, h: 0 };
let train = new Uint32Array(0);

/** Before the canopy is laid over the train. */
export function keepTrain(): void {
  area.w = 0;
  if (!TRW.kind) return;
  const [dx, dy] = frame.shake;
  const { left, right } = canopy();
  area.left = clamp(Math.max(TRW.x, left - EAVES) + dx, 0, W);
  area.top = clamp(wLay().rail - TRAIN_H + 1 + dy, 0, H);
  area.w = Math.max(0, clamp(Math.min(TRW.x + TRW.len, right + EAVES) + dx, 0, W) - area.left);
  area.h = Math.max(0, Math.min(H, ground() - UNDER + dy) - area.top);
  if (train.length < area.w * area.h) train = new Uint32Array(area.w * area.h);
  for (let r = 0; r < area.h; r++) {
    const from = (area.top + r) * W + area.left;
    train.set(buf.px.subarray(from, from + area.w), r * area.w);
  }
}

/** After it. */
export function trainBeforeCanopy(): void {
  if (!area.w) return;
  const [dx, dy] = frame.shake;
  const first = canopy().left + dx;
  for (let r = 0; r < area.h; r++) {
    const y = area.top + r;
    const up = ground() + dy - y;
    // From their feet up to the roof the posts fade.
    const post = up < BEAM ? Math.round(256 - (200 * (up - UNDER)) / (BEAM - UNDER)) : 0;
    for (let c = 0, i = y * W + area.left; c < area.w; c++, i++) {
      const behind = train[r * area.w + c];
      if (buf.px[i] === behind) continue;
      const kept = isPost((area.left + c - first) % BAY) ? post : 0;
      buf.px[i] = kept ? veiled(buf.px[i] | 0, kept, veilOf(behind | 0, kept)) : behind;
    }
  }
  buf.touch();
}
