// How passengers find a door of the local train and step in. The train itself is in station/trains.ts.
import { CONFIG } from '../../core/config';
import type { Passenger, StationTrain } from '../../core/records/view';
import { TO_DOOR } from '../../data/station-scene';
import { R } from '../records';
import { sfx, ui } from '../shared/calls';
import { clamp } from '../shared/maths';
import { toward, xStep } from '../station/depth';

const DEFAULT_DOORS = [45, 127];
const EDGE_Z = 0.02;
/** The portrait window has no rows of depth to walk through. */
const AT_ONCE = 4;

/** The nearest door that lies on the platform; without one, a place at the train's side. */
export function door22(train: StationTrain | null, x: number): number {
  let best = Number.NaN;
  for (const door of train?.dxs?.length ? train.dxs : DEFAULT_DOORS)
    if (door >= 10 && door <= 172 && !(Math.abs(door - x) >= Math.abs(best - x))) best = door;
  return Number.isNaN(best) ? clamp(x, 20, 160) : best;
}

function stepIn(p: Passenger, dt: number, index: number): void {
  p.ent += dt / CONFIG.BOARDING.boardSec;
  p.anim = 'walk';
  if (p.ent < 1) return;
  const train = R.train;
  if (train?.kind === 'local') {
    train.in22 ??= [];
    train.in22.push({ id: p.id, x: p.brd ?? p.x });
  }
  R.passengers.splice(index, 1);
}

/** One frame of a passenger who leaves by train; false when there is no open train to leave by. */
export function board22(p: Passenger, dt: number, index: number): boolean {
  if (p.ent22) {
    stepIn(p, dt, index);
    return true;
  }
  const train = R.train;
  if (train?.kind !== 'local' || train.state !== 'stop' || train.doors < 1) {
    p.brd = null;
    return false;
  }
  p.brd ??= door22(train, p.x);
  p.anim = 'walk';
  p.z = toward(p.z, EDGE_Z, (ui('isWide') ? CONFIG.MOVEMENT.zSpeed : AT_ONCE) * dt);
  if (xStep(p, p.brd, TO_DOOR * dt, 1) && p.z <= 0.05) {
    p.ent22 = true;
    p.ent = 0;
    sfx('carEnter');
  }
  return true;
}
