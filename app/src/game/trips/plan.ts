// What is planned for a ride when it leaves: the landscape, the stops that will interrupt it, and the scenes on board.
import { rnd } from '../../core/chance';
import type { Activity, RideStop } from '../../core/records/state';
import type { SceneryKind } from '../../data/ids';
import { RIDE_EVENTS } from '../../data/ride-events';
import { d20RidePlan } from '../moments/ride-beats';
import { sceneGen } from '../passengers/ride-scenes';
import { state } from '../records';
import { scnGen, segAt, stoppingPlace } from '../ride/landscape';
import { rideStops } from '../ride/progress';
import { stopKind } from '../ride/stop-kinds';
import { wet } from '../weather/now';
import { rideLen } from './lengths';
import { regionOf } from './places';

/**
 * A share of the whole way, like the p of each stop: on a ride of 100 minutes, 12 minutes.
 */
const APART = 0.12;

/** A free place on the way, away from other stops and from where no train may stand. */
function placeFor(a: Activity, stops: readonly RideStop[], from: number, width: number): number {
  const crowded = (p: number) => stops.some((stop) => Math.abs(stop.p - p) < APART);
  let p = from + rnd() * width;
  // New tries fall between 0.22 and 0.78, even for a branch stop that was first looked for near
  // the start. After five tries a crowded place is accepted.
  for (let tries = 0; tries < 5 && crowded(p); tries++) p = 0.22 + rnd() * 0.56;
  return stoppingPlace(a.data.segs, p);
}

function planStops(a: Activity, region: string): void {
  const { stops: odds } = RIDE_EVENTS;
  const v7 = state.v7;
  // The stops are pushed into this list and sorted in place, so the ride gets them without a
  // further assignment.
  const stops = rideStops(a);
  const w = state.today?.weather ?? 'clear';
  const placed: string[] = [];
  const place = (kind?: string) => {
    const p = kind ? placeFor(a, stops, 0.1, 0.12) : placeFor(a, stops, 0.22, 0.56);
    const seg = segAt(a.data.segs, p)?.id ?? null;
    const what = kind ?? stopKind((seg as SceneryKind | null) ?? 'rice', w, region, placed);
    placed.push(what);
    stops.push({ p, kind: what, on: false, dur: 0, seg });
  };

  // The flag is used up by the first departure from home; on a leg that starts elsewhere it stays
  // set.
  if (v7.branch && a.data.from === 'station') {
    v7.branch = false;
    place('branch');
  }
  const weather = (wet(w) ? odds.wetAdd : 0) + (w === 'fog' || w === 'snow' ? odds.fogAdd : 0);
  // A breakdown already in the list makes another stop less likely.
  const broken = stops.some((stop) => stop.kind === 'brk') ? 0.12 : 0;
  if (rnd() < odds.leg + weather - broken) place();
  if (rideLen(a) >= odds.longLen && rnd() < odds.second) place();
  // The places were drawn in any order, but the train meets them from the start of the way to its
  // end.
  stops.sort((one, other) => one.p - other.p);
}

export function planRide(a: Activity): void {
  const region = regionOf(a.town);
  const len = rideLen(a);
  // The landscape must be there before the stops, which look up their segment and a place to stand
  // in it.
  a.data.segs = scnGen(a, len, region);
  planStops(a, region);
  a.data.events = sceneGen(a, len);
  d20RidePlan(a, len, region);
}
