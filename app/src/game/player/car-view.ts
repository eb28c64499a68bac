// The view inside the cars of the robot's train: entering and leaving it, stepping from car to car, and moving the things that
// stand in a car from place to place.
import { CONFIG } from '../../core/config';
import { R, state } from '../records';
import { ridesHome } from '../robot/activity/current';
import { fx, sfx, ui } from '../shared/calls';
import { clamp } from '../shared/maths';
import { moveDecor } from '../train/decor';
import { soundSync } from '../view/sound';

const lastCar = () => state.train.cars.length - 1;

export function setCarMode(on: boolean): void {
  if (on === R.carMode || R.night || R.cold || !state.tut.done) return;
  R.carMode = on;
  // It opens at the car last shown, after the loco at the first carriage.
  if (on) R.carIdx = Math.min(R.carIdx || 1, lastCar());
  R.carSel = null;
  sfx(on ? 'carEnter' : 'carLeave');
  soundSync();
  ui('flashFade');
}

/** Steps along the train: the engine is its first car, and leads at the right; on the way home at the left. */
export const carToSide = (right: number): number => (ridesHome() ? right : -right);

export function carStep(d: number): boolean {
  const next = clamp(R.carIdx + d, 0, lastCar());
  if (next === R.carIdx) return false;
  R.carIdx = next;
  R.carSel = null;
  sfx('carEnter');
  ui('carSlide', carToSide(d));
  return true;
}

/** A tap picks up the thing in a place of the car, the next one puts it down in another. */
export function carTap(x: number, y: number): void {
  const slots = CONFIG.LAYOUT.carSlots;
  const slot = slots.findIndex((s) => Math.abs(s.x - x) < 13 && Math.abs(s.y - y) < 15);
  const selected = R.carSel;
  R.carSel = null;
  if (slot < 0 || slot === selected) return;
  if (selected !== null) {
    moveDecor(R.carIdx, selected, R.carIdx, slot);
    return;
  }
  if (!state.train.decor[R.carIdx]?.some((item) => item.slot === slot)) return;
  R.carSel = slot;
  sfx('ui');
  fx('spark', slots[slot].x, slots[slot].y);
}
