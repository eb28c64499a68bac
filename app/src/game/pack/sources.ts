// Where the pack's things come from: fares in kind, what travellers leave in the car, the garden, the workbench, the neighbours, and
// finds on the way.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Activity } from '../../core/records/state';
import { own } from '../../data/lookup';
import { type PackItemId, V14 } from '../../data/pack';
import { stDone } from '../buildings/buildings';
import { R, state } from '../records';
import { pick } from '../shared/maths';
import { packAuto } from './bigger';
import { invAdd, packRoom } from './contents';
import { foundDrop } from './ground';
import { townRegion } from './prices';

const { kindP, leftP, gardenP, gatherP, dayP } = CONFIG.V14;
const { KIND, LEFT, GARDEN, CRAFT, GIFT, FOUND } = V14;

/** What somebody of a place pays with instead of coins. */
const kindItem = (town: string): PackItemId => pick(own(KIND, town) ?? own(KIND, townRegion(town)) ?? KIND._)!;

/** How many will pay in kind is settled when they get on: all the way he knows what the ride brings. */
export const willPayInKind = (riders: readonly string[]): number => riders.filter(() => rnd() < kindP).length;

/** Without room in his pack they pay with coins after all. */
const payInKind = ({ pax = [], inKind = 0 }: Activity['data']): number => Math.min(inKind, pax.length, packRoom());

/** The passengers at the end of a ride; returns how many paid in kind. */
export function inv14Ride(d: Activity['data'], { town }: Activity): number {
  if (!d.pax?.length || !town) return 0;
  const inKind = payInKind(d);
  for (let i = 0; i < inKind; i++) invAdd(kindItem(town), 'fare_in_kind', town);
  for (let i = 0; i < d.pax.length; i++) {
    if (rnd() >= leftP) continue;
    const left = pick(LEFT)!;
    if (invAdd(left, 'left_by_traveler')) foundDrop(left, town);
  }
  return inKind;
}

/** What a day at the station brings. */
export function inv14Day(): void {
  const { station, tut } = state;
  if (!station || !tut.done) return;
  if (stDone('workshop') && rnd() < dayP.craft) invAdd(pick(CRAFT)!, 'craft');
  if (station.residents.length && rnd() < dayP.gift) invAdd(pick(GIFT)!, 'gift');
  if (rnd() < dayP.found) {
    const found = pick(FOUND)!;
    if (invAdd(found, 'found') && R.scene === 'station') foundDrop(found, 'station');
  }
  packAuto();
}

/** After a harvest, something of it may find its way into his pack. */
export function inv14Garden(): void {
  if (rnd() < gardenP) invAdd(pick(GARDEN)!, 'garden');
}

/** Gathering in the fields, he may find something for his pack. */
export function inv14Gather(): void {
  if (rnd() < gatherP) invAdd(pick(FOUND)!, 'found');
}
