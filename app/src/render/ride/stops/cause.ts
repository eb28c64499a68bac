// What the train stops for, where it lies on the line: it comes into the picture with the land and stays behind with it.
import { css, hex, mix3 } from '../../../art/kit';
import type { Ctx } from '../../../art/surface';
import type { RideView } from '../../../core/records/view';
import { env } from '../../light/env';
import { columnsBeside } from '../../page/box';
import { type Coming, coming } from '../../shared/coming';
import { W } from '../../surface';
import { frame, RIDE } from '../../traces';
import type { RideScene } from '../scene';
import { layTurned } from '../way-home';
import { haltAt } from './halt';
import { wDeerOnTrack, wStopProps } from './on-the-track';

export interface Cause {
  kind: string;
  /** The column before which the train's front comes to a stand, or stood. */
  front: number;
  /** 0 until then, the stop's progress, 1 from then on. */
  t: number;
  /** Seconds until the train goes on. */
  left: number;
  /** How much of it is seen: whatever comes up suddenly isn't there at once. */
  k: number;
}

const cause: Cause = { kind: '', front: 0, t: 0, left: 0, k: 1 };
const COMES = 0.6;
const known: Coming & { d: number } = { k: 1, t: 0, d: Number.NaN };

/** Where it comes into the picture: a halt's platform lies along the whole train. */
const beginsAt = ({ kind, front }: Cause, length: number): number =>
  kind === 'halt' ? haltAt(front, length)[0] : front;

/** In the columns of the way out, for a train so long whose front is at `nose`; null while nothing is on the line. */
export function causeOf(ride: RideView | null, nose: number, t: number, length = 0): Cause | null {
  const { cause: told, stop, stopT } = ride ?? {};
  if (!told && !frame.stateless) known.t = t;
  if (!told && !stop) return null;
  cause.kind = told?.kind ?? stop!;
  cause.front = nose + Math.round(told ? told.d - RIDE.d : 0);
  cause.t = (told ? told.t : stopT) ?? 0;
  cause.left = told?.left ?? Number.POSITIVE_INFINITY;
  cause.k = 1;
  if (frame.stateless || !told) return cause;
  if (known.d !== told.d) Object.assign(known, { d: told.d, k: beginsAt(cause, length) < W + columnsBeside() ? 0 : 1 });
  cause.k = coming(known, true, t, COMES);
  return cause;
}

/** Columns before and behind the train's front in which any of it lies. */
const REACH = 130;
const inView = ({ front }: Cause) => front < W && front > -REACH;

/** What lies or stands on the rails leaves them to this side. */
const ON_THE_LINE = new Set(['branch', 'deer']);
/** Signals and signs stand in the grass beyond the rails. */
const GRASS = 2;

type OnLine = Pick<RideScene, 'cause' | 'rail' | 't' | 'season'>;

/** Beyond the train: it passes them. */
export function causeBeyond(ctx: Ctx, { cause: it, rail, t, season }: OnLine): void {
  if (!it || !inView(it)) return;
  const { kind, front, k } = it;
  ctx.globalAlpha = k;
  if (!ON_THE_LINE.has(kind)) wStopProps(ctx, kind, front, rail - GRASS, t, season, it.t);
  ctx.globalAlpha = 1;
}

/** On the rails, and then on this side of them. */
export function causeBefore(ctx: Ctx, { cause: it, rail, t, season }: OnLine): void {
  if (!it || !ON_THE_LINE.has(it.kind) || !inView(it)) return;
  ctx.globalAlpha = it.k;
  if (it.kind === 'deer') wDeerOnTrack(ctx, it.front, rail, t, it);
  else wStopProps(ctx, it.kind, it.front, rail, t, season, it.t);
  ctx.globalAlpha = 1;
}

/** By night deer on the rails stand in the light of the head lamp: under its beam one would see through them. */
const inHeadLamp = ({ cause: it }: RideScene) => it?.kind === 'deer' && env.dark > 0.3;
const HEAD_LAMP = hex('#ffdca0');

export function causeOnRails(ctx: Ctx, s: RideScene): void {
  if (!inHeadLamp(s)) causeBefore(ctx, s);
}

/** Once the head lamp shines. */
export function causeInHeadLamp(ctx: Ctx, s: RideScene): void {
  if (!inHeadLamp(s)) return;
  causeBefore(ctx, s);
  layTurned(s.home, css(mix3(env.tint, HEAD_LAMP, 0.6)));
}
