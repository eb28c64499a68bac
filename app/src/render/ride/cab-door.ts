// At a stop the robot gets off his engine as he does at the station: out of the open door of his cab and down to the ground. Before the
// train goes on he gets back in the same way.
import { clamp, round } from '../../art/kit';
import type { Ctx } from '../../art/surface';
import { CONFIG } from '../../core/config';
import type { RobotBody, StationTrain } from '../../core/records/view';
import { copyRobot } from '../scenery';
import { watchedSince } from '../shared/coming';
import { smoothWay } from '../shared/figures/robot-way';
import { atOpenDoor, opening } from '../shared/trains/boarding';
import { count, type Door, doors, findDoors } from '../shared/trains/doors';
import { ownLit } from '../shared/trains/own-lights';
import { W } from '../surface';
import { robotDraw } from '../traces';
import type { RideScene } from './scene';

/** How far out he is, and whether he has come back to the foot of the door. */
const way = { out: 0, t: Number.NaN, outside: false, back: false };

/** Once a frame: 0 in the cab, 1 on the ground. Whoever only comes to look finds him there already. */
export function outOfCab(outside: boolean, goesOn: boolean, t: number): number {
  // Who isn't out yet when the train is about to go on stays in, or turns round.
  way.back = goesOn && (way.back || way.out < 1);
  const passed = t - way.t;
  const still = passed === 0 && outside === way.outside;
  const step = watchedSince(way.t, t) ? passed / CONFIG.BOARDING.boardSec : still ? 0 : 1;
  way.out = outside ? clamp(way.out + (way.back ? -step : step), 0, 1) : 0;
  Object.assign(way, { t, outside });
  return way.out;
}

const standing = { kind: 'own', state: 'stop' } as StationTrain;

const turned = {} as Door;

/** The cab's, in the columns that are seen. */
function cabDoor({ view, x0, rail, home }: RideScene): Door | undefined {
  standing.x = x0;
  findDoors(view, standing, rail, false);
  const door = doors.find(({ loco }, i) => loco && i < count);
  if (!door || !home) return door;
  const { X, nx, number } = door;
  return Object.assign(turned, door, { X: W - X, nx: W - nx - (number?.width ?? 0) });
}

/** The column from which he climbs in, for a place on row `y`: there he goes before the train goes on. */
export function footOfDoor(s: RideScene, y: number): number {
  const x = cabDoor(s)?.X ?? 0;
  way.back = !smoothWay(x, y, s.t).gait;
  return x;
}

/** For taps, words and the camera: with his feet there, though none of him lights anything. */
export function noteInside(x: number, y: number, flip: boolean): void {
  Object.assign(robotDraw, { x: round(x) - 12, y: round(y) - 33, anim: 'idle', eyes: 'closed', flip });
  robotDraw.bx = robotDraw.fx = robotDraw.tx = robotDraw.lamp = robotDraw.eye = null;
}

const him = {} as RobotBody;

/** By this share of his way out his door is open. Until then he is at his window. */
const OPEN = 0.25;
export const opensDoor = ({ out }: RideScene): boolean => out < OPEN;

/** Draws him in the door, or between it and row `y`. */
export function atCabDoor(ctx: Ctx, s: RideScene, y: number): void {
  const door = cabDoor(s);
  if (!door) return;
  if (opensDoor(s)) {
    opening(ctx, door, s.out / OPEN, ownLit(s.train));
    noteInside(door.X, y, s.home);
    return;
  }
  const { robot, ride } = s.view;
  Object.assign(copyRobot(him, robot), {
    x: door.X,
    y,
    ent: 1 - s.out,
    entOut: !ride?.goesOn,
    talk: null,
    holding: null,
  });
  atOpenDoor(ctx, him, door, s.t, false);
  noteInside(door.X, y, s.home);
}
