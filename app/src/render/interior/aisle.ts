// How the robot's record becomes a figure inside his train: which way he last walked, and what he wears. Both layouts share it.
import type { CarRobot, View } from '../../core/records/view';
import type { RobotLike } from '../types';

const CARR = { x: null as number | null, dir: 1 };

/** He goes on looking whither he last walked. */
export function walkingWay({ x, dir }: CarRobot): number {
  if (CARR.x !== null && Math.abs(x - CARR.x) > 0.05) CARR.dir = Math.sign(x - CARR.x);
  CARR.x = x;
  return dir || CARR.dir;
}

/** Dresses the figure as he is: in his own parts, colours and rust. */
export function dress(rider: RobotLike, robot: CarRobot, view: View): RobotLike {
  const { parts, colors, arms, legs, rust, wear, paint, scarf } = robot;
  const mood = view.robot?.mood ?? view.mood;
  return Object.assign(rider, { parts, colors, arms, legs, rust, wear, paint, scarf, mood });
}
