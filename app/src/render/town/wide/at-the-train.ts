// The robot's train at the platform with which the strip's street begins: the doors at which he and his passengers get in and out.
import type { Ctx } from '../../../art/surface';
import type { Passenger, StationTrain, View } from '../../../core/records/view';
import { mode } from '../../page/fit';
import { paint } from '../../paint';
import { unmapX } from '../../shared/metrics';
import { atOpenDoor } from '../../shared/trains/boarding';
import { count, type Door, doors, findDoors } from '../../shared/trains/doors';
import { frame, TRW } from '../../traces';
import { TWN } from './town';

const parked = { kind: 'own', state: 'stop' } as StationTrain;
/** Nearer to the picture's edge he would not be seen. */
const FROM_EDGE = 14;

/**
 * His cab's, or a carriage's for his passengers, where the train stands or will stand. That of a long train may lie outside the picture, and
 * then he takes the one next to it. `TRW` knows the train.
 */
function doorIn(view: View, rail: number, carriage: boolean): Door | null {
  findDoors(view, parked, rail, true);
  let best: Door | null = null;
  for (let i = 0; i < count; i++) {
    const door = doors[i];
    door.X += Math.round(view.town?.away ?? 0);
    if (door.X < FROM_EDGE || (carriage && door.loco)) continue;
    if (door.loco) return door;
    if (!best || door.X > best.X) best = door;
  }
  return best;
}

/** Its column in the game's measure; null while the picture has no such train. */
export function townDoor(carriage = false): number | null {
  const { view } = frame;
  if (mode !== 'wide' || view?.scene !== 'town' || !TWN.T || !TRW.len) return null;
  const door = doorIn(view, 0, carriage);
  return door && unmapX(door.X);
}

const rider = { state: 'arrive' } as Passenger;

/** Whoever of the street is just in a door of the train. */
function ridersAtDoor(ctx: Ctx, view: View, t: number, rail: number): void {
  for (const walker of view.town?.walkers ?? []) {
    if (!(walker.ent > 0 && walker.ent < 1)) continue;
    const door = doorIn(view, rail, true);
    if (!door) return;
    const { id, key, look, x, dir, ent } = walker;
    Object.assign(rider, { id, sid: key, look, x, dir, ent });
    rider.state = view.ride ? 'leave' : 'arrive';
    paint(atOpenDoor, ctx, rider, door, t);
  }
}

/** He is just getting in or out: he isn't in the street yet, or any more. True then. */
export function atTheTrain(ctx: Ctx, view: View, t: number, rail: number): boolean {
  const { robot, town } = view;
  ridersAtDoor(ctx, view, t, rail);
  // Also in the first picture after the full window, where he has no door to stand in.
  if (robot && town?.drives) return true;
  if (!robot || !(robot.ent > 0)) return false;
  const door = doorIn(view, rail, false);
  if (door) paint(atOpenDoor, ctx, robot, door, t);
  return true;
}
