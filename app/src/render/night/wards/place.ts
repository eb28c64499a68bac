// The station's wards where they stand, in both layouts.
import { round } from '../../../art/kit';
import { ward, ward15 } from '../../../art/station/wards';
import type { Ctx } from '../../../art/surface';
import type { View, WardsView } from '../../../core/records/view';
import { hitAdd, mapX } from '../../shared/metrics';
import { wLay } from '../../shared/station/layout';
import { wholeAt } from '../../shared/station/site-things';
import { S16 } from '../../traces';
import { type PlacedWard, V8N } from './record';

const BACK_W: ReadonlySet<string> = new Set(['bell_tower', 'shrine_big']);

/** The station's wards; null while there are none. */
export function v8WardsOf({ station }: View): WardsView | null {
  const wards = station?.wards;
  return wards?.items?.length ? wards : null;
}

const pool: PlacedWard[] = [];

function groundOf(back: boolean, wide: boolean): number {
  if (!wide) return back ? 208 : 212;
  const { plat, f0 } = wLay();
  return back ? plat + 3 : f0 + 1;
}

/** Finds each ward's place in this frame. */
export function v8PlaceWards(view: View, wide: boolean): void {
  V8N.wards.length = 0;
  const items = v8WardsOf(view)?.items ?? [];
  for (let i = 0; i < items.length; i++) {
    const { id, x, state, lit } = items[i];
    // The building site shows it while it grows.
    if (state === 'build' && S16.hideW === id) continue;
    const o = (wide ? ward15 : ward)(id, view.season || 'autumn');
    if (o.c.width < 2) continue;
    pool[i] ??= { id, X: 0, G: 0, back: false, lit: false, o, i };
    const placed = pool[i];
    placed.id = id;
    placed.X = wide ? round(mapX(x)) : wholeAt(id, round(x), o);
    placed.back = BACK_W.has(id);
    placed.G = groundOf(placed.back, wide);
    placed.lit = lit;
    placed.o = o;
    V8N.wards.push(placed);
  }
}

/** Draws the placed wards, those behind the people or those before them. */
export function v8DrawWards(ctx: Ctx, back: boolean): void {
  for (const placed of V8N.wards) {
    if (placed.back !== back) continue;
    const { id, X, G, o } = placed;
    const { width, height } = o.c;
    ctx.drawImage(o.c, X - o.ax, G - height + 1);
    if (!back) hitAdd('ward', id, X - o.ax, G - height + 1, width, height);
  }
}
