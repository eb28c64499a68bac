// What stands before the home station's line and reaches beyond the scene: the line that branches off.
import { type Ctx, Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { type CachedLayer, copyBeside } from '../../light/tint';
import { branchBeside } from '../../shared/station/branch';
import { TALL_W } from '../../surface';

/** Rows of the scene in which all of it lies. */
const [TOP, ROWS] = [140, 92];

const past: CachedLayer = { c: new Surface(TALL_W, ROWS), t: null, tk: '' };
let painted = '';

function paintPast(view: View): void {
  const key = `${view.season}|${view.station?.branch?.st}`;
  if (key === painted) return;
  painted = key;
  const x = past.c.getContext();
  x.clearRect(0, 0, TALL_W, ROWS);
  x.save();
  x.translate(-TALL_W, -TOP);
  branchBeside(x, view);
  x.restore();
}

/** In the light of the hour; the scene's first column is the context's own. */
export function frontBeside(ctx: Ctx, view: View): void {
  paintPast(view);
  ctx.drawImage(copyBeside(past, true, true), TALL_W, TOP);
}
