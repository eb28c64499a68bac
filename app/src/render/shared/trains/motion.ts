// How fast and which way the station's train moves: smoothed, and deaf to the leap of a train that is put somewhere else.
import type { StationTrain } from '../../../core/records/view';
import { TV } from '../../traces';

const LEAP = 400;
const MOVING = 2;

/** Once a frame, before the train is drawn. */
export function trainMotion(train: StationTrain | null, dt: number): void {
  if (!train) {
    TV.x = null;
    TV.v = 0;
    return;
  }
  if (TV.x !== null && dt > 0) {
    const v = (train.x - TV.x) / dt;
    if (Math.abs(v) < LEAP) TV.v = 0.8 * TV.v + 0.2 * v;
  }
  TV.x = train.x;
  if (Math.abs(TV.v) > MOVING) TV.dir = Math.sign(TV.v);
}
