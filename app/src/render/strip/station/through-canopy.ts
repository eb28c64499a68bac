// A train behind the canopy is seen as a whole: roof, sign and clock before it are like glass for as long as it is there. What the
// picture shows of it is kept before the canopy comes, and then shines through.
import { clamp } from '../../../art/kit';
import { TRAIN_H } from '../../../art/trains/records';
import { veiled, veilOf } from '../../layers/onto-frame';
import { BAY, canopy, wLay } from '../../shared/station/layout';
import { buf, H, W } from '../../surface';
import { frame, TRW } from '../../traces';

/** Columns by which the roof reaches beyond its bays. */
const EAVES = 3;
/** The row that the posts stand on; counted up from it, the roof's ridge and its lowest row. */
const ground = () => wLay().plat + 2;
const RIDGE = 39;
const BEAM = 33;
/** Below this row there are only posts. */
const UNDER = 12;
/** 256ths that are left of the roof's edge, of its glass, and of what hangs below it. */
const LEFT = { edge: 256, glass: 128, hanging: 90 };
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
export function trainThroughCanopy(): void {
  if (!area.w) return;
  const [dx, dy] = frame.shake;
  const first = canopy().left + dx;
  for (let r = 0; r < area.h; r++) {
    const y = area.top + r;
    const up = ground() + dy - y;
    const left = up === RIDGE ? LEFT.edge : up >= BEAM ? LEFT.glass : LEFT.hanging;
    // From their feet up the posts fade.
    const post = up >= BEAM ? left : Math.round(256 - (200 * (up - UNDER)) / (BEAM - UNDER));
    for (let c = 0, i = y * W + area.left; c < area.w; c++, i++) {
      const behind = train[r * area.w + c];
      if (buf.px[i] === behind) continue;
      const kept = isPost((area.left + c - first) % BAY) ? post : left;
      buf.px[i] = veiled(buf.px[i] | 0, kept, veilOf(behind | 0, kept));
    }
  }
  buf.touch();
}
