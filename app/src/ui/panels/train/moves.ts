// Where a decoration goes when the player moves it about the train.
import type { SavedTrain } from '../../../core/records/state';

const SLOTS = 6;

export const nextSlot = (slot: number, step: 1 | -1) => (slot + step + SLOTS) % SLOTS;

/** The car that a decoration moves to from this one, or −1: the locomotive carries none. */
export function otherCar({ cars }: Pick<SavedTrain, 'cars'>, car: number): number {
  const fits = (kind: string, i: number) => kind !== 'loco' && i !== car;
  const behind = cars.findIndex((kind, i) => i > car && fits(kind, i));
  return behind >= 0 ? behind : cars.findIndex(fits);
}

/** The first free place there; in a full car the same place, whose piece then comes here. */
export function freeSlot({ decor }: Pick<SavedTrain, 'decor'>, car: number, slot: number): number {
  const taken = new Set((decor[car] ?? []).map((item) => item.slot));
  for (let free = 0; free < SLOTS; free++) if (!taken.has(free)) return free;
  return slot;
}
