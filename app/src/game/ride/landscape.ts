// The landscape that a ride passes, as segments with a natural rhythm: a river has its bridge, mountains have tunnels. The
// same ride always passes the same one, also after a reload.
import { hash, rng } from '../../core/chance';
import type { Activity, RideSegment } from '../../core/records/state';
import type { SceneryKind } from '../../data/ids';
import { isOneOf, own } from '../../data/lookup';
import { RIDE_EVENTS } from '../../data/ride-events';
import { thousandths, weighted } from '../shared/maths';
import { placeOf } from '../trips/places';

/** Weight of a kind that doesn't belong to the region. */
const STRAY = 0.05;
/** Share of the way at the home end that looks like home. */
const NEAR_HOME = 0.38;
const LAST_FROM = 0.94;

export function scnGen(a: Activity, len: number, region: string): RideSegment[] {
  const { SCN_MIN, SCN_NEXT, SCN_REG } = RIDE_EVENTS;
  const { to = '' } = a.data;
  const chance = rng(hash(`scn${a.t0.toFixed(3)}${a.town}${to}`));
  const home = to === 'station';
  const city = !!placeOf(a.town)?.big;
  const weight = (kind: SceneryKind, p: number) => {
    const atHome = home ? p > 1 - NEAR_HOME : p < NEAR_HOME;
    const weights = own(SCN_REG, atHome ? 'local' : region) ?? SCN_REG.local;
    return weights[kind] ?? STRAY;
  };

  const laid: { id: SceneryKind; end: number }[] = [];
  let t = 0;
  const lay = (id: SceneryKind) => {
    const [low, high] = SCN_MIN[id] ?? [8, 12];
    t += low + chance() * (high - low);
    laid.push({ id, end: t });
  };
  let kind: SceneryKind = home ? (city ? 'city_edge' : 'village') : 'station_pass';
  while (t < len * LAST_FROM) {
    lay(kind);
    const before: SceneryKind = kind;
    const weightNext = (next: SceneryKind) => (next === before ? 0 : weight(next, t / len));
    kind = weighted(SCN_NEXT[before] ?? ['rice'], weightNext, chance);
  }
  const last = home ? 'forest' : city ? 'city_edge' : 'village';
  if (laid.at(-1)?.id !== last) lay(last);
  return laid.map(({ id, end }, i) => ({
    id,
    p0: i ? thousandths(laid[i - 1].end / t) : 0,
    p1: thousandths(end / t),
  }));
}

/** The segment at a share of the way; past its end the last one. */
export function segAt(segs: readonly RideSegment[] | null | undefined, p: number): RideSegment | null {
  if (!segs?.length) return null;
  for (const seg of segs) if (p < seg.p1) return seg;
  return segs[segs.length - 1];
}

/** Where no train may stand. */
export const noStop = ({ id }: RideSegment): boolean => isOneOf(RIDE_EVENTS.NO_STOP, id);
const LATEST_STOP = 0.9;
/** The place itself, or the end of the tunnel or bridge that it lies on. */
export function stoppingPlace(segs: readonly RideSegment[] | null | undefined, p: number): number {
  const seg = segAt(segs, p);
  return seg && noStop(seg) ? Math.min(LATEST_STOP, seg.p1 + 0.01) : p;
}
