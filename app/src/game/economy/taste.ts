// What the robot's character makes of a thing.
import { state } from '../records';

/** 1 for what leaves him cold, up to 3 for what he loves. */
export function tasteW(taste?: string | null): number {
  const kind = state.robot.kind / 100;
  const brave = state.robot.brave / 100;
  if (taste === 'kind') return 1 + 2 * Math.max(0, kind);
  if (taste === 'brave') return 1 + 2 * Math.max(0, brave);
  if (taste === 'calm') return 1 + 2 * Math.max(0, -brave);
  if (taste === 'strict') return 1 + 2 * Math.max(0, -kind);
  return 1;
}
