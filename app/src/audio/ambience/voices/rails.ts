// The rhythm of the rails under one's own train. It follows the speed, so it keeps its own time.
import type { Engine } from '../../engine/types';
import { rnd, tone } from '../../kit/nodes';
import { burst } from '../../kit/shapes';
import { girder } from '../../train/line';

/** One wheel over one joint. */
function joint(E: Engine, t: number, out: AudioNode, level: number): void {
  tone(E, 'sine', rnd(78, 92), t, level, 0.11, out, 55, 0.1, 0.002);
  burst(E, t, 0.06, ['bandpass', rnd(700, 1000), 1.2], [0.7 * level, 0.035, 0.001], out);
}

/** Metres: a rail, from axle to axle of a bogie, from one bogie to the next. */
const RAIL = 25;
const AXLE = 2.1;
const BOGIE = 13.8;

/** Lays the wheels of one rail; answers when the next rail comes. */
export function rollOn(E: Engine, t: number, out: AudioNode): number {
  const { speed, tier, scenery } = E.amb;
  const v = speed / 3.6;
  if (v < 1) return t + 0.5;
  const rail = RAIL / v;
  const axle = AXLE / v;
  const bogie = (BOGIE / v) % rail;
  const level = 0.11 * Math.min(1, 0.5 + v / 30) * (1.15 - 0.075 * tier);
  joint(E, t, out, level);
  joint(E, t + axle, out, 0.8 * level);
  if (bogie > 3 * axle && bogie < rail - 3 * axle) {
    joint(E, t + bogie, out, 0.55 * level);
    joint(E, t + bogie + axle, out, 0.45 * level);
  }
  if (scenery === 'bridge') {
    girder(E, t + 0.01, out, level);
    girder(E, t + rail / 2, out, 0.7 * level);
  }
  return t + rail * rnd(0.985, 1.015);
}
