// Where the stalls of a town stand in the full window: one before each place where the robot trades.
import { CONFIG } from '../../../core/config';

const slots: number[] = [];

/** Left edges of at most four stalls; the list is refilled by the next call. */
export function stallXs(n: number): readonly number[] {
  slots.length = 0;
  for (let i = 0; i < Math.min(4, n); i++) slots.push((CONFIG.LAYOUT.townStallX[i] ?? 90) - 20);
  return slots;
}
