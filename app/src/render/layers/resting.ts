// Keeps the slow part of a frame for the next two. Clouds step a few times a second and a standing train hardly at all, so ten
// pictures a second show all they do, and one copy stands in for the many layers between. What that part is, the scene decides.

import { onNewGame } from '../../core/new-game';
import { turn } from '../light/turn';
import { hitCount, keepHits, WIDE } from '../shared/metrics';
import { buf, W } from '../surface';
import { frame, TRW } from '../traces';
import { shownPart } from './onto-frame';

/** Seconds for which a picture is kept: a little less than three frames. */
const BEAT = 0.09;

const kept = {
  px: new Uint32Array(0),
  /** The rows that the camera showed, within `px`. */
  rows: new Uint32Array(0),
  of: null as unknown,
  key: '',
  since: 0,
  part: { left: 0, top: 0, right: 0, bottom: 0 },
  /** What its painters left behind for those who draw later. */
  hits: 0,
  horizon: 0,
  train: { ...TRW },
};
onNewGame(() => {
  kept.of = null;
});
let lastTime = 0;
let moving = false;

/** For a painter of the slow part who has drawn something quick: the next frame is painted anew. */
export function keepMoving(): void {
  moving = true;
}

function stillGood(t: number, key: string): boolean {
  if (kept.of !== buf || kept.key !== key || t - kept.since >= BEAT) return false;
  const { left, top, right, bottom } = shownPart();
  const { part } = kept;
  return left >= part.left && top >= part.top && right <= part.right && bottom <= part.bottom;
}

/** Lays the picture that was kept under this key onto the frame. When it answers false, paint it and call `keepResting`. */
export function showResting(t: number, key: string): boolean {
  // Without time going on it is a photo or a new size that asks, and these are neither served nor kept.
  // While the light turns, whoever stands before it is lit anew in every frame.
  moving = !(t > lastTime) || frame.shake[0] !== 0 || frame.shake[1] !== 0 || turn.left > 0;
  lastTime = t;
  if (moving || !stillGood(t, key)) {
    kept.of = null;
    return false;
  }
  buf.px.set(kept.rows, kept.part.top * W);
  buf.touch();
  keepHits(kept.hits);
  WIDE.hor = kept.horizon;
  Object.assign(TRW, kept.train);
  return true;
}

export function keepResting(t: number, key: string): void {
  if (moving) return;
  const { top, bottom } = Object.assign(kept.part, shownPart());
  if (kept.px.length !== buf.px.length) kept.px = new Uint32Array(buf.px.length);
  kept.rows = kept.px.subarray(top * W, bottom * W);
  kept.rows.set(buf.px.subarray(top * W, bottom * W));
  kept.of = buf;
  kept.key = key;
  kept.since = t;
  kept.hits = hitCount;
  kept.horizon = WIDE.hor;
  Object.assign(kept.train, TRW);
}
