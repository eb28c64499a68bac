// What a noisy night has left at the station, until the robot mends it in the morning.
import { hash, round } from '../../../art/kit';
import { R } from '../../../art/pixels';
import { damage } from '../../../art/station/damage';
import type { Ctx } from '../../../art/surface';
import type { DamageMark } from '../../../core/records/state';
import type { View } from '../../../core/records/view';
import { SLAY } from '../../shared/station/layout';
import { keyOf, type PlacedWard, V8N, type VisitGeometry } from '../wards/record';
import { onGround, scratchAt, smokeCurl } from './draw';
import { v8Geo } from './geometry';

interface Spot {
  geo: VisitGeometry;
  mark: DamageMark;
  /** Its ward, where it is one. */
  ward: PlacedWard | undefined;
  /** Its place in the list. */
  i: number;
  t: number;
  wide: boolean;
}
type Trace = (ctx: Ctx, spot: Spot) => void;

const bucket: Trace = (ctx, { geo, ward, wide }) =>
  ctx.drawImage(damage('bucket'), onGround(ward?.X ?? geo.bucket, wide) - 8, geo.g1 - 8);

const scratch: Trace = (ctx, { geo, ward, mark, wide }) => {
  const X = ward?.X ?? (wide ? SLAY.anchors[mark.id] : undefined) ?? geo.door;
  ctx.drawImage(damage('scratch'), ...scratchAt(geo, X, wide));
};

const lampOut: Trace = (ctx, { geo, ward, t }) => {
  const lantern = ward ?? V8N.wards[geo.lamp];
  if (!lantern) {
    smokeCurl(ctx, geo.lampX, geo.g0 - 26, t);
    return;
  }
  V8N.out.add(keyOf(lantern));
  const top = lantern.G - lantern.o.c.height;
  ctx.globalAlpha = 0.8;
  R(ctx, lantern.X - 1, top + 8, 3, 2, '#3a3436');
  ctx.globalAlpha = 1;
  smokeCurl(ctx, lantern.X, top + 6, t);
};

const shide: Trace = (ctx, { geo, ward }) => ctx.drawImage(damage('shide'), (ward?.X ?? geo.door + 20) - 8, geo.g0 - 4);

const leaves: Trace = (ctx, { geo, ward, i, wide }) => {
  const X = ward?.X ?? round(geo.mapX(30 + 120 * hash(3.3 * i)));
  ctx.drawImage(damage('leaves'), onGround(X, wide) - 8, geo.g1 - 9);
};

/** By the words in a mark's kind; the first that fits counts. */
const TRACES: readonly (readonly [words: RegExp, trace: Trace])[] = [
  [/bucket|tip|spill/, bucket],
  [/scratch|door|claw/, scratch],
  [/lamp|lantern|out|unlit/, lampOut],
  [/shide|torn|rope/, shide],
  [/(?:)/, leaves],
];

/** In the full window the house's door lies behind the line, all else before it, where the wards stand: `near` tells which is drawn. */
export function v8Damage(ctx: Ctx, view: View, t: number, wide: boolean, near?: boolean): void {
  const marks = view.station?.damage;
  if (!marks?.length) return;
  const geo = v8Geo(view, wide);
  marks.forEach((mark, i) => {
    const trace = TRACES.find(([words]) => words.test(mark.kind || mark.id))![1];
    if (near !== undefined && near === (trace === scratch)) return;
    trace(ctx, { geo, mark, ward: V8N.wards.find(({ id }) => id === mark.id), i, t, wide });
  });
}
