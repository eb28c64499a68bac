// A ride as it goes on: stops begin where the way reaches them, the passengers' chat and scenes have their time, and a walk
// out of the train ends with its stop. Runs with every slice of the clock.
import { CONFIG } from '../../core/config';
import type { Activity, RideStop } from '../../core/records/state';
import { d20Beats } from '../moments/ride-beats';
import { scenesMinute } from '../passengers/ride-scenes';
import { talkCanWait } from '../passengers/strip-talk';
import { rideTalk } from '../passengers/talk';
import { state } from '../records';
import { live } from '../shared/calls';
import { walkEnd, walkPhoto } from '../town/walks';
import { rideLen } from '../trips/lengths';
import { rideProg, rideStops } from './progress';
import { RD } from './record';
import { beginStop } from './stops';
import { landHidden } from './structures';

const PHOTO_AT = 0.4;
/** Nobody gets out so near the end. */
const LATEST = 0.9;

/** He gets out for a view where there is one, and mends his engine where there is room beside it. */
const IN_THE_OPEN = new Set(['view', 'brk']);
const waitsForLand = ({ kind }: RideStop, a: Activity) =>
  IN_THE_OPEN.has(kind) && live() && RD.key === a.t0 && landHidden();

function beginStops(a: Activity): void {
  const elapsed = state.gt - a.t0;
  const len = rideLen(a);
  let stood = 0;
  const stops = rideStops(a);
  for (const [i, stop] of stops.entries()) {
    if (!stop.on) {
      const p = (elapsed - stood) / len;
      if (p < stop.p) return;
      if (waitsForLand(stop, a)) {
        stop.p = p;
        if (p < Math.min(LATEST, stops[i + 1]?.p ?? 1)) return;
        // The land stayed hidden for too long: the train goes on.
        stop.on = true;
      } else beginStop(a, stop);
    }
    stood += stop.dur;
  }
}

export function rideTick(a: Activity): void {
  beginStops(a);
  const at = rideProg(a);
  const { p, stop, t } = at;
  if (!a.data.talked && p >= CONFIG.CITY_TRIPS.rideTalkAt && !talkCanWait(p)) {
    a.data.talked = true;
    rideTalk(a);
  }
  scenesMinute(a, at);
  d20Beats(a, at);
  if (!a.walk) return;
  if (!stop) walkEnd(a);
  else if (t >= PHOTO_AT) walkPhoto(a);
}
