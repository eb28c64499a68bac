// What a trip is for, told when it leaves, and what it brought, told when he is home.
import type { Activity, TripGoal, TripRecord } from '../../core/records/state';
import type { TripReceipt } from '../../core/records/view';
import { STATION_BALANCE } from '../../data/station-balance';
import { V8 } from '../../data/wards';
import { building } from '../buildings/buildings';
import { stNext } from '../buildings/choice';
import { shopItem } from '../economy/catalogue';
import { earn } from '../economy/income';
import { sellables, sellValue } from '../economy/prices';
import { units } from '../economy/selling';
import { goodsCount, goodsValue } from '../economy/specialities';
import { fareOf } from '../passengers/fares';
import { freeRiders } from '../passengers/free-rides';
import { R, state } from '../records';
import { robotName } from '../robot/name';
import { toastMinor, ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { rideLen0 } from './lengths';
import { onceHome, stillAboard } from './once-home';
import { townOpen } from './open-places';

/** The building that the coins go to. */
const buildingWanted = () => state.station?.cur ?? stNext();

/** A building comes before what he wishes for himself. */
function purpose(): TripGoal['for'] {
  const id = buildingWanted();
  if (id) return { kind: 'build', id, need: building(id)?.c ?? 0 };
  const { goal } = state;
  const item = goal && shopItem(goal.id);
  return item ? { kind: item.kind === 'tier' ? 'tier' : 'item', id: goal.id, need: item.price } : null;
}

/** As many ride home with him as came along. */
export function tripGoal(town: string, a: Activity, night: boolean): TripGoal {
  const aboard = a.data.pax ?? [];
  const paying = aboard.length - freeRiders(aboard).length;
  // Where his train has no business yet he is a guest.
  const trade = townOpen(town) ? sellValue(town) + goodsValue(town) : 0;
  return {
    town,
    pax: aboard.length,
    cargo: units(sellables()) + goodsCount(),
    coins: Math.round(2 * fareOf(paying, rideLen0(a)) + trade),
    for: purpose(),
    errands: state.errands.filter((errand) => errand.to === town).length,
    night,
  };
}

/** The evening run pays double. */
const bonusOf = ({ night }: TripRecord, coins: number) => (night ? Math.round(coins * (V8.run.mult - 1)) : 0);

function nightBonus(trip: TripRecord): void {
  const coins = bonusOf(trip, trip.coins);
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

function receiptOf({ town, coins, pax, goal }: TripRecord, buys: string[]): TripReceipt {
  const { station, coins: have } = state;
  const id = buildingWanted();
  const need = (id && building(id)?.c) || 0;
  const savesFor = id ? { kind: 'build' as const, id, have, need, building: id === station?.cur } : null;
  return { town, coins, pax, buys, goal, for: savesFor, t: STATION_BALANCE.resultSec };
}

/** Closes the trip when its ride home `a` has ended. */
export function tripResult(a: Activity): TripReceipt | null {
  const { trip } = state;
  if (!trip) return null;
  nightBonus(trip);
  countTrip(trip);
  const receipt = receiptOf(trip, [...(a.data.buys ?? [])]);
  const { town, coins, pax } = receipt;
  const b = receipt.for ? `st.${receipt.for.id}` : 'st.none';
  journal('j.tripRes', { town: K(`town.${town}`), coins, pax, b: K(b) }, '🧾', 'trip', { result: true, town, coins });
  R.tripRes = receipt;
  state.trip = null;
  onceHome(() => {
    toastMinor('toast.tripRes', { name: robotName(), coins, b: K(b) }, '🧾');
    ui('tripResult', receipt);
  }, true);
  return receipt;
}

/** It is told for its time, from the moment he has got off his train. */
export function receiptUpdate(dt: number): void {
  if (!R.tripRes || R.cold || stillAboard()) return;
  R.tripRes.t -= dt;
  if (R.tripRes.t <= 0) R.tripRes = null;
}
