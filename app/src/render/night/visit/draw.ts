// The visitors with their light, and what mischief looks like while it happens.
import { round } from '../../../art/kit';
import { glow, P } from '../../../art/pixels';
import { damage } from '../../../art/station/damage';
import type { Ctx } from '../../../art/surface';
import { YOKAI_GLOW, yokaiBox } from '../../../art/yokai';
import { addDots } from '../../layers/onto-frame';
import { seenAtEdge } from '../../page/box';
import { hitAdd } from '../../shared/metrics';
import { bedSpan, SLAY } from '../../shared/station/layout';
import { type YokaiDrawOptions, ykDraw, ykType } from '../../yokai/draw';
import { keyOf, V8N, type VisitGeometry } from '../wards/record';
import { BUCKET, DOOR, VIS } from './plan';

const { sin } = Math;

const options: YokaiDrawOptions = { glow: 0 };

/** Draws who is there; each can be tapped. */
export function v8DrawVisit(ctx: Ctx, t: number): void {
  for (const { id, i, X, Y, dir, st, al, v, f, lift } of VIS) {
    const { w, h, cx, fy } = yokaiBox(ykType(id));
    Object.assign(options, { st, t, i, dir, al: al * seenAtEdge(X, w >> 1), v, f, lift });
    ykDraw(ctx, id, X, Y, options);
    hitAdd('yokai', id, round(X - cx), round(Y - fy), w, h);
  }
}

/** A thread of smoke over a lantern that has just gone out. */
export function smokeCurl(ctx: Ctx, X: number, Y: number, t: number): void {
  for (let k = 0; k < 7; k++) {
    const age = (0.6 * t + k / 7) % 1;
    ctx.globalAlpha = 0.45 * (1 - age);
    P(ctx, round(X + 4 * age * sin(9 * age + k)), round(Y - 14 * age), k % 2 ? '#b8b4c4' : '#8a8698');
  }
  ctx.globalAlpha = 1;
}

/** What of them shines, over the finished picture. */
export function v8VisitGlow(ctx: Ctx, t: number, geo: VisitGeometry): void {
  for (let j = 0; j < VIS.length; j++) {
    const { id, X, Y, al } = VIS[j];
    const { w, h } = yokaiBox(ykType(id));
    const r = w > 25 ? 14 : 10;
    const strength = 0.22 * al * (0.8 + 0.2 * sin(4 * t + j));
    addDots(glow(r, YOKAI_GLOW[id] ?? '#7affe0', 4), round(X) - r, round(Y - h / 2 + 2) - r, strength);
  }
  const lantern = V8N.wards[geo.lamp];
  if (lantern && V8N.out.has(keyOf(lantern))) smokeCurl(ctx, lantern.X, lantern.G - 20, t);
}

/** The top left of the claw marks on the station's door; in the full window the house stands behind the platform. */
export const scratchAt = (geo: VisitGeometry, X: number, wide: boolean): readonly [x: number, y: number] =>
  wide ? [X - 8, geo.g0 - 22] : [X - 16, 144];

const MARK_W = 16;
/** The column beside a flower bed that would hide a mark on the ground. */
export function onGround(X: number, wide: boolean): number {
  const half = MARK_W / 2;
  for (let i = 0; wide && i < SLAY.beds.length; i++) {
    const [from, to] = bedSpan(i);
    if (X + half > from && X - half < to) return X - from < to - X ? from - half : to + half;
  }
  return X;
}

const reached = (what: number) => VIS.some(({ done }) => done === what);

/** The bucket that they tip over. */
export function tippedBucket(ctx: Ctx, geo: VisitGeometry, wide: boolean): void {
  if (reached(BUCKET)) ctx.drawImage(damage('bucket'), onGround(geo.bucket, wide) - 8, geo.g1 - 8);
}

export function scratchedDoor(ctx: Ctx, geo: VisitGeometry, wide: boolean): void {
  if (reached(DOOR)) ctx.drawImage(damage('scratch'), ...scratchAt(geo, geo.door, wide));
}
