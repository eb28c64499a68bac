// How close a passenger and the robot are, from 0 to 10.
import { f22Met } from '../letters/pool';
import { state } from '../records';

const CLOSEST = 10;

/** A meeting brings them closer, a good one by a whole step. Some will write him letters. */
export function friend(pid: string, good: boolean): void {
  const { friends } = state;
  friends[pid] = Math.min(CLOSEST, (friends[pid] ?? 0) + (good ? 1 : 0.3));
  f22Met(pid);
}
