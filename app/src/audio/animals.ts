// Short, quiet calls of animals that the player sees.
import { ANIMALS } from './effects';
import type { Engine } from './engine/types';
import { G } from './kit/nodes';
import { audible } from './state';

const AGAIN = 1.5;
const AT_ONCE = 3;

const known = (id: string) => (Object.hasOwn(ANIMALS, id) ? ANIMALS[id] : undefined);

/** Answers the call's length, 0 when there is none. Calls are muffled inside the train like the rest of nature. */
export function animalCall(E: Engine, id: string, t: number, variant?: number): number {
  const call = known(id);
  const { amb } = E;
  if (!call || t - (amb.animalT[id] ?? -99) < AGAIN) return 0;
  amb.animals = amb.animals.filter((end) => end > t);
  if (amb.animals.length >= AT_ONCE) return 0;
  E.animalBus ??= G(E, 0.85, E.natIn);
  amb.animalT[id] = t;
  let length = 0;
  try {
    length = call(E, t, E.animalBus, variant) ?? 1;
  } catch {
    // A sound that fails is only missing.
  }
  amb.animals.push(t + length);
  return length;
}

export function animal(id: string, variant?: number): void {
  const E = audible();
  if (E) animalCall(E, id, E.ctx.currentTime + 0.02, variant);
}

export const animalVariants = (id: string): number => known(id)?.variants ?? 0;
