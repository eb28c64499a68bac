// The robot's train at the platform with which the strip's street begins: the door at which he gets in and out.
import type { Ctx } from '../../../art/surface';
import type { StationTrain, View } from '../../../core/records/view';
import { mode } from '../../page/fit';
import { paint } from '../../paint';
import { unmapX } from '../../shared/metrics';
import { robotAtDoor } from '../../shared/trains/boarding';
import { count, type Door, doors, findDoors } from '../../shared/trains/doors';
import { frame, TRW } from '../../traces';
import { TWN } from './town';

const parked = { kind: 'own', state: 'stop' } as StationTrain;
/** Nearer to the picture's edge he would not be seen. */
const FROM_EDGE = 14;

/** His cab's; that of a long train may lie outside the picture, and he takes the one next to the street. `TRW` knows the train. */
function hisDoor(view: View, rail: number): Door | null {
  findDoors(view, parked, rail, true);
  let best: Door | null = null;
  for (let i = 0; i < count; i++) {
    if (doors[i].X < FROM_EDGE) continue;
    if (doors[i].loco) return doors[i];
    if (!best || doors[i].X > best.X) best = doors[i];
  }
  return best;
}

/** Its column in the game's measure; null while the picture has no such train. */
export function townDoor(): number | null {
  const { view } = frame;
  if (mode !== 'wide' || view?.scene !== 'town' || !TWN.T || !TRW.len) return null;
  const door = hisDoor(view, 0);
  return door && unmapX(door.X);
}

/** He is just getting in or out: nobody is in the street yet, or any more. True then. */
export function atTheTrain(ctx: Ctx, view: View, t: number, rail: number): boolean {
  const { robot, town } = view;
  if (!robot || !(robot.ent > 0)) return false;
  if (town?.away) return true;
  const door = hisDoor(view, rail);
  if (door) paint(robotAtDoor, ctx, robot, door, t);
  return true;
}
