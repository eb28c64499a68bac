// The start of every leg of a trip: who rides, what the way costs the train, what may go wrong, and how the robot leaves.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Activity, TripRecord } from '../../core/records/state';
import type { Town } from '../../data/towns';
import { TRAIN_CARE } from '../../data/train-upgrades';
import { v11RideStart } from '../board/board';
import { season } from '../clock/season';
import { hour } from '../clock/time';
import { wear } from '../economy/selling';
import { goodOf, takeGood } from '../economy/specialities';
import { firstTime } from '../intro/first-events';
import { v8RidePlan } from '../night/run-stop';
import { willPayInKind } from '../pack/sources';
import { oneOfUs, pax } from '../passengers/riders';
import { runOff, setScene } from '../player/camera';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { hasSkill } from '../robot/level/skills';
import { partFx } from '../robot/parts/effects';
import { departBell, live, sfxIn, toast } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { ownDepart } from '../station/own-train';
import { arcRide } from '../story-arcs/episodes';
import { onceUnderWay } from '../town/once-in-town';
import { scratch } from '../train/damage';
import { wet } from '../weather/now';
import { yk16Fx } from '../yokai/friends';
import { rideLen0, tripLen, tripLen0 } from './lengths';
import { placeOf, regionOf } from './places';
import { planRide } from './plan';
import { tripGoal } from './receipt';

const { CITY_TRIPS, TRAIN, TRIP_RULES } = CONFIG;
const BELL_HOLD = 2.4;
/** From this length on he gets hungry. */
const MEAL_FROM = 25;

/**
 * From 0 for a timid or neutral robot upwards: brave 60 gives 0.6, brave -60 gives 0. Timidity
 * therefore saves no wear.
 */
const bold = () => Math.max(0, state.robot.brave / 100);

function ridersOf(place: string, homeward: boolean): string[] {
  const { stats } = state;
  // The very first train runs empty; on its way home somebody finds it.
  if (!homeward && !stats.trips) return [];
  // The invented rider appears only on the way home, while nobody has ever been carried and pax()
  // found no one.
  const list = pax(place);
  return homeward && !stats.pax && !list.length ? [oneOfUs()] : list;
}

function wearOfTheWay(len0: number): void {
  const { train, today } = state;
  // Wear grows with the root of the length: up to 18 counts as 1, and 72 counts as 2, not 4.
  const far = Math.sqrt(Math.max(1, len0 / 18));
  const rain = wet();
  const mechanic = hasSkill('mech') ? 0.8 : 1;
  // Boldness raises the wear, while a higher tier and the mechanic's skill lower it. Dirt below
  // depends on the way, the rain and autumn, but not on these three.
  const hard = (1 + TRAIN.braveWear * bold()) * (1 - CITY_TRIPS.tierWear * train.tier) * mechanic;
  const dirt = TRAIN.rideDirt * far + (rain ? TRAIN.rainDirt : 0) + (season() === 'autumn' ? TRAIN.leafDirt : 0);
  wear((TRAIN.rideWear + (rain ? TRAIN.rainWear : 0)) * hard * far, dirt);
  const { leg, wet: onWetRails } = TRAIN_CARE.SCR;
  const slippery = rain || today?.weather === 'snow';
  // Only scratches are passed on, so dents stay as they are. For boldness 0.6 and tier 2 the
  // factor is 1.3 * 0.8 = 1.04.
  scratch((leg + (slippery ? onWetRails : 0)) * (1 + 0.5 * bold()) * (1 - 0.1 * train.tier));
}

/** A train in poor shape may break down on the way; the first days are merciful. */
function breakdown(a: Activity): void {
  const { train, day } = state;
  // The square spares a train in good shape: condition 0.9 leaves a hundredth of the base risk,
  // 0.5 a quarter. At full condition the risk is 0 and nothing can break.
  let risk = TRAIN.breakBase * (1 - train.condition) ** 2 * (1 + bold());
  if (train.tier === 0) risk *= TRIP_RULES.breakTier0;
  if (day <= TRIP_RULES.breakEarlyDays) risk *= TRIP_RULES.breakEarly;
  risk *= (1 - partFx('sturdy')) * (1 - yk16Fx('sturdy'));
  // The stop falls between 0.3 and 0.7, away from both ends of the ride. The list of stops must
  // already exist; startRide() creates it empty.
  if (rnd() < risk) a.data.stops!.push({ p: 0.3 + rnd() * 0.4, kind: 'brk', on: false, dur: 0 });
}

function lunch(a: Activity): void {
  if (rideLen0(a) < MEAL_FROM || !a.data.pax?.length) return;
  // A dining car feeds the riders without touching his goods. Otherwise the first food among them
  // is used up, and with none the meal isn't counted.
  if (!state.train.cars.includes('dining')) {
    const food = Object.keys(state.goods).find((id) => goodOf(id)?.kind === 'food');
    if (!food) return;
    takeGood(food);
  }
  state.cnt.ekiben++;
}

