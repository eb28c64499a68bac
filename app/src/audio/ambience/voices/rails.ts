// The rhythm of the rails under one's own train. It follows the speed, so it keeps its own time.
import type { Engine } from '../../engine/types';
import { rnd } from '../../kit/nodes';
import { wheel } from '../../kit/wheels';
import { girder } from '../../train/line';
import { generation } from '../mix/ride';

/** Metres: a rail, from axle to axle of a bogie, from one bogie to the next. */
const RAIL = 25;
const AXLE = 2.1;
const BOGIE = 13.8;

/** Lays the wheels of one rail; answers when the next rail comes. */
export function rollOn(E: Engine, t: number, out: AudioNode): number {
  const { speed, scenery } = E.amb;
  const v = speed / 3.6;
  if (v < 1) return t + 0.5;
  const rail = RAIL / v;
  const axle = AXLE / v;
  const bogie = (BOGIE / v) % rail;
  const level = 0.11 * Math.min(1, 0.5 + v / 30) * (1.15 - 0.075 * generation(E.amb));
  wheel(E, 'own', t, level, out);
  wheel(E, 'own', t + axle, 0.8 * level, out);
  if (bogie > 3 * axle && bogie < rail - 3 * axle) {
    wheel(E, 'own', t + bogie, 0.55 * level, out);
    wheel(E, 'own', t + bogie + axle, 0.45 * level, out);
  }
  if (scenery === 'bridge') {
    girder(E, t + 0.01, out, level);
    girder(E, t + rail / 2, out, 0.7 * level);
  }
  return t + rail * rnd(0.985, 1.015);
}
