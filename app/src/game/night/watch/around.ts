// What goes on around the watch: the night lanterns go out by day, the robot's sleep is timed for his dreams, and now and then a
// far train passes behind the hills.
import { rnd } from '../../../core/chance';
import { CONFIG } from '../../../core/config';
import { hour } from '../../clock/time';
import { R, state } from '../../records';
import { between, rint } from '../../shared/maths';
import type { FarTrain } from '../types';
import { n20Lit } from './tasks';

const { farTrain } = CONFIG.NIGHT20;
const TRAINS_FROM = 21.3;

function pass(far: FarTrain): void {
  far.n++;
  far.p = 0;
  far.kind = far.n % 2 ? 'freight' : 'yokai';
  far.dir = rnd() < 0.5 ? 1 : -1;
  far.seed = rint(1, 9999);
}

function farTrainMoves(dt: number): void {
  R.n20far ??= { t: between(farTrain.first), p: -1, kind: 'freight', n: 0, dir: 1, seed: 1 };
  const far = R.n20far;
  if (far.p >= 0) {
    far.p += dt / farTrain.pass;
    if (far.p < 1) return;
    far.p = -1;
    far.t = between(farTrain.every);
  } else if (hour() >= TRAINS_FROM && R.scene === 'station' && !R.night) {
    far.t -= dt;
    if (far.t <= 0) pass(far);
  }
}

/** Every frame, in real seconds. */
export function n20Frame(dt: number): void {
  if (!state.tut.done) return;
  const h = hour();
  if (state.station && n20Lit() && h >= 7 && h < 17) state.station.n20lit = 0;
  const asleep = state.act?.id === 'sleep' && R.robot.anim === 'sleep';
  R.n20sl = asleep ? (R.n20sl ?? 0) + dt : 0;
  farTrainMoves(dt);
}