/** What every leg begins with, whichever way it goes. */
function rideStart(a: Activity, id: string, place: Town | undefined): void {
  const { cnt, seen, robot, train, day } = state;
  a.data.region = regionOf(id);
  // Keeps the day of the first visit; later ones don't overwrite it.
  if (place?.sea) seen.sea[id] ??= day;
  // An unkind robot gets the cranes on about half of his legs, the others on each one.
  if (robot.kind >= 0 || rnd() < 0.5) cnt.cranes += CITY_TRIPS.cranesLeg;
  // A record that only rises. Condition 1 and tier 2 give 76 * 1.1 * 1.5 = 125.4, kept as 125.
  cnt.kmh = Math.max(cnt.kmh, Math.round((46 + 30 * train.condition) * 1.1 * (1 + 0.25 * train.tier)));
  lunch(a);
  if (a.data.pax?.length && live()) sfxIn(900, 'passengerBoard');
  // The board reads how many trips there were before this one.
  v11RideStart(a);
}

/** A branch leg goes on with what the trip has gathered so far. */
function tripRecord(town: string, a: Activity): TripRecord {
  const { today, trip, day } = state;
  // Any leg but a branch starts its sums from zero, even if an older trip is still recorded.
  const before = a.data.branch ? trip : null;
  const { coins = 0, pax: riders = 0, stops = 0, scenes = 0 } = before ?? {};
  const night = today?.run === 'go' && !today.runLeg;
  // The night run belongs to one leg a day: the first to get here sets runLeg, and later ones find
  // it taken.
  if (night) {
    today.runLeg = 1;
    a.data.night = true;
  }
  const goal = tripGoal(town, a, night);
  return { town, day, coins, pax: riders, stops, scenes, goal, night };
}

function remember(town: string): void {
  const { recent, visits, day } = state;
  state.lastTown = town;
  visits[town] = day;
  // A town may stand here several times, and variety() in choice.ts takes off points for each. The
  // oldest entries drop out first once the list is too long.
  recent.push(town);
  if (recent.length > TRIP_RULES.recentN) recent.splice(0, recent.length - TRIP_RULES.recentN);
}

function outward(a: Activity, town: string, place: Town | undefined): void {
  const { today, stats } = state;
  const riders = a.data.pax!.length;
  if (today && place?.vil) today.vil13 = (today.vil13 ?? 0) + 1;
  // A branch continues a trip, so it doesn't count towards today's trips, though the lifetime
  // count below includes it.
  if (today && !a.data.branch) today.trips++;
  stats.trips++;
  remember(town);
  a.data.jid = journal('j.ride', { town: K(`town.${town}`), pax: riders }, '🚂', 'trip', { town }).id;
  // tripRecord() still reads the old state.trip while building the new one, which a branch needs
  // for its sums.
  state.trip = tripRecord(town, a);
  firstTime('first_trip');
}

function onceSeenRiding(tell: () => void): void {
  // While the game is live the telling waits until he is under way; otherwise it happens at once.
  if (live()) onceUnderWay(tell);
  else tell();
}

const tellOfRiders = () => onceSeenRiding(() => void firstTime('first_passenger'));

/**
 * The check ties the tip to this very ride: once another activity has begun, it no longer holds.
 */
const tellOfRide = (a: Activity) => toast('tip.ride', null, '🚂', () => state.act === a);

/** He walks to his train where one can see him do it. */
function leaveInView(): boolean {
  // Any refusal comes before the scene is touched, so the caller can still choose the other way of
  // leaving. No train at the platform is fine; one that isn't his own is not.
  const inScene = R.scene === 'station' || R.scene === 'fields';
  if (!live() || !inScene || R.carMode || R.night || R.dialog || R.manualT > 0) return false;
  if (R.train && R.train.kind !== 'own') return false;
  setScene('station');
  ownDepart();
  return true;
}

export function startRide(from: string, to: string): Activity {
  // The branch's lengths serve one leg only. Left in place, they would also replace the usual
  // lengths of the next one.
  const branch = R.br21;
  R.br21 = null;
  const homeward = to === 'station';
  // The town is the far end in both directions, so the way home has the same length and region as
  // the way out.
  const town = homeward ? from : to;
  const place = placeOf(town);
  const len = branch?.len ?? tripLen(town);
  const len0 = branch?.len0 ?? tripLen0(town);
  const riders = ridersOf(town, homeward);
  // Must be read before outward(), which raises the count.
  const first = !state.stats.trips;
  const a = setAct('ride', len, {
    town,
    data: { from, to, pax: riders, len, len0, stops: [], talked: false, h0: hour(), branch: !!branch },
  });
  // The way's wear comes first, then the risk of a breakdown is worked out from the train's
  // condition.
  wearOfTheWay(len0);
  breakdown(a);
  a.data.inKind = willPayInKind(riders);
  planRide(a);
  v8RidePlan(a);
  rideStart(a, town, place);
  if (!homeward) outward(a, town, place);
  if (riders.length) tellOfRiders();
  // leaveInView() is asked only at the home station, and it changes the scene when it agrees. Legs
  // that start in a town always take the branch below.
  if (from !== 'station' || !leaveInView()) {
    R.depHold = departBell() ? BELL_HOLD : 0;
    // Another train has the platform: his own waits farther up the line.
    if (from === 'station') runOff('ride');
  }
  // What follows belongs to the way out: the tip for the very first trip and the story's part in
  // the ride.
  if (homeward) return a;
  if (first) onceSeenRiding(() => tellOfRide(a));
  arcRide(a);
  return a;
}
