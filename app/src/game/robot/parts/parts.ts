// What the robot is built from and painted with: the parts he owns and wears, their effects on his work, and his colours.
// Crafting and upgrading parts in the workshop is not here.
import { isRecord } from '../../../core/is-record';
import type { BodyColors, PartSlot, SavedRobot } from '../../../core/records/state';
import { own } from '../../../data/lookup';
import { PAINTS, ROBOT_COLORS } from '../../../data/robot-colors';
import { PART_DEF, PART_SETUP, PART_SLOTS } from '../../../data/robot-parts';
import { stLevel } from '../../buildings/buildings';
import { R, state } from '../../records';
import { save } from '../../saved-game/save';
import { sfx } from '../../shared/calls';
import { T } from '../../shared/texts';
import type { ColorSet } from '../../shared/things';
import { awakeInView, react } from '../body/presence';
import { say } from '../speech';
import { partOf, partOwned } from './effects';

/** Equipment as older parts of the game still read it. */
function deriveEquipment(r: SavedRobot): void {
  const { head, arms, legs } = r.parts!;
  r.legs = legs === 'wheels' || legs === 'springs' ? legs : 'none';
  r.arms = head === 'lantern' ? 'lantern' : arms === 'long' ? 'broom' : 'none';
}
const colorById = (id: string): ColorSet => ROBOT_COLORS.find((set) => set.id === id) ?? ROBOT_COLORS[0];

function wearColors(r: SavedRobot, { id, main, accent, eye }: ColorSet): void {
  r.colors = { main, accent, eye };
  r.colorId = id;
}

/** Completes a loaded or new robot: every slot filled, the parts he starts with owned, colours chosen. */
export function partsInit(r: SavedRobot): void {
  const parts: Record<PartSlot, string> = isRecord(r.parts) ? r.parts : { ...PART_DEF };
  const owned = (isRecord(r.partsOwn) ? r.partsOwn : {}) as Record<PartSlot, string[]>;
  for (const slot of PART_SLOTS) {
    if (!partOf(slot, parts[slot])) parts[slot] = PART_DEF[slot];
    const given: string[] = [PART_DEF[slot], ...(own(PART_SETUP, slot) ?? [])];
    if (slot === 'antenna') given.push('none');
    owned[slot] = [...new Set([...(Array.isArray(owned[slot]) ? owned[slot] : []), ...given, parts[slot]])];
  }
  r.parts = parts;
  r.partsOwn = owned;
  if (!isRecord(r.partLv)) r.partLv = {};
  if (!isRecord(r.colors) || !r.colors.main)
    wearColors(r, colorById(Object.hasOwn(PAINTS, r.paint) ? r.paint : 'rust'));
  r.colorsV ||= 1;
  deriveEquipment(r);
}

export function equipPart(slot: PartSlot, id: string, quiet = false): boolean {
  const { robot } = state;
  if (!robot.parts || !partOwned(slot, id)) return false;
  robot.parts[slot] = id;
  deriveEquipment(robot);
  if (quiet) return true;
  sfx('ui');
  if (awakeInView()) {
    say(`part.say.${slot}`, { part: T(`part.${slot}.${id}`) }, 3);
    react(true);
  }
  save();
  return true;
}

export const colorOk = ({ lvl = 0, st = 0 }: ColorSet) => state.robot.lvl >= lvl && (!st || stLevel() >= st);

/** A set of the table, by its id, or free colours; `extra` is laid over either. They show in the same frame. */
export function setColors(id: string | Partial<BodyColors>, extra?: Partial<BodyColors>): boolean {
  const { robot } = state;
  if (typeof id === 'string') {
    const set = colorById(id);
    if (!colorOk(set)) return false;
    wearColors(robot, set);
    if (Object.hasOwn(PAINTS, set.id)) robot.paint = set.id;
  }
  robot.colors = { ...robot.colors!, ...(typeof id === 'string' ? null : id), ...extra };
  robot.colorsV++;
  const { colors, colorsV, paint } = robot;
  Object.assign(R.robot, { colors, colorsV, paint });
  sfx('ui');
  if (awakeInView() && state.tut.done) say('robot.paint', null, 2.5);
  save();
  return true;
}
