// How the land goes by the carriages. On a trip the game tells the way at each of its steps; elsewhere the train rolls out to a stand.
import { clamp, mix3, type Triple } from '../../art/kit';
import { wrap } from '../../core/wrap';
import { turnedColour } from '../light/turn';
import { RIDE } from '../traces';

const SPEED = 56;

export function rollOn(moving: boolean, dt: number): void {
  RIDE.v += ((moving ? SPEED : 0) - RIDE.v) * Math.min(1, 0.9 * dt);
  RIDE.d += RIDE.v * Math.min(dt, 0.25);
}

const JOINT = 41;
/** Over every fourth rail joint the carriage is jolted by a row. */
export const joltAt = (moving: boolean): number => (moving && wrap(Math.floor(RIDE.d / JOINT), 4) === 0 ? 1 : 0);

/** The light inside: the hour's, and the lamps' warm one by `lamps` (0 to 1). */
export const insideLight = (lamps: number): Triple => mix3(turnedColour('tint'), '#ffe2b8', clamp(0.85 * lamps, 0, 1));
