// One step of all particles, and their end.
import { air } from './air';
import { calm } from './jolt';
import { dropOneShots } from './one-shots';
import { freeAll, moveAll } from './pool';

/** After a stall everything goes on from where it was. */
const LONGEST_STEP = 0.1;

export function clearParticles(): void {
  freeAll();
  dropOneShots();
}

export function update(dt: number): void {
  air._dt = dt;
  const step = Math.min(dt, LONGEST_STEP);
  calm(step);
  moveAll(step);
}
