// What stands before the home station's line and reaches beyond the scene: wards at both its ends, and the line that branches off.
import { type Ctx, Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { env } from '../../light/env';
import { type CachedLayer, copyInLight } from '../../light/tint';
import { V8N } from '../../night/wards/record';
import { branchBeside } from '../../shared/station/branch';
import { TALL_W } from '../../surface';

/** Rows of the scene in which all of it lies. */
const [TOP, ROWS] = [140, 92];

const side = (from: number, width: number): CachedLayer & { from: number } => ({
  ...{ from, c: new Surface(width, ROWS), t: null, tk: '' },
});
const sides = [side(-40, 40), side(TALL_W, TALL_W)];
let painted = '';

function paintSides(view: View): void {
  const key = `${view.season}|${view.station?.branch?.st}|${V8N.wards.map(({ id }) => id).join()}`;
  if (key === painted) return;
  painted = key;
  for (const { c, from } of sides) {
    const x = c.getContext();
    x.clearRect(0, 0, c.width, ROWS);
    x.save();
    x.translate(-from, -TOP);
    for (const back of [true, false]) {
      for (const { o, X, G, back: farther } of V8N.wards) {
        if (farther === back) x.drawImage(o.c, X - o.ax, G - o.c.height + 1);
      }
    }
    branchBeside(x, view);
    x.restore();
  }
}

/** In the light of the hour; the scene's first column is the context's own. */
export function frontBeside(ctx: Ctx, view: View): void {
  paintSides(view);
  for (const one of sides) ctx.drawImage(copyInLight(one, env.tint), one.from, TOP);
}
