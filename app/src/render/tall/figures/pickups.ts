// What lies about to be picked up in the tall scenes, and how it glints: by day a little, at night like a lamp. What the robot has found
// lies there, too, until he takes it.
import { round } from '../../../art/kit';
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { comesIn, goesOut } from '../../shared/coming';
import {
  liesNearest,
  onTrain,
  pickupOnGrass,
  pickupRow,
  rowBeforeTrain,
  type Side,
} from '../../shared/figures/footing';
import { bobOf, glint, lying } from '../../shared/figures/pickups';
import type { FoundFigure } from '../../town/own-stall/entries';
import { foundDraw14 } from '../../town/own-stall/found';

export function drawPickups(ctx: Ctx, view: View, t: number): void {
  for (const thing of view.pickups) {
    const { kind, x, y } = thing;
    if (pickupRow(thing, view) === y) lying(ctx, kind, round(x), round(y), bobOf(x, t));
  }
}

/** Those that his parked train would hide lie on the grass meanwhile, where they come and go little by little. */
export function pickupsBefore(ctx: Ctx, view: View, t: number, side: Side): void {
  for (const thing of view.pickups) {
    const { kind, x, y } = thing;
    if ((liesNearest(x, view) ? 'nearest' : 'before') !== side) continue;
    const seen = (pickupRow(thing, view) > y ? comesIn : goesOut)(`pickup ${x}`, t);
    if (!seen) continue;
    ctx.globalAlpha = seen;
    lying(ctx, kind, round(x), round(pickupOnGrass(thing, view)), bobOf(x, t));
    ctx.globalAlpha = 1;
  }
}

/** Rows of the platform on which found things lie, by how far from its edge. */
const [EDGE, DEEP] = [175, 10];
const figure: FoundFigure = { kind: 'fd14', id: '', x: 0, wy: 0, z: 0, i: 0 };

/** The same for small things at the station. */
export function drawFound(ctx: Ctx, { found }: View, t: number, side: Side): void {
  for (let i = 0; i < found.length; i++) {
    const { id, x, z } = found[i];
    const y = EDGE - round(DEEP * z);
    const row = rowBeforeTrain(x, y);
    if ((row > y ? 'before' : 'behind') !== side) continue;
    Object.assign(figure, { id, i, x, wy: row });
    foundDraw14(ctx, figure, t);
  }
}

export function pickupGlints(ctx: Ctx, view: View, t: number): void {
  const { pickups } = view;
  if (!pickups) return;
  for (let i = 0; i < pickups.length; i++) {
    const { kind, x } = pickups[i];
    const y = pickupRow(pickups[i], view);
    if (onTrain(x, y)) continue;
    glint(ctx, kind, round(x), round(y) - 4 + bobOf(x, t), 5, t, i);
  }
}
