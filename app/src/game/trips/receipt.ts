// What a trip is for, told when it leaves, and what it brought, told when he is home.
import { QM } from '../../core/qm';
import type { Activity, TripGoal, TripRecord } from '../../core/records/state';
import type { TripReceipt } from '../../core/records/view';
import { STATION_BALANCE } from '../../data/station-balance';
import { V8 } from '../../data/wards';
import { building } from '../buildings/buildings';
import { stNext } from '../buildings/choice';
import { shopItem } from '../economy/catalogue';
import { earn } from '../economy/income';
import { sellables, sellValue } from '../economy/prices';
import { goodsCount, goodsValue } from '../economy/specialities';
import { fareOf } from '../passengers/fares';
import { R, state } from '../records';
import { robotName } from '../robot/name';
import { live, toastMinor, ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { K, T } from '../shared/texts';
import { rideLen0 } from './lengths';

/** The building that the coins go to. */
const buildingWanted = () => state.station?.cur ?? stNext();

function purpose(): TripGoal['for'] {
  const id = buildingWanted();
  if (id) return { kind: 'build', id, need: building(id)?.c ?? 0 };
  const item = state.goal && shopItem(state.goal.id);
  if (!item) return null;
  return { kind: item.kind === 'tier' ? 'tier' : 'item', id: state.goal!.id, need: item.price };
}

export function tripGoal(town: string, a: Activity): TripGoal {
  const riders = a.data.pax?.length ?? 0;
  const surplus = Object.values(sellables()).reduce((sum, n) => sum + n, 0);
  const trade = sellValue(town) + goodsValue(town);
  return {
    town,
    pax: riders,
    cargo: surplus + goodsCount(),
    coins: Math.round(2 * fareOf(riders, rideLen0(a)) + trade),
    for: purpose(),
    errands: state.errands.filter((errand) => errand.to === town).length,
    night: false,
  };
}

/** The evening run pays double. */
function nightBonus(trip: TripRecord): void {
  const coins = trip.night ? Math.round(trip.coins * (V8.run.mult - 1)) : 0;
  if (coins <= 0) return;
  earn(coins);
  trip.coins += coins;
  journal('j.runBonus', { coins }, '🌙', 'trip', { run: true, coins });
}

function countTrip({ stops, scenes }: TripRecord): void {
  const v7 = state.v7;
  v7.tripsN = (v7.tripsN ?? 0) + 1;
  v7.tripsStop = (v7.tripsStop ?? 0) + (stops ? 1 : 0);
  v7.scTrip = (v7.scTrip ?? 0) + scenes;
}

function receiptOf(trip: TripRecord, a: Activity): TripReceipt {
  const { station, coins: have } = state;
  const id = buildingWanted();
  return {
    town: trip.town,
    coins: trip.coins,
    pax: trip.pax,
    buys: [...(a.data.buys ?? [])],
    goal: trip.goal,
    for: id ? { kind: 'build', id, have, need: building(id)?.c ?? 0, building: id === station?.cur } : null,
    t: STATION_BALANCE.resultSec,
  };
}

/** Closes the trip when its ride home has ended. */
export function tripResult(a: Activity): TripReceipt | null {
  const { trip } = state;
  if (!trip) return null;
  nightBonus(trip);
  countTrip(trip);
  const receipt = receiptOf(trip, a);
  const { town, coins, pax } = receipt;
  const b = receipt.for ? `st.${receipt.for.id}` : 'st.none';
  journal('j.tripRes', { town: K(`town.${town}`), coins, pax, b: K(b) }, '🧾', 'trip', { result: true, town, coins });
  R.tripRes = receipt;
  state.trip = null;
  if (live()) {
    // Whoever reads the receipt needn't be told the same in a line beside it.
    if (QM.UI?.tripResult) ui('tripResult', receipt);
    else toastMinor('toast.tripRes', { name: robotName(), coins, b: T(b) }, '🧾');
  }
  return receipt;
}

/** It is on screen for its time. */
export function receiptUpdate(dt: number): void {
  if (!R.tripRes) return;
  R.tripRes.t -= dt;
  if (R.tripRes.t <= 0) R.tripRes = null;
}
