// The station's wards, barrier, visitors and damage as the frames of both layouts call for them.
import { domeHalf } from '../../../art/dome';
import { clamp } from '../../../art/kit';
import { ward15 } from '../../../art/station/wards';
import type { Ctx } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import type { View } from '../../../core/records/view';
import { dotsOf } from '../../layers/dots';
import { env } from '../../light/env';
import { v8Damage } from '../visit/damage';
import { scratchedDoor, tippedBucket, v8VisitGlow } from '../visit/draw';
import { barrierHeight, barrierWidth, v8Geo } from '../visit/geometry';
import { VIS, v8Visiting, v8VisitPlan } from '../visit/plan';
import { type DomePlace, domeFeet, domeRipple, domeWalls, drawDome, drawLattice } from './barrier';
import { noteWardLights, v8WardGlow } from './glow';
import { v8DrawWards, v8PlaceWards, v8WardsOf } from './place';
import { V8N } from './record';

const isMischief = () => V8N.vis?.oc === 'mischief';

/** In the strip, what stands behind the trains. */
export function v8StationBack(ctx: Ctx, view: View, wide: boolean): void {
  v8PlaceWards(view, wide);
  if (wide) v8DrawWards(ctx, true);
}

/** Finds the frame's wards and visitors. In the strip the near wards are drawn here too. */
export function v8StationLayer(ctx: Ctx, view: View, t: number, wide: boolean): void {
  V8N.out.clear();
  v8PlaceWards(view, wide);
  V8N.vis = null;
  const visits = v8Visiting(view);
  if (!visits) VIS.length = 0;
  if (!v8WardsOf(view) && !visits && !view.station?.damage?.length) return;
  if (wide) {
    noteWardLights(true, true);
    v8DrawWards(ctx, false);
    noteWardLights(false, false);
  }
  v8Damage(ctx, view, t, wide, wide ? undefined : false);
  if (visits) V8N.vis = v8VisitPlan(view, t, wide);
  if (!V8N.vis || !isMischief()) return;
  scratchedDoor(ctx, V8N.vis, wide);
  if (wide) tippedBucket(ctx, V8N.vis, wide);
}

/** The full window has them all before the line, and the visitors before everybody. */
export function v8TallFront(ctx: Ctx, view: View, t: number): void {
  for (const back of [true, false]) {
    v8DrawWards(ctx, back);
    noteWardLights(back, false);
  }
  v8Damage(ctx, view, t, false, true);
  if (V8N.vis && isMischief()) tippedBucket(ctx, V8N.vis, false);
}

const barrierOf = (view: View): number => clamp(V8N.vis?.bar ?? v8WardsOf(view)?.barrier ?? 0, 0, 1);

const dome: DomePlace = { x0: 0, x1: 0, base: 0, hh: 0, k: 0, flickers: false };
/** Only at real night. Read the answer at once. */
function domeNow(view: View, wide: boolean): DomePlace {
  const { dark0, ramp, tallK } = CONFIG.WARD_DOME;
  dome.k = barrierOf(view) * clamp((env.dark - dark0) * ramp, 0, 1) * (wide ? 1 : tallK);
  if (dome.k <= 0) return dome;
  const { d0, d1, base, hh } = V8N.vis ?? v8Geo(view, wide);
  return Object.assign(dome, { x0: d0, x1: d1, base, hh, flickers: isMischief() });
}

let turn = 0;
/** In the strip, in every frame of the way home: one of the night's large pictures, or a ward's. */
export function expectWards(view: View, worldWidth: number): void {
  const items = v8WardsOf(view)?.items;
  if (!items) return;
  turn = (turn + 1) % (items.length + 2);
  if (turn < items.length) ward15(items[turn].id, view.season || 'autumn');
  else if (env.dark > CONFIG.WARD_DOME.dark0) {
    const half = domeHalf(turn === items.length ? 'far' : 'near', barrierWidth(worldWidth), barrierHeight());
    dotsOf(half.c);
  }
}

/** In the strip the dome rises behind the platform, so that it crosses no face and no sign. */
export function v8DomeBehind(view: View, t: number): void {
  if (!v8WardsOf(view) && !V8N.vis) return;
  const place = domeNow(view, true);
  drawLattice(place, t);
  drawDome(place, t, false);
}

/** All their light, over the finished picture. */
export function v8StationGlow(ctx: Ctx, view: View, t: number, wide: boolean): void {
  const { vis } = V8N;
  if (!v8WardsOf(view) && !vis) return;
  v8WardGlow(ctx, t);
  const place = domeNow(view, wide);
  if (wide) domeWalls(place, t);
  else drawDome(place, t, true);
  domeFeet(place);
  if (!vis) return;
  for (const [X, Y, u] of V8N.rip) domeRipple(ctx, X, Y, u, Math.max(0.6, barrierOf(view)));
  v8VisitGlow(ctx, t, vis);
}
