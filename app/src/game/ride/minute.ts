// A ride as it goes on: stops begin where the way reaches them, the passengers' chat and scenes have their time, and a walk
// out of the train ends with its stop. Runs with every slice of the clock.
import { CONFIG } from '../../core/config';
import type { Activity } from '../../core/records/state';
import { d20Beats } from '../moments/ride-beats';
import { scenesMinute } from '../passengers/ride-scenes';
import { talkCanWait } from '../passengers/strip-talk';
import { rideTalk } from '../passengers/talk';
import { state } from '../records';
import { walkEnd, walkPhoto } from '../town/walks';
import { rideLen } from '../trips/lengths';
import { rideProg, rideStops } from './progress';
import { beginStop } from './stops';

const PHOTO_AT = 0.4;

function beginStops(a: Activity): void {
  const elapsed = state.gt - a.t0;
  const len = rideLen(a);
  let stood = 0;
  for (const stop of rideStops(a)) {
    if (!stop.on) {
      if (elapsed - stood < stop.p * len) return;
      beginStop(a, stop);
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
