// Console operations on trips: a walk and its photo, a stop or a scene on the way, a favour, the ticket to the city, and what
// the robot would do next.
import { CONFIG } from '../../core/config';
import type { RideStop } from '../../core/records/state';
import { TOWNS } from '../../data/towns';
import { nextTown } from '../board/plan';
import { hour } from '../clock/time';
import { offerErrand } from '../passengers/errands';
import { rsAct, rsKind } from '../passengers/ride-scenes';
import { rideTalk } from '../passengers/talk';
import { R, state } from '../records';
import { rideProg, rideStops } from '../ride/progress';
import { rideAct } from '../robot/activity/current';
import { hundredths } from '../shared/maths';
import { walkEnd, walkPhoto } from '../town/walks';
import { tripFits } from '../trips/hours';
import { inviteGive } from '../trips/invitation';
import { rideLen, tripLen } from '../trips/lengths';
import { townOpen } from '../trips/open-places';
import { placeOf, visited } from '../trips/places';
import { wantTrip } from '../trips/want-trip';
import { addChanges, addTools, stage } from './console';
import { ride, teleport } from './places';

/** A walk that begins at once, in the town where he is or in a city. `pid` null: he walks alone. */
function walk(spot = 'landmark', pid?: string | null) {
  const { lastTown } = state;
  if (state.act?.id !== 'town') teleport(lastTown && placeOf(lastTown)?.big ? lastTown : 'tokyo');
  const stay = state.act!;
  walkEnd(stay);
  const [at0, at1] = CONFIG.CITY_TRIPS.walk;
  const who = pid === undefined ? (placeOf(stay.town)?.pass?.[1] ?? null) : pid || null;
  stay.data.walk = { spot, pid: who, at0, at1, started: false };
  // Neither his stall nor slips on the notice board keep him.
  Object.assign(R, { st14: null, qtk: null });
  stay.t0 = state.gt - (at0 + 0.002) * stay.dur;
  return stay.data.walk;
}

function photo() {
  const { act } = state;
  if (!act?.walk) return null;
  act.walk.shot = false;
  walkPhoto(act);
  return state.photos[0] ?? null;
}

function viewStop(town = 'hakone') {
  const a = ride(town, true);
  a.data.stops = [{ p: 0.02, kind: 'view', on: false, dur: 0 }];
  return a;
}

/** Just ahead of the train, before everything that still lies on its way. */
function stop(kind = 'signal'): RideStop[] {
  const a = rideAct() ?? ride('hakone', true);
  const stops = rideStops(a);
  const p = rideProg(a).p + 0.004;
  const next = stops.findIndex((other) => !other.on && other.p > p);
  stops.splice(next < 0 ? stops.length : next, 0, { p, kind, on: false, dur: 0 });
  return stops;
}

function scene(): string | null {
  const a = rideAct();
  const pid = a?.data.pax?.[0];
  if (!a || !pid) return null;
  const kind = rsKind(pid, a.data);
  a.data.events ??= [];
  const at = rideProg(a).p + 0.003;
  a.data.events.push({ kind, pid, at, len: 8 / rideLen(a), act: rsAct(kind), state: 'wait', line: `rs.${kind}.0` });
  return kind;
}

function invite() {
  stage();
  state.invite = null;
  inviteGive();
  state.invite!.mig = true;
  return state.invite;
}

/** What today's trips look like, and what he would do next. */
function v21() {
  const { today, station, lastTown, recent } = state;
  const open = Object.keys(TOWNS).filter(townOpen);
  return {
    h: hundredths(hour()),
    plan: today?.plan11 ?? null,
    trips: today?.trips ?? 0,
    vil: today?.vil13 ?? 0,
    fresh: open.filter((id) => !visited(id)).map((id) => (tripFits(id) ? id : `${id}:late`)),
    want: wantTrip(),
    town: nextTown(),
    last: lastTown,
    recent: [...recent],
    cur: station?.cur ?? null,
    cur2: station?.cur2 ?? null,
    len: Object.fromEntries(open.map((id) => [id, tripLen(id)])),
  };
}

addChanges({
  walk,
  photo,
  viewStop,
  rideTalk() {
    const a = rideAct();
    if (!a) return null;
    a.data.talked = true;
    return rideTalk(a);
  },
  stop,
  scene,
  errand(pid = 'p_tokyo_1') {
    const errand = offerErrand(pid);
    return errand;
  },
  invite,
});
addTools({
  v21,
});
