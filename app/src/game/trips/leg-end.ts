// The end of every leg: passengers pay, the robot learns, and at home the trip is settled and its coins go to work.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { Activity } from '../../core/records/state';
import { BIG } from '../../data/towns';
import { boardReturn } from '../board/board';
import { stTryStart } from '../buildings/construction';
import { st21Start } from '../buildings/second-site';
import { hour } from '../clock/time';
import { wk } from '../diary/week';
import { itemName } from '../economy/catalogue';
import { earn } from '../economy/income';
import { v7Spend } from '../economy/upgrades';
import { wardTryStart } from '../night/wards';
import { inv14Ride } from '../pack/sources';
import { seenOf } from '../passengers/at-his-train';
import { fareOf, fareQ } from '../passengers/fares';
import { freeRiders, freeRides } from '../passengers/free-rides';
import { meet } from '../passengers/replies';
import { passengerOf } from '../passengers/riders';
import { setScene } from '../player/camera';
import { v12RideHome } from '../quests/on-the-way';
import { R, state } from '../records';
import { addXp } from '../robot/level/level';
import { hasSkill } from '../robot/level/skills';
import { robotName } from '../robot/name';
import { wearAuto } from '../robot/wardrobe';
import { live, notify, sfx } from '../shared/calls';
import { journal } from '../shared/journal';
import { clamp } from '../shared/maths';
import { K } from '../shared/texts';
import { ownCall } from '../station/own-train';
import { walkEnd } from '../town/walks';
import { upFx } from '../train/effects';
import { inviteDone } from './invitation';
import { rideLen0 } from './lengths';
import { placeOf, visited } from './places';
import { tripResult } from './receipt';

const { CITY_TRIPS, TRAIN, TRIP_RULES, XP } = CONFIG;

/** Fractions of reputation wait until they make a whole. */
function reputation(passengers: number, big: boolean): void {
  const skill = hasSkill('diplomat') ? 1.2 : 1;
  const gain = passengers * CITY_TRIPS.repPax * (big ? CITY_TRIPS.repBig : 1) * clamp(fareQ(), 0.6, 1.4) * skill;
  // With 0.4 left over and a gain of 0.75 the sum is 1.15: one point is given now and 0.15 waits
  // for the next leg. Without the remainder, small gains would be lost on every leg.
  const sum = (state.repF ?? 0) + gain * (1 + upFx('rep'));
  const whole = Math.floor(sum);
  state.repF = sum - whole;
  state.rep += whole;
}

/** Returns the fares. Some ride free, some pay in kind. */
function passengersPay(a: Activity): number {
  const aboard = a.data.pax ?? [];
  if (!aboard.length) return 0;
  const { train, trip, stats, today } = state;
  const free = freeRiders(aboard);
  const inKind = inv14Ride(a.data, a);
  // Free riders and those who pay in kind are taken off before the fare is reckoned: of five
  // aboard, one free and two in kind, two pay. The lower bound keeps the number from going below
  // zero should the two groups overlap.
  const fare = fareOf(Math.max(0, aboard.length - free.length - inKind), rideLen0(a));
  // Trip, statistics, dirt and reputation count everybody aboard, also those who paid nothing;
  // only the coins depend on who pays.
  if (trip) {
    trip.coins += fare;
    trip.pax += aboard.length;
  }
  freeRides(free, a);
  earn(fare);
  stats.pax += aboard.length;
  if (today) today.pax = (today.pax ?? 0) + aboard.length;
  train.clean = clamp(train.clean - TRAIN.passDirt * aboard.length, 0, 1);
  reputation(aboard.length, !!placeOf(a.town)?.big);
  sfx('coin');
  return fare;
}

/** Who he has met on the way. */
function acquaintances(a: Activity): void {
  const { flags, met, day } = state;
  const aboard = a.data.pax ?? [];
  // On the way home a.town is still the town he comes from, so this keeps the passengers of that
  // town on both legs. An empty train empties the list.
  state.lastPax = aboard.filter((id) => passengerOf(id)?.city === a.town);
  for (const id of aboard) {
    const p = passengerOf(id);
    // Only somebody with no record yet starts at 1; without the check, the count of an old
    // acquaintance would be set back.
    if (p?.ride && !Object.hasOwn(met, id)) meet(id).n = 1;
    if (p?.once) flags.ichigo ??= day;
  }
}

function homecoming(a: Activity): void {
  const { flags, day } = state;
  // These flags hold the day of the first time; later homecomings leave them as they are.
  if (hour() >= TRIP_RULES.lastTrainH) flags.lastTrain ??= day;
  if (BIG.every(visited)) flags.okaeri ??= day;
  wearAuto();
  boardReturn();
  v12RideHome(a);
  wk('trips');
  // The week counts a trip once, at home, and with it only the passengers of the ride home. The
  // day's count in passengersPay takes in every leg.
  wk('pax', a.data.pax?.length ?? 0);
}

function arrive(a: Activity): void {
  addXp(XP.leg + XP.legPerMin * rideLen0(a));
  acquaintances(a);
  if (a.data.pax?.length) sfx('ticket');
  if (a.data.to === 'station') homecoming(a);
}

/** The line that told of the departure now tells the fares too. */
function noteFares(a: Activity, coins: number): void {
  // Without fares, or when the departure's entry is no longer in the journal, nothing is changed.
  // Otherwise the entry is rewritten in place, so the leg keeps a single line.
  const entry = state.journal.find((e) => e.id === a.data.jid);
  if (!coins || !entry) return;
  entry.key = 'j.rideFare';
  entry.vars = { ...entry.vars, coins };
  entry.x = { ...entry.x, tips: coins };
}

function tellHome(a: Activity, coins: number): void {
  const { town = '', data } = a;
  // An empty list becomes null, so one check serves both the entry and the notice, which names
  // just the first purchase.
  const buys = data.buys?.length ? data.buys : null;
  const vars = { town: K(`town.${town}`), pax: data.pax?.length ?? 0, coins };
  journal(coins ? 'j.homeFare' : 'j.home', vars, '🏠', 'trip', { town, tips: coins, buys });
  if (buys) notify('buy', 'buy', { name: robotName(), item: itemName(buys[0]) });
}

/** Whoever watched the ride sees the train come in at the platform. */
function arriveInView(riders?: string[]): void {
  // At night, in car mode or in another scene the picture stays as it is, and at most a brake is
  // heard.
  if (live() && R.scene === 'ride' && !R.carMode && !R.night) {
    setScene('station');
    ownCall('arrive', seenOf(riders));
    R.rideBrakeT = R.t;
  } else if (!QM.Audio?.train) sfx('brake');
}

function home(a: Activity, fare: number): void {
  tellHome(a, fare);
  arriveInView(a.data.pax);
  const { invite } = state;
  if (invite?.st === 'go' && invite.town === a.town) inviteDone(a.town!);
  // The receipt comes before the building calls: it adds the evening bonus to the purse and notes
  // the coins and the building they are meant for, which must be read before anything new is
  // started.
  tripResult(a);
  stTryStart();
  st21Start();
  wardTryStart();
  v7Spend();
  R.v8out = null;
}

/** In a town the stay there follows at once; at home the day's plan goes on. */
export function legEnd(a: Activity): void {
  if (a.walk) walkEnd(a);
  // Fares come first because they are added to state.trip, which tripResult closes at the end of
  // home(). Paid later, they would be missing from the receipt.
  const fare = passengersPay(a);
  arrive(a);
  noteFares(a, fare);
  if (a.data.to === 'station') home(a, fare);
}
