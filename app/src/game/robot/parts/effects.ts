// Which parts the robot owns and wears, at which level, and what they give together.
import type { PartSlot } from '../../../core/records/state';
import { own } from '../../../data/lookup';
import { PART_SLOTS, PARTS, type PartFxKey, type RobotPart } from '../../../data/robot-parts';
import { state } from '../../records';

/** What each level above the first adds to a part's effects. */
const LEVEL_GAIN = 0.25;

export const partOf = (slot: PartSlot, id: string | undefined): RobotPart | undefined =>
  own<Record<string, RobotPart>>(PARTS[slot], id);

export const partOwned = (slot: PartSlot, id: string) => !!state.robot.partsOwn?.[slot]?.includes(id);

export function partLv(slot: PartSlot, id = state.robot.parts?.[slot]): number {
  return own(state.robot.partLv, `${slot}.${id}`) ?? 1;
}

export function partFx(key: PartFxKey): number {
  const { parts } = state.robot;
  if (!parts) return 0;
  let sum = 0;
  for (const slot of PART_SLOTS) {
    const effect = own(partOf(slot, parts[slot])?.fx, key);
    if (effect) sum += effect * (1 + LEVEL_GAIN * (partLv(slot) - 1));
  }
  return sum;
}
